/**
 * Pictures that are painted once and copied ever after. A canvas holds more than its pixels: its context and a log of what
 * was drawn, for a small picture ten times its weight. So all are painted on the same few tables, and only pixels are kept.
 */
import { page } from "./page";

export type Picture = HTMLCanvasElement | ImageBitmap;

type Ctx = CanvasRenderingContext2D;

/** One for each picture that is being painted: a picture may need another. */
const tables: (Ctx | null)[] = [];
let busy = 0;

/** Painted by the processor: such pictures outlive a graphics chip that the browser loses in the background. */
function openTable(): Ctx | null {
  if (!("OffscreenCanvas" in globalThis)) return null;
  const ctx = new OffscreenCanvas(1, 1).getContext("2d", { willReadFrequently: true });
  return ctx as unknown as Ctx | null; // differs in what only elements on the page can do
}

/** Empty where the device has no memory left for it. */
export function painted(width: number, height: number, paint: (ctx: Ctx) => void): Picture {
  const table = (tables[busy] ??= openTable());
  if (!table) {
    const surface = page.surface(width, height);
    const ctx = surface.getContext("2d");
    if (ctx) paint(ctx);
    return surface;
  }
  const canvas = table.canvas as unknown as OffscreenCanvas;
  canvas.width = width;
  canvas.height = height;
  busy++;
  try {
    paint(table);
    return canvas.transferToImageBitmap();
  } finally {
    busy--;
  }
}

/** Gives up the pixels at once: the browser would keep them until it next tidies up. */
export function discard(picture: Picture): void {
  if ("close" in picture) picture.close();
  else picture.width = 0;
}

/** For whoever reads the picture's pixels, or paints on. */
export function onCanvas(picture: Picture): HTMLCanvasElement {
  if ("getContext" in picture) return picture;
  const surface = page.surface(picture.width, picture.height);
  surface.getContext("2d")?.drawImage(picture, 0, 0);
  return surface;
}

const addresses = new WeakMap<Picture, string>();

/** For elements of the page. */
export function addressOf(picture: Picture): string {
  let address = addresses.get(picture);
  if (!address) addresses.set(picture, (address = onCanvas(picture).toDataURL()));
  return address;
}
