/** What lies and stands on a room's floor: item stands, puddles and gas. */
import { light, rgba } from "../../core/colours";
import type { Picture } from "../../core/painting";
import { extend, G } from "../../namespace";
import { fillOval, strokeCircle } from "../brush/brush";
import { hash } from "../brush/colours";
import { starPath } from "../brush/glows";
import { copyPixels, paintPixels } from "../brush/pixels";
import type { FX } from "../fx";

type Ctx = CanvasRenderingContext2D;

/** `t` is the thing's own clock in steps. */
export interface FxObjects {
  /** `lit` while something stands on it. */
  drawPedestal(ctx: Ctx, x: number, y: number, t: number, color: string, lit: boolean): void;
  drawPuddle(ctx: Ctx, x: number, y: number, r: number, t: number, alpha: number): void;
  drawGas(ctx: Ctx, x: number, y: number, r: number, t: number, alpha: number): void;
}

declare module "../fx" {
  interface FX extends FxObjects {}
}

/** Parts of a puddle: place and radii, in radii of the whole. */
const PUDDLE = [
  [0, 0, 1, 0.55],
  [-0.45, 0.15, 0.5, 0.3],
  [0.4, -0.1, 0.45, 0.28],
  [0.1, 0.3, 0.55, 0.25],
  [-0.2, -0.3, 0.4, 0.22],
];

/** In rooms' pixels, and steps of each picture of the gas. */
const PIXEL = 2;
/**
 * Four pictures of ten steps make a round of 40 steps. The 160 leave room for 40 sizes with all
 * their pictures.
 */
const GAS = { pictures: 4, steps: 10, most: 160 };
const clouds = new Map<string, Picture>();

/** Lobes that swell in turn, a dark edge, and swirls of violet and green inside. */
function paintCloud(half: number, picture: number): Picture {
  // Quarter turns that shift the waves below, so the last picture leads back to the first without
  // a jump.
  const turn = (2 * Math.PI * picture) / GAS.pictures;
  return paintPixels(2 * half, 2 * half, (column, row) => {
    // From the pixel's middle to a range of -1 to 1: with half = 20, column 0 gives -0.975.
    const [x, y] = [(column + 0.5 - half) / half, (row + 0.5 - half) / half];
    const angle = Math.atan2(y, x);
    // At most 0.91 + 0.05 + 0.04 = 1, so the cloud stays inside its picture. The angle is
    // multiplied by whole numbers, or the outline would break where atan2 jumps from one end of
    // its range to the other.
    const lobes = 0.91 + 0.05 * Math.sin(7 * angle + turn) + 0.04 * Math.sin(4 * angle - turn);
    const depth = Math.hypot(x, y) / lobes;
    if (depth > 1) return null;
    // With half = 20 the dark edge starts at a depth of 0.85 and the green band inside it at 0.7.
    // At half = 3 or less the edge takes up the whole cloud.
    if (depth > 1 - 3 / half) return "rgba(30,10,46,.95)";
    const swirl = Math.sin(5 * x + 2 * Math.sin(4 * y + turn)) + Math.sin(6 * y - 3 * x + turn);
    if (depth > 1 - 6 / half || swirl > 1.3) return "rgba(134,166,74,.8)";
    return swirl > 0.2 ? "rgba(124,74,166,.82)" : "rgba(84,44,120,.78)";
  });
}

/**
 * Rounding lets near radii share a picture: 39 and 40 both give half = 20. At t = 25 the picture
 * is number 2, at t = 45 number 0 again.
 */
function cloudOf(r: number, t: number): Picture {
  const half = Math.ceil(r / PIXEL);
  const picture = Math.floor(t / GAS.steps) % GAS.pictures;
  const key = `${half}/${picture}`;
  let cloud = clouds.get(key);
  if (!cloud) {
    if (clouds.size >= GAS.most) clouds.clear();
    clouds.set(key, (cloud = paintCloud(half, picture)));
  }
  return cloud;
}

