/** How large texts are. Screens ask for the same ones in every frame, and each measurement leaves garbage behind. */
import { G } from "../../namespace";
import type { Ctx } from "../hud";

interface Extent {
  width: number;
  /** From the middle baseline up. */
  ascent: number;
}

const MOST = 2000;
const extents = new Map<string, Extent>();
let edition = -1;

export function extentOf(ctx: Ctx, font: string, text: string): Extent {
  if (edition !== G.I18n.edition || extents.size > MOST) {
    edition = G.I18n.edition; // letters may come late, and are as wide as others until then
    extents.clear();
  }
  const key = `${font} ${text}`;
  let extent = extents.get(key);
  if (!extent) {
    const before = { font: ctx.font, textBaseline: ctx.textBaseline };
    ctx.font = font;
    ctx.textBaseline = "middle";
    const { width, actualBoundingBoxAscent: ascent } = ctx.measureText(text);
    extents.set(key, (extent = { width, ascent }));
    Object.assign(ctx, before);
  }
  return extent;
}
