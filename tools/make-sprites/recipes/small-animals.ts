/** Animals that stand upright, hang from long arms, hop or lie on flippers. */
import type { KitKey } from "../../../src/data/creatures/kits";
import { BOTH, type Making } from "../look";
import { Ink } from "../render/model";
import type { Vec } from "../render/space";
import { beard, sideEars, whiskerCheeks } from "./extras";
import type { Recipe } from "./recipe";

/** Overlapping scales, row by row. */
const scales = (_x: number, y: number, z: number): Ink | undefined =>
  y > 0.3 ? undefined : (z * 2.4 + 5) % 1 < 0.24 ? Ink.dark : undefined;

/**
 * Eight locks hang from the waist, leaning outwards and thinning to a fixed 0.6 at the tip. The
 * 0.3 turns the whole ring by about 17 degrees, so that no lock hangs exactly in the middle of the
 * front.
 */
const shag = ({ model: m }: Making, [wide, deep, high]: Vec): void => {
  for (let lock = 0; lock < 8; lock++) {
    const a = (lock / 8) * 2 * Math.PI + 0.3;
    const [x, y] = [Math.cos(a), Math.sin(a)];
    m.tube(Ink.main, [
      [x * wide * 0.8, y * deep * 0.8, -high * 0.1, wide * 0.34],
      [x * wide * 1.18, y * deep * 1.15, -high * 0.85, 0.6],
    ]);
  }
};

/**
 * `wears` lists what the kit brings along, but hooks ask `look.traits` what the creature really
 * has, because the two can differ. Several hooks below draw their own ears or hair only if that
 * trait is empty.
 */
