/** Animals on four legs. */
import type { KitKey } from "../../../src/data/creatures/kits";
import { BOTH, type Making } from "../look";
import { Ink } from "../render/model";
import type { Vec } from "../render/space";
import { beard, sideEars, tusks, whiskerCheeks, whiskers } from "./extras";
import type { Recipe } from "./recipe";

/**
 * The fourth number of a tube point is its thickness, so a hump starts broad inside the back and
 * narrows towards 1.3 times the body's height.
 */
const humps = ({ model: m }: Making, [wide, long, high]: Vec): void => {
  for (const along of [0.35, -0.45])
    m.tube(Ink.accent, [
      [0, along * long, high * 0.6, wide * 0.52],
      [0, along * long, high * 1.3, wide * 0.3],
    ]);
};

/** Long hair that hides the legs. */
const curtain = ({ model: m }: Making, [wide, long, high]: Vec): void => {
  for (const side of BOTH) {
    for (let lock = 0; lock < 4; lock++) {
      // The locks hang at 0.66, 0.22, -0.22 and -0.66 of the length, balanced about the middle.
      // Another number of locks needs both figures changed to keep that balance.
      const y = long * (0.66 - lock * 0.44);
      m.tube(lock % 2 ? Ink.main : Ink.mark, [
        [side * wide * 0.8, y, high * 0.2, wide * 0.32],
        [side * wide * 1.02, y, -high * 1.15, wide * 0.24],
      ]);
    }
  }
};

const armour = ({ model: m }: Making, [wide, long, high]: Vec): void => {
  m.ball(Ink.accent, [0, -long * 0.08, high * 0.25], [wide * 1.08, long * 0.96, high * 0.86], {
    // A 0 leaves the underside open, and undefined keeps the ball's own ink. The 5 keeps the sum
    // positive, because % keeps the sign of its left side: y = -0.5 gives 3.9 and a rest of 0.9,
    // so no band. Without the 5 the rest would be -0.1, which counts as dark.
    pattern: (_x, y, z) => (z < 0.05 ? 0 : (y * 2.2 + 5) % 1 < 0.22 ? Ink.dark : undefined),
  });
};

/**
 * The table calls spines and reads shellPlates while the module loads, although both stand below
 * it. That works because function declarations are hoisted; as const arrows they would throw here.
 */
