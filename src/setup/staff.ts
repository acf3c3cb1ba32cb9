/** Set-ups, in order: the tools of those who look after the game. */
import { setupItemTests } from "../staff/items/item-tests";
import { setupStaffPanel } from "../staff/opener";

export function staff(): void {
  setupStaffPanel();
  setupItemTests();
}
