/** What animals leave behind: eggs, shells, bones, teeth, horns, tails and scales. */
import { BASE, DEEP, GOLD, glossy, INK, IRON, LIGHT, matte, metal, ROPE, SHADOW, SHINE } from "../paint/materials";
import { mirrored, pointsOf, tuples } from "../paint/outline";
import { fromMiddle, spots } from "../paint/patterns";
import type { Pattern } from "../paint/samples";
import type { Recipe } from "./recipe";

/**
 * Written for x of zero and above; mirrored supplies the left side. The widest point, 7.6, lies at
 * y 1, a little below the middle, so the blunt end is the lower one. Both eggs share this outline,
 * and a change here alters them alike.
 */
const EGG = mirrored("~0,-9 ~4.8,-5.4 ~7.6,1 ~6,7 ~0,9.6");
/**
 * Takes a function instead of a finished pattern because the second colour is known only when the
 * recipe runs: the outer call fixes the kind of markings, the inner one fills in the colour of the
 * look.
 */
const egg =
  (pattern: (second: string) => Pattern): Recipe =>
  (art, { main, second }) => {
    art.raised(glossy(main), EGG, 9, { pattern: pattern(second) });
    art.glint(-4, -4, 4);
  };
const spotted = egg((second) => spots(glossy(second), pointsOf("-3,-2,1.8 3.6,1,2.2 -2,5,2 2,-6,1.4")));
/**
 * The inner fromMiddle shifts y by an amount that depends on x; without it the test would see y
 * alone and the bands would run level. Where the test fails, the pattern answers false instead of
 * a material.
 */
const zigzag = egg((second) => (x, y) => fromMiddle(y - fromMiddle(x, 4), 7) < 1.1 && glossy(second));

const scallop: Recipe = (art, { main, second }) => {
  art.raised(glossy(main), mirrored("~0,-10 ~4,-9.4 ~9,-5 ~9,2 2.5,9"), 7);
  // The ribs fan out from a narrow foot: the one for x 6.5 runs from 1.3,7 to 6.5,-4.4, the one
  // for x 0 straight from 0,7 to 0,-7. Math.abs keeps left and right equally high.
  for (const x of [-6.5, -3, 0, 3, 6.5]) art.stroke(`${x * 0.2},7 ${x},${Math.abs(x) * 0.4 - 7}`, SHADOW);
  art.flat(matte(second), mirrored("4,8 3,10.4"));
  art.glint(-5, -6);
};

const snail: Recipe = (art, { main, second }) => {
  art.ball(glossy(main), 1, 1, 9, 8.4);
  // Winds inwards from the rim at 1,9 to the centre at 1,0. The third number of a point is the
  // thickness there, which tapers to .6 at the inner end.
  const coil = "1,9,1 ~-6,5,1.2 ~-5,-3,1.1 ~2,-5,1 ~6,0,.9 ~3,4,.8 ~-1,2,.7 1,0,.6";
  art.tube(matte(second), coil, 1, { inlaid: true });
  art.glint(-4, -6);
};

const spire: Recipe = (art, { main, second }) =>
  art.at({ turn: 40 }, () => {
    // Goes from the wide mouth to the tip. The steps in y shrink with the radii, from 4.4 down to
    // 2.6, so the whorls crowd together as they get smaller.
    for (const [y, radius] of tuples("7,5.6 2.6,4.7 -1.6,3.7 -5.2,2.7 -8.4,1.8 -11,1"))
      art.ball(glossy(main), 0, y, radius, radius * 0.7);
    art.disc(matte(second), 1.6, 7.8, 2.8, 1.7, SHADOW, { inlaid: true });
  });

const clam: Recipe = (art, { main, second }) => {
  art.raised(glossy(main), mirrored("~0,-8 ~8,-5 ~10,3 0,8"), 6);
  art.disc(matte(second), 0, 2, 7.4, 4.2, LIGHT);
  art.ball(glossy("#f8f4ff"), 0, 1.6, 3.2);
  art.tone("-2,0 -1,0");
};

