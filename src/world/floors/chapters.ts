/** The campaign: seven chapters, the places each floor may turn out to be, and what makes them differ. */
import type { ElementKey } from "../../data/creature";
import { CHAPTER_CREATURES } from "../../data/floor-creatures";
import type { DecoSpec, KindId, LightSpec, ZoneRule } from "./floor";
import { hues, type PaletteSeeds } from "./hues";
import { PLACES } from "./place-names";

/**
 * One place that a floor may turn out to be, written as the differences from its base kind.
 * buildFloor lays it over that kind, so whatever is left out here falls back to the base. In the
 * entries below, add, bosses and final are never written by hand; where a variant has them, they
 * come in with the spreads.
 */
export interface Variant {
  /**
   * Part of the seed of the enemy draw, so renaming a variant changes which creatures its floors
   * get. An alternative with a rule also takes its zone name from it, as in "alt-esporal".
   */
  id: string;
  /**
   * The Spanish name goes onto the floor and is also the key under which setupChapterRoad
   * registers en and fr.
   */
  name: string;
  en: string;
  fr: string;
  /**
   * Several variants may share a kind: all four of the first chapter stand on "bosque" and differ
   * in palette, light and creatures.
   */
  base: KindId;
  /** Without seeds the base kind's palette holds. */
  pal?: PaletteSeeds;
  /** Weight on top of the base kind's, by enemy key. */
  add?: Record<string, number>;
  /** Elements whose creatures are drawn in, with their weights. */
  types?: Partial<Record<ElementKey, number>>;
  /**
   * Handed to the floor as it is, or as null when absent. The second chapter, whose last floor has
   * the fixed boss "mega", spells them out for each of its variants.
   */
  megaTypes?: ElementKey[];
  /**
   * Takes the place of the base kind's bosses instead of adding to them. The fourth chapter passes
   * over this list and draws from the abyss bosses.
   */
  bosses?: string[];
  /**
   * Candidates for the boss of the chapter's last floor, one of them picked by the seed. Chapters
   * 2, 3 and 4 set that boss by their number and don't read this list.
   */
  final?: string[];
  /**
   * Merged field by field, so naming only floor and rock leaves the rest of the base kind's deco
   * in force.
   */
  deco?: Partial<DecoSpec>;
  /**
   * Merged field by field over the base kind's light, before the fog curse darkens the result.
   * Aurora sets only col and particles and keeps the base ambient.
   */
  light?: LightSpec;
  /** Creatures of every base kind. */
  mix?: boolean;
  /**
   * Takes effect only on a chapter's alt, because buildFloor reads it for no other variant.
   */
  rule?: ZoneRule;
}

export interface Chapter {
  /**
   * More than a label: the enemy draw, the boss pool, the guardian and boss health all compare it
   * with fixed numbers. chapterAt goes by position in the list instead, so keep the two in step.
   */
  no: number;
  /**
   * The floors of all chapters add up to 16, the length of CH_EFF. Change one without the other
   * and a chapter floor has no difficulty, or the endless road starts at the wrong index.
   */
  floors: number;
  /** Rooms of its first floor. */
  rooms: number;
  /** Shown in place of the chapter's label. */
  title?: string;
  /**
   * Becomes a plain boolean on the floor, so leaving it out means false. Chapters 4 to 7 set it.
   */
  heavy?: boolean;
  noShop?: boolean;
  /**
   * Stops drawCurse before it rolls. With chapters 5 to 7 marked, curses can fall only on the
   * first four.
   */
  noCurse?: boolean;
  /**
   * The pick is a hash of seed and floor index, modulo the length of this list. Adding, removing
   * or moving an entry therefore changes the place that a known seed stands for. The first entry
   * also serves calls without a seed.
   */
  v?: Variant[];
  /**
   * When present, v is not consulted. A chapter needs one or the other, or chooseVariant has
   * nothing to return.
   */
  routes?: { dark: Variant; light: Variant };
  /**
   * Chosen before v or routes when the seed leaves 3 by seven, and one step harder than the
   * chapter's other variants. altSeed can move a seed onto or off that remainder.
   */
  alt?: Variant;
}

/**
 * The order is the road itself: chapterAt walks the list and subtracts floors, so the chapters
 * begin at indices 0, 3, 6, 9, 12, 14 and 15. Inside an entry, fields written after a spread win
 * over what it brings, which is why base stands last in the short ones.
 */
