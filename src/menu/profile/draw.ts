/** The profile's picture: the trainer's card above, their creatures and runs below. */
import type { ProfileStats } from "../../account/profile";
import { page } from "../../core/page";
import { unfold, unfoldEach } from "../../core/unfolding";
import type { CharacterDef } from "../../data/creature";
import type { Game, Rect } from "../../game/game";
import { roundRect } from "../../hud/kit/paths";
import { extend, G } from "../../namespace";
import { drawWaiting } from "../lists";
import { drawAccountToast, elementColour, fitText, framedPortrait } from "../menu-kit";
import { drawHeader } from "./header-draw";
import { CHARACTERS, RUNS, runRect } from "./layout";
import { FOCUS, type ProfileView, shownRuns } from "./profile";
import { drawRunCard } from "./run-card";

type Ctx = CanvasRenderingContext2D;

export interface ProfileDrawing {
  drawProfile(ctx: Ctx): void;
}

declare module "../../game/game" {
  interface Game extends ProfileDrawing {
    /** When this screen last asked for the player's role; `page.now()`. */
    _admAsk?: number;
  }
}

const BOXES = { y: 220, h: 24, gap: 5 };
/**
 * The pitches leave gaps of 8 between cards. Four columns starting at 28 end at 28 + 303 + 93 =
 * 424, which is 12 short of the panel's right edge, and the second row ends at 486, above the
 * panel's bottom at 510. A third row would not fit, hence the limit of eight below.
 */
const CARD = { w: 93, h: 96, columns: 4, pitchX: 101, pitchY: 104 };
const MOST_CHARACTERS = 8;
/**
 * In the unit of page.now(), with which askRole compares it.
 */
const ASK_ROLE_EVERY = 10_000;

function drawSmallFigures(ctx: Ctx): void {
  const { HUD, UI, I18n } = G;
  const { deaths = 0, kills = 0, rooms = 0, items_taken = 0, coop_runs = 0 } = G.Account.stats();
  const figures: [string, number][] = [
    ["Derrotas", deaths],
    ["Bajas", kills],
    ["Salas", rooms],
    ["Objetos", items_taken],
    ["Cooperativas", coop_runs],
  ];
  // Five boxes share 992 less four gaps of 5, so each is 194.4 wide. Another figure in the list
  // narrows them all without further changes.
  const w = (992 - BOXES.gap * (figures.length - 1)) / figures.length;
  figures.forEach(([label, count], i) => {
    const x = 16 + i * (w + BOXES.gap);
    const value = I18n.num(count);
    const labelW = HUD.measure(ctx, label, 6);
    // Label, a gap of 6 and value are centred as one group. Each part is measured through the same
    // object that draws it, HUD or HUD.asIs, otherwise the group would sit off centre.
    const left = x + (w - labelW - 6 - HUD.asIs.measure(ctx, value, 7)) / 2;
    const y = BOXES.y + BOXES.h / 2 + 1;
    UI.panel(ctx, { x, y: BOXES.y, w, h: BOXES.h }, 5, { lw: 1 });
    HUD.plain(ctx, label, left, y, 6, UI.DIM, "left");
    HUD.asIs.plain(ctx, value, left + labelW + 6, y, 7, "#fff", "left");
  });
}

type Played = NonNullable<ProfileStats["per_char"]>;

/** The most played first; whoever has not been down yet fills the places that are left. */
function ownCharacters(game: Game, played: Played): CharacterDef[] {
  const runs = ({ id }: CharacterDef): number => played[id]?.runs ?? 0;
  // filter returns a new array, so sorting it leaves the shared G.CHARACTERS in its own order.
  // Characters with equal runs keep that order too.
  const shown = G.CHARACTERS.filter((char) => runs(char) > 0).sort((a, b) => runs(b) - runs(a));
  for (const char of G.CHARACTERS) {
    if (shown.length >= MOST_CHARACTERS) break;
    // Those with runs are in the list already, and skipping them here prevents duplicates. A
    // locked character without runs stays out, so the list can end up shorter than eight.
    if (!runs(char) && game.unlocked(char)) shown.push(char);
  }
  // Needed when more than eight have been played: the loop then stops at once and the list is
  // still too long.
  return shown.slice(0, MOST_CHARACTERS);
}

