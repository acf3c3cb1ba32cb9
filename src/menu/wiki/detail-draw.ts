/** The chosen page: its subject on a pedestal, and below it all that there is to tell. */
import type { DetailRow } from "../../data/item-def";
import { fillEllipse, linear } from "../../fx/room/shapes";
import type { Game } from "../../game/game";
import { rim, roundRect } from "../../hud/kit/paths";
import { lineFor, writeInside } from "../../hud/text/fitted";
import { remembered } from "../../hud/text/remembered";
import { extend, G, set } from "../../namespace";
import { drawScrollbar } from "../lists";
import type { Category } from "./categories";
import type { Ctx, WikiEntry } from "./entry";
import { DETAIL, DETAIL_HELP, DETAIL_STAGE, DETAIL_TEXT } from "./layout";
import { viewOf } from "./screen";

export interface WikiDetailDrawing {
  /** Without a page, the empty panel in the category's colour. */
  drawWikiDetail(ctx: Ctx, entry: WikiEntry | undefined, category: Category, frame: number): void;
}

/**
 * Tells the compiler that Game has this method. The method itself exists only once
 * setupWikiDetailDrawing has run.
 */
declare module "../../game/game" {
  interface Game extends WikiDetailDrawing {}
}

const MIDDLE = DETAIL.x + DETAIL.w / 2;
const RADIUS = 14;
const ALTAR_Y = 232;
const STANDING = { maxH: 112, maxW: 170 };
/**
 * A row step of 18 is the chip height of 14 plus the gap of 4.
 */
const TAGS = { x: 28, y: 68, right: 360, h: 14, gap: 4, row: 18 };
const NAME = { y: 250, most: 14, least: 7, w: 328 };
/**
 * Between left and right there are 320 units, the same as valueW, so a value set below its label
 * may fill the whole line. The centred story wraps a little earlier, at w.
 */
const TEXT = { left: 34, right: 354, y: 270, size: 6, line: 10, w: 312, valueW: 320, apart: 14 };
const PILLS = { row: 17, h: 14, after: 19 };
/**
 * Height of text that shows at once. What a layout has beyond it becomes the scroll range: 300
 * high leaves 58 to scroll.
 */
const SIGHT = 242;
const BAR = { x: 364, y: 264, w: 3, h: 244, least: 16 };
const FADE = { top: 12, bottom: 18 };
const GOOD = { bg: "#143a22", fg: "#7fe8a0" };
const BAD = { bg: "#3e1420", fg: "#ff9ab0" };

/**
 * Paints the opaque background, so it has to come before everything else on the panel. The clip
 * keeps the stage picture inside the rounded corners and is lifted before the rim, whose stroke
 * would otherwise lose its outer half.
 */
function drawStage(ctx: Ctx, col: string): void {
  const { UI } = G;
  const { x, y, w, h } = DETAIL;
  const light = { col, fx: 0.5, fy: 1.1, rays: 0.08, fadeB: 70 };
  ctx.save();
  roundRect(ctx, x, y, w, h, RADIUS);
  ctx.fillStyle = UI.BG;
  ctx.fill();
  ctx.clip();
  ctx.drawImage(UI.stage(`wiki${col}`, w, DETAIL_STAGE, light), x, y);
  ctx.restore();
  rim(ctx, x, y, w, h, RADIUS, col, 2);
  const help = DETAIL_HELP;
  UI.panel(ctx, help, 7, { bg: UI.PANEL });
  const hint = G.Mobile.is
    ? "Toca para elegir · Desliza para ver más"
    : "Flechas: moverse · Q / E: filtro · Esc: secciones";
  writeInside(ctx, hint, help, 5, UI.DIM);
}

function drawSubject(ctx: Ctx, { dex, draw }: WikiEntry, { code }: Category, frame: number): void {
  const { Sprites, UI } = G;
  // Asked for on every draw without waiting for it. Until the sprite has a content box, the page's
  // own draw function fills in.
  if (dex) void Sprites.needIdle(dex);
  const { podY } = UI.altar(ctx, MIDDLE, ALTAR_Y, 3);
  // Only enemies and bosses stand on the altar as animated sprites; pages of other categories use
  // their own picture even if they have a dex.
  if (dex && (code === "e" || code === "b") && Sprites.contentBox(dex)) {
    UI.standOn(ctx, dex, MIDDLE, podY, frame, STANDING);
    return;
  }
  fillEllipse(ctx, "rgba(0,0,0,.35)", MIDDLE, podY, 22, 5);
  draw(ctx, MIDDLE, podY - 22, 64, frame);
}

