/** The middle of the home menu: who goes down the well, with their mates beside them. */
import { inkOn } from "../../core/colours";
import type { CharacterDef, ElementKey, FormKey } from "../../data/creature";
import { fillEllipse, radial } from "../../fx/room/shapes";
import type { Game } from "../../game/game";
import { box, ellipse } from "../../hud/kit/paths";
import { G } from "../../namespace";
import { clearSize, drawChipRow, elementColour, fitText, rarityOf } from "../menu-kit";
import { ownForm } from "../team/faces";
import { frameOffset, slotRect, stageRect } from "./layout";
import { drawRaisedButton, VIOLET } from "./raised-button";
import { savedRun } from "./saved-run";

type Ctx = CanvasRenderingContext2D;

/**
 * What a place beside the leader needs to be drawn. The leader is put into the same shape for the
 * team button, so that one list serves all its faces.
 */
interface Mate {
  form: FormKey;
  name: string;
  elem: ElementKey;
}

/** From the middle to either side. */
const ASIDE = 145;
/** Below the frame's top. */
const MATES_FOOT = 350;
/**
 * Below the frame's top, like `MATES_FOOT`: where the leader is drawn.
 */
const SHOWCASE = 210;

/** Who a run started now would begin with, or who waits in the saved one. */
function leaderOf(game: Game): CharacterDef {
  const saved = savedRun(game);
  const char = saved && G.charById(saved.char);
  // A saved run whose character is not found counts as none here, and the chosen character stands
  // in.
  if (!saved || !char) return game.selectedChar();
  // A copy, so that the shared definition stays as it is. What the run saved goes over it; an "s"
  // at the end of the saved dex is cut, so "0025s" becomes "0025".
  return { ...char, dex: saved.dex.replace(/s$/, ""), name: saved.name, elem: saved.elem };
}

function matesOf(game: Game): Mate[] {
  const { Sprites, Team } = G;
  const saved = savedRun(game);
  if (saved) {
    // A saved run without a team gives an empty list. Otherwise the member at place `i` is left
    // out: of three members with `i` = 1, the first and the third remain.
    const { m = [], i = 0 } = saved.team ?? {};
    return m
      .filter((_member, place) => place !== i)
      .map(({ dex, elem }) => ({ form: dex, name: Sprites.name(dex), elem }));
  }
  return Team.mates(game).map((char) => ({ form: ownForm(game, char), name: char.name, elem: char.elem }));
}

/**
 * A round light of radius 330, pressed to 0.62 of its height: about 205 up and down. It fades to
 * nothing at its rim, so the corners of the filled square do not show.
 */
function drawGlow(ctx: Ctx, x: number, y: number, colour: string): void {
  ctx.save();
  ctx.translate(x, y);
  ctx.scale(1, 0.62);
  ctx.fillStyle = radial(ctx, 0, 0, 10, 330, [0, G.HUD.rgba(colour, 0.32)], [1, G.HUD.rgba(colour, 0)]);
  ctx.fillRect(-330, -330, 660, 660);
  ctx.restore();
}

function drawMate(ctx: Ctx, mate: Mate, x: number, top: number, frame: number, place: number): void {
  const { UI, HUD, Sprites } = G;
  const { podY } = UI.altar(ctx, x, top + MATES_FOOT, 3);
  Sprites.needIdle(mate.form);
  // The phase differs by 37 between the two places, so that two mates of one form do not move in
  // step.
  const stance = UI.standOn(ctx, mate.form, x, podY, frame, {
    phase: 37 * place,
    maxH: 86,
    maxW: 110,
    maxS: 3,
    alpha: 0.95,
  });
  const name = mate.name.toUpperCase();
  const size = clearSize(ctx, name, 6, 130);
  // The name keeps 10 above the mate's head, but a tall one cannot push it higher than 96 below
  // the frame's top.
  HUD.asIs.text(ctx, fitText(ctx, name, size, 130), x, Math.max(top + 96, stance.top - 10), size, "#fff", "center");
}

/** An altar that asks for company. */
function drawFreePlace(ctx: Ctx, x: number, top: number, frame: number, place: number, hover: boolean): void {
  const { UI, HUD } = G;
  const foot = top + MATES_FOOT;
  UI.altar(ctx, x, foot, 3, { alpha: 0.35 });
  // Swings between 0.5 and 0.8, once in about 126 frames; `place` shifts the two sides against
  // each other.
  const pulse = 0.5 + 0.3 * (0.5 + 0.5 * Math.sin(frame / 20 + place));
  const [left, upper] = [x - 28, foot - 104];
  box(ctx, left, upper, 56, 56, 10, `rgba(140,190,255,${hover ? 0.35 : 0.18})`, `rgba(180,215,255,${pulse})`, 2);
  // Two bars make the plus. Both have their middle at `x` and 28 below `upper`, which is the
  // middle of the box of 56.
  ctx.fillStyle = "#fff";
  ctx.fillRect(x - 3, upper + 14, 6, 28);
  ctx.fillRect(x - 14, upper + 25, 28, 6);
  HUD.text(ctx, "AÑADIR", x, foot - 30, clearSize(ctx, "AÑADIR", 6, 110), "#fff", "center");
}

