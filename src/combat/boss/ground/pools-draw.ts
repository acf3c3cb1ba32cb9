/** The ground of each kind of zone, pixel by pixel, painted once for every size. */
import { type Picture, painted } from "../../../core/painting";
import { cellHash } from "../../../fx/room/kit";
import type { ZoneKind } from "../../things/hazard";
import { FLAT, zoneDef } from "./zones";

type Ctx = CanvasRenderingContext2D;

/** Scrap lies on bare ground. */
export type PoolKind = Exclude<ZoneKind, "scrap">;

/** A pool's height by its width: it looks as far as it reaches. */
const heightOf = (kind: PoolKind): number => (zoneDef(kind)?.slow ? FLAT : 1);

type Tone = readonly [red: number, green: number, blue: number, alpha: number];

/** `depth` runs from 0 in the middle to 1 at the edge, `grain` is the pixel's own number from 0 to 1. */
type Rule = (depth: number, grain: number, column: number, row: number) => Tone | null;

const tone = (color: number, alpha: number): Tone => [color >> 16, (color >> 8) & 255, color & 255, 255 * alpha];

/** What burns has a charred rim, a dark crust, and cracks that glow hotter towards the middle. */
function burning(char: number, dark: number, warm: number, hot: number): Rule {
  const [edge, crust, glow, core] = [tone(char, 0.7), tone(dark, 0.72), tone(warm, 0.9), tone(hot, 0.95)];
  return (depth, grain, column, row) => {
    if (depth > 0.9) return edge;
    const crack = Math.abs(Math.sin(0.42 * column + 1.3 * Math.sin(0.5 * row)) + Math.sin(0.8 * row - 0.2 * column));
    if (crack > 0.3 + 0.25 * (1 - depth)) return grain > 0.94 ? glow : crust;
    return depth < 0.5 ? core : glow;
  };
}

/** What slows is thin, and thinner still inside: one sees the floor through it. */
function thin(rim: number, body: number, light: number, strength = 1): Rule {
  const [edge, inside, speck] = [tone(rim, 0.6 * strength), tone(body, 0.34 * strength), tone(light, 0.5 * strength)];
  return (depth, grain) => (depth > 0.9 ? edge : grain > 0.9 ? speck : inside);
}

function liquid(rim: number, body: number, light: number): Rule {
  const [edge, inside, shine] = [tone(rim, 0.85), tone(body, 0.7), tone(light, 0.8)];
  return (depth, _grain, column, row) => {
    if (depth > 0.88) return edge;
    const wave = Math.sin(0.45 * column + 0.9 * row) + Math.sin(0.21 * column - 0.5 * row);
    return depth < 0.7 && wave > 1.55 ? shine : inside;
  };
}

const THREAD = tone(0xf0f0fa, 0.55);

const RULES: Record<PoolKind, Rule> = {
  fire: burning(0x1c0a08, 0x4a1a10, 0xd8481a, 0xff9a34),
  lava: burning(0x2c0c0a, 0xb0300f, 0xff7a22, 0xffd060),
  bluefire: burning(0x0a1026, 0x142a5a, 0x2a70e0, 0x7ac8ff),
  acid: liquid(0x4a1480, 0x8a3cc0, 0xc878f0),
  water: liquid(0x1c5a9a, 0x3c8ce0, 0xa8dcff),
  sleep: thin(0x9a80e8, 0x6a50c0, 0xc8b0ff, 1.2),
  spore: thin(0xffe070, 0xc8a030, 0xfff6b0),
  brush: thin(0x2c5a26, 0x3a6a30, 0x5aa04a, 1.3),

  energy(depth, grain) {
    if (depth > 0.88) return tone(0xd8a8ff, 0.9);
    if (depth > 0.78) return tone(0x7a4ac8, 0.8);
    return grain > 0.92 ? tone(0x9a70e0, 0.8) : tone(0x24103e, 0.72);
  },

  web: (depth) => (depth > 0.93 ? THREAD : tone(0xe8e8f0, 0.14)),

  /** Ripples that the wind left. */
  sand(depth, grain, column, row) {
    if (depth > 0.9) return tone(0x8a6a34, 0.7);
    const ripple = Math.sin(0.8 * row + 1.4 * Math.sin(0.16 * column));
    return ripple > 0.75 ? tone(0xf0d8a0, 0.7) : tone(grain > 0.8 ? 0xc89a54 : 0xd9b06a, 0.6);
  },
};

/** An edge that is never quite round, and never beyond the reach. */
const wobble = (angle: number): number => 1 - 0.035 * (1 + Math.sin(3 * angle + 1)) - 0.02 * (1 + Math.sin(7 * angle));

function poolPicture(kind: PoolKind, radius: number): Picture {
  const rule = RULES[kind];
  const [halfW, halfH] = [Math.ceil(radius / 2), Math.ceil((heightOf(kind) * radius) / 2)];
  return painted(2 * halfW, 2 * halfH, (ctx) => {
    const image = ctx.createImageData(2 * halfW, 2 * halfH);
    for (let row = 0; row < 2 * halfH; row++) {
      for (let column = 0; column < 2 * halfW; column++) {
        const x = (column + 0.5 - halfW) / halfW;
        const y = (row + 0.5 - halfH) / halfH;
        const depth = Math.hypot(x, y) / wobble(Math.atan2(y, x));
        const color = depth > 1 ? null : rule(depth, cellHash(column, row, 5), column, row);
        if (color) image.data.set(color, 4 * (row * 2 * halfW + column));
      }
    }
    ctx.putImageData(image, 0, 0);
  });
}

const MOST_KEPT = 80;
const kept = new Map<string, Picture>();

/** `spread`: how far it has grown, 0 to 1. */
export function drawPool(ctx: Ctx, kind: PoolKind, x: number, y: number, radius: number, spread: number): void {
  const key = `${kind}${Math.round(radius)}`;
  let pool = kept.get(key);
  if (!pool) {
    if (kept.size >= MOST_KEPT) kept.clear();
    pool = poolPicture(kind, radius);
    kept.set(key, pool);
  }
  const [halfW, halfH] = [pool.width * spread, pool.height * spread];
  ctx.drawImage(pool, 2 * Math.round((x - halfW) / 2), 2 * Math.round((y - halfH) / 2), 2 * halfW, 2 * halfH);
}
