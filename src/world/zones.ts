/** The eight zones of the endless road: each repaints a base kind, favours some elements and has a rule of its own. */
import type { ElementKey } from "../data/creature";
import type { DecoSpec, KindId, LightSpec, ZoneRule } from "./floor-def";
import type { PaletteSeeds } from "./palette";

/**
 * One row of the ZONES table. zoneOf picks the row for an index, zoneKit draws up its creatures,
 * and zoneFloor lays its fields over the base kind to make the floor. The rows are shared by every
 * cycle, so nothing may write to them while a floor is being made; what varies comes from the
 * index and the cycle. The place in the table counts as well: the last row closes each cycle, and
 * the others are shuffled from the second cycle on.
 */
export interface Zone {
  /**
   * Handed to the floor as its zone. The floor's own id is built from the base kind and the index
   * instead, so "pilar" and "santuario", both on "celeste", are told apart by this field and not
   * by that prefix.
   */
  id: string;
  /**
   * The Spanish name is also the key under which the translations are registered, so changing it
   * changes the key too. From the second cycle on a numeral is appended, and "El Vacío II" is then
   * a key of its own.
   */
  name: string;
  /**
   * Takes the same numeral as the Spanish name: setupZones registers it bare and with II to VI,
   * and zoneFloor adds the pair for the floor that it makes.
   */
  en: string;
  fr: string;
  /**
   * A translation key like the name, but it never takes a numeral, so one entry per language
   * serves all cycles.
   */
  blurb: string;
  blurbEn: string;
  blurbFr: string;
  /**
   * Passed on unchanged as zoneCol. The palette and the light have colours of their own and do not
   * follow from it.
   */
  col: string;
  /**
   * The kind that supplies whatever the zone does not set. Room and pack counts start from it: at
   * index 30 the loop is 6, so a base of 5 rooms gives min(18, 5 + 12) = 17.
   */
  base: KindId;
  /**
   * The clocks and the pictures look for this word in the list that rulesOf returns. "viento" and
   * "ventisca" both bring gusts, with their own period and force, and only "ventisca" adds snow
   * and ice.
   */
  rule: ZoneRule;
  /** Factors on the health of enemies and bosses. */
  hpK?: number;
  /**
   * Kept apart from the factor for common enemies, and a missing one counts as 1. The crater gives
   * its enemies 1.15 and its bosses 1.25, the spires 0.8 and 0.75.
   */
  bossHpK?: number;
  /** How much each element is favoured; without it every one may come. */
  types?: Partial<Record<ElementKey, number>>;
  /** The guardian's elements; without them any mega boss will do. */
  finale?: ElementKey[];
  /**
   * Not a palette yet: zonePal works one out from these seeds, and the result is spread over the
   * base's palette, so keys that it does not return keep the base's colours.
   */
  pal: PaletteSeeds;
  /**
   * Laid over the base's decoration one level deep. A props list therefore replaces the base's
   * list and is not added to it, while a key left out, such as tufts, keeps the base's value.
   */
  deco: Partial<DecoSpec>;
  /**
   * Spread over the base's light. An optional key left out, such as rays, keeps what the base has,
   * so a zone that must not inherit it has to say so itself.
   */
  light: LightSpec;
}

