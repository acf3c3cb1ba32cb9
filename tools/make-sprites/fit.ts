/**
 * Fits a creature to its frames: it stands on the row where the game expects feet, no larger than its frame and its hit
 * shape allow, and no frame cuts it.
 */
import { bodyOf, contentBoxOf, lowestRow, type Strip } from "../../src/sprites/pixels";
import type { FrameArt, Raster } from "./contract";

/** Rows below a frame's centre at which feet stand, and at which a hovering creature ends. */
const FEET = 7;
const AIR = 2;
/** Kept free all round for walking, breathing and the outline. */
const MARGIN = 3;
/** Half-axes of the body beyond which the game would cut the hit shape. */
const LARGEST_BODY = 9.5;
const LARGEST_MIGHTY_BODY = 13;
/** How much smaller it is tried next. */
const STEP = 0.97;
/** Whoever evolves covers at least so many times the area that it covered before. */
const GROWTH = 1.2;
/** But nobody gets smaller than this for it. */
const HELD_BACK = 0.86;

export interface Fit {
  /** Against the size it was designed in. */
  size: number;
  /** Rows from a frame's centre down to the floor. */
  floor: number;
  /** Pixels that it covers, seen from the front. */
  area: number;
}

/** A drawing as the game measures it. */
export const stripOf = ({ w, h, pixels }: Raster): Strip => ({
  w,
  h,
  frames: 1,
  alpha: pixels.map((pixel) => (pixel ? 255 : 0)),
});

function radiusOf(strip: Strip): number {
  const body = bodyOf(strip, 0)?.tight;
  return body ? Math.max(body.rx, body.ry) : 0;
}
const areaOf = ({ alpha }: Strip): number => alpha.reduce((sum: number, opacity) => sum + (opacity ? 1 : 0), 0);

/**
 * `rest` draws the resting creature at a size, in the middle of a frame with room to spare, with the floor at its centre.
 * `grownArea` is the area of what it will become.
 */
export function fitTo(
  frame: { w: number; h: number },
  hovers: boolean,
  mighty: boolean,
  rest: (size: number, facing: number) => Raster,
  grownArea = Number.POSITIVE_INFINITY,
): Fit {
  const ends = hovers ? AIR : FEET;
  const views = [0, 1, 2].map((facing) => stripOf(rest(1, facing)));
  const boxes = views.map(contentBoxOf).filter((box) => box !== null);
  const largest = mighty ? LARGEST_MIGHTY_BODY : LARGEST_BODY;
  let size = Math.min(
    1,
    (frame.h / 2 + ends - MARGIN) / Math.max(...boxes.map(({ h }) => h)),
    (frame.w / 2 - MARGIN / 2) / Math.max(...boxes.map(({ cx, w }) => Math.abs(cx) + w / 2)),
  );
  let front = size === 1 ? views[0] : stripOf(rest(size, 0));
  for (let radius = radiusOf(front); radius > largest; radius = radiusOf(front)) {
    // As many steps at once as it certainly needs.
    const steps = Math.floor(Math.log((largest + 1) / radius) / Math.log(STEP));
    size *= STEP ** Math.max(1, steps);
    front = stripOf(rest(size, 0));
  }
  const room = Math.sqrt(grownArea / (areaOf(front) * GROWTH));
  if (room < 1) {
    size *= Math.max(HELD_BACK, room);
    front = stripOf(rest(size, 0));
  }
  return { size, floor: ends - (lowestRow(front, 0) ?? 0), area: areaOf(front) };
}

function touchesEdge({ w, h, pixels }: Raster): boolean {
  for (let x = 0; x < w; x++) if (pixels[x] || pixels[(h - 1) * w + x]) return true;
  for (let at = 0; at < pixels.length; at += w) if (pixels[at] || pixels[at + w - 1]) return true;
  return false;
}

/** Moves what a frame would cut back inside, as far as there is room on the other side. */
export function keptInside(art: FrameArt): FrameArt {
  const { w, h, pixels, face } = art;
  const box = touchesEdge(art) && contentBoxOf(stripOf(art));
  if (!box) return art;
  const inwards = (start: number, length: number, room: number): number => {
    const end = start + length;
    if (start < 1 && end < room - 1) return Math.min(1 - start, room - 1 - end);
    if (end > room - 1 && start > 1) return -Math.min(end - room + 1, start - 1);
    return 0;
  };
  const dx = inwards(w / 2 + box.cx - box.w / 2, box.w, w);
  const dy = inwards(h / 2 + box.cy - box.h / 2, box.h, h);
  if (!dx && !dy) return art;
  const moved = new Uint8Array(pixels.length);
  pixels.forEach((pixel, at) => {
    if (pixel) moved[at + dy * w + dx] = pixel;
  });
  return {
    w,
    h,
    pixels: moved,
    face: face && {
      ...face,
      chinX: face.chinX + dx,
      chinY: face.chinY + dy,
      top: face.top + dy,
      eyeX: face.eyeX === null ? null : face.eyeX + dx,
      eyeY: face.eyeY === null ? null : face.eyeY + dy,
    },
  };
}
