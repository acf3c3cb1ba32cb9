/** Rocks, crystals, cut gems and the stones that hold an element's power. */
import { BASE, DEEP, glossy, LIGHT, type Material, matte, SHADOW, SHINE, SLATE, WHITE } from "../paint/materials";
import { mirrored, type Path, pointsOf, regular, star, tuples } from "../paint/outline";
import type { Painter } from "../paint/painter";
import { EMBLEMS } from "../paint/signs";
import { glowOf } from "./elements";
import type { Recipe } from "./recipe";

/**
 * Draws rocks, crystals and gems, from single hand-set pictures to families built out of data.
 * Plain recipes set down outlines and then add cracks, tones and sparks over them. The factories
 * pillars, cutAs and shardOf return a recipe for given shapes, so several forms share one way of
 * drawing. Gems and power stones pick their outline by element or sign from lookup tables, with a
 * fallback for names that have none. STONES binds the names and form numbers to all of these.
 */
const boulder: Recipe = (art, { main }) => {
  art.gem(matte(main), "-7,-6 0,-8.6 7,-6 10,1 7,7.6 -4,8.6 -10,3", {
    face: 0.5,
    faceX: -1,
    faceY: -2,
    faceTone: LIGHT,
    dull: true,
  });
  art.stroke("3,1 5,3 4,5", SHADOW);
};

const pebble: Recipe = (art, { main }) => {
  art.raised(glossy(main), "~-7,-4 ~0,-7.4 ~8,-4 ~9.6,2 ~5,7.4 ~-5,7.4 ~-9.6,2", 9);
  art.glint(-6, -3);
  art.stroke("2,4 5,2", SHADOW);
};

const veined: Recipe = (art, { main, second }) => {
  art.gem(matte(main), "-7,-6 2,-8.6 9,-3 8,6 -2,9 -9,4", { face: 0.5, dull: true });
  // The pieces share their ends at -1,0 and 4,1, so five strokes read as one branching vein.
  // Moving such a point means moving it in each piece.
  for (const vein of ["-5,-3 -1,0", "-1,0 -3,4", "-1,0 4,1", "4,1 5,5", "4,1 6,-3"])
    art.stroke(vein, SHINE, matte(second));
};

const porous: Recipe = (art, { main }) => {
  art.raised(matte(main), "~-8,-3 ~-2,-8 ~6,-6 ~9.6,1 ~5,8 ~-4,8 ~-9,4", 8);
  for (const [x, y] of tuples("-4,-3 1,-4 4,0 -2,2 -6,2 2,5 -3,6 6,3")) {
    // A dark pixel with a light one right below it reads as a hole whose lower edge catches the
    // light.
    art.tone(`${x},${y}`, DEEP);
    art.tone(`${x},${y + 1}`, LIGHT);
  }
};

const rubble: Recipe = (art, { main }) => {
  // Each triple is x, y and radius; the height is 0.86 of the width, so 5.4 becomes about 4.64.
  // The upper stone comes last and rests on the other two.
  for (const [x, y, radius] of tuples("-4,4,5.4 5,5,4.4 1,-3,5")) art.ball(matte(main), x, y, radius, radius * 0.86);
  art.tone("-1,-6 -6,2 3,3");
};

/** Flat stones that somebody stacked by the river. */
const cairn: Recipe = (art, { main, second }) => {
  // Built from the bottom up, each stone sinking 1 into the one below: this one's top is at 6.6 -
  // 3.8 = 2.8, and the next one's bottom is at 0.4 + 3.4 = 3.8.
  art.ball(glossy(main), 0, 6.6, 9.6, 3.8);
  art.ball(glossy(second), 0.8, 0.4, 7.4, 3.4);
  art.ball(glossy(main), -0.6, -5, 5, 3);
  art.tone("-6,5 -5,4 -4,4 -3,-1 -4,0 -3,-7 -2,-7");
};

const fallingRocks: Recipe = (art, { main, second }) => {
  const rock = matte(main);
  // These rocks lie away from the origin, so each needs its own faceX and faceY near its middle;
  // left at 0 the facet would miss the rock.
  art.gem(rock, "-8,1 -3,-1 1,2 0,8 -6,9 -10,6", { face: 0.5, faceX: -5, faceY: 3, faceTone: LIGHT, dull: true });
  art.gem(rock, "3,4 8,3 10,7 7,11 2,9", { face: 0.5, faceX: 5.6, faceY: 6, faceTone: LIGHT, dull: true });
  art.gem(rock, "1,-6 6,-7 8,-3 5,0 1,-2", { face: 0.5, faceX: 4, faceY: -4, faceTone: LIGHT, dull: true });
  for (const [x, y] of tuples("-6,-4 -3,-6 3,-11 6,-10 7,0"))
    art.spark(`${x},${y} ${x},${y - 1} ${x},${y - 2}`, matte(second), LIGHT);
};

