/** Rings, necklaces, amulets and crowns, the keystones of the great forms and the quarnel crystals. */
import {
  BASE,
  COPPER,
  DEEP,
  GOLD,
  glossy,
  LIGHT,
  type Material,
  matte,
  metal,
  PAPER,
  ROPE,
  SHADOW,
  SHINE,
  STEEL,
} from "../paint/materials";
import { mirrored, moved, type Path, regular, star, tuples } from "../paint/outline";
import type { Painter, Tones } from "../paint/painter";
import { MARKS } from "../paint/signs";
import type { Recipe } from "./recipe";

/**
 * Light from the upper left, judged by u + v: at -0.5,-0.5 the sum is -1 and shines, at 0,0 it is
 * plain, at 0.5,0.5 dark.
 */
const polished: Tones = (u, v) => (u + v < -0.9 ? SHINE : u + v < 0.2 ? BASE : SHADOW);

/**
 * The metal is fixed when the recipe is built, so an item's main colour only reaches the stone.
 * The stone goes on after the band, over its upper edge.
 */
const ring =
  (band: Material, corners: number): Recipe =>
  (art, { main }) => {
    art.ring(band, 0, 3, 8, 7.6, 0.62, polished);
    art.gem(matte(main), moved(regular(corners, 5.2, 5), 0, -5.4), {
      face: 0.5,
      faceY: -6,
      faceTone: LIGHT,
      dull: true,
    });
  };

/** It floats above the head, and lights the way. */
const halo: Recipe = (art, { main, second }) => {
  // The far side, above v -0.2, is plain. The near side shines at the left and in the middle and
  // is merely light from u 0.3 on.
  art.ring(matte(main), 0, 1, 11, 6.6, 0.66, (u, v) => (v < -0.2 ? BASE : u < 0.3 ? SHINE : LIGHT));
  art.ring(matte(second), 0, 1, 9.4, 5.4, 0.86, SHINE, { inlaid: true });
  art.spark("-7,-8 0,-10 7,-8 -4,-9 4,-9", matte(main), LIGHT);
  art.spark("-8,9 0,11 8,9", matte(main), BASE);
};

const bracelet: Recipe = (art, { main, second }) => {
  art.ring(GOLD, 0, 0, 10.4, 8, 0.62, (u, v) => (v < -0.3 ? SHADOW : u < -0.2 ? LIGHT : BASE));
  for (const [x, y] of tuples("-6.6,4 0,6.4 6.6,4")) {
    // Only the middle bead has x 0, so it alone gets the main colour; the two beside it get the
    // second.
    art.ball(glossy(x ? second : main), x, y, 2.6);
    art.tone(`${Math.round(x) - 1},${Math.round(y) - 1}`);
  }
};

/** One charm for every find: the collector's band is full. */
const charmBracelet: Recipe = (art, { main, second }) => {
  art.ring(GOLD, 0, -3, 9.6, 7, 0.68, (u, v) => (v < -0.2 ? SHADOW : u < -0.2 ? LIGHT : BASE));
  // Each charm is drawn around 0,0 and moved into place below. Two take the item's colours, the
  // other two always keep their own.
  const charms: readonly (readonly [string, number, number, Path])[] = [
    [second, -7.4, 4, regular(4, 3.4)],
    [main, -2.6, 7.4, mirrored("~0,-2 ~2.6,-3 ~3.4,0 0,3.6")],
    ["#b0d444", 2.8, 7.4, star(5, 4, 2)],
    ["#cc5cc4", 7.6, 4, regular(8, 3)],
  ];
  for (const [colour, x, y, outline] of charms) art.raised(glossy(colour), moved(outline, x, y), 2);
};

/**
 * A closed loop with its lowest point at 0,2.4. Pendants are placed to meet it there, so moving
 * that point means moving all of them.
 */
const CHAIN = "~0,-11 ~5.6,-9.4 ~7.6,-4.6 ~4.6,0 ~0,2.4 ~-4.6,0 ~-7.6,-4.6 ~-5.6,-9.4";
/**
 * The chain goes first, so that the pendant covers the spot where they meet. The look is handed on
 * unchanged.
 */
const hanging =
  (chain: Material, pendant: Recipe): Recipe =>
  (art, look) => {
    art.tube(chain, CHAIN, 0.8, { closed: true });
    pendant(art, look);
  };

const locketRound: Recipe = (art, { main }) => {
  art.ball(GOLD, 0, 5, 5.6);
  art.ball(glossy(main), 0, 5, 3.6);
  art.glint(-2, 3, 2);
};
const boltPendant: Recipe = (art, { main }) =>
  art.flat(matte(main), "1,-1 6,-1 3,3.4 7,3.4 -3,12 -.6,6 -5,6", (x) => (x < 1 ? SHINE : BASE));
