/** Pictures painted pixel by pixel from a rule. */
import { page } from "../core/page";

/** The rule answers a colour, or nothing where the picture is clear. Null when the page can make no surface. */
export function paintPixels(
  w: number,
  h: number,
  colorAt: (column: number, row: number) => string | null | undefined,
): HTMLCanvasElement | null {
  const surface = page.surface(w, h);
  const ctx = surface.getContext("2d");
  if (!ctx) return null;
  for (let row = 0; row < h; row++) {
    for (let column = 0; column < w; column++) {
      const color = colorAt(column, row);
      if (!color) continue;
      ctx.fillStyle = color;
      ctx.fillRect(column, row, 1, 1);
    }
  }
  return surface;
}

/** Copies a picture at a whole scale with hard edges. */
export function copyPixels(
  ctx: CanvasRenderingContext2D,
  picture: HTMLCanvasElement,
  left: number,
  top: number,
  scale: number,
): void {
  const smoothing = ctx.imageSmoothingEnabled;
  ctx.imageSmoothingEnabled = false;
  ctx.drawImage(picture, Math.round(left), Math.round(top), picture.width * scale, picture.height * scale);
  ctx.imageSmoothingEnabled = smoothing;
}
