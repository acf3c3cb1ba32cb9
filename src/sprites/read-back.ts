/** Reads the pixels of a picture: costly, so what is found out is always kept. */
import { canRead } from "../core/canvas";
import { page } from "../core/page";

let scratch: CanvasRenderingContext2D | null = null;

/** Throws where the browser doesn't let the pixels of what is painted be read. */
export function readPainted(w: number, h: number, paint: (ctx: CanvasRenderingContext2D) => void): ImageData {
  if (!canRead()) throw new Error("no reading");
  scratch ??= page.surface(w, h).getContext("2d", { willReadFrequently: true });
  if (!scratch) throw new Error("no surface");
  const { canvas } = scratch;
  if (canvas.width < w || canvas.height < h) {
    canvas.width = Math.max(canvas.width, w);
    canvas.height = Math.max(canvas.height, h);
  }
  scratch.clearRect(0, 0, w, h);
  paint(scratch);
  return scratch.getImageData(0, 0, w, h);
}

export const readBack = (image: CanvasImageSource, x: number, y: number, w: number, h: number): ImageData =>
  readPainted(w, h, (ctx) => ctx.drawImage(image, x, y, w, h, 0, 0, w, h));
