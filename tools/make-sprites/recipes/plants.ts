/** Plants, mushrooms and soft drops. */
import type { KitKey } from "../../../src/data/creatures/kits";
import { BOTH, type Making } from "../look";
import { leaf } from "../parts/pieces";
import { Ink, isNear } from "../render/model";
import type { Recipe } from "./recipe";

const shoots = (making: Making, r: number): void => {
  // A crest already stands where the leaves would grow, so with one there are none.
  if (making.look.traits.crest) return;
  for (const [x, long] of [
    [-0.5, 1],
    [0, 1.35],
    [0.5, 1],
  ])
    leaf(making, [x * r * 0.3, 0, r * 0.8], [x * 0.85, 0, Math.sqrt(1 - (x * 0.85) ** 2)], r * long, r * 0.24);
};

const petals =
  (count: number, out: number) =>
  (making: Making, r: number): void => {
    const { model: m } = making;
    for (let petal = 0; petal < count; petal++) {
      // The quarter turn puts the first petal at the top. The rest follow at even steps, 45
      // degrees for a count of 8, and all lie behind the middle of the head, so that they frame
      // the face.
      const a = (petal / count) * 2 * Math.PI + Math.PI / 2;
      m.tube(Ink.accent, [
        [Math.cos(a) * r * 0.7, -r * 0.25, Math.sin(a) * r * 0.7, r * 0.36],
        [Math.cos(a) * r * out, -r * 0.35, Math.sin(a) * r * out, r * 0.36],
      ]);
    }
  };

/**
 * The angle becomes a number from -4 to 4, and adding 8.2 makes it positive, so the remainder
 * gives eight even ribs with no seam at the back. Straight ahead it is 10.2, which leaves 0.2 and
 * falls on a rib. Ribs stop at z 0.85, before they would run together at the top.
 */
const ribs = (x: number, y: number, z: number): Ink | undefined =>
  z < 0.85 && ((Math.atan2(y, x) * 4) / Math.PI + 8.2) % 1 < 0.24 ? Ink.mark : undefined;

const spotted = ({ model: m }: Making, wide: number): void => {
  // Each spot lies about 1 from the middle, which puts it on the cap's surface. Keep that length
  // when moving one.
  const spots = [
    [0, 0.2, 0.98],
    [0.68, 0.3, 0.62],
    [-0.68, 0.3, 0.62],
    [0.5, -0.65, 0.5],
    [-0.5, -0.65, 0.5],
    [0, 0.86, 0.45],
  ];
  m.ball(Ink.main, [0, 0, 0], [wide, wide * 0.92, wide * 0.68], {
    // The order of the tests matters: below -0.08 the answer is 0, then comes a plain accent rim
    // up to 0.06, and only above that are spots looked for.
    pattern: (x, y, z) => (z < -0.08 ? 0 : z < 0.06 || isNear(spots, 0.08, x, y, z) ? Ink.accent : undefined),
  });
  m.ball(Ink.pale, [0, 0, 0], [wide * 0.94, wide * 0.86, 0.6]);
};

/** The stalk is pale, whatever its cap. */
const stalk = (): Ink => Ink.pale;

