/** Gym rooms are taller than the stage: the grid's height for each room, and the camera that follows the player. */
import type { Vector } from "../../core/math";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { inLeague } from "./state";

declare module "../../game/game" {
  interface Game {
    /** The room that the camera saw last. */
    _camRoom?: Room | null;
  }
}

const ROWS = { gym: 18, others: 7 };
/** The share of its way that the camera goes in a step, and where it stops. */
const EASE = 0.14;
const NEAR = 0.3;
/** The player stands a little above the picture's middle. */
const AHEAD = 30;
/** How far from the player a boss enters. */
const BOSS_AWAY = 230;

export function setRows(rows: number): void {
  const { C } = G;
  if (C.ROWS === rows) return;
  C.ROWS = rows;
  C.RH = rows * C.TILE;
  C.CY = C.OY + C.RH / 2;
  C.WH = 2 * C.OY + C.RH;
}

export const rowsFor = (type: string, game: Game): number =>
  type === "gym" && inLeague(game) ? ROWS.gym : ROWS.others;

export function camTarget({ player }: Game): number {
  const { H, WH } = G.C;
  return player ? G.M.clamp(player.y - H / 2 + AHEAD, 0, Math.max(0, WH - H)) : 0;
}

/** At once: nobody sees the way from room to room. */
export function placeCamera(game: Game): void {
  game._camRoom = game.room;
  game.camY = camTarget(game);
}

export function moveCamera(game: Game): void {
  if (game._camRoom !== game.room) {
    placeCamera(game);
    return;
  }
  const target = camTarget(game);
  game.camY += (target - game.camY) * EASE;
  if (Math.abs(target - game.camY) < NEAR) game.camY = target;
}

/** The band of the room that shows when the camera rests. */
export function view(game: Game): { top: number; bottom: number } {
  const target = camTarget(game);
  return { top: target + 70, bottom: target + G.C.H - 50 };
}

/** Where a gym's boss enters: above the player, or below where there is no room. */
export function bossSpot(game: Game): Vector {
  const { CX, CY, OY, RH } = G.C;
  const { top, bottom } = view(game);
  const from = game.player?.y ?? CY;
  const y = from - BOSS_AWAY < top + 30 ? from + BOSS_AWAY : from - BOSS_AWAY;
  return { x: CX, y: G.M.clamp(y, Math.max(OY + 90, top + 30), Math.min(OY + RH - 90, bottom - 20)) };
}
