/** Set-ups: what a room looks like. Their order is free. */
import { setupAmbient } from "../fx/decor/ambient";
import { setupFloorLife } from "../fx/decor/ambient-life";
import { setupDecor } from "../fx/decor/decor";
import { setupGlyphs } from "../fx/decor/glyphs";
import { setupRuneCircle } from "../fx/decor/rune-circle";
import { setupTypeDecor } from "../fx/decor/special-rooms";
import { setupDoorCracks } from "../fx/doors/cracks";
import { setupDoors } from "../fx/doors/doors";
import { setupLandmarks } from "../fx/landmarks/landmarks";
import { setupFixtures } from "../fx/lights/fixtures";
import { setupFlames } from "../fx/lights/flames";
import { setupLights } from "../fx/lights/lights";
import { setupRoomBackground } from "../fx/room/background";
import { setupCarpet } from "../fx/room/carpet";
import { setupFloorTextures } from "../fx/room/floors";
import { setupRoomFrame } from "../fx/room/frame";
import { setupRocks } from "../fx/room/rocks";
import { setupWalls } from "../fx/room/walls";

/**
 * Sets up how rooms are drawn, directly after `rooms()`, so the rooms themselves may be used at
 * set-up. Deals, machines and zone rules follow only in `surprises()` and must be looked up on
 * call. Between neighbours the same holds, since their order is free.
 */
export function roomLooks(): void {
  setupRoomFrame();
  setupLandmarks();
  setupRoomBackground();
  setupFloorTextures();
  setupCarpet();
  setupWalls();
  setupRocks();
  setupDecor();
  setupTypeDecor();
  // Doors and their cracks stand together for the reader only; neither may need the other while it
  // is set up.
  setupDoors();
  setupDoorCracks();
  // The order of these lines is not the order of drawing: they only set modules up, and layers are
  // not decided here.
  setupLights();
  setupFixtures();
  setupFlames();
  setupAmbient();
  setupFloorLife();
  setupGlyphs();
  setupRuneCircle();
}
