/** Pictures painted once and copied ever after, at the display's own resolution, for as long as somebody draws them. */
import { canFilter } from "../../core/canvas";
import { everySteps } from "../../core/clock";
import { discard, type Picture, painted } from "../../core/painting";
import { G } from "../../namespace";
import type { Ctx } from "../hud";

const surfaces = new Map<string, { picture: Picture; seen: number }>();
/** Steps; what nobody has drawn for three of them is given up. */
const SWEEP = 600;
let sweeps = 0;

export function sweepSurfaces(): void {
  everySteps(SWEEP, () => {
    sweeps++;
    for (const [name, { picture, seen }] of surfaces) {
      if (sweeps - seen <= 3) continue;
      surfaces.delete(name);
      discard(picture);
    }
  });
}

/** The picture of that name in pixels of the screen. It is painted anew when it is wanted in another size. */
export function kept(name: string, width: number, height: number, paint: (ctx: Ctx) => void): Picture {
  let known = surfaces.get(name);
  if (known?.picture.width !== width || known.picture.height !== height) {
    if (known) discard(known.picture);
    known = { picture: painted(width, height, paint), seen: sweeps };
    surfaces.set(name, known);
  }
  known.seen = sweeps;
  return known.picture;
}

/** The same in stage units, at which size it is to be drawn. */
export function keptSurface(
  name: string,
  w: number,
  h: number,
  paint: (ctx: Ctx, w: number, h: number) => void,
): Picture {
  // In quarter steps, so that a window being resized does not repaint with every pixel.
  const scale = Math.ceil(4 * G.HUD.physScale()) / 4;
  return kept(name, Math.max(1, Math.ceil(w * scale)), Math.max(1, Math.ceil(h * scale)), (ctx) => {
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

const resized = (picture: Picture, width: number, height: number): Picture =>
  painted(width, height, (ctx) => ctx.drawImage(picture, 0, 0, width, height));

/** Halved and stretched again, once or several times over: much like a blur of that radius. */
function softened(picture: Picture, radius: number): Picture {
  if (radius < 0.75) return picture;
  const { width, height } = picture;
  const half = resized(picture, Math.ceil(width / 2), Math.ceil(height / 2));
  const soft = softened(half, radius / 2);
  const whole = resized(soft, width, height);
  discard(half);
  discard(soft);
  return whole;
}

/** What has edges, which a blur of that radius takes. */
export function paintBlurred(ctx: Ctx, w: number, h: number, radius: number, paint: (ctx: Ctx) => void): void {
  if (!canFilter()) {
    ctx.drawImage(softened(painted(w, h, paint), radius), 0, 0);
    return;
  }
  ctx.filter = `blur(${radius.toFixed(1)}px)`;
  paint(ctx);
  ctx.filter = "none";
}
