/** How the ground of bosses looks: a pool, and above it what makes each kind plain to see. */
import { BLUE_FLAME, drawFlame, type FlameTones } from "../../../fx/moments/flames";
import { snap } from "../../../fx/room/pixels";
import { extend, G } from "../../../namespace";
import { isBurning } from "../../../world/zones/ground";
import type { Hazard, ZoneKind } from "../../things/hazard";
import type { BossKit } from "../kit";
import { drawPool, type PoolKind } from "./pools-draw";
import { FLAT, spreadOf, zoneDef } from "./zones";

/**
 * Paints the ground zones of bosses. `drawZone` looks the hazard's type up with `zoneDef` and
 * refuses what has no entry; otherwise it packs place, present radius, clock and strength into a
 * `Spot`, lays the pool and hands the `Spot` to the painter of that kind. Scrap goes its own way,
 * with neither pool nor `Spot`. Painters derive their motion from the clock and a running index,
 * so they keep nothing between frames. They overwrite `globalAlpha` freely, and `drawZone` puts
 * the old value back at the end.
 */
type Ctx = CanvasRenderingContext2D;

export interface BossZonePictures {
  /** Whether the hazard was a zone; others draw themselves. */
  drawZone(ctx: Ctx, hazard: Hazard): boolean;
}

declare module "../kit" {
  interface BossKit extends BossZonePictures {}
}

/** The zone's place, its present radius, its clock and its strength. */
interface Spot {
  x: number;
  y: number;
  /**
   * Already scaled by the spread, so whatever a painter measures by it grows with the zone.
   */
  r: number;
  t: number;
  /**
   * Holds the caller's own alpha too. Painters therefore assign it to `globalAlpha`; multiplying
   * by the current value would count it twice.
   */
  alpha: number;
}

const FULL = 2 * Math.PI;

/** A particle's way from 0 to 1, the `k`th of several that follow each other. */
const phase = (t: number, k: number, apart: number, steps: number): number => ((t + apart * k) % steps) / steps;

/**
 * Begins a new path, so a caller must stroke its own lines first or lose them. Colour, width and
 * alpha are the caller's.
 */
function ring(ctx: Ctx, x: number, y: number, r: number): void {
  ctx.beginPath();
  ctx.ellipse(x, y, r, FLAT * r, 0, 0, FULL);
  ctx.stroke();
}

/** The `k`th flame of a burning zone rises from the ground, and the next takes its place. */
const flames =
  (tones?: FlameTones) =>
  (ctx: Ctx, { x, y, r, t, alpha }: Spot): void => {
    for (let k = 0; k < 4; k++) {
      const p = phase(t, k, 17, 40);
      // Full until halfway, then down to nothing at 1, so the jump back to the ground is not seen.
      // At p = 0.75 half the strength is left.
      ctx.globalAlpha = alpha * Math.min(1, 2 * (1 - p));
      const height = p > 0.7 ? 9 : 14;
      drawFlame(
        ctx,
        snap(x + 0.5 * r * Math.cos(1.9 * k)),
        snap(y + 8 + 0.4 * r * Math.sin(1.9 * k) - 18 * p),
        8,
        height,
        2,
        t,
        k,
        5,
        tones,
      );
    }
  };

const specks =
  (count: number, colour: string) =>
  (ctx: Ctx, { x, y, r, t, alpha }: Spot): void => {
    ctx.fillStyle = colour;
    for (let k = 0; k < count; k++) {
      // The factor slows the clock: a round of 50 takes about 71 steps.
      const p = phase(0.7 * t, k, 13, 50);
      ctx.globalAlpha = 0.8 * alpha * (1 - p);
      const px = x + 0.6 * r * Math.cos(2.3 * k);
      const py = y + 0.35 * r * Math.sin(2.3 * k) - 16 * p;
      ctx.fillRect(snap(px), snap(py), 2, 2);
    }
  };

/** Rows of the letter that sleepers breathe. */
const Z = [
  [0, 5],
  [3, 1],
  [2, 1],
  [1, 1],
  [0, 5],
];

/**
 * Brush has no entry and shows its pool alone; scrap is painted before this table is asked.
 */
