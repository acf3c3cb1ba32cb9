/** The team below the map: who is out, who rests and for how long, and how each would fare on this floor. */
import type { ElementKey } from "../../data/creature";
import type { Game, Rect } from "../../game/game";
import { box, ellipse } from "../../hud/kit/paths";
import { extend, G } from "../../namespace";
import type { FloorDef } from "../../world/floors/floor";
import type { Verdict } from "../elements/chart";
import type { Player } from "../player/player";
import { type MateView, STEPS_A_SECOND, type TeamView } from "./records";
import type { Team } from "./team";

type Ctx = CanvasRenderingContext2D;

export interface TeamPortraits {
  /** The portraits drawn last, with their places in the team. */
  rects: (Rect & { i: number })[];
  drawHud(ctx: Ctx, game: Game): void;
  /** Whether the click was on a portrait: then that one is called. */
  click(game: Game): boolean;
}

declare module "./team" {
  interface Team extends TeamPortraits {}
}

const GOLD = "#ffd23c";
const DARK = "#1b1528";
/**
 * Radii in pixels. `rim` is added outside them, so the creature that is out takes 20 from its
 * centre.
 */
const R = { out: 18, resting: 13, rim: 2 };
const FROM_RIGHT = 26;
const APART = 8;

interface Outlook {
  text: string;
  verdict: Verdict;
}

/**
 * Worked out once for each floor object and pair of elements, and let go with the floor object. A
 * change to a floor's definition after its first drawing would not show here.
 */
const outlooks = new WeakMap<FloorDef, Map<string, Outlook>>();

/** What a pair of elements is worth against this floor's creatures. */
function outlookOf(floor: FloorDef, elem: ElementKey, elem2: ElementKey | null): Outlook {
  let known = outlooks.get(floor);
  if (!known) outlooks.set(floor, (known = new Map()));
  // The order of the elements counts, so a swapped pair has its own entry; a missing second one is
  // written as "null".
  const key = `${elem}|${elem2}`;
  let outlook = known.get(key);
  if (!outlook) {
    // These are called without `G.Types` in front, so none of them may rely on `this`.
    const { offense, fmt, verdict } = G.Types;
    const worth = offense(elem, floor, elem2);
    known.set(key, (outlook = { text: fmt(worth), verdict: verdict(worth) }));
  }
  return outlook;
}

function drawOutlook(ctx: Ctx, game: Game, { elem, elem2 }: Pick<MateView, "elem" | "elem2">, x: number, y: number) {
  if (!game.floorDef || G.Settings.floorCard !== "always") return;
  const { text, verdict } = outlookOf(game.floorDef, elem, elem2);
  const { mark, col, fg } = verdict;
  // No arrow for a mark of 0; above it the arrow points up, below it down.
  const icon = mark
    ? (at: Ctx, ix: number, iy: number) => G.HUD.arrow(at, ix, iy, mark > 0 ? "up" : "down", 3, fg)
    : undefined;
  G.UI.chip(ctx, x, y - 6, text, { align: "right", size: 5, h: 12, pad: 5, bg: col, fg, icon, iconW: 8 });
}

function rimColour(ctx: Ctx, { elem }: MateView, isOut: boolean, y: number, r: number): string | CanvasGradient {
  if (!isOut) return G.HUD.rgba(G.ELEM[elem].color, 0.55);
  const shine = ctx.createLinearGradient(0, y - r, 0, y + r);
  shine.addColorStop(0, GOLD);
  shine.addColorStop(0.5, "#fff2b0");
  shine.addColorStop(1, GOLD);
  return shine;
}

function drawFace(ctx: Ctx, mate: MateView, isOut: boolean, x: number, y: number, r: number): void {
  ellipse(ctx, x, y, r + R.rim, r + R.rim);
  ctx.fillStyle = rimColour(ctx, mate, isOut, y, r + R.rim);
  ctx.fill();
  ellipse(ctx, x, y, r, r);
  ctx.fillStyle = DARK;
  ctx.fill();
  ctx.save();
  // `fill` leaves the path standing, so the inner circle just filled is also what clips the
  // portrait.
  ctx.clip();
  if (!isOut) ctx.globalAlpha *= 0.95;
  G.Sprites.drawPortrait(ctx, mate.dex.replace(/~\d$/, ""), "Normal", x - r, y - r, 2 * r);
  ctx.restore();
}

