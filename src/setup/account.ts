/** Set-ups, in order: the account. */
import { setupConfirm } from "../account/confirm";
import { setupLegal } from "../account/legal";
import { setupOfflineAccount } from "../account/offline-account";

/**
 * Comes straight after `backend()` and before `menus()`, so these may use the backend while
 * setting up, but a menu only when called.
 */
export function account(): void {
  setupConfirm();
  setupLegal();
  setupOfflineAccount();
}
