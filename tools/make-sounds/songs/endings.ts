/** The two pieces that play once. Both are the theme: the one gets out of the well, the other has to try again. */
import type { Song } from "../score/song";
import { dream, quest } from "./bands";

/**
 * The lead opens with the theme's degrees 5, 3, 2, 6 from section A of home, but its bars have 16
 * tokens where home has 8, so the figure takes half a bar here instead of a whole one. The notes
 * are written out again, not shared, so a change to the theme in home has to be repeated here by
 * hand. Token counts may differ between bars of one part: the bells have 4, 4 and then 16. In the
 * band, fields after a spread win over the borrowed ones, so the order matters, while the horn is
 * quest's own object and not a copy.
 */
const victory: Song = {
  name: "victory",
  key: "D",
  mode: "major",
  bpm: 132,
  loudness: -16,
  tone: "menu",
  hall: { seconds: 1.9 },
  ending: 2.2,
  width: 0.85,
  top: 15_000,
  band: {
    lead: { ...quest.lead, level: 0, room: -12, echo: -18 },
    horn: quest.horn,
    bells: { ...quest.bells, pan: 0.35 },
    chords: { play: "brass", low: 55, high: 76, notes: 3, root: true, level: -3, room: -10, wide: 0.6 },
    harp: { ...quest.harp, high: 81, room: -9 },
    bass: { ...quest.bass, level: -4, room: -24 },
    drums: { level: -4, room: -14 },
  },
  grooves: {
    go: {
      crash: "7....... ........",
      snare: "x..x..x. x.x.x.x.",
      kick: "x..x..x. x.......",
      tamb: "x..x..x. x...x...",
    },
    end: { crash: "X....... ........", kick: "x....... ........", taiko: "X....... ........" },
  },
  sections: {
    all: {
      harmony: "Iadd9 - IV - | bVI - bVII - | Iadd9",
      lead: "5 - 5 3 2 - 6 - 5 - - - 3 4 5 6 | 1' - - 1' - - b3' - 2' - - 1' - 2' 4' - | 3' - - - - - - - - - - - - - - -",
      horn: "5 - 5 3 2 - 6 - 5 - - - 3 4 5 6 | b6 - - b6 - - 1' - b7 - - 4 - b7 2' - | 1' - - - - - - - - - - - - - - -",
      bells: ". . . . | . . . . | . . 5 1' 2' 3' 5' - - - - - - - - -",
      chords: "x . . x . . x . x . . . x . . . | x . . x . . x . x . . x . x . . | x - - - - - - - - - - - . . . .",
      harp: ". . . . . . . . | . . . . . . . . | 0 1 2 3 4 5 6 7 8 - - - - - - -",
      bass: "R - 5 - R - 5 - | R - - R - - R - | R - - - - - - -",
      drums: "go go end",
    },
  },
  form: ["all"],
};

/**
 * The first bar of the lead is the first bar of home's section A, token for token, now in A minor
 * and slower. Harmony puts two chords in each of the first two bars, and chords, strings and bass
 * all strike on tokens 1 and 5 so that they move with the change; the last bar has one chord and
 * one stroke. Moving a chord to another place in the bar therefore means moving those strokes too.
 * The bells stay silent until the fifth token of the last bar. There are no drums and no grooves.
 * Fields left out of the overrides still follow dream.
 */
const defeat: Song = {
  name: "defeat",
  key: "A",
  mode: "minor",
  bpm: 66,
  loudness: -18,
  tone: "dark",
  hall: { seconds: 2.6, damping: 3800 },
  ending: 3,
  width: 0.85,
  top: 12_000,
  band: {
    lead: { play: "ocarina", level: 0, pan: 0.05, room: -7, echo: -20 },
    bells: { play: "bell", level: -12, pan: 0.3, room: -6 },
    chords: { ...dream.chords, level: -3, low: 52, high: 72, root: true, room: -10, strum: 0.03 },
    strings: { ...dream.strings, low: 50, high: 69 },
    bass: { ...dream.bass, level: -8, low: 33, room: -12 },
  },
  sections: {
    all: {
      harmony: "iadd9 iv6/1 | bVImaj7 v7 | iadd9",
      lead: "5 - - 3 2 - 6 - | 5 - 3 - 2 - - 7, | 1 - - - - - - -",
      bells: ". . . . . . . . | . . . . . . . . | . . . . 2' - - -",
      chords: "x - - - x - - - | x - - - x - - - | x - - - - - - -",
      strings: "x - - - x - - - | x - - - x - - - | x - - - - - - -",
      bass: "R - - - R - - - | R - - - R - - - | R - - - - - - -",
    },
  },
  form: ["all"],
};

/**
 * The property names come from the constants, and the track list reads them as endings.victory for
 * win and endings.defeat for dead. Renaming a constant breaks that lookup at compile time, but the
 * name string inside each song is separate and has to be changed by hand.
 */
export const endings = { victory, defeat };
