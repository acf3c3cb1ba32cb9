/** The circle on the floor of a boss's room: glyphs around an eye, painted once and drawn pulsing. */
import { discard, type Picture, painted } from "../../core/painting";
import { extend, G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { GRAIN, points } from "../room/pixels";
import { radial } from "../room/shapes";

type Ctx = CanvasRenderingContext2D;

export interface RuneCircle {
  /** `scale` are the picture's pixels in a stage unit. */
  renderRunes(scale: number): void;
}

declare module "../../world/room/room" {
  interface Room extends RuneCircle {}
}

const RADIUS = 150;
const SQUASH = 0.6;
/** The picture's size on the stage. */
export const RUNES_W = 2 * (RADIUS + 8);
/**
 * The margin of 8 is not squashed: the halo reaches 0.6 * 156 = 93.6 from the middle, within the
 * 98 there are.
 */
export const RUNES_H = 2 * (SQUASH * RADIUS + 8);

/**
 * One character for each of the twelve places that drawCircle goes round, so its length has to
 * stay 12.
 */
const TEXT = "GLOWINTHEDK!";
const VIOLET = "#a98bff";
const CYAN = "#8ef0ff";
const TURN = 2 * Math.PI;

function circle(ctx: Ctx, x: number, y: number, r: number): void {
  ctx.beginPath();
  ctx.arc(x, y, r, 0, TURN);
}

/** Runs a painter at a place on the circle, upright as seen from the middle. */
function atAngle(ctx: Ctx, angle: number, reach: number, paint: () => void): void {
  ctx.save();
  ctx.translate(reach * Math.cos(angle), reach * Math.sin(angle));
  // The quarter turn points a glyph's head outwards; at the top of the circle the two angles
  // cancel out.
  ctx.rotate(angle + TURN / 4);
  paint();
  ctx.restore();
}

function drawEye(ctx: Ctx): void {
  ctx.strokeStyle = VIOLET;
  ctx.lineWidth = 2;
  ctx.beginPath();
  ctx.moveTo(-72, 0);
  ctx.quadraticCurveTo(0, -46, 72, 0);
  ctx.quadraticCurveTo(0, 46, -72, 0);
  ctx.stroke();
  circle(ctx, 0, 0, 17);
  ctx.stroke();
  ctx.fillStyle = VIOLET;
  circle(ctx, 0, 0, 9);
  ctx.fill();
  ctx.fillStyle = "#e8fbff";
  circle(ctx, -3, -3, 3);
  ctx.fill();
}

function drawCircle(ctx: Ctx): void {
  ctx.lineCap = ctx.lineJoin = "round";
  ctx.strokeStyle = VIOLET;
  ctx.lineWidth = 3;
  circle(ctx, 0, 0, RADIUS);
  ctx.stroke();
  ctx.lineWidth = 2.5;
  circle(ctx, 0, 0, RADIUS - 38);
  ctx.stroke();

  for (let i = 0; i < 12; i++) {
    // From the top, clockwise, in steps of 30 degrees.
    const angle = -TURN / 4 + (i * TURN) / 12;
    ctx.globalAlpha = 0.95;
    // Reaches from 116 to 146, between the rings at 112 and 150.
    atAngle(ctx, angle, RADIUS - 19, () => G.Glyphling.draw(ctx, TEXT[i], 30, CYAN, "#eafcff", CYAN));
    ctx.globalAlpha = 1;
    atAngle(ctx, angle + TURN / 24, RADIUS - 38, () => {
      ctx.fillStyle = VIOLET;
      ctx.beginPath();
      // On an empty path the first lineTo merely sets the starting point.
      for (const [x, y] of points("0,-4 2.6,0 0,4 -2.6,0")) ctx.lineTo(x, y);
      ctx.fill();
    });
  }
  drawEye(ctx);

  ctx.strokeStyle = CYAN;
  ctx.lineWidth = 2.5;
  ctx.beginPath();
  for (let i = 0; i < 8; i++) {
    // Half a step aside, so the eight ticks miss the axes.
    const angle = ((i + 0.5) * TURN) / 8;
    const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
    ctx.moveTo((RADIUS - 52) * cos, (RADIUS - 52) * sin);
    ctx.lineTo((RADIUS - 42) * cos, (RADIUS - 42) * sin);
  }
  ctx.stroke();

  const rim = "rgba(150,110,255,0)";
  // Clear at both ends and strongest near a radius of 144, so the halo shows no hard border.
  ctx.fillStyle = radial(ctx, 0, 0, RADIUS / 2, RADIUS + 6, [0, rim], [0.85, "rgba(150,110,255,.24)"], [1, rim]);
  circle(ctx, 0, 0, RADIUS + 6);
  ctx.fill();
}

/** In coarse pixels, as the floor around it. */
const paintCoarse = (): Picture =>
  painted(RUNES_W / GRAIN, RUNES_H / GRAIN, (ctx) => {
    ctx.scale(1 / GRAIN, 1 / GRAIN);
    // The shift comes before the squash, so it counts in full stage units and the middle stays in
    // the middle.
    ctx.translate(RUNES_W / 2, RUNES_H / 2);
    ctx.scale(1, SQUASH);
    drawCircle(ctx);
  });

/** The same in every room. */
let coarse: Picture | undefined;

export function setupRuneCircle(): void {
  extend<Room, RuneCircle>(G.Room.prototype, {
    renderRunes(scale) {
      // Painted at the first call and not at setup, because it needs the glyphs to be in place by
      // then.
      coarse ??= paintCoarse();
      const runes = coarse;
      // Frees the picture of the last scale before a new one replaces it. `coarse` must not be
      // discarded, as all rooms draw from it.
      if (this._runes) discard(this._runes);
      this._runes = painted(RUNES_W * scale, RUNES_H * scale, (ctx) => {
        // Smoothing would blur the coarse pixels as they are enlarged.
        ctx.imageSmoothingEnabled = false;
        ctx.drawImage(runes, 0, 0, RUNES_W * scale, RUNES_H * scale);
      });
    },
  });
}
