/** Enemies that are not themselves: stuck, charmed, confused or afraid. Each state takes over their step. */
import type { Enemy } from "../../../combat/enemy/enemy";
import type { Entity } from "../../../combat/entity";
import type { Vector } from "../../../core/math";
import type { Game } from "../../../game/game";
import type { Room } from "../../../world/room/room";
import { simulates } from "../../flags";
import { vectorOf } from "../aim";
import { strike } from "../strikes";
import { nearestTarget } from "../targets";

declare module "../../../combat/enemy/enemy" {
  interface Enemy {
    /** Where it strays while confused. */
    confV?: Vector;
  }
}

/**
 * Steps between two strikes, and the damage where the enemy carries no `stickD` of its own.
 */
const STICK = { every: 20, damage: 0.5 };
/**
 * `reach` is added to the two radii, and `damage` is multiplied by the enemy's own, with `least`
 * as the floor.
 */
const CHARM = { sees: 600, reach: 8, every: 30, damage: 3, least: 2 };
const CONFUSION = { turns: 30, speed: 0.7 };
const FEAR = { speed: 1.1, ahead: 120 };

/** Remembers whether it hurts by touch, before the first state that keeps it from that. */
export function saveContact(enemy: Enemy): void {
  // Written once. A second state that begins during the first finds `contact` already false and
  // must not take that for the enemy's nature. A missing `contact` counts as hurting.
  enemy._c0 ??= enemy.contact !== false;
}

/** Its touch hurts nobody until it is itself again. */
export function loseContact(enemy: Enemy): void {
  // Has to come before the next line, or the memory would hold the false that is written there.
  saveContact(enemy);
  enemy.contact = false;
}

/** Unless another state still holds it, or it never hurt by touch. */
export function restoreContact(enemy: Enemy): void {
  // Looks at the timers as they are now, so a state that ends must set its own to zero before it
  // calls this, as `enemyTick` does with `charmT`.
  if (enemy._c0 !== false && !((enemy.goldT ?? 0) > 0) && !((enemy.charmT ?? 0) > 0)) enemy.contact = true;
}

function tearFree(enemy: Enemy, left: number, room: Room, game: Game): void {
  enemy.stickT = left;
  // `left` is already lowered: a `stickT` of 60 strikes at 40, 20 and 0, three times in all.
  if (left % STICK.every === 0) strike(enemy, enemy.stickD ?? STICK.damage, null, room, game, true);
}

/**
 * Expects a direction of length 1 at most, since `speed` alone should set the length of the step.
 */
function walk(enemy: Enemy, dx: number, dy: number, speed: number): void {
  enemy.x += dx * speed;
  enemy.y += dy * speed;
  enemy.face(dx, dy);
  enemy.setAnim("Walk");
}

function settle(enemy: Enemy, room: Room): void {
  enemy.applyKnock(room);
  enemy.settle(room);
}

/** It fights its own kind. */
function fightOthers(enemy: Enemy, left: number, speed: number, room: Room, game: Game): void {
  // Without the first test the enemy would find itself, at distance 0. Others under charm are
  // spared as allies.
  const isFoe = (other: Enemy): boolean => other !== enemy && !((other.charmT ?? 0) > 0);
  const other = nearestTarget(room, enemy.x, enemy.y, CHARM.sees, isFoe);
  if (!other) {
    enemy.setAnim("Idle");
    settle(enemy, room);
    return;
  }
  const dx = other.x - enemy.x;
  const dy = other.y - enemy.y;
  // Two enemies on the very same spot would divide by zero; with 1 the direction is simply zero.
  const distance = Math.hypot(dx, dy) || 1;
  const touching = enemy.r + other.r;
  if (distance > touching) walk(enemy, dx / distance, dy / distance, speed);
  else enemy.face(dx, dy);
  // The distance is from before the walk. A `charmT` of 90 gives chances at 60 and 30, but none at
  // 0, because the last step doesn't come here.
  if (simulates() && distance < touching + CHARM.reach && left % CHARM.every === 0) {
    // An enemy with `dmg` 2 deals 6, one with 0.5 deals 2 instead of 1.5, and one without any
    // counts as 1 and deals 3.
    strike(other, Math.max(CHARM.least, CHARM.damage * (enemy.dmg || 1)), null, room, game);
  }
  settle(enemy, room);
}

function stray(enemy: Enemy, left: number, speed: number, room: Room): void {
  // Keeps one heading for up to 30 steps, then draws another.
  if (!enemy.confV || left % CONFUSION.turns === 0) enemy.confV = vectorOf(Math.random() * 2 * Math.PI);
  walk(enemy, enemy.confV.x, enemy.confV.y, CONFUSION.speed * speed);
  settle(enemy, room);
}

function flee(enemy: Enemy, target: Entity, speed: number, room: Room): void {
  const dx = enemy.x - target.x;
  const dy = enemy.y - target.y;
  const distance = Math.hypot(dx, dy) || 1;
  const x = enemy.x + (dx / distance) * FEAR.ahead;
  const y = enemy.y + (dy / distance) * FEAR.ahead;
  // Aims at a point 120 away on the far side from the target, and lets the room find the way
  // there.
  const way = room.pathDir(enemy, x, y);
  walk(enemy, way.x, way.y, FEAR.speed * speed);
  settle(enemy, room);
}

/** Answers whether a state took the step. */
export function enemyTick(enemy: Enemy, room: Room, game: Game, target: Entity, speed: number): boolean {
  const { stickT = 0 } = enemy;
  if (stickT > 0) tearFree(enemy, stickT - 1, room, game);
  // The strike above may have killed it. Answering true keeps the caller from moving a dead enemy.
  if (enemy.dead) return true;
  const { charmT = 0, fearT = 0, confT = 0 } = enemy;
  // Being stuck alone doesn't take the step: the enemy is hurt and still acts as usual.
  if (charmT <= 0 && fearT <= 0 && confT <= 0) return false;
  enemy.atk = null;
  // Charm goes before fear, and fear before confusion. The timer of a state that has to wait
  // stands still meanwhile.
  if (charmT > 0) {
    const left = charmT - 1;
    enemy.charmT = left;
    if (left) fightOthers(enemy, left, speed, room, game);
    else restoreContact(enemy);
    // In the last step of charm the touch comes back and the enemy already acts for itself. Fear
    // and confusion keep their last step.
    return left > 0;
  }
  if (fearT > 0) {
    enemy.fearT = fearT - 1;
    flee(enemy, target, speed, room);
  } else {
    enemy.confT = confT - 1;
    stray(enemy, enemy.confT, speed, room);
  }
  return true;
}
