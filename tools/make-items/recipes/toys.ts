/** Toys, household things and odds and ends. */
import {
  BASE,
  BONE,
  CORK,
  DEEP,
  GOLD,
  glass,
  glossy,
  INK,
  IRON,
  LIGHT,
  matte,
  metal,
  RED,
  ROPE,
  SHADOW,
  SHINE,
  STEEL,
  WHITE,
  WOOD,
} from "../paint/materials";
import { mirrored, oblong, tuples } from "../paint/outline";
import type { Painter } from "../paint/painter";
import { MARKS } from "../paint/signs";
import type { Recipe } from "./recipe";

/**
 * Draws the ear of one side only, since plush calls it inside twice.
 */
type Ears = (art: Painter, main: string) => void;

/**
 * The order builds the animal from back to front: body, then limbs and ears, then the head, which
 * covers the roots of the ears, and last the face.
 */
const plush =
  (ears: Ears): Recipe =>
  (art, { main, second }) => {
    const fur = matte(main);
    art.ball(fur, 0, 5.4, 5.4, 4.6);
    art.twice(() => {
      art.ball(fur, 5.4, 4, 2.4);
      art.ball(fur, 3.4, 9.4, 2.3, 1.8);
      ears(art, main);
    });
    art.ball(fur, 0, -3.4, 7, 6);
    art.disc(matte(second), 0, -1.4, 3, 2.2, LIGHT, { inlaid: true });
    // A dot is one unit wide from its left edge, so -4 and 3 are a matching pair about the middle,
    // as are -1 and 0.
    art.dot(INK, "-4,-4 3,-4 -1,-2 0,-2", DEEP);
    art.stroke("3,2 3,5");
  };

/** Wound up, it runs at the nearest enemy. */
const decoy: Recipe = (art, look) => {
  // The key goes first so that the body hides the inner end of its stem.
  art.tube(STEEL, "6,4 10,4", 1);
  art.ring(STEEL, 10, 3, 2.6, 3, 0.36);
  // The plush recipe is made and run on the spot, with the same look, so any change to plush shows
  // up here too. What follows sits on top of the head and must stay after this call.
  plush((painter, main) => painter.raised(matte(main), "1,-7 6,-12 7,-4", 2))(art, look);
  art.tube(matte("#dcb674"), "0,-9 ~1,-12 4,-12", 0.8);
  art.twinkle(6, -12, matte("#ffd040"));
};

const puppet: Recipe = (art, { main, second }) => {
  art.tube(WOOD, "-7,-11 7,-11", 1);
  // The strings precede the figure so that the hands and the head cover their lower ends.
  for (const line of ["-6,-11 -6,3", "6,-11 6,3", "0,-11 0,-6"]) art.tube(BONE, line, 0.4);
  art.raised(matte(main), mirrored("2.4,0 5,8 2,9.4"), 3);
  art.twice(() => {
    art.tube(matte(main), "3,1 6,4", 1.4);
    art.tube(INK, "2.4,9 3,11", 1.3);
  });
  art.ball(matte("#f4b890"), 0, -3, 4);
  art.raised(matte(second), mirrored("0,-9.4 4.6,-4.6"), 2);
  art.dot(INK, "-2,-3 1,-3", DEEP);
};

const tinCat: Recipe = (art, { main, second }) => {
  art.raised(metal(main), "-9,-2 4,-2 5,6 -9,6", 2);
  for (const x of [-7, 2]) art.tube(metal(main), `${x},6 ${x},10`, 1.4);
  art.tube(metal(main), "-9,-1 ~-12,-5 -10,-9", 1);
  // The head overlaps the front of the body, and the ears come after it, unlike those of the plush
  // animals, so their full outline stays visible.
  art.ball(metal(main), 5, -4, 5);
  art.raised(metal(main), "1,-7 1.4,-12 5,-8", 1.4);
  art.raised(metal(main), "6,-8 9,-12 10,-6", 1.4);
  art.dot(matte(second), "3,-4 7,-4", LIGHT);
  art.dot(INK, "5,-2", DEEP);
  art.ball(GOLD, -2, 2, 1.8);
};