function drawCharacter(ctx: Ctx, game: Game, char: CharacterDef, rect: Rect, played: Played, first: boolean): void {
  const { HUD, UI, I18n } = G;
  const { x, y, w, h } = rect;
  const colour = elementColour(char.elem);
  const { runs = 0, best_floor: floor = 0 } = played[char.id] ?? {};
  // Being first is not enough. For a player without any runs the first card is just a filler, and
  // it gets no gold.
  const favourite = first && runs > 0;
  const middle = x + w / 2;
  // The clip keeps the background and the glow, whose centre lies on the lower edge, inside the
  // rounded corners. It must be lifted before the border and portrait are drawn.
  ctx.save();
  roundRect(ctx, x, y, w, h, 9);
  ctx.clip();
  ctx.fillStyle = "#151021";
  ctx.fillRect(x, y, w, h);
  HUD.glow(ctx, middle, y + h, 90, colour, 0.4);
  ctx.restore();
  const line = favourite ? UI.GOLD : HUD.rgba(colour, 0.55);
  UI.panel(ctx, rect, 9, { bg: "transparent", line, lw: favourite ? 2 : 1 });
  framedPortrait(ctx, game.showDex(char), middle - 22, y + 10, 44, colour);
  HUD.asIs.text(ctx, fitText(ctx, char.name, 6, w - 8), middle, y + 66, 6, "#fff", "center");
  // The test uses a fixed long sample instead of this card's own count, so every card reaches the
  // same answer and words never stand beside "×3" on a neighbour.
  const says = HUD.measure(ctx, "999 partidas", 5) <= w - 4; // all cards in the same way
  const count = says ? G.T(runs === 1 ? `${runs} partida` : `${runs} partidas`) : `×${runs}`;
  // A best floor of 0 means there is nothing to tell, and the count then stands alone.
  const parts = floor ? [`${I18n.floorLetter()}${floor}`, count] : [count];
  const onOneLine = parts.join(" · ");
  // If floor and count do not fit side by side they go on two lines, at 78 and 89 below the card's
  // top, instead of one at 82.
  const lines = HUD.asIs.measure(ctx, onOneLine, 5) > w - 8 ? parts : [onOneLine];
  lines.forEach((line, i) => {
    const from = lines.length > 1 ? 78 : 82;
    HUD.asIs.plain(ctx, line, middle, y + from + 11 * i, 5, favourite ? UI.GOLD : UI.DIM, "center");
  });
}

function drawPanelTitle(ctx: Ctx, { x, y, w }: Rect, title: string, note: string, ink: string): void {
  const { HUD } = G;
  HUD.text(ctx, title, x + 12, y + 17, 8);
  HUD.plain(ctx, note, x + w - 12, y + 17, 5, ink, "right");
}

function drawCharacters(ctx: Ctx, game: Game): void {
  G.UI.panel(ctx, CHARACTERS, 12, { bg: G.UI.BG });
  drawPanelTitle(ctx, CHARACTERS, "TUS MIRLKIN", "más jugados primero", G.UI.DIM);
  const played = G.Account.stats().per_char ?? {};
  unfoldEach(ownCharacters(game, played), (char, i) => {
    // Places fill row by row: index 5 is column 1 of row 1, at x 129 and y 390.
    const x = 28 + (i % CARD.columns) * CARD.pitchX;
    const y = 286 + Math.floor(i / CARD.columns) * CARD.pitchY;
    drawCharacter(ctx, game, char, { x, y, w: CARD.w, h: CARD.h }, played, i === 0);
  });
}

/**
 * The first match wins. A signed-in player who is shown local data reads about the connection,
 * even if runs are also waiting to be uploaded.
 */
function runsNote({ source }: ProfileView): [text: string, ink: string] {
  const { Account, UI } = G;
  const waiting = Account.pendingRuns();
  if (source === "local" && Account.user && Account.profile) return ["sin conexión: datos locales", "#ffa24a"];
  if (waiting === 1) return [`${waiting} pendiente de subir`, "#ffa24a"];
  if (waiting) return [`${waiting} pendientes de subir`, "#ffa24a"];
  return ["se guardan tu mejor partida y la última", UI.DIM];
}

