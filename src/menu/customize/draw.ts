/** The picture of the panel in which players dress up. */
import { unfold, unfoldEach } from "../../core/unfolding";
import type { Game, Rect } from "../../game/game";
import { roundRect } from "../../hud/kit/paths";
import { writeName } from "../../hud/text/fitted";
import { extend, G } from "../../namespace";
import { drawWaiting } from "../lists";
import { pageOf, tabOf } from "./customize";
import { CLOSE, cellRect, MARKET, PANEL, tabRect } from "./layout";
import { type Choice, choiceName, choicesOf, crewPictures, TABS, type WornKind, wornNow } from "./options";
import { drawSample } from "./samples";

type Ctx = CanvasRenderingContext2D;

export interface CustomizeDrawing {
  drawCustomize(ctx: Ctx): void;
}

declare module "../../game/game" {
  interface Game extends CustomizeDrawing {}
}

const TAB_NAMES: Record<WornKind, string> = { avatar: "FOTOS", frame: "MARCOS", title: "TÍTULOS", trail: "ESTELAS" };
const NAME_H = 24;
/**
 * For how many frames a message stays.
 */
const MESSAGE_STEPS = 150;
const RIGHT = PANEL.x + PANEL.w - 24;
const MIDDLE = PANEL.x + PANEL.w / 2;

interface CellState {
  worn: boolean;
  /** Pointed at or focused. */
  lit: boolean;
}

/**
 * Being worn goes before being lit, so the worn cell looks the same with and without the focus.
 */
function cellLook({ worn, lit }: CellState): { bg: string; line: string; lw: number } {
  const { UI } = G;
  if (worn) return { bg: "#33260f", line: UI.GOLD, lw: 2 };
  return lit ? { bg: "#2a2342", line: "#cfc6ee", lw: 1.5 } : { bg: UI.PANEL, line: UI.LINE, lw: 1.5 };
}

function drawCell(ctx: Ctx, game: Game, rect: Rect, choice: Choice, place: number, state: CellState): void {
  const { UI, I18n } = G;
  const { x, y, w, h } = rect;
  const kind = tabOf(game);
  UI.panel(ctx, rect, 9, cellLook(state));
  ctx.save();
  // Samples may reach beyond their cell, as a trail does at its left end. The clip holds them
  // inside the border and above the name: in a cell 80 high it covers 56, from y + 2 to y + 58.
  // The restore lifts it again before the name and the tag are written.
  roundRect(ctx, x + 2, y + 2, w - 4, h - NAME_H, 8);
  ctx.clip();
  drawSample(ctx, kind, choice, { x: x + w / 2, y: y + 30, w, frame: game.frame, place });
  ctx.restore();
  const ink = state.worn ? UI.GOLD : "#fff";
  writeName(ctx, choiceName(kind, choice), x + w / 2, y + h - 12, 6, w - 14, ink, "center", false);
  if (!state.worn) return;
  const tag = I18n.tc("Puesto", "Puesto·equipado").toUpperCase();
  const look = { size: 5, h: 12, pad: 5, r: 4, bg: UI.GOLD, fg: UI.GOLD_FG, align: "right" } as const;
  UI.chip(ctx, x + w - 4, y + 4, tag, look);
}

/**
 * Empty when there is nothing to say. The pictures' hint depends on the crew's alone, since
 * players have pictures of their own creatures anyway. The other lists begin with "none", so a
 * length of 1 means that nothing is owned.
 */
function hintFor(kind: WornKind, choices: Choice[]): string {
  if (kind === "avatar") {
    return crewPictures().length ? "" : "Las fotos de la Banda Brigand se consiguen en el Mercado Nocturno.";
  }
  return choices.length > 1 ? "" : "Aún no tienes ninguno: consíguelos en el Mercado.";
}

