/** Set-ups, in order: ways to play. */
import { setupEconomy } from "../modes/economy";
import { setupLeague } from "../modes/league/league";
import { setupMountainCard } from "../modes/mountain/card";
import { setupMountainDrawing } from "../modes/mountain/draw";
import { setupMountain } from "../modes/mountain/mountain";
import { setupModeScreen } from "../modes/screen";

export function modes(): void {
  setupEconomy();
  setupLeague();
  setupMountain();
  setupMountainDrawing();
  setupMountainCard();
  setupModeScreen();
}
