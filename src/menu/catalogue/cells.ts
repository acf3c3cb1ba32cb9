/** The catalogue's grid as it looks: a portrait for each creature that is held, a number for every other one. */
import { unfoldEach } from "../../core/unfolding";
import type { CharacterDef, FormKey } from "../../data/creature";
import { radial } from "../../fx/room/shapes";
import type { Game, Rect } from "../../game/game";
import { box, poly, rim, roundRect } from "../../hud/kit/paths";
import { keptSurface } from "../../hud/kit/surfaces";
import { G } from "../../namespace";
import { drawScrollbar } from "../lists";
import { dexLabel, elementColour } from "../menu-kit";
import { BAR, COLUMNS, cellsFrom, drawnCell, GRID_PANEL, grid, lastFirst, ROWS } from "./grid";
import { drawHeart, drawShinyStar } from "./signs";

type Ctx = CanvasRenderingContext2D;

const RADIUS = 6;
const FREE = { fill: "rgba(10,8,18,.72)", lit: "#2a2440", line: "rgba(255,255,255,.09)", ink: "#aaa4c0" };
const SHADE = { tint: "brightness(0) invert(.24) sepia(.7) hue-rotate(205deg)", room: 39, most: 1.5 };
/**
 * Begins and ends with the same colour, so that the circle closes without a seam.
 */
const RAINBOW = ["#ffd23c", "#ff7ad0", "#4ae0ff", "#6fdc7a", "#ffd23c"];
/** A band of light runs over the shinies, from one corner of the grid to the other. */
const GLINT = { every: 260, steps: 46, delay: 9 };
const LEAST_THUMB = 24;

/**
 * Paints from its own origin, not at the cell's place, so one surface serves every cell of that
 * colour. The light sits in the middle of the lower edge and fades out one side length away.
 */
function paintGlow(ctx: Ctx, side: number, colour: string, strength: number): void {
  roundRect(ctx, 0, 0, side, side, RADIUS);
  ctx.clip();
  ctx.fillStyle = "#16111f";
  ctx.fillRect(0, 0, side, side);
  const { rgba } = G.HUD;
  ctx.fillStyle = radial(ctx, side / 2, side, 2, side, [0, rgba(colour, strength)], [1, rgba(colour, 0)]);
  ctx.fillRect(0, 0, side, side);
}

function drawGround(ctx: Ctx, { x, y, w }: Rect, colour: string, lit: boolean): void {
  const strength = lit ? 0.6 : 0.45;
  // The key names the colour and the strength because the painting depends on both; lit and unlit
  // cells need separate surfaces.
  const ground = keptSurface(`cell.${colour}.${strength}`, w, w, (at) => paintGlow(at, w, colour, strength));
  ctx.drawImage(ground, x, y, w, w);
}

/** One for the whole frame, about the origin: every border turns with the others. */
function rainbow(ctx: Ctx, frame: number): CanvasGradient {
  // Where the browser has no conic gradient, a slanted one stands in, which doesn't turn. The
  // conic one advances 1/40 radian a frame, a full turn in about 251 frames.
  const colours = ctx.createConicGradient?.(frame / 40, 0, 0) ?? ctx.createLinearGradient(-24, -24, 24, 24);
  for (const [i, colour] of RAINBOW.entries()) colours.addColorStop(i / (RAINBOW.length - 1), colour);
  return colours;
}

/**
 * A gradient follows the transform in force when it is stroked, so the origin has to move to the
 * cell's middle first. The path is inset by 1, which keeps the line of width 2 inside the cell.
 */
function drawRainbowRim(ctx: Ctx, { x, y, w }: Rect, colours: CanvasGradient): void {
  ctx.save();
  ctx.translate(x + w / 2, y + w / 2);
  roundRect(ctx, 1 - w / 2, 1 - w / 2, w - 2, w - 2, RADIUS - 1);
  ctx.lineWidth = 2;
  ctx.strokeStyle = colours;
  ctx.stroke();
  ctx.restore();
}

function drawGlint(ctx: Ctx, { x, y, w }: Rect, index: number, frame: number): void {
  // Column plus visible row, so the band starts at the upper left of what is on screen, however
  // far the list is scrolled.
  const diagonal = (index % COLUMNS) + Math.floor(index / COLUMNS) - grid.first;
  // The band crosses for 46 frames out of 260. On diagonal 0 it starts at frame 180, as 780 % 260
  // is 0; diagonal 1 follows at 189. The 600 keeps the remainder from going negative in the first
  // frames.
  const way = ((frame + 600 - GLINT.delay * diagonal) % GLINT.every) / GLINT.steps;
  if (way < 0 || way >= 1) return;
  ctx.save();
  roundRect(ctx, x, y, w, w, RADIUS);
  ctx.clip();
  // Starts and ends outside the cell: with a width of 50, `left` runs from x - 50 to x + 70, and
  // the clip cuts off the rest.
  const left = x - w + 2.4 * w * way;
  poly(ctx, [left, y + w], [left + 12, y + w], [left + 12 + w / 2, y], [left + w / 2, y]);
  ctx.fillStyle = "rgba(255,255,255,.34)";
  ctx.fill();
  ctx.restore();
}

interface CellLook {
  chosen: boolean;
  hovered: boolean;
  /** Who would lead the next run. */
  leads: boolean;
  colours: CanvasGradient;
}

/**
 * Painted from back to front: ground, portrait, glint, border, heart. The rainbow border gives way
 * to gold or white, or a chosen shiny could not be told from the others.
 */
