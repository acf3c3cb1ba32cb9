/** What holds things: keys for them, chests, boxes, bags, pockets and sacks. */
import {
  BASE,
  DEEP,
  GOLD,
  glossy,
  INK,
  LEAF,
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
import { mirrored, moved, oblong, pointsOf, regular, star, tuples } from "../paint/outline";
import type { Painter } from "../paint/painter";
import { MARKS } from "../paint/signs";
import type { Look, Recipe } from "./recipe";

/**
 * Paints the head of a key in the key's own upright frame, before the turn of 45 degrees is
 * applied. It gets the whole look, as some bows need the second colour and some do not.
 */
type Bow = (art: Painter, look: Look) => void;

/** A key by its bow; the teeth say how good its lock is. */
const key =
  (bow: Bow, teeth: string): Recipe =>
  (art, look) =>
    art.at({ turn: 45 }, () => {
      // The bow comes first, so the shaft, which begins at y -2, overlaps its lower edge and
      // leaves no seam.
      bow(art, look);
      const iron = metal(look.main);
      art.tube(iron, "0,-2 0,11.4", 1.4);
      // The x of a pair is the length of the tooth and its sign the side; y is the place on the
      // shaft. From "4,10.4 -3,8.4" come a long tooth to the right near the end and a shorter one
      // to the left above it.
      for (const [x, y] of tuples(teeth)) art.tube(iron, `0,${y} ${x},${y}`, 1.2, { joined: true });
    });

const ringBow: Bow = (art, { main }) => art.ring(metal(main), 0, -7.6, 5, 5, 0.42);
const jewelBow: Bow = (art, { main, second }) => {
  art.ring(metal(main), 0, -7.6, 5.8, 5.8, 0.5);
  art.ball(glossy(second), 0, -7.6, 3);
};
const cloverBow: Bow = (art, { main }) => {
  // The top ring, at y -11, stands alone; the two at -6.6 pass the test and are joined to what is
  // there already. The undefined merely holds the place of an argument in front of the options.
  for (const [x, y] of tuples("0,-11 -4,-6.6 4,-6.6"))
    art.ring(metal(main), x, y, 3.2, 3.2, 0.36, undefined, { joined: y > -11 });
};
const squareBow: Bow = (art, { main, second }) => {
  art.raised(metal(main), oblong(-4.6, -12, 4.6, -3), 2);
  art.flat(matte(second), oblong(-2, -9.6, 2, -5.4), LIGHT);
};
const gemBow: Bow = (art, { second }) =>
  art.gem(matte(second), "0,-13 4.6,-8 0,-3 -4.6,-8", { face: 0.4, faceY: -9, faceTone: LIGHT, dull: true });

/** A comet with its tail; the teeth are made of its light. */
const cometKey: Recipe = (art, { main, second }) => {
  art.at({ turn: 45 }, () => {
    // The shaft ends at y -3 and the star is centred at -7, so the star has to come later to cover
    // the upper end. Shaft and teeth use the second colour here, not the main one as in key.
    art.tube(matte(second), "0,-3 0,11.4", 1.4);
    art.tube(matte(second), "0,10.4 4,10.4", 1.2, { joined: true });
    art.tube(matte(second), "0,6.6 3.4,6.6", 1.2, { joined: true });
    art.raised(glossy(main), moved(star(5, 7.4, 3.8), 0, -7), 3);
    art.dot(matte(second), "-1,-8 0,-8 -1,-7 0,-7", SHINE);
  });
  art.spark("-2,-10 -5,-8 -1,-6 -4,-4", matte(second), LIGHT);
};

const magneticKey: Recipe = (art, { main, second }) => {
  art.at({ turn: 45 }, () => {
    // Made once, out here, because the pattern below is asked again and again while the tube is
    // painted.
    const tips = metal("#e8ecf4");
    art.tube(metal(main), "0,-4 0,11.4", 1.5);
    art.tube(metal(main), "0,10.4 4,10.4", 1.3, { joined: true });
    art.tube(metal(main), "0,7 3,7", 1.3, { joined: true });
    art.tube(glossy(second), "-4.6,-12 ~-4.6,-7 ~0,-3.6 ~4.6,-7 4.6,-12", 2.2, {
      // The tube runs from one pole over the bend to the other, so the first and the last 14
      // hundredths of its length are the two tips. Between them the pattern answers false and the
      // second colour stays.
      pattern: (along) => (along < 0.14 || along > 0.86) && tips,
    });
  });
  art.spark("4,-11 6,-9 11,-3", matte("#ffe44d"), LIGHT);
};

const bunch: Recipe = (art, { main, second }) => {
  art.ring(metal(second), 0, -6, 5.6, 5.4, 0.62);
  // The key with turn 0 comes last and hangs in front. Its 0 also counts as false in the tests
  // below, which gives it the fixed steel blue while the slanted keys take the main colour.
  for (const [x, turn] of tuples("-4,28 4,-28 0,0"))
    art.at({ x, y: -1, turn }, () => {
      art.tube(metal(turn ? main : "#b4c2d6"), "0,-1 0,10", 1.3);
      art.tube(metal(turn ? main : "#b4c2d6"), "0,9 3,9", 1.2, { joined: true });
      art.tube(metal(turn ? main : "#b4c2d6"), "0,6 2.6,6", 1.1, { joined: true });
    });
};

const chest =
  (frame = GOLD): Recipe =>
  (art, { main }) => {
    art.raised(matte(main), oblong(-9, 0, 9, 9), 2);
    art.raised(matte(main), mirrored("~6,-7.6 ~9,-5 9,0"), 4);
    // The straps run from y -7.4 to 9, across lid and box in one piece, so both have to be painted
    // before. For x 6 the strap spans 4.8 to 7.2.
    for (const x of [-6, 6]) art.raised(frame, oblong(x - 1.2, -7.4, x + 1.2, 9), 1, { inlaid: true });
    // Sits across the seam at y 0, from -2 on the lid to 3.6 on the box, and so has to follow
    // both.
    art.raised(frame, oblong(-2, -2, 2, 3.6), 1.3);
    art.dot(INK, "-1,0 0,0", DEEP);
  };

const parcel: Recipe = (art, { main, second }) => {
  art.box(matte(main), -9, -3, 13, 12, 5);
  // The tape takes two columns with a light and a plain tone. The next two strokes carry it on
  // over the top, slanting to the right as the depth of the box does; shift all four together.
  art.stroke("-3,-3 -3,8", LIGHT, matte(second));
  art.stroke("-2,-3 -2,8", BASE, matte(second));
  art.stroke("-2,-4 2,-7", SHINE, matte(second));
  art.stroke("-3,-4 1,-7", LIGHT, matte(second));
};

const gift: Recipe = (art, { main, second }) => {
  art.box(matte(main), -8, -1, 12, 10, 4);
  // The lid starts one further left than the box and is two wider, so it juts out by one on either
  // side of the front. It spans y -5 to -1 and ends exactly where the box begins.
  art.box(matte(second), -9, -5, 14, 4, 4);
  art.twice(() => art.raised(matte(second), "0,-7 ~5,-12 ~7,-8", 2));
};

const crate: Recipe = (art, { main, sign = "star" }) => {
  art.box(WOOD, -9, -3, 13, 12, 5);
  // The front runs from y -3 to 9, and these two lines part it into planks of about equal height.
  // They stop at x 3, short of the side face that begins at 4.
  for (const y of [0, 4]) art.stroke(`-9,${y} 3,${y}`);
  art.stamp(MARKS[sign], -5, 0, matte(main), LIGHT);
};

const creatureBox: Recipe = (art, { main, second }) => {
  // Built from the back: the dark inside, the eyes in it, then the lid, and the front last. The
  // front begins at y -1.6 and covers the lower part of the dark, so the eyes at -4 and -3 peep
  // out through the gap.
  art.raised(INK, oblong(-8, -7, 8, 0), 1);
  art.dot(WHITE, "-4,-4 -3,-4 2,-4 3,-4 -4,-3 -3,-3 2,-3 3,-3", SHINE);
  art.dot(INK, "-3,-3 2,-3", DEEP);
  art.at({ slope: -0.16 }, () => art.raised(matte(second), oblong(-9.6, -11, 9.6, -6.6), 2));
  art.raised(matte(main), oblong(-9, -1.6, 9, 10), 2.4);
  art.stamp(MARKS.paw, -3, 2, matte(second), SHINE);
  art.twice(() => art.flat(GOLD, oblong(6.4, -1.4, 8.6, 9.6), BASE, { inlaid: true }));
};

/** What lies in front of it lies in it as well. */
const mirrorBox: Recipe = (art, { main, second }) => {
  art.raised(metal(main), regular(4, 12.6, 12.6, 45), 2.6);
  art.flat(
    matte(second),
    oblong(-6.4, -6.4, 6.4, 6.4),
    (x, y) => (Math.abs(x + y) < 1.3 ? SHINE : x + y < 0 ? BASE : LIGHT),
    { inlaid: true },
  );
  art.stamp([".#.", "###", ".#."], -5, 0, matte(main), SHADOW);
  art.stamp([".#.", "###", ".#."], 2, -4, matte(main), SHADOW);
};

const musicBox: Recipe = (art, { main, second }) => {
  art.box(matte(main), -9, -1, 13, 10, 5, matte(second));
  art.tube(GOLD, "8,3 ~11,2 11,-2", 1);
  art.stamp(MARKS.note, -5, 1, matte(second), SHINE);
  art.spark("-4,-7 -4,-8 -4,-9 -3,-9 3,-9 3,-10 3,-11 4,-11", matte(second), LIGHT);
};

const strongbox: Recipe = (art, { main, second }) => {
  art.box(metal(main), -9, -4, 14, 12, 4);
  art.raised(matte(second), oblong(-4, 0, 0, 4), 1);
  art.stroke("-9,-1 4,-1");
};

const SACK = mirrored("3,-5 ~8,1 ~9,7 ~4,10");

const drawstring: Recipe = (art, { main, second, sign = "star" }) => {
  art.raised(matte(main), SACK, 7);
  art.raised(matte(main), mirrored("~0,-8.6 6,-10 3,-5"), 2);
  // The rope lies at y -5, where the sack and its frilled neck both have their corner at x 3, and
  // hides the join.
  art.tube(ROPE, "-3.6,-5 3.6,-5", 1.2);
  art.stamp(MARKS[sign], -3, 1, matte(second), LIGHT);
};

/** The night sky fits in it; a star is just leaving. */
const starPouch: Recipe = (art, { main, second }) => {
  // Most of the lower half of the star disappears behind the pouch, which is painted next and
  // begins at about y -3.
  art.raised(matte(second), moved(star(5, 8, 3.8), 0, -4.6), 2);
  art.raised(matte(main), "-5,-3 ~0,-1 5,-3 ~9,2 ~9,8 ~4,11 ~-4,11 ~-9,8 ~-9,2", 7);
  art.tube(GOLD, "-5.4,-2.4 ~0,-.4 5.4,-2.4", 1.4);
  art.dot(matte(second), "-5,4 2,3 5,6 -2,7 0,5 -5,8 3,9", SHINE);
};

/** Dried petals, and the scent leaves in curls. */
const scentedPouch: Recipe = (art, { main, second }) => {
  art.raised(matte(second), mirrored("0,-6 2,-10 5,-7 8,-8 5,-3"), 2);
  art.raised(matte(main), "~-7,-3 ~0,-5 ~7,-3 ~9,4 ~5,9.6 ~-5,9.6 ~-9,4", 7);
  art.tube(matte("#b05cc0"), "-6,-3 ~0,-1.6 6,-3", 1.4);
  art.stamp(["..#..", "#.#.#", ".###.", "#.#.#", "..#.."], -3, 1, matte(second), SHINE);
  art.spark("-8,-7 -9,-8 -9,-9 -8,-10 8,-10 9,-11", matte(main), LIGHT);
};

const lootSack: Recipe = (art, { main, second }) => {
  // The coins come before the sack, so its rim cuts them off from below. The mark of light sits
  // one up and one left of each centre, for example at -5,-8 for the coin at -4,-7.
  for (const [x, y] of tuples("-4,-7 0,-9 4,-7")) {
    art.ball(metal(second), x, y, 3, 2.8);
    art.tone(`${x - 1},${y - 1}`);
  }
  art.raised(matte(main), "-5,-6 ~0,-4 5,-6 ~10.6,1 ~10,8 ~5,11 ~-5,11 ~-10,8 ~-10.6,1", 8);
  art.tube(ROPE, "-6,-4 ~0,-2 6,-4", 1.3);
  art.raised(matte("#e0bc80"), oblong(3, 3, 8, 7.6), 1.4);
  art.stroke("3,3 5,5", SHADOW);
  art.tone("-7,0 -8,2 -8,3");
};

const backpack: Recipe = (art, { main, second }) => {
  art.tube(matte(second), "-4,-7 ~0,-11 4,-7", 1.2);
  art.raised(matte(main), mirrored("~5,-7 ~8.6,0 8,10"), 5);
  art.raised(matte(second), mirrored("8,-3 ~6,3"), 2);
  art.raised(matte(main), oblong(-6, 5, 6, 10), 1.6);
  art.dot(GOLD, "-1,2 0,2", SHINE);
  art.dot(GOLD, "-1,3 0,3");
};

const satchel: Recipe = (art, { main, second }) => {
  art.tube(ROPE, "-8,-2 ~-3,-9 ~3,-9 8,-2", 1);
  art.raised(matte(main), mirrored("10,-2 ~9,7 ~0,9"), 4);
  art.raised(matte(second), mirrored("10,-3 ~7,3 0,5"), 3);
  art.ball(GOLD, 0, 4, 1.7);
};

const shoppingBag: Recipe = (art, { main, second, sign = "heart" }) => {
  art.raised(matte(main), mirrored("7,-8 8,9.6"), 3);
  art.tube(matte(second), "-3,-8 -3,-11 3,-11 3,-8", 1);
  art.stamp(MARKS[sign], -3, -2, matte(second), LIGHT);
};

const coinPurse: Recipe = (art, { main }) => {
  art.ball(matte(main), 0, 2, 9, 7.6);
  art.tube(GOLD, "-7,-3 ~0,-5 7,-3", 1.2);
  art.ball(GOLD, -1, -7, 1.6);
  art.ball(GOLD, 1.4, -7, 1.6);
  art.glint(-6, 0, 2);
};

/**
 * The paper keeps its colour whatever the look says; the main colour fills just the field in the
 * middle, and the sign is white on it.
 */
const paperBag: Recipe = (art, { main, sign = "leaf" }) => {
  const paper = matte("#d8b888");
  art.raised(paper, mirrored("8,-6 9,10"), 4);
  art.raised(paper, mirrored("9,-9 8,-5"), 2);
  art.flat(matte(main), oblong(-5, -2, 5, 6));
  art.stamp(MARKS[sign], -3, 0, WHITE, LIGHT);
};

const beltPocket: Recipe = (art, { main, second }) => {
  art.raised(matte(main), mirrored("9,-6 ~9.6,4 ~5,9.4"), 4);
  art.raised(matte(second), mirrored("9.4,-8 ~8,0 0,3.4"), 3);
  art.ball(GOLD, 0, 1, 2.2);
  art.tone("-7,6 -4,6 3,6 6,6", SHADOW);
};

/** Two belts over it: it has been in every fight. */
const battlePocket: Recipe = (art, { main, second }) => {
  // The belt is wider than the pocket, 11 against 8.4 to a side, so its ends still show once the
  // pocket lies over it.
  art.raised(matte(second), oblong(-11, -6, 11, -2), 1.6);
  art.raised(matte(main), mirrored("7.6,-4 8,9 5,10.6"), 3);
  art.raised(matte(main), mirrored("8.4,-5 8.4,1 0,2.6"), 2);
  art.ball(STEEL, 0, 1, 2);
  art.stroke("-5,5 -1,8", SHINE, WHITE);
  art.stroke("-1,5 -5,8", SHINE, WHITE);
  art.twice(() => art.tube(STEEL, "9.6,-5 9.6,-3", 1.2));
};

const catchingPocket: Recipe = (art, { main, second }) => {
  art.ball(glossy("#2aa8a0"), 0, -4, 6.4);
  // The star is spelled out cell by cell in rows -8 to -5. It has to stay above y -3, where the
  // corners of the pocket begin to cover the ball.
  art.dot(matte("#ffd23c"), "-1,-8 0,-8 -1,-7 0,-7 -2,-6 -1,-6 0,-6 1,-6 -3,-5 -2,-5 1,-5 2,-5", LIGHT);
  art.raised(matte(main), mirrored("0,-1 9.6,-3 ~9,6 ~4,10.4"), 4);
  art.tube(matte(second), "-9,-2.4 ~0,.6 9,-2.4", 1.2);
  art.stamp(MARKS.x, -3, 3, matte(second), LIGHT);
};

const upgradePocket: Recipe = (art, { main, second }) => {
  art.raised(matte(second), mirrored("~4,-10 ~6,-7 6,-3"), 2);
  art.raised(matte(main), mirrored("8.6,-4 ~9.4,3 ~6,10"), 4);
  art.tube(GOLD, "-8,-3 8,-3", 1.1);
  art.tube(GOLD, "6,-3 6,0", 1);
  // The same arrow of three rows twice, one under the other; keep the two halves equal when
  // changing it.
  art.stamp(["..#..", ".###.", "##.##", "..#..", ".###.", "##.##"], -3, 1, matte("#f4e454"), SHINE);
};

const firstAid: Recipe = (art, { main }) => {
  art.tube(INK, "-4,-6 -4,-9 4,-9 4,-6", 1.1);
  art.raised(matte(main), oblong(-10, -6, 10, 8.6), 2.4);
  art.stroke("-10,-2 9,-2");
  art.disc(WHITE, 0, 2, 5, 5, SHINE);
  // Twelve corners of a cross whose arms are 2 wide and reach 3 from 0,2, the centre of the white
  // disc. Moving the disc means moving them all.
  art.flat(RED, "-1,-1 1,-1 1,1 3,1 3,3 1,3 1,5 -1,5 -1,3 -3,3 -3,1 -1,1", BASE, { inlaid: true });
};

const toolbox: Recipe = (art, { main }) => {
  art.tube(STEEL, "5,-6 8,-11", 1.4);
  art.tube(WOOD, "-5,-6 -7,-11", 1.4);
  art.tube(STEEL, "-6,-5 ~-5,-8 5,-8 6,-5", 1.2);
  art.raised(matte(main), "-7,-5 7,-5 10.6,0 10.6,8.6 -10.6,8.6 -10.6,0", 2.4);
  art.stroke("-10,1 9,1");
  art.raised(STEEL, oblong(-2.4, -0.6, 2.4, 3.4), 1.2);
};

const medalCase: Recipe = (art, { main }) => {
  art.raised(matte(main), oblong(-10, -8, 10, 8), 2);
  art.flat(INK, oblong(-8, -6, 8, 6), SHADOW, { inlaid: true });
  // One colour for each of the six places below. They are matched by index without starting over,
  // so a seventh place needs a seventh colour.
  const colours = ["#f8bc3c", "#4cacec", "#e04848", "#4cb45c", "#cc5cc4", "#b4c2d6"];
  for (const [i, [x, y]] of tuples("-5,-3 0,-3 5,-3 -5,3 0,3 5,3").entries()) {
    art.ball(glossy(colours[i]), x, y, 2);
    art.tone(`${x - 1},${y - 1}`);
  }
};

/** Nuts or eggs behind the rim of something woven. */
const filled = (art: Painter, { main, second }: Look, tall: number): void => {
  // The middle one comes last and sits two higher, in front of its neighbours. The first and the
  // last share the main colour, so the second colour shows once, on the right.
  for (const [x, y, colour] of [
    [-4, -1, main],
    [4, -1, second],
    [0, -3, main],
  ] as const) {
    art.ball(glossy(colour), x, y, 3.6, tall);
    art.tone(`${x - 2},${y - 2}`);
  }
  // The woven bowl follows its contents and hides their lower parts, which is what makes them lie
  // inside it.
  art.turned(matte("#b08448"), "10,2 9,5 5,8.6", { tilt: 0.25 });
  for (const [x, y] of tuples("-8,5 -4,7 0,5 4,7 7,5")) art.stroke(`${x},${y} ${x + 2},${y - 1}`);
};
const nutBasket: Recipe = (art, look) => {
  // The handle goes first, so nuts and bowl overlap it. The nest leaves it out and passes a
  // greater height, 4.6 instead of 4.2, which turns the same balls into eggs.
  art.tube(matte("#b08448"), "-8,0 ~-6,-9 ~0,-11 ~6,-9 8,0", 1.1);
  filled(art, look, 4.2);
};
const birdNest: Recipe = (art, look) => filled(art, look, 4.6);

type Growth = (art: Painter, look: Look) => void;

/** A sack of soil; what already comes out says what it does. */
const soil =
  (cloth: string, growth: Growth): Recipe =>
  (art, look) => {
    art.raised(matte(cloth), mirrored("7,-1 ~9,5 ~8,10.6"), 5);
    art.raised(matte("#6a4634"), mirrored("~0,-5 ~4,-4.4 8,-1 ~0,1"), 4);
    // The growth is painted between the earth and the label. The hem of cloth at the end closes
    // the opening, so a growth should be rooted above it, at about y -3 or higher, to remain in
    // view.
    growth(art, look);
    art.flat(matte(look.main), oblong(-5.6, 2.4, 5.6, 9));
    // The leaf stands in when the look names no sign; the label beneath it has the main colour,
    // not that of the cloth.
    art.stamp(MARKS[look.sign ?? "leaf"], -3, 3, WHITE, LIGHT);
    art.tube(matte(cloth), "-8,-.6 ~0,1 8,-.6", 1.4);
  };

const sprout: Growth = (art) => {
  art.tube(LEAF, "0,-4 0,-8", 1);
  art.leaf(LEAF, 0, -7, 6, -50);
  art.leaf(LEAF, 0, -7, 6, 50);
};
const tallShoot: Growth = (art) => {
  art.tube(LEAF, "0,-4 ~-1,-8 1,-12", 1.1);
  // Here the angle comes first in a pair and the height second. The leaves start at -5, -7 and -9
  // and change sides on the way up.
  for (const [turn, y] of tuples("-70,-5 70,-7 -60,-9")) art.leaf(LEAF, 0, y, 5, turn);
};
const snailTrail: Growth = (art) => {
  art.tube(matte("#f0d8b0"), "-5,-5 3,-5 5,-8", 1.5);
  art.ball(glossy("#c07850"), -1, -8, 3.6, 3.4);
  art.tone("-2,-9 -1,-7 0,-8", SHADOW);
};
const confetti: Growth = (art, { main }) => {
  art.dot(matte(main), "-3,-6 2,-7", SHINE);
  // Index i picks both the pair of places and its colour, so the two lists have to stay equally
  // long.
  for (const [i, place] of ["-6,-9 -2,-11", "3,-10 7,-8", "-8,-6 1,-8"].entries())
    art.spark(place, matte(["#ffe44d", "#4fa8f8", "#ff9ad8"][i]), LIGHT);
};
const stoneFlower: Growth = (art) => {
  // Five stones, 72 degrees apart, each 2.8 from the centre at y -7.4. The first has nothing to
  // join yet, hence the test on turn; the others merge with what is there.
  for (const turn of [0, 72, 144, 216, 288])
    art.at({ y: -7.4, turn }, () => art.ball(matte("#a49a94"), 0, -2.8, 2, 2, { joined: turn > 0 }));
  art.ball(matte("#6c6678"), 0, -7.4, 1.5);
};
const eyeStalk: Growth = (art) => {
  art.tube(matte("#8c5cd4"), "-1,-3 ~-3,-6 0,-8", 1.3);
  art.ball(WHITE, 0, -8.6, 3);
  art.disc(matte("#dc4444"), 0.4, -8.4, 1.5, 1.5, BASE, { inlaid: true });
  art.spark("-6,-8 -7,-10 6,-7 7,-9 6,-11", matte("#c8a0ff"), LIGHT);
};
const drops: Growth = (art) => {
  for (const [x, y] of tuples("-4,-8 4,-9 0,-7"))
    art.raised(glossy("#58b8f4"), pointsOf(`${x},${y - 3.4} ~${x + 2},${y} ~${x},${y + 2} ~${x - 2},${y}`), 2);
};
const bush: Growth = (art) => {
  for (const [x, y] of tuples("-4,-5 4,-5 0,-8")) art.ball(LEAF, x, y, 3.6, 3.2);
  art.dot(matte("#e04848"), "-4,-6 3,-6 0,-9", LIGHT);
};

/**
 * Ties a cloth to what grows from it. The order matters: the recipes for mulch are made from this
 * list one by one, so inserting a pair in the middle moves all later forms.
 */
const GROWTHS: readonly (readonly [cloth: string, growth: Growth])[] = [
  ["#d8b888", bush],
  ["#e8c0e0", confetti],
  ["#c4ccd8", snailTrail],
  ["#c8b4d8", eyeStalk],
  ["#b8b0a8", stoneFlower],
  ["#a8d0e8", drops],
  ["#f0d890", tallShoot],
  ["#c8d4a0", sprout],
];

/**
 * Factories such as key, chest and soil are called here, once, when the module loads; the table
 * holds finished recipes, and the colours arrive later with the look. Five keys differ in bow and
 * teeth alone, while the comet has a drawing of its own.
 */
export const CONTAINERS = {
  key: [
    key(ringBow, "4,10.4 3,6.6"),
    key(jewelBow, "4,10.4 4,6.6"),
    key(cloverBow, "4,10.4 3,6.6 -3,8.4"),
    key(squareBow, "4,10.4 4,6.6"),
    key(gemBow, "4,10.4 3,6.6 -3,8.4"),
    cometKey,
  ],
  "magnetic-key": magneticKey,
  "key-bunch": bunch,
  chest: [chest(), chest(STEEL)],
  box: [parcel, gift, crate, strongbox],
  "creature-box": creatureBox,
  "mirror-box": mirrorBox,
  "music-box": musicBox,
  bag: [drawstring, backpack, satchel, shoppingBag, coinPurse, paperBag],
  "star-pouch": starPouch,
  "scented-pouch": scentedPouch,
  "loot-sack": lootSack,
  pouch: beltPocket,
  "battle-pocket": battlePocket,
  "catching-pocket": catchingPocket,
  "upgrade-pocket": upgradePocket,
  kit: firstAid,
  toolbox,
  badgecase: medalCase,
  nest: birdNest,
  "nut-basket": nutBasket,
  mulch: GROWTHS.map(([cloth, growth]) => soil(cloth, growth)),
};
