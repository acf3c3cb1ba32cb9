/** What a charged weapon shows before it is let go: how full it is, and where it will strike. */
import type { Player } from "../../../combat/player/player";
import { WEAPON } from "../../../data/item-names";
import type { WeaponVector } from "../../weapon-state";
import { CODE } from "../kinds";
import { drawBeams } from "./beam-draw";
import { quakeRadius, zoneDistance, zoneRadius } from "./charged";

type Ctx = CanvasRenderingContext2D;

const TURN = 2 * Math.PI;
/**
 * Circles on the floor are drawn this much lower than wide, so that they seem to lie flat.
 */
const FLAT = 0.55;
const BAR = 28;

/** `level` in hundredths. */
function drawCharge(ctx: Ctx, { x, y, r, color }: Player, level: number, frame: number): void {
  const left = Math.round(x - BAR / 2);
  const top = Math.round(y - 2 * r - 22);
  // A level of 50 fills 14 of the 28 pixels. Nothing is clamped here, so a level above 100 would
  // run out of the frame.
  const width = Math.round((BAR * level) / 100);
  ctx.fillStyle = "#10101c";
  ctx.fillRect(left - 1, top - 1, BAR + 2, 6);
  // A full bar blinks, four frames white and four in colour.
  const full = frame % 8 < 4 ? "#ffffff" : "#ffd23c";
  ctx.fillStyle = level >= 100 ? full : color || "#ffd23c";
  ctx.fillRect(left, top, width, 4);
  ctx.fillStyle = "rgba(255,255,255,0.35)";
  ctx.fillRect(left, top, width, 1);
}

function drawMeter(ctx: Ctx, { x, y, r }: Player, level: number, frame: number): void {
  const left = Math.round(x - BAR / 2);
  // Eight pixels above the charge bar, so that both can be seen at once.
  const top = Math.round(y - 2 * r - 22) - 8;
  ctx.fillStyle = "#10101c";
  ctx.fillRect(left - 1, top - 1, BAR + 2, 5);
  const full = frame % 8 < 4 ? "#ffffff" : "#ff3030";
  ctx.fillStyle = level >= 100 ? full : "#c82828";
  ctx.fillRect(left, top, Math.round((BAR * level) / 100), 3);
}

function drawCracks(ctx: Ctx, x: number, y: number, reach: number): void {
  ctx.strokeStyle = "rgba(30,20,10,.8)";
  ctx.lineWidth = 2;
  for (let k = 0; k < 8; k++) {
    const angle = (TURN * k) / 8 + 0.3;
    const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
    // Remainders take the place of chance, so each crack keeps its shape from frame to frame; real
    // random numbers would make them flicker. Crack 1 has 37 % 10 = 7 and so 0.88 of the reach.
    const length = reach * (0.6 + ((37 * k) % 10) * 0.04);
    ctx.beginPath();
    for (let j = 0; j <= 4; j++) {
      const away = 14 + (length * j) / 4;
      // Up to 5.6 pixels to either side, but none at the first point.
      const aside = j ? 1.4 * (((13 * k + 7 * j) % 9) - 4) : 0;
      // The point is turned by the crack's angle and then flattened. The first lineTo after
      // beginPath only sets the start, so no moveTo is needed.
      ctx.lineTo(x + cos * away - sin * aside, y + FLAT * (sin * away + cos * aside));
    }
    ctx.stroke();
  }
}

/** Pebbles dance where the quake will be felt. */
function drawPebbles(ctx: Ctx, x: number, y: number, radius: number, charge: number, frame: number): void {
  ctx.fillStyle = "#b0905f";
  for (let k = 0; k < 7; k++) {
    const angle = 2.4 * k + 1;
    // Each pebble has a fixed place between 0.3 and 0.75 of the radius. They move outwards with
    // the charge and are there once it reaches two thirds.
    const away = radius * (0.3 + ((29 * k) % 10) * 0.05) * Math.min(1, 1.5 * charge);
    // The 9 * k shifts each pebble's hop, so they do not jump together. The height grows from 2 to
    // 7 pixels with the charge.
    const hop = Math.abs(Math.sin((frame + 9 * k) / 5)) * (2 + 5 * charge);
    ctx.fillRect(x + Math.cos(angle) * away - 1, y + FLAT * Math.sin(angle) * away - hop - 1, 2, 2);
  }
}

