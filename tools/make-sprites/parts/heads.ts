/** Builds a head: the skull with its muzzle or beak, then what it carries. Eyes and mouths are stamped on later. */
import { BOTH, edgeTurn, type Making } from "../look";
import { Ink } from "../render/model";
import type { Vec } from "../render/space";
import { back } from "./backs";
import { coatPattern, facePattern } from "./coats";
import { crest } from "./crests";
import { ears } from "./ears";
import { HEADS, type HeadShape } from "./head-shapes";
import { horns } from "./horns";
import { neckwear } from "./necks";

interface HeadOptions {
  /** Degrees that the camera sees it lower than the body. */
  tilt?: number;
  /** The head is the whole body: it doesn't nod apart from it, and wears its coat. */
  whole?: boolean;
  /** Rows that its eyes sit higher: without skin below them, they look like gaps in the outline. */
  raised?: number;
}

/** Answers the head's group. */
export function head(
  making: Making,
  place: Vec,
  radius: number,
  { tilt = 16, whole = false, raised = 0 }: HeadOptions = {},
): number {
  const { model: m, look, pose } = making;
  const shape: HeadShape = HEADS[look.recipe.head];
  const [x, y, z]: Vec = whole ? place : [place[0], place[1] + pose.headForward, place[2] + pose.headUp];
  const group = m.part([x, y, z], { snap: true, tilt });
  m.within(() => {
    m.move(x, y, z).pitch(pose.nod).roll(pose.tilt);
    const [wide, long, high] = shape.skull;
    const radii: Vec = [radius * wide, radius * long, radius * high];
    const pattern = facePattern(look) ?? (whole && look.traits.coat ? coatPattern(look, "level") : undefined);
    if (shape.cut) m.solid(Ink.main, shape.cut, [0, 0, 0], radii, { pattern });
    else if (!shape.bare) m.ball(Ink.main, [0, 0, 0], radii, { pattern });
    if (shape.cheeks) cheeks(making, radius, shape.cheeks);
    if (shape.muzzle) muzzle(making, radius, shape);
    shape.build?.(making, radius);
    const size = m.size;
    m.face = {
      group,
      centre: m.at([0, 0, 0]),
      forward: m.direction([0, 1, 0]),
      half: (shape.face ?? wide) * radius * size,
      rise: radius * high * size,
      eyes: (shape.eyes ?? 0) * radius * size - raised,
      mouth: shape.mouth === undefined ? null : shape.mouth * radius * size,
      muzzle: shape.beak ? "beak" : shape.muzzle ? "snout" : "none",
      nose: nosePoint(making, radius, shape),
      neck: radius * size * 0.6,
    };
    crest(making, radius);
    look.recipe.onHead?.(making, radius);
    m.within(() => {
      // Turned back a little, ears and horns stay two from the side.
      m.turn(edgeTurn(making));
      horns(making, radius);
      m.part([0, 0, 0], { follow: group, apart: true });
      ears(making, radius);
      look.recipe.ears?.(making, radius);
    });
    neckwear(making, radius, group);
    if (!whole) return;
    m.part([0, 0, 0], { follow: group });
    look.recipe.onBody?.(making, radii);
    back(making, radii);
  });
  return group;
}

function muzzle({ model: m, pose }: Making, r: number, { muzzle }: HeadShape): void {
  if (!muzzle) return;
  const { out, wide, high, low, ink = Ink.pale } = muzzle;
  const drop = pose.mouth * r * 0.08;
  m.ball(ink, [0, r * out * 0.86, -r * low - drop], [r * wide, r * out * 0.45, r * high]);
}

function nosePoint({ model: m }: Making, r: number, { muzzle }: HeadShape): Vec | null {
  if (!muzzle?.nose) return null;
  return m.at([0, r * muzzle.out * 1.28, -r * (muzzle.low - muzzle.high * 0.6)]);
}

/** Tufts that widen the face below. */
function cheeks({ model: m, look }: Making, r: number, wide: number): void {
  const ink = look.traits.face === "mask" ? Ink.pale : Ink.main;
  for (const side of BOTH) {
    m.tube(ink, [
      [side * r * 0.6, r * 0.1, -r * 0.35, r * 0.42],
      [side * r * (0.9 + 0.28 * wide), 0, -r * 0.55, 0.4],
    ]);
  }
}
