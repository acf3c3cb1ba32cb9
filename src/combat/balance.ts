/** The balance of fighting: limits, diminishing returns, and what a shiny creature does better. */
import type { CharacterDef } from "../data/creature";
import type { ItemDef } from "../data/item-def";
import { G, set } from "../namespace";
import type { Player } from "./player/player";

export interface DiminishingReturns {
  /** Breakpoints of the damage bonus and of the fire-rate bonus. */
  dmgA: number;
  dmgB: number;
  dmgC: number;
  rateA: number;
  rateB: number;
  /** From here on damage factors count a quarter, up to the top. */
  dmgMulMax: number;
  dmgMulTop: number;
  /** Most maximum health, in half hearts. */
  maxHp: number;
  luckSoft: number;
  luckK: number;
  /** Offensive items from which damage decays, and how fast; then a second stage. */
  itemsFrom: number;
  itemsLambda: number;
  itemsFrom2: number;
  itemsLambda2: number;
  /** The steps in which repeated small heals give back at most this share of maximum health. */
  healWin: number;
  healFrac: number;
  /** Counts a bonus in full up to `a`, by half up to `b`, by a quarter up to `c`, then hardly. */
  dr(x: number, a: number, b: number, c?: number): number;
  mulDr(factor: number): number;
  isOffensive(item: ItemDef | null | undefined): boolean;
  /** The damage factor of whoever carries very many offensive items. */
  itemK(player: Player | null | undefined): number;
  offCount(player: Player | null | undefined): number;
  healCap(player: Player): number;
}

export interface ShinyFactors {
  dmg: number;
  rate: number;
  speed: number;
  /** Added, while the others multiply. */
  luck: number;
  focus: "dmg" | "rate" | "speed";
}

/** What `itemK` remembers on the player: item count, factor and offensive count. */
export interface ItemCount {
  n: number;
  k: number;
  off: number;
}

declare module "../namespace" {
  interface Namespace {
    NERF: DiminishingReturns;
    /** What a creature of one element adds to its element's chances. */
    PURE_K: number;
    /** Difficulty floor from which rewards offer a choice of two. */
    CHOICE_FROM: number;
    FAM_CAP: number;
    FAM_MAX: number;
    ITEM_CAP: number;
    /** Most live player shots in a room. */
    MAX_PSHOTS: number;
    SHINY: Pick<ShinyFactors, "dmg" | "rate" | "speed">;
    RANGE_BONUS: number;
    shinyK(player: Player): ShinyFactors;
  }
}

/** Bombs and keys that one player carries at most, and soul hearts in half hearts. */
export const MOST = { carried: 99, soul: 12 };

const NOT_OFFENSIVE = new Set<string | undefined>(["defense", "utility", "evo"]);

const NERF: DiminishingReturns = {
  dmgA: 3,
  dmgB: 8,
  dmgC: 40,
  rateA: 3,
  rateB: 7,
  dmgMulMax: 2.3,
  dmgMulTop: 3,
  maxHp: 24,
  luckSoft: 10,
  luckK: 0.25,
  itemsFrom: 130,
  itemsLambda: 0.022,
  itemsFrom2: 1e9,
  itemsLambda2: 0,
  healWin: 600,
  healFrac: 0.3,

  dr(x, a, b, c = Number.POSITIVE_INFINITY) {
    const full = Math.min(x, a);
    const half = Math.max(0, Math.min(x, b) - a) / 2;
    const quarter = Math.max(0, Math.min(x, c) - b) / 4;
    return full + half + quarter + Math.max(0, x - c) * 0.05;
  },

  mulDr: (factor) =>
    factor <= NERF.dmgMulMax ? factor : Math.min(NERF.dmgMulTop, NERF.dmgMulMax + 0.25 * (factor - NERF.dmgMulMax)),

  isOffensive: (item) => Boolean(item) && !NOT_OFFENSIVE.has(G.itemCat(item!)),

  itemK(player) {
    if (!player?.items) return 1;
    const cache = (player._itemK ??= { n: -1, k: 1, off: 0 });
    if (cache.n === player.items.length) return cache.k;
    cache.n = player.items.length;
    cache.off = player.items.filter((id) => NERF.isOffensive(G.itemById(id))).length;
    const excess = cache.off - NERF.itemsFrom;
    const excess2 = Math.max(0, cache.off - NERF.itemsFrom2);
    cache.k = excess <= 0 ? 1 : Math.max(0.0005, Math.exp(-NERF.itemsLambda * excess - NERF.itemsLambda2 * excess2));
    return cache.k;
  },

  offCount(player) {
    NERF.itemK(player);
    return player?._itemK?.off ?? 0;
  },

  healCap: (player) => Math.max(4, Math.round(player.maxHp * NERF.healFrac)),
};

const SHINY = { dmg: 1.06, rate: 0.94, speed: 1.03 };

/** One record a character: every reading of a stat asks for it. */
const shinyFactors = new WeakMap<CharacterDef, ShinyFactors>();

function average(key: "dmg" | "rate" | "speed"): number {
  const rows = G.CHARACTERS.filter((char) => char.dmg && char.rate && char.speed);
  return rows.reduce((sum, char) => sum + char[key], 0) / rows.length;
}

/** The stat in which it stands out most. */
function focusOf(char: CharacterDef): ShinyFactors["focus"] {
  const dmg = char.dmg ? char.dmg / average("dmg") : 1;
  const rate = char.rate ? average("rate") / char.rate : 1;
  const speed = char.speed ? char.speed / average("speed") : 1;
  if (dmg >= rate && dmg >= speed) return "dmg";
  return rate >= speed ? "rate" : "speed";
}

/** Twice the bonus on the stat in which the creature is best. */
function factorsOf(char: CharacterDef): ShinyFactors {
  const focus = focusOf(char);
  const factor = (key: ShinyFactors["focus"]) => (key === focus ? 2 * SHINY[key] - 1 : SHINY[key]);
  return { dmg: factor("dmg"), rate: factor("rate"), speed: factor("speed"), luck: 1, focus };
}

function shinyK({ char }: Player): ShinyFactors {
  let factors = shinyFactors.get(char);
  if (!factors) shinyFactors.set(char, (factors = factorsOf(char)));
  return factors;
}

export function setupBalance(): void {
  set(G, { NERF, SHINY, shinyK, PURE_K: 1.5, CHOICE_FROM: 5, RANGE_BONUS: 50 });
  set(G, { FAM_CAP: 3, FAM_MAX: 6, ITEM_CAP: 100, MAX_PSHOTS: 450 });
}
