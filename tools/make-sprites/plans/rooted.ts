/** Plants, mushrooms and soft drops. */
import { aged, BOTH, type Making } from "../look";
import { head } from "../parts/heads";
import { ARM_TILT, arm, twoArms, twoLegs } from "../parts/limbs";
import { leaf } from "../parts/pieces";
import { Ink } from "../render/model";

/**
 * Builds bodies that stand on two short legs or lie flat as a drop, by adding shapes to the
 * making's model. Sizes are worked out first from aged triples and the look's proportions, and
 * every later position is a multiple of them, so one changed size moves whatever rests on it.
 * Coordinates run sideways, forward and up from the floor. The pose enters through raised arms, a
 * lifted cap or a wobble, and the recipe and traits choose between leaves and arms.
 */
export function plant(making: Making): void {
  const { model: m, look, pose } = making;
  const r = aged(making, 5.3, 5.4, 5.5) * look.headSize;
  const high = aged(making, 2.8, 4.1, 5.8) * look.legs;
  const wide = aged(making, 2.8, 3.2, 3.7) * look.girth;
  twoLegs(making, [1.2, 0, 2], [2, 0.5, 0], 1.3);
  m.part([0, 0, high], { snap: true, tilt: 6 });
  m.tube(Ink.main, [
    [0, 0, 2.2, wide],
    [0, 0, high + 1, wide * 0.75],
  ]);
  // Only an explicit false drops the skirt; a recipe that leaves it out still gets leaves.
  if (look.recipe.skirt !== false) {
    m.part();
    const leaves = 5 + look.stage;
    for (let i = 0; i < leaves; i++) {
      // The quarter turn puts leaf 0 straight ahead; five leaves then follow 72 degrees apart. The
      // direction below uses 0.94 outward and -0.33 down, which keeps its length close to 1.
      const a = (i / leaves) * 2 * Math.PI + Math.PI / 2;
      const [x, y] = [Math.cos(a), Math.sin(a)];
      leaf(
        making,
        [x * wide * 0.5, y * wide * 0.5, high * 0.8 + 1],
        [x * 0.94, y * 0.94, -0.33],
        aged(making, 3.6, 4.5, 5.4),
        aged(making, 1.1, 1.3, 1.5),
      );
    }
  }
  for (const side of BOTH) {
    if (look.traits.hands)
      arm(making, [side * wide * 0.7, 0.2, high + 0.8], [side * (wide + 2), 1.5, high - 0.5], 1.1, side > 0 ? 1 : 0);
    else {
      m.part([0, 0, high], { tilt: ARM_TILT });
      const up = 0.15 + pose.arms * 0.8;
      // Dividing by this length gives a unit direction, so raising the leaf does not stretch it.
      // At rest up is 0.15 and far about 1.07; with arms at 1, up is 0.95.
      const far = Math.hypot(1, 0.35, up);
      leaf(
        making,
        [side * wide * 0.7, 0.2, high + 0.6],
        [side / far, 0.35 / far, up / far],
        aged(making, 4, 5, 6.2),
        aged(making, 1.2, 1.4, 1.6),
      );
    }
  }
  head(making, [0, 0.6, high + r * 0.9], r);
}

export function shroom(making: Making): void {
  const { model: m, look, pose } = making;
  const r = aged(making, 4.7, 5, 5.3) * look.girth;
  const cap = aged(making, 6, 7, 8.1) * look.headSize;
  twoLegs(making, [1.5, 0, 2], [r * 0.5, 0.5, 0], 1.45, { ink: Ink.pale });
  head(making, [0, 0, r * 0.9 + 1.2], r, { tilt: 10, whole: true });
  twoArms(making, [r * 0.85, 0, r * 0.8 + 1], [r * 1.3, 1, r * 0.6 + 0.6], 1.1, { ink: Ink.pale });
  // The cap rides on the head: with r at 5 and stage 0 the head's centre is 5.7 and the cap's
  // origin 10.7, one radius higher. Adding headUp here keeps the cap from staying behind when the
  // head lifts.
  const z = r * 1.72 + 2.1 + look.stage * 0.5 + pose.headUp;
  m.part([0, 0, z], { snap: true, tilt: 10 });
  m.within(() => {
    m.move(0, -0.3, z);
    look.recipe.cap?.(making, cap);
  });
}

export function cactus(making: Making): void {
  const { model: m, look, pose } = making;
  const r = aged(making, 4.7, 4.9, 5.2) * look.girth;
  const high = aged(making, 4.8, 7, 9.6) * look.length;
  twoLegs(making, [1.5, 0, 2], [r * 0.5, 0.5, 0], 1.4, { foot: Ink.dark });
  m.part([0, 0, 3], { snap: true, tilt: 6 });
  m.tube(Ink.main, [
    [0, 0, r * 0.8 + 0.8, r * 0.92],
    [0, 0, high, r * 0.96],
  ]);
  for (const side of BOTH) {
    // From stage 1 on, the arm on the positive side sits 1.5 higher, so the two do not match. With
    // high at 7 and arms at rest they start at 5.84 and 4.34.
    const up = high * 0.62 + pose.arms * 2 + (look.stage && side > 0 ? 1.5 : 0);
    if (look.traits.hands) arm(making, [side * r * 0.8, 0, up], [side * (r + 2.2), 1, up], 1.3, 0);
    else {
      m.part([0, 0, up], { tilt: ARM_TILT });
      m.tube(Ink.main, [
        [side * r * 0.8, 0, up, 1.45],
        [side * (r + 1.8), 0.3, up + 0.4, 1.5],
        [side * (r + 2.2), 0.3, up + 2.6 + look.stage * 0.8, 1.35],
      ]);
    }
  }
  head(making, [0, 0.1, high + 0.4], r, { tilt: 12, whole: true });
}

export function blob(making: Making): void {
  const { model: m, look, pose } = making;
  const r = aged(making, 5, 5.9, 6.9) * look.girth;
  const wobble = pose.stride === null ? 0 : Math.sin(pose.stride) * 0.06;
  // Height grows by what the width loses, at most 6 percent. It stands before all shapes so that
  // the face and arms wobble with the body; a null stride gives a scale of 1.
  m.scale(1 - wobble, 1 - wobble, 1 + wobble);
  m.part([0, 0, 0], { line: "none" });
  m.ball(Ink.main, [0, 0, r * 0.42], [r * 1.16, r * 1.06, r * 0.5]);
  if (look.stage)
    for (const side of BOTH) m.ball(Ink.main, [side * r * 0.95, r * 0.4, r * 0.3], [r * 0.42, r * 0.42, r * 0.34]);
  // Arms come at stage 2, or earlier when the traits ask for hands.
  if (look.stage > 1 || look.traits.hands)
    twoArms(making, [r * 0.8, 0, r * 0.8], [r * 1.3, r * 0.5, r * 0.6], r * 0.24);
  head(making, [0, 0, r * 0.86], r, { tilt: 6, whole: true });
}
