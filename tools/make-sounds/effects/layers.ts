/** What short sounds are made of: bent tones, filtered noise, ringing bodies, bubbles and sparks. */
import type { RNG } from "../../../src/core/random";
import { MovingFilter } from "../dsp/filters";
import { noise, RATE, type Sound, samplesIn, TURN } from "../dsp/numbers";
import { PERIOD, readWave, WAVES, type WaveName } from "../dsp/waves";

/** How a sound comes and goes, in seconds. */
interface Shape {
  attack?: number;
  hold?: number;
  decay?: number;
}

function draw(seconds: number, sampleAt: (seconds: number, index: number) => number): Sound {
  return Float32Array.from({ length: Math.ceil(seconds * RATE) }, (_, i) => sampleAt(i / RATE, i));
}

const lengthOf = ({ attack = 0.001, hold = 0, decay = 0.05 }: Shape): number => attack + hold + 6 * decay;

function levelAt(seconds: number, { attack = 0.001, hold = 0, decay = 0.05 }: Shape): number {
  if (seconds < attack) return seconds / attack;
  return seconds < attack + hold ? 1 : Math.exp(-(seconds - attack - hold) / decay);
}

/** Where a value is that moves to another one, with that time constant. */
const bent = (from: number, to: number, seconds: number, bend: number): number =>
  to + (from - to) * Math.exp(-seconds / bend);

export interface Tone extends Shape {
  pitch: number;
  to?: number;
  bend?: number;
  wave?: WaveName;
  vibrato?: { depth: number; rate: number };
  /** Another sine that shakes the phase: times the pitch, how far, and how soon it stops. */
  metal?: { ratio: number; depth: number; decay: number };
  cutoff?: number;
  cutoffTo?: number;
  /** The loudness beats. */
  beat?: { depth: number; rate: number };
  /** The pitch jumps about by that share, as sparks do. */
  jitter?: { share: number; rng: RNG };
}

export function tone(wanted: Tone): Sound {
  const { pitch, to = pitch, bend = 0.04, wave = "sine", vibrato, metal, cutoff, beat, jitter } = wanted;
  const { cutoffTo = cutoff ?? 0 } = wanted;
  const low = cutoff ? new MovingFilter("low", cutoff, 0.8) : null;
  let place = 0;
  let metalPlace = 0;
  let jump = 0;
  return draw(lengthOf(wanted), (t, i) => {
    if (jitter && (i & 63) === 0) jump = jitter.share * noise(jitter.rng);
    const trembling = vibrato ? vibrato.depth * Math.sin(TURN * vibrato.rate * t) : 0;
    const now = bent(pitch, to, t, bend) * (1 + trembling) * (1 + jump);
    place = (place + now / RATE) % 1;
    let sample: number;
    if (metal) {
      metalPlace += (now * metal.ratio) / RATE;
      const shake = metal.depth * Math.exp(-t / metal.decay) * Math.sin(TURN * metalPlace);
      sample = Math.sin(TURN * place + shake);
    } else sample = readWave(WAVES[wave](now), place * PERIOD);
    if (beat) sample *= 1 - beat.depth * (0.5 + 0.5 * Math.sin(TURN * beat.rate * t));
    if (low && cutoff) {
      if ((i & 15) === 0) low.tune(bent(cutoff, cutoffTo, t, bend * 1.5));
      sample = low.run(sample);
    }
    return sample * levelAt(t, wanted);
  });
}

interface Hiss extends Shape {
  pitch: number;
  to?: number;
  bend?: number;
  /** How narrow the band is. */
  q?: number;
  /** Everything below the pitch, instead of a band around it. */
  dark?: boolean;
  beat?: { depth: number; rate: number };
}

/** Noise, filtered twice: breath, wind, gravel, splashes. */
export function hiss(rng: RNG, wanted: Hiss): Sound {
  const { pitch, to = pitch, bend = 0.06, q = 0.9, dark = false, beat } = wanted;
  const filters = [0, 1].map(() => new MovingFilter(dark ? "low" : "band", pitch, q));
  const gain = dark ? 1.8 : 2.9;
  return draw(lengthOf(wanted), (t, i) => {
    if ((i & 15) === 0) for (const filter of filters) filter.tune(bent(pitch, to, t, bend));
    const level = levelAt(t, wanted) * (beat ? 1 - beat.depth * (0.5 + 0.5 * Math.sin(TURN * beat.rate * t)) : 1);
    return gain * filters[1].run(filters[0].run(noise(rng))) * level;
  });
}

/** A body that was struck, by its own tones. */
export function ring(...tones: [pitch: number, level: number, decay: number][]): Sound {
  const longest = tones.reduce((most, [, , decay]) => Math.max(most, decay), 0);
  const sound = new Float32Array(samplesIn(6 * longest));
  for (const [pitch, level, decay] of tones) {
    if (pitch > 18_000) continue;
    const step = (TURN * pitch) / RATE;
    const loss = Math.exp(-1 / (decay * RATE));
    const turn = 2 * loss * Math.cos(step);
    let last = 0;
    let before = (-level * Math.sin(step)) / loss;
    for (let i = 0; i < sound.length; i++) {
      const now = turn * last - loss * loss * before;
      before = last;
      last = now;
      sound[i] += now;
    }
  }
  const start = samplesIn(0.0004);
  for (let i = 0; i < start; i++) sound[i] *= i / start;
  return sound;
}

/** Weight: a low tone that falls. */
export const thump = (pitch: number, to: number, decay: number): Sound =>
  tone({ pitch, to, bend: decay * 0.35, decay, attack: 0.0008 });

/** A small bell. `bright` is how much of its upper tones one hears. */
export const chime = (pitch: number, decay: number, bright = 1): Sound =>
  ring(
    [pitch, 1, decay],
    [pitch * 2, 0.32 * bright, decay * 0.6],
    [pitch * 3.01, 0.2 * bright, decay * 0.3],
    [pitch * 5.4, 0.08 * bright, decay * 0.1],
  );

/** A closing air bubble: its pitch climbs while it dies. */
export function bubble(pitch: number, rise: number, decay: number): Sound {
  const length = 7 * decay;
  let phase = 0;
  return draw(length, (t) => {
    phase += (TURN * pitch * (1 + (rise * t) / length)) / RATE;
    return Math.sin(phase) * Math.min(1, t / 0.002) * Math.exp(-t / decay);
  });
}

export interface Sparks {
  seconds: number;
  /** How many a second. */
  rate: number;
  pitch: number;
  /** How long each rings, in periods; from 9 on they glitter. */
  q?: number;
  decay?: number;
  /** How far the pitches stray. */
  spread?: number;
}

/** Sparks, embers, gravel, or glitter. */
export function sparks(rng: RNG, { seconds, rate, pitch, q = 1.5, decay = seconds / 3, spread = 0.6 }: Sparks): Sound {
  const sound = new Float32Array(Math.ceil(seconds * RATE));
  for (let at = 0; at < seconds; at += Math.log(1 / (1 - rng.next())) / rate) {
    const level = Math.exp(-at / decay) * rng.float(0.3, 1);
    const own = pitch * (1 + spread * noise(rng));
    const dying = (0.6 * q) / own;
    const start = Math.floor(at * RATE);
    const end = Math.min(sound.length, start + Math.ceil(7 * dying * RATE));
    for (let i = start; i < end; i++) {
      const t = (i - start) / RATE;
      sound[i] += level * Math.sin(TURN * own * t) * Math.exp(-t / dying);
    }
  }
  return sound;
}
