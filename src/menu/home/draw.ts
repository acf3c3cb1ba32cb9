/** The home menu's picture, from the stars at the back to the message in front. */
import type { CharacterDef } from "../../data/creature";
import type { Game, Rect } from "../../game/game";
import { box, roundRect } from "../../hud/kit/paths";
import { extend, G } from "../../namespace";
import { drawAccountToast } from "../menu-kit";
import { drawBadge } from "../pixel-icons";
import { drawShowcase } from "../showcase";
import { drawCurrency, drawHomeButtons, drawPlayButton, type SlotLook } from "./buttons";
import { drawDropdown } from "./dropdown";
import { currencyChips, frameOffset, SLOTS, type Slot, slotRect } from "./layout";
import { drawProfileCard } from "./profile-card";
import { drawRaisedButton, VIOLET } from "./raised-button";
import { drawHomeTeam } from "./team";

/**
 * Paints one frame of the home menu and hangs the painting methods on the game's prototype.
 * `drawMenu` takes its measures from the layout and builds one set of look functions (place,
 * focus, hover), so that the controls light up by the same rectangles the pointer is tested
 * against. The order of its calls is the order of the layers: backdrop, name, controls, then the
 * open list, the news and the account's message. The methods do no painting themselves; they hand
 * the game on to the functions of the neighbouring modules.
 */
type Ctx = CanvasRenderingContext2D;

/** From the middle of the game's name to whatever stands beside it. */
const NAME_ROOM = 106;

/**
 * The menu's parts as methods of the game. The play button and the dropdown are given a frame like
 * the others, but their methods do not pass it on.
 */
export interface HomeDrawing {
  drawHomeTeam(ctx: Ctx, frame: number, focused: boolean, hovered: boolean): void;
  drawHomeButtons(ctx: Ctx, frame: number, ...look: SlotLook): void;
  drawPlayButton(ctx: Ctx, frame: number, ...look: SlotLook): void;
  drawProfileCard(ctx: Ctx, rect: Rect, focused: boolean, hovered: boolean, frame: number): void;
  drawCurrency(ctx: Ctx): void;
  drawDropdown(ctx: Ctx, frame: number): void;
  /** x, y is the middle of the air over the altar. */
  drawShowcase(ctx: Ctx, char: CharacterDef, x: number, y: number, scale: number, frame: number): void;
}

/**
 * Merged into `Game` so that `drawMenu` can call these on `this`. They exist only once
 * `setupHomeDrawing` has run.
 */
declare module "../../game/game" {
  interface Game extends HomeDrawing {}
}

/**
 * Moving the origin to x, y first makes the name swell about its own middle: by 1.2 % either way,
 * once in about 113 frames (2π · 18).
 */
function drawName(ctx: Ctx, x: number, y: number, frame: number): void {
  const scale = 1 + 0.012 * Math.sin(frame / 18);
  ctx.save();
  ctx.translate(x, y);
  ctx.scale(scale, scale);
  G.HUD.title(ctx, "GLOOMWELL", 0, 0, 20, G.HUD.GOLD, "center", "#2a1040", 4);
  ctx.restore();
}

/** A sticker that says how far the game has come. */
function drawBeta(ctx: Ctx, x: number, top: number, frame: number): void {
  const { HUD } = G;
  const w = HUD.measure(ctx, "BETA", 8) + 16;
  const h = 17;
  const scale = 1 + 0.03 * Math.sin(frame / 14);
  ctx.save();
  // From here on 0, 0 is the sticker's middle, so that tilt and pulse turn about it.
  ctx.translate(x, top + h / 2);
  ctx.rotate(-0.12);
  ctx.scale(scale, scale);
  HUD.glow(ctx, 0, 0, 34, "#ff5a24", 0.7);
  // Larger by 1.5 on each side than the red face that follows, which leaves a dark rim.
  box(ctx, -w / 2 - 1.5, -h / 2 - 1.5, w + 3, h + 3, 6, "#2a0408");
  roundRect(ctx, -w / 2, -h / 2, w, h, 5);
  // The inner save and restore confine the clip to the face: its square bands are cut at the round
  // corners, while the word after them is not clipped.
  ctx.save();
  ctx.clip();
  ctx.fillStyle = "#e8323e";
  ctx.fillRect(-w / 2, -h / 2, w, h);
  ctx.fillStyle = "#ff7a6a";
  ctx.fillRect(-w / 2, -h / 2, w, 3);
  ctx.fillStyle = "#a8182a";
  ctx.fillRect(-w / 2, h / 2 - 3, w, 3);
  ctx.restore();
  HUD.text(ctx, "BETA", 0, 1, 8, "#fff", "center");
  ctx.restore();
}

