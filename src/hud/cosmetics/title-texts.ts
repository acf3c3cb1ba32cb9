/** What a made title says: all combinations of its words stand in one long row, and each number picks its own. */
import type { LookFamily } from "./look-keys";
import type { Speech } from "./look-speech";
import type { Words } from "./look-words";
import {
  CREATURES,
  CREW_MOTTOS,
  CREW_PLACES,
  CREW_RANKS,
  CREW_VIRTUES,
  ELEMENTS,
  PLACES,
  RANKS,
  VIRTUES,
} from "./title-words";

interface Segment {
  size: number;
  text(i: number, speech: Speech): string;
}

/** In the speaker's language. */
type Said = (speech: Speech) => string;

const REGIONS = ["Ardel", "Brenn", "Calder", "Dravik", "Esmer", "Faro", "Gyre", "Harrow", "Ivel"];

const each = (texts: readonly Said[]): Segment => ({ size: texts.length, text: (i, speech) => texts[i](speech) });

const words = (list: readonly Words[]): Said[] => list.map((word) => (speech) => speech.word(word));

/** Every rank with every place or virtue. */
function combine(ranks: readonly Said[], others: readonly Said[], what: "virtue" | "place"): Segment {
  return {
    size: ranks.length * others.length,
    text(i, speech) {
      const rank = ranks[i % ranks.length](speech);
      return speech.put(what, { rank, [what]: others[Math.floor(i / ranks.length)](speech) });
    },
  };
}

const named = (sentence: "region" | "fan" | "friend", names: readonly string[]): Said[] =>
  names.map((name) => (speech) => speech.put(sentence, { name }));

const ranks = words(RANKS);
const crew = words(CREW_RANKS);

const SEGMENTS: Readonly<Record<LookFamily, readonly Segment[]>> = {
  shop: [
    combine(ranks, words(VIRTUES), "virtue"),
    combine(ranks, [...named("region", REGIONS), ...words(PLACES)], "place"),
    each(named("fan", CREATURES)),
    each(words(ELEMENTS).map((element) => (speech) => speech.put("heart", { element: element(speech) }))),
    each(named("friend", CREATURES)),
  ],
  brigand: [
    combine(crew, words(CREW_VIRTUES), "virtue"),
    combine(crew, words(CREW_PLACES), "place"),
    each(words(CREW_MOTTOS)),
  ],
};

/** Neighbouring numbers take texts far apart. */
const STRIDE = 7919;
const START = 13;

const commonFactor = (a: number, b: number): number => (b ? commonFactor(b, a % b) : a);

/** A step that shares no factor with the row's length meets every text before it comes back to one. */
function stepThrough(length: number): number {
  let step = STRIDE % length || 1;
  while (commonFactor(step, length) > 1) step++;
  return step;
}

export function titleText(fam: LookFamily, n: number, speech: Speech): string {
  const segments = SEGMENTS[fam];
  const length = segments.reduce((sum, { size }) => sum + size, 0);
  let i = (n * stepThrough(length) + START) % length;
  let at = 0;
  while (i >= segments[at].size) i -= segments[at++].size;
  return segments[at].text(i, speech);
}
