/** Sweets, wrapped and unwrapped. */
import { BONE, glossy, LIGHT, matte, SHADOW, SHINE, WHITE } from "../paint/materials";
import { mirrored, moved, oblong, rounded, star, tuples } from "../paint/outline";
import { fromMiddle } from "../paint/patterns";
import type { Pattern } from "../paint/samples";
import { MARKS } from "../paint/signs";
import type { Recipe } from "./recipe";

const wrapped: Recipe = (art, { main, second }) => {
  // One stripe material serves both the paper ends and the ball's pattern, so the pattern hands
  // back the same object on each call.
  const stripe = matte(second);
  art.at({ turn: -35 }, () => {
    art.twice(() => art.raised(stripe, "5,0 10.6,-4.6 ~9,0 10.6,4.6", 2));
    // The ball comes after the paper ends so that it hides where they start, at x 5, inside its
    // radius of 6.4. The pattern yields false off the stripe.
    art.ball(glossy(main), 0, 0, 6.4, 6.2, { pattern: (u, v) => fromMiddle(u + v * 0.5, 0.9) < 0.12 && stripe });
  });
  art.tone("-3,-3 -2,-3 -3,-2");
};

const swirl =
  (second: string): Pattern =>
  (u, v) => {
    // The angle over pi runs from -1 to 1, so a half turn adds exactly 1 and gives two matching
    // arms; the jump of 2 at the left side leaves no seam. The distance term bends the arms into a
    // spiral.
    const turn = Math.atan2(v, u) / Math.PI + Math.hypot(u, v) * 2.2;
    // The remainder keeps its sign in JavaScript, so 1 is added and the remainder taken again. At
    // u 0, v -0.1 turn is -0.28, which becomes 0.72 and misses the arm; left negative, it would
    // pass the test.
    return ((turn % 1) + 1) % 1 < 0.4 && glossy(second);
  };

const lollipop: Recipe = (art, { main, second }) => {
  art.tube(WHITE, "-1,2 -6,10.4", 0.9);
  art.ball(glossy(main), 1.4, -2.4, 7.4, 7.4, { pattern: swirl(second) });
  art.glint(-2, -6);
};

const starSweet: Recipe = (art, { main, second }) => {
  // Read from the inside out: the star is built round the origin, moved down by 1, and only then
  // rounded.
  art.raised(glossy(main), rounded(moved(star(5, 9.6, 5.4), 0, 1)), 6);
  art.dot(matte(second), "3,2 -3,4 0,0 1,5", LIGHT);
  art.tone("-2,-2 -1,-3");
};

const icedHeart: Recipe = (art, { main, second }) => {
  art.raised(glossy(main), mirrored("~0,-5.4 ~4.6,-8 ~8.6,-3.6 ~6,3.6 0,9"), 7);
  art.stroke("-6,0 1,6", LIGHT, matte(second));
  art.stroke("-2,-3 4,3", LIGHT, matte(second));
  art.glint(-6, -4);
};

const glazedRing: Recipe = (art, { main, second }) => {
  // Twelve points, 30 degrees apart, on an oval 5.8 by 5; point 3 of ring(0.6) is at 0,5.6. The
  // start is not repeated at the end, so the tube needs closed to join up.
  const ring = (middle: number) =>
    Array.from({ length: 12 }, (_, i) => {
      const angle = (i * Math.PI) / 6;
      return { x: Math.cos(angle) * 5.8, y: Math.sin(angle) * 5 + middle, radius: 3 };
    });
  art.tube(matte("#d89848"), ring(0.6), 1, { closed: true });
  // The icing sits 1.4 higher than the dough, which stays visible below it. Its radius alternates
  // between 3.1 and 2.6 for a wavy rim; the number of points must stay even or two equal radii
  // would meet at the join.
  const icing = ring(-0.8).map((point, i) => ({ ...point, radius: i % 2 ? 2.6 : 3.1 }));
  art.tube(glossy(main), icing, 1, { closed: true, inlaid: true });
  art.dot(matte(second), "-6,-2 -3,-6 2,-5 5,-2 6,2 2,4 -3,3 -7,2", SHINE);
};

const cube: Recipe = (art, { main, second }) => {
  art.box(matte(main), -7, -3, 10, 10, 4, matte(second));
  art.dot(matte(second), "-5,0 -2,3 1,0 -5,5 1,5", SHINE);
};

const cane: Recipe = (art, { main, second }) => {
  const stripe = glossy(second);
  // The factor 7 sets how many stripes fit along the cane, and the small share of across slants
  // them.
  const pattern: Pattern = (along, across) => fromMiddle(along * 7 + across * 0.22, 1) < 0.24 && stripe;
  art.tube(glossy(main), "-6,10 0,-1 ~1,-8 ~7,-8.6 8,-3", 2.3, { pattern });
  art.tone("0,-6 1,-8 -4,4 -2,0");
};

const flameLolly: Recipe = (art, { main, second }) => {
  art.tube(WHITE, "0,6 0,11", 1);
  art.raised(glossy(main), "~0,7 ~-6,5 ~-8,0 -7,-6 ~-4,-3.6 ~-3,-8 1,-12 ~2,-7 ~4,-5 6,-8 ~8,0 ~6,5", 5);
  art.raised(glossy(second), "~0,5 ~-3.4,2 ~-2.6,-1 0,-5 ~3,-1 ~3.4,2", 3, { inlaid: true });
  art.tone("-6,-1 -5,-2 -1,0");
};