const block: Recipe = (art, { main, second, sign = "star" }) => {
  art.box(matte(main), -9, -4, 13, 13, 5, matte(second));
  // The sign has to be a key of MARKS; a look that brings none gets the star.
  art.stamp(MARKS[sign], -5, 0, WHITE, SHINE);
};

const die: Recipe = (art, { main, second }) => {
  art.box(matte(main), -9, -3, 12, 12, 6);
  // Each pair is the upper left corner of a spot two units square. The upper row is brighter than
  // the lower one, which makes the spot look rounded.
  for (const [x, y] of tuples("-7,-1 -1,-1 -4,2 -7,5 -1,5")) {
    art.dot(matte(second), `${x},${y} ${x + 1},${y}`, SHINE);
    art.dot(matte(second), `${x},${y + 1} ${x + 1},${y + 1}`, LIGHT);
  }
  // The single spot above y -3 belongs to the top of the die, not to its front.
  art.dot(matte(second), "1,-6 2,-6", SHINE);
};

const marble: Recipe = (art, { main, second }) => {
  art.ball(glass(main), 0, 0, 8.6);
  // The thickness swells from 1.3 to 2 and shrinks again, so the twist seems to come nearer in the
  // middle of the glass.
  art.tube(matte(second), "-4,5,1.3 ~0,0,2 4,-4,1.2", 1, { inlaid: true });
  art.tube(RED, "-1,6,.6 ~3,3,1 6,-1,.6", 1, { inlaid: true });
  art.glint(-5, -5, 5);
};

const glassEye: Recipe = (art, { main }) => {
  art.ball(WHITE, 0, 0, 9);
  // Here u and v are measured from the middle of the disc and reach 1 at its rim, so the outer
  // fifth becomes a dark ring: a distance of 0.9 gives SHADOW, 0.5 gives BASE.
  art.disc(matte(main), 1, 0, 4.6, 4.6, (u, v) => (Math.hypot(u, v) > 0.8 ? SHADOW : BASE), { inlaid: true });
  art.disc(INK, 1, 0, 2.2, 2.2, DEEP, { inlaid: true });
  art.glint(-5, -5, 4);
  art.tone("0,-2");
  art.stroke("-7,3 -5,2", BASE, matte("#f09098"));
};

const target: Recipe = (art, { main }) => {
  // The discs go from large to small, because each covers the middle of the one before; reversed,
  // only the largest would remain. The as const keeps each entry a pair, so radius is typed as a
  // number and paint as a material.
  for (const [radius, paint] of [
    [10, matte(main)],
    [7.4, WHITE],
    [4.8, matte(main)],
    [2.2, WHITE],
  ] as const)
    art.disc(paint, 0, 0, radius, radius, (u, v) => (u + v < -0.5 ? LIGHT : BASE), { inlaid: true });
  art.tube(WOOD, "0,0 8,-8", 0.9);
  art.flat(matte("#f8bc3c"), "7,-7 9,-12 12,-9", LIGHT);
};

const button: Recipe = (art, { main }) => {
  // The steel base ends at the top, y 2, exactly where the cap ends at the bottom, and both have
  // the same tilt, so the cap appears to stand on it.
  art.turned(STEEL, "9.6,2 9.6,7", { tilt: 0.34 });
  art.turned(glossy(main), "6.4,-4 6.4,2", { tilt: 0.34 });
  art.tone("-4,-5 -3,-5 -4,-4");
};

const dentures: Recipe = (art, { main }) => {
  const gum = matte("#e06878");
  art.tube(gum, "-8,-3.4,3.4 ~0,-6.4,3.6 8,-3.4,3.4");
  art.tube(gum, "-8,4,3.4 ~0,7,3.6 8,4,3.4");
  // Teeth are 3.2 wide at steps of 4, which leaves gaps of 0.8, the same as between the upper
  // row's end at 0.6 and the lower row's start at 1.4.
  for (const x of [-7, -3, 1, 5]) {
    art.flat(matte(main), oblong(x, -3, x + 3.2, 0.6), LIGHT);
    art.flat(matte(main), oblong(x, 1.4, x + 3.2, 5), BASE);
  }
};

