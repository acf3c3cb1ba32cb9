/** Horns, set on a head of radius r that looks along y. They lengthen with age. */
import type { TRAITS } from "../../../src/data/creatures/kits";
import { BOTH, type Making } from "../look";
import { Ink } from "../render/model";

/**
 * Draws the horns that a creature's traits name. `horns` picks a builder from the table and hands
 * it the head's radius and an age made from the growth stage. Builders place tubes or balls around
 * the head's middle, with roots thick enough to sink into the skull and tips of a fixed fineness.
 * Some lengthen with age; `nubs`, `ram` and `crown` ignore it.
 */
type Horns = (making: Making, r: number, age: number) => void;

/**
 * Keyed by the trait's own names, so a new kind of horns won't compile until it has a builder
 * here.
 */
const HORNS: Record<keyof typeof TRAITS.horns, Horns> = {
  nubs({ model: m }, r) {
    for (const side of BOTH) m.ball(Ink.horn, [side * r * 0.45, r * 0.1, r * 0.92], [r * 0.2, r * 0.2, r * 0.26]);
  },
  // Age moves the tip more than the middle. At an age of 1.2 the tip stands at 1.32 + 0.5 = 1.82
  // radii.
  pair({ model: m }, r, age) {
    for (const side of BOTH) {
      m.tube(Ink.horn, [
        [side * r * 0.42, r * 0.05, r * 0.7, r * 0.24],
        [side * r * 0.8, -r * 0.05, r * (1.15 + 0.2 * age), r * 0.17],
        [side * r * 0.72, r * 0.02, r * (1.32 + 0.42 * age), 0.35],
      ]);
    }
  },
  single({ model: m }, r, age) {
    m.tube(Ink.horn, [
      [0, r * 0.5, r * 0.66, r * 0.25],
      [0, r * 0.82, r * (1.2 + 0.45 * age), 0.35],
    ]);
  },
  // Curls through four beads: out and back, then down, then forward to a tip beside the face.
  ram({ model: m }, r) {
    for (const side of BOTH) {
      m.tube(Ink.horn, [
        [side * r * 0.55, -r * 0.05, r * 0.65, r * 0.28],
        [side * r * 1.14, -r * 0.45, r * 0.55, r * 0.27],
        [side * r * 1.3, 0, -r * 0.05, r * 0.22],
        [side * r * 1.12, r * 0.45, -r * 0.12, 0.5],
      ]);
    }
  },
  swept({ model: m }, r, age) {
    for (const side of BOTH) {
      m.tube(Ink.horn, [
        [side * r * 0.5, -r * 0.15, r * 0.62, r * 0.26],
        [side * r * 0.84, -r * (0.85 + 0.2 * age), r * 1.12, r * 0.18],
        [side * r * 0.9, -r * (1.15 + 0.4 * age), r * 1.5, 0.35],
      ]);
    }
  },
  antlers({ model: m }, r, age) {
    for (const side of BOTH) {
      m.tube(
        Ink.horn,
        [
          [side * r * 0.35, 0, r * 0.7, r * 0.17],
          [side * r * 0.9, -r * 0.08, r * 1.32, r * 0.16],
          [side * r * 0.98, -r * 0.05, r * (1.5 + 0.4 * age), 0.45],
        ],
        { thin: true },
      );
      // The side branch starts almost on the beam's middle bead, so the two join. It keeps its
      // size while the beam's tip grows; shift that bead and this root must follow.
      m.tube(
        Ink.horn,
        [
          [side * r * 0.85, -r * 0.08, r * 1.28, r * 0.14],
          [side * r * 1.5, -r * 0.04, r * 1.62, 0.45],
        ],
        { thin: true },
      );
    }
  },
  crown({ model: m }, r) {
    for (let point = 0; point < 5; point++) {
      // Five points at 18°, 54°, 90°, 126° and 162°, an even fan over the top with the third
      // upright.
      const a = Math.PI * (0.1 + point * 0.2);
      m.tube(Ink.horn, [
        [Math.cos(a) * r * 0.72, -r * 0.1, r * 0.25 + Math.sin(a) * r * 0.5, r * 0.2],
        [Math.cos(a) * r * 1.15, -r * 0.2, r * 0.35 + Math.sin(a) * r * 0.98, 0.4],
      ]);
    }
  },
  // Rooted 1.05 forward, beyond a skull's front, so it needs a head with a muzzle to stand on.
  nose({ model: m }, r, age) {
    m.tube(Ink.horn, [
      [0, r * 1.05, -r * 0.12, r * 0.25],
      [0, r * 1.4, r * (0.45 + 0.3 * age), 0.4],
    ]);
  },
};

export function horns(making: Making, r: number): void {
  const kind = making.look.traits.horns;
  // Stages 0, 1 and 2 give ages 0, 0.6 and 1.2. Without the trait nothing is drawn.
  if (kind) HORNS[kind](making, r, making.look.stage * 0.6);
}