const heartPendant: Recipe = (art, { main }) => {
  art.raised(glossy(main), mirrored("0,2 ~4,0 ~6,5 0,11"), 5);
  art.tone("-3,3 -2,2");
};
const starPendant: Recipe = (art) => art.raised(GOLD, moved(star(5, 6.6, 3.2), 0, 5), 2);
const eyePendant: Recipe = (art, { main, second }) => {
  art.ring(metal(second), 0, 5, 5.6, 5.6, 0.4);
  art.ball(glossy(main), 0, 5, 2);
};

/**
 * Called before the amulet's body, which then covers both ends of the cord at y -7.
 */
const onCord = (art: Painter): void => art.tube(ROPE, "-3,-7 ~0,-11 3,-7", 0.9);

const coinAmulet: Recipe = (art, { sign = "star" }) => {
  onCord(art);
  art.ball(GOLD, 0, 1.4, 8.8);
  art.disc(GOLD, 0, 1.4, 6.4, 6.4, BASE, { inlaid: true });
  // A sign is stamped from a corner and not from its middle, hence the -3.
  art.stamp(MARKS[sign], -3, -1, GOLD, DEEP);
  art.tone("-5,-3 -6,-2");
};

const talisman: Recipe = (art, { main, second, sign = "eye" }) => {
  onCord(art);
  art.raised(matte(main), mirrored("6.6,-7 6.6,6 0,10"), 2);
  art.stamp(MARKS[sign], -3, -3, matte(second), LIGHT);
};

const paperSeal: Recipe = (art, { main }) => {
  onCord(art);
  art.flat(PAPER, "-5,-7 5,-7 5,10 -5,10", LIGHT);
  art.flat(matte(main), "-5,-7 5,-7 5,-4 -5,-4");
  // The writing uses the main colour in shadow, to match the strip across the top.
  for (const line of ["0,-2 0,7", "-3,0 2,0", "-3,4 2,2", "-2,7 2,6"]) art.stroke(line, SHADOW, matte(main));
};

const ovalLocket: Recipe = (art, { main, second }) => {
  onCord(art);
  art.ball(metal(main), 0, 2, 7.4, 9);
  art.ball(glossy(second), 0, 2, 4.8, 6.2);
  art.glint(-3, -1, 4);
};

/** Open, with a different face in each half. */
const openLocket: Recipe = (art, { main, second }) => {
  art.tube(GOLD, "-4,-7 ~0,-11.4 4,-7", 0.8);
  // The halves are the same drawing, moved and turned in opposite directions. Only the left face
  // follows the item's second colour; the right one is always pink.
  art.at({ x: -5.4, y: 1, turn: -10 }, () => {
    art.ball(metal(main), 0, 0, 6, 7.6);
    art.disc(matte(second), 0, 0, 4, 5.4, LIGHT);
  });
  art.at({ x: 5.4, y: 1, turn: 10 }, () => {
    art.ball(metal(main), 0, 0, 6, 7.6);
    art.disc(matte("#f47cac"), 0, 0, 4, 5.4, LIGHT);
  });
  // Both signs are stamped outside the turned halves and so stay straight. Of `ask` only the first
  // five entries are used.
  art.stamp(MARKS.ask.slice(0, 5), -8, -1, matte("#4c6cdc"), SHADOW);
  art.stamp(MARKS.heart, 3, -1, matte("#b02c50"), BASE);
};

const dreamNet: Recipe = (art, { main, second }) => {
  onCord(art);
  art.ring(metal(main), 0, 1, 8.6, 8.6, 0.6);
  // Each thread crosses the whole net, so three turns give six spokes. They turn around y 1, the
  // middle of the ring, and the bead covers their crossing.
  for (const turn of [0, 60, 120]) art.at({ y: 1, turn }, () => art.tube(ROPE, "0,-6 0,6", 0.5, { inlaid: true }));
  art.ball(glossy(second), 0, 1, 2);
  art.dot(matte(second), "-4,10 4,10", LIGHT);
  art.dot(matte(second), "-4,11 4,11");
};

/**
 * The outline is given for the right half and mirrored, but the pearls are listed for both sides.
 * They have to be moved along with the points they sit on.
 */