export const CHAPTERS: Chapter[] = [
  {
    no: 1,
    floors: 3,
    rooms: 9,
    v: [
      { id: "murmullo", ...CHAPTER_CREATURES.murmullo, ...PLACES.bosque, base: "bosque" },
      {
        id: "esmeralda",
        name: "Espesura Esmeralda",
        en: "Emerald Thicket",
        fr: "Fourré d'Émeraude",
        ...CHAPTER_CREATURES.esmeralda,
        base: "bosque",
        pal: hues([150, 0.44, 0.25], [146, 0.4, 0.12], [90, 0.18], 130, [110, 320], 185),
        types: { grass: 2, bug: 2 },
        light: { ambient: 0.36, color: "#03100a", particles: "leaves", rays: false },
      },
      {
        id: "mustia",
        name: "Arboleda Mustia",
        en: "Withered Grove",
        fr: "Bosquet Flétri",
        ...CHAPTER_CREATURES.mustia,
        base: "bosque",
        pal: hues([85, 0.26, 0.24], [60, 0.24, 0.12], [40, 0.18], 70, [45, 275], 190),
        types: { bug: 2, ghost: 1 },
        light: { ambient: 0.32, color: "#0a0c04", particles: "wisps" },
      },
    ],
    alt: {
      id: "esporal",
      name: "Ciénaga Esporal",
      en: "Spore Mire",
      fr: "Marais aux Spores",
      ...CHAPTER_CREATURES.esporal,
      base: "bosque",
      pal: hues([165, 0.3, 0.2], [170, 0.3, 0.1], [60, 0.2], 140, [90, 300], 175),
      types: { water: 3, poison: 2, grass: 2 },
      light: { ambient: 0.36, color: "#03100c", particles: "leaves", rays: false },
      rule: "esporas",
    },
  },
  {
    no: 2,
    floors: 3,
    rooms: 11,
    v: [
      {
        id: "resonante",
        ...CHAPTER_CREATURES.resonante,
        ...PLACES.cueva,
        base: "cueva",
        megaTypes: ["rock", "ground", "fairy", "steel"],
      },
      {
        id: "cantera",
        name: "Cantera Hundida",
        en: "Sunken Quarry",
        fr: "Carrière Engloutie",
        ...CHAPTER_CREATURES.cantera,
        base: "cueva",
        pal: hues([28, 0.28, 0.27], [22, 0.3, 0.14], [32, 0.2], 38, [45, 12], 200),
        types: { rock: 2, ground: 2, fighting: 1 },
        megaTypes: ["rock", "ground", "fighting"],
        light: { ambient: 0.5, color: "#080402", player: 215 },
      },
      {
        id: "escarcha",
        name: "Lago de Escarcha",
        en: "Hoarfrost Lake",
        fr: "Lac de Givre",
        ...CHAPTER_CREATURES.escarcha,
        base: "cueva",
        pal: hues([200, 0.34, 0.32], [208, 0.34, 0.18], [190, 0.24], 185, [190, 220], 198),
        types: { water: 3, ice: 3 },
        megaTypes: ["water", "ice"],
        deco: { floor: "crystal", rock: "crystal" },
        light: { ambient: 0.32, color: "#050d1c", sconce: "crystal", col: "#bfe6ff", particles: "sparkles" },
      },
    ],
    alt: {
      id: "fragua",
      name: "Fragua Profunda",
      en: "Deep Forge",
      fr: "Forge des Profondeurs",
      ...CHAPTER_CREATURES.fragua,
      base: "cueva",
      pal: hues([12, 0.38, 0.22], [6, 0.36, 0.11], [18, 0.16], 24, [36, 2], 16),
      types: { fire: 3, ground: 2, rock: 2 },
      megaTypes: ["fire", "ground", "rock"],
      deco: { floor: "stone", rock: "stone" },
      light: { ambient: 0.4, color: "#140503", sconce: "ember", col: "#ff7a28", flick: 0.3, particles: "embers" },
      rule: "lava",
    },
  },
  {
    no: 3,
    floors: 3,
    rooms: 12,
    v: [
      { id: "campanaria", ...CHAPTER_CREATURES.campanaria, ...PLACES.torre, base: "torre" },
      {
        id: "calcinada",
        name: "Torre Calcinada",
        en: "Charred Tower",
        fr: "Tour Calcinée",
        ...CHAPTER_CREATURES.calcinada,
        base: "torre",
        pal: hues([18, 0.3, 0.24], [12, 0.3, 0.12], [24, 0.12], 26, [40, 355], 210),
        types: { fire: 3, ghost: 2 },
        light: { ambient: 0.42, color: "#140503", sconce: "ember", col: "#ff7a28", flick: 0.3, particles: "embers" },
      },
      { id: "velada", ...CHAPTER_CREATURES.velada, ...PLACES.mansion, base: "mansion" },
    ],
    alt: {
      id: "sinluna",
      name: "Cripta sin Luna",
      en: "Moonless Crypt",
      fr: "Crypte sans Lune",
      ...CHAPTER_CREATURES.sinluna,
      base: "torre",
      pal: hues([275, 0.16, 0.2], [205, 0.22, 0.09], [180, 0.08], 150, [152, 285], 170),
      types: { ghost: 4, dark: 2 },
      light: { ambient: 0.55, color: "#05020c", sconce: "candle", col: "#9affc0", flick: 0.3, particles: "wisps" },
      rule: "oscuridad",
    },
  },
  {
    no: 4,
    floors: 3,
    rooms: 13,
    heavy: true,
    noShop: true,
    v: [
      { id: "boveda", ...CHAPTER_CREATURES.boveda, ...PLACES.celeste, base: "celeste" },
      {
        id: "abisal",
        name: "Noche Abisal",
        en: "Abyssal Night",
        fr: "Nuit Abyssale",
        ...CHAPTER_CREATURES.abisal,
        base: "celeste",
        pal: hues([228, 0.36, 0.2], [232, 0.4, 0.09], [225, 0.18], 205, [210, 255], 215),
        light: { ambient: 0.62, color: "#010412", player: 215 },
      },
      {
        id: "aurora",
        name: "Aurora Quebrada",
        en: "Broken Aurora",
        fr: "Aurore Brisée",
        ...CHAPTER_CREATURES.aurora,
        base: "celeste",
        pal: hues([300, 0.3, 0.26], [285, 0.32, 0.13], [305, 0.18], 315, [330, 190], 250),
        light: { col: "#ff9cf0", particles: "sparkles" },
      },
    ],
  },
  {
    no: 5,
    floors: 2,
    rooms: 14,
    heavy: true,
    noShop: true,
    noCurse: true,
    routes: {
      dark: {
        id: "penumbra",
        name: "Bastión de Penumbra",
        en: "Bastion of Gloom",
        fr: "Bastion de Pénombre",
        ...CHAPTER_CREATURES.penumbra,
        base: "torre",
        pal: hues([275, 0.22, 0.21], [335, 0.34, 0.1], [300, 0.1], 300, [280, 350], 285),
        types: { ghost: 3, dark: 3, dragon: 2 },
        deco: { floor: "stone", rock: "stone" },
        light: { ambient: 0.55, color: "#06020e", sconce: "crystal", col: "#c890ff", particles: "wisps" },
      },
      light: {
        id: "alba",
        name: "Ciudadela del Alba",
        en: "Dawn Citadel",
        fr: "Citadelle de l'Aube",
        ...CHAPTER_CREATURES.alba,
        base: "celeste",
        pal: hues([215, 0.24, 0.36], [220, 0.26, 0.24], [210, 0.12], 48, [205, 45], 205),
        types: { psychic: 2, steel: 2, dragon: 2, flying: 2 },
        deco: { floor: "stone", rock: "stone" },
        light: { ambient: 0.2, color: "#0a1428", sconce: "crystal", col: "#e8f4ff", particles: "sparkles" },
      },
    },
  },
  {
    no: 6,
    floors: 1,
    rooms: 14,
    heavy: true,
    noShop: true,
    noCurse: true,
    routes: {
      dark: {
        id: "ultimosueno",
        name: "Bosque del Último Sueño",
        en: "Wood of the Last Dream",
        fr: "Bois du Dernier Rêve",
        ...CHAPTER_CREATURES.ultimosueno,
        base: "bosque",
        pal: hues([240, 0.3, 0.18], [236, 0.34, 0.08], [230, 0.14], 215, [220, 275], 225),
        types: { dark: 4, ghost: 2 },
        light: { ambient: 0.62, color: "#02030c", sconce: "crystal", col: "#8ab8ff", particles: "wisps", rays: false },
      },
      light: {
        id: "mediodia",
        name: "Trono del Mediodía",
        en: "Noonday Throne",
        fr: "Trône de Midi",
        ...CHAPTER_CREATURES.mediodia,
        base: "celeste",
        pal: hues([48, 0.24, 0.37], [40, 0.24, 0.24], [44, 0.16], 46, [50, 20], 195),
        types: { normal: 2, psychic: 2, fairy: 2, dragon: 1 },
        deco: { floor: "stone", rock: "stone" },
        light: { ambient: 0.12, color: "#141006", sconce: "crystal", col: "#fff2a8", particles: "sparkles" },
      },
    },
  },
  {
    no: 7,
    floors: 1,
    rooms: 18,
    heavy: true,
    noShop: true,
    noCurse: true,
    title: "EL VACÍO",
    v: [
      {
        id: "corazon",
        name: "Corazón del Vacío",
        en: "Heart of the Void",
        fr: "Cœur du Néant",
        ...CHAPTER_CREATURES.corazon,
        base: "cueva",
        pal: hues([265, 0.38, 0.19], [240, 0.44, 0.09], [275, 0.16], 275, [190, 325], 268),
        deco: { floor: "crystal", rock: "crystal" },
        light: { ambient: 0.55, color: "#04020a", sconce: "crystal", col: "#d0a0ff", particles: "sparkles" },
        mix: true,
      },
    ],
  },
];
