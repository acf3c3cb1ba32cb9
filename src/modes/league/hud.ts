/** The league's strip at the foot of the screen, and arrows to what lies beyond the picture of a tall gym. */
import type { Vector } from "../../core/math";
import type { Game } from "../../game/game";
import { box } from "../../hud/kit/paths";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { badge, hasBadge } from "./badges";
import { type Gym, LIGA } from "./data";
import { drawMedalScreen } from "./medal-screen";
import { extraMoney, leaderMoney, waveMoney } from "./money";
import { drawKeeperOffer } from "./shop";
import { eliteAt, gymAt, type LeagueState, nextKind } from "./state";

type Ctx = CanvasRenderingContext2D;

/**
 * Works for enemies and pickups alike, since it asks only for the dead flag; the dead may still be
 * in the room's lists and must not be counted.
 */
const living = <Thing extends { dead: boolean }>(things: Thing[]): Thing[] => things.filter(({ dead }) => !dead);

const GOLD = "#ffd23c";
const LINE = "#3a3450";
const FOES = "#ff8a8a";
const INVITES = "#7fe07f";
const STRIP_H = 22;
const BADGE = { size: 12, step: 15 };
/**
 * Eight steps less the space after the last badge: 8 * 15 - 3 = 117, as a badge is 12 wide in a
 * step of 15.
 */
const BADGES_W = 8 * BADGE.step - 3;
/** Between badges, text and chip, and at both ends. */
const GAP = 10;
/** Whoever is this near to the picture's edge counts as seen. */
const EDGE = 20;
/** How far the arrow to the coins stands from that to the foes. */
const COINS_ASIDE = 72;

const INVITATIONS = {
  leader: "PISA EL BOTÓN ROJO: EL LÍDER",
  extra: "JEFE EXTRA: BOTÓN MORADO · O LA TRAMPILLA",
};

/**
 * During a fight `wave` is the running wave, in a gap or when idle the last one started, so what
 * comes next is `wave + 1`.
 */
function gymText(game: Game, state: LeagueState, room: Room, { leader }: Gym): string {
  const { phase, wave, gapT, spawnQ } = state;
  const next = `${wave + 1}/${LIGA.WAVES}`;
  switch (phase) {
    case "gap":
      // Steps become seconds at 60 each, rounded up and never below 1: a gapT of 61 shows 2, and 0
      // still shows 1.
      return `OLEADA ${next} EN ${Math.max(1, Math.ceil(gapT / 60))} · BOTÓN = PARAR`;
    case "wave": {
      // Foes still waiting in spawnQ count as left too, or the number would rise while the wave is
      // still coming in.
      const left = room.enemies.filter(({ dead }) => !dead).length + spawnQ.length;
      return `OLEADA ${wave}/${LIGA.WAVES} · QUEDAN ${left}`;
    }
    case "extra":
      return `JEFE EXTRA: ${room.boss?.name.toUpperCase() ?? ""}`;
    case "leader":
      return `LÍDER: ${leader.toUpperCase()} · NIVEL ${game.floorIndex + 1}`;
    case "idle": {
      const kind = nextKind(state);
      // No kind is left once everything in the gym is beaten, so only the trapdoor remains to be
      // named.
      if (!kind) return "BAJA POR LA TRAMPILLA";
      return kind === "wave" ? `PISA EL BOTÓN · OLEADA ${next}` : INVITATIONS[kind];
    }
  }
}

function stripText(game: Game, state: LeagueState, room: Room, gym?: Gym): string {
  if (gym) return gymText(game, state, room, gym);
  const elite = eliteAt(game.floorIndex);
  if (elite) return `CUADRILO · ${elite.name.toUpperCase()}`;
  // The cap keeps the count at 3/3 if champIdx reaches 3; without it the strip would say 4/3.
  return `CAMPEÓN ${LIGA.CHAMP.name.toUpperCase()} · MIRLKIN ${Math.min(3, state.champIdx + 1)}/3`;
}

/** What the running or the next fight pays, and in a pause the one before it; nothing once all are won. */
function prizeText({ floorIndex }: Game, state: LeagueState): string {
  const { phase, wave } = state;
  // Idle is no fight, so the next one is looked up; otherwise the phase itself names the fight,
  // and both "gap" and "wave" fall through to the wave's pay below.
  const kind = phase === "idle" ? nextKind(state) : phase;
  if (!kind) return "";
  if (kind === "leader") return `+${leaderMoney(floorIndex)} $`;
  if (kind === "extra") return `+${extraMoney(floorIndex)} $`;
  // With wave at 3, the idle strip shows the pay of wave 4, while a gap still shows that of wave
  // 3.
  return `+${waveMoney(floorIndex, phase === "idle" ? wave + 1 : wave)} $`;
}

/** What thumbs and the bag's strip leave free of the row: the first and the last x. */
function freeRow({ player }: Game, top: number): [from: number, to: number] {
  const { HUD, Touch, C } = G;
  const bag = player && HUD.itemsStrip(player);
  let from = bag?.h ? bag.x + bag.w + GAP : 0;
  let to = C.W;
  for (const control of Touch.CTRL.filter(({ id }) => Touch.covers(id))) {
    const { x, y, r } = Touch.geo(control);
    // A control matters only if its circle reaches the strip's height; one wholly above or below
    // takes no width.
    if (y + r < top || y - r > top + STRIP_H) continue;
    // The control's centre decides which end it shortens. One at x 60 with radius 40 moves the
    // start to at least 105, and max and min keep the tightest limit of several controls.
    if (x < C.W / 2) from = Math.max(from, x + r + GAP / 2);
    else to = Math.min(to, x - r - GAP / 2);
  }
  return [from, to];
}

