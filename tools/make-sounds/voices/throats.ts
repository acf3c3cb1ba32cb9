/** What a creature's body, temper and element do to its voice. */
import type { RNG } from "../../../src/core/random";
import type { ElementKey } from "../../../src/data/creature";
import type { BodyPlanKey } from "../../../src/data/creatures/kits";
import type { Sound } from "../dsp/numbers";
import { bubble, hiss, ring, sparks } from "../effects/layers";
import type { Throat } from "./syllable";

/**
 * A throat plus what is needed to make words with it. `syllable` reads only the `Throat` fields,
 * so whoever builds a cry has to turn `mouths`, `words`, `high`, `long`, `slow`, `drops` and
 * `rustle` into syllables and layers. Each letter in `mouths` must be a key of `VOWELS` in
 * syllable.ts: an unknown one gives undefined there and fails once the mouth is shaped.
 */
export interface Body extends Throat {
  /** Mouths that it can make, as rows of vowels. */
  mouths: string[];
  /** How many syllables its words have. */
  words: number[];
  /** Factors of pitch and length. */
  high?: number;
  long?: number;
  /** Seconds until it is loud. */
  slow?: number;
  /** Swallows with every syllable. */
  drops?: true;
  /** Leaves move when it speaks. */
  rustle?: true;
}

/**
 * What a row leaves out falls back to the defaults in `syllable`: 0.1 for breath, nothing for the
 * rest. Spirit has no `rough`, so its beats are perfectly even. Growl 0.6 leaves every second beat
 * 0.4 of its strength, and `steps: 3` holds the tune at 0, 0.5 and 1 of its way. A negative chirp,
 * as in gulp, begins at 0.6 of the pitch and slides up. `satisfies` checks each row as a `Body`
 * yet keeps the row names as literal keys for `BODY_OF`.
 */
const BODIES = {
  beast: {
    wave: "saw",
    rough: 0.25,
    breath: 0.08,
    vibrato: { depth: 0.01, rate: 7 },
    mouths: ["ao", "ea", "oau", "ra", "ae", "uao", "oaia", "uera"],
    words: [1, 2, 2],
  },
  brute: {
    wave: "saw",
    rough: 0.5,
    growl: 0.4,
    breath: 0.1,
    flutter: { depth: 0.35, rate: 27 },
    mouths: ["oa", "uao", "rao", "ua", "ou", "oae", "uru"],
    words: [2, 2, 3],
    high: 0.7,
    long: 1.2,
  },
  dragon: {
    wave: "reed",
    rough: 0.35,
    growl: 0.3,
    breath: 0.3,
    vibrato: { depth: 0.02, rate: 9 },
    flutter: { depth: 0.25, rate: 34 },
    mouths: ["eao", "iau", "raeo", "oei", "uaei"],
    words: [1, 2, 2, 3],
    high: 0.85,
    long: 1.3,
  },
  stone: {
    wave: "square",
    rough: 0.2,
    growl: 0.6,
    glass: 0.25,
    breath: 0.05,
    steps: 3,
    mouths: ["o", "u", "ou", "ro", "ur"],
    words: [2, 3, 3],
    high: 0.62,
  },
  pup: {
    wave: "softpulse",
    rough: 0.08,
    breath: 0.06,
    chirp: 0.25,
    mouths: ["ia", "ie", "yi", "ei", "uiu", "ae"],
    words: [2, 3],
  },
  bird: {
    wave: "triangle",
    soft: 0.5,
    rough: 0.02,
    breath: 0.03,
    chirp: 0.35,
    vibrato: { depth: 0.03, rate: 26 },
    mouths: ["i", "ie", "yi", "ea"],
    words: [2, 3, 4],
    high: 1.9,
    long: 0.7,
  },
  insect: {
    wave: "pulse12",
    rough: 0.1,
    breath: 0.12,
    flutter: { depth: 0.85, rate: 62 },
    mouths: ["i", "er", "ie", "yr"],
    words: [2, 3, 4],
    high: 0.8,
    long: 0.75,
  },
  gulp: {
    wave: "softsquare",
    soft: 0.6,
    rough: 0.04,
    breath: 0.03,
    chirp: -0.4,
    mouths: ["uo", "ou", "uou", "yu", "uau"],
    words: [1, 2, 3],
    drops: true,
  },
  serpent: {
    wave: "saw",
    rough: 0.35,
    breath: 0.5,
    flutter: { depth: 0.5, rate: 38 },
    mouths: ["ie", "ri", "ye", "iri"],
    words: [1, 2],
    high: 0.85,
    long: 1.2,
  },
  spirit: {
    wave: "triangle",
    soft: 0.5,
    breath: 0.22,
    vibrato: { depth: 0.035, rate: 6 },
    mouths: ["uo", "ou", "uyo", "oiu", "ua"],
    words: [1, 2, 2],
    long: 1.4,
    slow: 0.07,
  },
  thing: {
    wave: "softsquare",
    glass: 0.75,
    breath: 0.02,
    steps: 4,
    mouths: ["oi", "ai", "ui", "io"],
    words: [2, 3],
    high: 1.1,
  },
  leaf: {
    wave: "reed",
    soft: 0.2,
    rough: 0.08,
    breath: 0.16,
    vibrato: { depth: 0.015, rate: 7 },
    mouths: ["ya", "iu", "ey", "uy", "yau"],
    words: [2, 3],
    rustle: true,
  },
} satisfies Record<string, Body>;

