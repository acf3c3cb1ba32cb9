/**
 * The hand-made trails: a particle at each of a shot's last places. The newest is the largest. Particles jitter with the
 * clock, never by chance, so every page draws the same.
 */
import { G } from "../../namespace";
import { type Ctx, disc, heart, hsl, lookHash } from "./look-shapes";

interface Point {
  x: number;
  y: number;
}

/** Draws the particle at `points[i]`; `k` grows to 1 towards the newest. `alpha` is that of the context before. */
type Particle = (ctx: Ctx, points: readonly Point[], i: number, k: number, r: number, t: number, alpha: number) => void;

/**
 * The newest particle's share of the context's alpha, before a trail's own factor; older ones get
 * less by `k`.
 */
const OPAQUE = 0.75;
/**
 * An offset around zero: `reach` is the whole width of the wobble, so half of it lies on either
 * side.
 */
const jitter = (seed: number, reach: number): number => (lookHash(seed) - 0.5) * reach;

const hearts: Particle = (ctx, points, i, k, r, _t, alpha) => {
  // Goes by the place in the list: of four points, 0 and 2 get a heart and the newest gets none.
  if (i % 2) return;
  ctx.globalAlpha = alpha * OPAQUE * k;
  ctx.fillStyle = "#ff7ab8";
  heart(ctx, points[i].x, points[i].y, 0.7 * r * k + 2);
};

const glitter: Particle = (ctx, points, i, k, r, t, alpha) => {
  ctx.globalAlpha = alpha * OPAQUE * k;
  ctx.fillStyle = (i + Math.floor(t / 3)) % 2 ? "#ffd23c" : "#fff6c8";
  const half = Math.max(1.2, 0.35 * r * k);
  // The seeds for x and y are 7 apart, so that a speck does not just slide along a diagonal. The
  // wobble grows with the shot's radius, and specks never get smaller than 2.4 across.
  const x = points[i].x + jitter(i + t, r);
  const y = points[i].y + jitter(i + 7 + t, r);
  ctx.fillRect(x - half, y - half, 2 * half, 2 * half);
};

const darkness: Particle = (ctx, points, i, k, r, _t, alpha) => {
  ctx.globalAlpha = alpha * 0.6 * OPAQUE * k;
  ctx.fillStyle = "#4a2080";
  disc(ctx, points[i].x, points[i].y, r * (0.5 + 0.6 * k));
};

const blueFire: Particle = (ctx, points, i, k, r, t, alpha) => {
  ctx.globalAlpha = alpha * 0.8 * OPAQUE * k;
  ctx.fillStyle = i % 2 ? "#40c8ff" : "#a8ecff";
  // This wobble is 3 pixels wide whatever the shot's size, unlike that of the glitter.
  disc(ctx, points[i].x + jitter(i + t, 3), points[i].y + jitter(3 * i + t, 3), r * (0.35 + 0.55 * k));
};

const stars: Particle = (ctx, points, i, k, r, t, alpha) => {
  ctx.globalAlpha = alpha * OPAQUE * k;
  ctx.fillStyle = i % 2 ? "#fff6b0" : "#ffffff";
  G.FX.star(ctx, points[i].x, points[i].y, 0.75 * r * k + 1.5, 4, 0.4, 0.1 * t);
  // The star is only a path until it is filled here.
  ctx.fill();
};

const rainbow: Particle = (ctx, points, i, k, r, t, alpha) => {
  // Each piece is a line from the point before, and the oldest has none. Hues are 40 degrees apart
  // and come round every 60 frames.
  if (!i) return;
  ctx.globalAlpha = alpha * OPAQUE * k;
  ctx.strokeStyle = hsl(6 * t + 40 * i, 90, 60);
  ctx.lineWidth = Math.max(1.5, 1.1 * r * k);
  ctx.lineCap = "round";
  ctx.beginPath();
  ctx.moveTo(points[i - 1].x, points[i - 1].y);
  ctx.lineTo(points[i].x, points[i].y);
  ctx.stroke();
};

/** Widens with age, and throws sparks. */
const crewSmoke: Particle = (ctx, points, i, k, r, t, alpha) => {
  const { x, y } = points[i];
  ctx.globalAlpha = alpha * 0.55 * OPAQUE * k;
  ctx.fillStyle = i % 3 ? "#5a5060" : "#3a3040";
  // The one trail that is widest at its old end: the radius is 0.75 r at the newest point, 0.95 r
  // at k = 0.5, and nears 1.15 r towards the oldest.
  disc(ctx, x + jitter(i + t, 2), y + jitter(5 * i + t, 2), r * (0.45 + 0.7 * (1 - k) + 0.3 * k));
  // One point in three throws a spark, and the turn passes on every second frame. Anything added
  // below this line would be drawn for those points alone.
  if ((i + Math.floor(t / 2)) % 3) return;
  ctx.globalAlpha = alpha * OPAQUE * k;
  ctx.fillStyle = "#ff5a64";
  ctx.fillRect(x + jitter(i + 9 + t, 1.6 * r), y + jitter(i + 3 + t, 1.6 * r), 2, 2);
};

/** In the order in which players find them. */
export const FIXED_TRAILS: ReadonlyMap<string, Particle> = new Map([
  ["corazones", hearts],
  ["oro", glitter],
  ["sombra", darkness],
  ["fuegoazul", blueFire],
  ["estrellas", stars],
  ["arcoiris", rainbow],
  ["humo_brigand", crewSmoke],
]);

/**
 * Draws from the oldest to the newest, so the newest lies on top; four points get k = 0.25, 0.5,
 * 0.75 and 1. An unknown kind draws nothing.
 */
export function drawFixedTrail(ctx: Ctx, kind: string, points: readonly Point[], r: number, t: number): void {
  const particle = FIXED_TRAILS.get(kind);
  if (!particle) return;
  ctx.save();
  // Read once, before the loop, and handed to every particle: each sets `globalAlpha` itself, and
  // taking it from the context again would multiply the fading from point to point.
  const alpha = ctx.globalAlpha;
  for (let i = 0; i < points.length; i++) particle(ctx, points, i, (i + 1) / points.length, r, t, alpha);
  ctx.restore();
}
