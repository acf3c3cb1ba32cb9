/** What is worth something: nuggets, coins, medals, cups, idols and pieces of stars. */
import {
  BASE,
  DEEP,
  GOLD,
  glossy,
  INK,
  LIGHT,
  type Material,
  matte,
  metal,
  SHADOW,
  SHINE,
  WHITE,
} from "../paint/materials";
import { mirrored, moved, oblong, rounded, star } from "../paint/outline";
import type { Painter, Tones } from "../paint/painter";
import { bands } from "../paint/patterns";
import { MARKS } from "../paint/signs";
import type { Recipe } from "./recipe";

/** Not wider than 14 pixels: it lies among the coins on the floor. */
const nugget: Recipe = (art, { main }) => {
  // The corners run from x -6 to 6, which is 12 units across and leaves 2 of the 14 to spare. Keep
  // that in mind before pushing a corner outwards.
  art.gem(matte(main), "-6,-2.6 -1,-6 4,-4.6 6,0 3,5 -3,5.6 -6,2.6", {
    face: 0.45,
    faceX: -0.6,
    faceY: -1,
    faceTone: LIGHT,
    dull: true,
  });
  art.tone("-3,-3 -2,-3 2,3");
};

const hugeNugget: Recipe = (art, { main }) => {
  art.gem(matte(main), "-8,-5 -1,-9 8,-6 10,2 5,8.6 -5,9 -10,3", {
    face: 0.45,
    faceX: -1,
    faceY: -2,
    faceTone: LIGHT,
    dull: true,
  });
  art.stroke("3,1 6,4", SHADOW);
  art.tone("-3,-3 -2,-4 2,3");
  // Sits one unit above the corner at 8,-6, so it has to move along when that corner does.
  art.twinkle(8, -7);
};

/**
 * The distance test comes first, so the middle stays flat whatever the direction: -0.4,-0.4 lies
 * 0.57 from the centre and gives BASE, though its sum is -0.8. From 0.8 outwards the sum decides:
 * -0.6,-0.6 gives SHINE, 0.6,0.6 gives SHADOW, and 0.7,-0.6 gives BASE.
 */
const struck: Tones = (u, v) => {
  if (Math.hypot(u, v) < 0.8) return BASE;
  return u + v < -0.3 ? SHINE : u + v < 0.5 ? BASE : SHADOW;
};
/**
 * Leaving out ry makes the coin round, as rx is taken for both; the pile passes 5 and 6.4 to get a
 * narrow one. The inner ring keeps the same proportions, for example 9.6 * 0.77 = 7.39.
 */
const disc = (art: Painter, coin: Material, x: number, y: number, rx: number, ry = rx): void => {
  art.disc(coin, x, y, rx, ry, struck);
  // Light and dark are swapped against the outer edge: dark at the upper left, light from a sum of
  // 0 on. That makes the field look sunken inside its rim. It must follow the disc, on which it
  // lies.
  art.ring(coin, x, y, rx * 0.77, ry * 0.77, 0.88, (u, v) => (u + v < 0 ? SHADOW : LIGHT), { inlaid: true });
};

/**
 * The crown is used only when no sign is given at all; a given sign must be a key of MARKS.
 */
const coin: Recipe = (art, { main, sign = "crown" }) => {
  disc(art, metal(main), 0, 0, 9.6);
  art.stamp(MARKS[sign], -3, -3, metal(main), DEEP);
  art.stroke("-5,4 -4,5", SHINE);
};

const pierced: Recipe = (art, { main }) => {
  disc(art, metal(main), 0, 0, 9.6);
  art.flat(INK, oblong(-2.4, -2.4, 2.4, 2.4), DEEP);
};

/** A pile, with one that leans on it. */
const pile: Recipe = (art, { main }) => {
  const copper = metal(main);
  // From the lowest coin to the highest, so that each lies over the one below. The steps are 3.4
  // apart: 6.4, 3, -0.4.
  for (const y of [6.4, 3, -0.4])
    art.at({ x: -2.4 }, () => art.turned(copper, `6.8,${y} 6.8,${y + 2}`, { tilt: 0.34 }));
  // Spans x 0.4 to 10.4, while the pile ends at 4.4. Painted after the pile, it overlaps its right
  // side and so seems to lean on it.
  disc(art, copper, 5.4, 3.6, 5, 6.4);
  art.stroke("5,1 5,5");
  art.tone("-6,-1 -5,-1");
};

/** It always finds its way back into the purse. */
const faithfulCoin: Recipe = (art, { main, second }) => {
  art.tube(matte(second), "-8,9 ~-12,0 ~-7,-9 2,-11", 1.1);
  art.flat(matte(second), "0,-14 6,-11 1,-7.6", LIGHT);
  // Shifting the coin and its heart together keeps the heart in the middle. The curved arrow is
  // painted before, so the coin covers what it overlaps.
  art.at({ x: 1.6, y: 1.6 }, () => {
    disc(art, metal(main), 0, 0, 8.6);
    art.stamp(MARKS.heart, -3, -3, metal(main), DEEP);
  });
};

