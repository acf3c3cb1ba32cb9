/** Berries: a body, what its skin looks like and what grows on top. And the nuts that burst open. */
import {
  BARK,
  BASE,
  FERN,
  glossy,
  type Hex,
  LEAF,
  LIGHT,
  type Material,
  matte,
  SHADOW,
  WOOD,
} from "../paint/materials";
import { mirrored, moved, pointsOf, star, tuples } from "../paint/outline";
import type { Painter } from "../paint/painter";
import { fromMiddle, spots } from "../paint/patterns";
import type { Pattern } from "../paint/samples";
import type { Recipe } from "./recipe";

/** Places on a body go from −1 to 1 both ways. */
const SKINS: Record<string, (second: Material) => Pattern> = {
  // Returning nothing leaves the flesh as it is. The skins with a condition do the same by
  // returning false.
  plain: () => () => undefined,
  spots: (second) =>
    spots(
      second,
      pointsOf("-.1,-.35 .5,-.05 -.55,.25 .1,.42 .5,.62 -.2,.82").map(({ x, y }) => ({ x, y, radius: 0.15 })),
    ),
  // The divisor shrinks from 1 at the middle to about 0.45 at v ±1, which pulls the stripes
  // together towards the ends as on a round body. The floor of 0.05 matters beyond that range: the
  // pear's neck reaches v -1.29, where the root would be of a negative number.
  stripes: (second) => (u, v) => fromMiddle(u / Math.sqrt(Math.max(0.05, 1 - v * v * 0.8)) + 0.2, 0.8) < 0.13 && second,
  blush: (second) => spots(second, [{ x: 0.45, y: 0.4, radius: 0.5 }]),
  // The edge waves between v 0.18, at u 0, and v 0.42. Everything below it takes the second
  // colour.
  dip: (second) => (u, v) => v + 0.12 * Math.cos(u * 9) > 0.3 && second,
  // The band's middle lies at v 0.15 for u 0 and at 0.4 for u ±1, so it hangs lower at the sides
  // and looks wrapped around.
  band: (second) => (u, v) => Math.abs(v - 0.15 - u * u * 0.25) < 0.17 && second,
  // Covers the upper part down to v -0.25 in the middle, but only to -0.5 at the sides.
  cap: (second) => (u, v) => v + 0.25 * u * u < -0.25 && second,
};
export const SKIN_NAMES = Object.keys(SKINS);

/**
 * `pattern` already carries the glossy second colour. `second` is passed as a bare colour as well,
 * for bodies that paint a part of their own with it. A body that takes no pattern looks the same
 * with every skin.
 */
type Body = (art: Painter, flesh: Material, pattern: Pattern, second: Hex) => void;

const round =
  (y: number, rx: number, ry: number): Body =>
  (art, flesh, pattern) => {
    art.ball(flesh, 0, y, rx, ry, { pattern });
    // Places the glint at the upper left in proportion to the size, on whole numbers. The round
    // body, with y 2 and radii 8 and 7.7, gets it at -5,-2.
    art.glint(Math.round(0.3 - rx * 0.66), Math.round(y - ry * 0.5), 4);
  };

/** Small balls grown together. */
const cluster =
  (radius: number, places: string, shines: string): Body =>
  (art, flesh) => {
    // Later balls overlap earlier ones, so the order of the places decides which lie in front.
    // Each gets a light dot up and left of its rounded middle: -4.6,-2.2 gives -6,-3.
    for (const [x, y] of tuples(places)) {
      art.ball(flesh, x, y, radius);
      art.tone(`${Math.round(x) - 1},${Math.round(y) - 1}`, LIGHT);
    }
    art.tone(shines);
  };

