/** Whole palettes from a handful of hues, and darker ones for deeper floors. */
import { hexOf, rgb } from "../../core/colours";
import type { Palette, PaletteColour } from "./floor";
import type { PaletteSeeds } from "./hues";

const clamp = (v: number, lo: number, hi: number): number => Math.min(hi, Math.max(lo, v));

/**
 * Each channel lies within a of the lightness. Hue 120, saturation 0.48 and lightness 0.3 give a =
 * 0.144, so green is 255 * 0.444, about 113, and red and blue are 255 * 0.156, about 40: #287128.
 */
function hsl(hue: number, saturation: number, lightness: number): string {
  // The remainder keeps its sign, so a full turn is added before the second one: -30 becomes 330.
  const h = ((hue % 360) + 360) % 360;
  const l = clamp(lightness, 0, 1);
  const a = clamp(saturation, 0, 1) * Math.min(l, 1 - l);
  const channel = (n: number): number => {
    const k = (n + h / 30) % 12;
    return 255 * (l - a * Math.max(-1, Math.min(k - 3, 9 - k, 1)));
  };
  return hexOf([channel(0), channel(8), channel(4)]);
}

export function zonePal(seeds: PaletteSeeds): Palette {
  const { h, s, l, wl, ah } = seeds;
  // Hue 0 is a real hue, so only a missing seed may fall back.
  const wh = seeds.wh ?? h;
  const ws = seeds.ws ?? Math.min(0.5, s + 0.05);
  const rh = seeds.rh ?? h;
  const rs = seeds.rs ?? 0.2;
  // A shade beside a base one never falls into black or white.
  const floor = (more: number, shift: number) => hsl(h, s + more, clamp(l + shift, 0.02, 0.95));
  // With wl at 0.1 the mortar's shift of -0.09 would give 0.01, which is raised to 0.02.
  const wall = (more: number, shift: number) => hsl(wh, ws + more, clamp(wl + shift, 0.02, 0.95));
  return {
    floor: hsl(h, s, l),
    floor2: floor(0, -0.025),
    floorDark: floor(0.05, -0.08),
    floorLight: floor(0, 0.08),
    line: floor(0.08, -0.11),
    wall: hsl(wh, ws, wl),
    wallTop: wall(0, 0.07),
    wallDark: wall(0.1, -0.05),
    wallLight: wall(0, 0.15),
    mortar: wall(0.12, -0.09),
    rock: hsl(rh, rs, 0.45),
    rockDark: hsl(rh, rs + 0.03, 0.3),
    rockLight: hsl(rh, rs + 0.06, 0.62),
    door: wall(0.05, -0.05),
    accent: hsl(ah, 0.85, 0.64),
    decor1: hsl(seeds.d1 ?? ah, 0.6, 0.76),
    decor2: hsl(seeds.d2 ?? ah + 40, 0.7, 0.55),
    water: hsl(seeds.wat ?? 205, 0.5, 0.45),
  };
}

/** What catches the eye keeps its colour in the dark. */
const BRIGHT: ReadonlySet<string> = new Set<PaletteColour>(["accent", "decor1", "decor2"]);

/**
 * Builds a new palette, since the one passed in may belong to a shared base record. With by at
 * 0.12 a channel of 100 becomes 88.
 */
export function darkened(pal: Palette, by: number): Palette {
  const dark = Object.entries(pal).map(([name, colour]) => {
    // Water is not among the bright names and darkens too; a colour in another notation than six
    // hex digits passes unchanged.
    if (BRIGHT.has(name) || !/^#[0-9a-f]{6}$/i.test(colour)) return [name, colour];
    return [name, hexOf(rgb(colour).map((value) => value * (1 - by)))];
  });
  return Object.fromEntries(dark) as Palette; // the same names as before
}
