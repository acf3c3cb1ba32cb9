/** Flasks, jars and cans. Their form says what they do, their colour and their sign which one it is. */
import {
  BASE,
  CORK,
  DEEP,
  GOLD,
  glossy,
  INK,
  IRON,
  LIGHT,
  matte,
  PAPER,
  RED,
  SHADOW,
  SHINE,
  STEEL,
  VIAL,
  WHITE,
  WOOD,
} from "../paint/materials";
import { mirrored, moved, oblong, regular, tuples } from "../paint/outline";
import type { Painter } from "../paint/painter";
import { bands, below } from "../paint/patterns";
import { MARKS } from "../paint/signs";
import type { Recipe } from "./recipe";

/**
 * Has to come before the sign that is stamped on it, and after the body, or the paper would be
 * covered.
 */
const label = (art: Painter, left: number, top: number, right: number, bottom: number): void =>
  art.flat(PAPER, oblong(left, top, right, bottom), LIGHT, { inlaid: true });

const roundFlask: Recipe = (art, { main }) => {
  art.at({ turn: 18 }, () => {
    const edge = "2.6,-9 2.6,-5 ~5,-3 ~7.4,0 ~7.8,4 ~5.5,7 3,8.5";
    // The glass is one turned shape, and below colours it from y -1.5 downwards with the liquid,
    // so a fuller flask needs a smaller number here and no second outline.
    art.turned(VIAL, edge, { pattern: below(-1.5, glossy(main)) });
    art.turned(CORK, "2.2,-11 2.2,-8");
  });
  art.tone("-5,1 -5,2");
  art.tone("-4,3 3,5", LIGHT);
};

const coneFlask: Recipe = (art, { main }) => {
  art.turned(VIAL, "2.4,-8 2.4,-4 3.4,-2 8,6 7.4,9", { pattern: below(1, glossy(main)) });
  art.turned(CORK, "2.2,-10.4 2.2,-7.4");
  art.tone("-3,3 -4,4");
  art.tone("2,5 3,3", LIGHT);
};

/**
 * The default sign steps in when the look leaves sign undefined; it is a choice of this recipe,
 * and other bottles fall back on other signs.
 */
const tonic: Recipe = (art, { main, second, sign = "plus" }) => {
  art.turned(VIAL, "2.6,-7 2.8,-5 5.8,-3.4 5.8,8 5,9", { pattern: below(-2, glossy(main)) });
  art.turned(matte(second), "3,-10 3,-6.6");
  label(art, -4.6, 1, 4.6, 6.8);
  // Takes the colour of the liquid, so the label agrees with what is inside. The first row is at y
  // 2, one below the upper edge of the paper.
  art.stamp(MARKS[sign], -3, 2, matte(main), SHADOW);
  art.tone("-5,-2 -5,-1");
};

const elixir: Recipe = (art, { main, second }) => {
  art.turned(VIAL, "2,-8 2.2,-3 ~4.4,0 ~7.6,3 ~7.6,6 5,8.6", { pattern: below(1, glossy(main)) });
  art.ball(glossy(second), 0, -9, 2.6);
  art.tube(GOLD, "-2,-5 2,-5", 1);
  art.tone("-5,3 -5,4");
  art.tone("2,4", LIGHT);
};

const nectar: Recipe = (art, { main }) => {
  art.at({ turn: 14 }, () => {
    art.turned(VIAL, "1.9,-9 2.2,-2 4.8,0 5,8 4,9.4", { pattern: below(0, glossy(main)) });
    art.turned(CORK, "1.8,-11.4 1.8,-8.4");
  });
  art.tone("-3,1 -3,2 -4,3");
};

const sixSided: Recipe = (art, { main }) => {
  art.raised(VIAL, moved(regular(6, 8.6, 8.2), 0, 2.4), 3);
  // The liquid is an inlaid shape of its own here, from y 1 to 10, instead of a pattern on the
  // glass; its sides have to be kept within the hexagon by hand.
  art.raised(glossy(main), mirrored("7,1 7,6 0,10"), 3, { inlaid: true });
  art.turned(VIAL, "2.3,-8 2.3,-5");
  art.turned(GOLD, "2.7,-10.6 2.7,-7.6");
  art.tone("-5,3 -5,4 -4,-2");
  art.tone("2,5", LIGHT);
};