const BODIES: Record<string, Body> = {
  round: round(2, 8, 7.7),
  big: round(1.5, 9.2, 8.6),
  small: round(3, 6.2, 6),
  // Drawn around 0,0 and then moved and turned as a whole, so that the skin and the glint lean
  // with the fruit.
  plum: (art, flesh, pattern) =>
    art.at({ y: 2, turn: 25 }, () => {
      art.ball(flesh, 0, 0, 6.4, 8.4, { pattern });
      art.glint(-4, -4);
    }),
  tall: round(1.6, 5.8, 8.6),
  pear(art, flesh, pattern) {
    art.turned(flesh, "2,-6 ~3.6,-4 ~4.4,-1 ~7.2,3 ~7,7 3,9.6", {
      tilt: 0.1,
      // The height arrives in picture units. This brings y -4 to 10 into the -1 to 1 that skins
      // expect; the neck above y -4 goes a little past -1.
      pattern: (u, v) => pattern(u, (v - 3) / 7),
    });
    art.glint(-5, 2);
    art.tone("-3,-2");
  },
  heart(art, flesh, pattern) {
    const outline = mirrored("~0,-4.5 ~5,-6 ~8.4,-1.5 ~6,5 0,10");
    // The same conversion for a raised shape, here in both directions: y -6 becomes -1 and y 10
    // becomes 1.
    art.raised(flesh, outline, 8, { pattern: (x, y) => pattern(x / 8, (y - 2) / 8) });
    art.glint(-6, -2);
  },
  lobes(art, flesh, pattern) {
    art.ball(flesh, -4.2, 2.6, 5.2, 6.6, { pattern });
    art.ball(flesh, 4.2, 2.6, 5.2, 6.6, { pattern });
    // The middle lobe is painted last to stand in front of the other two.
    art.ball(flesh, 0, 3, 4.6, 7.2, { pattern });
    art.glint(-2, -1);
    art.tone("-7,0");
  },
  grapes: cluster(3.5, "-4.6,-2.2 0,-3.4 4.6,-2.2 -2.6,1.8 2.6,1.8 0,6.4", "-6,-4 -2,-5 3,-4 -4,0 1,0 -2,5"),
  drupe: cluster(2.9, "-5,-1 0,-2.4 5,-1 -5.6,3 5.6,3 -2.4,2 2.4,2 -3.6,6.4 3.6,6.4 0,7.8 0,5", "-6,-2 -1,-4"),
  twin(art, flesh, pattern) {
    art.tube(FERN, "1,-9 ~-3,-5 -5,0", 0.8);
    art.tube(FERN, "1,-9 ~3,-4 5,1", 0.8);
    art.ball(flesh, -5, 3, 4.8, 4.8, { pattern });
    art.ball(flesh, 5, 4.6, 4.8, 4.8, { pattern });
    art.glint(-8, 1);
    art.glint(2, 3);
  },
  crescent(art, flesh, pattern) {
    const line = "-7,-5,1.4 ~-6,1,3.6 ~-1,5.4,4.2 ~5,4,3.4 9,-1,1.1";
    // A tube's pattern is given how far along it is, from 0 to 1. It becomes u from -1 to 1 while
    // v stays 0, so markings run across the fruit like rings.
    art.tube(flesh, line, 1, { pattern: (along) => pattern(2 * along - 1, 0) });
    art.tone("-6,-1 -6,0 -5,1");
  },
  star(art, flesh) {
    art.raised(
      flesh,
      moved(star(5, 10, 5.6), 0, 2).map((point) => ({ ...point, round: true })),
      5,
    );
    art.tone("-1,-5 -2,-3 -1,-4");
  },
  burr(art, flesh) {
    art.raised(flesh, moved(star(11, 10, 6.6), 0, 1.5), 3);
    // The ball's radius of 6 stays within the star's inner 6.6, so the spikes are left free all
    // around.
    art.ball(flesh, 0, 1.5, 6, 6, { inlaid: true });
    art.glint(-4, -2);
    art.tone("2,3 -1,5 4,0", SHADOW);
  },
  gourd(art, flesh, pattern) {
    art.ball(flesh, 0, -2.4, 4.4, 4.2, { pattern });
    art.ball(flesh, 0, 4.4, 7, 5.8, { pattern, joined: true });
    art.glint(-5, 2);
    art.tone("-3,-4 -2,-4");
  },
  pepper(art, flesh) {
    art.tube(flesh, "-3,-4,4 ~0,0,4.2 ~3,5,2.8 8,8.6,.6");
    art.glint(-5, -4);
    art.tone("-3,0");
  },
  scales(art, flesh) {
    art.ball(flesh, 0, 2, 7, 8.2);
    const scale = mirrored("0,-3.8 ~2.4,-.6 2.6,2");
    // The third number is the turn. Scales painted later lie over earlier ones, with the top one,
    // at 0,-4, coming last.
    for (const [x, y, turn] of tuples("0,1,0 -4,3,-25 4,3,25 0,6,0 -5.4,-2,-40 5.4,-2,40 0,-4,0"))
      art.at({ x, y, turn }, () => art.flat(flesh, scale, (side) => (side < 0 ? LIGHT : BASE)));
  },
  pod(art, flesh, _, second) {
    art.at({ y: 1, turn: 40 }, () => {
      art.raised(matte(second), mirrored("0,-12 ~5,-5 ~5,5 0,11"), 3);
      // The middle seed has a radius of 2.9 and the outer two 2.5, to fit the narrowing pod.
      for (const y of [-5, 0, 5]) art.ball(flesh, 0, y, 2.9 - Math.abs(y) * 0.08);
    });
    art.tone("3,-5 -1,0 -5,4");
  },
  half(art, flesh, _, second) {
    art.ball(flesh, 0, 2, 8.2, 8);
    art.disc(matte(second), 1, 2.4, 6.2, 6.2, LIGHT);
    art.disc(flesh, 1, 2.4, 2.4, 3, BASE);
    art.dot(BARK, "-3,0 4,0 -3,4 4,4", SHADOW);
  },
  crownfruit(art, flesh, pattern) {
    art.flat(flesh, mirrored("0,-9 1.4,-6 4,-8 3,-4"), SHADOW);
    art.ball(flesh, 0, 2.6, 7.6, 7.2, { pattern });
    art.glint(-5, 0, 4);
  },
  cone(art, flesh) {
    art.turned(flesh, "4,-4 ~6.4,-1 ~6,3 ~4,7 .6,10", { tilt: 0.15 });
    for (const [x, y] of tuples("-3,-1 0,-1 3,-1 -5,2 -2,2 1,2 4,2 -3,5 0,5 2,5 -1,8")) {
      // A light dot with a dark one right below it makes each scale stand out.
      art.tone(`${x},${y}`, LIGHT);
      art.tone(`${x},${y + 1}`, SHADOW);
    }
  },
};
export const BODY_NAMES = Object.keys(BODIES);

