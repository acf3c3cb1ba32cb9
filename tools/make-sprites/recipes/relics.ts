/** Old things that woke up. */
import type { KitKey } from "../../../src/data/creatures/kits";
import { BOTH, type Making } from "../look";
import { flame } from "../parts/pieces";
import { Ink } from "../render/model";
import type { Recipe } from "./recipe";
import { flat, hoop } from "./shapes";

const lid = ({ model: m }: Making, r: number): void => {
  // The disc's top is at 1.04 r and the knob begins at 0.88 r, so the two overlap and leave no
  // gap.
  m.ball(Ink.accent, [0, 0, r * 0.78], [r * 0.84, r * 0.8, r * 0.26]);
  m.ball(Ink.accent, [0, 0, r * 1.12], r * 0.24);
};

export const RELICS = {
  pot: {
    head: "round",
    faceMarks: (_x, y, z) => (y > 0.2 && z > -0.25 && z < 0.35 ? Ink.dark : undefined),
    eyes: "glow",
    mouth: "none",
    onHead: lid,
  },
  cauldron: {
    head: "round",
    wears: { hands: "gloves" },
    onHead: ({ model: m, pose }, r) => {
      m.ball(Ink.dark, [0, 0, r * 0.66], [r * 0.98, r * 0.94, r * 0.22]);
      // The brew tops out at 1.1 r, above the dark rim's 0.88 r, so it looks full to the brim. The
      // bubble over it bobs between 1.1 r and 1.3 r.
      m.ball(Ink.pale, [0, 0, r * 0.8], [r * 0.78, r * 0.74, r * 0.3], { lit: 0.2 });
      m.ball(Ink.pale, [r * 0.3, 0, r * (1.2 + Math.sin(pose.drift) * 0.1)], r * 0.2, { lit: 0.3 });
    },
  },
  lantern: {
    head: "round",
    legs: 0,
    faceMarks: (_x, y) => (y > -2 ? Ink.core : undefined),
    onHead: ({ model: m }, r) => {
      m.ball(Ink.dark, [0, 0, r * 0.86], [r * 0.98, r * 0.92, r * 0.24]);
      m.tube(Ink.dark, [
        [0, 0, r * 0.95, r * 0.46],
        [0, 0, r * 1.3, r * 0.24],
      ]);
      m.ball(Ink.dark, [0, 0, -r * 0.84], [r * 0.9, r * 0.84, r * 0.24]);
      m.tube(
        Ink.horn,
        [
          [-r * 0.3, 0, r * 1.4, 0.6],
          [0, 0, r * 1.85, 0.6],
          [r * 0.3, 0, r * 1.4, 0.6],
        ],
        { thin: true },
      );
    },
  },
  candle: {
    head: "round",
    headSize: 0.9,
    onHead: (making, r) => {
      const { model: m } = making;
      m.tube(Ink.main, [
        [0, 0, -r * 0.6, r * 0.92],
        [0, 0, r * 0.5, r * 0.84],
      ]);
      // The second number is how far a drip runs down from 0.6 r: 0.9 ends at -0.3 r, 0.4 at 0.2 r
      // and 0.7 at -0.1 r. Uneven lengths keep the drips from forming a row.
      for (const [x, long] of [
        [-0.7, 0.9],
        [0.2, 0.4],
        [0.75, 0.7],
      ])
        m.tube(Ink.pale, [
          [x * r, r * 0.5, r * 0.6, r * 0.17],
          [x * r * 1.04, r * 0.56, r * (0.6 - long), r * 0.2],
        ]);
      flame(making, [0, 0, r * 1.15], [0, 0, 1], r * 1.25, r * 0.42);
    },
  },
  totem: {
    head: "block",
    lift: 0.95,
    mouth: "grin",
    onBody: ({ model: m, look }, [wide, deep, high]) => {
      // Stage 0 adds no block, and each later stage adds one below the last. Their middles are 1.2
      // half heights apart while each block is 1.24 tall, so they overlap slightly. Changing one
      // of these numbers alone can open a gap.
      for (let i = 1; i <= look.stage; i++)
        m.solid(
          i % 2 ? Ink.accent : Ink.main,
          "block",
          [0, 0, high * (0.05 - i * 1.2)],
          [wide * 1.08, deep * 1.05, high * 0.62],
          {
            // Each added block has a face at its front: two eyes, where |x| lies between 0.22 and
            // 0.62, and a mouth below them within 0.36 of the middle.
            pattern: (x, y, z) =>
              y > 0.6 && ((z > -0.1 && Math.abs(Math.abs(x) - 0.42) < 0.2) || (z < -0.3 && Math.abs(x) < 0.36))
                ? Ink.dark
                : undefined,
          },
        );
    },
  },
  bell: {
    head: "round",
    onHead: ({ model: m }, r) => {
      m.tube(Ink.main, [
        [0, 0, r * 0.3, r * 0.86],
        [0, 0, -r * 0.6, r * 1.06],
      ]);
      m.ball(Ink.accent, [0, 0, -r * 0.82], [r * 1.24, r * 1.18, r * 0.22]);
      m.ball(Ink.accent, [0, 0, r * 1.12], r * 0.26);
    },
  },
  book: {
    head: "block",
    onHead: ({ model: m, pose }, r) => {
      // Pages and cover take the same turn, so they open and close together; change both or they
      // come apart. Multiplying by side mirrors the two halves. The cover is larger and lies
      // further back, which leaves its edge showing round the pages.
      for (const side of BOTH) {
        m.ball(Ink.pale, [side * r * 1.0, -r * 0.3, r * 0.1], [r * 0.9, r * 0.24, r * 0.84], {
          turn: side * (28 + pose.flap * 0.3),
        });
        m.ball(Ink.accent, [side * r * 1.05, -r * 0.52, r * 0.05], [r * 0.98, r * 0.2, r * 0.94], {
          turn: side * (28 + pose.flap * 0.3),
        });
      }
      m.tube(Ink.element, [
        [0, r * 0.8, -r * 0.4, r * 0.15],
        [0, r * 0.9, -r * 1.05, r * 0.15],
      ]);
    },
  },
  umbrella: {
    head: "round",
    headSize: 0.84,
    onHead: ({ model: m }, r) => {
      m.ball(Ink.accent, [0, 0, r * 0.5], [r * 1.6, r * 1.5, r * 0.86], {
        // The lower half is answered with 0 before the panels are worked out. Above it the angle
        // runs from 4 to 12, and the remainder by 2 splits it into eight panels of 45 degrees,
        // pale and accent in turn.
        pattern: (x, y, z) => (z < 0 ? 0 : ((Math.atan2(y, x) * 4) / Math.PI + 8) % 2 < 1 ? Ink.pale : undefined),
      });
      m.tube(Ink.dark, [
        [0, 0, r * 1.2, 0.6],
        [0, 0, r * 1.7, 0.6],
      ]);
    },
  },
  hourglass: {
    head: "round",
    headSize: 0.9,
    onHead: ({ model: m }, r) => {
      m.ball(Ink.accent, [0, 0, r * 1.75], [r * 0.96, r * 0.9, r * 0.24]);
      m.ball(Ink.main, [0, 0, r * 1.2], [r * 0.74, r * 0.7, r * 0.6], {
        // Only the lower half of this glass takes the other ink, so it looks half full of sand.
        pattern: (_x, _y, z) => (z < 0 ? Ink.element : undefined),
      });
      m.ball(Ink.accent, [0, 0, -r * 0.86], [r * 1.06, r, r * 0.24]);
    },
  },
  chest: {
    head: "block",
    mouth: "none",
    // The dark front is tested first and so covers the straps there. The straps, where |x| lies
    // between 0.58 and 0.86, show on the rest of the box.
    faceMarks: (x, y, z) =>
      z > -0.42 && y > 0.5 && Math.abs(x) < 0.86
        ? Ink.dark
        : Math.abs(Math.abs(x) - 0.72) < 0.14
          ? Ink.horn
          : undefined,
    onHead: ({ model: m, pose }, r) =>
      void m.solid(
        Ink.main,
        "block",
        [0, -r * (0.1 + pose.mouth * 0.3), r * (1.02 + pose.mouth * 0.2)],
        [r * 1.02, r * 0.86, r * 0.36],
        { pitch: 14, pattern: (x) => (Math.abs(Math.abs(x) - 0.7) < 0.14 ? Ink.horn : undefined) },
      ),
  },
  mirror: { head: "round", faceMarks: (x, y, z) => (y > 0.2 && x * x + z * z < 0.62 ? Ink.pale : Ink.accent) },
  top: {
    head: "round",
    legs: 0,
    faceMarks: (_x, _y, z) => (z > 0.45 || z < -0.5 ? Ink.accent : undefined),
    onHead: ({ model: m }, r) => {
      m.tube(Ink.accent, [
        [0, 0, -r * 0.5, r * 0.72],
        [0, 0, -r * 1.3, 0.6],
      ]);
      m.tube(Ink.dark, [
        [0, 0, r * 0.8, r * 0.2],
        [0, 0, r * 1.35, r * 0.17],
      ]);
    },
  },
  compass: {
    head: "round",
    faceMarks: (x, y, z) => (y > 0.2 && x * x + z * z < 0.6 ? Ink.pale : undefined),
    mouth: "none",
    onHead: ({ model: m, pose }, r) => {
      m.ball(Ink.horn, [0, 0, r * 1.1], r * 0.25);
      // The needle swings half a radian either way about 1.2, so it wavers without going round. At
      // 1.2 its tip is about 0.22 r to the side and 0.56 r above the pivot.
      const a = Math.sin(pose.drift) * 0.5 + 1.2;
      m.tube(Ink.accent, [
        [0, r * 1.02, -r * 0.25, r * 0.17],
        [Math.cos(a) * r * 0.6, r * 0.95, -r * 0.25 + Math.sin(a) * r * 0.6, 0.4],
      ]);
    },
  },
  harp: {
    head: "round",
    headSize: 0.84,
    onHead: ({ model: m }, r) => {
      m.tube(Ink.accent, [
        [-r * 0.9, -r * 0.1, -r * 0.7, r * 0.22],
        [-r * 1.15, -r * 0.1, r * 0.7, r * 0.22],
        [-r * 0.3, -r * 0.1, r * 1.5, r * 0.22],
        [r * 0.8, -r * 0.1, r * 1.15, r * 0.2],
        [r * 1.2, -r * 0.1, r * 1.5, r * 0.24],
      ]);
      for (const x of [-0.42, 0.42])
        m.tube(
          Ink.core,
          [
            [x * r, r * 0.86, -r * 0.6, 0.5],
            [x * r, r * 0.9, -r * 1.3, 0.5],
          ],
          { thin: true },
        );
    },
  },
  paperboat: {
    head: "round",
    headSize: 0.9,
    legs: 0.4,
    onHead: ({ model: m }, r) => {
      // Both halves of the hull start from the same thick point under the face and thin out as
      // they rise to the sides, which makes one boat shape with no seam to line up.
      for (const side of BOTH)
        m.tube(Ink.pale, [
          [0, r * 0.2, -r * 0.7, r * 0.66],
          [side * r * 1.7, 0, -r * 0.1, r * 0.2],
        ]);
      m.tube(Ink.pale, [
        [0, -r * 0.1, r * 0.5, r * 0.7],
        [0, -r * 0.1, r * 1.5, 0.5],
      ]);
    },
  },
  fountain: {
    head: "round",
    onHead: ({ model: m, pose }, r) => {
      m.ball(Ink.main, [0, 0, r * 0.72], [r * 1.3, r * 1.2, r * 0.26]);
      m.ball(Ink.element, [0, 0, r * 0.86], [r * 1.08, r, r * 0.2], { lit: 0.2 });
      // Four jets leave one shared point at the top, bend outwards at 1.5 r and fall to 0.95 r.
      // Only that first point bobs with the drift, by 0.08 r; the places where the water lands
      // stay still.
      for (let i = 0; i < 4; i++) {
        const a = (i / 4) * 2 * Math.PI + 0.8;
        m.tube(
          Ink.element,
          [
            [0, 0, r * (1.5 + Math.sin(pose.drift) * 0.08), r * 0.2],
            [Math.cos(a) * r * 0.6, Math.sin(a) * r * 0.5, r * 1.5, r * 0.16],
            [Math.cos(a) * r * 0.85, Math.sin(a) * r * 0.7, r * 0.95, r * 0.15],
          ],
          { lit: 0.3 },
        );
      }
      m.tube(
        Ink.element,
        [
          [0, 0, r * 0.9, r * 0.24],
          [0, 0, r * 1.5, r * 0.22],
        ],
        { lit: 0.3 },
      );
    },
  },
  well: {
    head: "round",
    headSize: 1.02,
    // The joints are left off the front, where y reaches 0.5, to keep the face clear. Adding 9
    // keeps the remainders positive where z and x are negative.
    faceMarks: (x, y, z) => (y < 0.5 && ((z * 2.4 + 9) % 1 < 0.2 || (x * 2 + 9) % 1 < 0.14) ? Ink.mark : undefined),
    onHead: ({ model: m }, r) => {
      m.tube(Ink.mark, hoop(r * 0.84, r * 0.6, r * 0.2));
      m.ball(Ink.pale, [0, 0, r * 0.62], [r * 0.74, r * 0.7, r * 0.16], { lit: 0.2 });
      // Each side gets a post and half of the roof. The halves meet at 1.78 r in the middle and
      // slope to 1.3 r at 1.15 r out, past the posts at 0.8 r, so the roof overhangs them.
      for (const side of BOTH) {
        m.tube(Ink.accent, [
          [side * r * 0.8, -r * 0.3, r * 0.6, 0.7],
          [side * r * 0.8, -r * 0.3, r * 1.35, 0.7],
        ]);
        m.tube(Ink.accent, [
          [0, -r * 0.3, r * 1.78, r * 0.2],
          [side * r * 1.15, -r * 0.3, r * 1.3, r * 0.22],
        ]);
      }
    },
  },
  broom: {
    head: "round",
    headSize: 0.84,
    legs: 0,
    onHead: ({ model: m, pose }, r) => {
      for (const x of [-0.8, -0.4, 0, 0.4, 0.8])
        m.tube(x ? Ink.pale : Ink.mark, [
          [x * r * 0.6, 0, -r * 0.5, r * 0.3],
          [x * r * 1.25 + Math.sin(pose.drift) * 0.3, 0, -r * 1.7, r * 0.2],
        ]);
      m.ball(Ink.accent, [0, 0, -r * 0.72], [r * 0.84, r * 0.8, r * 0.2]);
      m.tube(Ink.main, [
        [0, -r * 0.1, r * 0.7, r * 0.2],
        [0, -r * 0.1, r * 2, r * 0.18],
      ]);
    },
  },
  boot: {
    head: "bare",
    headSize: 0.95,
    legs: 0,
    onHead: ({ model: m }, r) => {
      m.tube(Ink.main, [
        [0, -r * 0.3, -r * 0.9, r * 0.76],
        [0, -r * 0.3, r * 0.5, r * 0.82],
      ]);
      m.tube(Ink.main, [
        [0, -r * 0.1, -r * 1.05, r * 0.62],
        [0, r * 1.0, -r * 1.15, r * 0.56],
      ]);
      // This ball fills the bend between the upright shaft and the foot, which runs forward to r.
      m.ball(Ink.main, [0, 0, 0], [r * 0.94, r * 0.84, r * 0.8]);
      m.ball(Ink.accent, [0, -r * 0.3, r * 0.8], [r * 0.96, r * 0.92, r * 0.2]);
      m.ball(Ink.pale, [0, -r * 0.3, r * 0.94], [r * 0.7, r * 0.68, r * 0.16], { lit: 0.2 });
    },
  },
  clam: {
    head: "bare",
    eyes: "glow",
    mouth: "none",
    onHead: ({ model: m, pose }, r) => {
      // Only the upper shell uses this gap: it stands 0.12 r up with the mouth shut and 0.32 r
      // when the mouth is at 1, while the lower shell stays put.
      const open = r * (0.12 + pose.mouth * 0.2);
      // The angle is taken from a point 1.2 behind the middle, so the ribs fan out from the hinge.
      // Since y + 1.2 stays positive on the shell, the sum lies between 6 and 12 and the remainder
      // never turns negative.
      const ribbed = (x: number, y: number, z: number) =>
        ((Math.atan2(x, y + 1.2) * 6) / Math.PI + 9) % 1 < 0.28 && z > -0.9 ? Ink.mark : undefined;
      m.ball(Ink.dark, [0, r * 0.1, 0], [r * 0.98, r * 0.84, r * 0.42]);
      // Each shell answers 0 on the side that faces the other, with the limits mirrored: this one
      // below -0.05, the lower one above 0.05. The dark ball between them then shows in the gap.
      m.ball(Ink.main, [0, 0, r * 0.3 + open], [r * 1.2, r * 1.02, r * 0.66], {
        pattern: (x, y, z) => (z < -0.05 ? 0 : ribbed(x, y, z)),
      });
      m.ball(Ink.main, [0, 0, -r * 0.36], [r * 1.2, r * 1.02, r * 0.6], {
        pattern: (x, y, z) => (z > 0.05 ? 0 : ribbed(x, y, z)),
      });
      m.ball(Ink.pale, [0, r * 0.86, -r * 0.34], r * 0.24, { lit: 0.3 });
    },
  },
  letter: {
    head: "bare",
    onHead: flat(({ model: m, pose }, r) => {
      m.solid(Ink.main, "block", [0, 0, 0], [r * 1.3, r * 0.5, r * 0.9], {
        // The absolute value of x makes two lines that meet in a V, the edge of the envelope's
        // flap: z is 0.86 at the sides' midpoint, x = 0, and falls to 0.06 at either side.
        pattern: (x, y, z) => (y > 0.5 && Math.abs(z - 0.86 + Math.abs(x) * 0.8) < 0.14 ? Ink.dark : undefined),
      });
      m.ball(Ink.accent, [0, r * 0.55, r * (0.3 + pose.mouth * 0.1)], [r * 0.24, r * 0.14, r * 0.24]);
    }),
  },
} satisfies Partial<Record<KitKey, Recipe>>;
