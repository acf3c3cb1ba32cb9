/** Set-ups, in order: rooms. */
import { setupAmbush } from "../world/ambush";
import { setupPropDraw } from "../world/prop-draw";
import { setupProps } from "../world/props";
import { setupRoom } from "../world/room";
import { setupRoomBlasts } from "../world/room-blasts";
import { setupRoomDecor } from "../world/room-decor";
import { setupRoomDoors } from "../world/room-doors";
import { setupRoomFill } from "../world/room-fill";
import { setupRoomGeometry } from "../world/room-geometry";
import { setupRoomHits } from "../world/room-hits";
import { setupRoomProps } from "../world/room-props";
import { setupRoomSpots } from "../world/room-spots";
import { setupRoomSteering } from "../world/room-steering";
import { setupRoomStep } from "../world/room-step";
import { setupSpawnMark } from "../world/spawn-mark";

export function rooms(): void {
  setupProps();
  setupRoom();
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