function drawChips(ctx: Ctx, game: Game, leader: CharacterDef, x: number, y: number, accompanied: boolean): void {
  const { HUD, UI, ELEM } = G;
  // A leader with one element has no `elem2`, and an undefined key must not reach `ELEM` below.
  const elements = [leader.elem, leader.elem2].filter((elem) => elem !== undefined);
  const rarity = rarityOf(leader);
  const look = { size: 8, h: 15, pad: 6, r: 4, fg: "#14101e" };
  drawChipRow(ctx, x, y, 6, [
    ...(accompanied ? [{ ...look, text: "LÍDER", bg: UI.GOLD }] : []),
    ...elements.map((elem) => {
      const bg = ELEM[elem].color;
      // `fg` comes after the spread, so it replaces the dark ink of `look` with one chosen for
      // this background.
      return { ...look, text: HUD.elemName(elem).toUpperCase(), bg, fg: inkOn(bg) };
    }),
    { ...look, text: G.T(rarity.name).toUpperCase(), bg: rarity.color },
    ...(game.wantsShiny(leader) ? [{ ...look, text: "SHINY", bg: UI.CHIP, fg: UI.GOLD }] : []),
  ]);
}

function drawFace(ctx: Ctx, form: FormKey, elem: ElementKey, x: number, y: number): void {
  // The coloured disc has radius 9 and the dark one over it 7.5, which leaves a ring of 1.5 in the
  // element's colour.
  fillEllipse(ctx, elementColour(elem), x, y, 9, 9);
  ellipse(ctx, x, y, 7.5, 7.5);
  ctx.fillStyle = "#17121f";
  ctx.fill();
  ctx.save();
  // Filling keeps the path, so the clip is the dark disc just drawn. Beginning another path before
  // this line would cut the portrait to the wrong shape.
  ctx.clip();
  G.Sprites.drawPortrait(ctx, form.replace(/~\d$/, ""), "Normal", x - 7.5, y - 7.5, 15);
  ctx.restore();
}

function drawTeamButton(ctx: Ctx, team: Mate[], lifted: boolean): void {
  const { HUD } = G;
  const rect = slotRect("team");
  const rise = drawRaisedButton(ctx, rect, VIOLET, lifted);
  // One face is 18 wide and each further one adds 11, as they overlap: three faces take 40. The
  // label gets its size from what they leave.
  const faces = 18 + 11 * (team.length - 1);
  const label = "MI EQUIPO";
  const size = clearSize(ctx, label, 7, rect.w - faces - 24);
  const w = faces + 8 + HUD.measure(ctx, label, size);
  // The face of the button is 2 lower than its rect, hence the 1 less; `rise` carries faces and
  // label along when the button lifts.
  const y = rect.y + rect.h / 2 - 1 + rise;
  const left = rect.x + (rect.w - w) / 2;
  team.forEach(({ form, elem }, i) => {
    drawFace(ctx, form, elem, left + 9 + 11 * i, y);
  });
  HUD.text(ctx, label, left + faces + 8, y + 1, size, lifted ? HUD.GOLD : "#fff");
}

/**
 * Paints from back to front: the glow, then the sides, then the leader, so that the leader lies
 * over the mates. The stage shows two mates at most, while the button gets the whole team.
 */
export function drawHomeTeam(ctx: Ctx, game: Game, frame: number, focused: boolean, hovered: boolean): void {
  const { HUD, Sprites, M } = G;
  const top = frameOffset().y;
  const x = frameOffset().x + G.C.W / 2;
  const leader = leaderOf(game);
  const mates = matesOf(game);
  // An open drop or news panel takes the pointer, so the stage beneath must not light up.
  const onStage = !game.dropOpen && !game.newsOpen && game.mouseIn(stageRect());

  drawGlow(ctx, x, top + 250, elementColour(leader.elem));
  for (const [place, side] of [-1, 1].entries()) {
    const at = x + ASIDE * side;
    if (mates[place]) drawMate(ctx, mates[place], at, top, frame, place);
    else if (!savedRun(game)) drawFreePlace(ctx, at, top, frame, place, onStage);
  }

  const content = Sprites.contentBox(leader.dex);
  // Rounded down to half steps: a content box 60 wide and 64 high allows 2.65, which gives 2.5.
  // The clamp below keeps the scale from 2 to 5, and without a known box it is 4.
  const fit = content ? Math.floor(2 * Math.min(170 / content.h, 230 / content.w)) / 2 : 4;
  game.drawShowcase(ctx, leader, x, top + SHOWCASE, M.clamp(fit, 2, 5), frame);
  HUD.title(ctx, leader.name.toUpperCase(), x, top + 392, 18, "#fff");
  drawChips(ctx, game, leader, x, top + 408, mates.length > 0);
  const team = [{ form: leader.dex, name: leader.name, elem: leader.elem }, ...mates];
  drawTeamButton(ctx, team, focused || hovered || onStage);
}
