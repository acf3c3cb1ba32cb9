/** Whom a weapon reaches. */
import type { Enemy } from "../../combat/enemy/enemy";
import type { Vector } from "../../core/math";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { canBeStruck } from "../flags";

/** The share of a body that lines have to cross. */
const CROSSED = 0.92;

/** From a point to the edge of a body; negative inside. */
export const gapTo = (enemy: Enemy, x: number, y: number): number => G.Hit.gap(x, y, enemy.bodyShape());

export const crosses = (
  enemy: Enemy,
  x0: number,
  y0: number,
  x1: number,
  y1: number,
  radius: number,
  share = CROSSED,
): boolean => G.Hit.sweep(x0, y0, x1, y1, radius, G.Hit.scaled(enemy.bodyShape(), share));

/** By centres. */
export function nearestTarget(
  room: Room,
  x: number,
  y: number,
  within: number,
  accepts?: (enemy: Enemy) => boolean,
): Enemy | null {
  let nearest: Enemy | null = null;
  let least = within;
  for (const enemy of room.enemies) {
    if (!canBeStruck(enemy) || (accepts && !accepts(enemy))) continue;
    const distance = Math.hypot(enemy.x - x, enemy.y - y);
    if (distance >= least) continue;
    least = distance;
    nearest = enemy;
  }
  return nearest;
}

/** By the edges of bodies, past those who are left out. */
export function nearestByGap(room: Room, { x, y }: Vector, leftOut: ReadonlySet<object>, within: number): Enemy | null {
  let nearest: Enemy | null = null;
  let least = within;
  for (const enemy of room.enemies) {
    if (!canBeStruck(enemy) || leftOut.has(enemy)) continue;
    const gap = gapTo(enemy, x, y);
    if (gap >= least) continue;
    least = gap;
    nearest = enemy;
  }
  return nearest;
}

/** Draws an enemy towards a point by some pixels, around what stands in its way. */
export function drag(enemy: Enemy, to: Vector, distance: number, pixels: number, room: Room): void {
  enemy.x += ((to.x - enemy.x) / distance) * pixels;
  enemy.y += ((to.y - enemy.y) / distance) * pixels;
  if (!enemy.flying) room.collide(enemy);
}
