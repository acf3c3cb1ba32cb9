/**
 * The five floors, from the wood to the sky. A floor is played for minutes and fought on, so none of them tells the game's
 * theme: each has a tune and a band of its own, eight bars in which only the place is heard, and an end where it sits down.
 */
import type { Song } from "../score/song";
import { heights, lounge, quest, stairs } from "./bands";

/**
 * Forest: up a bank, a look from the top, and down the other side, where a horn sends the first bar back upside down. The last
 * eight bars are the same way with tired feet.
 */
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
    second: { ...quest.second, level: -3 },
    bells: { ...quest.bells, level: -10 },
    harp: { ...quest.harp, level: -8 },
    horn: { ...quest.horn, octave: -1, level: 0 },
  },
  grooves: {
    woods: { block: "x..4..x. ..x...4.", shaker: "6.3.5.3. 6.3.5.3." },
    woods2: { block: "x..4..x. ..x.4...", shaker: "6.3.5.3. 6.3.5.3.", taiko: "........ ....5.6." },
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
    amble: { softkick: "x....... x.......", shaker: "..5...5. ..5...5.", rim: "....5... ....5..." },
    sit: { softkick: "x....... ........" },
  },
  sections: {
    A: {
      harmony: "i | IV | i | bVII | bIII | bVII | IV v | i",
      with: "chords bass",
      lead: "1 - - 3 4 5 - - | 6 - - 5 4 - . . | 5 - - 4 3 1 - - | 2 - - 3 4 - . . | 3 - - 4 5 7 - - | 7 - - 5 4 - 4 5 | 6 - 5 4 2 - 7, - | 1 - - - - - . .",
      drums: "walk walk walk walk2 walk walk walk2 walk2",
    },
    A2: {
      like: "A",
      harmony: "i | IV | i | bVII | bIII | bVII | bVImaj7 | v7",
      with: "chords bass strings",
      loud: 1,
      lead: "1 - - 3 4 5 - - | 6 - - 5 4 - . . | 5 - - 4 3 1 - - | 2 - - 3 4 - . . | 3 - - 4 5 1' - - | 7 - - 4 - - 5 7 | 1' - 2' 3' - - 1' - | 2' - - - 5 - . .",
      second:
        ". . . . . . . . | . . . . . . 5 6 | 7 - - 6 5 3 - - | 4 - - 5 7 - . . | 1 - - 2 3 5 - - | 4 - - 2 - - 2 4 | 5 - 5 1' - - 5 - | 7 - - - 2 - . .",
      drums: "walk*3 walk2 walk walk walk2 fill",
    },
    /** Nobody sings. Wood knocks on wood, and something answers from higher up. */
    woods: {
      loud: 1,
      harmony: "iadd9 | - | IV | - | bVII | - | v7 | V7sus",
      chords: "0 . 2 0 . 2 1 . | 0 . 2 0 . 3 . 1",
      harp: ". . . . . . . . | . . . . 5 . 6 . | . . . . . . . . | . . 4 . . . . .",
      bass: "R - - - - - - - | R - - - . . R 5",
      drums: "woods*3 woods2 woods*3 woods2",
    },
    B: {
      harmony: "bIIImaj9 | bVII/2 | iadd9 | bVImaj7 | bIII/5 | IV | iv6 | V7",
      with: "harp strings",
      loud: -1,
      second:
        "7 - - - 5 - 3 - | 4 - - - 2 - - - | 5 - - - 3' - 2' - | 1' - - - - - - - | 7 - - - 1' - 2' - | 4' - - 3' 2' - 1' - | 4 - - - b6 - 1' - | #7 - - - - - - -",
      counter:
        ". . . . . . . . | . . . . . . 5 7 | 1' - - - - - - - | . . . . 5 - 3 - | 5 - - - - - - - | 6 - - - - - - - | b6 - - - - - - - | 5 - - - #7 - - -",
      bass: "R - - - 5 - 8 - | R - - - 5 - 3 <",
      drums: "open*7 fill",
    },
    answer: {
      harmony: "IV | i | IV | v | bIII | bVII | IV | v7",
      with: "chords bass strings",
      loud: 1,
      horn: "1' - - 6 5 4 - - | 3 - - 4 5 - . . | 4 - - 5 6 1' - - | 7 - - 6 5 - . . | 3' - - 1' 7 5 - - | 4' - - 2' 7 - . . | 4' - 3' 1' 6 - 1' - | 2' - - - - - . .",
      lead: ". . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . . . | . . 5 7 1' 2' - .",
      drums: "walk*3 walk2 walk walk walk2 walk2",
    },
    camp: {
      harmony: "iadd9 | IV/1 | iadd9 | bVII | bVImaj7 | v7 | iadd9 | -",
      loud: -2,
      second:
        "1 - - - 3 - 4 - | 6 - - - 5 - 4 - | 5 - - - 4 - 3 - | 2 - - - - - - - | 3 - - - 1 - - - | 2 - - - 7, - - - | 1 - - - - - - - | - - - - . . . .",
      harp: "0 1 2 3 4 3 2 1 | 0 1 2 3 4 3 2 1 | 0 1 2 3 4 3 2 1 | 0 1 2 3 4 3 2 1 | 0 1 2 3 4 3 2 1 | 0 - 1 - 2 - 3 - | 0 - 1 - 2 - 4 - | 3 - - - - - - -",
      strings: "x - - - - - - -",
      bass: "R - - - 5 - - - | R - - - 5 - - - | R - - - 5 - - - | R - - - 5 - - - | R - - - 5 - - - | R - - - 5 - - - | R - - - - - - - | - - - - - - - -",
      drums: "amble*6 sit*2",
    },
  },
  form: ["A", "A2", "woods", "B", "answer", "camp"],
};

