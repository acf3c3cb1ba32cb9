/** The campaign: seven chapters, the places each floor may turn out to be, and what makes them differ. */

import type { ElementKey } from "../data/creature";
import { CHAPTER_CREATURES } from "../data/floor-creatures";
import type { DecoSpec, KindId, LightSpec, ZoneRule } from "./floor-def";
import type { PaletteSeeds } from "./palette";
import { PLACES } from "./place-names";

/**
 * One place that a floor may turn out to be. Only the id, the three names and the base kind are
 * required; everything else is a departure from that base, so an entry such as "murmullo" can do
 * without palette, elements and light of its own.
 */
export interface Variant {
  /**
   * Unique among all places, and in each entry the same word as the key read from
   * `CHAPTER_CREATURES`. The key into `PLACES` is another matter: "velada" takes its names from
   * `PLACES.mansion`.
   */
  id: string;
  /**
   * The Spanish name. Five entries ("murmullo", "resonante", "campanaria", "velada" and "boveda")
   * write no names here and get all three through their spreads.
   */
  name: string;
  en: string;
  /**
   * Required like the English one, so a new place without its translations does not compile.
   */
  fr: string;
  /**
   * Not tied to the chapter: the third has a "mansion" beside its towers, and the last two return
   * to "bosque" and "cueva", the kinds of the first two.
   */
  base: KindId;
  /** Without seeds the base kind's palette holds. */
  pal?: PaletteSeeds;
  /** Weight on top of the base kind's, by enemy key. */
  add?: Record<string, number>;
  /** Elements whose creatures are drawn in, with their weights. */
  types?: Partial<Record<ElementKey, number>>;
  /**
   * A plain list without weights, unlike `types`, and independent of it: "resonante" writes this
   * one and no `types`. Below, only the four places of chapter 2 write it.
   */
  megaTypes?: ElementKey[];
  /**
   * No entry below writes this or `final` directly; any value comes in through the spreads.
   */
  bosses?: string[];
  final?: string[];
  /**
   * Partial, so an entry may name only the parts it changes. Those below that have it set `floor`
   * and `rock` together, to the same material.
   */
  deco?: Partial<DecoSpec>;
  /**
   * Entries may give only some of its keys: "aurora" sets just `col` and `particles`, with no
   * `ambient` or `color`. Code that reads it must cope with the absent ones.
   */
  light?: LightSpec;
  /** Creatures of every base kind. */
  mix?: boolean;
  /**
   * Below, written only in the three `alt` places: "esporas" in chapter 1, "lava" in 2 and
   * "oscuridad" in 3.
   */
  rule?: ZoneRule;
}

/**
 * Places come either from `v` or from `routes`: chapters 5 and 6 have routes and no `v`, the other
 * five the reverse. The type does not enforce this, so readers must check which of the two is
 * there.
 */
export interface Chapter {
  /**
   * Counts from 1 and follows the order of the list: chapter `no` stands at index `no - 1`.
   * Inserting a chapter means renumbering those after it.
   */
  no: number;
  /**
   * Over the campaign 3, 3, 3, 3, 2, 1 and 1, which makes 16. Chapter 5 thus begins on the 13th
   * floor, after four chapters of three; changing one number shifts all later chapters.
   */
  floors: number;
  /** Rooms of its first floor. */
  rooms: number;
  /** Shown in place of the chapter's label. */
  title?: string;
  /**
   * Set from chapter 4 on. This and the two flags below are left out rather than written as false,
   * so an absent one reads as undefined and must be tested for truth, not compared with false.
   */
  heavy?: boolean;
  /**
   * Goes with `heavy` in chapters 4 to 7, yet is a flag of its own: both must be written.
   */
  noShop?: boolean;
  /**
   * Starts one chapter later than `noShop`: chapter 4 has no shop but does not set this.
   */
  noCurse?: boolean;
  /**
   * The ordinary places of the chapter: three to choose from in chapters 1 to 4, and a single one
   * in chapter 7, where the result is the same whatever the draw.
   */
  v?: Variant[];
  /**
   * Both sides are required once a chapter has routes. In chapter 5 they are "penumbra" and
   * "alba", in chapter 6 "ultimosueno" and "mediodia"; both light ones build on "celeste", while
   * the dark ones use "torre" and "bosque".
   */
  routes?: { dark: Variant; light: Variant };
  /**
   * One more place, in chapters 1 to 3 only. It is kept outside `v`, so a choice made from that
   * list cannot give it.
   */
  alt?: Variant;
}

