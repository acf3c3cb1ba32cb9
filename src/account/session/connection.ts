/** A lost connection: the account goes offline, keeps its player, and tries again by itself. */
import { page } from "../../core/page";
import { G } from "../../namespace";
import { isSignedIn, setStatus } from "../account";
import { isFull, isNetworkError } from "../errors";

declare module "../account" {
  interface Account {
    reconnectTimer?: number;
  }
}

const TRY_AGAIN_AFTER = 30_000;

export function cancelReconnect(): void {
  const { Account } = G;
  if (Account.reconnectTimer !== undefined) page.stop(Account.reconnectTimer);
  delete Account.reconnectTimer;
}

export function scheduleReconnect(): void {
  const { Account } = G;
  cancelReconnect();
  if (Account.client && Account.user) {
    Account.reconnectTimer = page.after(TRY_AGAIN_AFTER, () => void Account.reconnect());
  }
}

export function goOffline(): void {
  if (isSignedIn()) setStatus("offline");
  scheduleReconnect();
}

/** Every call's failure passes here. */
export function noteLoss(error: unknown): void {
  if (isNetworkError(error) && !isFull(error)) goOffline();
}
