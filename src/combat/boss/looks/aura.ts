/** The air around a boss: a glow, and what rises in it, by element. */
import type { ElementKey } from "../../../data/creature";
import { GRAIN, type Points, points } from "../../../fx/room/pixels";
import { extend, G } from "../../../namespace";
import type { Boss } from "../boss";
import type { BossKit } from "../kit";

/**
 * Draws a pulsing glow around a boss and small motes that rise through it. The element picks a
 * colour and a pair of pictures from `AURAS`, and `drawAura` works out place and age of each mote
 * from the boss's clock and the mote's index, so no particles are stored. From phase 2 on the glow
 * is larger and stronger and nine motes rise instead of six.
 */
type Ctx = CanvasRenderingContext2D;

export interface BossAura {
  drawAura(ctx: Ctx, boss: Boss): void;
}

declare module "../kit" {
  interface BossKit extends BossAura {}
}

/** As it is at first, and after half of its way. */
type Mote = readonly [young: Points, old: Points];

/** In squares of the coarse grain, from the mote's place: column, row, width, height of each. */
const mote = (young: string, old = young): Mote => [points(young), points(old)];

/**
 * Young, it is a tip, a block of three by three and a square below; old, a tip over a block of two
 * by two.
 */
const flame = mote("0,-3,1,1 -1,-2,3,3 0,1,1,1", "0,-2,1,1 0,-1,2,2");
const spark = mote("1,-3,1,1 2,-2,1,1 1,-1,1,1 0,0,1,1");
const leaf = mote("-1,0,3,1 1,-1,2,1");
const bubble = mote("0,-1,2,1 -1,0,1,2 2,0,1,2 0,2,2,1", "-1,-2,3,1 -2,-1,1,3 2,-1,1,3 -1,2,3,1");
const snow = mote("0,-1,1,3 -1,0,3,1");
const pebble = mote("-1,-1,2,2");
const thought = mote("-2,-1,4,1 -3,0,1,1 2,0,1,1 -2,1,4,1", "-3,-2,6,1 -4,-1,1,2 3,-1,1,2 -3,1,6,1");
const wisp = mote("-1,-2,2,4 -2,-1,4,2", "-1,-1,2,2");
const dust = mote("0,0,2,1 0,1,1,1");

function drawMote(ctx: Ctx, [young, old]: Mote, x: number, y: number, p: number): void {
  // Rounded once for the whole mote, so its rectangles keep their places relative to one another.
  const [left, top] = [Math.round(x), Math.round(y)];
  for (const [dx, dy, w, h] of p < 0.5 ? young : old) {
    ctx.fillRect(left + GRAIN * dx, top + GRAIN * dy, GRAIN * w, GRAIN * h);
  }
}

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
      const rage = phase >= 2;
      const [colour, picture] = AURAS[elem] ?? AURAS.normal;
      const glow = (rage ? 0.16 : 0.1) + 0.04 * Math.sin(t / 9);
      // A mega boss keeps its element's colour in rage; others turn red.
      G.FX.glow(ctx, x, y - 0.2 * r, r * (rage ? 2.4 : 2), rage && !def.mega ? RAGE : colour, glow);

      const before = ctx.globalAlpha;
      // Compared by identity, so rock and ground, which share this picture, rise slower: about 117
      // steps instead of 70.
      const pace = picture === pebble ? 0.6 : 1;
      ctx.fillStyle = colour;
      for (let k = 0; k < (rage ? 9 : 6); k++) {
        // 37 is a little over half of 70, so neighbours by index are about half a rise apart: 0,
        // 37, 4, 41 and so on.
        const p = ((t * pace + 37 * k) % RISE) / RISE;
        const px = x + 0.95 * r * Math.cos(1.7 * k + 0.3) + 4 * Math.sin(t / 15 + k);
        ctx.globalAlpha = before * 0.8 * (1 - p);
        drawMote(ctx, picture, px, y - z - 0.1 * r - 1.8 * r * p, p);
      }
      ctx.globalAlpha = before;
    },
  });
}
