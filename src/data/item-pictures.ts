/**
 * Every item picture: its folder, its name, what it shows and what players call it. The painter draws from here, the
 * extended list makes an item of most of them, and the staff's picker offers them all.
 */
import { G, makeWhenRead, type Namespace } from "../namespace";
import { BASICS, EVOLUTION, FOSSILS, HELD, INCENSES, OTHERS, PRESENTS, STORAGE, TRAINING, VALUABLES } from "./items/pictures/charms";
import { KEY_ITEMS, LETTERS, POWERS } from "./items/pictures/key-items";
import type { PictureFolder, PictureRow } from "./items/pictures/picture-row";
import { BERRIES, BOOSTERS, CANDIES, EXPERIENCE, INGREDIENTS, MEDICINES, MINTS, MULCHES } from "./items/pictures/provisions";
import * as series from "./items/pictures/series";

declare module "../namespace" {
  interface Namespace {
    /** Folder → the names of its pictures. */
    ITEM_SPRITE_LIST: Record<string, string[]>;
    /** Path → what players call it. */
    ITEM_SPRITE_NAMES: Record<string, string>;
  }
}

export interface Picture {
  folder: string;
  name: string;
  /** Folder and name; pictures of the first folder have their name alone. */
  path: string;
  /** Nothing where the whole folder follows one rule. */
  drawing: Drawing | null;
  es: string;
  fr: string;
  en: string;
}

/** What the painter needs: a recipe and its form, colours as "#rrggbb", and what goes on top. */
export interface Drawing {
  recipe: string;
  variant: number;
  main?: string;
  second?: string;
  element?: string;
  /** Recipes' own choices: a sign, a kind of food or fossil, a berry's body, skin and top, an orb's cradle. */
  options: Partial<Record<DrawingOption, string>>;
}

const OPTIONS = ["sign", "kind", "body", "skin", "top", "cradle"] as const;
export type DrawingOption = (typeof OPTIONS)[number];

export const PAINTS: Record<string, string> = {
  red: "#e04848", orange: "#f4803c", gold: "#f8bc3c", lemon: "#f4e454", lime: "#b0d444", green: "#4cb45c",
  teal: "#3cb4a4", sky: "#4cacec", blue: "#4c6cdc", violet: "#8c5cd4", orchid: "#cc5cc4", pink: "#f47cac",
  rose: "#f09098", brown: "#a8603c", cream: "#f8e8c0", plum: "#6c6090", wine: "#b02c50", white: "#f4f4fc",
  steel: "#b4c2d6", iron: "#8490a8", ink: "#544c68", frost: "#a8e4f8", mint: "#a0e8c0", peach: "#f4b890",
  bone: "#f2e8d0", sand: "#e0bc80", stone: "#a49a94", moss: "#7ca048", olive: "#8c9450", navy: "#405498",
  copper: "#d8804c", rust: "#b45c3c", leather: "#b07040",
};

const folder = (key: string, pictures: PictureRow[], noun?: string): PictureFolder => ({ key, pictures, noun });

