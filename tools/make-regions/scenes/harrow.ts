/** Harrow: ploughed fields between hedges on an autumn night, when the sower and the reaper walk. */
import type { RNG } from "../../../src/core/random";
import { house } from "../growth";
import { haze, hill, sky, stars } from "../land";
import { noise, rough } from "../noise";
import { ball, box, clump, type Picture, paint, put, ramp, stroke, veil } from "../picture";

/**
 * Shared by the glow in the sky and the disc painted over it, so both move together. The box round
 * the disc is written as 37 and 38, and a larger r needs those raised too.
 */
const MOON = { x: 160, y: 62, r: 36 };
const EARTH = ramp("1c1028 381c30 5c3038 84483c b87048 e8a05c");
const HEDGE = ramp("140c20 2c1c2c 543028 8c4c28 c47c30 f0b850");
const SHADOW = 0x140c24;

export function harrow(picture: Picture, random: RNG): void {
  sky(picture, ramp("140c30 2c1848 502858 843c58 bc6050 f09c58"), 112, { x: MOON.x, y: MOON.y, r: 0, glow: 52 });
  stars(picture, random, 90, 60, 0xffe8c0);
  paint(picture, ramp("c47c44 f0b45c ffdc88 fff4c8"), [MOON.x - 37, MOON.y - 37, MOON.x + 38, MOON.y + 38], (x, y) => {
    const far = Math.hypot(x - MOON.x, y - MOON.y) / MOON.r;
    if (far > 1) return null;
    const sea = rough(x / 15, y / 13, 11, 3) > 0.56 ? -0.28 : 0;
    // The disc stays bright well out from the centre and dims near the rim: 0.92 in the middle,
    // about 0.88 halfway and 0.62 at the edge, less 0.28 in the dark patches.
    return 0.92 - 0.3 * far ** 3 + sea;
  });
  for (const [x, y, w] of [
    [70, 54, 90],
    [236, 78, 110],
    [150, 88, 70],
  ])
    streak(picture, x, y, w);

  // One curve serves both the hill and the feet of the two giants, so they stay on the ground if
  // it changes. It is highest near x 160, in front of the moon, and the figures are painted after
  // the moon to stand out against it.
  const moor = (x: number): number => 102 - 8 * Math.cos((x - 160) / 58) + 3 * rough(x / 20, 0, 4);
  hill(picture, ramp("1c1430 30203c 4c3040"), moor, 34, 3);
  sower(picture, 138, Math.round(moor(138)) + 1);
  reaper(picture, 184, Math.round(moor(184)) + 1);
  haze(picture, 94, 122, 0xd8845c, 0.45, 6);

  field(picture, 112, 136, 160, 0.9);
  house(
    picture,
    { wall: ramp("281828 483038 785048 a87858"), roof: ramp("1c1024 341c30 583040"), window: 0xffd060 },
    56,
    126,
    24,
    20,
  );
  // The window takes the darkest colour of the wall, so this house looks unlit beside its
  // neighbour.
  house(
    picture,
    { wall: ramp("401c28 682c30 984438"), roof: ramp("1c1024 341c30 583040"), window: 0x401c28 },
    80,
    126,
    20,
    26,
  );
  hedge(picture, 130, 5, random);
  field(picture, 134, 181, 150, 2.2);
  hedge(picture, 176, 11, random);
  scarecrow(picture, 232, 168);
  for (const [x, y, r] of [
    [262, 166, 6],
    [274, 170, 8],
    [250, 172, 5],
    [40, 168, 7],
    [54, 172, 6],
    [296, 164, 5],
  ])
    pumpkin(picture, x, y, r);
  bareTree(picture, 18, 172, 76, -1.45, random);
  bareTree(picture, 306, 170, 66, -1.7, random);
}

function streak(picture: Picture, x: number, y: number, w: number): void {
  // The loop starts at -w / 2, where the root is exactly zero, and stops short of w / 2. Any wider
  // and the root would be of a negative number and give NaN.
  for (let dx = -w / 2; dx < w / 2; dx++) {
    const thick = 4 * Math.sqrt(1 - ((2 * dx) / w) ** 2) * noise(dx / 9, 0, x);
    for (let dy = 0; dy < thick; dy++) veil(picture, Math.round(x + dx), y + dy, 0x3c1c44, 0.75);
  }
}

/** Furrows that run towards one point behind the moor. */
function field(picture: Picture, top: number, bottom: number, vanishing: number, wide: number): void {
  paint(picture, EARTH, [0, top, picture.w, bottom], (x, y) => {
    if (y < top + 4 * rough(x / 26, 0, top)) return null;
    // The 14 puts the meeting point of the furrows 14 rows above the field and keeps the divisor
    // below from reaching zero. With wide at 2.2 a furrow is about 5.4 pixels across at the top
    // row and 23 at y 180.
    const down = (y - top + 14) / 40;
    const furrow = ((x - vanishing) / (down * wide * 7)) % 1;
    // The remainder keeps the sign of its left side, so left of the vanishing point -0.3 has to
    // become 0.7. Without this the shaded half of the furrows would be missing there.
    const across = furrow < 0 ? furrow + 1 : furrow;
    return (
      0.28 +
      0.5 * Math.sin(Math.PI * across) ** 2 * (across < 0.5 ? 1 : 0.55) +
      0.2 * (noise(x / 2, y, 5) - 0.5) -
      (y - top) / 260
    );
  });
}

