/** Packs crops of many creatures into one picture, and measures each with the game's own functions. */
import { contentBoxOf, lowestRow, type Strip } from "../../../src/sprites/pixels";
import type { AnimRow, AtlasEntry } from "../../../src/sprites/rows";
import type { Drawing } from "./png";

export interface Crop {
  key: string;
  drawing: Drawing;
  /** Where the crop begins in its drawing. */
  from: { x: number; y: number };
  /** Its place in the atlas comes with the packing. */
  entry: AtlasEntry;
}

interface Atlas {
  w: number;
  h: number;
  bytes: Uint8Array;
  entries: Record<string, AtlasEntry>;
}

const WIDTH = 1024;
/** Between crops, so that none shows at another's edge when drawn smoothly. */
const GAP = 1;

/** One row of a sheet, as the game reads it. */
export function stripOfSheet({ w: across, pixels }: Drawing, [w, h, durations]: AnimRow, row = 0): Strip {
  const part = pixels.subarray(row * h * across, (row + 1) * h * across);
  return { w, h, frames: durations.length, alpha: part.map((pixel) => (pixel ? 255 : 0)) };
}

/** The first frame of an Idle sheet, cut to what is drawn. */
export function thumbCrop(key: string, drawing: Drawing, idle: AnimRow): Crop | null {
  const [w, h] = idle;
  const strip = stripOfSheet(drawing, idle);
  const first = new Uint8Array(w * h);
  for (let y = 0; y < h; y++) first.set(strip.alpha.subarray(y * drawing.w, y * drawing.w + w), y * w);
  const crop = contentBoxOf({ w, h, frames: 1, alpha: first });
  const box = contentBoxOf(strip);
  if (!crop || !box) return null;
  const left = crop.cx - crop.w / 2;
  const top = crop.cy - crop.h / 2;
  return {
    key,
    drawing,
    from: { x: left + w / 2, y: top + h / 2 },
    entry: [0, 0, crop.w, crop.h, left, top, w, h, lowestRow(strip, 0), box.cx, box.cy, box.w, box.h],
  };
}

export function portraitCrop(key: string, drawing: Drawing): Crop {
  const { w, h } = drawing;
  return { key, drawing, from: { x: 0, y: 0 }, entry: [0, 0, w, h, -w / 2, -h / 2, w, h, null, 0, 0, w, h] };
}

function copy({ drawing, from, entry }: Crop, bytes: Uint8Array): void {
  const { pixels, colours } = drawing;
  const [left, top, w, h] = entry;
  for (let y = 0; y < h; y++) {
    for (let x = 0; x < w; x++) {
      const colour = 3 * pixels[(from.y + y) * drawing.w + from.x + x];
      if (!colour) continue;
      const at = 4 * ((top + y) * WIDTH + left + x);
      bytes[at] = colours[colour];
      bytes[at + 1] = colours[colour + 1];
      bytes[at + 2] = colours[colour + 2];
      bytes[at + 3] = 255;
    }
  }
}

/** In rows, the highest first. */
export function packAtlas(crops: Crop[]): Atlas {
  let [x, y, rowHeight] = [0, 0, 0];
  for (const { entry } of crops.toSorted((a, b) => b.entry[3] - a.entry[3])) {
    const [, , w, h] = entry;
    if (x + w > WIDTH) {
      y += rowHeight + GAP;
      [x, rowHeight] = [0, 0];
    }
    entry[0] = x;
    entry[1] = y;
    x += w + GAP;
    rowHeight = Math.max(rowHeight, h);
  }
  const atlas = { w: WIDTH, h: Math.max(1, y + rowHeight), entries: {} as Record<string, AtlasEntry> };
  const bytes = new Uint8Array(4 * atlas.w * atlas.h);
  for (const crop of crops) {
    copy(crop, bytes);
    atlas.entries[crop.key] = crop.entry;
  }
  return { ...atlas, bytes };
}
