/** Pills, patches, powders and what is drunk through a straw. */
import {
  BARK,
  BASE,
  glossy,
  LIGHT,
  matte,
  metal,
  PAPER,
  RED,
  SHADOW,
  SHINE,
  SPARKLE,
  STEEL,
  VIAL,
  WHITE,
  WOOD,
} from "../paint/materials";
import { mirrored, oblong, tuples } from "../paint/outline";
import { below } from "../paint/patterns";
import { MARKS } from "../paint/signs";
import type { Recipe } from "./recipe";

/**
 * Draws medicines, powders and drinks, each by a recipe of its own that shares no state with the
 * others. A recipe usually builds the body first and adds highlights, marks and sparks after it,
 * so the order of the calls matters where shapes overlap. The look's main and second colours tint
 * the parts that vary, while glass, wood, paper and a few glows are fixed. REMEDIES groups the
 * recipes under the names that orders use.
 */
const capsule: Recipe = (art, { main, second }) =>
  art.at({ turn: 45 }, () => {
    const half = glossy(second);
    // The tube runs from -6.6 to 6.6, so 0.5 along it is y 0, right where the seam is stroked
    // next. Before that point the pattern yields false and the main colour stays.
    art.tube(glossy(main), "0,-6.6 0,6.6", 4.4, { pattern: (along) => along > 0.5 && half });
    art.stroke("-4,0 4,0");
    art.tone("-3,-6 -3,-5 -3,-4");
  });

const tablets: Recipe = (art, { main, second }) => {
  for (const [x, y, colour] of [
    [0, -5, main],
    [-5, 3, second],
    [5, 4, main],
  ] as const)
    art.at({ x, y }, () => {
      art.turned(glossy(colour), "4.8,-1 4.8,1.6", { tilt: 0.5 });
      art.stroke("-3,-1 2,-1", SHADOW);
    });
};

const blister: Recipe = (art, { main, second }) => {
  art.raised(matte(main), oblong(-8, -9, 8, 9), 2);
  // Two columns of three pockets, each with a highlight one pixel up and left of its middle: the
  // pocket at -4,-5 gets it at -5,-6.
  for (const [x, y] of tuples("-4,-5 4,-5 -4,0 4,0 -4,5 4,5")) {
    art.ball(glossy(second), x, y, 2.5, 2);
    art.tone(`${x - 1},${y - 1}`);
  }
};

const patch: Recipe = (art, { main, second }) => {
  art.at({ turn: -35 }, () => {
    art.tube(matte(main), "-7,0 7,0", 4.6);
    art.flat(matte(second), oblong(-3.6, -4.4, 3.6, 4.4), LIGHT);
    art.dot(matte(main), "-7,-1 -6,1 6,-1 7,1", SHADOW);
  });
  // Stamped outside the turn, so the plus stays upright on the slanted strip.
  art.stamp(MARKS.plus, -3, -2, RED, BASE);
};

const bowl: Recipe = (art, { main }) => {
  art.turned(WOOD, "9,1 8.4,4 5,8", { tilt: 0.25, open: BARK });
  // The powder comes after the bowl, so that it lies in the opening instead of behind it.
  art.raised(matte(main), mirrored("~0,-7 ~4,-3 8,1 ~0,3.2"), 7);
  art.spark("-6,-7 5,-9 8,-4");
};

const heap: Recipe = (art, { main }) => {
  art.raised(matte(main), mirrored("~0,-5 ~5,1 10,8 ~0,10"), 8);
  art.tone("-3,2 2,-1 4,5 -6,6 0,6");
  art.spark("-6,-7 5,-9 8,-4");
};

/** What fireflies shake off, caught in a glass with two of them. */
const fireflyGlass: Recipe = (art, { main, second }) => {
  const gleam = matte(main);
  art.turned(VIAL, "4.6,-6 6.8,-3.6 6.8,7 5.8,9", { pattern: below(4, gleam) });
  art.turned(matte("#8a6a54"), "5.4,-9 5.4,-6");
  // Each firefly is a block of two by two bright pixels; the next line sets one dark pixel to the
  // left of its upper row.
  art.dot(gleam, "-4,-1 -3,-2 -3,-1 -4,-2 2,1 3,1 2,0 3,0", SHINE);
  art.dot(matte("#c89020"), "-5,-2 1,0", SHADOW);
  art.tone("-6,2 -6,3");
  art.spark("-10,-6 9,-8 10,2 -9,4", matte(second), SHINE);
  art.twinkle(9, -3, gleam);
};

