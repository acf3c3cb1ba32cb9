/**
 * PNG files of pixel art, written without filters, which suit few colours best. Colour 0 of a palette is clear. There is no
 * gamma or profile: the game reads colours back.
 */
import { crc32, deflateSync, inflateSync } from "node:zlib";
import type { Raster } from "../contract";

const SIGNATURE = Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]);
const INDEXED = 3;
const RGBA = 6;

/**
 * The 12 extra bytes are length, type and checksum, four each. The checksum covers type and data
 * but not the length, so it must be taken after both are written.
 */
function chunk(type: string, data: Uint8Array): Buffer {
  const bytes = Buffer.alloc(12 + data.length);
  bytes.writeUInt32BE(data.length, 0);
  bytes.write(type, 4, "latin1");
  bytes.set(data, 8);
  bytes.writeUInt32BE(crc32(bytes.subarray(4, 8 + data.length)), 8 + data.length);
  return bytes;
}

/**
 * Eight bits for each channel or index. The last three bytes stay 0, which stands for the usual
 * compression and filtering and for no interlacing.
 */
function header(w: number, h: number, colours: number): Buffer {
  const data = Buffer.alloc(13);
  data.writeUInt32BE(w, 0);
  data.writeUInt32BE(h, 4);
  data.set([8, colours], 8);
  return chunk("IHDR", data);
}

/** Each line begins with its filter, which is none. */
function lines(pixels: Uint8Array, width: number): Buffer {
  const count = pixels.length / width;
  const bytes = Buffer.alloc(pixels.length + count);
  for (let y = 0; y < count; y++) bytes.set(pixels.subarray(y * width, (y + 1) * width), y * (width + 1) + 1);
  return chunk("IDAT", deflateSync(bytes, { level: 8 }));
}

/**
 * `count` includes the clear colour 0, which `palette` lacks, so pixel value i takes its colour
 * from `palette[i - 1]`. A count of 3 gives black and two colours, 9 bytes in all.
 */
const paletteBytes = (palette: readonly string[], count: number): Buffer =>
  Buffer.from(["000000", ...palette.slice(0, count - 1).map((colour) => colour.slice(1))].join(""), "hex");

/**
 * The file holds colours only up to the highest index in use. The single byte of tRNS makes colour
 * 0 clear; colours without a byte there are opaque.
 */
export function writeIndexed({ w, h, pixels }: Raster, palette: readonly string[]): Buffer {
  let last = 0;
  for (const pixel of pixels) if (pixel > last) last = pixel;
  return Buffer.concat([
    SIGNATURE,
    header(w, h, INDEXED),
    chunk("PLTE", paletteBytes(palette, last + 1)),
    chunk("tRNS", Uint8Array.of(0)),
    lines(pixels, w),
    chunk("IEND", new Uint8Array()),
  ]);
}

export function writeRgba(w: number, h: number, bytes: Uint8Array): Buffer {
  return Buffer.concat([SIGNATURE, header(w, h, RGBA), lines(bytes, 4 * w), chunk("IEND", new Uint8Array())]);
}

interface Part {
  type: string;
  /** With its length, type and sum. */
  whole: Buffer;
  data: Buffer;
}

/**
 * Steps from chunk to chunk by the stored lengths. `whole` and `data` are views into the file, not
 * copies, and checksums aren't compared.
 */
function parts(file: Buffer): Part[] {
  const found: Part[] = [];
  for (let at = SIGNATURE.length; at < file.length; ) {
    const end = at + 12 + file.readUInt32BE(at);
    const whole = file.subarray(at, end);
    found.push({ type: whole.toString("latin1", 4, 8), whole, data: whole.subarray(8, -4) });
    at = end;
  }
  return found;
}

/**
 * A view on the same memory. Offset and length are needed because the array may be a part of a
 * larger buffer.
 */
const asBuffer = (file: Uint8Array): Buffer => Buffer.from(file.buffer, file.byteOffset, file.byteLength);

/** The same pixels in other colours. */
export function withPalette(file: Uint8Array, palette: readonly string[]): Buffer {
  // The new palette gets as many entries as the old one, so the indices keep their meaning. The
  // other chunks go through untouched, and the pixels needn't be unpacked.
  const changed = parts(asBuffer(file)).map(({ type, whole, data }) =>
    type === "PLTE" ? chunk("PLTE", paletteBytes(palette, data.length / 3)) : whole,
  );
  return Buffer.concat([SIGNATURE, ...changed]);
}

export interface Drawing extends Raster {
  /** "rrggbb" bytes in a row, from colour 0. */
  colours: Uint8Array;
}

/** Reads what `writeIndexed` wrote. */
export function readIndexed(file: Uint8Array): Drawing {
  // A map keeps one chunk for each type, so this relies on all pixels lying in a single IDAT, as
  // `lines` writes them.
  const found = new Map(parts(asBuffer(file)).map(({ type, data }) => [type, data]));
  const [head, colours, packed] = ["IHDR", "PLTE", "IDAT"].map((type) => found.get(type) ?? Buffer.alloc(0));
  const w = head.readUInt32BE(0);
  const h = head.readUInt32BE(4);
  const bytes = inflateSync(packed);
  const pixels = new Uint8Array(w * h);
  // Skips the filter byte before each line without undoing any filter.
  for (let y = 0; y < h; y++) pixels.set(bytes.subarray(y * (w + 1) + 1, (y + 1) * (w + 1)), y * w);
  return { w, h, pixels, colours };
}

export function toRgba({ pixels, colours }: Drawing): Uint8Array {
  const bytes = new Uint8Array(4 * pixels.length);
  for (let i = 0; i < pixels.length; i++) {
    // Where a colour's three bytes start: pixel 2 reads from 6. Pixel 0 is skipped and stays all
    // zero, which is clear.
    const colour = 3 * pixels[i];
    if (!colour) continue;
    bytes[4 * i] = colours[colour];
    bytes[4 * i + 1] = colours[colour + 1];
    bytes[4 * i + 2] = colours[colour + 2];
    bytes[4 * i + 3] = 255;
  }
  return bytes;
}
