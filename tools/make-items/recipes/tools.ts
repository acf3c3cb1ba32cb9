/** Weapons and tools. They lie on the diagonal, the grip at the lower left. */
import {
  BARK,
  BASE,
  BONE,
  CORK,
  GOLD,
  glossy,
  IRON,
  LIGHT,
  type Material,
  matte,
  metal,
  ROPE,
  SHADOW,
  SHINE,
  STEEL,
  WHITE,
  WOOD,
} from "../paint/materials";
import { mirrored, moved, oblong, type Path, star, tuples } from "../paint/outline";
import type { Painter } from "../paint/painter";
import { fromMiddle } from "../paint/patterns";
import { MARKS } from "../paint/signs";
import type { Recipe } from "./recipe";

/**
 * Tools are drawn upright, tip at negative y and grip at positive y, and the turn lays them down.
 * With 45 degrees a point at 0,12 lands near -8.5,8.5, the lower left.
 */
const lying = (art: Painter, draw: () => void, turn = 45): void => art.at({ turn }, draw);

/** Two bright planes that meet on the edge. */
const blade = (art: Painter, main: string, outline: Path, ridge = 0): void =>
  art.flat(matte(main), outline, (x) => (x < ridge ? LIGHT : SHADOW));

/**
 * The parts are spaced to follow a blade that ends near y 4: guard at 5, grip from 6.6 to 10, and
 * a pommel whose top edge, at 10.1, meets the grip.
 */
function hilt(art: Painter, grip: string, guard = "-4.6,5 4.6,5"): void {
  art.tube(GOLD, guard, 1.5);
  art.tube(matte(grip), "0,6.6 0,10", 1.3);
  art.ball(GOLD, 0, 12, 1.9);
}

/**
 * The ridge is the x at which the light plane turns into the dark one. It has to follow the
 * outline: a curved blade needs it off the middle, a symmetrical one at 0.
 */
const sword =
  (outline: Path, ridge = 0, guard?: string): Recipe =>
  (art, { main, second }) =>
    lying(art, () => {
      blade(art, main, outline, ridge);
      // An omitted guard arrives here as undefined, which makes hilt fall back on its own default.
      hilt(art, second, guard);
    });

const dagger: Recipe = (art, { main, second }) =>
  lying(art, () => {
    // This blade ends at y 2, too high for the shared hilt, so the dagger brings its own guard at
    // 3 and a grip close below.
    blade(art, main, mirrored("0,-11 ~3.6,-4 2.4,2"));
    art.tube(GOLD, "-4,3 4,3", 1.4);
    art.tube(matte(second), "0,5 0,9.6", 1.6);
  });

const clawGlove: Recipe = (art, { main, second }) =>
  lying(art, () => {
    // The third number of a point is the thickness, going from 1.7 at the root to .5 at the tip.
    // The factors spread the claws and the + 1 leans the tips to the right: x 4.6 ends at 6.06, x
    // -4.6 at -4.06.
    for (const x of [-4.6, 0, 4.6]) art.tube(metal(main), `${x},0,1.7 ~${x * 1.25},-6,1.5 ${x * 1.1 + 1},-12.4,.5`);
    // The glove follows the claws because it has to cover their roots at y 0.
    art.raised(matte(second), mirrored("~0,-4 7,-2 5,5 4.4,10"), 3);
    art.tube(GOLD, "-6,0 ~0,-1.4 6,0", 1.1);
  });

const iceAxe: Recipe = (art, { main, second }) =>
  art.at({ x: -1, turn: 18 }, () => {
    art.tube(WOOD, "0,-11,1.4 0,11.4,1.5");
    // Here the head goes over the handle, while the double axe draws its head first and lets the
    // handle pass in front.
    art.raised(metal(main), "-2.6,-9 2,-9 ~5,-10 8,-12 ~10.4,-6 8.4,1 ~5,-2 2,-3 -2.6,-3", 3);
    art.stroke("8,-9 9,-6 8,-2", SHINE);
    art.tube(matte(second), "0,7 0,10", 1.9);
  });

const doubleAxe: Recipe = (art, { main, second }) => {
  // The outline starts and ends at x 1.6 instead of 0, so its two halves meet in a neck 3.2 wide,
  // which the handle then crosses.
  art.raised(metal(main), mirrored("1.6,-7 ~6,-10.4 8.6,-10 ~11,-4 8.6,2 ~6,2 1.6,-2"), 3);
  art.tube(WOOD, "0,-10,1.3 0,11,1.4");
  art.tube(matte(second), "-1.6,-4.4 1.6,-4.4", 1.3);
  art.tube(matte(second), "0,7 0,10", 1.7);
};

