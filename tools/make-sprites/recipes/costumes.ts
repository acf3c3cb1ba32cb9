/**
 * What creatures dress up in. A costume lies over the creature's own recipe: its face, its ears and its size stay, so
 * that everybody still knows who is inside.
 */
import type { Traits } from "../../../src/data/creatures/kits";
import type { SeasonalLook } from "../../../src/sprites/skin-data";
import { BOTH, type Making } from "../look";
import { Ink, type Pattern } from "../render/model";
import type { Vec } from "../render/space";
import type { Star } from "./stars";

/**
 * A costume has the same shape as a star, so a change to Star changes what a costume may hold.
 */
export type Costume = Star;

const PLUM = "#4b3a78";
const PUMPKIN = "#f08a2c";
const LINEN = "#ece0c4";

/** Tall and a little crooked, with a buckle. */
function witchHat({ model: m, pose }: Making, r: number): void {
  // Sway goes into the last point only, so the tip flops with the tail while the cone stays seated
  // in the brim.
  const sway = pose.tail * 0.08 * r;
  m.part([0, 0, 0], { line: "soft", follow: m.group });
  // The brim is a ball pressed flat. The cone starts at r * 0.8, within the brim's thickness, so
  // the two join without a gap.
  m.ball(Ink.cloth, [0, -r * 0.12, r * 0.7], [r * 1.12, r * 1.06, r * 0.17], { bias: 0.4 });
  m.tube(
    Ink.cloth,
    [
      [0, -r * 0.14, r * 0.8, r * 0.6],
      [r * 0.04, -r * 0.18, r * 1.34, r * 0.38],
      [r * 0.46 + sway, -r * 0.2, r * 1.9, 0.7],
    ],
    { banding: (along) => (along < 0.2 ? Ink.accent : undefined), bias: 0.5 },
  );
  m.ball(Ink.core, [0, r * 0.52, r * 0.92], r * 0.15, { lit: 0.4, bias: 1 });
}

/** A sheet hangs in folds and ends in waves. */
const sheetHem: Pattern = (x, y, z) => (z < -0.62 + 0.14 * Math.sin(7 * Math.atan2(y, x)) ? 0 : undefined);

const underSheet = ({ model: m }: Making, [wide, deep, high]: Vec): void => {
  // The sheet is larger than the body in all three directions, so the body stays beneath it. The
  // hem cuts it off between -0.48 and -0.76 of its height, in seven waves.
  m.ball(Ink.horn, [0, 0, -high * 0.05], [wide * 1.32, deep * 1.42, high * 1.28], { pattern: sheetHem, bias: 0.6 });
};

/** Grooves from top to bottom. */
const ribs = (x: number, y: number): boolean => Math.abs(Math.sin(3.5 * Math.atan2(x, y))) < 0.26;

/** The face that somebody cut into it, on the belly. */
const carved = (x: number, y: number, z: number): boolean => {
  // The tests below look only at x and z, so without this line the face would appear on the back
  // as well.
  if (y < 0.3) return false;
  const eye = Math.abs(Math.abs(x) - 0.34) < 0.15 && z > 0.06 && z < 0.4;
  // Both edges are parabolas, so the corners of the mouth turn up: it spans -0.42 to -0.14 in the
  // middle, and about -0.34 to -0.08 at x = 0.4.
  const grin = Math.abs(x) < 0.5 && z < -0.14 + 0.35 * x * x && z > -0.42 + 0.5 * x * x;
  return eye || grin;
};

const pumpkinBelly = ({ model: m }: Making, [wide, deep, high]: Vec): void => {
  // The face is tested before the ribs, so no groove runs through the eyes or the grin. The 3.5 in
  // ribs gives seven grooves around, one of them at the very front.
  m.ball(Ink.horn, [0, deep * 0.2, -high * 0.22], [wide * 1.72, deep * 1.7, high * 1.02], {
    pattern: (x, y, z) => (carved(x, y, z) ? Ink.core : ribs(x, y) ? Ink.mark : undefined),
    bias: 0.8,
  });
};

