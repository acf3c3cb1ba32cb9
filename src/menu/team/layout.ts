/** Where the team screen's parts lie, and how its focus goes from one button to the next. */
import type { Rect } from "../../game/game";
import type { Way } from "../controls";

export const SLOTS = [0, 1, 2] as const;

export const CARD = { w: 320, h: 232, margin: 14, buttons: 190, buttonH: 28, gap: 6 };
export const COVERAGE: Rect = { x: 16, y: 296, w: 992, h: 222 };
export const CHART: Rect = { x: 858, y: 304, w: 136, h: 20 };
export const CATALOGUE: Rect = { x: 836, y: 528, w: 172, h: 36 };

export const cardRect = (slot: number): Rect => ({ x: 16 + 336 * slot, y: 52, w: CARD.w, h: CARD.h });

/** The card's only button, or one of two. */
export function cardButton(slot: number, place: 0 | 1 | "whole"): Rect {
  const { x, y } = cardRect(slot);
  const whole = { x: x + CARD.margin, y: y + CARD.buttons, w: CARD.w - 2 * CARD.margin, h: CARD.buttonH };
  if (place === "whole") return whole;
  const w = (whole.w - CARD.gap) / 2;
  return { ...whole, x: whole.x + place * (w + CARD.gap), w };
}

/** Nearer than this is not on that side. */
const ASIDE = 4;
/** What lies off the way is further. */
const DETOUR = 2.5;

/** The closest rectangle on that side; the same one where there is none. */
export function towards(rects: Rect[], from: number, way: Way): number {
  const middle = ({ x, y, w, h }: Rect) => ({ x: x + w / 2, y: y + h / 2 });
  const start = middle(rects[from]);
  const upright = way === "up" || way === "down";
  const sign = way === "up" || way === "left" ? -1 : 1;
  let best = from;
  let least = Number.POSITIVE_INFINITY;
  rects.forEach((rect, i) => {
    const { x, y } = middle(rect);
    const [ahead, across] = upright ? [y - start.y, x - start.x] : [x - start.x, y - start.y];
    const cost = sign * ahead + DETOUR * Math.abs(across);
    if (i === from || sign * ahead <= ASIDE || cost >= least) return;
    best = i;
    least = cost;
  });
  return best;
}
