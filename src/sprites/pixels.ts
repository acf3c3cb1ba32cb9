/**
 * Measures frames by their opaque pixels: where the body is, where it begins and ends. The game and the generator share
 * these functions, so their numbers agree.
 */
import type { AnimDef } from "./rows";

/** In frame pixels, from the frame's centre. */
export interface BodyEllipse {
  ox: number;
  oy: number;
  rx: number;
  ry: number;
}

/** Centre and size of what is drawn, in frame pixels from the frame's centre. */
export interface ContentBox {
  cx: number;
  cy: number;
  w: number;
  h: number;
}

/** One row of a sheet, an animation's frames side by side: its opacity, 0 to 255, one value for each frame pixel. */
export interface Strip {
  /** Frame size. */
  w: number;
  h: number;
  frames: number;
  alpha: Uint8Array;
}

/** The ellipses around one frame's body. */
export interface Body {
  tight: BodyEllipse;
  loose: BodyEllipse;
}

/** The part of every frame in which a row draws anything, in frame pixels from the frame's corner. */
export interface DrawnPart {
  x: number;
  y: number;
  w: number;
  h: number;
}

/** Alpha above which a pixel counts for each measure. */
const BODY = 64;
const EDGE = 40;
const CONTENT = 24;
const FEWEST_PIXELS = 12;
const MARGIN = 2;

type SheetDef = Pick<AnimDef, "w" | "h" | "frames" | "res">;

/** Sheets in a form's own folder may be drawn larger than their frames say. */
export function sheetScale(def: SheetDef, width: number): number {
  return def.res ? Math.max(1, Math.round(width / (def.w * def.frames))) : 1;
}

export function sheetRows(def: SheetDef, height: number, scale: number): number {
  return Math.max(1, Math.round(height / (def.h * scale)));
}

/** Facings have rows of their own on sheets of eight; every other sheet shows its first row. */
export function rowOf(rows: number, dir: number): number {
  return rows >= 8 ? Math.trunc(dir) % rows : 0;
}

/** Takes each pixel from the middle of its cell of a row's RGBA bytes. */
export function stripOf({ w, h, frames }: SheetDef, scale: number, bytes: Uint8ClampedArray, width: number): Strip {
  const across = w * frames;
  const alpha = new Uint8Array(across * h);
  const middle = scale >> 1;
  const columns = Math.min(across, Math.ceil((width - middle) / scale));
  for (let y = 0; y < h; y++) {
    let from = ((y * scale + middle) * width + middle) * 4 + 3;
    for (let x = 0; x < columns; x++, from += 4 * scale) alpha[y * across + x] = bytes[from];
  }
  return { w, h, frames, alpha };
}

/** Trims a share of the mass from either end. */
function span(counts: Uint32Array, trimmed: number): [start: number, end: number] {
  let start = 0;
  for (let sum = counts[0]; sum < trimmed; sum += counts[start]) start++;
  let last = counts.length - 1;
  for (let sum = counts[last]; sum < trimmed; sum += counts[last]) last--;
  return [start, last + 1];
}

function ellipse(columns: Uint32Array, lines: Uint32Array, mass: number, trim: number, widen: number): BodyEllipse {
  const [x0, x1] = span(columns, mass * trim);
  const [y0, y1] = span(lines, mass * trim);
  return {
    ox: (x0 + x1) / 2 - columns.length / 2,
    oy: (y0 + y1) / 2 - lines.length / 2,
    rx: Math.max(2, ((x1 - x0) / 2) * widen),
    ry: Math.max(2, ((y1 - y0) / 2) * widen),
  };
}

/** By mass: a bounding box would count each ear and tail. Null for a frame with hardly a pixel. */
export function bodyOf({ w, h, frames, alpha }: Strip, frame: number): Body | null {
  const columns = new Uint32Array(w);
  const lines = new Uint32Array(h);
  let mass = 0;
  for (let y = 0; y < h; y++) {
    const line = (y * frames + frame) * w;
    for (let x = 0; x < w; x++) {
      if (alpha[line + x] <= BODY) continue;
      columns[x]++;
      lines[y]++;
      mass++;
    }
  }
  if (mass < FEWEST_PIXELS) return null;
  return { tight: ellipse(columns, lines, mass, 0.06, 1), loose: ellipse(columns, lines, mass, 0.02, 1.1) };
}

/** Null without any. */
export function meanBody(bodies: Body[]): Body | null {
  if (!bodies.length) return null;
  const mean = (kind: keyof Body, field: keyof BodyEllipse) =>
    bodies.reduce((sum, body) => sum + body[kind][field], 0) / bodies.length;
  const average = (kind: keyof Body): BodyEllipse => ({
    ox: mean(kind, "ox"),
    oy: mean(kind, "oy"),
    rx: mean(kind, "rx"),
    ry: mean(kind, "ry"),
  });
  return { tight: average("tight"), loose: average("loose") };
}

/** The first opaque row of each of a frame's columns, −1 where there is none. */
export function columnTops({ w, h, frames, alpha }: Strip, frame: number): Int16Array {
  const tops = new Int16Array(w).fill(-1);
  for (let x = 0; x < w; x++) {
    for (let y = 0; y < h && tops[x] < 0; y++) if (alpha[(y * frames + frame) * w + x] > EDGE) tops[x] = y;
  }
  return tops;
}

/** From the frame's centre, positive below it; null for an empty frame. */
export function lowestRow({ w, h, frames, alpha }: Strip, frame: number): number | null {
  for (let y = h - 1; y >= 0; y--) {
    const line = (y * frames + frame) * w;
    for (let x = 0; x < w; x++) if (alpha[line + x] > EDGE) return y - h / 2;
  }
  return null;
}

/** Around all frames together; `x1` is below 0 where nothing counts. */
function boundsOf(
  { w, h, frames, alpha }: Strip,
  threshold: number,
): { x0: number; y0: number; x1: number; y1: number } {
  let [x0, y0, x1, y1] = [w, h, -1, -1];
  for (let y = 0; y < h; y++) {
    for (let i = 0; i < w * frames; i++) {
      if (alpha[y * w * frames + i] <= threshold) continue;
      const x = i % w;
      if (x < x0) x0 = x;
      if (x > x1) x1 = x;
      if (y < y0) y0 = y;
      y1 = y;
    }
  }
  return { x0, y0, x1, y1 };
}

export function contentBoxOf(strip: Strip): ContentBox | null {
  const { x0, y0, x1, y1 } = boundsOf(strip, CONTENT);
  if (x1 < 0) return null;
  return { cx: (x0 + x1 + 1 - strip.w) / 2, cy: (y0 + y1 + 1 - strip.h) / 2, w: x1 - x0 + 1, h: y1 - y0 + 1 };
}

/**
 * Frames are mostly air, and painting air takes as long as painting a creature. The same part serves all frames, with even
 * edges and a clear margin, so that no pixel column changes its width from frame to frame at a scale of 2.5.
 */
export function drawnPart(strip: Strip): DrawnPart {
  const { x0, y0, x1, y1 } = boundsOf(strip, 0);
  const even = (value: number) => value & ~1;
  const x = Math.max(0, even(x0 - MARGIN));
  const y = Math.max(0, even(y0 - MARGIN));
  return {
    x,
    y,
    w: Math.max(1, Math.min(strip.w, even(x1 + 2 + MARGIN)) - x),
    h: Math.max(1, Math.min(strip.h, even(y1 + 2 + MARGIN)) - y),
  };
}