/** The stalk with one curled leaf. */
function stalk({ model: m, pose }: Making, r: number, high: number): void {
  // The parameter high counts in head sizes, not in model units. Only the tip of the stalk sways.
  const sway = Math.sin(pose.drift) * 0.2;
  m.tube(
    Ink.accent,
    [
      [0, -r * 0.1, r * high, r * 0.24],
      [r * 0.08, -r * 0.12, r * (high + 0.32), r * 0.18],
      [r * 0.38 + sway, -r * 0.1, r * (high + 0.5), r * 0.15],
    ],
    { bias: 0.6 },
  );
  // The leaf starts just above the foot of the stalk, rises a little and then dips below its own
  // start, which makes the curl.
  m.tube(
    Ink.accent,
    [
      [-r * 0.1, 0, r * (high + 0.04), r * 0.16],
      [-r * 0.5, r * 0.15, r * (high + 0.12), r * 0.22],
      [-r * 0.85, r * 0.2, r * (high - 0.1), 0.4],
    ],
    { bias: 0.6 },
  );
}

/** The top that was cut off, worn as a cap. */
function pumpkinLid(making: Making, r: number): void {
  making.model.ball(Ink.horn, [0, -r * 0.1, r * 0.6], [r * 0.86, r * 0.84, r * 0.46], {
    pattern: (x, y, z) => (z < -0.1 ? 0 : ribs(x, y) ? Ink.mark : undefined),
    bias: 0.4,
  });
  // The lid's top lies at r * 1.06 (0.6 + 0.46), so a stalk that starts at 0.98 is rooted inside
  // it.
  stalk(making, r, 0.98);
}

const isWound = (x: number, y: number, z: number): boolean => {
  // The x term makes the bandages slope, and the 0.4 sets the windings on the back off from those
  // in front.
  const turn = z * 2.1 + x * 0.5 + (y < 0 ? 0.4 : 0);
  // Adding 1 and taking the rest again brings negative turns into 0 to 1: -0.3 becomes 0.7.
  // Without it everything below zero would count as wound.
  return ((turn % 1) + 1) % 1 < 0.36;
};
/** Bandages all round, and a gap between two heights to look out of. */
const wrappedFace =
  (low: number, high: number): Pattern =>
  (x, y, z) => {
    const across = z - 0.12 * x;
    // The gap is tested first, so no bandage crosses it, and only on the front. It slopes with x
    // as the windings do, though less.
    if (y > 0.1 && across > low && across < high) return Ink.horn;
    return isWound(x, y, z) ? Ink.mark : Ink.cloth;
  };
/**
 * This gives an ink at every point, so nothing of the creature's own markings is kept where it is
 * used.
 */
const wrappedBody: Pattern = (x, y, z) => (isWound(x, y, z) ? Ink.mark : Ink.cloth);

/** One end always comes loose. */
function looseEnd({ model: m, pose }: Making, r: number): void {
  // The wave has opposite signs at the second and third points, so the strip ripples while its
  // root stays on the head.
  const wave = Math.sin(pose.drift) * r * 0.16;
  m.tube(
    Ink.cloth,
    [
      [r * 0.72, -r * 0.5, r * 0.3, r * 0.17],
      [r * 1.15, -r * 0.85, r * 0.1 + wave, r * 0.2],
      [r * 1.5, -r * 1.1, -r * 0.35 - wave, r * 0.16],
    ],
    { thin: true },
  );
}

/** Tied on top, where others have hair. */
function knot({ model: m, pose }: Making, r: number): void {
  const sway = Math.sin(pose.drift) * r * 0.1;
  m.ball(Ink.cloth, [0, -r * 0.1, r * 0.92], r * 0.24);
  // The ends sway to the same side, and the one at positive x stands higher, so the knot looks
  // tied by hand.
  for (const side of BOTH)
    m.tube(Ink.cloth, [
      [side * r * 0.1, -r * 0.1, r * 0.98, r * 0.16],
      [side * r * 0.5 + sway, -r * 0.15, r * (side > 0 ? 1.62 : 1.4), r * 0.2],
    ]);
}

