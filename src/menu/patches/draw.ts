/** The picture of the patch notes. */
import { page } from "../../core/page";
import { unfold, unfoldEach } from "../../core/unfolding";
import type { Game, Rect } from "../../game/game";
import { extend, G } from "../../namespace";
import { drawScrollbar } from "../lists";
import { bodyOf, type NoteRow } from "./note-rows";
import { type PatchNote, patchNotes } from "./patch-notes";
import { BODY, cardRect, DETAIL, LIST, lastListScroll, type PatchView } from "./patches";

type Ctx = CanvasRenderingContext2D;

export interface PatchDrawing {
  drawPatches(ctx: Ctx): void;
}

declare module "../../game/game" {
  interface Game extends PatchDrawing {}
}

const CHIP = { size: 6, h: 15, pad: 6, r: 4 };

/**
 * Call it between save and restore: a clip can only be narrowed, never widened, until the state is
 * restored.
 */
function clipTo(ctx: Ctx, { x, y, w, h }: Rect): void {
  ctx.beginPath();
  ctx.rect(x, y, w, h);
  ctx.clip();
}

function drawChips(ctx: Ctx, { id, ver, date }: PatchNote, x: number, y: number, newest: boolean, seen: string): void {
  const { UI } = G;
  // Gold marks the newest note once: on its version, or on the date when it has no version.
  const gold = { bg: UI.GOLD, fg: UI.GOLD_FG };
  const chips: [string, object][] = [];
  if (ver) chips.push([`v${ver}`, newest ? gold : {}]);
  chips.push([date, newest && !ver ? gold : {}]);
  // Ids are compared as text, which works while they have the same length: "0006" is above "0004",
  // but "10" would be below "9". Someone who last read "0004" sees the chip on 0005 and 0006.
  if (id > seen) chips.push(["NUEVO", { bg: UI.GREEN, fg: "#10240f" }]);
  let left = x;
  // The width that the chip call returns places the next one, 5 further on.
  for (const [text, look] of chips) left += UI.chip(ctx, left, y, text, { ...CHIP, ...look }) + 5;
}

function drawCard(ctx: Ctx, game: Game, view: PatchView, note: PatchNote, place: number): void {
  const { HUD, UI } = G;
  const rect = cardRect(place, view);
  const chosen = place === view.sel;
  // Both tests are needed: a card scrolled partly out of the list still has its full rectangle,
  // and the hidden part must not light up.
  const hovered = game.mouseIn(LIST) && game.mouseIn(rect);
  const bg = chosen ? "#2c2313" : hovered ? "#241d38" : UI.PANEL;
  UI.panel(ctx, rect, 9, { bg, line: chosen ? UI.GOLD : UI.LINE });
  drawChips(ctx, note, rect.x + 10, rect.y + 9, place === 0, view.prevSeen);
  const { lines, size, lh } = HUD.fitLines(ctx, note.title, 7, rect.w - 22, 2, 7);
  lines.forEach((line, i) => {
    HUD.plain(ctx, line, rect.x + 11, rect.y + 37 + i * lh, size, chosen ? "#fff" : UI.SOFT, "left");
  });
}

function drawList(ctx: Ctx, game: Game, view: PatchView): void {
  const { x, y, w, h } = LIST;
  const last = lastListScroll();
  ctx.save();
  // The cards begin right at the list's edge, so the clip is 4 wider on each side to spare their
  // outlines.
  clipTo(ctx, { x: x - 4, y: y - 4, w: w + 8, h: h + 8 });
  unfoldEach(patchNotes(), (note, place) => {
    const { y: top, h: tall } = cardRect(place, view);
    // Cards wholly outside the clip are skipped; they could not be seen anyway.
    if (top + tall > y - 4 && top < y + h + 4) drawCard(ctx, game, view, note, place);
  });
  ctx.restore();
  // When all cards fit, `last` is 0, and the 1 keeps the share at 0 instead of NaN.
  drawScrollbar(ctx, { x: x + w - 5, y, w: 5, h }, h, h + last, view.lscroll / Math.max(1, last), 30);
}

