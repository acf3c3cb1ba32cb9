/** The bands, each with what its members play when a section only names them. */
import type { Band, ChordsPart } from "../score/song";

/** Hands in the middle of the keyboard. */
const hands = (part: Partial<ChordsPart> & Pick<ChordsPart, "play" | "level">): ChordsPart => ({
  low: 53,
  high: 72,
  notes: 4,
  room: -14,
  ...part,
});

/** Three voices that hold. */
const choirOf = (part: Partial<ChordsPart> & Pick<ChordsPart, "play" | "level">): ChordsPart =>
  hands({ notes: 3, root: true, room: -8, wide: 0.8, pattern: "x - - - - - - -", ...part });

/** An evening on the square: flute, vibraphone, electric piano, brushes. */
export const lounge = {
  lead: { play: "flute", level: 0, pan: 0.05, room: -11, echo: -17 },
  second: { play: "clarinet", level: -1, pan: -0.2, room: -12 },
  counter: { play: "vibes", level: -7, pan: -0.35, room: -10 },
  chords: hands({
    play: "piano",
    level: -4,
    pan: -0.12,
    wide: 0.5,
    strum: 0.006,
    pattern: "x - - x - - . . | . x - - x - - .",
  }),
  arp: hands({ play: "guitar", level: -10, pan: 0.4, high: 76, pattern: "0 2 1 3 2 1 0 1 | 0 2 1 3 2 3 1 2" }),
  strings: choirOf({ play: "strings", level: -11, root: false }),
  bass: { play: "upright", low: 33, level: -3, room: -26, pattern: "R - - - 5 - - < | R - - - 5 - 3 -" },
  drums: { soft: true, level: -8, room: -17, pattern: "brush brush2 brushfill" },
} satisfies Band;

/** A small game machine with friends from the nursery. */
export const toy = {
  lead: { play: "chip", level: -1, pan: 0.05, room: -14, echo: -17, gap: 0.02 },
  second: { play: "clarinet", level: -4, pan: -0.2, room: -12 },
  counter: { play: "celesta", octave: 1, level: -7, pan: -0.35, room: -10 },
  chords: hands({ play: "pizzicato", level: -1, pan: 0.25, pattern: ". x . x . x . x" }),
  arp: hands({ play: "marimba", level: -5, pan: -0.3, low: 58, high: 77, root: true, pattern: "0 2 1 3 0 2 1 3" }),
  bass: { play: "tribass", low: 33, level: -3, room: -30, gate: 0.7, pattern: "R . 5 . R . 5 . | R . 5 . R . 3 <" },
  drums: { level: -7, room: -18, pattern: "clap clap2 fill" },
} satisfies Band;

/** Out on the road: a bright lead over harp, marimba and strings. */
export const quest = {
  lead: { play: "chip", level: -1, pan: 0.05, room: -13, echo: -14 },
  second: { play: "ocarina", level: -3, pan: -0.15, room: -10, echo: -18 },
  horn: { play: "horn", level: -2, pan: -0.2, room: -9 },
  counter: { play: "violin", level: -6, pan: 0.25, room: -9 },
  bells: { play: "celesta", octave: 1, level: -9, pan: -0.4, room: -8 },
  chords: hands({
    play: "marimba",
    level: -5,
    pan: -0.3,
    low: 57,
    high: 76,
    root: true,
    pattern: "0 2 3 1 2 3 0 2 | 3 1 2 3 0 2 3 2",
  }),
  harp: hands({
    play: "harp",
    level: -7,
    pan: 0.35,
    low: 57,
    high: 79,
    root: true,
    room: -10,
    pattern: "0 1 2 3 4 3 2 1 | 0 2 1 3 2 4 3 2",
  }),
  strings: choirOf({ play: "strings", level: -7 }),
  bass: { play: "pickbass", low: 33, level: -3, room: -30, pattern: "R - - R - R 5 - | R - - R 8 - 5 <" },
  drums: { level: -4, room: -18, pattern: "sky sky2 fill" },
} satisfies Band;