const folders = (): PictureFolder[] => [
  folder("", BASICS),
  folder("burrnut", series.NUTS, "Burrnut"),
  folder("av-candy", CANDIES, "Candy"),
  folder("ball", series.BALLS),
  folder("battle-item", BOOSTERS),
  folder("berry", BERRIES, "Berry"),
  folder("tsc", series.numbered(603, 1606, "tm", "tr", "unk")),
  folder("tsm", series.numbered(532, 2684, "tm")),
  folder("curry-ingredient", INGREDIENTS),
  folder("etc", [["unknown-item", "box.2 lemon white sign=x"]]),
  folder("ev-item", TRAINING),
  folder("evo-item", EVOLUTION),
  folder("exp-candy", EXPERIENCE),
  folder("flute", series.FLUTES),
  folder("fossil", FOSSILS, "Fossil"),
  folder("gem", series.GEMS, "Gem"),
  folder("hm", series.GOLD_DISCS, "Gold Vinyl"),
  folder("hold-item", HELD),
  folder("incense", INCENSES, "Incense"),
  folder("key-item", KEY_ITEMS),
  folder("mail", LETTERS, "Letter"),
  folder("medicine", MEDICINES),
  folder("mega-stone", series.STONES, "Greatstone"),
  folder("memory", series.MEMORIES, "Memory"),
  folder("mint", MINTS),
  folder("mulch", MULCHES, "Mulch"),
  folder("other-item", OTHERS),
  folder("partner-gift", PRESENTS),
  folder("petal", series.PETALS, "Petal"),
  folder("plate", series.PLATES, "Tablet"),
  folder("mirl-candy", series.SWEETS, "Mirlcandy"),
  folder("zappet-power", POWERS, "Power"),
  folder("scarf", series.SCARVES, "Scarf"),
  folder("shard", series.SHARDS, "Shard"),
  folder("storage", STORAGE),
  folder("tm", series.DISCS, "Vinyl"),
  folder("tr", series.SLEEVES, "Sleeved Vinyl"),
  folder("valuable-item", VALUABLES),
  folder("tossbox", series.TOSSBOXES, "Tossbox"),
  folder("quarnels", series.QUARNELS),
];

function readDrawing(text: string): Drawing | null {
  if (!text) return null;
  const [first, ...words] = text.split(" ");
  const [recipe, variant = "0"] = first.split(".");
  const drawing: Drawing = { recipe, variant: Number(variant), options: {} };
  for (const word of words) {
    const [option, value] = word.split("=");
    if (value) drawing.options[option as DrawingOption] = value; // a test knows the allowed ones
    else if (!PAINTS[word]) drawing.element = word;
    else if (drawing.main) drawing.second = PAINTS[word];
    else drawing.main = PAINTS[word];
  }
  return drawing;
}

/** "mighty-l" with "Candy": Mighty Candy L. */
function englishName(name: string, noun = ""): string {
  const [, words, size] = name.match(/^(.*?)(-(?:l|xl|x|y|\d))?$/) as RegExpMatchArray; // matches every text
  return [...words.split("-"), noun, (size ?? "").slice(1)]
    .filter(Boolean)
    .map((word) => (/^(xl|hp|pp)$/.test(word) ? word.toUpperCase() : word[0].toUpperCase() + word.slice(1)))
    .join(" ");
}

const isNumber = (name: string): boolean => /^\d/.test(name);

/** Numbers first and in their order, words behind them. */
const byName = (a: Picture, b: Picture): number => {
  if (isNumber(a.name) && isNumber(b.name)) return Number(a.name) - Number(b.name);
  if (isNumber(a.name) !== isNumber(b.name)) return isNumber(a.name) ? -1 : 1;
  return a.name < b.name ? -1 : 1;
};

let known: Picture[] | null = null;

/** All pictures, folder after folder. */
export function pictures(): Picture[] {
  known ??= folders().flatMap(({ key, noun, pictures: rows }) =>
    rows
      .map(([name, drawing = "", es = "", fr = "", en]): Picture => {
        const path = key ? `${key}/${name}` : name;
        return { folder: key, name, path, drawing: readDrawing(drawing), es, fr, en: en ?? englishName(name, noun) };
      })
      .sort(byName),
  );
  return known;
}

/** A picture that an item wears has the item's name. */
function namePictures(): void {
  const list: Namespace["ITEM_SPRITE_LIST"] = {};
  const names: Namespace["ITEM_SPRITE_NAMES"] = {};
  for (const { folder: key, name, path, es } of pictures()) {
    (list[key] ??= []).push(name);
    if (es) names[path] = es;
  }
  for (const { icon, name } of [...G.ITEMS, ...G.ACTIVES]) if (icon.sprite) names[icon.sprite] ??= name;
  G.ITEM_SPRITE_LIST = list;
  G.ITEM_SPRITE_NAMES = names;
}

export function setupItemPictures(): void {
  makeWhenRead(["ITEM_SPRITE_LIST", "ITEM_SPRITE_NAMES"], namePictures);
}
