/**
 * Who plays while there is no backend: nobody is signed in, nothing can be spent, and runs count until the page closes.
 * It carries the messages that the menus show.
 */
import { page } from "../core/page";
import type { AccountModule } from "../later";
import { G } from "../namespace";

export function setupOfflineAccount(): void {
  const account: AccountModule = {
    status: "offline",
    user: null,
    profile: null,
    toastMsg: null,
    toast(text) {
      account.toastMsg = { text, t: page.now() };
    },
    fichas: () => null,
    megaTickets: () => null,
    goldTickets: () => null,
    canGacha: () => false,
    canShop: () => false,
  };
  G.Account = account;
}
