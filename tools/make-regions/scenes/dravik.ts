/** Dravik: a fjord in the long night, with northern lights over the forge on its shore. */
import type { RNG } from "../../../src/core/random";
import { house, pine } from "../growth";
import { hill, mountain, sky, stars, water } from "../land";
import { noise, rough } from "../noise";
import { ball, blend, type Picture, paint, ramp, stroke, veil } from "../picture";

const CLIFF = ramp("0a1028 141e40 223058 3c5078 6c88a4");
const SNOW = ramp("3c5484 6488b0 a4c8dc e4fbf4");
const NEEDLES = ramp("060c1c 0c1a30 142c40 244850");

/**
 * Sky, stars, northern lights and mountains must precede `water`, which mirrors them. The shore,
 * houses and boat come after it and have no reflection; `fire` lays its own glow on the water.
 */
export function dravik(picture: Picture, random: RNG): void {
  sky(picture, ramp("080a24 0e1438 182450 24406c 34688c"), 112);
  stars(picture, random, 150, 90, 0xf0f8ff);
  lights(picture, 40, 0x40f0a0, 0x58a8f0, 1);
  lights(picture, 62, 0x70f8c8, 0xb060e0, 2);
  for (const [x, top, half] of [
    [118, 74, 50],
    [198, 70, 54],
    [158, 82, 40],
  ]) {
    mountain(picture, ramp("1c2c54 2c4870 44688c 6c98a8"), SNOW, { x, top, half, snow: 0.7 }, 112, x);
  }
  for (const [x, top, half] of [
    [10, 14, 104],
    [306, 8, 112],
    [74, 52, 52],
    [250, 48, 58],
  ]) {
    // The base at 116 lies below the waterline at 112, so the water cuts the mountains off
    // cleanly.
    mountain(picture, CLIFF, SNOW, { x, top, half, snow: 0.42 }, 116, x + 3);
  }
  water(picture, 112, 180, 0x0c1c40, undefined, 0.3);

  // The land is a lens between two parabolas: this crest falls away from x = 152 while the lower
  // edge rises. They meet 34 to 37 pixels to either side, well inside the painted bounds.
  const shore = (x: number): number => 126 + 0.011 * (x - 152) ** 2 - 3 * rough(x / 8, 0, 4);
  paint(picture, ramp("0c1428 1a2840 305064 7ca4b4 d4f0ec"), [84, 112, 226, 152], (x, y) => {
    const crest = shore(x);
    if (y < crest || y > 146 - 0.006 * (x - 152) ** 2) return null;
    return y < crest + 3 ? 0.95 : 0.55 - (y - crest) / 30 + 0.3 * (noise(x / 3, y / 2, 6) - 0.5);
  });
  const look = {
    wall: ramp("1c1830 3c2c40 684444 946450"),
    roof: ramp("283c60 5880a0 a8d0dc e8fcf8"),
    window: 0xffb848,
  };
  house(picture, look, 112, 131, 26, 19);
  house(picture, look, 168, 131, 24, 18);
  // The hall is drawn last, overlapping the inner ends of both smaller houses. Its middle is x =
  // 153, where `fire` puts the door.
  house(picture, look, 134, 134, 38, 30);
  fire(picture, 153, 134);
  boat(picture, 214, 158);
  // Frames the view in the corners only: at x = 160 the crest is at 181 or lower, below the
  // picture, but at x = 0 it reaches about 150 or higher.
  hill(
    picture,
    ramp("060a18 0c1428 14243c 2c4c60"),
    (x) => 186 - 0.0014 * (x - 160) ** 2 - 5 * rough(x / 7, 0, 9),
    30,
    3,
  );
  for (const [x, y, size] of [
    [10, 160, 60],
    [34, 170, 48],
    [56, 178, 36],
    [312, 158, 66],
    [288, 170, 50],
    [264, 179, 34],
  ]) {
    pine(picture, NEEDLES, x, y, size, x);
  }
}

/** A curtain of light that hangs from a winding line. */
function lights(picture: Picture, height: number, low: number, high: number, seed: number): void {
  for (let x = 0; x < picture.w; x++) {
    // Each column hangs from its own foot, which wavers slowly with x; length and strength vary on
    // finer scales and give the curtain its folds.
    const foot = height + 22 * (rough(x / 70, 0, seed, 2) - 0.5) + 9 * Math.sin(x / 31 + seed);
    const length = 26 + 26 * noise(x / 5, 1, seed);
    const strength = 0.35 + 0.65 * noise(x / 17, 2, seed);
    for (let up = 0; up < length; up++) {
      const y = Math.round(foot - up);
      // Further steps only go higher, so nothing more of this column can show.
      if (y < 0) break;
      // The light swells over the lowest four pixels and then thins to nothing at the top: two
      // pixels up a column of 40 it has 0.475 of its strength.
      const fade = Math.min(1, up / 4) * (1 - up / length) * strength;
      veil(picture, x, y, blend(low, high, up / length), 0.85 * fade);
    }
  }
}

/** The forge's open door, and its light on snow and water. */
function fire(picture: Picture, x: number, y: number): void {
  for (let py = y - 30; py < y + 40; py++) {
    for (let px = x - 50; px <= x + 50; px++) {
      // The glow reaches 26 pixels up but 38 down, across the snow and onto the water. It is held
      // at 0 before the power below, since a negative number to the power of 1.5 is NaN.
      const near = 1 - Math.hypot((px - x) / 50, (py - y) / (py < y ? 26 : 38));
      veil(picture, px, py, 0xff7830, 0.6 * Math.max(0, near) ** 1.5);
    }
  }
  // Painted after the glow, which would otherwise tint the door.
  paint(picture, ramp("a02c20 f06428 ffb040 fff0a0"), [x - 6, y - 13, x + 7, y], (px, py) =>
    py < y - 7 && Math.hypot(px - x, py - (y - 7)) > 6 ? null : 1.1 - Math.hypot((px - x) / 8, (py - y) / 14),
  );
}

function boat(picture: Picture, x: number, y: number): void {
  paint(picture, ramp("140c18 3c2428 7c4c38 b87c4c"), [x - 22, y - 10, x + 23, y + 5], (px, py) => {
    const across = (px - x) / 22;
    // The fourth power keeps the rail nearly level amidships and sweeps it up nine pixels at both
    // ends; the keel rises by six.
    const rail = y - 1 - 9 * across ** 4;
    return py < rail || py > y + 4 - 6 * across ** 2 ? null : py < rail + 1 ? 1 : 0.5 - 0.3 * across;
  });
  stroke(picture, x, y - 1, x, y - 28, 0x7c4c38);
  paint(picture, ramp("782838 b84040 f0d8b8 fff4dc"), [x - 12, y - 26, x + 13, y - 8], (px, py) => {
    // The sail bulges from 10 pixels on either side at its top and bottom to 12 halfway.
    const belly = 10 + 2 * Math.sin(((py - y + 26) / 18) * Math.PI);
    if (Math.abs(px - x) > belly) return null;
    // Stripes four pixels wide; adding 20 keeps the number positive across the whole sail.
    return ((px - x + 20) >> 2) % 2 ? 0.2 : 0.85;
  });
  // A knob on the right-hand end of the hull, exactly where the rail finishes its rise.
  ball(picture, ramp("7c4c38 e0a868"), x + 22, y - 10, 2, 2);
}
