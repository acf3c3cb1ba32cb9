/** What players' shots shed in flight, by their element: flames, bubbles, leaves. */
import type { ElementKey } from "../../data/creature";
import { extend, G } from "../../namespace";
import { around, between } from "../brush/random";
import type { Effect } from "../effect";
import type { FX, FxRoom } from "../fx";
import type { SparkOptions } from "../moments/particles";
import type { ShotLook } from "./shots";

export interface FxTrails {
  /** Once a step. Every page sheds for the shots it shows, so none of this is sent. */
  shotTrailEmit(room: FxRoom, shot: ShotLook): void;
}

declare module "../fx" {
  interface FX extends FxTrails {}
}

/**
 * A shot as the sheds read it: the speed is filled in, and t is its life in steps.
 */
interface Shot {
  x: number;
  y: number;
  vx: number;
  vy: number;
  r: number;
  t: number;
}

interface Shed {
  /** Steps from one piece to the next. */
  every: number;
  /**
   * Called just on steps that `every` divides, so a test on t inside sees those values alone.
   */
  piece(shot: Shot): Effect;
}

/** A spark within `spread` of the shot. */
function spark(
  { x, y }: Shot,
  spread: number,
  vx: number,
  vy: number,
  color: string,
  life: number,
  size: number,
  options?: SparkOptions,
): Effect {
  return new G.FX.Spark(x + around(spread), y + around(spread), vx, vy, color, life, size, options);
}

/**
 * `turned` is the upper limit of the random starting angle; left at 0, the sparkle starts upright.
 */
function sparkle(
  { x, y }: Shot,
  spread: number,
  size: number,
  life: number,
  color: string,
  turned = 0,
  vy = 0,
): Effect {
  return new G.FX.Sparkle(x + around(spread), y + around(spread), size, life, color, { rot: between(0, turned), vy });
}

/**
 * Steel, fairy and normal have no entry: their shots shed nothing unless they are critical.
 * Constructors are looked up on G.FX when a piece is made, so they need to be there by the first
 * shed and not when this table is built.
 */
