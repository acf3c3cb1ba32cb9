/** The feel of stone, wood and cloth: faint patterns, laid over plain colours. */
import { type Picture, painted } from "../../core/painting";
import { cellHash } from "./kit";
import { GRAIN } from "./pixels";

type Ctx = CanvasRenderingContext2D;

export type Texture = "stone" | "wood" | "cloth";

const SIZE = 128;
const BLACK = 0xff000000;
const WHITE = 0xffffffff;

/** From 0 to 1 for a pixel; the low and the high ones show, darker and lighter. */
const RULES: Record<Texture, (x: number, y: number) => number> = {
  stone: (x, y) => 0.55 * cellHash(x >> 1, y >> 1, 1) + 0.3 * cellHash(x, y, 2) + 0.15 * cellHash(x >> 3, y >> 2, 3),
  wood: (x, y) => 0.6 * cellHash(x >> 4, y, 4) + 0.4 * cellHash((x + 5 * y) >> 3, y, 5),
  cloth: (x, y) => ((x + y) % 2 ? 0.2 : 0.5) + 0.4 * cellHash(x, y, 6),
};

const pictures = new Map<Texture, Picture>();

function pictureOf(texture: Texture): Picture {
  let picture = pictures.get(texture);
  if (!picture) {
    picture = painted(SIZE, SIZE, (ctx) => {
      const pixels = ctx.createImageData(SIZE, SIZE);
      const dots = new Uint32Array(pixels.data.buffer);
      for (let i = 0; i < dots.length; i++) {
        const value = RULES[texture](i % SIZE, Math.floor(i / SIZE));
        if (value < 0.32) dots[i] = BLACK;
        else if (value > 0.74) dots[i] = WHITE;
      }
      ctx.putImageData(pixels, 0, 0);
    });
    pictures.set(texture, picture);
  }
  return picture;
}

/** `shift` moves the pattern, so that no two rooms show the same. */
export function fillTexture(
  ctx: Ctx,
  texture: Texture,
  strength: number,
  shift: number,
  x: number,
  y: number,
  width: number,
  height: number,
): void {
  const pattern = ctx.createPattern(pictureOf(texture), "repeat");
  if (!pattern) return;
  const [dx, dy] = [shift % SIZE, (7 * shift) % SIZE];
  ctx.save();
  ctx.scale(GRAIN, GRAIN);
  ctx.translate(-dx, -dy);
  ctx.globalAlpha = strength;
  ctx.fillStyle = pattern;
  ctx.fillRect(x / GRAIN + dx, y / GRAIN + dy, width / GRAIN, height / GRAIN);
  ctx.restore();
}
