/** What a blow leaves in the air: a swirl round a spin, dust under a slam, streaks behind a swoop. */
import type { Trail } from "../pose";
import { type Bead, Ink, type Model } from "../render/model";

/** An arc on the level, thickest in its middle. */
function arc(from: number, to: number, wide: number, high: number): Bead[] {
  return Array.from({ length: 9 }, (_, i) => {
    const a = ((from + ((to - from) * i) / 8) * Math.PI) / 180;
    return [Math.cos(a) * wide, Math.sin(a) * wide, high, 0.35 + 0.75 * Math.sin((i / 8) * Math.PI)];
  });
}

/** `wide` is the body's half width, `high` its height; the model stands at rest and faces along y. */
export const TRAILS: Record<Trail, (model: Model, wide: number, high: number) => void> = {
  swirl(model, wide, high) {
    model.tube(Ink.core, arc(-50, 80, wide * 1.9, high * 0.45), { lit: 0.6, thin: true });
    model.tube(Ink.core, arc(130, 260, wide * 1.9, high * 0.45), { lit: 0.6, thin: true });
  },
  dust(model, wide) {
    for (const [x, y, size] of [
      [-1.6, 0.5, 1.3],
      [1.6, 0.5, 1.3],
      [0.4, 2.2, 1.2],
      [-0.6, -1.9, 1],
    ]) {
      model.ball(Ink.pale, [x * wide, y * wide, size], size, { lit: 0.3 });
    }
  },
  streaks(model, wide, high) {
    for (const [x, up] of [
      [-0.9, 0.7],
      [0, 1],
      [0.9, 0.45],
    ]) {
      model.tube(
        Ink.core,
        [
          [x * wide, -wide * 2, high * up, 0.8],
          [x * wide, -wide * 4, high * up + 1, 0.35],
        ],
        { lit: 0.6, thin: true },
      );
    }
  },
};
