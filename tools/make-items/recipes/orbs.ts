/** Orbs of glass: those that catch creatures, with a star for a window, and crystal balls on their stands. */
import {
  BARK,
  BASE,
  DEEP,
  GOLD,
  glass,
  glossy,
  INK,
  IRON,
  LEAF,
  LIGHT,
  type Material,
  matte,
  metal,
  SHADOW,
  SHINE,
  SLATE,
  STEEL,
  WHITE,
} from "../paint/materials";
import { mirrored, pointsOf, star } from "../paint/outline";
import type { Painter } from "../paint/painter";
import { fromMiddle, spots } from "../paint/patterns";
import type { Pattern } from "../paint/samples";
import { EMBLEMS, MARKS } from "../paint/signs";
import type { Recipe } from "./recipe";

/** The emblem's star, as a window. */
const STAR = ["...44...", "...44...", "..4554..", "44555544", "34555543", "..3443..", "...33...", "...33..."];
/**
 * Colour of the lit window. It is the default for starOn, and some lodgers use it for stars of
 * their own.
 */
const PANE = matte("#fff4d0");

/**
 * The star is eight cells square, so starting at -4,-4 centres it on the orb, over cells -4 to 3.
 * An orb that sits lower wraps the call in art.at.
 */
const starOn = (art: Painter, material = PANE): void => art.stamp(STAR, -4, -4, material);

/**
 * Each entry takes the second colour and gives a pattern over u,v, which answers with that colour
 * or with nothing to keep the main one. In the spiral, 2.094 is a third of a turn, so a full
 * circle passes three periods and gives three arms, bent by the distance from the middle. In the
 * rim, 0.6,0.5 lies 0.78 out and is coloured, while 0.5,0.5 at 0.71 is not. The position in this
 * list is the orb's variant number, so new skins go at the end.
 */
const SKINS: ((second: Material) => Pattern)[] = [
  () => () => undefined,
  (second) => (u, v) => fromMiddle(Math.atan2(v, u) / 2.094 + Math.hypot(u, v) * 2, 1) < 0.18 && second,
  (second) => (u, v) => Math.abs(u * 0.8 + v) < 0.22 && second,
  (second) => (u, v) => (fromMiddle(u + v, 0.7) < 0.08 || fromMiddle(u - v, 0.7) < 0.08) && second,
  (second) => (u, v) => Math.hypot(u, v) > 0.74 && second,
  (second) => (u) => u > 0.02 && second,
  (second) => spots(second, pointsOf("-.55,-.2,.26 .5,.3,.3 .35,-.62,.22 -.3,.62,.24")),
  (second) => (u, v) => Math.abs(u - 0.4 * Math.sin(v * 4)) < 0.22 && second,
  (second) => (u, v) => Math.abs(v) < Math.abs(u) * 0.5 && second,
];

/** What carries an orb, by the number that rows give. */
const CRADLES: readonly ((art: Painter) => void)[] = [
  () => {},
  (art) => art.raised(GOLD, mirrored("~0,5 3.4,6 6,4.6 9.8,1 ~8.6,7 ~0,11"), 3),
  (art) => {
    // The third number of a point is the thickness there: the cradle swells from 1.1 at its tips
    // to 1.5 underneath.
    art.tube(GOLD, "-9,2,1.1 ~-7,7.4,1.3 ~0,10,1.5 ~7,7.4,1.3 9,2,1.1");
    art.turned(GOLD, "4,9 5,10.4", { tilt: 0.1 });
  },
  (art) => {
    // A cap above and a foot below, with nothing at the sides.
    art.turned(GOLD, "1.3,-11 ~3.6,-9.4 4.8,-7.6", { tilt: 0.15 });
    art.turned(GOLD, "4.6,7.4 3,9.8");
  },
  (art) => {
    // asin turns the place across the cap into an angle round it, so seams crowd towards the edges
    // as on a real round thing. The clamp matters: a u slightly past 1 would give NaN, and the
    // seam would vanish there. Across the cap the angle runs from about -3.46 to 3.46, nearly
    // seven seams, and v * 0.5 slants them. Above -9 the stem stays plain.
    const seam: Pattern = (u, v) =>
      v > -9 && fromMiddle(Math.asin(Math.max(-1, Math.min(1, u))) * 2.2 + v * 0.5, 1) < 0.1 && BARK;
    art.turned(GOLD, "1.2,-11 1.4,-10 ~5.4,-9 ~8.8,-6 8.6,-4.6", { tilt: 0.16, pattern: seam });
  },
  (art) => {
    // A pair of leaves as a bed, one on each side, and a single small one on top.
    art.twice(() => art.leaf(LEAF, 1.2, 11, 10, 56, 0.36));
    art.leaf(LEAF, 0, -6, 6, 20);
  },
];