const quicksilver: Recipe = (art, { main }) => {
  // Puddle and drops share one metal, so they look like the same liquid. The drops shrink from 3.6
  // to 1.8.
  const silver = metal(main);
  art.raised(silver, "~-10,6 ~-8,3 ~-3,3.4 ~-1,1 ~3,2 ~7,2.4 ~10,6 ~6,9.4 ~-6,9.4", 5);
  art.ball(silver, 0, -5.4, 3.6);
  art.ball(silver, -6.4, -2, 2.3);
  art.ball(silver, 6.4, -3, 1.8);
  art.tone("-2,-7 -1,-7 -2,-6 -8,-3 -6,4 -5,4 3,3");
};

const carton: Recipe = (art, { main, second, sign = "drop" }) => {
  // The front spans x -7 to 2 and y -5 to 9, and the sign's corner at -5,0 lies on it. A changed
  // box needs the sign and the edge stroke moved too.
  art.box(matte(main), -7, -5, 9, 14, 4, matte(second));
  art.tube(WHITE, "0,-7 3,-11 7,-11.4", 0.9);
  art.stamp(MARKS[sign], -5, 0, WHITE, LIGHT);
  art.stroke("-7,-5 -7,8", LIGHT);
};

const lemonade: Recipe = (art, { main, second }) => {
  art.turned(VIAL, "6.6,-6 5,8", { top: matte(main), pattern: below(-4, glossy(main)) });
  art.tube(matte(second), "1,-6 5,-12", 1);
  // Beyond 0.7 of the radius lies the rind, inside it the brighter flesh.
  art.disc(matte("#f8d840"), -5, -6, 3.4, 3.4, (u, v) => (Math.hypot(u, v) > 0.7 ? BASE : SHINE));
  art.tone("-4,0 -4,1 -4,2");
};

const soda: Recipe = (art, { main, second }) => {
  art.turned(glossy(main), "2.2,-9 2.4,-5 ~5,-2 ~5.2,2 ~4.6,4 5.4,8.6", { tilt: 0.18 });
  art.turned(STEEL, "2.8,-11 2.6,-9");
  art.flat(PAPER, oblong(-4.4, 0, 4.4, 5), LIGHT, { inlaid: true });
  // Four by three pixels from -2,1, which keeps the sign inside the paper label.
  art.stamp([".##.", "####", ".##."], -2, 1, matte(second), BASE);
  art.tone("-2,-6 -2,-5 -4,-1");
};

const teacup: Recipe = (art, { main, second }) => {
  const china = matte(main);
  // The handle comes before the cup, whose side then covers both of its ends.
  art.tube(china, "6,-2 ~10.6,-1 ~9,4 5,5", 1.3);
  art.turned(china, "7.4,-4 ~7,0 ~4.4,4 3,6.4", {
    tilt: 0.3,
    open: matte("#a86838"),
    // A painted band strictly between -2 and -1; elsewhere the china stays as it is.
    pattern: (_, v) => v > -2 && v < -1 && matte(second),
  });
  art.turned(matte(second), "8,7 6,8.4");
  art.spark("-2,-8 -1,-9 -2,-11 2,-8 3,-10", SPARKLE, LIGHT);
};

const ash: Recipe = (art, { main }) => {
  art.raised(matte(main), mirrored("~0,-4 ~6,2 10,8 ~0,10"), 7);
  art.dot(matte("#f86c30"), "-4,3 2,1 4,6 -1,7 -7,7", SHINE);
  const flame = glossy("#f88038");
  // Starts at y -2, below the heap's top at -4, and is drawn after it, so the flame seems to rise
  // out of the ash.
  art.raised(flame, "0,-2 ~-3.4,-5 -2,-9 ~-.6,-7.4 1.4,-11.4 ~3.6,-6 2.6,-3", 3);
  art.dot(matte("#ffe890"), "0,-6 0,-5 -1,-5 0,-4", SHINE);
  art.tone("-6,4 -5,3", LIGHT);
};

/**
 * The numbers follow the order in each list: juice 0 is the carton, 1 the lemonade and 2 the soda.
 */
export const REMEDIES = {
  pills: [capsule, tablets, blister],
  patch,
  powder: [bowl, heap],
  "firefly-glass": fireflyGlass,
  quicksilver,
  juice: [carton, lemonade, soda],
  teacup,
  ash,
};