const hammer: Recipe = (art, { main, second }) =>
  lying(art, () => {
    art.tube(WOOD, "0,-4 0,12.6", 1.4);
    art.raised(metal(main), oblong(-7.6, -11, 7.6, -3.6), 3);
    for (const x of [-3.4, 3.4]) art.tube(matte(second), `${x},-10.4 ${x},-4.2`, 0.9, { inlaid: true });
  });

const pick: Recipe = (art, { main, second }) => {
  // The pick is laid out on the diagonal by its own coordinates, so it must not go through lying
  // as well.
  art.tube(WOOD, "-9,10,1.5 5,-6,1.4");
  art.tube(matte(second), "-8,9 -5.4,6", 1.9);
  // The head is thickest, 2.6, at 5,-6, the very point where the handle ends. The ball drawn there
  // next covers the joint, so all three must move together.
  art.tube(metal(main), "-7,-9,.7 ~-1,-9.6,1.9 ~5,-6,2.6 ~9,1,1.9 8.4,8,.7");
  art.ball(metal(main), 5, -6, 3);
};

/**
 * The shovel is drawn with its blade at positive y. The turn of 225 is the usual 45 plus a half
 * turn, which sends the blade to the upper right and the handle to the lower left.
 */
const shovel: Recipe = (art, { main, second }) =>
  lying(
    art,
    () => {
      art.tube(WOOD, "0,-11 0,3", 1.2);
      art.tube(matte(second), "-3.4,-12 3.4,-12", 1.2);
      art.raised(metal(main), mirrored("4.4,2 ~4.6,8 0,13.4"), 4);
    },
    225,
  );

/**
 * The top end at y -5 is meant to vanish under a head drawn afterwards, as with the star centred
 * on y -8.
 */
const shaft = (art: Painter): void => art.tube(WOOD, "0,-5 0,13.4", 1.2);

const sunSceptre: Recipe = (art, { main, second }) =>
  lying(art, () => {
    art.tube(matte(second), "0,-2 0,13", 1.5);
    art.raised(matte(second), moved(star(8, 7.6, 4.6), 0, -7), 2);
    // The ball shares its centre with the star and its radius of 3.7 stays below the star's inner
    // 4.6, so the rays show all round.
    art.ball(glossy(main), 0, -7, 3.7);
    art.tube(matte(main), "-2,0 2,0", 1.2);
    art.ball(matte(main), 0, 12.6, 1.9);
  });

const snowStaff: Recipe = (art, { main, second }) =>
  lying(art, () => {
    art.tube(matte("#5c7cc0"), "0,-3 0,13.4", 1.3);
    // Six arms, 60 degrees apart, start from the same origin at y -7, so one arm with its barb is
    // enough to describe the flake.
    for (const turn of [0, 60, 120, 180, 240, 300])
      art.at({ y: -7, turn }, () => {
        art.tube(matte(main), "0,0 0,-6.4", 1);
        art.tube(matte(main), "-2,-5.4 0,-3.6 2,-5.4", 0.7, { joined: true });
      });
    // This comes last to cover the point where the six arms cross.
    art.ball(glossy(second), 0, -7, 2.4);
  });

const starStaff: Recipe = (art, { main }) =>
  lying(art, () => {
    shaft(art);
    art.raised(matte(main), moved(star(5, 6, 2.8), 0, -8), 2);
  });

const arrow: Recipe = (art, { main, second }) =>
  lying(art, () => {
    art.tube(WOOD, "0,-8 0,10", 0.9);
    art.raised(metal(main), mirrored("0,-14 3.8,-7 1,-8"), 1.6);
    // The two feathers are mirror images but are written out separately, because the left one is
    // light and the right one dark.
    art.flat(matte(second), "0,6 -3.6,8 -3.6,13 0,11", LIGHT);
    art.flat(matte(second), "0,6 3.6,8 3.6,13 0,11", SHADOW);
  });

