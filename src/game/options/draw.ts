/** How the options look: the tabs at the left, the rows of the chosen one beside them. */
import { box } from "../../hud/kit/paths";
import { writeAbove, writeInside, writeLines } from "../../hud/text/fitted";
import { letterPx, smallest } from "../../hud/text/letters";
import { extend, G } from "../../namespace";
import type { Game } from "../game";
import { drawBand, drawControl } from "./controls-draw";
import { currentTab, isRow, itemsOf, messageOf, type RowItem } from "./items";
import { PANEL, RESET, tabRect } from "./layout";
import { OPTION_TABS } from "./tabs";

export interface OptionsPainting {
  drawOptions(ctx: CanvasRenderingContext2D): void;
}

declare module "../game" {
  interface Game extends OptionsPainting {}
}

type Ctx = CanvasRenderingContext2D;

/** Rows from this height on have more air. */
const TALL = 58;
const LABEL = 8;
const SMALL = 6;

function drawBackground(ctx: Ctx, game: Game): void {
  // The blurred game serves as background just when the options were opened from the pause and
  // there is a room to draw.
  if (game.optFrom !== "pause" || !game.room) {
    G.HUD.backdrop(ctx, game.frame, "dark");
    return;
  }
  game.drawBlurred(ctx, 0, 1.5);
  ctx.fillStyle = "rgba(10,7,18,.88)";
  G.HUD.fullRect(ctx);
}

function drawTabs(ctx: Ctx, game: Game): void {
  const { UI, HUD } = G;
  OPTION_TABS.forEach(({ name, desc, icon }, i) => {
    const rect = tabRect(i);
    const { x, y, w } = rect;
    const chosen = i === (game.optTab ?? 0);
    const hovered = game.mouseIn(rect);
    const bg = chosen ? UI.GOLD : hovered ? "#2a2240" : UI.PANEL;
    // Spreading false adds nothing, so the chosen tab alone gets a glow.
    UI.panel(ctx, rect, 9, { bg, line: chosen ? "#fff2a0" : UI.LINE, ...(chosen && { glow: UI.GOLD }) });
    box(ctx, x + 12, y + 12, 28, 28, 7, chosen ? "rgba(42,26,6,.22)" : "rgba(0,0,0,.35)");
    UI.item(ctx, icon, x + 26, y + 26, 26);
    // The text starts 50 units in and keeps 8 free at the right: 178 - 58 = 120.
    const textW = w - 58;
    // Without a shadow, which would smear dark letters on gold.
    writeLines(ctx, name, x + 50, y + 20, LABEL, textW, 1, chosen ? UI.GOLD_FG : "#fff", "left", false);
    writeLines(ctx, desc, x + 50, y + 33, 5, textW, 2, chosen ? "#5a3c10" : UI.DIM, "left", false);
  });
  HUD.title(ctx, "Opciones", 16, 28, 20, UI.GOLD, "left");
}

function drawReset(ctx: Ctx, game: Game): void {
  const { x, y, w, h } = RESET;
  box(ctx, x, y, w, h, 9, game.mouseIn(RESET) ? "#8a3a1e" : "#5c2412", "#e0703a", 1.5);
  writeInside(ctx, "Restablecer pestaña", RESET, 7, "#ffd8c0", 7);
}