/**
 * Several body plans share one voice. The `Record` over `BodyPlanKey` makes the compiler refuse a
 * plan without a voice, and `keyof typeof BODIES` refuses a voice that has no row.
 */
const BODY_OF: Record<BodyPlanKey, keyof typeof BODIES> = {
  quad: "beast",
  biped: "pup",
  turtle: "beast",
  heavy: "brute",
  ape: "brute",
  dragon: "dragon",
  golem: "stone",
  hopper: "pup",
  urchin: "pup",
  bird: "bird",
  raptor: "bird",
  batty: "bird",
  beetle: "insect",
  worm: "insect",
  cocoon: "insect",
  moth: "insect",
  crab: "insect",
  spider: "insect",
  fish: "gulp",
  blob: "gulp",
  octo: "gulp",
  manta: "gulp",
  seal: "gulp",
  snail: "gulp",
  serpent: "serpent",
  jelly: "spirit",
  humanoid: "spirit",
  ghost: "spirit",
  spirit: "spirit",
  star: "thing",
  orb: "thing",
  relic: "thing",
  cactus: "leaf",
  plant: "leaf",
  shroom: "leaf",
};

/**
 * Returns the shared row itself, not a copy, so a caller that wants to vary a voice must spread it
 * into a new object first. The wide return type lets callers read optional fields that a given row
 * lacks.
 */
export const bodyOf = (plan: BodyPlanKey): Body => BODIES[BODY_OF[plan]];

/** Bends the tune of every syllable: factors at its beginning, its middle and its end. */
export const TEMPERS = {
  gentle: [0.85, 1.12, 0.8],
  fierce: [1.05, 1.45, 0.5],
  playful: [0.72, 1.1, 1.65],
  shy: [1.2, 0.9, 1.25],
  proud: [0.62, 1.3, 1.12],
  gloomy: [1.25, 1, 0.55],
} as const;

/**
 * Follows the table, so a new row there is a new temper. Fierce, for instance, bends an even 200
 * Hz into 210, 290 and 100 Hz.
 */
export type Temper = keyof typeof TEMPERS;

/**
 * What a layer may know of the cry it accompanies. Layers built on `pitch` move up and down with
 * the voice; those with fixed tones stay put whoever speaks. An element whose entry is null has no
 * function to call, so that has to be checked first.
 */
interface Around {
  seconds: number;
  /** Of the voice. */
  pitch: number;
}

