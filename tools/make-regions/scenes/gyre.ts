/** Gyre: a fair that camps in the desert, under the whirl from which strange toys fall. */
import type { RNG } from "../../../src/core/random";
import { haze, hill, sky } from "../land";
import { noise, rough } from "../noise";
import { ball, blend, box, type Picture, paint, put, ramp, stroke, veil } from "../picture";

const DUNE = ramp("7c3048 a84c48 d87848 f4a858 ffd484 fff0b4");
const FAR_DUNE = ramp("a85874 d07c78 f0a484 ffcc9c");
const MESA = ramp("5c2c5c 8c4468 bc646c e8947c ffc498");

/**
 * Tents with a lower foot count as nearer and are painted later, so the back pair at 142 goes
 * first and the small ones at 156 last. Moving a tent in depth means moving its call as well.
 */
export function gyre(picture: Picture, random: RNG): void {
  sky(picture, ramp("3c2c7c 6c3c94 ac509c e4708c ffa080 ffd49c"), 126);
  whirl(picture, 160, 46);
  for (const [x, top, half] of [
    [28, 76, 30],
    [76, 90, 18],
    [258, 84, 20],
    [302, 70, 34],
  ])
    mesa(picture, x, top, half, 120);
  haze(picture, 96, 124, 0xffc8a0, 0.5, 4);
  hill(picture, FAR_DUNE, (x) => 114 + 5 * Math.sin(x / 26) + 4 * rough(x / 30, 0, 3), 34, 2, 0.12);
  for (const [x, y, size] of [
    [62, 120, 0.8],
    [98, 124, 0.62],
    [226, 124, 0.66],
    [262, 121, 0.9],
  ])
    windmill(picture, x, y, size);
  dunes(picture);
  tent(picture, 122, 142, 20, 0x2c9cb0);
  tent(picture, 200, 142, 21, 0x8c4cc0);
  tent(picture, 160, 150, 34, 0xdc3c54);
  tent(picture, 84, 156, 16, 0xf0a028);
  tent(picture, 238, 156, 17, 0x3c78d0);
  // The wires are tied to the tents by plain numbers. The peaks work out at rows 134, 104 and 133
  // for the tents at x 84, 160 and 238, so a tent that is moved or resized needs new ends here.
  lanterns(picture, 84, 132, 160, 106);
  lanterns(picture, 160, 106, 238, 131);
  // Math.abs folds the upper half of the circle down, so toys hang from row 54 downwards, beneath
  // the whirl's centre. The 0.62 flattens their spread, as the whirl itself is flattened.
  for (let i = 0; i < 26; i++) {
    const turn = random.float(0, 2 * Math.PI);
    const far = random.float(6, 92);
    toy(
      picture,
      Math.round(160 + far * Math.cos(turn)),
      Math.round(54 + 0.62 * far * Math.abs(Math.sin(turn)) + 14 * random.next()),
      i,
    );
  }
  for (let i = 0; i < 9; i++) toy(picture, random.int(20, 300), random.int(160, 176), i);
}

/** Arms of light wound round a dark middle. */
function whirl(picture: Picture, cx: number, cy: number): void {
  const glow = ramp("1c1048 34207c 6c48c8 4ca8e8 9cf0f0 ffffff");
  for (let y = 0; y < 118; y++) {
    for (let x = 0; x < picture.w; x++) {
      const dx = (x - cx) / 104;
      const dy = (y - cy) / 42;
      const far = Math.hypot(dx, dy);
      if (far > 1) continue;
      // The angle is multiplied by a whole number, 3, so the pattern has three arms and joins
      // without a seam where atan2 jumps from Math.PI to -Math.PI. The term in far winds the arms,
      // and arm stays between 0 and 1.
      const arm = 0.5 + 0.5 * Math.sin(3 * Math.atan2(dy, dx) + 13 * far ** 0.6 + 1.4 * noise(x / 14, y / 9, 3));
      const light = far < 0.13 ? 0 : 0.18 + 0.75 * arm ** 1.6 * (1.15 - far);
      const step = Math.min(glow.length - 1, Math.round(light * (glow.length - 1)));
      // Opacity fades to zero at the rim, so the whirl melts into the sky. Inside 0.2 the added 1
      // makes it solid; without that the sky could show through the dark middle.
      veil(picture, x, y, glow[step], Math.min(1, 1.6 * (1 - far) * (0.35 + 0.9 * arm) + (far < 0.2 ? 1 : 0)));
    }
  }
}

function mesa(picture: Picture, x: number, top: number, half: number, foot: number): void {
  paint(picture, MESA, [x - 2 * half, top, x + 2 * half, foot], (px, py) => {
    const down = (py - top) / (foot - top);
    const reach = half * (0.8 + 0.5 * down ** 2.4) + 2.5 * (noise(py / 2.5, px < x ? 0 : 3, x) - 0.5);
    if (Math.abs(px - x) > reach) return null;
    // Bands are counted from the top of the picture and not from the mesa, so the dark layer, four
    // rows in twelve, runs at the same height through the whole range.
    const layer = Math.floor(py / 4) % 3 === 0 ? -0.14 : 0.04;
    return (py < top + 2 ? 0.95 : 0.6 - (0.42 * (px - x)) / half) + layer + 0.35 * (noise(px / 2, py / 14, x) - 0.5);
  });
}

