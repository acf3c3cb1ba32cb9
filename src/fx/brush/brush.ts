/** Shapes with their colour in one call. The opacity goes into the colour, so it adds to whatever the context has. */
import { rgba } from "../../core/colours";

type Ctx = CanvasRenderingContext2D;

const TURN = 2 * Math.PI;
/** Finer steps of opacity than anybody sees, few enough to keep every text. */
const STEPS = 64;
const inks = new Map<string, string[]>();

export function ink(color: string, alpha: number): string {
  const step = Math.round(STEPS * Math.min(1, Math.max(0, alpha)));
  let texts = inks.get(color);
  if (!texts) {
    texts = [];
    inks.set(color, texts);
  }
  texts[step] ??= rgba(color, step / STEPS);
  return texts[step];
}

export function fillDisc(ctx: Ctx, x: number, y: number, r: number, color: string, alpha = 1): void {
  ctx.fillStyle = ink(color, alpha);
  ctx.beginPath();
  ctx.arc(x, y, Math.max(0, r), 0, TURN);
  ctx.fill();
}

export function fillOval(
  ctx: Ctx,
  x: number,
  y: number,
  rx: number,
  ry: number,
  color: string,
  alpha = 1,
  turn = 0,
): void {
  ctx.fillStyle = ink(color, alpha);
  ctx.beginPath();
  ctx.ellipse(x, y, Math.max(0, rx), Math.max(0, ry), turn, 0, TURN);
  ctx.fill();
}

/** A pixel of that size around a point. */
export function fillDot(ctx: Ctx, x: number, y: number, size: number, color: string, alpha = 1): void {
  ctx.fillStyle = ink(color, alpha);
  ctx.fillRect(x - size / 2, y - size / 2, size, size);
}

export function strokeCircle(ctx: Ctx, x: number, y: number, r: number, color: string, alpha: number, width = 1): void {
  ctx.beginPath();
  ctx.arc(x, y, Math.max(0, r), 0, TURN);
  strokePath(ctx, color, alpha, width);
}

/** `points` are x, y, x, y … */
export function strokeLine(ctx: Ctx, points: readonly number[], color: string, alpha: number, width = 1): void {
  ctx.beginPath();
  for (let i = 0; i < points.length; i += 2) ctx.lineTo(points[i], points[i + 1]);
  strokePath(ctx, color, alpha, width);
}

export function strokePath(ctx: Ctx, color: string, alpha: number, width = 1): void {
  ctx.strokeStyle = ink(color, alpha);
  ctx.lineWidth = width;
  ctx.stroke();
}

/** 0 up to `lo`, 1 from `hi` on, and a soft slope between. */
export function smooth(v: number, lo: number, hi: number): number {
  const x = Math.min(1, Math.max(0, (v - lo) / (hi - lo)));
  return x * x * (3 - 2 * x);
}

/** A flame that stands on a point, with a brighter one inside. */
export function tongue(
  ctx: Ctx,
  x: number,
  y: number,
  height: number,
  half: number,
  lean: number,
  outer: string,
  inner: string,
): void {
  ctx.fillStyle = outer;
  ctx.beginPath();
  ctx.moveTo(x - half, y);
  ctx.quadraticCurveTo(x - 0.9 * half + 0.4 * lean, y - 0.55 * height, x + lean, y - height);
  ctx.quadraticCurveTo(x + 0.9 * half + 0.4 * lean, y - 0.55 * height, x + half, y);
  ctx.fill();
  ctx.fillStyle = inner;
  ctx.beginPath();
  ctx.moveTo(x - 0.5 * half, y);
  ctx.quadraticCurveTo(x - 0.4 * half + 0.3 * lean, y - 0.4 * height, x + 0.8 * lean, y - 0.62 * height);
  ctx.quadraticCurveTo(x + 0.4 * half + 0.3 * lean, y - 0.4 * height, x + 0.5 * half, y);
  ctx.fill();
}
