/** Backdrops for the menu screens: a light from below, with rays, fading into the dark. */
import { blend, rgba } from "../../core/colours";
import type { Picture } from "../../core/painting";
import { extend, G } from "../../namespace";
import type { Ctx } from "../hud";
import { kept, paintSoft } from "./surfaces";
import type { Widgets } from "./ui";

export interface StageOptions {
  /** Centre of the light, as shares of width and height. */
  fx?: number;
  fy?: number;
  col?: string;
  stops?: [offset: number, colour: string][];
  /** Radius of the light and its horizontal stretch. */
  R?: number;
  sx?: number;
  /** A picture behind the light, blurred. */
  under?: CanvasImageSource | null;
  underA?: number;
  /** Strength of the rays; 0 leaves them out. */
  rays?: number;
  ray?: string;
  rx?: number;
  ry?: number;
  /** Rows at the bottom and columns at the right that fade into the background. */
  fadeB?: number;
  fadeR?: number;
}

export interface StageWidgets {
  /** Made once for a key and size, whatever the options of later calls. */
  stage(key: string, w: number, h: number, options?: StageOptions): Picture;
}

declare module "./ui" {
  interface Widgets extends StageWidgets {}
}

const WHITE = "#ffffff";
const BLACK = "#000000";
const RAYS = 18;
/** Degrees from where a ray begins, and its strength there. */
const RAY_PROFILE = [
  [0, 0],
  [5, 1],
  [7, 1],
  [12, 0],
] as const;
/** Shares of the radius, and how much of the rays is left there. */
const RAY_MASK = [
  [0, 1],
  [0.25, 1],
  [0.6, 0.45],
  [0.92, 0],
  [1, 0],
] as const;

/** Runs `paint` about the origin, stretched to the side: a circle becomes the light's ellipse. */
function aboutLight(ctx: Ctx, x: number, y: number, stretch: number, paint: () => void): void {
  ctx.save();
  ctx.translate(x, y);
  ctx.scale(stretch, 1);
  paint();
  ctx.restore();
}

/** Covers any surface from anywhere on it. */
const EVERYWHERE = [-10_000, -10_000, 20_000, 20_000] as const;

/** Thin wedges of light, kept near their source by a mask. */
function paintRays(ctx: Ctx, w: number, h: number, options: StageOptions, colour: string): void {
  if (!ctx.createConicGradient) return;
  const { fx = 0.5, fy = 1.1, rays = 0.09, rx = 0.75, ry = 0.95 } = options;
  const [cx, cy] = [fx * w, fy * h];
  const wheel = ctx.createConicGradient(0, cx, cy);
  for (let k = 0; k < RAYS; k++) {
    for (const [degrees, strength] of RAY_PROFILE) {
      wheel.addColorStop((20 * k + degrees) / 360, rgba(colour, rays * strength));
    }
  }
  ctx.fillStyle = wheel;
  ctx.fillRect(0, 0, w, h);
  const radius = ry * h;
  const mask = ctx.createRadialGradient(0, 0, 0, 0, 0, radius);
  for (const [offset, kept] of RAY_MASK) mask.addColorStop(offset, rgba(BLACK, kept));
  ctx.globalCompositeOperation = "destination-in";
  ctx.fillStyle = mask;
  aboutLight(ctx, cx, cy, (rx * w) / radius, () => ctx.fillRect(...EVERYWHERE));
}

function paintStage(ctx: Ctx, w: number, h: number, options: StageOptions): void {
  const { fx = 0.5, fy = 1.1, col = "#c8963c", R = Math.max(1.15 * h, 0.5 * w), rays = 0.09 } = options;
  const { BG } = G.UI;
  ctx.fillStyle = BG;
  ctx.fillRect(0, 0, w, h);
  const { under } = options;
  if (under) {
    ctx.globalAlpha = options.underA ?? 0.45;
    paintSoft(ctx, w, h, (own, width, height) => G.UI.drawCover(own, under, 0, 0, width, height));
    ctx.globalAlpha = 1;
  }

  const cx = fx * w;
  const cy = fy * h;
  const light = ctx.createRadialGradient(0, 0, 0, 0, 0, R);
  const stops = options.stops ?? [
    [0, blend(col, WHITE, 0.45)],
    [0.35, blend(col, BLACK, 0.2)],
    [0.75, blend(col, BG, 0.8)],
    [1, BG],
  ];
  for (const [offset, colour] of stops) light.addColorStop(offset, colour);
  ctx.fillStyle = light;
  // The usual stops cover everything: over a picture they may only brighten it.
  if (under && !options.stops) ctx.globalCompositeOperation = "screen";
  aboutLight(ctx, cx, cy, options.sx ?? Math.max(1, (0.75 * w) / R), () => ctx.fillRect(...EVERYWHERE));
  ctx.globalCompositeOperation = "source-over";

  if (rays > 0) {
    const colour = options.ray ?? blend(col, WHITE, 0.75);
    paintSoft(ctx, w, h, (own, width, height) => paintRays(own, width, height, options, colour));
  }
  fadeEdge(ctx, options.fadeB, [0, h - (options.fadeB ?? 0), 0, h], w, h);
  fadeEdge(ctx, options.fadeR, [w - (options.fadeR ?? 0), 0, w, 0], w, h);
}

function fadeEdge(
  ctx: Ctx,
  length: number | undefined,
  line: [x0: number, y0: number, x1: number, y1: number],
  w: number,
  h: number,
): void {
  if (!length) return;
  const fade = ctx.createLinearGradient(...line);
  fade.addColorStop(0, rgba(G.UI.BG, 0));
  fade.addColorStop(1, G.UI.BG);
  ctx.fillStyle = fade;
  ctx.fillRect(line[0], line[1], w - line[0], h - line[1]);
}

export function setupUiStage(): void {
  extend<Widgets, StageWidgets>(G.UI, {
    stage(key, w, h, options = {}) {
      return kept(`stage.${key}|${w}x${h}`, Math.floor(w), Math.floor(h), (ctx) => paintStage(ctx, w, h, options));
    },
  });
}
