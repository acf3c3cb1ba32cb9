/** What violence leaves on the floor: blood, bloody steps and soot. */
import { mix } from "../../core/colours";
import { fillDisc, fillDot, fillOval } from "../brush/brush";
import type { StainArt } from "./stains";

const TURN = 2 * Math.PI;

/** It darkens as it dries. */
const bloodTone = (p: number): string => mix("#960810", "#500810", p);

/** Blobs of soot: place, radius, strength. */
const SOOT = [
  [0, 0, 26, 0.5],
  [-9, 4, 17, 0.4],
  [10, -3, 15, 0.4],
  [3, 9, 12, 0.35],
];

/**
 * Each use of rnd in the blood below has its own range of indices: 0 to 19 for the pools, 20 to 48
 * for the splashes, 50 to 53 for the drops. An index used twice would tie one shape to another.
 */
export const TRACES = {
  blood: {
    flat(ctx, { scale, p, rnd }) {
      const tone = bloodTone(p);
      const alpha = 0.88 * (1 - 0.55 * p);
      for (let j = 0; j < 5; j++) {
        const [x, y] = [14 * (rnd(j) - 0.5) * scale, 10 * (rnd(j + 5) - 0.5) * scale];
        fillOval(ctx, x, y, (6 + 7 * rnd(j + 10)) * scale, (5 + 6 * rnd(j + 15)) * scale, tone, alpha);
      }
      for (let j = 0; j < 9; j++) {
        const angle = TURN * rnd(j + 20);
        const away = (14 + 15 * rnd(j + 30)) * scale;
        const r = (1.2 + 2.4 * rnd(j + 40)) * scale;
        fillDisc(ctx, away * Math.cos(angle), away * Math.sin(angle), r, tone, alpha);
      }
      fillOval(ctx, -4 * scale, -3 * scale, 3.5 * scale, 2 * scale, "#ff6e6e", 0.35 * (1 - p));
    },
    upright(ctx, { scale, age, rnd }) {
      // The drops land at age 26. Halfway, at age 13 and scale 1, they hang 10 above the origin at
      // half alpha.
      const falling = 1 - age / 26;
      for (let j = 0; falling > 0 && j < 4; j++) {
        const [x, y] = [22 * (rnd(j + 50) - 0.5) * scale, -16 * scale * falling - 2];
        fillOval(ctx, x, y, 1, 1.5, "#b40e16", falling);
      }
    },
  },

  bloodstep: {
    upright(ctx, { scale, p, rnd, rot }) {
      const tone = bloodTone(p);
      const alpha = 0.85 * (1 - 0.7 * p);
      ctx.save();
      // This print is squashed here because paintStain does so only for flat. The squash must come
      // before the rotation in the code: the canvas then turns the print first and flattens it
      // afterwards, along the floor whatever its direction.
      ctx.scale(1, 0.6);
      // The print is drawn with its larger oval upwards, while a rot of 0 means right, hence the
      // quarter turn.
      ctx.rotate(rot + Math.PI / 2);
      fillOval(ctx, 0, -6 * scale, 8 * scale, 11 * scale, tone, alpha);
      fillOval(ctx, 0, 11 * scale, 5.5 * scale, 5 * scale, tone, alpha);
      for (let j = 0; j < 3; j++) {
        const [x, y] = [20 * (rnd(j) - 0.5) * scale, 26 * (rnd(j + 3) - 0.5) * scale];
        fillDisc(ctx, x, y, 1.6 * scale, tone, alpha);
      }
      ctx.restore();
    },
  },

  scorch: {
    flat(ctx, { scale, p }) {
      for (const [x, y, r, alpha] of SOOT) {
        fillOval(ctx, x * scale, y * scale, r * scale, 0.9 * r * scale, "#0e0907", alpha * (1 - 0.75 * p));
      }
    },
    upright(ctx, { scale, p, age, rnd }) {
      for (let j = 0; p < 0.45 && j < 6; j++) {
        const glow = 0.5 + 0.5 * Math.sin(age / 5 + 2.3 * j);
        const [x, y] = [40 * (rnd(j) - 0.5) * scale, 16 * (rnd(j + 9) - 0.5) * scale];
        // The last factor reaches zero at 45% of the life, just where the loop stops, so the
        // embers don't vanish abruptly.
        fillDot(ctx, x, y, 2, mix("#ff6428", "#ffaa28", glow), 0.9 * glow * (1 - p / 0.45));
      }
    },
  },
} satisfies Record<string, StainArt>;
