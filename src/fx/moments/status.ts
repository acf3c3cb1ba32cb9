/** What clings to a creature while it burns, is poisoned, slowed or stunned, and the player's cloak of smoke. */
import type { HitShape } from "../../combat/hit";
import type { Picture } from "../../core/painting";
import { extend, G } from "../../namespace";
import { drawDisc } from "../brush/coarse-shapes";
import { hash } from "../brush/colours";
import { copyPixels, paintRows } from "../brush/pixels";
import type { FX } from "../fx";
import { drawFlame } from "./flames";

type Ctx = CanvasRenderingContext2D;

/** `t` is the creature's own clock. */
export interface FxStatus {
  /** The pixel size of flames on a body of that radius. */
  burnCell(size: number): number;
  drawBurnBack(ctx: Ctx, shape: HitShape, t: number): void;
  drawBurn(ctx: Ctx, x: number, y: number, r: number, t: number, shape?: HitShape): void;
  drawPoison(ctx: Ctx, x: number, y: number, r: number, t: number): void;
  drawSlow(ctx: Ctx, x: number, y: number, r: number, t: number): void;
  drawStun(ctx: Ctx, x: number, y: number, t: number): void;
  /** `left` are the cloak's remaining steps. */
  drawSmokeCloak(ctx: Ctx, x: number, y: number, r: number, t: number, left: number): void;
}

/**
 * Merging only tells the compiler that FX has these members; they exist once setupFxStatus has
 * run.
 */
declare module "../fx" {
  interface FX extends FxStatus {}
}

const TURN = 2 * Math.PI;
/** Steps over which the cloak thins out at its end. */
const CLOAK_FADE = 30;

const SMALL_BUBBLE = [".PP.", "PwPP", "PPPP", ".PP."];
const BUBBLE = ["..PP..", ".wwPP.", "PwPPPP", "PPPPPP", ".PPPP.", "..PP.."];
const SMALL_FLAKE = ["..w..", ".w.w.", "w.w.w", ".w.w.", "..w.."];
const FLAKE = ["...w...", ".w.w.w.", "..www..", "wwwwwww", "..www..", ".w.w.w.", "...w..."];
const STAR = ["...y...", "...y...", "..yyy..", "yyywyyy", "..yyy..", "...y...", "...y..."];

/**
 * Each pair holds the tones by letter, then the outline colour. Every letter in a sign's rows
 * needs a tone in the pair it is drawn with: the flakes get by with `w` alone, while the star
 * needs `y` as well.
 */
const [POISON, FROST, DIZZY] = [
  [{ P: "#c86cff", w: "#ffffff" }, "#4a1a70"],
  [{ w: "#e8f8ff" }, "#2a6a9a"],
  [{ y: "#ffe44d", w: "#ffffff" }, "#8a6a00"],
] as const;

/**
 * Keyed by the rows array itself, not by its content or tones. A sign keeps the colours of its
 * first drawing, so each rows constant must stay with one pair of tones.
 */
const pictures = new Map<readonly string[], Picture>();

/** Around a point; `cell` is the pixels' size. */
function drawPicture(
  ctx: Ctx,
  rows: readonly string[],
  [tones, outline]: readonly [Readonly<Record<string, string>>, string],
  x: number,
  y: number,
  cell: number,
): void {
  let picture = pictures.get(rows);
  if (!picture) pictures.set(rows, (picture = paintRows(rows, tones, outline)));
  // The point is the middle of the sign, so half its scaled size is taken off to get the top left
  // corner.
  copyPixels(ctx, picture, x - (picture.width * cell) / 2, y - (picture.height * cell) / 2, cell);
}

/** Large bodies have large signs. */
const cellOf = (r: number): number => (r < 32 ? 2 : r < 52 ? 3 : 4);

