/** Puts an animation's frames into one sheet, and the places of its faces into text. */
import { ANCHORS, packAnchors } from "../../../src/sprites/anchors";
import type { AnimRow } from "../../../src/sprites/rows";
import type { FrameArt, Raster } from "../contract";

/** Copies a drawing so that its centre lies on the place's; what lies outside is cut off. */
function placeCentred(drawing: Raster, into: Raster, left: number, top: number, w: number, h: number): void {
  const dx = (w - drawing.w) >> 1;
  const dy = (h - drawing.h) >> 1;
  const from = Math.max(0, -dx);
  const until = Math.min(drawing.w, w - dx);
  for (let y = Math.max(0, -dy); y < Math.min(drawing.h, h - dy); y++) {
    const line = drawing.pixels.subarray(y * drawing.w + from, y * drawing.w + until);
    into.pixels.set(line, (top + dy + y) * into.w + left + dx + from);
  }
}

/** As many frames as the row has durations; the two forms with timings of their own are drawn with the usual ones. */
function inStep(frames: FrameArt[], [, , durations]: AnimRow): FrameArt[] {
  return durations.map((_, i) => frames[Math.floor((i * frames.length) / durations.length)]);
}

/** Frames left to right, facings downwards, each in a frame of the row's size. */
export function sheetOf(facings: FrameArt[][], row: AnimRow): Raster {
  const [w, h, durations] = row;
  const across = w * durations.length;
  const sheet: Raster = { w: across, h: h * facings.length, pixels: new Uint8Array(across * h * facings.length) };
  facings.forEach((frames, facing) => {
    inStep(frames, row).forEach((frame, i) => {
      placeCentred(frame, sheet, i * w, facing * h, w, h);
    });
  });
  return sheet;
}

/** Null when no frame shows a face. */
export function anchorsOf(facings: FrameArt[][], row: AnimRow): string | null {
  const faces = facings.flatMap((frames) => inStep(frames, row).map((frame) => frame.face));
  if (faces.every((face) => face === null)) return null;
  return packAnchors(faces.flatMap((face) => ANCHORS.map((anchor) => face?.[anchor] ?? null)));
}
