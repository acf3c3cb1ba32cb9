/** Bodies that hang between their wings. */
import { aged, BOTH, type Making } from "../look";
import { head } from "../parts/heads";
import { tail } from "../parts/tails";
import { trunk } from "../parts/trunk";
import { wings } from "../parts/wings";
import { Ink } from "../render/model";

/**
 * Hangs bodies in the air from a fixed height z, where upright ones are stacked from the floor.
 * The wings are placed first, then a small tail and trunk below z, and the head last. Since the
 * trunk is placed downward, a larger body reaches lower and leaves the wings where they are.
 */
export function batty(making: Making): void {
  const { model: m, look } = making;
  const r = aged(making, 4.8, 4.9, 5) * look.headSize;
  const z = 9;
  wings(making, [0, -0.6, z - r * 0.5], aged(making, 0.86, 0.96, 1.06), {
    kind: look.traits.wings ?? "bat",
    apart: r * 0.6,
    raised: -14,
  });
  // Derived from the head's radius, so headSize changes the body too and the two keep their
  // proportion.
  const wide = r * aged(making, 0.5, 0.6, 0.7) * look.girth;
  for (const side of BOTH) {
    m.part([0, 0, 0], { line: "none" });
    m.tube(Ink.dark, [
      [side * 1.4, -0.2, z - r - wide, 0.85],
      [side * 1.7, 0.3, z - r - wide * 1.7, 0.8],
    ]);
  }
  tail(making, [0, -r * 0.5, z - r * 0.7], 0.75);
  trunk(making, [0, -0.3, z - r * 0.85], [wide, wide * 0.9, wide * 1.2], { posture: "upright" });
  head(making, [0, 0, z], r, { tilt: 10 });
}

/**
 * Puts the head above z and in front, with the trunk hanging below. The wings' kind comes from the
 * recipe, not from the traits.
 */
export function moth(making: Making): void {
  const { model: m, look } = making;
  const r = aged(making, 5.2, 5.2, 5.3) * look.headSize;
  const z = 8;
  const long = aged(making, 2.8, 3.4, 4) * look.length;
  wings(making, [0, -0.8, z - 0.6], aged(making, 0.86, 0.95, 1.04), {
    kind: look.recipe.wings ?? "moth",
    apart: 2.8,
    raised: -18,
  });
  tail(making, [0, -long * 0.5, z - long], 0.7);
  trunk(making, [0, -0.6, z - 3.4], [2.6 * look.girth, 2.9, long], { posture: "upright" });
  if (look.recipe.fluffy) {
    m.part([0, 0, 0], { line: "none" });
    // Three balls of radius 2 stand only 2 apart, so they merge into one collar between head and
    // trunk.
    for (const side of [-1, 0, 1]) m.ball(Ink.pale, [side * 2, 0, z - 2.6], 2);
  }
  head(making, [0, 2.4, z + 3.2], r);
}
