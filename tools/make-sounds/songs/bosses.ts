/** Who waits at the end. */
import type { Song } from "../score/song";
import { battle } from "./bands";

/** Something heaves itself up: three heavy steps, and it throws its head. Twice slowly, then it comes faster, or roars down from above. In the middle a horn stands against it. */
const boss: Song = {
  name: "boss",
  key: "E",
  mode: "minor",
  bpm: 160,
  loudness: -15.5,
  tone: "fight",
  hall: { seconds: 1.2 },
  top: 14_500,
  band: {
    ...battle,
    horn: { ...battle.horn, level: -4 },
    arp: { ...battle.arp, room: -16, echo: -20 },
    choir: { ...battle.choir, level: -9 },
  },
  grooves: {
    pulse: { kick: "x..x..x. x..x..x.", hat: "8.6.7.6. 8.6.7.6.", taiko: "x....... ........" },
    hit: {
      crash: "8....... ........",
      kick: "x..x..x. x.x.....",
      snare: "....X... ....X...",
      hat: "..5.7.5. 8.5.7.5.",
    },
    fill: {
      kick: "x..x..x. x.......",
      snare: "....X... .6.6788X",
      tomhi: "........ x.......",
      tomlo: "........ ...x....",
    },
    half: {
      kick: "x.....x. ..x.....",
      snare: "........ X.......",
      taiko: "x..6..6. x..6..6.",
      hat: "7.5.6.5. 7.5.6.5.",
    },
  },
  sections: {
    intro: {
      harmony: "i | - | bII/1 | -",
      with: "arp",
      bass: "R R 8 R R 8 R R | R R 8 R R R 5 8",
      drums: "pulse*3 roll",
    },
    A: {
      harmony: "i | i/b7 | bII | - | bIII | bVII | V7 | -",
      with: "chords arp bass",
      lead: "1 - 3 - 2 - 1' - | - - 7 - 5 - - . | b2 - 4 - 3 - b2' - | - - 1' - 6 - - . | 3 - 5 - 4 - 7 - | 4 - 7 - 6 - 2' - | 5 - #7 - #6 - 5' - | - - 4' - 2' - #7 -",
      drums: "hit drive drive drive2 drive drive drive2 fill",
    },
    A2: {
      like: "A",
      with: "chords arp choir",
      loud: 1,
      bass: "R - R R R - R R 8 - R R R - 5 5 | R - R R R - R R 8 - R R 5 - R <",
      drums: "hit gallop gallop gallop2 gallop gallop gallop2 fill",
      lead: "1 - 3 - 2 - 1' - | - - 7 - 5 - - . | b2 - 4 - 3 - b2' - | - - 1' - 6 - - . | 3' - - - 2' - 7 - | 2' - - - 1' - 7 - | 5' - - 4' - - 2' - | #7 - - - 5 - - -",
      second:
        ". . . . . . 5 - | - - 4 - 2 - - . | . . . . . . 6 - | - - 6 - 4 - - . | 7 - - - 5 - 5 - | 7 - - - 6 - 4 - | 2' - - 2' - - #7 - | 5 - - - 2 - - -",
    },
    hope: {
      harmony: "bIII | bVII/2 | i | bVI | iv | bIII/5 | bII | V7",
      with: "choir",
      horn: "5 - - - 3 - 5 - | 7 - - - 4 - - - | 1' - - - 7 - 5 - | 6 - - - - - 5 6 | 1' - - - 6 - 1' - | 3' - - - 7 - - - | 4' - - - b2' - 6 - | 5 - - - #7 - - -",
      arp: "3 2 1 0 1 2 3 4",
      bass: "R - R R - R 5 - | R - R R - R 5 <",
      drums: "hit drive drive drive2 drive drive drive2 fill",
    },
    dark: {
      harmony: "i | - | bII | - | iv | bVI | V7 | -",
      with: "choir",
      loud: -2,
      horn: "1 - - - 3 - 2 - | 1' - - - - - - - | b2 - - - 4 - 3 - | b2' - - - - - - - | 6 - - - 4 - - - | 3 - - - 1 - - - | . . . . . . . . | . . . . . . . .",
      lead: ". . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . . . | 5 - #7 - 2' - 4' - | 2' - - - #7 - - -",
      arp: "0 1 2 1 3 1 2 1",
      bass: "R . R R . R 8 5 | R . R R . R R <",
      drums: "half*7 roll",
    },
  },
  form: ["intro", "A", "A2", "hope", "dark", "A2"],
};

