/**
 * The five floors, from the wood to the sky. A floor is played for minutes, so a fifth of each piece has no tune: there one
 * hears the place.
 */
import type { Song } from "../score/song";
import { lounge, quest } from "./bands";

/** Forest: setting out. The theme, its echo a step higher, then short steps down. */
const forest: Song = {
  name: "forest",
  key: "A",
  mode: "dorian",
  bpm: 130,
  loudness: -18,
  tone: "floor",
  hall: { seconds: 1.3 },
  band: {
    ...quest,
    second: { ...quest.second, level: -4 },
    bells: { ...quest.bells, level: -10 },
    harp: { ...quest.harp, level: -8 },
  },
  grooves: {
    woods: { block: "x..4..x. ..x...4.", shaker: "8.4.6.4. 8.4.6.4.", taiko: "x....... ........" },
    walk: {
      kick: "x.....x. x.......",
      snare: "....x..3 ....x...",
      hat: "8.4.7.4. 8.4.7.44",
      shaker: "..5...5. ..5...5.",
    },
    walk2: {
      kick: "x.....x. x.x.....",
      snare: "....x..3 ....x.3.",
      hat: "8.4.7.4. 8.4.7...",
      openhat: "........ ......6.",
    },
    open: {
      kick: "x....... x.....x.",
      snare: "....x... ....x...",
      ride: "8.5.7.5. 8.5.7.5.",
      tamb: "....7... ....7...",
    },
    fill: {
      kick: "x.....x. x.......",
      snare: "....x..3 .4.56.78",
      hat: "8.4.7.4. ........",
      tomhi: "........ x.......",
      tomlo: "........ ......x.",
    },
    crash: {
      crash: "7....... ........",
      kick: "x.....x. x.......",
      snare: "....x..3 ....x...",
      hat: "8.4.7.4. 8.4.7.44",
      shaker: "..5...5. ..5...5.",
    },
  },
  sections: {
    intro: {
      harmony: "iadd9 | - | IV/1 | -",
      with: "chords",
      bells: ". . . . . . . . | . . . . . . . . | . . . . 6 - - 5 | - - - - . . . .",
      bass: "R - - - - - R 5 | R - - - - - - -",
      drums: "woods*4",
    },
    A: {
      harmony: "iadd9 | - | IV/1 | - | bIII6 | bVII | IV | v7",
      with: "chords bass",
      lead: "5 - - 3 2 - 6 - | 5 - - - - - 3 4 | 6 - - 4 3 - 7 - | 6 - - - - - 5 6 | 1' - 7 5 - 3 5 - | 7 - 5 4 - 2 4 - | 6 - 4 3 - 4 6 - | 5 - - - 2 - . .",
      bells:
        ". . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . . . | . . 5 - 7 - 2' -",
      drums: "crash walk*3 walk2*3 fill",
    },
    A2: {
      harmony: "iadd9 | - | IV/1 | - | bIII6 | bVII | bVImaj7 | V7",
      with: "chords strings bass",
      lead: "5 - - 3 2 - 6 - | 5 - - - - - 3 4 | 6 - - 4 3 - 7 - | 6 - - - - - 5 6 | 1' - 7 5 - 7 1' - | 2' - 7 5 - 7 2' - | 3' - - 1' - 2' 3' - | 2' - - - #7 - - -",
      second:
        ". . . . . . . . | . . 1' 7 5 - . . | . . . . . . . . | . . 2' 1' 6 - . . | 5 - 5 3 - 5 5 - | 7 - 5 2 - 5 7 - | 1' - - 5 - 7 1' - | 5 - - - 2 - - -",
      drums: "crash walk*3 walk2*3 fill",
    },
    B: {
      harmony: "bIIImaj9 | bVII/2 | iadd9 | bVImaj7 | bIII/5 | IV | iv6 | V7",
      with: "harp strings",
      second:
        "7 - - - 5 - 3 - | 4 - - - 2 - - - | 5 - - - 3' - 2' - | 1' - - - - - - - | 7 - - - 1' - 2' - | 4' - - 3' 2' - 1' - | 4 - - - b6 - 1' - | #7 - - - - - - -",
      counter:
        ". . . . . . . . | . . . . . . 5 7 | 1' - - - - - - - | . . . . 5 - 3 - | 5 - - - - - - - | 6 - - - - - - - | b6 - - - - - - - | 5 - - - #7 - - -",
      bass: "R - - - 5 - 8 - | R - - - 5 - 3 <",
      drums: "open*7 fill",
    },
    rest: {
      harmony: "iadd9 | - | IV/1 | -",
      with: "chords",
      bells: "5 - - - - - 3 - | 2 - - - 6 - - - | 5 - - - - - - - | . . . . . . . .",
      bass: "R - - R - - R 5 | R - - R - - 5 <",
      drums: "woods*2 woods toms",
    },
  },
  form: ["intro", "A", "A2", "B", "rest", "A2"],
};

