/** How creatures leave: struck white, knocked back, fainting, and gone in a puff. */
import type { FormKey } from "../../data/creature";
import { extend, G, set } from "../../namespace";
import type { DrawOptions } from "../../sprites/drawing";
import { around } from "../brush/random";
import type { Effect } from "../effect";
import type { FX, FxRoom } from "../fx";

/** How the creature moved: flyers sink, ghosts rise and fade. */
export type DeathKind = "flyer" | "ghost" | "";

/**
 * `death` shows a flash and a ring at once, then takes one of two ways. Without a drawable form it
 * calls `deathPoof` directly; otherwise a `DeathSprite` plays the fall and calls `deathPoof`
 * itself at step `POOF`.
 */
export interface FxDeaths {
  /** With a form, that creature is seen to faint; `dx`, `dy` is the direction of the blow. */
  death(
    room: FxRoom,
    x: number,
    y: number,
    color: string,
    r?: number,
    form?: FormKey | null,
    dir?: number,
    dx?: number,
    dy?: number,
    scale?: number,
    kind?: DeathKind,
  ): void;
  deathPoof(room: FxRoom, x: number, y: number, color: string, r?: number): void;
}

/**
 * Types only: the methods exist on `G.FX` once `setupFxDeaths` has run.
 */
declare module "../fx" {
  interface FX extends FxDeaths {}
}

/** Steps: the blow freezes the picture, the body flies and falls, then it shrinks away under its puff. */
const FREEZE = 5;
/**
 * Must stay below `END`: `draw` divides by their difference to shrink and fade the body over the
 * last 14 steps.
 */
const POOF = 34;
const END = 48;
const HURT_TINT = "sepia(1) saturate(3) hue-rotate(-40deg) brightness(1.1)";
const HURT_UNTIL = 14;
/**
 * The hop is half a sine wave from `FREEZE` to here, so the body is back on the ground after 15
 * steps, having peaked at `HOP`.
 */
const HOP_UNTIL = 20;
const HOP = 9;
/**
 * In radians, about 77 degrees: nearly flat on its side.
 */
const TOPPLE = 1.35;

class DeathSprite implements Effect {
  vx: number;
  vy: number;
  z: number;
  usesFaint: boolean;
  /** The side to which it topples. */
  side: 1 | -1;
  t = 0;
  dead = false;
  /**
   * `declare` creates no field on the instance, which would hide the value that `setupFxDeaths`
   * puts on the prototype.
   */
  declare fine: Effect["fine"];

  /** It keeps its room: the puff belongs there, wherever the players are by then. */
  constructor(
    public room: FxRoom,
    public form: FormKey,
    public x: number,
    public y: number,
    public dir: number,
    public scale: number,
    dx: number,
    dy: number,
    public color: string,
    public r: number,
    public kind: DeathKind,
  ) {
    // With the 0.86 damping in `fall`, a blow of `dx` = 1 carries the body about 22 units in all,
    // unless the room's edge stops it.
    this.vx = 3.2 * dx;
    this.vy = 2.2 * dy;
    this.z = kind === "flyer" ? 14 : 0;
    this.usesFaint = G.Sprites.has(form, "Faint");
    this.side = dx >= 0 ? 1 : -1;
  }

  update(): void {
    this.t++;
    // Both bounds are strict: the body moves in steps 6 to 33 and lies still when the puff
    // appears.
    if (this.t > FREEZE && this.t < POOF) this.fall();
    // `t` rises by one per update, so equality lets the puff out exactly once.
    if (this.t === POOF) {
      G.FX.deathPoof(this.room, this.x, this.y - this.z - 0.3 * this.r, this.color, 0.8 * this.r);
    }
    if (this.t >= END) this.dead = true;
  }

  fall(): void {
    const { C, M } = G;
    const { r } = this;
    // The margin of `r` keeps the whole body inside, however hard the blow.
    this.x = M.clamp(this.x + this.vx, C.OX + r, C.OX + C.RW - r);
    this.y = M.clamp(this.y + this.vy, C.OY + r, C.OY + C.RH - r);
    this.vx *= 0.86;
    this.vy *= 0.86;
    // From 14 a flyer reaches the ground in 12 steps; the clamp stops it there.
    if (this.kind === "flyer") this.z = Math.max(0, this.z - 1.2);
    else if (this.kind === "ghost") this.z += 0.6;
  }

