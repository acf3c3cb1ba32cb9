/** Where a floor index lies on the campaign's road, how hard it is there, and what its seed must say. */
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import { CHAPTERS, type Chapter } from "./chapters";

/** The run structure of new runs: chapters first, then the endless road. */
const STRUCT = 2;
/** Won runs that open the fifth chapter. */
const CAP5_WINS = 3;
/** The difficulty index of each chapter floor: the fifth chapter leaps ahead. */
const CH_EFF = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 14, 15, 16, 17];
/** The endless road's index that follows the last chapter. */
const CH_POST = 30;

const CHAPTER_FLOORS = CH_EFF.length;
/** A seed that leaves this remainder by seven means the alternative floor. */
const ALT_REMAINDER = 3;

export interface ChapterPlace {
  ch: Chapter;
  /** Floor in the chapter from 1, and how many it has. */
  cf: number;
  n: number;
  last: boolean;
  post?: undefined;
}

export interface PostPlace {
  post: true;
  oldIdx: number;
}

export function chapterAt(index: number): ChapterPlace | PostPlace {
  const floor = Math.trunc(index);
  let before = 0;
  for (const ch of CHAPTERS) {
    const cf = floor - before + 1;
    if (cf <= ch.floors) return { ch, cf, n: ch.floors, last: cf === ch.floors };
    before += ch.floors;
  }
  return { post: true, oldIdx: chapterPostIdx(floor) };
}

/** The endless road's index of a floor past the chapters. */
export const chapterPostIdx = (index: number): number => CH_POST + index - CHAPTER_FLOORS;

export const chapterPostEff = (index: number): number =>
  CH_EFF[CHAPTER_FLOORS - 1] + 1 + Math.max(0, index - CHAPTER_FLOORS);

export const chapterEff = (index: number): number => (chapterAt(index).post ? chapterPostEff(index) : CH_EFF[index]);

/** Records and statistics count on a scale of thirty floors to the end of the fourth chapter. */
export function chapterProgress(index: number): number {
  const place = chapterAt(index);
  if (place.post) return place.oldIdx + 1;
  return index < 12 ? 1 + Math.round((29 * index) / 11) : 30;
}

const chapterOf = (index: number, struct: number): Chapter | null => {
  const place = chapterAt(index);
  return struct >= 2 && !place.post ? place.ch : null;
};

const chapterRouted = (index: number, struct: number): boolean => Boolean(chapterOf(index, struct)?.routes);

const chapterHasAlt = (index: number, struct: number): boolean => Boolean(chapterOf(index, struct)?.alt);

/** Floors are rebuilt from their seed alone, so it says itself whether the floor is the alternative one. */
export const isAltSeed = (seed: number): boolean => seed % 7 === ALT_REMAINDER;

export function altSeed(seed: number, wantAlt: boolean): number {
  if (wantAlt) return seed - (seed % 7) + ALT_REMAINDER;
  return isAltSeed(seed) ? seed + 1 : seed;
}

/** Where the cracked trapdoor of the present floor leads. */
const chapterAltName = (game: Game): string =>
  chapterOf(game.floorIndex + 1, STRUCT)?.alt?.name ?? "la ruta alternativa";

function chapterLabel(game: Game): string {
  const def = game.floorDef;
  const place = def?.chFloors && def.chFloors > 1 ? ` · ${def.chFloor}/${def.chFloors}` : "";
  if (def?.chTitle) return def.chTitle + place;
  if (def?.chapter) return `CAPÍTULO ${def.chapter}${place}`;
  return `PLANTA ${game.floorIndex + 1}`;
}

const MEMBERS = {
  CHAPTERS,
  STRUCT,
  CAP5_WINS,
  CH_EFF,
  CH_POST,
  chapterAt,
  chapterPostEff,
  chapterEff,
  chapterProgress,
  chapterRouted,
  chapterHasAlt,
  altSeed,
  chapterAltName,
  chapterLabel,
};

type Members = typeof MEMBERS;

declare module "../../namespace" {
  interface Namespace extends Members {}
}

export function setupChapterRoad(): void {
  Object.assign(G, MEMBERS);
  for (const { v = [], routes, alt } of CHAPTERS) {
    for (const { name, en, fr } of [...v, ...(routes ? [routes.dark, routes.light] : []), ...(alt ? [alt] : [])]) {
      G.I18n.add({ [name]: en }, "en");
      G.I18n.add({ [name]: fr }, "fr");
    }
  }
}
