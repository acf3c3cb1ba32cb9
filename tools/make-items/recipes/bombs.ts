/** Sparkorbs: round bombs with a face, a paler belly and a short fuse. Every kind is one of the family. */
import {
  BASE,
  BONE,
  DEEP,
  FERN,
  GOLD,
  glossy,
  type Hex,
  INK,
  IRON,
  LEAF,
  LIGHT,
  matte,
  ROPE,
  SHINE,
  WHITE,
} from "../paint/materials";
import { mirrored } from "../paint/outline";
import type { Painter } from "../paint/painter";
import { EMBLEMS } from "../paint/signs";
import type { Recipe } from "./recipe";

/**
 * All parts are worked out from the radius, so a smaller orb keeps its proportions. The ball sits
 * at y 1, which puts its top at 1 - radius, just where the fuse starts: -7.4 for 8.4. The belly
 * then ends near 9.06, inside the lower edge of the ball at 9.4.
 */
function sparkorb(art: Painter, main: Hex, belly: Hex, radius = 8.4): void {
  art.tube(ROPE, `1,${-radius + 1} ~2.4,${-radius - 2} 5,${-radius - 2.4}`, 1);
  art.ball(glossy(main), 0, 1, radius);
  art.disc(matte(belly), 0, radius * 0.62 + 1, radius * 0.6, radius * 0.34, LIGHT, { inlaid: true });
  art.twinkle(6, Math.round(-radius - 3), matte("#ffd040"));
}

/**
 * Two rows high from y down. The whites are the outer columns and the pupils the inner ones; -4
 * pairs with 3 and -3 with 2, since the columns mirror as -1 - x.
 */
function face(art: Painter, y = 0): void {
  art.dot(WHITE, `-4,${y} -4,${y + 1} 3,${y} 3,${y + 1}`, SHINE);
  art.dot(INK, `-3,${y} -3,${y + 1} 2,${y} 2,${y + 1}`, DEEP);
}

const plain: Recipe = (art, { main, second }) => {
  sparkorb(art, main, second);
  face(art);
  art.glint(-6, -3, 3);
};

const withElement: Recipe = (art, { main, second, element = "fire" }) => {
  sparkorb(art, main, second);
  // Covers most of the belly in the body colour again, so that the emblem, which is in the belly
  // colour, stands out.
  art.disc(glossy(main), 0, 2, 6.6, 6, BASE, { inlaid: true });
  art.stamp(EMBLEMS[element], -5, -2, matte(second), SHINE);
  art.glint(-6, -3, 3);
};

const hatchling: Recipe = (art, { main, second }) => {
  art.at({ y: -1.4 }, () => sparkorb(art, main, second, 6.8));
  art.raised(BONE, "-9,2 -6,4 -4,1.4 -1,4 2,1.4 4.4,4 7,1.4 9,3 ~8,8 ~0,11 ~-8,8", 6);
  art.dot(matte(main), "-5,7 3,6 4,6 -1,9", LIGHT);
  // Raised by two because the shell comes up to y 1.4: the eyes take rows -2 and -1 and stay clear
  // of its jagged rim.
  face(art, -2);
  art.glint(-5, -5, 2);
};

/** Low and thorny, it spreads to all sides. */
const creeper: Recipe = (art, { main, second }) => {
  for (const turn of [0, 90, 180, 270])
    art.at({ y: 1, turn }, () => {
      art.tube(FERN, "0,-6,1.6 0,-10,1.2");
      art.raised(matte(second), mirrored("0,-12.4 3,-9 0,-7.4"), 1.6);
    });
  art.twice(() => art.leaf(LEAF, 4, -4, 7, 46));
  // Follows the four arms and shares their centre at 0,1. Its radius of 6.4 hides their inner
  // ends, which begin at 6.
  art.ball(glossy(main), 0, 1, 6.4);
  face(art);
  art.glint(-4, -3, 2);
};

/** As big as the frame, with a ring of iron round its waist. */
const colossus: Recipe = (art, { main, second }) => {
  art.twice(() => art.raised(GOLD, "5,-7 ~8,-8 9.4,-12 ~11.4,-7 ~8,-3", 2));
  art.ball(glossy(main), 0, 1, 10.4, 9.8);
  art.tube(IRON, "-10,3 ~-5,5.6 ~0,6.4 ~5,5.6 10,3", 1.7);
  art.dot(matte(second), "-7,4 -3,5 2,5 6,4", SHINE);
  art.tube(ROPE, "0,-8 ~0,-11 3,-11.4", 1.2);
  art.flat(INK, "-6,-3 -1,-1 -1,1.4 -5,1.4", DEEP, { inlaid: true });
  art.flat(INK, "6,-3 1,-1 1,1.4 5,1.4", DEEP, { inlaid: true });
  art.dot(matte("#ffe44d"), "-4,0 -3,0 2,0 3,0", SHINE);
  art.glint(-6, -5, 4);
};

const crossfire: Recipe = (art, { main, second }) => {
  // The bolts point along the diagonals and start 6 from the centre, so the ball of radius 7
  // painted afterwards covers their roots.
  for (const turn of [45, 135, 225, 315])
    art.at({ turn }, () => art.flat(matte(second), "-1.4,-6 1.8,-6 .8,-8.6 3,-8.6 -1.4,-14 -.4,-10 -2.6,-10", LIGHT));
  art.ball(glossy(main), 0, 0, 7);
  face(art, -1);
  art.dot(matte(second), "-1,3 0,3", SHINE);
  art.glint(-5, -4, 3);
};

export const BOMBS = { bomb: plain, "element-bomb": withElement, hatchling, creeper, colossus, crossfire };
