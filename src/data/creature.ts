/** What the catalogue and the roster say about a creature. */

export type ElementKey =
  | ("electric" | "fire" | "water" | "grass" | "normal" | "psychic" | "ghost" | "poison" | "bug")
  | ("rock" | "ground" | "flying" | "fighting" | "dark" | "dragon" | "ice" | "steel" | "fairy");

export type RarityKey = "common" | "rare" | "epic" | "legendary";

export type StoneKey = "thunder" | "fire" | "water" | "leaf" | "ice" | "moon" | "sun" | "dawn";

/**
 * A creature's form: its four-digit number, then nothing, "s" for a shiny, "m" for a mega form,
 * "m~1" to "m~6" for a mega form's other looks, or a skin's tag.
 */
export type FormKey = string;

/** Name, primary element, region, evolves from (or ""), class (1 legendary, 2 mythical, 4 baby), total, slug. */
export type DexEntry = [
  name: string,
  elem: ElementKey,
  region: number,
  from: string,
  flags: number,
  total: number,
  slug: string,
];

export interface CharacterDef {
  id: string;
  dex: FormKey;
  name: string;
  elem: ElementKey;
  rarity: RarityKey;
  region: number;
  /** Half hearts. */
  hp: number;
  dmg: number;
  /** Steps between two shots. */
  rate: number;
  shotSpeed: number;
  range: number;
  speed: number;
  luck: number;
  /** The body's radius, where it isn't the usual one. */
  r?: number;
  /** The evolution path, next form first. */
  evo: string[];
  desc: string;
  /** Must be held for the character to be playable; null means always. */
  unlock: string | null;
  gacha?: boolean;
  evoTree?: Record<string, string[]>;
  elem2?: ElementKey;
  hpLock?: boolean;
  passive: string;
  evoByStone?: Partial<Record<StoneKey, string>>;
  unlockText?: string;
  mega?: boolean;
}
