/** Which element beats which, and what that means for a creature on a floor. What is shown of it stands in `labels.ts`. */
import type { ElementKey } from "../../data/creature";
import { G } from "../../namespace";
import type { FloorDef } from "../../world/floors/floor";
import type { DamageSource } from "../damage-source";

/**
 * 2 and 0.5 only mark strong and weak here; `mul` turns them into the real factors. A missing
 * defender is neutral.
 */
type Matchups = Partial<Record<ElementKey, 2 | 0.5>>;

export interface ElementShare {
  elem: ElementKey;
  /** 0 to 1. */
  k: number;
}

export interface Verdict {
  text: string;
  col: string;
  fg: string;
  mark: -1 | 0 | 1;
}

export interface ElementRules {
  CHART: Readonly<Record<ElementKey, Matchups>>;
  SUPER: number;
  WEAK: number;
  list(): ElementKey[];
  mul(attacker: ElementKey | null | undefined, defender: ElementKey | null | undefined): number;
  /** Against one or two elements at once. */
  mulDef(attacker: ElementKey | null | undefined, first: ElementKey, second?: ElementKey | null): number;
  /** The elements of a floor's enemies, the most frequent first. */
  floorTypes(floor: FloorDef | null | undefined): ElementShare[];
  /**
   * Average factor of the creature's attacks; with two elements, the mean of both averages.
   */
  offense(elem: ElementKey, floor: FloorDef | null | undefined, second?: ElementKey | null): number;
  /**
   * Average factor of the enemies' attacks on the creature, so a high value is bad for it, unlike
   * in `offense`. Two elements multiply here instead of being averaged.
   */
  defense(elem: ElementKey, floor: FloorDef | null | undefined, second?: ElementKey | null): number;
  verdict(k: number): Verdict;
  fmt(k: number): string;
  strongVs(elem: ElementKey): ElementKey[];
  /** The element of whatever hurt a player. */
  elemOf(source: DamageSource | null | undefined): ElementKey | null;
}

/**
 * Empty here because `labels.ts` merges its own methods into it, which needs an interface and not
 * a type alias.
 */
export interface ElementChart extends ElementRules {}

declare module "../../namespace" {
  interface Namespace {
    Types: ElementChart;
  }
}

const SUPER = 1.5;
const WEAK = 0.67;

/** Nobody is immune: whatever is not strong or weak is neutral. */
function row(strong: ElementKey[], weak: ElementKey[]): Matchups {
  // Weak entries are written last, so an element in both lists would count as weak.
  const matchups: Matchups = {};
  for (const elem of strong) matchups[elem] = 2;
  for (const elem of weak) matchups[elem] = 0.5;
  return matchups;
}

/**
 * Rows are attackers, and the table isn't symmetric: fire is weak against dragon, while dragon is
 * neutral against fire. The record type demands a row for every element.
 */
const CHART: Record<ElementKey, Matchups> = {
  normal: row([], ["rock", "ghost", "steel"]),
  fire: row(["grass", "ice", "bug", "steel"], ["fire", "water", "rock", "dragon"]),
  water: row(["fire", "ground", "rock"], ["water", "grass", "dragon"]),
  electric: row(["water", "flying"], ["electric", "grass", "dragon", "ground"]),
  grass: row(["water", "ground", "rock"], ["fire", "grass", "poison", "flying", "bug", "dragon", "steel"]),
  ice: row(["grass", "ground", "flying", "dragon"], ["fire", "water", "ice", "steel"]),
  fighting: row(["normal", "ice", "rock", "dark", "steel"], ["poison", "flying", "psychic", "bug", "ghost", "fairy"]),
  poison: row(["grass", "fairy"], ["poison", "ground", "rock", "ghost", "steel"]),
  ground: row(["fire", "electric", "poison", "rock", "steel"], ["grass", "bug", "flying"]),
  flying: row(["grass", "fighting", "bug"], ["electric", "rock", "steel"]),
  psychic: row(["fighting", "poison"], ["psychic", "dark", "steel"]),
  bug: row(["grass", "psychic", "dark"], ["fire", "fighting", "poison", "flying", "ghost", "steel", "fairy"]),
  rock: row(["fire", "ice", "flying", "bug"], ["fighting", "ground", "steel"]),
  ghost: row(["psychic", "ghost"], ["dark", "normal"]),
  dragon: row(["dragon"], ["steel", "fairy"]),
  dark: row(["psychic", "ghost"], ["fighting", "dark", "fairy"]),
  steel: row(["ice", "rock", "fairy"], ["fire", "water", "electric", "steel"]),
  fairy: row(["fighting", "dragon", "dark"], ["fire", "poison", "steel"]),
};

/**
 * Keyed by hazard type. A type without an entry, such as scrap, has no element.
 */
const HAZARD_ELEM: Record<string, ElementKey> = {
  gas: "poison",
  acid: "poison",
  fire: "fire",
  lava: "fire",
  bluefire: "fire",
  energy: "electric",
  spore: "grass",
  brush: "grass",
  web: "bug",
  sleep: "psychic",
  water: "water",
  sand: "ground",
};