/** Cave: a drop, and the ring that it leaves on the water, each time a step lower. */
const cave: Song = {
  name: "cave",
  key: "D",
  mode: "minor",
  bpm: 104,
  loudness: -18,
  tone: "dark",
  hall: { seconds: 2.4, damping: 4000 },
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
    drip: { block: "...5.... ...5..3.", shaker: "5..3..5. .3..5.3." },
    drip2: { block: "...5.... .5....3.", shaker: "5..3..5. .3..5.3.", taiko: "x....... ......4." },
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
    drops: {
      loud: -1,
      harmony: "i9 | - | bVImaj7 | - | bIImaj7 | - | v7 | -",
      with: "pad",
      arp: "0 . . 0 . . 3 . | . . 0 . . 5 . . | 0 . . 0 . . 2 . | . . 0 . 4 . . 1",
      bass: "R - - - - - - - | - - - - - - . .",
      drums: "drip*3 drip2 drip*3 fill",
    },
    A: {
      harmony: "i9 | - | bVIIadd9 | - | bVImaj7 | - | iv6 | i9",
      with: "pad",
      lead: "5 - - - - 1' 7 1' | 5 - - - - - . . | 4 - - - - 7 6 7 | 4 - - - - - . . | 3 - - - - 6 5 6 | 3 - - - 4 - 5 - | 6 - - - 4 - 2 - | 1 - - - - - . .",
      arp: "0 . . 2 . . 3 . | . 1 . . 2 . 4 .",
      bass: "R - - R - - 5 - | R - - R - - 8 5",
      drums: "walk*3 walk2 walk*3 walk2",
    },
    /** Deeper: the walls come closer, and the ring comes back from them. */
    B: {
      loud: 1,
      harmony: "bIIImaj7 | bVII/2 | bVImaj7 | i/5 | iv9 | bIII/5 | bII | V7",
      with: "pad",
      second:
        "5 - 7 - 2' - 7 - | 4 - - - 2 - 4 - | 5 - - 3 1 - 3 - | 5 - - - - - - - | 1' - 6 - 4 - 6 - | 7 - - - 5 - 3 - | 4 - - 6 b2' - 1' - | #7 - - - 5 - - -",
      lead: ". . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . 1' 7 1' | . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . . . . .",
      arp: "0 1 2 3 . 2 . 1",
      bass: "R - - 5 - - 8 - | R - - 5 - - R <",
      drums: "walk*3 walk2 walk*3 fill",
    },
    A2: {
      like: "A",
      lead: "5 - - - - 1' 7 1' | 5 - - - - - . . | 4 - - - - 7 6 7 | 4 - - - - - . . | 3 - - - - 6 5 6 | 1' - - - 6 - 5 - | 4 - - - 2 - 4 - | 1 - - - - - - -",
      bells:
        ". . . . . . . . | . . . 1' 7 1' - - | . . . . . . . . | . . . 7 6 7 - - | . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . 5 - - -",
      drums: "walk*3 walk2 walk*3 drip",
    },
  },
  form: ["drops", "A", "B", "A2"],
};

