/** The fit of the stage to the window. */
import { G } from "../../namespace";

/** Window pixels are the browser's layout pixels; the rest is in stage units. */
export interface View {
  /** Window pixels in a stage unit. */
  s: number;
  /** The stage's upper left corner in window pixels. */
  ox: number;
  oy: number;
  vw: number;
  vh: number;
  /** Canvas pixels in a stage unit, and in a window pixel. */
  sc: number;
  q: number;
  /** The window's edges. */
  x0: number;
  y0: number;
  x1: number;
  y1: number;
  /** The edges of what no display cut-out covers. */
  sx0: number;
  sy0: number;
  sx1: number;
  sy1: number;
}

declare module "../../namespace" {
  interface Namespace {
    view: View;
  }
}

/** The stage's size, which a room cannot change. */
export const STAGE = { w: 1024, h: 576 };

export function fitView(width: number, height: number, pixelRatio: number): View {
  const { l, r, t, b } = G.Mobile.is ? G.Mobile.safe() : { l: 0, r: 0, t: 0, b: 0 };
  const vw = Math.max(1, width);
  const vh = Math.max(1, height);
  const aw = Math.max(1, vw - l - r);
  const ah = Math.max(1, vh - t - b);
  const s = Math.min(aw / STAGE.w, ah / STAGE.h);
  const ox = l + (aw - STAGE.w * s) / 2;
  const oy = t + (ah - STAGE.h * s) / 2;
  const q = G.RS >= 2 ? Math.max(1, Math.min(G.Perf.sharpness(), pixelRatio || 1)) : Math.min(1, 1 / s);
  return {
    s,
    ox,
    oy,
    vw,
    vh,
    q,
    sc: s * q,
    x0: -ox / s,
    y0: -oy / s,
    x1: (vw - ox) / s,
    y1: (vh - oy) / s,
    sx0: (l - ox) / s,
    sy0: (t - oy) / s,
    sx1: (vw - r - ox) / s,
    sy1: (vh - b - oy) / s,
  };
}

/** Fits canvas and drawing context to the window. Sizes are assigned only when they change, since that clears the canvas. */
export function fitStage(canvas: HTMLCanvasElement, ctx: CanvasRenderingContext2D): void {
  const view = fitView(innerWidth, innerHeight, devicePixelRatio);
  const width = Math.round(view.vw * view.q);
  const height = Math.round(view.vh * view.q);
  if (canvas.width !== width) canvas.width = width;
  if (canvas.height !== height) canvas.height = height;
  const cssWidth = `${view.vw}px`;
  const cssHeight = `${view.vh}px`;
  if (canvas.style.width !== cssWidth) canvas.style.width = cssWidth;
  if (canvas.style.height !== cssHeight) canvas.style.height = cssHeight;
  G.view = view;
  ctx.setTransform(view.sc, 0, 0, view.sc, view.ox * view.q, view.oy * view.q);
  ctx.imageSmoothingEnabled = false;
}