const boneOf =
  (thick: number, turn: number): Recipe =>
  (art, { main, second }) =>
    art.at({ turn }, () => {
      const bone = matte(main);
      art.tube(bone, "0,-7 0,7", thick);
      // Grows with the shaft, but more slowly: thick 1.8 gives 2.7 and thick 2.5 gives 2.98. The
      // height of the knuckle stays 2.7, so a thick bone gets broader ends and not longer ones.
      const knuckle = 2.7 + (thick - 1.8) * 0.4;
      for (const [x, y] of tuples("-2.5,-8.6 2.5,-8.6 -2.5,8.6 2.5,8.6"))
        art.ball(bone, x, y, knuckle, 2.7, { joined: true });
      // Of the three bones below, the one with thick 2.5 gets this band; the thin ones make no use
      // of the second colour.
      if (thick > 2) art.tube(matte(second), "-2.4,0 2.4,0", 1.4);
      art.stroke("0,3 0,5", SHADOW);
    });

/** Bent, so that it flies back. */
const bentBone: Recipe = (art, { main, second }) => {
  const bone = matte(main);
  art.tube(bone, "-7,7,2.1 ~-4.4,-3.4,2.6 7,-7,2.1");
  // Two knuckles for either end of the shaft. The pairs are each other's image with x and y
  // swapped: -9.2,7 answers to 7,-9.2 and -5.6,9 to 9,-5.6.
  for (const [x, y] of tuples("-9.2,7 -5.6,9 7,-9.2 9,-5.6")) art.ball(bone, x, y, 2.7, 2.7, { joined: true });
  art.tone("-6,-2 -5,-4 -3,-5");
  art.spark("0,4 1,2 2,1 4,0 3,7 5,4 7,3 6,10 8,7 10,6", matte(second), LIGHT);
};

const boneBundle: Recipe = (art, { main }) => {
  const bone = matte(main);
  // The upright bone comes last so that it lies over the two crossed ones.
  for (const turn of [-38, 38, 0])
    art.at({ turn }, () => {
      art.tube(bone, "0,-8 0,8", 1.3);
      for (const y of [-9, 9]) art.twice(() => art.ball(bone, 1.3, y, 1.8, 1.8, { joined: true }));
    });
  art.tube(matte("#c85a40"), "-3.6,0 3.6,0", 1.5);
};

const sabre: Recipe = (art, { main, second }) =>
  art.at({ turn: 8 }, () => {
    art.tube(glossy(main), "-5,-6,4.6 ~-2,0,3.8 ~3,6,2.2 8,9.6,.5");
    art.raised(matte(second), "-11,-6 ~-8,-10.4 ~-2,-11 2,-8 -1,-3.4 -8,-1", 2);
    art.glint(-5, -2, 1);
    art.tone("-4,-1");
  });

const sawTooth: Recipe = (art, { main, second }) => {
  // The limits move left as y grows, so the facets follow the taper. At y 0 the light part ends at
  // x -1.6 and the middle one at 3; at y 10 they end at -2.6 and 0.
  art.flat(glossy(main), "-6,-5 6,-6 7,-1 5,0 6,3 3.6,3.4 4,6.4 1.6,6.6 0,11 -2,6 -5,1", (x, y) =>
    x < -1.6 - y * 0.1 ? LIGHT : x < 3 - y * 0.3 ? BASE : SHADOW,
  );
  art.raised(GOLD, "-8,-5 ~-6,-9 ~0,-11 ~6,-10 8,-6 ~4,-3 ~0,-4.4 ~-4,-2.6", 3);
  art.ball(glossy(second), 0, -7, 2);
};

