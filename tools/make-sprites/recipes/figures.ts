/** Slim upright figures whose costume is their body. */
import type { KitKey } from "../../../src/data/creatures/kits";
import { BOTH, type Making } from "../look";
import { Ink } from "../render/model";
import type { Vec } from "../render/space";
import type { Recipe } from "./recipe";
import { hollow } from "./shapes";

/** A skirt or robe down to the floor. */
const robe =
  (ink: Ink, hem: Ink, long = 1) =>
  ({ model: m, look, pose }: Making, [wide, deep, high]: Vec): void => {
    // The hem drops with each stage: at full length it hangs 1.3 times the body's height below the
    // middle at stage 0 and 1.94 times at stage 2. A shorter `long` scales the whole drop, so the
    // monk's 0.7 gives 0.91 at stage 0.
    const low = -high * (1.3 + look.stage * 0.32) * long;
    m.tube(ink, [
      [0, 0, 0, wide * 0.9],
      [0, -0.2, low + 1.5, wide * (1.15 + look.stage * 0.08)],
    ]);
    for (let fold = 0; fold < 8; fold++) {
      const a = (fold / 8) * 2 * Math.PI + 0.3;
      // Adding the fold's number to the drift puts the eight hem balls out of step, so the hem
      // ripples instead of moving as one. The sway is slight: 0.2 times 0.1 shifts a ball sideways
      // by at most 0.02 of the width.
      const swing = Math.sin(pose.drift + fold) * 0.2;
      m.ball(hem, [Math.cos(a) * wide * (1.08 + swing * 0.1), Math.sin(a) * deep * 1.1, low + 1.3], 1.35);
    }
  };

/**
 * Two openings joined in one test: a level slit across the front for the eyes, and a narrow slot
 * below it that needs y over 0.7, so it stays near the very front.
 */
const visor = (x: number, y: number, z: number): Ink | undefined =>
  (y > 0.1 && z > -0.2 && z < 0.3) || (y > 0.7 && z < 0 && Math.abs(x) < 0.14) ? Ink.dark : undefined;

/**
 * Only the place of the pads scales with the body. Their size is in fixed units and grows in width
 * alone, from 1.8 at stage 0 to 2.3 at stage 2.
 */
const shoulders = ({ model: m, look }: Making, [wide, , high]: Vec): void => {
  for (const side of BOTH)
    m.ball(Ink.accent, [side * wide * 1.12, 0, high * 0.62], [1.8 + look.stage * 0.25, 1.7, 1.5]);
};

