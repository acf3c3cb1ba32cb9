/** Toys, and figures made by hand. */
import type { KitKey } from "../../../src/data/creatures/kits";
import { BOTH } from "../look";
import { Ink } from "../render/model";
import type { Recipe } from "./recipe";
import { flat, hoop, standingHoop } from "./shapes";

/**
 * Distances are written as shares of the sizes handed in, r for onHead and wide, deep and high for
 * onBody, so a part grows with its creature; bare numbers stay the same at any size. At turn 0, x
 * runs to the right, y towards the viewer and z up. A bead is a centre followed by its radius. The
 * satisfies clause checks keys and recipes yet keeps the literal types, and Partial lets a key be
 * absent.
 */
export const TOYS = {
  notary: {
    head: "round",
    legs: 1.2,
    wears: { coat: "plain" },
    eyes: "slit",
    mouth: "smile",
    // The void drops what tube gives back, so the hook returns nothing. The tip's radius of 0.5 is
    // fixed, while the other beads thicken with r.
    onHead: ({ model: m }, r) =>
      void m.tube(Ink.pale, [
        [r * 0.3, 0, r * 0.7, r * 0.16],
        [r * 0.6, -r * 0.1, r * 1.3, r * 0.3],
        [r * 1.1, -r * 0.2, r * 1.95, 0.5],
      ]),
    onBody: ({ model: m, pose }, [wide, deep, high]) => {
      // The lower bead is the wider one, 1.1 against 0.95 of wide, so the body flares towards the
      // floor.
      m.tube(Ink.main, [
        [0, 0, 0, wide * 0.95],
        [0, -0.2, -high * 1.5, wide * 1.1],
      ]);
      m.ball(Ink.accent, [0, deep * 0.95, high * 0.1], [1.4, 0.8, 1.4]);
      // Only the third bead follows pose.tail, so the bend sways while root and tip stay in place.
      m.tube(Ink.pale, [
        [0, -deep, -high, 1],
        [2.4, -deep * 1.7, -high * 1.5, 1],
        [4 + pose.tail, -deep * 2.4, -high * 0.9, 1],
        [5.4, -deep * 2.6, -high * 1.6, 0.8],
      ]);
    },
  },
  sketch: {
    head: "hound",
    girth: 0.9,
    wears: { ears: "point", tail: "thin", coat: "plain" },
    // The 9 keeps the sum above zero, because % keeps the sign of its left side. With a sum of
    // -0.3, 8.7 % 1 gives 0.7 and no ink, but -0.3 % 1 would be below 0.24 and fill the gap
    // between two stripes.
    marks: (x, y, z) => ((x + y * 2 + z * 2 + 9) % 1 < 0.24 && z < 0.3 ? Ink.accent : undefined),
    // The limit on y keeps the stripes off the front of the head.
    faceMarks: (x, y, z) => (y < 0.1 && (x * 2 + z * 2 + 9) % 1 < 0.26 ? Ink.accent : undefined),
  },
  tardigrade: {
    head: "round",
    headSize: 0.9,
    legs: 0.8,
    wears: { coat: "bands" },
    mouth: "none",
    onHead: ({ model: m }, r) => {
      m.tube(Ink.main, [
        [0, r * 0.6, -r * 0.25, r * 0.46],
        [0, r * 1.1, -r * 0.4, r * 0.34],
      ]);
      // The tube ends 1.44r forward (1.1 + 0.34) and this ball 1.58r (1.36 + 0.22), so its front
      // shows. Moving one needs the other moved too.
      m.ball(Ink.dark, [0, r * 1.36, -r * 0.4], r * 0.22);
    },
    onBody: ({ model: m }, [wide, , high]) => {
      for (const side of BOTH) m.ball(Ink.main, [side * wide * 0.95, 0, -high * 0.75], [1.9, 1.8, 1.9]);
    },
  },
  plush: {
    head: "round",
    wears: { ears: "round", coat: "patches" },
    // Dashes down the middle of the front. Tripling z makes each dash and each gap a sixth of a
    // unit long, and the 9 keeps the remainder positive below the middle.
    marks: (x, y, z) => (y > 0 && Math.abs(x) < 0.12 && (z * 3 + 9) % 1 < 0.5 ? Ink.dark : undefined),
    // x isn't taken as an absolute value, so the patch lies on one side only.
    faceMarks: (x, y, z) => (y > 0 && x > 0.28 && z > 0.18 ? Ink.accent : undefined),
  },
  inflated: {
    head: "lizard",
    girth: 1.12,
    neck: 0.4,
    wears: { tail: "thick" },
    marks: (x, y) => (y < 0.3 && Math.abs(x) < 0.12 ? Ink.accent : undefined),
    onBody: ({ model: m }, [, deep, high]) =>
      void m.tube(Ink.pale, [
        [0, -deep * 0.9, high * 0.3, 1.1],
        [0, -deep * 1.4, high * 0.5, 1],
      ]),
  },
  origami: {
    head: "gem",
    cut: "jewel",
    girth: 1.2,
    neck: 0.7,
    wears: { coat: "plain", tail: "thin" },
    mouth: "none",
    // The order decides: the back is taken first, then the top of the front, and only what is left
    // is split by side. At x 0.5, y 0.4, z 0.5 the answer is pale, although x > 0 would give mark.
    faceMarks: (x, y, z) => (y < 0 ? Ink.mark : z > 0.3 ? Ink.pale : x > 0 ? Ink.mark : undefined),
    onHead: ({ model: m }, r) =>
      void m.tube(Ink.pale, [
        [0, r * 0.7, -r * 0.1, r * 0.3],
        [0, r * 1.5, -r * 0.4, 0.4],
      ]),
  },
  plane: {
    head: "round",
    girth: 1.12,
    mouth: "none",
    // The band is tested before the underside, so it runs on unbroken below z -0.4.
    faceMarks: (_x, y, z) => (y < 0.1 && y > -0.25 ? Ink.accent : z < -0.4 ? Ink.pale : undefined),
    onHead: ({ model: m, pose }, r) => {
      m.ball(Ink.accent, [0, r * 0.95, -r * 0.5], r * 0.24);
      // A swing of at most 0.4 radians, about 23 degrees, each way, not a full turn.
      const a = Math.sin(pose.drift * 2) * 0.4;
      // side multiplies both the cosine and the sine, so the two blades stay in one straight line
      // through the hub.
      for (const side of BOTH)
        m.tube(Ink.horn, [
          [0, r * 1, -r * 0.52, 0.6],
          [side * Math.cos(a) * r * 0.8, r * 1, -r * 0.52 + side * Math.sin(a) * r * 0.8, 0.7],
        ]);
    },
    onBody: ({ model: m }, [wide]) => {
      // along runs from 0 at the inner bead to 1 at the outer one, so the last 30 percent of the
      // link and the whole end bead take the accent.
      for (const side of BOTH)
        m.tube(
          Ink.main,
          [
            [side * wide * 0.7, -0.6, 0, 1.7],
            [side * wide * 1.65, -1.2, 0.6, 1.4],
          ],
          { banding: (along) => (along > 0.7 ? Ink.accent : undefined) },
        );
    },
  },
  carpet: {
    head: "wide",
    girth: 1.15,
    faceMarks: (x, y, z) => (Math.abs(x) > 0.84 || z > 0.74 ? Ink.accent : y > 0 && z < 0.3 ? Ink.pale : undefined),
    onBody: ({ model: m, pose }, [wide]) => {
      // y is both the place and the phase of a strand: the two on a side move 0.6 radians apart,
      // while left and right move together.
      for (const side of BOTH)
        for (const y of [-0.5, 0.1])
          m.tube(Ink.pale, [
            [side * wide * 1.6, y * wide, 1.4, 0.7],
            [side * wide * 1.9, y * wide - 0.4, 0.4 + Math.sin(pose.drift + y) * 0.4, 0.6],
          ]);
    },
  },
  waterwheel: {
    head: "round",
    rays: 8,
    onHead: ({ model: m, pose }, r) => {
      m.tube(Ink.dark, standingHoop(r * 1.5, -r * 0.3, 0.85));
      // x also shifts the phase, so the two drops bob out of step, each between 0.9r and 1.5r
      // below the head's middle.
      for (const x of [-1.2, 0.9])
        m.ball(Ink.element, [x * r, r * 0.1, -r * (1.2 + Math.sin(pose.drift + x) * 0.3)], 0.9, { lit: 0.3 });
    },
  },
  bumper: {
    head: "round",
    legs: 0.5,
    mouth: "smile",
    marks: (_x, _y, z) => (z < -0.1 ? Ink.dark : undefined),
    onBody: ({ model: m, pose }, [wide, deep, high]) => {
      m.tube(Ink.accent, hoop(wide * 1.15, -high * 0.35, 1.5));
      m.tube(
        Ink.dark,
        [
          [0, -deep * 0.8, high * 0.5, 0.65],
          [0, -deep * 0.9, high * 2.2, 0.6],
        ],
        { thin: true },
      );
      // Its centre moves between 2.3 and 2.5 times high, above the rod's last bead at 2.2.
      m.ball(Ink.core, [0, -deep * 0.9, high * (2.4 + Math.sin(pose.drift) * 0.1)], 1.5, { lit: 0.5 });
    },
  },
  match: {
    head: "round",
    headSize: 0.96,
    girth: 0.84,
    wears: { coat: "plain" },
    faceMarks: (_x, _y, z) => (z > 0.35 ? Ink.accent : undefined),
  },
  tumbler: {
    head: "round",
    headSize: 0.9,
    legs: 0,
    wears: { face: "pale" },
    onBody: ({ model: m }, [wide, deep, high]) =>
      void m.ball(Ink.main, [0, -0.2, -high * 0.85], [wide * 1.18, deep * 1.18, high * 0.95], {
        // A disc of radius 0.55, the root of 0.3, in the ball's own space. Without the test on y
        // it would show on the back as well.
        pattern: (x, y, z) => (y > 0.3 && x * x + z * z < 0.3 ? Ink.accent : undefined),
      }),
  },
  glass: { head: "round", marks: glint, faceMarks: glint },
  glove: {
    head: "bare",
    onHead: flat(({ model: m, pose }, r) => {
      m.ball(Ink.main, [0, 0, 0], [r, r * 0.7, r * 0.92]);
      // x sets a finger's root, its spread (the tip stands 1.3 times as far out) and its phase.
      // The middle finger has x 0, so it points straight up, to 1.7r.
      for (const [x, long] of [
        [-0.62, 0.85],
        [0, 1.1],
        [0.62, 0.9],
      ])
        m.tube(Ink.main, [
          [x * r, 0, r * 0.6, r * 0.3],
          [x * r * 1.3, Math.sin(pose.drift + x) * 0.4, r * (0.6 + long), r * 0.27],
        ]);
      m.ball(Ink.accent, [0, 0, -r * 0.86], [r * 0.86, r * 0.64, r * 0.24]);
    }),
  },
  nutcrack: {
    head: "block",
    headSize: 1.06,
    wears: { crest: "cap", coat: "plain" },
    mouth: "none",
    onHead: ({ model: m, pose }, r) => {
      // The jaw drops from 0.72r to 0.96r as pose.mouth goes from 0 to 1; this block does the work
      // of a mouth, as the recipe draws none.
      m.solid(Ink.pale, "block", [0, r * 0.5, -r * (0.72 + pose.mouth * 0.24)], [r * 0.5, r * 0.42, r * 0.32]);
      for (const x of [-0.24, 0.24]) m.ball(Ink.dark, [x * r, r * 0.92, -r * 0.42], [r * 0.2, r * 0.12, r * 0.1]);
    },
    onBody: ({ model: m }, [wide, deep, high]) => {
      for (const z of [0.4, -0.3]) m.ball(Ink.horn, [0, deep * 0.9, high * z], [wide * 0.62, 0.7, 0.55]);
    },
  },
  heart: {
    head: "bare",
    wears: { crest: "flame" },
    onHead: flat(({ model: m, pose, look }, r) => {
      // Both lobes taper to the same last bead, which makes the single point at the bottom.
      for (const side of BOTH)
        m.tube(Ink.main, [
          [side * r * 0.62, 0, r * 0.42, r * 0.62],
          [0, 0, -r * 1.05, r * 0.2],
        ]);
      // Fills the crease where the lobes meet, front and back.
      m.ball(Ink.main, [0, 0, -r * 0.1], [r * 0.8, r * 0.62, r * 0.6]);
      // These arms are left out when the look has hands of its own. Just the middle bead moves,
      // and side in the phase keeps the two arms from moving alike.
      if (!look.traits.hands)
        for (const side of BOTH)
          m.tube(Ink.element, [
            [side * r * 1.1, 0, 0, r * 0.16],
            [side * r * 1.6, 0, -r * 0.3 + Math.sin(pose.drift + side) * 0.5, r * 0.18],
            [side * r * 1.9, 0, -r * 0.9, r * 0.14],
          ]);
    }),
  },
  speaker: {
    head: "bare",
    mouth: "none",
    onHead: ({ model: m, pose }, r) => {
      m.solid(Ink.main, "block", [0, 0, -r * 0.05], [r * 1.02, r * 0.76, r * 1.12], {
        pattern: (x, y, z) => (y > 0.6 && (Math.abs(x) > 0.82 || Math.abs(z) > 0.84) ? Ink.dark : undefined),
      });
      // At rest the beat stays within 0.94 and 1.06; pose.mouth at 1 lifts the top to 1.26. It
      // scales width and height but not depth, so the cone never bulges forward.
      const beat = 1 + Math.sin(pose.drift) * 0.06 + pose.mouth * 0.2;
      m.ball(Ink.dark, [0, r * 0.66, -r * 0.5], [r * 0.54 * beat, r * 0.2, r * 0.46 * beat]);
      // Reaches 0.96r forward against 0.86r for the dark ball, so it wins the depth test in the
      // middle.
      m.ball(Ink.accent, [0, r * 0.84, -r * 0.5], [r * 0.24 * beat, r * 0.12, r * 0.2 * beat]);
    },
  },
  horse: {
    head: "horse",
    headSize: 0.9,
    legs: 0.7,
    wears: { crest: "mane", ears: "point" },
    onBody: ({ model: m, pose }, [wide, deep, high]) => {
      m.ball(Ink.main, [0, -deep * 0.9, -high * 1.1], [wide * 0.66, deep * 1.05, high * 0.62], {
        pattern: (_x, y, z) => (z > 0.2 && Math.abs(y) < 0.5 ? Ink.accent : undefined),
      });
      // Added at the front end of the runners and taken off at the rear, so one end rises as the
      // other sinks and the middle bead stays put.
      const rock = Math.sin(pose.drift) * 0.5;
      for (const side of BOTH)
        m.tube(Ink.dark, [
          [side * wide * 0.7, deep * 0.7, -high * 1.7 + rock, 0.85],
          [side * wide * 0.7, -deep * 0.8, -high * 2.2, 0.85],
          [side * wide * 0.7, -deep * 2.3, -high * 1.7 - rock, 0.85],
        ]);
    },
  },
  die: {
    head: "block",
    headSize: 1.05,
    mouth: "none",
    // Two pips of radius about 0.24 on the top, at opposite corners. At x -0.3, y 0.5 the first
    // sum is 0.01 + 0.01, well below 0.06.
    faceMarks: (x, y, z) =>
      z > 0.75 && (x + 0.4) ** 2 + (y - 0.4) ** 2 < 0.06
        ? Ink.accent
        : z > 0.75 && (x - 0.4) ** 2 + (y + 0.4) ** 2 < 0.06
          ? Ink.accent
          : undefined,
  },
  cards: {
    head: "bare",
    onHead: flat(({ model: m }, r) => {
      // The outer cards stand 0.4r behind the middle one, so from the front it covers them where
      // they overlap. Their roll takes its sign from side, which mirrors the fan.
      for (const side of BOTH)
        m.solid(Ink.pale, "block", [side * r * 0.85, -r * 0.3, r * 0.1], [r * 0.6, r * 0.2, r * 1.02], {
          roll: side * 22,
        });
      m.solid(Ink.main, "block", [0, r * 0.1, 0], [r * 0.94, r * 0.32, r * 1.12], {
        pattern: (x, _y, z) => (Math.abs(x) > 0.8 || Math.abs(z) > 0.86 ? Ink.accent : undefined),
      });
    }),
  },
} satisfies Partial<Record<KitKey, Recipe>>;

/**
 * A declaration, not a const, because TOYS reads it while being built further up. It paints a
 * slanting band where x + z lies between 0.42 and 0.68: 0.3 and 0.3 make 0.6, which is pale.
 * Without a test on y it runs over front and back alike.
 */
function glint(x: number, _y: number, z: number): Ink | undefined {
  return Math.abs(x + z - 0.55) < 0.13 ? Ink.pale : undefined;
}
