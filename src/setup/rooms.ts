/** Set-ups: rooms. After the first two, their order is free. */
import { setupPropDraw } from "../world/props/draw";
import { setupProps } from "../world/props/props";
import { setupAmbush } from "../world/room/ambush";
import { setupRoomBlasts } from "../world/room/blasts";
import { setupRoomDecor } from "../world/room/decor";
import { setupRoomDoors } from "../world/room/doors";
import { setupRoomFill } from "../world/room/fill";
import { setupRoomGeometry } from "../world/room/geometry";
import { setupRoomHits } from "../world/room/hits";
import { setupRoomProps } from "../world/room/props";
import { setupRoom } from "../world/room/room";
import { setupSpawnMark } from "../world/room/spawn-mark";
import { setupRoomSpots } from "../world/room/spots";
import { setupRoomSteering } from "../world/room/steering";
import { setupRoomStep } from "../world/room/step";

/**
 * Sets up rooms after floors, effects, hits, creatures, bosses and mode data, all of which these
 * modules may use at set-up. How rooms look comes in the next chapter.
 */
export function rooms(): void {
  // Has to stay ahead of `setupRoom()`, and both ahead of the rest.
  setupProps();
  setupRoom();

  // These may use the props and the room at set-up, but not each other. What one needs of another,
  // say the step of the geometry, it must look up when called.
  setupRoomGeometry();
  setupRoomSteering();
  setupRoomHits();
  setupRoomSpots();
  setupRoomFill();
  setupAmbush();
  setupRoomStep();
  setupRoomBlasts();
  setupRoomDoors();
  setupRoomDecor();
  setupRoomProps();
  setupPropDraw();
  setupSpawnMark();
}
