/** How the basic effects look at a moment of their life. */
import { G } from "../../namespace";
import { starPath } from "../brush/glows";
import { GRAIN, snap } from "../room/pixels";
import { fillCrumb, fillGlint } from "../room/shapes";
import type { Aura, Flash, Lightning, Ring, Smoke, Spark, Sparkle } from "./particles";

type Ctx = CanvasRenderingContext2D;

const TURN = 2 * Math.PI;

/** Smaller discs and squares are a few of the coarse pixels in which effects are drawn. */
const CRUMB = 3;

/**
 * At radius 3 or less the disc is handed to `fillCrumb`, as an arc that small would be hardly
 * round on the coarse grain.
 */
function disc(ctx: Ctx, x: number, y: number, r: number): void {
  if (r <= CRUMB) {
    fillCrumb(ctx, x, y, r);
    return;
  }
  ctx.beginPath();
  ctx.arc(x, y, r, 0, TURN);
  ctx.fill();
}

/**
 * Size and opacity follow from the share of life left, then the shape decides the drawing. Only
 * the opacity is put back at the end; colours and line settings stay changed, so each painter must
 * set its own.
 */
export function spark(
  ctx: Ctx,
  { x, y, vx, vy, color, life, max, size, shape, shrink, glow, rot, alpha, fade }: Spark,
): void {
  const left = life / max;
  // Shrinks to 0.3 of its size, but not below 0.5. Size 2 at half its life gives 1.3.
  const n = shrink ? Math.max(0.5, size * (0.3 + 0.7 * left)) : size;
  const before = ctx.globalAlpha;
  // "late" stays at full strength until 40% of the life is left, then fades: at 20% it is at half.
  // Multiplying by `before` respects a fade set by the caller.
  ctx.globalAlpha = before * alpha * (fade === "late" ? Math.min(1, 2.5 * left) : left);
  if (glow > 0) G.FX.glow(ctx, x, y, n * glow, color, 0.45);
  ctx.fillStyle = color;
  switch (shape) {
    case "streak":
      ctx.strokeStyle = color;
      ctx.lineWidth = Math.max(1, n);
      ctx.lineCap = "round";
      ctx.beginPath();
      ctx.moveTo(x, y);
      // The tail points against the velocity and is 2.5 steps long, so a streak shortens as drag
      // slows it.
      ctx.lineTo(x - 2.5 * vx, y - 2.5 * vy);
      ctx.stroke();
      break;
    case "ring":
      bubble(ctx, x, y, n, color);
      break;
    case "square":
      // Small squares ignore `rot`.
      if (n <= CRUMB) fillCrumb(ctx, x, y, n);
      else square(ctx, x, y, n, rot);
      break;
    case "star":
      starPath(ctx, x, y, 1.6 * n, 4, 0.35, rot);
      ctx.fill();
      break;
    case "leaf":
      ctx.beginPath();
      ctx.ellipse(x, y, 1.6 * n, 0.7 * n, rot, 0, TURN);
      ctx.fill();
      break;
    default:
      disc(ctx, x, y, n);
  }
  ctx.globalAlpha = before;
}

function bubble(ctx: Ctx, x: number, y: number, r: number, color: string): void {
  ctx.strokeStyle = color;
  if (r > CRUMB) {
    ctx.lineWidth = 1.5;
    ctx.beginPath();
    ctx.arc(x, y, r, 0, TURN);
    ctx.stroke();
    return;
  }
  ctx.lineWidth = GRAIN;
  // A small bubble is the outline of a square on the coarse grid instead of a circle.
  ctx.strokeRect(snap(x) - 1, snap(y) - 1, 2 * GRAIN, 2 * GRAIN);
}

/** By its corners: cheaper than turning the canvas for every crumb. */
function square(ctx: Ctx, x: number, y: number, half: number, rot: number): void {
  // (`a`, `b`) is the corner (`half`, `half`) turned by `rot`; the other corners are quarter turns
  // of it. At `rot` 0 both equal `half`. `fill` closes the path by itself.
  const a = half * (Math.cos(rot) - Math.sin(rot));
  const b = half * (Math.cos(rot) + Math.sin(rot));
  ctx.beginPath();
  ctx.moveTo(x + a, y + b);
  ctx.lineTo(x - b, y + a);
  ctx.lineTo(x - a, y - b);
  ctx.lineTo(x + b, y - a);
  ctx.fill();
}

export function ring(ctx: Ctx, { x, y, r0, r1, life, max, color, width, alpha, squash, ease }: Ring): void {
  const past = 1 - life / max;
  // Easing out covers three quarters of the way by half-life: from 4 to 26 that is 20.5. The clamp
  // matters because `ellipse` throws on a negative radius.
  const r = Math.max(0, r0 + (r1 - r0) * (ease === "out" ? 1 - (1 - past) ** 2 : past));
  const before = ctx.globalAlpha;
  ctx.globalAlpha = before * alpha * (1 - past);
  ctx.strokeStyle = color;
  ctx.lineWidth = Math.max(1, width * (1 - 0.6 * past));
  ctx.beginPath();
  ctx.ellipse(x, y, r, r * squash, 0, 0, TURN);
  ctx.stroke();
  ctx.globalAlpha = before;
}

