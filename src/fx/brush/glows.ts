/** Soft discs of light, and the stars and drops that effects are made of. Paths are for the caller to fill or stroke. */
import { rgba } from "../../core/colours";
import { type Picture, painted } from "../../core/painting";
import { extend, G } from "../../namespace";
import type { FX } from "../fx";
import { hash } from "./colours";

type Ctx = CanvasRenderingContext2D;

export interface FxShapes {
  glow(ctx: Ctx, x: number, y: number, r: number, color: string, alpha?: number): void;
  /** The same, but large ones are left out at low quality. */
  glowFast(ctx: Ctx, x: number, y: number, r: number, color: string, alpha?: number): void;
  /** An irregular stone, always the same for a seed. */
  poly(ctx: Ctx, x: number, y: number, r: number, n: number, seed: number, dx?: number, dy?: number): void;
  star(ctx: Ctx, x: number, y: number, r: number, points?: number, inner?: number, rot?: number): void;
  /** Its point lies `len` ahead of the centre, or behind it when negative. */
  drop(ctx: Ctx, x: number, y: number, w: number, len: number, angle: number): void;
  /** Three stars that twinkle in turn around a shiny creature; t is its clock. */
  shinySparkle(ctx: Ctx, x: number, y: number, r: number, t: number): void;
}

declare module "../fx" {
  interface FX extends FxShapes {}
}

const TURN = 2 * Math.PI;
/** At low quality only glows up to this radius are worth their cost. */
const SMALL_GLOW = 16;

/** A glow of each colour, copied at any size: several times faster than filling with a gradient. */
const PICTURE_RADIUS = 40;
const MOST_PICTURES = 80;
const pictures = new Map<string, Picture>();

function fillGlow(ctx: Ctx, x: number, y: number, r: number, color: string): void {
  const gradient = ctx.createRadialGradient(x, y, 0, x, y, r);
  gradient.addColorStop(0, rgba(color, 1));
  gradient.addColorStop(0.55, rgba(color, 0.35));
  gradient.addColorStop(1, rgba(color, 0));
  ctx.fillStyle = gradient;
  ctx.beginPath();
  ctx.arc(x, y, r, 0, TURN);
  ctx.fill();
}

export function glowPicture(color: string): Picture {
  let picture = pictures.get(color);
  if (!picture) {
    const [oldest] = pictures.keys();
    if (pictures.size === MOST_PICTURES) pictures.delete(oldest);
    picture = painted(2 * PICTURE_RADIUS, 2 * PICTURE_RADIUS, (ctx) =>
      fillGlow(ctx, PICTURE_RADIUS, PICTURE_RADIUS, PICTURE_RADIUS, color),
    );
    pictures.set(color, picture);
  }
  return picture;
}

export function starPath(ctx: Ctx, x: number, y: number, r: number, points = 4, inner = 0.4, rot = 0): void {
  ctx.beginPath();
  for (let i = 0; i < 2 * points; i++) {
    const angle = rot + (i * Math.PI) / points;
    const reach = i % 2 ? r * inner : r;
    ctx.lineTo(x + Math.cos(angle) * reach, y + Math.sin(angle) * reach);
  }
  ctx.closePath();
}

export function setupFxShapes(): void {
  extend<FX, FxShapes>(G.FX, {
    glow(ctx, x, y, r, color, alpha = 0.5) {
      if (!(r > 0) || !Number.isFinite(x + y + r)) return;
      const picture = glowPicture(color);
      const before = ctx.globalAlpha;
      ctx.globalAlpha = before * Math.min(1, Math.max(0, alpha));
      ctx.drawImage(picture, x - r, y - r, 2 * r, 2 * r);
      ctx.globalAlpha = before;
    },

    glowFast(ctx, x, y, r, color, alpha) {
      if (r <= SMALL_GLOW || G.Perf.level < 2) G.FX.glow(ctx, x, y, r, color, alpha);
    },

    poly(ctx, x, y, r, n, seed, dx = 0, dy = 0) {
      ctx.beginPath();
      for (let i = 0; i < n; i++) {
        const angle = (TURN * i) / n;
        const reach = r * (0.8 + 0.3 * hash(i, seed));
        ctx.lineTo(x + dx + Math.cos(angle) * reach, y + dy + Math.sin(angle) * reach);
      }
      ctx.closePath();
    },

    star: starPath,

    drop(ctx, x, y, w, len, angle) {
      const c = Math.cos(angle);
      const s = Math.sin(angle);
      ctx.beginPath();
      ctx.moveTo(x + c * len, y + s * len);
      ctx.quadraticCurveTo(x - 1.2 * s * w, y + 1.2 * c * w, x - c * w, y - s * w);
      ctx.quadraticCurveTo(x + 1.2 * s * w, y - 1.2 * c * w, x + c * len, y + s * len);
      ctx.closePath();
    },

    shinySparkle(ctx, x, y, r, t) {
      const alpha = ctx.globalAlpha;
      for (let i = 0; i < 3; i++) {
        const clock = t / 50 + i / 3;
        const k = Math.sin(Math.PI * (clock % 1));
        if (k < 0.05) continue;
        const angle = 2.1 * i + 1.7 * Math.floor(clock);
        ctx.globalAlpha = alpha * k;
        ctx.fillStyle = i === 1 ? "#fff6a0" : "#ffffff";
        starPath(ctx, x + r * Math.cos(angle), y + 0.8 * r * Math.sin(angle), 2.5 + 3.5 * k, 4, 0.3);
        ctx.fill();
      }
      ctx.globalAlpha = alpha;
    },
  });
}