/** Eight corners and a jewel: the silver one. */
const silverReal: Recipe = (art, { main, second }) => {
  art.raised(metal(main), star(8, 10.4, 9, 22.5), 2.2);
  art.gem(matte(second), mirrored("0,-5 4.6,0 0,5"), { face: 0.5, faceY: -0.4 });
  art.tone("-6,-5 -5,-6 -7,-3");
};

const medalOnRibbon: Recipe = (art, { main, sign = "star" }) => {
  // Both strips are written out, as each half has its own tone. The right one has the same points
  // with x negated, so change both to keep the ribbon even. The ball comes later and hides their
  // lower ends.
  art.flat(matte(main), "-1,-2 -2,-11 -7,-11 -4,0", LIGHT);
  art.flat(matte(main), "1,-2 2,-11 7,-11 4,0", SHADOW);
  art.ball(GOLD, 0, 3.6, 6.8);
  art.stamp(MARKS[sign], -3, 1, GOLD, DEEP);
  art.tone("-4,0 -5,1");
};

const rosette: Recipe = (art, { main, sign = "crown" }) => {
  art.flat(matte(main), "-1,2 -5,3 -6.6,11 -3.4,9 -1,11", LIGHT);
  art.flat(matte(main), "1,2 5,3 6.6,11 3.4,9 1,11", SHADOW);
  // Moved up by 2 to share its centre with the ball at 0,-2. Whoever moves one of them must move
  // the other and the mark too.
  art.raised(matte(main), moved(star(12, 9, 7), 0, -2), 2);
  art.ball(GOLD, 0, -2, 5);
  art.stamp(MARKS[sign], -3, -4, GOLD, DEEP);
};

const emblemPin: Recipe = (art, { main, second, sign = "wing" }) => {
  art.raised(metal(main), mirrored("0,-10 7,-6 8,2 0,10"), 2.4);
  // Stays inside the metal shape on all sides, with its top at -6 against -10 and its side at 5
  // against 8. What is left over shows as the rim.
  art.raised(matte(second), mirrored("0,-6 4.4,-3 5,1 0,6"), 3);
  art.stamp(MARKS[sign], -3, -3, WHITE, LIGHT);
};

const beacon: Recipe = (art, { main, second }) => {
  const beam = matte(second);
  // The beams start at x 2 and -2, under the lamp, whose half width is 2.8. Painted first, they
  // seem to come out of it.
  art.flat(beam, "2,-6 12,-10 12,-2", SHINE);
  art.flat(beam, "-2,-6 -12,-10 -12,-2", LIGHT);
  art.turned(WHITE, "3.2,-3 4.6,8", { tilt: 0.2, pattern: bands(matte("#dc4444"), [-1, 2], [5, 8]) });
  art.turned(glossy(second), "2.8,-8 2.8,-4", { tilt: 0.2 });
  art.raised(matte("#dc4444"), mirrored("0,-12.4 4.4,-8"), 2);
  art.raised(matte(main), mirrored("~0,7 ~6,8 8.6,11.4"), 3);
};

const trophy: Recipe = (art, { main }) => {
  // One wide ring makes both handles: it reaches 10 to each side, and the cup painted over it
  // hides the middle.
  art.ring(metal(main), 0, -4, 10, 4.6, 0.74);
  art.turned(metal(main), "6.6,-8 ~6,-3 ~3,1 ~1.4,4 3,7", { tilt: 0.22, open: matte("#8a6a54") });
  art.turned(matte("#7a4c38"), "5,7 5.6,10", { tilt: 0.15 });
  art.stamp(MARKS.star, -3, -4, WHITE, LIGHT);
};

/**
 * Makes a recipe from a profile, read from top to bottom as half width and height. Handles and
 * bands have fixed places for all profiles, so a new edge must cover the heights -1 to 5, and one
 * with handles must be wide enough to hide their ends.
 */
const vase =
  (edge: string, handles: boolean): Recipe =>
  (art, { main, second }) => {
    if (handles) art.twice(() => art.tube(matte(main), "3,-6 ~7.6,-5 7,0", 1.1));
    art.turned(matte(main), edge, { tilt: 0.22, open: INK, pattern: bands(matte(second), [-1, 1], [4, 5]) });
  };