function drawFullscreenButton(ctx: Ctx, { x, y, w, h }: Rect, lit: boolean): void {
  const { HUD, UI } = G;
  box(ctx, x, y, w, h, 8, lit ? HUD.rgba(HUD.GOLD, 0.22) : "rgba(12,8,24,.55)");
  UI.fsIcon(ctx, x + w / 2, y + h / 2, G.isFullscreen(), lit ? HUD.GOLD : UI.SOFT);
}

/**
 * The raised button answers how far it has shifted. Bars and badge add that to their height, or
 * they would stay behind when the button moves.
 */
function drawMenuButton(ctx: Ctx, rect: Rect, lifted: boolean, frame: number): void {
  const rise = drawRaisedButton(ctx, rect, VIOLET, lifted);
  const x = rect.x + rect.w / 2 - 10;
  const middle = rect.y + rect.h / 2 - 1 + rise;
  // Each white bar covers y - 1.5 to y + 1.5 and its dark one y - 0.5 to y + 3.5, so 2 units of
  // shade show beneath.
  for (const y of [middle - 7, middle, middle + 7]) {
    ctx.fillStyle = "#17102c";
    ctx.fillRect(x, y - 0.5, 20, 4);
    ctx.fillStyle = "#fff";
    ctx.fillRect(x, y - 1.5, 20, 3);
  }
  if (G.patchUnseen()) drawBadge(ctx, rect.x + rect.w - 4, rect.y + 4 + rise, 0, frame);
}

/** With something open above them, no control answers to the pointer. */
function lookOf(game: Game): SlotLook {
  const covered = Boolean(game.dropOpen || game.newsOpen);
  return [
    slotRect,
    (slot) => !covered && SLOTS[game.menuIdx] === slot,
    (slot) => !covered && game.mouseIn(slotRect(slot)),
  ];
}

function drawMenu(this: Game, ctx: Ctx): void {
  const { frame } = this;
  const look = lookOf(this);
  const [, isFocused, isHovered] = look;
  const offset = frameOffset();
  const x = offset.x + G.C.W / 2;
  const lit = (slot: Slot): boolean => isFocused(slot) || isHovered(slot);
  // On the plain 1024 frame x is 512. A chip that begins at 600 pulls the name to 494; without
  // chips it stays at 512.
  const nameX = Math.min(x, ...currencyChips(ctx).map((chip) => chip.x - NAME_ROOM)); // the rich need room for their purse
  G.HUD.backdrop(ctx, frame, "menu");
  drawName(ctx, nameX, offset.y + 32, frame);
  drawBeta(ctx, nameX, offset.y + 46, frame);
  this.drawHomeTeam(ctx, frame, isFocused("team"), isHovered("team"));
  this.drawHomeButtons(ctx, frame, ...look);
  this.drawPlayButton(ctx, frame, ...look);
  const wide = G.canFullscreen();
  // The fullscreen button lies within the card's rectangle, so the pointer is over both. Only the
  // button may light up then.
  const onCard = isHovered("profile") && !(wide && isHovered("fs"));
  this.drawProfileCard(ctx, slotRect("profile"), isFocused("profile"), onCard, frame);
  // After the card, which would otherwise cover it.
  if (wide) drawFullscreenButton(ctx, slotRect("fs"), lit("fs"));
  this.drawCurrency(ctx);
  // While the list is open the look functions report neither focus nor hover, so the button is
  // kept lit by `dropOpen` itself.
  drawMenuButton(ctx, slotRect("menu"), lit("menu") || Boolean(this.dropOpen), frame);
  if (this.dropOpen) this.drawDropdown(ctx, frame);
  if (this.newsOpen) this.drawNewsModal(ctx, frame);
  drawAccountToast(ctx);
}

export function setupHomeDrawing(): void {
  // `drawMenu` is not part of `HomeDrawing`, so it is picked from `Game` to have its type checked
  // as well.
  extend<Game, HomeDrawing & Pick<Game, "drawMenu">>(G.Game.prototype, {
    drawMenu,
    drawHomeTeam(ctx, frame, focused, hovered) {
      // The bare name is the imported function, not the method around it, so this does not call
      // itself.
      drawHomeTeam(ctx, this, frame, focused, hovered);
    },
    drawHomeButtons(ctx, frame, ...look) {
      drawHomeButtons(ctx, frame, ...look);
    },
    drawPlayButton(ctx, _frame, ...look) {
      drawPlayButton(ctx, this, ...look);
    },
    drawProfileCard(ctx, rect, focused, hovered, frame) {
      drawProfileCard(ctx, this, rect, focused, hovered, frame);
    },
    drawCurrency(ctx) {
      drawCurrency(ctx, this);
    },
    drawDropdown(ctx) {
      drawDropdown(ctx, this);
    },
    drawShowcase(ctx, char, x, y, scale, frame) {
      drawShowcase(ctx, this, char, x, y, scale, frame);
    },
  });
}
