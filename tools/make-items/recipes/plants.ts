/** What grows: herbs, roots, seeds, mushrooms, flowers and vegetables. */
import {
  BARK,
  BASE,
  BONE,
  CREAM,
  DEEP,
  FERN,
  glossy,
  LEAF,
  LIGHT,
  matte,
  ROPE,
  SHADOW,
  SHINE,
  SLATE,
  WOOD,
} from "../paint/materials";
import { mirrored, pointsOf, tuples } from "../paint/outline";
import type { Painter } from "../paint/painter";
import { below } from "../paint/patterns";
import type { Recipe } from "./recipe";

const leafyStalk: Recipe = (art, { main }) => {
  art.tube(FERN, "0,10 0,0", 1);
  // Each triple is turn, height and length. The pairs go up the stalk from below and the upright
  // leaf comes last, in front of them.
  for (const [turn, y, length] of tuples("-58,6,9 58,6,9 -42,2,9 42,2,9 0,-1,10"))
    art.leaf(matte(main), 0, y, length, turn);
};

const bladeBunch: Recipe = (art, { main }) => {
  // All blades grow from 0,8. The outer ones come first and are shorter, so the tall middle blade
  // stands in front, and the rope then hides where they cross.
  for (const [turn, length] of tuples("-48,13 48,13 -24,16 24,16 0,18"))
    art.leaf(matte(main), 0, 8, length, turn, 0.17);
  art.tube(ROPE, "-3,6 3,6", 1.3);
};

const pompoms: Recipe = (art, { main }) => {
  art.tube(LEAF, "0,10 ~-1,2 1,-4", 1);
  for (const [x, y] of tuples("-5,-3 5,-5 0,-8 -5,4 5,3")) {
    art.ball(matte(main), x, y, 3.4, 3.2);
    // A touch of light one cell up and left of each ball's middle, so all of them seem lit from
    // the same side.
    art.tone(`${x - 1},${y - 1}`);
  }
};

const fanLeaf: Recipe = (art, { main }) => {
  art.tube(LEAF, "-3,10 0,2", 1.1);
  art.raised(matte(main), mirrored("0,-11 ~8,-6 ~8,2 0,4"), 3);
  art.stroke("0,3 0,-8");
  // Two pairs of veins that rise outwards: for y -5 they run from 0,-3 to 4,-6 and to its mirror
  // image.
  for (const y of [-5, -1]) art.twice(() => art.stroke(`0,${y + 2} 4,${y - 1}`, SHADOW));
};

const clover: Recipe = (art, { main }) => {
  art.tube(LEAF, "0,10 0,1", 1);
  // The leaf's 0,0 point is the joint of all four leaves, which the turn puts on the diagonals
  // around 0,-2.
  for (const turn of [45, 135, 225, 315])
    art.at({ y: -2, turn }, () => art.raised(matte(main), mirrored("0,-6.6 ~3,-8.6 ~4.8,-4 0,0"), 3));
  art.tone("-1,-3 0,-2", DEEP);
};

const mint: Recipe = (art, { main, second }) => {
  for (const [turn, y] of tuples("-70,2 70,2 -36,0 36,0 0,-1")) art.leaf(matte(main), 0, y, 10, turn, 0.4);
  // The pot follows the leaves and covers the ends of their stems.
  art.turned(matte(second), "5.4,2.5 5.6,4.5 4,9", { tilt: 0.15 });
  art.tube(matte(second), "-5.4,3.4 5.4,3.4", 1.2);
  art.tone("-4,6");
  art.tone("-4,7", LIGHT);
};

/**
 * A seed of its own, and also the body of the sprouting one. Its marks are inside the turn and
 * tilt with it.
 */
const kernel: Recipe = (art, { main }) =>
  art.at({ y: 1, turn: 20 }, () => {
    art.raised(glossy(main), mirrored("0,-9 ~5,-4 ~6.8,3 0,9"), 7);
    art.tone("2,2 -2,4 1,5 -1,-1", SHADOW);
    art.glint(-4, -2);
  });

const sproutingSeed: Recipe = (art, look) => {
  kernel(art, look);
  // Both leaves grow from the seed's tip. That tip is 0,-9 before the turn of 20 degrees and the
  // shift by 1, which bring it to about 3.1,-7.5. A change to the kernel's turn or length must be
  // followed here.
  art.leaf(LEAF, 3, -7, 6, 30);
  art.leaf(LEAF, 3, -7, 5.5, -50);
};

