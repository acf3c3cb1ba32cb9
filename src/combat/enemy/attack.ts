/** How enemies strike: they wind up, aim ahead of their target the better the deeper the floor, and let go. */
import type { RNG } from "../../core/random";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Room } from "../../world/room/room";
import type { Entity } from "../entity";
import type { Player } from "../player/player";
import type { Shot, ShotOptions } from "../shot/shot";
import { type AttackKind, depth, type Enemy, skill } from "./enemy";

export interface BulletOptions extends ShotOptions {
  speed?: number;
}

/**
 * The order is beginAttack, which sets `atk`, then releaseAttack, which acts by its kind.
 */
export interface EnemyAttack {
  sees(room: Room, target: Entity): boolean;
  /** Only so many enemies may wind up at once. */
  canAttack(room: Room): boolean;
  beginAttack(kind: AttackKind): void;
  /** Ahead of where the target is going; with a generator the hand trembles. */
  aimAngle(target: Entity, speed: number, rng?: RNG | null): number;
  releaseAttack(target: Entity, room: Room, game: Game): void;
  /** One volley. */
  shootAt(target: Entity, room: Room, game: Game): void;
  /** One bullet along a unit vector. */
  fire(dx: number, dy: number, room: Room, game: Game, options?: BulletOptions): Shot;
}

declare module "./enemy" {
  interface Enemy extends EnemyAttack {}
}

/**
 * Fallbacks for what neither the options nor the enemy's definition set.
 */
const BULLET = { speed: 4, r: 7, range: 520 };
/** Radians between the bullets of a volley. */
const FAN = 0.28;
/**
 * Largest error in radians to either side, reached at skill 0.
 */
const TREMBLE = 0.14;
/** Steps after the blow; a lunge lands harder. */
const RECOVERY = { lunge: 18, other: 10 };
const DUST = "#c8c0b0";

/**
 * Ignores the target. Four bullets stand 90 degrees apart, eight from depth 4 on 45 degrees; on an
 * odd `t` the ring turns by half a gap, so the gaps of one ring can be filled by another.
 */
function fireRing(enemy: Enemy, _target: Entity, room: Room, game: Game): void {
  const count = depth() >= 4 ? 8 : 4;
  const gap = (2 * Math.PI) / count;
  const turn = enemy.t % 2 ? gap / 2 : 0;
  for (let i = 0; i < count; i++) {
    const angle = i * gap + turn;
    enemy.fire(Math.cos(angle), Math.sin(angle), room, game);
  }
}

/** What it copies, it fires a little slower. */
function shootBack(enemy: Enemy, target: Entity, room: Room, game: Game): void {
  // Without a shotSpeed on the target this is 0.7 × 4 = 2.8. The same speed goes to aimAngle and
  // to fire, so that the lead fits the bullet.
  const speed = 0.7 * ((target as Player).shotSpeed || BULLET.speed); // only players and decoys are copied
  const angle = enemy.aimAngle(target, speed, game.rng);
  enemy.fire(Math.cos(angle), Math.sin(angle), room, game, { speed });
}

/**
 * Stores the velocity in `atk` without moving the enemy. releaseAttack has checked that `atk` is
 * there.
 */
function leap(enemy: Enemy, target: Entity, room: Room): void {
  // An enemy speed of 1 gives 3.4, raised to 4.5; 2 gives 6.8; 3 gives 10.2, cut to 7.5.
  const speed = G.M.clamp(3.4 * enemy.speed, 4.5, 7.5);
  // The doubled speed halves the lead, and without a generator there is no tremble.
  const angle = enemy.aimAngle(target, 2 * speed);
  enemy.atk!.vx = Math.cos(angle) * speed;
  enemy.atk!.vy = Math.sin(angle) * speed;
  enemy.face(enemy.atk!.vx, enemy.atk!.vy);
  G.FX.dust(room, enemy.x, enemy.y + 0.85 * enemy.r, DUST);
}

/**
 * A full Record, so a new AttackKind needs a release here to compile.
 */
