/** The hundred best, one under the other. */
import type { BoardRow, LeagueRow } from "../../account/records";
import { minutesText } from "../../core/clock-texts";
import type { Game, Rect } from "../../game/game";
import { LEAGUE } from "../../game/role-names";
import { box } from "../../hud/kit/paths";
import { G } from "../../namespace";
import { drawScrollbar } from "../lists";
import { formColor } from "../menu-kit";
import { BAR, LIST, rowRect, SHOWN_ROWS } from "./layout";
import { type AnyRow, isLeague, SORTS, sortOf } from "./leaderboard";
import { sameTrainer } from "./order";
import { drawTrainer } from "./podium";

type Ctx = CanvasRenderingContext2D;

const HEAD_Y = 60;
/** Right ends of the columns. */
const CLASSIC_X = [846, 910, 982];
/**
 * One more column than the classic board, so they stand closer. The order must be that of the
 * labels in `heads` and the texts in `leagueColumns`.
 */
const LEAGUE_X = [786, 856, 926, 982];

/**
 * `x` is the right end: heads and values are both drawn right-aligned to it.
 */
type Column = [text: string, x: number, colour: string];

/**
 * Gold marks the count that the classic board is sorted by. The league cannot be sorted anew, so
 * there its champions' column has the gold.
 */
function heads(game: Game): Column[] {
  const { UI } = G;
  if (game.boardMode === "liga") {
    const labels = ["MEDALLAS", LEAGUE.elite.toUpperCase(), "CAMPEÓN", "TIEMPO"];
    return labels.map((label, i) => [label, LEAGUE_X[i], label === "CAMPEÓN" ? UI.GOLD : UI.DIM]);
  }
  return SORTS.map(({ short, key }, i) => [short, CLASSIC_X[i], key === sortOf(game).key ? UI.GOLD : UI.DIM]);
}

/** Rows of trainers who were never champion have gaps. */
function leagueColumns({ best_gyms = 0, best_elite = 0, champs = 0, best_time }: LeagueRow): Column[] {
  // Asks for a number and not for truth, so that 0 reads as a time and a missing or null one as a
  // dash.
  const time = typeof best_time === "number" ? minutesText(best_time) : "—";
  const texts = [`${best_gyms}/8`, `${best_elite}/4`, String(champs), time];
  return texts.map((text, i) => [text, LEAGUE_X[i], i === 2 && champs > 0 ? G.UI.GOLD : "#fff"]);
}

/**
 * Goes through `SORTS` as `heads` does, which keeps values under their labels. A further sort
 * needs a further place in `CLASSIC_X`.
 */
const classicColumns = (game: Game, row: BoardRow): Column[] =>
  SORTS.map(({ key }, i) => [String(row[key] ?? 0), CLASSIC_X[i], key === sortOf(game).key ? G.UI.GOLD : G.UI.SOFT]);

function drawAvatar(ctx: Ctx, game: Game, row: AnyRow, x: number, y: number): void {
  const { HUD, Sprites, ShopLook } = G;
  // `||` catches an empty form as well as a missing one.
  const form = row.avatar_dex || "0025";
  const colour = formColor(form);
  box(ctx, x, y, 26, 26, 5, HUD.rgba(colour, 0.25), colour);
  Sprites.drawPortrait(ctx, form, "Normal", x + 2, y + 2, 22);
  // After the portrait, so that the bought frame lies over its edge. League rows carry none.
  if (!isLeague(row) && row.frame) ShopLook.frame(ctx, row.frame, x + 2, y + 2, 22, game.frame);
}

/**
 * The player's own row stays gold whether hovered or not. The stripes follow the place on the
 * whole board, so they travel with the rows when the list scrolls.
 */
function rowLook(own: boolean, hovered: boolean, place: number): { bg: string; line: string } {
  const { UI } = G;
  if (own) return { bg: hovered ? "#5a4416" : "#3a2c10", line: UI.GOLD };
  if (hovered) return { bg: "#100c18", line: UI.GOLD };
  return { bg: place % 2 ? "#171225" : "#1d172d", line: "#2a2440" };
}

/**
 * `place` counts from the top of the whole board, while `rect` is where the row shows now:
 * scrolled by 3, the first visible row has place 3 and the number 4.
 */
