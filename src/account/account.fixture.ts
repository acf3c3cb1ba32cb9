/** For tests: pages of one device, opened one after the other, with the built-in backend and a clock of their own. */
import { vi } from "vitest";
import { page } from "../core/page";
import type { Switches } from "../core/switches";
import { G, set } from "../namespace";
import { account as setupAccountChapter } from "../setup/account";
import { startGame } from "../start-game";
import type { Account } from "./account";

export const PASSWORD = "Secret-1";

/** Nobody has ever been here. The clock stands until `pass` moves it. */
export function emptyDevice(): void {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "setInterval", "clearInterval", "Date"] });
  startGame({ seed: 1 });
  set(page, {
    after: (ms: number, run: () => void) => Number(setTimeout(run, ms)),
    stop: (timer: number) => clearTimeout(timer),
    online: () => true,
  });
  for (const key of [
    "mock.db",
    "mock.session",
    "pendingRuns",
    "endedRuns",
    "pendingName",
    "offlineChoice",
    "setdirty",
  ]) {
    page.store(`gloomwell.${key}`, null);
  }
}

/** Opens the page anew: a new game and account, with what the device has kept. */
export async function openPage(switches: Switches = { mockauth: "1" }): Promise<Account> {
  startGame({ seed: 1 });
  set(G.Settings, { trophies: {}, wiki: {} });
  G.query = switches;
  setupAccountChapter();
  await G.Account.ready;
  return G.Account;
}

export const pass = (seconds: number): Promise<unknown> => vi.advanceTimersByTimeAsync(1000 * seconds);

export const signUp = (name: string) => G.Account.signUp(`${name}@example.com`, PASSWORD, name);
