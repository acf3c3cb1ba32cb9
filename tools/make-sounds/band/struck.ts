/**
 * What is struck or plucked and rings down by itself: piano, harp, marimba, bells, basses. Each note is a handful of
 * ringing sines with their own decay, the high ones dying first, and the short noise of hammer or finger.
 */
import { stream } from "../../../src/core/random";
import { MovingFilter } from "../dsp/filters";
import { hertzOf, noise, RATE, type Sound, samplesIn, TURN } from "../dsp/numbers";

/** A ringing sine: times the note's pitch, its level, and the seconds in which it falls by 60 decibels. */
type Partial = [ratio: number, level: number, seconds: number];

interface StruckInstrument {
  partials(pitch: number, force: number): Partial[];
  /** The noise of the touch. */
  touch: { level: number; pitch: number; seconds: number };
  /** Seconds in which the damper silences what still rings. */
  damper: number;
  attack?: number;
  /** How deep the loudness trembles, as on a vibraphone with its motor on. */
  tremble?: number;
}

interface StringShape {
  harmonics: number;
  /** Where it is plucked, as a share of its length: this takes harmonics away. */
  place: number;
  /** How fast the harmonics get softer. */
  slope: number;
  /** Thick strings sound sharp in their high harmonics. */
  stiffness?: number;
  seconds: number;
  /** How much sooner high harmonics die. */
  fade: number;
  /** Hertz up to which it shines; softer notes shine less. */
  bright: number;
}

function string(shape: StringShape): StruckInstrument["partials"] {
  const { harmonics, place, slope, stiffness = 0.0002, seconds, fade, bright } = shape;
  return (pitch, force) =>
    Array.from({ length: harmonics }, (_, i): Partial => {
      const n = i + 1;
      const plucked = Math.abs(Math.sin(Math.PI * n * place)) / n ** slope;
      const shine = Math.exp((-n * pitch) / (bright * (0.45 + 0.75 * force)));
      return [
        n * Math.sqrt(1 + stiffness * n * n),
        1.6 * (pitch / 330) ** 0.25 * plucked * shine,
        (seconds * (220 / pitch) ** 0.45) / (1 + fade * (n - 1)),
      ];
    });
}

/** Wood, metal or glass: the body's own tones, out of tune with each other. */
const bar =
  (...partials: Partial[]): StruckInstrument["partials"] =>
  (pitch, force) =>
    partials.map(([ratio, level, seconds]) => [
      ratio,
      level * (ratio > 1.5 ? 0.5 + 0.7 * force : 1),
      seconds * (440 / pitch) ** 0.4,
    ]);

const touch = (level: number, pitch: number, seconds: number) => ({ level, pitch, seconds });

const STRUCK = {
  felt: {
    partials: string({
      harmonics: 16,
      place: 0.12,
      slope: 0.85,
      stiffness: 0.0004,
      seconds: 5,
      fade: 0.3,
      bright: 1700,
    }),
    touch: touch(0.05, 700, 0.012),
    damper: 0.22,
    attack: 0.004,
  },
  harp: {
    partials: string({ harmonics: 16, place: 0.32, slope: 1.25, seconds: 2.6, fade: 0.5, bright: 3200 }),
    touch: touch(0.03, 2500, 0.012),
    damper: 0.9,
  },
  guitar: {
    partials: string({ harmonics: 20, place: 0.19, slope: 0.95, seconds: 2.4, fade: 0.42, bright: 2600 }),
    touch: touch(0.06, 1800, 0.008),
    damper: 0.16,
  },
  cembalo: {
    partials: string({ harmonics: 26, place: 0.09, slope: 0.75, seconds: 1.9, fade: 0.16, bright: 4200 }),
    touch: touch(0.05, 3200, 0.004),
    damper: 0.07,
  },
  pizzicato: {
    partials: string({ harmonics: 12, place: 0.22, slope: 1.1, seconds: 0.55, fade: 0.5, bright: 2400 }),
    touch: touch(0.08, 1200, 0.01),
    damper: 0.2,
  },
  upright: {
    partials: string({ harmonics: 16, place: 0.21, slope: 0.9, seconds: 1.7, fade: 0.32, bright: 900 }),
    touch: touch(0.07, 900, 0.014),
    damper: 0.09,
    attack: 0.003,
  },
  pickbass: {
    partials: string({ harmonics: 26, place: 0.11, slope: 0.75, seconds: 2.2, fade: 0.2, bright: 1700 }),
    touch: touch(0.08, 1600, 0.006),
    damper: 0.06,
  },
  marimba: {
    partials: bar([1, 1, 0.9], [3.93, 0.28, 0.16], [9.4, 0.1, 0.05]),
    touch: touch(0.1, 900, 0.006),
    damper: 1,
  },
  vibes: {
    partials: bar([1, 1, 3.4], [4, 0.16, 1.1], [10.1, 0.04, 0.25]),
    touch: touch(0.02, 2500, 0.012),
    damper: 0.7,
    tremble: 0.28,
  },
  celesta: {
    partials: bar([1, 1, 1.7], [2.01, 0.06, 1.2], [4.02, 0.2, 0.6], [6.8, 0.06, 0.2]),
    touch: touch(0.03, 3500, 0.012),
    damper: 0.9,
  },
  kalimba: {
    partials: bar([1, 1, 1.3], [2.8, 0.05, 0.5], [5.9, 0.14, 0.14], [10.6, 0.05, 0.05]),
    touch: touch(0.08, 1700, 0.007),
    damper: 0.7,
  },
  bell: {
    partials: bar(
      [0.5, 0.25, 4],
      [1, 0.8, 3.4],
      [1.19, 0.4, 2.6],
      [1.5, 0.2, 2.2],
      [2, 0.5, 1.9],
      [2.74, 0.2, 1.1],
      [3.76, 0.12, 0.7],
      [5.2, 0.06, 0.3],
    ),
    touch: touch(0.03, 2500, 0.012),
    damper: 2.5,
  },
  glass: {
    partials: bar([1, 1, 2.2], [2.32, 0.25, 1.2], [4.25, 0.18, 0.6], [6.63, 0.08, 0.3]),
    touch: touch(0, 2500, 0.01),
    damper: 1.6,
  },
} satisfies Record<string, StruckInstrument>;