/** A slot for coins; it has been mended before. */
const savingsUrn: Recipe = (art, { main, second }) => {
  art.twice(() => art.tube(matte(main), "4,-5 ~9.6,-4 8,1", 1.3));
  art.turned(matte(main), "4.4,-7 ~3.4,-5 ~8.4,1 ~7,6 4,10", {
    tilt: 0.22,
    pattern: bands(matte(second), [0, 1.4], [4.4, 5.6]),
  });
  // Uses the coin's tones directly, without the inner ring that disc would add. The slot, 6.8 wide
  // like the coin, comes afterwards and cuts across its lower part, so that the coin seems to be
  // dropping in.
  art.disc(GOLD, 0, -9, 3.4, 3.4, struck);
  art.flat(INK, oblong(-3.4, -7.6, 3.4, -6), DEEP);
  art.stroke("3,-3 2,0 4,2 3,4");
};

const seatedCat: Recipe = (art, { main, second }) => {
  // The tail goes first, so that the body covers its root at 4,6.
  art.tube(matte(main), "4,6 ~9,4 ~9,-1 6.4,-2", 1.4);
  art.turned(matte(main), "3,-2 ~5,2 6.4,7");
  art.ball(matte(main), 0, -5, 5.4, 5);
  art.twice(() => art.raised(matte(main), "1.6,-8 5.6,-12 5,-5", 1.6));
  art.dot(matte("#f4e454"), "-3,-5 2,-5", SHINE);
  art.tube(matte(second), "-3,-.6 ~0,.6 3,-.6", 1);
  art.ball(matte(second), 0, 1.4, 1.6);
  art.raised(matte(second), mirrored("7,7 8,10.4"), 1.6);
};

const idol: Recipe = (art, { main, second }) => {
  art.raised(matte(main), mirrored("~0,-11 ~6,-9.6 7,-2 7.6,7"), 4);
  art.tube(matte(main), "-6,-6 ~0,-4.6 6,-6", 1.3);
  // The eyes mirror as x to -1 - x: -4 goes with 3, and -3 with 2. Keep to that when moving them,
  // or the face becomes lopsided.
  art.dot(INK, "-4,-4 -3,-4 2,-4 3,-4", DEEP);
  art.tube(matte(main), "0,-3 0,1", 1.3);
  art.stroke("-3,4 2,4", DEEP);
  art.raised(matte(second), oblong(-9, 7, 9, 10.6), 1.6);
};

const bird: Recipe = (art, { main, second }) => {
  // Written out in full, since the bird is seen from the side: beak at the left, tail at the
  // right, and a single eye.
  art.raised(matte(main), "~-6,4 ~-7,-2 ~-4,-7 ~1,-10 ~4,-7 ~3,-3 ~7,-2 11,-5 ~9,3 ~3,6", 5);
  art.raised(matte("#f8bc3c"), "-3,-8.6 -8,-6 -3,-5.6", 1);
  art.dot(INK, "-1,-7", DEEP);
  art.stroke("1,-1 6,1 3,3", SHADOW);
  art.raised(matte(second), oblong(-8, 6, 8, 10), 1.6);
};

const starShard: Recipe = (art, { main, second }) => {
  art.gem(matte(main), "0,-11 3,-4 10.4,-3.4 5.4,2 1,0 -1,5 -4,2 -6.6,9 -7,1 -10,-3.4 -3,-4", {
    face: 0.5,
    faceY: -1.4,
    dull: true,
  });
  // The chip lies away from the origin, so its face has to be moved there as well: the outline's
  // box has its middle at 5.5,7, and the face is put at 6,7.
  art.gem(matte(main), "4,5 8,4 8,9 3,10", { face: 0.4, faceX: 6, faceY: 7, faceTone: LIGHT, dull: true });
  art.spark("-1,8 9,1 1,10", matte(second), LIGHT);
  art.tone("-1,-6 -1,-7 -4,-2");
};

const wishingStar: Recipe = (art, { main, second }) => {
  // Only the star is turned. The eyes and the glint are painted outside this call and stay
  // upright.
  art.at({ turn: 16 }, () => art.raised(glossy(main), rounded(moved(star(5, 10.6, 6), 0, 0.6)), 5));
  art.dot(INK, "-3,0 -3,1 2,0 2,1", DEEP);
  art.glint(-3, -5);
  art.twinkle(9, -9, matte(second));
};

const comet: Recipe = (art, { main, second }) => {
  // The tail is brighter towards the star: at 0,0 the sum is 0 and gives LIGHT, at -8,8 it is -4.8
  // and gives BASE.
  art.flat(matte(second), "-11.4,10 ~-6,1 0,-6 6,0 ~0,6", (x, y) => (x + y * 0.4 > -1 ? LIGHT : BASE));
  art.flat(matte(main), "-8,8 ~-4,1 1,-4 4,-1 ~-1,4", LIGHT, { inlaid: true });
  art.raised(glossy(main), moved(star(5, 7.4, 4, 20), 4.6, -4.6), 3);
  art.tone("3,-7 2,-6 4,-8");
};