function drawHeld(ctx: Ctx, game: Game, char: CharacterDef, index: number, rect: Rect, look: CellLook): void {
  const { x, y, w } = rect;
  const { chosen, hovered } = look;
  const colour = elementColour(char.elem);
  const shiny = game.hasShiny(char);
  drawGround(ctx, rect, colour, chosen || hovered);
  G.Sprites.drawPortrait(ctx, game.showDex(char), "Normal", x + 4, y + 4, w - 8);
  if (shiny) drawGlint(ctx, rect, index, game.frame);
  if (shiny && !chosen && !hovered) drawRainbowRim(ctx, rect, look.colours);
  else rim(ctx, x, y, w, w, RADIUS, edgeOf(look, G.HUD.rgba(colour, 0.6)), 2);
  if (game.isFav(char)) drawHeart(ctx, x + w - 7, y + w - 7, 1, "favourite");
}

/**
 * Chosen wins over hovered, for held and free cells alike.
 */
const edgeOf = ({ chosen, hovered }: CellLook, plain: string): string =>
  chosen ? G.HUD.GOLD : hovered ? "#ffffff" : plain;

/** Somebody is in there. The whole atlas is darkened at once: a copy for each of a thousand creatures would be too many. */
function drawShade(ctx: Ctx, form: FormKey, { x, y, w }: Rect): void {
  const place = G.Sprites.atlasFind(form, true);
  const picture = place?.group.picture;
  const atlas = picture?.pixels ?? picture?.image;
  const shades = atlas && G.Sprites.tinted(atlas, 0, 0, atlas.width, atlas.height, SHADE.tint);
  // Without a place in the atlas or a darkened copy nothing is drawn, and the cell shows just its
  // ground and number. A later frame tries again.
  if (!place || !shades) return;
  const [left, top, bodyW, bodyH] = place.entry;
  // Fits the body into 39 by 39 but enlarges it by no more than 1.5: one of 60 by 30 shrinks by
  // 0.65 to 39 by 19.5, one of 20 by 20 grows to 30 by 30.
  const scale = Math.min(SHADE.room / bodyW, SHADE.room / bodyH, SHADE.most);
  const [drawnW, drawnH] = [bodyW * scale, bodyH * scale];
  ctx.drawImage(shades, left, top, bodyW, bodyH, x + (w - drawnW) / 2, y + (w - drawnH) / 2, drawnW, drawnH);
}

function drawFree(ctx: Ctx, game: Game, char: CharacterDef, rect: Rect, look: CellLook): void {
  const { x, y, w } = rect;
  box(ctx, x, y, w, w, RADIUS, look.chosen || look.hovered ? FREE.lit : FREE.fill, edgeOf(look, FREE.line), 2);
  drawShade(ctx, char.dex, rect);
  G.HUD.asIs.plain(ctx, dexLabel(char), x + w / 2 + 0.5, y + w / 2 + 1, 8, FREE.ink, "center");
  // A shiny may be owned without the creature itself being unlocked; the star tells of it, as the
  // rainbow border belongs to held cells.
  if (game.hasShiny(char)) drawShinyStar(ctx, x + 8, y + 8, 5, game.frame);
}

function drawCell(ctx: Ctx, game: Game, char: CharacterDef, index: number, look: CellLook): void {
  const rect = drawnCell(index);
  const { x, y, w } = rect;
  // Spreads 3 pixels beyond the cell on each side, so it goes beneath the cell. The leader's dot
  // comes last, over the portrait.
  if (look.chosen) box(ctx, x - 3, y - 3, w + 6, w + 6, RADIUS + 3, "rgba(255,210,60,.34)");
  if (game.unlocked(char)) drawHeld(ctx, game, char, index, rect, look);
  else drawFree(ctx, game, char, rect, look);
  if (!look.leads) return;
  ctx.beginPath();
  ctx.arc(x + w - 8, y + 8, 3.5, 0, 2 * Math.PI);
  ctx.fillStyle = G.HUD.GOLD;
  ctx.fill();
  ctx.lineWidth = 1.5;
  ctx.strokeStyle = "#2a1a06";
  ctx.stroke();
}

export function drawCells(ctx: Ctx, game: Game, list: CharacterDef[]): void {
  // During a scroll `drawn` lies between two rows. At 2.4, drawing begins with row 2, and one
  // extra row fills the gap at the bottom. The clip cuts the partial rows at the panel; at rest
  // none is set.
  const moving = grid.drawn !== grid.first;
  const rows = moving ? ROWS + 1 : ROWS;
  const leader = game.selectedChar();
  const colours = rainbow(ctx, game.frame);
  ctx.save();
  if (moving) {
    const { x, y, w, h } = GRID_PANEL;
    ctx.beginPath();
    ctx.rect(x, y + 2, w, h - 4);
    ctx.clip();
  }
  unfoldEach(cellsFrom(Math.floor(grid.drawn), list.length, rows), (i) => {
    const char = list[i];
    const look = { chosen: i === game.collIdx, hovered: i === game.collHov, leads: char === leader, colours };
    drawCell(ctx, game, char, i, look);
  });
  ctx.restore();
}

export function drawGridBar(ctx: Ctx, game: Game, cells: number): void {
  const last = lastFirst(cells);
  const colour = grid.held || game.mouseIn(BAR) ? "#ffe88a" : G.UI.GOLD;
  // With `last` at 0 everything fits: no bar is drawn, and the division by zero is avoided.
  // Otherwise the total is `last + ROWS` rows, and `drawn` 3 of `last` 6 puts the thumb halfway.
  if (last) drawScrollbar(ctx, BAR, ROWS, last + ROWS, grid.drawn / last, LEAST_THUMB, colour);
}
