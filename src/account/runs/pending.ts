/**
 * Finished runs on their way to the backend, kept on this device until it has them, refuses them for good or failed them
 * too often. The queue serves all players of the device; each one's runs go while they are signed in.
 */
import { page } from "../../core/page";
import type { RunSummary } from "../../game/run/summary";
import { G } from "../../namespace";
import { isSignedIn, notify } from "../account";
import { callBackend } from "../calls";
import { errorText } from "../errors";
import type { Profile } from "../profile";
import { noteLoss } from "../session/connection";
import { applyProfile } from "../sync/profile";

export interface PendingRun {
  /** Whose run it is. */
  uid: string;
  summary: RunSummary;
  /** Milliseconds since the epoch. */
  t: number;
  /** Being sent right now. */
  busy?: boolean;
  tries?: number;
}

declare module "../account" {
  interface Account {
    /** Oldest first. */
    runQueue: PendingRun[];
    flushing?: boolean;
    runRetry?: number;
  }
}

const KEY = "gloomwell.pendingRuns";
const MOST = 50;
const MOST_TRIES = 30;

export function readQueue(): PendingRun[] {
  try {
    const stored: unknown = JSON.parse(page.stored(KEY) ?? "[]");
    return Array.isArray(stored) ? stored.slice(-MOST) : [];
  } catch {
    return [];
  }
}

export function storeQueue(queue: PendingRun[]): void {
  G.Account.runQueue = queue.slice(-MOST);
  const kept = G.Account.runQueue.map(({ uid, summary, t }) => ({ uid, summary, t }));
  page.store(KEY, kept.length > 0 ? JSON.stringify(kept) : null);
}

export function queueRun(uid: string, summary: RunSummary, busy = false): PendingRun {
  const run: PendingRun = { uid, summary, t: page.time(), busy, tries: 0 };
  storeQueue([...G.Account.runQueue, run]);
  return run;
}

const drop = (run: PendingRun): void => storeQueue(G.Account.runQueue.filter((each) => each !== run));

export async function sendRun(run: PendingRun): Promise<Profile | null> {
  const profile = await callBackend<Profile | null>("glw_record_run", { p: run.summary }, 30);
  drop(run);
  if (profile && G.Account.user?.id === run.uid) applyProfile(profile);
  return profile;
}

function isRefused(error: unknown): boolean {
  const text = errorText(error);
  if (text.includes("not_authenticated")) return false;
  return (error as { code?: string }).code === "P0001" || /account_locked|not_tester|no_profile/.test(text);
}

/** Answers whether the run is given up. Otherwise it waits for its next try. */
export function noteFailedRun(run: PendingRun, error: unknown, from: string): boolean {
  run.busy = false;
  run.tries = (run.tries ?? 0) + 1;
  if (isRefused(error) || run.tries > MOST_TRIES) {
    drop(run);
    console.warn(from, errorText(error));
    return true;
  }
  noteLoss(error);
  retryAfter(1000 * Math.min(300, 15 * 2 ** Math.min(run.tries, 8)));
  return false;
}

function retryAfter(delay: number): void {
  const { Account } = G;
  if (Account.runRetry !== undefined) page.stop(Account.runRetry);
  Account.runRetry = page.after(delay, () => {
    if (isSignedIn()) void flushRuns();
    else retryAfter(delay);
  });
}

/** Sends what waits, from the oldest on, until one fails on the way. */
export async function flushRuns(): Promise<void> {
  const { Account } = G;
  const id = Account.user?.id;
  if (Account.flushing || !id || !isSignedIn()) return;
  const due = Account.runQueue.filter(({ uid, busy }) => uid === id && !busy);
  if (due.length === 0) return;
  Account.flushing = true;
  for (const run of due) {
    if (Account.user?.id !== id) break;
    run.busy = true;
    try {
      await sendRun(run);
    } catch (error) {
      if (!noteFailedRun(run, error, "cola:")) break;
    }
  }
  Account.flushing = false;
  notify();
}
