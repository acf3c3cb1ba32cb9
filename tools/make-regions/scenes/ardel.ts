/** Ardel: meadows and an old village, in the morning. */
import type { RNG } from "../../../src/core/random";
import { house, strew, tree } from "../growth";
import { cloud, hill, sky } from "../land";
import { noise, rough } from "../noise";
import { ball, get, type Picture, paint, ramp, stroke } from "../picture";

const MEADOW = ramp("1f5a3c 2f7a44 4a9c48 76bc50 a8d65c d6ec84");
const LEAVES = ramp("173f34 215c3c 337c40 559c46 86bc50 bcd86a");
const BARK = ramp("36283a 5a3c38 84583e b0804c");

/**
 * Paints from back to front, each layer covering the last. Clouds, flowers and trees share
 * `random` in that order, so a change to one moves those after it.
 */
export function ardel(picture: Picture, random: RNG): void {
  sky(picture, ramp("3f86d8 5ba4e8 84c2f2 b2def6 def2f2 fff6d8"), 112, { x: 214, y: 44, r: 11, glow: 26 });
  const white = ramp("9cc0e6 c4dcf2 e8f3fb ffffff");
  for (const [x, y, w] of [
    [58, 42, 84],
    [128, 27, 46],
    [286, 58, 78],
    [8, 74, 60],
    [170, 70, 52],
  ]) {
    cloud(picture, white, x, y, w, random);
  }
  // This crest never lies below row 92 and the ground fills everything under it, so no gap opens
  // beneath the sky, which ends at 112.
  hill(picture, ramp("5a8cc0 74a6cc 94c0d4"), (x) => 92 - 16 * rough(x / 60, 0, 3), 60, 1);
  hill(picture, ramp("3c8478 58a080 80bc8a a8d49a"), (x) => 100 - 14 * rough(x / 48, 0, 8), 46, 2);
  // A knoll for the village: the crest lies between 101 and 106 at x = 160 but sinks to about 119
  // or lower at the left edge.
  const near = (x: number): number => 110 - 9 * Math.cos((x - 160) / 46) + 5 * rough(x / 30, 0, 5);
  hill(picture, MEADOW, near, 92, 3);

  const roof = ramp("6c2a34 9c3c38 c85a40 ec8c54");
  const thatch = ramp("7a5428 a87c38 d2a84c f0d07a");
  const plaster = ramp("a88a78 d2b896 f0dfb8 fff6dc");
  const look = { wall: plaster, window: 0x4a5a8c, beam: 0x7a5240 };
  // The front houses, from y = 112 on, come last and overlap those behind. The fifth number
  // chooses thatch over tiles.
  for (const [x, y, w, h, straw] of [
    [124, 106, 15, 14, 0],
    [181, 106, 16, 14, 1],
    [141, 103, 13, 16, 1],
    [165, 104, 15, 16, 0],
    [108, 112, 17, 16, 1],
    [194, 113, 18, 17, 0],
    [133, 114, 18, 17, 0],
    [170, 116, 19, 18, 1],
  ]) {
    house(picture, { ...look, roof: straw ? thatch : roof }, x, y, w, h);
  }
  windmill(picture, 156, 102);

  // The path winds from the village down to whoever looks.
  const path = ramp("a8834c d0ac68 eed08c fbe8b4");
  paint(picture, path, [0, 112, picture.w, picture.h], (x, y) => {
    const down = (y - 112) / (picture.h - 112);
    const middle = 158 + 26 * Math.sin(down * 5.2) * (0.25 + down);
    // Half the path's width grows from 1.5 at the village to about 13 at the bottom; halfway down
    // it is about 5.5. The noise then nibbles up to two pixels off either edge.
    const half = 1.5 + 12 * down ** 1.6;
    const off = Math.abs(x - middle) - half + 2 * noise(x / 3, y / 2, 4);
    return off > 0 ? null : 0.62 - (0.3 * (x - middle)) / half + 0.3 * (noise(x / 3, y / 1.4, 6) - 0.5);
  });
  // Needs the path in place, since `isGreen` reads the finished pixels to keep flowers off it. The
  // trees must wait until afterwards: their leaves are green too and would pass the test.
  strew(picture, ramp("ffffff ffe26a ff8a9c f0f4ff"), random, 260, [0, 126, picture.w, picture.h - 1], (x, y) =>
    isGreen(picture, x, y),
  );
  for (const [x, y, size] of [
    [92, 114, 22],
    [222, 113, 24],
    [238, 118, 20],
    [70, 118, 26],
    [40, 132, 44],
    [286, 134, 50],
    [8, 140, 54],
    [314, 150, 58],
  ]) {
    tree(picture, LEAVES, BARK, x, y, size, random);
  }
}

/**
 * Green must outweigh red. That holds for every colour of `MEADOW` and for none of the path's.
 */
function isGreen(picture: Picture, x: number, y: number): boolean {
  const colour = get(picture, x, y);
  return ((colour >> 8) & 255) > ((colour >> 16) & 255);
}

function windmill(picture: Picture, x: number, y: number): void {
  paint(picture, ramp("8c7468 c4a88c ecd8b4 fff4dc"), [x - 6, y - 30, x + 7, y], (px, py) => {
    // The tower widens from 3.4 on either side under the cap to 5.8 at its foot.
    const half = 3.4 + (2.4 * (py - (y - 30))) / 30;
    return Math.abs(px - x) > half ? null : 0.6 - (0.4 * (px - x)) / half;
  });
  ball(picture, ramp("5c2832 8c3838 b85040 dc7c50"), x, y - 30, 5, 4);
  // Four sails a quarter turn apart, tilted by 0.35 radians so that they don't stand upright. They
  // come after the cap and so pass in front of it.
  for (const turn of [0.35, 0.35 + Math.PI / 2, 0.35 + Math.PI, 0.35 + 1.5 * Math.PI]) {
    const tip = { x: x + 17 * Math.cos(turn), y: y - 28 + 17 * Math.sin(turn) };
    for (const side of [0, 1, 2]) {
      // Shifts the line at right angles to the sail, 1.2 pixels per step: side 0 is the brown
      // spar, 1 and 2 the pale cloth beside it.
      const dx = side * Math.sin(turn) * 1.2;
      const dy = -side * Math.cos(turn) * 1.2;
      stroke(
        picture,
        x + 5 * Math.cos(turn) + dx,
        y - 28 + 5 * Math.sin(turn) + dy,
        tip.x + dx,
        tip.y + dy,
        side ? 0xfffaea : 0x7a5240,
      );
    }
  }
}