const heartFlask: Recipe = (art, { main, second }) => {
  art.raised(VIAL, mirrored("0,-4 ~4,-5.6 ~9,-2 ~7,4.6 0,10.4"), 5, { pattern: below(-1, glossy(main)) });
  art.turned(VIAL, "2,-8 2,-4");
  art.ball(matte(second), 0, -9, 2.6, 2.2);
  art.tone("-6,-1 -6,0 -5,-2");
  art.tone("2,5 4,2", LIGHT);
};

const boilingFlask: Recipe = (art, { main }) => {
  // One material for the filling, the foam at the mouth, the dribble down the side and the flying
  // drops, so they all read as the same liquid.
  const acid = glossy(main);
  art.turned(VIAL, "3,-6 3,-3 8.4,6 7.6,9.4", { pattern: below(-1, acid) });
  art.ball(acid, -1, -7, 3.6, 2.4);
  art.tube(acid, "3,-6,1.4 ~4.4,-3,1.2 4.6,1,1.6");
  art.ball(acid, 2.6, -9.6, 1.6);
  // The bubbles stay below the surface at y -1: the highest one, at y 1 with radius 1.2, reaches
  // up to -0.2.
  for (const [x, y, radius] of tuples("-3,4,1.5 2,6,1.8 1,1,1.2"))
    art.disc(VIAL, x, y, radius, radius, SHINE, { inlaid: true });
  art.spark("-5,-10 6,-9 -3,-11", acid, LIGHT);
  art.tone("-4,2 -5,4");
};

/**
 * The ridges run from y -7 to -5 and therefore fit a lid like that of pillJar, which spans -9 to
 * -4.6. Call it after the lid, or the lid covers them.
 */
const ridgedLid = (art: Painter): void => {
  for (const x of [-6, -3, 0, 3, 6]) art.stroke(`${x},-7 ${x},-5`, SHADOW);
};

const pillJar: Recipe = (art, { main, second, sign = "up" }) => {
  art.turned(matte(main), "7,-4 7,8 6.4,9");
  art.turned(matte(second), "7.6,-9 7.6,-4.6");
  label(art, -6.4, 1, 6.4, 7.4);
  art.stamp(MARKS[sign], -3, 2, matte(main), SHADOW);
  ridgedLid(art);
  art.tone("-6,-1 -6,0");
};

const clearJar: Recipe = (art, { main, second }) => {
  art.turned(VIAL, "4.6,-5 6.6,-3 6.8,7 5.6,9", { pattern: below(-1, glossy(main)) });
  art.turned(matte(second), "5.4,-8.4 5.4,-5.4");
  art.tone("-5,0 -5,1 -5,2");
  art.tone("2,5", LIGHT);
};

const bellyJar: Recipe = (art, { main, second, sign = "heart" }) => {
  art.turned(glossy(main), "3,-6 ~6.8,-4 ~8,2 ~6.4,7 4.8,9");
  art.turned(CORK, "3.4,-8.6 3.2,-6");
  art.tube(matte(second), "-5,-4 ~0,-2.8 5,-4", 1);
  art.stamp(MARKS[sign], -3, 1, matte(second), LIGHT);
  art.glint(-6, -1, 2);
};

const squeezeBottle: Recipe = (art, { main, second, sign = "plus" }) => {
  art.turned(matte(main), "5.4,-2 5.4,8 5,9", { pattern: below(3, matte(second)) });
  art.turned(WHITE, "3.6,-8 5,-2.6");
  art.turned(WHITE, "2,-11 2,-8");
  art.stamp(MARKS[sign], -3, -1, WHITE, LIGHT);
};

/** Wide enough for a scoop, which hangs on its side. */
const tub: Recipe = (art, { main, second, sign = "fang" }) => {
  // Each pair is a stripe from one height to another. The upper stripe and the lower one both pass
  // behind the edge of the round label, which spans y -1.6 to 7.6 and is laid on afterwards.
  art.turned(matte(main), "8,-4 8,8 7,9.4", { pattern: bands(matte(second), [-2, -0.6], [7, 8.4]) });
  art.turned(INK, "8.8,-9 8.8,-5.6", { tilt: 0.24 });
  art.disc(PAPER, 0, 3, 4.6, 4.6, LIGHT, { inlaid: true });
  art.stamp(MARKS[sign], -3, 1, matte(main), SHADOW);
  art.tone("-7,0 -7,1 -7,2");
};

