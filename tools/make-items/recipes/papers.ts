/** Letters, notes, tickets, cards, maps and books. */
import {
  BASE,
  DEEP,
  GOLD,
  glossy,
  type Hex,
  INK,
  LIGHT,
  matte,
  metal,
  PAPER,
  RED,
  SHADOW,
  SHINE,
  WHITE,
  WOOD,
} from "../paint/materials";
import { mirrored, oblong, regular } from "../paint/outline";
import type { Painter } from "../paint/painter";
import { fromMiddle } from "../paint/patterns";
import type { Pattern } from "../paint/samples";
import { EMBLEMS, MARKS } from "../paint/signs";
import type { Recipe } from "./recipe";

/** Printed envelopes: plain, striped, dotted, framed. */
const PRINTS: ((ink: Hex) => Pattern)[] = [
  () => () => undefined,
  (ink) => (x, y) => (x + y + 40) % 5 < 1.4 && matte(ink),
  (ink) => (x, y) => Math.hypot(fromMiddle(x, 5), fromMiddle(y, 5)) < 1.1 && matte(ink),
  (ink) => (x, y) => (Math.abs(x) > 8 || Math.abs(y) > 5.4) && matte(ink),
];

/**
 * One red for the wax seal and for the sign stamped in its place.
 */
const SEAL = "#dc4444";

/**
 * Makes one kind of envelope. LETTERS lists sixteen, four to a run, each run with the prints moved
 * on by one: entry 7 is run 1, place 3, so it has the blunt flap, the slope of -0.15 and print (3
 * + 1) % 4, the plain one.
 */
const letter =
  (flap: string, slope: number, print: (ink: Hex) => Pattern): Recipe =>
  (art, { main, second, sign = "heart" }) => {
    // Paper and flap share the slope. The seal or sign is put on afterwards, outside it, and so
    // stays upright.
    art.at({ slope }, () => {
      art.raised(matte(main), oblong(-10.4, -7, 10.4, 7.6), 1.5, { pattern: print(second) });
      art.flat(matte(main), flap, LIGHT);
    });
    // The word "seal" is handled here and needs no entry in MARKS. Other signs are looked up
    // there.
    if (sign === "seal") {
      art.ball(glossy(SEAL), 0, 1.6, 3.4);
      art.tone("-2,0");
    } else art.stamp(MARKS[sign], -3, -1, matte(SEAL), BASE);
  };
/**
 * Flap of the first two envelopes in a run. It closes in one point at 0,2.4, just under the seal.
 */
const POINTED = "-10.4,-7 10.4,-7 0,2.4";
/**
 * Flap of the last two, cut off flat at y 1.
 */
const BLUNT = "-10.4,-7 10.4,-7 4,1 -4,1";
/** Every envelope in every print. */
const LETTERS = PRINTS.flatMap((_, shift) =>
  PRINTS.map((_, i) => letter(i < 2 ? POINTED : BLUNT, i % 2 ? -0.15 : 0, PRINTS[(i + shift) % PRINTS.length])),
);

/** A sheet with a folded corner. */
function sheet(art: Painter, lean = 0): void {
  // Sheet and fold lean as one. The dark triangle fills part of the cut corner between 4,-10 and
  // 7.6,-6.6, so its points must match the outline's.
  art.at({ lean }, () => {
    art.raised(PAPER, "-7.6,-10 4,-10 7.6,-6.6 7.6,10 -7.6,10", 1.4);
    art.flat(PAPER, "4,-10 7.6,-6.6 4,-6.6", SHADOW);
  });
}
/**
 * Rules of writing at the given heights, from cell -5 to 4. They are drawn without the sheet's
 * lean, which keeps them on whole rows.
 */
const lines = (art: Painter, ...heights: number[]): void => {
  for (const y of heights) art.stroke(`-5,${y} 4,${y}`, SHADOW);
};

const sealedNote: Recipe = (art, { main }) => {
  sheet(art, -0.12);
  lines(art, -4, -1, 2);
  art.ball(glossy(main), 3, 6, 2.8);
  art.tone("2,4");
};

const headedNote: Recipe = (art, { main }) => {
  // Not made with sheet(), because a coloured heading takes the place of the fold. It stops at x
  // 4, where the corner is cut away.
  art.at({ lean: 0.12 }, () => {
    art.raised(PAPER, "-7.6,-10 4,-10 7.6,-6.6 7.6,10 -7.6,10", 1.4);
    art.flat(matte(main), oblong(-7.6, -10, 4, -7), BASE, { inlaid: true });
  });
  lines(art, -4, -1, 2, 5);
};

const markedNote: Recipe = (art, { main, sign = "eye" }) => {
  sheet(art);
  // Stops at 2 so that the sign has room from row 4 down.
  lines(art, -4, -1, 2);
  art.stamp(MARKS[sign], -2, 4, matte(main), BASE);
};

