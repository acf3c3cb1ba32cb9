/**
 * Eyes and mouths are hand-made pixels, stamped on the finished head; they can't be left to the light. The same
 * measures say where hats and glasses sit.
 */
import type { FacePoints } from "./contract";
import type { EyeStyle, Look, Making } from "./look";
import type { Mood } from "./pose";
import type { View } from "./render/camera";
import { type Face, INKS, Ink } from "./render/model";
import { type Picture, TONES } from "./render/shade";

/** The palette's eight colours after the inks: pupil, iris, white, bright iris, mouth line, mouth, blush, glow. */
export const FIRST_EYE = 1 + INKS * TONES;
/** The tone below a colour's own. */
const SHADOW = 2;
const STAMPS = "KIWLMRBG";

interface Eye {
  /** The eye on the viewer's left; the other one is its mirror image. "." leaves the skin. */
  near: string[];
  /** The far eye of a half turned head. */
  far: string[];
  /** The glint stays on the left in both eyes. */
  lit?: boolean;
}

const EYES: Record<EyeStyle, Eye> = {
  soft: { near: ["WK", "KK", "KK"], far: ["W", "K", "K"], lit: true },
  fierce: { near: ["K.", "WK", "WK"], far: ["K", "K", "K"] },
  sleepy: { near: ["KK", "WK"], far: ["K", "K"] },
  bright: { near: ["WII", "IKI", "III"], far: ["WI", "KI", "II"], lit: true },
  glow: { near: ["GG", "GG"], far: ["G", "G"] },
  slit: { near: ["G.", "GG"], far: ["G", "G"] },
  one: { near: [".WW.", "WWKW", "WKKW", ".WW."], far: [], lit: true },
};
type Eyes = Partial<Record<EyeStyle, Eye>>;
/** Black eyes vanish on dark skin, and lights on light skin unless they shine out of a shadow. */
const ON_DARK: Eyes = {
  soft: { near: ["WK", "WK", "WK"], far: ["W", "K", "K"] },
  fierce: { near: ["W.", "WK", "WK"], far: ["K", "K", "K"] },
  sleepy: { near: ["WK", "WK"], far: ["W", "K"] },
};
const ON_LIGHT: Eyes = {
  glow: { near: ["KK", "GG", "KK"], far: ["K", "G", "K"] },
  slit: { near: ["KK", "KG"], far: ["K", "G"] },
};

/** Heads wider than this have room for round eyes with a light in them. */
const ROUND_EYED = 4.8;
const ROUND: Eyes = {
  soft: { near: ["WWK", "WKK", "KKK", "KIK"], far: ["WK", "KK", "KK", "KI"], lit: true },
  fierce: { near: ["KK.", "WKK", "WIK", ".KK"], far: ["K.", "KK", "IK", "KK"] },
  sleepy: { near: ["KKK", "WKK", ".KK"], far: ["KK", "KK"] },
  glow: { near: ["GG.", "GGG", "GGG"], far: ["G.", "GG", "GG"] },
  bright: { near: [".II", "IWK", "IKK", ".II"], far: ["II", "WK", "KK", "II"], lit: true },
};
/** White would melt into light skin: it stays inside. */
const ROUND_ON_LIGHT: Eyes = {
  soft: { near: ["KWK", "KKK", "KKK", "KIK"], far: ["KW", "KK", "KK", "KI"], lit: true },
};
const ROUND_ON_DARK: Eyes = {
  soft: { near: [".WW", "WWK", "WWK", ".WW"], far: ["WW", "WK", "WK", "WW"] },
  fierce: { near: ["W..", "WW.", "WWK", ".WW"], far: [".W", "WW", "KW", "W."] },
};

