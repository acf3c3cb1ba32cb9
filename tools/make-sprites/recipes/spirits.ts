/** Ghosts, and bodies of fire, water, wind and light. */
import type { KitKey } from "../../../src/data/creatures/kits";
import { BOTH, type Making } from "../look";
import { Ink } from "../render/model";
import type { Recipe } from "./recipe";
import { hollow, hoop } from "./shapes";

/**
 * Seven tongues in a ring, starting at the front. The growing backward shift outweighs the ring's
 * depth, so all their beads lie behind the middle and leave the face free.
 */
const fireBody = (making: Making, r: number, high: number): void => {
  const { model: m, pose } = making;
  for (let i = 0; i < 7; i++) {
    const a = (i / 7) * 2 * Math.PI + Math.PI / 2;
    // Between 0.8 and 1.2, with each tongue 2.1 further on in the wave than the one before, so
    // that they do not rise and fall together. Odd tongues are taller too: 1.55 `r` against 1.2
    // `r` before this factor.
    const lick = 1 + 0.2 * Math.sin(pose.drift + i * 2.1);
    m.tube(
      Ink.element,
      [
        [Math.cos(a) * r * 0.5, Math.sin(a) * r * 0.3 - r * 0.45, high - 1, r * 0.5],
        [Math.cos(a) * r * 0.98, Math.sin(a) * r * 0.45 - r * 0.6, high + r * 0.5, r * 0.34],
        [Math.cos(a) * r * 0.85, Math.sin(a) * r * 0.5 - r * 0.85, high + r * (1.2 + 0.35 * (i % 2)) * lick, 0.5],
      ],
      { lit: 0.2 },
    );
  }
  // The body tapers downwards, and only its lower end drifts.
  m.tube(
    Ink.element,
    [
      [0, -0.3, high - r * 0.5, r * 0.72],
      [Math.sin(pose.drift) * 0.6, -0.5, high - r * 1.2, 0.8],
    ],
    { lit: 0.1 },
  );
  for (const side of BOTH) m.ball(Ink.dark, [side * r * 0.5, 0.4, 1], [1.5, 1.8, 1.1]);
};

/**
 * An `aura` hook gets `high` and adds it to its own heights, while `onHead` hooks measure from the
 * head and get `r` alone.
 */
