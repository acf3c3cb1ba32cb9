/** Where the two sticks point, and what the aiming one makes of it. */
import type { Enemy } from "../../combat/enemy/enemy";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import { alongAxis, type Vector } from "../math";
import { hands, type Stick } from "./hands";

/** Shares of the radius: below the first nothing happens, from the second on it is full tilt. */
const DEAD = 0.16;
const FULL = 0.84;
/** Help reaches a little further than the shots, in radians and ranges. */
const ASSIST = { cone: 0.33, range: 1.3 };
const PLAIN_RANGE = 400;

export function stickVector({ ox, oy, x, y, R }: Stick): Vector | null {
  const length = Math.hypot(x - ox, y - oy);
  if (length <= DEAD * R) return null;
  const tilt = Math.min(1, (length - DEAD * R) / ((FULL - DEAD) * R));
  return { x: ((x - ox) / length) * tilt, y: ((y - oy) / length) * tilt };
}

const isTarget = ({ dead, hp, charmT }: Enemy): boolean => !dead && hp > 0 && !charmT;

/** The way to the nearest foe, or to the nearest near the aim. */
function towardsFoe({ player, room }: Game, aim: Vector | null): Vector | null {
  if (!player || !room) return null;
  let least = aim ? ASSIST.range * (player.range || PLAIN_RANGE) : Number.POSITIVE_INFINITY;
  let way: Vector | null = null;
  for (const enemy of room.enemies) {
    const dx = enemy.x - player.x;
    const dy = enemy.y - player.y;
    const far = Math.hypot(dx, dy);
    if (!isTarget(enemy) || far < 1 || far > least || (far === least && way)) continue;
    if (aim && (dx * aim.x + dy * aim.y) / far < Math.cos(ASSIST.cone)) continue;
    least = far;
    way = { x: dx / far, y: dy / far };
  }
  return way;
}

function autoAim(game: Game): Vector | null {
  if (hands.autoFire === null) return null;
  hands.lastAim = towardsFoe(game, null) ?? hands.lastAim;
  return hands.lastAim;
}

export function aimOf(game: Game): Vector | null {
  const { touchAim, touchAssist } = G.Settings;
  if (touchAim === "auto") return autoAim(game);
  const stick = hands.sticks.aim;
  const tilt = stick && stickVector(stick);
  if (!tilt) return null;
  if (touchAim === "dir4") return alongAxis(tilt);
  const length = Math.hypot(tilt.x, tilt.y);
  const aim = { x: tilt.x / length, y: tilt.y / length };
  hands.lastAim = (touchAssist !== false && towardsFoe(game, aim)) || aim;
  return hands.lastAim;
}
