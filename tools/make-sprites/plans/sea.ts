/** What swims, in water or through the air, and what has left it on its belly. */
import { aged, BOTH, edgeTurn, type Making } from "../look";
import { head } from "../parts/heads";
import { step } from "../parts/limbs";
import { tail } from "../parts/tails";
import { trunk } from "../parts/trunk";
import { wings } from "../parts/wings";
import { type Bead, Ink } from "../render/model";

/** Half the width of a head. */
const SMALL_FISH = 4.5;

/**
 * Hangs everything on one centre at height z. There is no trunk: the head, drawn last with whole
 * set, fills the place of the body, and the tail, fins and wings are placed by its radius r. Tail
 * pieces share the same sway, so they must keep the same starting point or the fins come loose
 * from the stalk.
 */
export function fish(making: Making): void {
  const { model: m, look, pose } = making;
  const r = aged(making, 5, 5.6, 6.3) * look.girth;
  const long = r * aged(making, 1.02, 1.15, 1.3) * look.length;
  // headUp goes into z and not only into the head, so the tail and fins rise along with it.
  const z = 7 + pose.headUp;
  // The tail always swings out: seen from the front it would stand up like a pole.
  const sway = Math.sin(pose.tail) * 1.7 + (pose.facing === 0 ? 4 : 2.4);
  m.part([0, 0, z], { tilt: 24 });
  m.tube(Ink.main, [
    [0, -long * 0.7, z, r * 0.5],
    [sway * 0.6, -long * 1.2, z, r * 0.28],
  ]);
  // Veils stretch the fins by half. The tail's lobes then reach back to 2.05 times long where
  // plain ones end at 1.75.
  const fin = look.recipe.veils ? 1.5 : 1;
  // The upper lobe climbs 0.85 r and the lower one drops only 0.45 r, so the tail fin is taller
  // above the stalk than below.
  for (const side of BOTH) {
    m.tube(Ink.cloth, [
      [sway * 0.6, -long * 1.15, z, r * 0.28],
      [sway * 1.3, -long * (1.15 + 0.6 * fin), z + (side > 0 ? r * 0.85 : -r * 0.45) * fin, 0.6],
    ]);
  }
  m.tube(Ink.cloth, [
    [sway * 0.6, -long * 1.15, z, r * 0.28],
    [sway * 1.2, -long * (1.2 + 0.3 * fin), z + r * 0.2, 0.9],
  ]);
  for (const side of BOTH) {
    m.part();
    m.tube(Ink.cloth, [
      [side * r * 0.72, r * 0.1, z - r * 0.35, r * 0.3],
      [side * r * (0.9 + 0.45 * fin), -r * 0.4 + Math.sin(pose.tail) * 0.6, z - r * 0.6 * fin, 0.7],
    ]);
  }
  wings(making, [0, -r * 0.2, z + r * 0.4], aged(making, 0.7, 0.9, 1.15), { apart: r * 0.6 });
  // The test uses the drawn size, not r alone: an r of 5 at size 0.8 gives 4, under SMALL_FISH,
  // and the face is raised by 1.
  head(making, [0, 0, z], r, { tilt: 6, whole: true, raised: r * look.size < SMALL_FISH ? 1 : 0 });
}

/**
 * Spreads two wings from a centre at a fixed height and lays the head over their roots. Each wing
 * is a main tube, a second one behind it that fills the rear edge, and an accent tip.
 */
export function manta(making: Making): void {
  const { model: m, look, pose } = making;
  const r = aged(making, 4.5, 5, 5.5) * look.girth;
  const z = 7;
  // Flap is in degrees, so 20 of them lift the tip by 1.2, and the tail's swing adds about 1 at
  // most. The middle joint takes half of the beat and the tip all of it, which bends the wing
  // instead of tilting it stiffly.
  const beat = pose.flap * 0.06 + Math.sin(pose.tail) * 1.2;
  const span = aged(making, 1.75, 1.95, 2.15);
  tail(making, [0, -r * 0.8, z], 0.8);
  for (const side of BOTH) {
    m.part([0, 0, 0], { line: "none" });
    m.tube(Ink.main, [
      [side * r * 0.5, r * 0.15, z, r * 0.6],
      [side * r * 1.15, -r * 0.1, z + 0.8 + beat * 0.5, r * 0.42],
      [side * r * span, -r * 0.5, z + 1.4 + beat, 0.6],
    ]);
    m.tube(Ink.main, [
      [side * r * 0.4, -r * 0.55, z - 0.2, r * 0.4],
      [side * r * 1.2, -r * 0.5, z + 0.6 + beat * 0.5, r * 0.3],
    ]);
    // At 1.42 r the tip's start lies between the middle joint and the end, so it takes 0.7 of the
    // beat. A different share would lift the accent off the wing below it while flapping.
    m.tube(Ink.accent, [
      [side * r * 1.42, -r * 0.25, z + 1.3 + beat * 0.7, 1.3],
      [side * r * span, -r * 0.5, z + 1.6 + beat, 0.7],
    ]);
  }
  head(making, [0, r * 0.3, z + r * 0.26], r * 1.06, { tilt: 10, whole: true });
}

