/** What grows on a back, over a body with its middle at 0: y towards the head, z away from the back. */
import type { TRAITS } from "../../../src/data/creatures/kits";
import { BOTH, type Making } from "../look";
import { type Bead, Ink } from "../render/model";
import type { Vec } from "../render/space";
import { crystal, flame, grown, leaf } from "./pieces";

/**
 * Radii are the body's half width, half length and half height, in that order. Grow scales the
 * ornament apart from the body it stands on.
 */
type Back = (making: Making, radii: Vec, grow: number) => void;

/** A point of the ridge: from the neck (1) to the tail (−1). */
const ridge = ([, long, high]: Vec, along: number): Vec => [
  0,
  long * along,
  high * Math.sqrt(Math.max(0.1, 1 - along * along)) * 0.85,
];

/**
 * Each row holds x, y and z as shares of the body's radii, then the tuft's size as a share of its
 * width.
 */
const FLEECE = [
  [0, 0, 0.75, 0.62],
  [-0.62, 0.2, 0.45, 0.52],
  [0.62, 0.2, 0.45, 0.52],
  [-0.6, -0.5, 0.4, 0.52],
  [0.6, -0.5, 0.4, 0.52],
  [0, -0.75, 0.45, 0.54],
  [0, 0.6, 0.5, 0.52],
  [-0.74, -0.1, -0.05, 0.46],
  [0.74, -0.1, -0.05, 0.46],
  [0, -0.9, 0, 0.46],
] as const;

/**
 * Keyed by the names in TRAITS.back, so a name added there without a builder here fails to
 * compile. A fourth number in a tube's point is its thickness there.
 */
