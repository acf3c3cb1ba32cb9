/** The picture of the boards: whose turn it is to shine on the left, everybody else on the right. */
import { unfold } from "../../core/unfolding";
import type { Game } from "../../game/game";
import { rim, roundRect } from "../../hud/kit/paths";
import { writeLines } from "../../hud/text/fitted";
import { extend, G } from "../../namespace";
import { drawWaiting } from "../lists";
import { boardTabs, PODIUM, sortRect } from "./layout";
import { type AnyRow, BOARDS, isWaiting, SORTS, shownRows, sortOf } from "./leaderboard";
import { drawList } from "./list";
import { drawOwnPlace, drawPodium } from "./podium";

type Ctx = CanvasRenderingContext2D;

export interface LeaderboardDrawing {
  drawLeaderboard(ctx: Ctx): void;
}

/**
 * Tells the types that a game has this method; `setupLeaderboardDrawing` puts it there, which must
 * happen before the board is first drawn.
 */
declare module "../../game/game" {
  interface Game extends LeaderboardDrawing {}
}

/**
 * The middle of `PODIUM`: 16 + 480 / 2. The texts on the stage are centred on it.
 */
const MIDDLE = 256;

function drawTabs(ctx: Ctx, game: Game): void {
  const { HUD, UI } = G;
  // Measured from the labels with the same function that the clicks use, so that the picture and
  // the places to press agree.
  const tabs = boardTabs(ctx, BOARDS);
  BOARDS.forEach(({ mode, label, colour }, place) => {
    const { x, y, w, h } = tabs[place];
    const chosen = mode === game.boardMode;
    const dark = game.mouseIn(tabs[place]) ? UI.CHIP_HV : UI.CHIP;
    // The chosen tab keeps its full colour under the pointer; hovering changes just the others.
    UI.panel(ctx, tabs[place], 8, { bg: chosen ? colour : dark, line: HUD.rgba(colour, chosen ? 1 : 0.55) });
    HUD.plain(ctx, label, x + w / 2, y + h / 2 + 1, 7, chosen ? "#1a1020" : "#fff", "center");
  });
}

function drawSpotlight(ctx: Ctx): void {
  const { x, y, w, h } = PODIUM;
  const stops: [number, string][] = [
    [0, "rgba(240,200,120,.6)"],
    [0.35, "rgba(176,122,52,.25)"],
    [0.7, "rgba(15,11,24,.85)"],
    [1, G.UI.BG],
  ];
  const light = G.UI.stage("rank", w, h, { fx: 0.5, fy: 1.08, rx: 1, ry: 1.2, stops, ray: "#ffe6aa", rays: 0.08 });
  // The picture is a plain rectangle, so it is cut to the panel's round corners. Without the
  // restore, the clip would also cut whatever is drawn later.
  ctx.save();
  roundRect(ctx, x, y, w, h, 14);
  ctx.clip();
  ctx.drawImage(light, x, y);
  ctx.restore();
}

function drawOrder(ctx: Ctx, game: Game): void {
  const { UI } = G;
  // The league has one order, so a sentence that explains it takes the place of the buttons.
  if (game.boardMode === "liga") {
    const order = "Primero los campeones; luego, más medallas y más victorias ante el Cuadrilo";
    writeLines(ctx, order, MIDDLE, 72, 6, 452, 2, UI.SOFT, "center", false);
    return;
  }
  SORTS.forEach(({ label, key }, place) => {
    const rect = sortRect(place);
    const kind = key === sortOf(game).key ? "gold" : "flat";
    const look = { kind, size: 6, r: 7, hover: game.mouseIn(rect), glow: false } as const;
    UI.button(ctx, rect, G.T(label).toUpperCase(), look);
  });
}

/** Above the podium, or in its place, while there is nobody to stand on it. */
function drawNobody(ctx: Ctx, game: Game): void {
  const { HUD, UI } = G;
  const { err } = game.boardView;
  // Waiting comes before the error: one board may fail while the one now shown is still on its
  // way, and then that one's wait is told.
  if (isWaiting(game)) drawWaiting(ctx, MIDDLE, 242, game.frame);
  else if (err) {
    HUD.text(ctx, "No se pudo cargar la clasificación", MIDDLE, 232, 8, "#ff9a9a", "center");
    writeLines(ctx, err, MIDDLE, 252, 6, 440, 1, UI.SOFT, "center", false);
  } else {
    // An answer without rows is no failure: the podium is drawn empty and the invitation goes over
    // it.
    drawPodium(ctx, game, []);
    HUD.text(ctx, "Aún no hay nadie. ¡Sé el primero!", MIDDLE, 242, 8, UI.SOFT, "center");
  }
}

function drawStage(ctx: Ctx, game: Game, rows: AnyRow[]): void {
  const { x, y, w, h } = PODIUM;
  drawSpotlight(ctx);
  unfold([() => drawOrder(ctx, game), () => (rows.length ? drawPodium(ctx, game, rows) : drawNobody(ctx, game))]);
  // Last, so that the rim lies over the light and over whoever stands on the podium.
  rim(ctx, x, y, w, h, 14, G.HUD.rgba(G.HUD.GOLD, 0.35), 1.5);
}

/**
 * The rows are asked for once and handed to the podium, the player's own place and the list, so
 * the three agree within a frame. They are empty while the board is awaited or after an error. An
 * open build is drawn last because it covers the rest.
 */
function drawLeaderboard(this: Game, ctx: Ctx): void {
  const { HUD, UI } = G;
  const rows = shownRows(this);
  HUD.backdrop(ctx, this.frame, "dark");
  HUD.title(ctx, "Ranking", 16, 28, 20, HUD.GOLD, "left");
  drawTabs(ctx, this);
  unfold([() => drawStage(ctx, this, rows), () => drawOwnPlace(ctx, this, rows), () => drawList(ctx, this, rows)]);
  UI.backButton(ctx, this);
  if (this.buildView) this.drawBuild(ctx);
}

export function setupLeaderboardDrawing(): void {
  extend<Game, LeaderboardDrawing>(G.Game.prototype, { drawLeaderboard });
}