const paw: Recipe = (art, { main, second }) => {
  for (const [x, y] of tuples("-6.6,-3 0,-5 6.6,-3")) {
    // The outer claws spread while the middle one stays straight, as x is multiplied: from 6.6,-3
    // the claw goes through 7.26,-6.4 to its tip at 8.25,-9.4. The toe follows it and covers the
    // root.
    art.tube(glossy(main), `${x},${y},1.6 ${x * 1.1},${y - 3.4},1.3 ${x * 1.25},${y - 6.4},.4`);
    art.ball(matte(second), x, y + 1, 3);
  }
  art.ball(matte(second), 0, 5, 7.4, 5.4);
  art.ball(matte("#f4b8a8"), 0, 5.4, 3.6, 2.6, { inlaid: true });
};

const needleTeeth: Recipe = (art, { main, second }) => {
  art.twice(() => art.tube(glossy(main), "6,-6,2.8 ~7,0,2.2 4,7,.6"));
  art.tube(matte(second), "-10,-8 ~0,-6 10,-8", 1.4);
};

const horn: Recipe = (art, { main, second }) => {
  // Here the first argument is the way along the tube as a share of its length, not an x, so the
  // rings are spaced by sixths of the horn however it bends.
  const pattern: Pattern = (along) => fromMiddle(along, 1 / 6) < 0.027 && glossy(second);
  art.tube(glossy(main), "-6,6,4.4 ~0,5,3.8 ~5,0,2.8 ~6.4,-6,1.6 4,-10.6,.5", 1, { pattern });
  art.disc(matte(second), -7.6, 6.6, 2.6, 3.6, SHADOW);
};

const tuftedTail: Recipe = (art, { main, second }) => {
  art.tube(matte(main), "-10,6,1.7 ~-5,9.6,2 ~1,8,2 4,3,1.8");
  art.raised(matte(second), "3,5 ~-1.6,0 ~-1,-6 4,-11.6 ~8.6,-6 ~9.4,0 6,5", 5);
  art.stroke("3,0 4,-7", LIGHT);
};

const curledTail: Recipe = (art, { main, second }) => {
  const tip = matte(second);
  const line = "-9,9,2 ~-2,8.6,3 ~6,6,3.4 ~8,-2,3.4 ~2,-7,3.2 ~-4,-3,2.8 -1,1.4,1.6";
  art.tube(matte(main), line, 1, { pattern: (along) => along > 0.72 && tip });
  art.tone("0,-9 1,-9 -5,-5");
};

/** Links of lead that drag along the floor. */
const leadenTail: Recipe = (art, { main, second }) => {
  for (const [x, y, radius] of tuples("-8,-8,2 -6.6,-4,2.4 -4,-.4,2.9 0,2,3.4")) art.ball(metal(main), x, y, radius);
  art.ball(metal(second), 5, 5, 5.4);

  art.tone("3,2 2,3");
};

/** A tuft of horsehair in a ring. */
const mane: Recipe = (art, { main, second }) => {
  art.raised(matte(main), "-3,-6 ~-8,0 -9,10 -5,6 -4,11 -1,7 1,11 3,6 6,10 ~8,2 3,-6", 5);
  for (const line of ["-2,-3 -6,5", "0,-3 -1,6", "2,-3 4,4"]) art.stroke(line, LIGHT);
  art.tube(matte(second), "-4,-6 4,-6", 1.8);
  art.raised(matte(main), mirrored("~0,-11 ~3,-10 3.4,-7.6"), 3);
};

const scaleOf =
  (rows: number): Recipe =>
  (art, { main, second }) => {
    const ring = glossy(second);
    const outline = mirrored("0,-7.4 4,-9.6 ~8,-5 ~7.6,4 0,10");
    const pattern: Pattern = (x, y) => {
      const far = Math.hypot(x, y + 12);
      return (Math.abs(far - 13) < 0.8 || (rows > 1 && Math.abs(far - 17) < 0.8)) && ring;
    };
    art.raised(glossy(main), outline, 3.4, { pattern });
    art.glint(-5, -5);
  };