/**
 * The inner spreads only group keys on one line; the result is flat. A key written later wins, so
 * whatever follows `...CHAPTER_CREATURES` in an entry replaces a value of the same name from
 * there, and moving that line can change the place. Every palette written here gives the same
 * twelve numbers, eight in its first group and four in its second. Rooms never decrease from one
 * chapter to the next, from 9 up to 18.
 */
export const CHAPTERS: Chapter[] = [
  {
    ...{ no: 1, floors: 3, rooms: 9 },
    v: [
      { id: "murmullo", ...CHAPTER_CREATURES.murmullo, ...PLACES.bosque, base: "bosque" },
      {
        ...{ id: "esmeralda", name: "Espesura Esmeralda", en: "Emerald Thicket", fr: "Fourré d'Émeraude" },
        ...CHAPTER_CREATURES.esmeralda,
        base: "bosque",
        pal: {
          ...{ h: 150, s: 0.44, l: 0.25, wh: 146, ws: 0.4, wl: 0.12, rh: 90, rs: 0.18 },
          ...{ ah: 130, d1: 110, d2: 320, wat: 185 },
        },
        types: { grass: 2, bug: 2 },
        light: { ambient: 0.36, color: "#03100a", particles: "leaves", rays: false },
      },
      {
        ...{ id: "mustia", name: "Arboleda Mustia", en: "Withered Grove", fr: "Bosquet Flétri" },
        ...CHAPTER_CREATURES.mustia,
        base: "bosque",
        pal: {
          ...{ h: 85, s: 0.26, l: 0.24, wh: 60, ws: 0.24, wl: 0.12, rh: 40, rs: 0.18 },
          ...{ ah: 70, d1: 45, d2: 275, wat: 190 },
        },
        types: { bug: 2, ghost: 1 },
        light: { ambient: 0.32, color: "#0a0c04", particles: "wisps" },
      },
    ],
    alt: {
      ...{ id: "esporal", name: "Ciénaga Esporal", en: "Spore Mire", fr: "Marais aux Spores" },
      ...CHAPTER_CREATURES.esporal,
      base: "bosque",
      pal: {
        ...{ h: 165, s: 0.3, l: 0.2, wh: 170, ws: 0.3, wl: 0.1, rh: 60, rs: 0.2 },
        ...{ ah: 140, d1: 90, d2: 300, wat: 175 },
      },
      types: { water: 3, poison: 2, grass: 2 },
      light: { ambient: 0.36, color: "#03100c", particles: "leaves", rays: false },
      rule: "esporas",
    },
  },
  {
    ...{ no: 2, floors: 3, rooms: 11 },
    v: [
      {
        id: "resonante",
        ...CHAPTER_CREATURES.resonante,
        ...PLACES.cueva,
        base: "cueva",
        megaTypes: ["rock", "ground", "fairy", "steel"],
      },
      {
        ...{ id: "cantera", name: "Cantera Hundida", en: "Sunken Quarry", fr: "Carrière Engloutie" },
        ...CHAPTER_CREATURES.cantera,
        base: "cueva",
        pal: {
          ...{ h: 28, s: 0.28, l: 0.27, wh: 22, ws: 0.3, wl: 0.14, rh: 32, rs: 0.2 },
          ...{ ah: 38, d1: 45, d2: 12, wat: 200 },
        },
        types: { rock: 2, ground: 2, fighting: 1 },
        megaTypes: ["rock", "ground", "fighting"],
        light: { ambient: 0.5, color: "#080402", player: 215 },
      },
      {
        ...{ id: "escarcha", name: "Lago de Escarcha", en: "Hoarfrost Lake", fr: "Lac de Givre" },
        ...CHAPTER_CREATURES.escarcha,
        base: "cueva",
        pal: {
          ...{ h: 200, s: 0.34, l: 0.32, wh: 208, ws: 0.34, wl: 0.18, rh: 190, rs: 0.24 },
          ...{ ah: 185, d1: 190, d2: 220, wat: 198 },
        },
        types: { water: 3, ice: 3 },
        megaTypes: ["water", "ice"],
        deco: { floor: "crystal", rock: "crystal" },
        light: { ambient: 0.32, color: "#050d1c", sconce: "crystal", col: "#bfe6ff", particles: "sparkles" },
      },
    ],
    alt: {
      ...{ id: "fragua", name: "Fragua Profunda", en: "Deep Forge", fr: "Forge des Profondeurs" },
      ...CHAPTER_CREATURES.fragua,
      base: "cueva",
      pal: {
        ...{ h: 12, s: 0.38, l: 0.22, wh: 6, ws: 0.36, wl: 0.11, rh: 18, rs: 0.16 },
        ...{ ah: 24, d1: 36, d2: 2, wat: 16 },
      },
      types: { fire: 3, ground: 2, rock: 2 },
      megaTypes: ["fire", "ground", "rock"],
      deco: { floor: "stone", rock: "stone" },
      light: { ambient: 0.4, color: "#140503", sconce: "ember", col: "#ff7a28", flick: 0.3, particles: "embers" },
      rule: "lava",
    },
  },
  {
    ...{ no: 3, floors: 3, rooms: 12 },
    v: [
      { id: "campanaria", ...CHAPTER_CREATURES.campanaria, ...PLACES.torre, base: "torre" },
      {
        ...{ id: "calcinada", name: "Torre Calcinada", en: "Charred Tower", fr: "Tour Calcinée" },
        ...CHAPTER_CREATURES.calcinada,
        base: "torre",
        pal: {
          ...{ h: 18, s: 0.3, l: 0.24, wh: 12, ws: 0.3, wl: 0.12, rh: 24, rs: 0.12 },
          ...{ ah: 26, d1: 40, d2: 355, wat: 210 },
        },
        types: { fire: 3, ghost: 2 },
        light: { ambient: 0.42, color: "#140503", sconce: "ember", col: "#ff7a28", flick: 0.3, particles: "embers" },
      },
      { id: "velada", ...CHAPTER_CREATURES.velada, ...PLACES.mansion, base: "mansion" },
    ],
    alt: {
      ...{ id: "sinluna", name: "Cripta sin Luna", en: "Moonless Crypt", fr: "Crypte sans Lune" },
      ...CHAPTER_CREATURES.sinluna,
      base: "torre",
      pal: {
        ...{ h: 275, s: 0.16, l: 0.2, wh: 205, ws: 0.22, wl: 0.09, rh: 180, rs: 0.08 },
        ...{ ah: 150, d1: 152, d2: 285, wat: 170 },
      },
      types: { ghost: 4, dark: 2 },
      light: { ambient: 0.55, color: "#05020c", sconce: "candle", col: "#9affc0", flick: 0.3, particles: "wisps" },
      rule: "oscuridad",
    },
  },
  {
    ...{ no: 4, floors: 3, rooms: 13, heavy: true, noShop: true },
    v: [
      { id: "boveda", ...CHAPTER_CREATURES.boveda, ...PLACES.celeste, base: "celeste" },
      {
        ...{ id: "abisal", name: "Noche Abisal", en: "Abyssal Night", fr: "Nuit Abyssale" },
        ...CHAPTER_CREATURES.abisal,
        base: "celeste",
        pal: {
          ...{ h: 228, s: 0.36, l: 0.2, wh: 232, ws: 0.4, wl: 0.09, rh: 225, rs: 0.18 },
          ...{ ah: 205, d1: 210, d2: 255, wat: 215 },
        },
        light: { ambient: 0.62, color: "#010412", player: 215 },
      },
      {
        ...{ id: "aurora", name: "Aurora Quebrada", en: "Broken Aurora", fr: "Aurore Brisée" },
        ...CHAPTER_CREATURES.aurora,
        base: "celeste",
        pal: {
          ...{ h: 300, s: 0.3, l: 0.26, wh: 285, ws: 0.32, wl: 0.13, rh: 305, rs: 0.18 },
          ...{ ah: 315, d1: 330, d2: 190, wat: 250 },
        },
        light: { col: "#ff9cf0", particles: "sparkles" },
      },
    ],
  },
  {
    ...{ no: 5, floors: 2, rooms: 14, heavy: true, noShop: true, noCurse: true },
    routes: {
      dark: {
        ...{ id: "penumbra", name: "Bastión de Penumbra", en: "Bastion of Gloom", fr: "Bastion de Pénombre" },
        ...CHAPTER_CREATURES.penumbra,
        base: "torre",
        pal: {
          ...{ h: 275, s: 0.22, l: 0.21, wh: 335, ws: 0.34, wl: 0.1, rh: 300, rs: 0.1 },
          ...{ ah: 300, d1: 280, d2: 350, wat: 285 },
        },
        types: { ghost: 3, dark: 3, dragon: 2 },
        deco: { floor: "stone", rock: "stone" },
        light: { ambient: 0.55, color: "#06020e", sconce: "crystal", col: "#c890ff", particles: "wisps" },
      },
      light: {
        ...{ id: "alba", name: "Ciudadela del Alba", en: "Dawn Citadel", fr: "Citadelle de l'Aube" },
        ...CHAPTER_CREATURES.alba,
        base: "celeste",
        pal: {
          ...{ h: 215, s: 0.24, l: 0.36, wh: 220, ws: 0.26, wl: 0.24, rh: 210, rs: 0.12 },
          ...{ ah: 48, d1: 205, d2: 45, wat: 205 },
        },
        types: { psychic: 2, steel: 2, dragon: 2, flying: 2 },
        deco: { floor: "stone", rock: "stone" },
        light: { ambient: 0.2, color: "#0a1428", sconce: "crystal", col: "#e8f4ff", particles: "sparkles" },
      },
    },
  },
  {
    ...{ no: 6, floors: 1, rooms: 14, heavy: true, noShop: true, noCurse: true },
    routes: {
      dark: {
        ...{ id: "ultimosueno", name: "Bosque del Último Sueño" },
        ...{ en: "Wood of the Last Dream", fr: "Bois du Dernier Rêve" },
        ...CHAPTER_CREATURES.ultimosueno,
        base: "bosque",
        pal: {
          ...{ h: 240, s: 0.3, l: 0.18, wh: 236, ws: 0.34, wl: 0.08, rh: 230, rs: 0.14 },
          ...{ ah: 215, d1: 220, d2: 275, wat: 225 },
        },
        types: { dark: 4, ghost: 2 },
        light: {
          ...{ ambient: 0.62, color: "#02030c", sconce: "crystal", col: "#8ab8ff" },
          ...{ particles: "wisps", rays: false },
        },
      },
      light: {
        ...{ id: "mediodia", name: "Trono del Mediodía", en: "Noonday Throne", fr: "Trône de Midi" },
        ...CHAPTER_CREATURES.mediodia,
        base: "celeste",
        pal: {
          ...{ h: 48, s: 0.24, l: 0.37, wh: 40, ws: 0.24, wl: 0.24, rh: 44, rs: 0.16 },
          ...{ ah: 46, d1: 50, d2: 20, wat: 195 },
        },
        types: { normal: 2, psychic: 2, fairy: 2, dragon: 1 },
        deco: { floor: "stone", rock: "stone" },
        light: { ambient: 0.12, color: "#141006", sconce: "crystal", col: "#fff2a8", particles: "sparkles" },
      },
    },
  },
  {
    ...{ no: 7, floors: 1, rooms: 18, heavy: true, noShop: true, noCurse: true, title: "EL VACÍO" },
    v: [
      {
        ...{ id: "corazon", name: "Corazón del Vacío", en: "Heart of the Void", fr: "Cœur du Néant" },
        ...CHAPTER_CREATURES.corazon,
        base: "cueva",
        pal: {
          ...{ h: 265, s: 0.38, l: 0.19, wh: 240, ws: 0.44, wl: 0.09, rh: 275, rs: 0.16 },
          ...{ ah: 275, d1: 190, d2: 325, wat: 268 },
        },
        deco: { floor: "crystal", rock: "crystal" },
        light: { ambient: 0.55, color: "#04020a", sconce: "crystal", col: "#d0a0ff", particles: "sparkles" },
        mix: true,
      },
    ],
  },
];
