/** The first three on their pedestals, and below them how far the player is from there. */
import type { Game } from "../../game/game";
import { LEAGUE } from "../../game/role-names";
import { CROWN_ITEM } from "../../hud/accessories/looks";
import { writeLines } from "../../hud/text/fitted";
import { G } from "../../namespace";
import { formColor, framedPortrait } from "../menu-kit";
import { OWN_PLACE, PLACES } from "./layout";
import { type AnyRow, isLeague, isWaiting, sortOf } from "./leaderboard";
import { MOST_ROWS, ownPlace, sameTrainer } from "./order";

/**
 * Draws the first three of a board on their altars and, in a panel below, the player's own row
 * with the distance to first place. Rows must arrive ranked, since the index is taken as the place
 * and rows[0] as the leader. Scores are worded by scoreOf for both parts, and names go through
 * drawTrainer, whose answer, the right edge of what it drew, lets a caller go on writing behind
 * the name. Classic and league rows share these paths and part ways only where a score or a
 * distance is worded.
 */
type Ctx = CanvasRenderingContext2D;

const GROUND = 381;
/**
 * Indexed by place counted from 0, as PLACES and the rows are, so the entries must stay in the
 * order first, second, third.
 */
const STEPS = [
  { colour: "#ffd23c", scale: 4, h: 26, maxH: 96 },
  { colour: "#c8c8d6", scale: 3, h: 24, maxH: 72 },
  { colour: "#e0a070", scale: 3, h: 20, maxH: 70 },
];
/** The first comes last, in front of the others. */
const ORDER = [1, 0, 2];

/** A name on one line, with the badge of whoever looks after the game. Answers where it ends. */
export function drawTrainer(
  ctx: Ctx,
  name: string,
  x: number,
  y: number,
  size: number,
  room: number,
  colour = "#fff",
  align: "left" | "center" = "left",
): number {
  const { HUD, Roles } = G;
  const role = Roles.of(name);
  // A badge takes 18 off the room before the name is fitted: of 136, a name with a role gets 118.
  const fitted = HUD.asIs.fitLines(ctx, name, size, role ? room - 18 : room, 1, 5);
  const w = HUD.asIs.measure(ctx, fitted.lines[0], fitted.size);
  // Centring counts the badge as 16 more. A name 80 wide with a badge, centred on 100, starts at
  // 100 - 96 / 2 = 52 and ends at 148.
  const left = align === "left" ? x : x - (w + (role ? 16 : 0)) / 2;
  HUD.asIs.text(ctx, fitted.lines[0], left, y, fitted.size, colour);
  Roles.after(ctx, role, left + w + 5, y, 1);
  return left + w + (role ? 16 : 0);
}

/**
 * A league row tells its best achievement: 2 championships give "×2" behind the word, none with 8
 * gyms and 3 of the elite give "8/8 · 3/4", and without elite only the gyms remain. A classic row
 * shows the value the board is sorted by, 0 if it has none.
 */
function scoreOf(game: Game, row: AnyRow): string {
  const { key, short } = sortOf(game);
  if (!isLeague(row)) return `${row[key] ?? 0} ${short}`;
  if (row.champs > 0) return `${G.T("CAMPEÓN")} ×${row.champs}`;
  return row.best_elite > 0 ? `${row.best_gyms}/8 · ${row.best_elite}/4` : `${row.best_gyms}/8`;
}

function drawWinner(ctx: Ctx, game: Game, row: AnyRow, place: number, podY: number): void {
  const { UI, FX, Sprites, Cosmetics } = G;
  const x = PLACES[place];
  const form = row.avatar_dex || "0025";
  void Sprites.needIdle(form);
  // Shifts each figure by 17 frames per place, so that the three do not move in step. The crown's
  // frame below needs the same shift, or it would sit on another pose than the one drawn.
  const phase = 17 * place;
  const stance = UI.standOn(ctx, form, x, podY, game.frame, { maxH: STEPS[place].maxH, maxW: 120, phase });
  if (place === 0) {
    const frame = Sprites.frameAt(form, "Idle", game.frame + phase);
    Cosmetics.drawOn(ctx, [CROWN_ITEM], form, "Idle", 0, frame, x, stance.y, stance.sc);
  }
  if (form.endsWith("s")) FX.shinySparkle(ctx, x, stance.y - 10, 30, game.frame);
}

