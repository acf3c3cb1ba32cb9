/** The effects' colour arithmetic, and the hash that keeps their details in place from frame to frame. */
import type { ElementKey } from "../../data/creature";
import { extend, G } from "../../namespace";
import type { FX } from "../fx";

export type Rgb = readonly [red: number, green: number, blue: number];

export interface FxColours {
  /** Reads "#rgb", "#rrggbb" and "rgb(…)"; anything else is white. */
  rgb(color: string): Rgb;
  rgba(color: string, alpha: number): string;
  /** "#rrggbb", the same for every t of one twentieth. */
  mix(a: string, b: string, t: number): string;
  light(color: string, k?: number): string;
  dark(color: string, k?: number): string;
  elemColor(elem: string | null | undefined): string;
  elemGlow(elem: string | null | undefined): string;
  /** How a shot of the element leaves its shooter. */
  elemWeight(elem: string | null | undefined): ElementWeight;
  /** From 0 up to 1, fixed by x and y. */
  hash(x: number, y?: number): number;
}

type ElementWeight = "heavy" | "normal" | "fast";

declare module "../fx" {
  interface FX extends FxColours {}
}

const WEIGHTS: Partial<Record<ElementKey, ElementWeight>> = {
  rock: "heavy",
  ground: "heavy",
  dragon: "heavy",
  steel: "heavy",
  electric: "fast",
  bug: "fast",
  flying: "fast",
};

const WHITE: Rgb = [255, 255, 255];
const parsed = new Map<string, Rgb>();
const mixed = new Map<string, string>();

/** Reads hex colours, short ones too, and every other text with three numbers; null without any. */
export function readRgb(color: string): Rgb | null {
  if (/^#[0-9a-f]{3}$/i.test(color)) return readRgb(color.replace(/[^#]/g, "$&$&"));
  if (/^#[0-9a-f]{6}/i.test(color)) {
    const value = Number.parseInt(color.slice(1, 7), 16);
    return [value >> 16, (value >> 8) & 255, value & 255];
  }
  const numbers = color.startsWith("#") ? null : color.match(/[\d.]+/g);
  return numbers && numbers.length >= 3 ? [Number(numbers[0]), Number(numbers[1]), Number(numbers[2])] : null;
}

/** "#rrggbb", from channels that may be broken or beyond their bounds. */
export function hexOf(channels: readonly number[]): string {
  const digits = channels.map((value) =>
    Math.round(Math.min(255, Math.max(0, value)))
      .toString(16)
      .padStart(2, "0"),
  );
  return `#${digits.join("")}`;
}

export function rgb(color: string): Rgb {
  let found = parsed.get(color);
  if (!found) {
    const isColor = typeof color === "string" && /^(#|rgb)/.test(color); // records of other pages may hold anything
    found = (isColor && readRgb(color)) || WHITE;
    parsed.set(color, found);
  }
  return found;
}

export function rgba(color: string, alpha: number): string {
  const [r, g, b] = rgb(color);
  return `rgba(${r},${g},${b},${Math.min(1, Math.max(0, alpha))})`;
}

export function mix(a: string, b: string, t: number): string {
  const key = `${a}|${b}|${Math.round(20 * t)}`;
  let found = mixed.get(key);
  if (!found) {
    const to = rgb(b);
    found = hexOf(rgb(a).map((from, i) => from + (to[i] - from) * t));
    mixed.set(key, found);
  }
  return found;
}

/** Towards white by k, or darkened by −k. */
export const shade = (color: string, k: number): string =>
  hexOf(rgb(color).map((value) => (k > 0 ? value + (255 - value) * k : value * (1 + k))));

export const light = (color: string, k = 0.5): string => mix(color, "#ffffff", k);
const dark = (color: string, k = 0.5): string => mix(color, "#000000", k);

export function hash(x: number, y = 0): number {
  const v = 43758.5453 * Math.sin(12.9898 * x + 78.233 * y);
  return v - Math.floor(v);
}

const coloursOf = (elem: string | null | undefined) => G.ELEM[elem as ElementKey] ?? G.ELEM.normal; // other keys are welcome

export function setupFxColours(): void {
  extend<FX, FxColours>(G.FX, {
    rgb,
    rgba,
    mix,
    light,
    dark,
    hash,
    elemColor: (elem) => coloursOf(elem).color,
    elemGlow: (elem) => coloursOf(elem).glow,
    elemWeight: (elem) => WEIGHTS[elem as ElementKey] ?? "normal", // other keys are welcome
  });
}
