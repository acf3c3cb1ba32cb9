/** The eight zones of the endless road: each repaints a base kind, favours some elements and has a rule of its own. */
import type { ElementKey } from "../../data/creature";
import type { DecoSpec, KindId, LightSpec, ZoneRule } from "../floors/floor";
import { hues, type PaletteSeeds } from "../floors/hues.ts"; // the build reads this table too, without a bundler

/**
 * One row of the table below. The optional fields are left out where a zone has no preference: the
 * last zone names neither favoured elements nor a guardian's, while the seventh names just the
 * guardian's.
 */
export interface Zone {
  /**
   * A floor names its zone by this id, and zoneNumber looks it up here. It must be unique, since
   * findIndex stops at the first match. "crater" is found third, which gives zone 3 and the trophy
   * key "z3".
   */
  id: string;
  /**
   * The Spanish name; the English and French ones stand in fields of their own, so a new zone
   * needs all three.
   */
  name: string;
  en: string;
  fr: string;
  /**
   * A short line on what to expect, in Spanish. It is plain text and isn't derived from types or
   * rule, so it has to be changed by hand along with them.
   */
  blurb: string;
  blurbEn: string;
  blurbFr: string;
  /**
   * The zone's own colour as a hex string. It is separate from the col inside light: the first
   * zone has #9ad8ff here and #bfe6ff there.
   */
  col: string;
  /**
   * Several zones may share a base: cueva, celeste and torre each serve two. A base therefore
   * doesn't tell which zone a floor belongs to; the id does.
   */
  base: KindId;
  /**
   * Each of the eight zones has a different rule, and its key also picks the guardian's attack.
   * Seven of them name a rule directly; "mezcla" stands for two that are chosen by the floor's id.
   * A rule's key needn't match the zone's id: "pilar" has "viento".
   */
  rule: ZoneRule;
  /** Factors on the health of enemies and bosses. */
  hpK?: number;
  /**
   * Set apart from hpK because the two can differ: the crater gives enemies 1.15 and bosses 1.25,
   * so a boss of 100 would have 125, while the spires lower them to 0.8 and 0.75.
   */
  bossHpK?: number;
  /** How much each element is favoured; without it every one may come. */
  types?: Partial<Record<ElementKey, number>>;
  /** The guardian's elements; without them any mega boss will do. */
  finale?: ElementKey[];
  /**
   * Built by hues while this module loads, so the table holds finished seeds and not functions.
   * Since the build reads the table without a bundler, whatever is imported here for its value
   * must load that way too.
   */
  pal: PaletteSeeds;
  /**
   * Partial, so a zone states just what it wants to set: tufts appear in the jungle alone and
   * cobwebs in the graveyard alone. A prop may be named more than once to take up more of the
   * list, as "shard" does with two places of six in the first zone.
   */
  deco: Partial<DecoSpec>;
  /**
   * Unlike deco this must be complete, apart from what LightSpec itself leaves optional, such as
   * the rays that the jungle alone sets. The values differ widely between zones: ambient goes from
   * 0.26 in the spires to 0.6 in the graveyard and the Void, and player from 250 down to 195.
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
    pal: hues([200, 0.42, 0.34], [210, 0.38, 0.2], [195, 0.28], 190, [195, 215], 200),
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
    pal: hues([46, 0.2, 0.38], [218, 0.3, 0.22], [40, 0.14], 48, [50, 200], 200),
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
    pal: hues([12, 0.45, 0.24], [8, 0.4, 0.12], [20, 0.18], 22, [38, 4], 15),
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
    pal: hues([128, 0.45, 0.26], [135, 0.4, 0.15], [95, 0.22], 285, [100, 290], 160),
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
    pal: hues([232, 0.3, 0.28], [226, 0.3, 0.15], [215, 0.15], 55, [50, 300], 215),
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
    pal: hues([275, 0.2, 0.22], [270, 0.25, 0.1], [270, 0.1], 150, [150, 280], 260),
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
    pal: hues([300, 0.34, 0.25], [290, 0.34, 0.13], [300, 0.18], 320, [180, 60], 280),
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
    pal: hues([265, 0.18, 0.15], [262, 0.2, 0.07], [265, 0.1], 270, [260, 330], 265),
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