/**
 * The skin is fixed when the table is built, the colours and the cradle arrive with the item. The
 * order is the order of depth: ball, window, cradle, then the touches of light.
 */
const catcher =
  (skin: number): Recipe =>
  (art, { main, second, cradle = "1" }) => {
    art.ball(glossy(main), 0, 0, 9, 9, { pattern: SKINS[skin](glossy(second)) });
    starOn(art);
    // The cradle comes as text and wraps round the six entries: "7" gives 1, "6" gives 0, which
    // draws nothing. It has to be a whole number from zero up, since anything else finds no entry
    // to call.
    CRADLES[Number(cradle) % CRADLES.length](art);
    art.tone("-5,-6 -6,-5 -4,-6 -6,-4");
  };

/**
 * Twelve by twelve cells, centred by stamping from -6,-6. A dot leaves the cell alone, and the
 * digits carry their own tones, which is why no tone is passed along with it.
 */
const EMBLEM = [
  ".....44.....",
  ".....44.....",
  "....4444....",
  "....4444....",
  "..44455444..",
  "444455554444",
  "344455554443",
  "..34455443..",
  "....3443....",
  "....3333....",
  ".....33.....",
  ".....33.....",
];

/** The house emblem: a teal orb with a gold star. */
const emblem: Recipe = (art) => {
  // The look is ignored here: the emblem keeps its colours whatever the item says.
  art.ball(glossy("#2aa8a0"), 0, 0, 10);
  art.stamp(EMBLEM, -6, -6, matte("#ffd23c"));
  art.tone("-6,-6 -7,-5 -5,-7 -7,-4");
};

const sovereign: Recipe = (art, { main, second }) => {
  // The crown comes before the ball, whose top edge at -7 hides the crown's lower part.
  art.raised(GOLD, mirrored("0,-12 2,-8 5.6,-11.6 6.6,-4 0,-3"), 2);
  // A metal belt below the middle, low enough to keep clear of the star.
  art.ball(glossy(main), 0, 2, 9, 9, { pattern: (_u, v) => Math.abs(v - 0.5) < 0.16 && metal(second) });
  art.at({ y: 1 }, () => starOn(art));
  art.dot(matte("#e04848"), "-1,-8 0,-8 -1,-7 0,-7", BASE);
  art.tone("-6,-2 -6,-1 -5,-3");
};

/** A ball with somebody inside, whose nature shows outside as well. */
type Lodger = (art: Painter, main: Material, second: Material) => void;

/**
 * The body most lodgers share. What sits behind the ball must be drawn before this call, what sits
 * on it after. The touches of light follow y but not the radius: with y at 2 they fall on -5,-3
 * -6,-2 -4,-4.
 */
const home = (art: Painter, main: Material, pattern?: Pattern, radius = 8.4, y = 1): void => {
  art.ball(main, 0, y, radius, radius, { pattern });
  art.tone(`-5,${y - 5} -6,${y - 4} -4,${y - 6}`);
};
/**
 * Centres a sign by the width of its first row, so the rows should be equally long and there must
 * be at least one. Seven cells start at -4, six at -3. The y is the top row, not the middle.
 */
const sign = (art: Painter, rows: readonly string[], material: Material, y = 0): void =>
  art.stamp(rows, -Math.ceil(rows[0].length / 2), y, material, SHINE);

/**
 * The keys become the names under lodger in ORBS. Both materials arrive glossy already.
 */