/** Torn out, and nobody knows what it means. */
const riddle: Recipe = (art, { main }) => {
  art.at({ lean: -0.14 }, () =>
    art.raised(PAPER, "-8,-9 -4,-10 0,-8.6 4,-10.4 8,-9 7,-2 8.4,4 6,10 2,8.6 -3,10.4 -8,9 -7,2", 1.6),
  );
  // Six cells by nine from -3,-5, so it ends at 2,3. It stands outside the lean, which would
  // otherwise distort such a small figure.
  art.stamp(
    [".####.", "##..##", "....##", "...##.", "..##..", "..##..", "......", "..##..", "..##.."],
    -3,
    -5,
    matte(main),
    BASE,
  );
};

/** The policy pays out in rage: its edge still burns. */
const burningPolicy: Recipe = (art, { main, second }) => {
  art.raised(PAPER, "-8,-10 6,-10 7.6,-2 5,1 6,4 2,6 0,10 -8,10", 1.4);
  const ember = glossy("#f86c30");
  // The embers run along the bite in the paper's right edge. Both outlines pass through 5,1, so a
  // change to one needs the same change in the other.
  art.raised(ember, "8,-3 ~10,2 ~9.6,7 ~5,11 1,10.6 ~3,7.4 2,5 ~5,5.6 5,1 ~8,1", 2);
  art.dot(matte("#ffe070"), "6,7 7,6 7,7 5,8 8,5", SHINE);
  for (const y of [-7, -4]) art.stroke(`-6,${y} 4,${y}`, SHADOW);
  art.stamp(MARKS.fang, -6, -1, matte(main), BASE);
  art.dot(matte(second), "-6,6 -5,6 -4,6", SHADOW);
};

/** A sheet from the shooting range, with the holes in it. */
const shootingPolicy: Recipe = (art, { main }) => {
  art.raised(WOOD, oblong(-8.6, -9, 8.6, 11), 1.6);
  art.flat(PAPER, oblong(-6.8, -7, 6.8, 9), LIGHT);
  art.raised(metal("#b4c2d6"), "-4,-8 -4,-10 ~0,-12 4,-10 4,-8", 1.4);
  // The wide ring gets 0.72 and stays open, the small one gets 0 and is filled as the bull's-eye.
  for (const [radius, tone] of [
    [5, BASE],
    [2.6, BASE],
  ] as const)
    art.ring(matte(main), 0, 1, radius, radius, radius > 3 ? 0.72 : 0, tone, { inlaid: true });
  art.dot(INK, "-1,0 2,3 -4,-3", DEEP);
};

const rolled: Recipe = (art, { main }) => {
  // Roll, end and ribbon are drawn level and turned together. The seal comes after the turn, so
  // that its light falls the same way as on other things.
  art.at({ turn: -38 }, () => {
    art.tube(PAPER, "-9,0 9,0", 3.8);
    art.disc(PAPER, 9.6, 0, 2, 3.8, SHADOW);
    art.tube(matte(main), "-.6,-3.8 -.6,3.8", 1.5);
  });
  art.ball(glossy(main), 0, 1, 3);
  art.tone("-1,0");
};

const unrolled: Recipe = (art, { main }) => {
  art.flat(PAPER, oblong(-7, -7, 7, 7), LIGHT);
  for (const y of [-3, 0, 3]) art.stroke(`-4,${y} 3,${y}`, SHADOW, matte(main));
  // The rollers reach in to 6.2 and are drawn after the sheet, so they cover its ends at -7 and 7.
  for (const y of [-8.4, 8.4]) {
    art.tube(PAPER, `-7.6,${y} 7.6,${y}`, 2.2);
    art.twice(() => art.ball(glossy(main), 9.6, y, 1.8));
  }
};

const banner: Recipe = (art, { main, element, sign = "skull" }) => {
  art.tube(matte(main), "-8,-9 8,-9", 1.4);
  art.raised(PAPER, mirrored("6,-8 6,7 0,10"), 2);
  // An element wins over a sign. Emblems are wider than marks and therefore start two cells
  // further left.
  art.stamp(element ? EMBLEMS[element] : MARKS[sign], element ? -5 : -3, -5, matte(main), SHADOW);
};

/** The ghost signed it with its face, and it still floats. */
const ghostPact: Recipe = (art, { main, second }) => {
  art.raised(matte(second), "~-7,-9 ~0,-11.6 ~7,-9 8,4 9,10 5,8 2,11 -1,8 -4,11 -6,8 -9,10 -8,4", 4);
  // Eyes two cells wide and three high. They start at -4 and 2, which puts them equally far from
  // the middle between cells -1 and 0.
  for (const x of [-4, 2]) art.dot(matte(main), `${x},-6 ${x + 1},-6 ${x},-5 ${x + 1},-5 ${x},-4 ${x + 1},-4`, SHADOW);
  for (const y of [0, 3]) art.stroke(`-5,${y} 4,${y}`, SHADOW, matte(main));
  art.ball(glossy("#dc4444"), 5, 6, 2.6);
};

