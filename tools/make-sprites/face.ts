/**
 * Eyes and mouths are stamped on the finished head, as hand-made pixels: they can't be left to the light. The same
 * measures say where hats and glasses sit.
 */
import type { FacePoints } from "./contract";
import { type Eye, eyesFor, stampInk } from "./eyes";
import type { Look, Making, Mouth } from "./look";
import type { View } from "./render/camera";
import { type Face, Ink } from "./render/model";
import { type Picture, TONES, Tone } from "./render/shade";

/** Degrees between the way the face looks and the viewer, positive to the right. */
function turnOf({ forward: [x, y] }: Face, turn: number): number {
  const a = (turn * Math.PI) / 180;
  return (Math.atan2(x * Math.cos(a) + y * Math.sin(a), y * Math.cos(a) - x * Math.sin(a)) * 180) / Math.PI;
}

/** Shadows end where the face begins, or they look like dirt beside the eyes. */
function evenSkin(
  { half, rise, group }: Face,
  { width, pixels, ink, group: groups }: Picture,
  hx: number,
  hy: number,
): void {
  for (let y = Math.round(hy - rise * 0.3); y <= hy + rise * 0.75; y++) {
    for (let x = Math.round(hx - half * 0.85); x < hx + half * 0.85; x++) {
      const at = y * width + x;
      const tone = (pixels[at] - 1) % TONES;
      if (groups[at] === group && ink[at] !== Ink.dark && tone === Tone.shadow) pixels[at]++;
    }
  }
}

/** A head that is being stamped. One that looks to the left is stamped as its mirror image. */
interface Stamping {
  face: Face;
  look: Look;
  eye: Eye;
  /** The column of the head's middle, the last one of its skin, and the eyes' and the mouth's first rows. */
  middle: number;
  edge: number;
  eyeTop: number;
  mouth: number;
  /** While it bites, calls or shoots. */
  isOpen: boolean;
  nose: readonly number[] | null;
  put(x: number, y: number, letter: string): void;
  stamp(rows: string[], left: number, mirrored?: boolean): void;
}

/** Answers where the creature's eyes are, as the other two views do. */
function fromFront({ face, look, eye, middle, eyeTop, mouth, isOpen, nose, put, stamp }: Stamping): number[] {
  const wide = eye.near[0].length;
  const gap = gapBetween(face.half, wide);
  const [left, right] = [middle - gap - wide, middle + gap];
  if (look.eyes === "one") stamp(eye.near, middle - wide / 2);
  else {
    stamp(eye.near, left);
    stamp(eye.near, right, !eye.lit);
  }
  if (nose) {
    const y = Math.max(mouth - 1, Math.round(nose[1] - 0.5));
    for (const x of [middle - 1, middle]) {
      put(x, y, "K");
      if (isOpen) put(x, y + 2, "R");
    }
  } else if (face.muzzle === "none") frontMouth(isOpen ? "o" : look.mouth, middle, mouth, put);
  if (look.blush)
    for (const x of [left - 1, left, right + wide - 1, right + wide]) put(x, eyeTop + eye.near.length, "B");
  return look.eyes === "one" ? [] : [left + wide / 2, right + wide / 2];
}

/** Columns from a head's middle to an eye. */
function gapBetween(half: number, wide: number): number {
  if (half < 4.4 || (wide > 2 && half < 6)) return 1;
  if (half < 6.7) return 2;
  return half < 8 ? 3 : Math.round(half * 0.42);
}

function halfTurned({ face, look, eye, middle, edge, eyeTop, mouth, isOpen, nose, put, stamp }: Stamping): number[] {
  const wide = eye.near[0].length;
  const farWide = eye.far[0]?.length ?? 1;
  const far = edge - farWide;
  const near = far - wide - (face.half > 8 ? Math.round(face.half * 0.4) : 2);
  if (look.eyes === "one") stamp(eye.near, middle + Math.round(face.half * 0.3) - 1);
  else {
    stamp(eye.far, far);
    stamp(eye.near, near);
  }
  if (nose) put(Math.round(nose[0] - 0.8), Math.max(mouth - 1, Math.round(nose[1] - 0.5)), "K");
  else if (face.muzzle === "none" && look.mouth !== "none") {
    put(far - 1, mouth, "M");
    if (look.mouth !== "smile" && look.mouth !== "o") put(far - 2, mouth, "M");
    if (isOpen) put(far - 1, mouth + 1, "R");
  }
  if (look.blush) for (const x of [far - 5, far - 4]) put(x, eyeTop + eye.near.length, "B");
  return look.eyes === "one" ? [] : [near + wide / 2, far + farWide / 2];
}

