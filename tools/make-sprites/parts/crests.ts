/** What stands on a head of radius r that looks along y: flames, flowers, hair, hats. */
import type { TRAITS } from "../../../src/data/creatures/kits";
import { BOTH, type Making } from "../look";
import { Ink } from "../render/model";
import { crystal, flame, grown, leaf } from "./pieces";

/**
 * R is the head's radius and grow the creature's own growth. Several crests leave grow out and
 * follow the head alone.
 */
type Crest = (making: Making, r: number, grow: number) => void;
const UP = [0, 0, 1] as const;

/**
 * Places are shares of r, so a crest fits a head of any size. Roots mostly lie below r, inside the
 * head, so that no gap shows; bare numbers such as 0.4 keep fine tips equally thin on all heads.
 */
const CRESTS: Record<keyof typeof TRAITS.crest, Crest> = {
  // The call reaches the imported flame, not this entry. Grow lengthens the flame but leaves its
  // width to the head.
  flame: (making, r, grow) => flame(making, [0, -r * 0.1, r * 0.72], [0, -0.25, 0.97], r * 1.15 * grow, r * 0.46),
  drop({ model: m, pose }, r) {
    // The tip takes the whole sway, the middle half and the root none, so the drop swings without
    // coming off the head.
    const sway = Math.sin(pose.drift) * r * 0.12;
    m.tube(
      Ink.element,
      [
        [0, 0, r * 0.75, r * 0.4],
        [sway * 0.5, -r * 0.15, r * 1.15, r * 0.28],
        [sway, -r * 0.6, r * 1.5, 0.4],
      ],
      { lit: 0.15 },
    );
  },
  sprout(making, r, grow) {
    const { model: m } = making;
    m.tube(Ink.leaf, [
      [0, 0, r * 0.8, 0.6],
      [0, 0, r * 1.15, 0.6],
    ]);
    // The leaves start at 1.12 r, just under the stem's end at 1.15 r, so they join it.
    for (const side of BOTH) leaf(making, [0, 0, r * 1.12], [side * 0.88, 0, 0.47], r * 0.95 * grow, r * 0.28);
  },
  flower({ model: m }, r, grow) {
    const size = r * 0.34 * grow;
    for (let petal = 0; petal < 5; petal++) {
      // Petals stand 72 degrees apart. Their middles are about 1.5 sizes from each other and each
      // is two sizes wide, so neighbours overlap into a closed ring.
      const a = petal * Math.PI * 0.4 + Math.PI / 2;
      m.ball(
        Ink.element,
        [Math.cos(a) * size * 1.25, -r * 0.05 + Math.sin(a) * size * 1.15, r * 0.98],
        [size, size, size * 0.6],
      );
    }
    m.ball(Ink.core, [0, -r * 0.05, r * 1.14], [size * 0.75, size * 0.75, size * 0.5], { lit: 0.2 });
  },
  berries({ model: m }, r) {
    for (const [x, y, z] of [
      [-0.3, 0.1, 0.98],
      [0.3, 0.05, 0.98],
      [0, -0.1, 1.3],
    ])
      m.ball(Ink.element, [x * r, y * r, z * r], r * 0.28);
    m.tube(Ink.core, [
      [0, -r * 0.1, r * 1.45, 0.5],
      [r * 0.25, -r * 0.1, r * 1.75, 0.5],
    ]);
  },
  bolt({ model: m }, r) {
    // The zigzag comes from the order of the points: x goes to 0.34, back to −0.12 and out to 0.3
    // while z keeps rising.
    m.tube(
      Ink.element,
      [
        [0, 0, r * 0.75, r * 0.26],
        [r * 0.34, -r * 0.05, r * 1.15, r * 0.2],
        [-r * 0.12, -r * 0.05, r * 1.3, r * 0.2],
        [r * 0.3, -r * 0.08, r * 1.85, 0.35],
      ],
      { lit: 0.3 },
    );
  },
  crystals(making, r, grow) {
    crystal(making, [0, -r * 0.1, r * 0.72], UP, r * 0.95 * grow, r * 0.27);
    for (const side of BOTH)
      crystal(making, [side * r * 0.45, -r * 0.15, r * 0.6], [side * 0.47, 0, 0.88], r * 0.7 * grow, r * 0.22);
  },
  gem({ model: m }, r) {
    // The middle lies about 0.94 r from the head's centre, just under the skin of the forehead, so
    // the front half stands out.
    m.solid(Ink.element, "jewel", [0, r * 0.84, r * 0.42], [r * 0.32, r * 0.26, r * 0.38], { lit: 0.3 });
  },
  mohawk({ model: m }, r) {
    for (let row = 0; row < 4; row++) {
      // Tips step back by 0.5 r a row and roots by 0.38 r, so the rear tufts lean more: 0.15 r in
      // the first row, 0.51 r in the last.
      m.tube(Ink.accent, [
        [0, r * (0.45 - row * 0.38), r * (0.8 - row * 0.06), r * 0.24],
        [0, r * (0.3 - row * 0.5), r * (1.35 - row * 0.1), 0.45],
      ]);
    }
  },
  plume({ model: m, pose }, r) {
    // Moves with the tail. The factors 0, 1, 1.5 and 2 along the plume bend it more towards the
    // tip.
    const sway = pose.tail * 0.1 * r;
    m.tube(
      Ink.accent,
      [
        [0, r * 0.1, r * 0.8, r * 0.18],
        [sway, -r * 0.1, r * 1.5, r * 0.26],
        [sway * 1.5, -r * 0.8, r * 1.75, r * 0.26],
        [sway * 2, -r * 1.35, r * 1.35, 0.4],
      ],
      { thin: true },
    );
  },
  mane({ model: m }, r) {
    for (let lock = 0; lock < 5; lock++) {
      // Locks take turns left and right of the parting while they step down the back of the head;
      // even ones go left.
      const side = lock % 2 ? 1 : -1;
      m.tube(Ink.accent, [
        [side * r * 0.1, r * (0.4 - lock * 0.3), r * (0.84 - lock * 0.16), r * 0.32],
        [side * r * 0.26, r * (0.1 - lock * 0.4), r * (1.2 - lock * 0.3), r * 0.2],
      ]);
    }
  },
  band({ model: m, pose }, r) {
    // Thirteen points for twelve steps: the last repeats the first, which closes the ring.
    const ring = Array.from({ length: 13 }, (_, i) => {
      const a = (i / 12) * 2 * Math.PI;
      return [Math.cos(a) * r * 0.95, Math.sin(a) * r * 0.88, r * 0.42, r * 0.14] as const;
    });
    m.tube(Ink.element, ring, { bias: 0.3 });
    for (const side of BOTH) {
      m.tube(Ink.element, [
        [side * r * 0.15, -r * 0.9, r * 0.36, r * 0.16],
        [side * r * 0.5 + r * 0.2, -r * 1.55, r * (-0.1 + Math.sin(pose.drift + side) * 0.15), 0.5],
      ]);
    }
  },
  bow({ model: m }, r) {
    for (const side of BOTH) {
      m.tube(
        Ink.element,
        [
          [side * r * 0.1, r * 0.1, r * 0.98, r * 0.13],
          [side * r * 0.5, r * 0.05, r * 1.12, r * 0.32],
        ],
        { lit: 0.1 },
      );
    }
    m.ball(Ink.core, [0, r * 0.25, r * 1.02], r * 0.18);
  },
  wisps({ model: m, pose }, r) {
    for (const side of BOTH) {
      // The two wisps stay half a turn apart on a flat ellipse above the head, and drift carries
      // them round it.
      const a = pose.drift + (side > 0 ? Math.PI : 0) + 0.4;
      m.ball(Ink.element, [Math.cos(a) * r * 0.95, Math.sin(a) * r * 0.5, r * 1.4], r * 0.24, { lit: 0.4 });
    }
  },
  quiff({ model: m }, r) {
    m.tube(Ink.accent, [
      [-r * 0.3, r * 0.1, r * 0.86, r * 0.3],
      [r * 0.05, r * 0.3, r * 1.2, r * 0.34],
      [r * 0.4, r * 0.5, r * 1.12, r * 0.2],
    ]);
  },
  halo({ model: m, pose }, r) {
    // Bobs by 0.4 up and down about 1.42 r, whatever the head's size.
    const up = r * 1.42 + Math.sin(pose.drift) * 0.4;
    const ring = Array.from({ length: 13 }, (_, i) => {
      const a = (i / 12) * 2 * Math.PI;
      return [Math.cos(a) * r * 0.62, Math.sin(a) * r * 0.62, up, 0.6] as const;
    });
    m.tube(Ink.element, ring, { lit: 0.4, thin: true });
  },
  hat({ model: m, pose }, r) {
    const sway = pose.tail * 0.1 * r;
    m.ball(Ink.cloth, [0, -r * 0.1, r * 0.66], [r * 1.16, r * 1.1, r * 0.17]);
    m.tube(
      Ink.cloth,
      [
        [0, -r * 0.1, r * 0.75, r * 0.66],
        [r * 0.05, -r * 0.2, r * 1.35, r * 0.36],
        [r * 0.5 + sway, -r * 0.3, r * 1.78, 0.5],
      ],
      { banding: (along) => (along < 0.16 ? Ink.element : undefined) },
    );
  },
  cap({ model: m }, r) {
    m.ball(Ink.cloth, [0, -r * 0.1, r * 0.52], [r * 0.9, r * 0.86, r * 0.62], {
      // Keeps the upper half of the ball as a dome; the lower half gets 0, no ink's number.
      pattern: (_x, _y, z) => (z < 0 ? 0 : undefined),
    });
    m.ball(Ink.cloth, [0, r * 0.5, r * 0.56], [r * 0.66, r * 0.62, r * 0.13]);
    // The button's height is the dome's top: 0.52 r + 0.62 r = 1.14 r. Move them together.
    m.ball(Ink.core, [0, -r * 0.1, r * 1.14], r * 0.17);
  },
  star({ model: m, pose }, r) {
    const up = r * 1.5 + Math.sin(pose.drift) * 0.4;
    for (let ray = 0; ray < 5; ray++) {
      const a = Math.PI / 2 + ray * Math.PI * 0.4;
      m.tube(
        Ink.element,
        [
          [0, 0, up, r * 0.2],
          [Math.cos(a) * r * 0.5, 0, up + Math.sin(a) * r * 0.5, 0.4],
        ],
        { lit: 0.4 },
      );
    }
  },
  crown({ model: m }, r) {
    m.ball(Ink.element, [0, 0, r * 0.88], [r * 0.58, r * 0.58, r * 0.26], { lit: 0.2 });
    for (let point = 0; point < 5; point++) {
      const a = Math.PI / 2 + point * Math.PI * 0.4;
      // The points lean outwards, from 0.42 r at the foot to 0.56 r at the tip.
      m.tube(
        Ink.element,
        [
          [Math.cos(a) * r * 0.42, Math.sin(a) * r * 0.42, r * 0.98, r * 0.18],
          [Math.cos(a) * r * 0.56, Math.sin(a) * r * 0.56, r * 1.42, 0.4],
        ],
        { lit: 0.2 },
      );
    }
  },
  comb({ model: m }, r) {
    // Lobes sit 0.42 r apart with a radius of 0.3 r, so they merge; the middle one is 0.14 r
    // higher.
    for (let lobe = 0; lobe < 3; lobe++)
      m.ball(Ink.accent, [0, r * (0.42 - lobe * 0.42), r * (1.0 + (lobe === 1 ? 0.14 : 0))], r * 0.3);
  },
  bun({ model: m }, r) {
    m.ball(Ink.accent, [0, -r * 0.15, r * 1.16], [r * 0.42, r * 0.4, r * 0.4]);
    m.ball(Ink.element, [0, -r * 0.12, r * 0.88], [r * 0.36, r * 0.34, r * 0.12]);
  },
};

/**
 * Draws nothing without a crest trait. The head must lie with its middle at 0 and look along y.
 */
export function crest(making: Making, r: number): void {
  const kind = making.look.traits.crest;
  if (kind) CRESTS[kind](making, r, grown(making));
}
