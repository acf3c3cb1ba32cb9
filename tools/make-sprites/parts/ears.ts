/** Ears, set on a head of radius r that looks along y. */
import type { TRAITS } from "../../../src/data/creatures/kits";
import { BOTH, type Making } from "../look";
import { Ink } from "../render/model";
import { leaf } from "./pieces";

/**
 * There is no grow here, unlike for backs and crests: ears grow with the head's radius, and
 * pointed ones also with the stage.
 */
type Ears = (making: Making, r: number) => void;

/**
 * Side mirrors x for the pair. The accent parts lie further forward in y, so the inside of the ear
 * shows from the front.
 */
const EARS: Record<keyof typeof TRAITS.ears, Ears> = {
  point({ model: m, look }, r) {
    // Ears sharpen with age: the tips reach 1.4, 1.48 and 1.56 r. The inner ear ends 0.24 r lower
    // at each stage, which leaves a rim.
    const tip = 1.4 + look.stage * 0.08;
    for (const side of BOTH) {
      m.tube(Ink.main, [
        [side * r * 0.58, -r * 0.05, r * 0.5, r * 0.42],
        [side * r * 0.98, -r * 0.12, r * tip, 0.4],
      ]);
      m.tube(Ink.accent, [
        [side * r * 0.66, r * 0.24, r * 0.72, r * 0.19],
        [side * r * 0.88, r * 0.06, r * (tip - 0.24), 0.35],
      ]);
    }
  },
  flop({ model: m, pose }, r) {
    for (const side of BOTH) {
      m.tube(Ink.dark, [
        [side * r * 0.72, -r * 0.05, r * 0.66, r * 0.26],
        [side * r * 1.1, 0, r * 0.2, r * 0.32],
        [side * r * (1.14 + pose.tail * 0.05), r * 0.05, -r * 0.42, r * 0.26],
      ]);
    }
  },
  round({ model: m }, r) {
    for (const side of BOTH) {
      m.ball(Ink.main, [side * r * 0.8, -r * 0.05, r * 0.7], [r * 0.42, r * 0.36, r * 0.42]);
      m.ball(Ink.accent, [side * r * 0.88, r * 0.2, r * 0.76], [r * 0.25, r * 0.16, r * 0.25], { bias: 0.6 });
    }
  },
  tall({ model: m, pose }, r) {
    // Not multiplied by side, so both ears bend the same way. Roots stay put, and the inner ear
    // takes the same half sway as the ear's middle to remain on it.
    const sway = pose.tail * 0.12 * r;
    for (const side of BOTH) {
      m.tube(Ink.main, [
        [side * r * 0.4, -r * 0.08, r * 0.6, r * 0.26],
        [side * r * 0.56 + sway * 0.5, -r * 0.16, r * 1.45, r * 0.33],
        [side * r * 0.7 + sway, -r * 0.3, r * 2.1, r * 0.17],
      ]);
      m.tube(Ink.accent, [
        [side * r * 0.48, r * 0.2, r * 1.05, r * 0.13],
        [side * r * 0.57 + sway * 0.5, r * 0.06, r * 1.65, r * 0.15],
      ]);
    }
  },
  // Inside the method, leaf means the imported function: a method's name is not in scope in its
  // own body, so this does not call itself.
  leaf(making, r) {
    for (const side of BOTH)
      leaf(making, [side * r * 0.55, -r * 0.05, r * 0.6], [side * 0.76, -0.25, 0.6], r * 1.3, r * 0.38);
  },
  fin({ model: m }, r) {
    for (const side of BOTH) {
      // As const keeps this a pair, so that spreading it gives points of a known length. The two
      // spines start 0.22 r apart, less than their thickness, and so grow from one root.
      const root = [side * r * 0.85, -r * 0.08] as const;
      m.tube(Ink.cloth, [
        [...root, r * 0.12, r * 0.3],
        [side * r * 1.52, -r * 0.25, r * 0.72, 0.5],
      ]);
      m.tube(Ink.cloth, [
        [...root, -r * 0.1, r * 0.3],
        [side * r * 1.6, -r * 0.25, 0, 0.5],
      ]);
    }
  },
  feather({ model: m }, r) {
    // A single row along the middle of the head, not a pair: each feather starts 0.3 r further
    // back and ends 0.22 r lower.
    for (let row = 0; row < 3; row++) {
      m.tube(Ink.accent, [
        [0, -r * (0.05 + row * 0.3), r * 0.7, r * 0.3],
        [0, -r * (0.7 + row * 0.3), r * (1.5 - row * 0.22), 0.5],
      ]);
    }
  },
  tuft({ model: m }, r) {
    for (const side of BOTH) {
      m.tube(
        Ink.main,
        [
          [side * r * 0.6, -r * 0.05, r * 0.55, r * 0.36],
          [side * r * 0.94, -r * 0.12, r * 1.16, r * 0.16],
          [side * r * 1.08, -r * 0.15, r * 1.55, r * 0.1],
        ],
        { banding: (along) => (along > 0.5 ? Ink.dark : undefined), thin: true },
      );
    }
  },
  bat({ model: m }, r) {
    for (const side of BOTH) {
      m.tube(Ink.main, [
        [side * r * 0.62, -r * 0.06, r * 0.45, r * 0.5],
        [side * r * 1.3, -r * 0.16, r * 1.75, 0.5],
      ]);
      m.tube(Ink.accent, [
        [side * r * 0.72, r * 0.32, r * 0.66, r * 0.28],
        [side * r * 1.14, r * 0.02, r * 1.4, 0.4],
      ]);
    }
  },
  feelers({ model: m, pose }, r) {
    const sway = pose.tail * 0.1 * r;
    for (const side of BOTH) {
      m.tube(
        Ink.dark,
        [
          [side * r * 0.35, r * 0.3, r * 0.75, 0.5],
          [side * r * 0.72 + sway, r * 0.5, r * 1.35, 0.5],
        ],
        { thin: true },
      );
      // The knob takes the same sway as the stalk's tip and overlaps it, so they stay joined as
      // they move.
      m.ball(Ink.accent, [side * r * 0.8 + sway, r * 0.5, r * 1.5], r * 0.24);
    }
  },
  wool({ model: m }, r) {
    // CURLS is declared further down. That works because it is read only when ears are drawn,
    // after the module has loaded.
    for (const [x, y, z, size] of CURLS) m.ball(Ink.pale, [x * r, y * r, z * r], size * r);
    for (const side of BOTH) {
      m.tube(Ink.main, [
        [side * r * 0.8, 0, r * 0.22, r * 0.2],
        [side * r * 1.34, r * 0.05, 0, r * 0.2],
      ]);
    }
  },
};
/**
 * X, y, z and size, all as shares of the head's radius.
 */
const CURLS = [
  [0, 0.2, 0.85, 0.42],
  [-0.52, 0, 0.72, 0.38],
  [0.52, 0, 0.72, 0.38],
  [0, -0.5, 0.7, 0.46],
] as const;

/**
 * Draws nothing without an ears trait.
 */
export function ears(making: Making, r: number): void {
  const kind = making.look.traits.ears;
  if (kind) EARS[kind](making, r);
}