/** Answers the row's text if there was no room for all of it. */
function drawRow(ctx: Ctx, game: Game, item: RowItem, selected: boolean, hovered: boolean): string | null {
  const { HUD, UI } = G;
  const { row, rect } = item;
  const { x, y, w, h } = rect;
  // Rows get lower as they grow in number: without a language row, 14 of them are 59 units high
  // and count as tall, 16 are 51 and don't.
  const tall = h >= TALL;
  drawBand(ctx, rect, selected, hovered, "rgba(255,255,255,.035)");
  // The 34 are 10 before the text, 10 after the control and 14 between them. With a toggle, a row
  // of 379 leaves 379 - 34 - 46 = 299.
  const textW = w - 34 - drawControl(ctx, game, item, selected);
  // A trial fit: a label cut off on one line even at the smallest size is written at 5 on up to
  // two lines instead, and the description moves below it.
  const isLong = HUD.fitLines(ctx, row.label, LABEL, textW, 1, smallest()).lines[0].endsWith("…");
  const labelY = y + (tall && !isLong ? 18 : 14);
  const below = writeLines(ctx, row.label, x + 10, labelY, isLong ? 5 : LABEL, textW, isLong ? 2 : 1, "#fff") - y;
  // The row's own description wins; optDataDesc is asked just when there is none.
  const desc = row.desc ?? game.optDataDesc(row);
  if (!desc) return null;
  const letters = letterPx(SMALL) + 2;
  // How many lines fit between the label and the row's foot, but at least one. If letters came to
  // 10, a row of 59 would have room for (59 - 29) / 10 = 3, one of 51 for 2.
  const room = Math.max(1, Math.floor((h - (isLong ? below : 29)) / letters));
  const most = tall && !isLong ? 3 : 2; // rather more lines than half a sentence
  const { lines, size } = HUD.fitLines(ctx, desc, SMALL, textW, Math.min(most, room), smallest());
  const airy = tall && lines.length < 3;
  // The second term keeps lines apart where letterPx makes letters larger than their nominal size.
  const step = Math.max(size + (airy ? 6 : 4), letterPx(size) + 2);
  const top = isLong ? below : airy ? 37 : tall ? 33 : 29;
  lines.forEach((line, i) => {
    HUD.plain(ctx, line, x + 10, y + top + step * i, size, UI.DIM, "left");
  });
  // A last line ending in an ellipsis means that words were cut. The full text then goes back to
  // drawRows, which shows it above the panel if the row is selected.
  return lines[lines.length - 1].endsWith("…") ? desc : null;
}

/** Above the rows stands the latest answer, or what the selected row has no room for. */
function drawNote(ctx: Ctx, text: string, ink: string): void {
  writeAbove(ctx, text, PANEL.x + PANEL.w, 40, SMALL, PANEL.w - 10, 2, ink, "right");
}

function drawRows(ctx: Ctx, game: Game): void {
  // Outside the controls tab itemsOf yields nothing but rows, so the filter narrows the type
  // without shifting the indexes that optIdx refers to.
  const items = itemsOf(currentTab(game)).filter(isRow);
  G.UI.panel(ctx, PANEL, 12, { bg: "rgba(18,14,30,.9)" });
  let untold: string | null = null;
  items.forEach((item, i) => {
    const selected = i === game.optIdx;
    const rest = drawRow(ctx, game, item, selected, game.mouseIn(item.rect));
    if (selected) untold = rest;
  });
  const message = messageOf(game);
  // A fresh answer hides the cut text, which comes back once messageOf lets the answer lapse.
  if (message) drawNote(ctx, message, G.UI.GOLD);
  else if (untold) drawNote(ctx, untold, G.UI.SOFT);
}

export function setupOptionsDrawing(): void {
  extend<Game, OptionsPainting>(G.Game.prototype, {
    drawOptions(ctx) {
      const tab = currentTab(this);
      // Stands before the fade, so the background has full strength from the start while tabs and
      // rows come in.
      drawBackground(ctx, this);
      ctx.save();
      // Multiplied into the alpha already set, and undone by restore, so nothing drawn afterwards
      // is faded.
      ctx.globalAlpha *= G.HUD.easeOut(this.optT / 10);
      drawTabs(ctx, this);
      if (tab.kind !== "data") drawReset(ctx, this);
      if (tab.kind === "controls") {
        const items = itemsOf(tab);
        // Where rects overlap, the later item counts as hovered; -1 stands for none.
        this.drawOptControls(
          ctx,
          items,
          items.findLastIndex(({ rect }) => this.mouseIn(rect)),
        );
      } else drawRows(ctx, this);
      G.UI.backButton(ctx, this);
      ctx.restore();
    },
  });
}