/** Cave: the theme at half its pace, one drop after the other. */
const cave: Song = {
  name: "cave",
  key: "D",
  mode: "minor",
  bpm: 104,
  loudness: -18,
  tone: "dark",
  hall: { seconds: 2.4, damping: 4000 },
  width: 0.85,
  top: 13_000,
  band: {
    lead: { play: "ocarina", level: 0, pan: 0.05, room: -7, echo: -12 },
    second: { play: "reed", level: -3, pan: -0.2, room: -9 },
    bells: { play: "glass", octave: 1, level: -12, pan: 0.45, room: -5 },
    arp: { play: "kalimba", low: 62, high: 84, notes: 4, root: true, level: -6, pan: -0.3, room: -8, echo: -14 },
    pad: {
      play: "pad",
      low: 50,
      high: 69,
      notes: 3,
      root: true,
      level: -9,
      room: -8,
      wide: 0.8,
      pattern: "x - - - - - - -",
    },
    bass: { play: "tribass", low: 33, level: -3, room: -26 },
    drums: { level: -5, room: -13 },
  },
  grooves: {
    drip: { taiko: "x.....4. ..x.....", block: "...5.... ...5..3.", shaker: "6..4..6. .4..6.4." },
    walk: {
      kick: "x.....x. ..x.....",
      snare: "........ 7......3",
      hat: "6..5..6. .5..6.5.",
      block: "...5.... ........",
    },
    walk2: {
      kick: "x.....x. ..x...x.",
      snare: "........ 7..3...3",
      hat: "6..5..6. .5..6.5.",
      tomlo: "........ ......6.",
    },
    fill: {
      kick: "x.....x. x.......",
      tomhi: "........ ..x.....",
      tommid: "........ ....x...",
      tomlo: "........ ......x.",
      hat: "6..5..6. ........",
    },
  },
  sections: {
    intro: {
      harmony: "i9 | - | bVImaj7 | -",
      bells: ". . . . . . . . | . . . . 5 - - - | . . . . . . . . | . . . . 2 - - -",
      arp: "0 . . 2 . . 3 . | . 1 . . 2 . 4 .",
      bass: "R - - - - - - - | - - - - R - 5 -",
      drums: "drip*4",
    },
    A: {
      harmony: "i9 | - | bVImaj7 | - | iv9 | - | v7 | V7",
      with: "pad",
      lead: "5 - - - - - 3 - | 2 - - - 6 - - - | 5 - - - - - - - | . . . . 3 - 4 - | 1' - - - - - 6 - | 4 - - - 2' - - - | 7 - - - 5 - - - | #7 - - - - - . .",
      arp: "0 . . 2 . . 3 . | . 1 . . 2 . 4 .",
      bass: "R - - R - - 5 - | R - - R - - 8 5",
      drums: "walk*3 walk2 walk*3 fill",
    },
    B: {
      harmony: "bIIImaj7 | bVII/2 | bVImaj7 | i/5 | iv9 | bIII/5 | bII | V7",
      with: "pad",
      second:
        "5 - 7 - 2' - 7 - | 4 - - - 2 - 4 - | 5 - - 3 1 - 3 - | 5 - - - - - - - | 1' - 6 - 4 - 6 - | 7 - - - 5 - 3 - | 4 - - 6 b2' - 1' - | #7 - - - 5 - - -",
      lead: ". . . . . . . . | . . . . . . . . | . . . . . . . . | . . 3' - 2' - 5 - | . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . . .",
      arp: "0 1 2 3 . 2 . 1",
      bass: "R - - 5 - - 8 - | R - - 5 - - R <",
      drums: "walk*3 walk2 walk*3 fill",
    },
    rest: {
      harmony: "i9 | bVImaj7 | bII/1 | -",
      bells: "5 - - - 3 - 2 - | 6 - - - - - - - | . . . . . . . . | . . . . . . . .",
      arp: "0 . . 2 . . 3 . | . 1 . . 2 . 4 .",
      bass: "R - - - - - - - | - - - - R - - -",
      drums: "drip*3 fill",
    },
  },
  form: ["intro", "A", "B", "rest", "A"],
};