/**
 * Hangs a ring of threads under a head that serves as the bell. The ring is flatter from front to
 * back than it is wide, and the threads start 1 below the head's centre so their roots stay
 * hidden.
 */
export function jelly(making: Making): void {
  const { model: m, look, pose } = making;
  const r = aged(making, 5, 5.6, 6.2) * look.girth;
  const z = aged(making, 10, 11, 12);
  const threads = aged(making, 4, 5, 6);
  for (let i = 0; i < threads; i++) {
    // The half step keeps threads off the exact side: four of them stand at 45, 135, 225 and 315
    // degrees.
    const a = ((i + 0.5) / threads) * 2 * Math.PI;
    const [x, y] = [Math.cos(a) * r * 0.66, Math.sin(a) * r * 0.5];
    // Odd threads are 1.5 shorter, and take the accent ink below, so neighbours can be told apart.
    const long = aged(making, 7, 8.5, 10) * look.length - (i % 2) * 1.5;
    m.part();
    // Each thread is 1.3 radians out of step with the one before, and its tip runs 1 radian ahead
    // of its middle with a wider swing, so a ripple passes down it. As drift goes once round in an
    // animation, the sines end where they began and the loop has no jump.
    m.tube(i % 2 ? Ink.accent : Ink.pale, [
      [x, y, z - 1, 1.3],
      [x * 1.1 + Math.sin(pose.drift + i * 1.3) * 0.8, y, z - long * 0.55, 1.1],
      [x * 1.15 + Math.sin(pose.drift + i * 1.3 + 1) * 1.3, y, z - long, 0.65],
    ]);
  }
  head(making, [0, 0, z], r * 0.94, { tilt: 12, whole: true });
}

/**
 * Sets four arms on each side round a head that is also the body. The arms leave from inside the
 * body, drop to the floor and curl up at the end.
 */
export function octo(making: Making): void {
  const { model: m, look, pose } = making;
  const r = aged(making, 5, 5.5, 6) * look.girth;
  const out = r * 1.42;
  for (const side of BOTH) {
    // Angles count from straight sideways: 58 points mostly forward, -65 mostly back. The other
    // side mirrors x alone, so both sides share one list.
    [58, 18, -25, -65].forEach((degrees, i) => {
      const a = (degrees * Math.PI) / 180;
      // Adding the side to the index gives neighbours on one side, and the two arms of a pair,
      // opposite phases. Lift reaches only the last two points, so the arm's middle stays low
      // while its end steps.
      const [swing, lift] = step(pose.stride, (i + (side > 0 ? 1 : 0)) % 2);
      const [x, y] = [side * Math.cos(a), Math.sin(a)];
      m.part();
      m.tube(
        Ink.main,
        [
          [x * r * 0.5, y * r * 0.5, r * 0.55, r * 0.3],
          [x * out * 0.8, y * out * 0.75 + swing * 0.5, 0.9, r * 0.25],
          [x * out * 1.05, y * out, 1 + lift, r * 0.19],
          [x * out * 1.08, y * out, 2.3 + lift, 0.7],
        ],
        { banding: (along) => (along > 0.6 ? Ink.accent : undefined) },
      );
    });
  }
  head(making, [0, 0, r * 1.12 + 0.5], r, { tilt: 8, whole: true });
}

/** Arms round a face. A flat body turns less than the view, or it would be a line from the side. */
export function star(making: Making): void {
  const { model: m, look, pose } = making;
  const r = aged(making, 4.8, 5.1, 5.4) * look.girth;
  const z = r * 1.8 + (look.hovers ? 2 : 0.3);
  const rays = look.recipe.rays ?? 5;
  m.part([0, 0, 0], { line: "none" });
  m.within(() => {
    // Moving first puts the pivot at the star's centre; turning before the move would swing the
    // arms round the floor point. Standing, it rocks by up to 4 with the tail, and walking by up
    // to 9 with the stride.
    m.move(0, -0.3, z)
      .turn(edgeTurn(making))
      .pitch(-8)
      .roll(pose.stride === null ? pose.tail * 4 : Math.sin(pose.stride) * 9);
    for (let ray = 0; ray < rays; ray++) {
      // Ray 0 points straight up. With five rays the next stands at 162 degrees.
      const a = Math.PI / 2 + (ray / rays) * 2 * Math.PI;
      // Above six rays every odd one is shorter, 1.55 r against 1.95 r. The roots below also get
      // thinner above five rays, or they would run together into a disc.
      const out = r * (rays > 6 && ray % 2 ? 1.55 : 1.95);
      m.tube(
        Ink.main,
        [
          [Math.cos(a) * r * 0.4, 0, Math.sin(a) * r * 0.4, r * (rays > 5 ? 0.46 : 0.62)],
          [Math.cos(a) * out, -0.2, Math.sin(a) * out, r * 0.2],
        ],
        { banding: (along) => (along > 0.72 ? Ink.accent : undefined) },
      );
    }
  });
  // The head is given the full height again because the move above belongs to the block inside
  // within. The face therefore does not take on the arms' roll.
  head(making, [0, 0.2, z], r, { tilt: 8, whole: true });
}

