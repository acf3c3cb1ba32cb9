/** Rooms in which nobody fights, and the abyss, which deep floors play as well. */
import type { Song } from "../score/song";
import { battle, dream } from "./bands";

/** Shop: the clarinet offers, a step less each time, and the vibraphone shakes its head. In the eighth bar they agree. */
const shop: Song = {
  name: "shop",
  key: "Bb",
  mode: "major",
  bpm: 118,
  swing: 0.16,
  loudness: -18,
  tone: "menu",
  hall: { seconds: 1 },
  echoBeats: 1,
  top: 13_000,
  band: {
    lead: { play: "clarinet", level: 0, pan: 0.05, room: -13, gap: 0.03 },
    second: { play: "vibes", level: -3, pan: -0.25, room: -12 },
    chords: {
      play: "guitar",
      low: 53,
      high: 72,
      notes: 4,
      level: -4,
      pan: 0.3,
      room: -15,
      strum: 0.012,
      gate: 0.6,
      pattern: ". x . x - . x - | . x . x - . x .",
    },
    arp: { play: "marimba", low: 58, high: 77, notes: 4, level: -9, pan: -0.35, room: -13 },
    bass: { play: "upright", low: 33, level: -2, room: -28, gate: 0.8, pattern: "R - - 5 R - - 5 | R - - 5 R - - <" },
    drums: { level: -8, room: -18, pattern: "bossa bossa2 bossa bossa2 bossa bossa2 bossa fill" },
  },
  grooves: {
    bossa: { softkick: "x..xx..x x..xx..x", rim: "x..x..x. ..x..x..", shaker: "7.4.6.4. 7.4.6.4." },
    bossa2: { softkick: "x..xx..x x..xx..x", rim: "..x..x.. x..x..x.", shaker: "7.4.6.4. 7.4.6.4." },
    fill: {
      softkick: "x..xx... x.......",
      rim: "x..x..x. x.x.x.xx",
      shaker: "7.4.6.4. ........",
      block: "........ .6..6...",
    },
    stop: { softkick: "x....... x.......", rim: "....x... ........", block: "........ x..x...." },
  },
  sections: {
    A: {
      harmony: "I6 | VI7 | ii7 | V7 | I6 | VI7 | ii7 V7 | I6",
      with: "chords bass drums",
      lead: "3 - 3 - . 6 - 5 | - - . . . . . . | 2 - 2 - . 5 - 4 | - - . . . . . . | 1 - 1 - . 4 - 3 | - - . . . . . . | 2 - 4 - . 6 - 7 | 1' - . 5 1 - . .",
      second:
        ". . . . . . . . | . . 3' - #1' - 6 - | . . . . . . . . | . . 2' - 7 - 5 - | . . . . . . . . | . . 3' - #1' - 6 - | . . . . . . . . | . . . . . . 1' -",
    },
    A2: {
      like: "A",
      lead: "3 - 3 - . 6 - 5 | - - . . . . . . | 2 - 2 - . 5 - 4 | - - . . . . . . | 1 - 1 - . 4 - 3 | - - . 5 6 #1' 3' - | 4' - 2' - 7 - 6 - | 1' - . 5 1 - . .",
      second:
        ". . . . . . . . | . . 3' 5' 3' #1' 6 - | . . . . . . . . | . . 2' 4' 2' 7 5 - | . . . . . . . . | . . . . . . . . | 2' - 6 - 4 - 2 - | . . . . . . 1' -",
      arp: "0 2 1 3 0 2 1 3",
    },
    B: {
      harmony: "IVmaj7 | #ivdim7 | I6/5 | VI7 | ii7 | iv6 | I6/5 VI7 | II7 V7",
      with: "drums",
      second:
        "6 - - 4 - - 1' - | 6 - - - - - 1' - | 5 - - 3 - - 1' - | 5 - - - #1' - - - | 4' - - 2' - - 6 - | b6 - - - 1' - 2' - | 3' - 1' - #1' - 3' - | 2' - - - 7 - - -",
      lead: ". . . . . . . . | . . . . 4 3 b3 - | . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . 5 4 3 2",
      chords: "x - - . x - - . | x - - . x - . .",
      arp: "0 . 1 2 . 3 2 1",
      bass: "R - - - 5 - - - | R - - - 5 - - <",
    },
    out: {
      harmony: "ii7 | V7 | I6 | V7",
      with: "chords bass",
      lead: "2 - 2 - . 5 - 4 | - - . 5 - 4 3 2 | 1 - - . . . . . | . . . . . . . .",
      second: ". . . . . . . . | . . . . . . . . | . . . 3' - 1' 5 - | 6 - 4 - 2 - . .",
      drums: "bossa bossa2 bossa stop",
    },
  },
  form: ["A", "B", "A2", "out"],
};

