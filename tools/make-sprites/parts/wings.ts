/**
 * Wings stand upright behind the back, swept a little to the rear: lying flat they would be slivers in most views.
 */
import type { TRAITS } from "../../../src/data/creatures/kits";
import { BOTH, type Making } from "../look";
import { Ink } from "../render/model";
import type { Vec } from "../render/space";
import { leaf } from "./pieces";

/**
 * Adds `moth` to the kinds that the traits offer; the record below must then draw it as well.
 */
export type WingKind = keyof typeof TRAITS.wings | "moth";
/**
 * Places a point of the wing: `x` counts outwards from the root on either side. Mirroring and
 * scaling happen here, so entries write one wing in plain numbers.
 */
type Point = (x: number, y: number, z?: number) => Vec;
/**
 * `side` and `k` come along because radii, turns and directions don't pass through `point`;
 * entries must mirror and scale those themselves.
 */
type Wing = (making: Making, side: -1 | 1, point: Point, k: number) => void;

const WINGS: Record<WingKind, Wing> = {
  bat({ model: m }, _side, p, k) {
    m.sheet(Ink.cloth, [
      p(0, 1),
      p(4.5, 2.4, 0.6),
      p(9, 0.4),
      p(7.6, -1.8),
      p(6.4, -3.8),
      p(4.6, -2.6),
      p(2.8, -4.4),
      p(0.6, -2),
    ]);
    // The bone follows the sheet's front edge, so its points must move with the first three above.
    m.tube(
      Ink.main,
      [
        [...p(0, 0.8), 0.95],
        [...p(4.5, 2.4, 0.6), 0.85],
        [...p(9, 0.4), 0.5],
      ],
      { thin: true },
    );
    // Small wings go without the inner bones: a `k` of 0.7 stops here, 0.95 goes on. The two ends
    // below repeat the sheet's lowest corners.
    if (k < 0.9) return;
    for (const [x, y] of [
      [6.4, -3.8],
      [2.8, -4.4],
    ])
      m.tube(
        Ink.cloth,
        [
          [...p(4.5, 2.2, 0.5), 0.5],
          [...p(x, y, 0.2), 0.45],
        ],
        { lit: -0.75, bias: 0.4 },
      );
  },
  feather({ model: m }, _side, p, k) {
    m.tube(Ink.main, [
      [...p(0, 0.4), 1.3 * k],
      [...p(3.6, 1.3), 1.45 * k],
      [...p(6.6, -0.2), k],
    ]);
    // Plumes get shorter outwards: the first hangs from 0.2 to -3.9, the last only to -1.65. The
    // inner two are pale.
    for (let plume = 0; plume < 4; plume++) {
      m.tube(
        plume > 1 ? Ink.main : Ink.pale,
        [
          [...p(1.6 + plume * 1.5, 0.2), 1.15 * k],
          [...p(2.4 + plume * 2.05, -3.9 + plume * 0.75), 0.75 * k],
        ],
        { bias: -0.4 },
      );
    }
  },
  bug({ model: m }, side, p, k) {
    m.ball(Ink.cloth, p(5, 1.2), [5.4 * k, 1.9 * k, 0.7 * k], { lit: 0.15, turn: side * 12 });
    m.ball(Ink.cloth, p(4, -2), [4.4 * k, 1.6 * k, 0.7 * k], { turn: -side * 22 });
  },
  leaf(making, side, p, k) {
    leaf(making, p(0, 0), [side * 0.98, 0.15, 0.1], 8 * k, 1.8 * k);
    leaf(making, p(0, -1), [side * 0.86, -0.5, 0], 5.8 * k, 1.5 * k);
  },
  fin({ model: m }, _side, p, k) {
    m.tube(Ink.cloth, [
      [...p(0, 0.5), 1.25 * k],
      [...p(3.6, -1), k],
      [...p(5.8, -3), 0.45],
    ]);
    m.tube(Ink.cloth, [
      [...p(0, -0.5), 1.1 * k],
      [...p(3.4, -2.8), 0.45],
    ]);
  },
  cloth({ model: m, pose }, _side, p, k) {
    // Only the outer beads take the wave; those at the root keep still, so the cloth stays
    // attached.
    const wave = Math.sin(pose.drift) * 0.5;
    m.tube(Ink.cloth, [
      [...p(0, 0.6), 1.2 * k],
      [...p(3.4, 0.8 + wave), 1.7 * k],
      [...p(6.4, -1.6 + wave), 1.2 * k],
    ]);
    m.tube(
      Ink.cloth,
      [
        [...p(0.4, -1), 1.2 * k],
        [...p(3.4, -2.8 + wave), 1.2 * k],
      ],
      { bias: -0.3 },
    );
  },
  moth({ model: m }, side, p, k) {
    m.ball(Ink.main, p(4.3, 1.5), [4.8 * k, 3.1 * k, 0.65 * k], {
      turn: side * 20,
      // The pattern's `x` is not mirrored, so `x * side` measures outwards on both wings. The eye
      // spot is tested first and wins where it reaches past 0.72, as its edge lies at about 0.74.
      pattern: (x, y) => ((x * side - 0.42) ** 2 + y * y < 0.1 ? Ink.core : x * side > 0.72 ? Ink.accent : undefined),
    });
    m.ball(Ink.accent, p(3.3, -2.5), [3.5 * k, 2.6 * k, 0.65 * k], {
      turn: -side * 30,
      pattern: (x, y) => ((x * side - 0.3) ** 2 + y * y < 0.12 ? Ink.pale : undefined),
    });
  },
};

interface WingOptions {
  kind?: WingKind;
  /** Degrees raised at rest. */
  raised?: number;
  /** Half the way between the two roots. */
  apart?: number;
  sweep?: number;
}

export function wings(
  making: Making,
  root: Vec,
  k: number,
  { kind, raised = 16, apart = 1.5, sweep = 30 }: WingOptions = {},
): void {
  const { model: m, look, pose } = making;
  // A given kind beats the trait; with neither there are no wings, so plans may call this without
  // asking first.
  const wing = kind ?? look.traits.wings;
  if (!wing) return;
  for (const side of BOTH) {
    m.part();
    m.within(() => {
      m.move(root[0] + side * apart, root[1], root[2]);
      // Turn and roll change sign with the side, to keep the pair mirrored. `pose.flap` adds to
      // the resting angle in degrees: raised 16 and flap 20 roll each wing by 36.
      m.turn(-side * sweep)
        .roll(-side * (raised + pose.flap))
        .pitch(wing === "bug" ? 40 : 78);
      // With `k` 0.9 on side -1, `p(5, 1.2)` becomes -4.5, 1.08, 0.
      WINGS[wing](making, side, (x, y, z = 0) => [side * x * k, y * k, z * k], k);
    });
  }
}
