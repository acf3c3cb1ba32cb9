/** Ivel: the land at the bottom of the Well. A disc of daylight hangs far above, and something looks back. */
import type { RNG } from "../../../src/core/random";
import { hill, water } from "../land";
import { noise, rough } from "../noise";
import { ball, blend, clump, get, type Picture, paint, put, ramp, stroke, veil } from "../picture";

/**
 * The shaft, the stair and the beam take their centre and proportions from here. The box of the
 * daylight disc is written out as 23 by 10 and has to grow with rx and ry.
 */
const MOUTH = { x: 160, y: 20, rx: 22, ry: 9 };
const WALL = ramp("060410 0e0a20 1a1434 2c2450 48407c 7c78ac");
const GROUND = ramp("05040e 0c0c20 141c38 1c3850 2c6470 5ca8a0");

/**
 * The water covers the wall's lowest rows, the beam falls on the water, and the island and idol
 * then stand in front of the beam. The ground at the sides and the mushrooms come later still,
 * with the drifting motes over everything.
 */
export function ivel(picture: Picture, random: RNG): void {
  shaft(picture);
  stair(picture);
  for (const [x, y, r] of [
    [58, 80, 6],
    [262, 70, 7],
    [98, 100, 3],
    [226, 99, 4],
  ])
    eyes(picture, x, y, r);
  water(picture, 124, 180, 0x0c2848, undefined, 0.35);
  beam(picture);
  clump(
    picture,
    GROUND,
    [
      [160, 146, 16],
      [140, 149, 11],
      [181, 149, 12],
      [122, 152, 6],
      [200, 152, 7],
    ].map(([x, y, r]) => ({ x, y, r })),
    { foot: 152, texture: (x, y) => 0.5 * (rough(x / 4, y / 3, 2, 2) - 0.5) },
  );
  idol(picture, 160, 134);
  for (let x = 112; x < 209; x++) if (noise(x / 3, 0, 3) > 0.35) put(picture, x, 152, 0x5ce0d0);
  hill(picture, GROUND, (x) => 184 - 0.0019 * (x - 160) ** 2 + 5 * rough(x / 9, 0, 7), 46, 4);
  for (const [x, y, size, kind] of [
    [20, 152, 30, 0],
    [44, 164, 20, 1],
    [6, 168, 22, 1],
    [66, 174, 13, 0],
    [298, 150, 34, 1],
    [274, 164, 21, 0],
    [316, 168, 22, 0],
    [250, 175, 12, 1],
  ]) {
    mushroom(picture, x, y, size, kind);
  }
  for (let i = 0; i < 70; i++) {
    const x = random.int(0, picture.w - 1);
    const y = random.int(34, 170);
    veil(picture, x, y, random.pick([0x8cfff0, 0xff8ce8, 0xfff0c0]), random.float(0.4, 1));
  }
}

/** Rings of masonry, each nearer and darker, round the Well's mouth. */
function shaft(picture: Picture): void {
  paint(picture, WALL, [0, 0, picture.w, 126], (x, y) => {
    const dx = (x - MOUTH.x) / MOUTH.rx;
    const dy = (y - MOUTH.y) / MOUTH.ry;
    // Distance is measured in mouth radii, so 1 is the rim. Below the mouth it counts for 0.62,
    // which spreads the rings out there, as if one looked up at a slant.
    const far = Math.hypot(dx, dy * (dy > 0 ? 0.62 : 1));
    // The logarithm makes each ring about 1.17 times as far out as the last, so the courses seem
    // to come nearer. Clamping at 1 keeps the inside of the mouth in ring 0.
    const ring = Math.log(Math.max(1, far)) * 6.5;
    // The angle becomes 0 to 22, one unit for a stone, and odd rings are moved by half a stone so
    // that the joints don't line up.
    const turn = (Math.atan2(dy, dx) / Math.PI + 1) * 11 + (Math.floor(ring) % 2) * 0.5;
    const joint = ring % 1 < 0.13 || turn % 1 < 0.07 ? -0.2 : 0;
    // Rounding down gives a whole stone the same noise value, so it has one shade.
    const stone = 0.22 * (noise(Math.floor(turn) * 3.7, Math.floor(ring) * 2.3, 5) - 0.5);
    return 0.16 + 0.85 / far ** 0.85 + joint + stone + 0.12 * (noise(x / 3, y / 3, 2) - 0.5);
  });
  paint(picture, ramp("84b8e8 c4e8ff ffffff"), [MOUTH.x - 23, MOUTH.y - 10, MOUTH.x + 24, MOUTH.y + 11], (x, y) => {
    const far = Math.hypot((x - MOUTH.x) / MOUTH.rx, (y - MOUTH.y) / MOUTH.ry);
    return far > 1 ? null : 1.1 - 0.8 * far ** 2;
  });
}

/** Winds up the wall, broken in places. */
function stair(picture: Picture): void {
  for (let i = 0; i < 150; i++) {
    const turn = 0.55 + i / 14;
    // The spiral starts 7.2 mouth radii out and shrinks to about 1.3 at the last step, so it stops
    // just short of the rim.
    const far = 7.2 * Math.exp(-i / 88);
    const x = Math.round(MOUTH.x + far * MOUTH.rx * Math.cos(turn));
    // The 1.55 roughly undoes the 0.62 used for the wall below the mouth, since 1 / 0.62 is about
    // 1.6, so the steps keep to the slant of the rings.
    const y = Math.round(MOUTH.y + far * MOUTH.ry * (Math.sin(turn) > 0 ? 1.55 : 1) * Math.sin(turn));
    if (noise(i / 9, 0, 4) > 0.74 || y > 122) continue;
    const size = 1 + far * 0.55;
    for (let dx = 0; dx < size * 1.7; dx++)
      for (let dy = 0; dy < size * 0.6; dy++) {
        // The bounds are tested at the left, right and top. Downwards y is at most 122 and a step
        // is under three rows high.
        if (x + dx >= 0 && x + dx < picture.w && y + dy >= 0)
          put(picture, x + dx, y + dy, dy < 1 ? 0x7c78ac : 0x1a1434);
      }
  }
}

