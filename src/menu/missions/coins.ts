/** The moment in which a mission is paid: the reward rises from its card, and its coins fly over to the balance. */
import { rim } from "../../hud/kit/paths";
import { G } from "../../namespace";
import { drawRays } from "../gacha/lights";
import { BALANCE } from "./layout";
import type { MissionPop } from "./missions";

type Ctx = CanvasRenderingContext2D;

export const POP_STEPS = 60;
const RISE = 40;

const COINS = 9;
/** Steps from one coin to the next, and each one's way. */
const APART = 2;
const WAY = 32;
/** How far they leap apart first. */
const LEAP = { x: 70, y: 46 };
/** Where the balance shows its coin. */
const PURSE = { x: BALANCE.x - 76, y: BALANCE.y };

const wayOf = (t: number, coin: number): number => G.M.clamp((t - APART * coin) / WAY, 0, 1);

/** The share of a reward that has reached the balance. */
function landed(t: number): number {
  if (G.Settings.reduceMotion) return 1;
  return Array.from({ length: COINS }, (_, coin) => wayOf(t, coin)).filter((way) => way === 1).length / COINS;
}

/** The balance as its coins arrive. */
export const risingBalance = (balance: number, pops: MissionPop[]): number =>
  balance - pops.reduce((sum, { t, reward }) => sum + Math.round(reward * (1 - landed(t))), 0);

/** 1 when a coin has just arrived, then fading. */
export function purseGlow(pops: MissionPop[]): number {
  if (G.Settings.reduceMotion) return 0;
  const since = (t: number) => t - WAY - APART * Math.round(COINS * landed(t) - 1);
  return Math.max(0, ...pops.map(({ t }) => (landed(t) && t >= WAY ? 1 - since(t) / 12 : 0)));
}

function drawCoin(ctx: Ctx, x: number, y: number, coin: number, way: number): void {
  if (way === 0 || way === 1) return;
  const angle = (coin / COINS) * 2 * Math.PI;
  const out = G.HUD.easeOut(3 * way);
  const home = way ** 3;
  const from = { x: x + LEAP.x * Math.cos(angle) * out, y: y + LEAP.y * Math.sin(angle) * out };
  G.GachaIcons.ficha(ctx, from.x + (PURSE.x - from.x) * home, from.y + (PURSE.y - from.y) * home, 8);
}

/** A ring of light runs out from the card that was paid. */
function drawFlash(ctx: Ctx, { card: { x, y, w, h }, t }: MissionPop): void {
  const age = Math.min(1, t / 24);
  const out = 10 * G.HUD.easeOut(age);
  rim(ctx, x - out, y - out, w + 2 * out, h + 2 * out, 12 + out, G.HUD.rgba(G.HUD.GOLD, 1 - age), 4 - 3 * age);
}

export function drawPop(ctx: Ctx, pop: MissionPop): void {
  const { HUD, GachaIcons, Settings } = G;
  const { x, y, t, text } = pop;
  const age = t / POP_STEPS;
  if (!Settings.reduceMotion) {
    drawFlash(ctx, pop);
    drawRays(ctx, x, y, 150, HUD.GOLD, 4 * t, 1 - 2 * age);
    for (let coin = 0; coin < COINS; coin++) drawCoin(ctx, x, y, coin, wayOf(t, coin));
  }
  ctx.save();
  ctx.globalAlpha = Math.min(1, 2 - 2 * age);
  const top = y - RISE * HUD.easeOut(age);
  GachaIcons.ficha(ctx, x - 24, top, 12);
  HUD.asIs.title(ctx, text, x - 8, top + 1, 14, HUD.GOLD, "left", "#2a1606", 4);
  ctx.restore();
}
