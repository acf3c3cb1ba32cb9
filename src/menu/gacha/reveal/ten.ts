/** Ten at a time: their orbs fall onto small altars, and open one after another, the best at the end. */
import type { GachaResult } from "../../../account/records";
import { box, roundRect } from "../../../hud/kit/paths";
import { G } from "../../../namespace";
import { fitText } from "../../menu-kit";
import { REVEAL } from "../layout";
import { drawBeam, drawRays, drawRing, easeOutBack, easeOutBounce } from "../lights";
import { drawBall } from "../orbs";
import { ballGrade, colourOf, gradeOf, nameOf, orbLook } from "../results";
import { drawArrival, drawNewLabel } from "./arrival";
import { type GachaSlot, orbChange, REVEAL_TEN } from "./timeline";

/**
 * Paints every slot anew from `t` and the steps laid down in the slot itself. First the stage is
 * darkened, then each altar gets its light, its opened creature and its orb, in this order. Slots
 * come with the back row first, so the front row covers it. A slot isn't at the place of its
 * result: `slot.i` leads to that, and whoever pairs the two by position mixes up the creatures.
 */
type Ctx = CanvasRenderingContext2D;

const { DROP, LAND, SEG, SUSP, POP } = REVEAL_TEN;

const ALTAR_UP = 30;
const ORB = 17;
/**
 * Steps for which an orb is still seen, fading, after it has opened.
 */
const PARTING = 8;
const PLATE = { w: 148, h: 18 };

/**
 * A special slot flickers until it opens and then keeps a steady light; one that is merely new
 * gets its beam at the opening, fading in over 10 steps.
 */
function drawLight(ctx: Ctx, { x, sp, beam, open }: GachaSlot, podY: number, colour: string, t: number): void {
  const waiting = open - SUSP;
  if (sp && t < open) {
    drawBeam(ctx, x, podY, colour, Math.min(1, (t - waiting) / SUSP), 0.6 + 0.4 * Math.sin(t / 3) ** 2);
  } else if (sp) {
    drawBeam(ctx, x, podY, colour, 1, 0.85);
  } else if (beam && t >= open) {
    drawBeam(ctx, x, podY, colour, 1, 0.7 * Math.min(1, (t - open) / 10));
  }
}

function drawOrb(ctx: Ctx, slot: GachaSlot, result: GachaResult, podY: number, t: number): void {
  const { i, x, drop, open, sp } = slot;
  const { level, flash } = orbChange(result, t, LAND, SEG);
  const look = orbLook(result, level);
  const rest = podY + 3 - ORB;
  if (t >= open) {
    ctx.save();
    // Stays above 0 because `drawOpen10` stops calling once PARTING steps have gone by.
    ctx.globalAlpha *= 1 - (t - open) / PARTING;
    drawBall(ctx, x, rest, ORB, { look, open: Math.min(1, (t - open) / 6) });
    ctx.restore();
    return;
  }
  // Begins above the stage, where the caller's clip hides it.
  const from = REVEAL.y - 40;
  // Drops follow each other by 5 steps, so the tenth starts at 45 and lies still at 69, one step
  // before the changes begin at LAND. A longer DROP would let orbs change in mid-air.
  const y = from + (rest - from) * easeOutBounce(Math.min(1, (t - drop) / DROP));
  const changing = t >= LAND && t < LAND + 3 * SEG;
  const impatient = sp && t >= open - SUSP;
  const pace = impatient ? 1.6 : 3.5;
  drawBall(ctx, x, y, ORB, {
    look,
    flash,
    turn: changing || impatient ? 0.32 * Math.sin(t / pace + i) : 0,
    glow: colourOf(result),
    glowAlpha: gradeOf(result) >= 2 && level >= 2 ? 0.3 : 0.05,
  });
}