export const SMALL_ANIMALS = {
  mouse: { head: "mouse", wears: { ears: "round", tail: "thin" }, ears: bigRoundEars },
  squirrel: { head: "mouse", wears: { ears: "tuft" }, onBody: overheadTail },
  otter: { head: "bear", girth: 0.9, length: 1.15, wears: { ears: "round", tail: "thick", neck: "bib" } },
  beaver: {
    head: "bear",
    girth: 1.1,
    wears: { ears: "round" },
    onHead: frontTeeth,
    // A flat paddle behind the body. The added 1.6 is larger than the swing of 0.8, so its centre
    // moves between 0.8 and 2.4 and stays on one side instead of crossing behind the body.
    onBody: ({ model: m, pose }, [, deep, high]) =>
      void m.ball(Ink.dark, [Math.sin(pose.tail) * 0.8 + 1.6, -deep * 1.6, -high * 0.55], [2.1, 3.4, 0.9], {
        pitch: -14,
      }),
  },
  mole: { head: "mole", girth: 1.12, legs: 0.7, wears: { hands: "claws", tail: "stub" }, eyes: "sleepy" },
  meerkat: { head: "mouse", girth: 0.84, length: 1.2, wears: { ears: "round", tail: "thin", face: "bandit" } },
  raccoon: { head: "fox", wears: { ears: "round", tail: "ringed", face: "bandit" } },
  koala: {
    head: "koala",
    wears: { ears: "round" },
    onHead: ({ model: m }, r) => {
      for (const side of BOTH) m.ball(Ink.pale, [side * r * 1.08, r * 0.02, r * 0.42], [r * 0.34, r * 0.3, r * 0.42]);
    },
  },
  panda: {
    head: "bear",
    girth: 1.14,
    legs: 0.7,
    darkLegs: true,
    wears: { ears: "round", tail: "stub", face: "patch" },
  },
  platypus: {
    head: "bill",
    girth: 1.05,
    legs: 0.75,
    // As with the beaver, the offset exceeds the swing: the centre stays between 0.6 and 2.2 to
    // one side.
    onBody: ({ model: m, pose }, [, deep, high]) =>
      void m.ball(Ink.dark, [Math.sin(pose.tail) * 0.8 + 1.4, -deep * 1.6, -high * 0.5], [1.9, 3.2, 0.9], {
        pitch: -14,
      }),
  },
  pangolin: {
    head: "tube",
    headSize: 0.95,
    marks: scales,
    // Covers the crown and the back of the head, and leaves the front and everything below the
    // middle unmarked.
    faceMarks: (_x, y, z) => (y < 0.3 && z > 0 ? Ink.mark : undefined),
    wears: { tail: "thick" },
  },
  imp: { head: "wide", wears: { horns: "pair", ears: "point", tail: "fork" }, mouth: "fangs" },
  saurian: { head: "lizard", wears: { tail: "thick" } },
  snapjaw: { head: "croc", wears: { tail: "thick" }, later: { back: "spikes" } },
  kobold: {
    head: "mouse",
    wears: { tail: "thin" },
    onHead: ({ model: m, look }, r) => {
      m.tube(Ink.main, [
        [0, r * 0.9, -r * 0.2, r * 0.24],
        [0, r * 1.5, -r * 0.44, r * 0.17],
      ]);
      // Ears of its own, widening outwards, for a creature without an ears trait. Drawn
      // regardless, they would sit beside the ones that the trait brings.
      if (!look.traits.ears)
        for (const side of BOTH)
          m.tube(Ink.main, [
            [side * r * 0.8, 0, r * 0.1, r * 0.24],
            [side * r * 1.6, -r * 0.2, r * 0.34, r * 0.34],
          ]);
    },
  },
  troll: {
    head: "wide",
    girth: 1.12,
    wears: { hands: "fists" },
    mouth: "grin",
    onHead: ({ model: m, look }, r) => {
      m.ball(Ink.accent, [0, r * 0.98, -r * 0.2], [r * 0.3, r * 0.3, r * 0.26]);
      // Hair gives way to any crest. The three tufts fan out because the tip multiplies x by 1.5:
      // a root at -0.5 `r` ends at -0.75 `r`, while the middle one goes straight up.
      if (!look.traits.crest)
        for (const x of [-0.5, 0, 0.5])
          m.tube(Ink.element, [
            [x * r, 0, r * 0.75, r * 0.32],
            [x * r * 1.5, -r * 0.2, r * 1.25, 0.6],
          ]);
    },
  },
  faun: {
    head: "deer",
    darkLegs: true,
    wears: { horns: "nubs", tail: "stub" },
    onHead: (making, r) => {
      sideEars(making, r);
      // The curls keep clear of a crest, just like the troll's hair; the ears at the sides are
      // drawn either way.
      if (!making.look.traits.crest)
        for (const [x, z] of [
          [-0.42, 0.82],
          [0, 0.98],
          [0.42, 0.82],
        ])
          making.model.ball(Ink.dark, [x * r, 0, z * r], r * 0.34);
    },
  },
  zapkin: {
    head: "round",
    headSize: 1.06,
    neck: 0.94,
    ears: beadedEars,
    onBody: ({ model: m, pose }, [, deep, high]) => {
      // Runs from 0.7 to 3.7, so the tail stays on one side. The middle bead takes half of it and
      // the root none, which bends the tail instead of shifting it whole.
      const sway = Math.sin(pose.tail) * 1.5 + 2.2;
      m.tube(Ink.main, [
        [0, -deep * 0.7, -high * 0.4, 0.95],
        [sway * 0.5, -deep * 1.5, -high * 0.2, 0.85],
        [sway, -deep * 1.7, high * 0.5, 0.85],
      ]);
      m.ball(Ink.element, [sway, -deep * 1.7, high * 0.72], 1.5, { lit: 0.3 });
    },
  },
  foxglove: {
    head: "mouse",
    wears: { ears: "round" },
    // A flowering stalk grown from the tail, taller with each stage. The stage has to be 0, 1 or
    // 2: another index would read undefined from these lists and turn every coordinate made from
    // it into NaN.
    onBody: ({ model: m, look, pose }, [, deep, high]) => {
      const tall = [13, 16, 20][look.stage];
      // Negative throughout, so the stalk stands on the side opposite to the beaver's and
      // platypus's tails, and further out at later stages.
      const sway = Math.sin(pose.tail) * 0.8 - [7.5, 8.5, 9.5][look.stage];
      m.tube(Ink.main, [
        [0, -deep * 0.7, -high * 0.4, 1],
        [sway, -deep * 1.4, 0, 0.95],
        [sway, -deep * 1.5, tall * 0.75, 0.7],
      ]);
      // Three, four or five bells, from the top down, on alternating sides and each wider than the
      // one above. At stage 0 they start at heights 10.14, 7.34 and 4.54. The stalk gains height
      // along with the number of bells, so the lowest one starts between 4 and 4.6 at every stage.
      for (let bell = 0; bell < 3 + look.stage; bell++) {
        const up = tall * 0.78 - bell * 2.8;
        const side = bell % 2 ? 1 : -1;
        const [wide, x, z] = [1.3 + bell * 0.2, sway + side * 2, up - 0.9];
        m.tube(Ink.accent, [
          [sway, -deep * 1.5, up + 0.7, 0.8],
          [x, -deep * 1.4, z, wide],
        ]);
        m.ball(Ink.core, [x + side * 0.5, -deep * 1.4, z - wide * 0.6], 0.85, { bias: 2.5 });
      }
      m.ball(Ink.element, [sway, -deep * 1.5, tall * 0.84], 0.95);
    },
  },

  monkey: { head: "monkey", wears: { ears: "round", tail: "curl", face: "pale" } },
  gorilla: { head: "monkey", headSize: 0.94, girth: 1.1, wears: { face: "pale" }, neck: 0.9 },
  lemur: {
    head: "fox",
    headSize: 1.02,
    girth: 0.88,
    wears: { ears: "round", tail: "ringed", face: "patch" },
    eyes: "bright",
  },
  sloth: {
    head: "round",
    wears: { hands: "claws", face: "tears" },
    eyes: "sleepy",
    // A cap slightly larger than the head in width and depth. Its pattern splits it at z 0.05.
    onHead: ({ model: m }, r) =>
      void m.ball(Ink.dark, [0, -r * 0.05, r * 0.3], [r * 1.07, r * 1.02, r * 0.74], {
        pattern: (_x, _y, z) => (z > 0.05 ? undefined : 0),
      }),
  },
  baboon: { head: "baboon", wears: { tail: "thin" }, onHead: whiskerCheeks },
  yeti: { head: "monkey", girth: 1.08, wears: { face: "pale" }, onBody: shag },

  rabbit: { head: "mouse", wears: { ears: "tall", tail: "stub" } },
  jerboa: { head: "mouse", girth: 0.82, legs: 3, wears: { ears: "bat", tail: "tuft" } },
  roo: {
    head: "deer",
    wears: { ears: "point", tail: "thick" },
    // The pouch reaches 0.62 + 0.5 = 1.12 of `deep`, so it stands out a little from the belly.
    onBody: ({ model: m }, [wide, deep, high]) =>
      void m.ball(Ink.accent, [0, deep * 0.62, -high * 0.35], [wide * 0.56, deep * 0.5, high * 0.42]),
  },
  frog: { head: "frog", mouth: "grin" },
  toad: { head: "frog", girth: 1.14, headSize: 1.05, wears: { coat: "spots" }, mouth: "grin", eyes: "sleepy" },
  cricket: {
    head: "round",
    girth: 0.86,
    wears: { ears: "feelers" },
    onBody: ({ model: m }, [wide, deep, high]) => {
      // Folded wings: they start high near the middle and run down and back, ending well behind
      // the body.
      for (const side of BOTH)
        m.tube(Ink.cloth, [
          [side * wide * 0.4, 0, high * 0.6, wide * 0.42],
          [side * wide * 0.6, -deep * 1.7, -high * 0.1, wide * 0.3],
        ]);
    },
  },

  seal: { head: "bear" },
  walrus: {
    head: "rhino",
    girth: 1.08,
    onHead: (making, r) => {
      tuskDown(making, r);
      beard(making, r);
    },
  },
  manatee: { head: "rhino", girth: 1.1, eyes: "sleepy" },
} satisfies Partial<Record<KitKey, Recipe>>;

