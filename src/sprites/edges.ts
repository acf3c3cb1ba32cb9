/** Sheets with a thin line around everybody in them, for those who must stand out from the ground they stand on. */
import { discard, type Picture as Painted, painted } from "../core/painting";
import { letGo, type Pixels, pixelsOf } from "./decoding";
import { layoutOf } from "./packing";
import type { Look, Picture } from "./queue";
import type { AnimDef } from "./rows";

const SIDES = [
  [1, 0],
  [-1, 0],
  [0, 1],
  [0, -1],
] as const;

function paintEdged(sheet: Pixels, colour: string, pixel: number, hollow: boolean): Painted {
  const { width, height } = sheet;
  return painted(width, height, (ctx) => {
    for (const [x, y] of SIDES) ctx.drawImage(sheet, x * pixel, y * pixel);
    ctx.globalCompositeOperation = "source-in";
    ctx.fillStyle = colour;
    ctx.fillRect(0, 0, width, height);
    ctx.globalCompositeOperation = hollow ? "destination-out" : "source-over";
    ctx.drawImage(sheet, 0, 0);
  });
}

/**
 * A kept copy of the sheet with edges of that colour, one pixel of its art wide; a hollow one has nothing but the edges.
 * Null until the sheet is decoded, which stays as long: whoever has turned is measured by it.
 */
export function edgedPixels(sheet: Picture, def: AnimDef, colour: string, hollow = false): Pixels | null {
  const plain = pixelsOf(sheet);
  if (!plain) return null;
  const key = hollow ? `${colour} hollow` : colour;
  const known = sheet.edged?.get(key);
  if (known) {
    known.seen = sheet.seen;
    return known.pixels;
  }
  const pixels = paintEdged(plain, colour, layoutOf(sheet, def, plain).scale, hollow);
  sheet.edged ??= new Map();
  sheet.edged.set(key, { pixels, seen: sheet.seen });
  return pixels;
}

export function dropEdged({ edged }: Picture, isGone: (copy: Look<Painted>) => boolean = () => true): void {
  edged?.forEach((copy, key) => {
    if (!isGone(copy)) return;
    discard(copy.pixels);
    edged.delete(key);
  });
}

/** Of a picture that won't be drawn any more as it is. */
export function dropPixels(picture: Picture): void {
  dropEdged(picture);
  letGo(picture);
}