const map: Recipe = (art, { main }) => {
  // The outline bends at x -3.4 and 3.4, and the shading changes at the same places: the middle
  // panel is darker than the outer two. Move the folds in both or in neither.
  art.flat(PAPER, "-10,-6 -3.4,-8.6 3.4,-6 10,-8.6 10,6.6 3.4,9 -3.4,6.6 -10,9", (x) =>
    Math.abs(x) < 3.4 ? BASE : LIGHT,
  );
  art.flat(matte(main), "~-8,1 ~-5,-3 ~-1,-2 ~2,-4 ~6,-4 ~5,1 ~0,4 ~-5,5", BASE, { inlaid: true });
  // The dotted way leads from the left towards the cross.
  art.dot(RED, "-6,2 -4,0 -2,1 0,-1 2,0", BASE);
  art.stamp(MARKS.x, 4, -4, RED, SHADOW);
};

/**
 * Makes a closed book, with a slope and with or without metal corners. The sign stays upright even
 * when the book slopes.
 */
const bound =
  (slope: number, corners: boolean): Recipe =>
  (art, { main, second, sign = "paw" }) => {
    art.at({ slope }, () => {
      // The pages lie under the cover and stick out 1.6 at the right and 2 below, which is all
      // that shows of them.
      art.flat(PAPER, oblong(-6, -7, 9, 10), LIGHT);
      art.raised(matte(main), oblong(-8.4, -9.4, 7.4, 8), 2);
      art.flat(matte(main), oblong(-8.4, -9.4, -5, 8), SHADOW, { inlaid: true });
      // Triangles three cells high on the edge away from the spine, one at the top and one at the
      // bottom.
      if (corners) for (const y of [-8, 5]) art.flat(GOLD, `4,${y} 7.4,${y} 7.4,${y + 3}`, LIGHT);
      art.tube(matte(second), "4,6 4,11", 1, { inlaid: true });
    });
    art.stamp(MARKS[sign], -2, -4, matte(second), LIGHT);
  };

const openBook: Recipe = (art, { main }) => {
  // The cover is larger than the pages and shows as a rim below them.
  art.flat(matte(main), oblong(-11, -5, 11, 8), SHADOW);
  art.flat(PAPER, "0,-5 ~5,-8 10,-7 10,6 ~5,5 0,7.4", BASE);
  // The same page mirrored, but lighter, so that the fold in the middle can be seen.
  art.flat(PAPER, "0,-5 ~-5,-8 -10,-7 -10,6 ~-5,5 0,7.4", LIGHT);
  for (const y of [-3, 0, 3]) {
    art.stroke(`-8,${y} -3,${y}`, SHADOW);
    art.stroke(`2,${y} 7,${y}`, SHADOW);
  }
};

/**
 * Makes a playing card that leans to one side. Frame and face lean, the sign does not.
 */
const upright =
  (lean: number): Recipe =>
  (art, { main, second, sign = "gem" }) => {
    art.at({ lean }, () => {
      art.raised(matte(main), oblong(-7, -10, 7, 10), 1.6);
      art.flat(matte(second), oblong(-4.6, -7.4, 4.6, 7.4), LIGHT, { inlaid: true });
    });
    art.stamp(MARKS[sign], -3, -3, matte(main), DEEP);
  };

const bankCard: Recipe = (art, { main, second }) => {
  art.raised(matte(main), oblong(-11, -7, 11, 7), 1.8);
  art.flat(matte(second), oblong(-11, -4.4, 11, -2), SHADOW, { inlaid: true });
  art.raised(GOLD, oblong(-8, 1, -3, 5), 1);
  art.stroke("1,3 8,3", LIGHT, matte(second));
};

const pass: Recipe = (art, { main, second, sign = "crown" }) => {
  art.raised(matte(main), oblong(-11, -7, 11, 7), 1.8);
  // The white field holds the sign, and the lines of text start to the right of it.
  art.flat(WHITE, oblong(-9, -4, -2, 4.6), LIGHT, { inlaid: true });
  for (const line of ["1,-3 8,-3", "1,0 6,0", "1,3 7,3"]) art.stroke(line, LIGHT, matte(second));
  art.stamp(MARKS[sign], -8, -2, matte(main), DEEP);
};

