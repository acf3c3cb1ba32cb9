/** Snakes, fish, and whatever else has no legs to speak of. */
import type { KitKey } from "../../../src/data/creatures/kits";
import { BOTH, type Making } from "../look";
import { Ink } from "../render/model";
import type { Vec } from "../render/space";
import { whiskers } from "./extras";
import type { Recipe } from "./recipe";

/**
 * Makes an `onBody` hook. It is called while the table below is being built, so it has to be
 * defined above it. The first tube climbs to a peak and falls towards the tail, and the second
 * closes the gap beneath. With `tall` at 0.3 the first passes through 0.8, 1.2 and 0.94 of `high`
 * and the second ends at 0.96, so the two meet at the rear.
 */
const topFin =
  (tall: number, ink: Ink = Ink.cloth) =>
  ({ model: m }: Making, [, long, high]: Vec): void => {
    m.tube(ink, [
      [0, long * 0.3, high * 0.8, high * 0.26],
      [0, -long * 0.3, high * (0.9 + tall), high * 0.2],
      [0, -long * 0.75, high * (0.7 + tall * 0.8), 0.55],
    ]);
    m.tube(ink, [
      [0, -long * 0.25, high * 0.8, high * 0.3],
      [0, -long * 0.75, high * (0.75 + tall * 0.7), 0.55],
    ]);
  };
/**
 * Places grow with `r` but thickness does not: a larger head gets longer teeth, set further apart,
 * that stay just as thin.
 */
const needleTeeth = ({ model: m }: Making, r: number): void => {
  for (const x of [-0.42, -0.14, 0.14, 0.42])
    m.tube(Ink.horn, [
      [x * r, r * 0.92, -r * 0.34, 0.6],
      [x * r, r * 0.98, -r * 0.66, 0.35],
    ]);
};
/**
 * Fits both `marks` and `faceMarks`, so a fish that uses it for both changes ink at the same
 * height on body and face.
 */
const belly = (_x: number, _y: number, z: number): Ink | undefined => (z < -0.2 ? Ink.pale : undefined);
/**
 * A ball pressed flat from front to back and set behind the head. The pale patch needs `y > 0`, so
 * it shows on the front alone, while the accent edge goes round both sides: x 0, z 0.9 lies
 * outside the patch and, being beyond 0.86, gets the edge.
 */
const hoodOf = ({ model: m }: Making, r: number): void => {
  m.ball(Ink.main, [0, -r * 0.5, -r * 0.5], [r * 1.5, r * 0.34, r * 1.3], {
    pattern: (x, y, z) =>
      y > 0 && x * x * 1.2 + (z + 0.2) ** 2 < 0.42 ? Ink.pale : Math.hypot(x, z) > 0.86 ? Ink.accent : undefined,
  });
};

/**
 * `satisfies` checks each key and recipe but keeps the exact keys in the type, and `Partial` lets
 * other kits be absent. Hooks declared with `function` may stand below the table; those held in a
 * `const` must come before it.
 */
