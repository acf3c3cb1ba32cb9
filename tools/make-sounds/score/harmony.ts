/** Reads chords, and lays them out for the hand: each chord takes the close position that moves least from the last. */
import {
  type BassPart,
  type ChordsPart,
  forceOf,
  KEYS,
  type KeyName,
  noteFrom,
  pitchClass,
  SCALES,
  shiftOf,
} from "./song";

/**
 * Steps keep their true height while classes are folded into one octave. "ii9" in C has root 2,
 * steps 0 3 7 10 14 and classes 2 5 9 0 4.
 */
export interface Chord {
  name: string;
  /** Pitch classes. */
  root: number;
  /**
   * The pitch class at the very bottom: the root, unless a slash names another note.
   */
  bass: number;
  /**
   * In the order of the steps, not sorted by pitch; layOut counts on that when it drops notes from
   * the front.
   */
  classes: number[];
  /** Semitones above the root. */
  steps: number[];
}

/**
 * Counted on the major scale whatever the mode of the song, so a piece in minor has to write its
 * flats: bIII in E is 4 + 4 - 1, which gives 7, a G.
 */
const NUMERALS: Record<string, number> = { I: 0, II: 2, III: 4, IV: 5, V: 7, VI: 9, VII: 11 };
const MAJOR_THIRD = 4;
const FIFTH = 7;

/** Semitones above the root of a large numeral; a small one lowers the third. */
const KINDS: Record<string, number[]> = {
  "": [0, 4, 7],
  "6": [0, 4, 7, 9],
  "7": [0, 4, 7, 10],
  maj7: [0, 4, 7, 11],
  "9": [0, 4, 7, 10, 14],
  maj9: [0, 4, 7, 11, 14],
  add9: [0, 4, 7, 14],
  "13": [0, 4, 7, 10, 14, 21],
  sus4: [0, 5, 7],
  "7sus": [0, 5, 7, 10],
  "13sus": [0, 5, 10, 14, 21],
  "7b9": [0, 4, 7, 10, 13],
  dim7: [0, 3, 6, 9],
};