const balloon: Recipe = (art, { main }) => {
  art.tube(WHITE, "0,5 ~1,8 -1,11", 0.4);
  art.raised(glossy(main), mirrored("~0,-11 ~6.6,-8 ~8,-2 ~4,3.4 ~0,5"), 9);
  // The knot overlaps the foot of the balloon by 1 and also covers the top of the string.
  art.flat(matte(main), "0,4 2,6.6 -2,6.6", SHADOW);
  art.glint(-5, -7, 5);
};

const mirror: Recipe = (art, { main, second }) => {
  art.tube(matte(main), "0,5,1.7 0,11,1.9");
  art.ball(GOLD, 0, -2.6, 8.6, 8.8);
  // Frame and glass share the centre 0,-2.6. The shine is a diagonal band through the middle of
  // the glass, tested before the two halves.
  art.disc(matte("#c8ecf8"), 0, -2.6, 6.4, 6.6, (u, v) => (Math.abs(u + v) < 0.28 ? SHINE : u + v < 0 ? BASE : LIGHT), {
    inlaid: true,
  });
  art.ball(glossy(second), 0, -10.6, 1.7);
};

const coil: Recipe = (art, { main, second }) => {
  // The lowest loop comes first and each higher, slightly narrower one lies over its back.
  for (const [y, radius] of tuples("6,9 2.4,8.6 -1.2,8")) {
    // Within a loop the far half, where v is negative, is dark; the near half is light on the left
    // and plain elsewhere. At u -0.5 and v 0.3 the result is LIGHT.
    art.ring(matte(main), 0, y, radius, radius * 0.48, 0.5, (u, v) => (v < 0 ? SHADOW : u < -0.2 ? LIGHT : BASE));
  }
  art.tone("-7,4 -4,4 -1,4 2,4 5,4 -6,8 -3,8 0,8 3,8", SHADOW);
  art.tube(matte(main), "6,-3 9,-8", 1.2);
  art.ball(matte(second), 9, -8.6, 1.6);
};

/**
 * The parts are stacked from the bottom up, so the thread stands on the lower disc and the upper
 * disc covers the thread's top edge.
 */
const spool: Recipe = (art, { main }) => {
  art.turned(WOOD, "6,6 6,8", { tilt: 0.25 });
  art.turned(matte(main), "5,-5 5,6");
  // Each line drops by 1 on its way to the right, as a winding would; the first goes from -5,-3 to
  // 4,-2.
  for (const y of [-3, -1, 1, 3, 5]) art.stroke(`-5,${y} 4,${y + 1}`, SHADOW);
  art.turned(WOOD, "6,-9 6,-7", { tilt: 0.25 });
  art.tube(matte(main), "4,4 ~8,5 9,9", 0.7);
};

const twine: Recipe = (art, { main, second }) => {
  art.ball(matte(main), -0.6, -0.4, 8.6);
  for (const line of ["-8,-3 ~-2,-6 6,-4", "-8,1 ~-1,-2 7,0", "-7,4 ~0,2 7,4"])
    art.tube(matte(second), line, 0.7, { inlaid: true });
  // The second set of windings crosses the first, so it has to come after it.
  for (const line of ["-4,-8 ~2,-2 0,8", "2,-9 ~6,-2 4,7"]) art.tube(matte(second), line, 0.7, { inlaid: true });
  art.tube(matte(main), "4,6 ~8,9 11,8", 1.1);
};

const tent: Recipe = (art, { main, second }) => {
  art.flat(matte(main), "0,-9 10.6,8 -10.6,8", (x) => (x < 0 ? LIGHT : BASE));
  art.flat(INK, "0,-3 4.4,8 -4.4,8", DEEP);
  // The flap starts near the top of the opening and ends between x -5 and -2, so it covers the
  // left part of the dark and leaves the rest open.
  art.flat(matte(second), "0,-4 -5,8 -2,8", LIGHT, { inlaid: true });
  art.tube(WOOD, "0,-9 0,-11.4", 0.9);
};

