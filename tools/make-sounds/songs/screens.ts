/** The screens around a run. Each has a tune of its own, so that the theme stays an event; only the credits end with it. */
import type { Song } from "../score/song";
import { dream, lounge, quest, toy } from "./bands";

/** Creature catalogue: leafing through a field book. The raised fourth is curiosity. */
const dex: Song = {
  name: "dex",
  key: "G",
  mode: "major",
  bpm: 104,
  swing: 0.12,
  loudness: -13,
  tone: "menu",
  hall: { seconds: 1.2 },
  band: {
    ...toy,
    lead: { ...toy.second, level: 0, gap: 0.03 },
    second: { play: "flute", level: -2, pan: 0.15, room: -10 },
    pad: { ...dream.pad, level: -9 },
    drums: { level: -10, room: -16, pattern: "light" },
  },
  sections: {
    A: {
      harmony: "I | II/1 | I | II/1 | vi7 | IVmaj7 | ii7 | V7",
      with: "chords bass drums",
      lead: "1 . 3 . 5 . #4 . | 6 - - #4 2 - . . | 1 . 3 . 5 . 7 . | 6 - 2' - #4 - . . | 1' - 7 6 5 - 3 - | 6 - 5 4 3 - 1 - | 4 - 3 2 1 - 6, - | 7, - 2 - 5 - - .",
      counter:
        ". . . . . . . . | . . . . . . . 2' | - . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . 5 7 2'",
    },
    A2: {
      like: "A",
      with: "chords arp pad bass drums",
      lead: "1 . 3 . 5 . #4 . | 6 - - #4 2 - . . | 1 . 3 . 5 . 7 . | 2' - 1' 6 #4 - . . | 1' - 7 6 5 - 1' - | 6 - 5 4 3 - 6 - | 4 - 6 1' 2' - 1' - | 7 - 5 - 2' - - .",
    },
    B: {
      harmony: "vi | iii | IVmaj7 | I | II7 | - | V7sus | V7",
      with: "arp pad bass drums",
      second:
        "1' - - - 7 - 6 - | 7 - - - 5 - 3 - | 6 - - - 5 - 4 - | 5 - - - - - - - | #4 - - 6 1' - 6 - | #4 - - - 2 - - - | 1' - - 2' 4' - 2' - | 7 - - - - - . .",
      counter:
        ". . . . 3' . 1' . | . . . . . . . . | . . . . 3' . 1' . | . . 3' . 2' . 6' . | - . . . . . . . | . . . . 6 . 1' . | . . . . . . . . | . . . . . 5 7 2'",
    },
    /** A dried leaf falls out of the book. */
    leaf: {
      harmony: "IVmaj7 | I/3 | II7 | V7sus",
      with: "chords pad",
      loud: -2,
      counter: "6 . 3 . 5 . 1 . | 5 . 3 . 1 . . . | #4 . 6 . 1' . 6 . | 5 - - - . . . .",
    },
  },
  form: ["A", "B", "A2", "leaf"],
};

/** Gacha: a capsule machine that cannot wait. A spring is wound up, and the lid jumps. */
const gacha: Song = {
  name: "gacha",
  key: "C",
  mode: "major",
  bpm: 138,
  loudness: -12,
  tone: "menu",
  hall: { seconds: 1 },
  band: toy,
  sections: {
    A: {
      harmony: "I | IV | bVII | V7 | I | IV | IV V7 | I",
      with: "chords bass drums",
      lead: "1 . 1 3 . 5 . 1' | . 6 . 1' 6 . 4 . | 2 . 2 4 . b7 . 2' | . 7 . 2' 7 . 5 . | 1 . 1 3 . 5 . 1' | . 6 . 1' 4' . 1' . | 6 . 1' . 7 . 2' . | 1' . 3' 2' 1' . . .",
      counter:
        ". . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . 2' 4' 5' | . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . 5' 3' 1'",
    },
    A2: {
      like: "A",
      with: "chords arp bass drums",
      second:
        "5, . 5, 1 . 3 . 5 | . 4 . 6 4 . 1 . | b7, . b7, 2 . 4 . b7 | . 5 . 7 5 . 2 . | 5, . 5, 1 . 3 . 5 | . 4 . 6 1' . 6 . | 4 . 6 . 5 . 7 . | 5 . 5 5 3 . . .",
    },
    spin: {
      harmony: "vi | IV | I | V | vi | IV | V | V7",
      with: "chords arp bass drums",
      second:
        "1' - 7 6 - 3 6 - | 1' - 6 4 - 1 4 - | 1' - 5 3 - 1 3 - | 7 - 5 2 - 5 7 - | 3' - 1' 6 - 3 6 - | 4' - 1' 6 - 4 6 - | 5' - 2' 7 - 5 7 - | 4' - 2' 7 5 4 2 7,",
    },
    drop: {
      harmony: "bVI | bVII | V7sus | V7",
      loud: -2,
      with: "arp bass",
      counter: "1 3 5 . 1' . . . | 2 4 b7 . 2' . . . | 1' . 5 . 1' . 2' . | 2' . 4' . 5' . . .",
      drums: "clap*2 clap2 roll",
    },
  },
  form: ["A", "A2", "spin", "drop", "A2"],
};

