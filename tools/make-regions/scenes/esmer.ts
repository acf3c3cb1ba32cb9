/** Esmer: a temple that the rain forest has taken back, with a market at its feet. */
import type { RNG } from "../../../src/core/random";
import { strew } from "../growth";
import { haze, hill, sky } from "../land";
import { noise, rough } from "../noise";
import { ball, box, clump, type Picture, paint, put, ramp, stroke } from "../picture";

const CANOPY = ramp("0c2c30 12443c 1e6444 3c8c48 74b450 c0d868");
const FAR = ramp("3c8c7c 60ac88 94c890 ccdc9c");
const STONE = ramp("343c3c 5c6450 8c8c64 c0b07c ecd8a0");
const BARK = ramp("1c1c28 3c2c30 68483c 9c7048");

/**
 * Layers go down from back to front, so each haze tints just what is already painted behind it.
 * The calls share one random generator, so adding or moving a draw changes the scenery that comes
 * after it. The middle is written as 160, which fits a picture 320 wide.
 */
export function esmer(picture: Picture, random: RNG): void {
  sky(picture, ramp("2c9ca0 58b8a0 94d4a0 d4e8a4 fff0b4 fffcdc"), 116, { x: 160, y: 40, r: 0, glow: 70 });
  forest(picture, FAR, 84, 9, random);
  haze(picture, 60, 108, 0xf4f0b8, 0.75, 2);
  forest(picture, ramp("1c5c54 2c7c5c 50a068 8cc078 c8d888"), 102, 12, random);
  haze(picture, 82, 124, 0xdcecac, 0.45, 7);
  temple(picture, 160, 138, random);
  hill(
    picture,
    ramp("14403c 1e5c40 3c8448 70ac50 b4d060"),
    (x) => 133 + 5 * rough(x / 15, 0, 3) - 0.0006 * (x - 160) ** 2,
    54,
    5,
  );
  // The path is about 9 pixels to a side at y 136 and gains 0.95 a row, which makes about 50 at y
  // 179 before the noise. Each edge reads its own noise, so they don't mirror each other. The
  // flowers strewn later stay more than 60 from the middle, clear of it.
  paint(picture, ramp("7c6038 ac8848 dcb868 f8e094"), [0, 136, picture.w, picture.h], (x, y) => {
    const half = 9 + (y - 136) * 0.95 + 3 * noise(y / 3, x < 160 ? 0 : 4, 8);
    return Math.abs(x - 160) > half ? null : 0.7 - (y - 136) / 120 + 0.4 * (noise(x / 5, y / 2, 9) - 0.5);
  });
  for (const [x, y, cloth] of [
    [108, 158, 0],
    [212, 158, 1],
    [84, 172, 2],
    [236, 172, 3],
  ])
    stall(picture, x, y, cloth, random);
  strew(
    picture,
    ramp("ff5c8c ffb03c fff08c f070e0"),
    random,
    150,
    [0, 146, picture.w - 1, 179],
    (x) => Math.abs(x - 160) > 60,
  );
  for (const [x, size] of [
    [14, 1],
    [300, 1.1],
    [52, 0.66],
    [266, 0.62],
  ])
    giant(picture, x, size, random);
}

function forest(picture: Picture, leaves: readonly number[], line: number, r: number, random: RNG): void {
  for (let x = -r; x < picture.w + r; x += r * 0.9) {
    // The squared term lifts the tree line towards the sides: at x 0 it takes off 0.0005 * 160 **
    // 2, or 12.8 rows, which leaves a dip in the middle for the temple.
    const y = line + random.float(-r, r * 0.4) - 0.0005 * (x - 160) ** 2;
    const lumps = [0, 1, 2].map((k) => ({
      x: x + (k - 1) * r * 0.7,
      y: y + (k === 1 ? -r * 0.4 : r * 0.2),
      r: r * random.float(0.75, 1.1),
    }));
    // This dark block fills the 44 rows under the crowns before they are painted, so the layer
    // behind doesn't show through below the lumps.
    paint(picture, leaves, [x - r, y, x + r, y + 44], (px, py) => 0.25 + 0.3 * (noise(px / 3, py / 3, 1) - 0.5));
    clump(picture, leaves, lumps, { texture: (px, py) => 0.3 * (noise(px / 1.8, py / 1.5, 3) - 0.5) });
  }
}

