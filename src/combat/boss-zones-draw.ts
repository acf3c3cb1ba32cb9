/** How the ground of bosses looks: a pool of its colour, and above it what makes each kind plain to see. */
import { extend, G } from "../namespace";
import type { BossKit } from "./boss-kit";
import { spreadOf, zoneDef } from "./boss-zones";
import type { Hazard, ZoneKind } from "./hazard";

type Ctx = CanvasRenderingContext2D;

export interface BossZonePictures {
  /** Whether the hazard was a zone; others draw themselves. */
  drawZone(ctx: Ctx, hazard: Hazard): boolean;
}

declare module "./boss-kit" {
  interface BossKit extends BossZonePictures {}
}

/** The zone's place, its present radius, its clock and its strength. */
interface Spot {
  x: number;
  y: number;
  r: number;
  t: number;
  alpha: number;
}

const FULL = 2 * Math.PI;
const FLAT = 0.62;

/** A particle's way from 0 to 1, the `k`th of several that follow each other. */
const phase = (t: number, k: number, apart: number, steps: number): number => ((t + apart * k) % steps) / steps;

function ring(ctx: Ctx, x: number, y: number, r: number): void {
  ctx.beginPath();
  ctx.ellipse(x, y, r, FLAT * r, 0, 0, FULL);
  ctx.stroke();
}

const flames =
  (colour: string) =>
  (ctx: Ctx, { x, y, r, t, alpha }: Spot): void => {
    ctx.fillStyle = colour;
    for (let k = 0; k < 4; k++) {
      // The four flames are 17 steps apart on a round of 40, so at t 0 they stand at 0, 0.425,
      // 0.85 and 0.275 of their way, and the fire never goes out all at once.
      const p = phase(t, k, 17, 40);
      ctx.globalAlpha = alpha * (1 - p);
      ctx.beginPath();
      ctx.ellipse(x + 0.5 * r * Math.cos(1.9 * k), y - 18 * p, 4, 7 * (1 - 0.5 * p), 0, 0, FULL);
      ctx.fill();
    }
  };

const specks =
  (count: number, size: number, colour: string) =>
  (ctx: Ctx, { x, y, r, t, alpha }: Spot): void => {
    ctx.fillStyle = colour;
    for (let k = 0; k < count; k++) {
      // The slowed clock stretches a round of 50 to about 71 steps. Specks 13 apart all start at
      // different heights, even with ten of them.
      const p = phase(0.7 * t, k, 13, 50);
      ctx.globalAlpha = 0.8 * alpha * (1 - p);
      const px = x + 0.6 * r * Math.cos(2.3 * k);
      const py = y + 0.35 * r * Math.sin(2.3 * k) - 16 * p;
      ctx.fillRect(Math.round(px), Math.round(py), size, size);
    }
  };

/**
 * Partial on purpose of the lookup in drawZone: a kind without a painter shows just its pool.
 */
