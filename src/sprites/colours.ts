/**
 * How a creature's colours become another look's: by hue, measured from its own main colour. The game and the generator
 * share these functions.
 */

/** A hue in degrees, or the dark look. */
export type Look = number | "dark";

interface Hsl {
  /** 0 to 360. */
  h: number;
  s: number;
  l: number;
}

function toHsl(r: number, g: number, b: number): Hsl {
  const max = Math.max(r, g, b) / 255;
  const min = Math.min(r, g, b) / 255;
  const l = (max + min) / 2;
  const range = max - min;
  if (range === 0) return { h: 0, s: 0, l };
  const s = l > 0.5 ? range / (2 - max - min) : range / (max + min);
  const step = 255 * range;
  if (r / 255 === max) return { h: 60 * ((g - b) / step + (g < b ? 6 : 0)), s, l };
  if (g / 255 === max) return { h: 60 * ((b - r) / step + 2), s, l };
  return { h: 60 * ((r - g) / step + 4), s, l };
}

function channel(p: number, q: number, hue: number): number {
  const t = ((hue % 360) + 360) % 360;
  if (t < 60) return p + ((q - p) * t) / 60;
  if (t < 180) return q;
  if (t < 240) return p + ((q - p) * (240 - t)) / 60;
  return p;
}

/** Red in the lowest byte, then green, then blue. */
function fromHsl(h: number, s: number, l: number): number {
  const q = l < 0.5 ? l * (1 + s) : l + s - l * s;
  const p = 2 * l - q;
  const r = Math.round(255 * channel(p, q, h + 120));
  const g = Math.round(255 * channel(p, q, h));
  const b = Math.round(255 * channel(p, q, h - 120));
  return r | (g << 8) | (b << 16);
}

/** The main colour takes the look's hue, others keep 40 % of their distance from it, greys get a faint tint. */
function inLook(r: number, g: number, b: number, look: Look, reference: number): number {
  const { h, s, l } = toHsl(r, g, b);
  if (look === "dark") return fromHsl(255, Math.min(0.5, 0.25 * s + 0.07), l > 0.9 ? 0.7 : 0.5 * l + 0.05);
  if (s < 0.12) return l > 0.3 && l < 0.97 ? fromHsl(look, 0.2, l) : r | (g << 8) | (b << 16);
  const distance = ((h - reference + 540) % 360) - 180;
  return fromHsl((look + 0.4 * distance + 360) % 360, Math.min(1, 1.08 * s), l);
}

type Bytes = Uint8ClampedArray | Uint8Array;

/**
 * Rewrites RGBA bytes in place; `change` answers with red in the lowest byte. Sprites have few colours, in runs: each is
 * converted once.
 */
export function replaceColours(bytes: Bytes, change: (r: number, g: number, b: number) => number): void {
  const known = new Map<number, number>();
  let last = -1;
  let result = 0;
  for (let i = 0; i < bytes.length; i += 4) {
    if (bytes[i + 3] === 0) continue;
    const colour = bytes[i] | (bytes[i + 1] << 8) | (bytes[i + 2] << 16);
    if (colour !== last) {
      last = colour;
      const before = known.get(colour);
      result = before ?? change(bytes[i], bytes[i + 1], bytes[i + 2]);
      if (before === undefined) known.set(colour, result);
    }
    bytes[i] = result & 255;
    bytes[i + 1] = (result >> 8) & 255;
    bytes[i + 2] = result >> 16;
  }
}

export const recolour = (bytes: Bytes, look: Look, reference: number): void =>
  replaceColours(bytes, (r, g, b) => inLook(r, g, b, look, reference));

/** The hue of a picture's vivid colours, strong ones counting more; 0 when it has none. */
export function dominantHue(bytes: Bytes): number {
  const counts = new Map<number, number>();
  for (let i = 0; i < bytes.length; i += 4) {
    if (bytes[i + 3] < 200) continue;
    const colour = bytes[i] | (bytes[i + 1] << 8) | (bytes[i + 2] << 16);
    counts.set(colour, (counts.get(colour) ?? 0) + 1);
  }
  let x = 0;
  let y = 0;
  for (const [colour, count] of counts) {
    const { h, s, l } = toHsl(colour & 255, (colour >> 8) & 255, colour >> 16);
    if (s < 0.25 || l < 0.12 || l > 0.92) continue;
    const weight = count * s * (1 - Math.abs(l - 0.5));
    x += weight * Math.cos((h * Math.PI) / 180);
    y += weight * Math.sin((h * Math.PI) / 180);
  }
  if (x === 0 && y === 0) return 0;
  return ((Math.atan2(y, x) * 180) / Math.PI + 360) % 360;
}
