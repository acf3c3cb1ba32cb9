/** Dishes, each in its own colours; some let the row choose the bowl. */
import {
  BARK,
  BASE,
  DEEP,
  glossy,
  INK,
  IRON,
  LIGHT,
  matte,
  ROPE,
  SHADOW,
  SHINE,
  SPARKLE,
  STEEL,
  VIAL,
  WHITE,
  WOOD,
} from "../paint/materials";
import { mirrored, oblong, tuples } from "../paint/outline";
import type { Painter } from "../paint/painter";
import { bands, below } from "../paint/patterns";
import { MARKS } from "../paint/signs";
import type { Recipe } from "./recipe";

/**
 * These materials are shared between dishes: CRUST, for one, serves bread, burger and lavaCookie,
 * so a new shade here shows in all of them.
 */
const CRUST = matte("#d89848");
const CRUMB = matte("#f8e0a8");
const CHOCOLATE = matte("#7a4630");
const YOLK = glossy("#f8b830");
const CREAM_TOP = matte("#fffaf0");
const CHEESE = matte("#f8bc38");
const GREENS = matte("#60b848");
const TOMATO = glossy("#e04848");

/**
 * Takes places as pairs of x,y parted by spaces; curry and pot call it last.
 */
const steam = (art: Painter, places: string): void => art.spark(places, SPARKLE, LIGHT);

const bread: Recipe = (art) => {
  art.raised(CRUST, mirrored("~6,-7 ~9.6,-2 9,7"), 5);
  art.flat(CRUMB, mirrored("~4.6,-4 6.4,-1 6.4,7"), LIGHT);
  art.tone("-3,0 2,3 0,-1 -2,5", BASE);
};

const burger: Recipe = (art) => {
  // The layers are drawn from the top bun down, each at a greater y, so each lower layer lies over
  // the edge of the one above.
  art.ball(glossy("#d89848"), 0, -3, 9.4, 6.4);
  art.tube(GREENS, "-9,1 ~-4,2.4 ~0,1 ~4,2.4 9,1", 1.6);
  art.tube(TOMATO, "-8,3 8,3", 1.2);
  art.tube(CHOCOLATE, "-8,4.8 8,4.8", 1.7);
  art.tube(CRUST, "-7,7.6 7,7.6", 2.1);
  art.dot(CRUMB, "-4,-6 1,-7 4,-5 -1,-4 -6,-4", SHINE);
};

const sausage: Recipe = (art) => {
  art.at({ turn: -38 }, () => {
    art.tube(glossy("#a04858"), "-8,1 ~0,-1 8,1", 4);
    art.twice(() => art.tube(ROPE, "11,0 12.6,-1.6", 1));
    // Three slanted cuts in the sausage's own turned coordinates; x -5 gives "-6,-1 -4,2". The
    // tone after the block is outside the turn, so its points are plain picture coordinates.
    for (const x of [-5, 0, 5]) art.stroke(`${x - 1},-1 ${x + 1},2`);
  });
  art.tone("-6,1 -5,0 -2,-3");
};

const cheese: Recipe = (art) => {
  art.flat(CHEESE, "-10,-2 4,-8 10,-1", LIGHT);
  // Shares the edge from -10,-2 to 10,-1 with the top face, and the bright stroke at the end
  // follows that edge. Move all three together or a gap opens.
  art.flat(CHEESE, "-10,-2 10,-1 10,8 -10,8", BASE, { joined: true });
  // Each triple is x, y and radius. The holes use the cheese's own material in a deeper tone, so
  // they follow any change of its colour.
  for (const [x, y, radius] of tuples("-5,3,1.9 2,5,1.5 6,2,1.7"))
    art.disc(CHEESE, x, y, radius, radius, DEEP, { inlaid: true });
  art.disc(CHEESE, 3, -4, 1.8, 1, SHADOW, { inlaid: true });
  art.stroke("-10,-2 9,-1", SHINE);
};

const friedEgg: Recipe = (art) => {
  art.raised(WHITE, "~-8,-3 ~-2,-7 ~6,-6 ~10,0 ~6,6 ~0,8 ~-8,5", 3);
  art.ball(YOLK, 0, 0, 4, 3.8);
  art.glint(-2, -2);
};

const boiledEgg: Recipe = (art, { main, second }) => {
  art.ball(WHITE, 0, -2.4, 6, 7.6);
  art.disc(YOLK, 0, -5.4, 3.6, 2.3, BASE);
  // The jagged upper edge must come after the yolk: it runs between -5.4 and -3.8, while the yolk
  // reaches down to -3.1, so the white hides the yolk's lower part like a broken shell.
  art.flat(WHITE, "-6,-5.4 -4,-4 -2,-5.4 0,-3.8 2,-5.4 4,-4 6,-5.4 6,-2 -6,-2", LIGHT, { inlaid: true });
  art.turned(matte(main), "6.6,1 ~5,5 ~1.6,7 4.6,10", { tilt: 0.2, pattern: bands(matte(second), [2, 3.4]) });
  art.tone("-2,-7 -1,-7");
};