/** Tower: pipes on a winding stair. Two steps up, one look back, a step higher the same; then they lose patience and run. */
const tower: Song = {
  name: "tower",
  key: "F",
  mode: "minor",
  beats: 3,
  bpm: 144,
  loudness: -19,
  tone: "stone",
  hall: { seconds: 2 },
  echoBeats: 1,
  band: stairs,
  grooves: {
    step: {
      tomlo: "x...5. x.....",
      tommid: "...... ...6..",
      rim: "..4... ..4.4.",
      shaker: "6.4.5. 6.4.5.",
      tamb: "...... 6.....",
    },
    step2: {
      tomlo: "x...5. x...x.",
      tommid: "...6.. ...6..",
      rim: "..4... ..4...",
      shaker: "6.4.5. 6.4.5.",
      tamb: "...... 6.....",
    },
    turn: { tomlo: "x..... x.....", tommid: "..x... x.x...", tomhi: "....x. ..x.x.", tamb: "x..... x....." },
    peal: { toll: "7..... ......", tomlo: "x...5. x.....", tommid: "...... ...6..", tamb: "x..... x....." },
    toll: { toll: "8..... ......", tomlo: "6..... ......" },
    still: { tomlo: "...... 4....." },
  },
  sections: {
    A: {
      harmony: "i | - | bVII | - | bIII | iv | v7 | i",
      with: "chords organ bass drums",
      lead: "1 - 1 2 1 2 | 3 - - 1 - - | 2 - 2 3 2 3 | 4 - - 2 - - | 3 - 4 5 - 3 | 4 - 5 6 - 4 | 5 - 7 5 4 2 | 1 - - - - -",
    },
    A2: {
      like: "A",
      with: "chords organ bass drums",
      loud: 1,
      lead: "1 - 1 2 1 2 | 3 - - 1 - - | 2 - 2 3 2 3 | 4 - - 2 - - | 3 - 4 5 - 3 | 4 - 5 6 - 4 | 7 - 1' 2' - 7 | 1' - - - - -",
      second:
        ". . . . . . | . . . 5 4 3 | . . . . . . | . . . 7 6 4 | 7 - - - - - | 1' - - - - - | 5 - 5 7 - 5 | 5 - - - - -",
    },
    B: {
      harmony: "bIII | bVII | i | v | bVI | bIII | iv | V",
      with: "chords strings bass",
      loud: 1,
      second:
        "5' - 3' 5' - 3' | 4' - 2' 7 - - | 3' - 1' 3' - 1' | 2' - 7 5 - - | 1' - 6 1' - 6 | 7 - 5 3 - - | 4 - 5 6 - 4 | 5 - - - - -",
      drums: "peal step step step2 peal step step2 turn",
    },
    /** Out of breath. The bell hangs right above, and something small falls down the whole stair, step by step. */
    landing: {
      loud: 2,
      harmony: "i | i/b7 | bVI | v | iv | i/b3 | bVII/2 | bVII",
      strings: "x - - - - -",
      chords: "0 . . 1 . . | . . 2 . 3 .",
      bass: "R - - - - -",
      drums: "toll still toll still toll still toll still",
    },
    /** Up again: one step forward, one back, and then all the others at once. */
    higher: {
      harmony: "bIII | - | bVI | - | v | bVI | bVII | bIII",
      with: "chords organ bass drums",
      loud: 1,
      lead: "5 - 5 6 5 6 | 7 - - 5 - - | 1' - 1' 7 1' 7 | 6 - - 1' - - | 7 - 1' 2' - 7 | 1' - 2' 3' - 1' | 2' - 4' 2' 7 - | 3' - - - - -",
    },
    /** The pipes go down beside the clarinet, one landing at a time. */
    B2: {
      like: "B",
      lead: "3 - - - - - | 2 - - 4 - - | 3 - - 5 - - | 2 - - - - - | 1 - - 3 - - | 3 - - 5 - - | 4 - - 1 - - | 2 - - #7, - -",
    },
    /** The last window: one can see how far it is down. */
    view: {
      harmony: "bVI | - | iv | - | v | - | i | -",
      with: "strings",
      loud: -2,
      second:
        "3' - - 1' - - | 6 - - - - - | 1' - - 6 - - | 4 - - - - - | 7 - - 5 - - | 2 - - 4 - - | 1 - - - - - | - - - . . .",
      chords: "0 1 2 3 2 1",
      bass: "R - - - - - | - - - 5 - -",
      drums: "still*6 toll still",
    },
  },
  form: ["A", "A2", "B", "landing", "higher", "B2", "view"],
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
  grooves: {
    clock: { rim: "8...5... 8...5..." },
    clock2: { rim: "8...5... 8...5...", softkick: "x..x..x. ........" },
    bow: { softkick: "....x... x.......", rim: "....7... 7......." },
  },
  sections: {
    A: {
      harmony: "i | - | V7 | - | iv | - | V7 | i",
      with: "chords bass drums",
      lead: ". 5 #4 5 1' - - 5 | 3' - - 2' 1' - . . | . 4' 3' 2' #7 - - 5 | 6 - - 5 2 - . . | . 6 5 6 4' - - 3' | 1' - 6 - 4 - . . | . 5 #4 5 #7 2' 4' 2' | 1' - . . 5 . 1 .",
    },
    A2: {
      like: "A",
      with: "chords bass drums strings",
      loud: 1,
      second:
        ". . . . . . . . | 1' - - 5 3 - . . | . . . . . . . . | 4 - - 2 #7, - . . | . . . . . . . . | 6 - 4 - 1 - . . | . . . . 2 5 #7 5 | 5 - . . 2 . 1 .",
    },
    /** The clock goes on, and so do the steps on the floor. Nobody is to be seen. */
    empty: {
      loud: -1,
      harmony: "i | - | bVI | - | bII | - | V7/2 | V7",
      chords: "0 . . . 0 . . . | 0 . . 3 . 2 1 . | 0 . . . 0 . . . | 0 . . 1 . 2 3 .",
      bass: "R . . R . . R . | R . . . . . 5 .",
      drums: "clock2 clock clock2 clock clock2 clock clock2 clock",
    },
    B: {
      harmony: "bIII | iv | bVII | bIII | bVI | iv | V7sus | V7",
      with: "chords bass drums strings",
      second:
        "7 - - - 1' 7 6 7 | 1' - - - 6 - - - | 2' - - - 4' - 2' - | 7 - - - 5 - - - | 3' - - - 1' - 6 - | 1' - - - 4' - 1' - | 1' - - - 2' - 1' - | #7 - - - 2' - - -",
    },
    /** A bow to the empty chair. */
    bow: {
      harmony: "iv | V7 | i | -",
      loud: -2,
      lead: "1' - - - 6 - 4 - | 5 - - - #7, - 2 - | 1 - - - - - - - | . . 5 . 1 - - -",
      chords: "0 - 1 - 2 - 3 - | 0 - 1 - 2 - 3 - | x - - - - - - - | . . x . x - - -",
      bass: "R - - - - - - - | R - - - - - - - | R - - - - - - - | . . 5 . R - - -",
      drums: "clock clock clock bow",
    },
  },
  form: ["A", "empty", "A2", "B", "bow"],
};

