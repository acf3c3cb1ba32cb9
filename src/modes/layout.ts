/** Where the cards of the mode screen lie, and the controls on them. */
import type { Rect } from "../game/game";
import { G } from "../namespace";

/** From a card's middle, at its plain size. */
export const PARTS = {
  card: { x: -118, y: -172, w: 236, h: 344 },
  action: { x: -78, y: 126, w: 156, h: 32 },
  cap: { x: -52, y: -140, w: 160, h: 16 },
  kind: (i: number): Rect => ({ x: 72 * i - 105, y: 92, w: 66, h: 24 }),
};

export const MIDDLE_Y = 270;

export const cardScale = (chosen: boolean): number => (chosen ? 1.12 : 1);

export const cardX = (i: number, count: number): number => G.C.W / 2 + (i - (count - 1) / 2) * (count >= 4 ? 246 : 282);

/** A part of a card on the stage. */
export function cardPart(i: number, count: number, scale: number, { x, y, w, h }: Rect): Rect {
  return { x: cardX(i, count) + x * scale, y: MIDDLE_Y + y * scale, w: w * scale, h: h * scale };
}
