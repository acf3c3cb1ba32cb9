/** Draws a made frame from its recipe: the band in its style, what moves on it, and the jewels on its corners. */
import { G } from "../../namespace";
import {
  type Border,
  borderOf,
  type Ctx,
  disc,
  flames,
  hsl,
  icicles,
  lengthOf,
  lookHash,
  patchwork,
  pointAt,
  ring,
} from "./look-shapes";
import { drawJewel, type Jewel } from "./ornaments";
import type { FrameMotion, FrameRecipe, FrameStyle } from "./recipes";

/**
 * Turns a recipe into one picture of a frame around a square portrait. `drawMadeFrame` works out
 * the border and the two colours once, gathers them in a `Made` and hands that to the painters in
 * a fixed order: a dark ring, the style, the motion, the ornament, so that later ones lie on top.
 * Painters change the context as they need, and the save and restore around them undo it. Movement
 * comes from `t`, and chance from the recipe's seed.
 */
interface Made {
  border: Border;
  recipe: FrameRecipe;
  t: number;
  main: string;
  second: string;
}

function jewels(ctx: Ctx, { border }: Made, kind: Jewel, count: number, size: number, colourOf: (i: number) => string) {
  for (let i = 0; i < count; i++) {
    // Gems start half a step in, so eight of them sit at a quarter and three quarters of each side
    // and leave the corners free. Other kinds start on the upper left corner: of 16 rivets, 0, 4,
    // 8 and 12 are on corners.
    const shift = kind === "gem" ? 0.5 : 0;
    const { x, y } = pointAt(border, ((i + shift) / count) * lengthOf(border));
    drawJewel(ctx, kind, x, y, size * border.band, colourOf(i));
  }
}

function braid(ctx: Ctx, { border, second }: Made): void {
  const { band } = border;
  const length = lengthOf(border);
  ctx.strokeStyle = second;
  ctx.lineWidth = Math.max(1, 0.35 * band);
  ctx.beginPath();
  // The last point, at the full length, falls on the first corner again, since `pointAt` counts
  // sides modulo four. On an empty path the first `lineTo` just sets the start.
  for (let i = 0; i <= 80; i++) {
    const way = (i / 80) * length;
    const { x, y, level } = pointAt(border, way);
    const wave = 0.35 * band * Math.sin((1.4 * way) / band);
    ctx.lineTo(level ? x : x + wave, level ? y + wave : y);
  }
  ctx.stroke();
}

const STYLES: Readonly<Record<FrameStyle, (ctx: Ctx, made: Made) => void>> = {
  solid(ctx, { border, main }) {
    ring(ctx, border, main);
    ring(ctx, border, "rgba(255,255,255,.35)", 1, border.band - 0.5);
  },
  double(ctx, { border, main, second }) {
    const { band } = border;
    ring(ctx, border, main, 0.4 * band, 0.2 * band);
    ring(ctx, border, second, 0.4 * band, 0.8 * band);
  },
  dashed(ctx, { border, main, second }) {
    ring(ctx, border, second);
    ctx.setLineDash([1.4 * border.band, border.band]);
    ring(ctx, border, main);
    // Without this, later strokes of a motion or an ornament would be dashed too, as the context
    // is restored only at the end.
    ctx.setLineDash([]);
  },
  dots(ctx, { border, main, second }) {
    ring(ctx, border, second, 0.5 * border.band);
    ctx.fillStyle = main;
    for (let i = 0; i < 24; i++) {
      const { x, y } = pointAt(border, (i / 24) * lengthOf(border));
      disc(ctx, x, y, 0.55 * border.band);
    }
  },
  checker: (ctx, { border, main, second }) => patchwork(ctx, border, 20, (i) => (i % 2 ? main : second)),
  // Hashing index and seed keeps the pattern the same from one picture to the next.
  pixel: (ctx, { border, recipe, main, second }) =>
    patchwork(ctx, border, 32, (i) => (lookHash(i + recipe.seed) > 0.5 ? main : second)),
  ribbon: (ctx, { border, main }) => patchwork(ctx, border, 14, (i) => (i % 2 ? main : "#ffffff")),
  gradient(ctx, { border, main, second }) {
    const { x, y, size, band } = border;
    const blend = ctx.createLinearGradient(x, y, x + size, y + size);
    blend.addColorStop(0, main);
    blend.addColorStop(1, second);
    ring(ctx, border, blend);
    ring(ctx, border, "rgba(255,255,255,.3)", 1, band - 0.5);
  },
  braid(ctx, made) {
    ring(ctx, made.border, made.main);
    braid(ctx, made);
  },
  neon(ctx, { border, recipe, main }) {
    const alpha = ctx.globalAlpha;
    // The halo reaches 0.6 of a band past both edges of the band. Its alpha multiplies the
    // caller's, which is put back for the solid lines.
    ctx.globalAlpha = 0.3 * alpha;
    ring(ctx, border, hsl(recipe.hue, recipe.sat, recipe.lit), 2.2 * border.band);
    ctx.globalAlpha = alpha;
    ring(ctx, border, main, 0.8 * border.band);
    ring(ctx, border, "#ffffff", 1);
  },
  gems(ctx, made) {
    ring(ctx, made.border, made.main);
    jewels(ctx, made, "gem", 8, 0.75, () => made.second);
  },
  studs(ctx, made) {
    ring(ctx, made.border, made.main);
    jewels(ctx, made, "rivet", 16, 0.6, () => made.second);
  },
  vine(ctx, made) {
    ring(ctx, made.border, hsl(120, 45, 28), 0.6 * made.border.band);
    jewels(ctx, made, "leaf", 14, 0.8, (i) => (i % 3 ? made.main : made.second));
  },
  flame(ctx, { border, recipe, t, main, second }) {
    ring(ctx, border, main);
    const colourOf = (i: number): string => (i % 2 ? second : main);
    // Each flame is a sixth of the portrait wide but stands a ninth from the next, so they
    // overlap. The height swings between 0.6 and 2.4 bands and never reaches zero.
    flames(ctx, border, t, { count: 9, half: 1 / 12, tall: 1.5, seed: recipe.seed, colourOf });
  },
  frost(ctx, { border, recipe, main }) {
    ring(ctx, border, main);
    ring(ctx, border, "#ffffff", 1, border.band - 0.5);
    icicles(ctx, border, hsl(recipe.hue, 40, 92));
  },
  // 24 steps of 15 degrees make 360, so the last piece meets the first without a break in hue.
  rainbow: (ctx, { border, recipe, t }) => patchwork(ctx, border, 24, (i) => hsl(3 * t + recipe.hue + 15 * i, 90, 60)),
};