/** Embers that rise and cool. */
function drawEmbers(ctx: Ctx, { x, y, rx, ry }: HitShape, t: number, cell: number, alpha: number): void {
  const count = G.Perf.level >= 1 ? 4 : 8;
  for (let i = 0; i < count; i++) {
    // The eight periods run from 32 to 47 steps and all differ, so the embers do not start over
    // together.
    const period = 32 + ((7 * i) % 17);
    const clock = t + 13 * i;
    const q = (clock % period) / period;
    // The place depends on the number of finished periods, so an ember keeps its column for one
    // whole rise. It changes column just as `q` falls back to 0, when the old ember has faded out.
    const place = hash(i + 31, Math.floor(clock / period)) - 0.5;
    const ex = x + place * 1.7 * rx + 2 * Math.sin(5 * q + i) * cell;
    // From 0.4 `ry` below the centre to 2.1 `ry` above it.
    const ey = y + 0.4 * ry - 2.5 * q * ry;
    ctx.globalAlpha = alpha * (1 - q * q);
    ctx.fillStyle = q < 0.3 ? "#fff6c8" : q < 0.6 ? "#ffd23c" : "#ff6a1a";
    ctx.fillRect(Math.round(ex), Math.round(ey), cell, cell);
  }
}

/**
 * Two puffs, half a cycle of 64 steps apart, so one is thick while the other thins out. Each is a
 * wide and a tall bar laid crosswise, which rounds off the corners: `half` grows from 1 to 3, so
 * the wide bar goes from 3 to 7 cells.
 */
function drawSoot(ctx: Ctx, { x, y, rx, ry }: HitShape, t: number, cell: number, alpha: number): void {
  ctx.fillStyle = "#3a3038";
  for (let i = 0; i < 2; i++) {
    const q = ((t + 32 * i) % 64) / 64;
    const sx = Math.round(x + 0.35 * rx * Math.sin(t / 20 + 2.4 * i));
    const sy = Math.round(y - 0.95 * ry - 1.5 * q * ry);
    const half = 1 + Math.round(2 * q);
    ctx.globalAlpha = 0.45 * alpha * (1 - q);
    ctx.fillRect(sx - half * cell, sy - cell, (2 * half + 1) * cell, 2 * cell);
    ctx.fillRect(sx - (half - 1) * cell, sy - 2 * cell, (2 * half - 1) * cell, 4 * cell);
  }
}

