/** The last hand on a piece: its balance, its loudness, and its end. */
import { bell } from "../dsp/filters";
import { limitPeaks, loudness } from "../dsp/loudness";
import { clamp, gainOf, type Sound, samplesIn, toMono } from "../dsp/numbers";
import { octaveBalance } from "../dsp/spectrum";
import type { Song } from "../score/song";

/**
 * The octaves from 31 Hz to 16 kHz in decibels. Floors keep 2 to 8 kHz a little lower, and fights, which are louder, still
 * lower: shots and hits live there.
 */
const TONES: Record<Song["tone"], number[]> = {
  menu: [-13, -3, 0, -1, -2, -5, -9, -13, -18, -27],
  floor: [-13, -2, 0, -1, -3, -6, -11, -15, -19, -27],
  fight: [-13, -2, 0, -1, -3, -7, -14, -18, -22, -29],
  stone: [-13, -1, 0, -3, -1, -4, -11, -17, -23, -31],
  air: [-14, -6, -4, 0, -1, -5, -10, -14, -16, -22],
  dark: [-12, -1, 0, -1, -4, -8, -13, -18, -24, -32],
};
const LOWEST_OCTAVE = 31.25;
const MOST = 3.5;

/** Moves the balance half the way to its target, twice. */
export function balance(channels: readonly Sound[], tone: Song["tone"]): void {
  for (let pass = 0; pass < 2; pass++) {
    const now = octaveBalance(toMono(channels));
    const missing = TONES[tone].map((wanted, octave) => wanted - now[octave]);
    const middle = missing.slice(2, 8).reduce((sum, value) => sum + value, 0) / 6;
    for (let octave = 1; octave < 9; octave++) {
      const gain = clamp((missing[octave] - middle) * 0.55, -MOST, MOST);
      if (Math.abs(gain) < 0.4) continue;
      for (const sound of channels) bell(sound, LOWEST_OCTAVE * 2 ** octave, gain, 1.1);
    }
  }
}

export function setLoudness(channels: readonly Sound[], wanted: number, loop: boolean): void {
  // The limiter takes a little loudness away, so it is set again.
  for (let pass = 0; pass < 3; pass++) {
    const gain = gainOf(wanted - loudness(channels));
    for (const sound of channels) for (let i = 0; i < sound.length; i++) sound[i] *= gain;
    limitPeaks(channels, loop);
  }
}

const ENDING = 0.005;

/** A piece that plays once ends in silence, whatever still rang. */
export function closeEnd(channels: readonly Sound[]): void {
  const fading = samplesIn(ENDING);
  for (const sound of channels) for (let i = 0; i < fading; i++) sound[sound.length - 1 - i] *= i / fading;
}