export function readChord(text: string, key: KeyName): Chord {
  // Longer numerals stand before shorter ones because the kind after them takes any text up to the
  // slash: with V first, "VI" would be read as V with the unknown kind "I".
  const found = /^([#b]?)(VII|VI|V|IV|III|II|I|vii|vi|v|iv|iii|ii|i)([^/]*)(?:\/([#b]?)([1-7]))?$/.exec(text);
  const kind = found && KINDS[found[3]];
  // Reached both when the text does not fit the pattern and when the numeral is fine but its kind
  // is not in KINDS. An empty kind is the plain triad.
  if (!kind) throw new Error(`Unknown chord: ${text}`);
  const [, sign, numeral, , bassSign = "", bassDegree] = found;
  const root = pitchClass(KEYS[key] + NUMERALS[numeral.toUpperCase()] + shiftOf(sign));
  const small = numeral === numeral.toLowerCase();
  // Only a step of exactly 4 is lowered, so sus chords and dim7 come out the same with a large or
  // a small numeral.
  const steps = kind.map((step) => (small && step === MAJOR_THIRD ? MAJOR_THIRD - 1 : step));
  const classes = [...new Set(steps.map((step) => pitchClass(root + step)))];
  // The slash degree is also counted on the major scale, in every mode: "i/b7" in E gives 4 + 11 -
  // 1 = 14, folded to 2, a D.
  const bass = bassDegree ? pitchClass(KEYS[key] + SCALES.major[Number(bassDegree) - 1] + shiftOf(bassSign)) : root;
  return { name: text, root, bass, classes, steps };
}

/** The notes of a chord from below. */
export function layOut(chord: Chord, last: readonly number[] | null, { low, high, notes, root }: ChordsPart): number[] {
  let classes = chord.classes;
  if (!root && classes.length > 3) classes = classes.filter((note) => note !== chord.root); // the bass has it
  // The perfect fifth goes first, as it says least about the chord; a diminished one stays. If
  // there are still too many, the front of the stack goes and the upper notes remain. V13 in C
  // without its root is 11 2 5 9 4; for four notes the 2 is dropped, which leaves 11 5 9 4.
  if (classes.length > notes) classes = classes.filter((note) => note !== pitchClass(chord.root + FIFTH)).slice(-notes);

  let best: number[] | null = null;
  let least = Number.POSITIVE_INFINITY;
  // Twelve neighbouring semitones hold each pitch class once, so each note of the chord gets one
  // turn at the bottom.
  for (let bottom = low; bottom < low + 12; bottom++) {
    if (!classes.includes(pitchClass(bottom))) continue;
    const close = classes.map((note) => noteFrom(bottom, note)).sort((a, b) => a - b);
    for (const position of [close, withSecondRaised(close)]) {
      const cost = effort(position, last, low);
      // A position that reaches above the range is passed over. On equal cost the earlier one
      // stays, which means the lower bottom, and the close position before the spread one.
      if (position[position.length - 1] > high || cost >= least) continue;
      least = cost;
      best = position;
    }
  }
  // Nothing fitted below high. That takes a range of less than eleven semitones, since the notes
  // counted up from low never reach further; the range then gives way and the chord still sounds.
  return best ?? classes.map((note) => noteFrom(low, note)).sort((a, b) => a - b);
}

/**
 * Opens a close position by lifting its second note an octave, where it becomes the top: 60 64 67
 * turns into 60 67 76. A single note comes back as it is.
 */
function withSecondRaised([first, second, ...rest]: number[]): number[] {
  return second === undefined ? [first] : [first, ...rest, second + 12].sort((a, b) => a - b);
}

/** What the hand has to travel, and what the ear has to bear: mud below, semitones on top. */
function effort(position: number[], last: readonly number[] | null, low: number): number {
  const top = position[position.length - 1];
  // Counts only for the first chord, which has nothing to move from: it is drawn to a bottom note
  // four semitones above low, 57 for a range from 53.
  let cost = Math.abs(position[0] - low - 4);
  if (last) {
    const lastTop = last[last.length - 1];
    // Voices are paired from below. A note without a partner is measured from the last top; if the
    // last chord had more notes, its surplus costs nothing.
    const moved = position.reduce((sum, note, i) => sum + Math.abs(note - (last[i] ?? lastTop)), 0);
    // The top is counted once more at 0.8, so the upper line moves least willingly: from 57 60 64
    // to 57 60 65 costs 1 + 0.8 = 1.8.
    cost = moved + Math.abs(top - lastTop) * 0.8;
  }
  for (let i = 1; i < position.length; i++) {
    const gap = position[i] - position[i - 1];
    // A semitone between the two highest notes is the harshest and costs 9, one further down 3.
    if (gap === 1) cost += i === position.length - 1 ? 9 : 3;
    // Seconds whose upper note lies below 57 are muddy. This comes on top of the line before, so a
    // low semitone inside the chord costs 11.
    if (gap < 3 && position[i] < 57) cost += 8;
  }
  return cost;
}

/** A bass stays near its last root. */
export class BassHand {
  /**
   * Null until the first R. Every later choice of octave leans on it, so steps have to be played
   * in the order of the music, with one hand for each bass line.
   */
  private last: number | null = null;
  private readonly low: number;

  constructor({ low }: BassPart) {
    this.low = low;
  }

  /**
   * The next chord matters only for "<" and ">", which lead into its bass.
   */
  play(text: string, chord: Chord, next: Chord): { midi: number; force: number } {
    const found = /^([R356789<>])([',]*)([!?]?)$/.exec(text);
    if (!found) throw new Error(`Unknown bass step: ${text}`);
    const [, step, octaves, accent] = found;
    let midi = this.stepFrom(step, chord, next) + shiftOf(octaves);
    // A ceiling without a floor: from a low of 33, a 55 comes down to 43, but a "," may still take
    // a note below low.
    while (midi > this.low + 21) midi -= 12;
    // Stored after octave signs and ceiling, so "R'" pulls the following roots up with it. Other
    // steps leave it alone, and a leap to 8 does not drag the line along.
    if (step === "R") this.last = midi;
    return { midi, force: forceOf(accent) };
  }

  private stepFrom(step: string, chord: Chord, next: Chord): number {
    const bass = this.nearest(chord.bass);
    if (step === "R") return bass;
    if (step === "8") return bass + 12;
    if (step === "<") return this.nearest(next.bass) - 1;
    if (step === ">") return this.nearest(next.bass) + 1;
    // Chord degrees count from the root, not from a slash bass, so the way up from bass to root is
    // added first. For I/3 in C with a low of 33 the bass is 40 and the root 48; step 5 gives 55,
    // which play then brings down to 43.
    return bass + pitchClass(chord.root - chord.bass) + intervalOf(step, chord);
  }

  private nearest(wanted: number): number {
    const note = noteFrom(this.low, wanted);
    const { last } = this;
    // Only the lowest four semitones of the range have a choice of octave, and a tie stays low.
    // With a low of 33 and a last root of 43, an A becomes 45 rather than 33, but a C# stays at
    // 37. Results lie between low and low + 15.
    const higher = last !== null && note <= this.low + 3 && Math.abs(note + 12 - last) < Math.abs(note - last);
    return higher ? note + 12 : note;
  }
}

function intervalOf(step: string, { steps }: Chord): number {
  const has = (semitones: number): boolean => steps.includes(semitones);
  // A chord without any third, such as sus4, is given the major one.
  if (step === "3") return has(3) ? 3 : 4;
  // The diminished fifth is taken only where the chord has it and no perfect one, as in dim7.
  if (step === "5") return has(7) || !has(6) ? 7 : 6;
  if (step === "6") return 9;
  if (step === "9") return 14;
  if (has(11)) return 11;
  // In dim7 and in a sixth chord the 9 stands in for the seventh. Everything else without a major
  // seventh gets the minor one, plain triads included.
  return has(9) && !has(10) ? 9 : 10;
}