/** Its first tendril already looks for something to hold. */
const vineSeed: Recipe = (art, { main, second }) => {
  art.raised(glossy(main), "~-6,-1 ~-1,-4 ~5,-1 ~6,6 ~1,10 ~-5,8", 8);
  art.tube(matte(second), "-6,6 ~0,7.4 6,3", 1.1, { inlaid: true });
  art.tube(matte(second), "-6,2 ~0,3.4 5,-1", 1.1, { inlaid: true });
  // The tendril leaves the seed, so unlike the two bands before it this one isn't inlaid.
  art.tube(matte(second), "0,-3 ~-1,-8 ~4,-11 ~8,-8 ~6,-5 4,-7", 1.1);
  art.leaf(matte(second), -1, -5, 8, -60);
  art.glint(-3, -1, 3);
};

/** Its shell curls inwards like a thought. */
const spiralSeed: Recipe = (art, { main, second }) => {
  art.raised(glossy(main), "~-7,2 ~-6,-5 ~0,-8 ~7,-5 ~8,2 ~4,8 ~-3,8", 8);
  // One line that winds inwards from the rim at 6,5 to its end at 0,1.4.
  art.tube(matte(second), "6,5 ~1,6.4 ~-4,2 ~-2,-3.6 ~3,-3.4 ~3.6,1 0,1.4", 1, { inlaid: true });
  art.glint(-5, -3, 2);
  art.tube(matte(second), "0,-8 ~-2,-11 1,-11", 0.9);
};

const boltSeed: Recipe = (art, { main, second }) => {
  art.raised(glossy(main), "0,-10 3,-5 9,-7 6,-1 11,2 5,4 7,10 0,7 -7,10 -5,4 -11,2 -6,-1 -9,-7 -3,-5", 3);
  // A dome in the same colour over the jagged star, to carry the bolt.
  art.ball(glossy(main), 0, 0.4, 4.8, 4.8, { inlaid: true });
  art.stamp(["..##", ".##.", "####", ".##.", "##.."], -2, -2, matte(second), SHINE);
};

const forkedRoot: Recipe = (art, { main }) => {
  const flesh = matte(main);
  art.tube(flesh, "-1,-4,4.4 ~0,1,5 ~1,5,2.6 4,9.5,.6");
  // The first piece of a body is drawn plainly and the limbs that grow out of it are marked as
  // joined. Each limb starts inside the thick part, so that no gap opens.
  art.tube(flesh, "-3,2,2 ~-7,6,1.2 -9,9,.6", 1, { joined: true });
  art.tube(flesh, "4,1,1.8 ~8,3,1 10,2,.5", 1, { joined: true });
  for (const turn of [-40, 5, 42]) art.leaf(LEAF, -1, -6, 6, turn, 0.36);
  art.stroke("-4,-1 -1,0");
  art.stroke("1,3 3,3");
  art.glint(-3, -4, 2);
};

/** A thick root that glows from within, torn out with its hairs. */
const strongRoot: Recipe = (art, { main, second }) => {
  const flesh = matte(main);
  // The legs come before the ball, which covers their upper ends. Each thins to .5 like a hair.
  for (const leg of ["-3,3,2.4 ~-6,7,1.6 -6,11,.5", "0,4,2.4 ~0,8,1.5 2,11,.5", "3,3,2.2 ~7,5,1.5 10,8,.5"])
    art.tube(flesh, leg);
  art.ball(flesh, 0, 0, 7, 5.6);
  art.twice(() => art.tube(flesh, "5,-1,2 ~9,-3,1.4 9.4,-7,.5"));
  for (const turn of [-30, 0, 30]) art.leaf(matte(second), 0, -4, 7.4, turn, 0.3);
  art.stroke("-4,1 -1,2");
  art.stroke("1,-1 4,-1");
  art.glint(-4, -2);
};

/**
 * Draws stalk, then cap, then spots. The cap hangs down over the stalk's top, so the order can't
 * be changed. Without dotted it stops after the cap.
 */
const toadstool = (art: Painter, { main, second }: { main: string; second: string }, dotted: boolean): void => {
  art.turned(CREAM, "2.6,-1 2.8,4 3.4,8");
  art.raised(glossy(main), mirrored("~0,-9 ~7.6,-5 9,1 ~4,2.2"), 7);
  if (!dotted) return;
  for (const [x, y, radius] of tuples("-4,-3,1.7 2,-5.4,1.9 5.6,-1,1.4"))
    art.disc(matte(second), x, y, radius, radius, LIGHT, { inlaid: true });
};

const spottedCap: Recipe = (art, look) => art.at({ y: 1, size: 1.12 }, () => toadstool(art, look, true));

