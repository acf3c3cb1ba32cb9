/** What one wears: on the head, round the neck, over the shoulders, on hands and feet. */
import {
  BARK,
  BASE,
  BONE,
  DEEP,
  GOLD,
  glass,
  glossy,
  INK,
  IRON,
  LIGHT,
  matte,
  metal,
  SHADOW,
  SHINE,
  STEEL,
  WHITE,
} from "../paint/materials";
import { mirrored, oblong, tuples } from "../paint/outline";
import type { Painter } from "../paint/painter";
import { bands } from "../paint/patterns";
import { MARKS } from "../paint/signs";
import type { Recipe } from "./recipe";

const peakedCap: Recipe = (art, { main, second, sign = "star" }) => {
  art.raised(matte(main), "-8,3 ~-8,-4 ~-2,-8 ~5,-6 8,3", 6);
  // Painted over the lower edge of the crown and drawn out to the right as far as 11.5, which is
  // why the cap is not mirrored.
  art.raised(matte(second), "-9,2 ~0,1 8,2 ~11,5 10,7 ~2,4.6 -8,5", 2);
  art.stamp(MARKS[sign], -3, -4, WHITE, LIGHT);
};

const topHat: Recipe = (art, { main, second }) => {
  art.raised(matte(main), mirrored("6.6,-9 6,4"), 3);
  art.flat(matte(second), oblong(-6, 0, 6, 3.6));
  // The brim reaches from 2.8 to 8 and comes last, so it hides the lower ends of both crown and
  // band, at 4 and 3.6.
  art.ball(matte(main), 0, 5.4, 10.4, 2.6);
};

const pointedHat: Recipe = (art, { main, second }) => {
  art.raised(matte(main), mirrored("0,-11 ~6,0 8,5"), 6);
  art.ball(matte(second), 0, 6, 10, 2.8);
  art.tube(GOLD, "-5,2 5,2", 1);
};

const woolHat: Recipe = (art, { main, second }) => {
  art.turned(matte(main), "2,-8 ~5.6,-6 ~8,0 8.6,3");
  art.tube(matte(second), "-9,4.4 ~0,6 9,4.4", 2.3);
  art.ball(matte(second), 0, -8.4, 2.7);
};

const chefHat: Recipe = (art, { main, second }) => {
  // Each group is x, y and radius. The puffs are a little flattened, 5 wide by 4.5 high, and so
  // reach down to 0.5. That is just past the top of the band at 0, which is painted over them and
  // leaves no gap.
  for (const [x, y, radius] of tuples("-5,-4,5 5,-4,5 0,-6,5.4")) art.ball(matte(main), x, y, radius, radius * 0.9);
  art.turned(matte(main), "6.4,0 6,8", { pattern: bands(matte(second), [4, 6]) });
};

/**
 * All helmets share shell, opening and gold band; only the crest differs. It is painted before the
 * band, which therefore covers whatever part of the crest crosses it. The crest gets the second
 * colour as a plain string, so it can choose its own material: metal for the spikes, matte for the
 * plume.
 */
const helmet =
  (crest: (art: Painter, second: string) => void): Recipe =>
  (art, { main, second }) => {
    art.raised(metal(main), mirrored("~0,-9.4 ~5,-8 ~9,-3 9,6 4,7 3.4,2"), 6);
    // Slightly larger than the notch in the shell, starting at 1 instead of 2 and 3.6 wide instead
    // of 3.4, so no gap shows between the two.
    art.flat(INK, mirrored("3.6,1 4,7"), DEEP);
    crest(art, second);
    art.tube(GOLD, "-8,.4 ~0,-1 8,.4", 1);
  };
const spikes = (art: Painter, second: string): void => {
  // Each group is x, y and turn. The spike is drawn once, pointing straight up from its own
  // origin; the turns of -48, 0 and 48 fan the three out over the shell.
  for (const [x, y, turn] of tuples("-7,-6,-48 0,-8.4,0 7,-6,48"))
    art.at({ x, y, turn }, () => art.raised(metal(second), mirrored("0,-4.6 2.2,1"), 1.4));
};

