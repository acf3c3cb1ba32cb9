/** Rings that run through the ground, and the stones that they throw. */
import { fillOval } from "../../../fx/brush/brush";
import type { Debris, WQuake } from "./quake";

type Ctx = CanvasRenderingContext2D;

const TURN = 2 * Math.PI;
/**
 * Height of a ring as a share of its width, which makes it lie on the ground. The stones in
 * WQuake.throwStones are scattered with the same 0.55.
 */
const FLAT = 0.55;
const STONES = ["#8a6a48", "#b0905f", "#5a4630"];
const GRAVITY = 0.34;
/** The first one fills the ground that it runs over. */
const RINGS = [
  { from: 0, steps: 20, width: 7, colour: "#e8c890", alpha: 0.95, filled: true },
  { from: 5, steps: 24, width: 3.5, colour: "#ffffff", alpha: 0.7, filled: false },
];

/**
 * Only lays the path; the caller fills or strokes it.
 */
function outline(ctx: Ctx, x: number, y: number, r: number): void {
  ctx.beginPath();
  ctx.ellipse(x, y, r, FLAT * r, 0, 0, TURN);
}

function drawWarning(ctx: Ctx, { x, y, R }: WQuake): void {
  ctx.save();
  // Multiplied, not set, so that a fade already on the canvas stays in force.
  ctx.globalAlpha *= 0.35;
  ctx.setLineDash([6, 6]);
  ctx.strokeStyle = "#c8a070";
  ctx.lineWidth = 2;
  outline(ctx, x, y, R);
  ctx.stroke();
  ctx.restore();
}

function drawRings(ctx: Ctx, { x, y, R, age }: WQuake): void {
  // Each ring sets its alpha from this value. Multiplying the current one would let the rings dim
  // each other.
  const before = ctx.globalAlpha;
  for (const { from, steps, width, colour, alpha, filled } of RINGS) {
    const p = (age - from) / steps;
    if (p < 0 || p >= 1) continue;
    // Fast at first and slow at the end: halfway through its steps a ring has 1 - 0.125 = 0.875 of
    // the radius.
    outline(ctx, x, y, R * (1 - (1 - p) ** 3));
    if (filled) {
      ctx.globalAlpha = 0.16 * (1 - p) * before;
      ctx.fillStyle = "#c8a070";
      ctx.fill();
    }
    ctx.globalAlpha = alpha * (1 - p) * before;
    ctx.strokeStyle = colour;
    ctx.lineWidth = Math.max(1, width * (1 - 0.7 * p));
    ctx.stroke();
  }
  ctx.globalAlpha = before;
}

function drawStone(ctx: Ctx, quake: WQuake, { gx, gy, vx, vy, s, c }: Debris): void {
  // Stones stay where they start until age 2.
  const t = Math.max(0, quake.age - 2);
  // Up is negative. A stone with vy = -5 is back on the ground after 5 / 0.34, or about 15 steps.
  const height = vy * t + GRAVITY * t * t;
  // Sideways drift ends after 18 steps, so a stone does not slide on for ever.
  const x = quake.x + gx + vx * Math.min(t, 18);
  const ground = quake.y + gy;
  // Without the limit a landed stone would sink below its ground line, since the height goes on
  // growing.
  const y = ground + Math.min(height, 0);
  fillOval(ctx, x, ground, (height < 0 ? 0.9 : 1.2) * s, 0.45 * s, "#000000", 0.3);
  ctx.fillStyle = STONES[c];
  ctx.fillRect(x - s / 2, y - s / 2, s, s);
  ctx.fillStyle = "rgba(255,240,210,.35)";
  ctx.fillRect(x - s / 2, y - s / 2, s, 1);
}

export function drawQuake(ctx: Ctx, quake: WQuake): void {
  const { age, fired, t, deb } = quake;
  if (!fired) {
    // A delayed ring announces itself only in its last steps before it strikes.
    if (t <= 8) drawWarning(ctx, quake);
    return;
  }
  drawRings(ctx, quake);
  // Full until age 40, half at 48 and gone at 56, which is the SEEN of WQuake. The rings need no
  // such fade, as the later one ends at age 29.
  const fade = age < 40 ? 1 : Math.max(0, 1 - (age - 40) / 16);
  const before = ctx.globalAlpha;
  ctx.globalAlpha = fade * before;
  for (const stone of deb) drawStone(ctx, quake, stone);
  ctx.globalAlpha = before;
}
