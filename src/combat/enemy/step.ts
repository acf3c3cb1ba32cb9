/** One step of an enemy, in the order that everything else relies on: wounds, fears, strikes, thoughts, feet. */
import type { Vector } from "../../core/math";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Room } from "../../world/room/room";
import type { Entity } from "../entity";
import { type Enemy, skill } from "./enemy";
import { MINDS, type Scene } from "./minds";

export interface EnemyStep {
  update(room: Room, game: Game): void;
  /** Burn, poison and the other clocks that run in every state. Answers whether the creature lived through it. */
  sufferTime(room: Room, game: Game): boolean;
  applyKnock(room: Room): void;
  /** Keeps it between the walls and, unless it flies, out of rocks. */
  settle(room: Room): void;
  /** Out of the line of a shot that comes its way, or null. The answer holds for a moment. */
  dodgeVec(room: Room, game: Game): Vector | null;
}

declare module "./enemy" {
  interface Enemy extends EnemyStep {}
}

const BURN = { every: 20, least: 1, look: 6 };
const POISON = { every: 30, least: 1.5 };
const KNOCK = { decay: 0.8, still: 0.1 };
/** Steps after the wind-up in which a lunge carries. */
const LEAP = { steps: 11, decay: 0.93 };
/** Steps for which an answer to a threat holds, and how far threats are looked for. */
const DODGE = { lock: 14, least: 0.45, chance: 0.65, from: 1, to: 120, margin: 14, share: 1.6 };
const FASTEST = 1.4;

// Refilled for every enemy, so that thinking allocates nothing.
const scene = { moveX: 0, moveY: 0 } as Scene;

function look(enemy: Enemy, target: Entity, room: Room, game: Game): void {
  const dx = target.x - enemy.x;
  const dy = target.y - enemy.y;
  const dist = Math.max(1, Math.hypot(dx, dy));
  scene.room = room;
  scene.game = game;
  scene.target = target;
  scene.dist = dist;
  scene.ux = dx / dist;
  scene.uy = dy / dist;
  scene.skill = skill();
  scene.moveX = 0;
  scene.moveY = 0;
}

function strikeOn(enemy: Enemy, target: Entity, room: Room, game: Game): void {
  const atk = enemy.atk!;
  atk.t++;
  if (atk.t < atk.W) enemy.face(target.x - enemy.x, target.y - enemy.y);
  else if (atk.t === atk.W) enemy.releaseAttack(target, room, game);
  else if (atk.kind === "lunge" && atk.t <= atk.W + LEAP.steps) {
    const x = enemy.x + atk.vx;
    const y = enemy.y + atk.vy;
    if (room.solidAt(x, y) || !room.inside(x, y, enemy.r)) {
      atk.vx = atk.vy = 0;
    } else {
      enemy.x = x;
      enemy.y = y;
      atk.vx *= LEAP.decay;
      atk.vy *= LEAP.decay;
    }
  }
  if (atk.t >= atk.W + atk.rec) enemy.atk = null;
}

function walk(enemy: Enemy, speed: number): void {
  let { moveX, moveY } = scene;
  const length = Math.hypot(moveX, moveY);
  if (!Number.isFinite(length)) moveX = moveY = 0;
  else if (length > FASTEST) {
    moveX *= FASTEST / length;
    moveY *= FASTEST / length;
  }
  const moving = moveX !== 0 || moveY !== 0;
  if (moving) {
    enemy.x += moveX * speed;
    enemy.y += moveY * speed;
    enemy.face(moveX, moveY);
  }
  if (!enemy.striking) enemy.setAnim(moving && speed > 0 ? "Walk" : "Idle");
}

