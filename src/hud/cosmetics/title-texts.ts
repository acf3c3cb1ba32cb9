/** What a made title says: all combinations of its words stand in one long row, and each number picks its own. */
import type { LookFamily } from "./look-keys";
import { frenchOf, TONGUES, type Tongue, type Words } from "./look-words";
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
  text(i: number): Words;
}

const REGIONS = ["Ardel", "Brenn", "Calder", "Dravik", "Esmer", "Faro", "Gyre", "Harrow", "Ivel"];

/** Every rank with every place or virtue; English puts a virtue first. */
function combine(ranks: readonly Words[], others: readonly Words[], virtues: boolean): Segment {
  return {
    size: ranks.length * others.length,
    text(i) {
      const rank = ranks[i % ranks.length];
      const other = others[Math.floor(i / ranks.length)];
      const english = virtues ? `${other[1]} ${rank[1]}` : `${rank[1]} ${other[1]}`;
      return [`${rank[0]} ${other[0]}`, english, `${rank[2]} ${other[2]}`];
    },
  };
}

function each<Entry>(entries: readonly Entry[], text: (entry: Entry) => Words): Segment {
  return { size: entries.length, text: (i) => text(entries[i]) };
}

const SEGMENTS: Readonly<Record<LookFamily, readonly Segment[]>> = {
  shop: [
    combine(RANKS, VIRTUES, true),
    combine(RANKS, [...REGIONS.map((name): Words => [`de ${name}`, `of ${name}`, frenchOf(name)]), ...PLACES], false),
    each(CREATURES, (name) => [`Fan de ${name}`, `${name} Fan`, `Fan ${frenchOf(name)}`]),
    each(ELEMENTS, ([es, en, fr]) => [`${es} de corazón`, `${en} at Heart`, `${fr} dans l'âme`]),
    each(CREATURES, (name) => [`Amigo de ${name}`, `${name}'s Friend`, `Ami ${frenchOf(name)}`]),
  ],
  brigand: [
    combine(CREW_RANKS, CREW_VIRTUES, true),
    combine(CREW_RANKS, CREW_PLACES, false),
    each(CREW_MOTTOS, (motto) => motto),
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

export function titleText(fam: LookFamily, n: number, tongue: Tongue): string {
  const segments = SEGMENTS[fam];
  const length = segments.reduce((sum, { size }) => sum + size, 0);
  let i = (n * stepThrough(length) + START) % length;
  let at = 0;
  while (i >= segments[at].size) i -= segments[at++].size;
  return segments[at].text(i)[TONGUES.indexOf(tongue)];
}