/**
 * The plain one stands higher and is drawn first, so that the spotted one comes in front. Both are
 * the same toadstool at about three quarters of its size.
 */
const twoCaps: Recipe = (art, look) => {
  art.at({ x: 4, y: -1, size: 0.72 }, () => toadstool(art, look, false));
  art.at({ x: -4, y: 3, size: 0.74 }, () => toadstool(art, look, true));
};

const pointedCap: Recipe = (art, { main, second }) => {
  art.turned(CREAM, "1.6,-6 1.8,4 2.6,9");
  art.turned(glossy(main), ".4,-11 ~2.4,-8 ~4.6,-2 6.6,1");
  art.dot(matte(second), "-2,-5 -2,-4 2,-2 2,-1", LIGHT);
};

const towerCap: Recipe = (art, { main, second }) => {
  art.turned(CREAM, "2,-8 2.2,4 3.6,10");
  // The lower cap is the wider one. Between its top at -2.4 and the upper cap's edge a bit of
  // stalk stays visible.
  art.raised(glossy(main), mirrored("~0,-2.4 ~7,-.6 10.4,4.6 ~4,5.4"), 4);
  art.raised(glossy(main), mirrored("~0,-11 ~5,-9 7.4,-4.4 ~3,-3.6"), 5);
  art.disc(matte(second), -5, 2, 1.5, 1.3, LIGHT, { inlaid: true });
  art.disc(matte(second), 4, 1.4, 1.8, 1.4, LIGHT, { inlaid: true });
  art.disc(matte(second), 1, -8, 1.6, 1.4, LIGHT, { inlaid: true });
};

/** For the kitchen: plain buttons, one of them cut. */
const buttonCaps: Recipe = (art, { main, second }) => {
  const cap = glossy(main);
  // A whole mushroom around its own origin, so that place and size can be given for each one.
  const button = (x: number, y: number, size: number) =>
    art.at({ x, y, size }, () => {
      art.turned(CREAM, "2,0 2.4,5", { tilt: 0.3 });
      art.raised(cap, mirrored("~0,-6 ~5,-4.4 ~6,0 ~3,1.8"), 6);
      art.glint(-4, -3, 2);
    });
  button(4.6, -3, 1);
  button(-5, -2, 1);
  // The cut one lies in front and is drawn last. The pale flesh repeats the outline a little
  // smaller, 5 instead of 6 at the foot, and what is left over is the skin.
  art.at({ x: 0.5, y: 4 }, () => {
    art.flat(cap, mirrored("~0,-5.4 ~6,-3.6 ~6.4,1 2.6,1 2.6,6 0,6"), BASE);
    art.flat(matte(second), mirrored("~0,-3.8 ~4.4,-2.4 4.8,-.4 1.4,0 1.4,5 0,5"), LIGHT, { inlaid: true });
    art.stroke("0,-1 0,4", SHADOW);
  });
};

/**
 * Makes a flower with as many petals as asked for, spread evenly: five stand 72 degrees apart,
 * eight 45. The heart comes last, because it has to cover the point where the petals meet.
 */
const flowerOf =
  (petals: number): Recipe =>
  (art, { main, second }) => {
    art.tube(LEAF, "0,0 1,10.6", 1);
    art.leaf(LEAF, 1, 8, 7, 62);
    for (let i = 0; i < petals; i++) {
      const petal = mirrored("~0,-8.8 ~1.6,-8.4 ~3.4,-5 0,-1");
      art.at({ y: -3, turn: (i * 360) / petals }, () => art.raised(matte(main), petal, 3));
    }
    art.ball(glossy(second), 0, -3, 2.7);
  };

const bouquet: Recipe = (art, { main, second }) => {
  for (const [x, y] of tuples("-5,-4 5,-4 0,-7")) {
    // Five round petals, 2.5 from the middle of the blossom. The first starts a new body and the
    // other four are joined to it, so that neighbouring blossoms stay apart.
    for (const turn of [0, 72, 144, 216, 288])
      art.at({ x, y, turn }, () => art.ball(matte(main), 0, -2.5, 1.9, 1.9, { joined: turn > 0 }));
    art.ball(glossy(second), x, y, 1.4);
  }
  // The paper goes over the lower blossoms, then the ribbon over the paper.
  art.raised(CREAM, mirrored("0,1 9,-3 2,11"), 3);
  art.tube(matte(second), "-4,5 4,5", 1.2);
};

