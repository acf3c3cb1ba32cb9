/** Set-ups, in order: ways to play. */
import { setupEconomy } from "../modes/economy";
import { setupLeague } from "../modes/league";
import { setupModeScreen } from "../modes/mode-screen";
import { setupMountain } from "../modes/mountain";
import { setupMountainCard } from "../modes/mountain-card";
import { setupMountainDrawing } from "../modes/mountain-draw";

export function modes(): void {
  setupEconomy();
  setupLeague();
  setupMountain();
  setupMountainDrawing();
  setupMountainCard();
  setupModeScreen();
}
