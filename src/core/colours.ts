/**
 * Colour arithmetic for everybody: reads "#rgb", "#rrggbb" and "rgb(…)", and takes anything else for white. What comes
 * out can go in again.
 */

export type Rgb = readonly [red: number, green: number, blue: number];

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

export function blend(a: string, b: string, t: number): string {
  const to = rgb(b);
  return hexOf(rgb(a).map((from, i) => from + (to[i] - from) * t));
}

/** The same as `blend` for each t of one twentieth, and remembered: for colours that are asked for in every frame. */
export function mix(a: string, b: string, t: number): string {
  const key = `${a}|${b}|${Math.round(20 * t)}`;
  let found = mixed.get(key);
  if (!found) mixed.set(key, (found = blend(a, b, t)));
  return found;
}

/** Towards white by k, or darkened by −k. */
export const shade = (color: string, k: number): string =>
  hexOf(rgb(color).map((value) => (k > 0 ? value + (255 - value) * k : value * (1 + k))));

export const light = (color: string, k = 0.5): string => mix(color, "#ffffff", k);
export const dark = (color: string, k = 0.5): string => mix(color, "#000000", k);

/** How bright a colour looks, 0 to 1. */
export function luminance(color: string): number {
  const [r, g, b] = rgb(color);
  return (0.299 * r + 0.587 * g + 0.114 * b) / 255;
}

/** Dark letters or white ones, whichever read better on that ground. */
export const inkOn = (ground: string): string => (luminance(ground) > 0.45 ? "#14101e" : "#fff");
