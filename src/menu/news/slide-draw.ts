/** `G.newsDraw`: one slide at any size. The carousel shows it, and the staff see it while they write one. */
import type { NewsRow } from "../../backend/desks/news";
import { page } from "../../core/page";
import type { Rect } from "../../game/game";
import { box, rim, roundRect } from "../../hud/kit/paths";
import { writeLines } from "../../hud/text/fitted";
import { G, set } from "../../namespace";
import { type BuiltInNews, NEWS } from "./built-in";
import { drawArt } from "./slide-art";
import { canVote, type NewsSlide, newsFromRow, newsSlides } from "./slides";

type Ctx = CanvasRenderingContext2D;

export interface SlideOptions {
  /** The poll's answer under the pointer, or the way to an account after the last; or -1. */
  hover?: number;
  /** How far a page turn has pushed it aside. */
  shift?: number;
}

declare module "../../namespace" {
  interface Namespace {
    readonly newsSize: { w: number; h: number };
    readonly NEWS: readonly BuiltInNews[];
    newsFromRow(row: NewsRow): NewsSlide | null;
    newsSlides(): NewsSlide[];
    newsDraw(ctx: Ctx, rect: Rect, slide: NewsSlide, frame: number, options?: SlideOptions): void;
  }
}

/**
 * Distances are measured from the card's top unless said otherwise, so one layout serves a card at
 * any place.
 */
interface SlideLayout {
  /** Height of the strip with the picture, and the picture's scale. */
  strip: number;
  k: number;
  /** How far above the strip's end it stands. */
  ground: number;
  /** Lines of either text, at the most. */
  title: number;
  /**
   * Polls never reach it: drawTexts stops after their title.
   */
  body: number;
  /** Of the first answer, from the top; from one to the next; and its height. */
  first: number;
  step: number;
  option: number;
  arrows: number;
}

/**
 * Compared with the card's height alone; a card of exactly 200 still gets the full layout.
 */
const COMPACT_BELOW = 200;
/**
 * A step of 27 with answers 23 high leaves 4 between them.
 */
const FULL = { strip: 132, k: 1, ground: 22, title: 2, body: 4, arrows: 62, first: 106, step: 27, option: 23 };
/**
 * The shorter strip makes room for the answers: it ends at 70 and the first answer starts at 106,
 * so the title has 36 in between.
 */
const FULL_POLL = { ...FULL, strip: 70, k: 0.5, ground: 10, arrows: 36 };
const COMPACT = { strip: 74, k: 0.62, ground: 12, title: 2, body: 3, arrows: 26, first: 58, step: 20, option: 17 };
/**
 * Only 18 remain between strip and first answer, hence a single line of title.
 */
const COMPACT_POLL = { ...COMPACT, strip: 40, k: 0.36, ground: 6, title: 1, arrows: 12 };

const isCompact = ({ h }: Pick<Rect, "h">): boolean => h < COMPACT_BELOW;

/**
 * Drawing and the exported rectangles both ask here, so what is pressed stays where it is painted
 * as long as they pass the same card height and kind.
 */
export function layoutOf(card: Pick<Rect, "h">, { kind }: NewsSlide): SlideLayout {
  if (kind === "poll") return isCompact(card) ? COMPACT_POLL : FULL_POLL;
  return isCompact(card) ? COMPACT : FULL;
}

/**
 * On a full card the third answer, place 2, starts at 106 + 27 * 2 = 160 and ends at 183. Place
 * may also be one past the last answer, which is how accountRect finds its line.
 */
export function optionRect(card: Rect, slide: NewsSlide, place: number): Rect {
  const { first, step, option } = layoutOf(card, slide);
  return { x: card.x + 12, y: card.y + first + step * place, w: card.w - 24, h: option };
}

/** For those who cannot vote yet: the line under the answers leads to an account. */
export function accountRect(card: Rect, slide: NewsSlide): Rect {
  return { ...optionRect(card, slide, slide.options.length), h: 13 };
}

const totalOf = ({ counts }: NewsSlide): number => counts.reduce((sum, count) => sum + count, 0);
/**
 * Compared with null because 0 is a valid answer, the first one.
 */