const magnet: Recipe = (art, { main }) => {
  const tips = matte("#e8ecf4");
  art.at({ turn: -20 }, () =>
    art.tube(glossy(main), "-6,8 ~-6,0 ~0,-6 ~6,0 6,8", 3, {
      // The value along goes from 0 to 1 over the tube, so the two tests cut equal tips from both
      // ends. The brackets keep && from applying to the second test alone.
      pattern: (along) => (along < 0.13 || along > 0.87) && tips,
    }),
  );
  art.spark("-10,11 8,9 10,7", matte("#ffe44d"), LIGHT);
};

/**
 * One turn of the spring, five rows of twelve characters. The rows must stay equally long for the
 * turns to line up when they are stacked.
 */
const TURN = ["554.........", "344445555...", ".23333444445", "....22233334", "..1111112221"];
/**
 * Three whole turns and one without its last row, which leads on to a following turn, make 19
 * rows.
 */
const spring: Recipe = (art, { main }) =>
  art.stamp([...TURN, ...TURN, ...TURN, ...TURN.slice(0, 4)], -6, -10, matte(main));

const shackle: Recipe = (art, { main }) => {
  // The links lead outwards from the ball, which is drawn next and covers part of the nearest one.
  for (const [x, y] of tuples("5,-5 8,-8 10,-10.4")) art.ring(STEEL, x, y, 2.4, 2.4, 0.4, LIGHT);
  art.ball(glossy(main), -2, 2, 8.4);
  art.glint(-6, -3, 3);
};

const cannonball: Recipe = (art, { main }) => {
  // The trails go first, so that the ball hides the ends that reach it.
  for (const line of ["-12,7 -5,4", "-10,11 -3,8", "-7,12 -1,10"]) art.tube(matte("#f4803c"), line, 1);
  art.ball(metal("#6c6888"), 2.4, -1.6, 8.8);
  art.ball(matte(main), 2.4, -1.6, 3.4, 3.4, { inlaid: true });
  art.stamp(MARKS.skull, 0, -4, WHITE, LIGHT);
  art.glint(-2, -8, 4);
};

const drop: Recipe = (art, { main }) => {
  art.raised(glossy(main), mirrored("0,-11 ~4,-4 ~7.6,2 ~5.4,8 ~0,10"), 9);
  art.glint(-4, 1);
  art.tone("-4,3");
  art.tone("3,5 4,4 2,6", LIGHT);
};

/** A charm keeps it from ever falling. */
const charmedDrop: Recipe = (art, look) => {
  // The plain drop is reused a little smaller and 1 higher, which makes room for the charm below.
  // The charm itself is drawn outside this frame, at full size.
  art.at({ y: -1, size: 0.92 }, () => drop(art, look));
  const charm = matte(look.second);
  art.tube(charm, "-9,2 ~-5,6 ~0,7 ~5,6 9,2", 0.8);
  art.twinkle(-8, -6, charm);
  art.twinkle(8, -4, charm);
  art.stamp(["#.#", ".#.", "#.#"], -2, 1, charm, SHINE);
};

const slime: Recipe = (art, { main, second }) => {
  art.raised(glossy(main), "~-10,7 ~-7,0 ~-3,-5 ~2,-6 ~6,-2 ~8,3 ~10,7 ~4,9 ~-4,9", 8);
  // The triples are x, y and radius, so bubbles can be added in the string alone.
  for (const [x, y, radius] of tuples("-3,2,1.9 3,4,1.5 2,-2,1.2"))
    art.ball(glossy(second), x, y, radius, radius, { inlaid: true });
  art.glint(-5, -1);
  art.ball(glossy(main), 7, -7, 1.8);
};

const corkFloat: Recipe = (art, { main, second }) => {
  // The ball is centred on y 1 and 7.4 high from there, so v -0.2 puts the colour change near y
  // -0.5, where the band drawn next covers it.
  art.ball(CORK, 0, 1, 6.6, 7.4, { pattern: (_, v) => v < -0.2 && matte(main) });
  art.tube(matte(second), "-6,-.6 ~0,.6 6,-.6", 0.9);
  art.tube(IRON, "0,-6 0,-11", 0.8);
  art.tube(ROPE, "0,8 0,11", 0.7);
  art.glint(-4, -3, 3);
};