const SPARKLE_STEPS = 45;

/** "spin" turns the colours instead. */
const MOTIONS: Partial<Record<FrameMotion, (ctx: Ctx, made: Made) => void>> = {
  pulse(ctx, { border, t }) {
    const alpha = ctx.globalAlpha;
    ctx.globalAlpha = alpha * (0.25 + 0.25 * Math.sin(t / 12));
    ring(ctx, border, "#ffffff", 0.5 * border.band);
    ctx.globalAlpha = alpha;
  },
  shimmer(ctx, { border, t }) {
    const { x, y } = pointAt(border, 3 * t);
    ctx.fillStyle = "rgba(255,255,255,.85)";
    disc(ctx, x, y, 0.9 * border.band);
  },
  sparkle(ctx, { border, recipe, t }) {
    ctx.fillStyle = "#ffffff";
    for (let i = 0; i < 3; i++) {
      // Each star stays 45 steps in one place; then the clock's whole part picks another. Its size
      // is zero at both ends of that time, which hides the jump. At t = 0 the second star's clock
      // is 23/45, so it is near full size.
      const clock = (t + 23 * i) / SPARKLE_STEPS;
      const place = lookHash(Math.floor(clock) + 7 * i + recipe.seed);
      const { x, y } = pointAt(border, place * lengthOf(border));
      G.FX.star(ctx, x, y, 1.3 * border.band * Math.sin(Math.PI * (clock % 1)), 4, 0.25, 0);
      ctx.fill();
    }
  },
};

function drawCrown(ctx: Ctx, { border, second }: Made): void {
  const { x, y, size, band } = border;
  const middle = x + size / 2;
  const foot = y - 1.1 * band;
  const r = 2.2 * band;
  ctx.fillStyle = "#1a1028";
  ctx.fillRect(middle - r - 1, foot - 1, 2 * r + 2, band + 2);
  ctx.fillStyle = "#ffd23c";
  ctx.beginPath();
  ctx.moveTo(middle - r, foot + band);
  ctx.lineTo(middle - r, foot - 0.6 * band);
  ctx.lineTo(middle - 0.5 * r, foot);
  ctx.lineTo(middle, foot - 1.2 * band);
  ctx.lineTo(middle + 0.5 * r, foot);
  ctx.lineTo(middle + r, foot - 0.6 * band);
  ctx.lineTo(middle + r, foot + band);
  ctx.fill();
  ctx.fillStyle = second;
  disc(ctx, middle, foot + 0.3 * band, 0.3 * band);
}

function drawOrnament(ctx: Ctx, made: Made): void {
  const { border, recipe, second } = made;
  // These early returns also narrow the type, as `drawJewel` takes neither "none" nor "crown".
  if (recipe.orn === "none") return;
  if (recipe.orn === "crown") {
    drawCrown(ctx, made);
    return;
  }
  const { x, y, size, band } = border;
  const out = band / 2;
  for (const right of [x - out, x + size + out]) {
    for (const low of [y - out, y + size + out]) {
      drawJewel(ctx, recipe.orn, right, low, Math.max(3, 1.05 * band), second);
    }
  }
}

export function drawMadeFrame(ctx: Ctx, recipe: FrameRecipe, x: number, y: number, size: number, t: number): void {
  const { hue, hue2, sat, lit, bd2, thick } = recipe;
  const turned = recipe.anim === "spin" ? 2 * t : 0;
  const border = borderOf(x, y, size, thick);
  // The recipe's own triple wins. Otherwise it is ten points lighter than `lit`, up to 80: 60
  // gives 70, but 75 gives 80.
  const second = bd2 ? hsl(bd2[0] + turned, bd2[1], bd2[2]) : hsl(hue2 + turned, sat, Math.min(80, lit + 10));
  const made: Made = { border, recipe, t, main: hsl(hue + turned, sat, lit), second };
  ctx.save();
  // One unit past the band on both sides, and in the unturned hue, so it stays as it is while
  // "spin" turns the two colours.
  ring(ctx, border, hsl(hue, Math.min(60, sat), 12), border.band + 2);
  STYLES[recipe.style](ctx, made);
  // `patchwork` leaves square caps behind, which would lengthen the vein of a leaf ornament.
  ctx.lineCap = "butt";
  MOTIONS[recipe.anim]?.(ctx, made);
  drawOrnament(ctx, made);
  ctx.restore();
}
