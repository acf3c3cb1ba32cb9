/**
 * The player's shots, one family an element. They come five times a second for hours: loudest at once, over within a sixth
 * of a second, and little of them above 5 kHz.
 */
import type { ElementKey } from "../../../src/data/creature";
import type { Effect } from "./effect";
import { bubble, hiss, ring, sparks, thump, tone } from "./layers";

/** Of every shot. */
export const SHOT_LOUDNESS = -12;

/**
 * `SHOTS` must hold a recipe for each element left here, or it does not compile. Steel and fairy
 * have none, so in the game's list their sounds must come after those whose files they borrow:
 * otherwise `recipeOf` throws.
 */
type ShotElement = Exclude<ElementKey, "steel" | "fairy">;

/** Steel is played with rock's files, fairy with those of psychic, both much faster: they must sound right there too. */
export const SHOTS: Record<ShotElement, Omit<Effect, "loudness">> = {
  normal: {
    // The tone drops fast: after 30 ms it is at 550 Hz, already most of the way from 980 to 300.
    layers: (rng, tune) => [
      [tone({ pitch: 980 * tune, to: 300 * tune, bend: 0.03, wave: "triangle", decay: 0.035 }), 1],
      [hiss(rng, { pitch: 1900, to: 800, decay: 0.012 }), 0.35],
      [thump(210 * tune, 120, 0.03), 0.5],
    ],
  },
  fire: {
    drive: 0.15,
    // The flame takes 12 ms to swell, so the short noise at the end of the list gives the shot its
    // immediate start.
    layers: (rng, tune) => [
      [
        hiss(rng, { pitch: 420 * tune, to: 1500 * tune, bend: 0.05, q: 0.7, attack: 0.012, hold: 0.02, decay: 0.045 }),
        0.9,
      ],
      [sparks(rng, { seconds: 0.17, rate: 170, pitch: 2300 }), 0.4],
      [tone({ pitch: 260 * tune, to: 95, bend: 0.05, decay: 0.045, wave: "triangle" }), 0.6],
      [hiss(rng, { pitch: 2600, to: 900, decay: 0.008 }), 0.4],
    ],
  },
  water: {
    // Three bubbles, each higher, shorter and softer than the one before. Their random starts lie
    // in ranges that do not overlap, so the order holds in each file.
    layers: (rng, tune) => [
      [bubble(420 * tune, 2.2, 0.028), 1],
      [bubble(760 * tune, 1.8, 0.018), 0.6, rng.float(0.03, 0.042)],
      [bubble(1150 * tune, 1.2, 0.012), 0.35, rng.float(0.062, 0.077)],
      [hiss(rng, { pitch: 2800, to: 1500, q: 0.6, attack: 0.004, decay: 0.022 }), 0.28],
    ],
  },
  grass: {
    // Two rustles 35 ms apart over a short pluck. Its second tone lies a little above the octave,
    // 893 instead of 880 Hz, which keeps it woody.
    layers: (rng, tune) => [
      [hiss(rng, { pitch: 4200 * tune, to: 2300, bend: 0.03, q: 1, attack: 0.006, decay: 0.016 }), 0.45],
      [hiss(rng, { pitch: 3300 * tune, to: 1900, q: 1, attack: 0.004, decay: 0.02 }), 0.35, 0.035],
      [ring([440 * tune, 1, 0.03], [893 * tune, 0.4, 0.018], [1560 * tune, 0.2, 0.008]), 0.9],
    ],
  },
  electric: {
    // The jitter picks a new pitch every 64 samples and takes it from the same `rng` as the
    // sparks. Another length of this tone therefore changes the sparks too.
    layers: (rng, tune) => [
      [
        tone({
          pitch: 2300 * tune,
          to: 620 * tune,
          bend: 0.035,
          wave: "softpulse",
          decay: 0.03,
          cutoff: 5200,
          jitter: { share: 0.35, rng },
        }),
        0.75,
      ],
      [tone({ pitch: 160 * tune, wave: "saw", decay: 0.04, cutoff: 2600, beat: { depth: 0.9, rate: 118 } }), 0.35],
      [sparks(rng, { seconds: 0.11, rate: 260, pitch: 4200 }), 0.35],
    ],
  },
  ice: {
    // The upper tones are the shortest: the one above 5 kHz has a decay of 12 ms, so it colours
    // the strike without staying.
    layers: (rng, tune) => [
      [
        ring(
          [1480 * tune, 0.9, 0.05],
          [2340 * tune, 0.5, 0.035],
          [3710 * tune, 0.3, 0.022],
          [5230 * tune, 0.15, 0.012],
        ),
        0.8,
      ],
      [hiss(rng, { pitch: 5200, to: 3600, decay: 0.012 }), 0.3],
      [tone({ pitch: 620 * tune, to: 480 * tune, decay: 0.025 }), 0.45],
      [sparks(rng, { seconds: 0.09, rate: 120, pitch: 4600 }), 0.2, 0.02],
    ],
  },
  fighting: {
    drive: 0.25,
    // The blow lands at 6 ms, when the swish has almost reached its peak at 7 ms. Thump and smack
    // must keep the same start to be heard as one hit.
    layers: (rng, tune) => [
      [hiss(rng, { pitch: 700, to: 1700 * tune, bend: 0.01, q: 0.8, attack: 0.007, decay: 0.012 }), 0.5],
      [thump(430 * tune, 165, 0.03), 1.1, 0.006],
      [hiss(rng, { pitch: 1400 * tune, to: 600, q: 0.7, decay: 0.016 }), 1, 0.006],
    ],
  },
  poison: {
    drive: 0.1,
    // Built like `water`, but more than an octave lower and slower. The narrow noise bubbles
    // along, its loudness swinging between 0.3 and 1, 44 times a second.
    layers: (rng, tune) => [
      [bubble(190 * tune, 2.4, 0.035), 1],
      [bubble(330 * tune, 2, 0.024), 0.75, rng.float(0.04, 0.05)],
      [bubble(520 * tune, 1.4, 0.018), 0.45, 0.085],
      [hiss(rng, { pitch: 900, to: 500, q: 2.5, attack: 0.006, decay: 0.04, beat: { depth: 0.7, rate: 44 } }), 0.45],
    ],
  },
  rock: {
    // The middle tones ring longest, not the lowest, which gives a hard clack. Played faster for
    // steel, all the pitches rise and the decays shrink by the same factor.
    layers: (rng, tune) => [
      [
        ring([610 * tune, 0.9, 0.022], [1130 * tune, 0.8, 0.03], [1790 * tune, 0.55, 0.034], [2670 * tune, 0.3, 0.022]),
        0.85,
      ],
      [hiss(rng, { pitch: 1500, to: 700, q: 0.6, decay: 0.016 }), 0.55],
      [thump(190 * tune, 100, 0.028), 0.6],
      [sparks(rng, { seconds: 0.11, rate: 150, pitch: 1700 }), 0.3, 0.015],
    ],
  },
  flying: {
    // The band climbs from 700 towards 2300 Hz, and the beat takes up to 35% off the loudness
    // every 28 ms or so, like a wing.
    layers: (rng, tune) => [
      [
        hiss(rng, {
          pitch: 700 * tune,
          to: 2300 * tune,
          bend: 0.05,
          q: 2,
          attack: 0.009,
          hold: 0.012,
          decay: 0.035,
          beat: { depth: 0.35, rate: 36 },
        }),
        0.9,
      ],
      [tone({ pitch: 1250 * tune, to: 1750 * tune, bend: 0.05, attack: 0.012, decay: 0.025 }), 0.16],
      [hiss(rng, { pitch: 3200, q: 0.7, attack: 0.002, decay: 0.01 }), 0.25],
    ],
  },
  psychic: {
    // With `metal` set, `tone` plays a sine and would ignore a `wave`. The shaking fades with a
    // time constant of 60 ms, so the sound starts glassy and ends pure. The second tone falls
    // while the first climbs, from three times its pitch to about one and a half.
    layers: (rng, tune) => [
      [
        tone({
          pitch: 620 * tune,
          to: 990 * tune,
          bend: 0.06,
          attack: 0.004,
          decay: 0.05,
          vibrato: { depth: 0.06, rate: 27 },
          metal: { ratio: 2, depth: 0.9, decay: 0.06 },
        }),
        0.8,
      ],
      [tone({ pitch: 1860 * tune, to: 1490 * tune, bend: 0.05, attack: 0.006, decay: 0.04 }), 0.22],
      [hiss(rng, { pitch: 2400, q: 3, attack: 0.01, decay: 0.03 }), 0.15],
    ],
  },
  bug: {
    rate: 1.2,
    // The beat of 72 a second pulls the thin pulse down to a fifth of its loudness and makes the
    // buzz. `bend` is left out, so the pitch moves with the usual 40 ms.
    layers: (rng, tune) => [
      [
        tone({
          pitch: 215 * tune,
          to: 260 * tune,
          wave: "pulse12",
          attack: 0.003,
          decay: 0.035,
          cutoff: 3800,
          beat: { depth: 0.8, rate: 72 },
        }),
        0.8,
      ],
      [tone({ pitch: 1900 * tune, to: 1400 * tune, bend: 0.02, decay: 0.012, beat: { depth: 0.6, rate: 130 } }), 0.3],
      [hiss(rng, { pitch: 3000, decay: 0.008 }), 0.3],
    ],
  },
  ghost: {
    // The two sines lie 8 Hz apart at first and 12 Hz at the end, so they drift in and out of step
    // and waver. Tuning both by the same factor keeps that.
    layers: (rng, tune) => [
      [
        tone({
          pitch: 560 * tune,
          to: 390 * tune,
          bend: 0.08,
          attack: 0.007,
          hold: 0.015,
          decay: 0.05,
          vibrato: { depth: 0.03, rate: 9 },
        }),
        0.7,
      ],
      [tone({ pitch: 568 * tune, to: 402 * tune, bend: 0.08, attack: 0.009, hold: 0.03, decay: 0.06 }), 0.5],
      [hiss(rng, { pitch: 1100 * tune, to: 700, q: 3, attack: 0.008, hold: 0.02, decay: 0.06 }), 0.6],
    ],
  },
  dark: {
    rate: 0.88,
    drive: 0.2,
    // Two saws slightly apart make the sound rough. Their filter closes from 2600 towards 600 Hz,
    // one and a half times as slowly as the pitch falls. The last noise swells for 50 ms and peaks
    // when the saws are down to about a third.
    layers: (rng, tune) => [
      [tone({ pitch: 460 * tune, to: 120, bend: 0.035, wave: "saw", decay: 0.05, cutoff: 2600, cutoffTo: 600 }), 1],
      [tone({ pitch: 474 * tune, to: 124, bend: 0.035, wave: "saw", decay: 0.05, cutoff: 2600, cutoffTo: 600 }), 0.7],
      [hiss(rng, { pitch: 1900, to: 500, decay: 0.014 }), 0.6],
      [hiss(rng, { pitch: 400, to: 1100 * tune, q: 1.5, attack: 0.05, decay: 0.012 }), 0.3, 0.01],
    ],
  },
  ground: {
    drive: 0.15,
    // The sparks are so low and short, under 1 ms at 1100 Hz, that they are heard as grit. They
    // start 10 ms late to leave the thump its attack.
    layers: (rng, tune) => [
      [thump(290 * tune, 115, 0.035), 1],
      [hiss(rng, { dark: true, pitch: 1700 * tune, to: 500, bend: 0.03, decay: 0.035 }), 0.7],
      [sparks(rng, { seconds: 0.14, rate: 260, pitch: 1100 }), 0.45, 0.01],
    ],
  },
  dragon: {
    rate: 0.82,
    drive: 0.3,
    // The growl is the beat: 47 times a second the saw sinks to 0.45 of its loudness. The filter
    // closes meanwhile and is near 1520 Hz after 60 ms. The noise rises against the falling saw,
    // as a breath.
    layers: (rng, tune) => [
      [
        tone({
          pitch: 230 * tune,
          to: 88,
          bend: 0.06,
          wave: "saw",
          attack: 0.004,
          decay: 0.06,
          cutoff: 2400,
          cutoffTo: 600,
          beat: { depth: 0.55, rate: 47 },
        }),
        0.9,
      ],
      [hiss(rng, { pitch: 600, to: 1400 * tune, q: 0.7, attack: 0.012, hold: 0.02, decay: 0.05 }), 0.7],
      [sparks(rng, { seconds: 0.16, rate: 130, pitch: 1900 }), 0.35],
    ],
  },
};