export function seal(making: Making): void {
  const { model: m, look, pose } = making;
  const wide = aged(making, 4, 4.9, 5.9) * look.girth;
  const r = aged(making, 5.1, 5.1, 5.2) * look.headSize;
  const [swing] = step(pose.stride, 0);
  // The hind flippers share one root and spread apart. Only the positive half of the swing lifts
  // them, so they never dip below their rest height.
  m.part();
  for (const side of BOTH)
    m.tube(Ink.cloth, [
      [0, -wide * 1.5, 1.2, 1.3],
      [side * 2.8, -wide * 2.05, 1 + Math.max(0, swing), 0.85],
    ]);
  for (const side of BOTH) {
    m.part();
    // Multiplying the swing by the side sends one flipper forward while the other goes back. The
    // shoulder end stays fixed and only the tip moves.
    m.tube(Ink.cloth, [
      [side * wide * 0.75, wide * 0.35, wide * 0.7, 1.4],
      [side * wide * 1.3, wide * 0.3 + swing * side * 1.3, 0.9 + pose.arms * 3, 1.05],
    ]);
  }
  trunk(making, [0, wide * 0.1, wide * 0.95], [wide * 0.9, wide * 1.05, wide * 0.92], {
    posture: "upright",
    // Draws the long hind body from inside the trunk call, from a thin end near the flippers up to
    // almost the trunk's width. The void drops the tube's result, as the hook is meant to return
    // nothing.
    more: () =>
      void m.tube(Ink.main, [
        [0, -wide * 1.45, 1.3, 1.3],
        [0, -wide * 0.5, wide * 0.74, wide * 0.8],
      ]),
  });
  head(making, [0, wide * 0.62, wide * 1.35 + r * 0.58], r);
}

/** A coil on the floor and a raised neck. */
export function serpent(making: Making): void {
  const { model: m, look, pose } = making;
  const thick = aged(making, 2, 2.4, 2.8) * look.girth;
  const coil = aged(making, 4.2, 5, 6);
  const high = aged(making, 7.2, 9.6, 12.2) * look.neck;
  const r = aged(making, 5.1, 5.1, 5.2) * look.headSize;
  const slide = pose.stride === null ? 0 : Math.sin(pose.stride) * 0.6;
  // Cuts a tube into seven repeats and marks the first 42 percent of each. At 0.3 along, 2.1
  // leaves 0.1 and is marked; at 0.5, 3.5 leaves 0.5 and keeps its ink. Coats other than stripes
  // and bands leave the tube plain.
  const banding = (along: number) =>
    look.traits.coat === "stripes" || look.traits.coat === "bands"
      ? (along * 7) % 1 < 0.42
        ? Ink.mark
        : undefined
      : undefined;
  m.part();
  // Fifteen beads run 342 degrees round from the back, so the ends do not meet. The last is about
  // 17 percent nearer the middle and 0.7 higher than the first, as a coil lies on itself. The
  // first three swell from 0.5 to 0.84 of the thickness to meet the tail.
  const beads: Bead[] = Array.from({ length: 15 }, (_, i) => {
    const a = -Math.PI / 2 + (i / 14) * Math.PI * 1.9;
    const out = coil * (1 - i * 0.012);
    return [
      Math.cos(a) * out + slide,
      Math.sin(a) * out * 0.9 - 1,
      thick * 0.9 + i * 0.05,
      thick * (i < 3 ? 0.5 + i * 0.17 : 1),
    ];
  });
  m.tube(Ink.main, beads, { banding });
  // Starts from the first bead, so it follows the coil's sideways slide. The beads must be
  // computed before this.
  tail(making, [beads[0][0], beads[0][1] - 0.5, thick], 0.8);
  const sway = Math.sin(pose.tail) * 0.5;
  trunk(making, [0, -0.4, high * 0.66], [thick * 0.9, thick * 0.8, high * 0.3], {
    posture: "upright",
    // The neck climbs from the back of the coil to the height of the head, and a pale belly strip
    // follows it a little further forward. Both use the same sway at the same heights, or the
    // strip would slip off the neck.
    more: () => {
      m.tube(
        Ink.main,
        [
          [0, -coil * 0.5, thick * 1.2, thick],
          [0, -coil * 0.35, thick * 2.2, thick * 1.02],
          [sway * 0.5, 0.2, high * 0.62, thick * 0.95],
          [sway, 1.2, high, thick * 0.85],
        ],
        { banding },
      );
      m.tube(
        Ink.pale,
        [
          [0, -coil * 0.35 + thick * 0.5, thick * 2.1, thick * 0.66],
          [sway * 0.5, 0.2 + thick * 0.55, high * 0.62, thick * 0.62],
          [sway, 1.2 + thick * 0.4, high, thick * 0.5],
        ],
        { bias: 0.3 },
      );
    },
  });
  wings(making, [0, -0.8, high * 0.8], aged(making, 0.6, 0.8, 1.05));
  // Takes the neck's own sway, so the head stays on the end of the neck as it swings.
  head(making, [sway, 2, high + r * 0.5], r);
}
