/** Faro: a harbour between beaches, with the three old lighthouses, at nightfall. */
import type { RNG } from "../../../src/core/random";
import { house } from "../growth";
import { cloud, haze, hill, sky, stars, water } from "../land";
import { noise, rough } from "../noise";
import { ball, box, clump, type Picture, paint, put, ramp, stroke, veil } from "../picture";

const ROCK = ramp("1c2444 343c5c 5c5870 947c84 d4a894");
const SAND = ramp("7c4c5c ac7464 dca474 f8d094 fff0bc");
const WHITE = ramp("6c6c9c a89cb8 e4ccc8 fff4e0");
const BAND = ramp("5c1c3c 9c2c40 dc5048 ff8c68");

/**
 * The order matters here. The far islets and their towers stand before the water is laid from row
 * 108 down, and the sun's path lies on the water before the near rock covers part of it.
 */
export function faro(picture: Picture, random: RNG): void {
  sky(picture, ramp("1c2464 34388c 6450a4 a868a8 f08c8c ffc48c fff0b8"), 108, { x: 160, y: 104, r: 12, glow: 34 });
  stars(picture, random, 70, 50, 0xfff4e0);
  for (const [x, y, w] of [
    [52, 62, 74],
    [262, 50, 88],
    [120, 80, 50],
    [310, 84, 60],
  ]) {
    cloud(picture, ramp("5c4890 9c64a0 e48890 ffc09c"), x, y, w, random);
  }
  for (const [x, r] of [
    [72, 16],
    [240, 20],
  ])
    islet(picture, x, 108, r);
  // A turn near zero throws the beam to the right and one near Math.PI to the left, so the two far
  // lights face each other. Both of these dip: 100 pixels out, the first is about 14 rows lower.
  lighthouse(picture, 72, 98, 0.5, -0.14);
  lighthouse(picture, 240, 95, 0.62, Math.PI + 0.12);
  haze(picture, 90, 112, 0xffb494, 0.4, 4);
  water(picture, 108, 180, 0x2c5c9c, undefined, 0.34);
  sunPath(picture, 160, 108);

  clump(
    picture,
    ROCK,
    [
      [160, 142, 22],
      [134, 146, 14],
      [187, 147, 16],
      [116, 150, 9],
      [206, 151, 10],
    ].map(([x, y, r]) => ({ x, y, r })),
    { foot: 150, texture: (x, y) => 0.6 * (rough(x / 5, y / 4, 2, 3) - 0.5) },
  );
  // A broken line of foam along row 150, the foot given to the rock above. If the rock moves, this
  // row and the range of x must move with it.
  for (let x = 104; x < 219; x++) if (noise(x / 4, 0, 3) > 0.3) put(picture, x, 150, 0xfff4e0);
  const cottage = { wall: WHITE, roof: BAND, window: 0xffd870 };
  house(picture, cottage, 172, 134, 18, 14);
  lighthouse(picture, 156, 128, 1.2, 0.16);

  // In the middle the sand starts at 182, under the last row of a picture 180 high, and at x 0 it
  // climbs to about 128. That leaves two beaches with open water between them.
  hill(picture, SAND, (x) => 182 - 0.0021 * (x - 160) ** 2 + 3 * rough(x / 11, 0, 6), 50, 7);
  for (const [x, y, size] of [
    [92, 138, 0.8],
    [246, 143, 1],
  ])
    boat(picture, x, y, size);
  for (const [x, y, h, lean] of [
    [16, 160, 62, 14],
    [34, 166, 44, 12],
    [304, 158, 66, -16],
    [288, 168, 42, -10],
  ]) {
    palm(picture, x, y, h, lean, random);
  }
}

function islet(picture: Picture, x: number, y: number, r: number): void {
  // Lumps shrink away from the middle: with r 16 the outermost at -1.5 gets 0.27 * 16, about 4.3,
  // and the one at -0.3 about 12.4. An offset beyond 2.14 would make the radius negative. Odd
  // lumps gain a pixel, which breaks the symmetry.
  const lumps = [-1.5, -0.9, -0.3, 0.3, 0.8, 1.4].map((across, i) => ({
    x: x + across * r,
    y: y + 2,
    r: r * (0.9 - 0.42 * Math.abs(across)) + (i & 1),
  }));
  clump(picture, ROCK, lumps, { foot: y, texture: (px, py) => 0.5 * (rough(px / 3, py / 3, 4, 2) - 0.5) });
}

