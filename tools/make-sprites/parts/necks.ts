/** What is worn below the chin. It parts head from body, which a small figure needs most. */
import type { TRAITS } from "../../../src/data/creatures/kits";
import { BOTH, type Making } from "../look";
import { Ink } from "../render/model";
import type { Vec } from "../render/space";
import { grown, piece } from "./pieces";

/**
 * Draws what is worn at the neck, in the head's space, so that it moves with the head. `neckwear`
 * opens a part that follows the head's group and calls the builder for the trait. Builders share
 * `round`, which spreads things evenly about the neck, and `ring`, which gives the beads of a
 * closed band. Scarf and cape also sway with `pose.drift`, and the cape and ruff change with the
 * growth stage.
 */
type Neck = (making: Making, r: number) => void;

/**
 * Starts at a quarter turn, so the first item is at the front (x = 0, y = 1). `i / count` stops
 * short of 1, so no item lands on the first one.
 */
const round = <T>(count: number, build: (x: number, y: number, i: number) => T): T[] =>
  Array.from({ length: count }, (_, i) =>
    build(Math.cos((i / count) * 2 * Math.PI + Math.PI / 2), Math.sin((i / count) * 2 * Math.PI + Math.PI / 2), i),
  );
const ring = (r: number, wide: number, low: number, thick: number): (readonly [number, number, number, number])[] =>
  Array.from({ length: 13 }, (_, i) => {
    // Thirteen beads over twelve steps: the last repeats the first, which closes the band.
    const a = (i / 12) * 2 * Math.PI;
    return [Math.cos(a) * r * wide, Math.sin(a) * r * wide * 0.88, -r * low, thick] as const;
  });

const NECKS: Record<keyof typeof TRAITS.neck, Neck> = {
  ruff(making, r) {
    round(9, (x, y) => {
      const along: Vec = [x * 0.86, y * 0.82, -0.42];
      // Age stretches the pieces' length by 0.85 to 1.2; their thickness stays.
      piece(making, [x * r * 0.62, y * r * 0.55, -r * 0.7], along, r * 0.62 * grown(making), r * 0.24);
    });
  },
  mane({ model: m }, r) {
    m.ball(Ink.accent, [0, -r * 0.62, -r * 0.08], [r * 0.98, r * 0.62, r * 0.94]);
    for (let lock = 0; lock < 11; lock++) {
      // Centred straight down and spread over 1.86 half turns, about 335°. The first and last lock
      // end up 12.6° either side of the top, which leaves a small parting there.
      const a = -Math.PI / 2 + (lock / 10 - 0.5) * Math.PI * 1.86;
      // Odd locks reach further out, even ones further back, for a ragged edge.
      const out = r * (lock % 2 ? 1.56 : 1.34);
      m.tube(
        Ink.accent,
        [
          [Math.cos(a) * r * 0.74, -r * 0.3, Math.sin(a) * r * 0.66, r * 0.42],
          [Math.cos(a) * out, -r * (lock % 2 ? 0.95 : 1.25), Math.sin(a) * out * 0.94, r * 0.12],
        ],
        { bias: -0.4 },
      );
    }
  },
  scarf({ model: m, pose }, r) {
    m.tube(Ink.cloth, ring(r, 0.68, 0.84, r * 0.25));
    // Added to the middle bead and taken from the tip, so the loose end ripples instead of
    // swinging as one.
    const wave = Math.sin(pose.drift) * r * 0.15;
    m.tube(Ink.cloth, [
      [r * 0.4, -r * 0.5, -r * 0.8, r * 0.24],
      [r * 0.85, -r * 1.1, -r * 0.85 + wave, r * 0.26],
      [r * 1.1, -r * 1.7, -r * 0.9 - wave, r * 0.18],
    ]);
  },
  bell({ model: m }, r) {
    m.tube(Ink.cloth, ring(r, 0.64, 0.84, r * 0.16));
    m.ball(Ink.element, [0, r * 0.7, -r * 1], r * 0.32, { lit: 0.2 });
  },
  beads({ model: m }, r) {
    round(9, (x, y) => m.ball(Ink.element, [x * r * 0.74, y * r * 0.66, -r * 0.82], r * 0.2, { lit: 0.1 }));
  },
  bib({ model: m }, r) {
    // Each row is across, depth below the middle, and size. The depth is positive here and negated
    // below.
    for (const [x, low, size] of [
      [0, 0.95, 0.42],
      [-0.36, 0.85, 0.34],
      [0.36, 0.85, 0.34],
      [0, 1.3, 0.26],
    ])
      m.ball(Ink.pale, [x * r, r * 0.5, -low * r], r * size);
  },
  frill({ model: m }, r) {
    m.ball(Ink.accent, [0, -r * 0.5, r * 0.1], [r * 1.1, r * 0.36, r * 1.05]);
    for (let ray = 0; ray < 9; ray++) {
      // Runs from −29° over the top to 209°, in steps of about 30°, and stays open under the chin.
      const a = Math.PI * (-0.16 + (ray / 8) * 1.32);
      m.tube(
        Ink.accent,
        [
          [Math.cos(a) * r * 0.7, -r * 0.35, Math.sin(a) * r * 0.7, r * 0.34],
          [Math.cos(a) * r * 1.46, -r * 0.95, Math.sin(a) * r * 1.36, r * 0.2],
        ],
        { banding: (along) => (along > 0.7 ? Ink.element : undefined) },
      );
    }
  },
  cape({ model: m, look, pose }, r) {
    const wave = Math.sin(pose.drift) * r * 0.12;
    // Grown up, it fills with wind and shows on both sides.
    const spread = [0.56, 0.7, 1.3][look.stage];
    const low = [1.7, 1.75, 1.95][look.stage];
    m.tube(Ink.cloth, ring(r, 0.62, 0.84, r * 0.2));
    for (const side of BOTH) {
      // At the last stage each side gets two strips, 0.52 and 1.3 out, so the wide cape has no
      // hole between. Before that one strip a side is enough.
      for (const out of look.stage > 1 ? [0.4, 1] : [1])
        m.tube(Ink.cloth, [
          [side * r * 0.4, -r * 0.55, -r * 0.85, r * 0.36],
          [side * r * spread * out, -r * (0.95 + pose.tail * 0.05) - wave, -r * low, r * 0.42],
        ]);
    }
  },
};

/** In the head's own space. */
export function neckwear(making: Making, r: number, group: number): void {
  const kind = making.look.traits.neck;
  if (!kind) return;
  // Has to come before the builder, so that what it draws counts to a part tied to the head.
  making.model.part([0, 0, 0], { follow: group });
  NECKS[kind](making, r);
}