/** Market: haggling under lanterns, with a bass that has time. */
const market: Song = {
  name: "market",
  key: "E",
  mode: "dorian",
  bpm: 100,
  swing: 0.14,
  swingOn: "sixteenths",
  loudness: -12,
  tone: "menu",
  hall: { seconds: 1.1 },
  band: {
    ...lounge,
    lead: { play: "reed", level: 0, pan: 0.05, room: -13, echo: -16 },
    second: { play: "flute", level: -1, pan: -0.1, room: -11 },
    bass: { ...lounge.bass, play: "pickbass", pattern: "R - - R . 8 5 - | R - - R . 7 5 <" },
    drums: { level: -5, room: -18, pattern: "funk funk2 fill" },
  },
  sections: {
    A: {
      harmony: "i9 | IV9 | i9 | IV9 | bVImaj7 | V7 | i9 | IV9",
      with: "chords bass drums",
      lead: ". . 1' 7 5 - 7 - | 6 - 5 3 - - . . | . . 1' 7 5 - 7 1' | 3' - 2' - 6 - - - | 5 - 3 1 - 3 5 - | #7 - 5 2 - 5 #7 - | 1' . 5 3 . 2 1 - | - - . . . . . .",
      counter:
        ". . . . . . . . | . . . . . 6 1' 2' | - . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . 6 1' 2' 3' 5'",
    },
    A2: {
      like: "A",
      with: "chords arp bass drums",
      second:
        ". . 5 5 3 - 5 - | 3 - 3 1 - - . . | . . 5 5 3 - 5 5 | 6 - 6 - 3 - - - | 3 - 1 5, - 1 3 - | 5 - 2 #7, - 2 5 - | 5 . 3 1 . 7, 5, - | - - . . . . . .",
    },
    B: {
      harmony: "bIIImaj7 | IV9 | bIIImaj7 | IV9 | bVImaj7 | bVII9 | i9 | V7",
      with: "chords arp bass",
      loud: -3,
      second:
        "2' - - 7 5 - - - | 6 - - 5 3 - - - | 2' - - 7 5 - 7 2' | 3' - 2' - 6 - - - | 5' - 3' 1' - 3' 5' - | 4' - 2' 7 - 2' 4' - | 3' - 2' - 5 - - - | #7 - - 2' #7 - 5 -",
    },
  },
  form: ["A", "A2", "B", "A2"],
};

/** The Banda Brigand: the clarinet goes on tiptoe, and the oboe behind it sneezes. */
const brigand: Song = {
  name: "brigand",
  key: "C",
  mode: "minor",
  bpm: 98,
  swing: 0.24,
  loudness: -13,
  tone: "menu",
  hall: { seconds: 1.1 },
  band: {
    ...lounge,
    lead: { play: "clarinet", level: 0, pan: 0.05, room: -13, gap: 0.03 },
    second: { play: "oboe", level: -1, pan: -0.15, room: -12 },
    chords: { ...toy.chords, level: 0, pattern: ". . x . . . x ." },
    pad: { ...dream.pad, level: -8 },
    bass: { ...lounge.bass, pattern: "R 5 8 5 | R 8 5 <" },
    drums: { level: -6, room: -15, pattern: "snaps snaps brushfill" },
  },
  sections: {
    A: {
      harmony: "i | V7/2 | i/b3 | iv | bVI | iv | V7 | i",
      with: "chords pad bass drums",
      lead: "5 . 3 . . 1 3 . | 2 . 5, . . . . . | 1' . 5 . . 3 5 . | 4 . 1 . . . . . | 1' . 6 . . 3 6 . | 4 5 6 . 1' . 6 . | 5 . #7 . 2' 1' #7 5 | 1 . . . 5 . 1 .",
      second:
        ". . . . . . . . | . . . . . 6'! 5' . | . . . . . . . . | . . . . . 1'! 6 . | . . . . . . . . | . . . . . . . . | . . . . . . . . | . . 6'! 5' . . . .",
    },
    B: {
      harmony: "iv | i | bII | V7 | iv | i | II7 | V7",
      with: "chords pad bass drums",
      second:
        "4 - - 6 1' - 6 - | 5 - - 3 1 - 3 - | 4 - - 6 b2' - 1' - | #7 - - - 5 - - - | 1' - - 6 4 - 6 - | 5 - - 1' 3' - 1' - | #4 - - #6 1' - #6 - | #7 - - 2' 4' - #7 -",
    },
    /** Somebody has turned round. Nobody breathes, and then the oboe cannot hold it back. */
    caught: {
      harmony: "i | - | V7 | -",
      lead: "1 . . 3 . . . . | 2 . . . . . . . | . . . 5, . . #7, . | 2 . . . . . . .",
      second: ". . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . 4'! 2' .",
      pad: "x - - - - - - -",
      bass: "R . . . . . . . | . . . . . . 5 .",
    },
  },
  form: ["A", "B", "caught", "A"],
};

