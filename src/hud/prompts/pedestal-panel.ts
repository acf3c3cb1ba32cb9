/** The card that floats over the nearest pedestal or ware. In the room's space: the caller shifts it with the camera. */
import type { Player } from "../../combat/player/player";
import type { Game, Rect } from "../../game/game";
import { isWare, type Offer } from "../../game/loot/pedestals";
import { extend, G } from "../../namespace";
import type { Ctx, Hud } from "../hud";
import { box, ellipse, poly, rim } from "../kit/paths";
import { DRAFT } from "../play/draft-banner";
import { sheetLeft, sheetShown } from "../play/stats-panel";
import { writeWithin } from "../text/fitted";
import { remembered } from "../text/remembered";
import type { FittedText } from "../text/text";
import { type Offered, offeredBy, refusal, type Tag, tagsOf } from "./pedestal-facts";
import { drawPrompt, promptWidth } from "./prompt";
import type { StatLine } from "./tags";

export interface PedestalPanel {
  /** `a`: from 0, when it appears, to 1. */
  pedestalPanel(ctx: Ctx, game: Game, panel: { pd: Offer; a: number }): void;
  /** Where the card of what can be taken now lies on the stage. */
  offerCard(game: Game): Rect | null;
}

declare module "../hud" {
  interface Hud extends PedestalPanel {}
}

const W = 380;
const TEXT_X = 84;
const TEXT_W = 278;
const RADIUS = 10;
const TOP = 60;
/**
 * layOut counts the height with this and NOTE_ROW, and drawTexts steps down by the same two, so
 * the card stays as tall as what is written on it.
 */
const CHIP_ROW = 18;
const NOTE_ROW = 12;
const BAD = "#ff7070";

interface Chip extends StatLine {
  x: number;
  row: number;
  w: number;
}

interface Layout {
  name: FittedText;
  description: FittedText;
  chips: Chip[];
  notes: string[];
  h: number;
}

/** Left to right; a chip that would pass the edge begins a new row. */
function placeChips(ctx: Ctx, lines: StatLine[]): Chip[] {
  let x = 0;
  let row = 0;
  return lines.map((line) => {
    // The 22 beyond the text are 15 at its left, where drawChip puts the arrow, and 7 at its
    // right.
    const w = Math.ceil(G.HUD.measure(ctx, line.text, 6)) + 22;
    // With x > 0 a chip too wide for a row stays at the start of it and opens no empty one. Widths
    // 100, 120 and 90 would end at 100, 225 and 320; the last passes 278 and goes to row 1.
    if (x > 0 && x + w > TEXT_W) {
      x = 0;
      row++;
    }
    const chip = { ...line, x, row, w };
    x += w + 5;
    return chip;
  });
}

/** Left out where a chip says just the same. */
function describe(ctx: Ctx, { desc }: Offered, chips: StatLine[]): FittedText {
  const { HUD } = G;
  const text = G.T(desc).replace(/\s*;/g, ",");
  const said = chips.some((chip) => G.T(chip.text) === text);
  let size = 7;
  let lines = said ? [] : HUD.asIs.wrap(ctx, text, size, TEXT_W);
  if (lines.length > 4) lines = HUD.asIs.wrap(ctx, text, --size, TEXT_W);
  return { lines, size, lh: size + 5 };
}

/**
 * What is kept from one drawing to the next may depend only on these arguments. Price, refusal and
 * frame can change while the card stands, so they are drawn outside the layout.
 */
const layOut = remembered((ctx: Ctx, offered: Offered, leaves: string | null): Layout => {
  const { HUD } = G;
  const stats = offered.item ? HUD.itemStatLines(offered.item) : [];
  const chips = placeChips(ctx, stats);
  const description = describe(ctx, offered, stats);
  const notes = leaves ? [`Sueltas: ${leaves}`] : [];
  const rows = chips.length ? chips[chips.length - 1].row + 1 : 0;
  const textH = description.lines.length * description.lh + rows * CHIP_ROW + notes.length * NOTE_ROW;
  // Two description lines of 12 and one row of chips make 42, and h is 50 + 42 + 28 = 120: the
  // head with the name, the texts and the foot.
  return { name: HUD.fitLines(ctx, offered.name, 11, TEXT_W, 1, 8), description, chips, notes, h: 50 + textH + 28 };
});

