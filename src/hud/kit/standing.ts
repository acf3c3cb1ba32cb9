/** Creatures that stand on a line: on a pedestal, in a row, over a banner. */
import type { FormKey } from "../../data/creature";
import { extend, G } from "../../namespace";
import type { DrawOptions } from "../../sprites/drawing";
import type { Ctx } from "../hud";
import { ellipse } from "./paths";
import type { Widgets } from "./ui";

export interface StandOptions {
  maxH?: number;
  maxW?: number;
  maxS?: number;
  scale?: number;
  /** Steps by which its animation runs ahead. */
  phase?: number;
  /** How high a floating creature hovers. */
  lift?: number;
  shadow?: boolean;
  shadowW?: number;
  alpha?: number;
  dir?: number;
  /** Options for drawing the creature itself. */
  draw?: DrawOptions;
  still?: boolean;
}

export interface Stance {
  /** The middle of the drawn picture. */
  y: number;
  sc: number;
  top: number;
}

export interface StandingWidgets {
  standOn(ctx: Ctx, form: FormKey, x: number, y: number, frame: number, options?: StandOptions): Stance;
  /** From the thumbnail, unmoving; null when there is none. */
  stillOn(ctx: Ctx, form: FormKey, x: number, y: number, options?: StandOptions): Stance | null;
}

declare module "./ui" {
  interface Widgets extends StandingWidgets {}
}

interface Box {
  cx: number;
  cy: number;
  w: number;
  h: number;
}

/** A creature whose lowest pixel lies above this row of the frame hovers. */
const FLOAT_ROW = 3;
/** Feet stand a little below the line, in the grass as it were. */
const SUNK = 2;

function scaleFor(box: Box | null, { scale, maxS = 5, maxH = 110, maxW = 160 }: StandOptions): number {
  return scale ?? (box ? Math.min(maxS, maxH / box.h, maxW / box.w) : 3);
}

function drawShadow(
  ctx: Ctx,
  x: number,
  y: number,
  box: Box | null,
  scale: number,
  floats: boolean,
  options: StandOptions,
): void {
  const { shadow = true, shadowW = 34, alpha = 1 } = options;
  if (!shadow) return;
  const half = box ? Math.min(shadowW, 0.32 * box.w * scale) : 24;
  ctx.save();
  ctx.globalAlpha *= alpha;
  ellipse(ctx, x, y + 1, floats ? 0.7 * half : half, floats ? 3 : 4);
  ctx.fillStyle = floats ? "rgba(0,0,0,.22)" : "rgba(0,0,0,.38)";
  ctx.fill();
  ctx.restore();
}

/** What the creature itself is drawn with: the caller's options, and its alpha over the present one. */
function drawOptions(ctx: Ctx, { draw, alpha = 1 }: StandOptions): DrawOptions {
  return { ...draw, alpha: ctx.globalAlpha * alpha };
}

function stance(y: number, scale: number, box: Box | null, maxH = 110): Stance {
  return { y, sc: scale, top: box ? y + (box.cy - box.h / 2) * scale : y - maxH };
}

export function setupUiStanding(): void {
  extend<Widgets, StandingWidgets>(G.UI, {
    standOn(ctx, form, x, y, frame, options = {}) {
      const { maxH = 110, phase = 0, lift = 16, dir = 0 } = options;
      if (options.still) return G.UI.stillOn(ctx, form, x, y, options) ?? stance(y - maxH / 2, 3, null, maxH);
      const { Sprites } = G;
      const box = Sprites.contentBox(form);
      const scale = scaleFor(box, options);
      const index = Sprites.frameAt(form, "Idle", frame + phase);
      const bottom = Sprites.bottomOf(form, "Idle", dir, index);
      const standing = Sprites.bottomOf(form, "Idle", dir, 0);
      const floats = standing !== null && standing < FLOAT_ROW;
      let middle: number;
      if (bottom === null) middle = box ? y + SUNK - (box.cy + box.h / 2) * scale : y - maxH / 2;
      else if (floats) middle = y - lift + 4 * Math.sin((frame + phase) / 22) - (standing + 0.5) * scale;
      else middle = y + SUNK - (bottom + 0.5) * scale;
      drawShadow(ctx, x, y, box, scale, floats, options);
      Sprites.draw(ctx, form, "Idle", dir, index, x, middle, scale, drawOptions(ctx, options));
      return stance(middle, scale, box, maxH);
    },

    stillOn(ctx, form, x, y, options = {}) {
      const { Sprites } = G;
      const box = Sprites.thumbBox(form);
      if (!box) return null;
      const scale = scaleFor(box, options);
      const bottom = Sprites.thumbBottom(form) ?? box.cy + box.h / 2 - 0.5;
      const floats = bottom < FLOAT_ROW;
      const middle = (floats ? y - (options.lift ?? 16) : y + SUNK) - (bottom + 0.5) * scale;
      drawShadow(ctx, x, y, box, scale, floats, options);
      Sprites.drawThumb(ctx, form, x, middle, scale, drawOptions(ctx, options));
      return stance(middle, scale, box);
    },
  });
}
