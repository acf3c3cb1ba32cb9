/**
 * The raw waves of all voices, each as one period in a table. They are built from harmonics, and none above 18 kHz is put
 * in: so high notes stay clean.
 */
import { TURN } from "./numbers";

/** Samples of one period. */
export const PERIOD = 2048;
const HIGHEST = 18_000;
const MOST_HARMONICS = 400;

const SINE = Float64Array.from({ length: PERIOD }, (_, i) => Math.sin((TURN * i) / PERIOD));

/** The table for a pitch in hertz. */
export type Wave = (pitch: number) => Float32Array;

/** `levels`: how loud each harmonic is, as a list or by its number from 1 on. */
function wave(levels: readonly number[] | ((harmonic: number) => number)): Wave {
  const levelOf = typeof levels === "function" ? levels : (harmonic: number) => levels[harmonic - 1] ?? 0;
  const most = typeof levels === "function" ? MOST_HARMONICS : levels.length;
  const tables = new Map<number, Float32Array>();
  return (pitch) => {
    const fitting = Math.max(1, Math.min(most, Math.floor(HIGHEST / pitch)));
    // Neighbouring low notes share a table: nobody hears the eighth harmonic from the top.
    const harmonics = fitting > 24 ? fitting - (fitting % 8) : fitting;
    let table = tables.get(harmonics);
    if (!table) {
      table = drawPeriod(harmonics, levelOf);
      tables.set(harmonics, table);
    }
    return table;
  };
}

/** One sample more than the period, so that a reader between the last two needs no question. */
function drawPeriod(harmonics: number, levelOf: (harmonic: number) => number): Float32Array {
  const table = new Float32Array(PERIOD + 1);
  for (let harmonic = 1; harmonic <= harmonics; harmonic++) {
    const level = levelOf(harmonic);
    if (!level) continue;
    for (let i = 0; i < PERIOD; i++) table[i] += level * SINE[(i * harmonic) % PERIOD];
  }
  table[PERIOD] = table[0];
  return table;
}

const odd = (harmonic: number): boolean => harmonic % 2 === 1;

/** A pulse that is up for that share of its period. */
const pulse = (share: number, harmonic: number): number => Math.sin(Math.PI * harmonic * share);

export const WAVES = {
  sine: wave([1]),
  triangle: wave((n) => (odd(n) ? ((n % 4 === 1 ? 1 : -1) * 0.81) / (n * n) : 0)),
  saw: wave((n) => 0.6 / n),
  square: wave((n) => (odd(n) ? 1 / n : 0)),
  pulse25: wave((n) => (0.9 * pulse(0.25, n)) / n),
  pulse12: wave((n) => (1.1 * pulse(0.125, n)) / n),
  // Softer relatives, for leads that are heard for hours.
  softsquare: wave((n) => (odd(n) ? 1 / n ** 1.5 : 0)),
  softpulse: wave((n) => (0.95 * pulse(0.25, n)) / n ** 1.35),
  flute: wave([1, 0.2, 0.13, 0.035, 0.02, 0.008]),
  ocarina: wave([1, 0.06, 0.09, 0.015, 0.01]),
  clarinet: wave([1, 0.04, 0.55, 0.06, 0.3, 0.08, 0.14, 0.07, 0.07, 0.03, 0.03]),
  oboe: wave([0.5, 0.7, 1, 0.75, 0.45, 0.3, 0.28, 0.2, 0.12, 0.08, 0.05, 0.04, 0.02]),
  organ: wave([1, 0.6, 0.4, 0.35, 0, 0.2, 0, 0.18]),
  reed: wave((n) => 0.8 * Math.exp(-((n - 2.5) ** 2) / 14) + 0.25 / n ** 1.5),
};

export type WaveName = keyof typeof WAVES;

/** Reads a table between its samples. */
export function readWave(table: Float32Array, place: number): number {
  const before = place | 0;
  return table[before] + (table[before + 1] - table[before]) * (place - before);
}
