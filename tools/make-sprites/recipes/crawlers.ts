/** Insects, crabs, spiders, worms and snails. */
import type { KitKey } from "../../../src/data/creatures/kits";
import { BOTH, type Making } from "../look";
import { Ink, isNear } from "../render/model";
import type { Vec } from "../render/space";
import type { Recipe } from "./recipe";

/**
 * The belly is dark, and so is a thin line along the top. The line stops at y = 0.5, which leaves
 * the front part of the back undivided.
 */
const wingSeam = (x: number, y: number, z: number): Ink | undefined =>
  z < -0.25 ? Ink.dark : z > 0 && Math.abs(x) < 0.1 && y < 0.5 ? Ink.dark : undefined;
/**
 * Points close to the surface of a unit ball, in mirrored pairs.
 */
const LADY_SPOTS = [
  [0.5, 0.1, 0.8],
  [-0.5, 0.1, 0.8],
  [0.55, -0.6, 0.5],
  [-0.55, -0.6, 0.5],
];
/**
 * Spots are tested first and everything else falls through to wingSeam, so the belly and the seam
 * stay the same as on the other beetles.
 */
const ladySpots = (x: number, y: number, z: number): Ink | undefined =>
  isNear(LADY_SPOTS, 0.09, x, y, z) ? Ink.dark : wingSeam(x, y, z);
/**
 * Only y counts, so the bands run all the way round the body. Adding 5 keeps the sum positive down
 * to y = -1, where it is 2.4.
 */
const plates = (_x: number, y: number): Ink | undefined => ((y * 2.6 + 5) % 1 < 0.24 ? Ink.dark : undefined);
const spiral = (x: number, y: number, z: number): Ink | undefined => {
  const far = Math.hypot(y, z);
  // Distance and angle are added, so the dark band moves outwards as it turns. The jump of atan2
  // from half a turn to minus half a turn is exactly 1 here, and % 1 hides it.
  const turn = (far * 2.1 + Math.atan2(z, y) / (2 * Math.PI) + 10) % 1 < 0.3;
  // The coil shows on the flanks only, beyond 0.25. A dark keel covers the middle up to 0.16, with
  // a plain strip between them.
  return (Math.abs(x) > 0.25 && turn) || Math.abs(x) < 0.16 ? Ink.dark : undefined;
};

const antlerJaws = ({ model: m, look, pose }: Making, r: number): void => {
  const long = [0.75, 1, 1.25][look.stage];
  // An open mouth pushes the two middle points outwards. Roots and tips keep their sideways place,
  // so the jaws bow apart.
  const open = pose.mouth * 0.2;
  for (const side of BOTH) {
    m.tube(Ink.horn, [
      [side * r * 0.6, r * 0.6, -r * 0.35, r * 0.24],
      [side * r * (1.1 + open) * long, r * 1.15 * long, -r * 0.35, r * 0.22],
      [side * r * (0.86 + open) * long, r * 1.75 * long, -r * 0.28, r * 0.17],
      [side * r * 0.35, r * 1.9 * long, -r * 0.25, 0.5],
    ]);
  }
};

/**
 * The root does not depend on the stage, so the horn grows out of the same spot at any length.
 */
const forkedHorn = ({ model: m, look }: Making, r: number): void => {
  const long = [0.7, 1, 1.3][look.stage];
  m.tube(Ink.horn, [
    [0, r * 0.6, r * 0.5, r * 0.28],
    [0, r * 1.15 * long, r * 1.2 * long, r * 0.2],
  ]);
  // The prongs start at the exact end of the shaft. Both places use the same expression and have
  // to change together, or the fork comes loose.
  for (const side of BOTH)
    m.tube(Ink.horn, [
      [0, r * 1.15 * long, r * 1.2 * long, r * 0.18],
      [side * r * 0.5, r * 1.1 * long, r * 1.7 * long, 0.45],
    ]);
};

