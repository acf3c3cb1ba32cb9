/** What happens to anybody, whatever the element: blasts, dust, a hurt player, an evolution. */
import { extend, G } from "../../namespace";
import { anyAngle, around, between } from "../brush/random";
import type { FX, FxRoom } from "../fx";
import type { SparkOptions } from "./particles";

export interface BurstOptions extends SparkOptions {
  /** Without a direction, sparks fly everywhere. */
  dir?: number;
  /** To either side of the direction, in radians. */
  spread?: number;
  speed?: number;
  life?: number;
  size?: number;
  force?: boolean;
}

export interface FxBursts {
  burst(room: FxRoom, x: number, y: number, n: number, colors: string | readonly string[], opts?: BurstOptions): void;
  /** A `light` one leaves neither soot nor debris. */
  explosion(room: FxRoom, x: number, y: number, r: number, opts?: { color?: string; light?: boolean }): void;
  dust(room: FxRoom, x: number, y: number, color?: string): void;
  playerHurt(room: FxRoom, x: number, y: number, r: number): void;
  evolve(room: FxRoom, entity: { x: number; y: number }, color: string): void;
  poof(room: FxRoom, x: number, y: number, color: string, n?: number): void;
}

declare module "../fx" {
  interface FX extends FxBursts {}
}

const NO_OPTIONS: BurstOptions = {};
/**
 * A radius of exactly 50 still counts as small.
 */
const BIG_BLAST = 50;

/** What a small and a big blast are made of. */
const BLASTS = {
  small: { flash: 9, ring: 14, width: 5, tinted: 18, streaks: 8, speed: 5, size: 2.6, embers: 5, debris: 4, smoke: 4 },
  big: { flash: 14, ring: 22, width: 8, tinted: 30, streaks: 18, speed: 8, size: 4, embers: 10, debris: 8, smoke: 7 },
};

/** What flies out of them. */
const STREAKS: BurstOptions = { life: 26, grav: 0.18, drag: 0.96, shape: "streak", force: true };
const EMBERS: BurstOptions = { speed: 6, size: 2.2, life: 40, grav: 0.14, drag: 0.97, glow: 2, force: true };
const DEBRIS: BurstOptions = { speed: 5, size: 3, life: 42, grav: 0.3, drag: 0.98, shape: "square", spin: 0.3 };

/**
 * Every puff drifts outwards from the middle with a constant lift of 0.8. Each lasts 5 steps
 * longer than the one before, from 45 on, so the cloud thins out bit by bit instead of vanishing
 * at once.
 */
function blastSmoke(room: FxRoom, x: number, y: number, r: number, count: number): void {
  for (let i = 0; i < count; i++) {
    const angle = anyAngle();
    const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
    const away = between(0, 0.4 * r);
    const tone = i % 2 ? "#3c3440" : "#6a6270";
    const [vx, vy] = [1.2 * cos, 1.2 * sin - 0.8];
    const puff = new G.FX.Smoke(x + cos * away, y + sin * away, vx, vy, 0.25 * r, 0.9 * r, 45 + 5 * i, tone, 0.55);
    G.FX.push(room, puff, true);
  }
}