  draw(ctx: CanvasRenderingContext2D): void {
    const { Sprites } = G;
    const { form, x, y, z, r, t, dir, kind, usesFaint } = this;
    const anim = usesFaint ? "Faint" : "Hurt";
    // Held at 0 during the freeze, so hop, topple, fading and animation all start when the body is
    // let go.
    const since = Math.max(0, t - FREEZE);
    // 0 up to step 34 and 1 at step 48. Halfway, at step 41, the body has 0.825 of its size and
    // half its opacity.
    const gone = Math.max(0, (t - POOF) / (END - POOF));
    const size = 1 - 0.35 * gone;
    const alpha = ctx.globalAlpha * (kind === "ghost" ? Math.max(0, 1 - since / 30) : 1) * (1 - gone);
    const hops = !kind && t > FREEZE && t < HOP_UNTIL;
    const height = z + (hops ? HOP * Math.sin((Math.PI * since) / (HOP_UNTIL - FREEZE)) : 0);
    const feet = y + 0.85 * r;

    // The shadow stays at the feet and ignores `height`, which is what makes a hop or a flyer read
    // as being in the air.
    Sprites.drawShadow(ctx, x, feet, 0.9 * r * size, 0.3 * alpha);
    const options: DrawOptions = { alpha };
    if (t < FREEZE) set(options, { flash: true, kx: 1.14, ky: 0.86 });
    else if (t < HURT_UNTIL) options.tint = HURT_TINT;
    const frame = t < FREEZE ? 0 : Sprites.frameAt(form, anim, Math.floor(1.1 * since), false);
    ctx.save();
    if (!usesFaint && kind !== "ghost") {
      // The turn is around the feet: move the origin there, rotate, move back. `Sprites.draw` can
      // then use the same coordinates as without a topple.
      ctx.translate(x, feet - height);
      ctx.rotate(this.side * Math.min(1, since / 18) * TOPPLE);
      ctx.translate(-x, height - feet);
    }
    Sprites.draw(ctx, form, anim, dir, frame, x, y - height, this.scale * size, options);
    ctx.restore();
  }
}

export function setupFxDeaths(): void {
  // One shared value on the prototype serves all death sprites.
  DeathSprite.prototype.fine = "creature";
  extend<FX, FxDeaths>(G.FX, {
    death(room, x, y, color, r = 16, form, dir = 0, dx = 0, dy = 0, scale = G.C.SCALE, kind = "") {
      const { FX } = G;
      FX.push(room, new FX.Flash(x, y, 2 * r, 9, FX.light(color, 0.4), { core: "#fff" }), true);
      FX.push(room, new FX.Ring(x, y, 0.4 * r, 2.6 * r, 18, FX.light(color, 0.3), 4), true);
      // A form without a manifest entry is treated like no form: the puff comes at once instead of
      // after a fall.
      if (!form || !G.Sprites.manifest[form]) {
        FX.deathPoof(room, x, y, color, r);
        return;
      }
      const crumbs = { speed: 4.5, size: 2.6, life: 22, grav: 0.12, drag: 0.95, force: true };
      FX.burst(room, x, y, 6, [color, FX.light(color, 0.5)], crumbs);
      FX.push(room, new DeathSprite(room, form, x, y, dir, scale, dx, dy, color, r, kind), true);
    },

    deathPoof(room, x, y, color, r = 16) {
      const { FX } = G;
      const crumbs = { speed: 5.5, size: 3.2, life: 28, grav: 0.12, drag: 0.95, force: true };
      FX.burst(room, x, y, 12, [color, FX.light(color, 0.5)], crumbs);
      FX.burst(room, x, y, 4, "#fff", { speed: 3, size: 2, life: 20, shape: "star", spin: 0.3, force: true });
      for (let i = 0; i < 4; i++) {
        // 1.57 is about a quarter turn, so the four puffs leave to the four sides, each a little
        // off its axis.
        const angle = 1.57 * i + around(0.4);
        const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
        const [px, py] = [x + 0.5 * r * cos, y + 0.5 * r * sin];
        // Lives of 30, 34, 38 and 42 steps keep the puffs from vanishing together.
        const puff = new FX.Smoke(px, py, 0.6 * cos, 0.6 * sin - 0.3, 0.5 * r, 1.1 * r, 30 + 4 * i, "#c8c8d2", 0.45);
        FX.push(room, puff, true);
      }
    },
  });
}