/**
 * `verdict` hands out these three objects themselves, so callers must not change them.
 */
const GOOD: Verdict = { text: "MUY BUENO", col: "#7fe07f", fg: "#0a2a12", mark: 1 };
const POOR: Verdict = { text: "FLOJO", col: "#ff5a5a", fg: "#2a0608", mark: -1 };
const PLAIN: Verdict = { text: "NORMAL", col: "#c8c8d6", fg: "#1b1528", mark: 0 };

/** Floor id and number of its enemy kinds → the shares. */
const sharesOf = new Map<string, ElementShare[]>();

/**
 * Adds up weights by element and divides by the total. Weights 1 and 3 for two elements give 0.25
 * and 0.75, returned with the larger first.
 */
function countShares(enemies: FloorDef["enemies"]): ElementShare[] {
  const sums = new Map<ElementKey, number>();
  let total = 0;
  for (const [key, weight] of Object.entries(enemies)) {
    const elem = G.ENEMIES[key]?.elem;
    // Skipped before the total grows, so enemies without a known element don't dilute the other
    // shares.
    if (!elem) continue;
    sums.set(elem, (sums.get(elem) ?? 0) + weight);
    total += weight;
  }
  // The fallback to 1 avoids dividing zero by zero when the total is 0.
  return [...sums].map(([elem, sum]) => ({ elem, k: sum / (total || 1) })).sort((a, b) => b.k - a.k);
}

/** What a floor's enemies answer on average; an unknown floor is neutral. */
function average(floor: FloorDef | null | undefined, factor: (elem: ElementKey) => number): number {
  // The shares already add up to 1, so the weighted sum is the average. It is 0 only without
  // shares or with zero weights, and then counts as neutral.
  let sum = 0;
  for (const share of G.Types.floorTypes(floor)) sum += share.k * factor(share.elem);
  return sum || 1;
}

/**
 * Accepts anything: a text such as "player" or a plain `true` has no `elem` and gives null.
 */
function elemIn(thing: unknown): ElementKey | null {
  return (thing as { elem?: ElementKey | null } | null | undefined)?.elem || null; // any of a source's owners may have one
}

const core: ElementRules = {
  CHART,
  SUPER,
  WEAK,

  list: () => Object.keys(G.ELEM) as ElementKey[], // its keys are the elements

  mul(attacker, defender) {
    if (!attacker || !defender) return 1;
    const value = CHART[attacker]?.[defender];
    return value === 2 ? SUPER : value === 0.5 ? WEAK : 1;
  },

  // Multiplies both matchups and keeps the product within 0.45 to 2.25. Weak twice is 0.67 × 0.67
  // = 0.4489, raised to 0.45; strong twice is exactly 2.25.
  mulDef(attacker, first, second) {
    if (!attacker) return 1;
    const { mul } = G.Types;
    return G.M.clamp(mul(attacker, first) * (second ? mul(attacker, second) : 1), 0.45, 2.25);
  },

  floorTypes(floor) {
    if (!floor?.enemies) return [];
    // Takes a floor's weights as fixed: with the same id and the same number of kinds, the shares
    // counted first are returned again.
    const key = `${floor.id}|${Object.keys(floor.enemies).length}`;
    let shares = sharesOf.get(key);
    // The stored array itself is returned, so callers must not sort or change it.
    if (!shares) sharesOf.set(key, (shares = countShares(floor.enemies)));
    return shares;
  },

  // On a floor with 3/4 grass and 1/4 water, fire gets 0.75 × 1.5 + 0.25 × 0.67 = 1.2925, which
  // `verdict` calls good.
  offense(elem, floor, second) {
    const { mul } = G.Types;
    const own = average(floor, (other) => mul(elem, other));
    return second ? (own + average(floor, (other) => mul(second, other))) / 2 : own;
  },

  defense: (elem, floor, second) => average(floor, (other) => G.Types.mulDef(other, elem, second)),

  // Both bounds belong to the outer verdicts: 1.15 is good and 0.9 is poor, while 1.149 is plain.
  verdict: (k) => (k >= 1.15 ? GOOD : k <= 0.9 ? POOR : PLAIN),

  // Two decimals with a comma, so 1.2925 becomes "×1,29".
  fmt: (k) => `×${k.toFixed(2).replace(".", ",")}`,

  strongVs(elem) {
    const matchups = CHART[elem] ?? {};
    return (Object.keys(matchups) as ElementKey[]).filter((other) => matchups[other] === 2); // its keys are elements
  },

  // Hazards go by their type alone. For other sources the first element found wins: its own, then
  // that of the boss, the owner and whatever stood behind it. A blast without an element thus
  // takes that of the enemy who set it off.
  elemOf(source) {
    if (!source || source.kind === "player") return null;
    if (source.kind === "hazard") return HAZARD_ELEM[source.type ?? ""] ?? null;
    return source.elem || elemIn(source.boss) || elemIn(source.owner) || elemIn(source.src);
  },
};

/**
 * Must run before `setupElementLabels`, which extends the object set here. Until then the label
 * methods that the cast promises don't exist.
 */
export function setupElementChart(): void {
  G.Types = core as ElementChart; // the labels add the rest
}
