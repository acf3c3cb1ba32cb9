/** The missions board's picture. */
import type { MissionRow, MissionSet } from "../../account/records";
import { twoDigits } from "../../core/clock-texts";
import { page } from "../../core/page";
import { unfold, unfoldEach } from "../../core/unfolding";
import type { Game, Rect } from "../../game/game";
import { rim, roundRect } from "../../hud/kit/paths";
import { firstThatFits, writeAbout } from "../../hud/text/fitted";
import { timeUnits } from "../../i18n/number-marks";
import { extend, G } from "../../namespace";
import { drawWaiting } from "../lists";
import { clearSize } from "../menu-kit";
import { drawPop, purseGlow, risingBalance } from "./coins";
import { drawGoal, goalText } from "./goals";
import { BALANCE, boardRect, CLAIM_ALL, cardRect, claimRect, HEADER_H, ROWS, SIGN_IN, SUMMARY } from "./layout";
import { isClaimable, isDone, SETS } from "./missions";

/**
 * Draws the missions screen from the account's missions and the state in `game.mis`.
 * `drawMissions` lays the backdrop, title and balance, then `drawPage` chooses between the request
 * to sign in, the waiting sign and the boards with their summary. Each board draws its header and
 * then its cards through the game's own methods. These exist only once `setupMissionsDrawing` has
 * put them on the prototype, so it must run before the first drawing.
 */
type Ctx = CanvasRenderingContext2D;

export interface MissionsDrawing {
  drawMissions(ctx: Ctx): void;
  /** `now` by the backend's clock. */
  drawMissionBoard(
    ctx: Ctx,
    board: MissionBoard,
    column: number,
    missions: MissionSet | null,
    now: number,
    frame: number,
  ): void;
  drawMissionCard(ctx: Ctx, mission: MissionRow, card: Rect, claim: Rect, selected: boolean, frame: number): void;
}

/**
 * Merged into the class's type, so that `this.drawMissionCard` and its like are known to the type
 * checker; the functions themselves arrive through `extend`.
 */
declare module "../../game/game" {
  interface Game extends MissionsDrawing {}
}

/**
 * `set` leads to the data: it names the list of missions, and with "_reset" after it the time at
 * which new ones come.
 */
export interface MissionBoard {
  set: (typeof SETS)[number];
  title: string;
  accent: string;
  /** Of the light behind its name, from the source outwards. */
  light: [string, string, string, string];
  icon: string;
}

/**
 * The order matters: a board's index is its column, which fixes both its place and the numbers of
 * its cards in `mis.sel`.
 */
const BOARDS: MissionBoard[] = [
  {
    set: "daily",
    title: "DIARIAS",
    accent: "#ffd23c",
    icon: "coin-charm",
    light: ["#ffe9a0", "#c8862a", "#4a2c14", "#0f0b18"],
  },
  {
    set: "weekly",
    title: "SEMANALES",
    accent: "#b07aff",
    icon: "changing-candy",
    light: ["#e6ccff", "#7a44c8", "#2c1a50", "#0f0b18"],
  },
];

const CLAIMED = { ink: "#8a8aa0", chip: "#3a3450", bar: "#5a5470" };
/**
 * Paired by index with a board's `light`, so both need the same length.
 */
const STOPS = [0, 0.35, 0.75, 1];

/**
 * From one day on, days and hours: 90,000,000 ms give "1d 1h". Below that a clock: 3,725,000 ms
 * give "01:02:05". A time already past stays at "00:00:00".
 */
function timeLeft(ms: number): string {
  const seconds = Math.max(0, Math.floor(ms / 1000));
  const hours = Math.floor(seconds / 3600);
  const days = Math.floor(hours / 24);
  if (days) return G.I18n.is("fr") ? `${days} j ${hours % 24} h` : timeUnits(`${days}d ${hours % 24}h`, G.I18n.lang);
  return [hours, Math.floor(seconds / 60) % 60, seconds % 60].map(twoDigits).join(":");
}

/**
 * The reward's chip is drawn before the text because its width decides how much room the text has.
 * `claim` is passed in, so the button is drawn and tested for the mouse on the same rectangle.
 */
