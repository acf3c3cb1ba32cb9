/** The body itself: its coat, what grows on its back and what its kit adds. */
import type { Making } from "../look";
import { type CUTS, Ink } from "../render/model";
import type { Vec } from "../render/space";
import { back } from "./backs";
import { coatPattern, type Posture } from "./coats";

interface TrunkOptions {
  posture?: Posture;
  ink?: Ink;
  /** A cut solid in place of a ball. */
  cut?: keyof typeof CUTS;
  /** Nothing grows on it. */
  bare?: boolean;
  /** Shapes that belong to the body, drawn with it. */
  more?: () => void;
}

/** Answers the body's group; parts that follow it stay on the same whole pixels. */
export function trunk(
  making: Making,
  middle: Vec,
  radii: Vec,
  { posture = "level", ink = Ink.main, cut = making.look.recipe.cut, bare, more }: TrunkOptions = {},
): number {
  const { model: m, look } = making;
  const group = m.part(middle, { snap: true, tilt: 6 });
  const pattern = coatPattern(look, posture);
  if (cut) m.solid(ink, cut, middle, radii, { pattern });
  else m.ball(ink, middle, radii, { pattern });
  more?.();
  if (bare) return group;
  m.part([0, 0, 0], { follow: group });
  m.within(() => {
    m.move(...middle);
    look.recipe.onBody?.(making, radii);
  });
  m.part([0, 0, 0], { follow: group });
  m.within(() => {
    m.move(...middle);
    if (posture === "upright") m.move(0, -radii[1] * 0.5, radii[2] * 0.1).pitch(68);
    back(making, posture === "upright" ? [radii[0] * 0.8, radii[2], radii[1] * 0.6] : radii);
  });
  return group;
}