export type StruckName = keyof typeof STRUCK;
const LONGEST = 5;
/** Samples in which a note's end is faded, so that it does not click. */
const LAST_FADE = 260;

/** One note, held for so many seconds; `force` from 0 to 1. */
export function strike(name: StruckName, midi: number, held: number, force: number): Sound {
  const instrument: StruckInstrument = STRUCK[name];
  const { damper, attack = 0.0015, tremble = 0 } = instrument;
  const pitch = hertzOf(midi);
  const partials = instrument.partials(pitch, force);
  const rings = partials.reduce((longest, [, , seconds]) => Math.max(longest, seconds), 0) * 1.1;
  const sound = new Float32Array(samplesIn(Math.min(LONGEST, held + damper * 1.6, rings)));
  const released = samplesIn(held);
  const rng = stream("struck", name, midi, force);

  for (const [ratio, level, seconds] of partials) {
    const step = (TURN * pitch * ratio) / RATE;
    const phase = rng.float(0, 0.6);
    if (step > 2.6 || level < 1e-4) continue; // too high to hear, or too soft
    const damped = Math.min(seconds, damper * (1.5 - 0.5 * Math.min(1, ratio / 6)));
    ringInto(sound, { step, phase, level, seconds, released, damped });
  }

  const { level, pitch: touchPitch, seconds } = instrument.touch;
  const knock = new MovingFilter("band", touchPitch, 0.8);
  const knocked = Math.min(samplesIn(seconds * 7), sound.length);
  for (let i = 0; i < knocked; i++) sound[i] += level * force * knock.run(noise(rng)) * Math.exp(-i / (seconds * RATE));

  const rise = Math.min(samplesIn(attack), sound.length);
  for (let i = 0; i < rise; i++) sound[i] *= i / rise;
  const fall = Math.min(LAST_FADE, sound.length);
  for (let i = 0; i < fall; i++) sound[sound.length - 1 - i] *= i / fall;
  for (let i = 0; i < sound.length; i++) {
    sound[i] *= force * (1 - tremble * (0.5 - 0.5 * Math.cos((TURN * 5.2 * i) / RATE)));
  }
  return sound;
}

interface Ringing {
  step: number;
  phase: number;
  level: number;
  /** Of free ringing, then under the damper. */
  seconds: number;
  damped: number;
  released: number;
}

/** A dying sine follows from its last two samples, which costs two multiplications. */
function ringInto(sound: Sound, { step, phase, level, seconds, damped, released }: Ringing): void {
  let loss = 10 ** (-3 / (seconds * RATE));
  let last = level * Math.sin(phase);
  let before = (level * Math.sin(phase - step)) / loss;
  let turn = 2 * loss * Math.cos(step);
  let shrink = loss * loss;
  for (let i = 0; i < sound.length; i++) {
    if (i === released) {
      loss = 10 ** (-3 / (damped * RATE));
      turn = 2 * loss * Math.cos(step);
      shrink = loss * loss;
    }
    const now = turn * last - shrink * before;
    before = last;
    last = now;
    sound[i] += now;
  }
}

/** An electric piano: a round body, and the short metal sound of its tine. */
export function strikeElectricPiano(midi: number, held: number, force: number): Sound {
  const pitch = hertzOf(midi);
  const sound = new Float32Array(samplesIn(Math.min(4.5, held + 0.4)));
  const released = samplesIn(held);
  const step = (TURN * pitch) / RATE;
  const ringing = Math.exp(-6.9 / (7 * (130 / pitch) ** 0.5 * RATE));
  const damped = Math.exp(-1 / (0.065 * RATE));
  const bodyFade = Math.exp(-1 / (0.55 * RATE));
  const tineFade = Math.exp(-1 / (0.05 * RATE));
  const tineRatio = pitch < 700 ? 14 : pitch < 1300 ? 9 : 5;
  const bodyDepth = ((0.35 + 0.95 * force) * 330) / (330 + pitch * 0.35);
  const tineDepth = 0.12 + 0.5 * force * force;
  let level = force;
  let bodyLeft = 1;
  let tineLeft = 1;
  for (let i = 0; i < sound.length; i++) {
    const phase = step * i;
    // The body's two sines must stay in step: detuned, they would push the whole wave to one side.
    const body = Math.sin(phase + bodyDepth * (0.3 + 0.7 * bodyLeft) * Math.sin(phase));
    const tine = Math.sin(phase * 0.9996 + tineDepth * tineLeft * Math.sin(phase * tineRatio));
    sound[i] = (0.72 * body + 0.42 * tine) * level * Math.min(1, i / 70);
    level *= i < released ? ringing : damped;
    bodyLeft *= bodyFade;
    tineLeft *= tineFade;
  }
  return sound;
}
