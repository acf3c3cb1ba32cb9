/** Arithmetic of points, angles and facings that every module shares. */
import { G } from "../namespace";
import { hashStr } from "./random";

export interface Vector {
  x: number;
  y: number;
}

/** Two places are enough for what is shown, saved or sent. */
export const hundredths = (value: number): number => Math.round(100 * value) / 100;

/** Of length 1; null without a way. */
export function unitVector(x: number, y: number): Vector | null {
  const length = Math.hypot(x, y);
  return length > 0 ? { x: x / length, y: y / length } : null;
}

/** The larger of the two axes; the upright one when they are equal. */
export const alongAxis = ({ x, y }: Vector): Vector =>
  Math.abs(x) > Math.abs(y) ? { x: Math.sign(x), y: 0 } : { x: 0, y: Math.sign(y) };

export const M = {
  /** The lower bound is tested first. */
  clamp: (v: number, lo: number, hi: number): number => (v < lo ? lo : Math.min(v, hi)),
  lerp: (a: number, b: number, t: number): number => a + (b - a) * t,
  dist: (x1: number, y1: number, x2: number, y2: number): number => Math.hypot(x2 - x1, y2 - y1),
  angle: (x1: number, y1: number, x2: number, y2: number): number => Math.atan2(y2 - y1, x2 - x1),
  sign: (v: number): number => (v > 0 ? 1 : v < 0 ? -1 : 0),
  approach: (v: number, target: number, step: number): number =>
    v < target ? Math.min(v + step, target) : Math.max(v - step, target),

  /** The facing of a direction: 0 down, then counter-clockwise as seen, 2 right, 4 up, 6 left. Halves round upwards. */
  dir8(dx: number, dy: number): number {
    if (dx === 0 && dy === 0) return 0;
    const deg = (Math.atan2(dy, dx) * 180) / Math.PI;
    return ((Math.round((90 - deg) / 45) % 8) + 8) % 8;
  },

  dirVec(d: number): Vector {
    const a = ((90 - 45 * d) * Math.PI) / 180;
    return { x: Math.cos(a), y: Math.sin(a) };
  },

  hashStr,
};

declare module "../namespace" {
  interface Namespace {
    M: typeof M;
  }
}

export function setupMath(): void {
  G.M = M;
}
