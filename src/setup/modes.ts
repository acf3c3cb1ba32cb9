/** Set-ups, in order: ways to play. */
import { setupEconomy } from "../modes/economy";
import { setupLeagueCourt } from "../modes/league/court";
import { setupLeague } from "../modes/league/league";
import { setupLeaguePublic } from "../modes/league/public";
import { setupMountainCard } from "../modes/mountain/card";
import { setupMountainDrawing } from "../modes/mountain/draw";
import { setupMountain } from "../modes/mountain/mountain";
import { setupModeScreen } from "../modes/screen";

/**
 * Sets up the ways to play after the home menu. Their data is older: `modeData()` has already
 * added it in the world's half, so these may read it at set-up.
 */
export function modes(): void {
  setupEconomy();
  setupLeague();
  setupLeagueCourt();
  setupLeaguePublic();
  // Goes before the mountain's drawing and card, as the league does before its court and public
  // part.
  setupMountain();
  setupMountainDrawing();
  setupMountainCard();
  setupModeScreen();
}
