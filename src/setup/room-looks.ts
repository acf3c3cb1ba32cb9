/** Set-ups, in order: what a room looks like. */
import { setupAmbient } from "../fx/ambient";
import { setupFloorLife } from "../fx/ambient-life";
import { setupDecor } from "../fx/decor";
import { setupTypeDecor } from "../fx/decor-rooms";
import { setupDoors } from "../fx/doors";
import { setupDoorCracks } from "../fx/doors-cracks";
import { setupFloorTextures } from "../fx/floors";
import { setupCarpet } from "../fx/floors-carpet";
import { setupGlyphs } from "../fx/glyphs";
import { setupLights } from "../fx/lights";
import { setupFixtures } from "../fx/lights-fixtures";
import { setupFlames } from "../fx/lights-flames";
import { setupRocks } from "../fx/rocks";
import { setupRoomBackground } from "../fx/room-background";
import { setupRoomFrame } from "../fx/room-frame";
import { setupRuneCircle } from "../fx/rune-circle";
import { setupWalls } from "../fx/walls";

export function roomLooks(): void {
  setupRoomFrame();
  setupRoomBackground();
  setupFloorTextures();
  setupCarpet();
  setupWalls();
  setupRocks();
  setupDecor();
  setupTypeDecor();
  setupDoors();
  setupDoorCracks();
  setupLights();
  setupFixtures();
  setupFlames();
  setupAmbient();
  setupFloorLife();
  setupGlyphs();
  setupRuneCircle();
}
