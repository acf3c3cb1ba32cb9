/** Many small lights at once, as numbers: where two of them meet, the brighter one counts. */
import { page } from "../../core/page";

export interface LightMap {
  /** In pixels of the map; `strength` is that of the middle, 0 to 1. */
  add(x: number, y: number, r: number, strength: number): void;
  /** The lights so far, as the opacity of a picture. */
  picture(): HTMLCanvasElement;
}

/** Opacity is every fourth number. */
const CHANNELS = 4;

let surface: HTMLCanvasElement | undefined;
let ctx: CanvasRenderingContext2D | null = null;
let image: ImageData | undefined;

const map: LightMap = {
  add(x, y, r, strength) {
    if (!image || !(r > 0)) return;
    const { data, width, height } = image;
    const top = Math.max(0, Math.ceil(y - r));
    const bottom = Math.min(height - 1, Math.floor(y + r));
    const left = Math.max(0, Math.ceil(x - r));
    const right = Math.min(width - 1, Math.floor(x + r));
    const middle = 255 * strength;
    const fall = middle / r;
    for (let row = top; row <= bottom; row++) {
      const high = (row - y) * (row - y);
      let at = CHANNELS * (row * width + left) + 3;
      for (let column = left; column <= right; column++, at += CHANNELS) {
        const light = middle - fall * Math.sqrt((column - x) * (column - x) + high); // hypot is ten times slower
        if (light > data[at]) data[at] = light;
      }
    }
  },

  picture() {
    if (ctx && image) ctx.putImageData(image, 0, 0);
    return surface!; // whoever has the map has its surface
  },
};

/** The one map, dark again; null where no surface can be made. */
export function openLightMap(width: number, height: number): LightMap | null {
  if (image?.width !== width || image.height !== height) {
    surface = page.surface(width, height);
    // Kept in plain memory, where its numbers are written.
    ctx = surface.getContext("2d", { willReadFrequently: true });
    image = ctx?.createImageData(width, height);
  } else image.data.fill(0);
  return image ? map : null;
}