/** Held up, so that everybody sees it. */
const sendOff: Recipe = (art, { main, second }) => {
  // The card comes first, so that thumb and fingers can close over its lower edge.
  art.at({ lean: -0.24 }, () => art.raised(glossy(main), oblong(-6, -11, 7, 4), 1.8));
  const skin = matte("#f4b890");
  art.tube(skin, "-1,11,3.2 -1,7,3");
  art.tube(skin, "-5,6 -5,2", 1.5);
  for (const x of [-1.6, 1.4, 4.2]) art.tube(skin, `${x},7 ${x},4`, 1.5);
  // The cuff goes on last and hides the end of the wrist.
  art.flat(matte(second), oblong(-5, 8.6, 3, 12), BASE);
  art.stamp(MARKS.x, -1, -7, matte("#fff0e0"), SHINE);
};

const ticket =
  (slope: number): Recipe =>
  (art, { main, second, sign = "star" }) => {
    // Both short sides are nicked in to 9.4 at y 0, as on a ticket torn from a roll.
    const edge = "-11,-6 11,-6 11,-2 9.4,0 11,2 11,6.4 -11,6.4 -11,2 -9.4,0 -11,-2";
    art.at({ slope }, () => {
      art.raised(matte(main), edge, 1.5);
      art.flat(matte(second), oblong(-7, -4, 3, 4.4), LIGHT, { inlaid: true });
      art.dot(matte(main), "6,-4 6,-1 6,2 6,5", DEEP);
    });
    // The sign isn't sloped with the ticket, but its panel lies left of the middle and so rises or
    // sinks with the slope. The start row follows it: -3 for a positive slope, -1 otherwise.
    art.stamp(MARKS[sign], -4, slope > 0 ? -3 : -1, matte(main), DEEP);
  };

/**
 * Makes a badge with the given number of corners. The turn is in degrees: for eight corners 22.5
 * is half the step from one to the next.
 */
const badge =
  (corners: number, turn: number): Recipe =>
  (art, { main, second, element, sign = "wing" }) => {
    art.raised(metal(main), regular(corners, 11, 11, turn), 2.4);
    // An element gets a deeper ground than a sign, and its emblem is wider and starts further out.
    art.disc(matte(second), 0, 0, 6, 6, element ? DEEP : BASE);
    if (element) art.stamp(EMBLEMS[element], -5, -5, WHITE, SHINE);
    else art.stamp(MARKS[sign], -3, -3, WHITE, LIGHT);
  };

const stamp: Recipe = (art, { main, second, sign = "sun" }) => {
  art.flat(PAPER, oblong(-9, -9, 9, 9), LIGHT);
  // Teeth at -8, -5, -2, 1, 4 and 7, the same seen from either end. Each round sets one tooth on
  // all four sides, with the lower and right ones in a darker tone.
  for (let i = -8; i < 9; i += 3) {
    art.dot(PAPER, `${i},-10 -10,${i}`, LIGHT);
    art.dot(PAPER, `${i},9 9,${i}`, BASE);
  }
  art.flat(matte(main), oblong(-7, -7, 7, 7), BASE, { inlaid: true });
  art.stamp(MARKS[sign], -3, -4, matte(second), LIGHT);
  art.stroke("-5,4 4,4", LIGHT, matte(second));
};

const photo: Recipe = (art, { main }) => {
  art.at({ slope: -0.12 }, () => {
    art.raised(WHITE, oblong(-9, -10, 9, 10), 1.4);
    // The picture ends at 4 while the print goes on to 10, which leaves the broad white strip
    // below.
    art.flat(matte("#88ccf0"), oblong(-7, -8, 7, 4), BASE, { inlaid: true });
    art.flat(matte(main), "-7,4 -7,0 ~-2,-4 ~2,-1 ~5,-3 7,0 7,4", BASE, { inlaid: true });
  });
  // The sun is set outside the slope, on whole cells, so it stays square.
  art.dot(matte("#fff080"), "2,-6 3,-6 2,-5 3,-5", SHINE);
};

/**
 * Recipes by kind of item. Where there is a list, the shapes differ in more than colour, and their
 * positions should stay as they are.
 */
export const PAPERS = {
  letter: LETTERS,
  note: [sealedNote, headedNote, markedNote, riddle],
  "burning-policy": burningPolicy,
  "shooting-policy": shootingPolicy,
  scroll: [rolled, unrolled, banner],
  "ghost-pact": ghostPact,
  map,
  book: [bound(0, false), bound(-0.12, false), bound(0, true), openBook],
  card: [upright(-0.2), upright(0.2), bankCard, pass],
  "send-off": sendOff,
  ticket: [ticket(-0.26), ticket(0.26)],
  badge: [badge(8, 22.5), badge(6, 0), badge(5, 0), badge(4, 0)],
  stamps: stamp,
  photo,
};