export function setupEnemyStep(): void {
  extend<Enemy, EnemyStep>(G.Enemy.prototype, {
    update(room, game) {
      this.tick();
      const target = game.targetFor(this);
      if (this.spawnT > 0) {
        this.spawnT--;
        this.setAnim("Idle");
        return;
      }
      if (!this.sufferTime(room, game)) return;
      if (this.stun > 0) {
        this.stun--;
        this.atk = null;
        this.setAnim("Hurt", false);
        this.applyKnock(room);
        return;
      }
      this.frozenT = 0;
      const speed = this.speed * (this.slowT > 0 ? 0.5 : 1) * G.ItemFX.enemySpeedK(game, this);
      const swayed = (this.fearT || 0) > 0 || (this.stickT || 0) > 0 || (this.confT || 0) > 0 || (this.charmT || 0) > 0;
      if (swayed && G.Weapons.enemyTick(this, room, game, target, speed)) return;

      this.t++;
      if (this.cd > 0) this.cd--;
      if (this.atk) {
        strikeOn(this, target, room, game);
        this.applyKnock(room);
        this.settle(room);
        return;
      }
      look(this, target, room, game);
      const dodge = this.dodgeVec(room, game);
      if (this.ai !== "boss" && MINDS[this.ai](this, scene)) return;
      if (dodge && this.ai !== "turret" && this.ai !== "burrow") {
        scene.moveX += DODGE.share * dodge.x;
        scene.moveY += DODGE.share * dodge.y;
      }
      walk(this, speed);
      this.applyKnock(room);
      this.settle(room);
    },

    sufferTime(room, game) {
      this.dotTick++;
      if (this.burnHit > 0) this.burnHit--;
      if (this.burnT > 0) {
        this.burnT--;
        if (this.dotTick % BURN.every === 0) {
          this.takeDamage(Math.max(BURN.least, this.burnDmg * this.burnK), null, room, game, true);
          if (this.dead || this.hp <= 0) return false;
          this.flash = 0;
          this.burnHit = BURN.look;
        }
      }
      if (this.poisonT > 0) {
        this.poisonT--;
        if (this.dotTick % POISON.every === 0) {
          this.takeDamage(Math.max(POISON.least, this.poisonDmg * this.poisonK), null, room, game, true);
          if (this.dead || this.hp <= 0) return false;
        }
      }
      if (this.slowT > 0) this.slowT--;
      return true;
    },

    applyKnock(room) {
      if (!this.knockX && !this.knockY) return;
      this.x += this.knockX;
      this.y += this.knockY;
      this.knockX *= KNOCK.decay;
      this.knockY *= KNOCK.decay;
      if (Math.abs(this.knockX) < KNOCK.still) this.knockX = 0;
      if (Math.abs(this.knockY) < KNOCK.still) this.knockY = 0;
      this.settle(room);
    },

    settle(room) {
      if (this.flying) {
        room.clampInside(this);
        return;
      }
      room.collide(this);
      // An item changed a flyer over a rock into a walker, say: nobody could ever hit it there.
      if (room.rockAt(this.x, this.y)) room.unstick(this);
    },

    dodgeVec(room, game) {
      const strength = skill() * (this.def.dodge ?? 1);
      if (strength < DODGE.least) return null;
      if (this.dodgeT > 0) {
        this.dodgeT--;
        return this.dodgeV;
      }
      for (const shot of room.shots) {
        if (shot.owner !== "player" || shot.dead) continue;
        const dx = this.x - shot.x;
        const dy = this.y - shot.y;
        const dist2 = dx * dx + dy * dy;
        if (dist2 < DODGE.from ** 2 || dist2 > DODGE.to ** 2 || dx * shot.vx + dy * shot.vy < 0) continue;
        const speed = Math.hypot(shot.vx, shot.vy) || 1;
        const sideX = -shot.vy / speed;
        const sideY = shot.vx / speed;
        const off = dx * sideX + dy * sideY;
        if (off > this.r + shot.r + DODGE.margin) continue; // wary of one side more than of the other
        const way = off < 0 ? -1 : 1;
        this.dodgeT = DODGE.lock;
        this.dodgeV = game.rng.chance(DODGE.chance * strength) ? { x: way * sideX, y: way * sideY } : null;
        return this.dodgeV;
      }
      return null;
    },
  });
}