export const SEA_LIFE = {
  snake: { head: "snake", wears: { coat: "stripes" }, onHead: tongue },
  cobra: { head: "snake", onHead: hoodOf },
  rattler: { head: "snake", headSize: 1.06, wears: { coat: "bands", tail: "club" } },
  eel: {
    head: "newt",
    headSize: 0.94,
    girth: 0.92,
    wears: { ears: "fin" },
    // Four spines one above the other along the back, each pointing backwards and one unit up.
    onBody: ({ model: m }, [, deep, high]) => {
      for (const z of [-0.7, 0, 0.7, 1.4])
        m.tube(Ink.cloth, [
          [0, -deep * 0.6, z * high, 1],
          [0, -deep * 1.7, z * high + 1, 0.6],
        ]);
    },
  },
  seadrake: { head: "horse", headSize: 0.95, wears: { ears: "fin", back: "fin" }, onHead: whiskers },
  seahorse: {
    head: "seahorse",
    wears: { horns: "crown" },
    onBody: ({ model: m }, [wide, deep]) => void m.ball(Ink.cloth, [0, -deep * 1.4, 0], [wide * 0.3, 1.8, 2.4]),
  },
  lindworm: {
    head: "fox",
    wears: { ears: "point" },
    // Two short arms. `pose.arms` lifts the hands alone, while the shoulders stay put: 0 leaves a
    // hand at height -1, and 1 raises it to 2.
    onBody: ({ model: m, pose }, [wide, deep]) => {
      for (const side of BOTH)
        m.tube(Ink.main, [
          [side * wide * 0.9, deep * 0.2, 0, 1.05],
          [side * (wide + 1), deep + 1.4, -1 + pose.arms * 3, 1.05],
        ]);
    },
  },
  wallsnake: {
    head: "block",
    eyes: "glow",
    // Brickwork. Adding 5 keeps the remainder from going negative for z above -2.5; a negative one
    // would count as a joint everywhere. `Math.floor(z * 2) * 0.5` shifts every other row by half
    // a brick: at x 0 there is an upright joint at z 0.2, but none at z 0.7, where the sum is 5.5.
    marks: (x, y, z) =>
      (z * 2 + 5) % 1 < 0.2 || (x * 2 + 5 + Math.floor(z * 2) * 0.5) % 1 < 0.16
        ? Ink.element
        : y > 2
          ? Ink.pale
          : undefined,
    // Two gaps for eyes
    faceMarks: (x, y, z) =>
      y > 0.5 && Math.abs(z + 0.1) < 0.36 && Math.abs(Math.abs(x) - 0.44) < 0.3
        ? Ink.dark
        : (z * 1.6 + 5.2) % 1 < 0.18 || (z > 0.1 && Math.abs(x) < 0.1)
          ? Ink.element
          : undefined,
  },
  chainsnake: {
    head: "block",
    // Five beads of equal thickness form an arch, mirrored left and right, with both ends at the
    // same height on the head.
    onHead: ({ model: m }, r) =>
      void m.tube(Ink.horn, [
        [-r * 0.5, 0, r * 0.6, r * 0.17],
        [-r * 0.46, 0, r * 1.2, r * 0.17],
        [0, 0, r * 1.5, r * 0.17],
        [r * 0.46, 0, r * 1.2, r * 0.17],
        [r * 0.5, 0, r * 0.6, r * 0.17],
      ]),
  },

  minnow: { head: "round", girth: 0.9, marks: belly, faceMarks: belly, onBody: topFin(0.3) },
  carp: { head: "round", wears: { coat: "patches" }, onHead: whiskers, onBody: topFin(0.35) },
  veilfish: { head: "round", girth: 0.94, veils: true, onBody: topFin(0.8) },
  puffer: {
    head: "round",
    girth: 1.12,
    length: 0.85,
    wears: { coat: "spots" },
    mouth: "o",
    // Each triple is a direction of length close to one, stretched by the body's own measures. The
    // spine starts a little inside that distance and ends beyond it: x 0.6 on a body with `wide`
    // 10 runs from 5.4 to 7.92. None of them points downwards.
    onBody: ({ model: m }, [wide, long, high]) => {
      for (const [x, y, z] of [
        [0.6, 0.2, 0.8],
        [-0.6, 0.2, 0.8],
        [0, -0.4, 0.95],
        [0.95, 0, 0.1],
        [-0.95, 0, 0.1],
        [0.7, -0.6, 0.4],
        [-0.7, -0.6, 0.4],
      ])
        m.tube(Ink.accent, [
          [x * wide * 0.9, y * long * 0.9, z * high * 0.9, 0.9],
          [x * wide * 1.32, y * long * 1.3, z * high * 1.32, 0.35],
        ]);
    },
  },
  angler: {
    head: "wide",
    mouth: "none",
    // A recipe has one `onHead`, so two builders are joined here and given the same `r`.
    onHead: (making, r) => {
      needleTeeth(making, r);
      lure(making, r);
    },
  },
  shark: { head: "snout", girth: 0.96, mouth: "grin", eyes: "fierce", faceMarks: belly, onBody: topFin(0.6, Ink.main) },
  sawfish: {
    head: "wide",
    faceMarks: belly,
    onHead: ({ model: m }, r) => {
      m.tube(Ink.horn, [
        [0, r * 0.8, -r * 0.1, r * 0.26],
        [0, r * 2.1, -r * 0.2, r * 0.16],
      ]);
      // Two pairs of teeth along the blade. Each spans 0.2 to 0.44 of `r` from the middle, so it
      // starts about where the side of the blade ends.
      for (const y of [1.2, 1.65])
        for (const side of BOTH) m.ball(Ink.horn, [side * r * 0.32, r * y, -r * 0.15], r * 0.12);
    },
    onBody: topFin(0.3),
  },
  catfish: {
    head: "newt",
    onHead: (making, r) => {
      whiskers(making, r);
      // The second, darker pair is the same shape, lowered and shrunk. Both changes are made
      // inside `within`, around that pair alone.
      making.model.within(() => {
        making.model.move(0, 0, -r * 0.15).scale(0.8);
        whiskers(making, r, Ink.dark);
      });
    },
    onBody: topFin(0.25),
  },
  dolphin: { head: "snout", faceMarks: belly, onBody: topFin(0.35, Ink.main) },
  whale: {
    head: "wide",
    girth: 1.1,
    // Upright grooves on the underside. The added 5.1 keeps the remainder positive and puts a
    // groove in the middle: x 0 leaves 0.1, which is under 0.25, while x 0.1 leaves 0.4 and stays
    // pale.
    faceMarks: (x, _y, z) => (z < -0.15 ? ((x * 3 + 5.1) % 1 < 0.25 ? Ink.mark : Ink.pale) : undefined),
  },
  ancient: {
    head: "wide",
    faceMarks: (_x, y, z) => (y > -0.1 && z > -0.35 ? Ink.accent : undefined),
    onBody: topFin(0.3),
  },
  skyship: {
    head: "wide",
    girth: 1.08,
    // Level planks, each a quarter of a unit tall: z -0.5 gives 6, remainder 0, a dark seam; z
    // -0.4 gives 6.4, plain board.
    faceMarks: (_x, _y, z) => (z < -0.05 ? ((z * 4 + 8) % 1 < 0.25 ? Ink.dark : Ink.mark) : undefined),
    onBody: ({ model: m, pose }, [, , high]) => {
      m.tube(
        Ink.dark,
        [
          [0, -0.5, high * 0.8, 0.7],
          [0, -0.5, high * 2.1, 0.6],
        ],
        { thin: true },
      );
      // Only the middle bead drifts and bulges forward, so the sail billows while its two ends
      // stay at the mast.
      m.tube(Ink.pale, [
        [0, 0.2, high * 1.2, 1.5],
        [Math.sin(pose.drift) * 0.5, 1, high * 1.7, 2],
        [0, 0.2, high * 2, 1.1],
      ]);
    },
  },

  ray: {
    head: "wide",
    wears: { tail: "thin" },
    onHead: ({ model: m }, r) => {
      for (const side of BOTH)
        m.tube(Ink.main, [
          [side * r * 0.5, r * 0.7, 0, r * 0.24],
          [side * r * 0.62, r * 1.35, -r * 0.1, r * 0.15],
        ]);
    },
  },
  kite: { head: "gem", wears: { tail: "ribbon" }, faceMarks: (x, _y, z) => (x * z > 0 ? Ink.accent : undefined) },

  jellyfish: {
    head: "wide",
    onHead: ({ model: m }, r) =>
      void m.ball(Ink.core, [0, r * 0.1, r * 0.35], [r * 0.6, r * 0.84, r * 0.48], { lit: 0.3 }),
    onBody: rim,
  },
  siphon: {
    head: "wide",
    onHead: ({ model: m }, r) =>
      void m.tube(Ink.accent, [
        [-r * 0.7, 0, r * 0.6, r * 0.3],
        [0, 0, r * 1.4, r * 0.34],
        [r * 0.7, 0, r * 0.6, r * 0.3],
      ]),
    onBody: rim,
  },
  octopus: {
    head: "round",
    mouth: "o",
    onHead: ({ model: m }, r) => void m.ball(Ink.main, [0, -r * 0.4, r * 0.5], [r * 0.92, r * 0.9, r * 0.9]),
  },
  squid: {
    head: "round",
    onHead: ({ model: m }, r) => {
      m.tube(Ink.main, [
        [0, -r * 0.2, r * 0.4, r * 0.8],
        [0, -r * 0.5, r * 1.7, 0.7],
      ]);
      // Fins spread sideways from high on the mantle, below its tip at 1.7 `r`.
      for (const side of BOTH)
        m.tube(Ink.accent, [
          [side * r * 0.3, -r * 0.4, r * 1.2, r * 0.3],
          [side * r * 0.95, -r * 0.5, r * 1.1, 0.6],
        ]);
    },
  },

  starfish: { head: "round" },
  flake: {
    head: "round",
    girth: 1.2,
    rays: 6,
    faceMarks: (_x, y) => (y > 0 ? Ink.pale : undefined),
    onHead: ({ model: m }, r) => void m.solid(Ink.core, "jewel", [0, r * 0.5, r * 0.62], [r * 0.24, r * 0.3, r * 0.3]),
  },
  sunwheel: { head: "round", rays: 10 },
} satisfies Partial<Record<KitKey, Recipe>>;

