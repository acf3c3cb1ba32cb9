/** How creatures evolve into each other, and how rare that makes them. Only creatures that have been drawn count. */
import { G } from "../namespace";
import type { RarityKey } from "./creature";
import { LEGENDARY, MYTHICAL } from "./creatures/creature-row";

export interface Rarity {
  name: string;
  color: string;
  stars: number;
  /** What the stats follow from. */
  power: number;
}

declare module "../namespace" {
  interface Namespace {
    /** From the most common to the rarest. */
    RARITY: Record<RarityKey, Rarity>;
  }
}

export const RARITY: Record<RarityKey, Rarity> = {
  common: { name: "Común", color: "#b8b8c8", stars: 1, power: 0 },
  rare: { name: "Raro", color: "#4fb3ff", stars: 2, power: 1 },
  epic: { name: "Épico", color: "#c878ff", stars: 3, power: 2 },
  legendary: { name: "Legendario", color: "#ffd23c", stars: 4, power: 3 },
};

const ALWAYS_LEGENDARY = new Set(["0150", "0151"]);
const ALWAYS_EPIC = new Set([
  "0148", "0123", "0127", "0125", "0126", "0095", "0113", "0477", "0059",
  "0134", "0135", "0136", "0470", "0471", "0196", "0197", "0700",
]);
const EPIC_TOTAL = 570;

export interface Family {
  /** What a creature can become, in the order in which forms are offered. */
  children(number: string): string[];
  rarity(number: string): RarityKey;
}

/** Reads the sprite manifest as it is at this moment. */
export function readFamilies(): Family {
  const present = (number: string) => number in G.DEX && number in G.Sprites.manifest;
  const evolutions = new Map<string, string[]>();
  const grades = new Map<string, RarityKey>();

  const parent = (number: string): string | null => {
    const from = G.DEX[number][3];
    return from && present(from) ? from : null;
  };
  for (const number of Object.keys(G.DEX)) {
    const from = present(number) && parent(number);
    if (from) evolutions.set(from, [...(evolutions.get(from) ?? []), number]);
  }

  const children = (number: string): string[] => evolutions.get(number) ?? [];
  const depth = (number: string): number => {
    const from = parent(number);
    return from ? depth(from) + 1 : 0;
  };

  function ownRarity(number: string): RarityKey {
    const [, , , , flags, total] = G.DEX[number];
    if (ALWAYS_LEGENDARY.has(number) || flags & (LEGENDARY | MYTHICAL)) return "legendary";
    if (ALWAYS_EPIC.has(number) || total >= EPIC_TOTAL) return "epic";
    const stage = depth(number);
    if (stage >= 2) return "epic";
    return stage === 0 && children(number).length ? "common" : "rare";
  }

  /** Nobody is less than what it comes from. */
  function grade(number: string): RarityKey {
    const own = ownRarity(number);
    const from = parent(number);
    if (!from || ALWAYS_LEGENDARY.has(number)) return own;
    const inherited = rarity(from);
    return RARITY[inherited].power > RARITY[own].power ? inherited : own;
  }

  function rarity(number: string): RarityKey {
    const found = grades.get(number) ?? grade(number);
    grades.set(number, found);
    return found;
  }

  return { children, rarity };
}
