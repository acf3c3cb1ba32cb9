/** A small grid of pixels that pictures of the world are painted on, in code. It knows no page: `toSurface` does. */
import { shade } from "../core/colours";
import type { Picture } from "../core/painting";
import { paintPixels } from "../fx/brush/pixels";

/** The size of props. */
export const ART_W = 32;
export const ART_H = 28;

/** A grid of pixels to be painted; empty where nothing is. */
export class Art {
  readonly w: number;
  readonly h: number;
  readonly pixels: (string | null)[];

  constructor(w = ART_W, h = ART_H) {
    this.w = w;
    this.h = h;
    this.pixels = new Array(w * h).fill(null);
  }

  at(x: number, y: number): string | null {
    return x >= 0 && y >= 0 && x < this.w && y < this.h ? this.pixels[y * this.w + x] : null;
  }

  dot(x: number, y: number, colour: string | null): void {
    if (x >= 0 && y >= 0 && x < this.w && y < this.h) this.pixels[y * this.w + x] = colour;
  }

  /** Both ends included. */
  row(x0: number, x1: number, y: number, colour: string): void {
    for (let x = x0; x <= x1; x++) this.dot(x, y, colour);
  }

  column(x: number, y0: number, y1: number, colour: string): void {
    for (let y = y0; y <= y1; y++) this.dot(x, y, colour);
  }

  rect(x0: number, y0: number, x1: number, y1: number, colour: string): void {
    for (let y = y0; y <= y1; y++) this.row(x0, x1, y, colour);
  }

  line(x0: number, y0: number, x1: number, y1: number, colour: string): void {
    const steps = Math.max(Math.abs(x1 - x0), Math.abs(y1 - y0), 1);
    for (let i = 0; i <= steps; i++) {
      this.dot(Math.round(x0 + ((x1 - x0) * i) / steps), Math.round(y0 + ((y1 - y0) * i) / steps), colour);
    }
  }

  ellipse(cx: number, cy: number, rx: number, ry: number, colour: string): void {
    for (let y = Math.ceil(cy - ry); y <= cy + ry; y++) {
      for (let x = Math.ceil(cx - rx); x <= cx + rx; x++) {
        if (((x - cx) / rx) ** 2 + ((y - cy) / ry) ** 2 <= 1) this.dot(x, y, colour);
      }
    }
  }

  /** Recolours what is already painted, and leaves the rest empty. */
  tint(x: number, y: number, k: number): void {
    const colour = this.at(x, y);
    if (colour) this.dot(x, y, shade(colour, k));
  }

  outline(colour: string): void {
    const painted = this.pixels.map(Boolean);
    const { w, h } = this;
    const has = (x: number, y: number): boolean => x >= 0 && x < w && y >= 0 && y < h && painted[y * w + x];
    for (let y = 0; y < h; y++) {
      for (let x = 0; x < w; x++) {
        if (!has(x, y) && (has(x - 1, y) || has(x + 1, y) || has(x, y - 1) || has(x, y + 1))) this.dot(x, y, colour);
      }
    }
  }
}

/** The picture itself, or its silhouette in one colour. */
export const toSurface = (art: Art, silhouette?: string): Picture =>
  paintPixels(art.w, art.h, (x, y) => art.at(x, y) && (silhouette ?? art.at(x, y)));
