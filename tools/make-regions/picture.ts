/**
 * A picture of opaque pixels, painted with ramps: lists of colours from dark to light. Whoever paints says how bright a
 * place is, and a fixed pattern mixes the two nearest colours, as pixel artists do.
 */
export interface Picture {
  w: number;
  h: number;
  /** "0xrrggbb", row by row from the top. */
  pixels: Uint32Array;
}

export type Ramp = readonly number[];

/** Says how bright a pixel is, 0 to 1; null leaves it as it was. */
export type Light = (x: number, y: number) => number | null;

export const ramp = (colours: string): Ramp => colours.split(" ").map((colour) => Number.parseInt(colour, 16));

export const newPicture = (w: number, h: number): Picture => ({ w, h, pixels: new Uint32Array(w * h) });

const PATTERN = [0, 8, 2, 10, 12, 4, 14, 6, 3, 11, 1, 9, 15, 7, 13, 5];

const threshold = (x: number, y: number): number => (PATTERN[(y & 3) * 4 + (x & 3)] + 0.5) / 16;

export function toneAt(colours: Ramp, light: number, x: number, y: number): number {
  const step = Math.min(1, Math.max(0, light)) * (colours.length - 1);
  // Nearly pure tones stay pure: a lone dot of the next colour would look like dirt.
  const share = (step % 1) * 1.5 - 0.25;
  return colours[Math.floor(step) + (share > threshold(x, y) ? 1 : 0)];
}

export function put(picture: Picture, x: number, y: number, colour: number): void {
  if (x >= 0 && y >= 0 && x < picture.w && y < picture.h)
    picture.pixels[Math.floor(y) * picture.w + Math.floor(x)] = colour;
}

export const get = (picture: Picture, x: number, y: number): number => picture.pixels[y * picture.w + x];

/** Paints a rectangle's pixels one by one. */
export function paint(
  picture: Picture,
  colours: Ramp,
  [x0, y0, x1, y1]: readonly [number, number, number, number],
  light: Light,
): void {
  const right = Math.min(picture.w, Math.ceil(x1));
  const bottom = Math.min(picture.h, Math.ceil(y1));
  for (let y = Math.max(0, Math.floor(y0)); y < bottom; y++) {
    for (let x = Math.max(0, Math.floor(x0)); x < right; x++) {
      const value = light(x, y);
      if (value !== null) picture.pixels[y * picture.w + x] = toneAt(colours, value, x, y);
    }
  }
}

export function box(picture: Picture, x: number, y: number, w: number, h: number, colour: number): void {
  for (let row = 0; row < h; row++)
    for (let column = 0; column < w; column++) put(picture, x + column, y + row, colour);
}

/** A line a pixel thick. */
export function stroke(picture: Picture, x0: number, y0: number, x1: number, y1: number, colour: number): void {
  const steps = Math.max(1, Math.abs(x1 - x0), Math.abs(y1 - y0));
  for (let i = 0; i <= steps; i++) {
    put(picture, Math.round(x0 + ((x1 - x0) * i) / steps), Math.round(y0 + ((y1 - y0) * i) / steps), colour);
  }
}

/** A ball lit from the upper left. */
export function ball(
  picture: Picture,
  colours: Ramp,
  cx: number,
  cy: number,
  rx: number,
  ry: number,
  brightness = 0,
): void {
  paint(picture, colours, [cx - rx, cy - ry, cx + rx + 1, cy + ry + 1], (x, y) => {
    const dx = (x - cx) / rx;
    const dy = (y - cy) / ry;
    return dx * dx + dy * dy > 1 ? null : 0.5 - 0.32 * dx - 0.42 * dy + brightness;
  });
}

export interface Lump {
  x: number;
  y: number;
  r: number;
}

/** Balls grown together, lit from the upper left. Nothing shows below `foot`; `texture` roughens them. */
export function clump(
  picture: Picture,
  colours: Ramp,
  lumps: readonly Lump[],
  { foot = picture.h, brightness = 0, texture = (_x: number, _y: number): number => 0 } = {},
): void {
  const edge = (of: (lump: Lump) => number, pick: (...values: number[]) => number) => pick(...lumps.map(of));
  const bounds = [
    edge(({ x, r }) => x - r, Math.min),
    edge(({ y, r }) => y - r, Math.min),
    edge(({ x, r }) => x + r + 1, Math.max),
    Math.min(
      foot,
      edge(({ y, r }) => y + r + 1, Math.max),
    ),
  ] as const;
  paint(picture, colours, bounds, (px, py) => {
    let nearest = 0;
    let light: number | null = null;
    for (const { x, y, r } of lumps) {
      const dx = (px - x) / r;
      const dy = (py - y) / r;
      const out = 1 - dx * dx - dy * dy;
      const towardsUs = r * Math.sqrt(Math.max(0, out));
      if (out <= 0 || towardsUs <= nearest) continue;
      nearest = towardsUs;
      light = 0.5 - 0.3 * dx - 0.42 * dy;
    }
    return light === null ? null : light + brightness + texture(px, py);
  });
}

export function blend(from: number, to: number, share: number): number {
  let mixed = 0;
  for (const shift of [16, 8, 0]) {
    const a = (from >> shift) & 255;
    const b = (to >> shift) & 255;
    mixed |= Math.round(a + (b - a) * share) << shift;
  }
  return mixed;
}

/** How many strengths a veil knows: the picture stays one of few colours. */
const VEILS = 6;

/** Lays light, smoke or haze over a pixel. */
export function veil(picture: Picture, x: number, y: number, colour: number, share: number): void {
  if (share <= 0 || x < 0 || y < 0 || x >= picture.w || y >= picture.h) return;
  const steps = Math.floor(Math.min(1, share) * VEILS + threshold(x, y));
  if (steps) put(picture, x, y, blend(get(picture, x, y), colour, steps / VEILS));
}