/** Profile, leaderboards and missions: a walk past one's own pictures. */
const profile: Song = {
  name: "profile",
  key: "A",
  mode: "major",
  bpm: 108,
  loudness: -12,
  tone: "menu",
  hall: { seconds: 1.4 },
  band: {
    ...lounge,
    lead: { play: "square", level: 0, pan: 0.05, room: -12, echo: -15 },
    second: { play: "flute", level: -1, pan: -0.1, room: -10 },
    drums: { level: -7, room: -18, pattern: "funk funk2 fill" },
  },
  sections: {
    A: {
      harmony: "Iadd9 | V/7 | vi7 | IVmaj7 | ii7 | V | Iadd9 | V7sus",
      with: "chords bass drums",
      lead: "1 - 2 3 - 5 - - | 7 - 5 2 - - 5 7 | 1' - 7 6 - 3 - - | 4 - 6 1' - - 6 1' | 2' - 1' 2' - 4' - - | 2' - 7 5 - - 5 7 | 1' - - - - - 3' 2' | 1' - - - 2' - - .",
    },
    A2: {
      like: "A",
      with: "chords arp bass drums strings",
      counter:
        ". . . . . . . . | . . . . . . 2' - | 3' - . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . . . | . . 5 3 2 - 6 - | 5 - - - . . . .",
    },
    B: {
      harmony: "IVmaj7 | V | iii7 | vi7 | IVmaj7 | V | I | V7",
      with: "chords arp bass",
      loud: -3,
      second:
        "6 - 1' - 6 - 5 4 | 7 - 2' - 7 - 6 5 | 7 - 5 - 3 - 5 7 | 1' - 6 - 3 - 6 1' | 4' - 1' - 6 - 1' 4' | 5' - 2' - 7 - 2' 5' | 3' - - - 5' - - - | 4' - 2' - 7 - - -",
    },
  },
  form: ["A", "A2", "B", "A2"],
};

