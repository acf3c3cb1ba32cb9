/** The team screen's picture: three cards, and below them what the team is worth on each floor. */
import { inkOn } from "../../core/colours";
import { unfold, unfoldEach } from "../../core/unfolding";
import type { CharacterDef } from "../../data/creature";
import { linear } from "../../fx/room/shapes";
import type { Game, Rect } from "../../game/game";
import { box, rim, roundRect } from "../../hud/kit/paths";
import { writeAbout, writeLines } from "../../hud/text/fitted";
import { extend, G } from "../../namespace";
import { drawChipRow, elementColour, fitText, rarityOf } from "../menu-kit";
import { drawCoverage } from "./coverage-draw";
import { ownForm } from "./faces";
import { cardRect, SLOTS } from "./layout";
import type { TeamAct, TeamButton } from "./team";

type Ctx = CanvasRenderingContext2D;

export interface TeamScreenDrawing {
  drawTeam(ctx: Ctx): void;
}

declare module "../../game/game" {
  interface Game extends TeamScreenDrawing {}
}

/**
 * Height of the lit picture at the top of a card. drawBody uses it twice, for the picture itself
 * and for the end of the fade over its lower edge, so the two stay in line.
 */
const LIGHT_H = 132;
const FOOT = 128;
const NAME_Y = 150;
/** Steps by which each creature's animation runs ahead of the one before it. */
const APART = 40;

/**
 * "back" is left out because drawButton deals with it before it looks here. A new act in TeamAct
 * does not compile until it has a label.
 */
const LABELS: Record<Exclude<TeamAct, "back">, string> = {
  add: "AÑADIR MIRLKIN",
  change: "CAMBIAR",
  remove: "QUITAR",
  lead: "HACER LÍDER",
  chart: "TABLA DE TIPOS",
  dex: "ABRIR MIRLBOOK",
};

function drawButton(ctx: Ctx, game: Game, { r, act, off }: TeamButton, focused: boolean): void {
  // Returning here also narrows the type of act, so that LABELS[act] below is a valid lookup.
  if (act === "back") {
    G.UI.button(ctx, r, "Volver", { kind: focused ? "gold" : "back", r: 9, hover: game.mouseIn(r) });
    return;
  }
  const plain = act === "add" ? "dark" : "flat";
  G.UI.button(ctx, r, LABELS[act], {
    kind: focused && !off ? "gold" : plain,
    hover: !off && game.mouseIn(r),
    enabled: !off,
    size: act === "dex" ? 7 : 6,
    r: 7,
  });
  // The focus may rest on a button that is off, since towards does not look at that. Such a button
  // keeps its plain kind, and this rim is what shows where the focus is.
  if (focused && off) rim(ctx, r.x, r.y, r.w, r.h, 7, G.HUD.rgba(G.HUD.GOLD, 0.6), 1.5);
}

function drawFreePlace(ctx: Ctx, { x, y, w, h }: Rect, slot: number): void {
  const { HUD, UI } = G;
  box(ctx, x, y, w, h, 12, "rgba(26,21,40,.5)");
  // The dashes belong to the context, so without save and restore every later outline would be
  // dashed too.
  ctx.save();
  ctx.setLineDash([8, 7]);
  rim(ctx, x, y, w, h, 12, "#5a5276", 1.5);
  ctx.restore();
  ctx.fillStyle = "#7a7296";
  // The two bars make a plus around one centre: 48 + 40 / 2 and 65 + 6 / 2 both give y + 68.
  ctx.fillRect(x + w / 2 - 3, y + 48, 6, 40);
  ctx.fillRect(x + w / 2 - 20, y + 65, 40, 6);
  HUD.plain(ctx, `HUECO ${slot + 1} LIBRE`, x + w / 2, y + 120, 8, UI.SOFT, "center");
  writeAbout(ctx, "Añade un Mirlkin de otro tipo", x + w / 2, y + 142, 6, w - 24, 2, UI.DIM, "center");
}

function drawBody(ctx: Ctx, { x, y, w, h }: Rect, colour: string, leads: boolean): void {
  const { UI, HUD } = G;
  // The leader's glow spreads beyond the card, so it has to be drawn before the clip below, which
  // would cut it off.
  if (leads) {
    ctx.save();
    ctx.shadowColor = "rgba(255,210,60,.5)";
    ctx.shadowBlur = 16;
    box(ctx, x, y, w, h, 12, UI.BG);
    ctx.restore();
  }
  // The fill, the picture and the fade are plain rectangles; the clip gives them the card's round
  // corners. It is lifted before the rim is drawn.
  ctx.save();
  roundRect(ctx, x, y, w, h, 12);
  ctx.clip();
  ctx.fillStyle = UI.BG;
  ctx.fillRect(x, y, w, h);
  ctx.drawImage(UI.stage(`team|${colour}`, w, LIGHT_H, { col: colour }), x, y);
  // Over the last 20 units of the picture, from 112 to 132, the card's own colour comes in, so
  // that the picture ends without a hard edge.
  ctx.fillStyle = linear(ctx, 0, y + 112, 0, y + LIGHT_H, [0, "rgba(15,11,24,0)"], [1, UI.BG]);
  ctx.fillRect(x, y + 112, w, LIGHT_H - 112);
  ctx.restore();
  rim(ctx, x, y, w, h, 12, leads ? HUD.GOLD : UI.LINE, leads ? 2 : 1);
}