function drawStep(ctx: Ctx, game: Game, row: AnyRow | undefined, place: number): void {
  const { HUD, UI } = G;
  const { colour, scale, h } = STEPS[place];
  const x = PLACES[place];
  // The altar comes first because it answers where the figure stands and where the number goes.
  const { podY, front } = UI.altar(ctx, x, GROUND, scale, { h });
  if (row) drawWinner(ctx, game, row, place, podY);
  HUD.asIs.text(ctx, String(place + 1), x, front + 4, 18, colour, "center");
  // A place without a row keeps its pedestal and its number, but gets no name and no score.
  if (!row) return;
  drawTrainer(ctx, row.trainer_name, x, 392, 7, 136, sameTrainer(row) ? UI.GOLD : "#fff", "center");
  const chip = { size: 6, h: 15, pad: 7, r: 4, bg: colour, fg: "#14101e", align: "center" } as const;
  UI.chip(ctx, x, 401, scoreOf(game, row), chip);
}

/** Free places are there to be taken. */
export function drawPodium(ctx: Ctx, game: Game, rows: AnyRow[]): void {
  for (const place of ORDER) drawStep(ctx, game, rows[place], place);
}

/** What is missing to the first place. */
function distanceText(game: Game, rows: AnyRow[], place: number): string {
  // Needs a place of at least 1; drawOwnPlace returns before this when the player is not on the
  // board.
  const [first, own] = [rows[0], rows[place - 1]];
  if (place === 1) return "¡Eres el Nº 1!";
  if (isLeague(first) || isLeague(own)) return LEAGUE.name;
  const { key, one, many } = sortOf(game);
  const missing = (first[key] ?? 0) - (own[key] ?? 0);
  // Equal values can still stand on different places, because ranked separates them by the other
  // keys; then nothing is missing and the tie is named.
  return missing > 0 ? `Te faltan ${missing} ${missing === 1 ? one : many} para el Nº 1` : "Empatas con el Nº 1";
}

function absenceText(game: Game, rows: AnyRow[]): string {
  const { user, profile } = G.Account;
  if (!user) return "Inicia sesión para aparecer en la clasificación";
  // Asked before the board's length, since while the place is still being looked for the rows
  // cannot tell whether the player is absent.
  if (isWaiting(game)) return "Buscando tu puesto...";
  const isFull = rows.length >= MOST_ROWS && (profile?.stats.runs ?? 0) > 0;
  return isFull
    ? "Estás fuera de los 100 primeros: ¡sigue jugando!"
    : "Aún no estás en la clasificación: ¡juega una partida!";
}

/**
 * The backend built into the game lists no players in the league: no further run would change that. A hosted one does,
 * and begins anew with each season.
 */
function isLeftOut(game: Game, rows: AnyRow[]): boolean {
  const { backend, user, profile } = G.Account;
  const played = Boolean(user && profile?.stats.liga?.runs);
  return backend !== "hosted" && game.boardMode === "liga" && played && rows.length < MOST_ROWS && !isWaiting(game);
}

export function drawOwnPlace(ctx: Ctx, game: Game, rows: AnyRow[]): void {
  const { HUD, UI } = G;
  const { x, y, w, h } = OWN_PLACE;
  const middle = y + h / 2;
  const place = ownPlace(rows);
  if (!place && (game.boardView.err || isLeftOut(game, rows))) return; // nothing true can be said
  UI.panel(ctx, OWN_PLACE, 12, { bg: "#1c1526", line: UI.GOLD, lw: 2, glow: "rgba(255,210,60,.4)" });
  if (!place) {
    writeLines(ctx, absenceText(game, rows), x + w / 2, middle + 1, 7, w - 30, 1, UI.SOFT, "center", false);
    return;
  }
  const row = rows[place - 1];
  const label = `${G.T("Nº")} ${place}`;
  HUD.asIs.text(ctx, label, x + 16, middle + 1, 16, UI.GOLD);
  const left = x + 16 + HUD.asIs.measure(ctx, label, 16) + 14;
  framedPortrait(ctx, row.avatar_dex || "0025", left, middle - 19, 38, formColor(row.avatar_dex || "0025"));
  const chip = { size: 7, h: 20, pad: 8, bg: UI.GOLD, fg: UI.GOLD_FG, align: "right" } as const;
  // The chip is drawn before the name because its width decides what room is left. 50 covers the
  // portrait of 38 and a gap of 12.
  const room = x + w - 14 - UI.chip(ctx, x + w - 14, middle - 10, scoreOf(game, row), chip) - 8 - (left + 50);
  // Keeps room for the mark behind the name and the gap of 6 before it, so a long name shrinks or
  // is cut rather than pushing the mark into the score.
  const nameRoom = Math.min(200, room - HUD.measure(ctx, "· tú", 8) - 6);
  const end = drawTrainer(ctx, row.trainer_name, left + 50, middle - 8, 8, nameRoom);
  HUD.plain(ctx, "· tú", end + 6, middle - 8, 8, UI.DIM, "left");
  writeLines(ctx, distanceText(game, rows, place), left + 50, middle + 8, 6, room, 2, UI.SOFT, "left", false);
}
