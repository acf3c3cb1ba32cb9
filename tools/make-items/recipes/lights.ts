/** What burns, glows and smokes. */
import {
  BARK,
  BASE,
  DEEP,
  FLAME,
  GOLD,
  glossy,
  glow,
  INK,
  IRON,
  LIGHT,
  matte,
  SHADOW,
  SHINE,
  SPARKLE,
  STEEL,
} from "../paint/materials";
import { mirrored, tuples } from "../paint/outline";
import type { Painter } from "../paint/painter";
import { bands } from "../paint/patterns";
import { EMBLEMS } from "../paint/signs";
import type { Recipe } from "./recipe";

/**
 * Shared by the wisps that smoke() draws and by the water censer, which paints its own pair.
 */
const SMOKE = matte("#e0dcf0");
/**
 * Shifts a fixed list of cell offsets to x,y and joins them back into the text form that spark
 * takes. Up is negative y: the straight wisp climbs four rows, the bent one three while leaning
 * right. From 1,-7 the straight wisp becomes "1,-7 0,-8 1,-8 0,-9 -1,-9 0,-10 1,-11".
 */
const smoke = (art: Painter, x: number, y: number, bent = false): void =>
  art.spark(
    (bent ? "0,0 1,0 1,-1 2,-1 2,-2 1,-3 2,-3" : "0,0 -1,-1 0,-1 -1,-2 -2,-2 -1,-3 0,-4")
      .split(" ")
      .map((place) => place.split(",").map(Number))
      .map(([dx, dy]) => `${x + dx},${y + dy}`)
      .join(" "),
    SMOKE,
    LIGHT,
  );

const candle: Recipe = (art, { main }) => {
  art.turned(matte(main), "3.6,-2 3.8,7", { tilt: 0.25 });
  art.turned(GOLD, "7.6,6 6.4,8.6");
  art.dot(INK, "-1,-4 0,-4", DEEP);
  // The flame comes after the wick cells so that it burns in front of them, and the sparkle goes
  // on top of the flame.
  art.raised(FLAME, mirrored("0,-12 ~2.8,-7 0,-4"), 3);
  art.dot(SPARKLE, "-1,-7 0,-7", SHINE);
};

/**
 * An element changes both the glass and what is on it: a bulging pane with an emblem, or a
 * straight one behind bars.
 */
const lantern: Recipe = (art, { main, element }) => {
  art.tube(IRON, "-4,-6 ~0,-11 4,-6", 0.9);
  art.turned(IRON, "3,-7 7,-4");
  art.turned(glow(main), element ? "4.6,-3 ~7.4,1 4.6,5.4" : "5.6,-3.4 5.6,5");
  // Keeps rows and columns 1 to 7 of the emblem, so at most seven by seven cells remain. Stamped
  // from -4,-3 they end at 2,3, which fits the glass between the iron caps.
  if (element) art.stamp(EMBLEMS[element].map((row) => row.slice(1, 8)).slice(1, 8), -4, -3, matte("#4a3c58"), SHADOW);
  else {
    // Cell x has its mirror image at -1 - x, because the middle lies between cells -1 and 0. So -6
    // pairs with 5 and -2 with 1.
    for (const x of [-6, -2, 1, 5]) art.stroke(`${x},-3 ${x},6`, SHADOW, IRON);
    art.dot(SPARKLE, "-1,1 0,1 0,0", SHINE);
  }
  art.turned(IRON, "7,5.4 6.4,8");
};

const censer: Recipe = (art, { main, second }) => {
  art.turned(matte(main), "7.6,0 8,3 4.6,7", { tilt: 0.26 });
  art.turned(matte(second), "1.6,-5 6,-2.4 7.6,-.6");
  art.twice(() => art.tube(GOLD, "4,8 5.6,10.6", 1.1));
  art.dot(INK, "-3,-1 0,-1 2,-1", DEEP);
  smoke(art, 1, -7);
};

const sticks: Recipe = (art, { main, second }) => {
  art.turned(matte(main), "7,2 5.6,8.6", { tilt: 0.28, open: BARK });
  // The foot stands at 0.6 of the tip's x, which makes the sticks fan out: a tip at -4 has its
  // foot at -2.4. The ember sits one cell up and left of the tip.
  for (const [x, y] of tuples("-4,-6 0,-8 4,-6")) {
    art.tube(matte(second), `${x * 0.6},3 ${x},${y}`, 0.8);
    art.dot(matte("#ff8040"), `${x - 1},${y - 1}`, SHINE);
  }
  smoke(art, 4, -8, true);
};