const sting = ({ model: m, look, pose }: Making, [, deep]: Vec): void => {
  const k = [0.85, 1.05, 1.3][look.stage];
  // The strike moves the last point fully, the one before by half and the first two not at all, so
  // the tail whips forward from a fixed root.
  const strike = pose.arms * 2;
  m.tube(
    Ink.main,
    [
      [0, -deep * 0.8, 0, 1.6 * k],
      [0, -deep * 1.35, 4 * k, 1.5 * k],
      [0, -deep * 0.9 + strike * 0.5, 8 * k, 1.3 * k],
      [0, -deep * 0.1 + strike, 9 * k, 1.1],
    ],
    { banding: (along) => ((along * 6) % 1 < 0.3 ? Ink.dark : undefined) },
  );
  // The stinger takes the same strike and the height 9 * k from the end of the tail, which keeps
  // it attached during a blow.
  m.tube(Ink.element, [
    [0, strike, 9 * k, 1.5 * k],
    [0, deep * 0.55 + strike, 7.4 * k, 0.45],
  ]);
};

const segmentFeet: Recipe["marks"] = (_x, _y, z) => (z < -0.35 ? Ink.pale : undefined);

/**
 * The arrow functions above are read while this table is built and must come first; fourEyes is a
 * hoisted declaration and may stand at the end.
 */
