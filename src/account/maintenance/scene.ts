/** The picture over the maintenance page: one creature hammers away while another sleeps on its pedestal. */
import { G } from "../../namespace";

type Ctx = CanvasRenderingContext2D;

export const SLEEPER = "0143";
export const WORKER = "0066";
/**
 * All positions below are in these units; times SHARPNESS they fill the canvas of 800 by 500 that
 * page.ts creates.
 */
const W = 400;
const H = 250;
/** Canvas pixels in a unit. */
const SHARPNESS = 2;
const PODIUM = { x: 240, y: 232, scale: 3 };
const WORK = { x: 115, y: 228, scale: 2.4, anchor: 30 };
const BLOW = { x: 149, y: 188 };

function drawSleeper(ctx: Ctx, tick: number): void {
  const { x, y, scale } = PODIUM;
  const { podY } = G.UI.altar(ctx, x, y, scale);
  G.UI.standOn(ctx, SLEEPER, x, podY, tick, { maxH: 120, maxW: 150, maxS: 3.4 });
  ctx.fillStyle = "#fff";
  ctx.font = '11px "Press Start 2P"';
  ctx.textAlign = "left";
  // Three letters a third of a cycle apart, each rising for 90 ticks. At phase 0.5 a letter is 12
  // units to the right, 28 higher and at opacity 0.7; it starts fading at about 0.29.
  for (let letter = 0; letter < 3; letter++) {
    const phase = (tick / 90 + letter / 3) % 1;
    ctx.globalAlpha = Math.min(1, 1.4 * (1 - phase));
    ctx.fillText("z", x + 52 + 24 * phase, podY - 86 - 56 * phase);
  }
  // Otherwise the worker, drawn next, would be as faint as the last letter.
  ctx.globalAlpha = 1;
}

function drawSparks(ctx: Ctx, tick: number): void {
  // Spread and distance follow from the tick alone: the sparks fan out to the right of BLOW, 8 to
  // 21 units away.
  for (let i = 0; i < 5; i++) {
    const angle = 0.3 * i - 0.6 + 0.05 * (tick % 7);
    const distance = 8 + ((3 * tick + 5 * i) % 14);
    ctx.fillStyle = i % 2 ? "#ffd23c" : "#fff6c0";
    const x = Math.round(BLOW.x + distance * Math.cos(angle));
    ctx.fillRect(x, Math.round(BLOW.y + distance * Math.sin(angle)), 3, 3);
  }
}

function drawWorker(ctx: Ctx, tick: number): void {
  const { Sprites } = G;
  const { x, y, scale, anchor } = WORK;
  const frame = Sprites.frameAt(WORKER, "Attack", tick);
  ctx.fillStyle = "rgba(0,0,0,.35)";
  ctx.beginPath();
  ctx.ellipse(x, y, 22, 6, 0, 0, 2 * Math.PI);
  ctx.fill();
  Sprites.draw(ctx, WORKER, "Attack", 2, frame, x, y - anchor, scale);
  // Sparks belong to frames 2 and 3 of the attack, and are left out while bottomOf gives null for
  // the frame.
  const isStriking = frame === 2 || frame === 3;
  if (isStriking && Sprites.bottomOf(WORKER, "Attack", 2, frame) !== null) drawSparks(ctx, tick);
}

export function drawMaintenance(canvas: HTMLCanvasElement, tick: number): void {
  const ctx = canvas.getContext("2d");
  if (!ctx) return;
  // Replaces the transform instead of adding to it, so the scale does not grow from picture to
  // picture.
  ctx.setTransform(SHARPNESS, 0, 0, SHARPNESS, 0, 0);
  ctx.imageSmoothingEnabled = false;
  // The backdrop covers the whole canvas and thereby wipes the previous picture, so it has to come
  // first.
  ctx.drawImage(G.UI.stage("maint2", W, H, { col: "#ffd23c" }), 0, 0, W, H);
  drawSleeper(ctx, tick);
  drawWorker(ctx, tick);
}
