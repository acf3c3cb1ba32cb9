/** What the player owns and may do, read from the profile. */
import { marketDay } from "../../backend/calendar";
import { goldOf, medalsOf } from "../../backend/players/purse";
import { extend, G } from "../../namespace";
import type { Account } from "../account";
import { isSignedIn } from "../account";
import type { Profile } from "../profile";

export interface AccountWallet {
  /** Balances; null where nobody is signed in. */
  fichas(): number | null;
  megaTickets(): number | null;
  goldTickets(): number | null;
  medals(): number | null;
  choiceTickets(): number;

  /** Whether the mega banner is open to this account. */
  megaUnlocked(): boolean;
  /** Who watched the credits to the end is paid for it, once. */
  creditsClaimed(): boolean;
  /** What the player wears. */
  equipped(): { frame: string | null; title: string | null; trail: string | null };
  shopGiftReady(): boolean;

  canFriends(): boolean;
  canGacha(): boolean;
  canShop(): boolean;
}

declare module "../account" {
  interface Account extends AccountWallet {}
}

export function setupWallet(): void {
  const owned = () => (G.Account.user ? G.Account.profile : null);
  const holds = (key: string) => Boolean(owned()?.unlocks[key]);
  const balance = (of: (profile: Profile) => number) => () => {
    const profile = owned();
    return profile && of(profile);
  };
  const canPlay = () => isSignedIn() && G.Account.profile !== null;

  extend<Account, AccountWallet>(G.Account, {
    fichas: () => owned()?.fichas ?? null,
    megaTickets: balance(({ mega_tickets = 0 }) => mega_tickets),
    goldTickets: balance(goldOf),
    medals: balance(medalsOf),
    choiceTickets: () => owned()?.choice_tickets ?? 0,

    megaUnlocked: () => holds("mega:banner"),
    creditsClaimed: () => holds("credits:reward"),
    equipped() {
      const { eq_frame = null, eq_title = null, eq_trail = null } = this.profile ?? {};
      return { frame: eq_frame, title: eq_title, trail: eq_trail };
    },
    shopGiftReady() {
      const profile = owned();
      return profile !== null && profile.gift_day !== marketDay();
    },

    canFriends: canPlay,
    canGacha: canPlay,
    canShop: isSignedIn,
  });
}
