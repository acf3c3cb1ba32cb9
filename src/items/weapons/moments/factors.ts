/** What weapons and their items make of a player's damage, pace and speed. All of it is read many times a step. */
import type { Player } from "../../../combat/player/player";
import { WEAPON } from "../../../data/item-names";
import { G } from "../../../namespace";
import { roomText } from "../../flags";
import { product, type Share } from "../../moments/stats";
import { type Kind, kindOf } from "../kinds";

/** Shots that pour out are weak; weapons that strike slowly anyway lose less. */
const SOJA: Partial<Record<Kind, number>> = {
  [WEAPON.BLIZZARD]: 0.87,
  [WEAPON.BITE]: 1,
  [WEAPON.SWORD]: 0.73,
  [WEAPON.SNOW]: 1,
  [WEAPON.QUAKE]: 1,
  [WEAPON.ROCKS]: 0.9,
  [WEAPON.BOLT]: 0.8,
};
const SOJA_SHOTS = 0.45;

const DAMAGE: Share[] = [
  ["soja", (player) => SOJA[kindOf(player)] ?? SOJA_SHOTS],
  ["corazon_sagrado", () => 2.3],
  ["polifemo", () => 2],
  ["ojo_muerto", ({ fx }) => 1 + 0.1 * (fx.eye ?? 0)],
  ["corona_on", () => 2],
  ["grillo", () => 1.5],
  ["lust_hit", ({ fx }) => 1 + 0.1 * Math.min(6, fx.lh ?? 0)],
  [null, ({ fx }) => ((fx.auraT ?? 0) > 0 ? 1.5 : 1)],
  ["sed", ({ fx }) => 1 + 0.06 * Math.min(10, fx.lust ?? 0)],
  [null, clawFactor],
];

const DELAY: Share[] = [
  ["corona_osc", ({ hp }) => (hp <= 2 ? 0.67 : 1)],
  ["soja", () => 0.28],
  ["epifora", ({ fx }) => 1 / (1 + Math.min(1, (fx.epi ?? 0) / 240))],
];

const RUSH_SPEED = 1.2;

/** Blood paid in a room counts only there. */
function clawFactor({ fx: { razorN: paid, razorRoom } }: Player): number {
  const { game } = G;
  const counts = paid && game?.room && razorRoom === roomText(game.room, game);
  return counts ? Math.min(2, 1.4 ** paid) : 1;
}

export const dmgMul = (player: Player): number => product(DAMAGE, player);
export const rateMul = (player: Player): number => product(DELAY, player);
export const speedAdd = ({ fx }: Player): number => ((fx.uniT ?? 0) > 0 ? RUSH_SPEED : 0);