const cone: Recipe = (art, { main }) => {
  art.raised(matte(main), mirrored("0,-4 ~4,2 6,8"), 5);
  art.turned(GOLD, "8.4,7.6 7,9");
  art.dot(matte("#ff8040"), "-1,-4 0,-4", SHINE);
  smoke(art, 0, -6);
};

/** Its lid is a four-leaved clover. */
const cloverCenser: Recipe = (art, { main, second }) => {
  art.turned(matte(main), "7.6,2 8,4.4 4.6,8", { tilt: 0.26 });
  // One leaf outline turned in quarter steps, starting on the diagonal. Its 0,0 point is the hinge
  // where the four leaves meet, at y -3.
  for (const turn of [45, 135, 225, 315])
    art.at({ y: -3, turn }, () => art.raised(matte(second), mirrored("0,-6 ~2.6,-7.6 ~4.4,-3.6 0,0"), 2.4));
  art.twice(() => art.tube(GOLD, "4,9 5.6,11", 1.1));
  smoke(art, 6, -8, true);
};

const stoneCenser: Recipe = (art, { main, second }) => {
  // Stones flattened to 0.8 of their width. The left one reaches down to -1 + 2.56 = 1.56, just
  // where the rim of the bowl dips to 1.6, so the heap seems to lie in it.
  for (const [x, y, radius] of tuples("-4,-1,3.2 4,-1,3 0,-3.4,3.2"))
    art.ball(matte(second), x, y, radius, radius * 0.8);
  art.raised(matte(main), "-9.6,0 -4,1.6 4,1.6 9.6,0 8,7 5,10 -5,10 -8,7", 4);
  art.stroke("-5,4 -2,6 -3,8", SHADOW);
  smoke(art, 1, -7);
};

const waterCenser: Recipe = (art, { main, second }) => {
  art.raised(glossy(main), mirrored("0,-9 ~4.4,-3 ~7.4,3 ~4,8 ~0,9"), 8);
  art.disc(INK, 0, 3, 3.4, 3, SHADOW);
  art.disc(FLAME, 0, 4, 2, 1.6, LIGHT, { inlaid: true });
  art.turned(matte(second), "5.4,8.4 6.4,10", { tilt: 0.15 });
  art.tone("-3,-3 -4,-1 -4,0");
  // Two wisps, one on either side, since the drop's own tip takes the middle up to y -9.
  art.spark("-8,-5 -9,-7 -8,-9 8,-5 9,-7 8,-9", SMOKE, LIGHT);
};

/** A wish comes out of it, nobody knows which. */
const wishCone: Recipe = (art, { main, second }) => {
  const ring = matte(second);
  art.turned(matte(main), "1.6,-6 ~4,-1 ~7,3 6,8", { pattern: bands(ring, [-2, -0.8], [3, 4.4]) });
  art.turned(GOLD, "8,7.6 6.6,9.6");
  art.tube(matte(main), "-5,3 ~-10,1 -9.6,-3", 1.2);
  art.tube(matte(main), "5,3 ~9,5 ~10,1 6,0", 1.1);
  art.ball(GOLD, 0, -7, 1.7);
  art.twinkle(-9, -7, matte("#ffe44d"));
  art.spark("-6,-10 -8,-11", matte("#ffe44d"), LIGHT);
};

const battery: Recipe = (art, { main }) => {
  const cell = matte("#3c3850");
  // A pattern answers with a material where the colour changes and with false where the main one
  // stays. Here the cell's dark colour starts at height -3, leaving a collar of main from -6 to
  // there.
  art.turned(matte(main), "5.6,-6 5.6,8.6", { tilt: 0.24, top: STEEL, pattern: (_, v) => v >= -3 && cell });
  art.turned(GOLD, "2.2,-9.4 2.2,-7.4");
  art.stamp(EMBLEMS.electric, -5, -2, matte("#ffe44d"), LIGHT);
};