function drawRow(ctx: Ctx, { kind, text, colour, first }: NoteRow, y: number): void {
  const { HUD, UI } = G;
  const x = DETAIL.x + 24;
  if (kind === "heading") UI.chip(ctx, x, y + 2, text, { ...CHIP, bg: colour, fg: "#14101e" });
  // Headings are done by now, and a gap paints nothing: it only takes up height in drawBody.
  if (kind !== "line") return;
  ctx.fillStyle = colour;
  // Only the first piece of a wrapped line gets the square; the text of all pieces starts at the
  // same x, so the rest hang under it.
  if (first) ctx.fillRect(x, y + 4, 4, 4);
  HUD.plain(ctx, text, DETAIL.x + 38, y + 7, 7, "#e6e4f2", "left");
}

function drawBody(ctx: Ctx, view: PatchView, note: PatchNote): void {
  const { rows, h } = bodyOf(ctx, note);
  const last = Math.max(0, h - BODY.h);
  // A change of language or letter size can make the note shorter than it was when scrolled, so
  // the place is brought back within its end.
  view.scroll = Math.min(view.scroll, last);
  ctx.save();
  clipTo(ctx, { x: DETAIL.x, y: BODY.y, w: DETAIL.w, h: BODY.h });
  let y = BODY.y - view.scroll;
  for (const row of rows) {
    // Rows out of sight are not painted, with 20 to spare on either side, but their height is
    // still added below; otherwise the later rows would move up.
    if (y > BODY.y - 20 - row.h && y < BODY.y + BODY.h + 20) drawRow(ctx, row, y);
    y += row.h;
  }
  ctx.restore();
  const bar = { x: DETAIL.x + DETAIL.w - 12, y: BODY.y, w: 5, h: BODY.h };
  drawScrollbar(ctx, bar, BODY.h, h, view.scroll / Math.max(1, last));
}

function drawDetail(ctx: Ctx, view: PatchView): void {
  const { HUD, UI } = G;
  const { x, y, w, h } = DETAIL;
  // Undefined when there are no notes at all; the panel then shows a message and the rest is left
  // out.
  const note = patchNotes()[view.sel];
  UI.panel(ctx, DETAIL, 12, { bg: UI.BG });
  if (!note) {
    HUD.plain(ctx, "Aún no hay notas", x + w / 2, y + h / 2, 8, UI.DIM, "center");
    return;
  }
  const { ver, date, title } = note;
  const { lines, size } = HUD.fitLines(ctx, title, 11, w - 48, 1, 7);
  HUD.text(ctx, lines[0], x + 24, y + 22, size);
  HUD.asIs.plain(ctx, ver ? `v${ver} · ${date}` : date, x + 24, y + 40, 6, UI.DIM, "left");
  ctx.fillStyle = UI.LINE;
  // This rule lies at y 108, ten above where the scrolled body begins, so the header stays put
  // while the rows move.
  ctx.fillRect(x + 24, y + 52, w - 48, 1);
  drawBody(ctx, view, note);
}

function drawPatches(this: Game, ctx: Ctx): void {
  const { HUD, UI, C } = G;
  const { GLW_BUILD, GLW_VERSION } = page.globals;
  HUD.backdrop(ctx, this.frame, "dark");
  HUD.title(ctx, "Notas del parche", 16, 28, 20, HUD.GOLD, "left");
  if (GLW_BUILD) HUD.plain(ctx, `Versión ${GLW_VERSION ?? GLW_BUILD}`, C.W - 16, 28, 6, UI.DIM, "right");
  const view = this.patchV;
  // There is no view until openPatches has made one; backdrop, title and back button do not depend
  // on it.
  if (view) unfold([() => drawList(ctx, this, view), () => drawDetail(ctx, view)]);
  UI.backButton(ctx, this);
}

/**
 * The patches screen calls drawPatches on the game, so this must have run before that screen is
 * first drawn.
 */
export function setupPatchDrawing(): void {
  extend<Game, PatchDrawing>(G.Game.prototype, { drawPatches });
}