const noodles: Recipe = (art, { main }) => {
  const noodle = matte("#f8dc88");
  art.tube(WOOD, "2,-3 8,-12", 0.8);
  art.tube(WOOD, "5,-3 11,-10", 0.8);
  art.turned(matte(main), "7.4,-2 5.6,9.4", { tilt: 0.3, open: noodle, pattern: bands(WHITE, [1, 5]) });
  art.dot(noodle, "-5,-2 -2,-3 1,-2 4,-3 -3,-1 2,-1", SHINE);
  art.dot(TOMATO, "-1,-4", LIGHT);
  art.dot(GREENS, "-4,-3 5,-2", BASE);
  art.stamp([".##..##.", "##.##.##"], -4, 4, matte(main), SHADOW);
};

const curry: Recipe = (art) => {
  art.turned(WHITE, "10.4,3 8,6 5,7.4", { tilt: 0.34 });
  art.disc(matte("#d8803c"), 2, 2, 7, 3, BASE, { inlaid: true });
  art.ball(CREAM_TOP, -4, 0.6, 5, 3.8, { inlaid: true });
  art.dot(matte("#f8b048"), "3,2 6,3", LIGHT);
  art.dot(GREENS, "5,1", BASE);
  art.dot(TOMATO, "2,0", LIGHT);
  steam(art, "1,-6 2,-8 1,-10 5,-5 6,-7 5,-9");
};

const apple: Recipe = (art, { main }) => {
  art.ball(glossy(main), -3, 2, 6, 7.4);
  // The two halves are centred 6 apart with a radius of 6 each, so they overlap widely and span -9
  // to 9, with the dip of the apple between them.
  art.ball(glossy(main), 3, 2, 6, 7.4, { joined: true });
  art.tube(WOOD, "0,-3 1,-9", 0.9);
  art.leaf(GREENS, 1, -6, 7, 60);
  art.glint(-6, -2, 4);
};

const core: Recipe = (art) => {
  art.turned(matte("#fff0c8"), "5,-5 ~2.4,-2 ~2.4,3 5.4,7", { tilt: 0.1 });
  art.ball(TOMATO, 0, -5, 6.4, 2.7);
  art.ball(TOMATO, 0, 7, 6, 2.6);
  art.tube(WOOD, "0,-7 1,-11", 0.8);
  art.dot(BARK, "-1,0 0,2", DEEP);
};

const coconut: Recipe = (art, { main }) => {
  art.ball(matte("#8a5a40"), 0, 2, 9, 8.6);
  art.disc(CREAM_TOP, 0, -2, 6.6, 3.4, SHINE);
  art.disc(matte("#d8f0f0"), 0, -1.4, 4.6, 2, LIGHT, { inlaid: true });
  art.tube(matte(main), "1,-2 6,-11", 0.9);
  // Only the third line starts with "-2" and gets the softer SHADOW; "2,7 5,6" has no minus and
  // stays DEEP. The test looks at the text, so a new line starting at -2.5 would match as well.
  for (const line of ["-6,4 -4,5", "2,7 5,6", "-2,6 0,8"]) art.stroke(line, line.startsWith("-2") ? SHADOW : DEEP);
};

const creamCup: Recipe = (art, { main, second }) => {
  art.turned(matte(main), "6,2 4.4,9", { tilt: 0.25 });
  // Each triple is y, then the two radii. The swirls narrow from 7.4 to 3 and go from the bottom
  // up, so each sits on the one before.
  for (const [y, rx, ry] of tuples("0,7.4,3.4 -3.4,5.2,3 -6.4,3,2.6")) art.ball(CREAM_TOP, 0, y, rx, ry);
  art.tube(CREAM_TOP, "0,-8,1.3 1.6,-10,.6");
  art.ball(glossy(second), 5, -3, 2.3);
};

const lavaCookie: Recipe = (art, { second }) => {
  art.ball(CRUST, 0, 2, 9.6, 8);
  art.dot(CHOCOLATE, "-6,4 -5,4 3,7 4,7 6,2 7,2 -3,8 -2,8", SHADOW);
  art.raised(CHOCOLATE, "~-5,-1 ~-3,-6 ~0,-7 ~3,-6 ~5,-1 ~0,1.4", 4);
  const lava = glossy("#f86c30");
  // The lava reaches y 5, below the cone's foot at 1.4, so it runs out over the cookie. Its colour
  // is fixed; the look's second colour only sets the sparks on it.
  art.raised(lava, "~-3,-6 ~0,-7.4 ~3,-6 ~3.6,-2 ~5,2 ~3.4,3.6 ~2,0 ~0,-1 ~-1,5 ~-3,4 ~-2.6,-1", 2);
  art.dot(matte(second), "-1,-6 0,-6 0,-5 -2,1", SHINE);
  art.spark("-3,-10 3,-9 0,-11", lava, LIGHT);
};

