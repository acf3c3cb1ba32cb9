/** The one way in which enemies are hurt. The order of its steps is what items and weapons rely on. */
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Room } from "../../world/room/room";
import type { Shot } from "../shot/shot";
import type { Enemy } from "./enemy";

export interface EnemyDamage {
  /**
   * Whether the hit counted. `shot` is null for blasts and for burn and poison, which come over time and neither push
   * nor sound.
   */
  takeDamage(amount: number, shot: Shot | null, room: Room, game: Game, overTime?: boolean): boolean;
}

declare module "./enemy" {
  interface Enemy extends EnemyDamage {}
}

/** Rooms with more effects than this get no optional sparks. */
export const CROWDED = 250;
const VENOM = 1.5;
const PUSH = { base: 0.7, perDamage: 0.04, most: 2.2 };

const warned = new Set<string>();

function warnOnce(kind: string, text: string): void {
  if (warned.has(kind)) return;
  warned.add(kind);
  console.warn(`Enemy.takeDamage: ${text}`);
}

function elementFactor(enemy: Enemy, shot: Shot, room: Room, game: Game): number {
  if (shot.owner !== "player" || !shot.elem) return 1;
  const factor = G.Types.mul(shot.elem, enemy.elem);
  if (factor !== 1) G.Types.pop(room, enemy, factor > 1 ? "super" : "weak", game);
  return factor;
}

/** What items and weapons make of a hit, and what the sheer number of items takes off it. */
function playersAmount(enemy: Enemy, amount: number, shot: Shot | null, room: Room, game: Game, overTime: boolean) {
  const owner = shot?.ownerP ?? null;
  if (shot && owner) {
    amount = G.ItemFX.onHitEnemy(owner, enemy, amount, shot, room, game);
    amount = G.Weapons.onHit(owner, enemy, amount, shot, room, game);
  }
  const culprit = owner ?? (overTime ? enemy.lastHit : null);
  if (culprit?.kind === "player") amount *= G.NERF.itemK(culprit);
  return (owner && G.ItemFX.execute(owner, enemy, amount, room)) ?? amount;
}

function push(enemy: Enemy, amount: number, dx: number, dy: number): void {
  const force = G.M.clamp(PUSH.base + PUSH.perDamage * amount, PUSH.base, PUSH.most);
  enemy.knockX += dx * force;
  enemy.knockY += dy * force;
}

/** A spark rises where fire or poison gnaws. */
function gnaw(enemy: Enemy, room: Room): void {
  if (room.effects.length >= CROWDED) return;
  const x = enemy.x + (Math.random() - 0.5) * enemy.r;
  const y = enemy.y - enemy.z - Math.random() * 0.5 * enemy.r;
  const colour = enemy.burnT > 0 ? "#ff7a33" : "#b45cf0";
  G.FX.push(room, new G.FX.Spark(x, y, (Math.random() - 0.5) * 0.6, -1, colour, 16, 2.5, { drag: 0.97 }));
}

export function setupEnemyDamage(): void {
  extend<Enemy, EnemyDamage>(G.Enemy.prototype, {
    takeDamage(amount, shot, room, game, overTime = false) {
      if (!this.vulnerable || this.dead) return false;
      if (shot?.mods?.venom && this.poisonT > 0) amount *= VENOM;
      if (shot) amount *= elementFactor(this, shot, room, game);
      amount = playersAmount(this, amount, shot, room, game, overTime);
      if (!Number.isFinite(amount)) {
        warnOnce("damage", `daño no finito (${amount}) en ${this.key}`);
        amount = 0;
      }
      if (!Number.isFinite(this.hp)) {
        warnOnce("life", `vida no finita en ${this.key} (${this.hp})`);
        this.hp = this.maxHp > 0 && Number.isFinite(this.maxHp) ? this.maxHp : 1e9;
      }
      if (amount > 0) G.RunEval.dealt(game, Math.min(Math.max(0, this.hp), amount), this);
      this.hp -= amount;
      this.flash = 5;

      if (shot) {
        const speed = Math.hypot(shot.vx, shot.vy);
        const aimed = speed > 0 && Number.isFinite(speed);
        const dx = aimed ? shot.vx / speed : 0;
        const dy = aimed ? shot.vy / speed : 0;
        const pushed = shot.owner === "player" && !overTime && !this.boss && this.ai !== "turret";
        if (pushed) push(this, amount, dx, dy);
        if (shot.ownerP) this.lastHit = shot.ownerP;
        this.lastHitV = { x: dx, y: dy };
      }
      G.FX.dmgNum(room, this.x, this.y - this.z - this.r, amount, Boolean(shot?.crit));
      if (overTime) gnaw(this, room);
      else {
        G.Audio.hit();
        G.FX.hit(room, this.x, this.y - this.z, shot?.color ?? "#fff", shot);
      }
      if (shot?.owner === "player") this.applyShotMods(shot, room, game);
      if (this.hp <= 0) this.die(room, game);
      return true;
    },
  });
}
