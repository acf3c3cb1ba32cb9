/** Small things that several kits share: whiskers, beards, tusks, humps. Heads have radius r and look along y. */
import { BOTH, type Making } from "../look";
import { Ink } from "../render/model";

/** Ears that stand out to the sides, as on deer and cattle; a row's own ears take their place. */
export function sideEars({ model: m, look }: Making, r: number): void {
  if (look.traits.ears) return;
  for (const side of BOTH) {
    m.tube(Ink.main, [
      [side * r * 0.72, -r * 0.08, r * 0.42, r * 0.22],
      [side * r * 1.2, -r * 0.08, r * 0.6, r * 0.28],
      [side * r * 1.52, -r * 0.1, r * 0.56, 0.5],
    ]);
    m.ball(Ink.accent, [side * r * 1.18, r * 0.12, r * 0.58], [r * 0.24, r * 0.14, r * 0.14]);
  }
}

export function beard({ model: m }: Making, r: number, ink: Ink = Ink.pale): void {
  m.tube(ink, [
    [0, r * 0.75, -r * 0.72, r * 0.28],
    [0, r * 0.82, -r * 1.3, 0.5],
  ]);
}

export function tusks({ model: m }: Making, r: number, long = 1): void {
  for (const side of BOTH) {
    m.tube(Ink.horn, [
      [side * r * 0.5, r * 0.6, -r * 0.55, r * 0.17],
      [side * r * 0.78, r * (0.7 + 0.45 * long), -r * 0.62, r * 0.15],
      [side * r * 0.76, r * (0.8 + 0.75 * long), -r * 0.15, 0.45],
    ]);
  }
}

/** Two long soft hairs that swing beside the muzzle. */
export function whiskers({ model: m, pose }: Making, r: number, ink: Ink = Ink.accent): void {
  const sway = Math.sin(pose.drift) * r * 0.12;
  for (const side of BOTH) {
    m.tube(
      ink,
      [
        [side * r * 0.5, r * 0.8, -r * 0.45, 0.55],
        [side * r * 1.25, r * 0.9, -r * 0.5 + sway, 0.55],
        [side * r * 1.6, r * 0.7, -r * 0.95 + sway, 0.5],
      ],
      { thin: true },
    );
  }
}

/** Tufts of hair from ear to chin. */
export function whiskerCheeks({ model: m }: Making, r: number, ink: Ink = Ink.pale): void {
  for (const side of BOTH) {
    for (const [low, out] of [
      [0.2, 1.34],
      [0.6, 1.24],
    ]) {
      m.tube(ink, [
        [side * r * 0.7, 0, -r * low, r * 0.3],
        [side * r * out, -r * 0.1, -r * (low + 0.22), 0.4],
      ]);
    }
  }
}