/** Above the pedestal, or below it where the top of the screen is taken. */
function placeCard({ x, y }: Offer, h: number, top: number, camY: number): { x: number; y: number } {
  const { C, M } = G;
  const seen = y - camY;
  // With h 120 and `top` 60, a pedestal seen at 300 gives 300 - 64 - 120 = 116, and the card goes
  // above it. One seen at 200 gives 16, so the card goes below, at 254 or higher up if the screen
  // ends too soon.
  const above = seen - 64 - h;
  const right = sheetShown() ? sheetLeft() : C.W;
  // The camera's shift was taken off to compare with the screen and is added again, since the card
  // is drawn in the room's space. Across there is no shift.
  return {
    x: Math.round(M.clamp(x - W / 2, 12, right - 8 - W)),
    y: Math.round(camY + (above < top ? Math.min(seen + 54, C.H - h - 60) : above)),
  };
}

function drawBody(ctx: Ctx, h: number, accent: string, line: string, frame: number): void {
  const { HUD } = G;
  box(ctx, 0, 0, W, h, RADIUS, "rgba(12,9,20,.94)");
  ctx.save();
  // Clips to the path that box has left, so no other path may begin in between.
  ctx.clip();
  const tint = ctx.createLinearGradient(0, 0, 266, 0);
  tint.addColorStop(0, HUD.rgba(accent, 0.32));
  tint.addColorStop(1, HUD.rgba(accent, 0));
  ctx.fillStyle = tint;
  ctx.fillRect(0, 0, 266, h);
  ctx.fillStyle = HUD.rgba(accent, 0.9);
  ctx.fillRect(0, 0, 4, h);
  // In 200 frames the band goes from -60 to 437.5, out of sight at both ends of the 380, so its
  // jump back is not seen.
  const sheen = -60 + (500 * (frame % 200)) / 200;
  poly(ctx, [sheen, 0], [sheen + 30, 0], [sheen, h], [sheen - 30, h]);
  ctx.fillStyle = "rgba(255,255,255,.05)";
  ctx.fill();
  // Ends the clip, which would cut into the border.
  ctx.restore();
  rim(ctx, 0, 0, W, h, RADIUS, line, 1.5);
}

function drawPicture(ctx: Ctx, offer: Offer, { kind, item }: Offered, x: number, y: number, frame: number): void {
  const { HUD } = G;
  if (kind === "hidden") {
    ctx.save();
    ctx.translate(x, y);
    G.Glyphling.draw(ctx, "?", 34, "#c8a8ff", "#f4ecff");
    ctx.restore();
  } else if (isWare(offer)) HUD.wareIcon(ctx, offer.type, x, y, frame);
  else if (item) HUD.itemIcon(ctx, item.icon, x, y, 1.75);
}

function drawMedallion(ctx: Ctx, offer: Offer, offered: Offered, y: number, frame: number): void {
  const x = 40;
  G.HUD.glow(ctx, x, y, 46, offered.accent, 0.45);
  ellipse(ctx, x, y, 30, 30);
  ctx.fillStyle = "rgba(8,6,14,.95)";
  ctx.fill();
  ctx.lineWidth = 3;
  ctx.strokeStyle = offered.accent;
  ctx.stroke();
  ellipse(ctx, x, y, 26, 26);
  ctx.lineWidth = 1;
  ctx.strokeStyle = "rgba(255,255,255,.35)";
  ctx.stroke();
  ctx.fillStyle = "rgba(255,255,255,.7)";
  for (let k = 0; k < 3; k++) {
    // 2.09 is about a third of a turn, so the three dots stand evenly; one round takes some 251
    // frames.
    const angle = frame / 40 + 2.09 * k;
    ctx.fillRect(x + 35 * Math.cos(angle) - 1, y + 35 * Math.sin(angle) - 1, 2, 2);
  }
  drawPicture(ctx, offer, offered, x, y + 1.5 * Math.sin(frame / 16), frame);
}

/** Tags that would run into the price stay away; the most telling ones come first. */
function drawTags(ctx: Ctx, tags: Tag[], right: number): void {
  const { HUD } = G;
  let x = TEXT_X;
  for (const [text, colour] of tags) {
    const w = Math.ceil(HUD.measure(ctx, text, 6)) + 10;
    // Ends the row and does not skip: a shorter tag further on must not take the place of a more
    // telling one.
    if (x + w > right) return;
    box(ctx, x, 8, w, 12, 6, HUD.rgba(colour, 0.2), HUD.rgba(colour, 0.65));
    HUD.plain(ctx, text, x + w / 2, 15, 6, colour, "center");
    x += w + 5;
  }
}

/** Answers where the tags have to end. */
function drawPrice(ctx: Ctx, { price }: Offer, player: Player): number {
  const { HUD } = G;
  if (!price) return W - 12;
  if (price > 0) HUD.priceTag(ctx, W - 34, 14, price, player.coins >= price);
  else HUD.devilTag(ctx, W - 46, 14, price, G.Devil.canPay(player, price));
  // In coins, three digits make a tag 50 wide about 346, which begins at 321, right of the limit
  // of 314. Three hearts are 49 wide about 334 and begin at 309.5, right of 302.
  return W - (price > 0 ? 66 : 78);
}

