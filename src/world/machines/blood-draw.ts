/** The blood machine at work: its tank fills, its heart beats on the screen, and the needle dips. */
import { faded } from "../../fx/brush/faded";
import { points } from "../../fx/room/pixels";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import { BLOOD_BODY } from "./art";
import { type BloodMachine, PUMP } from "./blood";
import { block, type Ctx, drawMachine, reader } from "./draw";

/**
 * Adds `draw` to the blood machine's prototype. It reads the state that `update` moves and changes
 * one field itself, `lv`, which eases towards `level`. `drawMachine` lays down the shadow and the
 * body, then calls the part painters inside its shifted context, so their numbers are painted
 * pixels from the machine's place, while the glow and the hint use stage units. Cross, heart,
 * trace and glow take their beat from `columnOf`. `G.BloodMachine` has to be set before the setup
 * here runs, because it reaches for the prototype.
 */
export interface BloodPicture {
  draw(ctx: Ctx, game?: Game): void;
}

declare module "./blood" {
  interface BloodMachine extends BloodPicture {}
}

/**
 * One pixel inside the hollow of `paintBlood`: its columns 8 to 17 less the body's 13 give -5 to
 * 4, and the blood keeps to -4 to 3. Move one and the other has to follow.
 */
const TANK = { x: -4, y: -15, w: 8, h: 11 };
const SCREEN = { x: -9, y: 0, w: 18, h: 5 };
const BULBS = points("-10,-15 9,-15 9,-5 -10,-5");
/** One heartbeat, in rows above or below the line. */
const TRACE = [0, 0, -1, 0, 0, 0, 1, -3, 1, 0, 0, 0];
/**
 * Index of the -3 in `TRACE`; the two have to change together.
 */
const SPIKE = 7;
const BLOOD = { base: "#c01830", light: "#f04860", dark: "#7a0c20", dry: "#4a1418" };

/** Steps of a heartbeat, and how far it is, in columns of the trace. */
const beatOf = ({ pump }: BloodMachine): number => (pump > 0 ? 22 : 46);
/**
 * At rest a beat is 46 steps: t = 30 gives 30 / 46 * 12 = 7.8, so column 7, the spike. A pumping
 * beat takes 22, so the column may jump when the pumping starts or ends.
 */
const columnOf = (machine: BloodMachine): number =>
  Math.floor(((machine.t % beatOf(machine)) / beatOf(machine)) * TRACE.length);

function drawCross(ctx: Ctx, machine: BloodMachine): void {
  const beats = !machine.broken && Math.abs(columnOf(machine) - SPIKE) <= 1;
  const colour = machine.broken ? "#4a3c40" : beats ? "#ff5a70" : "#d0203a";
  block(ctx, "#1c0c14", -2, -28, 4, 8);
  block(ctx, "#1c0c14", -4, -26, 8, 4);
  block(ctx, colour, -1, -27, 2, 6);
  block(ctx, colour, -3, -25, 6, 2);
  if (beats) block(ctx, "#ffd8dc", -1, -25, 2, 2);
}

function drawTank(ctx: Ctx, machine: BloodMachine): void {
  const { x, y, w, h } = TANK;
  const { t, broken, pump } = machine;
  if (broken) {
    block(ctx, BLOOD.dry, x, y + h - 2, w, 2);
    block(ctx, BLOOD.dry, x + 1, y + 4, 1, 5);
    block(ctx, BLOOD.dry, x + 5, y + 6, 1, 3);
    return;
  }
  block(ctx, "#2a1a28", x, y, w, h);
  // One row at least, and ten of the eleven at most, so a full tank still shows its surface: 0.35
  // gives round(3.5) = 4 rows.
  const fill = Math.max(1, Math.round(machine.lv * (h - 1)));
  const top = y + h - fill;
  block(ctx, BLOOD.base, x, top, w, fill);
  block(ctx, BLOOD.dark, x + w - 2, top, 2, fill);
  for (let column = 0; column < w; column++) {
    const ripple = Math.sin(t / (pump > 0 ? 3 : 9) + column) > 0.3;
    if (ripple) block(ctx, BLOOD.light, x + column, top);
  }
  for (let k = 0; k < 3; k++) {
    const risen = Math.floor((t / (pump > 0 ? 3 : 8) + 4 * k) % 12);
    if (risen < fill - 1) block(ctx, BLOOD.light, x + 1 + ((5 * k + 2) % (w - 2)), y + h - 1 - risen);
  }
  faded(ctx, 0.5, () => block(ctx, "#ffffff", x + 1, y + 1, 1, h - 3));
}

function drawStatic(ctx: Ctx, t: number): void {
  const { x, y, w, h } = SCREEN;
  const beat = Math.floor(t / 5);
  for (let i = 0; i < 16; i++) {
    // `beat` holds for five steps, and so does the pattern. One number gives both places: 40 of
    // the 90 pixels is column 4, row 2.
    const at = Math.floor(G.FX.hash(i, beat) * w * h);
    block(ctx, i % 2 ? "#5a5a66" : "#34343e", x + (at % w), y + Math.floor(at / w));
  }
  if (t % 40 < 20) block(ctx, "#a02030", x + 2, y + 2, w - 4);
}

