/** Set-ups, in order: what the other ways to play add to the tables. */
import { setupLeagueData } from "../modes/league/data";
import { setupMountainFloors } from "../modes/mountain/floors";

export function modeData(): void {
  setupLeagueData();
  setupMountainFloors();
}