function drawMissionCard(
  this: Game,
  ctx: Ctx,
  mission: MissionRow,
  card: Rect,
  claim: Rect,
  selected: boolean,
  frame: number,
): void {
  const { HUD, UI } = G;
  const { x, y, w } = card;
  const { reward, claimed } = mission;
  const { progress, target } = mission;
  const ready = isClaimable(mission);
  UI.panel(ctx, card, 10, {
    bg: claimed ? "#14101f" : UI.PANEL,
    line: selected ? "#fff0b0" : ready ? UI.GOLD : UI.LINE,
    lw: selected ? 2 : 1.5,
    glow: ready ? "rgba(255,210,60,.55)" : undefined,
  });
  drawGoal(ctx, mission.kind, x + 30, y + 28, claimed ? 0.5 : 1);

  const chip = UI.chip(ctx, x + w - 12, y + 12, `+${reward}`, {
    size: 8,
    h: 22,
    align: "right",
    iconW: 18,
    icon: (at, ix, iy) => G.GachaIcons.ficha(at, ix, iy, 8),
    bg: claimed ? CLAIMED.chip : "#4a3414",
    fg: claimed ? CLAIMED.ink : UI.GOLD,
  });
  // The text begins at 56 and ends 12 before the chip, which itself stands 12 from the edge. A
  // card of 400 with a chip of 60 leaves 260.
  const text = HUD.fitLines(ctx, goalText(mission), 8, w - 12 - chip - 12 - 56, 2, 6);
  // Keeps one or two lines centred on y + 28. With a line height of 10 two lines are 12 apart, at
  // y + 22 and y + 34.
  const first = y + 28 - ((text.lines.length - 1) * (text.lh + 2)) / 2;
  text.lines.forEach((line, i) => {
    HUD.plain(ctx, line, x + 56, first + i * (text.lh + 2), text.size, claimed ? CLAIMED.ink : "#fff", "left");
  });

  UI.bar(ctx, x + 12, y + 54, w - 24, 8, progress / target, claimed ? CLAIMED.bar : HUD.GOLD);
  drawFoot(ctx, mission, claim, x + 14, selected || this.mouseIn(claim));
  // Drawn after the bar, since the light must lie on top of it.
  if (ready) drawBarShine(ctx, x + 12, y + 54, w - 24, frame);
}

/** Light runs along a bar that is full. */
function drawBarShine(ctx: Ctx, x: number, y: number, w: number, frame: number): void {
  // The light crosses in 60 frames and rests for the other 50 of each 110.
  const at = (frame % 110) / 60;
  if (at >= 1) return;
  ctx.save();
  roundRect(ctx, x, y, w, 8, 4);
  ctx.clip();
  ctx.fillStyle = "rgba(255,255,255,.6)";
  // The strip starts 40 left of the bar and is 26 wide, so it enters from outside and has left at
  // the right when `at` reaches 1. The clip hides it beyond the rounded ends.
  ctx.fillRect(x + at * (w + 40) - 40, y, 26, 8);
  ctx.restore();
}

/**
 * The right side shows one of three things: that the reward was claimed, the button to claim it,
 * or the percentage so far. Claimed is asked first, because a claimed mission can be done as well.
 */
function drawFoot(ctx: Ctx, mission: MissionRow, claim: Rect, x: number, lit: boolean): void {
  const { HUD, UI } = G;
  const { claimed } = mission;
  const { progress, target } = mission;
  const y = claim.y + claim.h / 2 + 1;
  const right = claim.x + claim.w;
  // Progress past the target is shown as the target: 7 of 5 reads "5 / 5".
  HUD.asIs.text(ctx, `${Math.min(progress, target)} / ${target}`, x, y, 8, isDone(mission) ? UI.GOLD : UI.SOFT);
  if (claimed) HUD.plain(ctx, "Reclamada", right, y, 8, UI.GREEN, "right");
  else if (isDone(mission)) {
    UI.button(ctx, claim, "Reclamar", { kind: "gold", size: 7, r: 7, hover: lit });
  } else HUD.asIs.plain(ctx, `${Math.round((100 * progress) / target)}%`, right, y, 8, UI.DIM, "right");
}