function hedge(picture: Picture, y: number, size: number, random: RNG): void {
  const lumps = [];
  for (let x = -size; x < picture.w + size; x += size * 0.8) {
    if (Math.abs(x - 160) < size * 2.4) continue; // the gate
    // The hedge hangs lower towards the sides, by about 10 rows at x 0. Lumps skipped for the gate
    // draw no random numbers, so a change to its width also changes the rest of the hedge and what
    // is painted later.
    lumps.push({ x, y: y + 0.0004 * (x - 160) ** 2 + random.float(-1, 1), r: size * random.float(0.7, 1.1) });
  }
  clump(picture, HEDGE, lumps, { texture: (px, py) => 0.55 * (noise(px / 1.6, py / 1.4, y) - 0.5), brightness: -0.08 });
}

/** Taller than any house: a hat, a sack, and an arm that throws seed like sparks. */
function sower(picture: Picture, x: number, y: number): void {
  cloak(picture, x, y, 42, 8);
  ball(picture, [SHADOW], x, y - 43, 4, 4);
  box(picture, x - 9, y - 47, 19, 2, SHADOW);
  box(picture, x - 4, y - 51, 9, 4, SHADOW);
  for (const thick of [0, 1]) stroke(picture, x - 3, y - 34 + thick, x - 18, y - 28 + thick, SHADOW);
  // Seeds start two pixels beyond the hand and fall along a parabola: the last, at i 14, is 24
  // pixels further left and about 18 rows lower.
  for (let i = 0; i < 15; i++)
    put(
      picture,
      x - 20 - Math.round(i * 1.7),
      y - 28 + Math.round(0.09 * i * i + 5 * (noise(i, 0, 2) - 0.5)),
      0xfff0a0,
    );
}

/** His brother, bent, with the scythe. */
function reaper(picture: Picture, x: number, y: number): void {
  cloak(picture, x, y, 40, 9);
  ball(picture, [SHADOW], x - 2, y - 41, 5, 5);
  for (const thick of [0, 1]) stroke(picture, x + 15 + thick, y, x + 10 + thick, y - 58, SHADOW);
  for (let i = 0; i < 26; i++) {
    // The offset of 4 keeps the sine above zero for the whole run, so the blade has no gap. It is
    // thickest at i 12, with 3.6, and thins to about 1 at the point.
    const blade = 3.6 * Math.sin((Math.PI * (i + 4)) / 32);
    for (let down = 0; down < blade; down++)
      put(picture, x + 11 - i, y - 58 + Math.round(0.022 * i * i) + down, SHADOW);
  }
  stroke(picture, x + 3, y - 32, x + 13, y - 28, SHADOW);
}

function cloak(picture: Picture, x: number, y: number, height: number, half: number): void {
  paint(picture, [SHADOW], [x - half - 4, y - height, x + half + 5, y], (px, py) => {
    const down = (py - (y - height)) / height;
    // The cloak is 3 to a side at the shoulders and half + 1 at the hem. The noise is multiplied
    // by down, so just the lower part is ragged.
    return Math.abs(px - x) > 3 + (half - 2) * down ** 1.4 + 2 * noise(py / 4, px < x ? 0 : 5, x) * down ? null : 0;
  });
}

function scarecrow(picture: Picture, x: number, y: number): void {
  box(picture, x, y - 36, 2, 36, 0x5c3428);
  for (const thick of [0, 1, 2, 3])
    stroke(picture, x - 15, y - 24 + thick, x + 16, y - 27 + thick, thick ? 0x5c3450 : 0x8c4c54);
  paint(
    picture,
    ramp("34203c 5c3450 8c4c54"),
    [x - 9, y - 28, x + 11, y - 8],
    (px, py) => 0.8 - (px - x + 9) / 26 - 0.3 * noise(px / 2, py / 2, 3),
  );
  ball(picture, ramp("a86430 e0a450 ffd880"), x + 0.5, y - 33, 5, 5);
  for (const eye of [-2, 2]) box(picture, x + eye, y - 34, 1, 2, SHADOW);
  box(picture, x - 7, y - 38, 16, 2, 0x34203c);
  box(picture, x - 3, y - 43, 8, 5, 0x34203c);
  for (const hand of [-16, 14])
    for (let i = 0; i < 4; i++) stroke(picture, x + hand + 1, y - 26, x + hand + i, y - 22 + (i & 1), 0xe0a450);
}

function pumpkin(picture: Picture, x: number, y: number, r: number): void {
  // The middle rib comes last so that it lies over the two at the sides.
  for (const side of [-0.55, 0.55, 0])
    ball(picture, ramp("5c2028 a84428 e87c30 ffb458"), x + side * r, y, r * 0.62, r * 0.72);
  box(picture, x, Math.round(y - r * 0.72) - 2, 1, 3, 0x3c4c30);
}

/**
 * A branch draws itself and then calls itself for two more from its end point. Length shrinks to
 * at most about three quarters each time, which is what ends the recursion. The left branch is
 * finished, twigs and all, before the right one draws its random numbers.
 */
function bareTree(picture: Picture, x: number, y: number, length: number, turn: number, random: RNG, thick = 5): void {
  const steps = length * 0.42;
  let px = x;
  let py = y;
  let bend = turn;
  for (let i = 0; i < steps; i++) {
    bend += random.float(-0.09, 0.09);
    px += Math.cos(bend);
    py += Math.sin(bend);
    // A branch tapers to 0.6 of its thickness, the same share its children start with, so the
    // joints don't show a step.
    const half = (thick * (1 - (0.4 * i) / steps)) / 2;
    for (let dx = -half; dx <= half; dx++)
      put(picture, Math.round(px + dx), Math.round(py), dx < -half + 1 && half > 1 ? 0x683c3c : SHADOW);
  }
  // The check comes after the drawing, so the shortest twigs are still painted.
  if (length < 9) return;
  for (const side of [-0.55, 0.5])
    bareTree(
      picture,
      px,
      py,
      length * random.float(0.6, 0.74),
      bend + side * random.float(0.7, 1.2),
      random,
      thick * 0.6,
    );
}
