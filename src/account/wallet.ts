/** What the player owns and may do, read from the profile. */
import { dayKeys } from "../backend/calendar";
import { extend, G } from "../namespace";
import type { Account } from "./account";
import { isSignedIn } from "./account";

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

declare module "./account" {
  interface Account extends AccountWallet {}
}

/** The day by which gifts are given, as year, month and day. */
export const today = (): string => dayKeys().dkey.slice(1);

export function setupWallet(): void {
  const owned = () => (G.Account.user ? G.Account.profile : null);
  const holds = (key: string) => Boolean(owned()?.unlocks[key]);
  const balance = (field: "mega_tickets" | "gold_tickets" | "medals") => {
    const profile = owned();
    return profile ? (profile[field] ?? 0) : null;
  };
  const canPlay = () => isSignedIn() && G.Account.profile !== null;

  extend<Account, AccountWallet>(G.Account, {
    fichas: () => owned()?.fichas ?? null,
    megaTickets: () => balance("mega_tickets"),
    goldTickets: () => balance("gold_tickets"),
    medals: () => balance("medals"),
    choiceTickets: () => owned()?.choice_tickets ?? 0,

    megaUnlocked: () => holds("mega:banner"),
    creditsClaimed: () => holds("credits:reward"),
    equipped() {
      const { eq_frame = null, eq_title = null, eq_trail = null } = this.profile ?? {};
      return { frame: eq_frame, title: eq_title, trail: eq_trail };
    },
    shopGiftReady() {
      const profile = owned();
      return profile !== null && profile.gift_day !== today();
    },

    canFriends: canPlay,
    canGacha: canPlay,
    canShop: isSignedIn,
  });
}
