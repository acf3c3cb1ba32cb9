/**
 * The home menu: an evening street with a lit well. Its first bar is the game's theme, a step down into the well and a hand
 * that reaches out of it. The last boss and both endings tell it again; what lies
 * between has tunes of its own, so that it stays an event.
 */
import type { Song } from "../score/song";
import { lounge, toy } from "./bands";

/**
 * The pocket version spreads this object, so it shares the sections, form, key and hall: a note
 * changed here changes in both. It replaces the tempo, swing, loudness and most of the band, and
 * takes its chords and arp from lounge directly, so the levels and room set for those two below do
 * not reach it. A bar may start with a dash because a note runs over the bar line: in A the 5 that
 * ends bar five is held through the first three tokens of bar six. Putting a bar between them, or
 * reordering them, changes what is held.
 */
export const home: Song = {
  name: "home",
  key: "F",
  mode: "major",
  bpm: 98,
  swing: 0.2,
  loudness: -12,
  tone: "menu",
  hall: { seconds: 1.6 },
  echoBeats: 1.5,
  width: 0.65,
  top: 13_000,
  band: {
    ...lounge,
    second: { ...lounge.second, level: -7 },
    chords: { ...lounge.chords, level: -3, room: -15 },
    arp: { ...lounge.arp, room: -12 },
  },
  sections: {
    intro: {
      harmony: "IVmaj9 | iii7 | ii9 | V13sus",
      counter: ". . . . . . . . | . . 5' - 3' 2' - - | - - . . . . . . | . . . . 6 - 5 -",
      chords: ". x - - . x - - | x - - . x - - -",
      bass: "R - - - - - - - | R - - - - - 5 -",
      drums: "light*4",
    },
    A: {
      harmony: "Imaj9 | vi9 | iii7 | IVmaj9 | ii9 | V13 | iii7 VI7b9 | ii9 V13",
      lead: "5 - - 3 2 - 6 - | 5 - - - - - 3 5 | 7 - - 5 3 - 2' - | 1' - - - - - 6 1' | 2' - - 1' - 6 - 5 | - - - 3 - 2 - 1 | 3 - - - - - . . | . . . . . . 3 4",
      counter:
        ". . . . . . . . | . . . . 3' - 2' - | - - . . . . . . | . . . 5' - 3' 2' - | - . . . . . . . | . . . . . . . . | . . 5 - #1' - 3' - | 2' - 6 - 5 - - -",
      chords: "x - - x - - . . | . x - - x - - .",
      bass: "R - - - 5 - - < | R - - - 5 - 3 -",
      drums: "brush brush2 brush brush2 brush brush2 brush brushfill",
    },
    A2: {
      harmony: "IVmaj9 | V/4 | iii7 | vi9 | ii9 | V13 | Imaj9 | I13",
      lead: "5 - - 3 2 - 6 - | 5 - - - - - 3 5 | 7 - - 5 3 - 2' - | 1' - - - - - 6 1' | 2' - - 1' - 6 - 2' | - - - 3' - 5' - 3' | 1' - - - - - - - | - - . . . . . .",
      second:
        ". . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . . . | 4 - - 4 - 2 - 4 | - - - 7 - 2' - 7 | 5 - - - - - - - | - - . . . . . .",
      counter:
        ". . . . . . . . | . . . . 2' - 1' - | 7 - . . . . . . | . . . 5' - 3' 2' - | - . . . . . . . | . . . . . . . . | . . . 5' 3' - 2' 1' | 5 - - - 6 - b7 -",
      chords: "x - - x - - . . | . x - - x - - .",
      arp: "0 2 1 3 2 1 0 1 | 0 2 1 3 2 3 1 2",
      bass: "R - - R 5 - 3 < | R - 5 - 8 - 5 <",
      drums: "brush2 brush brush2 brush2 brush brush2 brush2 brushfill",
    },
    B: {
      harmony: "IVmaj9 | #ivdim7 | Imaj7/5 | VI7b9 | ii9 | iv6 | iii7 VI7b9 | ii9 V13",
      lead: "6 - - 1' 2' - 5 - | 6 - - - - - - 1' | 3' - - 2' 1' - 5 - | 6 - - - b7 - 6 - | 2' - - 4' 3' - 6 - | 1' - - 2' b6 - - - | 5 - - - 3 - 5 - | 4 - - 6 5 - - .",
      counter:
        ". . . . . . . . | . . . . b3' - 1' - | . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . 4' - | 3' - - - 2' - - - | 1' - - - 3' 2' - -",
      chords: "x - - - . x - - | x - - - - - . .",
      strings: "x - - - - - - -",
      bass: "R - - - - - 5 - | R - - - - - - <",
      drums: "sticks*7 brushfill",
    },
    out: {
      harmony: "Imaj9 | vi9 | ii9 | V13sus",
      counter: ". . . . . . . . | . . . 5' - 3' 2' 6' | 5' - - - - - . . | . . 5 3 2 - 6 -",
      chords: "x - - x - - . . | . x - - x - - .",
      arp: "0 2 1 3 2 1 0 1 | 0 2 1 3 2 3 1 2",
      bass: "R - - - 5 - - < | R - - - 5 - 3 -",
      drums: "brush*3 stop",
    },
  },
  form: ["intro", "A", "A2", "B", "out"],
};

/** The same evening, remembered by a small game machine. */
export const pocketHome: Song = {
  ...home,
  name: "pocket home",
  bpm: 104,
  swing: 0.1,
  loudness: -19,
  band: {
    ...home.band,
    lead: toy.lead,
    second: { play: "square", level: -6, pan: -0.25, room: -14 },
    counter: { play: "pluck", level: -6, pan: -0.35, room: -12 },
    chords: { ...lounge.chords, play: "pluck", level: -6, wide: 0 },
    arp: { ...lounge.arp, play: "thinpluck" },
    strings: { ...lounge.strings, play: "pad" },
    bass: { ...lounge.bass, play: "tribass" },
  },
};
