/**
 * Pictures painted once and copied ever after, at the display's own resolution. A change of scale makes new ones beside
 * the old; none is ever given up, so names must not hold a value that moves.
 */
import { discard, type Picture, painted } from "../../core/painting";
import { G } from "../../namespace";
import type { Ctx } from "../hud";

const surfaces = new Map<string, Picture>();

/** The display's scale in quarter steps, so that a window being resized does not repaint with every pixel. */
export const quarterScale = (): number => Math.ceil(4 * G.HUD.physScale()) / 4;

export function paintedSurface(
  w: number,
  h: number,
  scale: number,
  paint: (ctx: Ctx, w: number, h: number) => void,
): Picture {
  return painted(Math.max(1, Math.ceil(w * scale)), Math.max(1, Math.ceil(h * scale)), (ctx) => {
    ctx.scale(scale, scale);
    paint(ctx, Math.ceil(w), Math.ceil(h));
  });
}

/** A small picture that is stretched looks blurred, and takes a fraction of a filter's time. */
const SHRINK = 4;

/** What has no edges, over w and h from the origin; `paint` gets the size in which it is painted. */
export function paintSoft(ctx: Ctx, w: number, h: number, paint: (ctx: Ctx, w: number, h: number) => void): void {
  const [width, height] = [Math.ceil(w / SHRINK), Math.ceil(h / SHRINK)];
  const small = painted(width, height, (own) => paint(own, width, height));
  ctx.imageSmoothingEnabled = true;
  ctx.drawImage(small, 0, 0, w, h);
  discard(small);
}

/** The picture of that name, in physical pixels; draw it back at its size in stage units. */
export function keptSurface(
  name: string,
  w: number,
  h: number,
  paint: (ctx: Ctx, w: number, h: number) => void,
): Picture {
  const scale = quarterScale();
  const key = `${name}@${scale}`;
  let surface = surfaces.get(key);
  if (!surface) {
    surface = paintedSurface(w, h, scale, paint);
    surfaces.set(key, surface);
  }
  return surface;
}
