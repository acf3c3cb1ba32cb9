/**
 * Finished runs on their way to the backend, kept on this device until it has them, refuses them for good or failed them
 * too often. The queue serves all players of the device; each one's runs go while they are signed in.
 */
import { page } from "../../core/page";
import { endedRunId } from "../../game/run/identity";
import type { RunSummary } from "../../game/run/summary";
import { G } from "../../namespace";
import { isSignedIn, notify } from "../account";
import { callBackend } from "../calls";
import { errorText, isNetworkError, isOverloaded } from "../errors";
import type { Profile } from "../profile";
import { noteLoss } from "../session/connection";
import { applyAnswer } from "../sync/profile";
import { forgetEnded, noteEnded } from "./ended";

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
    /** Whether the device could store it. */
    queueKept: boolean;
    flushing?: boolean;
    runRetry?: number;
  }
}

const KEY = "gloomwell.pendingRuns";
const MOST = 50;
const MOST_TRIES = 30;

const isRun = (entry: unknown): entry is PendingRun => {
  const { uid, summary } = (entry ?? {}) as Partial<PendingRun>;
  return typeof uid === "string" && typeof summary === "object" && summary !== null;
};

/** Whatever else was stored there would stop all that waits behind it. */
export function readQueue(): PendingRun[] {
  try {
    const stored: unknown = JSON.parse(page.stored(KEY) ?? "[]");
    return Array.isArray(stored) ? stored.filter(isRun).slice(-MOST) : [];
  } catch {
    return [];
  }
}

const rowOf = ({ uid, summary, t }: PendingRun) => ({ uid, summary, t });

/** Other pages of this device fill and empty the same queue; what this one knows of its uploads stays. */
function currentQueue(): PendingRun[] {
  const { runQueue, queueKept } = G.Account;
  const known = new Map(runQueue.map((run) => [JSON.stringify(rowOf(run)), run]));
  const stored = readQueue().map((run) => {
    const text = JSON.stringify(rowOf(run));
    const own = known.get(text);
    known.delete(text);
    return own ?? run;
  });
  return queueKept ? stored : [...stored, ...known.values()]; // the device had no room for the rest
}

function storeQueue(queue: PendingRun[]): void {
  const { Account } = G;
  Account.runQueue = queue.slice(-MOST);
  Account.queueKept = page.store(KEY, queue.length > 0 ? JSON.stringify(Account.runQueue.map(rowOf)) : null);
}

/** Kept on this device before anything is sent. */
export function queueRun(uid: string, summary: RunSummary, busy = false): PendingRun {
  const run: PendingRun = { uid, summary, t: page.time(), busy, tries: 0 };
  storeQueue([...currentQueue(), run]);
  if (G.Account.queueKept) noteEnded(endedRunId(summary));
  return run;
}

const drop = (run: PendingRun): void => storeQueue(currentQueue().filter((each) => each !== run));

/** The player is gone for good; what others of this device earned stays. */
export const forgetRuns = (player: string): void => storeQueue(currentQueue().filter(({ uid }) => uid !== player));

/** Takes a record back that nobody has sent yet. False when it is too late. */
export function withdrawRun(id: string): boolean {
  const queue = currentQueue();
  const run = queue.find(({ summary, busy }) => endedRunId(summary) === id && !busy);
  if (!run) return false;
  drop(run);
  forgetEnded(id);
  return true;
}

export async function sendRun(run: PendingRun): Promise<Profile | null> {
  const profile = await callBackend<Profile | null>("glw_record_run", { p: run.summary }, 30);
  noteEnded(endedRunId(run.summary));
  drop(run);
  if (profile && G.Account.user?.id === run.uid) applyAnswer(profile);
  return profile;
}

function isRefused(error: unknown): boolean {
  const text = errorText(error);
  if (text.includes("not_authenticated")) return false;
  return (error as { code?: string }).code === "P0001" || /account_locked|not_tester|no_profile/.test(text);
}

/**
 * Answers whether the run is given up: refused, or failed too often by a backend that was there. Otherwise it waits for
 * its next try.
 */
export function noteFailedRun(run: PendingRun, error: unknown, from: string): boolean {
  run.busy = false;
  run.tries = (run.tries ?? 0) + 1;
  if (isRefused(error) || (run.tries > MOST_TRIES && !isNetworkError(error) && !isOverloaded(error))) {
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

/** Sends what waits, from the oldest on, until one fails on the way. What an end screen tells stays as it is. */
export async function flushRuns(): Promise<void> {
  const { Account } = G;
  const id = Account.user?.id;
  if (Account.flushing || !id || !isSignedIn()) return;
  Account.runQueue = currentQueue();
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
