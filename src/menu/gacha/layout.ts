/** Where things stand on the gacha's screen, in stage units. */
import type { Rect } from "../../game/game";
import type { Pulls } from "./banners";

export const RADIUS = 14;
/** The machine's stage, and the larger one on which draws are revealed. */
export const STAGE: Rect = { x: 16, y: 16, w: 992, h: 384 };
export const REVEAL: Rect = { x: 16, y: 16, w: 992, h: 500 };

export const ODDS: Rect = { x: 730, y: 74, w: 260, h: 124 };
export const PULL_BUTTONS: Record<Pulls, Rect> = {
  1: { x: 730, y: 206, w: 260, h: 54 },
  10: { x: 730, y: 268, w: 260, h: 62 },
};
export const SIGN_IN: Rect = { x: 730, y: 230, w: 260, h: 54 };

const CARDS = { x: 16, bottom: 518, w: 992, gap: 6, tall: 110, low: 98 };

/** What answers to the pointer; the picture of a banner that is not chosen is lower. */
export function bannerCard(banner: number, count: number, tall = true): Rect {
  const w = (CARDS.w - CARDS.gap * (count - 1)) / count;
  const h = tall ? CARDS.tall : CARDS.low;
  return { x: CARDS.x + banner * (w + CARDS.gap), y: CARDS.bottom - h, w, h };
}

/** Under the reveal, beside the back button. */
export const AGAIN: Record<Pulls, Rect> = {
  1: { x: 16, y: 528, w: 172, h: 36 },
  10: { x: 836, y: 528, w: 172, h: 36 },
};
export const CHOOSE: Rect = { x: 812, y: 528, w: 196, h: 36 };
export const REFUNDS: Rect = { x: 16, y: 528, w: 250, h: 36 };
