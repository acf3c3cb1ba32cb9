/**
 * What is heard in a fight. Each effect begins with something that says "now", goes on with a body that says what, and ends
 * with a tail that says where.
 */
import { syllable } from "../voices/syllable";
import type { Effect } from "./effect";
import { hiss, ring, sparks, thump, tone } from "./layers";

/** The creatures' own voice, huge: two throats an octave apart, breath, and a push from the chest. */
const roar =
  (pitch: number, seconds: number, mouth: string, size: number): Effect["layers"] =>
  (rng) => {
    const throat = { growl: 0.45, breath: 0.12, flutter: { depth: 0.4, rate: 24 } };
    // `factor` moves the whole pitch curve: at 118 it runs through about 94, 177 and 65. `other`
    // is spread last, so it wins over `throat`, but `flutter` is replaced whole and must bring
    // both its depth and its rate.
    const say = (factor: number, other: Partial<typeof throat> = {}) =>
      syllable(rng, {
        pitch: [pitch * 0.8 * factor, pitch * 1.5 * factor, pitch * 0.55 * factor],
        seconds,
        mouth,
        mouthSize: size,
        attack: 0.05,
        release: seconds * 0.4,
        wave: "saw",
        rough: 0.5,
        ...throat,
        ...other,
      });
    // Each layer is a sound, its gain and its start in seconds. 0.503 is about ten cents above a
    // true octave down, so the two throats never lock together; 1.26 lies some four semitones up.
    return [
      [say(1), 0.9],
      [say(0.503, { growl: 0.2 }), 0.7, 0.01],
      [say(1.26, { breath: 0.5, flutter: { depth: 0.4, rate: 31 } }), 0.25],
      [thump(pitch * 1.3, pitch * 0.6, 0.14), 0.8],
    ];
  };
/**
 * Holds no loudness, so each roar names its own. It is spread after loudness and rate there, so
 * either key added here would override theirs. The room's tail makes `stack` add 0.8 seconds for
 * the answer to fade in.
 */
const ROAR = { drive: 0.25, aboveBass: 0.35, room: { level: 0.45, seconds: 1.3, size: 1, tail: 0.8 } };

/** Crack, weight, fireball, debris. The crack must be the loudest moment, or it is only a rumble. */
const blast =
  (size: number): Effect["layers"] =>
  (rng, tune) => [
    [
      hiss(rng, { dark: true, pitch: 9000, to: 2200, bend: 0.02, q: 0.5, attack: 0.0005, hold: 0.006, decay: 0.02 }),
      2.6,
    ],
    [thump(260 * tune, 60, 0.08 * size), 1.1],
    [hiss(rng, { dark: true, pitch: 5200 * tune, to: 320, bend: 0.07 * size, attack: 0.002, decay: 0.11 * size }), 1],
    [hiss(rng, { pitch: 3600 * tune, to: 900, bend: 0.08, q: 0.5, decay: 0.08 * size }), 1],
    [sparks(rng, { seconds: 0.7 * size, rate: 80, pitch: 1500 }), 0.45, 0.05],
  ];
/**
 * Unlike `ROAR` this sets the loudness too, so both blasts share it. The size given to `blast`
 * stretches its layers, but not this room.
 */
const BLAST = { loudness: -10, drive: 0.3, aboveBass: 0.35, room: { level: 0.3, seconds: 0.9, size: 0.9, tail: 0.5 } };