const LODGERS: Record<string, Lodger> = {
  chispa(art, main, second) {
    // The tuft reaches down to -5, while the ball starts at -7.4 and so covers its root.
    art.flat(second, "-2,-6 1,-9 -1,-9.4 3,-13 2.4,-10 4.6,-9.6 1.6,-5", LIGHT);
    home(art, main);
    art.stamp(EMBLEMS.electric, -5, -3, second, SHADOW);
  },
  arrullo(art, main, second) {
    home(art, main);
    art.raised(second, "-8,-3 ~-4,-9 ~3,-11 ~9,-8 10,-3 ~6,-6.4 8,-3 ~0,-4", 4);
    art.ball(WHITE, 10, -2, 2);
    sign(art, MARKS.note, WHITE);
  },
  vigia(art, main, second) {
    // Here the ball itself is the white of an eye and main colours the iris. The undefined skips
    // the pattern to reach radius and y.
    home(art, WHITE, undefined, 9, 0);
    art.disc(main, 0, 0, 5.4, 5.4, BASE);
    art.disc(INK, 0, 0, 2.6, 2.6, DEEP, { inlaid: true });
    art.tone("-2,-2 -1,-2 -2,-1");
    // The lid goes on last, so that it hangs over the upper edge of the iris.
    art.raised(second, "~-9.4,0 ~-7,-8 ~0,-11 ~7,-8 ~9.4,0 ~5,-5 ~0,-6.4 ~-5,-5", 3);
  },
  candela(art, main, second) {
    art.raised(second, "-6,-4 ~-6,-8 ~-2.4,-7 0,-13 ~3,-8 6,-10 ~6,-4", 4);
    home(art, main, undefined, 8, 2);
    sign(art, MARKS.flame, second, 0);
  },
  augur(art, main, second) {
    home(art, main, undefined, 8, 2);
    art.raised(second, mirrored("0,-6 4,-4 10,-9 ~8,-1 ~3,-2 0,-3"), 2);
    sign(art, MARKS.eye, WHITE, 1);
    art.ball(matte("#e04848"), 0, -6, 1.8);
  },
  ambar(art, main, second) {
    art.raised(main, mirrored("~0,-10 ~4.6,-6 ~8.6,2 ~6,9 ~0,11"), 9);
    art.tone("-4,-3 -5,-1 -5,0");
    art.dot(second, "-2,-1 -1,0 0,-1 1,-2 -1,2 0,3 -1,4 0,5 -3,3 2,4", SHADOW);
    art.twice(() => art.flat(STEEL, "7,3 12,1 11,4 12,7", LIGHT));
  },
  hucha(art, main, second) {
    home(art, main, undefined, 8.6, 2);
    art.twice(() => art.raised(main, "3,-5 8,-9 7.4,-2", 2));
    art.ball(second, 0, 4, 3.6, 2.6);
    art.dot(INK, "-2,4 1,4 -5,0 4,0", DEEP);
    // The coin's lower edge at -6 dips just below the top of the ball at -6.6, as if halfway into
    // the slot.
    art.disc(GOLD, 0, -9, 3, 3, LIGHT);
    art.tone("-1,-10", SHINE);
  },
  mimo(art, main, second) {
    art.raised(main, mirrored("~0,-5 ~5,-8 ~10,-3 ~8,4.4 0,11"), 9);
    art.tone("-6,-4 -7,-3 -6,-3");
    art.twice(() => art.raised(second, "0,-7 ~4,-12 ~7,-9 ~4,-6", 2));
    art.ball(second, 0, -7.6, 1.7);
    art.dot(INK, "-4,0 -4,1 3,0 3,1 -1,3 0,3", DEEP);
  },
  cerrojo(art, main, second) {
    // The shackle's ends at -4 vanish behind the ball, which begins at -6.4.
    art.tube(STEEL, "-5,-4 ~-5,-10 ~0,-12 ~5,-10 5,-4", 1.5);
    home(art, main, undefined, 8.4, 2);
    art.ball(second, 0, 1, 3.6);
    art.dot(INK, "-1,0 0,0 -1,1 0,1 -1,2 0,2 -1,3 0,3", DEEP);
  },
  calco(art, main, second) {
    art.at({ x: 3.6, y: -3 }, () => art.ball(second, 0, 0, 7.4));
    // The copy in front overlaps the one behind. Its star loses the outer rows and columns, six by
    // six cells being left, and so starts at -3,-3. Both are drawn inside art.at and move with the
    // ball.
    art.at({ x: -3, y: 2.6 }, () => {
      art.ball(main, 0, 0, 7.4);
      art.stamp(
        STAR.slice(1, -1).map((row) => row.slice(1, -1)),
        -3,
        -3,
        PANE,
      );
    });
    art.tone("-7,-2 -6,-3");
    art.dot(PANE, "5,-6 5,-5 4,-5 6,-5 5,-4", LIGHT);
  },
  mecha(art, main, second) {
    // The fuse starts just inside the ball's edge and ends near the twinkle, so the two have to
    // move together.
    art.tube(matte("#dcb674"), "0,-6 ~1,-10 5,-10.6", 1.1);
    home(art, main, undefined, 8.4, 2);
    art.disc(second, 0, 7, 5, 2.8, LIGHT, { inlaid: true });
    art.dot(WHITE, "-4,1 -4,2 3,1 3,2", SHINE);
    art.dot(INK, "-3,1 -3,2 2,1 2,2", DEEP);
    art.twinkle(7, -11, matte("#ffd040"));
  },
  ventosa(art, main, second) {
    // Arms spread and thin out downwards: the one at 6 passes 7.2 and ends at 9, its thickness
    // falling from 2 to 1.4. The ball drawn next hides where they begin.
    for (const x of [-6, -2, 2, 6]) art.tube(main, `${x},4,2 ~${x * 1.2},8,1.7 ${x * 1.5},11,1.4`);
    home(art, main, undefined, 7.8, -1);
    art.ball(INK, 0, 1.6, 3.6, 2.8);
    art.dot(second, "-3,1 -1,0 1,1 -2,3 0,3", SHINE);
    art.dot(INK, "-4,-3 3,-3", DEEP);
  },
  abanico(art, main, second) {
    // Five feathers in alternating colours. The remainder is zero for -72, 0 and 72, which take
    // second, and not zero for -36 and 36, which take main.
    for (const turn of [-72, -36, 0, 36, 72])
      art.at({ y: 4, turn }, () => art.raised(turn % 72 ? main : second, mirrored("~0,-16 ~3.8,-15 4.6,-12 1,0"), 2));
    art.ball(second, 0, 4.6, 6);
    art.dot(INK, "-3,4 -3,5 2,4 2,5", DEEP);
  },
  penumbra(art, main, second) {
    art.raised(main, "-8,-2 ~-6,-9 ~0,-10 ~6,-9 8,-2 9,5 11,10 6,8 3,11 0,8 -3,11 -6,8 -11,10 -9,5", 8);
    art.flat(second, "-6,-3 -1,-1 -5,1", SHINE, { inlaid: true });
    art.flat(second, "6,-3 1,-1 5,1", SHINE, { inlaid: true });
  },
  prisma(art) {
    // Six colours of its own, so the item's look plays no part.
    const colours = ["#f86c30", "#ffe44d", "#62cc50", "#4fa8f8", "#8e6cf0", "#ff9ad8"].map((colour) => glossy(colour));
    art.ball(colours[0], 0, 0, 9.4, 9.4, {
      // Turns the angle into a share of the circle from 0 to 1 and then into one of six wedges.
      // Straight right is angle 0, share 0.5, wedge 3. The last remainder catches the angle of
      // exactly half a turn, which would give 6 and fall outside the list.
      pattern: (u, v) => colours[Math.floor(((Math.atan2(v, u) / Math.PI + 1) / 2) * 6) % 6],
    });
    art.gem(WHITE, "0,-6 5.4,4 -5.4,4", { face: 0.4, faceY: 0.6, dull: true });
  },
  hurto(art, main, second) {
    home(art, main);
    art.raised(INK, "-10,-3 ~0,-4 10,-3 ~8,3 ~3,3 0,1 ~-3,3 ~-8,3", 3);
    art.flat(INK, "8,-3 12,-7 12,-3 10,-1", SHADOW);
    art.dot(second, "-5,-1 -4,-1 -3,-1 2,-1 3,-1 4,-1 -4,0 3,0", SHINE);
  },
  carillon(art, main, second) {
    // The clapper comes first, so the bell covers its upper part and the rest peeps out below the
    // rim.
    art.ball(matte("#e04848"), 0, 8.6, 2.6);
    art.turned(main, "3,-8 ~5.6,-6 ~6.4,1 ~8,5 10,7", { tilt: 0.2, pattern: (_, v) => v > 2 && v < 4 && second });
    art.tube(second, "-2,-9 ~0,-12 2,-9", 1);
    art.at({ y: -1 }, () =>
      art.dot(PANE, "-1,-4 0,-4 -1,-3 0,-3 -3,-2 -2,-2 -1,-2 0,-2 1,-2 2,-2 -1,-1 0,-1 -1,0 0,0", LIGHT),
    );
  },
  "rosa-vientos"(art, main, second) {
    // The sign of x * y tells the quarters apart: upper left and lower right are lit, the other
    // two dark. On the axes the product is zero, which counts as dark.
    art.flat(second, star(4, 12, 4), (x, y) => (x * y > 0 ? LIGHT : SHADOW));
    home(art, main, undefined, 6.6, 0);
    art.flat(PANE, star(4, 5.4, 1.8), (x, y) => (x * y > 0 ? SHINE : SHADOW), { inlaid: true });
  },
  "fuego-fatuo"(art, main, second) {
    art.raised(main, "~0,10.6 ~-7,8 ~-9,1 ~-6,-5 ~-1,-7 4,-12 ~4,-6 ~8,-2 ~8.4,6", 8);
    art.raised(second, "~0,8 ~-4.6,5 ~-4,0 1,-4 ~4,1 ~4.4,5", 5, { inlaid: true });
    art.dot(INK, "-3,2 -3,3 1,2 1,3", DEEP);
    art.spark("-8,-8 9,-7 -10,-3", main, LIGHT);
  },
  panal(art, main, second) {
    art.twice(() => art.raised(WHITE, "2,-4 ~7,-11 ~12,-8 ~9,-2", 3));
    // Walls of wax: level lines every 0.6, and upright ones that shift by half a cell in every
    // other row, as in brickwork. In rows above the middle the remainder can be -1, but shifting
    // half a cell left or right gives the same lines.
    home(
      art,
      main,
      (u, v) => (fromMiddle(v, 0.6) < 0.1 || fromMiddle(u + (Math.floor(v / 0.6) % 2) * 0.3, 0.6) < 0.07) && second,
    );
    art.dot(INK, "-3,-2 2,-2", DEEP);
  },
  trueque(art, main, second) {
    // Half of one colour, half of the other, with two arrows pointing opposite ways.
    home(art, main, (u) => u > 0 && second);
    art.flat(WHITE, "-6,-2 -1,-6.4 -1,-3.6 6,-3.6 6,-.6 -1,-.6 -1,2", SHINE);
    art.flat(WHITE, "6,5 1,.6 1,3.4 -6,3.4 -6,6.4 1,6.4 1,9.4", SHINE);
  },
  ariete(art, main, second) {
    home(art, main);
    // The horn thins from 2.6 at the root to 1 at the tip, which curls back over itself.
    art.twice(() => art.tube(second, "3,-6,2.6 ~9,-8,2.6 ~11,-2,2.2 ~8,1.6,1.8 6.4,-1.4,1"));
    art.dot(INK, "-3,2 2,2", DEEP);
    art.ball(second, 0, 5, 2.4, 1.6);
  },
};

