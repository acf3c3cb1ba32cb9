/** What rings, whistles and beats time. */
import {
  BASE,
  CREAM,
  DEEP,
  GOLD,
  glossy,
  INK,
  LIGHT,
  matte,
  metal,
  ROPE,
  SHADOW,
  SHINE,
  WHITE,
  WOOD,
} from "../paint/materials";
import { mirrored } from "../paint/outline";
import { bands } from "../paint/patterns";
import type { Recipe } from "./recipe";

/**
 * Builds the plain and the banded bell from one drawing. Without bands the pattern is undefined
 * and the metal stays bare; the second colour then shows only in the clapper.
 */
const bell =
  (banded: boolean): Recipe =>
  (art, { main, second }) => {
    const pattern = banded ? bands(matte(second), [1, 3]) : undefined;
    // Only the right-hand profile is given, from 2 wide at the top to 9 at the mouth.
    art.turned(metal(main), "2,-7 ~4,-6 ~5.2,0 ~7,4 9,6", { tilt: 0.22, pattern });
    art.tube(metal(main), "-1.8,-9 ~0,-10.6 1.8,-9", 1);
    art.ball(glossy(second), 0, 8.5, 2.2);
  };

const jingle: Recipe = (art, { main, second }) => {
  art.ball(metal(main), 0, 2, 8.4, 8);
  // The slit is a dark line with a light one right under it, which gives it a lip.
  art.stroke("-7,2 7,2");
  art.stroke("-7,3 7,3", LIGHT);
  art.stroke("0,4 0,8");
  art.dot(INK, "-1,8 0,8", DEEP);
  art.twice(() => art.raised(matte(second), "0,-7 ~4,-11 ~8,-9 ~5,-5.6", 2));
};

const gong: Recipe = (art, { main }) => {
  art.tube(WOOD, "-9,-8 9,-8", 1.5);
  art.disc(metal(main), 0, 2, 8, 8, (u, v) => {
    // Three zones by distance from the middle. The rim, beyond 0.74, is light at the upper left
    // and dark at the lower right. The boss, within 0.34, shines on its upper left half. The rest
    // is plain: at u and v -0.6 the distance is 0.85, so that spot is light.
    const far = Math.hypot(u, v);
    return far > 0.74 ? (u + v < 0 ? LIGHT : SHADOW) : far < 0.34 && u + v < 0 ? SHINE : BASE;
  });
  // Short cords across the gap between the pole at y -8 and the gong's edge.
  for (const x of [-5, 4]) art.stroke(`${x},-7 ${x},-5`, BASE, ROPE);
};

/** Pipes under a roof; the breeze plays them. */
const windChime: Recipe = (art, { main, second }) => {
  art.tube(ROPE, "0,-12 0,-8", 0.8);
  // Pipes start at y 0, so the second number is also the y where each one ends.
  for (const [x, length] of [
    [-7, 7],
    [-0.5, 11],
    [6, 5],
  ] as const) {
    art.tube(ROPE, `${x},-4 ${x},-1`, 0.6);
    art.tube(metal(main), `${x},0 ${x},${length}`, 1.9);
  }
  // Painted after the cords, whose upper ends at y -4 disappear under the roof.
  art.raised(matte(second), mirrored("~0,-10 ~6,-7.6 11,-2.6 ~0,-1.6"), 4);
  art.tone("-5,-6 -4,-7 -3,-7");
};

/** A ship's bell that brings the sea along. */
const surfBell: Recipe = (art, { main, second }) => {
  art.tube(WOOD, "-8,-10.4 8,-10.4", 1.3);
  art.turned(GOLD, "2.4,-8.6 ~4.6,-7 ~5.4,-2 7.6,2.4", { tilt: 0.22 });
  const wave = glossy(main);
  // Painted over the bell: the crests rise to y 1.4 and wash over its mouth at y 2.4.
  art.raised(wave, "-11,9 ~-10,4 ~-6,1.4 ~-3,4 ~-5,5.6 ~-1,6 ~1,2.4 ~5,1.4 ~7.4,4 ~5,5.4 ~8,7 11,9 ~0,11.4", 3);
  art.dot(matte(second), "-8,3 -7,2 -6,2 2,2 3,1 4,1 -4,8 3,8", SHINE);
};

const clearBell: Recipe = (art, { main, second }) => {
  art.tube(GOLD, "0,-12 0,-6", 1.5);
  art.ball(GOLD, 0, -11.4, 2);
  art.raised(glossy(main), mirrored("~0,-7 ~4.4,-6 ~5.4,0 ~9,6.4 ~0,8.4"), 6);
  art.stroke("-3,-3 -5,5", SHINE);
  art.stroke("1,-4 2,6", LIGHT);
  art.ball(GOLD, 0, 9, 2);
  art.spark("-11,-2 -11,2 -12,0 11,-2 11,2 12,0", matte(second), LIGHT);
};

/**
 * Drawn upright and turned as a whole, so holes and rings only need a place along y.
 */
const flute: Recipe = (art, { main }) =>
  art.at({ turn: 45 }, () => {
    art.tube(glossy(main), "0,-12.6,2 0,12.6,2.2");
    for (const y of [-4, 0, 4, 8]) art.disc(INK, 0, y, 1, 1, DEEP, { inlaid: true });
    for (const y of [-9, 11]) art.tube(GOLD, `-2.4,${y} 2.4,${y}`, 1.1);
  });

