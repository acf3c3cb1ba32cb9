/** Bodies on two legs with arms: small animals, apes, figures, hoppers and dragons. */
import { aged, BOTH, type Making } from "../look";
import { head } from "../parts/heads";
import { arm, step, twoArms, twoLegs } from "../parts/limbs";
import { tail } from "../parts/tails";
import { trunk } from "../parts/trunk";
import { wings } from "../parts/wings";
import { Ink } from "../render/model";

/**
 * Stacks each body from the floor up: leg length and a share of the trunk give z, the trunk's
 * centre, and hips, tail, wings, shoulders and head are then measured from z. Longer legs thus
 * lift the whole body without opening gaps. The aged triples set the growth, the look's factors
 * stretch single proportions, and the shared part functions draw the limbs. Where a body needs
 * more than these parts, the function adds its own shapes to the model.
 */
export function biped(making: Making): void {
  const { look } = making;
  const legs = aged(making, 1.9, 2.6, 3.5) * look.legs;
  const wide = aged(making, 3.5, 4.2, 5) * look.girth;
  const high = aged(making, 3.4, 4.4, 5.5) * look.length;
  const z = legs + high * 0.74;
  // The head keeps its size through growth while the trunk widens from 3.5 to 5, so a young body
  // looks big-headed.
  const r = aged(making, 5.6, 5.6, 5.6) * look.headSize;
  twoLegs(making, [wide * 0.5, 0, z - high * 0.45], [wide * 0.66, 0.7, 0], aged(making, 1.6, 1.85, 2.1), {
    thigh: 1.2,
  });
  tail(making, [0, -wide * 0.7, z - high * 0.4], aged(making, 0.85, 1.05, 1.3));
  trunk(making, [0, 0, z], [wide, wide * 0.86, high], { posture: "upright" });
  wings(making, [0, -wide * 0.6, z + high * 0.45], aged(making, 0.65, 0.85, 1.15), { raised: 34 });
  twoArms(making, [wide * 0.84, 0.3, z + high * 0.4], [wide + 0.7, 2, z - high * 0.22], aged(making, 1.1, 1.3, 1.5));
  // look.neck scales only the last term, so a neck of 0 would still leave the head's centre above
  // the trunk's middle.
  head(making, [0, 0.9, z + high * 0.7 + r * 0.7 * look.neck], r);
}

/**
 * Takes nearly all its measures from the width, so girth makes the body taller as well as broader.
 */
export function ape(making: Making): void {
  const { look } = making;
  const wide = aged(making, 3.8, 4.8, 6) * look.girth;
  const z = aged(making, 1.8, 2.2, 2.8) * look.legs + wide * 0.85;
  const r = aged(making, 5.2, 5.2, 5.2) * look.headSize;
  twoLegs(making, [wide * 0.5, -0.4, z - wide * 0.4], [wide * 0.6, 0, 0], aged(making, 1.5, 1.8, 2.1));
  tail(making, [0, -wide * 0.7, z - 1], aged(making, 0.7, 0.85, 1));
  trunk(making, [0, 0, z + 0.4], [wide, wide * 0.9, wide], { posture: "upright" });
  // The hands aim at a fixed height of 2.4, not at one measured from z, so they hang near the
  // floor however tall the body gets.
  twoArms(making, [wide * 0.9, 0.2, z + wide * 0.55], [wide * 1.18, 1.2, 2.4], aged(making, 1.3, 1.6, 1.95), {
    fist: 1.35,
    hand: Ink.dark,
  });
  head(making, [0, wide * 0.45, z + wide * 0.72 + r * 0.55 * look.neck], r);
}

/**
 * Grows mainly in the legs, which double from 2.4 to 4.8 while the head shrinks from 5.4 to 5, so
 * the figure turns from childlike to slender. The trunk's height comes from growth alone; the look
 * changes only its width.
 */
export function humanoid(making: Making): void {
  const { look } = making;
  const legs = aged(making, 2.4, 3.5, 4.8) * look.legs;
  const wide = aged(making, 2.8, 3.2, 3.7) * look.girth;
  const high = aged(making, 2.7, 3.3, 4);
  const z = legs + high * 0.8;
  const r = aged(making, 5.4, 5.2, 5) * look.headSize;
  twoLegs(making, [1.3, 0, z - high * 0.5], [1.8, 0.4, 0], aged(making, 1.3, 1.4, 1.5), { ink: Ink.dark });
  tail(making, [0, -wide * 0.6, z - 1], 0.75);
  trunk(making, [0, 0, z + 0.3], [wide, wide * 0.82, high], { posture: "upright" });
  wings(making, [0, -wide * 0.6, z + high * 0.5], aged(making, 0.65, 0.85, 1.1), { raised: 30 });
  twoArms(making, [wide * 0.9, 0, z + high * 0.55], [wide + 1.4, 1.5, z - high * 0.45], aged(making, 1.05, 1.15, 1.25));
  head(making, [0, 0.5, z + high * 0.72 + r * 0.72 * look.neck], r);
}