/** Tower: a jig up the stairs. Each phrase begins one step higher than the last. */
const tower: Song = {
  name: "tower",
  key: "B",
  mode: "minor",
  beats: 3,
  bpm: 144,
  loudness: -19,
  tone: "floor",
  hall: { seconds: 1.6 },
  echoBeats: 1,
  band: {
    ...quest,
    lead: { play: "square", level: 0, pan: 0.05, room: -12, echo: -15 },
    chords: { ...quest.harp, level: -5, pan: -0.3, pattern: "0 1 2 3 2 1 | 0 2 3 4 3 2" },
    strings: { ...quest.strings, pattern: "x - - - - -" },
    bass: { ...quest.bass, pattern: "R - 5 R - 5 | R - 5 8 - <" },
    drums: { level: -4, room: -17, pattern: "jig jig jig jig2 jig jig jig2 jigfill" },
  },
  sections: {
    intro: {
      harmony: "i | - | bVII/1 | -",
      with: "chords bass",
      counter: "5 - - - - - | - - - - - - | 4 - - - - - | - - - - - -",
    },
    A: {
      harmony: "i | - | iv | - | bIII | bVII | bVI | V7",
      with: "chords bass drums",
      lead: "5 - 3 2 - 6 | 5 - - - 3 5 | 6 - 4 3 - 7 | 6 - - - 4 6 | 7 - 5 3 - 7 | 2' - - - 7 2' | 3' - 1' 6 - 1' | 2' - - #7 - -",
    },
    A2: {
      like: "A",
      with: "chords bass drums strings",
      lead: "5 - 3 2 - 6 | 5 - - - 3 5 | 6 - 4 3 - 7 | 6 - - - 4 6 | 7 - 3' 2' - 7 | 4' - - 2' - 4' | 3' - 1' 6' - 3' | 2' - - #7 - -",
      bells:
        ". . . . . . | . . . 5 1' 3' | . . . . . . | . . . 4 6 1' | . . . . . . | . . . . . . | . . . . . . | . . . . . .",
    },
    B: {
      harmony: "bIII | bVII | i | v | bVI | bIII | iv | V",
      with: "chords bass drums strings",
      horn: "5 - - 7 - - | 2' - - 4' - - | 3' - - 1' - - | 2' - - 7 - - | 1' - - 6 - 1' | 7 - - 5 - - | 6 - - 1' - 6 | #7 - - - - -",
      bells:
        ". . . . . . | . . . . . . | . . . 5 1' 3' | . . . . . . | . . . . . . | . . . 3 5 7 | . . . . . . | . . . 2 5 #7",
    },
    B2: {
      like: "B",
      horn: "7 - - 5 - 7 | 4' - - 2' - 4' | 5' - - 3' - - | 4' - - 2' - 7 | 3' - - 1' - 3' | 5' - - 3' - 7 | 1' - - 4' - 1' | 2' - - #7 - -",
    },
    /** Out of breath on a landing, with the wind in the window. */
    landing: {
      harmony: "i | bVI | iv | V7",
      with: "chords bass",
      counter: "5 - - - - - | 3 - - - - - | 4 - - - - - | 2 - - - - -",
      drums: "jig*3 jigfill",
      loud: -2,
    },
  },
  form: ["intro", "A", "A2", "B", "B2", "landing", "A2"],
};