const PAINTERS: Partial<Record<ZoneKind, (ctx: Ctx, spot: Spot) => void>> = {
  fire: flames(),
  lava: flames(),
  bluefire: flames(BLUE_FLAME),
  spore: specks(10, "#fff6b0"),
  sand: specks(6, "#f0d8a0"),

  web(ctx, { x, y, r, alpha }) {
    ctx.globalAlpha = 0.8 * alpha;
    ctx.strokeStyle = "rgba(240,240,250,.7)";
    ctx.lineWidth = 2;
    ctx.beginPath();
    for (let k = 0; k < 6; k++) {
      ctx.moveTo(x, y);
      // Six spokes, 60 degrees apart. The sine is flattened like the rings, so the tips lie on the
      // same kind of ellipse.
      ctx.lineTo(x + r * Math.cos((k * Math.PI) / 3), y + FLAT * r * Math.sin((k * Math.PI) / 3));
    }
    ctx.stroke();
    ring(ctx, x, y, 0.4 * r);
    ring(ctx, x, y, 0.75 * r);
  },

  sleep(ctx, { x, y, t, alpha }) {
    ctx.fillStyle = "#c8b0ff";
    for (let k = 0; k < 3; k++) {
      const p = phase(t, k, 20, 60);
      ctx.globalAlpha = alpha * (1 - p);
      // The letters stand at -14, 0 and 14 from the middle; the 5 is half of a letter's ten
      // pixels. Their size does not follow the radius.
      const [left, top] = [snap(x + 14 * (k - 1) - 5), snap(y - 24 * p - 5)];
      Z.forEach(([from, width], row) => {
        ctx.fillRect(left + 2 * from, top + 2 * row, 2 * width, 2);
      });
    }
  },

  energy(ctx, { x, y, r, t, alpha }) {
    ctx.globalAlpha = 0.8 * alpha;
    ctx.strokeStyle = "#e8d0ff";
    ctx.lineWidth = 2;
    ctx.beginPath();
    for (let k = 0; k < 3; k++) {
      // 2.1 is about a third of a full turn, which spreads the three bolts evenly; one turn takes
      // about 63 steps.
      const angle = t / 10 + 2.1 * k;
      ctx.moveTo(x, y);
      ctx.lineTo(x + 0.8 * r * Math.cos(angle), y + 0.8 * r * Math.sin(angle));
    }
    ctx.stroke();
  },

  water(ctx, { x, y, r, t, alpha }) {
    ctx.globalAlpha = 0.8 * alpha;
    ctx.strokeStyle = "rgba(200,232,255,.8)";
    ctx.lineWidth = 2;
    ring(ctx, x, y, r * phase(t, 0, 0, 50));
  },

  acid(ctx, { x, y, r, t, alpha }) {
    ctx.globalAlpha = alpha;
    ctx.fillStyle = "#e8c8ff";
    for (let k = 0; k < 5; k++) {
      const p = phase(t, k, 23, 60);
      // Small, then grown, then gone: p = 0.2 gives 2, p = 0.5 gives 4, p = 0.9 gives 0 and
      // nothing is drawn.
      const size = p < 0.35 ? 2 : p < 0.8 ? 4 : 0;
      // The rounded-down term counts finished rounds, so a bubble changes its place just as its
      // phase wraps, while it is invisible.
      const px = x + 0.6 * r * Math.cos(2.3 * k + Math.floor((t + 23 * k) / 60));
      const py = y + 0.55 * r * Math.sin(3.1 * k);
      if (size) ctx.fillRect(snap(px), snap(py) - size, size, size);
    }
  },
};

/** Three plates that lie as the piece of armour fell apart. */
function paintScrap(ctx: Ctx, { x, y, seed = 0 }: Hazard): void {
  for (let k = 0; k < 3; k++) {
    const angle = 1.7 * seed + 2.2 * k;
    // Without the save and restore around each plate, its shift and turn would carry over to the
    // next.
    ctx.save();
    ctx.translate(x + 10 * Math.cos(angle), y + 5 * Math.sin(angle));
    ctx.rotate(angle);
    for (const [colour, w, h] of [
      ["#24222e", 14, 8],
      ["#a3a8c0", 12, 6],
    ] as const) {
      ctx.fillStyle = colour;
      ctx.fillRect(-w / 2, -h / 2, w, h);
    }
    ctx.fillStyle = "#d4d8e8";
    ctx.fillRect(-6, -3, 12, 2);
    ctx.restore();
  }
}

export function setupBossZonesDraw(): void {
  extend<BossKit, BossZonePictures>(G.BossKit, {
    drawZone(ctx, hazard) {
      const def = zoneDef(hazard.type);
      if (!def) return false;
      const { x, y, type, animT: t, life } = hazard;
      const before = ctx.globalAlpha;
      if (type === "scrap") {
        ctx.globalAlpha = before * Math.min(1, life / 90);
        paintScrap(ctx, hazard);
      } else {
        // Fades over the last 40 steps: a life of 20 leaves half the strength.
        const spot = { x, y, t, r: hazard.r * spreadOf(hazard), alpha: before * Math.min(1, life / 40) };
        // At spread 0 there is nothing to paint yet, but the hazard still counts as a zone and the
        // result stays true.
        if (spot.r > 0) {
          ctx.globalAlpha = spot.alpha;
          // A floor's own lava and energy are painted with the floor.
          if (!isBurning(hazard)) drawPool(ctx, type as PoolKind, x, y, hazard.r, spreadOf(hazard)); // a zone, and no scrap
          PAINTERS[type as ZoneKind]?.(ctx, spot);
        }
      }
      ctx.globalAlpha = before;
      return true;
    },
  });
}
