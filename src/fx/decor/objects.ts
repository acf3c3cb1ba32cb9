/**
 * What lies and stands on a room's floor: item stands, puddles and gas. Coins, keys and chests are plain here; the pixel
 * art replaces them.
 */

import { light, rgba } from "../../core/colours";
import { extend, G } from "../../namespace";
import { fillDisc, fillOval, strokeCircle } from "../brush/brush";
import { hash } from "../brush/colours";
import { starPath } from "../brush/glows";
import type { FX } from "../fx";

type Ctx = CanvasRenderingContext2D;

/** `t` is the thing's own clock in steps. */
export interface FxObjects {
  drawCoin(ctx: Ctx, x: number, y: number, t: number, nugget: boolean): void;
  drawKey(ctx: Ctx, x: number, y: number, t: number): void;
  drawChest(ctx: Ctx, x: number, y: number, t: number, golden: boolean): void;
  /** `lit` while something stands on it. */
  drawPedestal(ctx: Ctx, x: number, y: number, t: number, color: string, lit: boolean): void;
  drawPuddle(ctx: Ctx, x: number, y: number, r: number, t: number, alpha: number): void;
  drawGas(ctx: Ctx, x: number, y: number, r: number, t: number, alpha: number): void;
}

declare module "../fx" {
  interface FX extends FxObjects {}
}

const TURN = 2 * Math.PI;
const OUTLINE = "#2a1608";

/** Parts of a puddle: place and radii, in radii of the whole. */
const PUDDLE = [
  [0, 0, 1, 0.55],
  [-0.45, 0.15, 0.5, 0.3],
  [0.4, -0.1, 0.45, 0.28],
  [0.1, 0.3, 0.55, 0.25],
  [-0.2, -0.3, 0.4, 0.22],
];

function drawBeam(ctx: Ctx, x: number, y: number, color: string): void {
  const gradient = ctx.createLinearGradient(0, y - 110, 0, y + 10);
  gradient.addColorStop(0, rgba(color, 0));
  gradient.addColorStop(0.7, rgba(color, 0.14));
  gradient.addColorStop(1, rgba(color, 0.22));
  ctx.fillStyle = gradient;
  ctx.beginPath();
  ctx.moveTo(x - 10, y - 110);
  ctx.lineTo(x + 10, y - 110);
  ctx.lineTo(x + 26, y + 10);
  ctx.lineTo(x - 26, y + 10);
  ctx.fill();
}

function drawMotes(ctx: Ctx, x: number, y: number, t: number, color: string): void {
  for (let k = 0; k < 3; k++) {
    const period = 60 + 11 * k;
    const clock = t + 20 * k;
    const f = (clock % period) / period;
    const place = hash(k + 20, Math.floor(clock / period)) - 0.5;
    ctx.fillStyle = k % 2 ? "#fff" : light(color, 0.4);
    starPath(ctx, x + 36 * place, y + 4 - 50 * f, 3 * Math.sin(Math.PI * f), 4, 0.3, 2 * f);
    ctx.fill();
  }
}

export function setupFxObjects(): void {
  extend<FX, FxObjects>(G.FX, {
    drawCoin(ctx, x, y, t, nugget) {
      ctx.save();
      G.FX.glow(ctx, x, y, 18, "#ffd23c", 0.22 + 0.08 * Math.sin(t / 8));
      const turned = Math.max(0.15, Math.abs(Math.cos(t / 14)));
      fillOval(ctx, x, y, 10 * turned, 10, "#6a4a08");
      fillOval(ctx, x, y, 8.5 * turned, 8.5, nugget ? "#ffb000" : "#ffd23c");
      ctx.restore();
    },

    drawKey(ctx, x, y) {
      ctx.save();
      G.FX.glow(ctx, x, y, 16, "#ffffff", 0.15);
      strokeCircle(ctx, x, y - 6, 5, "#ececf4", 1, 3);
      ctx.fillStyle = "#ececf4";
      ctx.fillRect(x - 1.5, y - 1, 3, 13);
      ctx.fillRect(x, y + 9, 5, 3);
      ctx.restore();
    },

    drawChest(ctx, x, y, _t, golden) {
      ctx.save();
      G.FX.glow(ctx, x, y + 4, 26, golden ? "#ffe070" : "#ffb060", golden ? 0.3 : 0.12);
      ctx.fillStyle = OUTLINE;
      ctx.fillRect(x - 16, y - 12, 32, 27);
      ctx.fillStyle = golden ? "#e0b030" : "#9a5a26";
      ctx.fillRect(x - 14, y - 10, 28, 9);
      ctx.fillRect(x - 14, y + 1, 28, 12);
      ctx.fillStyle = "#ffd23c";
      ctx.fillRect(x - 3, y - 4, 6, 8);
      ctx.restore();
    },

    drawPedestal(ctx, x, y, t, color, lit) {
      const { FX } = G;
      ctx.save();
      if (lit) {
        drawBeam(ctx, x, y, color);
        ctx.save();
        ctx.translate(x, y + 12);
        ctx.scale(1, 0.45);
        FX.glow(ctx, 0, 0, 46 + 4 * Math.sin(t / 12), color, 0.5);
        ctx.restore();
      }
      G.UI.altar(ctx, x, y + 25, 2);
      if (lit) {
        FX.glow(ctx, x, y - 16, 24, color, 0.3 + 0.1 * Math.sin(t / 10));
        drawMotes(ctx, x, y, t, color);
      }
      ctx.restore();
    },

    drawPuddle(ctx, x, y, r, t, alpha) {
      ctx.save();
      ctx.globalAlpha *= alpha;
      for (const [rim, color] of [
        [2, "#6a2aa0"],
        [0, "#8a3cc0"],
      ] as const) {
        for (const [dx, dy, rx, ry] of PUDDLE) {
          fillOval(ctx, x + dx * r, y + 8 + 0.55 * dy * r, rx * r + rim, ry * r + rim, color);
        }
      }
      fillOval(ctx, x - 0.2 * r, y + 4, 0.35 * r, 0.15 * r, "#b45cf0");
      for (let k = 0; k < 4; k++) {
        const period = 50 + 13 * k;
        const clock = t + 17 * k;
        const f = (clock % period) / period;
        const cycle = Math.floor(clock / period);
        const bx = x + (hash(k + 60, cycle) - 0.5) * 1.4 * r;
        const by = y + 8 + (hash(k + 70, cycle) - 0.5) * 0.7 * r;
        if (f < 0.8) strokeCircle(ctx, bx, by, 1.5 + 3 * f, "#d8a8ff", 1, 1.2);
        else strokeCircle(ctx, bx, by, 5 + 20 * (f - 0.8), "#e8c8ff", 1);
      }
      ctx.restore();
    },

    drawGas(ctx, x, y, r, t, alpha) {
      for (let k = 0; k < 7; k++) {
        const angle = (TURN * k) / 7 + t / 25 + 0.3 * Math.sin(t / 17 + k);
        const away = r * (0.45 + 0.1 * Math.sin(t / 13 + 2.3 * k));
        const [px, py] = [x + Math.cos(angle) * away, y + 0.8 * Math.sin(angle) * away];
        const thick = alpha * (0.8 + 0.2 * Math.sin(t / 7 + k));
        fillDisc(ctx, px, py, r * (0.5 + 0.08 * Math.sin(t / 9 + k)), k % 2 ? "#a090c0" : "#c0b0d8", thick);
      }
      fillDisc(ctx, x + 4 * Math.sin(t / 15), y - 3, 0.45 * r, "#d8ccec", 0.7 * alpha);
    },
  });
}
