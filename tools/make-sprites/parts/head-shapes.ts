/** The shapes that heads come in. All lengths are in head radii. */
import { BOTH, type Making } from "../look";
import { type CUTS, Ink } from "../render/model";
import type { Vec } from "../render/space";

/**
 * Holds the plain measures of each kind of head and, where balls and muzzles aren't enough, a
 * function that draws the rest. `head` looks up an entry of `HEADS`, draws the skull, cheeks and
 * muzzle from the numbers, then calls `build` and notes where eyes, mouth and nose go. Points are
 * [across, forward, up], so a negative third number lies below the middle, while `low`, `eyes` and
 * `mouth` count downwards. Builders multiply by the head's radius `r` and read `pose.mouth` where
 * something has to open.
 */
export interface HeadShape {
  /** Half width, half length, half height. */
  skull: Vec;
  /** A cut solid in place of a ball. */
  cut?: keyof typeof CUTS;
  /** `build` draws all of it. */
  bare?: boolean;
  /**
   * Drawn as a ball centred at 0.86 of `out` with a half length of 0.45 of it, so its front lies
   * at 1.31 × `out`. For the fox that is 0.86 × 1.31 = 1.13, against a skull that ends at 0.9.
   */
  muzzle?: {
    /** How far it stands out, its half width and half height, and how far below the middle it sits. */
    out: number;
    wide: number;
    high: number;
    low: number;
    /**
     * Pale when left out. Shapes that pass `Ink.main` get a muzzle in the skull's own ink.
     */
    ink?: Ink;
    /**
     * Asks for a nose point near the muzzle's front, 0.6 of `high` above its middle. Without it
     * the face gets null for a nose.
     */
    nose?: boolean;
  };
  /** Takes the mouth's place. */
  beak?: boolean;
  /**
   * How far the tufts spread: their tips lie at 0.9 + 0.28 × this, so 1 gives 1.18 radii. Zero or
   * nothing draws none.
   */
  cheeks?: number;
  /** How far the eyes lie below the middle. */
  eyes?: number;
  /** How far the mouth lies below the middle, where it doesn't follow the eyes. */
  mouth?: number;
  /** What the eyes lie on, where it isn't the skull's own ink. */
  ground?: Ink;
  /** Half width of the part that carries the eyes, where it isn't the skull's. */
  face?: number;
  /**
   * Runs in the head's own space, after skull, cheeks and muzzle and before the crest, ears and
   * horns. `r` is the plain head radius, not stretched by `skull`.
   */
  build?: (making: Making, r: number) => void;
}

/** A beak that gets narrower; the lower half drops when it opens. */
const beak =
  (long: number, thick: number, drop: number, hook = 0, ink: Ink = Ink.horn) =>
  ({ model: m, pose }: Making, r: number): void => {
    // `hook` lowers the tip alone. For the hawk the middle lies 0.14 + 0.05 = 0.19 below and the
    // tip 0.14 + 0.1 + 0.3 = 0.54, which bends the end down. The tip's 0.4 isn't multiplied by
    // `r`, so it stays equally fine on heads of any size.
    m.tube(ink, [
      [0, r * 0.72, -r * 0.14, r * thick],
      [0, r * (0.8 + long * 0.7), -r * (0.14 + drop * 0.5), r * thick * 0.72],
      [0, r * (0.8 + long), -r * (0.14 + drop + hook), 0.4],
    ]);
    // Any mouth pose but zero draws the same lower half; how far the mouth opens doesn't move it.
    // It is shorter than the upper one, with 0.6 of `long` in its reach.
    if (pose.mouth)
      m.tube(ink, [
        [0, r * 0.7, -r * 0.42, r * thick * 0.7],
        [0, r * (0.8 + long * 0.6), -r * (0.5 + drop), 0.4],
      ]);
  };

/**
 * `satisfies` checks each entry against `HeadShape` but keeps the exact names, which `HeadKey`
 * needs. The calls to `beak` and `jaw` run while this table is made: `beak` is a const and must
 * stand above it, while `jaw` is a hoisted function and may stand below.
 */
