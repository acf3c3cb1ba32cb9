/** Where things lie in the panel in which players dress up. */
import type { Rect } from "../../game/game";
import type { WornKind } from "./options";

/**
 * Content keeps 24 from the sides, so it runs from 186 to 838, where the Market button ends too.
 */
export const PANEL: Rect = { x: 162, y: 54, w: 700, h: 420 };
export const CLOSE: Rect = { x: 432, y: 428, w: 160, h: 32 };
export const MARKET: Rect = { x: 688, y: 428, w: 150, h: 32 };

const PAGE_ROWS = 3;
const GAP = 10;

export const tabRect = (place: number): Rect => ({ x: 186 + 132 * place, y: 100, w: 124, h: 28 });

export const columnsOf = (kind: WornKind): number => (kind === "avatar" ? 6 : 4);
export const pageSize = (kind: WornKind): number => PAGE_ROWS * columnsOf(kind);

/**
 * Place 7 among the frames is column 3 of row 1, at x 684 and y 232. A third row ends at 402,
 * clear of the buttons at 428.
 */
export function cellRect(kind: WornKind, place: number): Rect {
  const columns = columnsOf(kind);
  const w = kind === "avatar" ? 101 : 156;
  const [column, row] = [place % columns, Math.floor(place / columns)];
  return { x: 186 + column * (w + GAP), y: 142 + 90 * row, w, h: 80 };
}