const dynamo: Recipe = (art, { main, second }) => {
  art.box(matte("#5c5880"), -10, -2, 13, 10, 4, matte(second));
  art.tube(STEEL, "5,2 9,2 9,-5", 1.2);
  art.ball(matte(main), 9, -7, 2.4);
  art.disc(matte(main), -3.6, 3, 4, 4, BASE);
  art.stamp(["..#", ".##", "###", ".#.", "#.."], -5, 1, matte("#ffe44d"), SHINE);

  // The two poles and the spark between them belong together: the stroke starts above the left
  // pole at -7 and the glow ends short of the right one at -1.
  art.tube(GOLD, "-7,-4 -7,-8", 1.2);
  art.tube(GOLD, "-1,-4 -1,-8", 1.2);
  art.stroke("-7,-9 -4,-8", SHINE, matte("#ffe44d"));
  art.spark("-5,-9 -4,-10 -3,-9", matte("#ffe44d"), LIGHT);
};

const twinCells: Recipe = (art, { main }) => {
  const cell = matte("#3c3850");
  // The right cell stands one row lower. The bolt is stamped after the loop, so there is one
  // across both cells and not one on either.
  for (const [x, y] of tuples("-5,0 5,1"))
    art.at({ x, y }, () => {
      art.turned(matte(main), "4,-6 4,8", { tilt: 0.24, top: STEEL, pattern: (_, v) => v >= -3 && cell });
      art.turned(GOLD, "1.7,-9 1.7,-7");
    });
  art.stamp(EMBLEMS.electric, -4, -2, matte("#ffe44d"), LIGHT);
};

const bulb: Recipe = (art, { main }) => {
  art.ball(glow(main), 0, -3, 7.4);
  art.turned(STEEL, "3.6,4 2.8,9");
  art.stroke("-3,6 3,6");
  art.stroke("-3,8 2,8");
  const wire = matte("#e8903c");
  art.stroke("-2,0 -1,-3", SHADOW, wire);
  art.stroke("1,0 0,-3", SHADOW, wire);
  art.glint(-4, -7, 3);
};

/**
 * Built like the bulb, a little larger, with a face in place of the wires.
 */
const livingBulb: Recipe = (art, { main }) => {
  art.ball(glow(main), 0, -3, 7.8);
  art.turned(STEEL, "3.8,4 3,9");
  art.stroke("-3,6 3,6");
  art.stroke("-3,8 2,8");
  art.dot(matte("#7a4a20"), "-4,-4 -4,-3 3,-4 3,-3 -2,-1 -1,0 0,0 1,-1", SHADOW);
  art.dot(matte("#f49060"), "-6,-2 -5,-2 4,-2 5,-2", BASE);
  art.glint(-4, -8, 3);
  art.spark("-11,-3 -10,-9 10,-3 9,-9 0,-12", matte(main), LIGHT);
};

/**
 * Beam, body and collar all lie on the diagonal where y is -x. A part that is moved has to stay on
 * that line, or the pointer looks broken.
 */
const laserPointer: Recipe = (art, { main, second }) => {
  const beam = matte(main);
  art.tube(beam, "-1,1 11,-11", 0.6);
  art.tube(matte("#4a4668"), "-9.4,9.4 -3,3", 2.8);
  art.tube(matte(second), "-2.6,2.6 -1,1", 2.1);
  art.ball(glossy(main), -6, 5, 1.4);
  art.ball(beam, 9, -9, 2.2);
  art.dot(SPARKLE, "8,-10 9,-10 8,-9", SHINE);
  art.spark("9,-4 4,-10", beam, LIGHT);
};

const smokeBall: Recipe = (art, { main, second }) => {
  // The puffs come first so that the ball and its neck stand in front of them.
  for (const [x, y, radius] of tuples("7.4,-8.6,3 3.4,-7,2.8")) art.ball(matte("#c4c0d4"), x, y, radius, radius * 0.9);
  art.ball(glossy(main), -1, 3, 7.8, 7.4);
  art.turned(IRON, "2.4,-6.6 2.6,-4");
  art.glint(-6, 0);
  // A stripe two rows high, lighter above than below, so that it seems to curve with the ball.
  art.stroke("-8,4 6,4", LIGHT, matte(second));
  art.stroke("-8,5 6,5", BASE, matte(second));
};

/**
 * Recipes by kind of item. A list holds several shapes of one kind, and reordering it changes
 * which shape a position stands for.
 */
export const LIGHTS = {
  candle,
  lantern,
  incense: [censer, sticks, cone],
  "clover-censer": cloverCenser,
  "stone-censer": stoneCenser,
  "water-censer": waterCenser,
  "wish-cone": wishCone,
  battery: [battery, dynamo, twinCells],
  bulb,
  "living-bulb": livingBulb,
  "laser-pointer": laserPointer,
  smoke: smokeBall,
};
