/** A placed bomb: shots kick it about, it bounces off rocks, counts down and explodes. */
import type { Vector } from "../../core/math";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { Entity } from "../entity";
import type { Player } from "../player/player";
import type { Shot } from "../shot/shot";
import { BOMB_FORM } from "./bomb-form";

/**
 * A bomb counts down once a step, and shots add to its push velocity through `push`. `update`
 * rolls it, gives the weapons their turn, shows the warning and finally blows it up, in that
 * order. The fields `R`, `D` and `wFriendly` change the blast, and `owner` is passed on to it.
 */
declare module "../../namespace" {
  interface Namespace {
    Bomb: typeof Bomb;
  }
}

/** Steps until it goes off, and the last of them, in which it shows. */
const FUSE = 90;
export const ALARM = 30;
const BLAST = { radius: 95, damage: 25 };
const KICK = { base: 3.4, perRadius: 0.12, most: 3, knock: 1.4, fastest: 8 };
const ROLL = { bounce: 0.55, decay: 0.92, still: 0.08 };

export class Bomb extends Entity {
  timer = FUSE;
  owner: Player | null = null;
  /** Where shots push it. */
  pvx = 0;
  pvy = 0;
  /** Radius and damage of the blast, when they are not the usual ones. */
  R?: number;
  D?: number;
  /** Its blast spares players. */
  wFriendly?: boolean;
  /** A weapon's bomb rolls by itself, and is not kicked. */
  rv?: Vector;

  constructor(x: number, y: number) {
    super(x, y);
    this.kind = "bomb";
    this.dex = BOMB_FORM;
    this.r = 12;
    this.scale = 2;
  }

  push(shot: Shot): void {
    const speed = Math.hypot(shot.vx, shot.vy);
    // Written this way round so that NaN is turned away as well as 0, either of which would spoil
    // the division below.
    if (!(speed > 0)) return;
    // A shot of radius 5 gives 3.4 + 0.6 = 4, or 5.6 with `knock`. A radius of 0 or none counts as
    // 6, and growth ends at 25.
    const kick =
      (KICK.base + Math.min(KICK.most, KICK.perRadius * (shot.r || 6))) * (shot.mods?.knock ? KICK.knock : 1);
    this.pvx += (shot.vx / speed) * kick;
    this.pvy += (shot.vy / speed) * kick;
    const pushed = Math.hypot(this.pvx, this.pvy);
    if (pushed <= KICK.fastest) return;
    // Both parts shrink by the same factor, so the direction stays: a push of 10 is scaled by 0.8
    // to 8.
    this.pvx *= KICK.fastest / pushed;
    this.pvy *= KICK.fastest / pushed;
  }

  update(room: Room, game: Game): void {
    this.tick();
    this.timer--;
    if (this.pvx || this.pvy) this.roll(room);
    G.Weapons.bombTick(this, room, game);
    if (this.timer <= ALARM) this.warn(room);
    // The check on `dead` keeps a bomb that was ended earlier in this step from exploding as well.
    if (this.timer <= 0 && !this.dead) this.blowUp(room, game);
  }

  roll(room: Room): void {
    const x = this.x + this.pvx;
    const y = this.y + this.pvy;
    this.x = x;
    this.y = y;
    room.collide(this);
    // A place other than the one asked for means that `collide` pushed it back on this axis, so it
    // turns round with 55% of its speed.
    if (Math.abs(this.x - x) > 0.01) this.pvx *= -ROLL.bounce;
    if (Math.abs(this.y - y) > 0.01) this.pvy *= -ROLL.bounce;
    this.pvx *= ROLL.decay;
    this.pvy *= ROLL.decay;
    // Decay alone never reaches 0. From the top speed of 8 it takes 56 steps to fall below 0.08
    // and stop.
    if (Math.hypot(this.pvx, this.pvy) < ROLL.still) this.pvx = this.pvy = 0;
    else if (this.animT % 4 === 0) G.FX.dust(room, this.x - 2 * this.pvx, this.y + 8);
  }

  warn(room: Room): void {
    // Three steps lit and three dark, starting lit at 30.
    this.flash = this.timer % 6 < 3 ? 2 : 0;
    this.setAnim(this.dex && G.Sprites.has(this.dex, "Charge") ? "Charge" : "Idle");
    if (this.timer % 4) return;
    const sparks = { speed: 3, size: 1.6, life: 12, shape: "streak" } as const;
    G.FX.burst(room, this.x, this.y - 10, 2, ["#ff4040", "#ffe44d"], sparks);
  }

  blowUp(room: Room, game: Game): void {
    const { x, y, owner } = this;
    const radius = this.R ?? BLAST.radius;
    const damage = this.D ?? BLAST.damage;
    // Set before the blast, so whatever the blast sets off already finds this bomb dead.
    this.dead = true;
    if (this.wFriendly) {
      G.Weapons.blast(room, game, x, y, radius, damage, owner, { shake: 12 });
    } else {
      G.FX.explosion(room, x, y, radius);
      room.explode(x, y, radius, damage, game, null, true, owner);
    }
    G.StoneFX.bombBoom(this, room, game);
    G.Weapons.bombBoom(this, room, game);
  }
}

export function setupBomb(): void {
  G.Bomb = Bomb;
}