function drawChip(ctx: Ctx, { text, good, x, w }: Chip, y: number): void {
  const { HUD } = G;
  const colour = good ? "#7fe07f" : BAD;
  const left = TEXT_X + x;
  box(ctx, left, y, w, 14, 7, HUD.rgba(colour, 0.14), HUD.rgba(colour, 0.45));
  const [tip, base] = good ? [y + 4.5, y + 9.5] : [y + 9.5, y + 4.5];
  poly(ctx, [left + 6, base], [left + 9, tip], [left + 12, base]);
  ctx.fillStyle = colour;
  ctx.fill();
  HUD.plain(ctx, text, left + 15, y + 8, 6, colour, "left");
}

function drawTexts(ctx: Ctx, { name, description, chips, notes }: Layout): void {
  const { asIs } = G.HUD;
  asIs.title(ctx, name.lines[0] ?? "", TEXT_X, 32, name.size, "#fff", "left", "#1a0a20", 3);
  let y = 48;
  for (const line of description.lines) {
    asIs.text(ctx, line, TEXT_X, y, description.size, "#c8c8d6");
    y += description.lh;
  }
  for (const chip of chips) drawChip(ctx, chip, y - 2 + chip.row * CHIP_ROW);
  if (chips.length) y += (chips[chips.length - 1].row + 1) * CHIP_ROW;
  for (const note of notes) {
    writeWithin(ctx, note, TEXT_X, y, 6, TEXT_W, "#c8b0ff");
    y += NOTE_ROW;
  }
}

/** The way to take it, or why not. */
function drawFoot(ctx: Ctx, h: number, price: number, refused: string | null, frame: number): void {
  const y = h - 14;
  const right = W - 16;
  ctx.fillStyle = "rgba(255,255,255,.07)";
  ctx.fillRect(12, y - 12, W - 24, 1);
  if (refused) {
    writeWithin(ctx, refused, right, y, 7, W - 32, BAD, "right");
    return;
  }
  const label = price ? "Comprar" : "Coger";
  drawPrompt(ctx, label, Math.round(right - promptWidth(ctx, label)), y, frame, "#b8b8c8");
}

/** As it was drawn last. */
let card: Rect | null = null;

export function setupPedestalPanel(): void {
  extend<Hud, PedestalPanel>(G.HUD, {
    offerCard: ({ nearPedestal }) => (nearPedestal ? card : null),

    pedestalPanel(ctx, game, { pd, a }) {
      const { player, frame } = game;
      if (!player) return;
      const { HUD } = G;
      const offered = offeredBy(pd, game);
      const leaves = !isWare(pd) && pd.isActive && player.active ? player.active.name : null;
      const layout = layOut(ctx, offered, leaves);
      const { h } = layout;
      const refused = refusal(pd, player, game);
      const shown = HUD.easeOut(a);
      const scale = 0.92 + 0.08 * shown;
      const { x, y } = placeCard(pd, h, game.room?.draft ? DRAFT.bottom : TOP, game.camY);
      // In the stage's space and at full size, whatever the scale of its opening; offerCard hands
      // it out while something is near.
      card = { x, y: y - game.camY, w: W, h };
      ctx.save();
      ctx.globalAlpha *= shown;
      ctx.save();
      // Moves to the middle, scales there and moves back, so that the card grows about its centre
      // and the drawers can count from its top left corner. It also rises by 8 while it opens.
      ctx.translate(x + W / 2, y + h / 2 + 8 * (1 - shown));
      ctx.scale(scale, scale);
      ctx.translate(-W / 2, -h / 2);
      drawBody(ctx, h, offered.accent, refused ? "rgba(255,96,96,.85)" : HUD.rgba(offered.accent, 0.75), frame);
      drawMedallion(ctx, pd, offered, Math.min(h / 2, 46), frame);
      // drawPrice runs before drawTags, being its argument, and so settles where the tags end.
      drawTags(ctx, tagsOf(pd, offered, player, game), drawPrice(ctx, pd, player));
      drawTexts(ctx, layout);
      drawFoot(ctx, h, pd.price, refused, frame);
      ctx.restore();
      // The arrow belongs to the pedestal, not to the shifted card, so it is left out where the
      // sheet covers that spot.
      if (!sheetShown() || pd.x < sheetLeft())
        HUD.arrow(ctx, pd.x, pd.y - 44 + 3 * Math.sin(frame / 6), "down", 6, offered.accent);
      ctx.restore();
    },
  });
}