const nutJar: Recipe = (art, { main, second, sign = "cube" }) => {
  art.raised(matte(main), mirrored("5,-5 9,0 9,5 5,10"), 3);
  art.turned(matte(second), "5,-9 5,-5.4");
  art.disc(PAPER, 0, 2.6, 5, 5, LIGHT, { inlaid: true });
  art.stamp(MARKS[sign], -3, 0, matte(second), SHADOW);
};

const jerrycan: Recipe = (art, { main, second }) => {
  art.raised(glossy(main), "-8,-5 -6,-7 2,-7 8,-2 8,8 6,10 -6,10 -8,8", 3);
  art.tube(INK, "-5,-8 -5,-10 1,-10 1,-8", 1.2);
  art.tube(matte(second), "5.4,-5.4,1.8 8.4,-8.4,1.4");
  // The two creases are the diagonals of one square, x -5 to 4 and y -3 to 6, so move both
  // together.
  art.stroke("-5,-3 4,6", SHADOW);
  art.stroke("4,-3 -5,6", SHADOW);
  art.tone("-7,-3 -7,-2 -7,-1 -6,-4");
};

const sweetJar: Recipe = (art, { main, second }) => {
  art.turned(VIAL, "5,-5 ~8.6,-1 ~8.6,5 6,9");
  const colours = [main, second, "#f8bc3c", "#4cacec", "#4cb45c"].map((colour) => glossy(colour));
  // Nine sweets share five colours: the remainder starts over at the sixth, which gets the main
  // colour again, and the ninth gets the fourth colour. More places can be added without more
  // colours.
  for (const [i, [x, y]] of tuples("-5,3 -1,1.6 3,2 6,4 -3,6 1.4,5.4 -6,0 4,7 -1,8").entries())
    art.ball(colours[i % colours.length], x, y, 2.1);
  art.turned(matte(main), "6,-8.6 6,-5");
  art.ball(matte(second), 0, -10, 1.9);
  art.tone("-6,-3 -7,-2 -7,-1");
};

const twinVials: Recipe = (art, { main, second }) => {
  // Inside the callback the coordinates belong to the single vial, so one drawing serves both; the
  // right one merely sits two lower than the left.
  for (const [x, y] of tuples("-4.4,-1 4.4,1"))
    art.at({ x, y }, () => {
      art.turned(VIAL, "2,-6 3.4,-4 3.4,6 ~2.4,8 0,9", { pattern: below(-2, glossy(main)) });
      art.turned(CORK, "2,-8.4 2,-6");
      art.tone("-3,0 -3,1");
    });
  // Comes after both vials and outside their offsets, so that it runs across the pair and seems to
  // tie them together. The sign then sits on it.
  art.tube(matte(second), "-8,2 8,2", 1.6);
  art.stamp(MARKS.plus, -3, 0, glossy(main), SHADOW);
};

const can: Recipe = (art, { main, second, sign = "bolt" }) => {
  const stripe = bands(matte(second), [1, 4]);
  art.turned(matte(main), "5.6,-7 6.2,-6 6.2,7 5.4,8.4", { tilt: 0.24, top: STEEL, pattern: stripe });
  art.dot(IRON, "-1,-8 0,-8", DEEP);
  art.stamp(MARKS[sign], -3, -4, WHITE, LIGHT);
  art.tone("-5,-3 -5,-2");
};

const canWithStraw: Recipe = (art, look) => {
  // Hands the look on whole, so the can applies its own default sign. The straw has to follow,
  // because it stands on the lid.
  can(art, look);
  art.tube(RED, "2,-8 5,-12", 0.9);
};

/** So light that it nearly takes off. */
const wingedCan: Recipe = (art, { main, second, sign = "arrow" }) => {
  // The wings start at x 2, well within the can, whose side is at 4.6. The body comes next and
  // hides their roots.
  art.twice(() => {
    art.raised(WHITE, "2,1 ~7,-3 11,-8 ~11.4,-3 9.4,-2 ~10,1 7.6,1.4 ~7,4 2,5", 3);
  });
  art.turned(matte(main), "4,-8 4.6,-7 4.6,8 4,9", { tilt: 0.24, top: STEEL, pattern: below(5, matte(second)) });
  art.stamp(MARKS[sign], -3, -3, WHITE, SHINE);
};

