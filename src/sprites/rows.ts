/**
 * The rows in which creature art is described, and the records made of them. The generator writes the rows, the game
 * reads them, and both share this file.
 */
import type { FormKey } from "../data/creature";

/** Position i is bit i of a manifest row's portrait bits. */
export const PORTRAIT_KINDS: readonly string[] = ["Normal", "Pain", "Angry", "Happy", "Determined", "Surprised"];

/** The portrait that stands for a form. */
export const plainKind = (kinds: readonly string[]): string => (kinds.includes("Normal") ? "Normal" : kinds[0]);

/** Shinies that have no files: the game gives their creature this hue. */
export const SYNTH_SHINY: Record<string, number> = {
  "0588": 95,
  "0820": 40,
  "0868": 330,
  "0896": 45,
  "0916": 300,
  "0933": 205,
  "1007": 48,
  "1025": 175,
};

/** One name a region: of its animation script, and of its thumbnail atlas. */
export const CHUNKS: readonly string[] = [
  "ardel",
  "brenn",
  "calder",
  "dravik",
  "esmer",
  "faro",
  "gyre",
  "harrow",
  "ivel",
];

/** `chunk` is a position in `CHUNKS`; `shadow` a class from 0 to 2. */
export type ManifestRow = [name: string, shadow: number, portraitBits: number, credits: string, chunk: number];

/**
 * Frame size, steps a frame, the frames on which the action lands and returns, the animation whose sheet it borrows, and
 * the packed face anchors. What is absent at the end is left off; what is absent before that is null.
 */
export type AnimRow = [
  w: number,
  h: number,
  durations: number[],
  hit?: number | null,
  ret?: number | null,
  stem?: string | null,
  pts?: string | null,
];

export type AnimChunk = [chunk: string, forms: Record<FormKey, Record<string, AnimRow>>];

/**
 * A crop of one creature in an atlas picture, with the place of that crop in its frame, the lowest opaque row and the
 * content box. All in sheet pixels, places from the frame's centre.
 */
export type AtlasEntry = [
  x: number,
  y: number,
  w: number,
  h: number,
  left: number,
  top: number,
  frameW: number,
  frameH: number,
  bottom: number | null,
  cx: number,
  cy: number,
  boxW: number,
  boxH: number,
];

export interface AtlasIndex {
  /** By form, or by form, "@" and a facing from 1 to 7. */
  k: Record<string, AtlasEntry>;
  /** The main hues of forms whose art is recoloured. */
  hue?: Record<FormKey, number>;
}

export interface AnimDef {
  /** The sheet's file name. */
  file: string;
  /** Frame size in sheet pixels. */
  w: number;
  h: number;
  /** Steps each frame shows. */
  durations: number[];
  frames: number;
  hit: number | null;
  ret: number | null;
  pts: string | null;
  /** Only where a form has a folder of its own: its sheets may be drawn at a larger pixel scale. */
  res?: number;
  /** All steps, and the steps before the hit frame: known once asked for. */
  total?: number;
  hitT?: number;
  /** `pts`, decoded. */
  anchors?: (number | null)[];
}

export interface ManifestEntry {
  name: string;
  shadow: number;
  portraits: string[];
  authors: string;
  /** Null where a form has a folder of its own. */
  chunk: string | null;
  /** Empty until the region's animation data is there. */
  anims: Record<string, AnimDef>;
  /** The form's own folder beside the page, with the version of its files. */
  dir?: string;
  ver?: number;
  /** The form that this one is a costume of. */
  base?: FormKey;
  skin?: string;
  gen?: boolean;
  ptsFromBase?: boolean;
  /** The pictures already show a boss's armour. */
  armorIn?: boolean;
  /** A crew avatar. */
  brigand?: boolean;
}

export function toEntry(row: ManifestRow, kinds: readonly string[], chunks: readonly string[]): ManifestEntry {
  const [name, shadow, bits, credits, chunk] = row;
  return {
    name,
    shadow,
    portraits: kinds.filter((_, i) => bits & (1 << i)),
    authors: credits || "",
    chunk: chunks[chunk] ?? chunks[0],
    anims: Object.create(null), // names of animations come from peers too
  };
}

export function toAnimDef(name: string, [w, h, durations, hit, ret, stem, pts]: AnimRow): AnimDef {
  return {
    file: `${stem ?? name}-Anim.png`,
    w,
    h,
    durations,
    frames: durations.length,
    hit: hit ?? null,
    ret: ret ?? null,
    pts: pts ?? null,
  };
}
