/** Pictures painted pixel by pixel from a rule. */
import { type Picture, painted } from "../../core/painting";

/** Answers a colour, or nothing where the picture is clear. */
type PixelRule = (column: number, row: number) => string | null | undefined;

export function fillPixels(
  ctx: CanvasRenderingContext2D,
  left: number,
  top: number,
  w: number,
  h: number,
  colorAt: PixelRule,
): void {
  for (let row = 0; row < h; row++) {
    for (let column = 0; column < w; column++) {
      const color = colorAt(column, row);
      if (!color) continue;
      ctx.fillStyle = color;
      ctx.fillRect(left + column, top + row, 1, 1);
    }
  }
}

export const paintPixels = (w: number, h: number, colorAt: PixelRule): Picture =>
  painted(w, h, (ctx) => fillPixels(ctx, 0, 0, w, h, colorAt));

/** Reads a picture from rows of letters, each the key of a colour; others are clear. The outline lies around them. */
export function paintRows(rows: readonly string[], tones: Readonly<Record<string, string>>, outline: string): Picture {
  const at = (column: number, row: number): string | undefined => tones[rows[row]?.[column]];
  return paintPixels(rows[0].length + 2, rows.length + 2, (i, j) => {
    const [column, row] = [i - 1, j - 1];
    const own = at(column, row);
    if (own) return own;
    const beside = at(column - 1, row) ?? at(column + 1, row) ?? at(column, row - 1) ?? at(column, row + 1);
    return beside && outline;
  });
}

/** Copies a picture with hard edges, and leaves the context as it was. */
export function copySharp(
  ctx: CanvasRenderingContext2D,
  picture: CanvasImageSource,
  x: number,
  y: number,
  w: number,
  h: number,
): void {
  const smoothing = ctx.imageSmoothingEnabled;
  ctx.imageSmoothingEnabled = false;
  ctx.drawImage(picture, x, y, w, h);
  ctx.imageSmoothingEnabled = smoothing;
}

/** The same at a whole scale. */
export function copyPixels(
  ctx: CanvasRenderingContext2D,
  picture: Picture,
  left: number,
  top: number,
  scale: number,
): void {
  copySharp(ctx, picture, Math.round(left), Math.round(top), picture.width * scale, picture.height * scale);
}
