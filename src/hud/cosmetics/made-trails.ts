/** Draws a made trail from its recipe along a shot's last places, oldest first. */
import { G } from "../../namespace";
import { bolt, type Ctx, disc, heart, hsl } from "./look-shapes";
import { CREW_RED, orb } from "./ornaments";
import type { TrailColours, TrailMotion, TrailRecipe, TrailShape } from "./recipes";

/**
 * Paints particles along the given places, taking colour, straying and shape from three tables
 * that the recipe picks from once per call. `i` is a place's index in the list, and `k` grows with
 * it up to 1 at the newest, so size and alpha rise towards the shot. `drawMadeTrail` sets the fill
 * and alpha before it calls a shape painter, and restores the context after the last one.
 */
const COLOURS: Readonly<Record<TrailColours, (recipe: TrailRecipe, i: number, t: number) => string>> = {
  single: ({ hue }) => hsl(hue, 80, 60),
  duo: ({ hue, hue2 }, i) => (i % 2 ? hsl(hue, 85, 60) : hsl(hue2, 85, 62)),
  pastel: ({ hue }, i) => hsl(hue + 6 * i, 70, 80),
  neon: ({ hue }) => hsl(hue, 100, 60),
  rainbow: ({ hue }, i, t) => hsl(hue + 5 * t + 30 * i, 90, 62),
  brigand: (_, i) => [CREW_RED, "#2a2030", "#f4f4f4"][i % 3],
  brigandfire: (_, i) => (i % 2 ? CREW_RED : "#ffd23c"),
};

type Stray = (d: number, k: number, i: number, t: number) => number;
const still: Stray = () => 0;

/** How far a particle strays from its place; the oldest stray most. */
const MOTIONS: Readonly<Record<TrailMotion, { x: Stray; y: Stray }>> = {
  none: { x: still, y: still },
  wobble: { x: (d, _, i, t) => 0.4 * d * Math.sin(t / 4 + i), y: (d, _, i, t) => 0.4 * d * Math.cos(t / 5 + i) },
  spiral: {
    // The circle's radius shrinks to zero at the newest place: with d = 5 and k = 0.2 it is 4.
    // About seven places make one turn.
    x: (d, k, i, t) => d * (1 - k) * Math.cos(t / 5 + 0.9 * i),
    y: (d, k, i, t) => d * (1 - k) * Math.sin(t / 5 + 0.9 * i),
  },
  rise: { x: still, y: (d, k) => -1.6 * d * (1 - k) },
  fall: { x: still, y: (d, k) => 1.6 * d * (1 - k) },
};

function oval(ctx: Ctx, x: number, y: number, rx: number, ry: number, turn: number): void {
  ctx.beginPath();
  ctx.ellipse(x, y, rx, ry, turn, 0, 2 * Math.PI);
  ctx.fill();
}

/** The fill is the particle's colour already; `m` is its radius, `turn` its angle. */
type ShapePainter = (ctx: Ctx, x: number, y: number, m: number, turn: number, colour: string) => void;

/**
 * `disc`, `heart`, `bolt` and `orb` fit as they are: their fourth parameter is a size, and the
 * further arguments are ignored.
 */
const SHAPES: Readonly<Record<TrailShape, ShapePainter>> = {
  circle: disc,
  heart,
  bolt,
  square(ctx, x, y, m) {
    // Rounded to whole units; as `m` is at least 1.2, the side is at least 2.
    const side = Math.round(2 * m);
    ctx.fillRect(Math.round(x - m), Math.round(y - m), side, side);
  },
  diamond(ctx, x, y, m) {
    ctx.beginPath();
    ctx.moveTo(x, y - 1.2 * m);
    ctx.lineTo(x + m, y);
    ctx.lineTo(x, y + 1.2 * m);
    ctx.lineTo(x - m, y);
    ctx.fill();
  },
  tri(ctx, x, y, m, turn) {
    ctx.beginPath();
    for (let j = 0; j < 3; j++) {
      const angle = turn + (2 * Math.PI * j) / 3;
      ctx.lineTo(x + 1.2 * m * Math.cos(angle), y + 1.2 * m * Math.sin(angle));
    }
    ctx.fill();
  },
  star(ctx, x, y, m, turn) {
    G.FX.star(ctx, x, y, 1.3 * m, 5, 0.45, turn);
    ctx.fill();
  },
  ring(ctx, x, y, m, _, colour) {
    // A stroke does not use the fill, which is why painters are handed the colour as well.
    ctx.strokeStyle = colour;
    ctx.lineWidth = Math.max(1, 0.4 * m);
    ctx.beginPath();
    ctx.arc(x, y, m, 0, 2 * Math.PI);
    ctx.stroke();
  },
  spark(ctx, x, y, m) {
    ctx.fillRect(x - 1.3 * m, y - 0.75, 2.6 * m, 1.5);
    ctx.fillRect(x - 0.75, y - 1.3 * m, 1.5, 2.6 * m);
  },
  leaf: (ctx, x, y, m, turn) => oval(ctx, x, y, 1.2 * m, 0.55 * m, turn),
  petal: (ctx, x, y, m, turn) => oval(ctx, x, y, 0.6 * m, 1.1 * m, 0.7 * turn),
  note(ctx, x, y, m) {
    oval(ctx, x, y + 0.5 * m, 0.6 * m, 0.45 * m, -0.4);
    ctx.fillRect(x + 0.4 * m, y - 1.2 * m, Math.max(1, 0.25 * m), 1.7 * m);
  },
  ball: orb,
  rlogo(ctx, x, y, m) {
    ctx.font = `${Math.max(6, Math.round(2.2 * m))}px ${G.HUD.FONT}`;
    ctx.textAlign = "center";
    ctx.textBaseline = "middle";
    ctx.fillText("B", x, y);
  },
};

export function drawMadeTrail(
  ctx: Ctx,
  recipe: TrailRecipe,
  points: readonly { x: number; y: number }[],
  r: number,
  t: number,
): void {
  const d = r * recipe.size;
  const colourOf = COLOURS[recipe.pal];
  const stray = MOTIONS[recipe.motion];
  const paint = SHAPES[recipe.shape];
  ctx.save();
  const alpha = ctx.globalAlpha;
  // With ten places and `every` at 3, the indices 0, 3, 6 and 9 are painted, with k at 0.1, 0.4,
  // 0.7 and 1. `every` must be a positive whole number, or the loop would not end or would miss
  // the indices. An empty list paints nothing.
  for (let i = 0; i < points.length; i += recipe.every) {
    const k = (i + 1) / points.length;
    const x = points[i].x + stray.x(d, k, i, t);
    const y = points[i].y + stray.y(d, k, i, t);
    const m = Math.max(1.2, d * (0.35 + 0.55 * k));
    const colour = colourOf(recipe, i, t);
    // Set anew for each particle, because a painter such as `orb` leaves another fill behind.
    ctx.fillStyle = colour;
    if (recipe.glow) {
      ctx.globalAlpha = alpha * 0.2 * k;
      disc(ctx, x, y, 2 * m);
    }
    // Reckoned from the saved alpha, not the current one, which the glow or the particle before
    // has changed.
    ctx.globalAlpha = alpha * (recipe.glow ? 0.85 : 0.8) * k;
    paint(ctx, x, y, m, t / 10 + i, colour);
  }
  ctx.restore();
}