/** Every other floor: a rider in the dark, three hooves to the beat. */
const rider: Song = {
  name: "rider",
  key: "F#",
  mode: "minor",
  beats: 3,
  bpm: 184,
  loudness: -15.5,
  tone: "fight",
  hall: { seconds: 1.4 },
  band: {
    ...battle,
    chords: { ...battle.chords, pattern: "x . . . . . | . . . x . x" },
    arp: { ...battle.arp, pattern: "0 1 2 3 2 1" },
    choir: { ...battle.choir, pattern: "x - - - - -" },
    bass: { ...battle.bass, pattern: "R . R R . R | R . R R 5 <" },
    drums: { ...battle.drums, pattern: "ride ride ride ride2 ride ride ride2 reins" },
  },
  grooves: {
    hooves: { taiko: "x...x. x...x.", hat: "7...5. 7...5." },
    ride: { kick: "x...x. x...x.", snare: "...... X.....", hat: "7.5.7. 7.5.7." },
    ride2: { kick: "x...x. x...xx", snare: "...... X...4.", hat: "7.5.7. 7.5.7." },
    reins: { kick: "x...x. x.....", snare: "....4. X.6.88", tomhi: "...... ..x...", tomlo: "...... ....x." },
    burst: { crash: "8..... ......", kick: "x...x. x...x.", snare: "...... X.....", hat: "..5.7. 7.5.7." },
    leap: { kick: "x..... ....x.", snare: "...... X.....", taiko: "x...6. x...6.", hat: "7.5.6. 7.5.6." },
    roll: { snare: "3.4.5. 6.7.8X", swell: "8..... ......", taiko: "x..... x.x.x." },
  },
  sections: {
    far: {
      harmony: "i | - | bII/1 | V7",
      with: "arp bass",
      drums: "hooves*3 roll",
      loud: -3,
      horn: "1' - - 2' - 1' | 5 - - - - - | b2' - - 3' - b2' | #7 - - - - -",
    },
    A: {
      harmony: "i | iv | bVII | bIII | bVI | bII | V7 | - | i | iv | bVII | bIII | bVI | bII | V7 | i",
      with: "chords arp bass drums",
      lead: "1' - 2' 1' - 5 | 6 - - 4 - - | 7 - 1' 7 - 4 | 5 - - 3 - - | 6 - 7 6 - 3 | 4 - - b2 - - | 5 - 6 5 - 2 | #7 - - 5 - - | 3' - - - - 2' | 1' - - 4' - - | 2' - - - - 1' | 7 - - 3' - - | 1' - - - - 7 | 6 - - b2' - - | 5 - #7 2' - 4' | 1' - - - - -",
    },
    A2: {
      like: "A",
      second:
        "5 - 5 5 - 3 | 4 - - 1 - - | 4 - 4 4 - 2 | 3 - - 7, - - | 3 - 3 3 - 1 | b2 - - 6, - - | 2 - 2 2 - #7, | 5 - - 2 - - | 5 - 5 1' - 5 | 6 - - 6 - - | 7 - 7 7 - 4 | 5 - - 5 - - | 6 - 6 6 - 3 | 4 - - 4 - - | 2 - 5 5 - 2' | 5 - - - - -",
    },
    /** A ford. Nobody calls, and the water comes up to the saddle. */
    ford: {
      harmony: "iv | - | i/b3 | - | bII | - | V7 | -",
      with: "choir bass",
      loud: -2,
      horn: "4 - - 6 - - | 1' - - - - - | 3 - - 5 - - | 1' - - - - - | 4 - - 6 - - | b2' - - - - - | 2' - - #7 - - | 5 - - - - -",
      arp: "0 1 2 1 2 1 | 3 2 1 2 1 0",
      drums: "leap*7 roll",
    },
    /** The road opens, and for sixteen bars it is a race that one could win. */
    open: {
      harmony: "bVI | - | bVII | - | i | - | bIII | - | bVI | - | bVII | - | Isus4 | - | I | -",
      with: "choir arp bass",
      drums: "burst ride*2 ride2 ride*3 ride2 burst ride*2 ride2 ride*2 ride2 roll",
      loud: 1,
      horn: "1' - - - - 6 | 3 - - 6 - 1' | 2' - - - - 7 | 4 - - 7 - 2' | 3' - - - - 2' | 1' - - 5 - - | 7 - - - - 5 | 3' - - - - - | 1' - - 3' - 1' | 6 - - 1' - 3' | 4' - - 2' - 7 | 2' - - 4' - - | 5' - - - - - | 4' - - - - - | #3' - - - - - | - - - - - -",
    },
    /** Lights ahead. Horn and rider call side by side, and nobody slows down. */
    home: {
      harmony: "bIII | bVII/2 | i | bVI | bIII/5 | iv | V7sus | V7",
      with: "choir chords arp bass",
      drums: "burst ride*2 ride2 ride*2 ride2 roll",
      loud: 1,
      lead: "3' - 4' 3' - 7 | 2' - - 7 - - | 1' - 2' 1' - 5 | 6 - - 3 - - | 5 - 6 5 - 3 | 4 - 6 1' - 4' | 5' - - 4' - - | 2' - - #7 - -",
      horn: "5 - 6 5 - 3 | 7 - - 4 - - | 5 - 5 5 - 3 | 3 - - 1 - - | 3 - 3 3 - 7, | 1 - 4 6 - 1' | 2' - - 1' - - | #7 - - 5 - -",
    },
  },
  form: ["far", "A", "open", "ford", "A2", "home"],
};