function drawTags(ctx: Ctx, { tags }: WikiEntry): void {
  const { HUD, UI } = G;
  // Copies, so that moving along the row leaves the shared constant alone.
  let { x, y } = TAGS;
  for (const [text, colour] of tags) {
    // The 12 is the padding of 6 on both sides, and must follow the pad given to the chip below.
    const w = Math.round(HUD.measure(ctx, text, 5) + 12);
    // A chip that would pass the right edge starts a new row: at x 300 with width 70 it would end
    // at 370, beyond 360. The first test keeps a chip wider than the whole row from leaving an
    // empty row above it.
    if (x > TAGS.x && x + w > TAGS.right) {
      x = TAGS.x;
      y += TAGS.row;
    }
    UI.chip(ctx, x, y, text, { size: 5, h: TAGS.h, pad: 6, bg: colour, fg: UI.mix(colour, "#000000", 0.8) });
    x += w + TAGS.gap;
  }
}

function drawName(ctx: Ctx, name: string): void {
  const { HUD } = G;
  // Shrinks one step at a time until the name fits, but stops at the least size, where a very long
  // name may still be wider than its space.
  let size = NAME.most;
  while (size > NAME.least && HUD.measure(ctx, name, size) > NAME.w) size--;
  HUD.text(ctx, name, MIDDLE, NAME.y, size, "#fff", "center");
}

/**
 * Positions are those of the unscrolled panel; drawText shifts the whole canvas instead. The ink
 * picks the colour, and for labels the smaller size too.
 */
interface Line {
  text: string;
  x: number;
  y: number;
  align: "left" | "center" | "right";
  ink: "text" | "label" | "value";
}

interface Pill {
  text: string;
  x: number;
  y: number;
  good: boolean;
}

interface Layout {
  lines: Line[];
  pills: Pill[];
  /** As far as the text reaches. */
  h: number;
}

/**
 * Here top is the middle line of the first row, hence the half height taken off each pill. With
 * top at 300 and a single row, the pills sit at 293 and the next text starts at 319. Without
 * pills, top comes back unchanged.
 */
function layPills(ctx: Ctx, { pills = [] }: WikiEntry, top: number): { pills: Pill[]; y: number } {
  let x = TEXT.left;
  let y = top;
  const laid = pills.map(({ text, good }) => {
    const w = Math.round(G.HUD.measure(ctx, text, TEXT.size) + 12);
    if (x > TEXT.left && x + w > TEXT.right) {
      x = TEXT.left;
      y += PILLS.row;
    }
    const pill = { text, good, x, y: y - PILLS.h / 2 };
    x += w + 4;
    return pill;
  });
  return { pills: laid, y: pills.length ? y + PILLS.after : y };
}

/** A short value stands beside its label, a long one below. */
function layRow(ctx: Ctx, [label, value]: DetailRow, top: number): { lines: Line[]; y: number } {
  const { HUD } = G;
  const { left, right, size, apart, valueW } = TEXT;
  const line = lineFor(size, TEXT.line);
  const below = lineFor(size, 11);
  const head: Line = { text: label.toUpperCase(), x: left, y: top, align: "left", ink: "label" };
  // Each part is measured at the size drawText uses for it, 5 for the label and 6 for the value. A
  // label of 60 and a value of 240 take 314 with the space between and fit in 320; a value of 250
  // makes 324 and goes below.
  const taken = HUD.measure(ctx, head.text, 5) + apart + HUD.measure(ctx, value, size);
  if (taken <= right - left) {
    return { lines: [head, { text: value, x: right, y: top, align: "right", ink: "value" }], y: top + 15 };
  }
  const lines = HUD.wrap(ctx, value, size, valueW);
  const rest = lines.map(
    (text, i): Line => ({ text, x: left, y: top + below + line * i, align: "left", ink: "value" }),
  );
  return { lines: [head, ...rest], y: top + below + line * lines.length + 5 };
}

