/** Bodies built of pieces: stones, bricks, ice, tin and cheese. */
import type { KitKey } from "../../../src/data/creatures/kits";
import { BOTH, type Making } from "../look";
import { crystal } from "../parts/pieces";
import { Ink, isNear } from "../render/model";
import type { Recipe } from "./recipe";

/** Two arms of a cross that turn in front of or behind the body. */
const sails = ({ model: m, pose }: Making, ahead: number, up: number, long: number): void => {
  for (let sail = 0; sail < 4; sail++) {
    // The four arms look the same after a quarter turn, so a full circle of drift needs to turn
    // them only that far to close the loop. The 4 in the divisor goes with the 4 in the count.
    const a = pose.drift / 4 + (sail * Math.PI) / 2 + 0.6;
    const [x, z] = [Math.cos(a), Math.sin(a)];
    m.tube(Ink.pale, [
      [x * 1.5, ahead, up + z * 1.5, 0.7],
      [x * long, ahead, up + z * long, 1.6],
    ]);
  }
};

/**
 * `courses` and `holes` are named here before they are declared below. That works because function
 * declarations are hoisted; as const arrows in the same place they would throw while this table is
 * built. `HOLES` may be a const, since it is read only when a pattern runs.
 */
export const GOLEMS = {
  boulder: {
    head: "stone",
    cut: "stone",
    mouth: "none",
    // The top colour has a wavy lower edge, between z 0.34 and 0.66, and is tested first, so it
    // wins over the crack. The crack follows z = 0.1 - 0.8x on one side: at x = 0.5 it runs
    // through z = -0.3.
    faceMarks: (x, y, z) =>
      z > 0.5 + Math.sin(x * 5 + y * 4) * 0.16
        ? Ink.accent
        : Math.abs(x * 0.8 + z - 0.1) < 0.07 && x > 0.1
          ? Ink.mark
          : undefined,
    onHead: ({ model: m, look }, r) => {
      if (look.stage) m.solid(Ink.main, "stone", [-r * 0.72, -r * 0.2, r * 0.72], r * 0.5);
      if (look.stage > 1) m.solid(Ink.mark, "stone", [r * 0.66, -r * 0.3, r * 0.78], r * 0.46);
    },
  },
  brick: { head: "block", mouth: "o", marks: courses, faceMarks: courses },
  clay: {
    head: "round",
    mouth: "o",
    // Adding 9 keeps the remainder positive, since % takes the sign of its left side. At x = -0.3
    // the sum is 8.1, which leaves 0.1 and paints a strand; at x = -0.1 it is 8.7, which leaves a
    // gap.
    faceMarks: (x, y, z) => (y > 0 && z > 0.35 && Math.abs(x) < 0.5 && (x * 3 + 9) % 1 < 0.4 ? Ink.accent : undefined),
  },
  treant: {
    head: "round",
    mouth: "o",
    onHead: ({ model: m, look }, r) => {
      if (look.traits.crest) return;
      for (const [x, y, z, size] of [
        [0, 0, 1.05, 0.62],
        [-0.7, -0.1, 0.85, 0.52],
        [0.7, -0.1, 0.85, 0.52],
        [0, -0.7, 0.9, 0.56],
      ])
        m.ball(Ink.element, [x * r, y * r, z * r], size * r);
    },
  },
  berg: {
    head: "gem",
    cut: "stone",
    mouth: "none",
    onBody: (making, [wide, , high]) => {
      // The direction given to each crystal, 0.4 sideways and 0.917 up, has a length of about 1;
      // keep it so when changing the slant.
      for (const side of BOTH) crystal(making, [side * wide * 0.8, -1, high * 0.5], [side * 0.4, 0, 0.917], 4, 1.4);
    },
  },
  automaton: {
    head: "block",
    mouth: "none",
    onBody: ({ model: m, pose }, [, deep, high]) => {
      m.tube(Ink.horn, [
        [0, -deep * 0.9, high * 0.2, 0.75],
        [0, -deep * 1.9, high * 0.2, 0.75],
      ]);
      // The two balls are the ends of a wind-up key: they sit opposite each other, 1.6 from the
      // shaft, and circle it with the drift just behind the shaft's end.
      const turn = Math.cos(pose.drift);
      for (const side of BOTH)
        m.ball(Ink.horn, [side * 1.6 * turn, -deep * 2.1, high * 0.2 + side * 1.6 * Math.sin(pose.drift)], 1.3);
    },
    onHead: ({ model: m, look }, r) => {
      if (look.traits.crest) return;
      m.tube(Ink.horn, [
        [0, 0, r * 0.7, 0.6],
        [0, 0, r * 1.2, 0.6],
      ]);
      m.ball(Ink.element, [0, 0, r * 1.35], r * 0.24, { lit: 0.3 });
    },
  },
  scrap: {
    head: "block",
    mouth: "o",
    marks: (x, _y, z) => (x > 0.2 && z > 0 ? Ink.accent : undefined),
    onHead: ({ model: m }, r) => {
      m.tube(Ink.horn, [
        [-r * 0.4, 0, r * 0.7, r * 0.2],
        [-r * 0.4, 0, r * 1.3, r * 0.24],
      ]);
      m.ball(Ink.accent, [r * 0.3, 0, r * 0.84], [r * 0.5, r * 0.46, r * 0.22]);
    },
  },
  bronze: {
    head: "hood",
    eyes: "glow",
    mouth: "none",
    // The two waves add up to 2 at most, so a limit of 1.2 leaves separate blotches. Raising it
    // shrinks them, and at 2 they vanish.
    marks: (x, _y, z) => (Math.sin(x * 6 + 2) + Math.cos(z * 6) > 1.2 ? Ink.element : undefined),
  },
  windmill: {
    head: "round",
    headSize: 0.94,
    wears: { crest: "cap" },
    mouth: "o",
    // The arm's length is looked up by stage, so stage must be 0, 1 or 2. Any other value gives
    // undefined and turns the arm's end into NaN.
    onBody: (making, [, deep, high]) => sails(making, -deep * 1.2, high * 0.9, [6.5, 8, 9.6][making.look.stage]),
  },
  cheese: {
    head: "round",
    girth: 1.05,
    marks: holes,
    faceMarks: holes,
    onBody: ({ model: m }, [wide, deep, high]) =>
      void m.ball(Ink.horn, [0, 0, -high * 0.3], [wide * 1.05, deep * 1.05, high * 0.24]),
  },
  diver: {
    head: "round",
    headSize: 1.12,
    mouth: "none",
    // The inner disc, about 0.63 in radius, must be tested before the wider one of about 0.79. In
    // the other order the dark rim would cover the whole window.
    faceMarks: (x, y, z) =>
      y > 0 && x * x + (z + 0.04) ** 2 < 0.4
        ? Ink.pale
        : y > 0 && x * x + (z + 0.04) ** 2 < 0.62
          ? Ink.dark
          : undefined,
    onHead: ({ model: m }, r) => {
      for (const side of BOTH) m.ball(Ink.dark, [side * r * 0.98, 0, 0], [r * 0.2, r * 0.36, r * 0.36]);
      m.tube(Ink.dark, [
        [0, -r * 0.7, r * 0.3, r * 0.18],
        [r * 0.6, -r * 1.4, r * 0.9, r * 0.18],
        [r * 0.2, -r * 1.7, -r * 0.6, r * 0.18],
      ]);
    },
  },
} satisfies Partial<Record<KitKey, Recipe>>;

function courses(x: number, _y: number, z: number): Ink | undefined {
  // The row number shifts every second row by half a brick. At x = 0, row 8 has an upright joint
  // (8 leaves 0) and row 7 has none (8.5 leaves 0.5). Adding 8 keeps both remainders positive for
  // points on the head or body.
  const row = Math.floor(z * 2 + 8);
  return (z * 2 + 8) % 1 < 0.2 || (x * 1.6 + 8 + (row % 2) * 0.5) % 1 < 0.16 ? Ink.pale : undefined;
}

const HOLES = [
  [0.5, 0.5, 0.6],
  [-0.7, 0.3, 0.3],
  [0.7, -0.4, 0.2],
  [-0.2, -0.7, 0.6],
  [0.2, 0.7, -0.6],
];
function holes(x: number, y: number, z: number): Ink | undefined {
  return isNear(HOLES, 0.06, x, y, z) ? Ink.mark : undefined;
}