type Top = (art: Painter, second: Hex) => void;

/**
 * Tops are placed for the round body; `berry` moves them up or down for the others. Only the
 * flower uses the second colour.
 */
const TOPS: Record<string, Top> = {
  // Must stay the first key, because `TOP_NAMES` drops the first one.
  none() {},
  leaf(art) {
    art.tube(WOOD, "0,-4 -1,-9", 0.9);
    art.leaf(LEAF, 0, -6, 8, 62);
  },
  calyx: (art) => art.raised(LEAF, mirrored("0,-10.4 1,-6.6 4.6,-6.4 7,-2.6 3,-4.4 0,-2.6"), 1.6),
  leaves(art) {
    art.twice(() => art.leaf(LEAF, 0, -5, 7.5, 62));
    art.tube(WOOD, "0,-5 0,-9", 0.8);
  },
  sprout(art) {
    for (const turn of [-34, 0, 34]) art.leaf(LEAF, 0, -4, 7, turn, 0.26);
  },
  stem: (art) => art.tube(WOOD, "0,-4,1 .6,-7,.9 3,-9.4,.9"),
  curl: (art) => art.tube(LEAF, "0,-5 ~0,-8 ~2.4,-10 ~4.6,-8.4 3.4,-6.8", 0.9),
  flower(art, second) {
    // With both radii alike, the star's ten points lie on one circle. Taking every other one
    // leaves five petals.
    for (const { x, y } of star(5, 2.5, 2.5).filter((_, i) => i % 2 === 0)) art.ball(matte(second), x, y - 6, 1.8);
    art.dot(matte("#f8d040"), "-1,-7 0,-7", LIGHT);
    art.dot(matte("#f8d040"), "-1,-6 0,-6");
  },
};
/**
 * Leaves out "none", which bodies can still ask for through `GROWN`.
 */
export const TOP_NAMES = Object.keys(TOPS).slice(1);

/** Some bodies grow one top alone. */
const GROWN: Record<string, string> = { pod: "none", star: "stem", half: "leaf", crownfruit: "none", burr: "stem" };
/** How much lower or higher than a round one's the others' tops stand. */
const LOWER: Record<string, number> = {
  small: 2,
  grapes: -1,
  pepper: -1,
  pear: -1.5,
  gourd: -1,
  tall: -2,
  lobes: 1,
  heart: 1,
  cone: 1,
  scales: -1,
};

const berry: Recipe = (art, { main, second, body = "round", skin = "plain", top = "leaf" }) => {
  // The names are looked up without a check, so an unknown body or skin throws here.
  BODIES[body](art, glossy(main), SKINS[skin](glossy(second)), second);
  // The twin brings its own stalks, so it gets one leaf where they meet and no top.
  if (body === "twin") {
    art.leaf(LEAF, 1, -8, 7, 70);
    return;
  }
  // A top fixed in `GROWN` wins over the one asked for: a star always gets "stem". A body missing
  // from `LOWER` isn't moved up or down. The pepper's thick end is at x -3, so its top goes there
  // too.
  art.at({ x: body === "pepper" ? -3 : 0, y: LOWER[body] ?? 0 }, () => TOPS[GROWN[body] ?? top](art, second));
};

const burrnut: Recipe = (art, { main }) => {
  // The inner radius of 6.6 leaves room for the ball of 6.2 painted over it, so only the spikes
  // stick out.
  art.raised(glossy(main), moved(star(9, 10.4, 6.6, 10), 0, 1), 3);
  art.ball(glossy(main), 0, 1, 6.2, 6.2, { inlaid: true });
  art.raised(WOOD, mirrored("~0,-7.6 ~4,-6.4 5.6,-3 2.4,-4.4 0,-2.4"), 3);
  art.tube(BARK, "0,-7 1,-10", 0.9);
  art.glint(-4, -1);
  art.tone("3,3 0,5 -3,4", SHADOW);
};

export const FRUIT = { berry, burrnut };
