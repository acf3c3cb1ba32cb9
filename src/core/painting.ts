/**
 * Pictures that are painted once and copied ever after. A canvas holds more than its pixels: its context and a log of what
 * was drawn, for a small picture ten times its weight. So all are painted on the same few tables, and only pixels are kept.
 */
import { canRead } from "./canvas";
import { page } from "./page";

type Ctx = CanvasRenderingContext2D;

/** Pixels that can be read like a canvas's, though most pictures are none. */
export type Picture = HTMLCanvasElement | (ImageBitmap & { getContext(kind: "2d"): Ctx | null });

/** The context of a copy. */
function getContext(this: ImageBitmap): Ctx | null {
  const ctx = page.surface(this.width, this.height).getContext("2d");
  ctx?.drawImage(this, 0, 0);
  return ctx;
}

/** One for each picture that is being painted: a picture may need another. */
const tables: (Ctx | null)[] = [];
let busy = 0;

/** Painted by the processor: such pictures outlive a graphics chip that the browser loses in the background. */
function openTable(): Ctx | null {
  if (!("OffscreenCanvas" in globalThis)) return null;
  const ctx = new OffscreenCanvas(1, 1).getContext("2d", { willReadFrequently: true });
  return ctx as unknown as Ctx | null; // differs in what only elements on the page can do
}

function paintedOnSurface(width: number, height: number, paint: (ctx: Ctx) => void): Picture {
  const surface = page.surface(width, height);
  const ctx = surface.getContext("2d");
  if (ctx) paint(ctx);
  return surface;
}

/** Empty where the device has no memory left for it. */
export function painted(width: number, height: number, paint: (ctx: Ctx) => void): Picture {
  const table = (tables[busy] ??= openTable());
  if (!table) return paintedOnSurface(width, height, paint);
  const canvas = table.canvas as unknown as OffscreenCanvas;
  if (canvas.height !== height) canvas.height = height;
  canvas.width = width; // clears it and its settings in any case, and leaves a kilobyte of garbage each time
  busy++;
  try {
    paint(table);
  } finally {
    busy--;
  }
  try {
    return Object.assign(canvas.transferToImageBitmap(), { getContext });
  } catch {
    return paintedOnSurface(width, height, paint); // the device refuses one more picture of this kind
  }
}

/** The picture's shape in one colour. */
export const silhouette = (of: Picture, colour: string): Picture =>
  painted(of.width, of.height, (ctx) => {
    ctx.drawImage(of, 0, 0);
    ctx.globalCompositeOperation = "source-in";
    ctx.fillStyle = colour;
    ctx.fillRect(0, 0, of.width, of.height);
  });

/** Gives up the pixels at once: the browser would keep them until it next tidies up. */
export function discard(picture: Picture | ImageBitmap): void {
  if ("close" in picture) picture.close();
  else picture.width = picture.height = 0;
}

const addresses = new WeakMap<Picture, string>();

/** For elements of the page; empty where the pixels can't be read. */
export function addressOf(picture: Picture): string {
  if (!canRead()) return "";
  let address = addresses.get(picture);
  if (!address) addresses.set(picture, (address = picture.getContext("2d")?.canvas.toDataURL() ?? ""));
  return address;
}
