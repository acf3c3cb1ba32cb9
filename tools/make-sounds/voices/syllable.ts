/** One syllable of a creature: a throat that beats, a mouth that moves through vowels, and breath. */
import type { RNG } from "../../../src/core/random";
import { MovingFilter } from "../dsp/filters";
import { noise, RATE, type Sound, TURN } from "../dsp/numbers";
import { PERIOD, readWave, WAVES, type WaveName } from "../dsp/waves";

/** The three tones that a mouth lifts out of a voice, for a mouth of our own size. */
const VOWELS: Record<string, [number, number, number]> = {
  a: [730, 1090, 2440],
  e: [530, 1840, 2480],
  i: [290, 2290, 3010],
  o: [520, 840, 2410],
  u: [310, 870, 2240],
  y: [300, 1700, 2300],
  r: [490, 1350, 1690],
};
const FORMANTS = [
  { gain: 1.6, q: 5 },
  { gain: 1.12, q: 8 },
  { gain: 0.56, q: 10 },
];
const HIGHEST = 11_000;

export interface Throat {
  wave: WaveName;
  /** The share of a plain sine in it. */
  soft?: number;
  /** How unsteady it beats. */
  rough?: number;
  /** How much weaker every second beat is. */
  growl?: number;
  breath?: number;
  vibrato?: { depth: number; rate: number };
  flutter?: { depth: number; rate: number };
  /** A jump in pitch at the very beginning. */
  chirp?: number;
  /** A ring that does not fit the pitch, as glass has. */
  glass?: number;
  /** The pitch climbs in so many steps, as a machine's does. */
  steps?: number;
}

interface Syllable extends Throat {
  /** Hertz at its beginning, its middle and its end. */
  pitch: readonly [number, number, number];
  seconds: number;
  /** The vowels it passes. */
  mouth: string;
  /** 1 is ours, more is a smaller creature's. */
  mouthSize: number;
  attack?: number;
  release?: number;
}

/** The tune of the syllable, at a share of its way. */
function pitchAt([start, middle, end]: Syllable["pitch"], way: number): number {
  if (way < 0.4) return start * (middle / start) ** Math.sin(((way / 0.4) * Math.PI) / 2);
  return middle * (end / middle) ** (((way - 0.4) / 0.6) ** 1.4);
}

export function syllable(rng: RNG, wanted: Syllable): Sound {
  const { pitch, seconds, mouth, mouthSize, wave, attack = 0.015, release = 0.06 } = wanted;
  const { soft = 0, rough = 0, growl = 0, breath = 0.1, vibrato, flutter, chirp = 0, glass = 0, steps = 0 } = wanted;
  const sound = new Float32Array(Math.ceil(seconds * RATE));
  const vowels = [...mouth].map((letter) => VOWELS[letter]);
  const formants = FORMANTS.map(() => new MovingFilter("band", 1000, 8));
  const lips = new MovingFilter("low", 8000, 0.6);
  const table = WAVES[wave](Math.max(...pitch) * 1.05);
  const sine = WAVES.sine(1);
  let place = 0;
  let glassPlace = 0;
  let unsteady = 0;
  let strength = 1;
  let odd = false;

  for (let i = 0; i < sound.length; i++) {
    const way = i / sound.length;
    const t = i / RATE;
    let now = pitchAt(pitch, steps ? Math.min(1, Math.floor(way * steps) / Math.max(1, steps - 1)) : way);
    if (vibrato) now *= 1 + vibrato.depth * Math.sin(TURN * vibrato.rate * t) * Math.min(1, way * 3);
    now *= 1 + chirp * Math.exp(-t / 0.012);

    place += (now * (1 + unsteady)) / RATE;
    if (place >= 1) {
      // The throat closes: a new beat, a little different from the last.
      place -= 1;
      odd = !odd;
      unsteady = unsteady * 0.75 + rough * 0.018 * noise(rng);
      strength = 1 - rough * 0.3 * rng.next();
    }
    const voice = readWave(table, place * PERIOD) * (1 - soft) + soft * readWave(sine, place * PERIOD);
    let sample = voice * strength * (odd ? 1 - growl : 1);
    if (glass) {
      glassPlace = (glassPlace + (now * 2.76) / RATE) % 1;
      sample = sample * (1 - glass * 0.5) + glass * 0.6 * Math.sin(TURN * glassPlace + 1.5 * sample);
    }
    const air = noise(rng) * breath * (1 + 1.5 * Math.exp(-t / 0.012));

    if ((i & 31) === 0) {
      shapeMouth(formants, vowels, way, mouthSize, now);
      lips.tune(Math.min(HIGHEST, 4200 * mouthSize));
    }
    let out = sample * 0.14 + air * 0.3;
    for (let k = 0; k < formants.length; k++) out += formants[k].run(sample + air * 3) * FORMANTS[k].gain;

    const ending = release / seconds;
    let level = Math.min(1, t / attack) ** 0.7 * (0.75 + 0.25 * Math.sin(Math.PI * way));
    if (way > 1 - ending) level *= ((1 - way) / ending) ** 1.5;
    if (flutter) level *= 1 - flutter.depth * (0.5 + 0.5 * Math.sin(TURN * flutter.rate * t));
    sound[i] = lips.run(out) * level;
  }
  return sound;
}

/** Moves smoothly from vowel to vowel. No mouth lifts out what lies below the voice's own pitch. */
function shapeMouth(formants: MovingFilter[], vowels: number[][], way: number, size: number, pitch: number): void {
  const step = way * (vowels.length - 1);
  const from = vowels[Math.floor(step)];
  const to = vowels[Math.min(vowels.length - 1, Math.floor(step) + 1)];
  const moved = 0.5 - 0.5 * Math.cos(Math.PI * (step % 1));
  formants.forEach((formant, k) => {
    const tone = (from[k] + (to[k] - from[k]) * moved) * size;
    formant.tune(Math.min(HIGHEST, Math.max(k ? 0 : pitch * 0.95, tone)), FORMANTS[k].q);
  });
}