function bigRoundEars({ model: m, look }: Making, r: number): void {
  // Draws nothing when the creature's traits hold other ears than round ones, or none, even though
  // the kit lists round ones.
  if (look.traits.ears !== "round") return;
  for (const side of BOTH) {
    m.ball(Ink.main, [side * r * 1.0, -r * 0.1, r * 0.74], [r * 0.62, r * 0.36, r * 0.62]);
    // The inner ear has to come further forward than the outer one to be seen: its front is at
    // 0.36 `r`, the outer one's at 0.26 `r`.
    m.ball(Ink.accent, [side * r * 1.06, r * 0.18, r * 0.8], [r * 0.42, r * 0.18, r * 0.42], { bias: 0.6 });
  }
}

function frontTeeth({ model: m }: Making, r: number): void {
  m.solid(Ink.pale, "box", [0, r * 0.95, -r * 0.78], [r * 0.2, r * 0.12, r * 0.16], { lit: 0.4 });
}

/** A tail that curls up behind the back and over the head. */
function overheadTail({ model: m, pose }: Making, [, deep, high]: Vec): void {
  // Each bead takes a larger or equal share of the sway, from none at the root to double at the
  // tip, so the root stays on the body while the end swings most.
  const sway = Math.sin(pose.tail) * 0.8;
  m.tube(
    Ink.main,
    [
      [0, -deep * 0.8, -high * 0.5, 1.4],
      [sway, -deep * 1.9, 0, 2.5],
      [sway, -deep * 2.1, high * 1.2, 3],
      [sway * 1.5, -deep * 1.5, high * 2.2, 2.6],
      [sway * 2, -deep * 0.6, high * 2.5, 1.3],
    ],
    { banding: (along) => (along > 0.72 ? Ink.pale : undefined) },
  );
}

