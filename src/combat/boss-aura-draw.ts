/** The air around a boss: a glow, and what rises in it, by element. */
import type { ElementKey } from "../data/creature";
import { extend, G } from "../namespace";
import type { Boss } from "./boss";
import type { BossKit } from "./boss-kit";

type Ctx = CanvasRenderingContext2D;

export interface BossAura {
  drawAura(ctx: Ctx, boss: Boss): void;
}

declare module "./boss-kit" {
  interface BossKit extends BossAura {}
}

const FULL = 2 * Math.PI;

function oval(ctx: Ctx, x: number, y: number, rx: number, ry: number, turn = 0): void {
  ctx.beginPath();
  ctx.ellipse(x, y, rx, ry, turn, 0, FULL);
}

/** `p`: how far it has risen, 0 to 1; `turn`: an angle that grows with time. The context has the aura's colour. */
type Mote = (ctx: Ctx, x: number, y: number, p: number, turn: number) => void;

/**
 * Makes a round mote whose radius follows its rise, so wisp and dust differ only in the function
 * they pass.
 */
const disc =
  (radius: (p: number) => number): Mote =>
  (ctx, x, y, p) => {
    oval(ctx, x, y, radius(p), radius(p));
    ctx.fill();
  };

const flame: Mote = (ctx, x, y, p) => {
  oval(ctx, x, y, 3.5 * (1 - 0.5 * p), 6 * (1 - 0.5 * p));
  ctx.fill();
};

const spark: Mote = (ctx, x, y) => {
  ctx.lineWidth = 2;
  ctx.beginPath();
  ctx.moveTo(x, y);
  ctx.lineTo(x + 5, y - 4);
  ctx.lineTo(x + 1, y - 7);
  ctx.stroke();
};

const leaf: Mote = (ctx, x, y, _p, turn) => {
  oval(ctx, x, y, 4.5, 2, turn);
  ctx.fill();
};

const bubble: Mote = (ctx, x, y, p) => {
  ctx.lineWidth = 1.5;
  oval(ctx, x, y, 3 + 2 * p, 3 + 2 * p);
  ctx.stroke();
};

const snow: Mote = (ctx, x, y) => ctx.fillRect(x - 1.5, y - 1.5, 3, 3);

const pebble: Mote = (ctx, x, y) => ctx.fillRect(x - 2, y - 1.5, 4, 3);

const thought: Mote = (ctx, x, y, p) => {
  ctx.lineWidth = 1.5;
  oval(ctx, x, y, 5 + 4 * p, 2.5 + 2 * p);
  ctx.stroke();
};

/**
 * Shrinks from 4 pixels at the bottom to 2.4 at the top.
 */
const wisp = disc((p) => 4 * (1 - 0.4 * p));
const dust = disc(() => 2);

const AURAS: Record<ElementKey, [colour: string, mote: Mote]> = {
  fire: ["#ff7a33", flame],
  dragon: ["#b090ff", flame],
  electric: ["#fff6b0", spark],
  grass: ["#9aff80", leaf],
  bug: ["#c8e060", leaf],
  water: ["#8ad0ff", bubble],
  ice: ["#e8fcff", snow],
  ghost: ["#b06aff", wisp],
  dark: ["#6a3090", wisp],
  poison: ["#c890ff", bubble],
  rock: ["#c8b888", pebble],
  ground: ["#d9b06a", pebble],
  psychic: ["#ff9ae0", thought],
  fighting: ["#ffd8a0", dust],
  normal: ["#ffffff", dust],
  flying: ["#e0f0ff", dust],
  steel: ["#dde4ee", spark],
  fairy: ["#ffb0e0", thought],
};

const RAGE = "#ff4040";
const RISE = 70;

export function setupBossAuraDraw(): void {
  extend<BossKit, BossAura>(G.BossKit, {
    drawAura(ctx, boss) {
      if (boss.vis.hide) return;
      const { x, y, z, r, animT: t, phase, elem, def } = boss;
      // From the second phase on, the glow is wider and stronger and nine motes rise instead of
      // six.
      const rage = phase >= 2;
      // An element without an entry gets the look of normal.
      const [colour, mote] = AURAS[elem] ?? AURAS.normal;
      // Breathes between 0.06 and 0.14 when calm, and between 0.12 and 0.2 in rage.
      const glow = (rage ? 0.16 : 0.1) + 0.04 * Math.sin(t / 9);
      // Rage turns only the glow red, and not for a boss whose def is mega; the motes keep the
      // element's colour.
      G.FX.glow(ctx, x, y - 0.2 * r, r * (rage ? 2.4 : 2), rage && !def.mega ? RAGE : colour, glow);

      const before = ctx.globalAlpha;
      const pace = mote === pebble ? 0.6 : 1;
      // Both styles are set because some motes fill and others stroke.
      ctx.fillStyle = ctx.strokeStyle = colour;
      for (let k = 0; k < (rage ? 9 : 6); k++) {
        // Motes start 37 steps apart on a round of 70: at t 40, with pace 1, the one with k 1 is
        // at 77 % 70 = 7, a tenth of its way. As 37 and 70 share no divisor, no two of them rise
        // level.
        const p = ((t * pace + 37 * k) % RISE) / RISE;
        // k fixes the column within the boss's width, and the sine sways it by up to 4 pixels.
        const px = x + 0.95 * r * Math.cos(1.7 * k + 0.3) + 4 * Math.sin(t / 15 + k);
        // A mote is gone by the time it reaches the top, which hides its jump back to the bottom.
        ctx.globalAlpha = before * 0.8 * (1 - p);
        // The motes follow the boss's height z; the glow above does not.
        mote(ctx, px, y - z - 0.1 * r - 1.8 * r * p, p, t / 10 + k);
      }
      ctx.globalAlpha = before;
    },
  });
}
