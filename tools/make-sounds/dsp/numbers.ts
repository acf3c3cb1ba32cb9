/** The few numbers that all sound is counted in. */
import type { RNG } from "../../../src/core/random";

/** Samples a second. */
export const RATE = 44_100;
export const TURN = 2 * Math.PI;

export const samplesIn = (seconds: number): number => Math.max(1, Math.round(seconds * RATE));

/** The factor of a change in decibels. */
export const gainOf = (decibels: number): number => 10 ** (decibels / 20);

/** 69 is the tuning fork's A. */
export const hertzOf = (midi: number): number => 440 * 2 ** ((midi - 69) / 12);

export const semitones = (count: number): number => 2 ** (count / 12);

export const cents = (count: number): number => 2 ** (count / 1200);
/** The share that a cent adds, for what trembles by a few of them with every sample. */
export const ONE_CENT = 0.000578;

export const clamp = (value: number, low: number, high: number): number => Math.max(low, Math.min(value, high));

/** What a smoothed value covers of its way in one sample, when the time constant is so many seconds. */
export const glidePerSample = (seconds: number): number => 1 - Math.exp(-1 / (seconds * RATE));

/** One sample of white noise. */
export const noise = (rng: RNG): number => rng.next() * 2 - 1;

/** Strays from the value by at most that share of it. */
export const around = (rng: RNG, value: number, share: number): number => value * (1 + noise(rng) * share);

/** A sound: one sample after the other, mostly within -1 and 1. */
export type Sound = Float32Array;

/** Adds a sound to a longer one, from that second on. */
export function mixIn(target: Sound, sound: Sound, seconds: number, gain: number): void {
  const start = Math.round(seconds * RATE);
  const end = Math.min(sound.length, target.length - start);
  for (let i = Math.max(0, -start); i < end; i++) target[start + i] += sound[i] * gain;
}

/** One channel out of one or two. */
export function toMono(channels: readonly Sound[]): Sound {
  const [left, right] = channels;
  return right ? left.map((sample, i) => (sample + right[i]) / 2) : left;
}