function drawStrip(ctx: Ctx, game: Game, state: LeagueState, room: Room): void {
  const { HUD, C } = G;
  const gym = gymAt(game.floorIndex);
  const text = stripText(game, state, room, gym);
  const prize = gym ? prizeText(game, state) : "";
  const textW = HUD.measure(ctx, text, 6);
  // The chip is 14 wider than its text, which is centred in it, so 7 stay free on either side.
  const prizeW = prize ? HUD.measure(ctx, prize, 6) + 14 : 0;
  const top = C.H - 34;
  const middle = top + STRIP_H / 2;
  const [from, to] = freeRow(game, top);
  // The end gap is counted here and the first one too, so the same sum serves a strip without
  // badges.
  const saidW = GAP + textW + (prize ? GAP + prizeW : 0) + GAP;
  const hasBadges = GAP + BADGES_W + saidW <= to - from; // on a phone the words come first
  const isWon = (gym: number): boolean => state.medals.includes(gym);
  // If hasBadge refuses even one gym's badge in the look it needs, won or dim, the whole strip is
  // left out of this picture. A strip without badges doesn't ask.
  if (hasBadges && !LIGA.GYMS.every((_gym, i) => hasBadge(i, !isWon(i)))) return;
  const badgesW = hasBadges ? GAP + BADGES_W : 0;
  const width = badgesW + saidW;
  // Centred on the screen, then pushed into the free row. The inner max keeps the upper limit from
  // falling below the lower: with a row from 100 to 400 and a width of 350, the strip starts at
  // 100 and overruns the right end instead of the left.
  const left = Math.round(G.M.clamp((C.W - width) / 2, from, Math.max(from, to - width)));
  box(ctx, left, top, width, STRIP_H, 11, "rgba(10,8,20,.82)", LINE, 1.5);
  const textX = left + badgesW + GAP;
  if (hasBadges) {
    LIGA.GYMS.forEach((_gym, i) => {
      // Badges are placed by their centre: the gap of 10 plus half a badge gives 16. The last one
      // ends at left + 127, the divider stands at 132 and the text begins at 137.
      badge(ctx, i, left + 16 + BADGE.step * i, middle, BADGE.size, !isWon(i));
    });
    ctx.fillStyle = LINE;
    ctx.fillRect(textX - 5, middle - 6, 1, 12);
  }
  HUD.plain(ctx, text, textX, middle + 1, 6, state.phase === "idle" ? INVITES : GOLD, "left");
  if (!prize) return;
  const prizeX = textX + textW + GAP;
  box(ctx, prizeX, middle - 7, prizeW, 14, 7, "rgba(255,210,60,.16)", "rgba(255,210,60,.6)");
  HUD.plain(ctx, prize, prizeX + prizeW / 2, middle + 1, 6, GOLD, "center");
}

function drawBeyond(ctx: Ctx, { camY, frame }: Game, room: Room): void {
  const { HUD, C } = G;
  // When the world is no taller than the picture, nothing can lie beyond it.
  if (C.WH <= C.H) return;
  const show = (things: Vector[], middle: number, colour: string, sign?: "coin") => {
    // Both limits lie 20 inside the picture: with camY at 100, a thing at y 110 counts as above
    // and one at 130 does not.
    const above = things.filter(({ y }) => y < camY + EDGE).length;
    const below = things.filter(({ y }) => y > camY + C.H - EDGE).length;
    for (const [count, dir, y] of [
      [above, "up", G.Touch.covers("pause") ? 136 : 80], // on a phone news stand lower
      [below, "down", C.H - 76],
    ] as const) {
      if (!count) continue;
      const bobbing = y + 2 * Math.sin(frame / 8);
      HUD.arrow(ctx, middle - 10, bobbing, dir, 5, colour);
      if (sign) HUD.hudIcon(ctx, sign, middle + 10, bobbing);
      // With a sign the number moves from 4 to 24 right of the middle, to leave room for the icon
      // at 10.
      HUD.text(ctx, String(count), middle + (sign ? 24 : 4), bobbing, 9, colour, "left");
    }
  };
  show(living(room.enemies), C.W / 2, FOES);
  const coins = living(room.pickups).filter(({ type }) => type === "coin");
  // Foes and coins may both lie beyond the same edge, so the coins' arrow stands left of the foes'
  // and neither covers the other.
  show(coins, C.W / 2 - COINS_ASIDE, GOLD, "coin");
}

/** The strip asks for a step on the button, which a tall gym may hide at first. */
function drawWayToButton(ctx: Ctx, { camY, frame, floorTitleT }: Game, { phase }: LeagueState, room: Room): void {
  const { HUD, C } = G;
  const button = phase === "idle" ? room.others.find(({ kind }) => kind === "greed") : null;
  // No arrow while the floor's title shows or while the button's centre is inside the picture.
  // Unlike the counts above, this test has no margin.
  if (!button || floorTitleT > 0 || (button.y > camY && button.y < camY + C.H)) return;
  const above = button.y <= camY;
  HUD.arrow(ctx, button.x, (above ? 84 : C.H - 80) + 4 * Math.sin(frame / 8), above ? "up" : "down", 10, INVITES);
}

/**
 * The medal screen comes last because it darkens the whole picture, with the strip, arrows and
 * keeper's offer beneath it. Each part decides for itself whether it shows, so a strip that gives
 * up early doesn't stop the others.
 */
export function drawHud(ctx: Ctx, game: Game): void {
  const { liga: state, room } = game;
  if (!state || !room) return;
  drawStrip(ctx, game, state, room);
  drawBeyond(ctx, game, room);
  drawWayToButton(ctx, game, state, room);
  drawKeeperOffer(ctx, game, state);
  drawMedalScreen(ctx, game, state);
}