/** The war flute: wide at the end, with ribbons. */
const fifeWithRibbons: Recipe = (art, { main, second }) => {
  // Both ribbons start from one point beside the gold band. They stay outside the turned part, so
  // their coordinates are those of the picture, and come first so that the pipe lies over their
  // ends.
  art.tube(matte(second), "-2,-2 ~-5,-6 -9,-5", 1.1);
  art.tube(matte(second), "-2,-2 ~-4,-8 -8,-10", 1.1);
  art.at({ turn: 45 }, () => {
    // The radius goes from 1.9 to 4.6, most of it below y 4. The dark disc at the end then opens
    // the mouth.
    art.tube(glossy(main), "0,-12,1.9 0,4,2.2 0,9,4 0,11.4,4.6");
    art.disc(INK, 0, 12.4, 3.2, 1.7, DEEP, { inlaid: true });
    for (const y of [-7, -3.4, 3]) art.disc(INK, 0, y, 1, 1, DEEP, { inlaid: true });
    art.tube(GOLD, "-2.4,-.2 2.4,-.2", 1.1);
  });
};

const ocarina: Recipe = (art, { main }) => {
  art.raised(glossy(main), "~-9,1 ~-5,-5 ~2,-5 6,-10 10,-8 ~8,-2 ~9,3 ~3,8 ~-5,7", 7);
  art.dot(INK, "-4,-1 -3,-1 0,-2 1,-2 -3,3 -2,3 1,3 2,3", DEEP);
  art.glint(-7, -1, 1);
  art.tube(GOLD, "5,-5 9,-3", 0.9);
};

const panPipes: Recipe = (art, { main, second }) => {
  for (let i = 0; i < 5; i++)
    art.tube(glossy(i % 2 ? second : main), `${-7 + i * 3.5},-7 ${-7 + i * 3.5},${9 - i * 2.6}`, 1.9);
  art.tube(ROPE, "-9,-3 9,-3", 1.2);
};

const whistle: Recipe = (art, { main, second }) => {
  art.tube(matte(second), "-8,-2 ~-11,-8 ~-4,-11 -2,-7", 0.9);
  art.raised(metal(main), "-4,-5 10.6,-5 10.6,0 5,0 ~4,7 ~-2,9 ~-8,6 ~-9,0 ~-7,-4", 3);
  art.flat(INK, "3,-4 6.4,-4 5.4,-1 3,-1", DEEP);
  art.disc(INK, -2.4, 2.6, 2.4, 2.4, SHADOW);
  art.glint(-6, -1, 2);
};

const drum: Recipe = (art, { main, second }) => {
  art.turned(matte(main), "8.6,-3 7.4,7", { tilt: 0.3, top: CREAM });
  // The strokes lean inwards by one unit, from -6 to -5 and from 5 to 4, as the shell narrows
  // towards the bottom.
  for (const x of [-6, -2, 2, 5]) art.stroke(`${x},1 ${x + (x < 0 ? 1 : -1)},8`, LIGHT, matte(second));
  art.tube(GOLD, "-8,-1 ~0,1.4 8,-1", 0.8, { inlaid: true });
  art.tube(WOOD, "0,-6,.9 9,-11,1.2");
};

const callingHorn: Recipe = (art, { main, second }) => {
  art.tube(glossy(main), "-10,-5,1.1 ~-8,3,2 ~-1,6.6,3 ~5,3,4 6.4,-3,4.8", 1, {
    // Two gold rings, at 0.25 to 0.35 and 0.57 to 0.67 of the length. Elsewhere the result is
    // false and the horn keeps its own material.
    pattern: (along) => (Math.abs(along - 0.3) < 0.05 || Math.abs(along - 0.62) < 0.05) && GOLD,
  });
  art.disc(GOLD, 6.4, -5, 5.4, 3.2, LIGHT);
  // Smaller than the gold disc around the same middle, which leaves a gold rim.
  art.disc(INK, 6.4, -5, 3.6, 1.8, DEEP, { inlaid: true });
  art.ball(glossy(second), -10, -6, 1.7);
};

const metronome: Recipe = (art, { main, second }) => {
  art.raised(matte(main), mirrored("4,-10 8,9"), 3);
  art.flat(CREAM, mirrored("2.6,-7 4,4"), LIGHT);
  art.tube(INK, "0,4 4,-8", 0.6, { inlaid: true });
  // The weight sits on the rod, which is near x 2.7 at this height. Whoever moves the rod has to
  // move the weight.
  art.ball(glossy(second), 3, -4, 1.9);
  art.raised(GOLD, mirrored("8.6,7 9,10"), 1.5);
};

const harp: Recipe = (art, { main, second }) => {
  // The strings go first, so that the frame and the slanting arm lie over them.
  for (const x of [-3, 0, 3]) art.tube(WHITE, `${x},-6 ${x},6`, 0.5);
  art.tube(metal(main), "-7,9,2.2 ~-7,-3,1.8 ~-4,-10,1.6 ~3,-7,1.6 8,-10,1.2");
  art.tube(metal(main), "-7,9,2.2 7,-7,1.6", 1, { joined: true });
  art.ball(glossy(second), -6, 8, 2);
};

/**
 * A list holds several looks for one name, a single recipe just one. The fife has a name of its
 * own and isn't among the flutes.
 */
export const INSTRUMENTS = {
  bell: [bell(false), bell(true), jingle, gong],
  "wind-chime": windChime,
  "surf-bell": surfBell,
  "clear-bell": clearBell,
  flute: [flute, ocarina, panPipes],
  fife: fifeWithRibbons,
  whistle,
  drum,
  horncall: callingHorn,
  metronome,
  harp,
};
