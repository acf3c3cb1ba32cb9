/** Where things lie on the missions board: two boards side by side, three cards on each. */
import type { Vector } from "../../core/math";
import type { Rect } from "../../game/game";

export const ROWS = 3;
export const HEADER_H = 92;
const CLAIM = { w: 96, h: 26, inset: 12 };

export const boardRect = (column: number): Rect => ({ x: column ? 520 : 16, y: 52, w: 488, h: 452 });

export const cardRect = (column: number, row: number): Rect => ({
  x: boardRect(column).x + 14,
  y: 152 + 112 * row,
  w: 460,
  h: 104,
});

export const claimRect = ({ x, y, w, h }: Rect): Rect => ({
  x: x + w - CLAIM.inset - CLAIM.w,
  y: y + h - CLAIM.inset - CLAIM.h,
  w: CLAIM.w,
  h: CLAIM.h,
});

export const SUMMARY: Rect = { x: 16, y: 528, w: 243, h: 36 };
export const CLAIM_ALL: Rect = { x: 836, y: 528, w: 172, h: 36 };
export const SIGN_IN: Rect = { x: 402, y: 300, w: 220, h: 44 };
/** The right end of the balance, in its middle. */
export const BALANCE: Vector = { x: 1008, y: 28 };
