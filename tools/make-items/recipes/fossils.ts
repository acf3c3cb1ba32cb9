/** Stones with something old in them. The find gives each its outline, so that they aren't told apart by a scratch. */
import { BASE, DEEP, LIGHT, type Material, matte, SHADOW, SHINE } from "../paint/materials";
import { mirrored, type Path, pointsOf, star, tuples } from "../paint/outline";
import type { Painter } from "../paint/painter";
import type { Recipe } from "./recipe";

/** The rock it lies in or stands on. */
const bed = (art: Painter, rock: Material, outline: Path): void =>
  art.gem(rock, outline, { face: 0.8, faceX: 0, faceY: 0, faceTone: SHADOW, dull: true });

/**
 * Shared bed for the feather and the bug, which paint it first and lay the find on top.
 */
const SLAB = "-8,-10 4,-11 11,-6 10.4,6 3,11 -7,10 -11,2";
/**
 * Low rock whose top edge runs between y 3 and y 7. Painted first it is something to stand on;
 * painted last it hides the lower ends of the bones.
 */
const FOOT = "-11,5 -6,3 0,4 7,3 11,6 9,11 -8,11";

type Find = (art: Painter, rock: Material, bone: Material) => void;

/**
 * Each key becomes the name of a recipe under `fossil`, so renaming one renames the item's look.
 * Coordinates start from the middle of the picture, with y growing downwards.
 */
