/** Round birds, and bodies that lie level on two strong legs. */
import { aged, BOTH, type Making } from "../look";
import { head } from "../parts/heads";
import { ARM_TILT, twoArms, twoLegs } from "../parts/limbs";
import { tail } from "../parts/tails";
import { trunk } from "../parts/trunk";
import { wings } from "../parts/wings";
import { Ink } from "../render/model";
import type { Vec } from "../render/space";

/** Pixels that a long neck adds. */
const longer = (neck: number): number => (neck - 1) * 3.2;

/**
 * Joins body and head by a tube that is thinnest halfway. Below 1.3 `longer` lifts the head by
 * less than a pixel, and no neck is drawn.
 */
function neckTo({ model: m, look }: Making, from: Vec, to: Vec, r: number): void {
  if (look.neck < 1.3) return;
  m.tube(look.recipe.bareNeck ? Ink.pale : Ink.main, [
    [...from, r * 0.5],
    [from[0], (from[1] + to[1]) / 2 + 0.4, (from[2] + to[2]) / 2, r * 0.34],
    [...to, r * 0.36],
  ]);
}

/**
 * Builds upwards from the ground: legs carry the body, the body carries the head. With the first
 * of the aged numbers and all factors 1, legs are 1.3, the middle lies at 4.7 and the head at 9.6.
 * The body's radius of 4 then reaches down to 0.7 and covers the hips at 1.9.
 */
export function bird(making: Making): void {
  const { model: m, look, pose } = making;
  const legs = aged(making, 1.3, 1.7, 2.2) * look.legs;
  const wide = aged(making, 4, 4.6, 5.3) * look.girth;
  const z = legs + wide * 0.85;
  const r = aged(making, 5, 4.9, 4.9) * look.headSize;
  if (!look.hovers) twoLegs(making, [wide * 0.38, 0, legs + 0.6], [wide * 0.45, 0.5, 0], 0.95, { ink: Ink.horn });
  tail(making, [0, -wide * 0.85, z], aged(making, 0.65, 0.9, 1.15));
  const up = aged(making, 0, 0.4, 0.8) + longer(look.neck);
  const top: Vec = [0, wide * 0.48, z + wide * 0.6 + r * 0.5 + up];
  trunk(making, [0, -0.4, z], [wide * 0.96, wide * 1.08 * look.length, wide], {
    posture: "upright",
    // `trunk` calls this before it moves to the body's middle, so the points count from the
    // model's origin, as `top` does.
    more: () => neckTo(making, [0, wide * 0.35, z + wide * 0.35], top, r),
  });
  // Spread wings need hovering or a flap that isn't zero; a bird without the trait gets feathers.
  // Otherwise the wings lie folded along the flanks, drawn below as one tube a side with a dark
  // end.
  if (look.hovers || pose.flap)
    wings(making, [0, 0, z + wide * 0.1], aged(making, 0.8, 0.95, 1.15), {
      kind: look.traits.wings ?? "feather",
      apart: wide * 0.7,
      raised: 8,
    });
  else {
    for (const side of BOTH) {
      m.part([0, 0, z + wide * 0.3], { tilt: ARM_TILT });
      m.tube(
        Ink.accent,
        [
          [side * wide * 0.84, wide * 0.2, z + wide * 0.2, wide * 0.38],
          [side * wide * 1, -wide * 0.5, z - wide * 0.05, wide * 0.4],
          [side * wide * 0.82, -wide * 1.3, z + wide * 0.02, 0.5],
        ],
        { banding: (along) => (along > 0.62 ? Ink.dark : undefined) },
      );
    }
  }
  head(making, top, r);
}

/**
 * Carries its head ahead of the body rather than above it: `top` lies at 0.92 of `long`. Neck and
 * head share that point, so change it in one place.
 */
export function raptor(making: Making): void {
  const { look } = making;
  const legs = aged(making, 2.8, 3.9, 5) * look.legs;
  const wide = aged(making, 3, 3.5, 4.1) * look.girth;
  const long = aged(making, 3.7, 4.6, 5.4) * look.length;
  const z = legs + wide * 0.6;
  const r = aged(making, 5.6, 5.6, 5.6) * look.headSize;
  twoLegs(making, [wide * 0.62, -0.6, z], [wide * 0.74, 0.3, 0], aged(making, 1.35, 1.6, 1.85), {
    thigh: 1.5,
    knee: -0.9,
    claws: look.traits.hands === "claws",
    reach: 2.2,
  });
  tail(making, [0, -long * 0.7, z + 0.4], aged(making, 0.8, 1, 1.2));
  const top: Vec = [0, long * 0.92, z + wide * 0.6 + r * 0.62 + longer(look.neck)];
  trunk(making, [0, 0, z + 0.5], [wide, long, wide * 0.95], {
    more: () => neckTo(making, [0, long * 0.62, z + wide * 0.5], top, r),
  });
  // Wings take the place of arms. Unlike in `bird`, a flap alone doesn't bring them out: it takes
  // the trait or hovering.
  if (look.traits.wings || look.hovers)
    wings(making, [0, 0, z + wide * 0.5], aged(making, 0.8, 0.95, 1.15), {
      kind: look.traits.wings ?? "feather",
      apart: wide * 0.7,
      raised: 10,
    });
  else twoArms(making, [wide * 0.8, long * 0.5, z + 0.4], [wide * 0.9, long * 0.98, z - 1], 0.95);
  head(making, top, r);
}
