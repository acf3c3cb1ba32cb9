/** The slot machine at work: chasing bulbs, rolling reels, a lever that goes down and comes up again. */
import { faded } from "../../fx/brush/faded";
import { points } from "../../fx/room/pixels";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import { SLOT_BODY } from "./art";
import { block, type Ctx, drawMachine, PIXEL, reader } from "./draw";
import { LOSS_LIGHT, type ReelSymbol, reelRolls, type SlotMachine, SPIN, STRIP } from "./slot";

/**
 * Adds `draw` and `drawSymbol` to the slot machine's prototype and changes none of its state.
 * `drawMachine` paints the body and then calls the parts back in a context moved to the machine:
 * lever, bulbs and reels in either case, the lit result and the desk while it is whole. `block`
 * counts in painted pixels, the symbols in stage units, hence the factor `PIXEL` in `drawReel`.
 * `reelRolls`, from the machine's own rules, tells which reel still turns. The setup needs
 * `G.SlotMachine` to be there already.
 */
export interface SlotPicture {
  draw(ctx: Ctx, game?: Game): void;
  /** Centred, in stage units. */
  drawSymbol(ctx: Ctx, symbol: ReelSymbol, x: number, y: number): void;
}

declare module "./slot" {
  interface SlotMachine extends SlotPicture {}
}

/** Over the arch, down one side and up the other. */
const BULBS = [
  ...points("-11,-18 -8,-19 -5,-20 -2,-20 1,-20 4,-20 7,-19 10,-18"),
  ...points("11,-11 11,-7 11,-3 11,1 11,5 -12,5 -12,1 -12,-3 -12,-7 -12,-11"),
];
const BULB = { lit: "#fff4b0", dim: "#8a4a20", dead: "#2c242c" };

/**
 * The three windows touch, each starting 6 after the last; `drawResult` relies on that when it
 * covers them with one strip of 3 * w.
 */
const REELS = { xs: [-9, -3, 3], y: -10, w: 6, h: 7 };
const PAPER = "#f6ecd2";
const BOUNCE = [0, 2, -1, 1];
const BUTTONS = [
  { x: -7, off: "#1e6a34", on: "#6aff8a" },
  { x: -1, off: "#8a6a10", on: "#ffe45a" },
  { x: 5, off: "#1c4a8a", on: "#7ac8ff" },
];

/** Steps into the spin; at rest, its end. */
const stepsIn = ({ spin }: SlotMachine): number => (spin > 0 ? SPIN - spin : SPIN);

/**
 * In rows: it goes down 1.5 a step and is at 6 from step 4 to 12, then rises a row a step and is
 * up at 18, well before the spin's 34. A wreck's hangs at 3.
 */
function leverPull(machine: SlotMachine): number {
  if (machine.broken) return 3;
  const into = stepsIn(machine);
  return into <= 12 ? Math.min(6, 1.5 * into) : Math.max(0, 18 - into);
}

function drawBulbs(ctx: Ctx, { broken, spin, flash, t }: SlotMachine): void {
  const chase = Math.floor(t / (spin > 0 ? 2 : 7));
  const blink = Math.floor(t / 4) % 2 === 0;
  BULBS.forEach(([x, y], i) => {
    // One bulb in three is lit, and as `chase` grows the light moves back through the list; 18
    // bulbs divide by 3, so the ring closes evenly. A win blinks them together.
    const lit = flash > 0 ? blink : (i + chase) % 3 === 0;
    block(ctx, broken ? BULB.dead : lit ? BULB.lit : BULB.dim, x, y);
  });
}

function drawReel(ctx: Ctx, machine: SlotMachine, i: number): void {
  const { xs, y, w, h } = REELS;
  const { spin, reels, t } = machine;
  const middleX = PIXEL * (xs[i] + w / 2);
  const middleY = PIXEL * (y + h / 2);
  ctx.save();
  ctx.beginPath();
  ctx.rect(PIXEL * xs[i], PIXEL * y, PIXEL * w, PIXEL * h);
  ctx.clip();
  block(ctx, PAPER, xs[i], y, w, h);
  if (spin > 0 && reelRolls(spin, i)) {
    const height = PIXEL * h;
    // The window is 14 high: at t = 10 reel 1 has rolled 54 % 14 = 12, so its symbol is nearly out
    // below and the next stands 2 above the middle.
    const rolled = (5 * t + 4 * i) % height;
    const next = STRIP[(Math.floor((5 * t) / height) + i) % STRIP.length];
    faded(ctx, 0.6, () => {
      machine.drawSymbol(ctx, reels[i], middleX, middleY + rolled);
      machine.drawSymbol(ctx, next, middleX, middleY + rolled - height);
    });
    faded(ctx, 0.35, () => {
      for (let k = 0; k < 3; k++) block(ctx, "#ffffff", xs[i] + 1 + 2 * k, y, 1, h);
    });
  } else {
    // Reel 1 stops at spin 18: 18 gives index 0, 17 gives 1, and from 14 down there is no entry,
    // so `?? 0` lets it rest. Without a spin the index is past the end at once.
    const since = spin > 0 ? 10 + 8 * i - spin : BOUNCE.length;
    machine.drawSymbol(ctx, reels[i], middleX, middleY + (BOUNCE[since] ?? 0));
  }
  // The paper bends away above and below.
  faded(ctx, 0.3, () => {
    block(ctx, "#2a1420", xs[i], y, w);
    block(ctx, "#2a1420", xs[i], y + h - 1, w);
    block(ctx, "#2a1420", xs[i] + w - 1, y, 1, h);
  });
  ctx.restore();
}