const hasResults = ({ mine, closed }: NewsSlide): boolean => mine !== null || closed;

function drawOption(ctx: Ctx, slide: NewsSlide, rect: Rect, place: number, hovered: boolean): void {
  const { HUD, UI } = G;
  const { x, y, w, h } = rect;
  const { col, mine, counts, options } = slide;
  const results = hasResults(slide);
  const total = totalOf(slide);
  // Without votes it is 0 rather than a division by zero, and a missing count is taken as 0. Each
  // answer is rounded on its own, so 1, 1 and 1 give 33 % three times, 99 in sum.
  const percent = total ? Math.round(((counts[place] ?? 0) * 100) / total) : 0;
  const own = mine === place;
  const middle = y + h / 2 + 1;
  // The fill answers to the pointer only until results are shown; after that the colour belongs to
  // the bar.
  box(ctx, x, y, w, h, 7, hovered && !results ? HUD.rgba(col, 0.28) : "#1c1630");
  if (results && total) {
    // The clip gives the bar the box's round corners. It has to be undone before the rim, or the
    // outer half of that line would be cut away.
    ctx.save();
    roundRect(ctx, x, y, w, h, 7);
    ctx.clip();
    ctx.fillStyle = own ? HUD.rgba(col, 0.45) : "rgba(160,160,180,.25)";
    ctx.fillRect(x, y, (w * percent) / 100, h);
    ctx.restore();
  }
  // The player's own answer keeps its colour and double width even under the pointer.
  rim(ctx, x, y, w, h, 7, own ? col : hovered ? UI.GOLD : UI.LINE, own ? 2 : 1);
  // With results, 54 instead of 16 are held back so that a long answer does not run into the
  // percentage on the right.
  writeLines(ctx, options[place], x + 8, middle, 6, w - (results ? 54 : 16), 1, "#fff", "left", false);
  if (results) HUD.asIs.plain(ctx, `${percent} %`, x + w - 8, middle, 6, own ? UI.GOLD : UI.DIM, "right");
}

/** What is left of an open poll; empty when nobody set an end. */
function timeLeft({ ends_at, closed }: NewsSlide): string {
  const minutes = ends_at ? (Date.parse(ends_at) - page.time()) / 60_000 : 0;
  // Written as a negation so that NaN, from a date that cannot be parsed, also ends here; `minutes
  // <= 0` would let it through.
  if (closed || !(minutes > 0)) return "";
  const hours = Math.floor(minutes / 60);
  // Days begin at 48 hours, so the plural is right: 50 hours give 2 days, while 47 are still told
  // in hours.
  if (hours >= 48) return `Termina en ${Math.floor(hours / 24)} días`;
  // Minutes are rounded up, so the last half minute reads 1 and not 0.
  return hours >= 1 ? `Termina en ${hours} h` : `Termina en ${Math.ceil(minutes)} min`;
}

/** What stands under the answers, and in which colour. */
function statusOf(slide: NewsSlide): [text: string, ink: string] {
  const { T, UI, Account } = G;
  const total = totalOf(slide);
  // The count and the sentence go through T separately, because the texts hold them as separate
  // entries and not joined by the dot.
  const votes = T(total === 1 ? `${total} voto` : `${total} votos`);
  // The order matters: a closed poll says so even to those who voted, and only someone without an
  // answer in an open poll is told how to vote.
  if (slide.closed) return [`${T("ENCUESTA CERRADA")} · ${votes}`, UI.DIM];
  if (slide.mine !== null) return [`${T("¡Gracias por votar!")} · ${votes}`, UI.GREEN];
  if (canVote()) return [T("Pulsa una opción para votar"), UI.DIM];
  return [T(Account.user?.isGuest ? "Guarda tu progreso para votar" : "Inicia sesión para votar"), UI.GOLD];
}