/** In the order of the first cycle; trophies count by it too. */
export const ZONES: Zone[] = [
  {
    id: "falda",
    name: "Falda Helada",
    en: "Frozen Foothills",
    fr: "Contreforts Gelés",
    blurb: "Hielo, agua y viento",
    blurbEn: "Ice, water and wind",
    blurbFr: "Glace, eau et vent",
    col: "#9ad8ff",
    base: "cueva",
    rule: "ventisca",
    types: { ice: 4, water: 3, flying: 2 },
    finale: ["ice", "water"],
    pal: {
      ...{ h: 200, s: 0.42, l: 0.34, wh: 210, ws: 0.38, wl: 0.2, rh: 195, rs: 0.28 },
      ...{ ah: 190, d1: 195, d2: 215, wat: 200 },
    },
    deco: { floor: "crystal", rock: "crystal", props: ["shard", "shard", "pebble", "puddle", "glow", "bones"] },
    light: {
      ambient: 0.3,
      color: "#050d1c",
      player: 240,
      sconce: "crystal",
      col: "#bfe6ff",
      flick: 0.06,
      particles: "sparkles",
    },
  },
  {
    id: "pilar",
    name: "Agujas del Viento",
    en: "Wind Spires",
    fr: "Aiguilles du Vent",
    blurb: "Dragones y aves entre el viento",
    blurbEn: "Dragons and birds in the wind",
    blurbFr: "Dragons et oiseaux dans le vent",
    col: "#ffe27a",
    base: "celeste",
    rule: "viento",
    hpK: 0.8,
    bossHpK: 0.75,
    types: { dragon: 4, flying: 4 },
    finale: ["dragon"],
    pal: {
      ...{ h: 46, s: 0.2, l: 0.38, wh: 218, ws: 0.3, wl: 0.22, rh: 40, rs: 0.14 },
      ...{ ah: 48, d1: 50, d2: 200, wat: 200 },
    },
    deco: { floor: "stone", rock: "stone", props: ["rune", "rune", "glow", "pebble", "shard", "puddle"] },
    light: {
      ambient: 0.26,
      color: "#0a1630",
      player: 250,
      sconce: "crystal",
      col: "#fff2a8",
      flick: 0.08,
      particles: "sparkles",
    },
  },
  {
    id: "crater",
    name: "Cráter de Ceniza",
    en: "Ashen Crater",
    fr: "Cratère de Cendres",
    blurb: "Fuego, tierra y roca",
    blurbEn: "Fire, earth and rock",
    blurbFr: "Feu, sol et roche",
    col: "#ff8a4a",
    base: "mansion",
    rule: "lava",
    hpK: 1.15,
    bossHpK: 1.25,
    types: { fire: 4, ground: 3, rock: 3 },
    finale: ["fire", "ground", "rock"],
    pal: {
      ...{ h: 12, s: 0.45, l: 0.24, wh: 8, ws: 0.4, wl: 0.12, rh: 20, rs: 0.18 },
      ...{ ah: 22, d1: 38, d2: 4, wat: 15 },
    },
    deco: { floor: "stone", rock: "stone", props: ["pebble", "stain", "bones", "grate", "stain", "skull"] },
    light: {
      ambient: 0.38,
      color: "#140503",
      player: 235,
      sconce: "ember",
      col: "#ff7a28",
      flick: 0.3,
      particles: "embers",
    },
  },
  {
    id: "selva",
    name: "Selva Esporada",
    en: "Spore Jungle",
    fr: "Jungle Sporée",
    blurb: "Plantas, bichos y veneno",
    blurbEn: "Plants, bugs and poison",
    blurbFr: "Plantes, insectes et poison",
    col: "#9be66a",
    base: "bosque",
    rule: "esporas",
    types: { grass: 3, bug: 3, poison: 4 },
    finale: ["grass", "poison", "bug"],
    pal: {
      ...{ h: 128, s: 0.45, l: 0.26, wh: 135, ws: 0.4, wl: 0.15, rh: 95, rs: 0.22 },
      ...{ ah: 285, d1: 100, d2: 290, wat: 160 },
    },
    deco: {
      floor: "grass",
      rock: "stump",
      props: ["mushroom", "mushroom", "leaf", "moss", "puddle", "cobweb", "flower"],
      tufts: true,
    },
    light: {
      ambient: 0.3,
      color: "#06140c",
      player: 245,
      sconce: "mushroom",
      col: "#d0a0ff",
      flick: 0.1,
      particles: "leaves",
      rays: true,
    },
  },
  {
    id: "observatorio",
    name: "Observatorio",
    en: "Observatory",
    fr: "Observatoire",
    blurb: "Mente, acero y electricidad",
    blurbEn: "Mind, steel and electricity",
    blurbFr: "Esprit, acier et électricité",
    col: "#ffd24a",
    base: "torre",
    rule: "apagon",
    types: { psychic: 3, steel: 3, electric: 3 },
    finale: ["psychic", "steel", "electric"],
    pal: {
      ...{ h: 232, s: 0.3, l: 0.28, wh: 226, ws: 0.3, wl: 0.15, rh: 215, rs: 0.15 },
      ...{ ah: 55, d1: 50, d2: 300, wat: 215 },
    },
    deco: { floor: "stone", rock: "crystal", props: ["rune", "shard", "glow", "bottle", "grate", "pebble"] },
    light: {
      ambient: 0.46,
      color: "#060814",
      player: 225,
      sconce: "crystal",
      col: "#fff080",
      flick: 0.14,
      particles: "sparkles",
    },
  },
  {
    id: "cementerio",
    name: "Cementerio Eterno",
    en: "Eternal Graveyard",
    fr: "Cimetière Éternel",
    blurb: "Fantasmas y sombras",
    blurbEn: "Ghosts and shadows",
    blurbFr: "Spectres et ombres",
    col: "#b48aff",
    base: "torre",
    rule: "oscuridad",
    types: { ghost: 4, dark: 3 },
    finale: ["ghost", "dark"],
    pal: {
      ...{ h: 275, s: 0.2, l: 0.22, wh: 270, ws: 0.25, wl: 0.1, rh: 270, rs: 0.1 },
      ...{ ah: 150, d1: 150, d2: 280, wat: 260 },
    },
    deco: {
      floor: "planks",
      rock: "grave",
      props: ["candle", "bones", "skull", "cobweb", "stain", "rune", "candle"],
      cobwebs: true,
    },
    light: {
      ambient: 0.6,
      color: "#05020c",
      player: 195,
      sconce: "candle",
      col: "#9affc0",
      flick: 0.3,
      particles: "wisps",
    },
  },
  {
    id: "santuario",
    name: "Santuario Distorsionado",
    en: "Distorted Sanctum",
    fr: "Sanctuaire Distordu",
    blurb: "Todos los tipos, sin reglas fijas",
    blurbEn: "Every type, no fixed rules",
    blurbFr: "Tous les types, sans règles fixes",
    col: "#ff7ae0",
    base: "celeste",
    rule: "mezcla",
    finale: ["psychic"],
    pal: {
      ...{ h: 300, s: 0.34, l: 0.25, wh: 290, ws: 0.34, wl: 0.13, rh: 300, rs: 0.18 },
      ...{ ah: 320, d1: 180, d2: 60, wat: 280 },
    },
    deco: { floor: "crystal", rock: "crystal", props: ["shard", "rune", "glow", "shard", "puddle", "stain"] },
    light: {
      ambient: 0.44,
      color: "#0a0414",
      player: 230,
      sconce: "crystal",
      col: "#ff80ff",
      flick: 0.18,
      particles: "sparkles",
    },
  },
  {
    id: "vacio",
    name: "El Vacío",
    en: "The Void",
    fr: "Le Néant",
    blurb: "Lo que queda tras todas las zonas",
    blurbEn: "What is left after every zone",
    blurbFr: "Ce qui reste après toutes les zones",
    col: "#a070ff",
    base: "cueva",
    rule: "vacio",
    pal: {
      ...{ h: 265, s: 0.18, l: 0.15, wh: 262, ws: 0.2, wl: 0.07, rh: 265, rs: 0.1 },
      ...{ ah: 270, d1: 260, d2: 330, wat: 265 },
    },
    deco: { floor: "stone", rock: "stone", props: ["pebble", "shard", "bones", "glow", "rune"] },
    light: {
      ambient: 0.6,
      color: "#04020a",
      player: 200,
      sconce: "crystal",
      col: "#8a50ff",
      flick: 0.12,
      particles: "cave",
    },
  },
];
