/** What is heard between the fights: finds, doors, steps, great moments and the screens. */
import type { RNG } from "../../../src/core/random";
import { semitones } from "../dsp/numbers";
import type { Effect } from "./effect";
import type { Layer } from "./finish";
import { chime, hiss, ring, sparks, thump, tone } from "./layers";

/**
 * Pitches are in hertz. The other notes derive from this one, so changing it retunes the chords
 * and screen sounds together.
 */
const C4 = 261.63;
const C5 = 2 * C4;
const C6 = 4 * C4;
/**
 * Seven semitones are a fifth, so G5 comes to about 784 Hz.
 */
const G5 = C5 * semitones(7);
const G6 = 2 * G5;

/**
 * With `decay` left out, `sparks` takes a third of `seconds`. At 6000 Hz a `q` of 12 lets a spark
 * of that pitch fade with a time constant of 1.2 ms. The narrow spread keeps the pitches closer
 * than the usual 0.6 would.
 */
const glitter = (rng: RNG, seconds: number, rate: number, pitch: number, q = 12): Layer[0] =>
  sparks(rng, { seconds, rate, pitch, q, spread: 0.3 });

/** Heel, then toe. */
const STEP = { loudness: -18, rate: 1.1 };

/** By the name under which the game asks for them. */
export const PEACE_SOUNDS: Record<string, Effect> = {
  // Finding things
  pickup: {
    loudness: -16,
    rate: 1.1,
    // A layer is a sound, its level and, if it comes later, its start in seconds. The tone climbs
    // a fifth and has reached about 928 Hz when the chime enters 30 ms later, an octave above
    // where the tone began. `tune` scales both, so the interval survives in each variant.
    layers: (rng, tune) => [
      [tone({ pitch: 660 * tune, to: 990 * tune, bend: 0.018, wave: "triangle", attack: 0.002, decay: 0.035 }), 0.8],
      [chime(1320 * tune, 0.06, 0.6), 0.4, 0.03],
      [hiss(rng, { pitch: 3000, decay: 0.005 }), 0.15],
    ],
  },
  /** Two quick clinks of one metal. Never two rising notes: the whole world knows those. */
  coin: {
    loudness: -16,
    rate: 1.2,
    // The random numbers are drawn while the layers are built, from top to bottom. Moving a noisy
    // layer therefore changes the noise of those after it.
    layers(rng, tune) {
      // The four tones are no whole multiples of the lowest, which makes it metal rather than a
      // note. The higher ones die sooner.
      const clink = ring(
        [1245 * tune, 0.55, 0.07],
        [2790 * tune, 0.5, 0.05],
        [4420 * tune, 0.3, 0.035],
        [6130 * tune, 0.15, 0.02],
      );
      // Both clinks are the same array, so whoever mixes the layers must not write into it. The
      // second comes 38 ms later and louder.
      return [
        [clink, 0.45],
        [clink, 0.8, 0.038],
        [hiss(rng, { pitch: 3600, decay: 0.003 }), 0.3],
      ];
    },
  },
  /** The game plays four fixed tones over both of these, and lets their own pitch stray: so they have none. */
  item: {
    loudness: -16,
    room: { level: 0.35, seconds: 0.8 },
    // The breath swells for 90 ms and is near 2750 Hz at its loudest. The sparks get a longer
    // decay than their usual third of 0.45 s, so that late ones are still heard: at the end they
    // keep about 22% instead of 5%.
    layers: (rng) => [
      [hiss(rng, { pitch: 900, to: 5200, bend: 0.16, q: 1.4, attack: 0.09, decay: 0.06 }), 0.5],
      [sparks(rng, { seconds: 0.45, rate: 70, pitch: 5400, q: 9, spread: 0.35, decay: 0.3 }), 0.5],
      [thump(150, 90, 0.06), 0.5],
    ],
  },
  item2: {
    loudness: -19,
    room: { level: 0.4, seconds: 0.9 },
    // Higher than `item` and without its thump. The breath peaks after 80 ms and outlasts the
    // sparks, ending at 0.8 s.
    layers: (rng) => [
      [sparks(rng, { seconds: 0.6, rate: 55, pitch: 6200, q: 14, spread: 0.3, decay: 0.25 }), 0.6],
      [hiss(rng, { pitch: 5200, to: 7400, q: 1.5, attack: 0.08, decay: 0.12 }), 0.25],
    ],
  },
  chest: {
    loudness: -15,
    room: { level: 0.35, seconds: 0.6 },
    // The lock clicks, the hinge creaks from 60 ms on, and the lid knocks at 0.24 s, when the
    // creak is down to about a sixth. The creak is a saw wave whose loudness swings between 0.1
    // and 1, 46 times a second. Moving one start means moving the others.
    layers: (rng) => [
      [ring([1180, 0.5, 0.012], [2350, 0.3, 0.01]), 0.7],
      [
        tone({
          pitch: 240,
          to: 390,
          bend: 0.16,
          wave: "saw",
          attack: 0.03,
          hold: 0.08,
          decay: 0.04,
          cutoff: 1400,
          beat: { depth: 0.9, rate: 46 },
        }),
        0.2,
        0.06,
      ],
      [ring([150, 1, 0.05], [318, 0.6, 0.035], [560, 0.3, 0.02]), 1, 0.24],
      [glitter(rng, 0.4, 60, 5200, 10), 0.35, 0.26],
    ],
  },
  catch1: {
    loudness: -15,
    // The thump starts at 50 ms because the whoosh needs just that long to reach its peak.
    layers: (rng) => [
      [hiss(rng, { pitch: 700, to: 2600, bend: 0.06, q: 1.5, attack: 0.05, decay: 0.025 }), 0.7],
      [thump(240, 120, 0.03), 0.7, 0.05],
    ],
  },
  catch2: {
    loudness: -15,
    // Two knocks of almost the same body. After 0.12 s the first has faded to under 2%, so the
    // second stands alone.
    layers: (rng) => [
      [ring([310, 1, 0.03], [640, 0.6, 0.02], [1250, 0.3, 0.012]), 0.9],
      [hiss(rng, { pitch: 1500, decay: 0.008 }), 0.4],
      [ring([330, 0.7, 0.025], [690, 0.4, 0.016]), 0.6, 0.12],
    ],
  },
  catch3: {
    loudness: -15,
    room: { level: 0.3, seconds: 0.7 },
    // The first spark falls at the very start of its layer, so the glitter begins 30 ms after the
    // click.
    layers: (rng) => [
      [ring([1250, 0.6, 0.012], [2480, 0.4, 0.01]), 0.8],
      [thump(200, 110, 0.03), 0.6],
      [sparks(rng, { seconds: 0.5, rate: 75, pitch: 4800, q: 12, spread: 0.35 }), 0.5, 0.03],
    ],
  },

  // Moving about
  door_open: {
    loudness: -15,
    aboveBass: 0.35,
    room: { level: 0.25, seconds: 0.4 },
    // Latch, rubbing air, creak and a last thud at 0.2 s. Where an end pitch lacks `tune`, the
    // variants set out from different pitches but arrive at the same one, as the noise does at
    // 1500 Hz.
    layers: (rng, tune) => [
      [ring([128 * tune, 1, 0.06], [262 * tune, 0.6, 0.04], [478 * tune, 0.35, 0.025]), 0.9],
      [
        hiss(rng, {
          dark: true,
          pitch: 700 * tune,
          to: 1500,
          bend: 0.12,
          attack: 0.05,
          hold: 0.07,
          decay: 0.05,
          beat: { depth: 0.5, rate: 27 },
        }),
        0.55,
        0.02,
      ],
      [
        tone({
          pitch: 310 * tune,
          to: 420 * tune,
          bend: 0.1,
          wave: "saw",
          attack: 0.03,
          decay: 0.05,
          cutoff: 1200,
          beat: { depth: 0.9, rate: 41 },
        }),
        0.16,
        0.04,
      ],
      [thump(110, 62, 0.05), 0.8, 0.2],
    ],
  },
  door_close: {
    loudness: -14,
    drive: 0.15,
    aboveBass: 0.35,
    room: { level: 0.3, seconds: 0.45 },
    // Three layers strike together and make the slam. The faint noise 45 ms later is a rattle
    // after it.
    layers: (rng, tune) => [
      [thump(230 * tune, 92, 0.05), 1],
      [ring([171 * tune, 0.8, 0.05], [356 * tune, 0.6, 0.035], [705 * tune, 0.35, 0.02]), 0.8],
      [hiss(rng, { pitch: 900, to: 400, q: 0.6, decay: 0.022 }), 0.8],
      [hiss(rng, { pitch: 2200, decay: 0.006 }), 0.35, 0.045],
    ],
  },
  latch: {
    loudness: -16,
    room: { level: 0.2, seconds: 0.3 },
    // Two clicks 75 ms apart, the second lower. Its ring and its thump share one start and must
    // move together.
    layers: (rng) => [
      [ring([1420, 0.6, 0.012], [2730, 0.4, 0.009], [3900, 0.2, 0.006]), 0.8],
      [hiss(rng, { pitch: 2600, decay: 0.004 }), 0.5],
      [ring([880, 0.8, 0.018], [1910, 0.5, 0.012]), 1, 0.075],
      [thump(230, 120, 0.02), 0.6, 0.075],
    ],
  },
  stairs: {
    loudness: -15,
    rate: 0.8,
    room: { level: 0.45, seconds: 0.9, size: 0.9, tail: 0.4 },
    // Four stairs give eight layers, two a stair, at 0, 0.13, 0.26 and 0.39 s. The levels fall by
    // a fixed amount, so a sixth stair would have level 0 and a seventh a negative one.
    layers: (rng, tune) =>
      [0, 1, 2, 3].flatMap((stair): Layer[] => {
        // Down a whole tone a stair: the fourth is six semitones lower, which turns 240 Hz into
        // about 170. The top tone of the ring keeps to `tune` alone, so the click stays the same.
        const lower = tune * semitones(-2 * stair);
        return [
          [
            ring([240 * lower, 0.8, 0.03], [610 * lower, 0.5, 0.018], [1250 * tune, 0.2, 0.01]),
            1 - stair * 0.2,
            stair * 0.13,
          ],
          [hiss(rng, { pitch: 1500, q: 0.6, decay: 0.01 }), 0.4 - stair * 0.08, stair * 0.13],
        ];
      }),
  },
  step_grass: {
    ...STEP,
    // The softer rustle at 45 ms is the toe. The thump belongs to the heel only.
    layers: (rng, tune) => [
      [hiss(rng, { pitch: 2100 * tune, to: 1300, q: 0.7, attack: 0.004, decay: 0.014 }), 0.6],
      [hiss(rng, { pitch: 2600 * tune, q: 0.7, attack: 0.006, decay: 0.02 }), 0.35, 0.045],
      [thump(140 * tune, 80, 0.018), 0.5],
    ],
  },
  step_stone: {
    ...STEP,
    room: { level: 0.25, seconds: 0.3 },
    // Here the toe is noise alone, lower and half as loud as the heel's, so that the stone seems
    // struck once.
    layers: (rng, tune) => [
      [ring([470 * tune, 0.7, 0.012], [1120 * tune, 0.5, 0.01], [2150 * tune, 0.3, 0.006]), 0.8],
      [hiss(rng, { pitch: 2200 * tune, q: 0.6, decay: 0.007 }), 0.5],
      [hiss(rng, { pitch: 1700 * tune, q: 0.6, decay: 0.01 }), 0.25, 0.05],
    ],
  },
  step_wood: {
    ...STEP,
    // The toe is a second, quieter ring with other tones, since wood sounds at both touches.
    layers: (rng, tune) => [
      [ring([185 * tune, 1, 0.026], [372 * tune, 0.6, 0.02], [690 * tune, 0.3, 0.012]), 0.9],
      [hiss(rng, { pitch: 1200 * tune, q: 0.7, decay: 0.008 }), 0.4],
      [ring([240 * tune, 0.6, 0.018], [520 * tune, 0.3, 0.01]), 0.4, 0.055],
    ],
  },
  step_carpet: {
    ...STEP,
    // `dark` keeps everything below the pitch, so there is no hiss of a band, and no ring either.
    layers: (rng, tune) => [
      [thump(125 * tune, 72, 0.022), 0.9],
      [hiss(rng, { dark: true, pitch: 1300 * tune, to: 600, attack: 0.004, decay: 0.018 }), 0.6],
      [hiss(rng, { dark: true, pitch: 1500, attack: 0.006, decay: 0.016 }), 0.3, 0.05],
    ],
  },
  step_crystal: {
    ...STEP,
    // All layers start at once, without a toe. The 45 ms decay of the lowest bell tone fills that
    // gap.
    layers: (rng, tune) => [
      [ring([1310 * tune, 0.6, 0.045], [2190 * tune, 0.4, 0.03], [3480 * tune, 0.2, 0.02]), 0.6],
      [ring([420 * tune, 0.5, 0.014]), 0.6],
      [hiss(rng, { pitch: 4200, decay: 0.005 }), 0.25],
    ],
  },

  // Great moments. Winning plays the game's theme, as fast as one can whistle it.
  evolve1: {
    loudness: -14,
    room: { level: 0.4, seconds: 1.2, size: 1, tail: 0.4 },
    // C, E, G, B, C, E, G: a new chime every 75 ms, from level 0.35 up to 0.65. The noise swells
    // for 0.4 s and so peaks just before the last chime at 0.45 s.
    layers: (rng) => [
      ...[0, 4, 7, 11, 12, 16, 19].map(
        (step, i): Layer => [chime(C5 * semitones(step), 0.14, 0.7), 0.35 + 0.05 * i, i * 0.075],
      ),
      [hiss(rng, { pitch: 500, to: 4200, bend: 0.3, q: 1.2, attack: 0.4, decay: 0.08 }), 0.35],
    ],
  },
  evolve2: {
    loudness: -13,
    room: { level: 0.5, seconds: 1.6, size: 1, tail: 0.7 },
    // The same chord, now struck at once and an octave higher. The thump hardly falls, from 131 to
    // 130 Hz, and so serves as a steady bass C.
    layers: (rng) => [
      ...[0, 4, 7, 12].map((step): Layer => [chime(C6 * semitones(step), 0.5), 0.45]),
      [thump(131, 130, 0.3), 0.6],
      [glitter(rng, 1, 40, 6000), 0.25, 0.05],
    ],
  },
  win1: {
    loudness: -13,
    room: { level: 0.35, seconds: 0.9 },
    // G, E, D, A. The starts are 0, 3, 4 and 6 times 87.5 ms, so a new tempo must scale them all.
    // Nothing here is random or tuned.
    layers: () =>
      [
        { step: 7, at: 0 },
        { step: 4, at: 0.2625 },
        { step: 2, at: 0.35 },
        { step: 9, at: 0.525 },
      ].flatMap(({ step, at }): Layer[] => [
        [chime(C5 * semitones(step), 0.16), 0.5, at],
        [
          tone({
            pitch: C5 * semitones(step),
            wave: "softpulse",
            attack: 0.004,
            hold: 0.06,
            decay: 0.05,
            cutoff: 4000,
          }),
          0.25,
          at,
        ],
      ]),
  },
  win2: {
    loudness: -13,
    room: { level: 0.4, seconds: 1.2, tail: 0.5 },
    // Five semitones below C6 is G5, so the chord's lowest chime and the one after it sound the
    // same note, which makes G lead. The pulse and the triangle share one attack, hold and decay
    // to swell and end as one.
    layers: (rng) => [
      ...[-5, 0, 4].map((step): Layer => [chime(C6 * semitones(step), 0.45), 0.45]),
      [chime(G5, 0.5), 0.6],
      [
        tone({
          pitch: G5,
          wave: "softpulse",
          attack: 0.006,
          hold: 0.3,
          decay: 0.14,
          cutoff: 3200,
          vibrato: { depth: 0.005, rate: 5.5 },
        }),
        0.35,
      ],
      [tone({ pitch: C4, wave: "triangle", attack: 0.006, hold: 0.3, decay: 0.14 }), 0.4],
      [glitter(rng, 0.7, 40, 6000), 0.2],
    ],
  },
  active: {
    loudness: -13,
    room: { level: 0.3, seconds: 0.6 },
    // Noise and a tone rising by an octave lead up to 90 ms, where chime and thump land together.
    // G6 follows 30 ms later.
    layers: (rng) => [
      [hiss(rng, { pitch: 600, to: 3200, bend: 0.07, q: 1.2, attack: 0.06, decay: 0.03 }), 0.5],
      [tone({ pitch: C4, to: C5, bend: 0.05, wave: "softpulse", attack: 0.01, decay: 0.08, cutoff: 3000 }), 0.5, 0.02],
      [chime(C6, 0.16), 0.6, 0.09],
      [chime(G6, 0.14), 0.4, 0.12],
      [thump(180, 65, 0.06), 0.9, 0.09],
    ],
  },

  // Screens. C and G fit the keys of most menu pieces.
  select: {
    loudness: -20,
    // The 22 ms decay makes the whole sound about 0.13 s long.
    layers: () => [
      [chime(G5, 0.022, 0.5), 0.8],
      [chime(G6, 0.014, 0.3), 0.25],
    ],
  },
  confirm: {
    loudness: -17,
    // A step up from G to C, with the longer ring on the C, where it comes to rest.
    layers: () => [
      [chime(G5, 0.035, 0.6), 0.7],
      [chime(C6, 0.09, 0.7), 0.85, 0.06],
    ],
  },
  pause: {
    loudness: -17,
    // Falls from C to G. `unpause` has the same two notes the other way round, so change both
    // together.
    layers: () => [
      [chime(C6, 0.05, 0.5), 0.7],
      [chime(G5, 0.09, 0.5), 0.8, 0.075],
    ],
  },
  unpause: {
    loudness: -17,
    // The mirror of `pause`, with the same times and levels.
    layers: () => [
      [chime(G5, 0.05, 0.5), 0.7],
      [chime(C6, 0.09, 0.5), 0.8, 0.075],
    ],
  },
  error: {
    loudness: -17,
    // Three semitones down. The first buzz has sunk to about a tenth when the second starts at 80
    // ms.
    layers: () => [
      [tone({ pitch: 233, wave: "square", attack: 0.003, hold: 0.045, decay: 0.014, cutoff: 2400 }), 0.8],
      [tone({ pitch: 196, wave: "square", attack: 0.003, hold: 0.07, decay: 0.025, cutoff: 2000 }), 0.8, 0.08],
    ],
  },
};
