/** What the elements one cannot hold leave on the floor: sparks, runes, gusts, shadows. */
import { fillDisc, fillDot, fillOval, ink, smooth, strokeCircle, strokeLine, strokePath, tongue } from "../brush/brush";
import { hash } from "../brush/colours";
import type { StainArt } from "./stains";

type Ctx = CanvasRenderingContext2D;

const TURN = 2 * Math.PI;

/**
 * The outer stop keeps the colour and drops only its alpha to 0, so the halo thins out without a
 * visible edge. The guard comes first because createRadialGradient throws on a negative radius,
 * and a zero one has nothing to fill.
 */
function fillHalo(ctx: Ctx, r: number, color: string, alpha: number): void {
  if (r <= 0) return;
  const gradient = ctx.createRadialGradient(0, 0, 0, 0, 0, r);
  gradient.addColorStop(0, ink(color, alpha));
  gradient.addColorStop(1, ink(color, 0));
  ctx.fillStyle = gradient;
  ctx.beginPath();
  ctx.arc(0, 0, r, 0, TURN);
  ctx.fill();
}

/**
 * The first lineTo on an empty path acts as a moveTo, so all three corners can share one loop.
 */
function strokeTriangle(ctx: Ctx, r: number, turn: number, color: string, alpha: number, width: number): void {
  ctx.beginPath();
  for (let i = 0; i < 3; i++) ctx.lineTo(r * Math.cos(turn + (TURN * i) / 3), r * Math.sin(turn + (TURN * i) / 3));
  ctx.closePath();
  strokePath(ctx, color, alpha, width);
}

function fillHeart(ctx: Ctx, x: number, y: number, color: string, alpha: number): void {
  fillDot(ctx, x - 1.5, y - 1, 2, color, alpha);
  fillDot(ctx, x + 1.5, y - 1, 2, color, alpha);
  fillDot(ctx, x, y + 1, 2, color, alpha);
}

/**
 * Everything is drawn around the origin, with negative y upwards. paintStain squashes the canvas
 * for flat but not for upright, so a circle drawn in flat shows as an oval, while upright has to
 * flatten its own orbits. The satisfies clause checks each entry yet keeps the exact keys, so
 * stains.ts can pick them out by name.
 */