export function setupFxStatus(): void {
  extend<FX, FxStatus>(G.FX, {
    burnCell: (size) => (size < 13 ? 1 : size < 24 ? 2 : size < 40 ? 3 : 4),

    drawBurnBack(ctx, { x, y, rx, ry }, t) {
      const { FX } = G;
      // An allowance shared by all burning creatures: each call takes one, and undefined means no
      // limit. The old value is compared, so 2 lets two calls draw and stops the third. It goes on
      // falling below zero until it is set anew.
      if (FX.burnBack !== undefined && FX.burnBack-- <= 0) return;
      const size = Math.max(rx, ry);
      const cell = FX.burnCell(size);
      const base = y + 0.55 * ry;
      ctx.save();
      if (G.Perf.level < 1) FX.glowFast(ctx, x, y + 0.85 * ry, 1.9 * size, "#ff7a33", 0.2 + 0.08 * Math.sin(t / 3));
      drawFlame(ctx, x - 0.78 * rx, base + 0.12 * ry, 9, 15, cell, t, 1, 4);
      drawFlame(ctx, x + 0.78 * rx, base + 0.12 * ry, 9, 15, cell, t, 2, 4);
      drawFlame(ctx, x + 0.08 * rx * Math.sin(t / 23), base, 13, 23, cell, t, 0, 4);
      ctx.restore();
    },

    // With a shape given, `x`, `y` and `r` go unused; without one the body is a circle.
    drawBurn(ctx, x, y, r, t, shape = { x, y, rx: r, ry: r }) {
      const { FX } = G;
      const { x: sx, y: sy, rx, ry } = shape;
      const cell = FX.burnCell(Math.max(rx, ry));
      // `dx` and `dy` are shares of the body's radii, so flames keep their places on wide or tall
      // bodies: -0.5 with an `rx` of 20 is 10 to the left.
      const flame = (dx: number, dy: number, w: number, h: number, seed: number): void =>
        drawFlame(ctx, sx + dx * rx, sy + dy * ry, w, h, cell, t, seed, 3);
      ctx.save();
      // Counts down as the allowance for the back does, but a creature beyond it still gets one
      // flame, so that its burning shows.
      if (FX.burnFront !== undefined && FX.burnFront-- <= 0) flame(0, 0.98, 7, 11, 2);
      else {
        flame(-0.5, 0.98, 7, 11, 3);
        flame(0.46, 0.94, 7, 11, 1);
        // This flame is gone for the middle 30 of every 90 steps, the next one for the last 45, so
        // the fire changes its outline.
        if (Math.floor(t / 30) % 3 !== 1) flame(0.02, 1.04, 6, 9, 2);
        if (Math.floor(t / 45) % 2 === 0) flame(0.25, -0.7, 5, 7, 2);
        // Embers and soot set the opacity outright for each piece, so they need this value to
        // scale from.
        const alpha = ctx.globalAlpha;
        drawEmbers(ctx, shape, t, cell, alpha);
        if (G.Perf.level < 1) drawSoot(ctx, shape, t, cell, alpha);
      }
      ctx.restore();
    },

    drawPoison(ctx, x, y, r, t) {
      ctx.save();
      G.FX.glow(ctx, x, y, 1.4 * r, "#b45cf0", 0.2);
      const alpha = ctx.globalAlpha;
      for (let i = 0; i < 5; i++) {
        const period = 40 + 7 * i;
        const clock = t + 13 * i;
        const q = (clock % period) / period;
        const bx = x + (hash(i, Math.floor(clock / period)) - 0.5) * 1.8 * r + 2 * Math.sin(t / 8 + i);
        // Bubbles rise from 0.7 `r` below the centre to 1.7 `r` above it.
        const by = y + 0.7 * r - 2.4 * q * r;
        ctx.globalAlpha = 0.95 * alpha * (1 - q * q);
        drawPicture(ctx, i % 3 ? BUBBLE : SMALL_BUBBLE, POISON, bx, by, cellOf(r));
      }
      ctx.restore();
    },

    drawSlow(ctx, x, y, r, t) {
      ctx.save();
      G.FX.glow(ctx, x, y, 1.5 * r, "#8ad8ff", 0.25);
      const alpha = ctx.globalAlpha;
      for (let i = 0; i < 5; i++) {
        const period = 50 + 9 * i;
        const clock = t + 17 * i;
        const q = (clock % period) / period;
        const fx = x + (hash(i + 10, Math.floor(clock / period)) - 0.5) * 2 * r + 4 * Math.sin(t / 10 + i);
        // Zero at both ends of the fall, so a flake is unseen when it jumps back to the top and to
        // another column.
        ctx.globalAlpha = 0.95 * alpha * Math.sin(Math.PI * q);
        drawPicture(ctx, i % 3 ? FLAKE : SMALL_FLAKE, FROST, fx, y - 1.4 * r + 2.6 * q * r, cellOf(r));
      }
      ctx.restore();
    },

    drawStun(ctx, x, y, t) {
      const alpha = ctx.globalAlpha;
      for (let i = 0; i < 3; i++) {
        const angle = t / 9 + (TURN * i) / 3;
        // Runs from 0.5 to 1. At the lowest point of the ring a star is nearest and full; at the
        // highest it is half as strong, as if behind the head.
        const near = 0.75 + 0.25 * Math.sin(angle);
        ctx.globalAlpha = alpha * near;
        drawPicture(ctx, STAR, DIZZY, x + 20 * Math.cos(angle), y + 6 * Math.sin(angle), 2);
      }
      // There is no save and restore here, so the opacity is put back by hand.
      ctx.globalAlpha = alpha;
    },

    drawSmokeCloak(ctx, x, y, r, t, left) {
      // Full down to 30 remaining steps, then in proportion: 15 left give 0.5.
      const thick = Math.min(1, left / CLOAK_FADE);
      ctx.save();
      const alpha = ctx.globalAlpha;
      for (let i = 0; i < 7; i++) {
        const angle = t / 40 + (TURN * i) / 7;
        // Between `r` + 3 and `r` + 13, each puff at its own point of the swing.
        const orbit = r + 8 + 5 * Math.sin(t / 9 + 1.3 * i);
        ctx.globalAlpha = alpha * (0.35 + 0.15 * Math.sin(t / 7 + i)) * thick;
        const size = 13 + 3 * Math.sin(t / 11 + 2 * i);
        const [px, py] = [x + orbit * Math.cos(angle), y + 0.7 * orbit * Math.sin(angle) - 4];
        drawDisc(ctx, px, py, size, i % 2 ? "#b8b8c4" : "#8c8c9a");
      }
      // Drawn last, so this faint disc veils the inner side of the puffs too.
      ctx.globalAlpha = 0.3 * alpha * thick;
      drawDisc(ctx, x, y - 2, r + 10, "#a0a0ac");
      ctx.restore();
    },
  });
}