const FINDS: Record<string, Find> = {
  spiral(art, rock, bone) {
    art.gem(rock, star(9, 11.4, 9.8), { face: 0.8, faceY: 0, faceTone: SHADOW, dull: true });
    // The third number of a point is the tube's radius there. It swells to 2.4 on the outer turn
    // and shrinks to 1.2 at the inner end, which keeps the coils apart.
    art.tube(bone, "7,7,1.9 ~-1,9,2.2 ~-8,3,2.4 ~-7,-5,2.4 ~0,-8,2.3 ~6,-4,2 ~5,2,1.8 ~0,4,1.6 ~-3,0,1.4 1,-1,1.2");
    for (const line of ["-9,-4 -6,-3", "-4,-9 -3,-6", "2,-9 1,-6", "7,-5 5,-3", "-9,2 -6,2", "-6,8 -5,5", "0,9 0,7"])
      art.stroke(line, SHADOW);
  },
  skull(art, rock, bone) {
    bed(art, rock, FOOT);
    art.raised(bone, "~-9,0 ~-8,-7 ~-1,-10.6 ~6,-8 11,-1 10.4,3 3,4 2,7 -4,7 ~-5,3", 6);
    art.disc(rock, -0.6, -3.4, 2.4, 2.6, DEEP, { inlaid: true });
    art.dot(rock, "7,-1 8,-1", DEEP);
    for (const x of [4, 6, 8]) art.stroke(`${x},2 ${x},3`, DEEP);
    art.stroke("-7,-4 -4,-6 -5,-8", SHADOW);
  },
  claw(art, rock, bone) {
    // Each claw starts at y 6 with a radius of 2.6 or 2.8 and runs out to .5, which makes the
    // point.
    for (const line of [
      "-5,6,2.8 ~-8,-1,2.6 ~-6,-8,1.6 -2,-11,.5",
      "1,6,2.8 ~-1,-1,2.6 ~1,-7,1.6 5,-10,.5",
      "7,6,2.6 ~6,0,2.4 ~8,-4,1.4 11,-6,.5",
    ])
      art.tube(bone, line);
    // Has to come after the claws: their thick round roots at y 6 lie inside this rock and would
    // otherwise show.
    bed(art, rock, FOOT);
  },
  fin(art, rock, bone) {
    art.raised(bone, "-9,6 ~-8,-4 ~-2,-10 9,-11 5,-6.6 9,-4 6,-1 9.6,2 8,6", 4);
    for (const line of ["-6,4 -3,-6", "-3,4 3,-8", "0,4 5,-3", "3,4 6,1"]) art.stroke(line, SHADOW);
    bed(art, rock, FOOT);
  },
  feather(art, rock, bone) {
    bed(art, rock, SLAB);
    // Only the feather is turned. The slab is painted outside the callback and stays as it is, and
    // everything inside can be drawn upright around x 0.
    art.at({ turn: 38 }, () => {
      art.flat(bone, mirrored("~0,-9.6 ~4.4,-5 ~3.4,3 0,5"), (x) => (x < 0 ? SHINE : BASE));
      // The quill runs on to y 9.4 while the vane ends at y 5, so its bare end sticks out.
      art.tube(bone, "0,0 0,9.4", 0.9);
      art.stroke("0,-6 0,6", SHADOW);
      art.twice(() => art.stroke("1,1 3,-1", SHADOW));
    });
  },
  leaf(art, rock, bone) {
    bed(art, rock, "-10,-8 0,-11 10,-9 11,3 6,10.6 -5,11 -11,4");
    art.tube(bone, "-5,9 ~0,1 3,-9", 0.9);
    // The pairs of leaves climb the stem and shrink by 0.9 a step: 6.4, 5.5, then 4.6. The two
    // turns send one leaf to either side of it.
    for (const [i, [x, y]] of tuples("-3,5 -1,1 1,-3").entries())
      for (const turn of [-62, 96]) art.leaf(bone, x, y, 6.4 - i * 0.9, turn, 0.26);
  },
  shellfan(art, rock, bone) {
    art.raised(bone, mirrored("~0,-10 ~7,-7 ~10.6,0 10,7 ~5,6 0,8"), 6);
    // Growth lines widen downwards: the first is "-6,-3 0,-5 5,-3", the last "-8,5 0,3 7,5".
    for (const [i, y] of [-5, -1, 3].entries()) art.stroke(`${-6 - i},${y + 2} 0,${y} ${5 + i},${y + 2}`, SHADOW);
    art.twice(() => art.disc(rock, 4, -6, 1.7, 1.4, DEEP, { inlaid: true }));
    art.raised(rock, "-11,8 -6,6 0,8 6,6 11,8 7,11 -7,11", 2);
  },
  foot(art, rock, bone) {
    bed(art, rock, "-10,-8 0,-11 10,-9 11,3 6,10.6 -5,11 -11,4");
    art.disc(bone, 0, 4, 5, 4.4, LIGHT);
    for (const [x, y] of tuples("-6,-2 -2.4,-5.4 2.6,-5.4 6.4,-2")) art.disc(bone, x, y, 1.9, 2.6, LIGHT);
  },
  rib(art, rock, bone) {
    // The bulge to the right gets smaller from rib to rib. The first goes from x -6 out to 0, six
    // units; the last from 4 to 8.8, only 4.8.
    for (const [i, x] of [-6, -1, 4].entries())
      art.tube(bone, `${x},-7 ~${x + 6 - i * 0.6},-3 ~${x + 6 - i},3 ${x + 2},7`, 1.5);
    // Painted after the ribs, so that the spine covers their upper ends at y -7.
    art.tube(bone, "-10,-6,2 ~-2,-9,2.2 8,-7,1.8");
    bed(art, rock, FOOT);
  },
  egg(art, rock, bone) {
    art.raised(bone, mirrored("~0,-9.6 ~7.4,-6.4 ~10.6,1 10,6"), 7);
    // The first line comes back to its own start and closes a six-sided plate. Each of the other
    // six leaves one of its corners for the edge of the egg, so moving a corner means changing two
    // lines.
    for (const line of [
      "-3,-4 3,-4 5,0 3,4 -3,4 -5,0 -3,-4",
      "3,-4 5,-8",
      "-3,-4 -5,-7",
      "5,0 10,0",
      "-5,0 -10,0",
      "3,4 4,6",
      "-3,4 -4,6",
    ])
      art.stroke(line, SHADOW);
    bed(art, rock, "-11,6 -6,4.6 0,6 7,4.6 11,7 9,11 -8,11");
  },
  tooth(art, rock, bone) {
    art.tube(rock, "-9,-6,3 ~2,-8,3.4 10,-4,2.6");
    art.tube(rock, "-9,6,3 ~2,9,3.4 9,5,2.6");
    // A tooth is a triangle with its tip straight below x, and the tone changes at that same x.
    // For "-8,-4" the corners are -10,-4 and -5.6,-4 and the tip is -8,2.
    for (const [x, y] of tuples("-8,-4 -3.6,-5 1,-5 5.6,-3.6"))
      art.flat(bone, pointsOf(`${x - 2},${y} ${x + 2.4},${y} ${x},${y + 6}`), (at) => (at < x ? SHINE : BASE));
    // The lower teeth point up and stand in the gaps of the upper row: -6 falls between -8 and
    // -3.6.
    for (const [x, y] of tuples("-6,5 -1.4,6 3.4,6 7.4,4"))
      art.flat(bone, pointsOf(`${x - 2},${y} ${x + 2.4},${y} ${x},${y - 5.4}`), (at) => (at < x ? SHINE : BASE));
  },
  bug(art, rock, bone) {
    bed(art, rock, SLAB);
    // The legs come before the body, which then covers their inner ends. Coordinates are given for
    // one side alone.
    art.twice(() => {
      for (const leg of ["3,-2 7,-5", "4,1 8,1", "3,4 7,8"]) art.tube(bone, leg, 0.9);
    });
    art.ball(bone, 0, -5, 2.8, 2.4);
    art.ball(bone, 0, 2, 4.6, 5.8);
    art.stroke("0,-3 0,7", DEEP);
    art.twice(() => art.tube(bone, "1,-7 3,-9", 0.7));
  },
  tail(art, rock, bone) {
    const spine = pointsOf("-8,7,3.4 -3.6,5,3 .4,1.6,2.6 3,-2.2,2.2 4,-6,1.8 3,-9.4,1.4");
    for (const { x, y, radius } of spine) {
      // The spike is measured from the middle of the vertebra and reaches 2.4 past its radius. The
      // ball painted next hides its base. The turn follows the height, from -22 at y 7 to about 76
      // at y -9.4, so the spikes fan out along the curl.
      art.at({ x, y, turn: 20 - y * 6 }, () => art.flat(bone, `0,${-radius - 2.4} 1,0 -1,0`, LIGHT));
      art.ball(bone, x, y, radius, radius * 0.9);
    }
    bed(art, rock, "-11,7 -5,7.4 3,6 10,7 9,11 -8,11");
  },
  fish(art, rock, bone) {
    bed(art, rock, "-11,-7 -2,-9.4 9,-8 11,2 7,9 -6,9.4 -11.4,3");
    art.raised(bone, "~-9,0 ~-6,-3.6 -3,-3 -3,3 ~-6,3.6", 2);
    art.tube(bone, "-3,0 8,0", 0.9);
    for (const x of [-1, 2, 5]) art.tube(bone, `${x - 0.6},-3.6 ${x},0 ${x - 0.6},3.6`, 0.8);
    art.flat(bone, "7,0 10.4,-4 9.6,0 10.4,4", LIGHT);
    art.dot(rock, "-7,-1", DEEP);
  },
  root(art, rock, bone) {
    // The roots go first, so that the trunk covers the thick ends where they meet.
    for (const line of ["-3,3,2.6 ~-7,6,1.9 -11,10,.8", "3,3,2.6 ~7,6,1.9 11,9,.8", "0,4,2.4 ~-1,8,1.7 2,11,.8"])
      art.tube(rock, line);
    // `top` gives the cut face the second material, and the ring below is centred on y -6, where
    // this profile starts.
    art.turned(rock, "6,-6 5.4,0 6.6,5", { tilt: 0.36, top: bone });
    art.ring(bone, 0, -6, 3.6, 1.4, 0.5, SHADOW, { inlaid: true });
    for (const line of ["-4,-2 -4,4", "-1,0 -1,5", "3,-1 3,4"]) art.stroke(line, DEEP);
  },
};

/**
 * Turns every find into a recipe: the main colour is the rock, the second one the bone, both
 * matte. Other parts of the look are not used.
 */
export const FOSSILS = {
  fossil: Object.fromEntries(
    Object.entries(FINDS).map(([kind, find]): [string, Recipe] => [
      kind,
      (art, { main, second }) => find(art, matte(main), matte(second)),
    ]),
  ),
};