export const CRAWLERS = {
  crab: { head: "stalks", rightClaw: 1.35 },
  hermit: {
    head: "stalks",
    onBody: ({ model: m, look }, [wide, deep, high]) => {
      // The shell keeps one size for two stages and grows by a fifth at the last.
      const k = [1, 1, 1.2][look.stage];
      m.ball(Ink.accent, [0, -deep * 0.75, high * 0.55 * k], [wide * 0.86 * k, deep * 0.95, high * 1.15 * k], {
        pattern: spiral,
      });
      // Only the last stage goes on to the horns below.
      if (look.stage < 2) return;
      // The lower pair points outwards, to 1.61 widths, and the upper pair more upwards, to 1.9
      // heights, since up takes from the one and adds to the other.
      for (const side of BOTH)
        for (const up of [0.4, 1.15])
          m.tube(Ink.horn, [
            [side * wide * 0.8, -deep * 0.75, high * up, 1.5],
            [side * wide * (1.75 - up * 0.35), -deep * 0.8, high * (up * 1.35 + 0.35), 0.4],
          ]);
    },
  },
  lobster: { head: "wide", wears: { ears: "feelers", tail: "fan" } },
  scorpion: { head: "wide", onBody: sting },
  spider: { head: "round", wears: { coat: "saddle" }, onHead: fourEyes },
  weaver: {
    head: "round",
    headSize: 1.1,
    girth: 0.7,
    legs: 1.35,
    onBody: ({ model: m }, [wide, deep, high]) =>
      void m.ball(Ink.element, [0, -deep * 0.3, high * 1.2], wide * 0.95, {
        // Mixing x and z makes the stripes slanted. The sum cannot fall below zero, as 9 is more
        // than 2 + 3.
        pattern: (x, _y, z) => ((x * 2 + z * 3 + 9) % 1 < 0.3 ? Ink.core : undefined),
      }),
  },
  tick: { head: "round", headSize: 0.84, girth: 1.25, legs: 0.7 },

  ladybird: { head: "round", wears: { ears: "feelers" }, marks: ladySpots },
  stagbeetle: { head: "round", marks: wingSeam, onHead: antlerJaws },
  hornbeetle: { head: "round", marks: wingSeam, onHead: forkedHorn },
  scarab: {
    head: "round",
    marks: wingSeam,
    onBody: ({ model: m }, [wide, deep, high]) =>
      void m.ball(Ink.element, [0, -deep * 1.35, high * 0.35], wide * 0.82, { lit: 0.15 }),
  },
  firefly: {
    head: "round",
    wears: { ears: "feelers" },
    marks: wingSeam,
    // The glowing ball sits towards the back and a little low.
    onBody: ({ model: m }, [wide, deep, high]) =>
      void m.ball(Ink.element, [0, -deep * 0.75, -high * 0.12], [wide * 0.8, deep * 0.62, high * 0.78], { lit: 0.5 }),
  },
  weevil: {
    head: "round",
    headSize: 0.92,
    mouth: "none",
    marks: wingSeam,
    onHead: ({ model: m }, r) => {
      m.tube(Ink.main, [
        [0, r * 0.7, -r * 0.45, r * 0.26],
        [0, r * 1.4, -r * 0.45, r * 0.2],
        [0, r * 1.7, -r * 0.8, r * 0.17],
      ]);
      // The feelers start at r * 1.3, which is on the snout and not on the head, so they have to
      // move along if the snout changes.
      for (const side of BOTH)
        m.tube(
          Ink.dark,
          [
            [0, r * 1.3, -r * 0.45, 0.5],
            [side * r * 0.8, r * 1.5, -r * 0.1, 0.55],
          ],
          { thin: true },
        );
    },
  },
  pillbug: { head: "round", length: 1.15, wears: { ears: "feelers" }, marks: plates },
  ant: { head: "jaws", girth: 0.76, length: 1.15, wears: { ears: "feelers" } },

  grub: { head: "round", marks: segmentFeet },
  inchworm: { head: "round", girth: 0.84, arches: true, marks: segmentFeet },
  centipede: { head: "jaws", girth: 0.86, length: 1.4, wears: { ears: "feelers" } },
  burrower: {
    head: "round",
    mouth: "none",
    onHead: ({ model: m }, r) => {
      m.ball(Ink.accent, [0, r * 0.62, -r * 0.3], [r * 0.56, r * 0.5, r * 0.44]);
      // The dark ball reaches r * 1.19 forward and the accent around it only r * 1.12, so the dark
      // middle shows in front.
      m.ball(Ink.dark, [0, r * 0.95, -r * 0.32], [r * 0.32, r * 0.24, r * 0.26]);
    },
  },
  cocoon: {
    head: "round",
    girth: 1.24,
    mouth: "none",
    // The opening is tested before the bands, so no thread crosses it. The bands do not look at y
    // and run all round.
    faceMarks: (_x, y, z) =>
      y > 0.3 && z > -0.3 && z < 0.3 ? Ink.dark : (z * 2.4 + 5) % 1 < 0.24 ? Ink.accent : undefined,
    eyes: "glow",
    // The thread that it hangs by
    onHead: ({ model: m, pose }, r) => {
      // Only the upper end sways.
      m.tube(Ink.main, [
        [0, 0, r * 0.85, r * 0.2],
        [-r * 0.12, 0, r * 1.25, r * 0.17],
        [r * (0.26 + Math.sin(pose.drift) * 0.06), 0, r * 1.5, r * 0.15],
      ]);
    },
  },
  pod: {
    head: "round",
    mouth: "none",
    // The slit is widest in the middle, 0.28 up and down, and narrows slightly towards the sides.
    faceMarks: (x, y, z) => (y > 0 && Math.abs(z) < 0.28 - Math.abs(x) * 0.1 ? Ink.dark : undefined),
    eyes: "glow",
    onHead: ({ model: m }, r) =>
      void m.tube(Ink.main, [
        [0, 0, r * 0.6, r * 0.5],
        [0, 0, r * 1.35, 0.6],
      ]),
  },
  egg: {
    head: "round",
    headSize: 0.94,
    onBody: ({ model: m }, [wide, deep, high]) => {
      // The rim of the shell is a zigzag. The angle is scaled to eight teeth around, and each
      // tooth is folded into a wave between -0.25 and 0.25, so the edge runs between 0.07 and
      // 0.57. Above it 0 leaves the shell open. The two spots ignore y and so appear in front and
      // behind.
      m.ball(Ink.accent, [0, -0.2, -high * 0.82], [wide * 1.26, deep * 1.26, high * 1.02], {
        pattern: (x, y, z) =>
          z > 0.32 + (Math.abs((((Math.atan2(y, x) * 4) / Math.PI + 8) % 1) - 0.5) * 2 - 0.5) * 0.5
            ? 0
            : (x - 0.5) ** 2 + (z + 0.1) ** 2 < 0.05 || (x + 0.6) ** 2 + (z + 0.4) ** 2 < 0.06
              ? Ink.pale
              : undefined,
      });
    },
  },

  moth: { head: "round", fluffy: true, wears: { ears: "feelers" } },
  butterfly: { head: "round", headSize: 0.92, girth: 0.75, wears: { ears: "feelers" } },
  bee: { head: "round", girth: 1.5, fluffy: true, wings: "bug", wears: { ears: "feelers", coat: "stripes" } },
  wasp: {
    head: "round",
    headSize: 0.94,
    girth: 0.9,
    length: 1.2,
    wings: "bug",
    wears: { ears: "feelers", coat: "stripes" },
    eyes: "fierce",
    // The sting hangs below the body, from 0.8 to 1.6 of its height.
    onBody: ({ model: m }, [, , high]) =>
      void m.tube(Ink.horn, [
        [0, -0.5, -high * 0.8, 0.9],
        [0, -0.8, -high * 1.6, 0.35],
      ]),
  },
  dragonfly: {
    head: "wide",
    headSize: 0.95,
    girth: 0.9,
    wings: "bug",
    eyes: "bright",
    onBody: ({ model: m, look, pose }, [, deep, high]) => {
      const long = [6, 8, 10][look.stage];
      // The tail bends more towards its end: the middle point takes 0.6 of the swing, the tip all
      // of it. The length is set by the stage and does not follow the body.
      m.tube(
        Ink.main,
        [
          [0, -deep * 0.4, -high * 0.2, 1.4],
          [1 + pose.tail * 0.6, -deep * 0.4 - long * 0.5, 0.4, 1.2],
          [2.2 + pose.tail, -deep * 0.4 - long, 2.6, 1],
        ],
        { banding: (along) => ((along * 4) % 1 < 0.4 ? Ink.accent : undefined) },
      );
    },
  },

  snail: { head: "stalks", marks: spiral },
  slug: {
    head: "stalks",
    marks: () => Ink.main,
    // Eight balls form a skirt around the lower edge, 45 degrees apart. Adding i to the phase
    // makes them bob one after another, like a ripple.
    onBody: ({ model: m, pose }, [wide, deep, high]) => {
      for (let i = 0; i < 8; i++) {
        const a = (i / 8) * 2 * Math.PI;
        m.ball(
          Ink.accent,
          [Math.cos(a) * wide * 0.95, Math.sin(a) * deep * 1.05, -high * 0.5 + Math.sin(pose.drift + i) * 0.3],
          1.5,
        );
      }
    },
  },
  nautilus: {
    head: "round",
    headSize: 0.92,
    // Eight stripes fan out from the middle of the side view. The 16 keeps the sum positive, since
    // the angle part lies between -4 and 4.
    marks: (_x, y, z) => (((Math.atan2(z, y) * 8) / (2 * Math.PI) + 16) % 1 < 0.42 ? Ink.pale : undefined),
    onHead: ({ model: m, pose }, r) => {
      // The phase depends on x, so the four arms do not wave together, and only their ends move.
      for (const x of [-0.6, -0.2, 0.2, 0.6])
        m.tube(Ink.main, [
          [x * r, r * 0.6, -r * 0.6, r * 0.2],
          [x * r * 1.5, r * 1.25 + Math.sin(pose.drift + x * 4) * 0.3, -r * 0.9, r * 0.15],
        ]);
    },
  },
  lighthouse: {
    head: "stalks",
    onBody: ({ model: m, look }, [wide, , high]) => {
      // Tower, lamp and roof are all placed from top, so the stage moves them together.
      const top = high * [1.1, 1.45, 1.55][look.stage];
      const stout = [1, 1, 1.5][look.stage];
      m.tube(
        Ink.pale,
        [
          [0, 0, 0, wide * 0.95 * stout],
          [0, 0, top, wide * 0.62 * stout],
        ],
        { banding: (along) => ((along * 2.5) % 1 < 0.5 ? Ink.accent : undefined) },
      );
      // The lamp's underside lies at top + 0.1, just above the middle of the tower's end, and the
      // roof starts at top + 2.5, below the lamp's upper edge at 3.5. These heights are fixed
      // while the widths scale, so the pieces keep touching.
      m.ball(Ink.element, [0, 0, top + 1.8], [wide * 0.5 * stout, wide * 0.5 * stout, 1.7], { lit: 0.5 });
      m.ball(Ink.dark, [0, 0, top + 3.4], [wide * 0.66 * stout, wide * 0.66 * stout, 0.9]);
    },
  },
} satisfies Partial<Record<KitKey, Recipe>>;

function fourEyes({ model: m }: Making, r: number): void {
  // The balls lie about 0.97 of r from the head's middle, so they are half sunk into a round head.
  // Their size is fixed and does not grow with it.
  for (const side of BOTH) m.ball(Ink.dark, [side * r * 0.3, r * 0.76, r * 0.52], 0.62);
}