/** Each lies before the last, bright where it faces the sun, with the wind's ripples on it. */
function dunes(picture: Picture): void {
  for (const [foot, rise, width, shift] of [
    [132, 5, 34, 0],
    [150, 7, 52, 1.9],
    [168, 8, 70, 4.1],
  ]) {
    const crest = (x: number): number => foot - rise * Math.sin(x / width + shift) - 2 * rough(x / 40, 0, foot);
    paint(picture, DUNE, [0, foot - rise - 3, picture.w, picture.h], (x, y) => {
      const down = y - crest(x);
      if (down < 0) return null;
      // Rows count downwards, so this is positive where the crest climbs to the right, and such
      // slopes are darkened. Slopes that fall to the right are lit.
      const faces = crest(x - 4) - crest(x + 4);
      const ripple = Math.sin(down * 1.5 + 9 * rough(x / 30, y / 50, 8, 2)) > 0.75 ? 0.12 : 0;
      return (down < 1 ? 0.95 : 0.68 - down / 60) - 0.16 * faces + ripple;
    });
  }
}

function windmill(picture: Picture, x: number, y: number, size: number): void {
  const hub = { x, y: y - 34 * size };
  for (const side of [-1, 1]) stroke(picture, Math.round(x + 7 * size * side), y, hub.x, Math.round(hub.y), 0x5c2c48);
  for (const up of [0.3, 0.6])
    stroke(
      picture,
      Math.round(x - 7 * size * (1 - up)),
      Math.round(y - 34 * size * up),
      Math.round(x + 7 * size * (1 - up)),
      Math.round(y - 34 * size * up),
      0x5c2c48,
    );
  for (let k = 0; k < 6; k++) {
    const turn = (k * Math.PI) / 3 + x;
    // Each blade is a fan of strokes. Their tips lie 13 * size * 0.07 apart, under a pixel at
    // these sizes, so the blade looks filled.
    for (let spread = 0; spread < 0.42; spread += 0.07) {
      const tip = { x: hub.x + 13 * size * Math.cos(turn + spread), y: hub.y + 13 * size * Math.sin(turn + spread) };
      stroke(picture, hub.x, Math.round(hub.y), Math.round(tip.x), Math.round(tip.y), k % 2 ? 0xfff0d0 : 0xe85c5c);
    }
  }
  ball(picture, ramp("5c2c48 bc646c"), hub.x, hub.y, 2 * size, 2 * size);
}

/** A round tent in stripes, with a pennant. */
function tent(picture: Picture, x: number, y: number, half: number, colour: number): void {
  const wall = Math.round(half * 0.5);
  const peak = y - Math.round(half * 1.35);
  // Here paint serves just to walk the box: the callback puts its own blended pixel and returns
  // null, so the one-entry ramp gives no colour.
  paint(picture, [0], [x - half - 2, peak, x + half + 3, y], (px, py) => {
    const onRoof = py < y - wall;
    const down = (py - peak) / (y - wall - peak);
    // The roof widens to half + 2 and so overhangs the wall. The added 0.6 keeps reach above zero
    // at the peak, where the middle column would otherwise divide zero by zero.
    const reach = onRoof ? (half + 2) * down ** 1.5 + 0.6 : half;
    const across = (px - x) / reach;
    if (Math.abs(across) > 1) return null;
    // Arcsine turns the flat position into an angle round the tent, so nine equal stripes look
    // narrower towards the sides. It needs the test above, as it gives NaN beyond 1.
    const striped = Math.floor((Math.asin(across) / Math.PI + 0.5) * 9) % 2 ? colour : 0xfff0d8;
    const shadow = Math.max(0, 0.18 + 0.42 * across) + (py === y - wall ? 0.3 : 0);
    put(picture, px, py, blend(striped, 0x74305c, Math.round(5 * shadow) / 5));
    return null;
  });
  const door = Math.max(2, Math.round(half / 6));
  box(picture, x - door, y - wall + 2, 2 * door + 1, wall - 2, 0x34183c);
  stroke(picture, x, peak, x, peak - 7, 0x5c2c48);
  for (let i = 0; i < 5; i++) stroke(picture, x + 1 + i, peak - 7 + (i >> 1), x + 1 + i, peak - 4 - (i >> 1), colour);
}

function lanterns(picture: Picture, x0: number, y0: number, x1: number, y1: number): void {
  // Ends must be given from left to right: with x1 below x0 nothing is drawn, and equal ends would
  // divide by zero. The wire sags 12 rows at its middle.
  for (let x = x0; x <= x1; x++) {
    const along = (x - x0) / (x1 - x0);
    const y = Math.round(y0 + (y1 - y0) * along + 12 * Math.sin(Math.PI * along));
    put(picture, x, y, 0x5c2c48);
    if (x % 9 === 0) ball(picture, ramp("ffb040 fff0a0"), x, y + 2, 1.5, 1.5, 0.3);
  }
}

function toy(picture: Picture, x: number, y: number, kind: number): void {
  // Colour repeats every four kinds and shape every three, so a running index goes through twelve
  // different toys before one comes again.
  const colours = ramp(
    ["8c2c4c ec4c64 ffb0a8", "1c6c7c 34c0b8 c0fff0", "9c6414 f8bc34 fff4a0", "4c3ca0 8c78f0 dcd4ff"][kind % 4],
  );
  if (kind % 3 === 0) ball(picture, colours, x, y, 2.5, 2.5);
  else if (kind % 3 === 1)
    paint(picture, colours, [x - 2, y - 2, x + 2, y + 2], (px, py) => (px < x ? 0.9 : 0.5) - (py > y ? 0.3 : 0));
  else
    for (const turn of [0, 1, 2, 3])
      stroke(picture, x, y, x + [0, 3, 0, -3][turn], y + [-3, 0, 3, 0][turn], colours[1 + (turn & 1)]);
}