const petal: Recipe = (art, { main }) => {
  art.at({ y: 1, turn: 35 }, () => {
    art.raised(matte(main), mirrored("0,-7.4 ~2,-10 ~6,-6 ~6.6,3 0,10"), 6);
    art.stroke("0,8 0,-3", SHADOW);
    art.stroke("-2,4 -3,-2", LIGHT);
    art.stroke("2,4 3,-2", SHADOW);
  });
  // Outside the turn, so these cells are counted on the picture and not on the petal.
  art.tone("2,-7 1,-6");
};

const moss: Recipe = (art, { main, second }) => {
  art.raised(SLATE, mirrored("~0,1 9,3 ~8,8 ~0,10"), 4);
  // Cushions a little flatter than wide, the back ones first and the two in front last.
  for (const [x, y, radius] of tuples("-6,1,4 6,1,4 0,-3,5.4 -3,3,3.6 3.6,3,3.6"))
    art.ball(matte(main), x, y, radius, radius * 0.9);
  art.dot(matte(second), "-7,-1 -1,-6 5,-1 -3,1 2,2", SHINE);
};

const leek: Recipe = (art) =>
  art.at({ turn: 42 }, () => {
    art.tube(matte("#f0f4d8"), "0,0,2 0,10,2.3");
    // The upright leaf is last in the list so that it lies over the two slanted ones.
    for (const turn of [-16, 16, 0]) art.leaf(matte("#4cb45c"), 0, 1, 14, turn, 0.2);
    art.dot(BONE, "-2,11 1,11", LIGHT);
  });

const carrot: Recipe = (art, { main }) => {
  // The greens start at -2, below the carrot's top at -4, and the carrot drawn next covers their
  // ends.
  for (const turn of [-30, 0, 30]) art.leaf(LEAF, 0, -2, 9, turn, 0.36);
  art.turned(matte(main), "4.4,-4 ~4,0 ~2,6 .5,10.4");
  art.stroke("-3,0 0,0", SHADOW);
  art.stroke("0,3 2,3", SHADOW);
};

/** A whole armful of leeks, tied up. */
const leekBundle: Recipe = (art) => {
  // The outer leeks come first and the straight one in front. The rope follows after the loop and
  // ties all three.
  for (const [x, turn] of tuples("-3,-20 3,20 0,0"))
    art.at({ x, turn }, () => {
      art.twice(() => art.leaf(matte("#3c9c58"), 0.4, 0, 11, 24, 0.26));
      art.tube(matte("#f0f4d8"), "0,-1,2.4 0,8.6,2.9");
      art.stroke("-1,10 1,10", SHADOW);
    });
  art.tube(ROPE, "-6,2.4 ~0,3.6 6,2.4", 1.4);
};

const stick: Recipe = (art, { main }) =>
  art.at({ turn: 45 }, () => {
    art.tube(WOOD, "0,-12,1 ~.6,-3,1.4 0,12,1.7");
    art.tube(WOOD, ".4,-2,1 4.4,-7,.8");
    art.leaf(matte(main), 4.4, -6, 5.4, 40);
    art.leaf(matte(main), 0, -9, 5, -40);
  });

/** A thorny shoot that has closed into a ring. */
const bramble: Recipe = (art, { main, second }) => {
  const shoot = matte(main);
  // Eight points about 7.6 from the middle, starting at the top and going round to the right. The
  // thorns use them as places, the shoot as its path.
  const ring = pointsOf("0,-7.6 5.4,-5.4 7.6,0 5.4,5.4 0,7.6 -5.4,5.4 -7.6,0 -5.4,-5.4");
  for (const [i, { x, y }] of ring.entries()) {
    // The thorn points up by default, so a step of 45 degrees per point makes it face outwards.
    // The extra 12 tilts all of them the same way round: the third point gives 90 + 12 = 102.
    const turn = (i * 360) / ring.length + 12;
    art.at({ x, y, turn }, () => art.flat(matte(second), "-1.7,0 .8,-4.6 1.7,0", LIGHT));
  }
  // Drawn after the thorns to cover their feet. The points are passed as objects, because they
  // come from the ring and need roundness and thickness added, and closed links the last one to
  // the first.
  art.tube(
    shoot,
    ring.map((point) => ({ ...point, round: true, radius: 1.9 })),
    1.9,
    { closed: true },
  );
  art.tube(shoot, "3,7,1.5 ~-2,3,1.5 ~-4,-2,1.4 1,-3,.7");
  art.leaf(LEAF, 1, -2, 5, 60);
  art.tone("-5,-5 -3,-7 -7,-2");
};