const crown =
  (outline: string, pearls: string): Recipe =>
  (art, { main, second }) => {
    art.raised(GOLD, mirrored(outline), 3);
    for (const [x, y] of tuples(pearls)) art.ball(glossy(main), x, y, 1.9);
    // Laid over the lower edge of the points, as the rim of the crown.
    art.tube(GOLD, "-8,6.4 ~0,7.8 8,6.4", 2);
    art.ball(glossy(main), 0, 2.4, 2.5);
    art.dot(matte(second), "-6,2 5,2", LIGHT);
    art.dot(matte(second), "-6,3 5,3");
    art.tone("-1,1");
  };

const wreath: Recipe = (art, { main, second }) => {
  art.ring(GOLD, 0, 1, 10.4, 5.6, 0.72, (_, v) => (v < 0 ? SHADOW : BASE));
  // The leaves turn around a point at y 12, ten units below where each begins. The middle one
  // starts at 0,2; at a turn of 62 the start swings about 8.8 sideways and down to about y 7.3.
  for (const turn of [-62, -34, 0, 34, 62]) art.at({ y: 12, turn }, () => art.leaf(matte(main), 0, -10, 8, 0, 0.3));
  art.ball(glossy(second), 0, 6, 2.6);
};

const MOUNT_METALS = [GOLD, STEEL, metal("#6c5c94"), COPPER];
/**
 * The order counts: `keystone` picks a mount by its place here and finds the corners of the stone
 * at the same place in its own list.
 */
const MOUNTS: ((art: Painter, frame: Material) => void)[] = [
  (art, frame) => {
    for (const turn of [0, 120, 240]) art.at({ turn }, () => art.raised(frame, "-3.4,-6 0,-11.6 3.4,-6", 2));
    // Covers the inner sides of the three points, so that only their tips stand out.
    art.ball(frame, 0, 0, 8.4, 8.4, { inlaid: true });
  },
  (art, frame) => art.raised(frame, mirrored("0,-7 5,-9 10,-5 ~7,5 0,11"), 2.4),
  (art, frame) => art.raised(frame, regular(4, 11.4), 2.4),
  (art, frame) => art.raised(frame, star(8, 11, 8), 2.6),
  (art, frame) => art.tube(frame, "-7,-8,1.6 ~-10,0,1.8 ~-6,7,2 ~0,9.6,2.2 ~6,7,2 ~10,0,1.8 7,-8,1.6"),
  (art, frame) => art.raised(frame, regular(6, 10.8), 2.4),
];

/** A cut stone with a sign, held by a mount. */
const keystone =
  (form: number): Recipe =>
  (art, { main, sign = "star" }) => {
    // Form runs through all the mounts before the metal changes. Form 14 gives mount 2 in metal 2,
    // the violet one; form 15 is the next mount in the same metal.
    const mount = form % MOUNTS.length;
    MOUNTS[mount](art, MOUNT_METALS[Math.floor(form / MOUNTS.length) % MOUNT_METALS.length]);
    // The list holds one number of corners for each mount and has to grow along with `MOUNTS`.
    art.gem(matte(main), regular([8, 6, 8, 6, 10, 6][mount], 6.4), { face: 0.56, faceTone: SHADOW, dull: true });
    art.stamp(MARKS[sign], -3, -3, matte(main), SHINE);
  };

/**
 * Loose and held crystals are both made from this list, so the same place means the same cut in
 * both. Two cuts are lopsided and written out in full; the others are mirrored halves.
 */
const CRYSTALS: readonly Path[] = [
  mirrored("0,-11 5,-4 4,6 0,11"),
  mirrored("4,-9 8,-3 0,10"),
  mirrored("0,-10 8,2 5,9"),
  "3,-10 7,-1 2,10 -6,6 -5,-6",
  mirrored("6,-8 8,0 6,8"),
  mirrored("0,-11 7,0 0,11"),
  mirrored("0,-10 7,-7 6,3 0,10"),
  "-8,-5 -3,-9 8,-6 6,5 -1,9",
  mirrored("0,-10 3,-3 9,-1 3,4 0,10"),
];

const looseQuarnel =
  (cut: Path): Recipe =>
  (art, { main, second }) => {
    art.gem(matte(main), cut, { face: 0.56, dull: true });
    // The heart of the crystal is its own cut at half size, a little higher, so it fits any shape
    // added to the list.
    const core = moved(cut, 0, -0.4, 0.5);
    art.flat(matte(second), core, (x, y) => (x + y < -0.5 ? SHINE : x + y < 2 ? LIGHT : BASE));
  };

