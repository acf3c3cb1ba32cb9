/** The light of a reveal: rays, beams and sparks, and the curves by which things jump into view. */
import { type Picture, painted } from "../../core/painting";
import { linear, radial, type Stop } from "../../fx/room/shapes";
import { star } from "../../hud/kit/paths";
import { G } from "../../namespace";

type Ctx = CanvasRenderingContext2D;

/** A little too far, and back. */
export const easeOutBack = (x: number): number => 1 + 2.7 * (x - 1) ** 3 + 1.7 * (x - 1) ** 2;

const BOUNCES = [
  { until: 1, from: 0, floor: 0 },
  { until: 2, from: 1.5, floor: 0.75 },
  { until: 2.5, from: 2.25, floor: 0.9375 },
  { until: 2.75, from: 2.625, floor: 0.984375 },
];

export function easeOutBounce(x: number): number {
  const { from, floor } = BOUNCES.find(({ until }) => x < until / 2.75) ?? BOUNCES[3];
  return 7.5625 * (x - from / 2.75) ** 2 + floor;
}

const RAYS = 12;
/** Half as wide as long at the end, from edge to core: together they have soft sides. */
const WEDGES = [0.09, 0.055, 0.025];

/** Twelve wedges of light that turn slowly. */
export function drawRays(
  ctx: Ctx,
  x: number,
  y: number,
  length: number,
  colour: string,
  t: number,
  alpha: number,
): void {
  if (alpha <= 0) return;
  ctx.save();
  ctx.globalCompositeOperation = "lighter";
  ctx.globalAlpha *= Math.min(1, alpha);
  ctx.translate(x, y);
  const { rgba } = G.HUD;
  ctx.fillStyle = radial(ctx, 0, 0, 0, length, [0, rgba(colour, 0.55 / WEDGES.length)], [1, rgba(colour, 0)]);
  for (const half of WEDGES) {
    ctx.beginPath();
    for (let i = 0; i < RAYS; i++) {
      const angle = (i * 2 * Math.PI) / RAYS + t / 90;
      ctx.moveTo(0, 0);
      ctx.lineTo(length * Math.cos(angle - half), length * Math.sin(angle - half));
      ctx.lineTo(length * Math.cos(angle + half), length * Math.sin(angle + half));
    }
    ctx.fill();
  }
  ctx.restore();
}

const BEAM = { w: 96, h: 190 };
/** How much of it is left from side to side. */
const SOFT_SIDES: Stop[] = [
  [0, "rgba(0,0,0,0)"],
  [0.28, "rgba(0,0,0,0.45)"],
  [0.5, "rgba(0,0,0,1)"],
  [0.72, "rgba(0,0,0,0.45)"],
  [1, "rgba(0,0,0,0)"],
];
const beams = new Map<string, Picture>();

function paintBeam(ctx: Ctx, colour: string): void {
  const { rgba } = G.HUD;
  const bright = rgba(G.UI.mix(colour, "#ffffff", 0.35), 0.85);
  ctx.fillStyle = linear(ctx, 0, BEAM.h, 0, 0, [0, bright], [0.35, rgba(colour, 0.42)], [1, rgba(colour, 0)]);
  ctx.fillRect(0, 0, BEAM.w, BEAM.h);
  ctx.globalCompositeOperation = "destination-in";
  ctx.fillStyle = linear(ctx, 0, 0, BEAM.w, 0, ...SOFT_SIDES);
  ctx.fillRect(0, 0, BEAM.w, BEAM.h);
}

function beamOf(colour: string): Picture {
  let beam = beams.get(colour);
  if (!beam) beams.set(colour, (beam = painted(BEAM.w, BEAM.h, (ctx) => paintBeam(ctx, colour))));
  return beam;
}

/** A column of light on the line y; `grown` is how much of its height is there. */
export function drawBeam(ctx: Ctx, x: number, y: number, colour: string, grown: number, alpha: number): void {
  if (grown <= 0 || alpha <= 0) return;
  ctx.save();
  ctx.globalCompositeOperation = "lighter";
  ctx.globalAlpha *= alpha;
  ctx.imageSmoothingEnabled = true;
  ctx.drawImage(beamOf(colour), x - BEAM.w / 2, y - BEAM.h * grown, BEAM.w, BEAM.h * grown);
  ctx.restore();
}

/** A ring that runs away from a burst. */
export function drawRing(
  ctx: Ctx,
  x: number,
  y: number,
  rx: number,
  ry: number,
  width: number,
  colour: string,
  alpha: number,
): void {
  ctx.save();
  ctx.globalAlpha *= alpha;
  ctx.lineWidth = width;
  ctx.strokeStyle = colour;
  ctx.beginPath();
  ctx.ellipse(x, y, rx, ry, 0, 0, 2 * Math.PI);
  ctx.stroke();
  ctx.restore();
}

export function drawTwinkle(ctx: Ctx, x: number, y: number, radius: number, colour: string): void {
  star(ctx, x, y, radius, 0.3 * radius);
  ctx.fillStyle = colour;
  ctx.fill();
}
