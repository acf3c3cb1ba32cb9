/** The way in which effects drop things, so that no item floods a room with them. */
import type { Pickup, PickupType } from "../combat/things/pickup";
import type { Game } from "../game/game";
import { G } from "../namespace";
import type { Room } from "../world/room/room";

/** What effects have dropped on one floor. */
export interface FloorCount {
  fi: number;
  n: number;
}

/** Null when the room or the floor had enough of it. Money is counted apart. */
export function dropPickup(room: Room, game: Game, type: PickupType, x: number, y: number): Pickup | null {
  const { ECON } = G;
  let lying = 0;
  for (const pickup of room.pickups) if (!pickup.dead) lying++;
  if (lying >= ECON.roomPickupsMax) return null;

  const money = type === "coin" || type === "nugget";
  const inRoom = money ? "_ic" : "_il";
  const onFloor = money ? "_itemCoins" : "_itemLoot";
  const count = (game[onFloor] = onThisFloor(game[onFloor], game));
  const depth = game.scaleFloor();
  const mostInRoom = money ? ECON.itemCoinRoom : ECON.itemLootRoom;
  const mostOnFloor = money ? ECON.itemCoinFloor(depth) : ECON.itemLootFloor(depth);
  if ((room[inRoom] ?? 0) >= mostInRoom || count.n >= mostOnFloor) return null;

  room[inRoom] = (room[inRoom] ?? 0) + 1;
  count.n++;
  return room.spawnPickup(type, x, y);
}

const onThisFloor = (count: FloorCount | null, { floorIndex }: Game): FloorCount =>
  count?.fi === floorIndex ? count : { fi: floorIndex, n: 0 };