/** Mansion: somebody dances a tango, and there is nobody. */
const mansion: Song = {
  name: "mansion",
  key: "G",
  mode: "minor",
  bpm: 116,
  loudness: -18,
  tone: "floor",
  hall: { seconds: 1.5 },
  band: {
    ...quest,
    lead: { play: "oboe", level: 0, pan: 0.05, room: -11 },
    second: { play: "violin", level: -1, pan: 0.15, room: -10 },
    chords: { ...quest.chords, play: "cembalo", pattern: "0 2 1 3 2 1 3 2 | 3 1 2 0 3 2 1 2" },
    bass: { ...lounge.bass, room: -30, pattern: "R - - 5 - - 8 - | R - - 5 - - R <" },
    drums: { level: -6, room: -15, pattern: "tango tango tango tango2" },
  },
  sections: {
    intro: {
      harmony: "i | iv/1 | bII/1 | V7",
      with: "chords bass",
      bells: ". . . . 5 - 3 - | 2 - - - 6 - - - | . . . . 4 - - - | . . . . #7, - - -",
    },
    A: {
      harmony: "i | iv | V7 | i | bVI | bII | V7 | i",
      with: "chords bass drums",
      lead: "5 - - 3 2 - 6 5 | 4 - - 6 1' - 6 - | 5 - - #7 2' - 4' 2' | 3' - 2' 1' - - . . | 1' - - 6 3 - 6 1' | b2' - - 1' 6 - 4 - | 2' - 1' #7 - 5 #7 - | 1' - - - . 5 #4 5",
    },
    A2: {
      like: "A",
      with: "chords bass drums strings",
      bells:
        ". . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . 5 1' 3' | . . . . . . . . | . . . . . . . . | . . . . . . . . | . . 5 1' . . . .",
    },
    B: {
      harmony: "bIII | bVII | bVI | V7 | bIII | bVII | bVI | V7",
      with: "chords bass drums strings",
      second:
        "7 - 5 - 3 - 5 - | 4' - 2' - 7 - 2' - | 3' - 1' - 6 - 1' - | 2' - #7 - 5 - #7 - | 3' - 5' - 3' - 7 - | 2' - 4' - 2' - 7 - | 1' - 3' - 1' - 6 - | #7 - 2' - 4' - #7 -",
    },
  },
  form: ["intro", "A", "A2", "B", "A2"],
};

/** Sky: nothing above any more, and the theme in its brightest light. */
const sky: Song = {
  name: "sky",
  key: "D",
  mode: "major",
  bpm: 132,
  loudness: -19,
  tone: "floor",
  hall: { seconds: 1.9 },
  band: quest,
  sections: {
    intro: {
      harmony: "Iadd9 | - | II/1 | -",
      with: "harp bass strings",
      bells: ". . . . . . . . | . . 5 - 3 - 2 - | 6 - - - - - - - | . . . . . . . .",
    },
    A: {
      harmony: "IVmaj7 | V | iii7 | vi7 | IVmaj7 | V | Iadd9 | -",
      with: "chords bass drums",
      lead: "5 - - 3 2 - 6 - | 5 - - - - - 6 7 | 2' - - 7 5 - 3' - | 1' - 7 6 - - 1' 2' | 3' - - 2' 1' - 6 - | 7 - 1' 2' - - 5 - | 3' - - - - - 2' 1' | 5 - - - - - . .",
    },
    A2: {
      like: "A",
      with: "chords bass drums strings",
      second:
        ". . . . . . . . | . . 2' - 7 - . . | . . . . . . . . | . . . . 3' - . . | 1' - - 6 4 - 4 - | 5 - 5 7 - - 2 - | 5 - - - - - 5 5 | 3 - - - - - . .",
    },
    B: {
      harmony: "bVImaj7 | bVII | Iadd9 | - | bVImaj7 | bVII | V7sus | V7",
      with: "harp bass drums strings",
      horn: "1' - - b3' - 1' - - | 2' - - 4' - 2' - - | 3' - - 5' - - - - | - - - - 3' - 2' 1' | b3' - - 1' - b6 - - | 4' - - 2' - b7 - - | 1' - - 2' - 4' - - | 2' - - 7 - - - -",
      bells:
        ". . . . . . . . | . . . . . . . . | . . . . . . . . | 5 3 2 6 5 - - - | . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . . .",
    },
  },
  form: ["intro", "A", "A2", "B", "intro", "A2"],
};

export const floors = { forest, cave, tower, mansion, sky };