function drawHeader(
  ctx: Ctx,
  { x, y, w }: Rect,
  { set, title, light, icon }: MissionBoard,
  missions: MissionSet | null,
  now: number,
): void {
  const { HUD, UI } = G;
  // Before the missions are there, the header is still drawn and counts "0 / 0".
  const rows = missions?.[set] ?? [];
  const stops = light.map((colour, i): [number, string] => [STOPS[i], colour]);
  const ray = { ray: "#ffffff", rays: 0.07 };
  // The 0.82 is also where the altar and its icon stand below; move them together.
  ctx.drawImage(UI.stage(`mis-${set}`, w, HEADER_H, { fx: 0.82, fy: 1.2, stops, fadeB: 40, ...ray }), x, y);

  HUD.text(ctx, title, x + 18, y + 24, 12);
  const claimed = rows.filter((mission) => mission.claimed).length;
  const count = `${claimed} / ${rows.length}`;
  // The chip answers its width, which puts the next one 6 further right.
  const width = UI.chip(ctx, x + 18, y + 42, count, { size: 7, h: 18, bg: UI.GOLD, fg: UI.GOLD_FG });
  const reset = missions?.[`${set}_reset`];
  if (reset) {
    const left = timeLeft(Date.parse(reset) - now);
    UI.chip(ctx, x + 24 + width, y + 42, `Nuevas en ${left}`, { size: 6, h: 18, bg: "rgba(15,11,24,.75)" });
  }
  const { podY } = UI.altar(ctx, x + 0.82 * w, y + HEADER_H - 2, 2);
  // Drawn after the altar, whose answer `podY` says how high the icon must stand.
  UI.item(ctx, icon, x + 0.82 * w, podY - 20, 48);
}

function drawMissionBoard(
  this: Game,
  ctx: Ctx,
  board: MissionBoard,
  column: number,
  missions: MissionSet | null,
  now: number,
  frame: number,
): void {
  const { UI } = G;
  const rect = boardRect(column);
  // The clip cuts the header and the ground to the board's round corners. It is lifted before the
  // cards, which are drawn unclipped, and the rim goes over the cut edge at the end.
  ctx.save();
  roundRect(ctx, rect.x, rect.y, rect.w, rect.h, 14);
  ctx.clip();
  ctx.fillStyle = UI.BG;
  ctx.fillRect(rect.x, rect.y, rect.w, rect.h);
  drawHeader(ctx, rect, board, missions, now);
  ctx.restore();
  // Shows at most `ROWS` missions, and no cards while there is no answer from the backend.
  unfoldEach(missions?.[board.set].slice(0, ROWS) ?? [], (mission, row) => {
    const card = cardRect(column, row);
    // Cards are numbered down one column and then the next, so the second board's first card is
    // number `ROWS`. Whatever sets `mis.sel` has to count the same way.
    this.drawMissionCard(ctx, mission, card, claimRect(card), this.mis.sel === ROWS * column + row, frame);
  });
  rim(ctx, rect.x, rect.y, rect.w, rect.h, 14, board.accent, 2);
}

function drawBalance(ctx: Ctx, game: Game): void {
  const { HUD, UI, Account, GachaIcons, I18n } = G;
  const { pops } = game.mis;
  const balance = Account.fichas();
  const glow = purseGlow(pops);
  if (glow) HUD.glow(ctx, BALANCE.x - 50, BALANCE.y, 70, HUD.GOLD, 0.6 * glow);
  // The balance must already contain the rewards in `pops`, because coins still in flight are
  // taken off it. With 500, a reward of 90 and 3 of 9 coins landed, it shows 440. An unknown
  // balance is a dash, not 0.
  UI.chip(ctx, BALANCE.x, BALANCE.y - 14, balance === null ? "—" : I18n.num(risingBalance(balance, pops)), {
    size: 9,
    h: 28,
    r: 14,
    pad: 12,
    align: "right",
    iconW: 22,
    bg: "#3a2810",
    fg: "#fff",
    border: glow ? "#fff0b0" : HUD.GOLD,
    icon: (at, x, y) => GachaIcons.ficha(at, x, y, 8),
  });
}

