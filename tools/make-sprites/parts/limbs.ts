/** Legs, arms and what the hands are. */
import type { TRAITS } from "../../../src/data/creatures/kits";
import { BOTH, type Making } from "../look";
import { Ink } from "../render/model";
import type { Vec } from "../render/space";

/** How far a foot has swung forward (−1 to 1) and lifted (0 to 1). */
export function step(stride: number | null, half: number): [swing: number, lift: number] {
  if (stride === null) return [0, 0];
  const phase = stride + half * Math.PI;
  return [Math.sin(phase), Math.max(0, Math.cos(phase))];
}

export interface LegOptions {
  /** How far the foot swings. */
  reach?: number;
  ink?: Ink;
  foot?: Ink;
  /** Against the leg's own thickness. */
  thigh?: number;
  /** How far the knee stands forward. */
  knee?: number;
  claws?: boolean;
}

const onSide = ([x, y, z]: Vec, side: number): Vec => [side * x, y, z];

/** Two legs that step in turn. The right one is given, the left one is its mirror image. */
export function twoLegs(making: Making, hip: Vec, foot: Vec, r: number, options?: LegOptions): void {
  for (const side of BOTH) leg(making, onSide(hip, side), onSide(foot, side), r, side > 0 ? 0 : 1, options);
}

/** `half` is 0 or 1: which half of the step the leg begins with. */
export function leg(
  { model: m, look, pose }: Making,
  hip: Vec,
  foot: Vec,
  r: number,
  half: number,
  o: LegOptions = {},
): void {
  const [swing, lift] = step(pose.stride, half);
  const [x, y, z]: Vec = [foot[0], foot[1] + swing * (o.reach ?? 1.7), foot[2] + lift * 1.1];
  const ink = o.ink ?? (look.traits.coat === "socks" || look.recipe.darkLegs ? Ink.dark : Ink.main);
  m.part();
  m.tube(ink, [
    [...hip, r * (o.thigh ?? 1)],
    [(hip[0] + x) / 2, (hip[1] + y) / 2 + (o.knee ?? 0), (hip[2] + z + r) / 2, r * 0.95],
    [x, y, z + r * 0.8, r * 0.92],
  ]);
  m.ball(o.foot ?? ink, [x, y + r * 0.35, z + r * 0.72], [r * 1.08, r * 1.3, r * 0.8]);
  if (o.claws) for (const side of BOTH) m.ball(Ink.horn, [x + side * r * 0.5, y + r * 1.5, z + r * 0.45], r * 0.42);
}

type Hand = (making: Making, at: Vec, r: number, side: -1 | 1) => void;

const HANDS: Record<keyof typeof TRAITS.hands, Hand> = {
  claws({ model: m }, [x, y, z], r) {
    m.ball(Ink.main, [x, y, z], r * 1.2);
    for (const finger of [-0.7, 0.7])
      m.tube(Ink.horn, [
        [x + finger * r, y + r * 0.6, z - r * 0.3, r * 0.5],
        [x + finger * r * 1.1, y + r * 1.9, z - r * 1.3, 0.35],
      ]);
  },
  fists({ model: m }, [x, y, z], r) {
    m.ball(Ink.accent, [x, y, z], r * 1.3 + 0.8);
  },
  blades({ model: m }, [x, y, z], r, side) {
    m.tube(Ink.horn, [
      [x, y, z + r, r * 0.8],
      [x + side * r * 0.8, y + r * 2.2, z + r * 0.6, r * 0.9],
      [x + side * r * 0.2, y + r * 4, z - r * 2, 0.4],
    ]);
  },
  pincers({ model: m }, [x, y, z], r) {
    m.ball(Ink.accent, [x, y, z], [r * 1.7, r * 1.5, r * 1.6]);
    for (const jaw of BOTH)
      m.tube(Ink.accent, [
        [x + jaw * r, y + r * 0.3, z + r, r * 0.85],
        [x + jaw * r * 0.7, y + r * 0.6, z + r * 3, 0.45],
      ]);
  },
  gloves({ model: m }, [x, y, z], r) {
    m.ball(Ink.pale, [x, y, z], r * 1.55);
  },
  drums({ model: m }, [x, y, z], r) {
    m.ball(Ink.cloth, [x, y, z], [r * 1.9, r * 1.9, r * 1.6], {
      pattern: (_x, _y, up) => (Math.abs(up) > 0.62 ? Ink.pale : undefined),
    });
  },
  fans({ model: m }, [x, y, z], r, side) {
    for (let fold = -1; fold <= 2; fold++)
      m.tube(fold % 2 ? Ink.accent : Ink.cloth, [
        [x, y, z, r * 0.5],
        [x + side * r * (2.6 - Math.abs(fold - 0.5)), y + r * 0.3, z + fold * r * 1.5, r * 0.85],
      ]);
  },
};

/** The camera sees arms lower than the rest, or the nearer one would hang below the body like a leg. */
export const ARM_TILT = 20;

interface ArmOptions {
  ink?: Ink;
  hand?: Ink;
  /** Of the hand, against the arm's thickness. */
  fist?: number;
}

/** Two arms that swing against the legs. The right one is given, the left one is its mirror image. */
export function twoArms(making: Making, shoulder: Vec, hand: Vec, r: number, options?: ArmOptions): void {
  for (const side of BOTH) arm(making, onSide(shoulder, side), onSide(hand, side), r, side > 0 ? 1 : 0, options);
}

export function arm(making: Making, shoulder: Vec, hand: Vec, r: number, half: number, o: ArmOptions = {}): void {
  const { model: m, look, pose } = making;
  const [swing] = step(pose.stride, half);
  const reach = pose.arms;
  const end: Vec = [hand[0], hand[1] + swing * 1.4 + Math.abs(reach) * 2.6, hand[2] + reach * 3.5];
  const side = shoulder[0] < 0 ? -1 : 1;
  m.part([0, shoulder[1], shoulder[2]], { tilt: ARM_TILT });
  m.tube(o.ink ?? Ink.main, [
    [...shoulder, r],
    [(shoulder[0] + end[0]) / 2 + side * 0.4, (shoulder[1] + end[1]) / 2, (shoulder[2] + end[2]) / 2, r * 0.92],
    [...end, r * 0.95],
  ]);
  const kind = look.traits.hands;
  if (kind) HANDS[kind](making, end, r, side);
  else m.ball(o.hand ?? o.ink ?? Ink.main, end, r * (o.fist ?? 1.15));
}
