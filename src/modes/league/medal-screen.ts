/** The world stands still after a leader's fall: the medal, what else was won, who comes next, and whether to go on. */
import { radial } from "../../fx/room/shapes";
import { clickedOn, type Game, type Rect } from "../../game/game";
import { LEAGUE } from "../../game/role-names";
import { box, poly } from "../../hud/kit/paths";
import { writeLines, writeSaid } from "../../hud/text/fitted";
import { confirmed, hit } from "../../menu/controls";
import { G } from "../../namespace";
import { badge } from "./badges";
import { type Gym, LIGA } from "./data";
import { leaderMoney } from "./money";
import type { LeagueState } from "./state";

type Ctx = CanvasRenderingContext2D;

/**
 * A button with its place and its colours when chosen. Its act runs after the screen has closed.
 */
interface Choice extends Rect {
  text: string;
  fill: string;
  ink: string;
  act(game: Game, state: LeagueState): void;
}

/** Steps in which the screen only shows, so that no shot at the leader chooses. */
const SHOWN_ONLY = 40;
const GOLD = "#ffd23c";
const RAY = 260;
const LINE = "#3a3450";
const SOFT = "#c8c8d4";
/** Of the lines about what comes next. */
const MOST_W = 900;

/** So that a text fits on one line. */
const sizeFor = (ctx: Ctx, text: string, size: number, width: number): number =>
  G.HUD.fitLines(ctx, text, size, width, 1).size;

function goOn(_game: Game, state: LeagueState): void {
  state.saveOK = false;
}

function saveAndLeave(game: Game): void {
  // If saving fails the screen is already closed, so play simply goes on after the message and the
  // sound.
  if (game.saveAndLeave("Liga guardada: sigue desde el menú en este gimnasio")) return;
  game.toast("No se pudo guardar la partida");
  G.Audio.error();
}

/**
 * The order matters: state.btn is an index into this pair, and Escape takes the first. The buttons
 * span 302 to 502 and 522 to 722, with 20 between them.
 */
const CHOICES: [go: Choice, save: Choice] = [
  { x: 302, y: 430, w: 200, h: 40, text: "CONTINUAR", fill: GOLD, ink: "#2a1a06", act: goOn },
  { x: 522, y: 430, w: 200, h: 40, text: "GUARDAR Y SALIR", fill: "#3a2a12", ink: GOLD, act: saveAndLeave },
];

function choose(game: Game, state: LeagueState, { act }: Choice): void {
  G.Audio.confirm();
  // Closed before the act, because the act may save the run, and a save should not hold an open
  // medal screen.
  state.medalAt = null;
  act(game, state);
}

export function stepMedalScreen(game: Game, state: LeagueState): void {
  // The buttons are drawn from the same age on, so nothing can be chosen before it is visible.
  if (state.medalAt === null || game.frame - state.medalAt < SHOWN_ONLY) return;
  if (hit("ArrowLeft", "a")) state.btn = 0;
  if (hit("ArrowRight", "d")) state.btn = 1;
  const pointed = game.hoverIdx(CHOICES);
  // The pointer comes after the arrow keys, so while it rests on a button it overrules them in
  // every step; off the buttons the index is negative and the keys' choice stays.
  if (pointed >= 0) state.btn = pointed ? 1 : 0;
  const pressed = pointed >= 0 && clickedOn(game, CHOICES[pointed]);
  // Confirming takes the marked button, whereas Escape goes on without saving whichever is marked.
  if (pressed || confirmed()) choose(game, state, CHOICES[state.btn]);
  else if (hit("Escape")) choose(game, state, CHOICES[0]);
}

function drawRays(ctx: Ctx, turn: number, alpha: number): void {
  ctx.save();
  ctx.globalAlpha = alpha;
  ctx.translate(G.C.W / 2, 170);
  // Set after the move to the centre, so the glow fades outwards from where the rays meet and is
  // gone at their tips.
  ctx.fillStyle = radial(ctx, 0, 0, 30, RAY, [0, "rgba(255,210,60,.4)"], [1, "rgba(255,210,60,0)"]);
  ctx.rotate(turn);
  for (let i = 0; i < 12; i++) {
    poly(ctx, [0, 0], [RAY, -18], [RAY, 18]);
    ctx.fill();
    // Twelve turns of 30 degrees close the circle. Each ray is about 8 degrees wide, which leaves
    // some 22 between neighbours.
    ctx.rotate(Math.PI / 6);
  }
  ctx.restore();
}