/** A toffee in paper that is twisted at the top. */
const toffee: Recipe = (art, { main, second }) => {
  art.raised(matte(second), mirrored("0,-7.6 5.4,-11.4 ~3.4,-7 2,-4"), 2);
  art.raised(glossy(main), mirrored("~2,-5 ~6.4,0 ~8,6 ~4,9.6"), 6);
  // This band hides the seam where the paper, which ends at y -4, runs in under the body, which
  // begins at y -5.
  art.tube(matte(second), "-2.6,-4.4 2.6,-4.4", 1.1);
  art.stamp(MARKS.bolt, -3, 1, matte(second), SHINE);
  art.glint(-6, 3, 2);
};

/** A drop of knowledge, alone or in company. */
const drops =
  (size: number, places: string): Recipe =>
  (art, { main, second }) => {
    for (const [x, y] of tuples(places)) {
      art.at({ x, y, size }, () => {
        art.raised(glossy(main), mirrored("0,-9 ~5.6,-3 ~7.4,2.6 ~4.4,7.6 ~0,8.6"), 7);
        art.flat(matte(second), mirrored("0,-3 3.4,2 0,6"), LIGHT);
      });
      // This call stands outside the frame set by at, so the place and size are worked in by hand
      // and rounded to whole units. For size 0.74 at 4,-3 it gives 1,-3 and 2,-5.
      art.tone(`${Math.round(x - 4 * size)},${Math.round(y)} ${Math.round(x - 3 * size)},${Math.round(y - 2)}`);
    }
  };

const jelly: Recipe = (art, { main, second }) => {
  art.turned(glossy(main), "4,-6 5.4,-4 7.6,5 8,8", { tilt: 0.25 });
  art.turned(WHITE, "9.4,8 9,9", { tilt: 0.1 });
  art.raised(glossy(second), "~-4.4,-7 ~0,-8.4 ~4.4,-7 ~5,-3 ~3,-4 ~2,0 ~0,-3 ~-2,-2 ~-3.6,1 ~-5,-3", 2);
  art.tone("-5,2 -5,3 -6,4");
};

const chocolate: Recipe = (art, { main, second }) =>
  art.at({ turn: 18 }, () => {
    const bar = matte("#7a4630");
    art.flat(bar, oblong(-6, -10, 6, 9));
    // Each pair is the corner of a cell 6 wide and 5 high. The square inside it leaves a margin of
    // 1, so the first runs from -5,-9 to -1,-6.
    for (const [x, y] of tuples("-6,-10 0,-10 -6,-5 0,-5"))
      art.flat(bar, oblong(x + 1, y + 1, x + 5, y + 4), LIGHT, { inlaid: true });
    // The torn wrapper is 1 wider than the bar on each side and reaches 1 below it, so no
    // chocolate shows at the sides or the foot.
    art.raised(matte(main), "-7,0 -4,-2 -1,0 2,-2 5,0 7,-1 7,10 -7,10", 2);
    art.stroke("-5,5 5,5", LIGHT, matte(second));
    art.stroke("-5,4 5,4", LIGHT, matte(second));
  });

const licorice: Recipe = (art, { main, second }) => {
  // The upright stick is last in the list because it has to lie over the two slanted ones.
  for (const [x, turn] of tuples("-4,-16 4,16 0,0"))
    art.at({ x, turn }, () => {
      art.tube(glossy(main), "0,-9 0,9", 2);
      for (const y of [-7, -4, -1, 2, 5]) art.stroke(`-1,${y + 1} 1,${y}`, SHADOW);
    });
  art.tube(matte(second), "-6,1 6,1", 1.6);
  art.tube(matte(second), "0,2 3,7", 1);
};

const icePop: Recipe = (art, { main, second }) => {
  art.tube(BONE, "0,4 0,11", 1.4);
  const lower = glossy(second);
  // The pattern of a raised shape is tested in the units of its outline, so the colour changes at
  // y 0, between the top at -10 and the foot at 6.
  art.raised(glossy(main), mirrored("~3,-10 ~5,-6 5,6"), 5, { pattern: (_, y) => y > 0 && lower });
  art.stroke("-2,-6 -2,3", SHADOW);
  art.stroke("1,-6 1,3", SHADOW);
  art.tone("-4,-6 -4,-5");
};

/**
 * An entry is either one recipe or a list of forms. The last two forms of expcandy share their
 * places and differ only in size.
 */
export const SWEETS = {
  candy: [wrapped, lollipop, starSweet, icedHeart, glazedRing, cube],
  cane,
  "flame-lolly": flameLolly,
  toffee,
  expcandy: [
    drops(0.62, "0,1"),
    drops(0.8, "0,1"),
    drops(0.74, "4,-3 -4,4"),
    drops(0.7, "0,-5 -5.4,4 5.4,4"),
    drops(0.84, "0,-5 -5.4,4 5.4,4"),
  ],
  jelly,
  chocolate,
  licorice,
  "ice-pop": icePop,
};