export const PLANTS = {
  sprout: { head: "round", wears: { crest: "sprout" } },
  onion: { head: "round", faceMarks: ribs, onHead: shoots },
  root: { head: "round", headSize: 0.96, mouth: "frown", eyes: "fierce", onHead: shoots, skirt: false },
  blossom: { head: "round", headSize: 0.9, onHead: petals(8, 1.32) },
  pitcher: {
    head: "round",
    onHead: ({ model: m }, r) => {
      m.ball(Ink.accent, [0, 0, r * 0.72], [r * 0.86, r * 0.82, r * 0.2]);
      // The dark disc is narrower than the rim but reaches higher, 1.0 r against 0.92 r, so it
      // shows inside the rim as an opening.
      m.ball(Ink.dark, [0, 0, r * 0.84], [r * 0.6, r * 0.56, r * 0.16]);
      m.ball(Ink.element, [0, -r * 0.62, r * 1.35], [r * 0.74, r * 0.3, r * 0.56], { pitch: 24 });
    },
  },
  thistle: {
    head: "round",
    wears: { neck: "ruff" },
    onHead: ({ model: m, look }, r) => {
      // Only a hat takes the place of these spines; with another crest they stay. The middle one
      // rises to 1.62 r and the outer ones to 1.34 r.
      if (look.traits.crest === "hat") return;
      for (const x of [-0.7, -0.35, 0, 0.35, 0.7])
        m.tube(Ink.accent, [
          [x * r * 0.7, 0, r * 0.7, r * 0.26],
          [x * r * 1.3, -r * 0.1, r * (1.62 - Math.abs(x) * 0.4), r * 0.16],
        ]);
    },
  },
  gourd: {
    head: "round",
    headSize: 1.04,
    faceMarks: ribs,
    // The || stops at a crest, so the stem is drawn only when there is none.
    onHead: ({ model: m, look }, r) =>
      void (
        look.traits.crest ||
        m.tube(Ink.element, [
          [0, 0, r * 0.8, r * 0.22],
          [r * 0.1, 0, r * 1.15, r * 0.18],
          [r * 0.45, 0, r * 1.25, r * 0.14],
        ])
      ),
  },
  cotton: {
    head: "round",
    headSize: 0.95,
    onHead: ({ model: m }, r) => {
      for (const [x, y, z, size] of [
        [0, -0.1, 0.9, 0.6],
        [-0.62, -0.1, 0.62, 0.5],
        [0.62, -0.1, 0.62, 0.5],
        [0, -0.6, 0.6, 0.56],
        [-0.9, -0.2, 0.1, 0.4],
        [0.9, -0.2, 0.1, 0.4],
      ])
        m.ball(Ink.pale, [x * r, y * r, z * r], size * r, { lit: 0.1 });
    },
  },
  bush: {
    head: "round",
    headSize: 0.96,
    eyes: "glow",
    mouth: "none",
    // The 0.8 on x makes the hole wider than it is high: about 0.61 to each side against 0.55 up
    // and down.
    faceMarks: (x, y, z) => (y > 0.35 && x * x * 0.8 + (z + 0.05) ** 2 < 0.3 ? Ink.dark : undefined),
    onHead: ({ model: m }, r) => {
      for (let i = 0; i < 12; i++) {
        const a = (i / 12) * 2 * Math.PI;
        // Every third ball, at 0, 90, 180 and 270 degrees, takes the accent, because i % 3 is 0
        // there.
        m.ball(i % 3 ? Ink.main : Ink.accent, [Math.cos(a) * r * 0.92, -r * 0.1, Math.sin(a) * r * 0.88], r * 0.34);
      }
      m.ball(Ink.main, [0, -r * 0.6, r * 0.3], r * 0.7);
    },
  },

  toadstool: { head: "round", faceMarks: stalk, cap: spotted },
  morel: {
    head: "round",
    headSize: 0.82,
    faceMarks: stalk,
    cap: ({ model: m }, wide) => {
      m.tube(Ink.main, [
        [0, 0, 0.6, wide * 0.82],
        [0, 0, wide * 0.7, wide * 0.78],
        [0, -0.4, wide * 1.25, wide * 0.4],
      ]);
      for (const [x, z] of [
        [-0.45, 0.3],
        [0.3, 0.2],
        [-0.05, 0.75],
        [0.5, 0.8],
        [-0.5, 1],
      ])
        m.ball(Ink.dark, [x * wide, wide * 0.6, z * wide], wide * 0.15, { bias: 0.6 });
    },
  },
  puffball: {
    head: "round",
    girth: 1.14,
    mouth: "o",
    cap: ({ model: m, pose }, wide) => {
      for (let i = 0; i < 5; i++) {
        // Five balls share one turn, evenly spaced. Doubling the angle for the height makes each
        // rise and sink twice on its way round, between 0 and 1.2.
        const a = pose.drift + (i / 5) * 2 * Math.PI;
        m.ball(Ink.accent, [Math.cos(a) * wide * 0.62, Math.sin(a) * wide * 0.5, 0.6 + Math.sin(a * 2) * 0.6], 0.85);
      }
    },
  },
  cactus: {
    head: "round",
    wears: { crest: "flower" },
    // The ribs are kept off the front, where y reaches 0.5, so that they do not cross the face.
    faceMarks: (x, y, z) => (z < 0.8 && y < 0.5 ? ribs(x, y, z) : undefined),
  },
  stump: {
    head: "round",
    onHead: (making, r) => {
      making.model.ball(Ink.pale, [0, 0, r * 0.74], [r * 0.96, r * 0.92, r * 0.3], {
        // The distance from the middle gives the rings: a dot out to 0.13, then bands from 0.42 to
        // 0.55 and from 0.83 to 0.97.
        pattern: (x, y) => ((Math.hypot(x, y) * 2.4) % 1 < 0.32 ? Ink.mark : undefined),
      });
      leaf(making, [r * 0.7, 0, r * 0.6], [0.8, 0, 0.6], r * 0.9, r * 0.26);
    },
  },
  bamboo: {
    head: "round",
    girth: 0.84,
    length: 1.2,
    wears: { hands: "fans" },
    onHead: shoots,
    onBody: ({ model: m }, [wide, deep, high]) => {
      // The rings are 4% wider than the body, so they stand out from it as joints of the cane.
      for (const z of [-0.9, -2]) m.ball(Ink.accent, [0, 0, z * high], [wide * 1.04, deep * 1.04, 0.7]);
    },
  },

  slime: {
    head: "round",
    onHead: ({ model: m }, r) => void m.ball(Ink.accent, [r * 0.3, r * 0.3, r * 0.45], r * 0.24, { bias: r, lit: 0.1 }),
  },
  mud: {
    head: "wide",
    wears: { hands: "gloves" },
    mouth: "grin",
    onHead: ({ model: m, pose }, r) => {
      for (const [x, long] of [
        [-0.7, 0.7],
        [0.1, 0.5],
        [0.75, 0.8],
      ])
        m.tube(Ink.mark, [
          [x * r, r * 0.62, r * 0.35, r * 0.18],
          [x * r * 1.05, r * 0.78, r * (0.35 - long) - Math.sin(pose.drift + x) * 0.3, r * 0.2],
        ]);
    },
  },
  dough: {
    head: "wide",
    girth: 1.06,
    onHead: ({ model: m }, r) => void m.ball(Ink.mark, [r * 0.2, r * 0.1, r * 0.78], [r * 0.3, r * 0.26, r * 0.14]),
  },
  inkblot: {
    head: "round",
    onHead: ({ model: m, pose }, r) => {
      m.tube(Ink.main, [
        [0, 0, r * 0.6, r * 0.4],
        [Math.sin(pose.drift) * r * 0.2 + r * 0.2, 0, r * 1.45, 0.6],
      ]);
      for (const side of BOTH) m.ball(Ink.main, [side * r * 1.35, r * 0.5, -r * 0.75], 1.1);
    },
  },
} satisfies Partial<Record<KitKey, Recipe>>;