function drawPlate(ctx: Ctx, { x, b }: GachaSlot, result: GachaResult, colour: string): void {
  const { HUD, UI } = G;
  const left = x - PLATE.w / 2;
  const top = b - 18 - PLATE.h / 2;
  box(ctx, left, top, PLATE.w, PLATE.h, 5, "rgba(14,10,24,.92)", HUD.rgba(colour, 0.75));
  ctx.save();
  // The clip rounds the coloured strip's corners along with the plate's.
  roundRect(ctx, left, top, PLATE.w, PLATE.h, 5);
  ctx.clip();
  ctx.fillStyle = colour;
  ctx.fillRect(left, top, 5, PLATE.h);
  ctx.restore();
  HUD.asIs.plain(ctx, fitText(ctx, nameOf(result), 7, PLATE.w - 18), x + 2, b - 17, 7, "#fff", "center");
  if (result.new) HUD.text(ctx, "NUEVO", x, b - 3, 6, UI.GREEN, "center");
  else HUD.text(ctx, `+${result.refund}`, x, b - 3, 6, HUD.GOLD, "center");
}

function drawOpened(ctx: Ctx, frame: number, slot: GachaSlot, result: GachaResult, podY: number, t: number): void {
  const { i, x, open } = slot;
  const colour = colourOf(result);
  const since = t - open;
  const grown = Math.min(1, since / POP);
  if (since < 14) {
    drawRing(ctx, x, podY - 20, 6 * since, 4 * since, 3, colour, 1 - since / 14);
    G.FX.glow(ctx, x, podY - 30, 70, colour, 0.6 * (1 - since / 14));
  }
  const grade = gradeOf(result);
  if (grade) drawRays(ctx, x, podY - 40, 70 + 20 * grade, colour, t + 30 * i, 0.4 * grown);
  const { top } = drawArrival(ctx, result, x, podY, frame, grown, {
    maxH: 90,
    maxW: 120,
    most: 3,
    lift: 12,
    phase: 7 * i,
    sparkle: { radius: 40, up: 40 },
  });
  ctx.save();
  ctx.globalAlpha *= grown;
  drawPlate(ctx, slot, result, colour);
  ctx.restore();
  // The label waits until the creature has its full size.
  if (!result.new || since < POP) return;
  const shown = Math.min(1, (since - POP) / 8);
  // Sits 12 above the creature's head, but for small ones no lower than 52 above the pod.
  drawNewLabel(ctx, x, Math.min(top, podY - 40) - 12, 7, -0.1, 0.6 + 0.4 * easeOutBack(shown), shown);
}

/** Before somebody great opens, the stage holds its breath. */
function drawDusk(ctx: Ctx, slots: GachaSlot[], results: GachaResult[], t: number): void {
  // Rises from 0 to 1 over the 26 steps before an opening and sinks again over 52. For one that
  // opens at 176 it is 0.5 at 163, 1 at 176 and 0.5 at 202. Outside that span it is negative,
  // which the 0 in the maximum below catches; taking the maximum also keeps neighbouring openings
  // from adding up.
  const hush = slots.map(({ i, open }) => {
    if (ballGrade(results[i]) < 2) return 0;
    return t < open ? (t - open + SUSP) / SUSP : 1 - (t - open) / (2 * SUSP);
  });
  ctx.fillStyle = `rgba(8,5,18,${0.25 + 0.35 * Math.max(0, ...hush)})`;
  ctx.fillRect(REVEAL.x, REVEAL.y, REVEAL.w, REVEAL.h);
}

export function drawOpen10(ctx: Ctx, frame: number, slots: GachaSlot[], results: GachaResult[], t: number): void {
  drawDusk(ctx, slots, results, t);
  for (const slot of slots) {
    const result = results[slot.i];
    const { podY } = G.UI.altar(ctx, slot.x, slot.b - ALTAR_UP, 2, { alpha: Math.min(1, t / 15) });
    drawLight(ctx, slot, podY, colourOf(result), t);
    if (t >= slot.open) drawOpened(ctx, frame, slot, result, podY, t);
    // For the first steps after the opening both are drawn, the parting orb over the growing
    // creature.
    if (t >= slot.drop && t < slot.open + PARTING) drawOrb(ctx, slot, result, podY, t);
  }
}