const poisonedArrow: Recipe = (art, look) => {
  arrow(art, look);
  const poison = glossy("#b45cf0");
  // The frame that arrow opened is closed by now, so the ball needs a lying of its own to land on
  // the head, which spans y -14 to -7.
  lying(art, () => art.ball(poison, 0, -10, 2));
  // The drips stay outside the turned frame. The ball's centre ends up near 7,-7 on the picture,
  // and these points fall below it.
  art.spark("10,-3 8,0", poison, LIGHT);
};

const bow: Recipe = (art, { main, second }) => {
  art.tube(BONE, "5,-11 -11,5", 0.5);
  // The points are symmetrical about the diagonal: each has a partner with x and y swapped, such
  // as 8.4,-4 and -4,8.4, in equal thickness. A change at one end needs the same change at the
  // other.
  art.tube(matte(main), "5,-11.4,.9 ~8.4,-4,1.5 ~5.6,5.6,2 ~-4,8.4,1.5 -11.4,5,.9");
  art.tube(matte(second), "6.6,3 3,6.6", 2.1);
};

const crestedShield: Recipe = (art, { main, second, sign = "star" }) => {
  art.raised(metal(second), mirrored("~0,-10 9,-8 ~8.4,2 0,11"), 2);
  // A smaller outline over the metal one leaves a rim, 2.4 wide at the upper corners.
  art.raised(matte(main), mirrored("~0,-7.6 6.6,-6 ~6,1.6 0,8"), 4);
  art.stamp(MARKS[sign], -3, -4, WHITE, LIGHT);
};

const roundShield: Recipe = (art, { main, second }) => {
  const other = matte(second);
  art.ball(metal(second), 0, 0, 10.2);
  // Comparisons bind before !==, so this asks whether u and v differ in sign. With u 0.5 and v
  // -0.5 it is true against false, and the quarter takes the other colour; the opposite quarter
  // does too.
  art.ball(matte(main), 0, 0, 7.8, 7.8, { pattern: (u, v) => u > 0 !== v > 0 && other });
  art.ball(GOLD, 0, 0, 2.6);
};

const rustyShield: Recipe = (art, { main, second }) => {
  const rust = matte("#8a4630");
  // The outline is given in full, not mirrored, because only the right side has the bite near
  // 6.4,-5.6. The inner plate repeats that bite and has to follow it.
  art.raised(metal(second), "-9,-9 ~0,-10 5,-8.6 6.4,-5.6 9,-5 ~8.4,2 0,11 ~-8.4,2", 2.4);
  art.raised(metal(main), "-6.6,-7 ~0,-7.6 3.4,-6 5,-3 6.6,-2 ~6,2 0,8 ~-6,2", 3);
  art.dot(rust, "-5,-3 -4,-3 -4,-2 2,1 3,1 3,2 -2,5 -1,5 -1,4 4,-1 -6,0", BASE);
  art.stroke("0,-6 0,5", SHADOW);
  art.stroke("-5,-1 4,-1", SHADOW);
  art.ball(metal(second), 0, -0.6, 2.4);
};

const spoon: Recipe = (art, { main }) =>
  lying(art, () => {
    art.tube(metal(main), "0,-3,1 0,12,1.4");
    art.ball(metal(main), 0, -8, 4.2, 5.2);
    art.disc(matte(main), 0, -8, 2.4, 3.2, SHADOW, { inlaid: true });
  });

const fork: Recipe = (art, { main }) =>
  lying(art, () => {
    art.tube(metal(main), "0,-3,1 0,12,1.4");
    // The test on x leaves joined off for the first prong only; the other two and the bar below
    // them have it.
    for (const x of [-3, 0, 3]) art.tube(metal(main), `${x},-12 ${x},-6`, 0.9, { joined: x > -3 });
    art.tube(metal(main), "-3,-5.4 3,-5.4", 1.4, { joined: true });
  });

const ladle: Recipe = (art, { main, second }) => {
  art.tube(metal(main), "11,-9,1 ~7.6,-11.4,1.2 ~4.6,-7,1.4 2,2,1.5");
  art.raised(metal(main), "-9.4,1 4.6,1 ~4,7 ~-2,10.4 ~-8.6,7", 6);
  // The opening is centred on the bowl's straight upper edge at y 1 and is a little wider than it,
  // so the edge disappears beneath.
  art.disc(metal(main), -2.4, 1, 7.4, 2.8, LIGHT);
  // The contents are smaller than the opening and 0.2 lower, which leaves a rim showing around
  // them.
  art.disc(matte(second), -2.4, 1.2, 5.6, 1.8, BASE, { inlaid: true });
  art.dot(matte(second), "-5,1 -4,1 0,2", SHINE);
  art.spark("-7,-6 -6,-7 -7,-8 -6,-9 -2,-5 -1,-6 -2,-7", WHITE, LIGHT);
};