function drawStomp(ctx: Ctx, player: Player, level: number, frame: number): void {
  const charge = level / 100;
  const radius = quakeRadius(charge);
  const full = charge >= 1;
  // Above 0.85 the ring trembles sideways. The cracks and pebbles use the player's own x and stay
  // still.
  const x = player.x + (charge > 0.85 ? 1.5 * Math.sin(2.3 * frame) : 0);
  const y = player.y + 6;
  ctx.save();
  const alpha = ctx.globalAlpha;
  ctx.beginPath();
  ctx.ellipse(x, y, radius, FLAT * radius, 0, 0, TURN);
  ctx.globalAlpha = (0.1 + 0.1 * charge) * alpha;
  ctx.fillStyle = "#8a6a48";
  ctx.fill();
  ctx.globalAlpha = (0.45 + 0.25 * Math.sin(frame / 4) + (full ? 0.2 : 0)) * alpha;
  ctx.strokeStyle = full ? "#ffe9b0" : "#c8a070";
  ctx.lineWidth = 2;
  ctx.setLineDash([8, 6]);
  // Shifting the dashes a little more each frame makes them run around the ring.
  ctx.lineDashOffset = -0.6 * frame;
  ctx.stroke();
  // The cracks are stroked next and would come out dashed without this.
  ctx.setLineDash([]);
  ctx.globalAlpha = 0.9 * alpha;
  drawCracks(ctx, player.x, y, radius * charge);
  drawPebbles(ctx, player.x, y, radius, charge, frame);
  ctx.restore();
  // Drawn after the restore, so that the bar does not take on the ring's alpha.
  drawCharge(ctx, player, level, frame);
}

function drawZoneAhead(ctx: Ctx, player: Player, level: number, angle: number, frame: number): void {
  const charge = level / 100;
  const away = zoneDistance(charge);
  const radius = zoneRadius(charge);
  ctx.save();
  // Multiplied rather than set, so a fade from the caller is kept. The ring swings between 0.3 and
  // 0.6 of it.
  ctx.globalAlpha *= 0.45 + 0.15 * Math.sin(frame / 4);
  ctx.strokeStyle = "#9ad8ff";
  ctx.lineWidth = 2;
  ctx.setLineDash([8, 6]);
  ctx.beginPath();
  const y = player.y - 6 + Math.sin(angle) * away;
  ctx.ellipse(player.x + Math.cos(angle) * away, y, radius, radius / 2, 0, 0, TURN);
  ctx.stroke();
  ctx.restore();
  drawCharge(ctx, player, level, frame);
}

export function drawCrosshair(ctx: Ctx, x: number, y: number, color: string, frame: number): void {
  const away = 16 + 2 * Math.sin(frame / 4);
  ctx.save();
  ctx.translate(x, y);
  const alpha = ctx.globalAlpha;
  ctx.globalAlpha = 0.35 * alpha;
  ctx.strokeStyle = color;
  ctx.lineWidth = 2;
  ctx.beginPath();
  ctx.arc(0, 0, away + 6, 0, TURN);
  ctx.stroke();
  ctx.globalAlpha = 0.85 * alpha;
  ctx.fillStyle = "#ff3c3c";
  ctx.fillRect(-2, -2, 4, 4);
  // The slow spin and the quarter turns below add up on one transform, so each tick is drawn with
  // the same numbers. The restore undoes them all.
  ctx.rotate(0.03 * frame);
  for (let tick = 0; tick < 4; tick++) {
    ctx.fillRect(away - 6, -1, 8, 3);
    ctx.fillRect(away - 6, -4, 2, 8);
    ctx.rotate(Math.PI / 2);
  }
  ctx.restore();
}

/** Everything that a player's weapon has to say, read from its vector alone: other pages have no more. */
export function drawVector(ctx: Ctx, player: Player, vector: WeaponVector, frame: number): void {
  // What first and second mean depends on the code: for a mark they are the crosshair's x and y,
  // for beams the steps left and a packed number. The angle comes in hundredths of a radian.
  const [code, level, hundredths, first, second, extra, meter = 0] = vector;
  const angle = hundredths / 100;
  // Three fields share one number: 8 bits of width, 4 of count, and the bounces above them. 8992
  // is 2 * 4096 + 3 * 256 + 32, so 2 bounces, 3 beams and a width of 32. A width above 255 would
  // spill into the count.
  const width = second & 255;
  const count = (second >> 8) & 15;
  const bounces = second >> 12;
  if (code === CODE.krampus) {
    for (let quarter = 0; quarter < 4; quarter++) {
      // Each arm is a single beam of its own, since a count of 4 would give a narrow fan instead
      // of a cross.
      const beam = { angle: angle + (quarter * Math.PI) / 2, width, count: 1, left: first, bounces: 0 };
      drawBeams(ctx, player, { ...beam, red: true, fromCentre: true }, frame);
    }
  } else if (code === CODE.mark) drawCrosshair(ctx, first, second, "#ff5a5a", frame);
  else if ((code === CODE[WEAPON.BEAM] || code === CODE.shoop) && first > 0) {
    // The extras pass through in hundredths, because drawBeams does the dividing.
    const beams = { angle, width, count, left: first, bounces, extra, red: code === CODE.shoop };
    drawBeams(ctx, player, beams, frame);
  } else if (level > 0) {
    if (code === CODE[WEAPON.QUAKE]) drawStomp(ctx, player, level, frame);
    else if (code === CODE[WEAPON.BLIZZARD]) drawZoneAhead(ctx, player, level, angle, frame);
    else drawCharge(ctx, player, level, frame);
  }
  // Stands apart from the branches above, so the meter shows with any code. A vector without a
  // seventh entry counts as an empty meter and draws none.
  if (meter > 0) drawMeter(ctx, player, meter, frame);
}
