/** Set-ups, in order: ways to play. */
import { setupEconomy } from "../modes/economy";
import { setupModeScreen } from "../modes/mode-screen";

export function modes(): void {
  setupEconomy();
  setupModeScreen();
}