function eyes(picture: Picture, x: number, y: number, r: number): void {
  // The dark patch goes down first, so the eyes glow out of a hole in the masonry.
  for (let dy = -4 * r; dy <= 4 * r; dy++)
    for (let dx = -5 * r; dx <= 5 * r; dx++) {
      veil(picture, x + dx, y + dy, 0x05030c, 1.1 - Math.hypot(dx / (5 * r), dy / (4 * r)));
    }
  for (const side of [-1, 1]) {
    ball(picture, ramp("a0185c ff4c78 ffd0a0"), x + side * r * 1.3, y, r * 0.75, r * 0.42, 0.2);
    stroke(
      picture,
      Math.round(x + side * r * 1.3),
      Math.round(y - r * 0.35),
      Math.round(x + side * r * 1.3),
      Math.round(y + r * 0.3),
      0x1a0410,
    );
  }
}

function beam(picture: Picture): void {
  for (let y = MOUTH.y; y < 150; y++) {
    const half = MOUTH.rx * 0.8 + (y - MOUTH.y) * 0.26;
    for (let dx = -half; dx <= half; dx++) {
      const x = Math.round(MOUTH.x + dx);
      // Noise is read at dx / half, the share of the beam's width, so the streaks spread out with
      // the light instead of falling straight down.
      const dust = 0.6 + 0.7 * noise((dx / half) * 5, y / 60, 9);
      veil(picture, x, y, 0xb4e8ff, 0.42 * dust * (1 - Math.abs(dx) / half) ** 0.7 * (1 - (y - MOUTH.y) / 260));
    }
  }
}

/** The house emblem, far older than the house. */
function idol(picture: Picture, x: number, y: number): void {
  paint(picture, ramp("141428 2c3450 586c88 a0c0c8 e8fff8"), [x - 12, y - 32, x + 13, y], (px, py) => {
    // The stone widens from 6 to 11 to a side towards its foot, and the top three rows lose 2,
    // which shapes a cap.
    const half = 6 + (5 * (py - (y - 32))) / 32 - (py < y - 29 ? 2 : 0);
    if (Math.abs(px - x) > half) return null;
    return 0.6 - (0.4 * (px - x)) / half + 0.3 * (noise(px / 2, py / 2, 6) - 0.5);
  });
  for (let dy = -22; dy <= 22; dy++)
    for (let dx = -22; dx <= 22; dx++) {
      // Math.max is needed for the corners of the square: a negative number raised to 1.4 would
      // give NaN. The glow comes before the ball and the cross, which would be tinted by it
      // otherwise.
      veil(picture, x + dx, y - 20 + dy, 0x2affd8, 0.55 * Math.max(0, 1 - Math.hypot(dx, dy) / 22) ** 1.4);
    }
  ball(picture, ramp("0c4c54 2aa8a0 8cfff0"), x, y - 20, 6, 6, 0.1);
  for (const [dx, dy] of [
    [0, 1],
    [0, -1],
    [1, 0],
    [-1, 0],
  ])
    stroke(picture, x, y - 20, x + 3 * dx, y - 20 + 3 * dy, 0xffd23c);
  put(picture, x, y - 20, 0xfff8d0);
}

function mushroom(picture: Picture, x: number, y: number, size: number, kind: number): void {
  const glow = kind ? 0xff5cd0 : 0x3cf0d8;
  for (let dy = -size; dy <= size; dy++)
    for (let dx = -size; dx <= size; dx++) {
      veil(picture, x + dx, y - size + dy, glow, 0.4 * Math.max(0, 1 - Math.hypot(dx, dy) / size));
    }
  paint(picture, ramp("1c2444 405878 8cb0b8 e0fff0"), [x - size / 5, y - size, x + size / 5 + 1, y], (px, py) => {
    const half = size * (0.08 + 0.07 * ((py - (y - size)) / size) ** 3);
    return Math.abs(px - x) > half ? null : 0.75 - (0.4 * (px - x)) / half - (0.4 * (py - (y - size))) / size;
  });
  const cap = kind ? ramp("3c0c4c 84247c dc4cb0 ff9cdc ffe8f8") : ramp("083c54 0c7484 24c0b4 84f8dc f0fff8");
  // The cap's base sits at 0.82 of the height and the stem reaches the full height, so the cap,
  // painted second, hides the stem's end. With size 30 the base is 24.6 rows above y.
  const foot = y - size * 0.82;
  paint(picture, cap, [x - size * 0.5, foot - size * 0.45, x + size * 0.5 + 1, foot + 2], (px, py) => {
    const dx = (px - x) / (size * 0.5);
    const dy = (py - foot) / (size * 0.42);
    if (dx * dx + dy * dy > 1 || dy > 0.08) return null;
    const spot = noise(px / 2.6, py / 2.2, x) > 0.72 ? 0.35 : 0;
    return 0.5 - 0.3 * dx - 0.45 * (dy + 0.5) + spot;
  });
  for (let dx = -size * 0.42; dx < size * 0.42; dx += 2) {
    const px = Math.round(x + dx);
    const py = Math.round(foot + 1);
    // The pixel is read before it is mixed, so x is tested first: the mushroom at x 6 with size 22
    // reaches past the left edge.
    if (px >= 0 && px < picture.w) put(picture, px, py, blend(get(picture, px, py), glow, 0.8));
  }
}