const divingHelmet: Recipe = (art, { main, second }) => {
  art.ball(metal(main), 0, -2, 9, 8.6);
  art.raised(metal(main), mirrored("6,5 9.6,10.4"), 3);
  // Shares its centre with the window, whose radius is 4, so 1.6 of metal remains as the frame.
  // Move both together.
  art.ball(metal(second), 0, -2, 5.6);
  // Light falls from the upper left: -0.5,-0.5 adds up to -1 and gives SHINE, the centre gives
  // BASE, and 0.5,0.5 gives SHADOW. The limits themselves belong to the darker tone.
  art.disc(matte("#3c7cb8"), 0, -2, 4, 4, (u, v) => (u + v < -0.6 ? SHINE : u + v < 0.4 ? BASE : SHADOW), {
    inlaid: true,
  });
  art.twice(() => art.ball(metal(second), 9, -2, 2));
  art.dot(GOLD, "-6,8 -2,8 1,8 5,8", LIGHT);
};

const wingedBoot: Recipe = (art, { main, second }) => {
  art.raised(matte(main), "-5,-7 1.6,-7 ~2,0 ~5,2 8,4.4 8,7 -5,7 ~-4.4,0", 4);
  art.flat(BARK, oblong(-6, 6, 8.6, 8.4), SHADOW);
  art.raised(matte(second), oblong(-6, -9, 2.6, -5.4), 2);
  art.stroke("0,-2 2,-2", SHINE, WHITE);
  art.stroke("1,0 3,0", SHINE, WHITE);
  // The wing comes last, since its root at -4 lies over the back of the boot, which begins at -5.
  art.raised(matte(second), "-4,0 ~-8,-6 -12,-8 ~-11.6,-4 -9.6,-2.6 ~-11,0 -8.6,1 ~-8,3.6 -4,4", 2);
};

const bootPair: Recipe = (art, { main, second }) => {
  // The boot behind is painted first; the second stands 4 further left and 3 lower and covers part
  // of it. Upper, sole and cuff have the same points as in the winged boot, so a change of shape
  // belongs in both.
  for (const [x, y] of tuples("1,-1 -3,2"))
    art.at({ x, y }, () => {
      art.raised(matte(main), "-5,-7 1.6,-7 ~2,0 ~5,2 8,4.4 8,7 -5,7 ~-4.4,0", 4);
      art.flat(BARK, oblong(-6, 6, 8.6, 8.4), SHADOW);
      art.raised(matte(second), oblong(-6, -9, 2.6, -5.4), 2);
    });
};

const skate: Recipe = (art, { main, second }) => {
  // Much like the boots' upper, but with the sole 3 higher, at 4 instead of 7, which leaves room
  // for the blade below.
  art.raised(matte(main), "-5,-9 1.6,-9 ~2,-3 ~5,-1 8,1.4 8,4 -5,4 ~-4.4,-3", 4);
  art.raised(matte(second), oblong(-6, -11, 2.6, -7.4), 2);
  for (const y of [-4, -2, 0]) art.stroke(`0,${y} 2,${y}`, SHINE, WHITE);
  // The posts run from the sole at 4 down to 8. The blade at 8.4 is painted afterwards and covers
  // their lower ends.
  for (const x of [-3, 5]) art.tube(IRON, `${x},4 ${x},8`, 1);
  art.tube(STEEL, "-6,8.4 ~6,8.4 9.6,6", 1.1);
};

const glove: Recipe = (art, { main, second }) => {
  const hand =
    "-5,5 ~-6,-2 ~-5.6,-9 ~-3,-9 ~-2.4,-4 ~-2,-10.4 ~.6,-10.4 ~1,-4 ~2,-9.4 ~4.4,-9 ~4.6,-2 ~7.6,-4 ~9,-2 5,5";
  art.raised(matte(main), hand, 3);
  // Reaches from 4 to 9.6 and comes after the hand, whose outline ends at 5, so the cuff hides the
  // cut edge of the wrist.
  art.raised(matte(second), mirrored("6.4,4 7,9.6"), 2);
};

