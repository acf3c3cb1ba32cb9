/** Whom an effect reaches, and what it does to them. */
import { MOST } from "../combat/balance";
import type { Enemy } from "../combat/enemy/enemy";
import type { Player } from "../combat/player/player";
import type { Vector } from "../core/math";
import { G } from "../namespace";
import type { Room } from "../world/room/room";

export const livingEnemies = (room: Room): Enemy[] => room.enemies.filter((enemy) => !enemy.dead);

/** The living ones whose edge is within reach. */
export const enemiesNear = (room: Room, { x, y }: Vector, reach: number): Enemy[] =>
  room.enemies.filter((enemy) => !enemy.dead && G.M.dist(x, y, enemy.x, enemy.y) < reach + enemy.r);

/** Away from a point, or with a negative speed towards it. `more` adds to what already pushes the enemy. */
export function push(enemy: Enemy, from: Vector, speed: number, more = false): void {
  const distance = G.M.dist(from.x, from.y, enemy.x, enemy.y) || 1;
  enemy.knockX = (more ? enemy.knockX : 0) + (speed * (enemy.x - from.x)) / distance;
  enemy.knockY = (more ? enemy.knockY : 0) + (speed * (enemy.y - from.y)) / distance;
}

/** Like all that an enemy suffers for a while, it is never shortened by a new dose. */
export function stun(enemy: Enemy, steps: number): void {
  enemy.stun = Math.max(enemy.stun, steps);
}

export function slow(enemy: Enemy, steps: number): void {
  enemy.slowT = Math.max(enemy.slowT, steps);
}

export function burn(enemy: Enemy, steps: number): void {
  enemy.burnT = Math.max(enemy.burnT, steps);
}

export function poison(enemy: Enemy, steps: number): void {
  enemy.poisonT = Math.max(enemy.poisonT, steps);
}

export function giveSoul(player: Player, halfHearts: number): void {
  player.soul = Math.min(MOST.soul, player.soul + halfHearts);
}

/** With smoke at both ends. Other pages put the player there at once. */
export function jump(player: Player, { x, y }: Vector, room: Room): void {
  G.FX.poof(room, player.x, player.y, "#c8c8d8");
  player.x = x;
  player.y = y;
  player.tp++;
  G.FX.poof(room, x, y, "#c8c8d8");
}
