/**
 * Small pictures made pixel by pixel, in stage units: what stands and lies in a room. A shape says which points belong
 * to it, a picture asks it for the middle of each of its pixels, and light falls from the upper left by itself.
 */
import { page } from "../../core/page";
import { type Picture, painted } from "../../core/painting";
import type { Box } from "../../world/room/types";
import { parseRgb } from "./kit";

type Ctx = CanvasRenderingContext2D;

/** Stage units in a painted pixel: the grain of all that is drawn by hand in rooms. */
export const GRAIN = 2;

/** The points of an area, and the box outside of which there are none. */
export interface Shape extends Box {
  has(x: number, y: number): boolean;
}

export type Points = readonly (readonly number[])[];

/** Reads "x,y x,y …", and longer rows too. */
export const points = (text: string): Points => text.split(" ").map((point) => point.split(",").map(Number));

/** Everything that a test accepts; it may reach anywhere. */
export const where = (has: Shape["has"]): Shape => ({ x0: -Infinity, y0: -Infinity, x1: Infinity, y1: Infinity, has });

/** Half open, so that boxes side by side share no pixel. */
export const box = (x0: number, y0: number, width: number, height: number): Shape => ({
  x0,
  y0,
  x1: x0 + width,
  y1: y0 + height,
  has: (x, y) => x >= x0 && x < x0 + width && y >= y0 && y < y0 + height,
});

export const oval = (x: number, y: number, rx: number, ry: number): Shape => ({
  x0: x - rx,
  y0: y - ry,
  x1: x + rx,
  y1: y + ry,
  has: (px, py) => ((px - x) / rx) ** 2 + ((py - y) / ry) ** 2 <= 1,
});

export function poly(corners: Points): Shape {
  const xs = corners.map(([x]) => x);
  const ys = corners.map(([, y]) => y);
  return {
    x0: Math.min(...xs),
    y0: Math.min(...ys),
    x1: Math.max(...xs),
    y1: Math.max(...ys),
    has(px, py) {
      let inside = false;
      for (let i = 0, j = xs.length - 1; i < xs.length; j = i++) {
        const crosses = ys[i] > py !== ys[j] > py;
        if (crosses && px < ((xs[j] - xs[i]) * (py - ys[i])) / (ys[j] - ys[i]) + xs[i]) inside = !inside;
      }
      return inside;
    },
  };
}

/** A rod with round ends. */
export function rod(x0: number, y0: number, x1: number, y1: number, width: number): Shape {
  const [dx, dy] = [x1 - x0, y1 - y0];
  const length = dx * dx + dy * dy || 1;
  const r = width / 2;
  return {
    x0: Math.min(x0, x1) - r,
    y0: Math.min(y0, y1) - r,
    x1: Math.max(x0, x1) + r,
    y1: Math.max(y0, y1) + r,
    has(px, py) {
      const t = Math.min(1, Math.max(0, ((px - x0) * dx + (py - y0) * dy) / length));
      return (px - x0 - t * dx) ** 2 + (py - y0 - t * dy) ** 2 <= r * r;
    },
  };
}

/** The thinnest line without gaps: one pixel in each column, or in each row when it is steep. */
export function hair(x0: number, y0: number, x1: number, y1: number): Shape {
  const [dx, dy] = [x1 - x0, y1 - y0];
  const flat = Math.abs(dx) >= Math.abs(dy);
  const slope = (flat ? dy / dx : dx / dy) || 0;
  const near = (off: number): boolean => off > -GRAIN / 2 && off <= GRAIN / 2;
  return {
    x0: Math.min(x0, x1) - 1,
    y0: Math.min(y0, y1) - 1,
    x1: Math.max(x0, x1) + 1,
    y1: Math.max(y0, y1) + 1,
    has: (x, y) => near(flat ? y - y0 - slope * (x - x0) : x - x0 - slope * (y - y0)),
  };
}

export function any(...shapes: readonly Shape[]): Shape {
  return {
    x0: Math.min(...shapes.map(({ x0 }) => x0)),
    y0: Math.min(...shapes.map(({ y0 }) => y0)),
    x1: Math.max(...shapes.map(({ x1 }) => x1)),
    y1: Math.max(...shapes.map(({ y1 }) => y1)),
    has(x, y) {
      for (const shape of shapes) {
        if (x >= shape.x0 && x <= shape.x1 && y >= shape.y0 && y <= shape.y1 && shape.has(x, y)) return true;
      }
      return false;
    },
  };
}

export const thread = (through: Points): Shape =>
  any(...through.slice(1).map(([x, y], i) => hair(through[i][0], through[i][1], x, y)));

/** A line through all points. */
export const path = (through: Points, width: number): Shape =>
  any(...through.slice(1).map(([x, y], i) => rod(through[i][0], through[i][1], x, y, width)));

export const both = (one: Shape, other: Shape): Shape => ({
  x0: Math.max(one.x0, other.x0),
  y0: Math.max(one.y0, other.y0),
  x1: Math.min(one.x1, other.x1),
  y1: Math.min(one.y1, other.y1),
  has: (x, y) => one.has(x, y) && other.has(x, y),
});

export const without = (shape: Shape, hole: Shape): Shape => ({
  ...shape,
  has: (x, y) => shape.has(x, y) && !hole.has(x, y),
});

export const moved = (shape: Shape, dx: number, dy: number): Shape => ({
  x0: shape.x0 + dx,
  y0: shape.y0 + dy,
  x1: shape.x1 + dx,
  y1: shape.y1 + dy,
  has: (x, y) => shape.has(x - dx, y - dy),
});

