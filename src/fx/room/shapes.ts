/** Shapes and gradients that the painters of rooms use again and again. */
import type { Side } from "../../world/floors/plan";
import { glowSprite, rgbaOf } from "./kit";
import { GRAIN, snap } from "./pixels";

type Ctx = CanvasRenderingContext2D;

/** Pictures are made for the far wall; on the others they are turned by so much. */
export const SIDE_ANGLE: Record<Side, number> = { n: 0, w: -Math.PI / 2, e: Math.PI / 2, s: Math.PI };
const QUARTERS = { n: [1, 0], w: [0, -1], e: [0, 1], s: [-1, 0] } as const;

/**
 * Turns the context by a wall's angle, and `back` again: without the rounding of `rotate`, so that nothing has to be saved.
 * Each saved state is a kilobyte of garbage, and a frame has many doors and lamps.
 */
export function turnTo(ctx: Ctx, side: Side, back = false): void {
  const [c, s] = QUARTERS[side];
  const turn = back ? -s : s;
  ctx.transform(c, turn, -turn, c, 0, 0);
}

export type Stop = readonly [at: number, color: string];

function withStops(gradient: CanvasGradient, stops: readonly Stop[]): CanvasGradient {
  for (const [at, color] of stops) gradient.addColorStop(at, color);
  return gradient;
}

export function radial(ctx: Ctx, x: number, y: number, from: number, to: number, ...stops: Stop[]): CanvasGradient {
  return withStops(ctx.createRadialGradient(x, y, from, x, y, to), stops);
}

export function linear(ctx: Ctx, x0: number, y0: number, x1: number, y1: number, ...stops: Stop[]): CanvasGradient {
  return withStops(ctx.createLinearGradient(x0, y0, x1, y1), stops);
}

export function fillEllipse(
  ctx: Ctx,
  fill: string | CanvasGradient,
  x: number,
  y: number,
  rx: number,
  ry: number,
  turn = 0,
): void {
  ctx.fillStyle = fill;
  ctx.beginPath();
  ctx.ellipse(x, y, rx, ry, turn, 0, 2 * Math.PI);
  ctx.fill();
}

export function fillRect(
  ctx: Ctx,
  fill: string | CanvasGradient,
  x: number,
  y: number,
  width: number,
  height: number,
): void {
  ctx.fillStyle = fill;
  ctx.fillRect(x, y, width, height);
}

/** Light that fades out around a point. */
export function fillLight(
  ctx: Ctx,
  color: string,
  strength: number,
  x: number,
  y: number,
  from: number,
  r: number,
): void {
  const light = radial(ctx, x, y, from, r, [0, rgbaOf(color, strength)], [1, rgbaOf(color, 0)]);
  fillRect(ctx, light, x - r, y - r, 2 * r, 2 * r);
}

/** A glint of light: two crossed beams that keep to the grain. */
export function fillGlint(ctx: Ctx, color: string, x: number, y: number, r: number): void {
  const half = snap(r);
  if (half <= 0) return;
  const [cx, cy] = [snap(x), snap(y)];
  ctx.fillStyle = color;
  ctx.fillRect(cx - half, cy, 2 * half + GRAIN, GRAIN);
  ctx.fillRect(cx, cy - half, GRAIN, half);
  ctx.fillRect(cx, cy + GRAIN, GRAIN, half);
}

/** What a small disc is in the grain: a square, in the context's colour. */
export function fillCrumb(ctx: Ctx, x: number, y: number, r: number): void {
  const side = Math.max(GRAIN, snap(2 * r));
  ctx.fillRect(snap(x - side / 2), snap(y - side / 2), side, side);
}

/** Copies a soft light into a box. Sets the opacity back to full. */
export function drawGlow(
  ctx: Ctx,
  color: string,
  radius: number,
  alpha: number,
  x: number,
  y: number,
  width: number,
  height = width,
): void {
  ctx.globalAlpha = alpha;
  ctx.drawImage(glowSprite(color, radius), x, y, width, height);
  ctx.globalAlpha = 1;
}