const leaf: Recipe = (art, { main }) => {
  art.at({ turn: 40 }, () => {
    // The stem runs up to 6, inside the blade that ends at 8, so the two stay connected.
    art.tube(matte(main), "0,6 0,12", 1);
    art.raised(glossy(main), mirrored("0,-12 ~5.4,-6 ~7,0 ~4,6 0,8"), 5);
    art.stroke("0,-8 0,7", DEEP);
    for (const y of [-4, 0, 4]) art.twice(() => art.stroke(`0,${y} 4,${y - 3}`, SHADOW));
  });
  art.tone("2,-8 1,-7 0,-7");
};

const coral: Recipe = (art, { main, second }) => {
  const body = glossy(main);
  art.tube(body, "0,10,2.2 0,2,2");
  // Each branch starts on the stem or where an earlier one ended: the fourth continues the first
  // from -6,-2, the fifth the second from 6,0. Moving an end means moving the start that belongs
  // to it.
  for (const branch of [
    "0,4,1.7 -6,-2,1.5",
    "0,3,1.7 6,0,1.5",
    "0,2,1.7 0,-8,1.5",
    "-6,-2,1.7 -7,-7,1.5",
    "6,0,1.7 8,-5,1.5",
    "0,-4,1.7 4,-9,1.5",
  ])
    art.tube(body, branch, 1, { joined: true });
  art.ball(matte(second), 0, 10, 4, 1.4);
};

const cocoon: Recipe = (art, { main }) => {
  art.at({ turn: 25 }, () => {
    art.ball(matte(main), 0, 1, 6, 9.4);
    // Threads wound at a slant: for y -5 from -6,-4 up to 6,-7.
    for (const y of [-5, -1, 3, 7]) art.stroke(`-6,${y + 1} 6,${y - 2}`, SHADOW);
    art.tube(WOOD, "-7,-9 7,-9", 1.1);
  });
  art.tone("-3,-2 -3,-1");
};

/** A flower for three rooms: a bud, one half open, one in bloom. */
const threeBlooms: Recipe = (art, { main, second }) => {
  // Three stalks from one foot at 0,11, one for each flower.
  art.tube(FERN, "0,11 ~-1,7 -7,5", 1.1);
  art.tube(FERN, "0,11 ~1,6 7,3", 1.1);
  art.tube(FERN, "0,11 0,0", 1.1);
  art.ball(matte(main), -7.6, 3, 2.4, 3.2);
  art.flat(FERN, "-10,5 -5,5 -7.6,7", BASE);
  art.raised(matte(main), "5,2 ~4,-2 6,-1 7.6,-4 9.4,-1 ~11.4,-2 10,2 ~7.6,4", 2);
  // Five petals, at 0 to 288 degrees. The loop stops before 360, which would lay a sixth over the
  // first.
  for (let turn = 0; turn < 360; turn += 72)
    art.at({ y: -5, turn }, () => art.raised(matte(main), mirrored("~0,-7 ~3.4,-5.4 ~2.4,-1 0,0"), 3));
  art.ball(matte("#f8bc3c"), 0, -5, 2.2);
  art.dot(matte(second), "-8,2 7,-2", SHINE);
};

const bark: Recipe = (art, { main, second }) => {
  art.at({ lean: -0.2 }, () => {
    art.turned(matte(main), "5,-9 5.4,0 5,8", { open: BARK, tilt: 0.3, pattern: below(6, BARK) });
    for (const line of ["-3,-4 -3,3", "0,-6 0,0", "2,-3 2,5"]) art.stroke(line, SHADOW);
  });
  // The leaves are placed outside the lean, so they keep their angles if the bark is tilted
  // differently.
  art.leaf(matte(second), 5, -4, 8, 50, 0.24);
  art.leaf(matte(second), 5, 0, 8, 90, 0.24);
};

/**
 * Recipes by kind of item. The kernel fills two places in the seed list, so positions 1 and 2 draw
 * the same shape and the list keeps its length of three. The flowers are made from their petal
 * counts, in the order given.
 */
export const PLANTS = {
  herb: [leafyStalk, bladeBunch, pompoms, fanLeaf, clover],
  mint,
  seed: [sproutingSeed, kernel, kernel],
  "vine-seed": vineSeed,
  "spiral-seed": spiralSeed,
  "bolt-seed": boltSeed,
  root: forkedRoot,
  "strong-root": strongRoot,
  mushroom: [spottedCap, twoCaps, pointedCap],
  "tower-cap": towerCap,
  "button-caps": buttonCaps,
  flower: [5, 6, 8, 4].map(flowerOf),
  "three-blooms": threeBlooms,
  bouquet,
  petal,
  moss,
  vegetable: [leek, carrot, leekBundle],
  stick,
  bark,
  bramble,
  leaf,
  coral,
  cocoon,
};
