/** Smooth noise that depends on place and seed alone, 0 to 1. */

const ease = (t: number): number => t * t * (3 - 2 * t);

/**
 * Hashes a whole-numbered corner. `Math.imul` wraps to 32 bits, and the unsigned shift before the
 * division keeps the result from 0 to just below 1.
 */
function lattice(x: number, y: number, seed: number): number {
  let h = Math.imul(x, 374761393) ^ Math.imul(y, 668265263) ^ Math.imul(seed, 2246822519);
  h = Math.imul(h ^ (h >>> 13), 1274126177);
  return ((h ^ (h >>> 16)) >>> 0) / 4294967296;
}

/**
 * Blends the four corners around the place; the easing flattens the slope at each corner, which
 * hides the grid.
 */
export function noise(x: number, y: number, seed: number): number {
  const x0 = Math.floor(x);
  const y0 = Math.floor(y);
  const tx = ease(x - x0);
  const ty = ease(y - y0);
  const row = (at: number): number => lattice(x0, at, seed) * (1 - tx) + lattice(x0 + 1, at, seed) * tx;
  return row(y0) * (1 - ty) + row(y0 + 1) * ty;
}

/** Noise with finer noise on top. */
export function rough(x: number, y: number, seed: number, octaves = 4): number {
  let sum = 0;
  let weight = 0.5;
  for (let i = 0; i < octaves; i++) {
    sum += weight * noise(x * 2 ** i, y * 2 ** i, seed + i);
    weight /= 2;
  }
  // Divides by the weights used: four octaves add up to 0.9375, which is 1 - 2 * 0.03125.
  return sum / (1 - 2 * weight);
}
