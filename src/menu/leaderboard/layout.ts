/** Where things lie on the boards of the best. */
import type { Rect } from "../../game/game";
import { G } from "../../namespace";

export const SHOWN_ROWS = 11;
export const PODIUM: Rect = { x: 16, y: 52, w: 480, h: 380 };
export const OWN_PLACE: Rect = { x: 16, y: 442, w: 480, h: 62 };
export const LIST: Rect = { x: 508, y: 14, w: 500, h: 490 };
export const BAR: Rect = { x: 993, y: 70, w: 5, h: 424 };

/** The middles of the first, second and third place. */
export const PLACES = [256, 100, 412];

export const placeRect = (place: number): Rect => ({ x: PLACES[place] - 60, y: 172, w: 120, h: 240 });
export const sortRect = (place: number): Rect => ({ x: 30 + 152 * place, y: 66, w: 148, h: 24 });

/** A long list leaves room for its bar. */
export const rowRect = (place: number, rows: number): Rect => ({
  x: 518,
  y: 70 + 39 * place,
  w: rows > SHOWN_ROWS ? 470 : 480,
  h: 34,
});

export function boardTabs(ctx: CanvasRenderingContext2D, boards: { label: string }[]): Rect[] {
  const { HUD } = G;
  let x = 16 + HUD.measure(ctx, "Ranking", 20) + 18;
  return boards.map(({ label }) => {
    const w = HUD.measure(ctx, label, 7) + 28;
    const tab = { x, y: 14, w, h: 26 };
    x += w + 6;
    return tab;
  });
}
