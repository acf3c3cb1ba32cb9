/** Puddles that weapons and items leave on the floor, and how many a room takes. */
import type { Player } from "../../combat/player";
import { G } from "../../namespace";
import type { Room } from "../../world/room";
import type { CreepKind } from "./ground-effects";

const MOST = 24;

export const creepCount = (room: Room): number =>
  room.effects.reduce((count, effect) => count + (effect instanceof G.FX.WCreep ? 1 : 0), 0);

/** Nothing where enough of them lie already. */
export function spill(
  room: Room,
  kind: CreepKind,
  x: number,
  y: number,
  life: number,
  radius: number,
  player: Player | null,
  most = MOST,
): void {
  if (creepCount(room) < most) G.FX.push(room, new G.FX.WCreep(x, y, kind, life, radius, player), true);
}