/**
 * Each entry draws one tin at full size round the origin and leaves place and scale to tossbox.
 * The position in the list is the form number, so a new tin belongs at the end.
 */
const TINS: ((art: Painter, main: string, second: string) => void)[] = [
  (art, main, second) => {
    art.turned(matte(second), "3,-7 ~6.6,-5.6 7.6,-3");
    art.turned(matte(main), "7.4,-3 7.4,8.6");
  },
  (art, main, second) => {
    art.raised(matte(main), oblong(-8.6, -4, 8.6, 9.6), 2);
    // The lid is 1 wider than the box on each side and overlaps it by 1, which hides the box's
    // upper edge.
    art.raised(matte(second), oblong(-9.6, -7, 9.6, -3), 2);
  },
  (art, main, second) => {
    // This tin has no separate lid shape: the part of the body above y -1.4 simply takes the
    // second colour.
    const lid = glossy(second);
    art.raised(glossy(main), mirrored("~0,-7.6 ~6,-4 ~8.6,2 ~6,8.6 ~0,10"), 8, { pattern: (_, y) => y < -1.4 && lid });
  },
];

/** As many as there are charges, the front ones last. */
const STACKS: Record<number, string> = {
  1: "0,0,1",
  2: "5,-4,.7 -4,4,.72",
  3: "0,-5.6,.62 6,4.6,.62 -5.6,4.6,.62",
  6: "0,-8,.44 -4,-.6,.44 4,-.6,.44 8,7,.44 0,7,.44 -8,7,.44",
};
/** Where the sign goes; on six there is no room for one. */
const SIGNS: Record<number, string> = { 1: "-3,-1", 2: "-7,3", 3: "-9,3" };

/** A toss tin with its pull ring; the sign says what it throws. */
const tossbox =
  (form: number): Recipe =>
  (art, { main, second, sign = "star", count = 1 }) => {
    // The count has to be a key of STACKS, that is 1, 2, 3 or 6; the Record type accepts any
    // number and will not warn. For 2 it draws a tin at 5,-4 and then one at -4,4 that overlaps
    // it.
    for (const [x, y, size] of tuples(STACKS[count]))
      art.at({ x, y, size }, () => {
        // The ring comes before the tin so that the tin covers its lower part.
        art.ring(STEEL, 0, -9.4, 2.8, 2.6, 0.45, LIGHT);
        TINS[form](art, main, second);
      });
    // A count of 6 has no entry in SIGNS, so the lookup gives undefined and the recipe ends
    // without a sign.
    if (!SIGNS[count]) return;
    const [[x, y]] = tuples(SIGNS[count]);
    // The stamp lies outside the scaled frames, so the sign keeps its size however small the tins
    // are. Its place must therefore be matched to the last tin in STACKS by hand.
    art.stamp(MARKS[sign], x, y, WHITE, SHINE);
  };

/**
 * The dolls differ only in their ears. The forms of tossbox are counted off from TINS, so a tin
 * added there appears here without another edit.
 */
export const TOYS = {
  doll: [
    plush((art, main) => art.ball(matte(main), 5, -8.4, 2.7)),
    plush((art, main) => art.raised(matte(main), "1,-7 6,-12 7,-4", 2)),
    plush((art, main) => art.tube(matte(main), "3,-7,1.8 ~4,-11,1.5")),
  ],
  decoy,
  puppet,
  "tin-cat": tinCat,
  toyblock: block,
  dice: die,
  marble,
  "glass-eye": glassEye,
  target,
  button,
  teeth: dentures,
  balloon,
  mirror,
  rope: coil,
  thread: spool,
  twine,
  tent,
  magnet,
  spring,
  ballchain: shackle,
  cannonball,
  drop,
  "charmed-drop": charmedDrop,
  slime,
  "cork-float": corkFloat,
  tossbox: TINS.map((_, form) => tossbox(form)),
};
