/** What the game unlocks goes to the backend, in one request for a burst, and again until it arrived. */
import { page } from "../../core/page";
import { extend, G } from "../../namespace";
import type { Account } from "../account";
import { isSignedIn } from "../account";
import { callBackend } from "../calls";
import { isNetworkError } from "../errors";
import { noteLoss } from "../session/connection";
import { amendProfile } from "./profile";

type Unlocks = Record<string, true>;

export interface AccountUnlocks {
  /** Sends what the game unlocked. */
  saveUnlocks(unlocks: Unlocks): void;
  /** Some could not be sent, and wait for the next chance. */
  unsentUnlocks: boolean;
}

declare module "../account" {
  interface Account extends AccountUnlocks {
    unlockTimer?: number;
  }
}

const COLLECT_FOR = 600;

async function send(player: string, unlocks: Unlocks): Promise<void> {
  const { Account } = G;
  if (Account.user?.id !== player) return; // somebody else signed in meanwhile
  try {
    const held = await callBackend<Unlocks | null>("glw_merge_unlocks", { p: unlocks });
    if (Account.user?.id !== player) return;
    Account.unsentUnlocks = false;
    amendProfile(player, { unlocks: held ?? unlocks });
  } catch (error) {
    if (Account.user?.id !== player) return;
    Account.unsentUnlocks = true;
    noteLoss(error);
    if (!isNetworkError(error)) console.warn("unlocks:", error);
  }
}

export function setupUnlockSync(): void {
  extend<Account, AccountUnlocks>(G.Account, {
    unsentUnlocks: false,

    saveUnlocks(unlocks) {
      const { profile, user } = this;
      if (!isSignedIn() || !profile || !user) {
        if (user) this.unsentUnlocks = true;
        return;
      }
      const merged = { ...profile.unlocks, ...unlocks };
      if (Object.keys(merged).every((key) => profile.unlocks[key])) return;
      if (this.unlockTimer !== undefined) page.stop(this.unlockTimer);
      this.unlockTimer = page.after(COLLECT_FOR, () => void send(user.id, merged));
    },
  });
}