/** Sandstone in its layers, straight from the quarry. */
const strata: Recipe = (art, { main, second }) => {
  art.box(matte(main), -9, -3, 12, 11, 6, matte(second));
  const layer = matte(second);
  // The box's front ends at x 3. This band stops there between y 1 and 3.4, and the darker one on
  // the side starts from the same two points, so the layer runs round the corner.
  art.flat(layer, "-9,1 -5,0 -1,2 3,1 3,3.4 -1,4 -5,2.6 -9,3.4", BASE, { inlaid: true });
  art.flat(layer, "3,1 9,-4 9,-1.4 3,3.4", SHADOW, { inlaid: true });
  art.stroke("-6,6 -3,5", SHADOW);
  art.flat(matte(main), "-9,8 -12,10 -7,10.4 -5,8", LIGHT);
  art.ball(matte(main), 8, 8, 2.2, 1.8);
};

/** An old sign on it has never worn off. */
const runeStone: Recipe = (art, { main, second }) => {
  art.raised(matte(main), "~-8,-4 ~-3,-9.4 ~4,-9 ~9,-3 ~9.4,4 ~5,9 ~-4,9.4 ~-9.4,5", 7);
  art.stamp(
    [".####..", "#....#.", "#.##..#", "#.#.#.#", "#.#..#.", ".#.##..", "..#...."],
    -4,
    -4,
    matte(second),
    SHINE,
  );
  art.tone("-6,-5 -5,-6 -7,-3");
  art.ball(matte("#7ca048"), -5, 9, 4, 1.7);
  art.ball(matte("#7ca048"), 6, 8, 3.4, 2);
};

const clayBall: Recipe = (art, { main }) => {
  art.ball(matte(main), 0, 1, 9, 8.4);
  for (const line of ["-6,-2 4,-4", "-7,3 7,2", "-3,7 5,6"]) art.stroke(line, SHADOW);
  art.stroke("5,-5 3,-2 5,0", DEEP);
  art.glint(-5, -4, 2);
};

/** A cushion of clay: it keeps the shape of a thumb. */
const softClay: Recipe = (art, { main, second }) => {
  art.raised(matte(main), "-10.6,-7 ~0,-5.4 10.6,-7 ~9,1 10.6,8.6 ~0,7.4 -10.6,8.6 ~-9,1", 8);
  // The inner disc sits a little lower and further right than this one, which leaves a wider rim
  // of shadow at the upper left: 1.8 on the left against 1 on the right.
  art.disc(matte(main), 2.4, 1, 3.6, 2.8, SHADOW, { inlaid: true });
  art.disc(matte(second), 2.8, 1.6, 2.2, 1.5, DEEP, { inlaid: true });
  art.tone("-6,-3 -5,-4 -4,-4 -6,-2");
};

const iceBlock: Recipe = (art, { main }) => {
  art.box(matte("#b4e8f8"), -8, -3, 11, 11, 5, matte("#e4faff"));
  art.stroke("-6,0 -6,4", SHINE);
  art.stroke("-5,0 -4,0", SHINE);
  art.stroke("-1,6 1,4", LIGHT);
  // The block itself has fixed colours; the main colour shows in these four pixels alone.
  art.dot(matte(main), "-3,2 -2,2 -3,3 -2,3", BASE);
};

/**
 * Takes no look, so each order gets the same white ball.
 */
const snowball: Recipe = (art) => {
  art.ball(matte("#f0f6ff"), 0, 0, 9.4, 9.2);
  art.tone("2,-2 5,2 -3,4 1,6 -5,0", SHADOW);
  art.glint(-5, -5, 5);
  art.spark("-11,-8 9,-9 11,6", WHITE, LIGHT);
};

const prism: Recipe = (art, { main }) => {
  art.flat(matte(main), "0,-10 4,7 -10,7", LIGHT);
  // Shares the edge from 0,-10 to 4,7 with the face before it; the bright stroke that follows runs
  // along this edge.
  art.flat(matte(main), "0,-10 10,4 4,7", SHADOW, { joined: true });
  art.stroke("0,-9 4,6", SHINE);
  art.stroke("-6,4 -1,-5", SHINE);
  // The index moves each colour one pixel right and down: 8,-4, then 9,-3, then 10,-2.
  for (const [i, colour] of ["#ffe44d", "#62cc50", "#4fa8f8"].entries())
    art.spark(`${8 + i},${-4 + i} ${9 + i},${-5 + i}`, matte(colour), BASE);
};