function tongue({ model: m, pose }: Making, r: number): void {
  // The tongue is out for half of each drift cycle: at drift 0 the cosine is 1 and it shows, at
  // half a turn it is -1 and nothing is drawn.
  if (Math.cos(pose.drift) < 0) return;
  m.tube(
    Ink.accent,
    [
      [0, r * 0.95, -r * 0.5, 0.55],
      [0, r * 1.35, -r * 0.85, 0.5],
    ],
    { thin: true },
  );
}

function lure(making: Making, r: number): void {
  const { model: m, pose } = making;
  // Shared by the end of the stalk and the light, so that they swing as one; the two lower beads
  // stay still.
  const sway = Math.sin(pose.drift) * 0.5;
  m.tube(
    Ink.dark,
    [
      [0, r * 0.1, r * 0.8, 0.6],
      [0, r * 0.5, r * 1.5, 0.55],
      [sway, r * 1.2, r * 1.35, 0.55],
    ],
    { thin: true },
  );
  // Its centre is about 0.22 `r` from the stalk's last bead and its radius is 0.27 `r`, so the
  // stalk ends inside the light. Moving one without the other would part them.
  m.ball(Ink.element, [sway, r * 1.3, r * 1.15], r * 0.27, { lit: 0.5 });
}

/** Frilled edge of a bell. */
function rim({ model: m }: Making, [wide, deep, high]: Vec): void {
  // Ten balls, 36 degrees apart. On a round bell their centres are about 0.57 `wide` apart and
  // each is 0.4 across, which leaves the gaps that make the edge look frilled.
  for (let i = 0; i < 10; i++) {
    const a = (i / 10) * 2 * Math.PI;
    m.ball(Ink.pale, [Math.cos(a) * wide * 0.92, Math.sin(a) * deep * 0.92, -high * 0.62], wide * 0.2);
  }
}