const BACKS: Record<keyof typeof TRAITS.back, Back> = {
  spikes({ model: m }, radii, grow) {
    for (let row = 0; row < 4; row++) {
      // The four feet lie at 0.62, 0.2, −0.22 and −0.64 along the ridge. The tips lean a fixed 1.4
      // towards the tail, while their height follows grow.
      const [x, y, z] = ridge(radii, 0.62 - row * 0.42);
      m.tube(Ink.horn, [
        [x, y, z, 1.05],
        [x, y - 1.4, z + 2.9 * grow, 0.35],
      ]);
    }
  },
  plates({ model: m }, radii, grow) {
    for (let row = 0; row < 3; row++) {
      const [x, y, z] = ridge(radii, 0.5 - row * 0.5);
      m.solid(Ink.element, "jewel", [x, y, z + 0.8 * grow], [0.9, 1.9 * grow, 2.7 * grow]);
    }
  },
  flames(making, radii, grow) {
    for (let row = 0; row < 3; row++)
      flame(making, ridge(radii, 0.5 - row * 0.5), [0, -0.45, 0.89], 4 * grow, 1.35 * grow);
  },
  // The front pair spreads mostly sideways and the rear pair sweeps towards the tail. The
  // directions are about one unit long, so the length is set by the next number alone.
  leaves(making, radii, grow) {
    for (const side of BOTH) {
      leaf(making, ridge(radii, 0.2), [side * 0.78, -0.35, 0.52], 5.4 * grow, 1.35 * grow);
      leaf(making, ridge(radii, -0.3), [side * 0.56, -0.73, 0.4], 5 * grow, 1.25 * grow);
    }
  },
  crystals(making, radii, grow) {
    // The middle of the ridge has y = 0 and z = 0.85 of the height. All three crystals start a
    // little below that, the side ones deeper because the body curves down there.
    const [x, y, z] = ridge(radii, 0);
    crystal(making, [x, y, z - 0.4], [0, -0.2, 0.98], 4.8 * grow, 1.4 * grow);
    for (const side of BOTH)
      crystal(making, [side * 1.9, y - 0.8, z - 0.9], [side * 0.47, -0.18, 0.86], 3.6 * grow, 1.15 * grow);
  },
  sail({ model: m }, radii, grow) {
    const top: Vec[] = [];
    for (let rib = 0; rib <= 6; rib++) {
      const [x, y, z] = ridge(radii, 0.8 - rib * 0.28);
      // The sine makes an arch: 0.29 at the first and last rib, 1 at rib 3. Odd ribs get 2.9
      // instead of 4, which notches the edge: with grow 1, rib 2 rises 3.65 and rib 3 only 2.9.
      top.push([x, y, z + (rib % 2 ? 2.9 : 4) * grow * Math.sin((Math.PI * (rib + 0.7)) / 7.4)]);
    }
    // The tips are all worked out beforehand, since each rib is also joined to the tip of the next
    // one. Feet step by 0.27 and tips by 0.28, so the ribs fan slightly towards the tail.
    for (let rib = 0; rib <= 6; rib++) {
      m.tube(Ink.cloth, [
        [...ridge(radii, 0.8 - rib * 0.27), 0.95],
        [...top[rib], 0.65],
      ]);
      // The last rib has no neighbour: top[7] is undefined and spreading it would throw.
      if (rib < 6)
        m.tube(Ink.cloth, [
          [...top[rib], 0.7],
          [...top[rib + 1], 0.7],
        ]);
    }
  },
  fin({ model: m }, radii, grow) {
    const [x, y, z] = ridge(radii, 0);
    // Both tubes end in this one bead, which closes them into a triangle that leans towards the
    // tail.
    const tip: Bead = [x, y - 2, z + 4 * grow, 0.45];
    m.tube(Ink.cloth, [[x, y + 1.4, z, 1.15], tip]);
    m.tube(Ink.cloth, [[x, y - 1, z, 1.05], tip]);
  },
  rocks({ model: m }, [wide, long, high], grow) {
    for (const [x, y, size] of [
      [0, 0.1, 1],
      [-0.55, -0.35, 0.75],
      [0.55, -0.35, 0.75],
    ]) {
      m.solid(Ink.element, "stone", [x * wide, y * long, high * 0.74], 2.4 * grow * size);
    }
  },
  wool({ model: m }, [wide, long, high]) {
    // Tuft sizes follow the width alone, so they stay round on a long body. Grow is not used: the
    // fleece changes only with the radii.
    for (const [x, y, z, size] of FLEECE) m.ball(Ink.pale, [x * wide, y * long, z * high], wide * size);
  },
  cloud({ model: m }, [wide, long, high]) {
    for (const [x, y, size] of [
      [0, 0.25, 1],
      [-0.5, -0.1, 0.85],
      [0.5, -0.1, 0.85],
      [0, -0.5, 0.9],
    ]) {
      m.ball(Ink.pale, [x * wide, y * long, high * 0.78], wide * 0.62 * size);
    }
  },
  moss({ model: m }, [wide, long, high], grow) {
    // Slightly wider than the body and raised, so it covers the back like a blanket. The pattern
    // keeps the ink above a wavy edge between z = −0.04 and 0.24 of the unit ball; below it
    // returns 0, which is no ink's number.
    m.ball(Ink.element, [0, 0, high * 0.22], [wide * 1.06, long * 0.92, high * 0.9], {
      pattern: (x, y, z) => (z > 0.1 + Math.sin(x * 6 + y * 5) * 0.14 ? undefined : 0),
    });
    // Five dots in a cross make one blossom, set off the middle by 0.3 of the width. They are 0.9
    // apart with a radius of 0.7, both times grow, so the outer ones overlap the middle one.
    for (const [x, y] of [
      [0, 0],
      [0.9, 0],
      [-0.9, 0],
      [0, 0.9],
      [0, -0.9],
    ])
      m.ball(Ink.core, [x * grow + wide * 0.3, y * grow, high * 1.14], 0.7 * grow);
  },
  quills({ model: m }, [wide, long, high], grow) {
    // Three columns of three rows. The middle column has side 0, so its quills lean only
    // backwards, while the outer ones also spread.
    for (const side of [-1, 0, 1]) {
      for (let row = 0; row < 3; row++) {
        const y = long * (0.4 - row * 0.42);
        m.tube(
          Ink.accent,
          [
            [side * wide * 0.5, y, high * 0.7, 0.95],
            [side * wide * 0.95, y - 3 * grow, high * 0.8 + 3.4 * grow, 0.35],
          ],
          { banding: (along) => (along > 0.55 ? Ink.pale : undefined) },
        );
      }
    }
  },
  reeds({ model: m }, radii, grow) {
    for (const [side, along, tall] of [
      [-0.4, 0.2, 5.2],
      [0.35, -0.05, 6.2],
      [-0.1, -0.45, 4.6],
    ]) {
      // Only y and z come from the ridge; x is set apart from it and does not lower the foot.
      const [, y, z] = ridge(radii, along);
      const x = side * radii[0];
      m.tube(
        Ink.element,
        [
          [x, y, z - 0.5, 0.65],
          [x, y, z + tall * grow, 0.65],
        ],
        { thin: true },
      );
      // The dark head covers 62 to 95 per cent of the stalk's height and is thicker than the
      // stalk: a reed of 5.2 carries it from about 3.2 to 4.9 at grow 1.
      m.tube(Ink.dark, [
        [x, y, z + tall * grow * 0.62, 1],
        [x, y, z + tall * grow * 0.95, 1],
      ]);
    }
  },
  honey({ model: m }, [wide, long, high]) {
    m.ball(Ink.element, [0, 0, high * 0.18], [wide * 1.05, long * 0.85, high * 0.94], {
      lit: 0.15,
      // Four drips round the body: where the sine is positive the edge sinks from 0.2 to as low as
      // −0.1. Max cuts off the negative half, so the edge between drips stays level.
      pattern: (x, y, z) => (z > 0.2 - 0.3 * Math.max(0, Math.sin(Math.atan2(y, x) * 4)) ? undefined : 0),
    });
    for (const [x, y] of [
      [0, 0.3],
      [0.45, -0.1],
      [-0.45, -0.1],
      [0, -0.5],
    ])
      m.ball(Ink.core, [x * wide, y * long, high * 1.05], 0.85);
  },
  snow({ model: m }, [wide, long, high]) {
    m.ball(Ink.pale, [0, 0, high * 0.5], [wide * 0.9, long * 0.8, high * 0.72], { lit: 0.15 });
    m.ball(Ink.pale, [0, -long * 0.05, high * 0.9], [wide * 0.55, long * 0.48, high * 0.55], { lit: 0.15 });
  },
  pack({ model: m }, [wide, long, high], grow) {
    m.solid(Ink.cloth, "block", [0, -long * 0.05, high * 0.98], [wide * 0.72, long * 0.42, 2 * grow]);
    m.ball(Ink.element, [0, long * 0.3, high * 1.02], [wide * 0.2, 0.8, 0.9]);
    // The strap runs from flank to flank over the pack. Its middle rises with grow as the pack's
    // height does, so change both together.
    m.tube(Ink.dark, [
      [-wide * 0.9, -long * 0.05, 0, 0.7],
      [0, -long * 0.05, high * 1.02 + 1.6 * grow, 0.7],
      [wide * 0.9, -long * 0.05, 0, 0.7],
    ]);
  },
  coral(making, radii, grow) {
    const { model: m } = making;
    for (const [side, along, tall] of [
      [-0.45, 0.25, 3.8],
      [0.4, 0, 4.6],
      [-0.15, -0.5, 3.6],
    ]) {
      const [, y, z] = ridge(radii, along);
      const x = side * radii[0];
      const top = z + tall * grow;
      m.tube(Ink.element, [
        [x, y, z - 0.5, 0.95],
        [x, y, top, 0.85],
      ]);
      // The branch leaves the trunk at 45 per cent of its height and goes out to the side on which
      // the trunk stands, ending 0.4 below the top.
      m.tube(Ink.element, [
        [x, y, z + tall * 0.45 * grow, 0.8],
        [x + (side > 0 ? 1.8 : -1.8), y, top - 0.4, 0.75],
      ]);
    }
  },
};

/**
 * Draws nothing for a creature without a back trait. The radii must be those of the body already
 * placed with its middle at 0.
 */
export function back(making: Making, radii: Vec): void {
  const kind = making.look.traits.back;
  if (kind) BACKS[kind](making, radii, grown(making));
}