/** A pillar of crystal that stands on its foot. */
function pillar(art: Painter, material: Material, x: number, y: number, height: number, width: number, turn = 0): void {
  // A height of 11 and a width of 2.7 give a tip at -11, shoulders at -8.3 and a lowest point at
  // 1.35. The height must exceed the width, or the shoulders would sink below the foot. The width
  // is measured from the middle to one side.
  const outline = mirrored(`0,${-height} ${width},${width - height} ${width},0 0,${width / 2}`);
  // The foot is at the origin, so a turn leans the pillar without moving where it stands. The
  // tones follow the width: at 5, SHINE ends at -1.5 and SHADOW begins at 1.75.
  art.at({ x, y, turn }, () =>
    art.flat(material, outline, (side) => (side < -width * 0.3 ? SHINE : side < width * 0.35 ? BASE : SHADOW)),
  );
}

const ground = (art: Painter): void =>
  art.raised(SLATE, "-9,9 ~-8,6.6 ~-3,7.4 ~0,6 ~4,7.6 ~8,6.6 9,9 ~4,10.6 ~-4,10.6", 3);

/**
 * The last entry is either true, for the second colour, or left out, for the main one.
 */
type Pillar = readonly [x: number, y: number, height: number, width: number, turn: number, second?: true];
const pillars =
  (...all: readonly Pillar[]): Recipe =>
  (art, { main, second }) => {
    // Later pillars cover earlier ones, so the tall middle one usually stands last in its list.
    for (const [x, y, height, width, turn, other] of all)
      pillar(art, matte(other ? second : main), x, y, height, width, turn);
    // Comes after the pillars, so that the rock hides their feet.
    ground(art);
  };

/**
 * Tones are numbers, so taking Number(y > 6) from them lowers each band by one step at the bottom
 * end, and the three bands stay distinct.
 */
const looseCrystal: Recipe = (art, { main }) =>
  art.at({ turn: 35 }, () =>
    art.flat(
      matte(main),
      mirrored("0,-11.4 4.4,-6 4.4,6 0,11.4"),
      (x, y) => (x < -1.6 ? SHINE : x < 1.8 ? BASE : SHADOW) - Number(y > 6),
    ),
  );

const soulCrystal: Recipe = (art, { main, second }) => {
  art.gem(glossy(main), mirrored("0,-12 6.6,-4 5,6 0,11.4"), { face: 0.5, faceTone: SHADOW, dull: true });
  // Set into the dark face drawn just before, where the second colour stands out.
  art.raised(matte(second), "0,5 ~-3.4,2 ~-2.6,-1.4 .4,-6.4 ~2.4,-2 ~3.2,2", 3, { inlaid: true });
  art.tone("-1,0 -1,1 0,1", SHINE);
  art.tone("-4,-4 -3,-6 -3,-5");
};

const rovingCrystal: Recipe = (art, { main, second }) => {
  // The wings come first, so the crystal covers their roots at 2,2, where it is about 4.5 wide to
  // each side.
  art.twice(() => art.raised(matte(second), "2,2 ~6,-4 11,-6 ~10.6,-2 8.4,-1.4 9,1 ~5,4", 2));
  art.gem(matte(main), mirrored("0,-10 5.4,-3 4,5 0,10"), { face: 0.5 });
  art.tone("-3,-3 -2,-5 -2,-4");
  art.spark("-7,8 -4,11 6,9", matte(second), LIGHT);
};

/**
 * "satisfies" checks the paths but keeps the exact keys, so a misspelt cut in ELEMENT_CUTS or in a
 * call of cutAs fails to compile.
 */
const CUTS = {
  pear: "0,-10.6 4,-4.6 7.4,1.6 6,7 0,9.8 -6,7 -7.4,1.6 -4,-4.6",
  oval: regular(10, 7.6, 10, 18),
  leaf: mirrored("0,-11 6,-3 5.6,4 0,10.6"),
  bolt: "2,-11 7,-9 3,-2.4 8,-2 -4,11 -1,1.6 -7,1.4",
  six: regular(6, 9.6, 9.8),
  round: regular(10, 9.6, 9.6, 18),
  ghost: mirrored("0,-10 6,-7.4 8,0 8,9.6 3,6.6 0,9.8"),
  five: regular(5, 10),
  eight: regular(8, 9.4, 9.4, 22.5),
  block: "-7,-7 1,-9.6 9,-6 9.6,4 3,9.4 -8,7.6 -10,0",
  three: regular(3, 11.4, 11),
  fan: "-10,8 -8,-1 -2,-7.6 9.6,-10 9,-3 4,3.4 -3,6.6",
  shield: mirrored("0,-10 8,-8.6 7.6,1 0,10"),
  crescent: "3,-10.4 -5,-8.4 -10,0 -5,8.4 3,10.4 8,7 1,4.4 -1.4,0 1,-4.4 8,-7",
  kite: regular(4, 8.4, 11),
  square: regular(4, 11, 11, 45),
  heart: mirrored("0,-5 4.4,-9 9.4,-5.4 8,1 0,9.6"),
  emerald: mirrored("5,-9.6 8,-6.6 8,6.6 5,9.6"),
  brilliant: mirrored("5.4,-8 10,-2.4 0,9.8"),
} satisfies Record<string, Path>;