function drawSummary(ctx: Ctx, game: Game): void {
  const { HUD, UI, Account } = G;
  const { x, y, w, h } = SUMMARY;
  // Counts all missions of all sets, even those beyond the `ROWS` that a board shows.
  const missions = SETS.flatMap((set) => Account.missions?.[set] ?? []);
  const waiting = missions.filter(isClaimable);
  const sum = waiting.reduce((total, { reward }) => total + reward, 0);
  const done = missions.filter(isDone).length;
  const middle = y + h / 2 + 1;
  UI.panel(ctx, SUMMARY, 9);
  G.GachaIcons.ficha(ctx, x + 20, y + h / 2, 8);
  const count = done === 1 ? `+${done} completada` : `+${done} completadas`;
  // The count at the right is measured first, and the sum gets what it leaves: 36 before the sum,
  // 12 after the count and 8 between them.
  const room = w - 48 - HUD.measure(ctx, count, 6) - 8;
  const waits = sum ? firstThatFits(ctx, [`+${sum} fichas`, `+${sum}`], 7, room) : "Nada"; // a token stands beside it
  HUD.plain(ctx, waits, x + 36, middle, 7, sum ? HUD.GOLD : UI.DIM, "left");
  HUD.plain(ctx, count, x + w - 12, middle, 6, UI.SOFT, "right");
  // Also disabled while a claim is under way, although the missions may still count as waiting.
  const enabled = waiting.length > 0 && !game.mis.claiming;
  UI.button(ctx, CLAIM_ALL, "Reclamar todo", { kind: "gold", size: 8, enabled, hover: game.mouseIn(CLAIM_ALL) });
}

function drawBoards(ctx: Ctx, game: Game): void {
  const { missions } = G.Account;
  // `skew` turns the page's time into the backend's, by which the reset times are given; without
  // it the countdown would be off by that difference.
  const now = page.time() + (missions?.skew ?? 0);
  unfoldEach(BOARDS, (board, column) => game.drawMissionBoard(ctx, board, column, missions, now, game.frame));
  drawSummary(ctx, game);
}

function drawSignIn(ctx: Ctx, game: Game): void {
  const { HUD, UI, Account, C } = G;
  HUD.text(ctx, "Las misiones se guardan en tu cuenta", C.W / 2, 270, 9, UI.SOFT, "center");
  // An account may be known and still not be ready for the missions; then the player is asked to
  // reconnect instead.
  const label = Account.user ? "Reconectar" : "Iniciar sesión";
  UI.button(ctx, SIGN_IN, label, { kind: "gold", hover: game.mouseIn(SIGN_IN) });
}

function drawTitle(ctx: Ctx): void {
  const { HUD, UI } = G;
  HUD.title(ctx, "Misiones", 16, 28, 20, HUD.GOLD, "left");
  // The lines start 18 after the title, whose width depends on the language, and both must end by
  // 850.
  const x = 16 + HUD.measure(ctx, "Misiones", 20) + 18;
  const why = "Juega partidas para completarlas y gana fichas para el Gacha";
  HUD.plain(ctx, why, x, 20, clearSize(ctx, why, 6, 850 - x), UI.SOFT, "left");
  const when = "El progreso se suma al TERMINAR la partida (Pausa > Terminar partida), no mientras juegas";
  writeAbout(ctx, when, x, 36, 6, 850 - x, 2, "#ffa24a");
}

function drawPage(ctx: Ctx, game: Game): void {
  const { HUD, UI, Account, C } = G;
  const { loading, err, pops } = game.mis;
  // Signing in comes before waiting, so a load under way does not hide the button. An error is
  // written below in any of the three cases.
  if (!Account.canGacha()) drawSignIn(ctx, game);
  else if (loading) drawWaiting(ctx, C.W / 2, C.H / 2, game.frame);
  else drawBoards(ctx, game);
  if (err) HUD.text(ctx, err, C.W / 2, 516, 7, "#ff7070", "center");
  UI.backButton(ctx, game);
  // Last, so that rewards and their flying coins pass over the boards, and over the balance that
  // `drawMissions` drew earlier.
  for (const pop of pops) drawPop(ctx, pop);
}

function drawMissions(this: Game, ctx: Ctx): void {
  G.HUD.backdrop(ctx, this.frame, "dark");
  drawTitle(ctx);
  drawBalance(ctx, this);
  unfold([() => drawPage(ctx, this)]);
}

export function setupMissionsDrawing(): void {
  // Callers go through the game object, so that `this` is the game inside these functions.
  extend<Game, MissionsDrawing>(G.Game.prototype, { drawMissions, drawMissionBoard, drawMissionCard });
}