const shieldCan: Recipe = (art, { main, second, sign = "gem" }) => {
  art.raised(glossy(main), mirrored("0,-5 8.4,-6 ~8,2 0,10.6"), 3);
  art.turned(matte(second), "3,-9 3,-5.4");
  art.stamp(MARKS[sign], -3, -2, matte(second), SHINE);
};

/** A keg that one could hide behind. */
const keg: Recipe = (art, { main, second, sign = "plus" }) => {
  // The handle comes first so that the lid of the keg overlaps its ends.
  art.tube(INK, "-4,-7 ~0,-11.4 4,-7", 1.1);
  const hoops = bands(matte(second), [-4.4, -2.8], [5.6, 7.2]);
  art.turned(matte(main), "6.6,-6.4 ~9.4,1 7,8.6", { tilt: 0.22, top: STEEL, pattern: hoops });
  art.stamp(MARKS[sign], -3, 0, WHITE, SHINE);
  art.tone("-7,-1 -8,0 -8,1");
};

const scopeCan: Recipe = (art, { main, second }) => {
  art.turned(matte(main), "5.6,-8 6.2,-7 6.2,9 5.6,10", {
    tilt: 0.24,
    top: STEEL,
    pattern: bands(matte(second), [-6, -4.6], [7, 8.4]),
  });
  // The eye is built from the outside in: gold to radius 7.6, white to 5.8, which leaves a rim of
  // 1.8, then iris and pupil. It is wider than the can, whose side is at 6.2. Iris and pupil share
  // the offset of 0.6, so the eye looks aside.
  art.ball(GOLD, 0, 1, 7.6);
  art.ball(WHITE, 0, 1, 5.8);
  art.disc(matte(main), 0.6, 1, 3.4, 3.6, BASE, { inlaid: true });
  art.disc(INK, 0.6, 1, 1.5, 1.7, DEEP, { inlaid: true });
  art.tone("-1,-1 -1,0");
};

const starCan: Recipe = (art, { main, second }) => {
  art.turned(matte(main), "2.6,-5 5.6,-2 5.6,8 5,9.4", { tilt: 0.24, pattern: below(5, matte(second)) });
  // Ten corners written out by hand, tips and notches in turn; a corner moved on the right needs
  // the same change with a negative x on the left.
  art.raised(matte(second), "0,-12 1.6,-8.8 5,-8.4 2.6,-6 3.2,-3 0,-4.4 -3.2,-3 -2.6,-6 -5,-8.4 -1.6,-8.8", 2);
  art.stamp(MARKS.star, -3, 0, WHITE, SHINE);
  art.tone("-5,0 -5,1");
};

const milk: Recipe = (art, { main, second }) => {
  art.turned(glossy("#f8f8fc"), "3.2,-8 3.2,-5 6,-2 6.2,8 5.4,9");
  art.turned(matte(main), "3.8,-10.6 3.8,-7.6");
  art.flat(matte(second), oblong(-5.8, 1, 5.8, 6.4), BASE, { inlaid: true });
  art.stamp(MARKS.heart, -3, 2, matte(main), LIGHT);
};

const honey: Recipe = (art, { main }) => {
  // Shared by the open top and the run over the rim, so the honey is one mass. It is fixed, and
  // the main colour goes to the pot.
  const drip = matte("#f8bc3c");
  art.turned(glossy(main), "5,-4 ~8,-1 ~8.4,4 ~6,8 5,9", { tilt: 0.22, open: drip });
  // Stands between pot and run: it rises from y -4, where the run begins, and the honey painted
  // next closes over its foot.
  art.tube(WOOD, "2,-4 7,-11", 1);
  art.raised(drip, "-5,-4 5,-4 ~4.6,0 ~3,2 ~1.6,-1 ~-1,0 ~-2.4,4 ~-4.4,1", 2);
  art.glint(-6, 2, 2);
};

const perfume: Recipe = (art, { main, second }) => {
  art.raised(glossy(main), mirrored("7,-2 8,9"), 4);
  art.turned(GOLD, "2.6,-5 3.4,-2.4");
  art.ball(glossy(second), 0, -7.6, 3);
  art.stamp(MARKS.heart, -3, 1, WHITE, LIGHT);
  art.spark("7,-8 9,-10 10,-6", matte(second), LIGHT);
};