/** One cut an element, so that nobody has to know the colours. */
const ELEMENT_CUTS: Record<string, keyof typeof CUTS> = {
  fire: "pear",
  water: "oval",
  grass: "leaf",
  electric: "bolt",
  ice: "six",
  psychic: "round",
  ghost: "ghost",
  poison: "five",
  bug: "eight",
  rock: "block",
  ground: "three",
  flying: "fan",
  fighting: "shield",
  dark: "crescent",
  dragon: "kite",
  steel: "square",
  fairy: "heart",
  normal: "emerald",
};

/**
 * Called without a name it makes a recipe that follows the element; with a name the cut is fixed
 * and the element has no say.
 */
const cutAs =
  (name?: keyof typeof CUTS): Recipe =>
  (art, { main, element = "" }) => {
    // A fixed name goes first, then the element's cut, then "eight" when there is no element or it
    // has no entry.
    const cut = name ?? ELEMENT_CUTS[element] ?? "eight";
    // The facet has to lie inside the outline. The crescent's hollow reaches to x -1.4, so a facet
    // at 0 would sit in the gap, and it moves to -5. The brilliant is widest near its top, so its
    // facet moves up.
    const faceY = cut === "brilliant" ? -4 : cut === "crescent" ? 0 : -0.6;
    art.gem(matte(main), CUTS[cut], {
      face: cut === "emerald" ? 0.58 : 0.52,
      faceX: cut === "crescent" ? -5 : 0,
      faceY,
    });
    // The smallest y is the top of the cut, which lets the highlights follow its height: for the
    // pear -10.6 rounds to -11, so they sit at -3,-8 and -4,-7.
    const top = Math.round(Math.min(...pointsOf(CUTS[cut]).map(({ y }) => y)));
    art.tone(`-3,${top + 3} -4,${top + 4} 3,4`);
  };

/** A diamond that keeps its sword drawn: rays round a brilliant. */
const guardianDiamond: Recipe = (art, { main, second }) => {
  art.gem(matte(main), mirrored("5.4,-7 9.4,-2.4 0,9.8"), { face: 0.5, faceY: -3.4 });
  // Both edges meet at 0,7, light on the left and dark on the right, which folds the lower half
  // into facets.
  art.stroke("-4,-1 0,7", LIGHT);
  art.stroke("3,-1 0,7", SHADOW);
  art.tone("-4,-5 -3,-5 -6,-3");
  art.twinkle(-8, 6, matte(second));
  art.twinkle(9, -8, matte(second));
};

/**
 * Shards differ in outline alone; the two highlights are fixed, so a new outline should cover
 * -2,-4 and -1,-5.
 */
const shardOf =
  (outline: string): Recipe =>
  (art, { main }) => {
    art.gem(glossy(main), outline, { face: 0.4, faceX: -1, faceY: -1, faceTone: LIGHT, dull: true });
    art.tone("-2,-4 -1,-5");
  };

/** Rough outside, with a polished window on the sign of its power; the outline says the same again. */
const POWER_OUTLINES: Record<string, Path> = {
  electric: "-3,-11 9,-10.4 7,-5.6 11,-4 8.6,1 10,5 2,11.4 1.6,9.4 -9,9.6 -7.6,5.4 -11,4 -9,-1 -10.4,-5",
  fire: "0,-12 3,-8.4 7,-10 9,-4 10.4,2 7,9 0,11 -7,9 -10.4,2 -9,-5 -6,-8 -4,-7.4",
  water: mirrored("0,-12 5,-7.4 9.6,0 9,6 5,10 0,11.4"),
  grass: "8,-12 10,-6 10.4,2 7,8.4 0,10.6 -8,11.4 -10,6 -10.4,-2 -7,-8.4 0,-10.6",
  ice: star(6, 12, 9.4),
  moon: "2,-11.4 -6,-9.4 -11,-3 -11,4 -6,10 2,11.4 9,9 11,3 8.4,2 8,-2 11,-4 8.4,-9",
  sun: star(8, 12, 9.2),
  dawn: mirrored("0,-11.6 3,-8.4 7.4,-9.4 7.6,-5.6 11,-3.4 9.4,0 11,8 0,9.4"),
  ghost: mirrored("0,-11.4 7,-9 10,-2 10,10.6 5.4,8 0,11"),
};
/**
 * Stands in for powers that have no outline above, and is also the body of the magma stone.
 */