/** Options, help and the encyclopedia: a waltz for reading. */
const calm: Song = {
  name: "calm",
  key: "D",
  mode: "major",
  beats: 3,
  bpm: 96,
  loudness: -14,
  tone: "menu",
  hall: { seconds: 2.2 },
  echoBeats: 1.5,
  width: 0.8,
  top: 12_500,
  band: {
    lead: { ...dream.lead, echo: -18 },
    second: { ...dream.second, level: 0, room: -9 },
    chords: { ...dream.chords, room: -12 },
    strings: { ...dream.strings, level: -10 },
    bass: dream.bass,
  },
  sections: {
    A: {
      harmony: "Iadd9 | iii7 | IVmaj7 | I/3 | ii7 | V/4 | I/3 | V7sus",
      lead: "1' - 7 5 - - | 3 - - - - - | 6 - 5 3 - - | 1 - - - - - | 4 - 6 1' - - | 7 - - 5 - - | 3 - 5 1' - - | 2' - - - - -",
      chords: ". . 0 2 3 2 | . . 0 2 3 1",
      bass: "R - - - - -",
    },
    A2: {
      harmony: "Iadd9 | iii7 | IVmaj7 | I/3 | ii7 | V7 | Iadd9 | -",
      lead: "1' - 7 5 - - | 3 - - - - - | 6 - 5 3 - - | 1 - - - 5 1' | 2' - 1' 6 - - | 7 - - 5 - 4 | 3 - - - - - | - - . . . .",
      chords: ". . 0 2 3 2 | . . 0 2 3 1",
      strings: "x - - - - -",
      bass: "R - - - - -",
    },
    B: {
      harmony: "vi9 | iii7 | IVmaj7 | I/5 | iv6 | Imaj7/3 | II7 | V7sus - V7",
      second:
        "1' - - 7 6 - | 5 - - - 3 - | 6 - - 5 3 - | 5 - - - - - | b6 - - 1' 2' - | 1' - - 7 5 - | #4 - - 6 1' - | 1' - - 7? - -",
      lead: ". . . . . . | . . . . 5 7 | . . . . . . | . . 3 5 1' - | . . . . . . | . . . . . . | . . . . . . | . . . . . .",
      chords: "0 1 2 3 2 1",
      strings: "x - - - - -",
      bass: "R - - - - -",
    },
    /** One looks up from the page: it still rains. */
    rain: {
      harmony: "vi9 | ii7 | V/4 | I/3 | IVmaj7 | iii7 | ii7 | V7sus",
      loud: -3,
      lead: ". . . . . . | . . 6 - 1' - | . . . . . . | . . 5 - 1' - | . . . . . . | . . 5 - 7 - | . . 4 - 6 - | 1' - - - - -",
      chords: "0 1 2 3 2 1",
      bass: "R - - - - -",
    },
  },
  form: ["A", "B", "A2", "rain"],
};

/** Credits: the home street at night. The lamps are put out one by one, and under the last one somebody hums the theme. */
const credits: Song = {
  name: "credits",
  key: "Eb",
  mode: "major",
  bpm: 82,
  loudness: -13,
  tone: "menu",
  hall: { seconds: 2 },
  band: {
    ...lounge,
    horn: { play: "horn", level: -1, pan: -0.15, room: -8 },
    chords: { ...lounge.chords, play: "felt", pattern: "0 2 3 2 1 2 3 2" },
    drums: { level: -10, room: -15, pattern: "sticks sticks brushfill" },
  },
  sections: {
    A: {
      harmony: "Iadd9 | iii7 | vi9 | V/7 | IVmaj9 | I/3 | ii9 | V13sus",
      with: "chords bass",
      lead: "1 - - 2 5 - - - | 3 - - - - - . . | 1 - - 2 1' - - - | 7 - - - - - . . | 6 - - 1' 3' - - - | 2' - - 1' 5 - - - | 4 - - 6 1' - - - | 2' - - - - - . .",
    },
    lamp: {
      harmony: "Iadd9 | V/7 | vi9 | I/5 | IVmaj9 | V13 | Iadd9 | -",
      with: "chords bass strings",
      loud: -3,
      lead: "5 - - 3 2 - 6 - | 5 - - - - - 3 5 | 7 - - 5 3 - 2' - | 1' - - - - - 6 1' | 2' - - 1' - 6 - 2' | - - - 3' - 5' - 3' | 1' - - - - - - - | - - . . . . . .",
      counter:
        ". . . . . . . . | . . 2' 7 . . . . | . . . . . . . . | . . 3' 5' . . . . | . . . . . . . . | . . . . . . . . | . . 5 3' - 2' 1' 5 | - - 3 - 2 - 6 -",
    },
    B: {
      harmony: "bVImaj7 | bVII | Iadd9 | - | bVImaj7 | bVII | V7sus | V7",
      with: "chords bass strings drums",
      horn: "1' - - b3' 1' - b7 - | b7 - - 2' 4' - 2' - | 3' - - - 5 - - - | - - - - . . 5 1' | b3' - - 1' b6 - 1' - | 4' - - 2' b7 - 2' - | 1' - - - 4' - - - | 2' - - - 7 - - -",
    },
  },
  form: ["A", "B", "lamp"],
};

