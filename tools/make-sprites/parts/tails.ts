/**
 * Tails, from their root. They swing out at rest, and farthest when the creature looks at you: there they would be
 * hidden, or stand on its head like a plume.
 */
import type { TRAITS } from "../../../src/data/creatures/kits";
import { BOTH, type Making } from "../look";
import { type Bead, Ink } from "../render/model";
import type { Vec } from "../render/space";
import { flame, grown, leaf } from "./pieces";

/** `k` is the size, `sway` how far the end has swung. */
type Tail = (making: Making, root: Vec, k: number, sway: number) => void;

/**
 * Answers the tip, so that flame, gem, leaf, tuft and lamp can hang something on it. Only the
 * length grows with `k`; the thickness stays near 0.9. With `k` 1 and `sway` 2 the tip lies 2.6
 * aside, 4.2 behind and 4.4 above the root.
 */
const slender = ({ model: m }: Making, [x, y, z]: Vec, k: number, sway: number): Vec => {
  const end: Vec = [x + sway * 1.3, y - 4.2 * k, z + 4.4 * k];
  m.tube(Ink.main, [
    [x, y, z, 0.95],
    [x + sway * 0.3, y - 3 * k, z + 0.4, 0.9],
    [...end, 0.85],
  ]);
  return end;
};
/**
 * The first bead starts half a pixel ahead of the root, inside the body, so no gap opens there.
 * The middle dips 1.1 * `k` below the root before the tip rises, and unlike `slender` the root's
 * thickness grows with `k`.
 */
const strong = ({ model: m }: Making, [x, y, z]: Vec, k: number, sway: number): Vec => {
  const end: Vec = [x + sway, y - 5.8 * k, z + 1.4 * k];
  m.tube(Ink.main, [
    [x, y + 0.5, z, 2 * k],
    [x + sway * 0.4, y - 3 * k, z - 1.1 * k, 1.55 * k],
    [...end, 0.8],
  ]);
  return end;
};

/**
 * Keyed by the tail traits, so a new trait there won't compile until it is drawn here. No entry
 * opens a part of its own: `tail` has done so already.
 */