/** Tied behind the head; the ends fly. */
const headband: Recipe = (art, { main, second }) => {
  const cloth = matte(main);
  // The third number of each point is the thickness. It falls from 2 to 1, so the flying ends
  // taper. Both start near 6,-2, where the knot, painted last, covers them.
  art.tube(cloth, "6,-3,2 ~10,-6,1.9 11.4,-11,1");
  art.tube(cloth, "6,-1,2 ~11,1,1.9 11.6,7,1");
  // The upper half is the inside of the band at the back of the head, therefore dark. The front
  // strip is painted over the lower half next.
  art.ring(cloth, -2, 0, 9.4, 7, 0.66, (_, v) => (v < 0 ? DEEP : BASE));
  art.raised(cloth, "-11.4,-1 ~-7,3 ~-2,4 ~3,3 7.4,-1 ~7,5 ~3,8.4 ~-2,9.4 ~-7,8.4 ~-11,5", 3);
  art.disc(matte(second), -2, 6, 2.9, 2.7, SHINE, { inlaid: true });
  art.ball(cloth, 6.6, -2, 2.6);
};

const armband: Recipe = (art, { main, second }) => {
  const cloth = matte(main);
  // Built like the headband: a ring whose far half is dark, then the near strip laid over it. The
  // eye follows from the outside in, as white, iris and pupil, each covering the middle of the one
  // before.
  art.ring(cloth, 0, -3, 10, 5.4, 0.72, (_, v) => (v < 0 ? DEEP : BASE));
  art.raised(cloth, "-10,-3 ~-5,1.4 ~0,2.4 ~5,1.4 10,-3 10,4 ~5,8.6 ~0,9.8 ~-5,8.6 -10,4", 3);
  art.tube(matte(second), "-9,5 ~-5,8 ~0,9 ~5,8 9,5", 0.9, { inlaid: true });
  art.raised(WHITE, "~-6,4.6 ~0,1 ~6,4.6 ~0,8", 3);
  art.disc(matte("#3c6cc8"), 0, 4.6, 2.4, 2.6, BASE, { inlaid: true });
  art.dot(INK, "-1,4 0,4 -1,5 0,5", DEEP);
};

const bow: Recipe = (art, { main, second }) => {
  art.twice(() => art.raised(matte(main), "0,-1 ~5,-7 ~10.6,-6 ~10,2 ~5,3", 4));
  // The loops can be one shape used twice, but the hanging ends differ in tone, so they are
  // written out with x negated.
  art.flat(matte(main), "0,0 -3,0 -7.4,10 -3,9", LIGHT);
  art.flat(matte(main), "0,0 3,0 7.4,10 3,9", SHADOW);
  art.ball(glossy(second), 0, -1, 3);
};

const belt: Recipe = (art, { main, second }) => {
  art.raised(matte(main), oblong(-11, -3, 11, 3), 2);
  art.flat(matte(main), "-2,2 2,2 3.4,10 0,8 -3.4,10");
  // The buckle reaches down to 4 and is painted last, hiding where the hanging end starts at 2.
  art.raised(matte(second), oblong(-3.4, -4, 3.4, 4), 2);
};

/** A black belt, knotted as only masters do. */
const masterBelt: Recipe = (art, { main, second }) => {
  const cloth = matte(main);
  const tip = matte(second);
  // Colours a stripe near the end of the cloth, strictly between 7 and 9: a height of 8 gets the
  // tip's colour, 7 and 9 do not. The ends go on to 11.4, so cloth shows again below it. Only the
  // two hanging ends use this pattern.
  const end = { pattern: (_: number, y: number) => y > 7 && y < 9 && tip };
  art.raised(cloth, "-2.4,-1 1,0 -5.4,11.4 -10,9.4", 1.8, end);
  art.raised(cloth, "2.4,-1 -1,0 5.4,11.4 10,9.4", 1.8, end);
  art.raised(cloth, "-11.6,-5 ~0,-4 11.6,-5 11.6,-.4 ~0,.8 -11.6,-.4", 1.8);
  // The knot must come last, as it covers both the crossing of the two ends and the middle of the
  // waistband.
  art.raised(cloth, "-3.6,-5.4 ~0,-6.4 3.6,-5.4 3,2 ~0,3 -3,2", 3);
  art.tone("-10,-4 -9,-4 -8,-4 -7,-4 6,-4 7,-4 8,-4 9,-4 -2,-4 -1,-4", SHINE);
};