function drawScreen(ctx: Ctx, machine: BloodMachine): void {
  const { x, y } = SCREEN;
  const { t, pump, broken } = machine;
  if (broken) {
    drawStatic(ctx, t);
    return;
  }
  const now = columnOf(machine);
  const colour = pump > 0 ? "#ff8ab0" : "#4aff8a";
  const heart = Math.abs(now - SPIKE) <= 1 ? "#ff5a70" : "#a02038";
  block(ctx, heart, x, y + 1);
  block(ctx, heart, x + 2, y + 1);
  block(ctx, heart, x, y + 2, 3);
  block(ctx, heart, x + 1, y + 3);
  TRACE.forEach((height, column) => {
    // Columns since the pen passed, counted round the end: pen at 2 and column 10 give 4, drawn at
    // 1 - 4/12, about 0.67.
    const age = (now - column + TRACE.length) % TRACE.length;
    faded(ctx, 1 - age / TRACE.length, () => block(ctx, colour, x + 5 + column, y + 3 + height));
  });
}

function drawNeedle(ctx: Ctx, { pump, broken, t }: BloodMachine): void {
  // `pump` runs from 26 down to 0, so the sine starts and ends at the top and is 3 pixels deep
  // halfway, at 13.
  const dip = pump > 0 ? Math.round(3 * Math.sin((Math.PI * pump) / PUMP)) : 0;
  block(ctx, "#1c0c14", 12, 3 + dip, 5, 5);
  block(ctx, broken ? "#6a646c" : "#e8e8f0", 13, 4 + dip, 3, 3);
  block(ctx, broken ? "#4a4650" : "#a8b0c8", 14, 7 + dip, 1, 4);
  if (broken || pump <= 0) return;
  for (let k = 0; k < 3; k++) {
    const risen = (Math.floor(t / 2) + 5 * k) % 14;
    block(ctx, BLOOD.light, 14, 2 - risen, 1, 2);
  }
}

function drawLamps(ctx: Ctx, { t, pump, cool, broken }: BloodMachine): void {
  const swap = Math.floor(t / (pump > 0 ? 4 : 8)) % 2;
  BULBS.forEach(([x, y], i) => {
    const lit = !broken && i % 2 === swap;
    block(ctx, lit ? "#ffd0d8" : "#6a3040", x, y);
  });
  if (broken) return;
  const ready = t % 40 < 26 ? "#5aff8a" : "#1e5a34";
  block(ctx, cool > 0 ? "#ff3048" : ready, -9, 8, 2);
  block(ctx, pump > 0 ? "#ffb0c0" : "#4a2030", 7, 8, 2);
}

function drawSparks(ctx: Ctx, t: number): void {
  const now = t % 110;
  if (now > 10) return;
  // The hash takes the number of the burst, not the step, so the sparks keep their place through
  // its 11 steps.
  const [x, y] = [Math.floor(16 * G.FX.hash(Math.floor(t / 110), 3)) - 8, -8];
  block(ctx, "#fff6b0", x, y - (now >> 1));
  block(ctx, "#ffc040", x + 2, y + (now >> 1));
  block(ctx, "#ffffff", x - 1 - (now >> 2), y + 1);
}

/** What a donation costs, and what it brings. */
function drawHint(ctx: Ctx, x: number, y: number, dear: boolean): void {
  const { HUD } = G;
  ctx.save();
  HUD.rr(ctx, x - 27, y - 9, 54, 18, 4);
  ctx.fillStyle = "rgba(10,8,16,.8)";
  ctx.fill();
  HUD.heart(ctx, x - 15, y, 5, "#ff4d6d", dear ? "full" : "half");
  HUD.arrow(ctx, x, y, "right", 4, "#e8e8f0");
  HUD.coinIcon(ctx, x + 15, y, 6);
  ctx.restore();
}

export function setupBloodMachineDraw(): void {
  extend<BloodMachine, BloodPicture>(G.BloodMachine.prototype, {
    draw(ctx, game) {
      const { x, y, t, pump, broken } = this;
      const gap = this.level - this.lv;
      // Eased by 5% of the gap at each drawing, not each step; the last hundredth is jumped, or it
      // would creep on.
      this.lv = Math.abs(gap) < 0.01 ? this.level : this.lv + 0.05 * gap;
      const jitter = pump > 0 ? Math.round(Math.sin(1.6 * t)) : 0;
      if (!broken && columnOf(this) === SPIKE) G.FX.glow(ctx, x, y - 48, 22, "#ff2040", 0.4);
      drawMachine(ctx, this, BLOOD_BODY, { shadow: 32, lean: -0.1, jitter }, () => {
        drawCross(ctx, this);
        drawTank(ctx, this);
        drawScreen(ctx, this);
        drawLamps(ctx, this);
        drawNeedle(ctx, this);
        if (broken) drawSparks(ctx, t);
      });
      if (game && reader(this, game)) drawHint(ctx, x, y + 44, this.cost(game) > 1);
    },
  });
}