export const HEADS = {
  // Fur
  round: { skull: [1, 0.94, 0.9] },
  wide: { skull: [1.12, 0.94, 0.86] },
  fox: { skull: [1.04, 0.9, 0.86], cheeks: 1, muzzle: { out: 0.86, wide: 0.4, high: 0.3, low: 0.42, nose: true } },
  cat: { skull: [1.12, 0.9, 0.86], muzzle: { out: 0.76, wide: 0.36, high: 0.22, low: 0.44, nose: true } },
  hound: { skull: [1, 0.92, 0.92], muzzle: { out: 0.84, wide: 0.52, high: 0.38, low: 0.42, nose: true } },
  wolf: { skull: [1, 0.94, 0.86], cheeks: 0.7, muzzle: { out: 1.02, wide: 0.4, high: 0.32, low: 0.38, nose: true } },
  bear: { skull: [1.08, 0.94, 0.92], muzzle: { out: 0.76, wide: 0.46, high: 0.34, low: 0.38, nose: true } },
  deer: { skull: [0.94, 0.9, 0.92], muzzle: { out: 0.94, wide: 0.38, high: 0.32, low: 0.42, nose: true } },
  horse: { skull: [0.9, 0.94, 0.94], muzzle: { out: 1.06, wide: 0.46, high: 0.4, low: 0.46 } },
  lamb: { skull: [0.84, 0.92, 0.92], muzzle: { out: 0.8, wide: 0.42, high: 0.36, low: 0.42, nose: true } },
  mouse: { skull: [1.12, 0.94, 0.88], muzzle: { out: 0.9, wide: 0.28, high: 0.22, low: 0.4, nose: true } },
  boar: {
    skull: [1, 0.96, 0.9],
    muzzle: { out: 0.9, wide: 0.46, high: 0.38, low: 0.36, ink: Ink.accent, nose: true },
    // Tusks that start low at the sides of the muzzle and rise outwards, from 0.55 to 0.12 below
    // the middle.
    build: ({ model: m }, r) => {
      for (const side of BOTH)
        m.tube(Ink.horn, [
          [side * r * 0.46, r * 0.95, -r * 0.55, r * 0.14],
          [side * r * 0.68, r * 1.2, -r * 0.12, 0.4],
        ]);
    },
  },
  hippo: {
    skull: [1, 0.92, 0.9],
    muzzle: { out: 0.92, wide: 0.88, high: 0.42, low: 0.56 },
    eyes: -0.14,
    // Nostrils at the muzzle's front, which lies at 0.92 × 1.31 = 1.21 radii. They take the place
    // of `nose`, which this muzzle doesn't ask for.
    build: ({ model: m }, r) => {
      for (const side of BOTH) m.ball(Ink.dark, [side * r * 0.34, r * 1.22, -r * 0.3], r * 0.13);
    },
  },
  rhino: { skull: [1, 0.96, 0.88], muzzle: { out: 1, wide: 0.62, high: 0.46, low: 0.4, ink: Ink.main } },
  trunk: {
    skull: [1.02, 0.94, 0.96],
    beak: true,
    // The root stays put while an open mouth lifts the rest. At a mouth pose of 1 the tip rises by
    // 0.7, from 1.02 to 0.32 below the middle, and the bead before it by 0.3 of that, so the trunk
    // bends instead of tilting stiffly.
    build: ({ model: m, pose }, r) => {
      const up = pose.mouth * r * 0.7;
      m.tube(
        Ink.main,
        [
          [0, r * 0.75, -r * 0.2, r * 0.34],
          [0, r * 1.2, -r * 0.62 + up * 0.3, r * 0.3],
          [0, r * 1.5, -r * 1.02 + up, r * 0.25],
        ],
        { banding: (along) => (along > 0.85 ? Ink.accent : undefined) },
      );
    },
  },
  tube: {
    skull: [1, 0.92, 0.88],
    beak: true,
    // Nothing here reads the pose, so the snout looks the same with the mouth open or shut.
    build: ({ model: m }, r) => {
      m.tube(
        Ink.pale,
        [
          [0, r * 0.5, -r * 0.3, r * 0.44],
          [0, r * 1.15, -r * 0.42, r * 0.32],
          [0, r * 1.62, -r * 0.54, r * 0.22],
        ],
        { banding: (along) => (along > 0.86 ? Ink.dark : undefined) },
      );
    },
  },
  tapir: {
    skull: [0.96, 0.94, 0.92],
    beak: true,
    // Runs forward first and then droops: the last stretch falls 0.3 but goes only 0.15 further
    // out.
    build: ({ model: m }, r) => {
      m.tube(
        Ink.main,
        [
          [0, r * 0.7, -r * 0.22, r * 0.44],
          [0, r * 1.15, -r * 0.42, r * 0.32],
          [0, r * 1.3, -r * 0.72, r * 0.24],
        ],
        { banding: (along) => (along > 0.82 ? Ink.accent : undefined) },
      );
    },
  },
  mole: {
    skull: [1.02, 0.96, 0.9],
    beak: true,
    build: ({ model: m }, r) => {
      m.tube(Ink.pale, [
        [0, r * 0.7, -r * 0.2, r * 0.42],
        [0, r * 1.1, -r * 0.26, r * 0.26],
      ]);
      // Wider than the tube's end (0.34 against 0.26), so it shows as a separate knob around the
      // tip.
      m.ball(Ink.accent, [0, r * 1.24, -r * 0.2], [r * 0.34, r * 0.22, r * 0.28]);
    },
  },
  koala: {
    skull: [1.1, 0.94, 0.94],
    beak: true,
    // The nose is drawn here, so the face gets no nose point: that comes from `muzzle`, which this
    // head lacks.
    build: ({ model: m }, r) => void m.ball(Ink.dark, [0, r * 0.9, -r * 0.22], [r * 0.26, r * 0.24, r * 0.4]),
  },
  monkey: { skull: [1, 0.92, 0.94], muzzle: { out: 0.74, wide: 0.56, high: 0.36, low: 0.46 } },
  baboon: {
    skull: [0.96, 0.92, 0.9],
    muzzle: { out: 1.05, wide: 0.44, high: 0.4, low: 0.4, ink: Ink.accent, nose: true },
    cheeks: 1.3,
  },

  // Beaks
  chick: { skull: [1, 0.94, 0.94], beak: true, build: beak(0.32, 0.24, 0.1) },
  hawk: { skull: [1, 0.94, 0.92], beak: true, build: beak(0.45, 0.34, 0.1, 0.3) },
  crow: { skull: [0.96, 0.92, 0.92], beak: true, build: beak(0.75, 0.32, 0.22) },
  needle: { skull: [0.94, 0.92, 0.92], beak: true, build: beak(1.3, 0.16, 0.2) },
  crane: { skull: [0.86, 0.9, 0.88], beak: true, build: beak(1.15, 0.24, 0.35) },
  chisel: { skull: [0.92, 1, 0.92], beak: true, build: beak(0.95, 0.24, 0.06) },
  parrot: { skull: [1, 0.94, 0.94], beak: true, build: beak(0.3, 0.42, 0.3, 0.3) },
  toucan: {
    skull: [1, 0.92, 0.98],
    beak: true,
    eyes: -0.2,
    // The banding splits the upper half by the way along it: horn up to 0.2, dark beyond 0.8,
    // accent between.
    build: ({ model: m, pose }, r) => {
      m.tube(
        Ink.accent,
        [
          [0, r * 0.7, -r * 0.42, r * 0.4],
          [0, r * 1.35, -r * 0.3, r * 0.38],
          [0, r * 1.95, -r * 0.5, r * 0.2],
        ],
        { banding: (along) => (along > 0.8 ? Ink.dark : along < 0.2 ? Ink.horn : undefined) },
      );
      // The lower half exists only while the mouth is open, and ends at 1.5 where the upper one
      // reaches 1.95.
      if (pose.mouth)
        m.tube(Ink.accent, [
          [0, r * 0.7, -r * 0.5, r * 0.3],
          [0, r * 1.5, -r * 0.85, r * 0.16],
        ]);
    },
  },
  puffin: {
    skull: [1, 0.94, 0.94],
    beak: true,
    build: ({ model: m }, r) => {
      m.tube(
        Ink.horn,
        [
          [0, r * 0.74, -r * 0.16, r * 0.44],
          [0, r * 1.12, -r * 0.2, r * 0.34],
          [0, r * 1.38, -r * 0.36, r * 0.14],
        ],
        { banding: (along) => (along < 0.18 ? Ink.dark : undefined) },
      );
    },
  },
  pelican: {
    skull: [0.92, 0.92, 0.9],
    beak: true,
    build: ({ model: m, pose }, r) => {
      m.tube(Ink.horn, [
        [0, r * 0.7, -r * 0.08, r * 0.3],
        [0, r * 1.9, -r * 0.42, r * 0.2],
      ]);
      // The pouch is there with the bill shut too. A mouth pose of 1 lets it sag from 0.56 to 0.76
      // below the middle.
      m.ball(Ink.accent, [0, r * 1.12, -r * (0.56 + pose.mouth * 0.2)], [r * 0.36, r * 0.7, r * 0.42]);
    },
  },
  bill: {
    skull: [0.98, 0.92, 0.94],
    beak: true,
    build: ({ model: m, pose }, r) => {
      m.ball(Ink.horn, [0, r * 1.02, -r * 0.24], [r * 0.56, r * 0.56, r * 0.19]);
      // The upper half's underside is at 0.24 + 0.19 = 0.43 and this one's top at 0.62 − 0.15 =
      // 0.47, which leaves a thin gap between them.
      if (pose.mouth) m.ball(Ink.horn, [0, r * 0.94, -r * 0.62], [r * 0.44, r * 0.46, r * 0.15]);
    },
  },
  owl: {
    skull: [1.12, 0.9, 0.96],
    beak: true,
    // Falls more (0.32) than it stands out (0.2), so it lies close to the face.
    build: ({ model: m }, r) =>
      void m.tube(Ink.horn, [
        [0, r * 0.82, -r * 0.1, r * 0.2],
        [0, r * 1.02, -r * 0.42, 0.4],
      ]),
  },

  // Scales
  lizard: {
    skull: [0.98, 0.94, 0.88],
    muzzle: { out: 0.74, wide: 0.68, high: 0.42, low: 0.36, ink: Ink.main },
    build: jaw(0.36, 0.7),
  },
  newt: { skull: [1.18, 0.96, 0.8], build: jaw(0.5, 0.78) },
  gecko: { skull: [1.12, 1, 0.74], eyes: -0.1, build: jaw(0.46, 0.7) },
  snout: {
    skull: [0.94, 0.94, 0.9],
    muzzle: { out: 1.02, wide: 0.5, high: 0.4, low: 0.34, ink: Ink.main },
    build: jaw(0.3, 0.95),
  },
  croc: {
    skull: [0.9, 0.88, 0.8],
    beak: true,
    eyes: -0.15,
    // Both jaws are drawn in every pose; `open` moves just the lower one.
    build: ({ model: m, pose }, r) => {
      const open = pose.mouth * r * 0.22;
      m.tube(Ink.main, [
        [0, r * 0.5, -r * 0.12, r * 0.56],
        [0, r * 1.4, -r * 0.28, r * 0.4],
      ]);
      // The front drops 1.6 times as far as the root, as if on a hinge. At a mouth pose of 1 the
      // root goes from 0.52 to 0.74 and the front from 0.6 to 0.95.
      m.tube(Ink.pale, [
        [0, r * 0.5, -r * 0.52 - open, r * 0.42],
        [0, r * 1.3, -r * 0.6 - open * 1.6, r * 0.3],
      ]);
      // These teeth belong to the upper jaw, so they leave `open` out and stay when the lower jaw
      // drops.
      for (const side of BOTH)
        m.tube(Ink.horn, [
          [side * r * 0.34, r * 1.28, -r * 0.42, r * 0.12],
          [side * r * 0.36, r * 1.32, -r * 0.68, 0.35],
        ]);
    },
  },
  tyrant: {
    skull: [0.98, 0.96, 0.9],
    beak: true,
    build: ({ model: m, pose }, r) => {
      const open = pose.mouth * r * 0.3;
      m.ball(Ink.main, [0, r * 0.8, -r * 0.12], [r * 0.66, r * 0.76, r * 0.46]);
      // Sinks as one piece, without the croc's hinge: from 0.6 to 0.9 below at a mouth pose of 1.
      m.ball(Ink.pale, [0, r * 0.7, -r * 0.6 - open], [r * 0.56, r * 0.66, r * 0.28]);
      // The teeth close in towards the front, as the rounded snout does: at y = 1.1 they sit 0.44
      // to the side, at 1.36 only 0.15.
      for (const side of BOTH)
        for (const y of [1.1, 1.36]) m.ball(Ink.horn, [side * r * (1.5 - y) * 1.1, r * y, -r * 0.46], r * 0.12);
    },
  },
  snake: { skull: [1, 1.04, 0.78], eyes: -0.05, build: jaw(0.42, 0.72) },
  beaked: { skull: [1, 0.94, 0.92], beak: true, build: beak(0.4, 0.4, 0.1, 0.24) },
  turtle: { skull: [0.98, 0.96, 0.88], eyes: -0.05, build: jaw(0.42, 0.7) },
  frog: {
    skull: [1.2, 0.96, 0.72],
    eyes: -0.52,
    build: ({ model: m }, r) => {
      // Reaches a little past the skull in front (1.04 against 0.96) and below (0.76 against
      // 0.72), so the pale throat shows there.
      m.ball(Ink.pale, [0, r * 0.12, -r * 0.22], [r * 1.12, r * 0.92, r * 0.54]);
      // Bumps for the eyes to lie on. Their middle is 0.56 up, which goes with `eyes: -0.52`; move
      // both together.
      for (const side of BOTH) m.ball(Ink.main, [side * r * 0.66, r * 0.22, r * 0.56], r * 0.44);
    },
  },
  seahorse: {
    skull: [0.86, 0.88, 0.92],
    beak: true,
    // The last bead is thicker than the one before, so the snout flares at its end.
    build: ({ model: m }, r) =>
      void m.tube(Ink.main, [
        [0, r * 0.7, -r * 0.2, r * 0.34],
        [0, r * 1.35, -r * 0.34, r * 0.24],
        [0, r * 1.5, -r * 0.36, r * 0.32],
      ]),
  },

  // Insects and snails
  stalks: {
    skull: [1.06, 0.94, 0.84],
    eyes: -1.22,
    mouth: 0.1,
    ground: Ink.pale,
    // The eyes sit 1.22 up, on the balls that top the stalks. That is why this shape gives its own
    // `mouth`, which would otherwise follow them up there, and a pale `ground`.
    build: ({ model: m }, r) => {
      for (const side of BOTH) {
        m.tube(Ink.main, [
          [side * r * 0.42, r * 0.2, r * 0.5, r * 0.24],
          [side * r * 0.56, r * 0.3, r * 1.1, r * 0.2],
        ]);
        // Spans 0.94 to 1.78 above the middle, so the eye height of 1.22 falls on it. Its ink has
        // to match `ground`.
        m.ball(Ink.pale, [side * r * 0.58, r * 0.3, r * 1.36], r * 0.42);
      }
    },
  },
  mantis: {
    skull: [1, 0.8, 0.8],
    build: ({ model: m }, r) => {
      m.tube(Ink.main, [
        [0, r * 0.2, -r * 0.3, r * 0.6],
        [0, r * 0.5, -r * 0.92, r * 0.24],
      ]);
      // Reaches 0.74 + 0.44 = 1.18 to the side, past the skull's half width of 1.
      for (const side of BOTH) m.ball(Ink.main, [side * r * 0.74, r * 0.1, r * 0.34], r * 0.44);
    },
  },
  jaws: {
    skull: [1.06, 0.92, 0.88],
    build: ({ model: m, pose }, r) => {
      // Never zero, so the pincers bow outwards even at rest. The middle bead goes from 0.6 to 0.8
      // to the side at a mouth pose of 1, while root and tip stay.
      const open = 0.2 + pose.mouth * 0.2;
      for (const side of BOTH)
        m.tube(Ink.horn, [
          [side * r * 0.4, r * 0.85, -r * 0.42, r * 0.18],
          [side * r * (0.4 + open), r * 1.2, -r * 0.5, r * 0.14],
          [side * r * 0.12, r * 1.4, -r * 0.56, 0.4],
        ]);
    },
  },

  // Made things and stones
  /** The kit builds it all; the face lies on a ball of this size. */
  bare: { skull: [1, 0.94, 0.9], bare: true },
  block: { skull: [0.92, 0.82, 0.8], cut: "block" },
  stone: { skull: [1.12, 1.02, 1.04], cut: "stone" },
  gem: { skull: [1.3, 1.16, 1.5], cut: "jewel", face: 0.78, eyes: -0.12 },
  hood: {
    skull: [1.04, 0.98, 1],
    eyes: 0.1,
    // Starts behind the middle and rises backwards to a fine point.
    build: ({ model: m }, r) =>
      void m.tube(Ink.main, [
        [0, -r * 0.3, r * 0.62, r * 0.42],
        [0, -r * 0.85, r * 1.2, 0.5],
      ]),
  },
} satisfies Record<string, HeadShape>;
export type HeadKey = keyof typeof HEADS;

/** A pale lower jaw that drops when the mouth opens. */
function jaw(low: number, wide: number) {
  // No head that uses this sets `beak`, so a mouth is still stamped on. At a mouth pose of 1 the
  // ball sinks by 0.16: the lizard's from 0.36 to 0.52.
  return ({ model: m, pose }: Making, r: number): void => {
    m.ball(Ink.pale, [0, r * 0.34, -r * (low + pose.mouth * 0.16)], [r * wide, r * 0.78, r * 0.36]);
  };
}
