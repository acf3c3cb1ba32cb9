/**
 * Shapes in the rooms' coarse pixels, for what is drawn among the creatures, where no layer brings everything into its
 * grain. They keep to whole units and not to the room's grid, so that they move as smoothly as the creatures do.
 */
import type { Picture } from "../../core/painting";
import { GRAIN, snap } from "../room/pixels";
import { paintPixels } from "./pixels";

type Ctx = CanvasRenderingContext2D;

const TURN = 2 * Math.PI;
const MOST_OVALS = 300;
const ovals = new Map<string, Picture>();

function drawOval(ctx: Ctx, x: number, y: number, rx: number, ry: number, color: string): void {
  const columns = Math.max(1, Math.round((2 * rx) / GRAIN));
  const rows = Math.max(1, Math.round((2 * ry) / GRAIN));
  const key = `${columns}x${rows}${color}`;
  let oval = ovals.get(key);
  if (!oval) {
    if (ovals.size >= MOST_OVALS) ovals.clear();
    oval = paintPixels(columns, rows, (column, row) =>
      Math.hypot((2 * column + 1) / columns - 1, (2 * row + 1) / rows - 1) <= 1 ? color : null,
    );
    ovals.set(key, oval);
  }
  const [w, h] = [columns * GRAIN, rows * GRAIN];
  ctx.drawImage(oval, Math.round(x - w / 2), Math.round(y - h / 2), w, h);
}

export const drawDisc = (ctx: Ctx, x: number, y: number, r: number, color: string): void =>
  drawOval(ctx, x, y, r, r, color);

/** Squares along an ellipse, in the context's colour: a ring, or a part of one. */
export function dotRing(
  ctx: Ctx,
  x: number,
  y: number,
  rx: number,
  ry: number,
  { side = GRAIN, gap = GRAIN, from = 0, to = TURN } = {},
): void {
  const length = (Math.abs(to - from) * (rx + ry)) / 2;
  const count = Math.max(4, Math.round(length / (side + gap)));
  const [left, top] = [Math.round(x - side / 2), Math.round(y - side / 2)];
  for (let i = 0; i < count; i++) {
    const angle = from + ((to - from) * i) / count;
    ctx.fillRect(left + snap(rx * Math.cos(angle)), top + snap(ry * Math.sin(angle)), side, side);
  }
}

/** The same along a line. */
export function dotLine(
  ctx: Ctx,
  x0: number,
  y0: number,
  x1: number,
  y1: number,
  { side = GRAIN, gap = GRAIN, offset = 0 } = {},
): void {
  const length = Math.hypot(x1 - x0, y1 - y0);
  const step = side + gap;
  const [left, top] = [Math.round(x0 - side / 2), Math.round(y0 - side / 2)];
  for (let at = ((offset % step) + step) % step; at < length; at += step) {
    const k = at / length;
    ctx.fillRect(left + snap((x1 - x0) * k), top + snap((y1 - y0) * k), side, side);
  }
}