/** The device has no runs to show, though the account counts some. */
const isMissing = ({ source }: ProfileView): boolean => source === "local" && (G.Account.stats().runs ?? 0) > 0;

function drawRuns(ctx: Ctx, game: Game): void {
  const { HUD, UI } = G;
  const view = game.profView;
  const x = RUNS.x + RUNS.w / 2;
  const say = (text: string, y: number, size: number, ink: string) => HUD.text(ctx, text, x, y, size, ink, "center");
  UI.panel(ctx, RUNS, 12, { bg: UI.BG });
  // runsNote returns text and ink as a pair, which is spread into the last two parameters of
  // drawPanelTitle.
  drawPanelTitle(ctx, RUNS, "TUS PARTIDAS", ...runsNote(view));
  // While loading, neither the old runs nor a message about an empty list is shown, since the
  // answer may still change both.
  if (view.loading) {
    drawWaiting(ctx, x, RUNS.y + RUNS.h / 2, game.frame);
    return;
  }
  const runs = shownRuns(view);
  unfoldEach(runs, (shown, place) => drawRunCard(ctx, game, place, shown));
  if (runs.length === 1) {
    // With a single run the second place is free, and the panel there explains why instead of
    // leaving a hole.
    const free = runRect(1);
    UI.panel(ctx, free, 10, { bg: "#120e1c", line: "#2a2440", lw: 1 });
    say("¡Tu última partida es también la mejor!", free.y + 46, 7, UI.GOLD);
    say("La siguiente que juegues saldrá aquí", free.y + 64, 6, UI.DIM);
  } else if (!runs.length && (view.err || isMissing(view)))
    say("No se pudieron cargar las partidas", RUNS.y + 130, 8, "#ff7070");
  else if (!runs.length) {
    // Reached when the list is empty, no error is set and isMissing found no counted runs behind
    // local data. Otherwise the branch above reports a failed load, so that a player with runs is
    // not told they have none.
    say("Aún no hay partidas", RUNS.y + 122, 9, UI.SOFT);
    say("¡Baja a la mazmorra!", RUNS.y + 142, 7, UI.GOLD);
  }
}

/** The staff button waits for it. */
function askRole(game: Game, now: number): void {
  const { Account } = G;
  // The default of minus infinity makes the first request pass the waiting time, whatever the
  // clock shows.
  const { _admAsk: asked = Number.NEGATIVE_INFINITY } = game;
  // This runs with every drawn frame, so all three conditions hold requests back: nobody signed
  // in, the role already known, or less than ASK_ROLE_EVERY since the last one.
  if (!Account.user || Account.adminKnown() || now - asked < ASK_ROLE_EVERY) return;
  // Noted before the request goes out and not when it is answered. The next frames would otherwise
  // ask again while the answer is pending.
  game._admAsk = now;
  void Account.checkAdmin();
}

function drawProfile(this: Game, ctx: Ctx): void {
  const { HUD, UI } = G;
  askRole(this, page.now());
  HUD.backdrop(ctx, this.frame, "dark");
  unfold([
    () => drawHeader(ctx, this),
    () => drawSmallFigures(ctx),
    () => drawCharacters(ctx, this),
    () => drawRuns(ctx, this),
  ]);
  // A profBtn that is not set counts as the back button, so "Volver" is highlighted before any key
  // has moved the focus.
  const hover = this.mouseIn(UI.BACK) || (this.profBtn ?? FOCUS.back) === FOCUS.back;
  UI.button(ctx, UI.BACK, "Volver", { kind: "back", r: 9, hover });
  // The overlays come after the whole page, button included, so they cover it. The toast is drawn
  // last and stays readable above either of them.
  if (this.custOpen) this.drawCustomize(ctx);
  if (this.buildView) this.drawBuild(ctx);
  drawAccountToast(ctx);
}

/**
 * drawProfile is put on the prototype of G.Game, so this has to run before the first profile is
 * drawn. Games that exist already get the method as well.
 */
export function setupProfileDrawing(): void {
  extend<Game, ProfileDrawing>(G.Game.prototype, { drawProfile });
}
