/** Bodies that are a floating ball, or nearly one. */
import type { KitKey } from "../../../src/data/creatures/kits";
import { BOTH, type Making } from "../look";
import { leaf } from "../parts/pieces";
import { Ink } from "../render/model";
import type { Recipe } from "./recipe";
import { circle, circling, flat, hoop } from "./shapes";

/**
 * Describes ball-shaped kits as data with small drawing hooks. Head hooks get the making and the
 * head's radius r, and place shapes round the head's own centre in multiples of r, so they fit any
 * size. Body hooks work the same way from the body's width, and face marks turn a point on the
 * head into an ink, or undefined to keep the usual one. What moves does so by the sine of the
 * pose's drift, which closes smoothly over one animation.
 */
const wickAndSpark = (making: Making, r: number): void => {
  const { model: m, pose } = making;
  m.ball(Ink.dark, [0, 0, r * 0.9], [r * 0.32, r * 0.32, r * 0.16]);
  m.tube(Ink.dark, [
    [0, 0, r * 0.9, 0.7],
    [r * 0.1, 0, r * 1.25, 0.65],
    [r * 0.4, 0, r * 1.45, 0.6],
  ]);
  // Overlaps the end of the wick, so the two stay joined while the spark bobs by 0.05 r.
  m.ball(Ink.core, [r * 0.46, 0, r * (1.5 + Math.sin(pose.drift) * 0.05)], r * 0.2, { lit: 0.6 });
};

/**
 * Checked with satisfies rather than given the type, so each recipe is tested while the type still
 * knows which kits are listed.
 */
