/** The elements, and the catalogue of all creatures as the rest of the game reads it. */
import { G } from "../namespace";
import type { DexEntry, ElementKey, FormKey } from "./creature";
import { CREATURES, FLYERS, REGION_NAMES } from "./creatures";

export interface ElementColours {
  color: string;
  glow: string;
}

declare module "../namespace" {
  interface Namespace {
    /** In the order in which every list and every seeded pick goes through the elements. */
    ELEM: Record<ElementKey, ElementColours>;
    /** By four-digit number. Enumerates the numbers from 1000 on first. */
    DEX: Record<string, DexEntry>;
    DEX_REGIONS: string[];
    /** The same list, by the name that screens read. */
    REGIONS: string[];
    /** The second elements, by number. */
    TYPE2: Record<string, ElementKey>;
    /** Whole numbers of the creatures that leave no footprints. */
    FLYERS: Set<number>;
    /** The primary element of a plain or shiny form. */
    elemOfDex(form: FormKey): ElementKey | null;
    /** The first element of a plain or shiny form that isn't the given one. */
    elem2OfDex(form: FormKey, elem: ElementKey): ElementKey | null;
    /** The creature's shiny form, or the plain one where there is none. */
    shinyDexOf(number: FormKey): FormKey;
  }
}

const ELEM: Record<ElementKey, ElementColours> = {
  electric: { color: "#ffe44d", glow: "#fff6b0" },
  fire: { color: "#ff7a33", glow: "#ffd0a0" },
  water: { color: "#4fb3ff", glow: "#c8e8ff" },
  grass: { color: "#6fdc5a", glow: "#d4ffc8" },
  normal: { color: "#f0e6d2", glow: "#ffffff" },
  psychic: { color: "#f27bd0", glow: "#ffd2f3" },
  ghost: { color: "#8e6cff", glow: "#d0c4ff" },
  poison: { color: "#b45cf0", glow: "#e8c8ff" },
  bug: { color: "#b8d24a", glow: "#eeffb0" },
  rock: { color: "#b89a6a", glow: "#eadcc0" },
  ground: { color: "#d9b06a", glow: "#f7e8c8" },
  flying: { color: "#b0c8ff", glow: "#eef2ff" },
  fighting: { color: "#d8613c", glow: "#ffc8b0" },
  dark: { color: "#5a4a6a", glow: "#b0a0c0" },
  dragon: { color: "#7a5cff", glow: "#cfc0ff" },
  ice: { color: "#9ae8f0", glow: "#e8fcff" },
  steel: { color: "#b8c4d4", glow: "#eef2fa" },
  fairy: { color: "#ff9ad8", glow: "#ffe2f4" },
};

/** These fight with their second element first. */
const FIGHTS_AS = new Map<string, ElementKey>([
  ["0013", "poison"],
  ["0014", "poison"],
  ["0048", "poison"],
  ["0138", "water"],
  ["0139", "water"],
]);

const PLAIN_OR_SHINY = /^\d{4}s?$/;

/** Keys come from peers and saves too: "constructor" must name no creature. */
function table<Value>(entries: [number: string, value: Value][]): Record<string, Value> {
  return Object.assign(Object.create(null), Object.fromEntries(entries));
}

export function setupDex(): void {
  G.ELEM = ELEM;
  G.DEX_REGIONS = REGION_NAMES;
  G.REGIONS = G.DEX_REGIONS;
  G.FLYERS = FLYERS;
  G.DEX = table(
    CREATURES.map(({ number, name, elem, region, from, flags, total, slug }) => [
      number,
      [name, elem, region, from, flags, total, slug],
    ]),
  );
  G.TYPE2 = table(CREATURES.flatMap(({ number, elem2 }) => (elem2 ? [[number, elem2]] : [])));

  G.elemOfDex = (form) => {
    if (!PLAIN_OR_SHINY.test(form)) return null;
    const number = form.slice(0, 4);
    return FIGHTS_AS.get(number) ?? G.DEX[number]?.[1] ?? null;
  };

  G.elem2OfDex = (form, elem) => {
    if (!PLAIN_OR_SHINY.test(form)) return null;
    const number = form.slice(0, 4);
    return [G.DEX[number]?.[1], G.TYPE2[number]].find((own) => own && own !== elem) ?? null;
  };

  G.shinyDexOf = (number) => (`${number}s` in G.Sprites.manifest ? `${number}s` : number);
}