export const SPIRITS = {
  sheet: { head: "round", mouth: "o" },
  wraith: { head: "hood", wears: { hands: "claws" }, eyes: "glow", mouth: "none", faceMarks: hollow },
  mask: {
    head: "round",
    onHead: ({ model: m }, r) =>
      void m.ball(Ink.horn, [0, r * 0.2, 0], [r * 0.9, r * 0.92, r * 0.96], {
        // Two upright streaks low on the front: x 0.4 at z -0.5 is accent, x 0 is plain.
        pattern: (x, y, z) =>
          y < 0.2 ? 0 : Math.abs(x) > 0.3 && Math.abs(x) < 0.5 && z < -0.3 ? Ink.accent : undefined,
      }),
  },
  smokeling: { head: "round", wears: { crest: "hat" } },
  siren: {
    head: "round",
    onHead: ({ model: m, pose }, r) => {
      m.ball(Ink.accent, [0, -r * 0.12, r * 0.14], [r * 1.1, r * 1.04, r * 0.98], {
        // The limit on x is one-sided, so the opening is uneven: at the same height x -0.3 falls
        // within it and x 0.3 does not, which leaves hair over one side of the face.
        pattern: (x, y, z) => (y > 0.2 && z < 0.42 && x < 0.25 ? 0 : undefined),
      });
      for (const side of BOTH)
        m.tube(Ink.accent, [
          [side * r * 0.9, -r * 0.1, 0, r * 0.36],
          [side * r * 1.02, -r * 0.1, -r * 1.1 + Math.sin(pose.drift + side) * 0.3, r * 0.3],
        ]);
    },
  },
  sock: {
    head: "bare",
    onHead: ({ model: m }, r) => {
      // Four bands for each unit of `along`: 0.05 gives 0.2 and is coloured, 0.2 gives 0.8 and is
      // not.
      const striped = (along: number) => ((along * 4) % 1 < 0.45 ? Ink.accent : undefined);
      m.tube(
        Ink.main,
        [
          [0, -r * 0.5, -r * 0.9, r * 0.8],
          [0, -r * 0.3, 0, r * 0.9],
        ],
        { banding: striped },
      );
      m.ball(Ink.main, [0, r * 0.1, r * 0.05], [r, r * 1.05, r * 0.84]);
      m.ball(Ink.pale, [0, r * 0.7, -r * 0.35], [r * 0.7, r * 0.5, r * 0.3]);
    },
  },
  ember: { head: "round", mouth: "grin", aura: fireBody },
  wave: {
    head: "round",
    aura: ({ model: m, pose }, r, high) => {
      m.tube(
        Ink.main,
        [
          [0, -r * 0.4, 1.5, r * 0.9],
          [0, -r * 0.6, high, r * 0.9],
          [0, -r * 0.6, high + r * 0.9, r * 0.62],
          [Math.sin(pose.drift) * 0.4, r * 0.25, high + r * 1.35, r * 0.4],
        ],
        { bias: -r * 0.6 },
      );
      // The middle ball of foam sits at 1.35 `r` above `high`, the outer two at 1.17 `r`,
      // following the curve of the crest.
      for (const x of [-0.6, 0, 0.6])
        m.ball(Ink.pale, [x * r, r * 0.1, high + r * (1.35 - Math.abs(x) * 0.3)], r * 0.36, { lit: 0.2 });
    },
  },
  gust: {
    head: "round",
    aura: ({ model: m, pose }, r, high) => {
      // Rings widen on the way up: 0.45, 0.73 and 1.01 of `r`. Adding `ring` to the drift makes
      // them tilt one after another.
      for (let ring = 0; ring < 3; ring++)
        m.tube(
          ring % 2 ? Ink.pale : Ink.main,
          hoop(r * (0.45 + ring * 0.28), 1.4 + ring * high * 0.28, 1.05 + ring * 0.2, Math.sin(pose.drift + ring) * 1),
        );
      m.ball(Ink.accent, [Math.cos(pose.drift) * r, Math.sin(pose.drift) * r, high * 0.5], 0.9);
    },
  },
  spark: {
    head: "round",
    aura: ({ model: m, pose }, r, high) => {
      for (let i = 0; i < 6; i++) {
        // Six rays 60 degrees apart, rocking together by up to 0.2 radians.
        const a = (i / 6) * 2 * Math.PI + 0.5 + Math.sin(pose.drift) * 0.2;
        const [x, z] = [Math.cos(a), Math.sin(a)];
        // The middle bead is pushed 0.9 at a right angle to the ray, by (z, -x), which puts the
        // kink in the bolt.
        m.tube(
          Ink.element,
          [
            [x * r * 0.7, -0.3, high + z * r * 0.7, r * 0.24],
            [x * r * 1.3 + z * 0.9, -0.4, high + z * r * 1.3 - x * 0.9, r * 0.2],
            [x * r * 1.75, -0.5, high + z * r * 1.75, 0.4],
          ],
          { lit: 0.4 },
        );
      }
    },
  },
  djinn: {
    head: "round",
    wears: { crest: "bun" },
    aura: ({ model: m, pose }, r, high) => {
      // The tail swings wider towards its lower end, and that end is out of step by 1, so it curls
      // instead of swinging stiffly.
      m.tube(Ink.main, [
        [0, 0, high - r * 1.0, r * 0.85],
        [Math.sin(pose.drift) * 0.6, 0, high - r * 1.8, r * 0.4],
        [Math.sin(pose.drift + 1) * 1.2, 0, 0.8, 0.6],
      ]);
      m.ball(Ink.accent, [0, r * 0.4, high - r * 1.0], [r * 0.9, r * 0.4, r * 0.26]);
    },
  },
} satisfies Partial<Record<KitKey, Recipe>>;