const ROUGH = "-6,-9.6 3,-10.6 9.6,-5 10.4,4 4,10 -5,10 -10.6,3 -10,-4";

/**
 * The sign decides outline and emblem, and defaults to the element, then to the sun. The element
 * alone decides whether the emblem glows in its own colour: a moon sign without an element takes
 * the second colour.
 */
const powerStone: Recipe = (art, { main, second, element, sign = element ?? "sun" }) => {
  art.gem(matte(main), POWER_OUTLINES[sign] ?? ROUGH, { face: 0.76, faceX: 0, faceY: 0, faceTone: SHADOW, dull: true });
  art.ball(matte(main), 0.5, 0.5, 7, 7, { inlaid: true });
  // Same place and size as the ball before it, to darken the window. The middle at 0.5 fits an
  // emblem stamped from -4,-4.
  art.disc(matte(main), 0.5, 0.5, 7, 7, DEEP, { inlaid: true });
  art.stamp(EMBLEMS[sign], -4, -4, matte(element ? glowOf(element) : second), LIGHT);
};

const magmaStone: Recipe = (art, { main, second }) => {
  art.gem(matte(main), ROUGH, { face: 0.6, faceX: 0, faceY: -1, dull: true });
  const melt = matte(second);
  // The cracks meet at -1,-3, at 0,3 and at 5,4, so they form one net.
  for (const crack of ["-8,-2 -4,0 -1,-3 2,-1 3,-7", "-1,-3 0,3 -4,8", "0,3 5,4 8,1", "5,4 6,8"])
    art.stroke(crack, SHINE, melt);
  // Duller lines close beside the bright ones, such as -4,1 right under -4,0, make the cracks look
  // wider and cooler at the rim.
  for (const crack of ["-7,-1 -4,1 -1,-2", "1,3 5,5", "-1,4 -4,7"]) art.stroke(crack, BASE, melt);
  art.spark("-4,-12 0,-11 5,-12", melt, LIGHT);
};

/**
 * List order sets the form numbers. Gem 0 takes its cut from the element, while 1 to 5 are fixed
 * cuts, so new forms belong at the end of a list; even there, numbers that wrapped round before
 * will land elsewhere.
 */
export const STONES = {
  rock: [boulder, pebble, veined, porous, rubble],
  cairn,
  "falling-rocks": fallingRocks,
  strata,
  "rune-stone": runeStone,
  claystone: clayBall,
  "soft-clay": softClay,
  ice: iceBlock,
  snowball,
  prism,
  crystal: [
    pillars([-4, 8, 11, 2.7, -24], [4, 8, 12, 2.8, 22], [0, 9, 18, 3.6, 0]),
    pillars([0, 9, 20, 5, 0]),
    pillars([3, 8, 15, 3.6, 14], [-4, 9, 10, 3, -16, true]),
    looseCrystal,
    pillars(
      [-3.6, 8, 10, 2.3, -42, true],
      [3.6, 8, 10, 2.3, 42, true],
      [-1.8, 8, 14, 2.3, -20],
      [1.8, 8, 14, 2.3, 20],
      [0, 8, 16, 2.3, 0],
    ),
    pillars([-5, 6, 9, 2.8, 0], [0, 9, 17, 3, 0], [5, 7, 12, 2.8, 0, true]),
  ],
  "soul-crystal": soulCrystal,
  "roving-crystal": rovingCrystal,
  gem: [cutAs(), cutAs("pear"), cutAs("emerald"), cutAs("brilliant"), cutAs("six"), cutAs("heart")],
  "guardian-diamond": guardianDiamond,
  shard: [
    shardOf("-3,-10 4,-7 7,2 1,10 -6,5 -5,-3"),
    shardOf("0,-11 5,-3 3,9 -4,8 -6,-2"),
    shardOf("-8,-4 2,-9 9,-3 6,6 -3,8"),
    shardOf("-6,-9 3,-8 8,0 2,9 -2,3 -8,2"),
  ],
  powerstone: powerStone,
  "magma-stone": magmaStone,
};
