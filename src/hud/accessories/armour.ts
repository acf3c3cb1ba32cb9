/** The plates of armoured bosses, fitted to the face like everything else that is worn. */
import type { FormKey } from "../../data/creature";
import { G } from "../../namespace";
import type { DrawOptions } from "../../sprites/drawing";
import type { Ctx } from "../hud";
import { ellipse } from "../kit/paths";

export type ArmourPainter = (
  ctx: Ctx,
  form: FormKey,
  anim: string,
  dir: number,
  frame: number,
  x: number,
  y: number,
  scale: number,
  options?: DrawOptions & { mask?: number },
) => void;

/** Bits of the mask, as the boss kit counts its pieces. */
const HELM = 1;
const LEFT_SHOULDER = 2;
const RIGHT_SHOULDER = 4;
const TUBES = 8;
const CHEST = 16;
/**
 * The sum of the bits above, 1 + 2 + 4 + 8 + 16. It stands in when the caller gives no mask, so a
 * new piece needs its bit added here too.
 */
const EVERYTHING = 31;

const PLATE = "#a3a8c0";
const DARK = "#585c78";
const LIGHT = "#d4d8e8";
const TRIM = "#7a4ab8";
const LINE = "#24222e";

/** The body that the plates go on, in stage units. */
interface Frame {
  /** A pixel of the boss. */
  m: number;
  /**
   * The middle line that the plates share: the eyes' place, or the chin's from behind and where no
   * eye shows.
   */
  x: number;
  back: boolean;
  side: boolean;
  /** Which way it faces across, −1 to 1. */
  aside: number;
  chestTop: number;
  chestHalf: number;
  chestTall: number;
  helmTop: number;
  helmFoot: number;
  helmHalf: number;
}

function block(ctx: Ctx, x: number, y: number, w: number, h: number, colour: string): void {
  ctx.fillStyle = colour;
  ctx.fillRect(Math.round(x), Math.round(y), Math.max(1, Math.round(w)), Math.max(1, Math.round(h)));
}

function disc(ctx: Ctx, x: number, y: number, rx: number, ry: number, colour: string): void {
  ellipse(ctx, x, y, rx, ry);
  ctx.fillStyle = colour;
  ctx.fill();
}

/**
 * Works on the path its caller has just laid. The fill comes second and covers the inner half of
 * the line, so 0.8 m of it stays visible outside the plate. The path remains current, and drawHelm
 * clips to it.
 */
function outlined(ctx: Ctx, m: number): void {
  ctx.lineWidth = 1.6 * m;
  ctx.strokeStyle = LINE;
  ctx.stroke();
  ctx.fillStyle = PLATE;
  ctx.fill();
}

function drawTubes(ctx: Ctx, { m, x, side, aside, chestTop, chestHalf, helmFoot, helmHalf }: Frame): void {
  // From the side only the tube at the back of the head is drawn: facing right, with `aside` above
  // 0, gives −1, the left.
  const sides = side ? [aside > 0 ? -1 : 1] : [-1, 1];
  const from = helmFoot - 2 * m;
  const to = chestTop + m;
  ctx.lineCap = "round";
  for (const way of sides) {
    const end = x + way * (chestHalf + 2 * m);
    ctx.beginPath();
    ctx.moveTo(x + way * 0.85 * helmHalf, from);
    ctx.quadraticCurveTo(end + way * 5 * m, (from + to) / 2, end, to);
    // One path is stroked twice, wide and then narrow, which leaves (2.4 − 1.3) / 2 = 0.55 m of
    // dark line on either side of the colour.
    for (const [width, colour] of [
      [2.4, LINE],
      [1.3, TRIM],
    ] as const) {
      ctx.lineWidth = width * m;
      ctx.strokeStyle = colour;
      ctx.stroke();
    }
  }
}

function drawChest(ctx: Ctx, { m, x, back, chestTop: top, chestHalf: half, chestTall: tall }: Frame): void {
  const wedge = (halfTop: number, halfFoot: number, foot: number): void => {
    ctx.beginPath();
    ctx.moveTo(x - halfTop, top);
    ctx.lineTo(x + halfTop, top);
    ctx.lineTo(x + halfFoot, foot);
    ctx.lineTo(x - halfFoot, foot);
    ctx.closePath();
  };
  wedge(half, 0.7 * half, top + tall);
  outlined(ctx, m);
  wedge(half, 0.95 * half, top + 1.4 * m);
  ctx.fillStyle = LIGHT;
  ctx.fill();
  if (back) return;
  block(ctx, x - 0.6 * m, top + 1.4 * m, 1.2 * m, tall - 2 * m, DARK);
  for (const way of [-1, 1]) block(ctx, x + way * 0.5 * half - 0.5 * m, top + 0.5 * tall, m, m, LINE);
}