/**
 * Nothing here depends on the scroll position, so scrolling alone does not call for a new layout.
 * Each block starts at the y the one before it returned: story, pills, then rows.
 */
const layOut = remembered((ctx: Ctx, entry: WikiEntry): Layout => {
  const { y: start, size, w } = TEXT;
  const line = lineFor(size, TEXT.line);
  const story = G.HUD.wrap(ctx, entry.desc, size, w);
  const lines = story.map((text, i): Line => ({ text, x: MIDDLE, y: start + line * i, align: "center", ink: "text" }));
  const laid = layPills(ctx, entry, start + line * story.length + 8);
  let { y } = laid;
  for (const row of entry.rows) {
    const next = layRow(ctx, row, y);
    lines.push(...next.lines);
    y = next.y;
  }
  return { lines, pills: laid.pills, h: y - start + 4 };
});

/** From the edge on, where it is dark, to where the text is clear again. */
function fade(ctx: Ctx, edge: number, clear: number): void {
  const { BG } = G.UI;
  ctx.fillStyle = linear(ctx, 0, edge, 0, clear, [0, BG], [1, G.HUD.rgba(BG, 0)]);
  // The clear side may lie above or below the edge, so the smaller of the two is the top and their
  // distance the height.
  ctx.fillRect(DETAIL_TEXT.x + 4, Math.min(edge, clear), DETAIL_TEXT.w - 8, Math.abs(clear - edge));
}

/**
 * Returns how far the page can scroll, with 0 when all of it fits.
 */
function drawText(ctx: Ctx, entry: WikiEntry, scroll: number): number {
  const { HUD, UI } = G;
  const { x, y, w, h } = DETAIL_TEXT;
  const inks = { text: UI.CHIP_FG, label: UI.DIM, value: "#ffffff" };
  const layout = layOut(ctx, entry);
  const most = Math.max(0, Math.round(layout.h - SIGHT));
  ctx.save();
  ctx.beginPath();
  ctx.rect(x, y, w, h);
  ctx.clip();
  ctx.translate(0, -scroll);
  for (const { text, x: left, y: top, align, ink } of layout.lines) {
    HUD.plain(ctx, text, left, top, ink === "label" ? 5 : TEXT.size, inks[ink], align);
  }
  for (const { text, x: left, y: top, good } of layout.pills) {
    UI.chip(ctx, left, top, text, { size: TEXT.size, h: PILLS.h, pad: 6, r: 4, ...(good ? GOOD : BAD) });
  }
  // Undone before the fades, which belong to the panel's edges and must not move with the text.
  // The clip still holds for them.
  ctx.translate(0, scroll);
  // Each fade appears only while there is text hidden on its side.
  if (scroll > 0) fade(ctx, y, y + FADE.top);
  if (scroll < most) fade(ctx, y + h, y + h - FADE.bottom);
  ctx.restore();
  return most;
}

/**
 * Has to run before the first drawWikiDetail call. The method is not an arrow function because it
 * needs the game as its this to find the view.
 */
export function setupWikiDetailDrawing(): void {
  extend<Game, WikiDetailDrawing>(G.Game.prototype, {
    drawWikiDetail(ctx, entry, category, frame) {
      const view = viewOf(this);
      drawStage(ctx, entry?.col ?? category.col);
      if (!entry) return;
      const key = `${category.code}:${entry.id}`;
      // A different page starts from the top. This comes before drawText so that its very first
      // frame no longer uses the old page's scroll.
      if (key !== view.detKey) set(view, { detKey: key, detScroll: 0 });
      drawSubject(ctx, entry, category, frame);
      drawTags(ctx, entry);
      drawName(ctx, entry.name);
      view.detMax = drawText(ctx, entry, view.detScroll);
      // Stops when there is nothing to scroll, which also keeps the division below from dividing
      // by zero.
      if (!view.detMax) return;
      drawScrollbar(ctx, BAR, SIGHT, SIGHT + view.detMax, view.detScroll / view.detMax, BAR.least);
    },
  });
}