function drawBeam(ctx: Ctx, x: number, y: number, color: string): void {
  // Spans the same heights as the shape below, so the beam fades to nothing just at its upper end.
  const gradient = ctx.createLinearGradient(0, y - 110, 0, y + 10);
  gradient.addColorStop(0, rgba(color, 0));
  gradient.addColorStop(0.7, rgba(color, 0.14));
  gradient.addColorStop(1, rgba(color, 0.22));
  ctx.fillStyle = gradient;
  ctx.beginPath();
  ctx.moveTo(x - 10, y - 110);
  ctx.lineTo(x + 10, y - 110);
  ctx.lineTo(x + 26, y + 10);
  ctx.lineTo(x - 26, y + 10);
  ctx.fill();
}

function drawMotes(ctx: Ctx, x: number, y: number, t: number, color: string): void {
  for (let k = 0; k < 3; k++) {
    // Unequal periods and head starts keep the motes out of step.
    const period = 60 + 11 * k;
    const clock = t + 20 * k;
    const f = (clock % period) / period;
    // A new place for each period. The star's size is 0 at both ends of it, so the leap from one
    // place to the next does not show.
    const place = hash(k + 20, Math.floor(clock / period)) - 0.5;
    ctx.fillStyle = k % 2 ? "#fff" : light(color, 0.4);
    starPath(ctx, x + 36 * place, y + 4 - 50 * f, 3 * Math.sin(Math.PI * f), 4, 0.3, 2 * f);
    ctx.fill();
  }
}

export function setupFxObjects(): void {
  extend<FX, FxObjects>(G.FX, {
    // The order gives the depth: beam and floor light lie behind the stand, the upper glow and the
    // motes in front.
    drawPedestal(ctx, x, y, t, color, lit) {
      const { FX } = G;
      if (lit) {
        drawBeam(ctx, x, y, color);
        ctx.save();
        ctx.translate(x, y + 12);
        ctx.scale(1, 0.45);
        FX.glow(ctx, 0, 0, 46 + 4 * Math.sin(t / 12), color, 0.5);
        ctx.restore();
      }
      G.UI.altar(ctx, x, y + 25, 2);
      if (lit) {
        FX.glow(ctx, x, y - 16, 24, color, 0.3 + 0.1 * Math.sin(t / 10));
        drawMotes(ctx, x, y, t, color);
      }
    },

    drawPuddle(ctx, x, y, r, t, alpha) {
      ctx.save();
      ctx.globalAlpha *= alpha;
      // All the rims go before all the fills; otherwise the rim of one part would cross the fill
      // of its neighbour.
      for (const [rim, color] of [
        [2, "#6a2aa0"],
        [0, "#8a3cc0"],
      ] as const) {
        for (const [dx, dy, rx, ry] of PUDDLE) {
          fillOval(ctx, x + dx * r, y + 8 + 0.55 * dy * r, rx * r + rim, ry * r + rim, color);
        }
      }
      fillOval(ctx, x - 0.2 * r, y + 4, 0.35 * r, 0.15 * r, "#b45cf0");
      for (let k = 0; k < 4; k++) {
        const period = 50 + 13 * k;
        const clock = t + 17 * k;
        // For the first four fifths of its period a bubble grows from 1.5 to 3.9, then it bursts
        // into a thin ring that widens from 5 towards 9. The next cycle hashes to another place.
        const f = (clock % period) / period;
        const cycle = Math.floor(clock / period);
        const bx = x + (hash(k + 60, cycle) - 0.5) * 1.4 * r;
        const by = y + 8 + (hash(k + 70, cycle) - 0.5) * 0.7 * r;
        if (f < 0.8) strokeCircle(ctx, bx, by, 1.5 + 3 * f, "#d8a8ff", 1, 1.2);
        else strokeCircle(ctx, bx, by, 5 + 20 * (f - 0.8), "#e8c8ff", 1);
      }
      ctx.restore();
    },

    drawGas(ctx, x, y, r, t, alpha) {
      // A radius of 0 or less would ask for a picture without any size.
      const cloud = r > 0 ? cloudOf(r, t) : null;
      if (!cloud) return;
      const before = ctx.globalAlpha;
      // Full strength until alpha drops below a half, then fading: 0.25 gives 0.5.
      ctx.globalAlpha = before * Math.min(1, 2 * alpha);
      // A picture's pixel covers 2 units, so the picture's width is half of what it takes up here.
      // For r = 40 it is 40 wide and is drawn 80 across, from x - 40.
      copyPixels(ctx, cloud, x - cloud.width, y - cloud.height, PIXEL);
      ctx.globalAlpha = before;
    },
  });
}