/** Up the tower: pipes over their drone, a strummed guitar, drums of skin, and the bell that everybody climbs to. */
export const stairs = {
  lead: { play: "reed", level: 0, pan: 0.05, room: -11, echo: -18 },
  second: { play: "clarinet", level: -2, pan: -0.25, room: -9 },
  chords: hands({
    play: "guitar",
    level: -5,
    pan: 0.35,
    root: true,
    strum: 0.012,
    gate: 0.7,
    pattern: "x . 1 x . 2 | x . 2 x 3 2",
  }),
  organ: {
    play: "organ",
    low: 53,
    high: 65,
    notes: 2,
    root: true,
    level: -13,
    pan: -0.3,
    room: -8,
    pattern: "x - - - - -",
  },
  strings: choirOf({ play: "pad", level: -9, pattern: "x - - - - -" }),
  bass: { play: "upright", low: 33, level: -3, room: -28, pattern: "R - - R - 5 | R - - 8 - 5" },
  drums: { level: -4, room: -13, pattern: "step step step step2 step step step2 turn" },
} satisfies Band;

/** Above the roof: horn and flute far apart, vibraphone and voices between them, hardly any ground. */
export const heights = {
  horn: { play: "horn", level: 0, pan: -0.1, room: -7, echo: -16 },
  second: { play: "flute", level: -2, pan: 0.25, room: -8, echo: -15 },
  arp: hands({
    play: "vibes",
    level: -5,
    pan: -0.4,
    low: 62,
    high: 86,
    root: true,
    room: -10,
    pattern: "0 2 1 3 . 2 4 . | 1 3 2 4 . 3 1 .",
  }),
  harp: hands({
    play: "harp",
    level: -6,
    pan: 0.4,
    low: 62,
    high: 84,
    root: true,
    room: -8,
    pattern: "0 1 2 3 4 5 4 3",
  }),
  strings: choirOf({ play: "strings", level: -10, low: 60, high: 79 }),
  choir: choirOf({ play: "choir", level: -8, low: 57, high: 76, room: -6 }),
  bass: { play: "tribass", low: 38, level: -5, room: -24, pattern: "R - - - - - 5 - | R - - 5 - - 8 -" },
  drums: { soft: true, level: -6, room: -12, pattern: "wide wide wide wide2" },
} satisfies Band;

/** Whoever waits at the end of a floor. */
export const battle = {
  lead: { play: "sawlead", level: 0, pan: 0.05, room: -14, echo: -16 },
  second: { play: "chip", level: -5, pan: -0.2, room: -13 },
  horn: { play: "horn", level: -2, pan: -0.2, room: -9 },
  chords: hands({
    play: "brass",
    level: -6,
    pan: -0.1,
    notes: 3,
    root: true,
    wide: 0.6,
    pattern: "x . . x . . x . | - . . . . . . .",
  }),
  arp: hands({ play: "pluck", level: -9, pan: 0.4, low: 60, high: 79, root: true, pattern: "0 1 2 3 2 1 0 1" }),
  choir: choirOf({ play: "choir", level: -8, low: 57, high: 76, room: -7 }),
  bass: { play: "synbass", low: 33, level: -2, room: -40, gate: 0.8, pattern: "R R 8 R R 8 R 5 | R R 8 R R 8 5 <" },
  drums: { level: -1, room: -20, pattern: "drive drive drive2 fill" },
} satisfies Band;

/** Rooms where nobody fights. */
export const dream = {
  lead: { play: "celesta", octave: 1, level: 0, pan: 0.1, room: -8, echo: -16 },
  second: { play: "flute", level: -2, pan: -0.15, room: -8 },
  bells: { play: "glass", octave: 1, level: -9, pan: 0.4, room: -6 },
  chords: hands({ play: "felt", level: -4, pan: -0.1, low: 54, high: 74, room: -11, pattern: "x - - - x - - -" }),
  harp: hands({
    play: "harp",
    level: -5,
    pan: 0.3,
    low: 57,
    high: 81,
    root: true,
    room: -9,
    pattern: "0 1 2 3 4 3 2 1",
  }),
  strings: choirOf({ play: "strings", level: -9, room: -7 }),
  pad: choirOf({ play: "pad", level: -7 }),
  bass: { play: "felt", low: 35, level: -4, room: -16, pattern: "R - - - - - - -" },
  drums: { level: -12, room: -12, pattern: "light" },
} satisfies Band;