/** The chosen one's ribbon, with the medal that it carries. */
const chosenRibbon: Recipe = (art, { main, second }) => {
  art.tube(matte(main), "-8,-11 ~-6,-3 0,3", 2);
  art.tube(matte(main), "8,-11 ~6,-3 0,3", 2);
  // The first test goes diagonally and wins over the second: 0,0 gives SHINE, and so does -4,6
  // with its sum of 2. Further on, x decides: 1,5 gives LIGHT, 4,4 gives BASE.
  art.flat(matte(second), mirrored("0,-3 2.6,2 8,2.6 4,6 5,11 0,8.4"), (x, y) =>
    x + y < 3 ? SHINE : x < 2 ? LIGHT : BASE,
  );
  art.ball(matte(main), 0, 5.4, 1.9);
};

/** Two holes to look through, and nobody ever knew who it was. */
const daringMask: Recipe = (art, { main, second }) => {
  const cloth = matte(main);
  art.tube(cloth, "8,1,1.8 ~10,6,1.7 8,11,.8");
  art.tube(cloth, "8,0,1.8 ~12,4,1.6 12,9,.8");
  art.raised(cloth, "-11.4,-8 ~-6,-7 ~-1,-5 ~4,-7 9.4,-8 ~10,0 ~6,5.4 ~2,5 -1,1.6 ~-4,5 ~-8,5.4 ~-12,0", 3);
  // The mask runs from -12 to 10, so its middle is at -1 and not at 0. That is why the holes are
  // flipped by hand, with the same shift for both, instead of using twice.
  for (const flip of [false, true])
    art.at({ x: -1, flip }, () => art.raised(INK, "1.6,-1 ~5,-4 8,-4.6 ~7,0 ~4,1.4", 1.4));
  art.tone("-9,-3 -8,-2 4,-2 5,-3", SHINE);
  art.ball(matte(second), 8.6, -1, 2.3);
};

const scarf: Recipe = (art, { main, second }) => {
  const wool = matte(main);
  art.disc(wool, 0, -5, 9, 4.8, SHADOW);
  art.disc(wool, 0, -5.6, 6.2, 2.6, 0);
  art.raised(wool, "-4,0 1,1 -2,11 -8,9.4", 3);
  art.raised(wool, "-1,1 4,0 8.4,9.4 2.6,11", 3);
  // Two stripes on each hanging end, the lower one darker. With "as const" each pair stays a fixed
  // tuple, so that y and tone keep their own types.
  for (const [y, tone] of [
    [6, LIGHT],
    [8, BASE],
  ] as const) {
    art.stroke(`-6,${y} -2,${y}`, tone, matte(second));
    art.stroke(`3,${y} 6,${y}`, tone, matte(second));
  }
  // The wrap round the neck goes over the hanging ends, whose tops lie between 0 and 1; its middle
  // reaches down to 3.6 and hides them.
  art.raised(wool, mirrored("~0,-1 ~6,-2.4 9.4,-6 ~8.6,0 ~0,3.6"), 3);
};

