/**
 * Pictures painted once and copied ever after, at the display's own resolution. A change of scale makes new ones beside
 * the old; none is ever given up, so names must not hold a value that moves.
 */
import { page } from "../../core/page";
import { G } from "../../namespace";
import type { Ctx } from "../hud";

const surfaces = new Map<string, HTMLCanvasElement>();

/** The display's scale in quarter steps, so that a window being resized does not repaint with every pixel. */
export const quarterScale = (): number => Math.ceil(4 * G.HUD.physScale()) / 4;

export function paintedSurface(
  w: number,
  h: number,
  scale: number,
  paint: (ctx: Ctx, w: number, h: number) => void,
): HTMLCanvasElement {
  const surface = page.surface(Math.max(1, Math.ceil(w * scale)), Math.max(1, Math.ceil(h * scale)));
  const ctx = surface.getContext("2d");
  if (ctx) {
    ctx.scale(scale, scale);
    paint(ctx, Math.ceil(w), Math.ceil(h));
  }
  return surface;
}

/** The picture of that name, in physical pixels; draw it back at its size in stage units. */
export function keptSurface(
  name: string,
  w: number,
  h: number,
  paint: (ctx: Ctx, w: number, h: number) => void,
): HTMLCanvasElement {
  const scale = quarterScale();
  const key = `${name}@${scale}`;
  let surface = surfaces.get(key);
  if (!surface) {
    surface = paintedSurface(w, h, scale, paint);
    surfaces.set(key, surface);
  }
  return surface;
}
