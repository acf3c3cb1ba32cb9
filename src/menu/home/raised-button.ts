/** The thick buttons of the home menu, which come up to meet whoever points at them. */
import { linear } from "../../fx/room/shapes";
import type { Rect } from "../../game/game";
import { roundRect } from "../../hud/kit/paths";
import { G } from "../../namespace";

export interface Ramp {
  top: string;
  bottom: string;
  side: string;
  outline: string;
}

export const VIOLET: Ramp = { top: "#4a3a86", bottom: "#30245e", side: "#1c1440", outline: "#0c0818" };
export const GOLDEN: Ramp = { top: "#ffe070", bottom: "#f2a81c", side: "#a8620c", outline: "#2a1406" };

const RISE = 2;
/** How deep the side shows under the face. */
const DEPTH = 4;

/** The light on the buttons' faces: made anew in every frame, gradients would be most of a menu's garbage. */
const faces = new Map<string, CanvasGradient>();
const MOST_FACES = 60;

function faceOf(ctx: CanvasRenderingContext2D, top: string, bottom: string, y: number, h: number): CanvasGradient {
  const key = `${top} ${bottom} ${y} ${h}`;
  let face = faces.get(key);
  if (!face) {
    if (faces.size === MOST_FACES) faces.clear(); // the window has changed its size
    faces.set(key, (face = linear(ctx, 0, y, 0, y + h, [0, top], [1, bottom])));
  }
  return face;
}

/** Answers how far the face has moved: whatever lies on it moves along. */
export function drawRaisedButton(
  ctx: CanvasRenderingContext2D,
  { x, y, w, h }: Rect,
  ramp: Ramp,
  lifted: boolean,
): number {
  const rise = lifted ? -RISE : 0;
  const radius = Math.min(14, h / 3);
  roundRect(ctx, x - 2, y - 2 + rise, w + 4, h + 6 - rise, radius + 2);
  ctx.fillStyle = ramp.outline;
  ctx.fill();
  roundRect(ctx, x, y + DEPTH, w, h - 2, radius);
  ctx.fillStyle = ramp.side;
  ctx.fill();
  const top = lifted ? G.UI.mix(ramp.top, "#ffffff", 0.15) : ramp.top;
  roundRect(ctx, x, y + rise, w, h - 2, radius);
  ctx.fillStyle = faceOf(ctx, top, ramp.bottom, y + rise, h);
  ctx.fill();
  return rise;
}