const windScarf: Recipe = (art, { main, second }) => {
  const stripe = matte(second);
  // Goes by the share of the scarf's length, not by x and y, so the stripes follow its bends. They
  // lie equally far from both ends, as 1 - 0.86 = 0.14 and 1 - 0.78 = 0.22. At 0.18 there is a
  // stripe, at 0.5 none.
  const pattern = (along: number) => ((along > 0.14 && along < 0.22) || (along > 0.78 && along < 0.86)) && stripe;
  // The fringes are painted before the scarf, so its thick ends cover where they begin.
  for (const fringe of ["-9,5 -12,9", "-7,7 -9,11", "-5,8 -5,11.6", "9,-7 12,-10", "8,-9 9,-12", "10,-5 12.4,-6"])
    art.tube(stripe, fringe, 0.9);
  art.tube(matte(main), "-7.4,6 ~-5,-1 ~0,1.6 ~4.4,2 ~5,-3 8.6,-7", 3.7, { pattern });
  art.stroke("-6,1 -3,-1", LIGHT);
  art.spark("-12,-6 -11,-6 -10,-6 -9,-6 -8,-9 -7,-9 -6,-9 6,8 7,8 8,8 9,8 3,11 4,11 5,11", WHITE, LIGHT);
};

const kerchief: Recipe = (art, { main, second }) => {
  art.raised(matte(main), "-11,-5 ~-4,-8 ~4,-8 11,-5 ~6,3 0,11 ~-6,3", 3);
  art.raised(matte(main), "-11,-6 ~0,-3 11,-6 ~8,-1 ~0,1.4 ~-8,-1", 2);
  art.dot(matte(second), "-4,3 0,3 3,3 -2,6 1,6 -1,8 -7,-3 -3,-2 1,-2 5,-3", SHINE);
};

const cape: Recipe = (art, { main, second }) => {
  art.raised(matte(main), mirrored("4,-9 ~8,0 10,9 ~5,7.4 ~0,10"), 5);
  // The folds start at half their final distance from the middle and spread downwards: -4 gives a
  // line from -2,-4 to -4,7, and 0 gives a straight one.
  for (const x of [-4, 0, 4]) art.stroke(`${x * 0.5},-4 ${x},7`, SHADOW);
  art.tube(matte(second), "-4.4,-9 ~0,-7 4.4,-9", 1.9);
  art.ball(GOLD, 0, -6.4, 2.2);
};

/** Its hood is empty, its hem drifts away. */
const mistCloak: Recipe = (art, { main, second }) => {
  art.raised(matte(main), mirrored("0,-12 ~6,-8 ~7,-2 ~9,4 ~11,8 ~7,10.6 ~4,8.4 ~0,10.6"), 5);
  // The dark shape fills the hood, and the two pale dots on it are all there is of a face. The
  // order of cloak, darkness and dots must stay, or the later ones disappear.
  art.raised(INK, mirrored("~0,-8 ~3.6,-5 ~3,0 ~0,1.4"), 2);
  art.dot(matte("#a8e4f8"), "-2,-4 1,-4", SHINE);
  art.stroke("0,2 0,8", SHADOW);
  art.ball(matte(second), 0, 2, 1.4);
  art.spark("-11,10 -10,11 10,11 -12,6 12,5", matte(main), LIGHT);
};

const tatteredCape: Recipe = (art, { main, second }) => {
  art.raised(matte(main), "-5,-8 5,-8 ~8,0 11,10 7,7 5,11 2,7.6 0,11.4 -2,7.6 -5,11 -7,7 -11,10 ~-8,0", 5);
  // As on the whole cape, but ending at 6 instead of 7: the notches in this hem cut up to between
  // 7 and 7.6, and the folds should stay on the cloth.
  for (const x of [-4, 0, 4]) art.stroke(`${x * 0.5},-4 ${x},6`, SHADOW);
  art.twice(() => art.raised(matte(second), "0,-6 ~4,-12 9,-11 ~7,-6", 2));
  art.ball(matte("#dc4444"), 0, -7, 2);
};

const vest: Recipe = (art, { main, second }) => {
  art.raised(matte(main), mirrored("0,-5 4,-10 9,-7 ~7,-1 8,9"), 3);
  // The seam begins at 0,-5, the lowest point of the neckline, and has to follow it.
  art.stroke("0,-5 0,9");
  art.twice(() => art.raised(matte(second), oblong(2, 3, 7, 7), 1.4));
  art.dot(GOLD, "1,-2 1,1", SHINE);
};

