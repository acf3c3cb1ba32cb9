/** The world stands still after a leader's fall: the medal, what else was won, who comes next, and whether to go on. */
import { radial } from "../../fx/room/shapes";
import type { Game, Rect } from "../../game/game";
import { box, poly } from "../../hud/kit/paths";
import { clicked, confirmed, hit } from "../../menu/controls";
import { G } from "../../namespace";
import { badge } from "./badges";
import { type Gym, LIGA } from "./data";
import { leaderMoney } from "./money";
import type { LeagueState } from "./state";

type Ctx = CanvasRenderingContext2D;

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

function goOn(_game: Game, state: LeagueState): void {
  state.saveOK = false;
}

/** The run is saved on this floor, for the screen is closed by now. */
function saveAndLeave(game: Game): void {
  const saved = game.saveRun();
  if (saved) G.RunStore.flush(false);
  game.state = "menu";
  const news = saved ? "Liga guardada: sigue desde el menú en el próximo gimnasio" : "No se pudo guardar la partida";
  G.Account.toast(news);
}

const CHOICES: [go: Choice, save: Choice] = [
  { x: 302, y: 430, w: 200, h: 40, text: "CONTINUAR", fill: GOLD, ink: "#2a1a06", act: goOn },
  { x: 522, y: 430, w: 200, h: 40, text: "GUARDAR Y SALIR", fill: "#3a2a12", ink: GOLD, act: saveAndLeave },
];

function choose(game: Game, state: LeagueState, { act }: Choice): void {
  G.Audio.confirm();
  state.medalAt = null;
  act(game, state);
}

export function stepMedalScreen(game: Game, state: LeagueState): void {
  if (state.medalAt === null || game.frame - state.medalAt < SHOWN_ONLY) return;
  if (hit("ArrowLeft", "a")) state.btn = 0;
  if (hit("ArrowRight", "d")) state.btn = 1;
  const pointed = game.hoverIdx(CHOICES);
  if (pointed >= 0) state.btn = pointed ? 1 : 0;
  const pressed = pointed >= 0 && clicked(game, CHOICES[pointed]);
  if (pressed || confirmed()) choose(game, state, CHOICES[state.btn]);
  else if (hit("Escape")) choose(game, state, CHOICES[0]);
}

function drawRays(ctx: Ctx, turn: number, alpha: number): void {
  ctx.save();
  ctx.globalAlpha = alpha;
  ctx.translate(G.C.W / 2, 170);
  ctx.fillStyle = radial(ctx, 0, 0, 30, RAY, [0, "rgba(255,210,60,.4)"], [1, "rgba(255,210,60,0)"]);
  ctx.rotate(turn);
  for (let i = 0; i < 12; i++) {
    poly(ctx, [0, 0], [RAY, -18], [RAY, 18]);
    ctx.fill();
    ctx.rotate(Math.PI / 6);
  }
  ctx.restore();
}

function drawPrizes(ctx: Ctx, floorIndex: number): void {
  const { HUD, Brigand, C } = G;
  const prizes = [
    { label: "MEDALLAS (MONEDA)", value: "+2" },
    { label: "MIRLCOINS", value: `+${leaderMoney(floorIndex)}` },
    { label: "OBJETO DE JEFE", value: "EN LA SALA" },
  ];
  prizes.forEach(({ label, value }, i) => {
    const x = C.W / 2 - 250 + 170 * i;
    const medal = i === 0 && Brigand;
    box(ctx, x, 290, 160, 44, 8, "rgba(26,21,40,.95)", LINE, 1.5);
    if (medal) medal.medal(ctx, x + 18, 312, 18);
    HUD.plain(ctx, label, x + (medal ? 32 : 10), 305, 6, "#9a9aae", "left");
    HUD.plain(ctx, value, x + (medal ? 32 : 10), 322, 10, "#fff", "left");
  });
}

function drawNext(ctx: Ctx, next: Gym | undefined): void {
  const { HUD, BOSSES } = G;
  const x = G.C.W / 2;
  if (!next) {
    HUD.plain(ctx, "SIGUIENTE: ¡LA LIGA MIRLKIN! El Cuadrilo y el Campeón, seguidos.", x, 372, 7, GOLD, "center");
    return;
  }
  const { city, boss, t, weak } = next;
  const good = weak.map((element) => HUD.elemName(element)).join(", ");
  const advice = `Consejo: ${BOSSES[boss].name} es de tipo ${HUD.elemName(t)}; ${good} le van bien.`;
  HUD.plain(ctx, `SIGUIENTE: ${city.toUpperCase()}`, x, 362, 7, GOLD, "center");
  HUD.plain(ctx, advice, x, 382, 7, SOFT, "center");
}

function drawChoices(ctx: Ctx, chosen: number): void {
  CHOICES.forEach(({ x, y, w, h, text, fill, ink }, i) => {
    const on = i === chosen;
    box(ctx, x, y, w, h, 10, on ? fill : "#1a1528", on ? "#fff2b0" : LINE, 2);
    G.HUD.plain(ctx, text, x + w / 2, y + h / 2 + 1, 9, on ? ink : "#dfe2f0", "center");
  });
}

export function drawMedalScreen(ctx: Ctx, game: Game, state: LeagueState): void {
  const { frame, floorIndex } = game;
  const gym = LIGA.GYMS[floorIndex];
  if (state.medalAt === null || !gym) return;
  const { HUD, C } = G;
  const age = frame - state.medalAt;
  const alpha = Math.min(1, age / 20);
  const x = C.W / 2;
  ctx.save();
  ctx.globalAlpha = 0.82 * alpha;
  ctx.fillStyle = "#07050c";
  HUD.fullRect(ctx);
  drawRays(ctx, frame / 120, alpha);
  ctx.globalAlpha = alpha;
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