/** Team and modes: three abreast, out of step and proud of it. */
const team: Song = {
  name: "team",
  key: "G",
  mode: "major",
  bpm: 116,
  loudness: -12,
  tone: "menu",
  hall: { seconds: 1.4 },
  band: {
    ...quest,
    chords: { ...toy.chords, pattern: ". x . x . x . x" },
    bass: { ...quest.bass, pattern: "R - 5 - R - 5 - | R - 5 - R - 3 <" },
    drums: { level: -7, room: -16, pattern: "march march2" },
  },
  sections: {
    A: {
      harmony: "I | V/7 | vi | I/5 | IV | I/3 | II7 | V",
      with: "chords bass drums",
      lead: "3 - 4 5 - 3 6 - | 5 - - 2 - - . . | 1' - 7 6 - - 3' - | 5 - - 1' - - . . | 4 - 5 6 - 4 1' - | 5 - - 3 - - . . | #4 - - 6 1' - 6 - | 5 - - - 2' - - -",
    },
    A2: {
      like: "A",
      with: "chords bass drums strings",
      second:
        "1 - 2 3 - 1 3 - | 2 - - 7, - - . . | 6 - 5 3 - - 1' - | 3 - - 5 - - . . | 1 - 1 4 - 1 6 - | 3 - - 1 - - . . | 2 - - #4 6 - #4 - | 2 - - - 7 - - -",
    },
    B: {
      harmony: "IV | V | iii | vi | ii | V | I | V7",
      with: "chords harp bass",
      loud: -3,
      horn: "1' - - 6 4 - 6 - | 2' - - 7 5 - 7 - | 7 - - 5 3 - 5 - | 1' - - - 3' - 1' - | 4' - 3' 2' - 1' 6 - | 7 - 2' - 5' - 4' - | 3' - - 2' 1' - - - | 2' - - - 7 - - -",
    },
  },
  form: ["A", "A2", "B", "A2"],
};

/** Friends, chat and clans: there is room by the fire. */
const social: Song = {
  name: "social",
  key: "F",
  mode: "major",
  bpm: 104,
  swing: 0.16,
  loudness: -15,
  tone: "menu",
  hall: { seconds: 1 },
  band: {
    ...lounge,
    lead: { play: "ocarina", level: 0, pan: 0.05, room: -12 },
    chords: { ...lounge.chords, play: "guitar", gate: 0.5, pattern: ". . x . . . x x | . . x . . . x ." },
    bass: { ...lounge.bass, pattern: "R - . 5 R - . 3 | R - . 5 8 - 5 <" },
    drums: { level: -9, room: -16, pattern: "reggae reggae brushfill" },
  },
  sections: {
    A: {
      harmony: "I6 | vi7 | ii7 | V7 | I6 | vi7 | IV iv6 | I V7",
      with: "chords bass drums",
      lead: "3 - 3 5 - 6 5 - | 3 - 1 6, - - . . | 2 - 2 4 - 6 4 - | 5 - - - . 3 4 . | 3 - 3 5 - 6 5 - | 1' - 6 5 - 6 - - | 4 - 6 4 b6 - 4 - | 3 - 1 - 2 - . .",
      counter:
        ". . . . . . . . | . . . . . . 1' 3' | - . . . . . . . | . . 2' . 4' . . . | . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . 4' 2'",
    },
    B: {
      harmony: "IV | V | iii7 | vi7 | ii7 | V7 | I6 | I7",
      with: "chords arp bass drums",
      lead: "1' - - 6 4 - - - | 2' - - 7 5 - - - | 3' - 2' 7 - 5 7 - | 1' - - - . . 6 1' | 2' - 1' 6 - 4 6 - | 7 - - 5 4 - 2 - | 3 - 5 6 - 1' - - | - - . . . 3 4 #4",
    },
    /** For a while nobody says anything, and it is not awkward. */
    embers: {
      harmony: "IV | iii7 | ii7 | I6 | IV | iii7 | ii7 | V7",
      with: "chords bass",
      loud: -3,
      second:
        "6 - - - 4 - - - | 5 - - - 3 - - - | 4 - - - 2 - 4 - | 3 - - - - - . . | 1' - - - 6 - - - | 7 - - - 5 - - - | 6 - - - 4 - 2 - | 5 - - - . . . .",
    },
  },
  form: ["A", "B", "A", "embers"],
};

/**
 * Each key here equals the `name` inside its song, so renaming a constant changes the key but not
 * the `name`, and both must be changed together. Bands are spread shallowly: a part written after
 * `...lounge` replaces the whole part of that band. One that should keep the rest of its settings
 * spreads it again, as `bass: { ...lounge.bass, pattern }` does, while the market's `lead` starts
 * afresh. Each entry in a `form` must be a key of that song's `sections`, and an entry may come
 * twice, as A2 does in `gacha`, so lengthening such a section lengthens the piece two times over.
 */
export const screens = { dex, gacha, market, brigand, profile, calm, credits, team, social };
