/** A single draw: its orb rises, charges through its ranks, and bursts over the great altar. */
import type { GachaResult } from "../../../account/records";
import { fillEllipse } from "../../../fx/room/shapes";
import { G } from "../../../namespace";
import { REVEAL } from "../layout";
import { drawRays, drawRing, easeOutBounce } from "../lights";
import { drawBall, orbGlow } from "../orbs";
import { ballGrade, colourOf, gradeOf, hasOwnLook, orbLook } from "../results";
import { drawArrival, drawNewLabel, drawShinyTag } from "./arrival";
import { drawOpenFicha } from "./card";
import { NEW_ONE, orbChange, REVEAL_ONE } from "./timeline";

/**
 * Draws the whole scene from the step `t` alone, so a jump to the end shows the finished picture
 * at once. Until OPEN `drawCharging` is in charge; afterwards burst, creature, tags and finally
 * the card are laid over one another in that order. `orbChange` supplies the orb's rank and flash
 * while it charges. `drawFlash` stands apart, because its caller runs it after the stage's clip
 * has been lifted.
 */
type Ctx = CanvasRenderingContext2D;

const { RISE, SEG, OPEN, POP, CARD, STARS } = REVEAL_ONE;

/** `top` is the line on which the creature stands. */
const ALTAR = { x: 411, foot: 476, scale: 6, top: 395 };
const ORB = 36;
/** How high over the altar it charges. */
const FLOAT = 150;
const PARTICLES = 20;
const ROOM = { maxH: 236, maxW: 300, most: 6, lift: 20, sparkle: { radius: 120, up: 104 } };

/** Light that the orb draws to itself, more and faster with every rank. */
function drawInflow(ctx: Ctx, x: number, y: number, t: number, level: number, colour: string): void {
  const veil = ctx.globalAlpha;
  ctx.fillStyle = colour;
  for (let e = 0; e < PARTICLES; e++) {
    // How far a spark has come, from 0 at the rim to 1 at the orb, then over again. The 9 steps
    // between neighbours spread them out. At level 0 a trip takes 46 steps, at level 3 about 24.
    const way = ((t * (1 + 0.3 * level) + 9 * e) % 46) / 46;
    const angle = (e / PARTICLES) * 2 * Math.PI + t / 40;
    const reach = 190 * (1 - way);
    const size = 2 + (e % 3);
    // Sparks fade in over the first half of their way, so none pops up at the rim.
    ctx.globalAlpha = veil * Math.min(1, 2 * way) * (0.5 + 0.15 * level);
    ctx.fillRect(Math.round(x + reach * Math.cos(angle)), Math.round(y + 0.7 * reach * Math.sin(angle)), size, size);
  }
  ctx.globalAlpha = veil;
}

/** The stage grows darker with every rank, and all light is the orb's. */
function drawDusk(ctx: Ctx, level: number): void {
  ctx.fillStyle = `rgba(8,5,18,${0.22 + 0.13 * level})`;
  ctx.fillRect(REVEAL.x, REVEAL.y, REVEAL.w, REVEAL.h);
}

function drawCharging(ctx: Ctx, result: GachaResult, t: number): void {
  const { HUD, FX } = G;
  const risen = HUD.easeOut(t / RISE);
  const { level, share, flash } = orbChange(result, t, RISE, SEG);
  const look = orbLook(result, level);
  const colour = orbGlow(look);
  // The orb's centre while it lies on the altar, 4 pixels sunk in: 395 + 4 - 36 = 363. Fully risen
  // it is at 245.
  const rest = ALTAR.top + 4 - ORB;
  // The hovering begins with a sine of 0 at the end of the rise, so the orb doesn't jump.
  const y = rest + (ALTAR.top - FLOAT - rest) * risen + (t > RISE ? 3 * Math.sin((t - RISE) / 9) : 0);
  // A raised level arrives together with a flash of 1, so the difference starts at the old level
  // and climbs as the flash fades: 0 at step 40, 0.5 at 44, 1 at 48. With the bare level the stage
  // would darken at a stroke.
  drawDusk(ctx, level - flash);
  G.UI.altar(ctx, ALTAR.x, ALTAR.foot, ALTAR.scale);
  fillEllipse(ctx, "rgba(10,8,20,.4)", ALTAR.x, ALTAR.top + 2, 28 - 14 * risen, 6);
  const charging = t >= RISE;
  if (charging) {
    FX.glow(ctx, ALTAR.x, y, 200, colour, 0.15 + 0.1 * level + 0.25 * flash);
    drawRays(ctx, ALTAR.x, y, 90 + 70 * level, colour, 3 * t, 0.16 * (level - flash));
    drawInflow(ctx, ALTAR.x, y, t, level, colour);
  }
  drawBall(ctx, ALTAR.x, y, ORB, {
    look,
    flash,
    turn: 0.5 * Math.sin(2 * Math.PI * share) * Math.sin(Math.PI * share),
    glow: level >= 2 && gradeOf(result) >= 2 ? colourOf(result) : colour,
    glowAlpha: charging ? 0.12 + 0.08 * level : 0,
  });
}