/**
 * The same ink as in underSheet, so face and body look like one cloth.
 */
const SHEET: Pattern = () => Ink.horn;
const GHOST_INKS = { horn: "#f3f1fb", cloth: PLUM, accent: PUMPKIN, core: "#ffe070" };
const PUMPKIN_INKS = { horn: PUMPKIN, mark: "#c8601c", accent: "#5c9c3c", core: "#ffe46a" };
/**
 * There is no horn here. The momia looks add their own, because wrappedFace paints the gap with
 * it.
 */
const MUMMY_INKS = { cloth: LINEN, mark: "#a8906c", main: LINEN, dark: "#cdbf9f" };

const TEAL = "#2cb0a4";
const VIOLET = "#7a4cc4";

/**
 * The record type demands a costume for every seasonal look. The names also become part of the
 * keys in COSTUMES, such as 0025kmomia, so renaming one changes its key.
 */
const ZAPPET: Record<SeasonalLook, Costume> = {
  fantasma: { inks: GHOST_INKS, faceMarks: SHEET, onHead: witchHat, onBody: underSheet },
  calabaza: { inks: PUMPKIN_INKS, onHead: pumpkinLid, onBody: pumpkinBelly },
  momia: {
    inks: { ...MUMMY_INKS, horn: TEAL },
    faceMarks: wrappedFace(-0.4, 0.36),
    marks: wrappedBody,
    onHead: looseEnd,
  },
  bruja: {
    colours: ["indigo", "cream", "orange"],
    inks: { cloth: "#37305a", accent: PUMPKIN, core: "#ffe070" },
    onHead: witchHat,
  },
};

/** It is all head, and brings a hat and a cape of its own. */
const bare: Traits = { crest: undefined, neck: undefined };

/**
 * None of these has an onBody. The traits set to undefined name what to take off, which is not the
 * same as leaving the key out.
 */
const MIASMAGO: Record<SeasonalLook, Costume> = {
  fantasma: { traits: bare, inks: { ...GHOST_INKS, main: "#f3f1fb" }, onHead: witchHat },
  calabaza: {
    traits: bare,
    inks: { ...PUMPKIN_INKS, main: PUMPKIN, pale: "#5c9c3c" },
    // In front the grooves stop within 0.3 of the middle height, which leaves a smooth band for
    // the face.
    faceMarks: (x, y, z) => (ribs(x, y) && !(y > 0 && Math.abs(z) < 0.3) ? Ink.mark : undefined),
    onHead: (making, r) => stalk(making, r, 0.84),
  },
  momia: {
    traits: bare,
    inks: { ...MUMMY_INKS, horn: VIOLET, pale: LINEN },
    faceMarks: wrappedFace(-0.24, 0.6),
    onHead(making, r) {
      looseEnd(making, r);
      knot(making, r);
    },
  },
  bruja: {
    traits: { crest: undefined, neck: "cape" },
    colours: ["lime", "orange", "ink"],
    inks: { cloth: PLUM, accent: PUMPKIN, core: "#ffe070" },
    onHead: witchHat,
  },
};