const creamJug: Recipe = (art, { main, second }) => {
  const jug = glossy(main);
  // The handle begins and ends at x 5, inside the wall of the jug, and is painted before it, which
  // leaves just the loop in sight.
  art.tube(jug, "5,-3 ~10,-3 ~10,3 5,4.4", 1.3);
  art.turned(jug, "6,-5 5,-3 ~7.4,3 ~6,8 5,9", {
    tilt: 0.3,
    open: matte("#fffaf0"),
    pattern: bands(matte(second), [1, 3]),
  });
  art.raised(matte("#fffaf0"), "~-5,-6 ~-2,-9.6 ~1,-11 ~1.6,-8.4 ~5,-6 ~0,-4", 4);
  // Carries the cream from the rim at -5,-5 over the left side down to -8,2, away from the handle
  // on the right.
  art.tube(matte("#fffaf0"), "-5,-5 ~-8,-3 -8,2", 1.3);
  art.tone("-5,2 -5,3");
};

/** A sachet of powder, torn at the corner. */
const sachet: Recipe = (art, { main, second, sign = "star" }) => {
  art.at({ turn: -8 }, () => {
    art.raised(matte(main), mirrored("6.6,-8 7,9"), 3);
    art.flat(matte(second), oblong(-6.6, -10, 6.6, -6.6));
    for (const x of [-5, -2, 1, 4]) art.stroke(`${x},-10 ${x},-8`, SHADOW);
  });
  // Outside the turned part, so the sign stays straight on its rows while the sachet leans.
  art.stamp(MARKS[sign], -3, -2, WHITE, LIGHT);
  art.spark("-9,8 8,10 10,8", matte(second), LIGHT);
};

const pumpSpray: Recipe = (art, { main, second, sign = "drop" }) => {
  art.raised(matte(main), mirrored("3.4,-3 ~5,0 5.6,9.4"), 3);
  art.raised(matte(second), "-2,-3 -2,-7 -7,-7 -7,-10 3,-10 ~5.4,-7 4,-3", 2);
  art.flat(INK, "-3.4,-6 -2,-6 -2.6,-2 -4.6,-3", SHADOW);
  art.stamp(MARKS[sign], -3, 2, WHITE, LIGHT);
  art.spark("-10,-9 -11,-7", VIAL, LIGHT);
};

const aerosol: Recipe = (art, { main, second, sign = "drop" }) => {
  art.turned(matte(main), "4,-3 5.4,-1 5.4,9", { pattern: below(5, matte(second)) });
  art.turned(STEEL, "2.4,-6 3,-3");
  art.raised(matte(second), "-6,-10 3,-10 3,-6 -2,-6 -3,-7.4 -6,-7.4", 1.6);
  art.spark("-9,-9 -11,-11 -11,-7", VIAL, LIGHT);
  art.stamp(MARKS[sign], -3, 0, WHITE, LIGHT);
};

/** A tank with a lance: nothing gets through. */
const sprayTank: Recipe = (art, { main, second }) => {
  // The hose leaves from behind the tank, so it comes before the body. It ends at 8,3, where the
  // lance below begins at 8,2; move the two ends together.
  art.tube(INK, "3,-5 ~9,-7 ~10,0 8,3", 0.9);
  art.turned(matte(main), "3,-7 ~6.4,-5 6.8,8 6,9.6", { pattern: bands(matte(second), [-3, -1.4], [6, 7.6]) });
  art.turned(STEEL, "2.4,-10 2.4,-7.4");
  art.tube(STEEL, "8,2 10.4,10", 1.1);
  art.stamp(MARKS.guard, -3, 0, WHITE, SHINE);
  art.tone("-5,-3 -5,-2");
};

/**
 * A name with several forms holds a list and a name with one form holds the bare recipe, so code
 * that reads this table has to cope with both.
 */
export const BOTTLES = {
  flask: [roundFlask, coneFlask, tonic, elixir, nectar, sixSided],
  "heart-flask": heartFlask,
  "boiling-flask": boilingFlask,
  jar: [pillJar, clearJar, bellyJar, squeezeBottle],
  tub,
  "nut-jar": nutJar,
  jerrycan,
  "sweet-jar": sweetJar,
  "twin-vials": twinVials,
  can: [can, canWithStraw],
  "winged-can": wingedCan,
  "shield-can": shieldCan,
  keg,
  "scope-can": scopeCan,
  "star-can": starCan,
  milk,
  honey,
  perfume,
  "cream-jug": creamJug,
  sachet,
  spray: [pumpSpray, aerosol],
  "spray-tank": sprayTank,
};
