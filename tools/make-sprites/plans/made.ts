/** What was never born: floating balls, stacked blocks, ghosts, elements and things that woke up. */
import { aged, BOTH, type Making } from "../look";
import { head } from "../parts/heads";
import { ARM_TILT, arm, step, twoLegs } from "../parts/limbs";
import { tail } from "../parts/tails";
import { trunk } from "../parts/trunk";
import { wings } from "../parts/wings";
import { Ink } from "../render/model";

/**
 * The head is the whole body, and tail, wings and arms are placed by its radius. Its middle lies
 * at `r` + 4, so there are always 4 pixels of air beneath it, whatever the girth.
 */
export function orb(making: Making): void {
  const { look } = making;
  const r = aged(making, 5, 5.7, 6.4) * look.girth;
  const z = r + 4;
  tail(making, [0, -r * 0.8, z - r * 0.3], 0.75);
  wings(making, [0, -r * 0.3, z + 1], aged(making, 0.65, 0.8, 1), { apart: r * 0.7 });
  if (look.traits.hands)
    for (const side of BOTH)
      arm(making, [side * r * 0.9, 0, z - r * 0.3], [side * r * 1.35, r * 0.5, z - r * 0.5], 1, 0);
  head(making, [0, 0, z], r, { tilt: 8, whole: true });
}

export function golem(making: Making): void {
  const { model: m, look, pose } = making;
  const wide = aged(making, 3.6, 4.5, 5.5) * look.girth;
  const legs = aged(making, 1.7, 2.2, 2.8) * look.legs;
  const z = legs + wide * 0.95;
  const r = aged(making, 5.2, 5.3, 5.5) * look.headSize;
  // Body, shoulders and fists share this cut; the legs are blocks in any case.
  const cut = look.recipe.cut ?? "block";
  for (const side of BOTH) {
    const [swing, lift] = step(pose.stride, side > 0 ? 0 : 1);
    m.part();
    m.solid(
      Ink.dark,
      "block",
      [side * wide * 0.55, swing * 1.2, legs * 0.55 + lift],
      [wide * 0.38, wide * 0.42, legs * 0.75],
    );
  }
  trunk(making, [0, 0, z], [wide * 1.1, wide * 0.85, wide * (cut === "stone" ? 1.05 : 0.88)], {
    posture: "upright",
    cut,
  });
  for (const side of BOTH) {
    // The numbers are swapped against the legs above, so each arm swings against the leg on its
    // own side.
    const [swing] = step(pose.stride, side > 0 ? 1 : 0);
    // Creatures with a hands trait get ordinary arms, and `continue` skips the loose stones for
    // them.
    if (look.traits.hands) {
      arm(
        making,
        [side * wide * 1.05, 0, z + wide * 0.4],
        [side * wide * 1.4, 1.5, z - wide * 0.4],
        aged(making, 1.3, 1.5, 1.8),
        side > 0 ? 1 : 0,
      );
      continue;
    }
    m.part([0, 0, z + wide * 0.6], { line: "hard", tilt: ARM_TILT });
    // The youngest have no shoulder stones, only fists.
    if (look.stage) m.solid(Ink.accent, cut, [side * wide * 1.2, 0, z + wide * 0.6], wide * 0.45);
    m.part([0, 0, z + wide * 0.6], { line: "hard", tilt: ARM_TILT });
    // The absolute value brings the fist forward whether the arms go up or down, while its height
    // follows the sign: at -0.5 it moves 1.5 ahead and 2 down.
    m.solid(
      Ink.accent,
      cut,
      [side * wide * 1.42, 1.4 + swing * 1.5 + Math.abs(pose.arms) * 3, z - wide * 0.42 + pose.arms * 4],
      [wide * 0.52, wide * 0.54, wide * 0.58],
    );
  }
  head(making, [0, wide * 0.5, z + wide * 0.72 + r * 0.45 * look.neck], r);
}

