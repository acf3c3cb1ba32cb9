/**
 * Watches how long display frames take in play. When the page needs too long for them, the drawing leaves out costly layers
 * and the canvas gets fewer pixels.
 */
import { G, set } from "../namespace";
import { page } from "./page";

export interface Quality {
  /** 0 draws everything, 3 the least. */
  level: number;
  /** Moving average of the display frames' times, in ms. */
  ema: number;
  /** Frames in a row whose average was slow, and fast. */
  hot: number;
  cool: number;
  /** Fast frames that must pass before the level drops: more of them when it rises again soon. */
  coolNeed: number;
  /** The game's step at the last change. */
  changed: number;
  mode(): string;
  /** The share of effects that a room takes. */
  fxK(): number;
  /** Lightning bolts that one frame draws. */
  bolts(): number;
  /** The most canvas pixels in a window pixel. */
  sharpness(): number;
  /** Once every display frame: the time since the one before, and how much of it the page worked. */
  sample(interval: number, playing: boolean, work?: number): void;
  reset(): void;
}

declare module "../namespace" {
  interface Namespace {
    Perf: Quality;
  }
}

const EFFECTS = [1, 0.6, 0.35, 0.2];
const BOLTS = [64, 36, 18, 8];
const HIGHEST = EFFECTS.length - 1;
const EVEN = 16.7;
/** Who works less than that in a frame would be in time: the display itself gives fewer. */
const IN_TIME = 14;
/** At 1, a phone's smallest letters would get 5 pixels from a font that needs 8. */
const SHARPNESS = { full: 2, slow: 1.5 };
const SLOW = 21;
const FAST = 18.5;
/** Longer pauses say nothing about drawing. */
const HITCH = 250;
const HOT_NEED = 40;
const COOL_NEED = 600;
const MOST_COOL_NEED = 3600;
/** Steps within which a second rise counts as soon. */
const SOON = 3600;

export function setupPerf(): void {
  const perf: Quality = {
    level: 0,
    ema: EVEN,
    hot: 0,
    cool: 0,
    coolNeed: COOL_NEED,
    changed: 0,

    mode: () => G.Settings.perfMode || "auto",
    fxK: () => EFFECTS[perf.level],
    bolts: () => BOLTS[perf.level],

    sharpness() {
      const isSlow = perf.level > 0 && perf.mode() === "auto" && G.game?.state === "play";
      return isSlow ? SHARPNESS.slow : SHARPNESS.full;
    },

    sample(interval, playing, work = interval) {
      const mode = perf.mode();
      if (mode === "full" || mode === "low") {
        perf.level = mode === "full" ? 0 : 2;
        return;
      }
      if (!playing) perf.ema = EVEN;
      if (!playing || interval <= 0 || interval > HITCH || page.hidden()) {
        perf.hot = 0;
        return;
      }
      const taken = work < IN_TIME ? Math.min(interval, EVEN) : interval;
      perf.ema += 0.1 * (taken - perf.ema);
      perf.hot = perf.ema > SLOW ? perf.hot + 1 : 0;
      perf.cool = perf.ema < FAST ? perf.cool + 1 : 0;

      const step = G.game?.frame ?? 0;
      if (perf.hot > HOT_NEED && perf.level < HIGHEST) {
        perf.level++;
        perf.hot = 0;
        perf.ema = EVEN;
        if (G.game && step - perf.changed < SOON) perf.coolNeed = Math.min(MOST_COOL_NEED, 2 * perf.coolNeed);
        perf.changed = step;
      } else if (perf.cool > perf.coolNeed && perf.level > 0) {
        perf.level--;
        perf.cool = 0;
        perf.changed = step;
      }
    },

    reset() {
      set(perf, { level: 0, ema: EVEN, hot: 0, cool: 0, coolNeed: COOL_NEED });
    },
  };
  G.Perf = perf;
}
