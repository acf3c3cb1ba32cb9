/** What the game unlocks goes to the backend, in one request for a burst, and again until it arrived. */
import { page } from "../../core/page";
import { extend, G } from "../../namespace";
import type { Account } from "../account";
import { isSignedIn } from "../account";
import { callBackend } from "../calls";
import { isNetworkError } from "../errors";
import { noteLoss } from "../session/connection";
import { sendFarewell } from "../session/farewell";
import { amendProfile } from "./profile";

type Unlocks = Record<string, true>;

export interface AccountUnlocks {
  /** Sends what the game unlocked. */
  saveUnlocks(unlocks: Unlocks): void;
  /** All of the player's, while the backend lacks some of them. */
  unsentUnlocks: Unlocks | null;
}

declare module "../account" {
  interface Account extends AccountUnlocks {
    unlockTimer?: number;
  }
}

const COLLECT_FOR = 600;

/** What waits goes at once. */
export async function sendUnlocks(): Promise<void> {
  const { Account } = G;
  const { user, unsentUnlocks: unlocks } = Account;
  if (!user || !unlocks || !isSignedIn()) return;
  try {
    const held = await callBackend<Unlocks | null>("glw_merge_unlocks", { p: unlocks });
    if (Account.user?.id !== user.id) return;
    if (Account.unsentUnlocks === unlocks) Account.unsentUnlocks = null; // more may have come meanwhile
    amendProfile(user.id, { unlocks: held ?? unlocks });
  } catch (error) {
    if (Account.user?.id !== user.id) return;
    noteLoss(error);
    if (!isNetworkError(error)) console.warn("unlocks:", error);
  }
}

function sendWhileLeaving(): void {
  const { unsentUnlocks } = G.Account;
  if (!unsentUnlocks) return;
  if (!sendFarewell("POST", "rpc/glw_merge_unlocks", JSON.stringify({ p: unsentUnlocks }))) void sendUnlocks();
}

export function setupUnlockSync(): void {
  extend<Account, AccountUnlocks>(G.Account, {
    unsentUnlocks: null,

    saveUnlocks(unlocks) {
      const { profile, user } = this;
      if (!user) return;
      const merged = { ...profile?.unlocks, ...unlocks };
      if (profile && Object.keys(merged).every((key) => profile.unlocks[key])) return;
      this.unsentUnlocks = merged;
      if (this.unlockTimer !== undefined) page.stop(this.unlockTimer);
      this.unlockTimer = page.after(COLLECT_FOR, () => void sendUnlocks());
    },
  });
  page.listen("pagehide", sendWhileLeaving);
  page.listen("visibilitychange", () => page.hidden() && sendWhileLeaving());
}