/** A hood of feathers with the beak as its visor; the face looks out below. */
function ravenHood({ model: m, pose }: Making, r: number): void {
  m.ball(Ink.cloth, [0, -r * 0.1, r * 0.12], [r * 1.16, r * 1.08, r * 1.06], {
    pattern: (x, y, z) => {
      // The opening is arched: its upper edge lies at 0.3 in the middle and drops to 0.21 at x =
      // 0.6.
      if (y > 0.3 && z < 0.3 - 0.25 * x * x && Math.abs(x) < 0.8) return 0;
      return z < 0.1 && Math.sin(9 * Math.atan2(x, y)) > 0.55 ? Ink.mark : undefined;
    },
    bias: 0.3,
  });
  // The hood is drawn before this call, the beak, eyes and quills after it, so the order decides
  // which shapes come under the hard line.
  m.part([0, 0, 0], { line: "hard", follow: m.group });
  m.tube(
    Ink.horn,
    [
      [0, r * 0.6, r * 0.78, r * 0.34],
      [0, r * 1.12, r * 0.78, r * 0.24],
      [0, r * 1.5, r * 0.56, 0.5],
    ],
    { bias: 0.8 },
  );
  for (const side of BOTH) m.ball(Ink.accent, [side * r * 0.52, r * 0.62, r * 0.78], r * 0.17, { lit: 0.5, bias: 1.5 });
  const ruffled = Math.sin(pose.drift) * 0.08;
  for (const [x, back, up] of [
    [0, 0.1, 1.62],
    [-0.34, 0.35, 1.46],
    [0.34, 0.35, 1.46],
  ])
    m.tube(Ink.mark, [
      [x * r * 0.5, -r * 0.1, r * 0.98, r * 0.22],
      [x * r, -r * (back + 0.3), r * (up + ruffled), 0.45],
    ]);
}

/** Sleeves that are wings, and a tail of three feathers. */
function ravenCloak({ model: m, pose }: Making, [wide, deep, high]: Vec): void {
  // Spread is added to the middle and the tip of a sleeve feather but not to its root, so raised
  // arms lift the wing from the shoulder.
  const spread = pose.arms * 1.6 + Math.sin(pose.drift) * 0.25;
  m.ball(Ink.cloth, [0, -deep * 0.2, high * 0.1], [wide * 1.2, deep * 1.15, high * 1.1], {
    // The first test opens the cloak in front, the second cuts notches into its hem.
    pattern: (x, y, z) => (y > 0.35 && Math.abs(x) < 0.42 ? 0 : z < -0.55 && Math.sin(16 * x) > 0.4 ? 0 : undefined),
    bias: 0.3,
  });
  for (const side of BOTH) {
    for (let feather = 0; feather < 4; feather++) {
      // Later feathers reach further out, 1.5 to 2.46 widths at the middle point, while their tips
      // hang less low, from -1.14 up to -0.3 of the height. Together they form a slanting wing
      // edge.
      const out = 1.5 + 0.32 * feather;
      m.tube(feather % 2 ? Ink.mark : Ink.cloth, [
        [side * wide * 0.85, -deep * 0.2, high * (0.7 - 0.15 * feather), wide * 0.34],
        [side * wide * out, -deep * 0.35, high * (0.25 - 0.32 * feather) + spread, wide * 0.26],
        [side * wide * (out + 0.2), -deep * 0.4, -high * (0.3 + 0.28 * (3 - feather)) + spread, 0.5],
      ]);
    }
  }
  // The middle feather has aside 0, which is falsy, and so gets the lighter mark ink.
  for (const aside of [-0.5, 0, 0.5])
    m.tube(aside ? Ink.cloth : Ink.mark, [
      [aside * wide * 0.6, -deep * 0.8, -high * 0.3, wide * 0.3],
      [aside * wide * 1.5 + pose.tail * 0.4, -deep * 2.1, -high * 0.8, 0.6],
    ]);
}

const RAVEN: Costume = {
  traits: { crest: undefined, neck: undefined, face: undefined },
  eyes: "fierce",
  attack: "bite",
  inks: { cloth: "#34304e", mark: "#5a5e94", horn: "#e6b23c", accent: "#d8324a" },
  onHead: ravenHood,
  onBody: ravenCloak,
};

/** By the form that wears it. */
export const COSTUMES: Partial<Record<string, Costume>> = {
  "0122cv": RAVEN,
  ...Object.fromEntries(Object.entries(ZAPPET).map(([look, costume]) => [`0025k${look}`, costume])),
  ...Object.fromEntries(Object.entries(MIASMAGO).map(([look, costume]) => [`0094k${look}`, costume])),
};