function drawShoulder(ctx: Ctx, { m, x, chestTop, chestHalf }: Frame, way: number): void {
  // The dark disc reaches 2.7 m from here, so it overlaps the chest's edge by 1.1 m and leaves no
  // gap.
  const at = x + way * (chestHalf + 1.6 * m);
  const y = chestTop + 1.2 * m;
  disc(ctx, at, y, 2.7 * m, 1.9 * m, LINE);
  disc(ctx, at, y, 2 * m, 1.3 * m, PLATE);
  disc(ctx, at - way * 0.4 * m, y - 0.6 * m, m, 0.5 * m, LIGHT);
}

function drawHelm(ctx: Ctx, { m, x, back, helmTop: top, helmFoot: foot, helmHalf: half }: Frame): void {
  const tall = foot - top;
  const r = 0.9 * Math.min(half, tall);
  ctx.save();
  ctx.beginPath();
  ctx.moveTo(x - half, foot);
  ctx.lineTo(x - half, top + r);
  ctx.quadraticCurveTo(x - half, top, x - half + r, top);
  ctx.lineTo(x + half - r, top);
  ctx.quadraticCurveTo(x + half, top, x + half, top + r);
  ctx.lineTo(x + half, foot);
  ctx.closePath();
  outlined(ctx, m);
  // Comes after the outline, whose outer half would otherwise be cut away. From here the square
  // blocks end at the helm's round corners, until restore lifts the clip.
  ctx.clip();
  block(ctx, x - half, top, 2 * half, 1.6 * m, LIGHT);
  block(ctx, x - half, foot - 1.8 * m, 2 * half, 1.8 * m, back ? TRIM : DARK);
  if (!back) block(ctx, x - 0.6 * m, top + 1.6 * m, 1.2 * m, tall - 3.4 * m, TRIM);
  ctx.restore();
}

export const drawArmor: ArmourPainter = (ctx, form, anim, dir, frame, x, y, scale, options = {}) => {
  const { mask = EVERYTHING } = options;
  const points = mask ? G.Sprites.points(form, anim, dir, frame, x, y, scale, options) : null;
  // Without a chin there is nothing to hang the plates on, so nothing is drawn. An empty mask ends
  // here too, before any points are looked up.
  if (!points || points.chinX === null || points.chinY === null) return;
  const { u: m, chinX, chinY, eyeX } = points;
  const facing = G.M.dirVec(dir);
  const back = facing.y < -0.3;
  const top = points.top ?? chinY - 10 * m;
  const eyeY = points.eyeY ?? (top + chinY) / 2;
  const half = Math.max(4 * m, points.headHalf ?? 6 * m);
  // The widest of three wins: with m = 2, a headHalf of 12 and no neckHalf it is max(6, 8.4, 0) =
  // 8.4, and the chest's half becomes 7.98.
  const neck = Math.max(3 * m, 0.7 * half, points.neckHalf ?? 0);
  const body: Frame = {
    m,
    back,
    side: Math.abs(facing.x) > 0.5 && Math.abs(facing.y) < 0.5,
    aside: facing.x,
    x: back || eyeX === null ? chinX : eyeX,
    chestTop: chinY + m,
    chestHalf: 0.95 * neck,
    chestTall: 1.15 * half,
    helmTop: top - 0.5 * m,
    helmFoot: back ? chinY - 2 * m : eyeY - 1.5 * m,
    helmHalf: 0.95 * half,
  };
  ctx.save();
  if (options.alpha !== undefined) ctx.globalAlpha = options.alpha;
  // The order is the layering: chest and shoulders cover the lower ends of the tubes, and the
  // helm, drawn last, covers their upper ends.
  if (mask & TUBES) drawTubes(ctx, body);
  if (mask & CHEST) drawChest(ctx, body);
  if (mask & LEFT_SHOULDER) drawShoulder(ctx, body, -1);
  if (mask & RIGHT_SHOULDER) drawShoulder(ctx, body, 1);
  if (mask & HELM) drawHelm(ctx, body);
  ctx.restore();
};
