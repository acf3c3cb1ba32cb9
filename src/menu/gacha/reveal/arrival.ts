/** A creature that comes out of its orb: white at first, then itself, and what is called out over a new or rare one. */
import type { GachaResult } from "../../../account/records";
import type { FormKey } from "../../../data/creature";
import { box, star } from "../../../hud/kit/paths";
import type { Stance } from "../../../hud/kit/standing";
import { G } from "../../../namespace";
import { easeOutBack } from "../lights";
import { hasOwnLook, resultFormKey } from "../results";

type Ctx = CanvasRenderingContext2D;

/** As large as there is room for. */
function fitScale(form: FormKey, maxH: number, maxW: number, most: number): number {
  const body = G.Sprites.contentBox(form);
  return body ? Math.min(most, maxH / body.h, maxW / body.w) : 0.6 * most;
}

export interface Room {
  maxH: number;
  maxW: number;
  most: number;
  /** How high it hovers, if it does. */
  lift: number;
  /** Steps by which its animation runs ahead. */
  phase?: number;
  /** The ring on which a special look sparkles, and how high over the ground. */
  sparkle: { radius: number; up: number };
}

const WHITE = "brightness(0) invert(1)";

/** `grown` goes from 0 to 1; x, y is where it stands. */
export function drawArrival(
  ctx: Ctx,
  result: GachaResult,
  x: number,
  y: number,
  frame: number,
  grown: number,
  { maxH, maxW, most, lift, phase, sparkle }: Room,
): Stance {
  const { UI, FX, Sprites } = G;
  const form = resultFormKey(result);
  if (!Sprites.contentBox(form)) void Sprites.needIdle(form);
  const scale = Math.max(0.05, fitScale(form, maxH, maxW, most) * easeOutBack(grown));
  const stance = UI.standOn(ctx, form, x, y, frame, { scale, lift, phase });
  if (grown < 1) {
    const white = { draw: { tint: WHITE }, alpha: 1 - grown, shadow: false };
    UI.standOn(ctx, form, x, y, frame, { scale, lift, phase, ...white });
  }
  if (grown > 0.5 && hasOwnLook(result)) FX.shinySparkle(ctx, x, y - sparkle.up, sparkle.radius, frame);
  return stance;
}

/** The golden word over somebody new. */
export function drawNewLabel(ctx: Ctx, x: number, y: number, size: number, tilt: number, scale: number, alpha: number) {
  const { HUD, FX, UI } = G;
  const w = HUD.measure(ctx, "¡NUEVO!", size) + 1.6 * size;
  const h = 2.1 * size;
  ctx.save();
  ctx.globalAlpha *= alpha;
  FX.glow(ctx, x, y, 0.8 * w, HUD.GOLD, 0.5);
  ctx.translate(x, y);
  ctx.rotate(tilt);
  ctx.scale(scale, scale);
  box(ctx, -w / 2, -h / 2, w, h, 0.6 * size, HUD.GOLD, "#6a3c08", Math.max(1.5, size / 6));
  HUD.plain(ctx, "¡NUEVO!", 0, size / 10, size, UI.GOLD_FG, "center");
  ctx.restore();
}

const SHINY = { fill: "#fff0a0", ink: "#6a4608", line: "#b8860c" };

/** Where the card of a single draw begins. */
const CARD_X = 690;

/** Names a special look. */
export function drawShinyTag(ctx: Ctx, x: number, y: number, frame: number, text = "SHINY", colour?: string): void {
  const { HUD } = G;
  const { fill, ink, line } = colour ? { fill: HUD.rgba(colour, 0.95), ink: "#1a1024", line: "#1a1024" } : SHINY;
  const w = Math.max(92, HUD.measure(ctx, text, 9) + 52);
  const scale = 1 + 0.08 * Math.sin(frame / 6);
  ctx.save();
  ctx.translate(Math.min(x, CARD_X - 12 - 0.54 * w), y);
  ctx.rotate(0.12);
  ctx.scale(scale, scale);
  box(ctx, -w / 2, -14, w, 28, 9, fill, line, 2);
  star(ctx, 19 - w / 2, 0, 9, 3.4);
  ctx.fillStyle = ink;
  ctx.fill();
  HUD.plain(ctx, text, 34 - w / 2, 1, 9, ink, "left");
  ctx.restore();
}
