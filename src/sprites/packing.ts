/**
 * Frames are mostly air. Of a decoded sheet only the part of them is kept in which somebody is drawn, side by side: a
 * quarter of its pixels.
 */
import { type Picture as Painted, painted } from "../core/painting";
import type { Pixels } from "./decoding";
import { type DrawnPart, drawnPart, type Strip, sheetRows, sheetScale, stripOf } from "./pixels";
import type { Picture } from "./queue";
import { readPainted } from "./read-back";
import type { AnimDef } from "./rows";

/** The part that is kept of every frame of a row. */
interface Cut extends DrawnPart {
  /** Where the row begins in what is kept, in frame pixels. */
  top: number;
}

export interface Layout {
  /** Sheet pixels for a frame pixel. */
  scale: number;
  /** By row. */
  cuts: Cut[];
}

type Size = { width: number; height: number };

/** Of a sheet that is kept as it came. */
function wholeLayout(def: AnimDef, { width, height }: Size): Layout {
  const scale = sheetScale(def, width);
  const cuts = Array.from({ length: sheetRows(def, height, scale) }, (_, row) => ({
    x: 0,
    y: 0,
    w: def.w,
    h: def.h,
    top: row * def.h,
  }));
  return { scale, cuts };
}

export const layoutOf = (sheet: Picture, def: AnimDef, pixels: Size): Layout =>
  (sheet.layout ??= wholeLayout(def, pixels));

/** A row's frames are read back lying on top of each other, which takes a tenth of the time. */
function packedLayout(def: AnimDef, sheet: Pixels): Layout {
  const { scale, cuts } = wholeLayout(def, sheet);
  const w = def.w * scale;
  const h = def.h * scale;
  let top = 0;
  const packed = cuts.map((_, row) => {
    const { data } = readPainted(w, h, (ctx) => {
      for (let i = 0; i < def.frames; i++) ctx.drawImage(sheet, i * w, row * h, w, h, 0, 0, w, h);
    });
    const cut = { ...drawnPart(stripOf({ ...def, frames: 1 }, scale, data, w)), top };
    top += cut.h;
    return cut;
  });
  return { scale, cuts: packed };
}

function paintPacked({ w, h, frames }: AnimDef, { scale, cuts }: Layout, sheet: Pixels): Painted {
  const across = frames * Math.max(...cuts.map((cut) => cut.w));
  const down = cuts.reduce((sum, cut) => sum + cut.h, 0);
  return painted(across * scale, down * scale, (ctx) => {
    cuts.forEach((cut, row) => {
      const [cutW, cutH] = [cut.w * scale, cut.h * scale];
      for (let i = 0; i < frames; i++) {
        const [x, y] = [(i * w + cut.x) * scale, (row * h + cut.y) * scale];
        ctx.drawImage(sheet, x, y, cutW, cutH, i * cutW, cut.top * scale, cutW, cutH);
      }
    });
  });
}

/** What to keep of a sheet; null where its pixels can't be read. It was packed before if its layout is known. */
export function packed(def: AnimDef, sheet: Pixels, known?: Layout): { pixels: Painted; layout: Layout } | null {
  try {
    const layout = known ?? packedLayout(def, sheet);
    return { pixels: paintPacked(def, layout, sheet), layout };
  } catch {
    return null;
  }
}

/** A row's kept parts, each back in its place in its frame. */
export function unpacked(kept: Strip, { x, y }: Cut, { w, h, frames }: AnimDef): Strip {
  const alpha = new Uint8Array(w * frames * h);
  for (let line = 0; line < kept.h; line++) {
    for (let i = 0; i < frames; i++) {
      const from = (line * frames + i) * kept.w;
      alpha.set(kept.alpha.subarray(from, from + kept.w), ((y + line) * frames + i) * w + x);
    }
  }
  return { w, h, frames, alpha };
}