const hook: Recipe = (art, { main, second }) => {
  art.tube(ROPE, "9,-10 4,-6", 1);
  art.tube(metal(main), "3,-6,1.7 ~3,2,1.9 ~-1,7,2 ~-6,5,1.6 -7,0,.6");
  art.tube(metal(main), "3,2,1.6 ~8,5,1.3 9,1,.5");
  // The ball covers the gap between the rope's end at 4,-6 and the shank's start at 3,-6.
  art.ball(matte(second), 3, -7, 2.2);
};

/** On a spring, so that what it catches comes along. */
const springHook: Recipe = (art, { main, second }) => {
  art.tube(ROPE, "0,-12 0,-9", 1.3);
  // Each coil rises by 1.6 from left to right; the first goes from -4.4,-6.4 to 4.4,-8. The hook
  // begins at y 0, just under the last one.
  for (const y of [-8, -5, -2]) art.tube(metal(main), `-4.4,${y + 1.6} 4.4,${y}`, 1.4);
  art.tube(matte(second), "0,0,1.9 ~.6,5,2 ~-3,9.6,2.1 ~-7.6,7,1.8 -8,2,.5");
  art.flat(matte(second), "-8.4,1 -4.6,3.4 -8,5", LIGHT);
};

const anchor: Recipe = (art, { main, second }) => {
  art.tube(metal(main), "0,-5,1.5 0,9,1.7");
  art.tube(metal(main), "-9,2,.8 ~-6,8,1.8 ~0,10,2 ~6,8,1.8 9,2,.8");
  art.tube(matte(second), "-5,-3 5,-3", 1.3);
  // The lower edge of the ring, at y -4.8, just reaches the top of the shank at -5.
  art.ring(metal(main), 0, -8, 3.2, 3.2, 0.45);
};

const rod: Recipe = (art, { main, second }) => {
  art.tube(WOOD, "-9,10,1.5 ~0,0,1.2 7,-9,.8");
  art.ball(metal(main), -4, 7, 2.8);
  art.tube(WHITE, "7,-9 ~9.6,-2 9.4,4", 0.4);
  // The float sits over the lower end of the line, whose upper end in turn starts at the rod's
  // tip, 7,-9.
  art.ball(glossy(second), 9.2, 5, 2);
};

const net: Recipe = (art, { main }) => {
  const thread = matte("#8898b8");
  art.tube(WOOD, "-10,10 -1,1", 1.2);
  art.ball(matte("#e8f0f8"), 4, -4, 6.4, 6, {
    // Two sets of slanting threads cross, one along u + v and one along u - v. The brackets
    // matter: && binds before ||, so without them the first set would return true instead of the
    // thread material.
    pattern: (u, v) => (fromMiddle(u + v, 0.5) < 0.08 || fromMiddle(u - v, 0.5) < 0.08) && thread,
  });
  // The hoop comes after the mesh and is larger, 7.4 by 7 against 6.4 by 6, so that it covers the
  // ragged edge.
  art.ring(matte(main), 4, -4, 7.4, 7, 0.76, LIGHT);
};

const wrench: Recipe = (art, { main, second }) =>
  lying(art, () => {
    art.tube(metal(main), "0,-5 0,8", 1.9);
    // The outline runs from y -9 up to -13 at x 1.6, so the mirrored halves leave a slot 3.2 wide
    // between the jaws.
    art.raised(metal(main), mirrored("1.6,-9 1.6,-13 3.6,-13 ~5.4,-8 2,-4"), 2);
    art.ring(metal(main), 0, 10, 3.6, 3.6, 0.42);
    art.tube(matte(second), "0,0 0,5", 1.4, { inlaid: true });
  });

const needle: Recipe = (art, { main, second }) =>
  lying(art, () => {
    art.tube(metal(main), "0,-13,.5 0,4,1.5 0,8,1.7");
    art.ball(glossy(second), 0, 9.6, 3.4);
    art.glint(-2, 8, 1);
  });

