/** Calder: a drowned crater with hot springs on its rim, at dawn. */
import type { RNG } from "../../../src/core/random";
import { cloud, haze, hill, mountain, sky, steam, water } from "../land";
import { noise, rough } from "../noise";
import { ball, type Picture, paint, put, ramp } from "../picture";

const BASALT = ramp("1c2848 2c4460 48687c 7c9494 c4b8a0 f4dcb8");
const ASH = ramp("5c7098 7c90ac a4acb8 d4c4bc f4dccc");
const LIME = ramp("4c6478 8094a0 c0b8ac ecd8b8 fff4dc");
const POOL = ramp("0c6c84 1c98a4 3cc8c0 84ecd4 d8fff0");

/**
 * The order matters around the lake: `water` copies what is above row 100, so sky, peaks, cone and
 * haze must be there first. The arches come later and cast no reflection.
 */
export function calder(picture: Picture, random: RNG): void {
  sky(picture, ramp("3c6cac 5c94c4 90bcd0 d0d4cc ffe0bc fff4d8"), 106, { x: 232, y: 70, r: 10, glow: 30 });
  for (const [x, y, w] of [
    [60, 34, 70],
    [290, 30, 64],
  ])
    cloud(picture, ramp("90acc8 c8ccd0 f8e4d4 fff6e8"), x, y, w, random);
  for (const [x, top, half] of [
    [18, 62, 80],
    [100, 70, 66],
    [226, 72, 64],
    [306, 58, 82],
  ]) {
    // These peaks have no `snow`, so `mountain` stops after the rock and the second ramp is never
    // used.
    mountain(picture, ASH, ASH, { x, top, half }, 108, x);
  }
  cone(picture, 160, 46, 100);
  haze(picture, 84, 106, 0xfbe8d4, 0.6, 3);
  // `undefined` keeps the default, which floods the full width. The water ends at 152 because the
  // rim's crest always lies above that row, so nothing stays bare between them.
  water(picture, 100, 152, 0x1ca0ac, undefined, 0.42);
  for (const [x, y, h] of [
    [92, 116, 16],
    [108, 114, 12],
    [222, 118, 18],
    [242, 115, 11],
  ])
    drownedArch(picture, x, y, h);

  // Terraces of lime, each holding a pool that spills into the next.
  const rim = (x: number): number => 148 - 18 * Math.abs((x - 160) / 160) ** 1.6 + 4 * rough(x / 14, 0, 6);
  hill(picture, LIME, rim, 60, 5);
  for (const [x, y, rx, ry] of [
    [48, 146, 32, 6],
    [272, 144, 36, 7],
    [124, 160, 34, 6],
    [206, 161, 36, 6],
    [22, 166, 36, 7],
    [298, 167, 40, 8],
    [160, 174, 46, 7],
  ]) {
    // Three layers make a basin: a darker body set four pixels lower, a pale lip one pixel wide,
    // then the pool itself.
    ball(picture, LIME, x, y + 4, rx + 3, ry + 3, -0.16);
    ball(picture, ramp("fff8e4 ffffff"), x, y, rx + 1, ry + 1);
    paint(picture, POOL, [x - rx, y - ry, x + rx + 1, y + ry + 1], (px, py) => {
      // `out` is 0 in the middle and 1 at the lip. The base tone rises from 0.25 to 0.85 with it,
      // so the water looks shallow at the edge.
      const out = ((px - x) / rx) ** 2 + ((py - y) / ry) ** 2;
      return out > 1 ? null : 0.25 + 0.6 * out ** 2 + 0.3 * (noise(px / 7, py / 1.2, x) - 0.4);
    });
  }
  // Steam comes last, to veil the finished pools; the fifth column rises from the crater's mouth.
  for (const [x, y, h] of [
    [48, 144, 52],
    [272, 142, 58],
    [124, 158, 34],
    [206, 158, 38],
    [160, 45, 40],
  ])
    steam(picture, x, y, h, 0xffffff, random);
}

/** The youngest crater, an island of its own. */
function cone(picture: Picture, x: number, top: number, foot: number): void {
  paint(picture, BASALT, [x - 76, top, x + 77, foot], (px, py) => {
    const down = (py - top) / (foot - top);
    // Half the width runs from about 15 at the top to 73 at the foot, give or take 2.5, which the
    // bounds of 76 just hold. Each flank reads its own noise, so the outline is not symmetrical.
    const half = 15 + 58 * down ** 1.5 + 5 * (rough(py / 7, px < x ? 0 : 9, 12) - 0.5);
    const across = (px - x) / half;
    if (Math.abs(across) > 1) return null;
    // The dark mouth: four pixels deep in the middle, narrowing to nothing at either side.
    if (py < top + 4 * (1 - across * across)) return 0.12;
    return 0.55 - 0.42 * across + 0.5 * (rough(across * 7, py / 22, 4, 3) - 0.5);
  });
}

/** What is left of a gate above the water. */
function drownedArch(picture: Picture, x: number, y: number, h: number): void {
  paint(picture, LIME, [x - 8, y - h, x + 9, y], (px, py) => {
    const out = Math.hypot((px - x) / 8, (py - (y - h + 8)) / 8);
    // The passage is nine pixels wide between the legs, and a circle of about five pixels' radius
    // under the arch.
    const inside = Math.abs(px - x) < 5 && (py > y - h + 8 || out < 0.62);
    if (inside || (py < y - h + 8 && out > 1)) return null;
    return 0.62 - (px - x) / 22 + 0.35 * (noise(px / 2, py / 2, x) - 0.5);
  });
  for (let px = x - 10; px <= x + 10; px++) put(picture, px, y, 0xd8fff0);
}
