/** Brenn: a town of craftsmen under high mountains, in the last sun. */
import type { RNG } from "../../../src/core/random";
import { house, pine } from "../growth";
import { haze, hill, mountain, sky, steam } from "../land";
import { rough } from "../noise";
import { ball, box, type Picture, paint, ramp, stroke } from "../picture";

const ROCK = ramp("2c2850 463c6c 6a5484 9c7090 d09890 f4c49c");
const FAR_ROCK = ramp("6a5c94 8c74a4 b48eac d8aab0 f2c8b4");
const SNOW = ramp("7878b4 a49cc8 dcbccc fbe0d0 fff6e4");
const SLATE = ramp("283050 3c4870 586c94 84a0b8");
const TILES = ramp("5c2438 88343c b8503c e48448");
const STONE = ramp("5c5070 887490 bc9c9c ecccac");
const NEEDLES = ramp("14243c 1e3c4c 2e5c58 508868");

/**
 * Works from the far range to the near pines. Each haze must follow the range it softens and
 * precede the next, because it veils whatever is already painted.
 */
export function brenn(picture: Picture, random: RNG): void {
  sky(picture, ramp("4c4c98 7c64ac b47cac ec9ca0 ffc898 ffeec0"), 120, { x: 70, y: 78, r: 9, glow: 34 });
  for (const [x, top, half] of [
    [30, 58, 70],
    [118, 46, 74],
    [214, 52, 70],
    [300, 44, 80],
  ]) {
    // The peak's x doubles as its seed, so each gets its own outline and folds.
    mountain(picture, FAR_ROCK, SNOW, { x, top, half, snow: 0.5 }, 128, x);
  }
  haze(picture, 84, 130, 0xf8c0a4, 0.7, 5);
  for (const [x, top, half] of [
    [262, 26, 96],
    [44, 36, 92],
    [164, 12, 104],
  ]) {
    mountain(picture, ROCK, SNOW, { x, top, half, snow: 0.55 }, 136, x + 1);
  }
  haze(picture, 100, 140, 0xd89ca4, 0.5, 8);

  // Returns the crest of one terrace as a function, used both to paint the ground and to set
  // houses on it. `foot` is also the noise seed, so the rows differ in their bumps.
  const terrace = (foot: number, rise: number) => (x: number) =>
    foot - rise * Math.cos((x - 160) / 74) + 3 * rough(x / 12, 0, foot);
  const ground = ramp("2c3450 3c5058 587460 849c68 bcc47c");
  for (const [row, foot, size, count] of [
    [0, 122, 13, 9],
    [1, 136, 16, 8],
    [2, 152, 20, 6],
  ]) {
    const crest = terrace(foot, 12 - 4 * row);
    hill(picture, ground, crest, 40, foot);
    for (let i = 0; i < count; i++) {
      // Centres the row on x = 160: with nine houses of size 13, the first stands at about 85 and
      // the fifth at 160, before the jitter of up to two pixels.
      const x = Math.round(160 + (i - (count - 1) / 2) * size * 1.45 + random.float(-2, 2));
      const w = Math.round(size * random.float(0.95, 1.2));
      const h = Math.round(size * random.float(0.95, 1.3));
      // Four pixels below the crest, so that a house is sunk into the slope and does not hover
      // where the ground falls away beside its middle.
      const y = Math.round(crest(x)) + 4;
      house(
        picture,
        { wall: STONE, roof: (i + row) % 3 ? SLATE : TILES, window: 0xffd870, beam: 0x4c3850 },
        x - w / 2,
        y,
        w,
        h,
      );
      // Every second house smokes. The chimney draws from `random` too, so this choice affects the
      // sizes of the houses that follow.
      if ((i + row) % 2) chimney(picture, Math.round(x + w / 4), y - h, random);
    }
  }
  forge(picture, 160, 160);
  // A dark foreground that dips in the middle: at x = 160 its crest is no higher than row 170,
  // clear of the forge's foot at 160, while at the left edge it climbs to 158 or above.
  hill(
    picture,
    ramp("1c2440 28384c 3c5454 5c7858"),
    (x) => 166 + 9 * Math.cos((x - 160) / 60) - 5 * rough(x / 9, 0, 2),
    26,
    4,
  );
  for (const [x, y, size] of [
    [14, 168, 62],
    [38, 174, 46],
    [62, 172, 34],
    [308, 170, 66],
    [284, 176, 48],
    [258, 173, 32],
    [0, 180, 50],
    [320, 182, 44],
  ]) {
    pine(picture, NEEDLES, x, y, size, x);
  }
}

/**
 * `y` is the ridge of the roof: the box begins two rows above it and reaches into the roof, so no
 * gap shows.
 */
function chimney(picture: Picture, x: number, y: number, random: RNG): void {
  box(picture, x, y - 2, 3, 6, 0x5c4860);
  steam(picture, x + 1, y - 3, random.int(20, 34), 0xfff0e0, random, 0.6);
}

/** The smiths' hall, open to the front, with its fire and its wheel. */
function forge(picture: Picture, x: number, y: number): void {
  house(picture, { wall: STONE, roof: TILES, window: 0x4c3850 }, x - 22, y, 44, 32);
  paint(picture, ramp("5c1c2c a83428 f07030 ffc050 fff0a8"), [x - 9, y - 14, x + 10, y], (px, py) => {
    // Above y - 5 the opening is a half circle of radius 9; below that it is straight. The fire is
    // brightest at the middle of the floor and darkens with distance from there.
    const arch = Math.hypot((px - x) / 9, (py - (y - 5)) / 9);
    return py < y - 5 && arch > 1 ? null : 1.05 - Math.hypot((px - x) / 10, (py - y) / 13);
  });
  const wheel = { x: x + 32, y: y - 9 };
  // The smaller disc leaves a rim three pixels wide, and the spokes end one pixel beyond it, like
  // paddles.
  ball(picture, ramp("2c2438 4c3444 704c48"), wheel.x, wheel.y, 11, 11);
  ball(picture, ramp("3c5068 587890"), wheel.x, wheel.y, 8, 8);
  for (let k = 0; k < 8; k++) {
    const turn = (k * Math.PI) / 4 + 0.2;
    stroke(picture, wheel.x, wheel.y, wheel.x + 12 * Math.cos(turn), wheel.y + 12 * Math.sin(turn), 0x9c6c50);
  }
}
