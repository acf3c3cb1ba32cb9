/** Colours as the kit takes them: "#rrggbb" or "#rgb". Anything else reads as white. */

export type Channels = readonly [red: number, green: number, blue: number];

const WHITE: Channels = [255, 255, 255];
const parsed = new Map<string, Channels>();

function parse(colour: string): Channels {
  if (!colour.startsWith("#")) return WHITE;
  const digits = colour.length === 4 ? colour.replace(/[^#]/g, "$&$&") : colour;
  const value = Number.parseInt(digits.slice(1, 7), 16);
  return Number.isNaN(value) ? WHITE : [value >> 16, (value >> 8) & 255, value & 255];
}

export function channels(colour: string): Channels {
  let found = parsed.get(colour);
  if (!found) {
    found = parse(colour);
    parsed.set(colour, found);
  }
  return found;
}

/** Moves each channel towards white (above 0) or black (below 0) by that share of the distance. */
export function shade(colour: string, amount: number): string {
  const from = channels(colour);
  const target = amount < 0 ? 0 : 255;
  const share = Math.abs(amount);
  const part = (i: 0 | 1 | 2): number => Math.round(from[i] + (target - from[i]) * share);
  return `rgb(${part(0)},${part(1)},${part(2)})`;
}

export function rgba(colour: string, alpha: number): string {
  const from = channels(colour);
  return `rgba(${from[0]},${from[1]},${from[2]},${alpha})`;
}

/** The blend of two colours as "#rrggbb", which can be blended again. */
export function mix(colourA: string, colourB: string, t: number): string {
  const to = channels(colourB);
  const blend = channels(colourA).map((from, i) => Math.round(from + (to[i] - from) * t));
  return `#${blend.map((value) => value.toString(16).padStart(2, "0")).join("")}`;
}

/** How bright a colour looks, 0 to 1. */
export function luminance(colour: string): number {
  const [r, g, b] = channels(colour);
  return (0.299 * r + 0.587 * g + 0.114 * b) / 255;
}

/** Dark letters or white ones, whichever read better on that ground. */
export const inkOn = (ground: string): string => (luminance(ground) > 0.45 ? "#14101e" : "#fff");