/** The last of all: organ, choir, and the theme of the home menu, which no piece of a run has told before. */
const final: Song = {
  name: "final",
  key: "D",
  mode: "minor",
  bpm: 168,
  loudness: -15.5,
  tone: "fight",
  hall: { seconds: 1.8 },
  top: 14_500,
  band: {
    ...battle,
    lead: { ...battle.lead, room: -13 },
    horn: { ...battle.horn, level: -1, room: -8 },
    second: { play: "violin", level: -5, pan: 0.25, room: -9 },
    organ: {
      play: "organ",
      low: 50,
      high: 69,
      notes: 3,
      root: true,
      level: -8,
      pan: -0.15,
      room: -9,
      pattern: "x . . x . . x . | - . . . . . . .",
    },
    arp: { ...battle.arp, play: "thinpluck", low: 62, high: 81, room: -15 },
    choir: { ...battle.choir, level: -7 },
    bass: { ...battle.bass, gate: 0.75 },
    drums: { ...battle.drums, room: -18 },
  },
  grooves: {
    dread: { taiko: "x..x..x. x..x..x.", hat: "5...5... 5...5..." },
    war: { kick: "x.x...x. x.x...x.", snare: "....X... ....X..4", hat: "8.5.7.5. 8.5.7.5." },
    war2: {
      kick: "x.x...x. x.x.x.x.",
      snare: "....X..4 ..4.X.4.",
      hat: "8.5.7.5. 8.5.7.5.",
      tomlo: "........ ......x.",
    },
    hit: {
      crash: "9....... ........",
      kick: "x.x...x. x.x...x.",
      snare: "....X... ....X..4",
      taiko: "X....... ........",
      hat: "..5.7.5. 8.5.7.5.",
    },
    fill: {
      kick: "x.x...x. x...x...",
      snare: "....X.44 66778899",
      tomhi: "........ x.x.....",
      tomlo: "........ ....x.x.",
    },
    roll: { snare: "3.4.4.5. 5566778X", swell: "8....... ........", taiko: "x...x... x.x.xxxx" },
  },
  sections: {
    gate: {
      loud: -3,
      harmony: "i | - | bVI | V",
      with: "choir",
      horn: "5 - - - 3 - 2 - | 6 - - - 5 - - - | 3 - - - 1 - 3 - | 2 - - - #7, - - -",
      organ: "x - - - - - - -",
      bass: "R . R R . R R .",
      drums: "dread*3 roll",
    },
    A: {
      loud: -1,
      harmony: "i | i/b7 | bVImaj7 | V7 | i | bIII | iv | V7",
      with: "organ",
      lead: "5 - - 3 2 - 6 - | 5 - 3 5 1' - 7 5 | 3' - - 2' 1' - 5 - | #7 - - - 2' - #7 5 | 1' - 5 3' - 2' 1' - | 7 - 5 3' - 2' 7 - | 1' - 6 4' - 3' 1' 6 | #7 - 2' - 4' - 2' -",
      arp: "0 2 1 3 2 4 3 1",
      bass: "R R 8 R R 8 R 8 | R R 8 R 5 8 R <",
      drums: "hit war war war2 war war war2 fill",
    },
    /** The violin has understood the tune, and goes along below it. */
    A2: {
      like: "A",
      with: "organ choir",
      second:
        "3 - - 1 7, - 4 - | 3 - 1 3 5 - 5 3 | 1' - - 7 6 - 3 - | 5 - - - #7 - 5 2 | 5 - 3 1' - 7 5 - | 5 - 3 7 - 7 5 - | 6 - 4 1' - 6 6 4 | 5 - #7 - 2' - #7 -",
    },
    rise: {
      loud: 2,
      harmony: "bVI | bVII | i | i/b7 | bVI | bVII | Isus4 | I",
      with: "choir",
      horn: "1' - - - 6 - 1' - | 2' - - - 7 - 2' - | 3' - - - 2' - 5 - | 7 - - - 5 - - - | 1' - - - 3' - 1' - | 2' - - - 4' - 2' - | 5' - - - 4' - - - | #3' - - - - - - -",
      second:
        "3' - - - - - - - | 4' - - - - - - - | 5' - - - - - - - | 5' - - - - - - - | 6' - - - - - - - | 7' - - - - - - - | 1'' - - - - - - - | - - - - - - - -",
      arp: "3 2 1 0 1 2 3 4",
      bass: "R - R R - R 8 - | R - R R - R 5 <",
      drums: "hit war war war2 war war war2 fill",
    },
    /** The tune of the home menu, whole and in the light: what all this is for. */
    dawn: {
      loud: 1,
      harmony: "I | vi | iii | IV | ii7 | V | I | V7",
      with: "choir",
      horn: "5 - - #3 2 - #6 - | 5 - - - - - #3 5 | #7 - - 5 #3 - 2' - | 1' - - - - - #6 1' | 2' - - 1' - #6 - 2' | - - - #3' - 5' - #3' | 1' - - - - - - - | #7 - - - 2' - - -",
      arp: "3 2 1 0 1 2 3 4",
      bass: "R - R R - R 5 - | R - R R - R 5 <",
      drums: "hit war war war2 war war war2 roll",
    },
    hush: {
      loud: -2,
      harmony: "bII | i/b3 | bVI | V7",
      with: "choir",
      horn: "4 - - - b2' - 1' - | 5 - - - - - 3 - | 1' - - - 3 - 5 - | 5 - - - #7 - - -",
      arp: "0 . 1 . 2 . 3 .",
      bass: "R . R R . R R .",
      drums: "dread*3 roll",
    },
  },
  form: ["gate", "A", "rise", "hush", "A2", "rise", "dawn"],
};

export const bosses = { boss, rider, final };
