/** How the two sticks look: a knob in a bowl, and for aiming also a crosshair or four pads. */
import type { Vector } from "../../core/math";
import type { Stick } from "../../core/touch/hands";
import type { TouchPlace } from "../../core/touch/layout";
import { stickVector } from "../../core/touch/sticks";
import { G } from "../../namespace";
import { poly } from "../kit/paths";
import { keptSurface } from "../kit/surfaces";
import { type Ctx, disc, FAINT, ring } from "./paint";

const BOWL = { idle: "rgba(16,13,28,.5)", active: "rgba(16,13,28,.64)" };
/** Below it the label would lie on what stands beneath. */
const LEAST_LABELLED = 24;
/**
 * Unit steps up, down, left and right, with y growing downwards. drawPads compares the lit
 * direction with them exactly, so it lights a pad only for one of these four.
 */
const PADS = [
  [0, -1],
  [0, 1],
  [-1, 0],
  [1, 0],
] as const;

/**
 * Painted from back to front: shadow, ball, rim, gloss. The gradient's inner point sits up and to
 * the left, where the gloss goes too.
 */
function paintKnob(ctx: Ctx, x: number, y: number, r: number, colour: string): void {
  disc(ctx, x, y + 0.12 * r, r, "rgba(0,0,0,.4)");
  const ball = ctx.createRadialGradient(x - 0.35 * r, y - 0.4 * r, 0, x, y, r);
  ball.addColorStop(0, "#fff");
  ball.addColorStop(0.35, colour);
  ball.addColorStop(1, G.FX.dark(colour, 0.45));
  disc(ctx, x, y, r, ball);
  ring(ctx, x, y, r - 0.75, 1.5, "rgba(10,8,18,.6)");
  disc(ctx, x - 0.35 * r, y - 0.42 * r, 0.13 * r, "rgba(255,255,255,.85)");
}

function drawKnob(ctx: Ctx, x: number, y: number, r: number, colour: string): void {
  // One pixel of margin on each side, and more height because the shadow reaches 1.12 r below the
  // centre. For r = 20 that makes 42 by 45.
  const [w, h] = [Math.ceil(2 * r + 2), Math.ceil(2.12 * r + 2)];
  const knob = keptSurface(`knob.${colour}.${w}`, w, h, (own) => paintKnob(own, r + 1, r + 1, r, colour));
  // The centre lies at r + 1 inside the picture, so this shift puts it on x, y.
  ctx.drawImage(knob, x - r - 1, y - r - 1, w, h);
}

export function drawStick(ctx: Ctx, { x, y, r }: TouchPlace, stick: Stick | null, colour: string): void {
  // A held stick brings its own centre; an idle one stands at its place in the layout.
  const baseX = stick?.ox ?? x;
  const baseY = stick?.oy ?? y;
  disc(ctx, baseX, baseY, r, stick ? BOWL.active : BOWL.idle);
  ring(ctx, baseX, baseY, r - 1.5, 3, stick ? colour : FAINT);
  ring(ctx, baseX, baseY, 0.62 * r, 1, "rgba(255,255,255,.14)");

  const side = Math.max(2, 0.07 * r);
  ctx.fillStyle = stick ? colour : FAINT;
  // Eight square marks, 45 degrees apart and 8 pixels inside the rim.
  for (let eighth = 0; eighth < 8; eighth++) {
    const angle = (eighth * Math.PI) / 4;
    const markX = baseX + (r - 8) * Math.cos(angle);
    const markY = baseY + (r - 8) * Math.sin(angle);
    ctx.fillRect(markX - side / 2, markY - side / 2, side, side);
  }
  const tilt = stick && stickVector(stick);
  // Without a tilt the knob rests in the middle. A tilt of length 1 moves it by 0.6 r, and with
  // its own radius of 0.4 r it then just touches the bowl's rim.
  drawKnob(ctx, baseX + 0.6 * r * (tilt?.x ?? 0), baseY + 0.6 * r * (tilt?.y ?? 0), 0.4 * r, colour);
}

export function drawCrosshair(ctx: Ctx, { x, y, r }: TouchPlace, firing: boolean, accent: string): void {
  disc(ctx, x, y, 0.8 * r, firing ? "rgba(96,22,30,.7)" : BOWL.idle);
  ring(ctx, x, y, 0.8 * r - 1.5, 3, firing ? accent : FAINT);

  const size = 0.6 * r;
  const width = Math.max(2, 0.09 * size);
  const colour = firing ? accent : "#fff";
  // Also sets the line width and colour with which the four hairs are stroked below, so it must
  // come before them.
  ring(ctx, x, y, 0.55 * size, width, colour);
  ctx.beginPath();
  for (const [dx, dy] of PADS) {
    ctx.moveTo(x + 0.5 * size * dx, y + 0.5 * size * dy);
    ctx.lineTo(x + 0.9 * size * dx, y + 0.9 * size * dy);
  }
  ctx.stroke();
  disc(ctx, x, y, width, colour);
  if (r >= LEAST_LABELLED) G.HUD.text(ctx, "AUTO", x, y + 0.8 * r + 10, 6, colour, "center");
}

export function drawPads(ctx: Ctx, { x, y, r }: TouchPlace, lit: Vector | null, accent: string): void {
  const pad = 0.36 * r;
  const t = 0.45 * pad;
  for (const [dx, dy] of PADS) {
    // With nothing lit, undefined equals no step and all four pads stay dark.
    const isLit = lit?.x === dx && lit.y === dy;
    const px = x + 0.55 * r * dx;
    const py = y + 0.55 * r * dy;
    disc(ctx, px, py, pad, isLit ? "rgba(122,74,20,.85)" : "rgba(16,13,28,.6)");
    ring(ctx, px, py, pad - 1, 2, isLit ? accent : FAINT);
    // An arrowhead pointing outwards: its tip lies t from the pad's centre, its base 0.6 t behind.
    // For the upper pad (0, -1) the corners are (px, py - t), (px - 0.8 t, py + 0.6 t) and (px +
    // 0.8 t, py + 0.6 t).
    poly(
      ctx,
      [px + t * dx, py + t * dy],
      [px - 0.6 * t * dx + 0.8 * t * dy, py - 0.6 * t * dy + 0.8 * t * dx],
      [px - 0.6 * t * dx - 0.8 * t * dy, py - 0.6 * t * dy - 0.8 * t * dx],
    );
    ctx.fillStyle = isLit ? accent : "#fff";
    ctx.fill();
  }
}