const TAILS: Record<keyof typeof TRAITS.tail, Tail> = {
  brush({ model: m }, [x, y, z], k, sway) {
    m.tube(
      Ink.main,
      [
        [x, y, z, 0.9],
        [x + sway * 0.5, y - 2 * k, z + 1.3 * k, 1.8 * k],
        [x + sway, y - 3.4 * k, z + 4.6 * k, 2.5 * k],
        [x + sway * 1.4, y - 2.8 * k, z + 8 * k, 0.5],
      ],
      { banding: (along) => (along > 0.68 ? Ink.pale : undefined) },
    );
  },
  // `void` drops the tip, which nobody needs here.
  thin: (making, root, k, sway) => void slender(making, root, k, sway),
  thick: (making, root, k, sway) => void strong(making, root, k, sway),
  stub({ model: m }, [x, y, z], k, sway) {
    m.ball(Ink.pale, [x + sway * 0.3, y - 0.8 * k, z + 0.8], 1.6 * k);
  },
  curl({ model: m }, [x, y, z], k, sway) {
    // The last beads come forward again, from 2.8 * `k` behind the root to just ahead of it, and
    // that closes the loop.
    m.tube(Ink.main, [
      [x, y, z, 1],
      [x + sway * 0.5, y - 2.2 * k, z + 1.5 * k, 1.2],
      [x + sway * 0.6, y - 2.8 * k, z + 4.4 * k, 1.2],
      [x + sway * 0.6, y - 0.6 * k, z + 5.4 * k, 1.1],
      [x + sway * 0.6, y + 0.2, z + 3.7 * k, 0.9],
    ]);
  },
  fan({ model: m }, [x, y, z], k, sway) {
    // Zero is falsy, so the middle feather alone takes the accent.
    for (const side of [-1, 1, 0]) {
      m.tube(side ? Ink.main : Ink.accent, [
        [x, y, z, 0.95],
        [x + side * 2.3 * k + sway * 0.2, y - 4.2 * k, z + 1.9 * k, k],
      ]);
    }
  },
  fin({ model: m }, [x, y, z], k, sway) {
    m.tube(Ink.main, [
      [x, y, z, 1.4 * k],
      [x + sway * 0.5, y - 3 * k, z, k],
    ]);
    // Both lobes start at 2.8 * `k` behind the root, a little before the stem ends at 3 * `k`, so
    // they overlap it. One rises 3.2 * `k`, the other only 0.6 * `k`.
    for (const side of BOTH) {
      m.tube(Ink.cloth, [
        [x + sway * 0.5, y - 2.8 * k, z, 0.85 * k],
        [x + sway + side * 1.1, y - 5.6 * k, z + (side > 0 ? 3.2 : 0.6) * k, 0.65],
      ]);
    }
  },
  club(making, root, k, sway) {
    const end = strong(making, root, k, sway);
    making.model.ball(Ink.horn, end, 2 * k);
  },
  fork(making, root, k, sway) {
    const { model: m } = making;
    const [x, y, z] = strong(making, root, k, sway);
    for (const side of BOTH)
      m.tube(Ink.accent, [
        [x, y, z, 0.9],
        [x + side * 1.8 * k, y - 2.2 * k, z + 1.8 * k, 0.45],
      ]);
  },
  ringed({ model: m }, [x, y, z], k, sway) {
    // The remainder passes 0.5 three times: from 0.15 to 0.29, 0.44 to 0.59 and 0.74 to 0.88 of
    // the way. At the very end it is 0.4, so the tip stays undarkened.
    m.tube(
      Ink.main,
      [
        [x, y, z, k],
        [x + sway * 0.4, y - 2.8 * k, z + 0.6 * k, 1.4 * k],
        [x + sway, y - 4.2 * k, z + 3.8 * k, 1.6 * k],
        [x + sway * 1.3, y - 3.6 * k, z + 7 * k, 1.1 * k],
      ],
      { banding: (along) => ((along * 3.4) % 1 > 0.5 ? Ink.dark : undefined) },
    );
  },
  flame(making, root, k, sway) {
    const end = slender(making, root, k, sway);
    const grow = grown(making);
    // Calls the imported `flame`, not this entry: a method's name is not in scope in its own body.
    // The same holds for `leaf` below.
    flame(making, [end[0], end[1], end[2] - 0.3], [0, 0, 1], 4.4 * k * grow, 1.6 * k * grow);
  },
  gem(making, root, k, sway) {
    const [x, y, z] = slender(making, root, k, sway);
    making.model.solid(Ink.element, "jewel", [x, y, z + 1], [1.8 * k, 1.8 * k, 2.4 * k], { lit: 0.2 });
  },
  leaf(making, root, k, sway) {
    leaf(making, slender(making, root, k, sway), [0, -0.5, 0.86], 4.6 * k * grown(making), 1.5 * k);
  },
  tuft(making, root, k, sway) {
    const [x, y, z] = slender(making, root, k, sway);
    making.model.ball(Ink.accent, [x, y - 0.3, z + 0.4], [1.6 * k, 1.8 * k, 1.8 * k]);
  },
  twin({ model: m, pose }, [x, y, z], k) {
    for (const side of BOTH) {
      // Replaces the common sway, which would push both tails to one side. With `k` 1 and
      // `pose.tail` 0 they stand at 3.36 and -3.36; the swing of 0.9 can't bring them across the
      // middle unless `k` falls below 0.35.
      const sway = side * 2.6 * k + Math.sin(pose.tail + side) * 0.9;
      m.tube(
        Ink.main,
        [
          [x, y, z, 0.85],
          [x + sway * 0.6, y - 2 * k, z + 2.2 * k, 1.5 * k],
          [x + sway, y - 2.8 * k, z + 5 * k, 1.7 * k],
          [x + sway * 1.25, y - 2.4 * k, z + 7.4 * k, 0.5],
        ],
        { banding: (along) => (along > 0.66 ? Ink.pale : undefined) },
      );
    }
  },
  lamp(making, root, k, sway) {
    const [x, y, z] = slender(making, root, k, sway);
    making.model.ball(Ink.element, [x, y, z + 0.8], 1.9 * k, { lit: 0.35 });
    making.model.ball(Ink.core, [x - 0.2, y, z + 1.1], 1.1 * k, { lit: 0.5, bias: 1.2 });
  },
  ribbon({ model: m, pose }, [x, y, z], k, sway) {
    const beads: Bead[] = [];
    for (let i = 0; i <= 5; i++) {
      // Each bead lags 1.1 radians behind the one before, so the wave runs from root to end as
      // `drift` grows.
      const wave = Math.sin(pose.drift - i * 1.1) * 0.8;
      beads.push([x + sway * i * 0.22 + wave, y - i * 1.7 * k, z + i * 0.9 * k, i < 5 ? 0.9 : 0.5]);
    }
    m.tube(Ink.accent, beads);
  },
};

export function tail(making: Making, root: Vec, k: number): void {
  const kind = making.look.traits.tail;
  if (!kind) return;
  const { model, pose } = making;
  model.part(root, { tilt: 14 });
  // The swing of 1.5 is not scaled, but the offset is. With `k` 1 the sway runs from 3.1 to 6.1
  // when facing is 0 and from 0.4 to 3.4 otherwise.
  TAILS[kind](making, root, k, Math.sin(pose.tail) * 1.5 + (pose.facing === 0 ? 4.6 : 1.9) * k);
}