function drawBurst(ctx: Ctx, result: GachaResult, n: number): void {
  const colour = colourOf(result);
  const grade = gradeOf(result);
  const lit = Math.min(1, n / 20);
  const middle = ALTAR.top - 90;
  // Picks up the darkness at which the charging ended and lifts it to six tenths of that level
  // within 20 steps.
  drawDusk(ctx, ballGrade(result) * (1 - 0.4 * lit));
  G.FX.glow(ctx, ALTAR.x, middle, 260, colour, 0.35 * lit + 0.15);
  drawRays(ctx, ALTAR.x, middle, 460 + 40 * grade, colour, n + OPEN, lit * (0.45 + 0.12 * grade));
  G.UI.altar(ctx, ALTAR.x, ALTAR.foot, ALTAR.scale);
  if (n < 26) drawRing(ctx, ALTAR.x, ALTAR.top - FLOAT + 40, 16 * n, 11 * n, 4, colour, 1 - n / 26);
  // The opened orb is gone after 20 steps. Without this return the factor below would fall under
  // zero.
  if (n >= 20) return;
  ctx.save();
  ctx.globalAlpha *= 1 - n / 20;
  drawBall(ctx, ALTAR.x, ALTAR.top - FLOAT - 2 * n, ORB, { look: orbLook(result, 3), open: Math.min(1, n / 10) });
  ctx.restore();
}

/** Over everything, beyond the stage too. */
export function drawFlash(ctx: Ctx, t: number): void {
  const n = t - OPEN;
  // Lasts 12 steps and can be switched off in the settings; the rest of the burst doesn't depend
  // on it.
  if (n < 0 || n >= 12 || !G.Settings.on("flashes")) return;
  ctx.fillStyle = `rgba(255,255,255,${0.85 * (1 - n / 12)})`;
  G.HUD.fullRect(ctx);
}

function drawTags(ctx: Ctx, result: GachaResult, frame: number, t: number): void {
  if (t >= NEW_ONE && result.new) {
    const shown = Math.min(1, (t - NEW_ONE) / 10);
    // The label falls from 2.2 times its size to its own in 10 steps and is opaque after 5. It
    // starts at 206 and so is at rest by 216, before the end at 220.
    drawNewLabel(ctx, 306, 128, 16, -0.14, 2.2 - 1.2 * easeOutBounce(shown), Math.min(1, 2 * shown));
  }
  if (t < STARS || !hasOwnLook(result)) return;
  const perks = G.megaPerks(G.charById(result.id), result.variant);
  if (perks) {
    drawShinyTag(ctx, ALTAR.x + 170, ALTAR.top - 280, frame, `ESPECIAL ${perks.name.toUpperCase()}`, perks.color);
  } else {
    drawShinyTag(ctx, ALTAR.x + 150, ALTAR.top - 280, frame);
  }
}

export function drawOpen1(ctx: Ctx, frame: number, result: GachaResult, t: number): void {
  if (t < OPEN) {
    drawCharging(ctx, result, t);
    return;
  }
  const n = t - OPEN;
  drawBurst(ctx, result, n);
  // The creature starts to grow 4 steps after the opening and is full at step 160; until then it
  // is held at 0.
  drawArrival(ctx, result, ALTAR.x, ALTAR.top - 6, frame, Math.min(1, Math.max(0, n - 4) / POP), ROOM);
  drawTags(ctx, result, frame, t);
  if (t >= CARD) drawOpenFicha(ctx, result, t);
}