const lever: Recipe = (art, { main, second }) => {
  art.tube(metal(main), "0,5 6,-7", 1.5);
  art.ball(glossy(second), 7, -8.4, 3.2);
  // The base is drawn over the rod to hide its lower end at 0,5, and the disc then marks the pivot
  // there.
  art.raised(IRON, mirrored("~4,2 8,5 9.4,10.6"), 3);
  art.disc(GOLD, 0, 6, 2, 2, LIGHT);
  art.tone("6,-10 5,-9");
};

const magnifier: Recipe = (art, { main, second }) => {
  art.tube(matte(second), "3,4,1.9 9,10,2.1");
  art.ball(GOLD, -2.4, -2.4, 8.2);
  // The shine is tested first, for u + v between -0.52 and -0.08. Below -0.6 the glass is BASE and
  // the rest is LIGHT, including the thin strip between the two: at -0.55 both tests fail.
  art.disc(
    matte(main),
    -2.4,
    -2.4,
    6,
    6,
    (u, v) => (Math.abs(u + v + 0.3) < 0.22 ? SHINE : u + v < -0.6 ? BASE : LIGHT),
    { inlaid: true },
  );
};

const thickLens: Recipe = (art, { main }) => {
  art.ball(GOLD, 0, 0, 9.4);
  // Four bands follow one another along u + v: SHADOW, then SHINE around -0.5, BASE up to 0.5 and
  // LIGHT beyond. At 0 the first two tests fail and the third gives BASE.
  art.disc(
    matte(main),
    0,
    0,
    7.2,
    7.2,
    (u, v) => (Math.abs(u + v + 0.5) < 0.2 ? SHINE : u + v < -0.7 ? SHADOW : u + v < 0.5 ? BASE : LIGHT),
    { inlaid: true },
  );
};

const spyglass: Recipe = (art, { main }) =>
  lying(art, () => {
    art.tube(matte(main), "0,4,2.6 0,11,2.4");
    art.tube(matte(main), "0,-3,3.4 0,4,3.2");
    art.tube(matte(main), "0,-9,4.2 0,-3,4");
    // The pairs hold a height and a half width. The bands at -3 and 4 cover the joints between the
    // three sections, so they must move with them; the one at 11 closes the narrow end.
    for (const [y, wide] of tuples("-3,4.4 4,3.6 11,3")) art.tube(GOLD, `${-wide},${y} ${wide},${y}`, 1);
    art.ball(glossy("#b8ecf8"), 0, -11, 4, 1.8);
  });

/** An eyeglass that grew a telescope, with the chain it hangs on. */
const longMonocle: Recipe = (art, { main, second }) => {
  art.tube(GOLD, "-8,2 ~-11,7 ~-6,11 ~0,10 4,11", 0.7);
  art.at({ x: -1, y: -1, turn: 52 }, () => {
    art.tube(matte(main), "0,-10 0,-4", 3);
    art.tube(GOLD, "-3.4,-11 3.4,-11", 1);
    art.tube(matte(main), "0,-4 0,1", 4.4);
    art.tube(GOLD, "-4.6,-4 4.6,-4", 1);
    art.ball(GOLD, 0, 4, 7, 5.4);
    art.disc(matte(second), 0, 4.6, 5, 3.6, (u, v) => (Math.abs(u - v) < 0.3 ? SHINE : u < v ? BASE : LIGHT), {
      inlaid: true,
    });
  });
};

const boomerang: Recipe = (art, { main, second }) =>
  art.at({ x: 1, turn: -45 }, () => {
    const tip = matte(second);
    const arms = mirrored("~0,-7 ~4,-5.6 ~9,0 ~11.4,7 ~8.4,8 ~5,2.6 ~0,-.6");
    // Taking the size of x puts a band on both arms at once, from 7.1 to 9.7 out from the middle.
    // At x -8 the distance from 8.4 is 0.4, so it is tip; the outermost end keeps the main colour.
    art.raised(matte(main), arms, 3, { pattern: (x) => Math.abs(Math.abs(x) - 8.4) < 1.3 && tip });
  });

const lure: Recipe = (art, { main, second }) => {
  const tail = glossy(second);
  art.tube(STEEL, "0,4 ~2,9 ~-2,10.4 -3,7", 0.8);
  // The material called tail colours what lies right of x 3, the end that also carries the eye.
  // The fin at the left end takes the same colour, but matte.
  art.raised(glossy(main), "~-9,-3 ~-3,-7 ~4,-6 ~9,-2 ~4,3 ~-3,4", 5, { pattern: (x) => x > 3 && tail });
  art.flat(matte(second), "-8,-2 -12,-7 -12,3");
  art.dot(WHITE, "4,-3", SHINE);
  art.dot(BARK, "5,-3", 1);
};