const PAINTERS: Partial<Record<ZoneKind, (ctx: Ctx, spot: Spot) => void>> = {
  fire: flames("#ffd060"),
  lava: flames("#ffb040"),
  bluefire: flames("#bfe6ff"),
  spore: specks(10, 3, "#fff6b0"),
  sand: specks(6, 2, "#f0d8a0"),

  web(ctx, { x, y, r, alpha }) {
    ctx.globalAlpha = 0.8 * alpha;
    ctx.strokeStyle = "rgba(240,240,250,.7)";
    ctx.lineWidth = 1;
    ctx.beginPath();
    for (let k = 0; k < 6; k++) {
      ctx.moveTo(x, y);
      // Six spokes 60 degrees apart, pressed flat by the same FLAT as the rings, so both lie in
      // one plane.
      ctx.lineTo(x + r * Math.cos((k * Math.PI) / 3), y + FLAT * r * Math.sin((k * Math.PI) / 3));
    }
    ctx.stroke();
    ring(ctx, x, y, 0.4 * r);
    ring(ctx, x, y, 0.75 * r);
  },

  sleep(ctx, { x, y, t, alpha }) {
    for (let k = 0; k < 3; k++) {
      const p = phase(t, k, 20, 60);
      ctx.globalAlpha = alpha * (1 - p);
      G.HUD.asIs.text(ctx, "z", x + 14 * (k - 1), y - 24 * p, 10, "#c8b0ff", "center", false);
    }
  },

  energy(ctx, { x, y, r, t, alpha }) {
    ctx.globalAlpha = 0.8 * alpha;
    ctx.strokeStyle = "#e8d0ff";
    ctx.lineWidth = 2;
    ctx.beginPath();
    for (let k = 0; k < 3; k++) {
      // 2.1 radians is about a third of a circle, which spaces the three turning rays evenly.
      const angle = t / 10 + 2.1 * k;
      ctx.moveTo(x, y);
      ctx.lineTo(x + 0.8 * r * Math.cos(angle), y + 0.5 * r * Math.sin(angle));
    }
    ctx.stroke();
  },

  water(ctx, { x, y, r, t, alpha }) {
    ctx.globalAlpha = 0.8 * alpha;
    ctx.strokeStyle = "rgba(200,232,255,.6)";
    ctx.lineWidth = 1.5;
    // A single ring grows from the middle to the rim in 50 steps and then starts again.
    ring(ctx, x, y, r * phase(t, 0, 0, 50));
  },

  acid(ctx, { x, y, r, t, alpha }) {
    // The strength is handed to the puddle as an argument, and it already holds the caller's
    // alpha, so the weaker alpha left by the pool is cleared first.
    ctx.globalAlpha = 1;
    G.FX.drawPuddle(ctx, x, y - 8, r, t, 0.6 * alpha);
  },
};

function paintPool(ctx: Ctx, { x, y, r, alpha }: Spot, colour: string): void {
  const { rgba } = G.FX;
  // The gradient is round but the shape filled with it is flat. The pool therefore fades out to
  // the left and right, and ends while still coloured at the top and bottom.
  const pool = ctx.createRadialGradient(x, y, 0.15 * r, x, y, r);
  pool.addColorStop(0, rgba(colour, 0.75));
  pool.addColorStop(0.7, rgba(colour, 0.35));
  pool.addColorStop(1, rgba(colour, 0));
  ctx.globalAlpha = 0.55 * alpha;
  ctx.fillStyle = pool;
  ctx.beginPath();
  ctx.ellipse(x, y, r, FLAT * r, 0, 0, FULL);
  ctx.fill();
}

/** Three plates that lie as the piece of armour fell apart. */
function paintScrap(ctx: Ctx, { x, y, seed = 0 }: Hazard): void {
  for (let k = 0; k < 3; k++) {
    // The angle comes from the seed alone, so a heap keeps its layout from frame to frame while
    // heaps with other seeds lie differently.
    const angle = 1.7 * seed + 2.2 * k;
    ctx.save();
    ctx.translate(x + 10 * Math.cos(angle), y + 5 * Math.sin(angle));
    ctx.rotate(angle);
    // The dark plate is two pixels larger each way and painted first, which leaves a rim of one
    // pixel around the light one.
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
      // Nothing on the context has been touched yet, so the caller can go on to draw the hazard
      // another way.
      if (!def) return false;
      const { x, y, type, animT: t, life } = hazard;
      const before = ctx.globalAlpha;
      if (type === "scrap") {
        ctx.globalAlpha = before * Math.min(1, life / 90);
        paintScrap(ctx, hazard);
      } else {
        // The radius is the one spread to so far, and the alpha falls over the last 40 steps: with
        // 20 left it is half the caller's. The painters set the context's alpha from this value,
        // not from what they find there.
        const spot = { x, y, t, r: hazard.r * spreadOf(hazard), alpha: before * Math.min(1, life / 40) };
        // A zone that has not begun to spread has nothing to show, and a negative radius would
        // make the canvas calls throw.
        if (spot.r > 0) {
          // The pool goes first, as the painter's marks lie on top of it.
          paintPool(ctx, spot, def.col);
          PAINTERS[type as ZoneKind]?.(ctx, spot);
        }
      }
      ctx.globalAlpha = before;
      return true;
    },
  });
}