/**
 * Makes a recipe out of a lodger: the colours become materials here, once, and the rest of the
 * look is dropped.
 */
const lodgerOf =
  (lodger: Lodger): Recipe =>
  (art, { main, second }) =>
    lodger(art, glossy(main), glossy(second));

const onStand = (art: Painter, stand: Material): void => art.turned(stand, "4.4,7 6,9.6");

/**
 * The look's sign is renamed to mark because sign is already a function in this file.
 */
const crystalBall: Recipe = (art, { main, second, sign: mark = "flame" }) => {
  art.ball(glass(main), 0, -1, 9.2);
  art.stamp(MARKS[mark], -3, -4, matte(second), SHINE);
  onStand(art, GOLD);
  art.glint(-6, -6, 4);
};

/** Somebody's claw won't let go. */
const clutched: Recipe = (art, { main, second }) => {
  art.ball(glossy(main), 0, -2, 8.6);
  art.stamp(MARKS.heart, -3, -4, matte(second), SHINE);
  art.turned(GOLD, "3,7 5,10.6", { tilt: 0.2 });
  // The two side claws mirror each other and the third comes up the front. All of them thin from 2
  // to .5, which makes the points.
  for (const claw of [
    "-3,7,2 ~-9,4,1.9 ~-10,-2,1.5 -6.4,-5,.5",
    "3,7,2 ~9,4,1.9 ~10,-2,1.5 6.4,-5,.5",
    "0,8,2 ~-1,4,1.7 0,1,.5",
  ])
    art.tube(GOLD, claw);
  art.glint(-4, -8, 3);
};