/** Steps of stone, a stair up the middle, a house of the gods on top, and green over all of it. */
function temple(picture: Picture, x: number, foot: number, random: RNG): void {
  const steps = 6;
  for (let k = 0; k < steps; k++) {
    // Half-widths run from 78 down to 25.5 over the six steps. The house on top takes 17 to a
    // side, so a seventh step, at 15, would be too narrow to carry it.
    const half = 78 - 10.5 * k;
    const top = foot - 13 * (k + 1);
    paint(picture, STONE, [x - half, top, x + half, top + 13], (px, py) => {
      // Rows 5 and 11 of a step are joints, and upright joints come every 11 pixels, moved by 5
      // below the first course so that the blocks are staggered.
      const joint = (py - top) % 6 === 5 || (px + (py - top > 5 ? 5 : 0)) % 11 === 0 ? -0.16 : 0;
      const ledge = py < top + 2 ? 0.3 : 0;
      return 0.62 - 0.34 * ((px - x) / half) + ledge + joint + 0.3 * (noise(px / 4, py / 4, k) - 0.5);
    });
  }
  const roof = foot - 13 * steps;
  paint(picture, STONE, [x - 17, roof - 17, x + 18, roof], (px, py) => {
    if (Math.abs(px - x) < 5 && py > roof - 12) return 0;
    return (py < roof - 14 ? 0.9 : 0.6) - 0.02 * (px - x);
  });
  paint(picture, STONE, [x - 10, roof, x + 11, foot], (px, py) =>
    Math.abs(px - x) > 8 ? 0.95 - (px > x ? 0.4 : 0) : (py - roof) % 3 === 0 ? 0.25 : 0.78,
  );
  ball(picture, ramp("0c7c74 2ac8a8 b0ffe0"), x, roof - 21, 4, 4, 0.1);
  for (let i = 0; i < 46; i++) {
    const k = random.int(0, steps - 1);
    const side = random.pick([-1, 1]);
    // The range starts at 14 to keep the vines off the stair, which takes about 10 to a side, and
    // ends at the edge of step k, so that each vine hangs from a ledge.
    const px = Math.round(x + side * random.float(14, 78 - 10.5 * k));
    const py = foot - 13 * (k + 1);
    const length = random.int(3, 16);
    for (let down = 0; down < length; down++)
      put(picture, px + Math.round(Math.sin(down / 3 + i)), py + down, down % 3 ? 0x3c8c48 : 0x74b450);
    if (i % 3 === 0) ball(picture, CANOPY, px, py, random.float(3, 6), random.float(2, 4), 0.1);
  }
}

function stall(picture: Picture, x: number, y: number, cloth: number, random: RNG): void {
  const colour = [0xe84c5c, 0xf8a02c, 0x8c5cd8, 0x2c9cc8][cloth];
  for (const post of [-12, 12]) stroke(picture, x + post, y - 14, x + post, y, 0x5c4030);
  for (let row = 0; row < 7; row++) {
    const half = 10 + row;
    // Stripes are four pixels wide: dx 0 to 3 shifts down to 10, which is even and cream, and dx 4
    // gives 11 and the cloth colour.
    for (let dx = -half; dx <= half; dx++) put(picture, x + dx, y - 20 + row, ((dx + 40) >> 2) % 2 ? colour : 0xfff0d0);
  }
  box(picture, x - 12, y - 6, 25, 6, 0x7c5438);
  for (let i = -10; i < 11; i += 4) {
    ball(
      picture,
      ramp(
        random.pick(["a83c1c f07830 ffb860", "a87c14 f0c430 fff08c", "7c1c3c d83c5c ff9c9c", "1c6c3c 4cb05c b0ec84"]),
      ),
      x + i,
      y - 7,
      2,
      2,
    );
  }
}

/** A tree so tall that its crown leaves the picture. */
function giant(picture: Picture, x: number, size: number, random: RNG): void {
  const foot = 120 + 56 * size;
  paint(picture, BARK, [x - 24 * size, 0, x + 24 * size, foot], (px, py) => {
    // The trunk is 8 * size to a side and flares over the last 34 rows: 17 rows up it is 11.25 *
    // size, at the foot 21 * size. Math.max stops the square from widening the trunk again higher
    // up. The box of 24 * size has to hold the flare and the noise.
    const half = size * (8 + 13 * Math.max(0, 1 - (foot - py) / 34) ** 2) + 1.5 * noise(py / 6, 0, x);
    if (Math.abs(px - x) > half) return null;
    return 0.52 - (0.42 * (px - x)) / half + 0.5 * (noise(px / 1.6, py / 15, x) - 0.5);
  });
  const lumps = Array.from({ length: 11 }, () => ({
    x: x + random.float(-46, 46) * size,
    y: random.float(-6, 32) * size,
    r: random.float(13, 22) * size,
  }));
  clump(picture, CANOPY, lumps, { texture: (px, py) => 0.4 * (noise(px / 1.8, py / 1.5, 6) - 0.5), brightness: -0.06 });
  for (let i = 0; i < 5; i++) {
    const vine = Math.round(x + random.float(-40, 40) * size);
    const length = random.int(30, 62) * size;
    for (let y = 20 * size; y < length; y++)
      put(picture, vine + Math.round(1.5 * Math.sin(y / 9)), y, y % 4 ? 0x1e6444 : 0x74b450);
  }
}
