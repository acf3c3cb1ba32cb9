/** What the auto-player senses: which way things lie, which is the nearest, and what pushes it aside. */
import type { Tell } from "../combat/boss/types";
import type { Enemy } from "../combat/enemy/enemy";
import type { Player } from "../combat/player/player";
import type { Shot } from "../combat/shot/shot";
import type { Vector } from "../core/math";
import type { Room } from "../world/room/room";

/** All that it reads of a room. Where nothing can stand in the way, none needs to be shown. */
export type Surroundings = Pick<Room, "enemies" | "shots" | "hazards" | "tells" | "pickups" | "pedestals" | "others"> &
  Pick<Room, "type" | "cleared" | "node" | "doorPos"> &
  Partial<Pick<Room, "clearLine" | "pathDir">>;

/** Pixels around each danger in which it pushes; a shot's are counted from its middle, all others from the edge. */
const REACH = { shot: 90, ground: 30, circle: 24, column: 20, rectangle: 20, line: 24, touch: 50 };
/** How hard warnings and bodies push; bad ground pushes with 1. */
const FORCE = { warning: 3, touch: 3, shot: 2 };

const NOWHERE: Vector = { x: 0, y: 0 };

export function unit(x: number, y: number): Vector {
  const length = Math.hypot(x, y) || 1;
  return { x: x / length, y: y / length };
}

export const towards = (from: Vector, to: Vector): Vector => unit(to.x - from.x, to.y - from.y);

export const times = (factor: number, { x, y }: Vector): Vector => ({ x: factor * x, y: factor * y });

export const sum = (vectors: Vector[]): Vector =>
  vectors.reduce((total, { x, y }) => ({ x: total.x + x, y: total.y + y }), NOWHERE);

export const distance = (from: Vector, to: Vector): number => Math.hypot(to.x - from.x, to.y - from.y);

/** The first of several that are equally near. */
export function nearest<Thing extends Vector>(from: Vector, things: readonly Thing[]): Thing | null {
  let best: Thing | null = null;
  let least = Number.POSITIVE_INFINITY;
  for (const thing of things) {
    const length = distance(from, thing);
    if (length >= least) continue;
    best = thing;
    least = length;
  }
  return best;
}

/** Across the way of a shot that comes nearer. */
function asideOf(shot: Shot, player: Player): Vector {
  const { x, y, vx, vy } = shot;
  const comes = (player.x - x) * vx + (player.y - y) * vy > 0;
  const length = distance(shot, player);
  return comes && length < REACH.shot ? times(FORCE.shot / length, { x: -vy, y: vx }) : NOWHERE;
}

/** The shortest way out of a warning's shape, for each that it knows. */
const OUT_OF: Partial<Record<Tell["k"], (tell: Tell, player: Player) => Vector>> = {
  circle: (tell, player) => (distance(tell, player) < tell.r! + REACH.circle ? towards(tell, player) : NOWHERE),

  col({ x, w = 0 }, player) {
    if (Math.abs(player.x - x) >= w / 2 + REACH.column) return NOWHERE;
    return { x: player.x < x ? -1 : 1, y: 0 };
  },

  rect({ x, y, w = 0, h = 0 }, player) {
    const sides = [
      { inside: player.x - x, out: { x: -1, y: 0 } },
      { inside: x + w - player.x, out: { x: 1, y: 0 } },
      { inside: player.y - y, out: { x: 0, y: -1 } },
      { inside: y + h - player.y, out: { x: 0, y: 1 } },
    ];
    const side = sides.reduce((best, next) => (next.inside < best.inside ? next : best));
    return side.inside > -REACH.rectangle ? side.out : NOWHERE;
  },

  line({ x, y, a = 0, len = 0, w = 0 }, player) {
    const normal = { x: -Math.sin(a), y: Math.cos(a) };
    const along = (player.x - x) * normal.y - (player.y - y) * normal.x;
    const across = (player.x - x) * normal.x + (player.y - y) * normal.y;
    if (along <= 0 || along >= len || Math.abs(across) >= w / 2 + REACH.line) return NOWHERE;
    return times(across < 0 ? -1 : 1, normal);
  },
};

function offBody(enemy: Enemy, player: Player): Vector {
  const reach = enemy.r + player.r + REACH.touch;
  const closeness = Math.max(0, 1 - (distance(enemy, player) || 1) / reach);
  return times(FORCE.touch * closeness, towards(enemy, player));
}

/** Where everything that threatens pushes the player, all in all. */
export function dangerFor(player: Player, { shots, hazards, tells = [] }: Surroundings, foes: Enemy[]): Vector {
  const grounds = hazards.filter(
    (ground) => ground.type !== "scrap" && (distance(ground, player) || 1) < ground.r + REACH.ground,
  );
  return sum([
    ...shots.filter(({ owner }) => owner !== "player").map((shot) => asideOf(shot, player)),
    ...grounds.map((ground) => towards(ground, player)),
    ...tells.map((tell) => times(FORCE.warning, OUT_OF[tell.k]?.(tell, player) ?? NOWHERE)),
    ...foes.filter(({ contact }) => contact).map((foe) => offBody(foe, player)),
  ]);
}
