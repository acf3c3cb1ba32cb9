/** Bolts, cuts and bites as they are seen. */
import type { ItemIcon } from "../../../data/item-def";
import { G } from "../../../namespace";
import type { Path } from "../paths";
import type { WJaws, WLaser, WSwing } from "./light";

type Ctx = CanvasRenderingContext2D;

const BLADE: ItemIcon = { shape: "charm", color: "#7ad25a", sprite: "hold-item/leek" };

function strokePath(ctx: Ctx, points: Path, color: string, width: number, alpha: number): void {
  ctx.globalAlpha = alpha;
  ctx.strokeStyle = color;
  ctx.lineWidth = width;
  ctx.beginPath();
  // On an empty path the first lineTo merely sets the starting point, so no moveTo is needed.
  for (const [x, y] of points) ctx.lineTo(x, y);
  ctx.stroke();
}

export function drawLaser(ctx: Ctx, { pts, color, w, life, max }: WLaser): void {
  // A single point makes no line.
  if (pts.length < 2) return;
  const left = life / max;
  const width = Math.min(w, 0.6 * G.FX.beamW);
  // Read before the strokes, as strokePath overwrites globalAlpha instead of multiplying it.
  const alpha = ctx.globalAlpha * left;
  ctx.save();
  ctx.lineCap = ctx.lineJoin = "round";
  // Three strokes on top of one another, from wide to narrow. A width of 10 gives a halo of 26, a
  // body of 10 and a white core of 3.5; the halo is left out when lite is set.
  if (!G.FX.lite) strokePath(ctx, pts, color, 2.6 * width, 0.35 * alpha);
  strokePath(ctx, pts, color, width, 0.9 * alpha);
  strokePath(ctx, pts, "#ffffff", Math.max(1.5, 0.35 * width), alpha);
  ctx.restore();
}

function strokeArc(ctx: Ctx, r: number, from: number, to: number, color: string, width: number, alpha: number): void {
  ctx.globalAlpha = alpha;
  ctx.strokeStyle = color;
  ctx.lineWidth = width;
  ctx.beginPath();
  ctx.arc(0, 0, r, from, to);
  ctx.stroke();
}

export function drawSwing(ctx: Ctx, { p, a, spin, R, life, max }: WSwing): void {
  const past = 1 - life / max;
  const half = spin ? Math.PI : 1.1;
  const from = a - half;
  // The sweep is complete after about 77 percent of the life: step 8 of 10 for a plain swing. It
  // covers 2.2 radians around the aim, or a full circle when spinning.
  const to = from + 2 * half * Math.min(1, 1.3 * past);
  const alpha = ctx.globalAlpha;
  ctx.save();
  ctx.translate(p.x, p.y - 8);
  ctx.lineCap = "round";
  strokeArc(ctx, 0.72 * R, from, to, "#c8ffb0", 14, 0.55 * (1 - past) * alpha);
  strokeArc(ctx, 0.86 * R, from, to, "#ffffff", 3, 0.9 * (1 - past) * alpha);
  // strokeArc left its own alpha behind. The blade itself does not fade with the arcs.
  ctx.globalAlpha = alpha;
  // Puts the blade at the leading end of the arcs, so that it seems to draw them.
  ctx.translate(0.55 * R * Math.cos(to), 0.55 * R * Math.sin(to));
  ctx.rotate(to + Math.PI / 4);
  G.HUD.itemIcon(ctx, BLADE, 0, 0, 1.6);
  ctx.restore();
}

/**
 * A triangle 7 wide and 12 high; a side of -1 turns it over for the other jaw.
 */
function drawTooth(ctx: Ctx, at: number, side: number): void {
  ctx.beginPath();
  ctx.moveTo(at, 2 * side);
  ctx.lineTo(at + 7, 2 * side);
  ctx.lineTo(at + 3.5, 14 * side);
  ctx.closePath();
  ctx.fill();
  ctx.stroke();
}

/** They snap shut long before they are gone. */
export function drawJaws(ctx: Ctx, { x, y, a, R, life, max }: WJaws): void {
  const past = 1 - life / max;
  // In radians, from 0.81 down to 0.06, which is reached at 45 percent of the life. The small rest
  // keeps the two jaws from lying on one line.
  const open = 0.75 * (1 - Math.min(1, 2.2 * past)) + 0.06;
  // They grow from 0.55 of the reach to all of it in the first half.
  const size = R * (0.55 + 0.45 * Math.min(1, 2 * past));
  ctx.save();
  ctx.translate(x, y);
  ctx.rotate(a);
  ctx.globalAlpha *= 1 - 0.6 * past;
  ctx.strokeStyle = "#aab4d0";
  ctx.lineWidth = 1.5;
  for (const side of [-1, 1]) {
    // Saved for each jaw, or the second would turn from where the first ended.
    ctx.save();
    ctx.rotate(open * side);
    ctx.fillStyle = "rgba(240,244,255,0.22)";
    ctx.beginPath();
    ctx.moveTo(0, 0);
    ctx.lineTo(size, 0);
    ctx.lineTo(0.9 * size, 0.28 * size * side);
    ctx.fill();
    ctx.fillStyle = "#ffffff";
    for (let k = 0; k < 4; k++) drawTooth(ctx, size * (0.35 + 0.17 * k), side);
    ctx.restore();
  }
  ctx.restore();
}
