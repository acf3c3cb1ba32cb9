/**
 * How a piece of music is written down. A bar is divided evenly among its signs: "5 - - 3 2 - 6 -" is eight eighths,
 * "1 2 3 5" four quarters; bars are parted by "|", "-" holds what sounds, "." rests.
 *
 * - Tunes are degrees of the scale, so that they can move to any key: "b" or "#" before one lowers or raises it, "'" and
 *   "," after it change the octave, "~" slides in, "!" is loud, "?" soft.
 * - Harmony is roman numerals, large with a major third, small with a minor one; a slash names the bass: "ii9 V13 | bVI/1".
 * - Chords: "x" strikes all notes, "X" louder; digits pick one note of the chord, counted from below.
 * - Basses: R the root, 3 5 6 7 9 of the chord, 8 the octave, "<" and ">" a semitone below and above the next root.
 * - Drums name grooves of one bar each, "brush*3 fill"; the last one closes the section.
 */
import type { BlownName } from "../band/blown";
import type { DrumName } from "../band/drums";
import type { NoteInstrument } from "../band/notes";

/** Sections are written in these parts, and a band says who plays them. */
type TuneName = "lead" | "second" | "horn" | "counter" | "bells";
type ChordsName = "chords" | "arp" | "harp" | "strings" | "choir" | "pad" | "organ";
export type PartName = TuneName | ChordsName | "bass";

interface Player {
  /** LU beside the lead's loudness, which is 0. */
  level: number;
  /** -1 left to 1 right. */
  pan?: number;
  /** Decibels that go into the room, and into the echo. */
  room?: number;
  echo?: number;
  /** What it plays where a section only names it. */
  pattern?: string;
}

export interface TunePart extends Player {
  play: BlownName | NoteInstrument;
  octave?: number;
  /** Seconds between its notes. */
  gap?: number;
}

export interface ChordsPart extends Player {
  play: NoteInstrument;
  /** The range, in midi notes. */
  low: number;
  high: number;
  /** How many notes at once. */
  notes: number;
  /** Keeps the root, which is else left to the bass. */
  root?: boolean;
  /** Seconds between the strings that one hand strikes. */
  strum?: number;
  /** How much of its time a note is held. */
  gate?: number;
  /** How far it spreads to both sides. */
  wide?: number;
}

export interface BassPart extends Player {
  play: NoteInstrument;
  low: number;
  gate?: number;
}

interface DrumsPart extends Player {
  /** Answers a fill with a ride cymbal instead of a crash. */
  soft?: boolean;
}

export type Band = { [Name in TuneName]?: TunePart } & { [Name in ChordsName]?: ChordsPart } & {
  bass?: BassPart;
  drums?: DrumsPart;
};

/** One bar of drums: what each plays in even steps; digits are loudness, x is 8, X is 10. */
export type Groove = { [Drum in DrumName]?: string };

export type Section = {
  harmony?: string;
  /** Everything that this section does not say itself is as in that one. */
  like?: string;
  /** Parts that play the pattern of their band. */
  with?: string;
  drums?: string;
  /** Decibels beside the other sections. */
  loud?: number;
} & { [Part in PartName]?: string | null };

export type KeyName = keyof typeof KEYS;
export type Mode = keyof typeof SCALES;

export interface Song {
  name: string;
  key: KeyName;
  mode: Mode;
  /** A bar's, four unless given. */
  beats?: number;
  bpm: number;
  /** How late every second eighth comes, as a share of its time; or every second sixteenth. */
  swing?: number;
  swingOn?: "eighths" | "sixteenths";
  /** Of the finished file, in LUFS. Follows from the track's level in the game. */
  loudness: number;
  /** The balance of bass and treble that it is brought to. */
  tone: "menu" | "floor" | "fight" | "stone" | "air" | "dark";
  hall: { seconds: number; damping?: number };
  echoBeats?: number;
  /** How much of the stage's width is kept: all of it unless given. */
  width?: number;
  /** Nothing above this frequency. */
  top?: number;
  /** Plays once, and rings on for so many seconds. */
  ending?: number;
  band: Band;
  grooves?: Record<string, Groove>;
  sections: Record<string, Section>;
  form: string[];
}

export const SCALES = { major: [0, 2, 4, 5, 7, 9, 11], minor: [0, 2, 3, 5, 7, 8, 10], dorian: [0, 2, 3, 5, 7, 9, 10] };

export const KEYS = { C: 0, "C#": 1, Db: 1, D: 2, Eb: 3, E: 4, F: 5, "F#": 6, Gb: 6, G: 7, Ab: 8, A: 9, Bb: 10, B: 11 };

const MIDDLE_C = 60;
export const tonicOf = (song: Song): number => MIDDLE_C + KEYS[song.key];

/** The note's place in its octave, 0 for C. */
export const pitchClass = (midi: number): number => ((midi % 12) + 12) % 12;

/** The first note of that class from there upwards. */
export const noteFrom = (low: number, wanted: number): number => low + pitchClass(wanted - low);

export const barsOf = (text: string): string[][] =>
  text
    .split("|")
    .map((bar) => bar.trim())
    .filter(Boolean)
    .map((bar) => bar.split(/\s+/));

const SHIFTS: Record<string, number> = { "#": 1, b: -1, "'": 12, ",": -12 };
export const shiftOf = (signs: string): number => [...signs].reduce((sum, sign) => sum + SHIFTS[sign], 0);

const FORCES: Record<string, number> = { "!": 1, "?": 0.5, "": 0.76 };
export const forceOf = (sign: string): number => FORCES[sign];

interface WrittenNote {
  midi: number;
  force: number;
  slide: boolean;
}

export function readNote(text: string, mode: Mode, tonic: number): WrittenNote {
  const found = /^(~?)([#b]*)([1-7])([',]*)([!?]?)$/.exec(text);
  if (!found) throw new Error(`Unknown note: ${text}`);
  const [, slide, signs, degree, octaves, accent] = found;
  const midi = tonic + SCALES[mode][Number(degree) - 1] + shiftOf(signs) + shiftOf(octaves);
  return { midi, force: forceOf(accent), slide: slide !== "" };
}