function drawPoll(ctx: Ctx, card: Rect, shift: number, slide: NewsSlide, hover: number): void {
  const { HUD, UI } = G;
  const x = card.x + shift;
  slide.options.forEach((_, place) => {
    // The answers get a copy of the card moved by the shift, so they slide along with the page;
    // the vertical places are not touched.
    drawOption(ctx, slide, optionRect({ ...card, x }, slide, place), place, hover === place);
  });
  const y = accountRect(card, slide).y + 6;
  // On a compact card the line is dropped when it would fall into the lowest 24. At a height of
  // 150, three answers put it at 124 and it stays; four put it at 144 and it goes.
  if (isCompact(card) && y > card.y + card.h - 24) return;
  const [text, ink] = statusOf(slide);
  const { lines, size } = HUD.asIs.fitLines(ctx, text, 6, card.w - 24, 1);
  HUD.asIs.plain(ctx, lines[0], x + 12, y, size, ink, "left");
  ctx.fillStyle = ink;
  // A hover of `options.length`, one past the last answer, means this line. It is underlined at
  // the measured width of the text, in the ink set just before.
  if (hover === slide.options.length) ctx.fillRect(x + 12, y + 4, HUD.asIs.measure(ctx, lines[0], size), 1);
  if (!isCompact(card)) HUD.plain(ctx, timeLeft(slide), x + 12, y + 11, 6, UI.DIM, "left");
}

function drawTexts(ctx: Ctx, card: Rect, x: number, slide: NewsSlide): void {
  const { HUD, UI } = G;
  const { strip, title, body } = layoutOf(card, slide);
  const compact = isCompact(card);
  const above = slide.kind === "poll" ? 6 : compact ? 7 : 8;
  const top = card.y + strip + above + 4;
  const { lines, size, lh } = HUD.fitLines(ctx, slide.title, compact ? 7 : 8, card.w - 24, title, 6);
  lines.forEach((line, i) => {
    HUD.plain(ctx, line, x + 12, top + lh * i, size, "#fff", "left");
  });
  // A poll has its answers where other slides have their body.
  if (slide.kind === "poll") return;
  // The body follows the title's real number of lines, so a title of one line leaves no hole.
  const below = top + lh * lines.length + (compact ? 2 : 4);
  writeLines(ctx, slide.text, x + 12, below, 6, card.w - 24, body, UI.SOFT, "left", false);
}

/**
 * Paints from back to front: strip, art, tag, texts, and a poll's answers last. `shift` moves the
 * content but not the clip, so a slide that is being turned away disappears at the card's edge.
 */
function newsDraw(
  ctx: Ctx,
  card: Rect,
  slide: NewsSlide,
  frame: number,
  { hover = -1, shift = 0 }: SlideOptions = {},
): void {
  const { UI, HUD } = G;
  const { strip, k, ground } = layoutOf(card, slide);
  const isPoll = slide.kind === "poll";
  const x = card.x + shift;
  ctx.save();
  ctx.beginPath();
  ctx.rect(card.x, card.y, card.w, card.h);
  ctx.clip();
  const light = { col: slide.col, fy: 1.05, fadeB: isPoll ? 22 : 34, rays: 0.12 };
  ctx.drawImage(UI.stage(`news:${slide.col}:${strip}`, card.w, strip, light), x, card.y);
  const aside = isCompact(card) ? 30 : 52; // clear of the arrow
  // In a poll the art stands near the right edge, otherwise in the middle. On a full poll 320 wide
  // that is 268 from the left, with its feet at 70 - 10 = 60.
  const spot = { x: isPoll ? x + card.w - aside : x + card.w / 2, y: card.y + strip - ground, k, frame };
  drawArt(ctx, slide, spot);
  if (slide.tag) {
    const chip = { size: 6, h: 15, pad: 6, r: 4, bg: HUD.rgba(slide.col, 0.9), fg: "#14101e" };
    UI.chip(ctx, x + 10, card.y + 10, slide.tag, chip);
  }
  drawTexts(ctx, card, x, slide);
  if (isPoll) drawPoll(ctx, card, shift, slide, hover);
  ctx.restore();
}

/**
 * Has to run before anything calls these through G. The size given here is 250 high and so gets
 * the full layout.
 */
export function setupNewsSlides(): void {
  set(G, { newsSize: { w: 320, h: 250 }, newsDraw, newsFromRow, newsSlides, NEWS });
}
