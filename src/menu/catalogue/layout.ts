/** Where the catalogue's controls lie, in stage units. */
import type { Rect } from "../../game/game";

/**
 * Holds the catalogue's fixed rectangles and works out those that come in rows. Regions share a
 * column and ownership chips a row, both by count, while the variants have fixed places, numbered
 * from 1.
 */
export const PARTS = {
  completion: { x: 23, y: 53, w: 122, h: 11 },
  search: { x: 631, y: 53, w: 356, h: 22 },
  card: { x: 631, y: 80, w: 356, h: 467 },
  heart: { x: 941, y: 88, w: 34, h: 30 },
  costume: { x: 943, y: 136, w: 34, h: 34 },
  plain: { x: 943, y: 174, w: 34, h: 34 },
  shiny: { x: 943, y: 212, w: 34, h: 34 },
  action: { x: 645, y: 493, w: 328, h: 40 },
} satisfies Record<string, Rect>;

/** The creature's own picture, at the top of its card. */
export const BAND_H = 176;

const REGIONS = { x: 23, y: 68, w: 122, h: 498, most: 44, gap: 4 };
const CHIPS = { x: 157, y: 53, w: 462, h: 22, gap: 4 };

export function regionRect(i: number, count: number): Rect {
  const { x, y, w, h, most, gap } = REGIONS;
  // Rounded down so the column never outgrows its height: 11 regions leave (498 - 40) / 11, so 41
  // each, while 10 would allow 46 and are held to 44.
  const side = Math.min(most, Math.floor((h - gap * (count - 1)) / count));
  return { x, y: y + (side + gap) * i, w, h: side };
}

export function ownershipRect(i: number, count: number): Rect {
  const { x, y, w, h, gap } = CHIPS;
  const side = (w - gap * (count - 1)) / count;
  return { x: x + (side + gap) * i, y, w: side, h };
}

export const VARIANTS = [1, 2, 3, 4, 5, 6] as const;

/**
 * Six squares span 709 to 909, centred on 809, the card's middle.
 */
export const variantRect = (variant: number): Rect => ({ x: 709 + 34 * (variant - 1), y: 444, w: 30, h: 30 });