/** Red and white, with the lamp lit; the beam points where `turn` says. */
function lighthouse(picture: Picture, x: number, y: number, size: number, turn: number): void {
  const height = 72 * size;
  const top = y - height;
  // The beam comes first so that the tower and lamp cover its root. Sine is negated because rows
  // count downwards, so a positive turn points up. Steps of 0.7 across are finer than a pixel and
  // leave no holes in a slanted beam, though some pixels are veiled twice.
  for (let far = 4; far < 190; far++) {
    const half = 1 + far * 0.085;
    for (let across = -half; across <= half; across += 0.7) {
      const px = Math.round(x + far * Math.cos(turn) - across * Math.sin(turn));
      const py = Math.round(top + far * Math.sin(turn) * -1 + across * Math.cos(turn));
      veil(picture, px, py, 0xfff4b8, 0.34 * (1 - far / 190) * (1 - (across / half) ** 2));
    }
  }
  paint(picture, WHITE, [x - 10 * size, top + 5 * size, x + 10 * size + 1, y], (px, py) => {
    const half = size * (5 + (4 * (py - top)) / height);
    return Math.abs(px - x) > half ? null : 0.66 - (0.5 * (px - x)) / half;
  });
  for (const band of [0.24, 0.56]) {
    paint(
      picture,
      BAND,
      [x - 10 * size, top + band * height, x + 10 * size + 1, top + (band + 0.16) * height],
      (px, py) => {
        // The same taper as the white tower, from 5 * size at the lamp to 9 * size at the foot.
        // Change both together, or the bands will stick out or fall short.
        const half = size * (5 + (4 * (py - top)) / height);
        return Math.abs(px - x) > half ? null : 0.66 - (0.5 * (px - x)) / half;
      },
    );
  }
  const wide = Math.round(7 * size);
  box(picture, x - wide, Math.round(top + 5 * size), 2 * wide + 1, Math.max(1, Math.round(2 * size)), 0x342c50);
  ball(picture, ramp("ffc050 fff0a0 ffffff"), x, top, 4.2 * size, 4.6 * size, 0.2);
  ball(picture, BAND, x, top - 4.6 * size, 5 * size, 2.8 * size);
  stroke(picture, x, Math.round(top - 7 * size), x, Math.round(top - 10 * size), 0x342c50);
}

function sunPath(picture: Picture, x: number, shore: number): void {
  for (let y = shore; y < picture.h; y++) {
    const half = 9 + (y - shore) * 0.7;
    for (let dx = -half; dx <= half; dx++) {
      const px = Math.round(x + dx);
      // Noise is stretched nine times along x and hardly at all along y, so the glints come out as
      // flat dashes. They fade to nothing at the edge of the path.
      if (noise(px / 9, y / 1.1, 5) > 0.5) veil(picture, px, y, 0xffe0a0, 0.8 * (1 - Math.abs(dx) / half));
    }
  }
}

function boat(picture: Picture, x: number, y: number, size: number): void {
  const wood = ramp("3c1c34 7c3840 bc6048 f0a06c");
  paint(picture, wood, [x - 16 * size, y - 5 * size, x + 17 * size, y + 4 * size], (px, py) => {
    const across = (px - x) / (16 * size);
    // The deck line rises by 4 * size towards both ends, while the keel stays nearly flat and
    // turns up sharply near them, since the fourth power is small until across nears 1.
    if (py < y - 4 * size * across ** 2 - 1 || py > y + 3 * size - 5 * size * across ** 4) return null;
    return 0.6 - 0.3 * across + (py < y + 1 - 4 * size * across ** 2 ? 0.3 : 0);
  });
  stroke(picture, x, y, x, Math.round(y - 26 * size), 0x5c3044);
  paint(picture, WHITE, [x - 1, y - 25 * size, x + 14 * size, y - 4 * size], (px, py) =>
    px <= x || px - x > (py - (y - 25 * size)) * 0.62 ? null : 0.9 - (px - x) / (22 * size),
  );
}

function palm(picture: Picture, x: number, y: number, h: number, lean: number, random: RNG): void {
  const crown = { x: x + lean, y: y - h };
  for (let up = 0; up <= h; up++) {
    // The power bends the trunk mostly near the top: halfway up it has made about a third of its
    // lean. The height h must not be zero, as it divides here.
    const px = Math.round(x + lean * (up / h) ** 1.6);
    const wide = up < 5 ? 3 : 2;
    for (let dx = 0; dx < wide; dx++) put(picture, px + dx, y - up, up % 4 === 0 ? 0x2c1c3c : dx ? 0x5c3444 : 0x9c5c50);
  }
  for (let k = 0; k < 9; k++) {
    // Nine fronds fan from almost level right, through straight up at k 4, to almost level left.
    const turn = -Math.PI * (0.02 + (0.96 * k) / 8) + random.float(-0.08, 0.08);
    const length = h * random.float(0.38, 0.5);
    for (let far = 0; far < length; far++) {
      const px = crown.x + far * Math.cos(turn);
      // The droop grows with the square of the distance and reaches 0.75 * length at the tip. A
      // frond that starts straight up climbs 0.7 * length, so its tip ends just below the crown.
      const py = crown.y + far * Math.sin(turn) * 0.7 + (far / length) ** 2 * length * 0.75;
      const blade = 3.4 * Math.sin((Math.PI * (far + 2)) / (length + 2));
      for (let down = 0; down < blade; down++)
        put(picture, Math.round(px), Math.round(py + down), down < 1 ? 0x64a068 : k % 2 ? 0x1c4450 : 0x2c6458);
    }
  }
}