/** Runs out clockwise from the top. */
function drawRest(ctx: Ctx, seconds: number, x: number, y: number, r: number): void {
  // The rest comes in seconds and is turned back into steps to compare with the full rest, and
  // capped at a whole turn. The wedge starts at the top and covers what is still to wait: with
  // half left, the right half is dark.
  const share = Math.min(1, (seconds * STEPS_A_SECOND) / G.Team.CD);
  ctx.beginPath();
  ctx.moveTo(x, y);
  ctx.arc(x, y, r, -Math.PI / 2, -Math.PI / 2 + share * 2 * Math.PI);
  ctx.closePath();
  ctx.fillStyle = "rgba(10,8,20,.72)";
  ctx.fill();
  G.HUD.asIs.text(ctx, String(seconds), x, y + 1, 9, "#fff", "center");
}

function drawTags(ctx: Ctx, game: Game, mate: MateView, slot: number, isOut: boolean, x: number, y: number, r: number) {
  const { HUD, Level, I18n, Team } = G;
  // Puts the tags on the rim's diagonal: 13 pixels out for the large portrait, 9 for a small one.
  const corner = Math.round(0.72 * r);
  box(ctx, x + corner - 6, y + corner - 6, 12, 12, 3, isOut ? GOLD : "#2a2440", "rgba(10,8,20,.8)");
  HUD.asIs.plain(ctx, Team.KEYS[slot], x + corner + 0.5, y + corner + 1, 6, isOut ? "#2a1a06" : "#fff", "center");
  // Written as a negation so that a missing level, or NaN, is left out like 0.
  if (!Level.on(game) || !(mate.lv > 0)) return;
  const level = `${I18n.is("en") ? "L" : "N"}${mate.lv}`;
  HUD.asIs.text(ctx, level, x - corner, y + r, 5, isOut ? GOLD : "#cfd6f0", "center");
}

/** Answers where its left edge is. */
function drawActiveLabel(ctx: Ctx, right: number, y: number): number {
  const { HUD } = G;
  const w = Math.round(HUD.measure(ctx, "ACTIVO", 6)) + 10;
  box(ctx, right - w, y - 7, w, 14, 5, "rgba(10,8,20,.78)");
  HUD.plain(ctx, "ACTIVO", right - w / 2, y + 1, 6, "#ff9a6a", "center");
  return right - w;
}

function drawTeam(ctx: Ctx, game: Game, { idx, list }: TeamView, top: number): void {
  const x = G.C.W - FROM_RIGHT;
  // Whoever is out comes first, the others keep their order: with slot 1 of three out this is 1,
  // 0, 2. `place` serves the layout alone; keys and rects go by `slot`, or a click would call the
  // wrong creature.
  const order = [idx, ...[...list.keys()].filter((slot) => slot !== idx)];
  let y = top + R.out + R.rim;
  order.forEach((slot, place) => {
    const mate = list[slot];
    const isOut = slot === idx;
    const r = isOut ? R.out : R.resting;
    // `y` is a centre, so it moves by the last radius and the gap, then by the new radius. From a
    // top of 12 the centres are 32, 71 and 105, and the rims stay 4 pixels apart.
    if (place > 0) y += r;
    drawFace(ctx, mate, isOut, x, y, r);
    // The right edge for the outlook's chip, which for the active creature moves on to the left of
    // its label.
    let left = x - r - 6;
    if (isOut) left = drawActiveLabel(ctx, left, y) - 4;
    else if (mate.cd > 0) drawRest(ctx, mate.cd, x, y, r);
    drawOutlook(ctx, game, mate, left, y);
    drawTags(ctx, game, mate, slot, isOut, x, y, r);
    const side = r + R.rim;
    G.Team.rects.push({ x: x - side, y: y - side, w: 2 * side, h: 2 * side, i: slot });
    y += r + APART;
  });
}

function drawAlone(ctx: Ctx, game: Game, player: Player, top: number): void {
  if (game.state === "play") drawOutlook(ctx, game, player, G.C.W - 8, top + 6);
}

export function setupTeamPortraits(): void {
  extend<Team, TeamPortraits>(G.Team, {
    rects: [],

    drawHud(ctx, game) {
      // Emptied before the early returns, so that a click cannot find portraits from an earlier
      // drawing when no team is drawn now.
      G.Team.rects = [];
      const { player } = game;
      if (!player) return;
      const top = 8 + (G.Settings.minimap ? (G.HUD.mmBottom ?? 4) : 4);
      const view = G.Team.view(player);
      if (view && view.list.length > 1) drawTeam(ctx, game, view, top);
      else drawAlone(ctx, game, player, top);
    },

    click(game) {
      // Goes by the places of the last drawing, hence `drawHud` has to have run before a click can
      // hit anything.
      const portrait = game.state === "play" ? G.Team.rects.find((rect) => game.mouseIn(rect)) : undefined;
      if (!portrait) return false;
      // Leaves the key of that slot as a request; the change itself is not made here.
      G.Team.pend = G.Team.KEYS[portrait.i];
      return true;
    },
  });
}
