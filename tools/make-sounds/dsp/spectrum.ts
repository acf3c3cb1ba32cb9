/** Which frequencies a sound is made of. */
import { RATE, type Sound, TURN } from "./numbers";

/** In place; the length is a power of two. */
function transform(real: Float64Array, imaginary: Float64Array): void {
  const size = real.length;
  // Puts the values in bit-mirrored order, which the merging below relies on. `j` counts along
  // with `i`, but carries from the top bit down: at size 8, 1 pairs with 4 and 3 with 6.
  for (let i = 1, j = 0; i < size; i++) {
    let bit = size >> 1;
    for (; j & bit; bit >>= 1) j ^= bit;
    j ^= bit;
    // Swaps a pair only when `i` is the smaller; a second swap would undo the first.
    if (i >= j) continue;
    [real[i], real[j]] = [real[j], real[i]];
    [imaginary[i], imaginary[j]] = [imaginary[j], imaginary[i]];
  }
  for (let length = 2; length <= size; length <<= 1) {
    const half = length / 2;
    const stepReal = Math.cos(TURN / length);
    const stepImaginary = -Math.sin(TURN / length);
    for (let start = 0; start < size; start += length) {
      let r = 1;
      let s = 0;
      for (let a = start; a < start + half; a++) {
        const b = a + half;
        const x = real[b] * r - imaginary[b] * s;
        const y = real[b] * s + imaginary[b] * r;
        real[b] = real[a] - x;
        imaginary[b] = imaginary[a] - y;
        real[a] += x;
        imaginary[a] += y;
        // Both new values need the old `r`, so they are set together.
        [r, s] = [r * stepReal - s * stepImaginary, r * stepImaginary + s * stepReal];
      }
    }
  }
}

/** The amplitude at every `RATE / size` hertz, around a window that begins at that sample. */
export function spectrum(sound: Sound, start: number, size: number): Float64Array {
  const real = new Float64Array(size);
  const imaginary = new Float64Array(size);
  // Places past the end count as 0. The window halves a sine and the transform splits it in two,
  // so `4 / size` brings a sine of amplitude 1 that fits the window back to 1.
  for (let i = 0; i < size; i++) real[i] = (sound[start + i] ?? 0) * (0.5 - 0.5 * Math.cos((TURN * i) / size));
  transform(real, imaginary);
  return Float64Array.from({ length: size / 2 }, (_, i) => (Math.hypot(real[i], imaginary[i]) * 4) / size);
}

const OCTAVES = 10;
const WINDOW = 8192;

/** The octaves around 31 Hz, 63 Hz ... 16 kHz, in decibels below the strongest. */
export function octaveBalance(sound: Sound): number[] {
  const power = new Float64Array(OCTAVES);
  // A sound shorter than a window still gets one pass; a remainder at the end of a longer one is
  // left out.
  for (let start = 0; start + WINDOW <= Math.max(WINDOW, sound.length); start += WINDOW) {
    const levels = spectrum(sound, start, WINDOW);
    for (let octave = 0; octave < OCTAVES; octave++) {
      const first = Math.max(1, Math.floor((22.1 * 2 ** octave * WINDOW) / RATE));
      // Only the top octave meets the cap: 44.2 * 512 is about 22.6 kHz, past half the rate.
      const end = Math.min(WINDOW / 2, (44.2 * 2 ** octave * WINDOW) / RATE);
      for (let i = first; i < end; i++) power[octave] += levels[i] ** 2;
    }
  }
  // The tiny addend keeps silence finite: every octave is then -200, and 0 after the subtraction.
  const decibels = Array.from(power, (sum) => 10 * Math.log10(sum + 1e-20));
  const top = Math.max(...decibels);
  return decibels.map((level) => level - top);
}
