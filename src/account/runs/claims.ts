/**
 * An account may sit at the table of a shared run twice, in two tabs of one device. The run is one all the same: the first
 * tab is paid for it, and another one only where it plays on after that tab has gone. A tab that the system ends while it
 * is hidden is paid for what it noted before.
 */
import { page } from "../../core/page";
import { endedRunId } from "../../game/run/identity";
import type { RunSummary } from "../../game/run/summary";
import { extend, G } from "../../namespace";
import type { Account } from "../account";
import { forgetEnded, hasEnded, noteEnded } from "./ended";
import { flushRuns, queueRun } from "./pending";

export interface AccountClaims {
  /** At the beginning of a shared run: this page's own name for it, and the one that all its pages know. */
  claimRun(run: string, shared: number): void;
  /** How far the claimed run came, in case the page does not come back; null once it has. */
  noteRun(summary: RunSummary | null): void;
}

declare module "../account" {
  interface Account extends AccountClaims {
    claim?: Claim;
  }
}

interface Claim {
  run: string;
  uid: string;
  /** The name of the lock that its page holds. */
  lock: string;
}

interface Note extends Omit<Claim, "run"> {
  summary: RunSummary;
}

/** Milliseconds. Where the first tab's end is the end of the run, the others hear of it by then. */
const PLAYS_ON = 5000;
/** Each run has a note of its own: another tab must not take it away. */
const NOTES = "gloomwell.sharedRun.";

/** Pages that came over plain HTTP have none: there, whoever left a note counts as gone. */
const hasLocks = (): boolean => page.live && Boolean(navigator.locks);

function readNote(key: string): Note | null {
  try {
    const note = JSON.parse(page.stored(key) ?? "null") as Partial<Note> | null;
    return note?.uid && note.lock && note.summary ? (note as Note) : null;
  } catch {
    return null;
  }
}

function payNote(key: string): void {
  const note = readNote(key); // its page may have come back since, or ended the run
  const run = note ? endedRunId(note.summary) : "";
  if (note && !hasEnded(run)) queueRun(note.uid, note.summary);
  if (!note || hasEnded(run)) page.store(key, null);
  void flushRuns();
}

/** The page of each may only be hidden, and then still holds its lock. */
function payNotes(): void {
  for (const key of page.storedKeys().filter((each) => each.startsWith(NOTES))) {
    const lock = readNote(key)?.lock;
    if (lock && hasLocks()) navigator.locks.request(lock, () => payNote(key)).catch(() => {});
    else payNote(key);
  }
}

export function setupRunClaims(): void {
  let letGo = (): void => {};

  extend<Account, AccountClaims>(G.Account, {
    claimRun(run, shared) {
      letGo();
      delete this.claim;
      if (!this.user) return;
      const { id } = this.user;
      const lock = `gloomwell.run.${shared}.${id}`;
      this.claim = { run, uid: id, lock };
      if (!hasLocks()) return;
      const over = new Promise<void>((done) => {
        letGo = done;
      });
      const playOn = () => {
        page.after(PLAYS_ON, () => forgetEnded(run));
        return over;
      };
      const begin = (isFirst: Lock | null) => {
        if (isFirst) return over;
        noteEnded(run);
        void navigator.locks.request(lock, playOn);
      };
      navigator.locks.request(lock, { ifAvailable: true }, begin).catch(() => {}); // a browser that stores nothing
    },

    noteRun(summary) {
      if (!this.claim) return;
      const { run, uid, lock } = this.claim;
      page.store(NOTES + run, summary && JSON.stringify({ uid, lock, summary }));
    },
  });
  payNotes();
}