export function flash(ctx: Ctx, { x, y, r, life, max, color, alpha, core }: Flash): void {
  const left = life / max;
  if (left <= 0) return;
  // The glow widens from 0.8 to 1.2 of `r` as it fades, while the core shrinks from 0.35 of `r` to
  // nothing.
  G.FX.glow(ctx, x, y, r * (1.2 - 0.4 * left), color, alpha * left);
  if (!core) return;
  const before = ctx.globalAlpha;
  ctx.globalAlpha = before * left;
  ctx.fillStyle = core;
  disc(ctx, x, y, 0.35 * r * left);
  ctx.globalAlpha = before;
}

/** Three discs filled as one: where they overlap they hide no more than elsewhere. */
export function smoke(ctx: Ctx, { x, y, r0, r1, life, max, color, alpha, seed }: Smoke): void {
  const past = 1 - life / max;
  // The root makes smoke swell fast and then slow down: after a quarter of its life it has done
  // half its growth, from 8 to 14 on the way to 20.
  const r = r0 + (r1 - r0) * Math.sqrt(past);
  const before = ctx.globalAlpha;
  ctx.globalAlpha = before * alpha * (1 - past) * (1 - 0.3 * past);
  ctx.fillStyle = color;
  ctx.beginPath();
  for (let i = 0; i < 3; i++) {
    const [px, py] = [x + 0.35 * r * Math.cos(seed + 2.1 * i), y + 0.35 * r * Math.sin(seed + 2.1 * i)];
    // Starts a new subpath on the arc's first point; without it a line would join each disc to the
    // one before.
    ctx.moveTo(px + 0.75 * r, py);
    ctx.arc(px, py, 0.75 * r, 0, TURN);
  }
  ctx.fill();
  ctx.globalAlpha = before;
}

export function sparkle(ctx: Ctx, { x, y, size, life, max, color }: Sparkle): void {
  // Half a sine wave: nothing at birth, brightest in the middle, nothing at the end. The clamp
  // covers a life below zero, where the sine turns negative.
  const k = Math.max(0, Math.sin(Math.PI * (1 - life / max)));
  const before = ctx.globalAlpha;
  ctx.globalAlpha = before * k;
  fillGlint(ctx, color, x, y, size * k);
  ctx.fillStyle = "#fff";
  ctx.fillRect(snap(x), snap(y), GRAIN, GRAIN);
  ctx.globalAlpha = before;
}

export function aura(ctx: Ctx, { entity: { x, y }, life, max, color, t }: Aura): void {
  // Full strength until the last third of its life, then down to nothing: with a sixth left it is
  // 0.5.
  const strength = Math.min(1, (3 * life) / max);
  G.FX.glow(ctx, x, y, 60 + 6 * Math.sin(t / 5), color, 0.35 * strength);
  const before = ctx.globalAlpha;
  ctx.globalAlpha = before * 0.6 * strength;
  ctx.strokeStyle = "#fff";
  ctx.lineWidth = 2;
  for (const turn of [t / 18, t / 18 + Math.PI]) {
    ctx.beginPath();
    ctx.ellipse(x, y + 4, 40, 14, turn, 0, TURN);
    ctx.stroke();
  }
  ctx.globalAlpha = before;
}

function polyline(ctx: Ctx, points: readonly number[]): void {
  // Begins its own subpath, so several branches can be gathered in one path and stroked together.
  ctx.moveTo(points[0], points[1]);
  for (let i = 2; i < points.length; i += 2) ctx.lineTo(points[i], points[i + 1]);
}

/** Bolts are costly: a frame has only so many, and the others wait for the next. */
export function lightning(ctx: Ctx, { x, y, life, max, color, path, branches }: Lightning): void {
  const { FX, Perf } = G;
  // Undefined means no limit. Refused bolts lower the counter as well, so it must be set afresh
  // for each frame, not topped up.
  if (FX.boltsLeft !== undefined && FX.boltsLeft-- <= 0) return;
  const left = life / max;
  const rich = Perf.level < 2;
  const before = ctx.globalAlpha;
  const stroke = (alpha: number, width: number): void => {
    // Starts from `before` each time, so the opacities of successive strokes don't multiply.
    ctx.globalAlpha = before * alpha;
    ctx.lineWidth = width;
    ctx.stroke();
  };
  ctx.lineCap = ctx.lineJoin = "round";
  ctx.strokeStyle = color;
  ctx.beginPath();
  polyline(ctx, path);
  stroke(0.5 * left, 7);
  stroke(left, 3);
  if (rich) {
    ctx.beginPath();
    for (const branch of branches) polyline(ctx, branch);
    stroke(left, 1.5);
    // The branches have replaced the current path, so the bolt is laid out again for its white
    // core. In the poorer mode it is still the current path.
    ctx.beginPath();
    polyline(ctx, path);
  }
  ctx.strokeStyle = "#fff";
  stroke(left, 1.2);
  ctx.globalAlpha = before;
  if (rich) FX.glowFast(ctx, x, y, 18, color, 0.6 * left);
}
