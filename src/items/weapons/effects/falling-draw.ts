/** Shadows that grow, and what throws them. */
import { fillDisc } from "../../../fx/brush/brush";
import { G } from "../../../namespace";
import type { WHoly, WMeteor, WRock } from "./falling";

type Ctx = CanvasRenderingContext2D;

const TURN = 2 * Math.PI;

function shadow(ctx: Ctx, x: number, y: number, rx: number, ry: number, alpha: number): void {
  ctx.fillStyle = `rgba(0,0,0,${alpha.toFixed(3)})`;
  ctx.beginPath();
  ctx.ellipse(x, y, rx, ry, 0, 0, TURN);
  ctx.fill();
}

/** From the wall above down to the point. */
export function drawHoly(ctx: Ctx, { x, y, life }: WHoly): void {
  const { FX, C } = G;
  const left = life / 20;
  // Half the width opens from 0 towards 26 in the first steps, then closes with the light: 21.7 at
  // life 15, 18.2 at life 14, where WHoly strikes. The 20 and 14 here have to agree with HOLY.
  const half = life > 14 ? (26 * (20 - life)) / 6 : 26 * left;
  const height = y + 6 - C.OY;
  const alpha = ctx.globalAlpha;
  ctx.globalAlpha = 0.35 * left * alpha;
  ctx.fillStyle = "#fff0a0";
  ctx.fillRect(x - half, C.OY, 2 * half, height);
  ctx.globalAlpha = 0.85 * left * alpha;
  ctx.fillStyle = "#ffffff";
  ctx.fillRect(x - 0.35 * half, C.OY, 0.7 * half, height);
  ctx.globalAlpha = alpha;
  FX.glow(ctx, x, y, 34, "#ffe08a", 0.6 * left);
}

export function drawMeteor(ctx: Ctx, { x, y, R, life, max }: WMeteor): void {
  const past = 1 - life / max;
  const near = 0.4 + 0.6 * past;
  shadow(ctx, x, y + 6, 0.35 * R * near, 0.16 * R * near, 0.25 + 0.4 * past);
  // Dashes and line styles would otherwise stay on the context for whatever is drawn next.
  ctx.save();
  ctx.globalAlpha *= 0.7;
  ctx.setLineDash([6, 5]);
  ctx.strokeStyle = "#ff5a3c";
  ctx.lineWidth = 2;
  ctx.beginPath();
  ctx.ellipse(x, y, 0.6 * R, 0.28 * R, 0, 0, TURN);
  ctx.stroke();
  ctx.restore();

  // It starts 90 to the right and 360 above, and reaches the point as past reaches 1. Halfway it
  // is 45 aside and 90 above, for the height goes with the square of what is left.
  const rockX = x + 90 * (1 - past);
  const rockY = y - 360 * (1 - past) ** 2;
  // Counting down paints the far, faint glows first and the two yellow ones next to the rock last.
  for (let k = 5; k >= 0; k--) {
    const colour = k < 2 ? "#ffe08a" : "#ff6a20";
    G.FX.glow(ctx, rockX + (22.5 * k) / 6, rockY - (40 * k) / 6, 18 - 2 * k, colour, 0.5 - (0.3 * k) / 6);
  }
  fillDisc(ctx, rockX, rockY, 12, "#5a3a2a");
  ctx.fillStyle = "#ff8a3c";
  ctx.fillRect(rockX - 6, rockY - 8, 4, 4);
  ctx.fillRect(rockX + 2, rockY - 2, 4, 4);
}

export function drawRock(ctx: Ctx, { x, y, R, life, max }: WRock): void {
  const past = 1 - life / max;
  const near = 0.35 + 0.65 * past;
  shadow(ctx, x, y + 4, 0.5 * R * near, 0.22 * R * near, 0.25 + 0.35 * past);
  // Straight down from 190 above: halfway through, 47.5 are left.
  const rockY = y - 190 * (1 - past) ** 2;
  fillDisc(ctx, x, rockY, 11, "#6a5a4a");
  ctx.fillStyle = "#9a8a76";
  ctx.fillRect(x - 6, rockY - 7, 5, 4);
  ctx.fillStyle = "#4a3c30";
  ctx.fillRect(x + 1, rockY + 1, 6, 5);
}
