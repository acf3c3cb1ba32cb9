/** Sheets with a thin line around everybody in them, for those who must stand out from the ground they stand on. */
import { discard, type Picture as Painted, painted } from "../core/painting";
import { extend, G } from "../namespace";
import type { Pixels } from "./decoding";
import type { Sprites } from "./sprites";

export interface SpriteEdges {
  /**
   * A kept copy of the sheet with edges of that colour, one pixel of its art wide. A hollow one has nothing but the edges.
   */
  edged(sheet: Pixels, colour: string, pixel: number, hollow?: boolean): Painted;
  /** Gives up all copies of the sheet at once: the browser would keep them until it next tidies up. */
  dropEdged(sheet: Pixels): void;
}

declare module "./sprites" {
  interface Sprites extends SpriteEdges {}
}

const MOST_SHEETS = { phone: 60, desk: 160 };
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

export function setupSpriteEdges(): void {
  const sheets = new Map<Pixels, Map<string, Painted>>();
  const most = G.Mobile.is ? MOST_SHEETS.phone : MOST_SHEETS.desk;
  let count = 0;

  extend<Sprites, SpriteEdges>(G.Sprites, {
    edged(sheet, colour, pixel, hollow = false) {
      const key = hollow ? `${colour} hollow` : colour;
      const known = sheets.get(sheet)?.get(key);
      if (known) return known;
      if (count >= most) {
        const [oldest] = sheets.keys();
        G.Sprites.dropEdged(oldest);
      }
      count++;
      const made = paintEdged(sheet, colour, pixel, hollow);
      const ofSheet = sheets.get(sheet) ?? new Map<string, Painted>();
      sheets.set(sheet, ofSheet.set(key, made));
      return made;
    },

    dropEdged(sheet) {
      const copies = sheets.get(sheet);
      if (!copies) return;
      sheets.delete(sheet);
      count -= copies.size;
      copies.forEach(discard);
    },
  });
}