/** Tame: it wears a collar. */
const meteorite: Recipe = (art, { main, second }) => {
  const fire = glossy(main);
  art.raised(fire, "-11,3 ~-8,-2 -9,-7 ~-3,-6 0,-12 ~4,-7 ~2,4 ~-4,9 -8,11 -7,7", 4);
  art.raised(matte("#ffe070"), "~-6,1 -5,-4 ~-1,-5 ~1,0 ~-2,5", 3, { inlaid: true });
  art.gem(matte("#8c6a60"), "0,-3 6,-4 10,1 9,7 3,10 -3,7 -4,1", { face: 0.5, faceX: 2, faceY: 1, dull: true });
  // White at x 1 and 5, with the dark pupils right beside them at 2 and 6, so both eyes look to
  // the right.
  art.dot(WHITE, "1,1 1,2 5,1 5,2", SHINE);
  art.dot(INK, "2,1 2,2 6,1 6,2", DEEP);
  art.stroke("-2,6 3,8 8,6", SHINE, matte(second));
};

/**
 * The item's own sign wins, then the one given here, then the star. So crownCap("heart") shows a
 * heart unless the item names another sign.
 */
const crownCap =
  (sign?: string): Recipe =>
  (art, { main, second, sign: chosen = sign ?? "star" }) => {
    const edge = star(14, 10.4, 8.8).map((point) => ({ ...point, round: true }));
    art.raised(metal(main), edge, 3);
    art.disc(matte(second), 0, 0, 6.4, 6.4, BASE, { inlaid: true });
    art.stamp(MARKS[chosen], -3, -3, matte(main), SHINE);
  };

/** Turned over: something may be printed inside. */
const surpriseCap: Recipe = (art, { main, second }) => {
  // The points are moved down by 3 before y is squeezed, so the centre ends at 3 * 0.82 = 2.46,
  // close to the disc's 2.4. The new y must stand after the spread, or the old one would replace
  // it.
  art.raised(
    metal(main),
    moved(star(12, 9.4, 8), 0, 3).map((point) => ({ ...point, round: true, y: point.y * 0.82 })),
    3,
  );
  art.disc(matte(second), 0, 2.4, 6.6, 5.2, SHADOW);
  art.stamp([".###.", "#..##", "..##.", "..#..", ".....", "..#.."], -3, -1, matte("#ffe44d"), SHINE);
  // The index pairs each group of sparks with its colour. A fifth group needs a fifth colour, as
  // otherwise matte would be given undefined.
  for (const [i, place] of ["-6,-8 -2,-11", "5,-8 0,-8", "3,-11 -9,-6", "8,-6"].entries())
    art.spark(place, matte(["#ffe44d", "#ff9ad8", "#4fa8f8", "#b0d444"][i]), LIGHT);
};

const weight: Recipe = (art, { main }) => {
  art.tube(metal("#8490a8"), "-4,-4 ~-3,-9 ~3,-9 4,-4", 1.3);
  art.raised(glossy(main), mirrored("6,-5 9,9"), 4);
  art.stamp(MARKS.up, -3, 0, WHITE, LIGHT);
};

const dumbbell: Recipe = (art, { main, second }) =>
  art.at({ turn: -32 }, () => {
    art.tube(metal("#b4c2d6"), "-6,0 6,0", 1.6);
    art.twice(() => {
      art.raised(glossy(main), oblong(4, -7.4, 8, 7.4), 2.4);
      art.raised(matte(second), oblong(8.4, -5, 11, 5), 1.6);
    });
  });

/**
 * A key holds one recipe or a list of variants. vase and crownCap build recipes and so are called
 * here, while the others are handed over as they are. The pierced coin stands twice in its list on
 * purpose of position: the second and fourth places give the same picture.
 */
export const TREASURES = {
  nugget: [nugget, hugeNugget],
  coin: [coin, pierced, pile, pierced],
  "faithful-coin": faithfulCoin,
  "silver-real": silverReal,
  medal: [medalOnRibbon, rosette, emblemPin],
  beacon,
  trophy,
  vase: [
    vase("4,-8 ~2.6,-6 ~5,-3 ~8,1 ~6.4,5 3.4,9", true),
    vase("3.4,-9 ~2.2,-5 ~6.4,-1 ~6.6,5 4,9", false),
    vase("5.6,-7 ~4.4,-5 ~8,0 ~7.4,5 4,9", false),
  ],
  "savings-urn": savingsUrn,
  statue: [seatedCat, idol, bird],
  starpiece: [starShard, wishingStar, comet],
  meteorite,
  cap: crownCap(),
  "surprise-cap": surpriseCap,
  weight,
  dumbbell,
};