/** By the name under which the game asks for them. */
export const FIGHT_SOUNDS: Record<string, Effect> = {
  // Fighting
  enemy_shoot: {
    loudness: -9,
    rate: 1.3,
    // Pitches and times are written as heard, at a rate of 1.3. `tune` isn't taken, so these
    // pitches are the same for every variant.
    layers: (rng) => [
      [tone({ pitch: 520, to: 230, bend: 0.05, wave: "softsquare", decay: 0.045, cutoff: 2400 }), 0.8],
      [hiss(rng, { pitch: 1100, to: 600, decay: 0.014 }), 0.5],
    ],
  },
  hit: {
    loudness: -13,
    rate: 1.1,
    drive: 0.3,
    // With drive the gains do more than balance the layers: at 0.3 `stack` multiplies their sum by
    // 2.2 before bending it, so raising them all also adds saturation.
    layers: (rng, tune) => [
      [hiss(rng, { pitch: 3000 * tune, to: 1300, bend: 0.01, q: 0.6, decay: 0.01 }), 1.1],
      [thump(420 * tune, 165, 0.02), 0.9],
      [ring([640 * tune, 0.6, 0.013], [1180 * tune, 0.4, 0.01]), 0.7],
    ],
  },
  hurt: {
    loudness: -11,
    rate: 0.9,
    drive: 0.25,
    // The tone waits 8 milliseconds, so the thump and the hiss strike first. `tune` scales both
    // its ends, which keeps the fall at about three to one.
    layers: (rng, tune) => [
      [thump(330 * tune, 110, 0.05), 1],
      [
        tone({
          pitch: 640 * tune,
          to: 210 * tune,
          bend: 0.08,
          wave: "softpulse",
          attack: 0.003,
          decay: 0.07,
          cutoff: 3200,
          vibrato: { depth: 0.05, rate: 24 },
        }),
        0.7,
        0.008,
      ],
      [hiss(rng, { pitch: 2000, to: 700, decay: 0.02 }), 0.8],
    ],
  },
  die: {
    loudness: -13,
    rate: 0.95,
    drive: 0.15,
    // Starts come from the third number, not from the order: the thump stands last but sounds at
    // once. One hiss rises while the tone falls.
    layers: (rng, tune) => [
      [hiss(rng, { pitch: 1800, to: 500, q: 0.6, decay: 0.02 }), 0.7],
      [
        tone({
          pitch: 520 * tune,
          to: 120 * tune,
          bend: 0.11,
          wave: "softsquare",
          attack: 0.002,
          decay: 0.09,
          cutoff: 2400,
          vibrato: { depth: 0.08, rate: 19 },
        }),
        0.8,
      ],
      [hiss(rng, { pitch: 700, to: 2400 * tune, bend: 0.12, attack: 0.03, decay: 0.06 }), 0.5, 0.05],
      [sparks(rng, { seconds: 0.22, rate: 90, pitch: 2600 }), 0.25, 0.07],
      [thump(170, 60, 0.05), 0.8],
    ],
  },
  explode: { ...BLAST, layers: blast(1) },
  explode_hit: {
    loudness: -11,
    rate: 0.6,
    drive: 0.45,
    aboveBass: 0.35,
    room: { level: 0.3, seconds: 0.7 },
    // The room names no tail, so `stack` adds its default quarter of a second. At this drive a
    // sample of 0.7 stays 0.7, while quiet ones come out about twice as loud.
    layers: (rng) => [
      [thump(210, 55, 0.1), 1.1],
      [hiss(rng, { dark: true, pitch: 4200, to: 400, decay: 0.08 }), 1.1],
      [sparks(rng, { seconds: 0.5, rate: 60, pitch: 650 }), 0.4, 0.03],
    ],
  },
  rock: {
    loudness: -13,
    rate: 0.9,
    drive: 0.25,
    room: { level: 0.2, seconds: 0.35 },
    // The ring's pitches stand at about 1 to 2.4 to 4.4, not in whole steps, so they don't fuse
    // into one clear note. The sparks keep their pitch whatever `tune` is.
    layers: (rng, tune) => [
      [thump(180 * tune, 70, 0.04), 0.9],
      [ring([330 * tune, 0.8, 0.025], [790 * tune, 0.7, 0.02], [1460 * tune, 0.4, 0.012]), 0.8],
      [hiss(rng, { pitch: 1600 * tune, to: 600, q: 0.5, decay: 0.03 }), 0.8],
      [sparks(rng, { seconds: 0.28, rate: 130, pitch: 1300 }), 0.6, 0.03],
    ],
  },
  bomb_place: {
    loudness: -15,
    rate: 0.9,
    // There is no drive here, so the layers simply add up, and the late hiss stays faint at a gain
    // of 0.1.
    layers: (rng) => [
      [thump(170, 80, 0.05), 1],
      [ring([420, 0.5, 0.02], [870, 0.3, 0.012]), 0.7],
      [
        hiss(rng, { pitch: 3000, to: 3800, attack: 0.02, hold: 0.12, decay: 0.05, beat: { depth: 0.5, rate: 33 } }),
        0.1,
        0.05,
      ],
    ],
  },
  chain: {
    loudness: -17,
    rate: 1.4,
    // Two strikes 35 milliseconds apart. The second has its own pitches, a tenth or more higher,
    // so it is no mere repeat of the first.
    layers: (rng) => [
      [ring([1020, 0.8, 0.03], [1710, 0.6, 0.024], [2590, 0.4, 0.016], [3660, 0.2, 0.01]), 0.7],
      [ring([1130, 0.7, 0.026], [1890, 0.5, 0.02], [2980, 0.3, 0.012]), 0.5, 0.035],
      [hiss(rng, { pitch: 3400, decay: 0.005 }), 0.3],
    ],
  },

  // Bosses
  boss_roar1: { loudness: -10, rate: 0.55, ...ROAR, layers: roar(118, 1.3, "uaao", 0.6) },
  boss_roar2: { loudness: -11, rate: 0.5, ...ROAR, layers: roar(84, 1.6, "uoau", 0.5) },
  boss_die1: { loudness: -10, rate: 0.7, ...ROAR, layers: roar(170, 1, "aeou", 0.7) },
  boss_die2: { ...BLAST, layers: blast(1.3) },
  boss_die3: {
    loudness: -11,
    rate: 0.5,
    drive: 0.3,
    aboveBass: 0.35,
    room: { level: 0.5, seconds: 1.6, size: 1, tail: 0.8 },
    // The thump falls to 28, below the 45 hertz where `stack` starts to cut, so its end is
    // weakened. The sparks outlast the other layers and carry the sound into the room's tail.
    layers: (rng) => [
      [thump(110, 28, 0.35), 1.3],
      [hiss(rng, { dark: true, pitch: 1100, to: 160, bend: 0.3, attack: 0.01, decay: 0.35 }), 1],
      [sparks(rng, { seconds: 1.5, rate: 45, pitch: 700 }), 0.4, 0.1],
    ],
  },
};