function drawPage(ctx: Ctx, game: Game): void {
  const { HUD, UI } = G;
  const kind = tabOf(game);
  const all = choicesOf(kind);
  const { first, choices, no, count } = pageOf(game, all);
  const worn = wornNow(kind);
  const turns = count > 1 ? `PÁGINA ${no + 1} DE ${count} · RUEDA O FLECHAS` : "";
  // Pictures never need the line about pages: `pictures` stops at 18, which is just what three
  // rows of six hold.
  const note = kind === "avatar" ? "Tu foto sale en el menú, el Perfil, el Ranking y Amigos" : turns;
  if (note) HUD.plain(ctx, note, RIGHT, PANEL.y + 82, 5, UI.DIM, "right");
  unfoldEach(choices, (choice, i) => {
    const rect = cellRect(kind, i);
    // Pointer and focus count separately, so two cells may be lit at once when the keys have moved
    // on from under the pointer.
    const lit = game.mouseIn(rect) || game.custIdx === first + i;
    // `i` counts within the page, so `first` is added to get the place in the whole list, which is
    // also what `custIdx` holds.
    drawCell(ctx, game, rect, choice, first + i, { worn: choice === worn, lit });
  });
  const hint = hintFor(kind, all);
  // The hint goes under the last row: after one row it is at 142 + 90 + 24 = 256. After three it
  // would be at 436, among the buttons that begin at 428, so it is left out.
  const rows = Math.ceil(choices.length / (kind === "avatar" ? 6 : 4));
  if (hint && rows < 3) HUD.plain(ctx, hint, MIDDLE, cellRect(kind, 0).y + 90 * rows + 24, 6, UI.DIM, "center");
}

function drawTabs(ctx: Ctx, game: Game): void {
  const { HUD, UI } = G;
  TABS.forEach((kind, place) => {
    const rect = tabRect(place);
    // "None" is a choice but not a possession, so it isn't counted.
    const owned = choicesOf(kind).filter((choice) => choice !== null).length;
    const chosen = kind === tabOf(game);
    const look = { kind: chosen ? "gold" : "dark", size: 6, r: 7, hover: game.mouseIn(rect), glow: false } as const;
    UI.button(ctx, rect, "", look);
    const ink = chosen ? UI.GOLD_FG : UI.GOLD;
    // The name is translated by itself, before the number is joined to it; the finished label is
    // then written through `asIs`.
    const label = `${G.T(TAB_NAMES[kind])} · ${owned}`;
    HUD.asIs.plain(ctx, label, rect.x + rect.w / 2, rect.y + rect.h / 2 + 1, 6, ink, "center");
  });
}

function drawMessage(ctx: Ctx, { custMsg, custBusy, frame }: Game): void {
  const [x, y] = [PANEL.x + 24, PANEL.y + PANEL.h - 30];
  // A message that is still fresh goes before the sign of waiting, so a second change made soon
  // after the first shows the older result until its time is up or the new one comes. The text may
  // be 236 wide, which ends it 10 short of the Close button.
  if (custMsg && frame - custMsg.t < MESSAGE_STEPS) {
    writeName(ctx, custMsg.text, x, y, 6, CLOSE.x - x - 10, custMsg.err ? "#ff7070" : G.UI.GREEN);
  } else if (custBusy) drawWaiting(ctx, x + 60, y, frame, "Guardando", 6);
}

function drawCustomize(this: Game, ctx: Ctx): void {
  const { HUD, UI } = G;
  // Darkens the whole screen first, so that the profile underneath stays faintly visible round the
  // panel.
  ctx.fillStyle = "rgba(6,4,12,.8)";
  HUD.fullRect(ctx);
  UI.panel(ctx, PANEL, 14, { bg: UI.BG, line: UI.GOLD, lw: 2, glow: "rgba(255,210,60,.4)" });
  HUD.text(ctx, "PERSONALIZAR", PANEL.x + 24, PANEL.y + 26, 10, UI.GOLD);
  HUD.plain(ctx, "Lo que ya tienes · un clic para ponerlo", RIGHT, PANEL.y + 26, 6, UI.SOFT, "right");
  unfold([() => drawTabs(ctx, this), () => drawPage(ctx, this)]);
  // Drawn outside `unfold`, straight after the tabs and the page have been handed to it.
  drawMessage(ctx, this);
  UI.button(ctx, CLOSE, "Cerrar", { kind: "back", r: 9, hover: this.mouseIn(CLOSE) });
  UI.button(ctx, MARKET, "Ir al Mercado", { kind: "dark", size: 7, r: 8, hover: this.mouseIn(MARKET) });
}

export function setupCustomizeDrawing(): void {
  extend<Game, CustomizeDrawing>(G.Game.prototype, { drawCustomize });
}
