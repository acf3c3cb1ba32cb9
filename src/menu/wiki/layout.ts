/** Where everything of the encyclopedia's two screens lies. */
import type { Rect } from "../../game/game";
import { G } from "../../namespace";

export const CARD = { w: 232, h: 218, band: 128 };
export const UPPER_CARDS = 4;

/** Each lower card hangs between two upper ones. */
export function cardRect(index: number): Rect {
  const { w, h } = CARD;
  if (index < UPPER_CARDS) return { x: 24 + 248 * index, y: 58, w, h };
  // Card 4 is centred at 148 + 116 = 264, the middle of the gap between card 0, which ends at 256,
  // and card 1, which begins at 272.
  return { x: 148 + 248 * (index - UPPER_CARDS), y: 290, w, h };
}

export const LIST: Rect = { x: 384, y: 56, w: 500, h: 460 };
export const GRID: Rect = { x: 394, y: 67, w: 474, h: 435 };
export const COLUMNS = 8;
export const TILE = 54;
export const GAP = 6;
/**
 * Eight tiles fill the grid's width exactly: 7 × 60 + 54 = 474, so GRID.w, COLUMNS, TILE and GAP
 * have to change together.
 */
export const PITCH = TILE + GAP;
export const GRID_BAR: Rect = { x: 873, y: GRID.y, w: 5, h: GRID.h };

/**
 * The last row has no gap below it: 9 pages make 2 rows, 120 − 6 = 114. No pages give −6, which
 * lastScroll raises to 0.
 */
export const gridHeight = (count: number): number => Math.ceil(count / COLUMNS) * PITCH - GAP;
export const lastScroll = (count: number): number => Math.max(0, gridHeight(count) - GRID.h);

export const tileRect = (index: number, scroll: number): Rect => ({
  x: GRID.x + PITCH * (index % COLUMNS),
  y: GRID.y + PITCH * Math.floor(index / COLUMNS) - scroll,
  w: TILE,
  h: TILE,
});

const FILTERS = { ...LIST, x: 892, w: 116, gap: 3, most: 30 };

/** So many on a phone would be too low for a thumb: they stand in pairs, each with its name below its sign. */
export const inPairs = (count: number): boolean => G.Mobile.is && count > 12;

export function filterRect(index: number, count: number): Rect {
  const { x, y, w, gap, most } = FILTERS;
  if (inPairs(count)) {
    const half = (w - gap) / 2;
    // 16 filters make 8 rows: floor(463 / 8) − 3 = 54 high, below the cap of 60, and together they
    // take 453 of the 460 available.
    const high = Math.min(2 * most, Math.floor((FILTERS.h + gap) / Math.ceil(count / 2)) - gap);
    return { x: x + (half + gap) * (index % 2), y: y + (high + gap) * Math.floor(index / 2), w: half, h: high };
  }
  // Up to 14 filters keep the full 30; 17 get floor(412 / 17) = 24, rounded down so that the
  // column does not outgrow the list.
  const h = Math.min(most, Math.floor((FILTERS.h - gap * (count - 1)) / count));
  return { x, y: y + (h + gap) * index, w, h };
}

export const DETAIL: Rect = { x: 16, y: 56, w: 356, h: 508 };
export const DETAIL_STAGE = 190;
export const DETAIL_TEXT: Rect = { x: 16, y: 260, w: 356, h: 252 };
export const DETAIL_HELP: Rect = { x: 30, y: 520, w: 328, h: 30 };
export const SEARCH: Rect = { x: 726, y: 528, w: 282, h: 36 };