function drawNature(ctx: Ctx, char: CharacterDef, x: number, y: number, colour: string): void {
  const { HUD, T } = G;
  const rarity = rarityOf(char);
  const look = { size: 6, h: 16, pad: 7, r: 4, fg: "#14101e" };
  const icon = (at: Ctx, ix: number, iy: number) => HUD.typeIcon(at, char.elem, ix, iy, 12);
  // Both chips start from the same look. The first replaces its dark ink with one chosen for the
  // element's colour; the second keeps it.
  drawChipRow(ctx, x, y, 6, [
    { ...look, text: HUD.elemName(char.elem).toUpperCase(), bg: colour, fg: inkOn(colour), icon, iconW: 14 },
    { ...look, text: T(rarity.name).toUpperCase(), bg: rarity.color },
  ]);
}

function drawMember(ctx: Ctx, game: Game, char: CharacterDef, rect: Rect, slot: number): void {
  const { UI, HUD } = G;
  const { x, y, w } = rect;
  const colour = elementColour(char.elem);
  const middle = x + w / 2;
  drawBody(ctx, rect, colour, slot === 0);
  const { podY } = UI.altar(ctx, middle, y + FOOT, 3);
  // The phases are 0, 40 and 80 for the three places, so that two members with the same animation
  // do not move in step.
  UI.standOn(ctx, ownForm(game, char), middle, podY, game.frame, { maxH: 72, maxW: 120, maxS: 3, phase: APART * slot });
  const tag = { size: 6, h: 15, pad: 6, r: 4 };
  const number = String(slot + 1);
  // Slots count from 0 and the player's numbers from 1. Slot 0 is the leader, the same rule by
  // which drawBody gets its gold rim.
  if (slot === 0) UI.chip(ctx, x + 10, y + 10, `${number} · ${G.T("LÍDER")}`, { ...tag, bg: UI.GOLD, fg: UI.GOLD_FG });
  else UI.chip(ctx, x + 10, y + 10, number, tag);
  if (!G.Mobile.touchUi()) UI.chip(ctx, x + w - 10, y + 10, `TECLA ${number}`, { ...tag, align: "right" });
  // The name is fitted at size 12, the size it is drawn in; with another size the width check
  // would not hold. A card of 320 leaves it 296.
  HUD.asIs.text(ctx, fitText(ctx, char.name.toUpperCase(), 12, w - 24), middle, y + NAME_Y, 12, "#fff", "center");
  drawNature(ctx, char, middle, y + NAME_Y + 13, colour);
}

function drawFoot(ctx: Ctx, game: Game): void {
  const { UI } = G;
  // Draws the buttons on the cards as well as those below. The index has to come from the same
  // list that updateTeam counts in, or the gold would land on another button.
  game.teamButtons().forEach((button, i) => {
    drawButton(ctx, game, button, i === game.teamFocus);
  });
  // The text starts at 16 and stops 16 before the back button, hence 32 less than that button's x.
  const room = UI.BACK.x - 32;
  // writeLines gives back the height at which the next line goes, which is where the second text
  // starts.
  const next = writeLines(ctx, "El líder empieza la partida.", 16, 537, 5, room, 1, UI.DIM, "left", false);
  writeLines(ctx, "Cambio libre fuera de combate; en combate, cada 8 s.", 16, next, 5, room, 2, UI.DIM, "left", false);
}

function drawTeam(this: Game, ctx: Ctx): void {
  const { HUD, UI, Team } = G;
  const team = Team.chars(this);
  HUD.backdrop(ctx, this.frame, "dark");
  HUD.title(ctx, "Mi equipo", 16, 30, 20, HUD.GOLD, "left");
  const hint = "3 Mirlkin por partida · vida y objetos compartidos · cambias con 1, 2 y 3";
  HUD.plain(ctx, hint, 16 + HUD.measure(ctx, "Mi equipo", 20) + 18, 34, 6, UI.DIM, "left");
  // A place beyond the end of the team has no member there and is drawn as a free one.
  unfoldEach(SLOTS, (slot) => {
    if (team[slot]) drawMember(ctx, this, team[slot], cardRect(slot), slot);
    else drawFreePlace(ctx, cardRect(slot), slot);
  });
  // The buttons are listed last because they lie on top of other parts: the chart button, at 858,
  // 304, is inside the coverage panel, and the others sit on the cards. Drawn earlier, they would
  // be painted over.
  unfold([() => drawCoverage(ctx, this, team), () => drawFoot(ctx, this)]);
}

export function setupTeamScreenDrawing(): void {
  extend<Game, TeamScreenDrawing>(G.Game.prototype, { drawTeam });
}
