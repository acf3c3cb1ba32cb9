/** What landscapes are made of: skies, clouds, mountains, hills and water. Light falls from the upper left. */
import type { RNG } from "../../src/core/random";
import { noise, rough } from "./noise";
import { blend, clump, get, type Lump, newPicture, type Picture, paint, put, type Ramp, veil } from "./picture";

export interface Sun {
  x: number;
  y: number;
  r: number;
  /** How far its light reaches, in pixels. */
  glow: number;
}

/** From the darkest colour at the top to the lightest at the horizon. */
export function sky(picture: Picture, colours: Ramp, horizon: number, sun?: Sun): void {
  paint(picture, colours, [0, 0, picture.w, horizon], (x, y) => {
    const height = (y / horizon) ** 1.15 * 0.82;
    if (!sun) return height;
    const distance = Math.hypot(x - sun.x, (y - sun.y) * 1.15);
    return distance < sun.r ? 1 : height + 0.45 * Math.exp(-(distance - sun.r) / sun.glow);
  });
}

export function stars(picture: Picture, random: RNG, count: number, bottom: number, colour: number): void {
  for (let i = 0; i < count; i++) {
    const x = random.int(0, picture.w - 1);
    const y = Math.floor(bottom * random.next() ** 1.5);
    put(picture, x, y, blend(get(picture, x, y), colour, random.float(0.35, 1)));
  }
}

/** A heap of cloud on a flat foot. */
export function cloud(picture: Picture, colours: Ramp, cx: number, foot: number, w: number, random: RNG): void {
  const lumps: Lump[] = [];
  for (let i = 0; i < 9; i++) {
    const across = (i - 4) / 4.6;
    const r = w * (0.07 + 0.13 * Math.sqrt(1 - across ** 2)) * random.float(0.75, 1.25);
    lumps.push({ x: cx + (across * w) / 2, y: foot - r * random.float(0.3, 0.9), r });
  }
  clump(picture, colours, lumps, { foot, brightness: 0.22 });
}

export interface Peak {
  x: number;
  top: number;
  /** Half its width at the base. */
  half: number;
  /** How far snow reaches down, as a share of its height. */
  snow?: number;
}

/** One mountain: bright on the left of a winding ridge, dark on the right. */
export function mountain(picture: Picture, rock: Ramp, snow: Ramp, peak: Peak, base: number, seed: number): void {
  const height = base - peak.top;
  const bounds = [peak.x - peak.half, peak.top, peak.x + peak.half, base] as const;
  const edge = (y: number, side: number): number => {
    const down = (y - peak.top) / height;
    return peak.half * down ** 0.9 * (0.84 + 0.3 * rough(y / 9, side, seed));
  };
  const lightOf = (x: number, y: number): number | null => {
    const ridge = peak.x + (rough(y / 13, 5, seed) - 0.5) * 0.5 * (y - peak.top);
    const side = x < ridge ? 0 : 1;
    if (Math.abs(x - peak.x) > edge(y, x < peak.x ? 0 : 1)) return null;
    const folds = rough((x + (side ? -0.7 : 0.7) * y) / 9, y / 26, seed + side, 3) - 0.5;
    return (side ? 0.26 : 0.72) + folds * 0.75;
  };
  const snowy = (x: number, y: number): boolean =>
    (y - peak.top) / height < (peak.snow ?? 0) * (0.55 + 0.9 * rough(x / 6, y / 30, seed + 9, 2));
  paint(picture, rock, bounds, lightOf);
  if (!peak.snow) return;
  paint(picture, snow, bounds, (x, y) => (snowy(x, y) ? lightOf(x, y) : null));
}

/** Ground from its crest down. `depth` is the way from light to dark, `tufts` how rough it looks. */
export function hill(
  picture: Picture,
  colours: Ramp,
  crest: (x: number) => number,
  depth: number,
  seed: number,
  tufts = 0.3,
): void {
  paint(picture, colours, [0, 0, picture.w, picture.h], (x, y) => {
    const down = y - crest(x);
    if (down < 0) return null;
    const slope = crest(x + 3) - crest(x - 3); // falls to the right: faces away from the light
    const texture = (noise(x / 2.5, y / 1.3, seed) - 0.5) * tufts;
    return (down < 1 ? 0.95 : 0.78 - down / depth) - 0.06 * slope + texture;
  });
}

/** Mirrors what stands above the shore, tinted, in rows that the waves shift. */
export function water(
  picture: Picture,
  shore: number,
  bottom: number,
  tint: number,
  inside: (x: number, y: number) => boolean = () => true,
  depth = 0.5,
): void {
  const above = newPicture(picture.w, picture.h);
  above.pixels.set(picture.pixels);
  for (let y = shore; y < bottom; y++) {
    const down = y - shore;
    const source = Math.max(0, Math.round(shore - 1 - down * 1.1));
    for (let x = 0; x < picture.w; x++) {
      if (!inside(x, y)) continue;
      const shift = Math.round((noise(y / 1.6, x / 40, 77) - 0.5) * (1 + down / 7));
      const mirrored = get(above, Math.min(picture.w - 1, Math.max(0, x + shift)), source);
      const wave = noise(x / 14, y / 1.2, 31) > 0.74 ? 0.14 : 0;
      put(picture, x, y, blend(blend(mirrored, tint, depth + 0.2 * Math.min(1, down / 60)), 0xffffff, wave));
    }
  }
}

/** Lays haze over a band; thickest in its middle. */
export function haze(picture: Picture, top: number, bottom: number, colour: number, most: number, seed: number): void {
  for (let y = Math.max(0, top); y < Math.min(picture.h, bottom); y++) {
    const band = Math.sin((Math.PI * (y - top)) / (bottom - top));
    for (let x = 0; x < picture.w; x++) {
      const drift = rough(x / 42, y / 7, seed, 3);
      veil(picture, x, y, colour, most * band * (0.35 + drift));
    }
  }
}

/** A column of steam or smoke that widens and drifts to the right. */
export function steam(
  picture: Picture,
  x: number,
  y: number,
  height: number,
  colour: number,
  random: RNG,
  thickness = 0.8,
): void {
  const seed = random.int(0, 999);
  for (let up = 0; up < height; up++) {
    const half = 2 + up * 0.2;
    const middle = x + 7 * (noise(up / 13, 0, seed) - 0.5) * (up / 12) + up * 0.12;
    for (let dx = -half; dx <= half; dx++) {
      const px = Math.round(middle + dx);
      const thick = (1 - up / height) * (1 - (dx / half) ** 2) * (0.4 + noise(px / 4, up / 5, seed));
      veil(picture, px, y - up, colour, thickness * thick);
    }
  }
}
