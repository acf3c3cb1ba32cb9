/**
 * Decoded pictures that can be let go. Whatever a browser decodes to draw an image element stays in its own store, also
 * when the element is long gone: hundreds of megabytes in an evening. The pixels of a bitmap go when it is closed.
 */
import { everySteps } from "../core/clock";
import { page } from "../core/page";
import { discard, type Picture as Painted } from "../core/painting";
import { packed } from "./packing";
import type { Look, Picture } from "./queue";

export type Pixels = HTMLImageElement | Painted | ImageBitmap;

/** Milliseconds. */
const PATIENCE = 300;
/** Steps. */
const SWEEP = 300;

let sweeps = 0;

/** What was painted here has its pixels already, and old browsers know no bitmaps. */
export const isDecoded = (image: Pixels): boolean => !("decode" in image) || !("createImageBitmap" in globalThis);

async function decode(picture: Picture, image: Pixels): Promise<void> {
  const bitmap = await createImageBitmap(image).catch(() => null);
  const { def, layout, dye } = picture;
  const kept = def && packed(def, bitmap ?? image, layout);
  if (kept) bitmap?.close();
  const plain = kept?.pixels ?? bitmap ?? image;
  picture.decoding = undefined;
  picture.layout = kept?.layout;
  picture.pixels = dye?.(plain) ?? plain;
  if (dye && !("decode" in plain)) discard(plain);
}

/** Resolves when the picture can be drawn, or when that takes too long to be waited for. */
export function decoded(picture: Picture): Promise<void> {
  const { image, pixels } = picture;
  picture.seen = sweeps;
  if (!image || pixels) return Promise.resolve();
  picture.decoding ??= decode(picture, image);
  const { decoding } = picture;
  return new Promise((resolve) => {
    page.after(PATIENCE, resolve);
    decoding.then(resolve);
  });
}

/** What to draw of the picture. The first question has it decoded, which takes until the next frame: null until then. */
export function pixelsOf(picture: Picture): Pixels | null {
  picture.seen = sweeps;
  if (!picture.pixels && picture.image && !picture.decoding) picture.decoding = decode(picture, picture.image);
  return picture.pixels;
}

/** Lets somebody look through all pictures now and then, and tells which have not been drawn for a while. */
export function sweepPixels(sweep: (isUnseen: (look: Look<unknown>, patience?: number) => boolean) => void): void {
  const isUnseen = ({ pixels, seen }: Look<unknown>, patience = 2): boolean =>
    pixels !== null && sweeps - seen > patience;
  everySteps(SWEEP, () => {
    sweeps++;
    sweep(isUnseen);
  });
}

/** Whoever draws the picture again has it decoded again. */
export function letGo(picture: Picture): void {
  const { image, pixels } = picture;
  if (!pixels || pixels === image || "decode" in pixels) return;
  discard(pixels);
  picture.pixels = null;
}