export const STAINS_OF_SPIRIT = {
  electric: {
    flat(ctx, { scale, p, age, rnd }) {
      strokeCircle(ctx, 0, 0, 9 * scale, "#463c0c", 0.3 * (1 - p), 2);
      // One flash lasts three steps: ages 0 to 2 give 0, ages 3 to 5 give 1. The bolts therefore
      // hold still briefly instead of jumping at every step.
      const flash = Math.floor(age / 3);
      for (let j = 0; j < 3; j++) {
        // Each bolt of each flash has its own first number: flash 2 takes 6, 7 and 8, flash 3
        // takes 9, 10 and 11. The rnd part sets marks of the same age apart.
        const angle = TURN * hash(3 * flash + j, 50 * rnd(0));
        const length = (14 + 10 * hash(flash + j, 7)) * scale;
        const bolt = [0, 0];
        for (let i = 1; i <= 4; i++) {
          // Point i lies i quarters of the way along the bolt, then is pushed aside. Swapping the
          // two arguments of hash on the next line gives y a different push from x.
          bolt.push((length * Math.cos(angle) * i) / 4 + 7 * (hash(flash + j, i) - 0.5));
          bolt.push((length * Math.sin(angle) * i) / 4 + 7 * (hash(i, flash + j) - 0.5));
        }
        // The wide, dim stroke must come first, so that the thin bright one lies on top as its
        // core.
        strokeLine(ctx, bolt, "#ffe44d", 0.45, 3);
        strokeLine(ctx, bolt, "#fffbd0", 1, 1.1);
      }
    },
  },

  psychic: {
    flat(ctx, { scale, age }) {
      const r = 14 * scale * smooth(age, 0, 8);
      const turn = 0.05 * age;
      fillHalo(ctx, 1.2 * r, "#ffaaeb", 0.35);
      strokeCircle(ctx, 0, 0, r, "#ffaaee", 0.85, 1.5);
      strokeTriangle(ctx, 0.9 * r, turn, "#ffaaee", 0.85, 1.5);
      // The second triangle starts 60 degrees from the first, which makes a six-pointed star, and
      // turns the other way. The two coincide when turn is a sixth of pi, near age 10, and form
      // the star again near age 21.
      strokeTriangle(ctx, 0.9 * r, Math.PI / 3 - turn, "#ffaaee", 0.85, 1.5);
      for (let j = 0; j < 6; j++) {
        const angle = (TURN * j) / 6 - turn;
        fillDot(ctx, r * Math.cos(angle), r * Math.sin(angle), 2, "#ffe6f8");
      }
    },
  },

  ghost: {
    flat(ctx, { scale, p }) {
      fillDisc(ctx, 0, 0, 13 * scale, "#321e5f", 0.28 * (1 - p));
      // No new path is begun here: this strokes the outline that fillDisc has just left, so
      // nothing may start another path in between.
      strokePath(ctx, "#9678ff", 0.3);
    },
    upright(ctx, { scale, p, age }) {
      const alpha = 0.9 - 0.9 * smooth(p, 0.5, 1);
      for (let j = 0; j < 3; j++) {
        const angle = 0.06 * age + (TURN * j) / 3;
        // The flames start 3 apart and stop at the same height: the first gets there at age 100,
        // the last at about 73.
        const rise = Math.min(22, 0.22 * age + 3 * j) * scale;
        const [x, y] = [8 * scale * Math.cos(angle), 3 * Math.sin(angle) - rise];
        const lean = 1.4 * Math.sin(age / 4 + j);
        tongue(ctx, x, y, 8 * scale, 2.6 * scale, lean, ink("#8e6cff", alpha), ink("#e4dcff", alpha));
      }
    },
  },

  dark: {
    flat(ctx, { scale, p, age, rnd }) {
      // It spreads from 6 to 17 in its first 18 steps, and over the last 40% of its life shrinks
      // to 55% of that, about 9.4 at scale 1.
      const r = (6 + 11 * smooth(age, 0, 18)) * scale * (1 - 0.45 * smooth(p, 0.6, 1));
      fillDisc(ctx, 0, 0, r, "#080310", 0.6 * (1 - 0.4 * p));
      ctx.beginPath();
      for (let j = 0; j < 6; j++) {
        const angle = (TURN * j) / 6 + rnd(0);
        const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
        const sway = 3 * Math.sin(age / 7 + 1.7 * j);
        ctx.moveTo(0.6 * r * cos, 0.6 * r * sin);
        // The control point is shifted at right angles to the arm, by up to 3 either way. Both
        // ends stay on their ray, so only the middle of the arm sways.
        ctx.quadraticCurveTo(1.1 * r * cos - sway * sin, 1.1 * r * sin + sway * cos, 1.5 * r * cos, 1.5 * r * sin);
      }
      strokePath(ctx, "#280e40", 0.7, 2);
      fillDisc(ctx, 0, 0, 0.35 * r, "#965adc", 0.18);
    },
  },

  fighting: {
    flat(ctx, { scale, p, age, rnd }) {
      for (const [delay, width, alpha] of [
        [0, 2.6, 0.75],
        [5, 1.4, 0.5],
      ]) {
        // Each ring runs for 30 steps, the second 5 steps late. At age 20 q is 2/3 and 1/2, so at
        // scale 1 the radii are 20 and 16, and both alphas have come down to 0.25.
        const q = (age - delay) / 30;
        if (q > 0 && q < 1) strokeCircle(ctx, 0, 0, (4 + 24 * q) * scale, "#ffe8d6", (1 - q) * alpha, width);
      }
      ctx.beginPath();
      for (let j = 0; j < 5; j++) {
        const angle = (TURN * j) / 5 + rnd(0);
        const reach = (8 + 6 * rnd(j)) * scale;
        ctx.moveTo(3 * Math.cos(angle), 3 * Math.sin(angle));
        ctx.lineTo(reach * Math.cos(angle), reach * Math.sin(angle));
      }
      strokePath(ctx, "#281812", 0.6 * (1 - p), 1.5);
    },
  },

  flying: {
    flat(ctx, { scale, p, age }) {
      for (const half of [0, Math.PI]) {
        ctx.beginPath();
        for (let i = 0; i < 15; i++) {
          const angle = 0.14 * age + half + 0.38 * i;
          // The radius goes from 2 to 15.3 over the 15 points while the angle sweeps 5.32 radians,
          // so each arm winds through about 305 degrees.
          const r = (2 + 0.95 * i) * scale;
          ctx.lineTo(r * Math.cos(angle), r * Math.sin(angle));
        }
        strokePath(ctx, "#f0f8ff", 0.55 * (1 - p), 1.5);
      }
    },
    upright(ctx, { scale, age, rnd }) {
      // This clock counts steps and not the share of life: from age 70 on q stays at 1, and the
      // ovals have no alpha left.
      const q = Math.min(1, age / 70);
      for (let j = 0; j < 2; j++) {
        const angle = TURN * rnd(j) + 1.2 * q;
        const away = (4 + 20 * q) * scale;
        const [x, y] = [away * Math.cos(angle), 0.55 * away * Math.sin(angle) - 8 * q * scale];
        fillOval(ctx, x, y, 3.4 * scale, 1.1 * scale, "#ffffff", 0.9 * (1 - q), 0.1 * age + j);
      }
    },
  },

  dragon: {
    flat(ctx, { scale, p, age }) {
      fillDisc(ctx, 0, 0, 14 * scale, "#240a38", 0.4 * (1 - 0.5 * p));
      for (let j = 0; j < 6; j++) {
        const angle = (TURN * j) / 6 + 0.012 * age;
        const [x, y] = [10 * scale * Math.cos(angle), 10 * scale * Math.sin(angle)];
        ctx.beginPath();
        // The arc spans 1.6 pi, or 288 degrees. Both its ends depend on angle, so the gap turns
        // along with the ring of scales.
        ctx.arc(x, y, 3.4 * scale, angle + 0.6 * Math.PI, angle + 2.2 * Math.PI);
        strokePath(ctx, "#ff60d0", 0.7 * (1 - p), 1.2);
      }
    },
    upright(ctx, { scale, p, age, rnd }) {
      // The flames burn in full for the first quarter of the mark's life and are out by 55% of it.
      // The loop below stops a little earlier, before they get too low to draw.
      const burning = 1 - smooth(p, 0.25, 0.55);
      for (let j = 0; burning > 0.02 && j < 3; j++) {
        const height = (8 + 5 * Math.sin(age / 3 + 2 * j)) * scale * burning;
        const half = 2.8 * scale * (0.6 + 0.4 * burning);
        const [x, y] = [16 * (rnd(j) - 0.5) * scale, 5 * (rnd(j + 4) - 0.5) * scale];
        tongue(ctx, x, y, height, half, 1.4 * Math.sin(age / 5 + j), "#9a6cff", "#ff7ae0");
      }
      for (let j = 0; j < 4; j++) {
        // A mote climbs once in 62.5 steps and starts over. At age 0 the four are at 0, 0.34, 0.68
        // and 0.02. Its alpha reaches zero at the top, which hides the jump back down.
        const q = ((0.8 * age + 17 * j) % 50) / 50;
        fillDot(ctx, 22 * (rnd(j + 9) - 0.5) * scale, -18 * q * scale, 1.8, "#ff78dc", (1 - q) * (1 - p));
      }
    },
  },

  fairy: {
    flat: (ctx, { scale, p, age }) => fillHalo(ctx, 12 * scale * smooth(age, 0, 8), "#ffaadc", 0.35 * (1 - p)),
    upright(ctx, { scale, p, age }) {
      const r = 12 * scale * smooth(age, 0, 8);
      for (let j = 0; j < 4; j++) {
        // The negative half of the sine is cut off, so each star glints for about 16 steps and is
        // dark for as long. Its size and alpha both follow shine.
        const shine = Math.max(0, Math.sin(0.2 * age + 1.7 * j));
        const angle = (TURN * j) / 4 + 0.03 * age;
        const [x, y] = [0.7 * r * Math.cos(angle), 0.35 * r * Math.sin(angle)];
        ctx.fillStyle = ink("#fff0fa", (1 - p) * shine);
        ctx.fillRect(x - 0.75, y - 3 * shine, 1.5, 6 * shine);
        ctx.fillRect(x - 3 * shine, y - 0.75, 6 * shine, 1.5);
      }
      for (let j = 0; age < 60 && j < 2; j++) {
        // The second heart starts halfway up, so the two never rise side by side.
        const q = (age / 60 + 0.5 * j) % 1;
        fillHeart(ctx, (j ? 5 : -5) * scale, -18 * q * scale, "#ff78c8", 1 - q);
      }
    },
  },

  normal: {
    flat: (ctx, { scale, p, age }) => strokeCircle(ctx, 0, 0, (3 + 0.5 * age) * scale, "#f0e6d2", 0.45 * (1 - p), 1.5),
  },
} satisfies Record<string, StainArt>;
