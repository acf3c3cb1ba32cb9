/** Fireworks over a room in which a run was won. */
import { extend, G } from "../namespace";
import type { BurstOptions } from "./bursts";
import type { FX, FxRoom } from "./fx";
import { between } from "./random";

export interface FxFireworks {
  /** One of them, anywhere in the upper half. */
  firework(room: FxRoom): void;
}

declare module "./fx" {
  interface FX extends FxFireworks {}
}

const COLOURS = ["#ffd23c", "#ff5c7a", "#4fb3ff", "#6fdc5a", "#f27bd0"];
const RAYS: BurstOptions = { speed: 6, size: 3, life: 44, grav: 0.07, drag: 0.95, shape: "streak", force: true };
const STARS: BurstOptions = { speed: 3.5, size: 3.5, life: 60, grav: 0.04, drag: 0.96, shape: "star", force: true };
const MARGIN = 90;

/**
 * Needs G.FX to be in place already, since the recipe is added to the object found there at this
 * moment.
 */
export function setupFireworks(): void {
  extend<FX, FxFireworks>(G.FX, {
    firework(room) {
      const { FX, C } = G;
      const x = between(C.OX + MARGIN, C.OX + C.RW - MARGIN);
      const y = between(C.OY + MARGIN / 2, C.OY + C.RH / 2);
      // Rounding down turns the drawn number into an index: 3.7 picks the fourth colour.
      const colour = COLOURS[Math.floor(between(0, COLOURS.length))];
      // Forced, like the bursts through their options, so fireworks show with particles switched
      // off. The hard limit of the list still holds, and a piece refused there is simply left out.
      FX.push(room, new FX.Flash(x, y, 70, 12, colour, { core: "#fff" }), true);
      FX.push(room, new FX.Ring(x, y, 6, 80, 24, colour, 3, { alpha: 0.6 }), true);
      FX.burst(room, x, y, 26, [colour, "#fff", FX.light(colour, 0.5)], RAYS);
      FX.burst(room, x, y, 10, [colour, FX.light(colour, 0.6)], STARS);
    },
  });
}
