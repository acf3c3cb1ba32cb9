/**
 * An account may sit at the table of a shared run twice, in two tabs of one device. The run is one all the same: the first
 * tab is paid for it, and another one only where it plays on after that tab has gone.
 */
import { page } from "../../core/page";
import { extend, G } from "../../namespace";
import type { Account } from "../account";
import { forgetEnded, noteEnded } from "./ended";

export interface AccountClaims {
  /** At the beginning of a shared run: this page's own name for it, and the one that all its pages know. */
  claimRun(run: string, shared: number): void;
}

declare module "../account" {
  interface Account extends AccountClaims {}
}

/** Milliseconds. Where the first tab's end is the end of the run, the others hear of it by then. */
const PLAYS_ON = 5000;

export function setupRunClaims(): void {
  let letGo = (): void => {};

  extend<Account, AccountClaims>(G.Account, {
    claimRun(run, shared) {
      letGo();
      if (!this.user || !page.live || !navigator.locks) return;
      const name = `gloomwell.run.${shared}.${this.user.id}`;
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
        void navigator.locks.request(name, playOn);
      };
      navigator.locks.request(name, { ifAvailable: true }, begin).catch(() => {}); // a browser that stores nothing
    },
  });
}
