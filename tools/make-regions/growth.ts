/** What stands on the land: trees and houses. `y` is the ground under them. */
import type { RNG } from "../../src/core/random";
import { noise } from "./noise";
import { box, clump, type Picture, paint, put, type Ramp, stroke, toneAt } from "./picture";

/**
 * Paints the trunk, then the crown over its upper part. Offsets and radii in `lumps` are shares of
 * `size`, so a tree keeps its build at any size. The jitter and the texture seed come from
 * `random`, so one more or one fewer draw here changes whatever is drawn later from the same
 * generator.
 */
export function tree(
  picture: Picture,
  leaves: Ramp,
  bark: Ramp,
  x: number,
  y: number,
  size: number,
  random: RNG,
): void {
  // Half the trunk's width: size 22 gives about 1.6, and tiny trees stop at 0.6.
  const half = Math.max(0.6, size / 14);
  paint(picture, bark, [x - 2 * half, y - size / 2, x + 2 * half + 1, y + 1], (px, py) => {
    // The trunk flares at the root: 1.9 times `half` at the ground, back to `half` at 12% of the
    // size above it.
    const reach = half * (1 + 0.9 * Math.max(0, 1 - (y - py) / (size * 0.12)));
    return Math.abs(px - x) > reach ? null : 0.55 - (0.45 * (px - x)) / reach;
  });
  const lumps = [
    [0, -0.74, 0.22],
    [0.2, -0.6, 0.2],
    [-0.2, -0.62, 0.21],
    [0.3, -0.44, 0.16],
    [-0.3, -0.45, 0.17],
    [0.02, -0.48, 0.24],
  ].map(([dx, dy, r]) => ({
    x: x + (dx + random.float(-0.05, 0.05)) * size,
    y: y + (dy + random.float(-0.03, 0.03)) * size,
    r: r * size * random.float(0.9, 1.12),
  }));
  const seed = random.int(0, 999);
  clump(picture, leaves, lumps, { texture: (px, py) => 0.34 * (noise(px / 1.7, py / 1.4, seed) - 0.5) });
}

/**
 * Takes a seed instead of the generator, so adding a pine does not disturb later random draws.
 */
export function pine(picture: Picture, needles: Ramp, x: number, y: number, size: number, seed: number): void {
  const half = size * 0.26;
  paint(picture, needles, [x - half, y - size, x + half + 1, y], (px, py) => {
    const down = (py - (y - size)) / size;
    // A sawtooth: each tier widens from 0.55 to full reach, then snaps back. Tip to foot holds
    // four and a half tiers.
    const tier = 0.55 + 0.45 * ((down * 4.5) % 1);
    const reach = half * down ** 0.85 * tier + 0.4;
    if (Math.abs(px - x) > reach) return null;
    return 0.62 - (0.42 * (px - x)) / half - 0.35 * ((down * 4.5) % 1) + 0.2 * noise(px, py, seed);
  });
}

interface HouseLook {
  wall: Ramp;
  roof: Ramp;
  window: number;
  beam?: number;
}

/** A gabled house seen from the side of its long wall. */
export function house(picture: Picture, look: HouseLook, x: number, y: number, w: number, h: number): void {
  const { wall, roof, window, beam } = look;
  // With h = 14 the roof takes 8 rows and the wall the remaining 6.
  const roofH = Math.round(h * 0.55);
  const eaves = y - h + roofH;
  paint(picture, wall, [x, eaves, x + w, y], (px, py) => 0.85 - (0.35 * (px - x)) / w - (0.3 * (py - eaves)) / h);
  paint(picture, roof, [x - 2, y - h, x + w + 2, eaves + 1], (px, py) => {
    const down = (py - (y - h)) / roofH;
    // The roof narrows towards the ridge by 22% of the width on either side, and by nothing at the
    // eaves.
    const inset = (1 - down) * w * 0.22;
    if (px < x - 1 + inset || px > x + w - inset) return null;
    return (py === y - h ? 1 : 0.75 - 0.35 * down) - (0.3 * (px - x)) / w + (((px + py) >> 1) % 2 ? 0.07 : 0);
  });
  if (beam !== undefined) {
    stroke(picture, x, eaves + 1, x + w - 1, eaves + 1, beam);
    // Posts stand at x, x + 5 and so on; the windows start two pixels further in with the same
    // step, so the two never meet.
    for (let px = x; px < x + w; px += 5) stroke(picture, px, eaves + 1, px, y - 1, beam);
  }
  const sill = Math.round((eaves + y) / 2) - 1;
  for (let px = x + 2; px < x + w - 2; px += 5) box(picture, px, sill, 2, 2, window);
}

/** Flowers and blades strewn over a slope, larger and rarer towards the viewer. */
export function strew(
  picture: Picture,
  colours: Ramp,
  random: RNG,
  count: number,
  area: readonly [x0: number, y0: number, x1: number, y1: number],
  on: (x: number, y: number) => boolean = () => true,
): void {
  const [x0, y0, x1, y1] = area;
  for (let i = 0; i < count; i++) {
    const x = random.int(x0, x1);
    // The exponent below 1 moves places downwards: a draw of 0.5 lands 0.57 of the way to y1.
    const y = Math.round(y0 + (y1 - y0) * random.next() ** 0.8);
    // The colour is drawn before `on` is asked, so a refused place uses up as many draws as an
    // accepted one.
    const colour = toneAt(colours, random.next(), x, y);
    if (!on(x, y)) continue;
    put(picture, x, y, colour);
    if (y > (y0 + y1) / 2) put(picture, x + 1, y, colour);
  }
}