/** Long soft ears that end in beads of glass. When it exerts itself, a spark leaps from one to the other. */
function beadedEars({ model: m, look, pose }: Making, r: number): void {
  const long = 1 + look.stage * 0.12;
  // Not multiplied by `side`, so both ears lean the same way rather than opening and closing.
  const sway = pose.tail * 0.07 * r;
  for (const side of BOTH) {
    m.tube(Ink.main, [
      [side * r * 0.46, -r * 0.06, r * 0.62, r * 0.3],
      [side * r * 0.86, -r * 0.12, r * 1.18 * long, r * 0.28],
      [side * r * 1.24 + sway, -r * 0.05, r * 1.46 * long, r * 0.18],
    ]);
    m.tube(Ink.pale, [
      [side * r * 0.58, r * 0.2, r * 0.86, r * 0.13],
      [side * r * 0.86, r * 0.1, r * 1.16 * long, r * 0.14],
    ]);
    // Uses the same `sway` and `long` as the last bead of the ear, which keeps the glass on its
    // tip at every stage.
    m.ball(Ink.element, [side * r * 1.36 + sway, 0, r * 1.62 * long], r * 0.3, { lit: 0.3 });
  }
  // All three must hold to leave the spark out: mouth nearly shut, arms nearly still, and no
  // blink. A mouth at 0.3 is enough to set it off, and so is an arm value of -0.25.
  if (pose.mouth < 0.3 && Math.abs(pose.arms) < 0.25 && pose.mood !== "blink") return;
  const up = r * 1.7 * long;
  // Swaps peaks and dips each time the sine changes sign, three full rounds for one round of
  // drift, which makes the spark flicker.
  const leap = Math.sin(pose.drift * 3) < 0 ? -1.7 : 1.7;
  // The two ends stay level, just above the glass beads, and the four points between them
  // alternate. With `leap` at 1.7 they lie 2.7 above, 0.7 below, 2.7 above and 0.7 below. The
  // return type is spelt out because the array would otherwise be read as `number[]` and not as
  // beads of four.
  const zigzag = [-1.05, -0.55, -0.1, 0.35, 0.7, 1.05].map((at, i): [number, number, number, number] => {
    const inside = i > 0 && i < 5;
    return [at * r, 0, up + (inside ? (i % 2 ? leap : -leap) + 1 : 0), 0.45];
  });
  m.tube(Ink.element, zigzag, { lit: 1, thin: true });
}

function tuskDown({ model: m }: Making, r: number): void {
  for (const side of BOTH)
    m.tube(Ink.horn, [
      [side * r * 0.34, r * 1.05, -r * 0.6, r * 0.17],
      [side * r * 0.4, r * 1.15, -r * 1.45, 0.5],
    ]);
}