/** For heads wider than this there is room for more. */
const LARGE_HEAD = 7.2;
const LARGE: Eyes = {
  soft: {
    near: [".KKK", "KWWK", "KWKK", "KKKK", "KIIK", ".KK."],
    far: [".KK", "KWK", "KKK", "KKK", "KIK", ".K."],
    lit: true,
  },
  fierce: { near: ["KK..", "KKKK", "KWWK", ".KIK", ".KK."], far: ["K..", "KKK", "KWK", "KIK", ".K."] },
  glow: { near: ["GG..", "GGGG", ".GGG"], far: ["G..", "GGG", ".GG"] },
  slit: { near: ["G...", "GGG.", ".GGG"], far: ["G..", "GGG", ".GG"] },
  bright: { near: [".III.", "IWWKI", "IWKKI", "IKKKI", ".III."], far: [".II", "IWK", "IKK", "IKK", ".II"], lit: true },
  one: { near: [".KKKK.", "KWWWWK", "KWIKWK", "KWKKWK", "KWWWWK", ".KKKK."], far: [], lit: true },
};
const LARGE_ON_DARK: Eyes = {
  soft: {
    near: [".WWW", "WKWW", "WKKW", "WKKW", "WIIW", ".WW."],
    far: [".WW", "WKW", "WKW", "WKW", "WIW", ".W."],
    lit: true,
  },
  fierce: { near: ["WW..", "WKWW", "WKKW", ".WKW", "..W."], far: ["W..", "WKW", "WKW", ".W."] },
};
const LARGE_ON_LIGHT: Eyes = {
  glow: { near: ["KK...", "KGKKK", "KGGGK", "KGGGK", ".KKK."], far: ["KK..", "KGKK", "KGGK", ".KK."] },
  slit: { near: ["KK..", "KGGK", ".KKK"], far: ["K..", "KGK", ".KK"] },
};
type Size = "small" | "round" | "large";
const sizeFor = (half: number): Size => (half > LARGE_HEAD ? "large" : half > ROUND_EYED ? "round" : "small");

const MOODS: Record<Size, Record<Exclude<Mood, "open">, Eye>> = {
  small: {
    blink: { near: ["KK"], far: ["K"] },
    closed: { near: ["KK"], far: ["K"] },
    hurt: { near: ["K.", ".K"], far: ["K", "K"] },
  },
  round: {
    blink: { near: ["KKK"], far: ["KK"] },
    closed: { near: ["K.K", ".K."], far: ["KK"] },
    hurt: { near: ["KK.", "..K", "KK."], far: ["K.", ".K", "K."] },
  },
  large: {
    blink: { near: ["KKKK"], far: ["KKK"] },
    closed: { near: ["K..K", ".KK."], far: ["K.K", ".K."] },
    hurt: { near: ["KK..", "..KK", "KK.."], far: ["KK.", ".KK", "KK."] },
  },
};

