/** Shells and many legs: insects, crabs, spiders, worms and snails. */
import { aged, BOTH, type Making } from "../look";
import { head } from "../parts/heads";
import { ARM_TILT, step } from "../parts/limbs";
import { tail } from "../parts/tails";
import { trunk } from "../parts/trunk";
import { wings } from "../parts/wings";
import { Ink } from "../render/model";

interface ArchedLegs {
  /** How far out they land, and how high they leave the body. */
  out: number;
  from: number;
  /** How far the knees rise. */
  rise: number;
  /** How far behind the middle they sit. */
  back?: number;
  /** Their lower halves show the accent. */
  tipped?: boolean;
}

/** Three legs a side at most: more is a curtain. Each points so many degrees forward of the side. */
function archedLegs(
  { model: m, pose }: Making,
  degrees: readonly number[],
  { out, from, rise, back = 0, tipped }: ArchedLegs,
): void {
  for (const side of BOTH) {
    for (const [i, towards] of degrees.entries()) {
      // Zero points straight out and positive degrees forward: 30 with `out` 10 lands 8.7 aside
      // and 5 ahead.
      const a = (towards * Math.PI) / 180;
      // Neighbours on a side step in turn, and so do legs across from each other: with three a
      // side, the first and last on one side move with the middle one on the other.
      const [swing, lift] = step(pose.stride, (i + (side > 0 ? 1 : 0)) % 2);
      const [x, y] = [side * Math.cos(a) * out, Math.sin(a) * out - back + swing * 1.1];
      m.part();
      // Body, knee, foot. `y` already holds `back`, and 0.66 of it plus 0.3 keeps the knee nearly
      // as far behind as the ends. A foot at height 0.8 with radius 0.8 just touches the ground
      // until `lift` raises it.
      m.tube(
        Ink.dark,
        [
          [side * 1.5, Math.sin(a) * 1.5 - back, from, 0.95],
          [x * 0.66, y * 0.66 - back * 0.3, from + rise, 0.95],
          [x, y, 0.8 + lift, 0.8],
        ],
        { banding: tipped ? (along) => (along > 0.62 ? Ink.accent : undefined) : undefined },
      );
    }
  }
}

export function beetle(making: Making): void {
  const { model: m, look } = making;
  const wide = aged(making, 4, 4.8, 5.7) * look.girth;
  const z = aged(making, 2.3, 2.7, 3.2) + wide * 0.3;
  const r = aged(making, 4.8, 4.8, 4.8) * look.headSize;
  archedLegs(making, [38, -5, -50], { out: wide * 1.45, from: z * 0.8, rise: 1, back: 1 });
  // The dark ball shows as a rim beneath the shell: at its own middle height the shell is about
  // 0.92 of `wide` across, the ball 0.96.
  trunk(making, [0, -wide * 0.35, z], [wide, wide * 1.2 * look.length, wide * 0.86], {
    more: () => void m.ball(Ink.dark, [0, -wide * 0.35, z - wide * 0.34], [wide * 0.96, wide * 1.16, wide * 0.4]),
  });
  // The kind is fixed, so whatever wings the trait names, a beetle spreads those of a bug.
  if (look.traits.wings || making.pose.flap)
    wings(making, [0, -0.2, z + wide * 0.7], aged(making, 0.7, 0.9, 1.1), { kind: "bug", apart: 0.8, raised: 35 });
  head(making, [0, wide * 0.92, z + wide * 0.42], r, { raised: look.stage ? 0 : 1 });
}

/**
 * Has no trunk: the head is drawn whole, nearly as wide as the body, and serves as both.
 */
export function crab(making: Making): void {
  const { model: m, look, pose } = making;
  const wide = aged(making, 4.6, 5.3, 6.1) * look.girth;
  const z = aged(making, 2.6, 3, 3.5);
  archedLegs(making, [10, -38], { out: wide * 1.42, from: z, rise: 0.6 });
  for (const side of BOTH) {
    m.part([0, 0, z], { line: "hard", tilt: ARM_TILT / 2 });
    // Only the claw on the positive side takes the recipe's factor; without one both are equal.
    const size = aged(making, 0.85, 1.05, 1.3) * (side > 0 ? (look.recipe.rightClaw ?? 1) : 1);
    const [x, y, up] = [side * wide * 1.4, wide * 0.5, z - 0.2 + pose.arms * 3];
    m.tube(Ink.main, [
      [side * wide * 0.8, wide * 0.2, z + 1, 1.1],
      [x, y, up, 1.2],
    ]);
    m.ball(Ink.accent, [x, y + 0.4, up + 1.3], [2.1 * size, 1.9 * size, 2 * size]);
    // The jaws lean together, from 1.15 * `size` off the middle at the base to 0.8 at the tips.
    for (const jaw of BOTH)
      m.tube(Ink.accent, [
        [x + jaw * 1.15 * size, y + 0.4, up + 1.9, 1.1 * size],
        [x + jaw * 0.8 * size, y + 0.6, up + 2.5 + 2.3 * size, 0.5],
      ]);
  }
  tail(making, [0, -wide * 0.8, z + 1], 0.8);
  // Must come before the change to `m.face` below, which narrows the face this call leaves on the
  // model.
  head(making, [0, 0, z + wide * 0.5], wide * 0.95, { tilt: 8, whole: true });
  // Between the claws, which would hide eyes further apart.
  if (m.face) m.face.half *= 0.72;
}