function drawPrizes(ctx: Ctx, floorIndex: number): void {
  const { HUD, Brigand, C } = G;
  const prizes = [
    { label: "MEDALLAS (MONEDA)", short: G.I18n.tc("Medallas", "Medallas·moneda"), value: "+2" },
    { label: "MIRLCOINS", value: `+${leaderMoney(floorIndex)}` },
    { label: "OBJETO DE JEFE", value: "EN LA SALA" },
  ];
  prizes.forEach(({ label, short, value }, i) => {
    // Three boxes of 160 with 10 between them make 500, so starting 250 left of the middle centres
    // the row.
    const x = C.W / 2 - 250 + 170 * i;
    const medal = i === 0 && Brigand;
    box(ctx, x, 290, 160, 44, 8, "rgba(26,21,40,.95)", LINE, 1.5);
    // The icon needs G.Brigand; without it the first box is laid out like the others, its text at
    // 10 instead of 32.
    if (medal) medal.medal(ctx, x + 18, 312, 18);
    const left = medal ? 32 : 10;
    const room = 158 - left;
    // Only the first prize has a short name, used when the long one is wider than the room beside
    // the icon, 158 - 32 = 126.
    const said = short && HUD.measure(ctx, label, 6) > room ? short : G.T(label);
    writeSaid(ctx, said.toUpperCase(), x + left, 305, 6, room, "#9a9aae", "left", false);
    writeLines(ctx, value, x + left, 322, 10, room, 1, "#fff", "left", false);
  });
}

function drawNext(ctx: Ctx, next: Gym | undefined): void {
  const { HUD, BOSSES } = G;
  const x = G.C.W / 2;
  // After the eighth gym there is no next one, so the elite and the champion are announced
  // instead.
  if (!next) {
    const end = `SIGUIENTE: ¡LA ${LEAGUE.name.toUpperCase()}! El Cuadrilo y el Campeón, seguidos.`;
    HUD.plain(ctx, end, x, 372, sizeFor(ctx, end, 7, MOST_W), GOLD, "center");
    return;
  }
  const { city, boss, t, weak } = next;
  const good = weak.map((element) => HUD.elemName(element)).join(", ");
  // The length depends on the boss's name and on how many elements are listed, so the size is
  // fitted to the width below.
  const advice = `Consejo: ${BOSSES[boss].name} es de tipo ${HUD.elemName(t)}; ${good} le van bien.`;
  HUD.plain(ctx, `SIGUIENTE: ${city.toUpperCase()}`, x, 362, 7, GOLD, "center");
  HUD.plain(ctx, advice, x, 382, sizeFor(ctx, advice, 7, MOST_W), SOFT, "center");
}

function drawChoices(ctx: Ctx, chosen: number): void {
  CHOICES.forEach(({ x, y, w, h, text, fill, ink }, i) => {
    const on = i === chosen;
    box(ctx, x, y, w, h, 10, on ? fill : "#1a1528", on ? "#fff2b0" : LINE, 2);
    const size = sizeFor(ctx, text, 9, w - 12);
    G.HUD.plain(ctx, text, x + w / 2, y + h / 2 + 1, size, on ? ink : "#dfe2f0", "center");
  });
}

export function drawMedalScreen(ctx: Ctx, game: Game, state: LeagueState): void {
  const { frame, floorIndex } = game;
  const gym = LIGA.GYMS[floorIndex];
  // The HUD calls this for every picture, so it leaves at once unless a medal is being shown on a
  // gym's floor.
  if (state.medalAt === null || !gym) return;
  const { HUD, C } = G;
  const age = frame - state.medalAt;
  // Everything fades in over 20 steps: at age 10 alpha is 0.5 and the dark ground 0.41.
  const alpha = Math.min(1, age / 20);
  const x = C.W / 2;
  ctx.save();
  ctx.globalAlpha = 0.82 * alpha;
  ctx.fillStyle = "#07050c";
  HUD.fullRect(ctx);
  drawRays(ctx, frame / 120, alpha);
  // Needed again after the rays, whose restore brings back the ground's weaker alpha.
  ctx.globalAlpha = alpha;
  // The badge grows from 0.6 to full size in 18 steps: at age 9 the factor is 0.8, which gives
  // 76.8 of 96.
  const grown = 0.6 + 0.4 * Math.min(1, age / 18);
  badge(ctx, floorIndex, x, 160 + Math.round(2 * Math.sin(frame / 14)), 96 * grown);
  HUD.text(ctx, `¡MEDALLA ${gym.medal.toUpperCase()}!`, x, 240, 18, GOLD, "center");
  const beaten = `Has vencido al líder de ${gym.city} · ${floorIndex + 1} de 8`;
  HUD.plain(ctx, beaten, x, 268, 8, "#d8d8e4", "center");
  drawPrizes(ctx, floorIndex);
  drawNext(ctx, LIGA.GYMS[floorIndex + 1]);
  if (age >= SHOWN_ONLY) drawChoices(ctx, state.btn);
  ctx.restore();
}
