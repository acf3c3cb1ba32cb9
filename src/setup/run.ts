/** Set-ups, in order: the one Game and the road of a run. */
import { setupActives } from "../game/actives";
import { setupBossRewards } from "../game/boss-rewards";
import { setupEndScreen } from "../game/end-screen";
import { setupFloors } from "../game/floors";
import { setupGame } from "../game/game";
import { setupGoingOn } from "../game/going-on";
import { setupInventory } from "../game/inventory";
import { setupItemDraws } from "../game/item-draws";
import { setupItemDrops } from "../game/item-drops";
import { setupNotices } from "../game/notices";
import { setupPause } from "../game/pause";
import { setupPauseDrawing } from "../game/pause-draw";
import { setupPedestals } from "../game/pedestals";
import { setupPickups } from "../game/pickups";
import { setupPlayTick } from "../game/play-tick";
import { setupProgress } from "../game/progress";
import { setupProgression } from "../game/progression";
import { setupRoomChanges } from "../game/room-changes";
import { setupRun } from "../game/run";
import { setupScene } from "../game/scene";
import { setupScenePictures } from "../game/scene-pictures";
import { setupTitle } from "../game/title";

/**
 * Sets up the game and the course of a run on top of the finished world. Only `display()` comes
 * before it in this half, so options, team, account and menus are looked up when they are needed.
 * The lines themselves have a fixed order.
 */
export function run(): void {
  // Stays first, because the rest of the chapter may use at set-up what it leaves. No chapter of
  // the world may do so, since a page can wait there without it.
  setupGame();
  setupProgress();
  setupRun();
  setupFloors();
  setupRoomChanges();
  setupNotices();
  setupPlayTick();
  setupScene();
  setupScenePictures();
  // Item draws go before pedestals and drops, so both may use them at set-up.
  setupItemDraws();
  setupPedestals();
  setupItemDrops();
  setupPickups();
  setupActives();
  setupProgression();
  setupBossRewards();
  setupGoingOn();
  // Goes before its drawing, as does the scene above before its pictures.
  setupPause();
  setupPauseDrawing();
  setupInventory();
  setupEndScreen();
  setupTitle();
}
