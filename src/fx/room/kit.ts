/**
 * What all painters of rooms share: their own hash and colours, apart from the effects', and soft lights. Everything
 * here is fixed by its arguments, so that every page paints the same room.
 */
import { type Rgb, readRgb } from "../../core/colours";
import { type Picture, painted } from "../../core/painting";

const BLACK: Rgb = [0, 0, 0];
const parsed = new Map<string, Rgb>();
const glows = new Map<string, Picture>();

/** From 0 up to 1 for three whole numbers: a cell's column and row, and a salt. */
export function cellHash(x: number, y: number, salt: number): number {
  let s = (Math.imul(x, 374761393) + Math.imul(y, 668265263) + Math.imul(salt, 1013904223)) | 0;
  s = Math.imul(s ^ (s >>> 13), 1274126177);
  return ((s ^ (s >>> 16)) >>> 0) / 4294967296;
}

/** Black where a text is no colour. */
export function parseRgb(color: string): Rgb {
  let found = parsed.get(color);
  if (!found) parsed.set(color, (found = readRgb(color) ?? BLACK));
  return found;
}

export function mixRgb(a: string, b: string, t: number): string {
  const to = parseRgb(b);
  const [r, g, blue] = parseRgb(a).map((from, i) => Math.round(from + (to[i] - from) * t));
  return `rgb(${r},${g},${blue})`;
}

export function rgbaOf(color: string, alpha: number): string {
  const [r, g, b] = parseRgb(color);
  return `rgba(${r},${g},${b},${alpha})`;
}

/** A restless light's factor, within `amount` of 1. */
export function flicker(frame: number, seed: number, amount: number): number {
  if (!amount) return 1;
  const slow = Math.sin(0.21 * frame + seed);
  const quick = Math.sin(0.57 * frame + 1.7 * seed);
  const hasty = Math.sin(1.31 * frame + 0.3 * seed);
  return 1 + amount * (0.5 * slow + 0.3 * quick + 0.2 * hasty);
}

/** A radial glow, `2 × radius` wide, painted once for each colour and radius: give neither one that moves. */
export function glowSprite(color: string, radius: number): Picture {
  const key = `${color}|${radius}`;
  let sprite = glows.get(key);
  if (!sprite) {
    sprite = painted(2 * radius, 2 * radius, (ctx) => {
      const gradient = ctx.createRadialGradient(radius, radius, 0, radius, radius, radius);
      gradient.addColorStop(0, color);
      gradient.addColorStop(0.4, rgbaOf(color, 0.45));
      gradient.addColorStop(1, rgbaOf(color, 0));
      ctx.fillStyle = gradient;
      ctx.fillRect(0, 0, 2 * radius, 2 * radius);
    });
    glows.set(key, sprite);
  }
  return sprite;
}
