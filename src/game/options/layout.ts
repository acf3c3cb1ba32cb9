/** Where everything on the options screen stands, in stage units: the same for clicks and for drawing. */
import { latinPx } from "../../hud/text/letters";
import { G } from "../../namespace";
import type { Rect } from "../game";
import type { OptionRow, SliderRow, SwitchRow } from "./tabs";

export const PANEL: Rect = { x: 206, y: 56, w: 802, h: 460 };
export const RESET: Rect = { x: 16, y: 409, w: 178, h: 36 };

const TAB = { x: 16, y: 56, w: 178, h: 52, step: 58 };
const COLUMN = { first: 220, step: 395, w: 379 };
const ROW = { top: 68, gap: 4, tallest: 64, inside: PANEL.h - 20 };
/** The language has a row of its own above the columns. */
const WIDE_H = 54;
/** From a row's right edge to its control. */
export const EDGE = { row: 10, line: 6 };
/** Room for "100 %". */
const valueW = (): number => (G.Mobile.is ? 54 : 12 + 5 * latinPx(6));
const CHIP = { size: 6, h: 18, gap: 4, pad: 12 };
const TOGGLE = { w: 46, h: 22 };
const BUTTON = { w: 112, h: 28 };
const PICKER = { reach: 130, w: 26, h: 24, dot: 11 };

export const tabRect = (i: number): Rect => ({ x: TAB.x, y: TAB.y + TAB.step * i, w: TAB.w, h: TAB.h });

/** Two columns, in reading order. */
function columnRects(count: number, top: number, height: number): Rect[] {
  const lines = Math.max(1, Math.ceil(count / 2));
  const h = Math.min(ROW.tallest, Math.floor((height - ROW.gap * (lines - 1)) / lines));
  return Array.from({ length: count }, (_, i) => ({
    x: COLUMN.first + COLUMN.step * (i % 2),
    y: top + (h + ROW.gap) * Math.floor(i / 2),
    w: COLUMN.w,
    h,
  }));
}

export function rowRects(rows: readonly OptionRow[]): Rect[] {
  if (rows[0]?.kind !== "lang") return columnRects(rows.length, ROW.top, ROW.inside);
  const wide = { x: COLUMN.first, y: ROW.top, w: COLUMN.step + COLUMN.w, h: WIDE_H };
  const used = WIDE_H + ROW.gap;
  return [wide, ...columnRects(rows.length - 1, ROW.top + used, ROW.inside - used)];
}

const middleOf = ({ y, h }: Rect): number => y + h / 2;
export const rightOf = ({ x, w }: Rect, edge: number): number => x + w - edge;

export function toggleRect(row: Rect): Rect {
  return { x: rightOf(row, EDGE.row) - TOGGLE.w, y: middleOf(row) - TOGGLE.h / 2, ...TOGGLE };
}

export function buttonRect(row: Rect): Rect {
  return { x: rightOf(row, EDGE.row) - BUTTON.w, y: middleOf(row) - BUTTON.h / 2, ...BUTTON };
}

/** The last one ends at the row's edge. */
export function chipRects(
  ctx: CanvasRenderingContext2D,
  row: Rect,
  { names = [] }: SwitchRow,
  edge = EDGE.row,
): Rect[] {
  let x = rightOf(row, edge);
  const rects = names.map((name) => {
    const w = Math.round(G.HUD.measure(ctx, name, CHIP.size) + CHIP.pad);
    return { x: 0, y: middleOf(row) - CHIP.h / 2, w, h: CHIP.h };
  });
  for (const rect of [...rects].reverse()) {
    rect.x = x - rect.w;
    x = rect.x - CHIP.gap;
  }
  return rects;
}

export function trackRect(row: Rect, { w }: SliderRow, edge = EDGE.row): Rect {
  return { x: rightOf(row, edge) - w, y: middleOf(row) - 4, w: w - valueW(), h: 8 };
}

export interface LanguagePicker {
  /** The middle of the name. */
  x: number;
  previous: Rect;
  next: Rect;
  dots: { x: number; y: number }[];
}

export function pickerOf(row: Rect): LanguagePicker {
  const x = rightOf(row, 16) - PICKER.reach;
  const size = { y: row.y + 8, w: PICKER.w, h: PICKER.h };
  const count = G.I18n.ORDER.length;
  return {
    x,
    previous: { x: x - PICKER.reach, ...size },
    next: { x: x + PICKER.reach - PICKER.w, ...size },
    dots: G.I18n.ORDER.map((_, i) => ({
      x: Math.round(x - (PICKER.dot * (count - 1)) / 2 + PICKER.dot * i),
      y: row.y + row.h - 12,
    })),
  };
}

/** Around the dot, so that a finger or a hurried pointer meets it. */
export const dotRect = ({ x, y }: { x: number; y: number }): Rect => ({ x: x - 6, y: y - 6, w: 12, h: 12 });