export const FIGURES = {
  monk: { head: "round", wears: { neck: "beads" }, onBody: robe(Ink.cloth, Ink.cloth, 0.7) },
  boxer: { head: "round", wears: { hands: "fists" } },
  dancer: { head: "round", wears: { hands: "fans" }, onBody: robe(Ink.cloth, Ink.accent, 0.9) },
  mage: { head: "hood", eyes: "glow", mouth: "none", faceMarks: hollow, onBody: robe(Ink.main, Ink.accent) },
  knight: {
    head: "round",
    wears: { crest: "plume" },
    eyes: "glow",
    mouth: "none",
    faceMarks: visor,
    onBody: shoulders,
  },
  jester: {
    head: "round",
    wears: { coat: "plain" },
    marks: (x) => (x > 0 ? Ink.accent : undefined),
    onHead: ({ model: m, pose }, r) => {
      // The hat's halves are the reverse of the costume's: main where x is positive, its own
      // accent elsewhere. The two horns below choose their ink by the same rule, so each one
      // matches the half it grows from.
      m.ball(Ink.accent, [0, -r * 0.1, r * 0.3], [r * 1.06, r * 1.02, r * 0.78], {
        pattern: (x, _y, z) => (z < 0.05 ? 0 : x > 0 ? Ink.main : undefined),
      });
      for (const side of BOTH) {
        // The same sway goes to the horn's tip and to its bell, which keeps the bell hanging on.
        // It is not multiplied by side, so both horns lean the same way.
        const sway = pose.tail * 0.1 * r;
        m.tube(side > 0 ? Ink.main : Ink.accent, [
          [side * r * 0.35, -r * 0.1, r * 0.85, r * 0.4],
          [side * r * 1.0, -r * 0.1, r * 1.45, r * 0.28],
          [side * r * 1.5 + sway, -r * 0.1, r * 0.95, r * 0.2],
        ]);
        m.ball(Ink.horn, [side * r * 1.55 + sway, -r * 0.05, r * 0.75], r * 0.24, { lit: 0.2 });
      }
    },
  },
  puppet: {
    head: "round",
    onBody: ({ model: m }, [wide, , high]) => {
      for (const side of BOTH) m.ball(Ink.accent, [side * wide * 0.95, 0.3, high * 0.55], 1.15);
    },
  },
  scarecrow: {
    head: "round",
    wears: { crest: "hat" },
    // Centred on x = -0.5, this patch covers x from -0.7 to -0.3 and so marks one cheek only.
    faceMarks: (x, y, z) => (y > 0 && z < -0.2 && Math.abs(x + 0.5) < 0.2 ? Ink.mark : undefined),
    onBody: ({ model: m }, [wide, deep, high]) => {
      for (const side of BOTH)
        m.tube(Ink.horn, [
          [side * wide * 0.5, deep * 0.4, high * 0.9, 1],
          [side * wide * 1.05, deep * 0.6, high * 0.5, 0.5],
        ]);
    },
  },
  drummer: {
    head: "fox",
    girth: 1.5,
    wears: { ears: "round", tail: "ringed" },
    // The belly's middle sits 0.4 of the depth forward and reaches 0.72 further, to 1.12, so it
    // bulges past the front of the body.
    onBody: ({ model: m }, [wide, deep, high]) =>
      void m.ball(Ink.pale, [0, deep * 0.4, -high * 0.1], [wide * 0.8, deep * 0.72, high * 0.76]),
  },
  courier: {
    head: "round",
    wears: { neck: "scarf", back: "pack" },
    onHead: ({ model: m }, r) => {
      m.ball(Ink.cloth, [0, -r * 0.05, r * 0.3], [r * 1.07, r * 1.03, r * 0.76], {
        pattern: (_x, _y, z) => (z < 0.08 ? 0 : undefined),
      });
      for (const side of BOTH)
        for (const up of [0.5, 0.85])
          m.tube(Ink.pale, [
            [side * r * 0.95, 0, r * up, r * 0.2],
            [side * r * 1.5, -r * 0.3, r * (up + 0.35), r * 0.14],
          ]);
    },
  },
  oracle: {
    head: "round",
    wears: { neck: "beads" },
    eyes: "sleepy",
    faceMarks: (_x, y, z) => (y > -0.9 && z > -0.18 && z < 0.28 ? Ink.cloth : undefined),
    onBody: robe(Ink.pale, Ink.accent),
  },
  mantis: {
    head: "mantis",
    wears: { hands: "blades", ears: "feelers" },
    onBody: ({ model: m }, [wide, deep, high]) => {
      for (const side of BOTH)
        m.tube(Ink.accent, [
          [side * wide * 0.3, -deep * 0.7, high * 0.5, 1.3],
          [side * wide * 0.6, -deep * 1.4, -high * 1.1, 0.9],
        ]);
    },
  },
  sovereign: {
    head: "round",
    headSize: 1.04,
    wears: { hands: "gloves", coat: "plain" },
    eyes: "glow",
    mouth: "none",
    legs: 1.15,
    faceMarks: (_x, y, z) => (y > 0 && z < 0.5 ? Ink.pale : undefined),
    onHead: ({ model: m }, r) => {
      // Dividing by 8 for nine beads puts the first and last exactly on the ends of the arc, which
      // runs a little past a half circle. The ends dip to about -0.11 r and the middle bead stands
      // at 1.45 r. Thickness swells from 0.12 r at the ends to 0.34 r at the top.
      const beads = Array.from({ length: 9 }, (_, i) => {
        const a = Math.PI * (-0.08 + (i / 8) * 1.16);
        return [
          Math.cos(a) * r * 1.7,
          -r * 0.3,
          r * 0.2 + Math.sin(a) * r * 1.25,
          r * (0.12 + 0.22 * Math.sin((i / 8) * Math.PI)),
        ] as const;
      });
      m.tube(Ink.accent, beads, { lit: 0.1 });
    },
    onBody: (making, radii) => {
      robe(Ink.main, Ink.dark)(making, radii);
      const { model: m, pose } = making;
      for (let shard = 0; shard < 6; shard++) {
        // Six shards stand 60 degrees apart, and a full circle of drift turns the ring by just
        // those 60 degrees. Each shard then stands where its neighbour began, so the loop closes
        // without a jump. The divisor must stay equal to the number of shards.
        const a = (shard / 6) * 2 * Math.PI + pose.drift / 6 + 0.5;
        m.part([0, 0, 0], { line: "none" });
        m.solid(
          Ink.element,
          "jewel",
          [Math.cos(a) * radii[0] * 3, -radii[1] * 1.6, radii[2] * 0.5 + Math.sin(a) * radii[0] * 2.6],
          [1, 1, 1.9],
          { lit: 0.2 },
        );
      }
    },
  },
} satisfies Partial<Record<KitKey, Recipe>>;