const apron: Recipe = (art, { main, second }) => {
  // The neck strap ends at -7, just below the top of the bib at -8. Painted first, it seems to be
  // sewn on behind.
  art.tube(matte(second), "-3,-7 ~-4,-11 ~0,-12 ~4,-11 3,-7", 0.9);
  art.twice(() => art.tube(matte(second), "6,0 11,2", 1));
  art.raised(matte(main), mirrored("3.6,-8 4.4,-1 8,1 8,10.4"), 2.4);
  art.raised(matte(second), "-4,3 4,3 ~3.6,7 ~-3.6,7", 1.4);
  art.tone("-3,-6 -3,-5 -3,-4");
};

const plateArmour: Recipe = (art, { main, second, sign = "gem" }) => {
  art.raised(metal(main), mirrored("~0,-6 4,-9 9,-8 ~10,-2 7,0 6,9 ~0,10.6"), 5);
  art.stroke("0,-5 0,9");
  art.stroke("-6,4 6,4");
  art.stamp(MARKS[sign], -3, -3, matte(second), LIGHT);
};

const blastPlate: Recipe = (art, { main, second }) => {
  art.twice(() => art.ball(metal(main), 7.4, -5.4, 4, 4));
  art.raised(metal(main), mirrored("4,-10.4 7,-8 7.4,5 4,10 0,11"), 4);
  art.raised(INK, mirrored("~0,-10 ~3.4,-9 2.6,-6.6 ~0,-5.6"), 1.2);
  art.ball(glossy(second), 0, 2, 4.6);
  // A bright bar laid slantwise over the round core, so it must be painted after the ball.
  art.flat(WHITE, "-5,5.6 -3.6,7 5,-1.6 3.6,-3", LIGHT);
  art.dot(GOLD, "-6,-7 5,-7 -6,6 5,6", LIGHT);
};

/** A coat turned inside out: coins, row over row. */
const coinLining: Recipe = (art, { main }) => {
  art.raised(matte("#7c3450"), mirrored("~0,-8 4,-10.6 11.6,-6 10,-1 7.4,-2 7.4,10.6"), 2.4);
  const coin = metal(main);
  // Unlike a coin with a rim, these have no flat middle, being too small for it: the sum alone
  // decides. The centre gives LIGHT, -0.3,-0.3 gives SHINE, and 0.5,0.5 gives SHADOW.
  const struck = (u: number, v: number) => (u + v < -0.4 ? SHINE : u + v < 0.7 ? LIGHT : SHADOW);
  // The rows are 5 apart, exactly two radii, so they touch. In the lower rows the coins are only
  // 4.6 apart, and each overlaps its left neighbour by 0.4.
  for (const [x, y] of tuples("-3,-4 3,-4 -4.6,1 0,1 4.6,1 -4.6,6 0,6 4.6,6")) art.disc(coin, x, y, 2.5, 2.5, struck);
};

const shades: Recipe = (art, { main, second }) => {
  art.twice(() => {
    art.tube(matte(second), "10,-3 10,0", 1);
    art.raised(glossy(main), "1,-4 10,-4 ~10,2 ~6,5 ~2,3", 5);
  });
  art.tube(matte(second), "-10,-4 10,-4", 1.1);
  art.tone("-7,-2 -8,-1 4,-2 3,-1");
};

const finisherShades: Recipe = (art, { main, second }) => {
  art.twice(() => art.raised(glossy(main), "0,-2 5,-4 12,-8 ~10.6,2 ~6,5.4 ~2,3.4", 3));
  art.tube(matte(second), "-11,-6 -4,-2.6 0,-1.4 4,-2.6 11,-6", 1);
  art.stroke("-8,1 -5,-2", SHINE);
  art.stroke("4,2 7,-1", SHINE);
};

const operaGlasses: Recipe = (art, { main, second }) => {
  art.tube(matte(second), "-10.6,0 10.6,0", 2.4);
  art.twice(() => {
    // At x 5 with a radius of 5.2, each barrel passes the middle by 0.2, so the two meet without a
    // gap. The glass has the same centre and a radius of 3.7, which leaves a gold rim of 1.5.
    art.ball(GOLD, 5, 0, 5.2);
    art.ball(glass(main), 5, 0, 3.7);
  });
  art.tone("-7,-2 3,-2");
};