export function ghost(making: Making): void {
  const { model: m, look, pose } = making;
  const r = aged(making, 5.2, 5.5, 5.8) * look.headSize;
  const z = aged(making, 8, 9.4, 10.8);
  m.part([0, 0, 0], { line: "none" });
  const hems = aged(making, 1, 2, 3);
  for (let i = 0; i < hems; i++) {
    // Spreads the hems evenly about the middle: three lie at -0.75, 0 and 0.75 of `r`, and a
    // single one at 0.
    const x = (i - (hems - 1) / 2) * r * 0.75;
    // Adding `i` puts each hem a radian ahead of the last, so they don't wave in step. The top
    // bead has no wave and stays under the head; the end swings almost twice as far as the middle.
    const drift = pose.drift + pose.tail + i;
    m.tube(Ink.main, [
      [x * 0.6, -r * 0.2, z - r * 0.4, r * (hems > 1 ? 0.55 : 0.78)],
      [x + Math.sin(drift) * 0.7, -r * 0.4, z - r * 1.15, r * (hems > 1 ? 0.36 : 0.45)],
      [x * 1.2 + Math.sin(drift + 1) * 1.3, -r * 0.5, z - r * (1.5 + look.stage * 0.12), 0.5],
    ]);
  }
  for (const side of BOTH) {
    // Moves only the hand; the shoulder stays fixed to the body. `side` sets the two hands 2
    // radians apart.
    const float = Math.sin(pose.drift + side) * 0.5;
    arm(making, [side * r * 0.8, 0.4, z - r * 0.45], [side * r * 1.28, r * 0.5, z - r * 0.5 + float], r * 0.24, 0, {
      fist: 1.3,
    });
  }
  head(making, [0, 0, z], r, { tilt: 12, whole: true });
}

export function spirit(making: Making): void {
  const { model: m, look, pose } = making;
  const r = aged(making, 4.9, 5.2, 5.5) * look.headSize;
  const z = aged(making, 6.2, 7.4, 8.6);
  m.part([0, 0, 0], { line: "none" });
  // Drawn only if the recipe has one, into the part without a line opened just above.
  look.recipe.aura?.(making, r, z);
  for (const side of BOTH) {
    const float = Math.sin(pose.drift + side) * 0.5;
    if (look.traits.hands)
      arm(making, [side * r * 0.9, 0, z - r * 0.4], [side * r * 1.4, r * 0.5, z - r * 0.4], 1.1, 0);
    else {
      // Without hands, two loose balls float at the sides. They rise with `pose.arms`, as arms
      // would, and bob with `float`.
      m.part([0, 0, z], { tilt: ARM_TILT });
      m.ball(Ink.element, [side * r * 1.42, r * 0.4, z - r * 0.4 + pose.arms * 3.5 + float], r * 0.33, { lit: 0.2 });
    }
  }
  head(making, [0, 0, z], r, { tilt: 10, whole: true });
}

export function relic(making: Making): void {
  const { look, pose } = making;
  const r = aged(making, 5.2, 5.8, 6.4) * look.girth;
  // Zero legs give zero feet: the legs are then skipped and the body comes down by their height.
  const feet = 1.8 * look.legs;
  // `lift` counts per stage and in radii: 0.1 at stage 2 raises the middle from 0.9 to 1.1 of `r`
  // above the feet.
  const z = feet + r * (0.9 + look.stage * (look.recipe.lift ?? 0));
  if (feet) twoLegs(making, [r * 0.4, 0, feet + 0.6], [r * 0.46, 0.6, 0], 1.3, { ink: Ink.dark });
  // From stage 1 on arms grow even without a hands trait; at stage 0 only the trait brings them.
  if (look.stage || look.traits.hands) {
    for (const side of BOTH)
      arm(
        making,
        [side * r * 0.9, -r * 0.2, z - r * 0.4],
        [side * r * 1.3, r * 0.15, z - r * 0.36 + Math.sin(pose.drift + side) * 0.3],
        1.1,
        0,
        { ink: Ink.dark },
      );
  }
  head(making, [0, 0, z], r, { tilt: 10, whole: true });
}