function fromSide({ face, look, eye, middle, edge, eyeTop, mouth, nose, put, stamp }: Stamping): number[] {
  const wide = eye.near[0].length;
  const left = Math.min(middle + Math.round(face.half * 0.35), edge - wide) - (face.muzzle === "none" ? 0 : 1);
  stamp(eye.near, left);
  if (nose) put(Math.round(nose[0] - 1), Math.round(nose[1] - 0.5), "K");
  else if (face.muzzle === "none" && look.mouth !== "none") put(left + wide, mouth, "M");
  if (look.blush) put(left - 1, eyeTop + eye.near.length, "B");
  return [left + wide / 2];
}

/** The view of a face that has turned away by so many degrees; from behind there is nothing to stamp. */
function viewAt(degrees: number): (stamping: Stamping) => number[] {
  if (degrees < 22.5) return fromFront;
  if (degrees < 67.5) return halfTurned;
  return degrees < 112.5 ? fromSide : () => [];
}

export function stampFace(
  { model, look, pose }: Making,
  view: View,
  turn: number,
  picture: Picture,
): FacePoints | null {
  const { face } = model;
  if (!face) return null;
  const [x, y] = view.see(face.centre, face.group);
  const [hx, hy] = [Math.round(x), Math.round(y)];
  const angle = turnOf(face, turn);
  /** The place of a pixel of the head; −1 beside it. */
  const on = (px: number, py: number): number => {
    const column = angle < 0 ? 2 * hx - 1 - px : px;
    const at = py * picture.width + column;
    const inside = column >= 0 && column < picture.width && py >= 0 && py < picture.height;
    return inside && picture.ink[at] && picture.group[at] === face.group ? at : -1;
  };
  const put = (px: number, py: number, letter: string): void => {
    const at = letter === "." ? -1 : on(px, py);
    if (at >= 0) picture.pixels[at] = stampInk(letter);
  };
  evenSkin(face, picture, hx, hy);

  const { open, now: eye } = eyesFor(look, face.half, pose.mood);
  const tall = open.near.length;
  const top = Math.round(hy + 1 + face.eyes) - (tall >> 1) - (face.muzzle === "snout" ? 1 : 0);
  const eyeTop = top + ((tall - eye.near.length) >> 1);
  let edge = hx;
  while (edge + 1 < hx + face.half && on(edge + 1, top + 1) >= 0) edge++;
  const isLine = look.skin === "dark" && pose.mood !== "open"; // black lids vanish there
  const eyes = viewAt(Math.abs(angle))({
    face,
    look,
    eye,
    middle: hx,
    edge,
    eyeTop,
    put,
    mouth: face.mouth === null ? top + tall + (tall < 3 ? 1 : 0) : Math.round(hy + face.mouth),
    isOpen: pose.mouth > 0.5,
    nose: face.nose && view.see(face.nose, face.group),
    stamp(rows, left, mirrored = false) {
      rows.forEach((row, j) => {
        for (let i = 0; i < row.length; i++) {
          const letter = row[mirrored ? row.length - 1 - i : i];
          put(left + i, eyeTop + j, isLine && letter === "K" ? "W" : letter);
        }
      });
    },
  });
  return pointsOf(face, picture, [hx, hy], top + tall / 2, angle < 0 ? eyes.map((px) => 2 * hx - px) : eyes);
}

function frontMouth(kind: Mouth, x: number, y: number, put: (px: number, py: number, stamp: string) => void): void {
  const shapes: Record<Mouth, string[]> = {
    smile: [".MM."],
    frown: [".MM.", "M..M"],
    grin: ["M..M", ".MM."],
    fangs: ["MMMM", "W..W"],
    o: [".MM.", ".RR."],
    none: [],
  };
  shapes[kind].forEach((row, j) => {
    for (let i = 0; i < row.length; i++) put(x - 2 + i, y + j, row[i]);
  });
}

function pointsOf(
  face: Face,
  picture: Picture,
  [hx, hy]: readonly [number, number],
  eyeY: number,
  eyes: number[],
): FacePoints {
  const [cx, cy] = [picture.width / 2, picture.height / 2];
  const middle = eyes.length ? (eyes[0] + eyes[eyes.length - 1]) / 2 : null;
  return {
    chinX: hx - cx,
    chinY: Math.round(hy + face.rise) - cy,
    top: Math.round(hy - face.rise) - cy,
    eyeX: middle === null ? null : middle - cx,
    eyeY: middle === null ? null : eyeY - cy,
    eyeSep: middle === null ? null : eyes.length > 1 ? (eyes[1] - eyes[0]) / 2 : 0,
    headHalf: face.half,
    neckHalf: face.neck,
  };
}
