/** What the painters of frames and trails share: fixed chance, colours by hue, the band around a portrait, and shapes. */

export type Ctx = CanvasRenderingContext2D;

/** Chance that stays: the same number for the same x, 0 to 1. */
export function lookHash(x: number): number {
  const value = 43758.5453 * Math.sin(127.1 * x + 311.7);
  return value - Math.floor(value);
}

const tints = new Map<number, string>();

/** By whole degrees and percent, so that trails in play write no new texts. Hues go round. */
export function hsl(hue: number, sat: number, lit: number): string {
  const degrees = ((Math.round(hue) % 360) + 360) % 360;
  const key = (degrees * 101 + Math.round(sat)) * 101 + Math.round(lit);
  let tint = tints.get(key);
  if (!tint) {
    tint = `hsl(${degrees}, ${Math.round(sat)}%, ${Math.round(lit)}%)`;
    tints.set(key, tint);
  }
  return tint;
}

/** The band around a square portrait. */
export interface Border {
  x: number;
  y: number;
  size: number;
  /** How wide it is. */
  band: number;
}

export const borderOf = (x: number, y: number, size: number, thick = 1): Border => ({
  x,
  y,
  size,
  band: Math.max(2, 0.07 * size) * thick,
});

/** A line around the portrait, its middle `offset` outside it. */
export function ring(
  ctx: Ctx,
  { x, y, size, band }: Border,
  colour: string | CanvasGradient,
  width = band,
  offset = band / 2,
): void {
  ctx.strokeStyle = colour;
  ctx.lineWidth = width;
  ctx.strokeRect(x - offset, y - offset, size + 2 * offset, size + 2 * offset);
}

export interface BorderPoint {
  x: number;
  y: number;
  /** On the top or the bottom. */
  level: boolean;
}

/** The length of the band's middle line. */
export const lengthOf = ({ size, band }: Border): number => 4 * (size + band);

/** A point of that line, clockwise from its upper left corner. */
export function pointAt(border: Border, distance: number): BorderPoint {
  const side = border.size + border.band;
  const left = border.x - border.band / 2;
  const top = border.y - border.band / 2;
  const edge = Math.floor(distance / side);
  const along = distance - edge * side;
  switch (edge % 4) {
    case 0:
      return { x: left + along, y: top, level: true };
    case 1:
      return { x: left + side, y: top + along, level: false };
    case 2:
      return { x: left + side - along, y: top + side, level: true };
    default:
      return { x: left, y: top + side - along, level: false };
  }
}

/** The band in pieces of their own colours; those at a corner go round it. */
export function patchwork(ctx: Ctx, border: Border, count: number, colourOf: (i: number) => string): void {
  const side = border.size + border.band;
  const lineTo = (distance: number): void => {
    const { x, y } = pointAt(border, distance);
    ctx.lineTo(x, y);
  };
  ctx.lineWidth = border.band;
  ctx.lineCap = "square";
  for (let i = 0; i < count; i++) {
    const from = (4 * side * i) / count;
    const to = (4 * side * (i + 1)) / count;
    const corner = side * Math.ceil(from / side);
    ctx.strokeStyle = colourOf(i);
    ctx.beginPath();
    lineTo(from);
    if (corner > from && corner < to) lineTo(corner);
    lineTo(to);
    ctx.stroke();
  }
}

export interface Fire {
  count: number;
  /** Half a flame's width, in shares of the portrait. */
  half: number;
  /** A flame's mean height, in bands. */
  tall: number;
  seed?: number;
  colourOf(i: number): string;
}

/** Flames that dance on the upper edge. */
export function flames(ctx: Ctx, { x, y, size, band }: Border, t: number, fire: Fire): void {
  const { count, tall, seed = 0 } = fire;
  const half = fire.half * size;
  const foot = y - band / 2;
  for (let i = 0; i < count; i++) {
    const middle = x + ((i + 0.5) * size) / count;
    const height = band * (tall + 0.9 * Math.sin(t / 6 + 1.7 * i + seed));
    ctx.fillStyle = fire.colourOf(i);
    ctx.beginPath();
    ctx.moveTo(middle - half, foot);
    ctx.quadraticCurveTo(middle - 0.2 * half, foot - 0.6 * height, middle, foot - height);
    ctx.quadraticCurveTo(middle + 0.2 * half, foot - 0.6 * height, middle + half, foot);
    ctx.fill();
  }
}

/** Three spikes of ice on each corner. */
export function icicles(ctx: Ctx, { x, y, size, band }: Border, colour: string): void {
  ctx.fillStyle = colour;
  for (const right of [0, 1]) {
    for (const low of [0, 1]) {
      for (const fan of [-0.5, 0, 0.5]) {
        const length = (fan ? 1.6 : 2.4) * band;
        ctx.save();
        ctx.translate(x + right * size, y + low * size);
        ctx.rotate(Math.atan2(low - 0.5, right - 0.5) + fan);
        ctx.beginPath();
        ctx.moveTo(0, -band / 2);
        ctx.lineTo(length, 0);
        ctx.lineTo(0, band / 2);
        ctx.fill();
        ctx.restore();
      }
    }
  }
}

export function disc(ctx: Ctx, x: number, y: number, r: number): void {
  ctx.beginPath();
  ctx.arc(x, y, r, 0, 2 * Math.PI);
  ctx.fill();
}

/** Rounder than the heart of the display over play; it reads at a few pixels. */
export function heart(ctx: Ctx, x: number, y: number, s: number): void {
  ctx.beginPath();
  ctx.moveTo(x, y + 0.9 * s);
  ctx.bezierCurveTo(x - 1.3 * s, y - 0.1 * s, x - 0.6 * s, y - 1.1 * s, x, y - 0.35 * s);
  ctx.bezierCurveTo(x + 0.6 * s, y - 1.1 * s, x + 1.3 * s, y - 0.1 * s, x, y + 0.9 * s);
  ctx.fill();
}

export function bolt(ctx: Ctx, x: number, y: number, s: number): void {
  ctx.beginPath();
  ctx.moveTo(x + 0.2 * s, y - s);
  ctx.lineTo(x - 0.5 * s, y + 0.1 * s);
  ctx.lineTo(x, y + 0.1 * s);
  ctx.lineTo(x - 0.2 * s, y + s);
  ctx.lineTo(x + 0.5 * s, y - 0.15 * s);
  ctx.lineTo(x, y - 0.15 * s);
  ctx.fill();
}