function drawRow(ctx: Ctx, game: Game, row: AnyRow, place: number, rect: Rect): void {
  const { HUD, UI, ShopLook, T } = G;
  const { x, y, w, h } = rect;
  const middle = y + h / 2 + 1;
  const chosen = game.boardFocus === place || game.mouseIn(rect);
  // The highlight promises a build to open, so it is left out in the league, which has none, and
  // while a build already lies over the list.
  const hovered = game.boardMode !== "liga" && !game.buildView && chosen;
  UI.panel(ctx, rect, 7, { ...rowLook(sameTrainer(row), hovered, place), lw: 1 });
  HUD.asIs.plain(ctx, String(place + 1), x + 8, middle, 7, place < 3 ? UI.GOLD : UI.SOFT, "left");
  drawAvatar(ctx, game, row, x + 36, y + 4);
  const title = !isLeague(row) && row.title ? ShopLook.title(row.title) : null;
  // With a title the name moves up 5 and the title goes below it; without one the name stays in
  // the middle.
  drawTrainer(ctx, row.trainer_name, x + 70, title ? middle - 5 : middle, 7, 170);
  if (title) HUD.asIs.plain(ctx, T(title.text).toUpperCase(), x + 70, middle + 8, 5, title.col, "left");
  // A list short enough to need no bar has rows of 480 instead of 470, and the columns move 6 to
  // the right with them: the last ends at 988 instead of 982.
  const shift = w < 480 ? 0 : 6;
  for (const [text, right, colour] of isLeague(row) ? leagueColumns(row) : classicColumns(game, row)) {
    HUD.asIs.plain(ctx, text, right + shift, middle, 7, colour, "right");
  }
}

const HINT = "pulsa un jugador para ver su build";

function drawHead(ctx: Ctx, game: Game): void {
  const { HUD, UI, T } = G;
  const { x, y, w } = LIST;
  HUD.text(ctx, "CLASIFICACIÓN", x + 14, y + 18, 8);
  // Where the heading ends, with a gap of 10: the text from the right must not reach past it.
  const left = x + 14 + HUD.measure(ctx, "CLASIFICACIÓN", 8) + 10;
  if (game.boardMode !== "liga") HUD.plain(ctx, HINT, x + 14, y + 32, 5, UI.DIM, "left");
  // Undefined until the seasons have come, or for good if they did not; the head then names just
  // the first hundred.
  const season = game.boardView.seasons[game.boardMode]?.season;
  const first = T("LOS 100 PRIMEROS");
  const all = season ? `${T(`TEMPORADA ${season}`)} · ${first}` : first;
  // The text ends at 994, so the room is 994 less `left`. If season and hundred do not both fit,
  // the season alone is told.
  const isWide = HUD.asIs.measure(ctx, all, 6) > x + w - 14 - left; // as a phone's larger letters are
  const text = season && isWide ? T(`TEMPORADA ${season}`) : all;
  HUD.asIs.plain(ctx, text, x + w - 14, y + 18, 6, season ? UI.GOLD : UI.DIM, "right");
  HUD.asIs.plain(ctx, "#", 526, HEAD_Y, 5, UI.DIM, "left");
  HUD.plain(ctx, "ENTRENADOR", 554, HEAD_Y, 5, UI.DIM, "left");
  for (const [label, right, colour] of heads(game)) HUD.plain(ctx, label, right, HEAD_Y, 5, colour, "right");
}

/**
 * Without rows the panel and its head are still drawn, so the page keeps its shape while a board
 * is awaited.
 */
export function drawList(ctx: Ctx, game: Game, rows: AnyRow[]): void {
  const first = game.boardScroll;
  G.UI.panel(ctx, LIST, 14, { bg: G.UI.BG });
  drawHead(ctx, game);
  rows.slice(first, first + SHOWN_ROWS).forEach((row, i) => {
    // The place on the board decides number and stripe, `i` the spot on the screen. The full count
    // goes along because it settles whether the row leaves room for the bar.
    drawRow(ctx, game, row, first + i, rowRect(i, rows.length));
  });
  // How far down the list is, from 0 to 1: with 14 rows and the first at 3, 3 / 3 = 1. The 1 in
  // `max` keeps exactly 11 rows from dividing by zero.
  drawScrollbar(ctx, BAR, SHOWN_ROWS, rows.length, first / Math.max(1, rows.length - SHOWN_ROWS));
}
