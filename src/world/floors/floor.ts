/** What a floor is: its rooms, creatures, looks and rules. Records are shared and never copied on return. */
import type { ElementKey } from "../../data/creature";
import type { RuleKey } from "../zones/rules";

export type PaletteColour =
  | ("floor" | "floor2" | "floorDark" | "floorLight" | "line" | "wall" | "wallTop" | "wallDark" | "wallLight")
  | ("mortar" | "rock" | "rockDark" | "rockLight" | "door" | "accent" | "decor1" | "decor2");

/** `water` is missing on some floors; painters fall back to `decor2`. */
export type Palette = Record<PaletteColour, string> & { water?: string };

export type DecorKind =
  | ("leaf" | "mushroom" | "flower" | "pebble" | "puddle" | "moss" | "bones" | "skull")
  | ("shard" | "candle" | "cobweb" | "stain" | "rune" | "grate" | "bottle" | "glow");

export type FloorTexture = "grass" | "stone" | "planks" | "carpet" | "crystal";
export type RockLook = "stump" | "stone" | "grave" | "crate" | "crystal";
export type FixtureKind = "torch" | "candle" | "ember" | "crystal" | "mushroom" | "hearth" | "lantern";

export interface DecoSpec {
  floor: FloorTexture;
  rock: RockLook;
  /** A kind listed twice is drawn twice as often. */
  props: DecorKind[];
  cobwebs?: boolean;
  tufts?: boolean;
}

export interface LightSpec {
  /** Darkness of the room, 0 to 1. */
  ambient?: number;
  color?: string;
  /** Radius of the light around the player. */
  player?: number;
  sconce?: FixtureKind;
  col?: string;
  flick?: number;
  particles?: string | null;
  rays?: boolean;
}

/** What decides the look of a room: the floor's, or a deal room's own skin. */
export interface RoomLook {
  pal: Palette;
  deco: DecoSpec;
  light: LightSpec;
}

/** The five base kinds, in the order of their numbers. */
export type KindId = "bosque" | "cueva" | "torre" | "mansion" | "celeste";

export type ZoneRule = ("ventisca" | "viento" | "lava" | "esporas" | "apagon" | "oscuridad" | "mezcla") | "vacio";

export type CurseKey = "niebla" | "laberinto" | "perdido" | "glyphling";

export interface FloorDef extends RoomLook {
  /** The base kind's id, then "-" and what makes it this floor: music, ambience and arenas go by the kind. */
  id: string;
  name: string;
  rooms: number;
  /** Enemy key → weight. */
  enemies: Record<string, number>;
  bosses: string[];
  abyssBosses?: string[];
  packMin: number;
  packMax: number;
  abyss?: boolean;
  loop?: number;
  mega?: boolean;
  inf?: boolean;
  speedMult?: number;
  hpK?: number;
  bossHpK?: number;
  zone?: string;
  zoneNo?: number;
  zoneFloor?: number;
  zoneName?: string;
  zoneBlurb?: string;
  zoneRule?: ZoneRule;
  zoneCol?: string;
  cycle?: number;
  zoneMegas?: string[];
  chapter?: number;
  chTitle?: string | null;
  chFloor?: number;
  chFloors?: number;
  chLast?: boolean;
  /** Stands in for the floor index wherever difficulty is asked. */
  eff?: number;
  struct?: number;
  post?: boolean;
  oldIdx?: number;
  heavy?: boolean;
  noShop?: boolean;
  curse?: CurseKey | null;
  fixedBoss?: string | null;
  megaTypes?: ElementKey[] | null;
  alt?: boolean;
  gridW?: number;
  gridH?: number;
  /** A summit of the mountain. */
  summit?: boolean;
  /** Written by the zone rules the first time they look. */
  _zrules?: readonly RuleKey[];
}