export const BALLS = {
  bomb: { head: "round", faceMarks: (_x, y, z) => (y > 0 && z < -0.3 ? Ink.pale : undefined), onHead: wickAndSpark },
  puff: {
    head: "round",
    onHead: ({ model: m }, r) => {
      // Nine balls of 0.4 r stand about 0.55 r apart, so they overlap into a closed fluffy rim.
      for (let i = 0; i < 9; i++) {
        const a = (i / 9) * 2 * Math.PI;
        m.ball(Ink.main, [Math.cos(a) * r * 0.82, -r * 0.2, Math.sin(a) * r * 0.78], r * 0.4);
      }
    },
  },
  eye: {
    head: "round",
    eyes: "one",
    mouth: "none",
    onHead: ({ model: m }, r) => {
      for (let i = 0; i < 6; i++) {
        // Starting at 30 degrees puts one spike straight up and one straight down, with none level
        // with the eye.
        const a = (i / 6) * 2 * Math.PI + Math.PI / 6;
        m.tube(Ink.horn, [
          [Math.cos(a) * r * 0.8, -0.5, Math.sin(a) * r * 0.8, r * 0.25],
          [Math.cos(a) * r * 1.46, -0.8, Math.sin(a) * r * 1.46, 0.4],
        ]);
      }
    },
  },
  gemling: {
    head: "gem",
    mouth: "none",
    onBody: circling(
      4,
      ({ model: m }, place) => void m.solid(Ink.element, "jewel", place, [1.3, 1.3, 1.8], { lit: 0.2 }),
    ),
  },
  planet: {
    head: "round",
    wears: { coat: "bands" },
    onBody: ({ model: m }, [wide]) => void m.tube(Ink.accent, hoop(wide * 1.5, -wide * 0.5, 0.85, 1.4)),
  },
  moonlet: {
    head: "round",
    eyes: "sleepy",
    onHead: flat(({ model: m }, r) => {
      // Eleven points run from 54 to 306 degrees, which leaves the opening on the positive side.
      // The radius swells from 0.1 r at both tips to 0.6 r in the middle, and that makes the
      // sickle.
      const crescent = Array.from({ length: 11 }, (_, i) => {
        const a = Math.PI * (0.3 + (i / 10) * 1.4);
        return [
          Math.cos(a) * r * 0.95 + r * 0.2,
          -r * 0.15,
          Math.sin(a) * r * 1.25,
          r * (0.1 + 0.5 * Math.sin((i / 10) * Math.PI)),
        ] as const;
      });
      m.tube(Ink.main, crescent);
    }),
  },
  bubble: {
    head: "round",
    // Colours only a thin rim, more than 0.82 from the middle, in one ink on each side. A point at
    // 0.5 across and 0.5 up is 0.71 out and stays plain.
    faceMarks: (x, y, z) => (Math.hypot(x, z) > 0.82 && y > -0.3 ? (x > 0 ? Ink.accent : Ink.cloth) : undefined),
    onHead: ({ model: m }, r) => void m.ball(Ink.core, [-r * 0.42, r * 0.5, r * 0.5], r * 0.17, { bias: r, lit: 0.6 }),
  },
  gyro: {
    head: "round",
    mouth: "none",
    onBody: ({ model: m, pose }, [wide]) => {
      m.tube(Ink.accent, hoop(wide * 1.42, -wide * 0.5, 0.8, Math.sin(pose.drift) * 2));
      m.part();
      m.tube(
        Ink.horn,
        Array.from({ length: 19 }, (_, i) => {
          // Nineteen points make eighteen steps, so the last falls on the first and the ring
          // closes.
          const a = (i / 18) * 2 * Math.PI;
          return [Math.cos(a) * wide * 1.3, 0, Math.sin(a) * wide * 1.3, 0.75] as const;
        }),
      );
    },
  },
  snowball: {
    head: "round",
    onHead: ({ model: m }, r) => {
      for (const side of BOTH) {
        m.tube(
          Ink.dark,
          [
            [side * r * 0.9, 0, -r * 0.1, 0.65],
            [side * r * 1.6, r * 0.2, r * 0.35, 0.6],
          ],
          { thin: true },
        );
        // A twig that forks off about two thirds of the way along the arm; its start has to lie on
        // the arm's line.
        m.tube(
          Ink.dark,
          [
            [side * r * 1.35, r * 0.1, r * 0.2, 0.55],
            [side * r * 1.65, r * 0.1, -r * 0.05, 0.5],
          ],
          { thin: true },
        );
      }
    },
  },
  samara: {
    head: "round",
    headSize: 0.9,
    // The direction has length 1 and leans 60 degrees up from level, so the wing rises to one
    // side.
    onHead: (making, r) => leaf(making, [0, -r * 0.2, r * 0.6], [0.5, 0, 0.866], r * 2.2, r * 0.46),
  },
  clockseed: {
    head: "round",
    headSize: 0.9,
    girth: 0.86,
    onHead: ({ model: m }, r) => {
      for (let i = 0; i < 9; i++) {
        // Fans nine stalks from -18 to 198 degrees in steps of 27, leaving the underside free.
        const a = Math.PI * (-0.1 + (i / 8) * 1.2);
        const [x, z] = [Math.cos(a), Math.sin(a)];
        m.tube(
          Ink.pale,
          [
            [x * r * 0.8, -r * 0.15, z * r * 0.8, 0.55],
            [x * r * 1.45, -r * 0.2, z * r * 1.45, 0.55],
          ],
          { thin: true },
        );
        // Sits just past the stalk's end, 1.55 r against 1.45 r, and is wide enough to touch it.
        m.ball(Ink.accent, [x * r * 1.55, -r * 0.2, z * r * 1.55], 0.95);
      }
    },
  },
  glyph: {
    head: "round",
    headSize: 0.86,
    girth: 0.84,
    eyes: "one",
    mouth: "none",
    onHead: ({ model: m }, r) => {
      // Flipping both x and z turns the hook by half a turn instead of mirroring it, so the two
      // together read as an S through the head.
      for (const end of BOTH) {
        m.tube(
          Ink.main,
          [
            [-end * r * 0.5, 0, end * r * 0.7, r * 0.36],
            [-end * r * 0.1, 0, end * r * 1.5, r * 0.34],
            [end * r * 0.8, 0, end * r * 1.62, r * 0.32],
            [end * r * 1.3, 0, end * r * 1.05, r * 0.3],
          ],
          { banding: (along) => (along > 0.8 ? Ink.accent : undefined) },
        );
      }
    },
  },
  abyss: {
    head: "round",
    mouth: "none",
    eyes: "one",
    // Ignores the point it is given, so the whole head is dark.
    faceMarks: () => Ink.dark,
    onBody: ({ model: m, pose }, [wide]) => {
      circle(7, (x, z, i) => {
        // Odd shards float 0.12 further out, and using the index as phase keeps them from moving
        // in step. With a width of 5, shard 0 stays between 6.3 and 6.7.
        const away = wide * (1.3 + (i % 2) * 0.12 + Math.sin(pose.drift + i) * 0.04);
        m.solid(i % 2 ? Ink.main : Ink.accent, "jewel", [x * away, 0, z * away], [1.8, 0.9, 2.3], {
          roll: i * 50,
          lit: 0.15,
        });
      });
    },
  },
} satisfies Partial<Record<KitKey, Recipe>>;