/** Treasure: a coin is thrown up, fifth upon fifth, and turns over as it falls. The third time somebody catches it. */
const treasure: Song = {
  name: "treasure",
  key: "Eb",
  mode: "major",
  bpm: 106,
  loudness: -18,
  tone: "menu",
  hall: { seconds: 1.8 },
  band: {
    ...dream,
    lead: { ...dream.lead, octave: 0 },
    second: { ...dream.second, level: 0 },
    harp: { ...dream.harp, play: "kalimba", low: 62, high: 86, pattern: ". 1 . 3 . 4 2 . | . 2 . 3 . 4 . 1" },
    bass: { ...dream.bass, play: "upright", pattern: "R - - - 5 - - - | R - - - 5 - 8 -" },
    drums: { ...dream.drums, level: -10 },
  },
  sections: {
    A: {
      harmony: "Iadd9 | vi7 | IVmaj7 | ii7 | iii7 | ii7 | V7 | Iadd9",
      with: "harp bass drums",
      lead: "1 - 5 - 2' - - - | 3' - 1' 5 - - - - | 4 - 1' - 5' - - - | 4' - 3' 1' 6 - - - | 5 - 7 - 2' - 5' - | 4' - - 2' 1' - 6 - | 5 - 7 - 2' - 4' - | 3' - 1' 5 1 - - -",
    },
    B: {
      harmony: "IVmaj7 | iii7 | ii7 | I | IVmaj7 | iii7 | ii7 | V7",
      with: "chords harp bass drums strings",
      second:
        "1' - - - 6 - 3 - | 2' - - - 7 - 5 - | 1' - - - 6 - 4 - | 5 - - - - - - - | 3' - - - 1' - 6 - | 2' - - - 7 - 5 - | 4' - - - 1' - 6 - | 7 - - - - - . .",
    },
  },
  form: ["A", "B", "A"],
};

/** Healing: a lullaby that rocks between two thirds. */
const heal: Song = {
  name: "heal",
  key: "Bb",
  mode: "major",
  beats: 3,
  bpm: 88,
  loudness: -18,
  tone: "menu",
  hall: { seconds: 2.2 },
  band: {
    ...dream,
    lead: { ...dream.lead, octave: 0 },
    harp: { ...dream.harp, pattern: "0 1 2 3 2 1 | 0 2 3 4 3 2" },
    strings: { ...dream.strings, pattern: "x - - - - -" },
    bass: { ...dream.bass, pattern: "R - - - - -" },
  },
  sections: {
    A: {
      harmony: "Iadd9 | V7 | - | Iadd9 | IVmaj7 | iii7 | ii7 | Iadd9",
      with: "harp bass",
      second:
        "3 - - 5 - - | 4 - 3 2 - - | 2 - - 4 - - | 3 - 2 1 - - | 6 - - 1' - - | 7 - 6 5 - - | 4 - - 6 - 2 | 1 - - - - -",
    },
    /** Nearly asleep. */
    A2: {
      like: "A",
      with: "harp bass strings",
      loud: -2,
      lead: ". . . . . . | . . . . . . | . . . . . . | . . . . . . | . . . . . . | . . . . . . | . . . . . . | . . 5 1' 3' -",
    },
    B: {
      harmony: "IVmaj7 | I/3 | ii7 | V7 | IVmaj7 | iv6 | I/5 | V7sus",
      with: "harp bass strings",
      lead: "1' - - 6 4 - | 5 - - 3 1 - | 6 - - 4 2 - | 7 - - 2' - - | 3' - - 1' 6 - | 2' - - b6 4 - | 5 - - 1' 3' - | 2' - - - - -",
    },
  },
  form: ["A", "B", "A2"],
};