const RELEASES: Record<AttackKind, (enemy: Enemy, target: Entity, room: Room, game: Game) => void> = {
  shoot: (enemy, target, room, game) => enemy.shootAt(target, room, game),
  copy: shootBack,
  turret: fireRing,
  lunge: leap,
};

export function setupEnemyAttack(): void {
  extend<Enemy, EnemyAttack>(G.Enemy.prototype, {
    sees(room, target) {
      // Ghosts need no clear line.
      return this.ai === "ghost" || room.clearLine(this.x, this.y, target.x, target.y, 4);
    },

    canAttack(room) {
      let busy = 0;
      for (const other of room.enemies) {
        // Counts others still winding up; once `t` reaches W the blow is out and the place is
        // free.
        if (other !== this && !other.dead && other.atk && other.atk.t < other.atk.W) busy++;
      }
      // Two at depth 0 or 1, three at 2, four at 4.
      return busy < 2 + Math.floor(depth() / 2);
    },

    beginAttack(kind) {
      const rec = kind === "lunge" ? RECOVERY.lunge : RECOVERY.other;
      // A windup of 0 becomes 1 step. The velocity stays 0 unless a leap fills it in.
      this.atk = { kind, t: 0, W: this.windup() || 1, rec, vx: 0, vy: 0 };
      this.anim = "Attack";
      this.animT = 0;
      this.animLoop = false;
    },

    aimAngle(target, speed, rng) {
      const s = skill();
      // The steps a bullet needs, scaled by skill: 200 away at speed 4 and skill 0.5 gives 25, so
      // a target moving 2 a step is aimed at 50 ahead. Skill 0 aims at where it stands.
      const lead = (Math.hypot(target.x - this.x, target.y - this.y) / (speed || BULLET.speed)) * s;
      const angle = Math.atan2(target.y + target.vy * lead - this.y, target.x + target.vx * lead - this.x);
      // The tremble fades as skill nears 1. Without a generator nothing is drawn.
      return rng ? angle + TREMBLE * rng.float(-1, 1) * (1 - s) : angle;
    },

    releaseAttack(target, room, game) {
      if (this.atk) RELEASES[this.atk.kind](this, target, room, game);
    },

    shootAt(target, room, game) {
      const { def } = this;
      const count = def.spread || 1;
      // Bosses aim straight at the target, with neither lead nor tremble.
      const angle = this.boss
        ? Math.atan2(target.y - this.y, target.x - this.x)
        : this.aimAngle(target, def.shotSpeed || BULLET.speed, game.rng);
      for (let i = 0; i < count; i++) {
        // Centres the fan on the aim: three bullets lie at -0.28, 0 and 0.28, two at -0.14 and
        // 0.14.
        const a = angle + FAN * (i - (count - 1) / 2);
        this.fire(Math.cos(a), Math.sin(a), room, game);
      }
      this.setAnim("Attack", false);
      this.face(target.x - this.x, target.y - this.y);
    },

    fire(dx, dy, room, _game, options = {}) {
      const { def } = this;
      // With `||` a speed of 0 also falls through to the next value; shotK then scales whichever
      // was taken.
      const speed = (options.speed || def.shotSpeed || BULLET.speed) * (this.shotK || 1);
      G.Audio.enemyShoot();
      // Homing, bounce and spectral use `??`, so an explicit false in the options beats the
      // enemy's default. The definition's sdmg counts for bosses alone, and infDmg is added on top
      // of any base.
      const shot = new G.Shot(this.x, this.y, dx * speed, dy * speed, {
        owner: "enemy",
        dmg: (options.dmg || (this.boss && def.sdmg) || 1) + (this.infDmg || 0),
        color: options.color || this.shotColor,
        r: options.r || BULLET.r,
        range: options.range || BULLET.range,
        elem: this.elem,
        homing: options.homing ?? def.homing,
        bounce: options.bounce ?? def.bounce,
        spectral: options.spectral ?? this.elem === "ghost",
        linger: options.linger,
        gravity: options.gravity,
        poison: options.poison,
      });
      if (G.BossKit.fromBoss(this)) shot.fromBoss = true;
      room.shots.push(shot);
      return shot;
    },
  });
}