const skewer: Recipe = (art) => {
  art.tube(WOOD, "-10,10 10,-10", 0.9);
  // One number places each piece, since the stick follows the line y = -x: -5.4 lands at -5.4,5.4.
  // Centres are about 7.6 apart and the radius is 4.1, so neighbours just overlap, the upper right
  // one on top.
  for (const [at, food] of [
    [-5.4, glossy("#d88048")],
    [0, glossy("#fff0d0")],
    [5.4, glossy("#70c050")],
  ] as const) {
    art.ball(food, at, -at, 4.1);
    // Rounding puts the highlight on whole coordinates, 2 up and 2 left of the piece: for -5.4
    // that is "-7,3".
    art.tone(`${Math.round(at) - 2},${Math.round(-at) - 2}`);
  }
};

const spice: Recipe = (art, { main }) => {
  art.turned(VIAL, "5.4,-3 5.4,8 4.8,9", { pattern: below(0, matte(main)) });
  art.turned(STEEL, "4.2,-8 5.6,-3.4", { tilt: 0.24 });
  art.dot(INK, "-2,-8 0,-8 2,-8", DEEP);
  art.tone("-4,0 -4,1");
  art.spark("-7,-9 7,-8 -8,-6 9,-10", matte(main), LIGHT);
};

const tin: Recipe = (art, { main, second }) => {
  art.turned(STEEL, "8,-5 8,7", { tilt: 0.3, open: matte(second), pattern: bands(matte(main), [-2, 5]) });
  art.disc(STEEL, 4, -9, 7, 2.4, LIGHT);
  for (const [x, y] of tuples("-5,-5 -2,-4 1,-5 -3,-6 3,-4")) art.ball(glossy(second), x, y, 1.6);
  art.stamp(MARKS.leaf, -3, 0, WHITE, LIGHT);
};

const salad: Recipe = (art) => {
  // Each pair is a position and a turn, with x drawn in by 0.6, so -5 becomes -3. The outer leaves
  // come first and the inner ones over them; the bowl is drawn last to hide the feet at y 3, below
  // its rim at 2.
  for (const [x, turn] of tuples("-5,-40 5,40 -2,-12 3,14")) art.leaf(matte("#70c050"), x * 0.6, 3, 12, turn, 0.4);
  art.ball(TOMATO, -3, 0, 3);
  art.ball(YOLK, 4, 1, 2.6);
  art.turned(WOOD, "9,2 8,5 4.6,8.6");
};

const ricecake: Recipe = (art) => {
  art.raised(CREAM_TOP, mirrored("~0,-8 ~5,-2 ~9,6 ~0,8.6"), 6);
  art.flat(matte("#3c5a48"), oblong(-3.6, 2, 3.6, 9), SHADOW);
};

const pot: Recipe = (art, { main, second }) => {
  // The handles go before the pot, whose side covers their inner ends at 8.6.
  art.twice(() => art.tube(IRON, "8.6,0 11,0", 1.2));
  art.turned(IRON, "8.4,-2 ~9,3 ~7,7 5,9", { tilt: 0.28, open: matte(main) });
  for (const [x, y] of tuples("-4,-2 0,-3 3,-1")) art.ball(glossy(second), x, y, 1.8);
  steam(art, "-2,-7 -1,-9 -2,-11 3,-6 4,-8");
};

/** Two wires in a potato, and the lamp burns. */
const potato: Recipe = (art) => {
  // The order gives depth: this wire is drawn before the potato and comes out from behind it, the
  // blue one after it and lies in front. The lamp is last and covers both wire ends, which are
  // within its radius of 2.3.
  art.tube(RED_WIRE, "-4,-4 ~-6,-9 0,-10", 0.8);
  art.raised(matte("#d8a868"), "~-8,-1 ~-3,-5 ~4,-4 ~9,2 ~7,8 ~0,9.6 ~-7,8", 8);
  art.dot(matte("#a87840"), "-3,0 3,3 -4,6 1,7 5,1", SHADOW);
  art.tube(matte("#4c6cdc"), "4,-3 ~6,-8 2,-9", 0.8);
  art.ball(YOLK, 1, -9, 2.3);
};
/**
 * Declared below potato, which works because the recipe reads it only when called, after the
 * module has loaded. Calling potato while the module is still loading, above this line, would
 * throw a ReferenceError.
 */
const RED_WIRE = matte("#dc4444");

/**
 * Forms are picked by name here, not by position as in a list, so their order is free but renaming
 * a key breaks its users. Some keys differ from the recipe: egg is friedEgg, eggcup is boiledEgg,
 * biscuit is lavaCookie.
 */
export const FOOD = {
  food: {
    bread,
    burger,
    sausage,
    cheese,
    egg: friedEgg,
    eggcup: boiledEgg,
    noodles,
    curry,
    apple,
    core,
    coconut,
    cream: creamCup,
    biscuit: lavaCookie,
    skewer,
    spice,
    tin,
    salad,
    ricecake,
    pot,
    potato,
  },
};
