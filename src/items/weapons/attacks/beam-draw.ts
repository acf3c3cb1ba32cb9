/** Beams, slice by slice, as a player's weapon vector tells of them. */
import type { Player } from "../../../combat/player/player";
import type { Vector } from "../../../core/math";
import { G } from "../../../namespace";
import { fanOffsets, muzzlePoint, vectorOf } from "../aim";
import { bouncePath, type Point } from "../paths";
import { BEAM_FAN } from "./beams";

type Ctx = CanvasRenderingContext2D;

const SLICE = 8;
const CRIMSON = "#ff3050";

interface BeamLook {
  angle: number;
  width: number;
  count: number;
  /** Steps left. */
  left: number;
  red: boolean;
  fromCentre?: boolean;
  bounces: number;
  /** Offsets of further beams, in hundredths. */
  extra?: readonly number[] | null;
}

/**
 * The last slice is cut to what is left, so a length of 20 gives slices of 8, 8 and 4 and nothing
 * sticks out past the end.
 */
function drawSlices(ctx: Ctx, length: number, half: (at: number) => number): void {
  for (let at = 0; at < length; at += SLICE) {
    const h = half(at);
    ctx.fillRect(at, -h, Math.min(SLICE, length - at), 2 * h);
  }
}

function drawSegment(
  ctx: Ctx,
  [x0, y0]: Point,
  [x1, y1]: Point,
  width: number,
  color: string,
  isFirst: boolean,
  frame: number,
): void {
  const { lite } = G.FX;
  const length = Math.hypot(x1 - x0, y1 - y0);
  // The alpha found on entry stays a factor in each layer. Setting plain values instead would undo
  // a fade that the caller has set.
  const alpha = ctx.globalAlpha;
  ctx.save();
  ctx.translate(x0, y0);
  ctx.rotate(Math.atan2(y1 - y0, x1 - x0));
  ctx.fillStyle = color;
  if (!lite) {
    ctx.globalAlpha = 0.3 * alpha;
    ctx.fillRect(0, -0.9 * width, length, 1.8 * width);
  }
  ctx.globalAlpha = (lite ? 0.7 : 0.95) * alpha;
  drawSlices(ctx, length, (at) => width * (0.42 + 0.08 * Math.sin(0.3 * at - 0.9 * frame)));
  ctx.fillStyle = "#ffffff";
  ctx.globalAlpha = (lite ? 0.8 : 1) * alpha;
  drawSlices(ctx, length, (at) => width * (0.15 + 0.05 * Math.sin(0.5 * at + frame)));
  ctx.globalAlpha = alpha;
  // Only the first segment glows at its start, where the beam leaves the player. Outside lite
  // mode, the end glow of one segment already covers the bend where the next begins.
  if (isFirst) G.FX.glow(ctx, 0, 0, 1.6 * width, color, lite ? 0.3 : 0.6);
  if (!lite) G.FX.glow(ctx, length, 0, 1.4 * width, color, 0.5);
  ctx.restore();
}

export function drawBeams(ctx: Ctx, player: Player, look: BeamLook, frame: number): void {
  const { angle, width, count, left, red, fromCentre, bounces, extra } = look;
  const { lite, beamW } = G.FX;
  const from: Vector = fromCentre ? { x: player.x, y: player.y - 6 } : muzzlePoint(player, vectorOf(angle));
  const color = red ? CRIMSON : player.color || "#ff3030";
  // Over its last six steps the beam narrows: with 3 left it has half its width, and the throb of
  // up to 12% comes on top.
  const pulse = Math.min(1, left / 6) * (1 + 0.12 * Math.sin(1.3 * frame));
  // The fan is in radians but the extras come in hundredths, so 157 becomes 1.57, about a quarter
  // turn.
  const offsets = [...fanOffsets(count, BEAM_FAN), ...(extra ?? []).map((off) => off / 100)];
  offsets.forEach((off, beam) => {
    const path = bouncePath(from.x, from.y, angle + off, bounces);
    // The cap is applied before the lite factor, so side beams stay thinner than the first even
    // where beamW limits them all.
    const thick = Math.min(width * pulse, beamW) * (lite && beam ? 0.55 : 1);
    for (let i = 1; i < path.length; i++) {
      const thin = lite && i > 1 ? 0.7 : 1;
      drawSegment(ctx, path[i - 1], path[i], thick * thin, color, i === 1, frame);
    }
  });
}
