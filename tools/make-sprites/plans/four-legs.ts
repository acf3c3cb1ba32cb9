/** Bodies on four legs: slim, massive, armoured and spiny ones. */
import { aged, BOTH, type Making } from "../look";
import { head } from "../parts/heads";
import { type LegOptions, leg } from "../parts/limbs";
import { tail } from "../parts/tails";
import { trunk } from "../parts/trunk";
import { wings } from "../parts/wings";
import { Ink } from "../render/model";
import type { Vec } from "../render/space";

/** The right foreleg is given; the others mirror it, and step with the one across. */
function fourLegs(making: Making, hip: Vec, foot: Vec, r: number, options?: LegOptions): void {
  for (const side of BOTH) {
    for (const end of BOTH) {
      // Mirrors only across and lengthwise; heights stay. So hip and foot must be given with
      // positive `x` and `y`.
      const at = ([x, y, z]: Vec): Vec => [side * x, end * y, z];
      // Side and end are equal for the right foreleg and left hind leg, which get 1; the other
      // diagonal gets 0. That makes a trot.
      leg(making, at(hip), at(foot), r, side === end ? 1 : 0, options);
    }
  }
}

/**
 * The height of the middle, `z`, comes from the legs plus 0.7 of the body's `high`, so the belly
 * hangs below the top of the legs. With the first aged numbers and factors of 1, `z` is 4.3 and
 * the head lies at 8.2.
 */
export function quad(making: Making): void {
  const { model: m, look } = making;
  const legs = aged(making, 2.2, 3.1, 4.2) * look.legs;
  const wide = aged(making, 3.3, 3.9, 4.6) * look.girth;
  const long = aged(making, 3.7, 5, 6.2) * look.length;
  const high = aged(making, 3, 3.5, 4.1) * look.girth;
  const z = legs + high * 0.7;
  const r = aged(making, 5.5, 5.7, 5.9) * look.headSize;
  fourLegs(
    making,
    [wide * 0.6, long * 0.56, z - high * 0.3],
    [wide * 0.74, long * 0.62, 0],
    aged(making, 1.4, 1.5, 1.65),
  );
  tail(making, [0, -long * 0.85, z + high * 0.3], aged(making, 0.8, 1, 1.2));
  const forward = aged(making, 2.4, 3.9, 5.3) * look.length;
  const up = z + aged(making, 3.9, 5, 6.2) * look.neck;
  // At stage 0 no neck is drawn: the head's radius of 5.5 exceeds its height of 3.9 above the
  // middle, so the two overlap. Later the tube ends 0.3 * `r` below the head's centre, hidden
  // inside it.
  trunk(making, [0, -long * 0.1, z], [wide, long, high], {
    more: () => {
      if (!look.stage) return;
      m.tube(look.traits.neck === "bib" ? Ink.pale : Ink.main, [
        [0, long * 0.42, z + 0.4, wide * 0.78],
        [0, forward - 0.6, up - r * 0.3, wide * 0.5],
      ]);
    },
  });
  // Needs no test for the trait, since `wings` draws nothing without one.
  wings(making, [0, 0.5, z + high * 0.8], aged(making, 0.7, 0.95, 1.3), { apart: wide * 0.6, raised: 24 });
  head(making, [0, forward, up], r);
}

export function heavy(making: Making): void {
  const { model: m, look } = making;
  const legs = aged(making, 1.9, 2.4, 3) * look.legs;
  const wide = aged(making, 4.4, 5.5, 6.6) * look.girth;
  const long = aged(making, 4.5, 5.8, 7) * look.length;
  const high = aged(making, 4, 4.9, 5.9) * look.girth;
  const z = legs + high * 0.8;
  const r = aged(making, 5.1, 5.3, 5.5) * look.headSize;
  fourLegs(
    making,
    [wide * 0.6, long * 0.5, z - high * 0.4],
    [wide * 0.68, long * 0.56, 0],
    aged(making, 1.7, 2.1, 2.5),
    { reach: 1.3, claws: look.traits.hands === "claws" },
  );
  tail(making, [0, -long * 0.9, z], aged(making, 0.7, 0.85, 1.05));
  // The second ball makes the shoulders: its top lies at 1.11 of `high`, a hump above the back,
  // while its front stays just behind the body's own.
  trunk(making, [0, -long * 0.1, z], [wide, long, high], {
    more: () => void m.ball(Ink.main, [0, long * 0.32, z + high * 0.25], [wide * 0.86, long * 0.55, high * 0.86]),
  });
  wings(making, [0, 0, z + high * 0.8], aged(making, 0.7, 0.9, 1.2));
  // The head's height above the middle shrinks with age, from 2.2 to 1.9, while the body grows:
  // old ones carry it low between the shoulders.
  head(making, [0, long * 0.9, z + aged(making, 2.2, 2, 1.9) * look.neck], r);
}

export function turtle(making: Making): void {
  const { model: m, look } = making;
  const wide = aged(making, 4.4, 5.4, 6.5) * look.girth;
  const z = aged(making, 1.4, 1.9, 2.5) + wide * 0.35;
  const r = aged(making, 5.2, 5.3, 5.4) * look.headSize;
  fourLegs(making, [wide * 0.6, wide * 0.5, z], [wide * 0.88, wide * 0.64, 0], aged(making, 1.5, 1.8, 2.1), {
    reach: 1.2,
    claws: look.traits.hands === "claws",
  });
  tail(making, [0, -wide * 0.95, z], aged(making, 0.6, 0.75, 0.9));
  m.part([0, 0, z], { snap: true, tilt: 6 });
  // The belly plate is wider than the shell, 1.06 against 0.98, and so shows as a pale rim below
  // it. It lies in a part of its own, before the shell's.
  m.ball(Ink.pale, [0, 0, z], [wide * 1.06, wide * 1.12, wide * 0.46]);
  trunk(making, [0, -0.2, z + wide * 0.22], [wide * 0.98, wide * 1.04, wide * 0.92], { ink: Ink.accent });
  // The neck factor pushes the head forwards as well as up.
  head(making, [0, wide * 1.05 * look.neck, z + r * 0.55 * look.neck], r);
}

/**
 * Keeps close to the ground: with `wide` 4 the middle lies at 3.88 and the body reaches down to
 * 0.6. The height comes from `wide` alone, so the look's leg factor changes nothing here.
 */
export function urchin(making: Making): void {
  const { look } = making;
  const wide = aged(making, 4, 4.9, 5.9) * look.girth;
  const z = wide * 0.72 + 1;
  const r = aged(making, 4.8, 4.9, 5) * look.headSize;
  fourLegs(making, [wide * 0.5, wide * 0.5, z - 1], [wide * 0.58, wide * 0.62, 0], 1.35, { reach: 1.1 });
  tail(making, [0, -wide * 0.9, z], 0.7);
  trunk(making, [0, -wide * 0.15, z], [wide * 0.92, wide, wide * 0.82]);
  head(making, [0, wide * 0.85, z + wide * 0.12], r);
}