const dowser: Recipe = (art, { main, second }) => {
  const rodMaterial: Material = matte(main);
  art.twice(() => {
    art.tube(rodMaterial, "0,0,1.5 ~3,4,1.4 7.4,10,1.5");
    art.tube(matte(second), "5,7 7.6,10.4", 1.9);
  });
  // The stem starts where both arms of the fork begin, close to the origin.
  art.tube(rodMaterial, "0,1,1.6 0,-7,1.2", 1, { joined: true });
  art.ball(glossy("#58c8f8"), 0, -9, 2.6);
  art.tone("-1,-10");
};

const umbrella: Recipe = (art, { main, second }) => {
  art.tube(WOOD, "0,-4 ~0,8 ~2,10 4,8", 0.9);
  art.raised(matte(main), "-11,1 ~-8,-6 ~0,-9.6 ~8,-6 11,1 ~7.4,-.6 4,1 ~0,-.6 -4,1 ~-7.4,-.6", 6);
  // The panel shares the points -4,1, 0,-9.6 and 4,1 with the canopy, so its edges meet the
  // scallops. Move them in both outlines or in neither.
  art.flat(matte(second), "-4,1 ~-2,-6 0,-9.6 ~2,-6 4,1 ~0,-.6", (x) => (x < 0 ? LIGHT : BASE), { inlaid: true });
  art.dot(STEEL, "-1,-11 0,-11", LIGHT);
};

const wateringCan: Recipe = (art, { main, second }) => {
  const ringMaterial = matte(second);
  art.tube(matte(main), "6,4 10,-5", 1.4);
  art.flat(matte(main), "8,-8 12,-5 10,-3 7,-6");
  art.tube(matte(main), "-4,-4 ~-10,-3 ~-9,5 -5,6", 1.2);
  // The body comes after the spout and the handle and covers the ends that run into it.
  art.turned(matte(main), "5.4,-4 6.4,8", {
    tilt: 0.24,
    open: IRON,
    // Here v counts in the units of the profile, not from -1 to 1, so the band is 2 high on a body
    // that goes from y -4 to 8.
    pattern: (_, v) => v >= 1 && v < 3 && ringMaterial,
  });
  art.spark("10,-10 8,-11 12,-9", matte("#a8e0ff"), LIGHT);
};

const fishingFloat: Recipe = (art, { main, second }) => {
  art.tube(WOOD, "0,-11 0,-5", 0.9);
  art.tube(WOOD, "0,6 0,11", 0.9);
  const lower = glossy(second);
  art.ball(glossy(main), 0, 0, 7, 6.6, { pattern: (_, v) => v > 0.1 && lower });
  // The cork band hides the line where the ball changes colour, which v 0.1 puts at about y 0.7.
  art.tube(CORK, "-6.6,1 ~0,2 6.6,1", 0.9);
  art.glint(-4, -3, 3);
};

/**
 * The swords differ only in what they pass to sword: the third gives a ridge of 0 just to reach
 * the guard argument behind it.
 */
export const TOOLS = {
  sword: [
    sword(mirrored("0,-14.4 2.6,-10.4 2.2,4")),
    sword("3,-13 ~4.4,-6 2.4,4 -2,4 ~0,-5", 1.6),
    sword(mirrored("0,-13.6 4,-8 3,4"), 0, "-5.4,3 ~0,5 5.4,3"),
    sword(mirrored("0,-13.6 2.8,-9 1.6,-7 3,-4 1.8,-1 2.6,4")),
  ],
  dagger,
  claw: clawGlove,
  axe: [iceAxe, doubleAxe],
  hammer,
  pick,
  shovel,
  staff: [sunSceptre, snowStaff, starStaff],
  arrow: [arrow, poisonedArrow],
  bow,
  shield: [crestedShield, roundShield],
  "rusty-shield": rustyShield,
  spoon: [spoon, fork],
  ladle,
  hook,
  "spring-hook": springHook,
  anchor,
  rod,
  net,
  wrench,
  needle,
  lever,
  lens: [magnifier, thickLens],
  scope: spyglass,
  "long-monocle": longMonocle,
  boomerang,
  lure,
  dowser,
  umbrella,
  wateringcan: wateringCan,
  float: fishingFloat,
};