/** One lens more than eyes, for the small print. */
const appraiserGlasses: Recipe = (art, { main, second }) => {
  art.tube(GOLD, "7,-3 ~9,-9 4,-11", 0.9);
  art.twice(() => {
    art.ring(GOLD, 5.2, 2, 5.4, 5.4, 0.7);
    // Sized to the ring's opening: 5.4 * 0.7 = 3.78, against a lens of 3.8. The extra lens follows
    // the same sum, with 3.6 * 0.6 = 2.16 against 2.2. Change ring and lens together.
    art.disc(matte(main), 5.2, 2, 3.8, 3.8, (u, v) => (u + v < -0.3 ? SHINE : LIGHT), { inlaid: true });
  });
  art.tube(GOLD, "-1,1 1,1", 0.9);
  art.ring(matte(second), 3.4, -8, 3.6, 3.4, 0.6);
  art.disc(matte("#a8e4f8"), 3.4, -8, 2.2, 2, SHINE, { inlaid: true });
};

const goggles: Recipe = (art, { main, second }) => {
  art.raised(matte(second), "-11,-5 11,-5 11,4 ~6,6 0,2.6 ~-6,6 -11,4", 3);
  art.raised(glossy(main), "-8.6,-3 8.6,-3 8.6,2 ~5,4 0,.6 ~-5,4 -8.6,2", 4);
  art.stroke("-6,2 -3,-2", SHINE);
  art.stroke("-4,2 -1,-2", SHINE);
};

const workshopGoggles: Recipe = (art, { main, second }) => {
  art.tube(matte(second), "-11,-4 ~-5,-8 ~5,-8 11,-4", 1.7);
  art.tube(matte(second), "-10,0 10,0", 2);
  art.twice(() => {
    art.ball(metal("#c89050"), 5.4, 1, 5.8);
    // The test without sign comes first and puts a bright streak across the glass: 0.1,0.1 gives
    // SHINE. Beside it, -0.4,-0.2 gives LIGHT and 0.3,0.3 gives BASE.
    art.disc(matte(main), 5.4, 1, 4, 4, (u, v) => (Math.abs(u + v) < 0.3 ? SHINE : u + v < 0 ? LIGHT : BASE), {
      inlaid: true,
    });
  });
};

/** No smell, no gas, no light from the side. */
const sealedMask: Recipe = (art, { main, second }) => {
  // The filters go first, so that the mask covers their inner ends and they seem to be screwed in
  // from behind.
  art.twice(() => art.tube(IRON, "5,6,2.6 8.6,8.4,2.8"));
  art.raised(matte(second), mirrored("~0,-10 ~7,-8.6 ~10,-2 ~8,5 ~3,9 ~0,9.6"), 4);
  art.raised(glossy(main), mirrored("~0,-6.6 ~6,-6 7.4,-1 ~4,2 ~0,.6"), 4);
  art.disc(INK, 0, 6, 2.4, 2, SHADOW, { inlaid: true });
  art.stroke("-5,0 -2,-5", SHINE);
};

const festiveMask: Recipe = (art, { main, second }) => {
  // Each group is turn and length. The three feathers share the root 0,-2; the mask is painted
  // over it, and the gold ball sits on the same spot.
  for (const [turn, length] of tuples("-34,8 0,10 34,8")) art.leaf(matte(second), 0, -2, length, turn, 0.32);
  art.raised(matte(main), mirrored("~0,-2.4 ~6,-5 11,-6 ~10,3 ~5,7 0,3.4"), 3);
  // The turn stands inside twice, so the slant is mirrored along with the hole and both eyes tilt
  // evenly.
  art.twice(() => art.at({ x: 5, y: 0.6, turn: -12 }, () => art.disc(INK, 0, 0, 2.7, 1.9, DEEP)));
  art.ball(GOLD, 0, -2, 1.8);
};