export const BEASTS = {
  fox: { head: "fox", wears: { ears: "point", tail: "brush", face: "mask", neck: "bib" } },
  hound: { head: "hound", wears: { ears: "flop", tail: "thin" } },
  wolf: { head: "wolf", neck: 0.86, wears: { ears: "point", tail: "brush", face: "mask" }, last: { neck: "mane" } },
  cat: { head: "cat", wears: { ears: "point", tail: "thin" } },
  lynx: { head: "cat", wears: { ears: "tuft", tail: "stub" }, onHead: whiskerCheeks },
  panther: { head: "cat", length: 1.15, legs: 0.85, neck: 0.8, wears: { ears: "round", tail: "thin" } },
  stoat: { head: "round", headSize: 0.9, length: 1.4, girth: 0.82, legs: 0.6, wears: { ears: "round", tail: "tuft" } },
  hyena: {
    head: "hound",
    neck: 1.1,
    girth: 0.95,
    wears: { ears: "round", crest: "mohawk", tail: "tuft", coat: "spots" },
    mouth: "grin",
  },
  fawn: { head: "deer", legs: 1.25, neck: 1.12, girth: 0.88, wears: { tail: "stub", coat: "spots" }, onHead: sideEars },
  gazelle: {
    head: "deer",
    legs: 1.35,
    neck: 1.15,
    girth: 0.85,
    wears: { horns: "swept", tail: "tuft", coat: "saddle" },
    onHead: sideEars,
  },
  lamb: { head: "lamb", headSize: 0.96, darkLegs: true, wears: { ears: "wool", back: "wool" } },
  goat: {
    head: "deer",
    wears: { horns: "swept", tail: "stub" },
    onHead(making, r) {
      sideEars(making, r);
      beard(making, r);
    },
  },
  pony: { head: "horse", legs: 1.2, neck: 1.15, wears: { ears: "point", crest: "mane", tail: "brush" } },
  llama: {
    head: "deer",
    headSize: 0.86,
    legs: 1.1,
    neck: 1.5,
    wears: { ears: "point", tail: "stub", back: "wool" },
    eyes: "sleepy",
  },
  camel: {
    head: "horse",
    headSize: 0.9,
    legs: 1.25,
    neck: 1.2,
    wears: { tail: "tuft" },
    onHead: sideEars,
    onBody: humps,
  },
  tapir: { head: "tapir", girth: 1.1, legs: 0.9, neck: 0.8, wears: { ears: "round", tail: "stub", coat: "saddle" } },
  okapi: {
    head: "deer",
    legs: 1.2,
    neck: 1.35,
    wears: { horns: "nubs", tail: "tuft", coat: "stripes" },
    onHead: sideEars,
  },
  newt: { head: "newt", legs: 0.7, neck: 0.72, wears: { tail: "thick" } },
  axolotl: {
    head: "newt",
    legs: 0.6,
    neck: 0.7,
    wears: { tail: "fin" },
    onHead({ model: m, pose }, r) {
      // Sway is added to the second point only, so the tips move while the roots stay fixed to the
      // head.
      const sway = Math.sin(pose.drift) * 0.3;
      for (const side of BOTH) {
        for (const up of [0.62, 0.18, -0.26])
          m.tube(
            Ink.accent,
            [
              [side * r * 0.95, -r * 0.2, r * up * 0.7, r * 0.17],
              [side * r * 1.75, -r * 0.35, r * up * 1.5 + sway, r * 0.15],
            ],
            { thin: true },
          );
      }
    },
  },
  gecko: { head: "gecko", legs: 0.62, neck: 0.66, length: 1.1, wears: { tail: "thick" }, eyes: "bright" },
  basilisk: { head: "lizard", legs: 1.25, wears: { tail: "thin", back: "sail" } },
  longneck: { head: "lizard", headSize: 0.78, girth: 1.15, legs: 1.1, neck: 1.75, wears: { tail: "thick" } },
  griffin: { head: "hawk", wears: { tail: "tuft" }, later: { neck: "ruff" }, last: { wings: "feather" } },
  kirin: {
    head: "deer",
    legs: 1.2,
    neck: 1.15,
    wears: { horns: "swept", tail: "brush", coat: "spots" },
    onHead(making, r) {
      sideEars(making, r);
      whiskers(making, r);
    },
    onBody({ model: m }, [wide, long, high]) {
      // Running over both sides and both ends gives one spot near each corner of the body, 1.6
      // times its height below the middle. The radii are fixed, so the spots do not grow with the
      // body.
      for (const side of BOTH)
        for (const end of BOTH) m.ball(Ink.pale, [side * wide * 0.75, end * long * 0.62, -high * 1.6], [1.9, 1.9, 1.1]);
    },
  },

  bear: { head: "bear", wears: { ears: "round", tail: "stub" } },
  badger: {
    head: "wolf",
    girth: 1.08,
    legs: 0.7,
    wears: { ears: "round", tail: "stub" },
    // The dark stripes cover |x| from 0.27 to 0.63 and are tested first, so they win over the pale
    // middle where the two overlap, between 0.27 and 0.3.
    faceMarks: (x, y, z) =>
      z > -0.35 && Math.abs(Math.abs(x) - 0.45) < 0.18
        ? Ink.dark
        : y > -0.3 && Math.abs(x) < 0.3
          ? Ink.pale
          : undefined,
  },
  boar: { head: "boar", wears: { ears: "point", crest: "mohawk", tail: "thin" } },
  tusker: {
    head: "trunk",
    wears: { ears: "flop", tail: "thin" },
    // Stage 0 is falsy, so the youngest form has no tusks; void drops the 0 that && would hand
    // back.
    onHead: (making, r) => void (making.look.stage && tusks(making, r)),
  },
  rhino: {
    head: "rhino",
    wears: { horns: "nose", ears: "round", tail: "stub" },
    // The armour comes from stage 1 on, while ankylo wears the same shape at any stage.
    onBody: (making, radii) => void (making.look.stage && armour(making, radii)),
  },
  hippo: { head: "hippo", girth: 1.06, legs: 0.8, wears: { ears: "round", tail: "stub" } },
  bison: {
    head: "rhino",
    wears: { horns: "pair", tail: "tuft" },
    onHead: (making, r) => beard(making, r, Ink.dark),
    onBody({ model: m }, [wide, long, high]) {
      m.ball(Ink.mark, [0, long * 0.4, high * 0.45], [wide * 0.92, long * 0.55, high * 0.85]);
    },
  },
  yak: { head: "bear", wears: { horns: "pair" }, onBody: curtain },
  capybara: {
    head: "horse",
    headSize: 1.06,
    legs: 0.75,
    wears: { ears: "round" },
    eyes: "sleepy",
    onHead({ model: m, look }, r) {
      // The ball on top of the head is left out as soon as the look has a crest trait.
      if (!look.traits.crest) m.ball(Ink.element, [0, 0, r * 1.14], r * 0.34);
    },
  },
  anteater: { head: "tube", legs: 0.9, wears: { ears: "round", tail: "brush", coat: "saddle" } },
  frillhorn: { head: "beaked", wears: { horns: "pair", neck: "frill", tail: "thick" } },
  ankylo: { head: "turtle", legs: 0.66, girth: 1.1, wears: { tail: "club" }, onBody: armour },
  crag: {
    head: "stone",
    wears: { back: "rocks" },
    marks: (x, y, z) => (z > 0.1 && Math.sin(x * 5 + 1) + Math.cos(y * 5) > 1 ? Ink.element : undefined),
  },
  komodo: { head: "snake", legs: 0.55, girth: 1.05, neck: 0.6, wears: { tail: "thick" } },
  nestcroc: {
    head: "croc",
    legs: 0.62,
    neck: 0.7,
    wears: { tail: "thick", back: "spikes" },
    onHead({ model: m }, r) {
      m.ball(Ink.accent, [0, -r * 0.1, r * 1.1], [r * 0.5, r * 0.46, r * 0.44]);
      // The ball above reaches forward to r * 0.36 (0.46 less 0.1), and the eyes sit at just that
      // depth. Moving or resizing it means moving them too, or they sink in or float.
      for (const side of BOTH) m.ball(Ink.dark, [side * r * 0.22, r * 0.36, r * 1.14], 0.6);
    },
  },

  turtle: { head: "turtle", marks: shellPlates, wears: { tail: "stub" } },
  terrapin: {
    head: "turtle",
    headSize: 0.92,
    neck: 1.15,
    // The pale stripe is tested before the plates, so it runs unbroken across their seams.
    marks: (x, y, z) => (z > 0.05 && Math.abs(x) < 0.16 ? Ink.pale : shellPlates(x, y, z)),
    wears: { tail: "thin" },
  },
  isleback: {
    head: "turtle",
    girth: 1.05,
    wears: { back: "moss" },
    onBody({ model: m }, [, , high]) {
      m.tube(Ink.dark, [
        [1, -1, high * 0.9, 0.9],
        [1.2, -1, high * 1.5, 0.8],
      ]);
      // The ball reaches down to high * 1.75 - 1.6, which covers the end of the trunk at high *
      // 1.5 as long as high stays below 6.4.
      m.ball(Ink.element, [1.2, -1, high * 1.75], [2.2, 2, 1.6]);
    },
  },
  armadillo: {
    head: "tube",
    headSize: 0.96,
    marks: (_x, y, z) => (z < 0 ? Ink.pale : (y * 2.4 + 5) % 1 < 0.24 ? Ink.dark : undefined),
    wears: { ears: "tall", tail: "thick" },
  },
  hedgehog: { head: "mouse", wears: { ears: "round" }, onBody: spines(2.9, Ink.accent) },
  porcupine: { head: "hound", wears: { ears: "round" }, onBody: spines(4.4, Ink.accent, true) },
  burr: { head: "round", onBody: spines(2.4, Ink.main) },
} satisfies Partial<Record<KitKey, Recipe>>;