const heldQuarnel =
  (cut: Path): Recipe =>
  (art, { main, second, sign = "star" }) => {
    art.tube(ROPE, "-3.4,-5 ~-5,-8.6 ~0,-11.4 ~5,-8.6 3.4,-5", 0.8);
    // Shrunk and lowered to make room for the cord: a cut from y -11 to 11 then spans about -6.8
    // to 11.6. The gold cap comes afterwards and lies over its top.
    art.at({ y: 2.4, size: 0.84 }, () => art.gem(matte(main), cut, { face: 0.5, dull: true }));
    art.tube(GOLD, "-4.6,-5,1.4 ~0,-4,1.6 4.6,-5,1.4");
    art.stamp(MARKS[sign], -3, 0, matte(second), SHINE);
  };

/**
 * The glint follows the size, on whole numbers: a radius of 6.2 at 0,1 puts it at -4,-2.
 */
const pearlOf = (art: Painter, x: number, y: number, radius: number): void => {
  art.ball(glossy("#fcf8ff"), x, y, radius);
  art.glint(Math.round(x - radius * 0.6), Math.round(y - radius * 0.5), 4);
};

const pearlShell: Recipe = (art, { second }) => {
  art.raised(matte(second), mirrored("~0,-10.6 ~7,-6 11,2 ~0,4"), 5);
  // Ribs spread out from near the middle, and the outer ones stop lower to follow the rim: x 2
  // ends at y -6.2, x 6 at y -4.6.
  for (const x of [-6, -2, 2, 6]) art.stroke(`${x * 0.4},0 ${x},${Math.abs(x) * 0.4 - 7}`, SHADOW);
  pearlOf(art, 0, 1, 6.2);
  // The front lip comes after the pearl, which so lies between the two shells.
  art.raised(matte(second), mirrored("~0,6.6 ~6,5.4 11,2 ~7,9 ~0,11"), 4);
};

const pearlDish: Recipe = (art, { main, second }) => {
  art.ball(glossy(main), 0, 2, 5.4);
  art.raised(matte("#8c98c8"), mirrored("~0,6 ~5,5 10,2 ~6,8 ~0,10"), 3);
  art.glint(-3, 0);
  art.twinkle(5, -6, matte(second));
};

const pearlString: Recipe = (art, { main, second }) => {
  for (let i = 0; i < 8; i++) {
    // Eight pearls an eighth of a turn apart. The added 0.39 is about half a step, so that none
    // sits right at the top or bottom. The number has to stay even, or two of the same colour
    // would meet where the string closes.
    const angle = (i * Math.PI) / 4 + 0.39;
    const [x, y] = [Math.cos(angle) * 7.4, Math.sin(angle) * 7.2];
    art.ball(glossy(i % 2 ? main : second), x, y, 2.9);
    art.tone(`${Math.round(x - 1.4)},${Math.round(y - 1.4)}`);
  }
};

/** A pearl that opens chests: the key came with it. */
const lockpickPearl: Recipe = (art, { second }) => {
  // The key is drawn upright and turned as a whole. It comes first, so that the shell and the
  // pearl lie over it.
  art.at({ x: 5, y: 5, turn: -45 }, () => {
    art.tube(GOLD, "0,-6 0,6", 1.4);
    art.tube(GOLD, "1,5 3.6,5", 1.2);
    art.tube(GOLD, "1,1.6 3,1.6", 1.2);
  });
  art.raised(matte(second), "~-11,-1 ~-8,-9 ~0,-10 ~6,-5 ~4,2 ~-5,5", 4);
  pearlOf(art, -3, -3, 5.4);
};

/**
 * As with the instruments, a list holds several looks for one name.
 */
export const JEWELS = {
  ring: [ring(GOLD, 6), ring(STEEL, 8)],
  halo,
  bracelet,
  "charm-bracelet": charmBracelet,
  necklace: [
    hanging(GOLD, locketRound),
    hanging(ROPE, boltPendant),
    hanging(GOLD, heartPendant),
    hanging(ROPE, starPendant),
    hanging(GOLD, eyePendant),
  ],
  amulet: [coinAmulet, talisman, paperSeal, ovalLocket, dreamNet],
  "open-locket": openLocket,
  crown: [
    crown("0,-8.6 4.6,-1 9.6,-7 8.4,6", "-9.4,-7.4 0,-9 9.4,-7.4"),
    crown("0,-9.4 5,0 10.4,-5 9,6", "0,-9"),
    wreath,
  ],
  keystone: Array.from({ length: MOUNTS.length * MOUNT_METALS.length }, (_, form) => keystone(form)),
  quarnel: CRYSTALS.map(looseQuarnel),
  "held-quarnel": CRYSTALS.map(heldQuarnel),
  pearl: [pearlShell, pearlDish, pearlString],
  "lockpick-pearl": lockpickPearl,
};