/** Sky: nothing above any more. A horn holds its first note as if there were no ground, and comes down slowly. */
const sky: Song = {
  name: "sky",
  key: "D",
  mode: "major",
  bpm: 132,
  loudness: -19,
  tone: "air",
  hall: { seconds: 2.4 },
  band: heights,
  grooves: {
    wide: {
      kick: "x....... ..x.....",
      snare: "........ x.......",
      ride: "7..5..7. .5..7.5.",
      tamb: "....5... ....5...",
    },
    wide2: {
      kick: "x.....x. ..x...x.",
      snare: "........ x.....3.",
      ride: "7..5..7. .5..7.5.",
      tamb: "....5... ....5...",
    },
    drift: { triangle: "5....... ........", ride: "3..2..3. .2..3.2." },
  },
  sections: {
    A: {
      harmony: "Iadd9 | II/1 | Iadd9 | IVmaj7 | ii9 | iii7 | V7sus | Iadd9",
      with: "arp choir bass drums",
      horn: "3' - - - - - 1' 6 | 2' - - - - - - - | - - 1' 6 1' - 5 - | 6 - - - - - - - | - - 5 4 5 - 1' - | 7 - - - 5 - - - | 6 - 1' - 2' - - - | 1' - - - - - . .",
    },
    /** Birds, and one is faster than the others. */
    B: {
      harmony: "vi9 | IVmaj7 | ii9 | V7sus | bVImaj7 | bVII | Iadd9/5 | V7sus",
      with: "harp bass drums",
      second:
        ". 5 6 1' 3' - - - | 2' - - 1' - - 6 - | . 4 6 1' 2' - - - | 1' - - 6 - - 5 - | . 5 1' b3' 5' - - - | 4' - - 2' - - b7 - | 3' - - - 2' - 1' - | 2' - - - - - . .",
      strings: "x - - - - - - -",
    },
    A2: {
      like: "A",
      with: "arp choir strings bass drums",
      loud: 2,
      second:
        ". . . . . . . . | . . . 2' #4' - 6' - | 5' - - - - - - - | 3' - - - 1' - - - | 4' - - - - - 3' - | 2' - - - 3' - 5' - | 4' - - - - - 2' - | 3' - - - - - . .",
    },
    /** Only height: not even a bass to stand on. */
    air: {
      loud: 1,
      harmony: "Iadd9 | - | bIIImaj7 | - | bVImaj7 | - | V7sus | -",
      arp: "0 . 2 . 4 . 3 . | 1 . 2 . 4 . . .",
      harp: ". . . . . . . . | . . 5 . . 6 . . | . . . . . . . . | . . . . 4 . . .",
      choir: "x - - - - - - - | - - - - - - - -",
      drums: "drift",
    },
    /** The tune has landed somewhere, and is in no hurry to get up. */
    cloud: {
      harmony: "IVmaj7 | I/3 | ii9 | vi9 | IVmaj7 | V7sus | Iadd9 | -",
      with: "choir",
      loud: -2,
      second:
        "3' - - - 1' - - - | 5 - - - - - - - | 4' - - - 2' - - - | 3' - - - - - - - | 1' - - - 6 - - - | 2' - - - 5 - - - | 1' - - - - - - - | - - - - . . . .",
      arp: "0 1 2 3 4 3 2 1",
      bass: "R - - - - - - -",
      drums: "drift",
    },
  },
  form: ["A", "B", "A2", "air", "cloud"],
};

/**
 * The track list ties these to floor1 up to floor5 by property name, so their order here carries
 * no meaning. When editing a tune, mind that melody digits follow the song's mode, while chord
 * numerals are measured from the major scale. In forest, which is dorian, a bare 6 fits IV, but
 * iv6 needs b6 and V7 needs #7; in cave, which is minor, a bare 6 already belongs to bVI. Tower
 * has three beats, so its bars hold six tokens and its grooves twelve steps, and patterns from the
 * other floors do not fit it.
 */
export const floors = { forest, cave, tower, mansion, sky };