const SHEDS: Partial<Record<ElementKey, Shed>> = {
  fire: {
    every: 2,
    piece(shot) {
      const { vx, vy, r, t } = shot;
      // t is even here, so the colours alternate: yellow at 0, 4 and 8, orange at 2, 6 and 10.
      const color = t % 4 ? "#ff8030" : "#ffd060";
      // The share of the shot's speed is taken away, so flames drift backwards from the flight.
      return spark(shot, 3, around(0.6) - 0.1 * vx, between(-1, -0.2) - 0.1 * vy, color, 14, 0.45 * r, { drag: 0.9 });
    },
  },
  electric: {
    every: 3,
    piece: (shot) => spark(shot, 6, around(1.5), around(1.5), "#fff6b0", 8, 1.5, { shape: "streak", drag: 0.8 }),
  },
  water: {
    every: 4,
    piece: (shot) =>
      spark(shot, 4, -0.05 * shot.vx, -0.05 * shot.vy - 0.4, "#c8e8ff", 16, 2, { shape: "ring", shrink: false }),
  },
  grass: {
    every: 5,
    piece: (shot) =>
      spark(shot, 0, around(0.8), around(0.8), "#9aff80", 18, 2, { shape: "leaf", spin: 0.2, drag: 0.95, grav: 0.03 }),
  },
  ghost: {
    every: 3,
    piece: ({ x, y, vx, vy, r }) =>
      new G.FX.Smoke(x + around(4), y + around(4), -0.08 * vx, -0.08 * vy, 0.5 * r, 1.3 * r, 16, "#6a50c0", 0.35),
  },
  poison: {
    every: 6,
    piece: (shot) =>
      spark(shot, 0, around(0.5), between(-1, -0.3), "#d8a8ff", 20, 2.2, { shape: "ring", shrink: false, drag: 0.98 }),
  },
  psychic: { every: 4, piece: (shot) => sparkle(shot, 8, 4, 14, "#ffd2f3", 1) },
  rock: {
    every: 4,
    piece({ x, y, vx, vy, r }) {
      // Half a step behind the shot and a little lower, so the dust does not cover the stone.
      const [behindX, behindY] = [x - 0.5 * vx, y - 0.5 * vy + 2];
      // The tuple type is what lets the pair be spread into the constructor's fixed parameters.
      const drift = [around(0.3), between(-0.4, 0)] as const;
      return new G.FX.Smoke(behindX, behindY, ...drift, 0.35 * r, 0.9 * r, 16, "#b0a088", 0.3);
    },
  },
  ground: {
    every: 3,
    piece(shot) {
      const { vx, vy, t } = shot;
      // With a piece every 3 steps, t % 6 is 0 or 3, so light and dark crumbs alternate.
      const color = t % 6 ? "#d9b06a" : "#8a6a34";
      const options = { grav: 0.12, drag: 0.95 };
      return spark(shot, 3, around(0.5) - 0.15 * vx, around(0.3) - 0.15 * vy, color, 14, 1.6, options);
    },
  },
  ice: { every: 5, piece: (shot) => sparkle(shot, 6, 3.5, 14, "#e8fcff", 1, 0.3) },
  dark: {
    every: 3,
    piece: ({ x, y, vx, vy, r }) =>
      new G.FX.Smoke(x + around(3), y + around(3), -0.06 * vx, -0.06 * vy - 0.2, 0.4 * r, 1.2 * r, 18, "#1a0c28", 0.45),
  },
  dragon: {
    every: 3,
    piece(shot) {
      const { vx, vy, r, t } = shot;
      // Alternates as for ground: pink at 0 and 6, violet at 3 and 9.
      const color = t % 6 ? "#b090ff" : "#ff60d0";
      return spark(shot, 3, around(0.7) - 0.1 * vx, between(-1, -0.2) - 0.1 * vy, color, 16, 0.35 * r, { drag: 0.9 });
    },
  },
  fighting: {
    every: 4,
    // Starts one whole step back and flies against the shot, which draws the streak out behind it.
    piece: ({ x, y, vx, vy }) =>
      new G.FX.Spark(x - vx, y - vy, -0.3 * vx, -0.3 * vy, "#ffc8b0", 8, 1.5, { shape: "streak", drag: 0.85 }),
  },
  flying: {
    every: 5,
    piece: (shot) =>
      spark(shot, 4, around(0.6), between(-0.6, 0.2), "#ffffff", 20, 2, {
        shape: "leaf",
        spin: 0.25,
        drag: 0.96,
        grav: 0.02,
        rot: between(0, 3),
      }),
  },
  bug: { every: 4, piece: (shot) => spark(shot, 4, around(0.4), around(0.4), "#eeffb0", 10, 1.3, { drag: 0.9 }) },
};

export function setupFxTrails(): void {
  extend<FX, FxTrails>(G.FX, {
    shotTrailEmit(room, look) {
      // Trails count as on while the setting is undefined; it takes an explicit false to stop
      // them.
      if (look.owner !== "player" || G.Settings.trails === false) return;
      const { x, y, vx = 0, vy = 0, r, crit, life: t, elem } = look;
      const shot: Shot = { x, y, vx, vy, r, t };
      const shed = SHEDS[elem as ElementKey]; // other words are welcome
      // An element's own shed takes the place of the even-step sparkle of critical shots, even on
      // steps where it has nothing due.
      if (shed) {
        if (t % shed.every === 0) G.FX.push(room, shed.piece(shot));
      } else if (crit && t % 2 === 0) G.FX.push(room, sparkle(shot, 6, 4, 12, "#fff"));
      // Comes on top of the above for critical shots: fire at t = 6 sheds a flame and a sparkle,
      // at t = 3 the sparkle alone. Normal is left out and keeps to its even steps.
      if (crit && elem !== "normal" && t % 3 === 0) G.FX.push(room, sparkle(shot, 8, 5, 14, "#fff"));
    },
  });
}