const heart: Recipe = (art, { main }) => {
  art.raised(glossy(main), mirrored("0,-5 ~4.6,-8 ~9,-4 ~8,3 0,9.6"), 4);
  art.stroke("0,-3 0,6", SHADOW);
  art.glint(-6, -4);
};

/** Three in a row, and somebody cut a heart into the first. */
const dearScale: Recipe = (art, { main, second }) => {
  const outline = mirrored("~0,-6.6 ~5.4,-4 ~5,3 0,8");
  art.at({ x: -5, y: -3, turn: -24 }, () => art.raised(glossy("#7cd0c8"), outline, 3));
  art.at({ x: 5, y: -3, turn: 24 }, () => art.raised(glossy("#b0a0f0"), outline, 3));
  // The front scale is larger and comes after the other two, whose colours are fixed; this one
  // takes the main colour, and the heart is stamped on it last.
  art.at({ y: 2, size: 1.15 }, () => art.raised(glossy(main), outline, 3));
  art.stamp([".#.#.", "#####", "#####", ".###.", "..#.."], -3, 0, matte(second), SHINE);
  art.tone("-4,-2 -3,-3");
};

/** A beak with a nail for a tip. */
const beak: Recipe = (art, { main, second }) => {
  art.raised(matte(second), "-8,3 ~-1,3 6,5.6 ~0,8.6 ~-6,8", 2.4);
  art.raised(glossy(main), "~-10,1 ~-9,-7 ~-3,-10 ~3,-7 8.6,1 ~3,2 -8,4", 5);
  art.tube(IRON, "7,0,1.6 9.6,3.4,1.1 11.6,8,.4");
  art.dot(INK, "-3,-4 -2,-4", DEEP);
  art.glint(-6, -6, 4);
};

const skullOf =
  (horned: boolean): Recipe =>
  (art, { main, second }) => {
    const bone = matte(main);
    art.ball(bone, 0, -2, 8.4, 7.6);
    art.raised(bone, mirrored("5,3 4.4,9"), 2, { joined: true });
    art.twice(() => {
      art.disc(INK, 3.5, -0.4, 2.3, 2.6, DEEP, { inlaid: true });
      if (horned) art.tube(glossy(second), "6,-6,2 ~9,-8,1.4 9.6,-11,.5");
    });
    art.dot(INK, "-1,3 0,3", DEEP);
    for (const x of [-3, 0, 2]) art.stroke(`${x},6 ${x},8`);
    art.tone("-4,-7 -5,-6");
  };

const toothCord: Recipe = (art, { main }) => {
  art.tube(ROPE, "-9,-8 ~-5,0 ~0,2 ~5,0 9,-8", 0.9);
  // Two upper corners and a point, hung from x,y: for 6,1 they are 3.6,-2 and 8.4,-2 with the tip
  // at 6,6. The middle tooth starts lower, so its tip reaches 9.
  for (const [x, y] of tuples("-6,1 0,4 6,1"))
    art.raised(glossy(main), pointsOf(`${x - 2.4},${y - 3} ${x + 2.4},${y - 3} ${x},${y + 5}`), 3);
};

export const ANIMAL_FINDS = {
  egg: [spotted, zigzag],
  shell: [scallop, snail, spire, clam],
  bone: [boneOf(1.8, 45), boneOf(2.5, 45), boneOf(1.8, -45)],
  "bent-bone": bentBone,
  "bone-bundle": boneBundle,
  fang: [sabre, sawTooth, paw, needleTeeth],
  "tooth-cord": toothCord,
  horn,
  tail: [tuftedTail, curledTail],
  "leaden-tail": leadenTail,
  mane,
  scale: [scaleOf(1), scaleOf(2), heart],
  "dear-scale": dearScale,
  beak,
  skull: [skullOf(false), skullOf(true)],
};
