/** The small jewels of made frames; `n` is about half their size. */
import { G } from "../../namespace";
import { bolt, type Ctx, disc, heart } from "./look-shapes";
import type { Ornament } from "./recipes";

/**
 * Paints a single jewel around a given point, with `drawJewel` picking the painter by kind from
 * `JEWELS`. Several painters lay a larger dark shape first and the coloured one over it, which
 * leaves a dark edge. They change fills and strokes without putting them back, so the caller has
 * to save the context, as `drawMadeFrame` does. `orb` and `CREW_RED` serve the trails as well.
 */
export type Jewel = Exclude<Ornament, "none" | "crown">;
type JewelPainter = (ctx: Ctx, x: number, y: number, n: number, colour: string) => void;

const DARK = "#1a1028";
export const CREW_RED = "#e8323e";

function rhombus(ctx: Ctx, x: number, y: number, across: number, down: number): void {
  ctx.beginPath();
  ctx.moveTo(x, y - down);
  ctx.lineTo(x + across, y);
  ctx.lineTo(x, y + down);
  ctx.lineTo(x - across, y);
  ctx.fill();
}

const rivet: JewelPainter = (ctx, x, y, n, colour) => {
  ctx.fillStyle = colour;
  disc(ctx, x, y, 0.55 * n);
  ctx.fillStyle = "rgba(255,255,255,.7)";
  ctx.fillRect(x - 0.25 * n, y - 0.3 * n, 0.25 * n, 0.25 * n);
};

const gem: JewelPainter = (ctx, x, y, n, colour) => {
  ctx.fillStyle = DARK;
  rhombus(ctx, x, y, 0.8 * n, 1.05 * n);
  ctx.fillStyle = colour;
  rhombus(ctx, x, y, 0.6 * n, 0.8 * n);
  ctx.fillStyle = "rgba(255,255,255,.75)";
  ctx.beginPath();
  ctx.moveTo(x, y - 0.8 * n);
  ctx.lineTo(x + 0.25 * n, y - 0.15 * n);
  ctx.lineTo(x - 0.25 * n, y - 0.15 * n);
  ctx.fill();
};

const star: JewelPainter = (ctx, x, y, n, colour) => {
  // Dark comes first, or it would hide the colour. `as const` keeps each pair a tuple; without it
  // `size` could be a string by its type.
  for (const [size, fill] of [
    [1.05, DARK],
    [0.8, colour],
  ] as const) {
    ctx.fillStyle = fill;
    G.FX.star(ctx, x, y, size * n, 5, 0.45, -Math.PI / 2);
    ctx.fill();
  }
};

const love: JewelPainter = (ctx, x, y, n, colour) => {
  ctx.fillStyle = DARK;
  heart(ctx, x, y, 0.95 * n);
  ctx.fillStyle = colour;
  heart(ctx, x, y, 0.72 * n);
};

const leaf: JewelPainter = (ctx, x, y, n, colour) => {
  ctx.fillStyle = colour;
  ctx.beginPath();
  ctx.ellipse(x, y, 0.9 * n, 0.45 * n, Math.PI / 4, 0, 2 * Math.PI);
  ctx.fill();
  ctx.strokeStyle = "rgba(0,0,0,.35)";
  ctx.lineWidth = 1;
  ctx.beginPath();
  // The vein follows the leaf's long axis, turned by 45 degrees; about 0.85 n each way, it ends
  // within the leaf's 0.9 n.
  ctx.moveTo(x - 0.6 * n, y - 0.6 * n);
  ctx.lineTo(x + 0.6 * n, y + 0.6 * n);
  ctx.stroke();
};

/** The house's orb with its star, in any colour; the fill is that colour already. */
export function orb(ctx: Ctx, x: number, y: number, r: number): void {
  disc(ctx, x, y, r);
  ctx.fillStyle = "#ffffff";
  G.FX.star(ctx, x, y, 0.85 * r, 4, 0.36, -Math.PI / 2);
  ctx.fill();
}

const ball: JewelPainter = (ctx, x, y, n, colour) => {
  ctx.fillStyle = DARK;
  disc(ctx, x, y, 0.95 * n);
  ctx.fillStyle = colour;
  orb(ctx, x, y, 0.75 * n);
};

const JEWELS: Readonly<Record<Jewel, JewelPainter>> = {
  rivet,
  gem,
  diamond: gem,
  star,
  heart: love,
  leaf,
  ball,
  bolt(ctx, x, y, n, colour) {
    ctx.fillStyle = colour;
    // This is the imported function: a method's own name is not in scope in its body.
    bolt(ctx, x, y, n);
  },
  // Works from the corner at x - n, y - n instead of the middle, and ignores the colour asked for.
  // Without `G.Brigand` nothing is drawn.
  rlogo: (ctx, x, y, n) => G.Brigand?.rLogo(ctx, x - n, y - n, 2 * n, CREW_RED, "#fff"),
};

export const drawJewel = (ctx: Ctx, kind: Jewel, x: number, y: number, n: number, colour: string): void =>
  JEWELS[kind](ctx, x, y, n, colour);