/**
 * Crouches on big thighs and springs as one piece. The height comes from the width, with the legs
 * adding only a little.
 */
export function hopper(making: Making): void {
  const { model: m, look, pose } = making;
  const wide = aged(making, 3.5, 4.2, 5) * look.girth;
  const z = wide * 0.95 + 0.6 * look.legs;
  const r = aged(making, 5.4, 5.4, 5.4) * look.headSize;
  // Only the positive half of the sine lifts, so the body spends half of each cycle on the floor.
  // The peak is 2.6, at a stride of a quarter turn.
  const hop = pose.stride === null ? 0 : Math.max(0, Math.sin(pose.stride)) * 2.6;
  // Must come before the first shape, since everything after it has to rise with the hop.
  m.move(0, 0, hop);
  for (const side of BOTH) {
    m.part();
    m.ball(Ink.main, [side * wide * 0.8, -wide * 0.28, wide * 0.75], [wide * 0.5, wide * 0.68, wide * 0.68]);
    // The feet trail behind the jump. At the peak they slip back 1.3 and sit 0.91 lower against
    // the body, yet still 1.69 above their resting place.
    m.ball(
      look.traits.coat === "socks" ? Ink.dark : Ink.main,
      [side * wide * 0.96, wide * 0.35 - hop * 0.5, 0.75 - hop * 0.35],
      [1.3, 2.3, 0.95],
    );
    // Both arms ask for the same phase, so they swing together and not in turn.
    const [swing] = step(pose.stride, 0);
    arm(making, [side * wide * 0.5, wide * 0.62, z + 0.4], [side * wide * 0.52, wide * 1.02 + swing, 1.5], 1.05, 0);
  }
  tail(making, [0, -wide * 0.9, z], 0.85);
  trunk(making, [0, -0.2, z], [wide, wide * 1.05, wide * 0.96], { posture: "upright" });
  head(making, [0, wide * 0.52, z + wide * 0.55 + r * 0.6 * look.neck], r);
}

/**
 * Adds a neck of its own between trunk and head, and builds the rest from the shared parts. The
 * neck's length feeds both the tube and the head's height, so the two stay joined.
 */
export function dragon(making: Making): void {
  const { model: m, look } = making;
  const wide = aged(making, 3.5, 4.2, 5.1) * look.girth;
  const high = aged(making, 3.5, 4.4, 5.5);
  const z = aged(making, 1.8, 2.6, 3.4) * look.legs + high * 0.72;
  const r = aged(making, 5.5, 5.4, 5.4) * look.headSize;
  const neck = aged(making, 0.3, 1.5, 3) * look.neck;
  twoLegs(making, [wide * 0.6, -0.4, z - high * 0.4], [wide * 0.82, 0.9, 0], aged(making, 1.5, 1.8, 2.2), {
    thigh: 1.35,
    claws: look.traits.hands === "claws",
  });
  tail(making, [0, -wide * 0.7, z - high * 0.45], aged(making, 0.85, 1.1, 1.35));
  trunk(making, [0, 0, z], [wide, wide * 0.9, high], {
    posture: "upright",
    more: () => {
      // A neck under 1 gets no tube, because the head then sits close enough to cover the gap.
      // With look.neck at 1 this is the youngest, at 0.3; the next has 1.5 and is drawn.
      if (neck < 1) return;
      m.tube(Ink.main, [
        [0, 0.2, z + high * 0.6, wide * 0.62],
        [0, 1.4, z + high * 0.8 + neck, 2.1],
      ]);
      m.tube(
        Ink.pale,
        [
          [0, 0.2 + wide * 0.32, z + high * 0.5, wide * 0.42],
          [0, 2.2, z + high * 0.8 + neck, 1.4],
        ],
        { bias: 0.4 },
      );
    },
  });
  wings(making, [0, -wide * 0.6, z + high * 0.3], aged(making, 0.66, 1.0, 1.35), {
    kind: look.traits.wings ?? "bat",
    apart: wide * 0.5,
  });
  twoArms(making, [wide * 0.8, 0.6, z + high * 0.35], [wide + 0.4, 2.7, z - high * 0.15], aged(making, 1, 1.15, 1.35));
  // The head moves forward by 0.6 a stage as the neck lengthens, from 1.5 to 2.1 and on, so it
  // leans out over the chest.
  head(making, [0, 1.5 + look.stage * 0.6, z + high * 0.72 + neck + r * 0.6], r);
}