function shellPlates(x: number, y: number, z: number): Ink | undefined {
  if (z < 0) return Ink.pale;
  const far = x * x + y * y;
  // The distance is left squared, so this ring lies between about 0.45 and 0.58 from the middle.
  // What is inside it stays one plain plate.
  const seam = far > 0.2 && far < 0.34;
  // Outside the ring the angle is scaled so that 60 degrees make one unit, which gives six spokes
  // of about 14 degrees. At 35 degrees the sum is 7.08, so the point is dark; at 0 degrees it is
  // 6.5, so it is not.
  return seam || (far >= 0.34 && ((Math.atan2(y, x) * 3) / Math.PI + 6.5) % 1 < 0.24) ? Ink.dark : undefined;
}

function spines(long: number, ink: Ink, tipped = false) {
  // Pairs of degrees: the turn around the body, with 0 at the front, and the rise above level.
  // Quills off the middle line come in mirrored pairs, so a change on one side needs its twin.
  const quills = [
    [0, 80],
    [-50, 50],
    [50, 50],
    [-90, 40],
    [90, 40],
    [-135, 45],
    [135, 45],
    [180, 40],
    [180, 75],
  ] as const;
  return ({ model: m, look }: Making, [wide, deep, high]: Vec): void => {
    // Quills grow with the stage: a length of 2.9 becomes 2.32, 2.9 and 3.48.
    const out = long * (0.8 + look.stage * 0.2);
    for (const [around, up] of quills) {
      const [a, e] = [(around * Math.PI) / 180, (up * Math.PI) / 180];
      // The shift of -0.25 combs the quills backwards. Even the one at the front, [0, 80], gets y
      // = 0.17 * 0.9 - 0.25, about -0.09, and so leans back a little.
      const [x, y, z] = [Math.sin(a) * Math.cos(e), Math.cos(a) * Math.cos(e) * 0.9 - 0.25, Math.sin(e)];
      // The roots lie inside the body at about three quarters of its radii, so no gap shows where
      // a quill comes out. The tips add the length to the radii, so quills stand out equally far
      // on thin and stout bodies.
      m.tube(
        ink,
        [
          [x * wide * 0.76, y * deep * 0.8, z * high * 0.75, wide * 0.36],
          [x * (wide + out), y * (deep + out) - 1, z * (high + out), 0.4],
        ],
        { banding: tipped ? (along) => (along > 0.55 ? Ink.pale : undefined) : undefined },
      );
    }
  };
}