export function setupFxBursts(): void {
  extend<FX, FxBursts>(G.FX, {
    burst(room, x, y, n, colors, opts = NO_OPTIONS) {
      const { FX } = G;
      // Only the options that burst itself needs are taken out here. The whole object also goes to
      // each Spark, which is how gravity, drag and shape get there.
      const { dir, spread = 0.6, speed = 4, life = 24, size = 3, force } = opts;
      for (let i = 0; i < n; i++) {
        // The test is for undefined and not for a falsy value, since a dir of 0 is a real
        // direction: to the right.
        const angle = dir === undefined ? anyAngle() : dir + around(spread);
        const pace = between(0.4, 1) * speed;
        // Colours are dealt out in turn, not at random: 8 streaks in 3 colours make 3, 3 and 2. An
        // array must hold at least one colour.
        const color = typeof colors === "string" ? colors : colors[i % colors.length];
        const spark = new FX.Spark(
          x,
          y,
          Math.cos(angle) * pace,
          Math.sin(angle) * pace,
          color,
          life * between(0.6, 1.2),
          size * between(0.6, 1.3),
          opts,
        );
        FX.push(room, spark, force);
      }
    },

    explosion(room, x, y, r, { color = "#ffb040", light = false } = {}) {
      const { FX } = G;
      const blast = r > BIG_BLAST ? BLASTS.big : BLASTS.small;
      // The soot grows with the blast, but a radius below 38.5 gets the minimum of 0.7. A radius
      // of 110 gives 2.
      if (!light) FX.ground(room, "scorch", x, y + 4, { size: Math.max(0.7, r / 55), force: true });
      FX.push(room, new FX.Flash(x, y, 1.3 * r, blast.flash, "#fff2c0", { core: "#fff", alpha: 1 }), true);
      FX.push(room, new FX.Ring(x, y, 0.2 * r, 1.6 * r, blast.ring, "#fff", blast.width), true);
      FX.push(room, new FX.Ring(x, y, 0.1 * r, 1.2 * r, blast.tinted, color, 3, { alpha: 0.7 }), true);
      const { speed, size } = blast;
      FX.burst(room, x, y, blast.streaks, ["#ffd060", "#ff8030", color], { ...STREAKS, speed, size });
      FX.burst(room, x, y, blast.embers, "#ffe9a0", EMBERS);
      // A light blast has its flash, rings, streaks and embers by now; only what follows is
      // skipped.
      if (light) return;
      // The floor is worked out for each blast, as it lies 0.6 of the radius below its centre.
      // That is why it can't be part of the constant.
      const debris = { ...DEBRIS, floor: y + 0.6 * r, force: true };
      FX.burst(room, x, y, blast.debris, ["#3a3038", "#5a5058"], debris);
      blastSmoke(room, x, y, r, blast.smoke); // last: a nearly full room goes without smoke, not without sparks
    },

    dust(room, x, y, color = "#c8c0b0") {
      const { FX } = G;
      FX.push(room, new FX.Smoke(x + around(5), y, around(0.6), between(-0.5, -0.1), 3, 9, 18, color, 0.35));
    },

    // All of it is forced, unlike dust and poof, which leave that argument out when they push.
    playerHurt(room, x, y, r) {
      const { FX } = G;
      FX.push(room, new FX.Flash(x, y, 2.4 * r, 10, "#ff6060", { core: "#fff" }), true);
      FX.push(room, new FX.Ring(x, y, 0.6 * r, 3 * r, 16, "#ff8080", 4), true);
      const drops = { speed: 5, size: 2.6, life: 24, grav: 0.1, drag: 0.94, force: true };
      FX.burst(room, x, y, 10, ["#ff5050", "#ffb0b0", "#fff"], drops);
    },

    evolve(room, entity, color) {
      const { FX } = G;
      const { x, y } = entity;
      // The aura is handed the entity itself, while the flash, ring and stars get the coordinates
      // it has at this moment.
      FX.push(room, new FX.Aura(entity, 110, color), true);
      FX.push(room, new FX.Flash(x, y, 120, 30, "#fff", { alpha: 0.8 }), true);
      FX.push(room, new FX.Ring(x, y + 8, 10, 160, 40, "#fff", 6, { squash: 0.6 }), true);
      // The gravity is negative, opposite to that of debris, so the stars are drawn upwards. The
      // const assertion keeps "star" a literal type, which a plain string would lose.
      const stars = { speed: 5, size: 3.5, life: 50, shape: "star", spin: 0.15, drag: 0.95, grav: -0.03 } as const;
      FX.burst(room, x, y, 24, ["#fff", color, FX.light(color, 0.6)], { ...stars, force: true });
    },

    poof(room, x, y, color, n = 6) {
      const { FX } = G;
      FX.push(room, new FX.Ring(x, y, 4, 30, 14, FX.light(color, 0.4), 3));
      for (let i = 0; i < n; i++) {
        // The puffs stand at equal angles, 60 degrees apart for 6, and each moves the way it is
        // offset, so they open as a ring. With n at 0 the loop never runs and nothing is divided
        // by zero.
        const [cos, sin] = [Math.cos((2 * Math.PI * i) / n), Math.sin((2 * Math.PI * i) / n)];
        const tone = FX.light(color, 0.5);
        FX.push(room, new FX.Smoke(x + 6 * cos, y + 6 * sin, 1.3 * cos, 1.3 * sin, 5, 14, 24, tone));
      }
    },
  });
}