/** Secret rooms: a music box that somebody left running. Its wheel climbs a tooth with every bar, slips, and sinks back by semitones. */
const secret: Song = {
  name: "secret",
  key: "E",
  mode: "major",
  bpm: 90,
  loudness: -18,
  tone: "dark",
  hall: { seconds: 2.6 },
  band: dream,
  sections: {
    A: {
      harmony: "Imaj7 | II | Imaj7/3 | IVmaj7 | bIIImaj7 | IVmaj7 | bVImaj7 | Imaj7",
      with: "pad bass",
      lead: "3 . 2 . 3 . 5 . | #4 . 3 . #4 . 6 . | 5 . #4 . 5 . 7 . | 6 - - - - - . . | b7 . 6 . b7 . 2' . | 6 . 5 . 6 . 1' . | b6 . 5 . b6 . 1' . | 5 - - - 3 - . .",
      harp: ". . . . . . . . | . . 0 1 2 3 4 5",
    },
    B: {
      like: "A",
      lead: null,
      second:
        "7 - - - 5 - - - | 6 - - - #4 - 2 - | 3 - - - 5 - 7 - | 1' - - - 6 - - - | 2' - - - 5 - - - | 4 - - - 6 - 1' - | 5 - - - b3' - 1' - | 7 - - - - - - -",
      harp: "0 1 2 3 4 3 2 1",
    },
    C: {
      harmony: "vi9 | II | Imaj7/5 | bVImaj7 | bIIImaj7 | IV | V7sus | -",
      with: "pad bass",
      lead: "6 . 5 . 6 . 1' . | 6 - - - #4 - - - | 5 . #4 . 5 . 7 . | 5 - - - b3' - - - | b7 . 6 . b7 . 2' . | 1' - - - 6 - - - | 4 . 3 . 4 . 1' . | 2' - - - - - . .",
      harp: ". . 0 2 . . 1 3",
    },
  },
  form: ["A", "B", "C"],
};