/** A world that trembles: cracks, and a ring of stones round it. */
const quaking: Recipe = (art, { main, second }) => {
  art.ball(glossy(main), 0, 0, 8.4);
  // The short crack starts at -3,-1, a corner of the long one, so that it branches off.
  for (const crack of ["-6,-3 -3,-1 -2,-4 1,-1 0,2 3,4", "-3,-1 -4,3"]) art.stroke(crack, DEEP);
  // Only the near side of the ring is drawn, so it can simply go over the ball.
  art.tube(matte(second), "-10,3,1.2 ~-5,6,1.7 ~3,4.6,1.7 ~10,0,1.2 11,-3,.8");
  art.dot(SLATE, "-8,4 -4,5 1,5 6,2", LIGHT);
  art.glint(-5, -6, 3);
};

const sinkhole: Recipe = (art, { main, second }) => {
  const arm = matte(second);
  // Three arms a third of a turn apart. They start inside the ball's radius of 6.6, so the ball
  // covers their roots.
  for (const turn of [0, 120, 240])
    art.at({ turn }, () => art.tube(arm, "-2,-5,2.6 ~4,-8.6,2.2 ~9.4,-6,1.4 11.4,-1,.5"));
  art.ball(matte(main), 0, 0, 6.6);
  // Two discs, the smaller one in a tone of its own, give the hole its depth.
  art.disc(INK, 0, 0, 5, 5, DEEP, { inlaid: true });
  art.disc(INK, 0, 0, 3, 3, 0, { inlaid: true });
  art.spark("-9,-8 8,9 -10,4", arm, SHINE);
};