/** Turned about the picture's origin, or another point. */
export function turned(shape: Shape, angle: number, cx = 0, cy = 0): Shape {
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
  const middleX = (shape.x0 + shape.x1) / 2 - cx;
  const middleY = (shape.y0 + shape.y1) / 2 - cy;
  const [x, y] = [cx + middleX * cos - middleY * sin, cy + middleX * sin + middleY * cos];
  const r = Math.hypot(shape.x1 - shape.x0, shape.y1 - shape.y0) / 2;
  return {
    x0: x - r,
    y0: y - r,
    x1: x + r,
    y1: y + r,
    has: (px, py) => shape.has(cx + (px - cx) * cos + (py - cy) * sin, cy - (px - cx) * sin + (py - cy) * cos),
  };
}

/** Keeps to the grain, so that pictures painted apart fit together. */
export const snap = (value: number): number => GRAIN * Math.round(value / GRAIN);

/** Pictures that are drawn only once share one surface, which is as large as the largest of them. */
const TABLE_W = 300;
const TABLE_H = 180;
let table: Ctx | null = null;

export class Pixels {
  readonly columns: number;
  readonly rows: number;
  /** Red, green, blue and opacity of each pixel. */
  readonly data: Uint8ClampedArray<ArrayBuffer>;

  /** `left` and `top` say where the picture begins, seen from its own origin. */
  constructor(
    readonly left: number,
    readonly top: number,
    readonly width: number,
    readonly height: number,
  ) {
    this.columns = width / GRAIN;
    this.rows = height / GRAIN;
    this.data = new Uint8ClampedArray(4 * this.columns * this.rows);
  }

  /** Visits the pixels whose middle lies in the shape. */
  private each(shape: Shape, paint: (at: number, x: number, y: number) => void): this {
    const { left, top, columns, rows } = this;
    const first = Math.max(0, Math.floor((shape.x0 - left) / GRAIN));
    const last = Math.min(columns - 1, Math.floor((shape.x1 - left) / GRAIN));
    const lowest = Math.min(rows - 1, Math.floor((shape.y1 - top) / GRAIN));
    for (let row = Math.max(0, Math.floor((shape.y0 - top) / GRAIN)); row <= lowest; row++) {
      const y = top + GRAIN * (row + 0.5);
      for (let column = first; column <= last; column++) {
        const x = left + GRAIN * (column + 0.5);
        if (shape.has(x, y)) paint(4 * (row * columns + column), x, y);
      }
    }
    return this;
  }

  fill(shape: Shape, color: string, alpha = 1): this {
    const { data } = this;
    const rgb = parseRgb(color);
    return this.each(shape, (at) => {
      const below = (data[at + 3] / 255) * (1 - alpha);
      const whole = alpha + below;
      for (let i = 0; i < 3; i++) data[at + i] = (rgb[i] * alpha + data[at + i] * below) / whole;
      data[at + 3] = 255 * whole;
    });
  }

  private tone(at: number, k: number): void {
    const { data } = this;
    for (let i = at; i < at + 3; i++) data[i] = k > 0 ? data[i] + (255 - data[i]) * k : data[i] * (1 + k);
  }

  /** Lightens what is painted by k, or darkens it by −k. */
  shade(shape: Shape, k: number): this {
    return this.each(shape, (at) => this.tone(at, k));
  }

  /** A body of its own: its upper and left rims catch the light, the others lie in the shade. */
  solid(shape: Shape, color: string, relief = 0.22): this {
    this.fill(shape, color);
    return this.each(shape, (at, x, y) => {
      if (!shape.has(x, y - GRAIN) || !shape.has(x - GRAIN, y)) this.tone(at, relief);
      else if (!shape.has(x, y + GRAIN) || !shape.has(x + GRAIN, y)) this.tone(at, -relief);
    });
  }

  /** Unevenness: `chance` gives each pixel a number from 0 to 1, half of which leaves it as it is. */
  grit(shape: Shape, strength: number, chance: (column: number, row: number) => number): this {
    return this.each(shape, (at, x, y) => {
      const value = chance(Math.floor(x / GRAIN), Math.floor(y / GRAIN));
      if (value < 0.25) this.tone(at, -strength);
      else if (value > 0.78) this.tone(at, strength);
    });
  }

  /** A line around everything painted so far. */
  outline(color: string, alpha = 1): this {
    const { data, columns, rows } = this;
    const painted = Array.from({ length: columns * rows }, (_, i) => data[4 * i + 3] > 127);
    const edge = (column: number, row: number): boolean =>
      (column > 0 && painted[row * columns + column - 1]) ||
      (column < columns - 1 && painted[row * columns + column + 1]) ||
      (row > 0 && painted[(row - 1) * columns + column]) ||
      (row < rows - 1 && painted[(row + 1) * columns + column]);
    const [r, g, b] = parseRgb(color);
    for (let i = 0; i < painted.length; i++) {
      if (!painted[i] && edge(i % columns, Math.floor(i / columns))) data.set([r, g, b, 255 * alpha], 4 * i);
    }
    return this;
  }

  private putOn(ctx: Ctx | null): void {
    ctx?.putImageData(new ImageData(this.data, this.columns, this.rows), 0, 0);
  }

  /** The picture to keep. */
  surface(): Picture {
    return painted(this.columns, this.rows, (ctx) => this.putOn(ctx));
  }

  /** Draws the picture once, with its origin at x, y. */
  stamp(ctx: Ctx, x: number, y: number): void {
    const { columns, rows, width, height } = this;
    // Kept in plain memory: writing pixels to a canvas of the graphics card takes a millisecond each time.
    table ??= page.surface(TABLE_W, TABLE_H).getContext("2d", { willReadFrequently: true });
    if (!table) return;
    this.putOn(table);
    ctx.imageSmoothingEnabled = false;
    ctx.drawImage(table.canvas, 0, 0, columns, rows, snap(x) + this.left, snap(y) + this.top, width, height);
  }
}