function drawResult(ctx: Ctx, { flash, lose, t }: SlotMachine): void {
  const { xs, y, w, h } = REELS;
  if (flash > 0 && t % 6 < 3) faded(ctx, 0.45, () => block(ctx, "#fff6a0", xs[0], y, 3 * w, h));
  // Fades with the counter: 24 gives 0.5, 12 gives 0.25.
  if (lose > 0) faded(ctx, (0.5 * lose) / LOSS_LIGHT, () => block(ctx, "#ff2030", xs[0], y, 3 * w, h));
  const lamp = flash > 0 ? "#ffffff" : "#a03a20";
  block(ctx, lamp, -10, -7);
  block(ctx, lamp, 9, -7);
}

function drawDesk(ctx: Ctx, { spin, flash, t }: SlotMachine): void {
  BUTTONS.forEach(({ x, on, off }, i) => {
    const lit = flash > 0 || (spin > 0 && Math.floor(t / 4) % 3 === i);
    block(ctx, lit ? on : off, x, 0, 2, 2);
    block(ctx, lit ? "#ffffff" : on, x, 0);
  });
  block(ctx, "#ffe890", -8 + (Math.floor(t / 5) % 16), 9);
}

function drawLever(ctx: Ctx, machine: SlotMachine): void {
  const top = -14 + leverPull(machine);
  const middle = -7;
  block(ctx, "#1c0c14", 13, Math.min(top, middle), 3, Math.abs(middle - top) + 1);
  block(ctx, machine.broken ? "#6a6a72" : "#d8d8e4", 14, Math.min(top, middle), 1, Math.abs(middle - top) + 1);
  block(ctx, "#1c0c14", 12, top - 2, 5, 3);
  block(ctx, "#1c0c14", 13, top - 3, 3, 5);
  block(ctx, machine.broken ? "#5a4a4e" : "#e8283c", 13, top - 2, 3, 3);
  if (!machine.broken) block(ctx, "#ffb0b0", 13, top - 2);
}

/** Rows of the digit, four pixels wide. */
const SEVEN = ["1111", "0001", "0010", "0100", "0100"];

function drawSeven(ctx: Ctx, x: number, y: number): void {
  // The dark copy comes first, half a painted pixel lower and to the right, so the red one covers
  // all but its edge.
  for (const [shift, colour] of [
    [PIXEL / 2, "#5a0c18"],
    [0, "#e0203a"],
  ] as const) {
    ctx.fillStyle = colour;
    SEVEN.forEach((row, r) => {
      [...row].forEach((bit, c) => {
        if (bit === "1") ctx.fillRect(x - 4 + PIXEL * c + shift, y - 5 + PIXEL * r + shift, PIXEL, PIXEL);
      });
    });
  }
}

export function setupSlotMachineDraw(): void {
  extend<SlotMachine, SlotPicture>(G.SlotMachine.prototype, {
    draw(ctx, game) {
      const { x, y, broken, spin, t } = this;
      const jitter = spin > 0 ? Math.round(Math.sin(1.7 * t)) : 0;
      drawMachine(ctx, this, SLOT_BODY, { shadow: 30, lean: 0.1, jitter }, () => {
        drawLever(ctx, this);
        drawBulbs(ctx, this);
        for (let i = 0; i < 3; i++) drawReel(ctx, this, i);
        if (broken) return;
        drawResult(ctx, this);
        drawDesk(ctx, this);
      });
      // No price while the reels turn, nor, by `reader`, on a wreck or from 90 away.
      const player = spin > 0 ? null : reader(this, game);
      if (player) G.HUD.priceTag(ctx, x, y + 44, 1, player.coins >= 1);
    },

    drawSymbol(ctx, symbol, x, y) {
      const { HUD } = G;
      if (symbol === "seven") drawSeven(ctx, x, y);
      else if (symbol === "coin") HUD.coinIcon(ctx, x, y, 5.5);
      else if (symbol === "heart") HUD.heart(ctx, x, y, 5, "#ff4d6d", "full");
      else if (symbol === "key") HUD.keyIcon(ctx, x, y, 0.65);
      else if (symbol === "bomb") HUD.sparkorbIcon(ctx, x, y, 5.5);
      else HUD.mirlorb(ctx, x, y, 5.5);
    },
  });
}