/**
 * Built from the inside of the glass outwards: tree, then the snow that buries its foot, flakes,
 * stand. Only second is used, for the flakes.
 */
const snowGlobe: Recipe = (art, { second }) => {
  art.ball(glossy("#b8e4f8"), 0, -2, 9);
  art.flat(matte("#5cb848"), mirrored("0,-8 3,-3 1.6,-3 4.4,2 0,2"), (x) => (x < 0 ? LIGHT : BASE));
  art.ball(WHITE, 0, 4, 6.6, 2.6, { inlaid: true });
  art.dot(matte(second), "-5,-4 4,-6 5,-1 -4,0 -2,-8", SHINE);
  art.turned(matte("#b45c3c"), "6,6 7.4,10", { tilt: 0.2 });
  art.glint(-6, -6, 3);
};

const polished: Recipe = (art, { main, second }) => {
  art.ball(metal(main), 0, -1.6, 8.8);
  art.raised(matte("#b02c50"), "-10,6 ~0,8 10,6 ~11,11 ~0,10 ~-11,11", 3);
  art.dot(GOLD, "-10,9 9,9", LIGHT);
  art.tone("-4,-7 -5,-6 -3,-7 -5,-5 -6,-4");
  art.twinkle(7, -9, matte(second));
};

const sunOrb: Recipe = (art, { main, second }) => {
  // The dips between the rays lie at 8 and the ball ends at 7.4, so a thin rim of second shows all
  // the way round.
  art.flat(matte(second), star(8, 12, 8), LIGHT);
  art.ball(glossy(main), 0, 0, 7.4);
  art.glint(-4, -5, 5);
  art.stamp(MARKS.spark, -2, -2, matte(second), BASE);
};

const nightOrb: Recipe = (art, { main, second }) => {
  art.ball(glossy(main), 0, 0, 9.4);
  art.raised(matte(second), "4,-8 ~-5,-6 ~-7,1 ~-3,7 5,7.6 ~-1,3 ~-1,-4", 3, { inlaid: true });
  art.dot(WHITE, "4,-1 2,3 6,2", SHINE);
  art.twice(() => art.tube(IRON, "9,4,1 ~6,10,1.3 0,10.6,1.4"));
};

/**
 * The orb list follows SKINS and the lodgers follow their own table, so a new entry there turns up
 * here by itself. Lodgers are kept by name, orbs by position.
 */
export const ORBS = {
  orb: SKINS.map((_, skin) => catcher(skin)),
  "emblem-orb": emblem,
  "sovereign-orb": sovereign,
  lodger: Object.fromEntries(Object.entries(LODGERS).map(([name, lodger]) => [name, lodgerOf(lodger)])),
  orbglass: crystalBall,
  "clutched-sphere": clutched,
  "quaking-sphere": quaking,
  sinkhole,
  "snow-globe": snowGlobe,
  "polished-orb": polished,
  "sun-orb": sunOrb,
  "night-orb": nightOrb,
};
