/** What the league pays, and where it lands: everything that is won in a gym falls at its upper end. */
import type { PickupType } from "../../combat/things/pickup";
import type { Vector } from "../../core/math";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { inLeague } from "./state";

const GOLD = "#ffd23c";
/** Of one more heart after a fight. */
export const HEART_P = 0.35;
const HALF_HEART_P = 0.6;

/** In coins. */
export const waveMoney = (floorIndex: number, wave: number): number =>
  2 + Math.ceil(wave / 2) + Math.floor(floorIndex / 2);
export const extraMoney = (floorIndex: number): number => 12 + 2 * floorIndex;
export const leaderMoney = (floorIndex: number): number => 10 + 2 * floorIndex;

export function topSpot({ rng }: Game): Vector {
  const { CX, OY } = G.C;
  return { x: CX + rng.float(-200, 200), y: OY + 78 + rng.float(0, 96) };
}

export const lootSpot = (game: Game, room: Room): Vector | null =>
  room.type === "gym" && inLeague(game) ? topSpot(game) : null;

export function pay(game: Game, coins: number, heartP: number): void {
  const room = game.room as Room; // fights are won in play alone
  const { FX, C } = G;
  if (room.type === "gym") {
    FX.poof(room, C.CX, C.OY + 126, GOLD, 26);
    FX.burst(room, C.CX, C.OY + 126, 16, [GOLD, "#fff6c0"], { speed: 4, size: 2.5, life: 26, force: true });
  }
  const drop = (type: PickupType) => {
    const near = game.player;
    const { x, y } = lootSpot(game, room) ?? room.freeSpot(game.rng, { near, minDist: 40, maxDist: 280 });
    room.spawnPickup(type, x, y);
  };
  for (let i = 0; i < coins; i++) drop("coin");
  if (game.rng.chance(heartP)) drop(game.rng.chance(HALF_HEART_P) ? "halfheart" : "heart");
}
