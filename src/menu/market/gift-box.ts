/** The daily gift's box: impatient while it is closed, full of light once it is open. */
import type { Picture } from "../../core/painting";
import { linear } from "../../fx/room/shapes";
import { paintOutlined } from "../../hud/icons/pixel-grid";
import { star } from "../../hud/kit/paths";

/**
 * Paints the daily gift, closed or open, out of small pictures written as rows of letters.
 * drawGift lays a square of 28 units in the middle of the surface, and drawClosed or drawOpen then
 * moves the origin to the bottom middle of the box and paints the parts from there. partOf turns
 * each letter picture into a real one on first use and keeps it. All movement follows from the
 * frame number alone, with no state between calls.
 */
type Ctx = CanvasRenderingContext2D;

/**
 * One colour per letter of the pictures below. A character without an entry, such as the dot,
 * becomes an empty cell.
 */
const INKS: Record<string, string> = {
  V: "#8a5cff",
  L: "#b89aff",
  D: "#5a34c0",
  G: "#f2a81c",
  Y: "#ffe070",
  N: "#1c1038",
  W: "#fff6c8",
};
const OUTLINE = "#140c28";

// biome-ignore format: a picture is read row under row
const LID = [
  "....YYYY....YYYY....",
  "...YGGGYY..YYGGGY...",
  "...YGGGGYYYYGGGGY...",
  "....YYYYGYYGYYYY....",
  "LLLLLLLLYYYYLLLLLLLL",
  "VVVVVVVVYYYYVVVVVVVV",
  "VVVVVVVVGYYGVVVVVVVV",
  "DDDDDDDDGGGGDDDDDDDD",
];
// biome-ignore format: a picture is read row under row
const BODY = [
  ".DDDDDDDGGGGDDDDDDD.",
  ".VLVVVVVYYYYVVVVVVV.",
  ".VLVVVVVYYYYVVVVVVD.",
  ".VLVVVVVYYYYVVVVVVD.",
  ".VLVVVVVYYYYVVVVVVD.",
  ".VLVVVVVGYYGVVVVVVD.",
  ".VVVVVVVGYYGVVVVVVD.",
  ".VVVVVVVGYYGVVVVVDD.",
  ".DDDDDDDGGGGDDDDDDD.",
];
const RIM = [".WWWWWWWWWWWWWWWWWW.", ".NNNNNNWWWWWWNNNNNN."];

/**
 * Keyed by the array itself, not by its content: pass the constants, as an array made anew for
 * each frame would be painted and kept each time.
 */
const parts = new Map<readonly string[], Picture>();

function partOf(rows: readonly string[]): Picture {
  let part = parts.get(rows);
  if (!part) {
    const cells = rows.map((row) => [...row].map((letter) => INKS[letter] ?? null));
    parts.set(rows, (part = paintOutlined(cells, OUTLINE)));
  }
  return part;
}

/** Units in which the box is 22 wide and 18 high. */
const UNITS = 28;
/**
 * The box stands here, 3 units above the lower edge of the square.
 */
const GROUND = 25;
/** It shakes for a moment, then waits. */
const SHAKE = { every: 100, lasts: 26 };

/**
 * x is the middle of the part and y its lower edge, so parts of different heights can stand on the
 * same line.
 */
function drawPart(ctx: Ctx, rows: readonly string[], x: number, y: number): void {
  const part = partOf(rows);
  ctx.drawImage(part, x - part.width / 2, y - part.height);
}

function drawClosed(ctx: Ctx, frame: number): void {
  const shaking = frame % SHAKE.every < SHAKE.lasts;
  // A hop takes 6.5 frames, so the 26 frames of shaking have the length of four. The absolute
  // value keeps the box from sinking below the ground.
  const hop = shaking ? Math.abs(Math.sin((frame / 6.5) * Math.PI)) : 0;
  ctx.translate(UNITS / 2, GROUND);
  if (shaking) ctx.rotate(0.06 * Math.sin(frame / 1.6));
  drawPart(ctx, BODY, 0, -hop);
  // The lid rises twice as far as the body, so it lifts off by up to 1 unit at the top of a hop.
  drawPart(ctx, LID, 0, -8 - 2 * hop);
}

function drawOpen(ctx: Ctx, frame: number): void {
  ctx.translate(UNITS / 2, GROUND);
  // Keeps the lid's shift and tilt from carrying over to the light and the body.
  ctx.save();
  ctx.translate(4, -13);
  ctx.rotate(0.42);
  drawPart(ctx, LID, 0, 0);
  ctx.restore();

  ctx.fillStyle = linear(ctx, 0, -9, 0, -24, [0, "rgba(255,236,150,.85)"], [1, "rgba(255,236,150,0)"]);
  ctx.beginPath();
  ctx.moveTo(-8, -9);
  ctx.lineTo(-13, -24);
  ctx.lineTo(13, -24);
  ctx.lineTo(8, -9);
  ctx.fill();
  // Painted before the body, which then covers its lower edge.
  drawPart(ctx, RIM, 0, -8);
  drawPart(ctx, BODY, 0, 0);

  for (let i = 0; i < 5; i++) {
    // Runs from 0 to 1 in 70 frames, each star a fifth ahead of the one before: at frame 35 the
    // first is at 0.5 and the fourth at 0.1.
    const rise = (frame / 70 + i / 5) % 1;
    // Full strength for the first two thirds of the way, then fading: at 0.9 it is 0.3. The
    // restore in drawGift resets it.
    ctx.globalAlpha = Math.min(1, 3 * (1 - rise));
    ctx.fillStyle = i % 2 ? "#fff6c8" : "#ffd23c";
    star(ctx, 4.6 * (i - 2) + Math.sin(frame / 18 + i), -9 - 14 * rise, 1.9, 0.6);
    ctx.fill();
  }
}

/** Fills the surface. */
export function drawGift(ctx: Ctx, w: number, h: number, isOpen: boolean, frame: number): void {
  ctx.save();
  ctx.clearRect(0, 0, w, h);
  // The shorter side decides, and the rest is split evenly: on 56 by 84 a unit is 2 and the square
  // starts 14 from the top.
  const unit = Math.min(w, h) / UNITS;
  ctx.translate((w - UNITS * unit) / 2, (h - UNITS * unit) / 2);
  ctx.scale(unit, unit);
  (isOpen ? drawOpen : drawClosed)(ctx, frame);
  ctx.restore();
}