const carvedMask: Recipe = (art, { main, second }) => {
  const paint = matte(second);
  // Math.abs paints both halves alike. The first part is a stripe down the forehead, as at 0,-5;
  // the second gives a stripe on each cheek, as at 6.6,3 and -6.6,3. At 0,0 neither applies, and
  // the wood shows.
  const pattern = (x: number, y: number) =>
    ((Math.abs(x) < 1.6 && y < -2) || (Math.abs(Math.abs(x) - 6.6) < 1 && y > 1)) && paint;
  art.raised(matte(main), mirrored("~0,-10 ~8,-8 ~9.4,0 ~6,8 ~0,10.6"), 5, { pattern });
  art.twice(() => art.at({ x: 4, y: -1, turn: 16 }, () => art.flat(INK, "-2.6,0 2.6,-1.6 2.6,1.6", DEEP)));
  art.flat(INK, "-4,4 4,4 ~0,7.6", DEEP);
  art.stamp(["#.##.#"], -3, 4, WHITE, LIGHT);
};

const wings: Recipe = (art, { main, second }) => {
  art.twice(() => {
    // Only the right wing is written; twice adds the other, along with its two feather lines. The
    // ball comes afterwards and joins the roots, which begin at 1 on either side.
    const wing = "1,6 ~2,-1 ~5,-7 10,-10.6 ~11.4,-6 9.4,-3.6 10.6,-1 8,.6 8.6,3.4 5.6,4.4 5,7.6";
    art.raised(matte(main), wing, 4);
    art.stroke("7,-5 3,0", SHADOW);
    art.stroke("6,-1 3,3", SHADOW);
  });
  art.ball(glossy(second), 0, 5.6, 3.2);
  art.tone("-2,4");
};

const grimyHanky: Recipe = (art, { main, second }) => {
  art.raised(matte("#ece4e0"), "-9,-9 ~0,-7 10,-9.6 ~8,0 10,8 ~2,6.4 -7,9 ~-7.6,0", 3);
  // The first colour belongs to the slime, not to the cloth, which is always the same pale shade.
  const slime = glossy(main);
  art.raised(slime, "~-3,-5 ~2,-5.4 ~5,-2 ~4.6,3 5,8 ~3.6,10.4 ~2.4,8 ~2,4 ~-1,3 -2,6 ~-3.6,7 ~-4,3 ~-5,0", 3);
  art.dot(slime, "6,-6 -6,-4 7,3", BASE);
  art.dot(matte(second), "-5,-7 -4,-7", SHADOW);
};

/**
 * Each helmet comes from the same builder with a crest of its own. The horned one takes no second
 * colour, so changing that on an item alters only the spikes and the plume.
 */
export const WORN = {
  hat: [peakedCap, topHat, pointedHat, woolHat],
  "chef-hat": chefHat,
  helmet: [
    helmet(spikes),
    helmet((art, second) => art.raised(matte(second), "-1.4,-8 ~-3,-11 ~4,-12 ~9,-8 10,-2 ~5,-6", 2)),
    helmet((art) => art.twice(() => art.tube(BONE, "7,-5,1.8 ~10,-7,1.4 10.4,-11,.5"))),
  ],
  "diving-helmet": divingHelmet,
  boots: [wingedBoot, bootPair],
  skate,
  glove,
  band: [headband, armband, bow, belt],
  "master-belt": masterBelt,
  "chosen-ribbon": chosenRibbon,
  "daring-mask": daringMask,
  scarf,
  "wind-scarf": windScarf,
  kerchief,
  cape,
  "mist-cloak": mistCloak,
  "tattered-cape": tatteredCape,
  vest,
  apron,
  armor: plateArmour,
  "blast-plate": blastPlate,
  "coin-lining": coinLining,
  glasses: [shades, operaGlasses, goggles],
  "finisher-shades": finisherShades,
  "appraiser-glasses": appraiserGlasses,
  "workshop-goggles": workshopGoggles,
  "sealed-mask": sealedMask,
  mask: [festiveMask, carvedMask],
  wings,
  hanky: grimyHanky,
};