/** The abyss: something very large breathes in its sleep, and whoever fights here runs across it. */
const abyss: Song = {
  name: "abyss",
  key: "C#",
  mode: "minor",
  bpm: 92,
  loudness: -19,
  tone: "dark",
  hall: { seconds: 2.6, damping: 3400 },
  band: {
    ...dream,
    lead: { play: "horn", octave: -1, level: 0, pan: 0.05, room: -7 },
    second: { play: "violin", level: -1, pan: -0.15, room: -8, echo: -16 },
    arp: { play: "pluck", low: 44, high: 64, notes: 4, root: true, level: -8, pan: 0.2, room: -13, echo: -15 },
    pad: { ...dream.pad, level: -9 },
    choir: { ...battle.choir, level: -6 },
    bass: { play: "tribass", low: 33, level: -3, room: -22 },
    drums: { level: -3, room: -12 },
  },
  grooves: {
    heart: { taiko: "x..6.... x..6....", shaker: "........ ..3...4." },
    creep: { taiko: "x..6.... ..x.....", block: "....5... 4...5..3", shaker: "..4...4. ..4...4." },
    creep2: { taiko: "x..6.... ..x...6.", block: "....5..4 ....5...", shaker: "..4...4. ..4.4.45" },
    run: {
      kick: "x.....x. ..x...x.",
      snare: "....7... ....7..3",
      shaker: "64536453 64536453",
      taiko: "x....... ........",
    },
    run2: {
      kick: "x.....x. ..x.x...",
      snare: "....7..3 ....7.45",
      shaker: "64536453 64536453",
      tomlo: "........ ...6..6.",
    },
    toms: {
      kick: "x....... x.......",
      tomhi: "..6.6... ........",
      tommid: "......67 ..7.....",
      tomlo: "........ ....7.78",
    },
  },
  sections: {
    breath: {
      loud: 3,
      harmony: "i | - | bII/1 | -",
      choir: "x - - - - - - - | - - - - . . . .",
      arp: "0 . 0 1 . 0 2 . | 0 . 0 1 . 2 1 0",
      bass: "R - - - - - - - | - - - - - - . .",
      drums: "heart*2 creep creep2",
    },
    A: {
      harmony: "i | bII | i | bVI | iv | i/b3 | bII | i",
      with: "pad",
      lead: "1 - - - 3 - 1 - | b2 - - - - - - - | 1 - - - 3 - 5 - | 6 - - - - - - - | 6 - - - 4 - - - | 5 - - - 3 - - - | 4 - - - b2 - - - | 1 - - - - - . .",
      bells:
        ". . . . . . . . | . . . . 4 - - - | . . . . . . . . | . . . . . . 1' - | - - . . . . . . | . . . . . . . . | . . . . 6 - - - | . . . . . . 2 -",
      arp: "0 . 0 2 0 . 1 0 | 0 . 0 3 0 . 2 1",
      bass: "R - - R - - 5 - | R - - R - - 8 5",
      drums: "creep creep creep creep2 creep creep creep2 toms",
    },
    /** The same tune twice as fast: it has woken up. */
    run: {
      loud: 2,
      harmony: "i bII | i bVI | iv i/b3 | bII i | bVI | bVII | bII | V7",
      with: "choir",
      second:
        "1' - 3' 1' b2' - - - | 1' - 3' 5' 6' - - 5' | 6' - 4' - 5' - 3' - | 4' - b2' - 1' - - - | 1' - 3' 1' 6 - - 1' | 2' - 4' 2' 7 - - 2' | b2' - 4' 6' 4' - b2' - | #7 - 2' - 4' - - -",
      arp: "0 0 2 0 1 0 2 3",
      bass: "R . R R . R 8 . | R . R R . 5 8 .",
      drums: "run run run run2 run run run2 toms",
    },
    /** A window far above, and somebody behind it who hums. */
    window: {
      loud: 1,
      harmony: "bVImaj7 | bIII/5 | iv9 | i | bVImaj7 | bIII/5 | bII | V7",
      with: "pad",
      bells:
        "5 - - - - - 3 - | 2 - - - 7 - - - | 5 - - - - - - - | . . . . . . . . | 5 - - - - - 3 - | 7 - - - 5 - - - | 4 - - - - - - - | . . . . . . . .",
      harp: "0 . . 1 . . 2 .",
      arp: "0 . 0 . . 0 1 .",
      bass: "R - - - - - 5 -",
      drums: "heart*7 creep2",
    },
  },
  form: ["breath", "A", "run", "window"],
};

/**
 * This object is spread straight into the track list, so its property names are themselves the
 * track keys; renaming a constant here silently renames a track, which is not so for the floors.
 * Secret's band is dream itself, not a copy. Its section B is like A but sets lead to null,
 * because leaving the field out would keep A's lead playing. In abyss, run squeezes A into half
 * the bars: the chords i and bII, a bar each in A, share the first bar of run, and the tune 1 3 1
 * b2 does the same. Both are written out, so change them together.
 */
export const rooms = { shop, treasure, heal, secret, abyss };
