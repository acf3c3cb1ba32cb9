/**
 * Lets painters draw with curves, gradients and slanted lines, and still fit in with everything that is painted pixel
 * by pixel: they draw on a small surface, two stage units to a pixel, which is then laid over the stage with hard edges.
 */
import { page } from "../core/page";
import { G } from "../namespace";
import { GRAIN } from "./room-pixels";

type Ctx = CanvasRenderingContext2D;

/** One for all layers: each is laid down before the next begins. */
let surface: HTMLCanvasElement | undefined;

function openSurface(): Ctx | null {
  const { W, WH } = G.C;
  const [width, height] = [W / GRAIN, WH / GRAIN];
  surface ??= page.surface(width, height);
  if (surface.width !== width) surface.width = width;
  if (surface.height !== height) surface.height = height;
  const ctx = surface.getContext("2d");
  if (!ctx) return null;
  ctx.setTransform(1, 0, 0, 1, 0, 0);
  ctx.clearRect(0, 0, width, height);
  ctx.setTransform(1 / GRAIN, 0, 0, 1 / GRAIN, 0, 0);
  ctx.imageSmoothingEnabled = false;
  return ctx;
}

/** A layer as large as the stage. Where no surface can be made it is drawn finely. */
export function drawInGrain(ctx: Ctx, painter: (coarse: Ctx) => void): void {
  const coarse = openSurface();
  if (!coarse || !surface) {
    painter(ctx);
    return;
  }
  coarse.save();
  try {
    painter(coarse);
  } catch (error) {
    surface = undefined; // its saved states are past counting
    throw error;
  }
  coarse.restore();
  ctx.drawImage(surface, 0, 0, G.C.W, G.C.WH);
}
