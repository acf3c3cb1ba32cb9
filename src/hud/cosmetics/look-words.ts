/**
 * The words that names of made looks are put together from. Their order is their number: players own looks by key, so
 * nothing may be moved, taken away or put in between.
 */
import type { Lang } from "../../i18n/languages";
import type { FrameStyle, TrailShape } from "./recipes";

/** Languages whose words stand here. */
export const TONGUES: readonly Lang[] = ["es", "en", "fr"];
export type Words = readonly [es: string, en: string, fr: string];

/** "De" before a name, as French shortens it. */
export const frenchOf = (word: string): string => (/^[aeiouyéèêâîôûœh]/i.test(word) ? `d'${word}` : `de ${word}`);

/** By hue in degrees. */
// biome-ignore format: a word in all its languages, several to a line
export const HUES: readonly (readonly [hue: number, name: Words])[] = [
  [0, ["Carmesí", "Crimson", "Carmin"]], [12, ["Escarlata", "Scarlet", "Écarlate"]],
  [22, ["Coral", "Coral", "Corail"]], [32, ["Ámbar", "Amber", "Ambre"]],
  [45, ["Oro", "Gold", "Or"]], [58, ["Limón", "Lemon", "Citron"]],
  [80, ["Lima", "Lime", "Lime"]], [125, ["Esmeralda", "Emerald", "Émeraude"]],
  [155, ["Jade", "Jade", "Jade"]], [175, ["Turquesa", "Turquoise", "Turquoise"]],
  [195, ["Celeste", "Sky", "Ciel"]], [212, ["Cobalto", "Cobalt", "Cobalt"]],
  [225, ["Zafiro", "Sapphire", "Saphir"]], [245, ["Índigo", "Indigo", "Indigo"]],
  [265, ["Violeta", "Violet", "Violet"]], [285, ["Amatista", "Amethyst", "Améthyste"]],
  [305, ["Fucsia", "Fuchsia", "Fuchsia"]], [330, ["Rosa", "Rose", "Rose"]],
];

export const STYLES: Readonly<Record<FrameStyle, Words>> = {
  solid: ["Liso", "Plain", "Uni"],
  double: ["Doble", "Double", "Double"],
  dashed: ["Punteado", "Dashed", "Pointillé"],
  dots: ["Moteado", "Dotted", "Moucheté"],
  checker: ["Ajedrezado", "Checkered", "en Damier"],
  gradient: ["Degradado", "Gradient", "Dégradé"],
  braid: ["Trenzado", "Braided", "Tressé"],
  pixel: ["Pixelado", "Pixel", "Pixelisé"],
  neon: ["de Neón", "Neon", "Néon"],
  gems: ["Enjoyado", "Jeweled", "Serti"],
  studs: ["Remachado", "Studded", "Clouté"],
  vine: ["de Enredadera", "Vine", "de Lierre"],
  flame: ["Llameante", "Flaming", "Flamboyant"],
  frost: ["Escarchado", "Frosted", "Givré"],
  rainbow: ["Arcoíris", "Rainbow", "Arc-en-ciel"],
  ribbon: ["de Lazo", "Ribbon", "de Ruban"],
};

/** One of them in English, many in the other languages. */
export const SHAPES: Readonly<Record<TrailShape, Words>> = {
  circle: ["burbujas", "Bubble", "bulles"],
  square: ["píxeles", "Pixel", "pixels"],
  star: ["estrellas", "Star", "étoiles"],
  heart: ["corazones", "Heart", "cœurs"],
  diamond: ["rombos", "Diamond", "losanges"],
  ring: ["anillos", "Ring", "anneaux"],
  spark: ["chispas", "Spark", "étincelles"],
  tri: ["triángulos", "Triangle", "triangles"],
  leaf: ["hojas", "Leaf", "feuilles"],
  note: ["notas", "Note", "notes"],
  petal: ["pétalos", "Petal", "pétales"],
  bolt: ["rayos", "Bolt", "éclairs"],
  ball: ["Mirl Balls", "Mirl Ball", "Mirl Balls"],
  rlogo: ["emblemas", "Emblem", "emblèmes"],
};

/** English ones that begin with "of" stand behind the word "Frame". */
// biome-ignore format: a word in all its languages, several to a line
export const EPITHETS: readonly Words[] = [
  ["del Alba", "of Dawn", "de l'Aube"], ["Real", "Royal", "Royal"], ["Ancestral", "Ancestral", "Ancestral"],
  ["Estelar", "Stellar", "Stellaire"], ["Eterno", "Eternal", "Éternel"], ["Lunar", "Lunar", "Lunaire"],
  ["Solar", "Solar", "Solaire"], ["del Abismo", "of the Abyss", "de l'Abîme"], ["Sagrado", "Sacred", "Sacré"],
  ["Salvaje", "Wild", "Sauvage"], ["Imperial", "Imperial", "Impérial"], ["Arcano", "Arcane", "Arcanique"],
  ["Espectral", "Spectral", "Spectral"], ["Galáctico", "Galactic", "Galactique"],
  ["Primigenio", "Primal", "Primordial"], ["del Ocaso", "of Dusk", "du Crépuscule"],
  ["Legendario", "Legendary", "Légendaire"], ["Místico", "Mystic", "Mystique"], ["Celestial", "Celestial", "Céleste"],
  ["Rúnico", "Runic", "Runique"],
];