/** For each size and skin, the best set first. */
const SUITED: Record<Size, Record<Look["skin"], Eyes[]>> = {
  small: { dark: [ON_DARK], middle: [], light: [ON_LIGHT] },
  round: { dark: [ROUND_ON_DARK, ON_DARK, ROUND], middle: [ROUND], light: [ROUND_ON_LIGHT, ON_LIGHT, ROUND] },
  large: { dark: [LARGE_ON_DARK, LARGE, ON_DARK], middle: [LARGE], light: [LARGE_ON_LIGHT, LARGE] },
};
const eyesOf = ({ eyes, skin }: Look, size: Size): Eye =>
  SUITED[size][skin].find((set) => set[eyes])?.[eyes] ?? EYES[eyes];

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
      if (groups[at] === group && ink[at] !== Ink.dark && tone === SHADOW) pixels[at]++;
    }
  }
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
  const away = Math.abs(angle);
  const on = (px: number, py: number): number => {
    const column = angle < 0 ? 2 * hx - 1 - px : px;
    const at = py * picture.width + column;
    const inside = column >= 0 && column < picture.width && py >= 0 && py < picture.height;
    return inside && picture.ink[at] && picture.group[at] === face.group ? at : -1;
  };
  const put = (px: number, py: number, stamp: string): void => {
    const at = stamp === "." ? -1 : on(px, py);
    if (at >= 0) picture.pixels[at] = FIRST_EYE + STAMPS.indexOf(stamp);
  };
  /** The last column of skin on the side that the face looks to. */
  const edgeAt = (py: number): number => {
    let edge = hx;
    while (edge + 1 < hx + face.half && on(edge + 1, py) >= 0) edge++;
    return edge;
  };
  const size = sizeFor(face.half);
  evenSkin(face, picture, hx, hy);
  const base = eyesOf(look, size);
  const eye: Eye = pose.mood === "open" ? base : MOODS[size][pose.mood];
  const ink = (stamp: string): string => (look.skin === "dark" && stamp === "K" && pose.mood !== "open" ? "W" : stamp);
  const stamp = (rows: string[], left: number, top: number, mirrored: boolean): void => {
    rows.forEach((row, j) => {
      for (let i = 0; i < row.length; i++) put(left + i, top + j, ink(row[mirrored ? row.length - 1 - i : i]));
    });
  };

  const tall = base.near.length;
  const wide = eye.near[0].length;
  const top = Math.round(hy + 1 + face.eyes) - (tall >> 1) - (face.muzzle === "snout" ? 1 : 0);
  const eyeTop = top + ((tall - eye.near.length) >> 1);
  const gap =
    face.half < 4.4 || (wide > 2 && face.half < 6)
      ? 1
      : face.half < 6.7
        ? 2
        : face.half < 8
          ? 3
          : Math.round(face.half * 0.42);
  const mouth = face.mouth === null ? top + tall + (tall < 3 ? 1 : 0) : Math.round(hy + face.mouth);
  const centres: number[] = [];

  if (away < 22.5) {
    if (look.eyes === "one") stamp(eye.near, hx - wide / 2, eyeTop, false);
    else {
      stamp(eye.near, hx - gap - wide, eyeTop, false);
      stamp(eye.near, hx + gap, eyeTop, !eye.lit);
      centres.push(hx - gap - wide / 2, hx + gap + wide / 2);
    }
    if (face.nose) {
      const ny = Math.max(mouth - 1, Math.round(view.see(face.nose, face.group)[1] - 0.5));
      put(hx - 1, ny, "K");
      put(hx, ny, "K");
      if (pose.mouth > 0.5) for (const px of [hx - 1, hx]) put(px, ny + 2, "R");
    } else if (face.muzzle === "none") frontMouth(pose.mouth > 0.5 ? "o" : look.mouth, hx, mouth, put);
    if (look.blush)
      for (const px of [hx - gap - wide - 1, hx - gap - wide, hx + gap + wide - 1, hx + gap + wide])
        put(px, eyeTop + eye.near.length, "B");
  } else if (away < 67.5) {
    const farWide = eye.far[0]?.length ?? 1;
    const far = edgeAt(top + 1) - farWide;
    if (look.eyes === "one") stamp(eye.near, hx + Math.round(face.half * 0.3) - 1, eyeTop, false);
    else {
      const between = face.half > 8 ? Math.round(face.half * 0.4) : 2;
      stamp(eye.far, far, eyeTop, false);
      stamp(eye.near, far - between - wide, eyeTop, false);
      centres.push(far - between - wide / 2, far + farWide / 2);
    }
    if (face.nose) {
      const [nx, ny] = view.see(face.nose, face.group);
      put(Math.round(nx - 0.8), Math.max(mouth - 1, Math.round(ny - 0.5)), "K");
    } else if (face.muzzle === "none" && look.mouth !== "none") {
      put(far - 1, mouth, "M");
      if (look.mouth !== "smile" && look.mouth !== "o") put(far - 2, mouth, "M");
      if (pose.mouth > 0.5) put(far - 1, mouth + 1, "R");
    }
    if (look.blush) for (const px of [far - 5, far - 4]) put(px, eyeTop + eye.near.length, "B");
  } else if (away < 112.5) {
    const left = Math.min(hx + Math.round(face.half * 0.35), edgeAt(top + 1) - wide) - (face.muzzle === "none" ? 0 : 1);
    stamp(eye.near, left, eyeTop, false);
    centres.push(left + wide / 2);
    if (face.nose) {
      const [nx, ny] = view.see(face.nose, face.group);
      put(Math.round(nx - 1), Math.round(ny - 0.5), "K");
    } else if (face.muzzle === "none" && look.mouth !== "none") put(left + wide, mouth, "M");
    if (look.blush) put(left - 1, eyeTop + eye.near.length, "B");
  }
  return pointsOf(face, picture, [hx, hy], top + tall / 2, angle < 0 ? centres.map((px) => 2 * hx - px) : centres);
}

function frontMouth(kind: string, x: number, y: number, put: (px: number, py: number, stamp: string) => void): void {
  const shapes: Record<string, string[]> = {
    smile: [".MM."],
    frown: [".MM."],
    grin: ["M..M", ".MM."],
    cat: ["M..M", ".MM."],
    fangs: ["MMMM", "W..W"],
    o: [".MM.", ".RR."],
    none: [],
  };
  (shapes[kind] ?? []).forEach((row, j) => {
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
