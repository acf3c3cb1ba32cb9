/** The stone pedestal on which items and creatures stand. */
import type { Picture } from "../../core/painting";
import { faded } from "../../fx/brush/faded";
import { copySharp, paintPixels } from "../../fx/brush/pixels";
import type { Rect } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Ctx } from "../hud";
import { ellipse } from "./paths";
import type { Widgets } from "./ui";

export interface AltarBox extends Rect {
  /** The line on which things stand. */
  podY: number;
  /** The middle of the front. */
  front: number;
}

export interface AltarWidgets {
  /**
   * Heights count in picture cells, not in stage units; anything below 18 gives the picture for
   * 18.
   */
  altarImg(h?: number): Picture;
  /** x, y is the middle of its bottom edge. */
  altar(
    ctx: Ctx,
    x: number,
    y: number,
    scale?: number,
    options?: { h?: number; alpha?: number; shadow?: boolean },
  ): AltarBox;
}

declare module "./ui" {
  interface Widgets extends AltarWidgets {}
}

const W = 30;
const LEAST_H = 18;
const MIDDLE = 15;
const TOP_MIDDLE = 4.5;
/**
 * One picture for each height, kept for good and handed to all callers, so nobody should paint on
 * it.
 */
const pictures = new Map<number, Picture>();

const inEllipse = (dx: number, dy: number, rx: number, ry: number): boolean => (dx / rx) ** 2 + (dy / ry) ** 2 <= 1;

/** Decides a cell's colour; null is clear. `extra` rows lengthen the body. */
function altarCell(column: number, row: number, extra: number): string | null {
  // Cells are tested at their centres, hence the 0.5.
  const onTop = (c: number, r: number): boolean => inEllipse(c + 0.5 - MIDDLE, r + 0.5 - TOP_MIDDLE, 14, 4.2);
  const inside = (c: number, r: number): boolean => {
    const y = r + 0.5;
    // Extra rows push the foot down and stretch only the straight part; the oval top and the
    // rounded bottom keep their shape.
    const foot = 13.5 + extra;
    const inBody = c >= 1 && c <= 28 && y >= TOP_MIDDLE && y <= foot;
    return onTop(c, r) || inBody || (y > foot && inEllipse(c + 0.5 - MIDDLE, y - foot, 14, 3.6));
  };
  if (!inside(column, row)) return null;
  // A cell is outline when one of its four neighbours falls outside. The test is pure geometry, so
  // it also works for neighbours beyond the picture's border.
  const atEdge = !(
    inside(column - 1, row) &&
    inside(column + 1, row) &&
    inside(column, row - 1) &&
    inside(column, row + 1)
  );
  if (atEdge) return "#24242e";
  // The top oval reaches down to row 8, but from row 7 on its cells are coloured as the front.
  return onTop(column, row) && row < 7 ? topCell(column, row) : bodyCell(column, row, extra);
}

function topCell(column: number, row: number): string {
  const dx = column + 0.5 - MIDDLE;
  const dy = row + 0.5 - TOP_MIDDLE;
  if (inEllipse(dx, dy - 0.1, 9.5, 2.4)) return row <= 3 ? "#8e8e9e" : "#a2a2b2";
  // Light falls on the rim's lower left: column 3, row 5 gives -11.5 / 14 - 0.6 / 4.2 = -0.96,
  // well under -0.55.
  return dx / 14 - (0.6 * dy) / 4.2 < -0.55 ? "#dcdce6" : "#b8b8c6";
}

function bodyCell(column: number, row: number, extra: number): string {
  // Runs from 0 at column 1 to 1 at column 28. The last line thus makes columns 1 to 6 light, 7 to
  // 19 medium and 20 to 28 dark.
  const across = (column - 1) / 27;
  const cracks = [
    [25, 8],
    [22, 12 + extra],
    [23, 12 + extra],
    [9, 13 + extra],
  ];
  // Cracks come first so that they show through the grooves and the bright row. Those near the
  // foot move down with it.
  if (cracks.some(([c, r]) => c === column && r === row)) return "#3c3c48";
  if ((row === 8 || row === 11 + extra) && ![3, 10, 17, 24].includes(column)) return "#4c4c5a";
  if (row === 9 && across < 0.7) return "#9090a0";
  return across < 0.22 ? "#a0a0b0" : across < 0.7 ? "#80808f" : "#62626f";
}

const paintAltar = (h: number): Picture => paintPixels(W, h, (column, row) => altarCell(column, row, h - LEAST_H));

export function setupUiAltar(): void {
  extend<Widgets, AltarWidgets>(G.UI, {
    altarImg(wanted = LEAST_H) {
      const h = Math.max(LEAST_H, wanted);
      let picture = pictures.get(h);
      if (!picture) {
        picture = paintAltar(h);
        pictures.set(h, picture);
      }
      return picture;
    },

    // With the defaults the stone is 90 by 54: left is x - 45, top is y - 54, podY is top + 14 and
    // front is top + 30. The corner is rounded so that the cells start on whole units.
    altar(ctx, x, y, scale = 3, { h = LEAST_H, alpha = 1, shadow = true } = {}) {
      const picture = G.UI.altarImg(h);
      const left = Math.round(x - 15 * scale);
      const top = Math.round(y - h * scale);
      ctx.save();
      faded(ctx, alpha, () => {
        if (shadow) {
          // The shadow reaches 6 units past the stone on either side; its half height never falls
          // below 4, which matters for scales under about 1.8.
          ellipse(ctx, x, y - 1, 15 * scale + 6, Math.max(4, 2.2 * scale));
          ctx.fillStyle = "rgba(0,0,0,.4)";
          ctx.fill();
        }
        copySharp(ctx, picture, left, top, W * scale, h * scale);
      });
      ctx.restore();
      return {
        x: left,
        y: top,
        w: W * scale,
        h: h * scale,
        podY: top + Math.round(TOP_MIDDLE * scale),
        front: top + Math.round((h / 2 + 1) * scale),
      };
    },
  });
}