export function spider(making: Making): void {
  const { look } = making;
  const wide = aged(making, 3.5, 4.3, 5.2) * look.girth;
  const z = aged(making, 3.2, 3.9, 4.7) * look.legs;
  const r = aged(making, 4.9, 4.9, 4.9) * look.headSize;
  // Reach follows leg length only in part, while height follows it fully: legs of 1.5 raise the
  // body by half but land only a fifth further out.
  const out = aged(making, 7.6, 9, 10.4) * (0.6 + 0.4 * look.legs);
  archedLegs(making, [30, -4, -40], { out, from: z, rise: aged(making, 2.4, 2.8, 3.2) * look.legs, tipped: true });
  trunk(making, [0, -wide * 0.9, z + 1], [wide, wide * 1.05, wide * 0.95]);
  head(making, [0, 3.4, z + 2], r);
}

export function worm(making: Making): void {
  const { model: m, look, pose } = making;
  const links = Math.round(aged(making, 3, 4, 5) * look.length);
  const thick = aged(making, 3.1, 3.4, 3.7) * look.girth;
  const r = aged(making, 5.1, 5.1, 5.2) * look.headSize;
  // Runs from the rear link to the one behind the head. Each is 5% of `thick` smaller than the one
  // before it.
  for (let link = links; link >= 1; link--) {
    // Negative halves of the wave are cut off, so links rise from the ground but don't sink into
    // it. A stride of null means no walking, and no wave.
    const wave = pose.stride === null ? 0 : Math.max(0, Math.sin(pose.stride + link * 1.2));
    // Highest in the middle and lower towards both ends: three links rise 2.8, 4 and 2.8.
    const arch = look.recipe.arches ? Math.sin((link / (links + 1)) * Math.PI) * 4 : 0;
    const here = thick * (1 - link * 0.05);
    const [x, y, z] = [
      Math.sin(link * 0.9 + pose.tail) * 0.7,
      2.4 - link * thick * (look.recipe.arches ? 0.8 : 1),
      here * 0.95 + wave + arch,
    ];
    // Links lifted by 2 or more get no feet, as these would hang in the air; with three arched
    // links that is all of them.
    for (const side of BOTH)
      if (arch < 2) m.ball(Ink.dark, [x + side * here * 0.72, y, 0.8 + wave * 0.4], [1, 1.05, 0.9]);
    // Odd links show the main ink and carry what grows on the back; even ones are accent and bare.
    trunk(making, [x, y, z], [here, here, here], { ink: link % 2 ? Ink.main : Ink.accent, bare: link % 2 === 0 });
  }
  wings(making, [0, 0, thick * 1.7], 0.9, { kind: look.traits.wings });
  head(making, [0, 3, thick * 0.9 + r * 0.46], r);
}

export function cocoon(making: Making): void {
  const { model: m, look } = making;
  const wide = aged(making, 4.4, 4.9, 5.4) * look.girth;
  m.part([0, 0, 3], { snap: true, tilt: 6 });
  // Drawn as a tube without `trunk`, so neither the coat's pattern nor growths on the back appear.
  // Bands fall at 0 to 0.09 and 0.31 to 0.41 of the way; the limit of 0.62 stops a third, due at
  // 0.625.
  m.tube(
    Ink.main,
    [
      [0, -0.2, 1, wide * 0.55],
      [0, 0, wide * 0.8, wide * 0.95],
      [0, 0.2, wide * 1.5, wide * 0.9],
    ],
    { banding: (along) => ((along * 3.2) % 1 < 0.3 && along < 0.62 ? Ink.accent : undefined) },
  );
  head(making, [0, 0.5, wide * 1.6], wide * 0.98, { tilt: 8, whole: true });
}

export function snail(making: Making): void {
  const { model: m, look, pose } = making;
  const wide = aged(making, 4, 4.8, 5.6) * look.girth;
  const r = aged(making, 4.9, 4.9, 5) * look.headSize;
  // Added at the front and taken off at the rear, so the foot stretches and shrinks by up to 0.7
  // at each end. The head rides on the front; the shell stays where it is.
  const glide = pose.stride === null ? 0 : Math.sin(pose.stride) * 0.7;
  m.part([0, 0, 1.5], { snap: true, tilt: 6 });
  m.tube(Ink.main, [
    [0, -wide * 1.4 - glide, 0.9, 0.9],
    [0, -wide * 0.3, 1.6, wide * 0.5],
    [0, wide * 0.9 + glide, 2.1, wide * 0.5],
  ]);
  trunk(making, [0, -wide * 0.35, wide * 0.95 + 1.4], [wide * 0.82, wide, wide], { ink: Ink.accent });
  head(making, [0, wide * 1.08 + glide, 2 + r * 0.8], r);
}
