/** Set-ups, in order: the account. */
import { setupOfflineAccount } from "../account/offline-account";

export function account(): void {
  setupOfflineAccount();
}