/** What an element adds to a cry, and how loud. */
export const TEXTURES: Record<ElementKey, ((rng: RNG, around: Around) => [sound: Sound, gain: number]) | null> = {
  normal: null,
  // The gain is only handed back beside the sound, not applied to it; the mixing caller must
  // multiply by it.
  fire: (rng, { seconds }) => [sparks(rng, { seconds, rate: 90, pitch: 2400, decay: seconds }), 0.35],
  // Sits above the voice: a 300 Hz cry gives 510 Hz.
  water: (_, { pitch }) => [bubble(pitch * 1.7, 1.8, 0.03), 0.4],
  // Hold and decay grow with the cry, while the attack stays at 0.02, so a long cry doesn't start
  // its rustle later.
  grass: (rng, { seconds }) => [
    hiss(rng, {
      pitch: 3300,
      attack: 0.02,
      hold: seconds * 0.4,
      decay: seconds * 0.12,
      beat: { depth: 0.6, rate: 24 },
    }),
    0.13,
  ],
  // Gets only 0.8 of the cry's length.
  electric: (rng, { seconds }) => [
    sparks(rng, { seconds: seconds * 0.8, rate: 320, pitch: 4300, decay: seconds * 0.5 }),
    0.28,
  ],
  // The factors are not whole numbers, so the tones stand apart from the voice's own harmonics:
  // 300 Hz gives 1230, 2010 and 2760 Hz.
  ice: (_, { pitch }) => [ring([pitch * 4.1, 0.5, 0.12], [pitch * 6.7, 0.3, 0.08], [pitch * 9.2, 0.15, 0.05]), 0.22],
  // Takes nothing from the voice, so its short falling burst is as long for a long cry as for a
  // short one.
  fighting: (rng) => [hiss(rng, { pitch: 900, to: 400, decay: 0.02 }), 0.6],
  // Lies below the voice, where the bubble of water lies above it: 240 Hz for a cry of 300 Hz.
  poison: (_, { pitch }) => [bubble(pitch * 0.8, 2.5, 0.045), 0.5],
  ground: (rng, { seconds }) => [sparks(rng, { seconds, rate: 130, pitch: 800, decay: seconds * 0.5 }), 0.35],
  flying: (rng, { seconds }) => [
    hiss(rng, { pitch: 1500, to: 2600, bend: seconds / 2, q: 1.5, attack: seconds * 0.3, decay: seconds * 0.15 }),
    0.2,
  ],
  // Two tones one percent apart beat against each other: at 200 Hz they are 600 and 606 Hz, which
  // throbs six times a second, and faster for a higher voice.
  psychic: (_, { pitch }) => [ring([pitch * 3, 0.5, 0.15], [pitch * 3.03, 0.5, 0.15]), 0.2],
  bug: (rng, { seconds }) => [
    hiss(rng, { pitch: 4200, q: 2, attack: 0.005, hold: seconds * 0.5, decay: 0.03, beat: { depth: 0.95, rate: 55 } }),
    0.16,
  ],
  // Needs neither chance nor voice, so every call asks for the same knock.
  rock: () => [ring([640, 0.7, 0.025], [1180, 0.5, 0.02], [1890, 0.3, 0.014]), 0.5],
  ghost: (rng, { seconds, pitch }) => [
    hiss(rng, { pitch: pitch * 2.5, q: 5, attack: seconds * 0.3, hold: seconds * 0.2, decay: seconds * 0.15 }),
    0.4,
  ],
  dragon: (rng, { seconds }) => [
    hiss(rng, {
      pitch: 700,
      to: 1500,
      bend: seconds / 2,
      q: 0.7,
      attack: 0.05,
      hold: seconds * 0.4,
      decay: seconds * 0.1,
      beat: { depth: 0.5, rate: 33 },
    }),
    0.3,
  ],
  // Swells over 0.4 of the cry, then breaks off with a decay that doesn't stretch with it.
  dark: (rng, { seconds }) => [
    hiss(rng, { pitch: 300, to: 900, bend: seconds / 3, q: 1.5, attack: seconds * 0.4, decay: 0.02 }),
    0.4,
  ],
  steel: (_, { pitch }) => [ring([pitch * 3.3, 0.5, 0.16], [pitch * 5.1, 0.4, 0.12], [pitch * 8.3, 0.2, 0.07]), 0.25],
  fairy: (rng, { seconds }) => [
    sparks(rng, { seconds, rate: 45, pitch: 5200, q: 14, spread: 0.3, decay: seconds }),
    0.22,
  ],
};
