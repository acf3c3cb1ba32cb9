/**
 * Face pictures: the same model seen closer and from lower down, with larger hand-made eyes and mouths, one set for each
 * mood, in front of a ground in the creature's own hue.
 */
import { modelOf } from "./body";
import type { PortraitKind, Raster } from "./contract";
import type { Design } from "./design";
import { stampInk } from "./eyes";
import type { Look } from "./look";
import { GROUND } from "./palette";
import { REST } from "./pose";
import { View } from "./render/camera";
import { cast } from "./render/cast";
import type { Face } from "./render/model";
import { type Finish, type Picture, shade } from "./render/shade";

/**
 * Turns a design and a mood into a square raster. The model is built once to measure its head and
 * again at a size that makes the head fill the frame; the second one is cast and shaded. Mood eyes
 * and mouth are then stamped on the face, and the ground goes in last, into pixels still 0. That
 * order matters, since the stamps are clipped by what the shading recorded and the ground would
 * hide which pixels were empty.
 */
const SIZE = 40;
/** Half of the head's width, in pixels. */
const HEAD = 13;
/**
 * Where the head should land in the picture, across and down. It sits below the middle to leave
 * room for ears and horns.
 */
const MIDDLE = [20, 23] as const;
/**
 * Goes into both the pose and the view. The two must agree, as flat bodies turn by the pose to
 * suit the view.
 */
const TURN = 14;
const ABOVE = 20;

/** The eye on the viewer's left, outer column first. */
const EYES: Record<PortraitKind, string[]> = {
  Normal: [".KKK.", "KWWKK", "KWWKK", "KKKKK", "KIIKK", "KLIIK", ".KKK."],
  Determined: ["KK...", "KKKKK", "KWWKK", "KWKKK", "KIIKK", "KLIIK", ".KKK."],
  Surprised: [".KKK.", "KWWWK", "KWKWK", "KWKWK", "KWWWK", "KWWWK", ".KKK."],
  Angry: ["KK...", "KKKK.", ".KWKK", "KWWKK", "KWIIK", ".KIK.", "....."],
  Happy: [".....", ".....", ".KKK.", "KKKKK", "KK.KK", "K...K", "....."],
  Pain: [".....", "KK...", ".KKK.", "...KK", ".KKK.", "KK...", "....."],
};
/**
 * Same five by seven grid as EYES, so either can replace a mood's eye without moving it.
 */
const SLEEPY = [".....", ".....", ".....", "KKKKK", "KIIKK", "KLIIK", ".KKK."];
const SLIT = [".....", "K....", "KKK..", "KKKKK", ".KKKK", "...KK", "....."];
const MOUTHS: Record<PortraitKind, string[]> = {
  Normal: ["M....M", ".MMMM."],
  Determined: [".MMMMM", "M....."],
  Surprised: [".MMMM.", ".MRRM.", ".MRRM.", ".MMMM."],
  Angry: [".MMMM.", "MWRRWM", "M.MM.M"],
  Happy: ["MMMMMM", "MRRRRM", ".MBBM.", "..MM.."],
  Pain: ["MM..MM", ".MRRM.", "MM..MM"],
};
/**
 * These eyes slant, so the right one has to be flipped. The others are drawn alike on both sides,
 * which keeps the glint on the same side of each eye.
 */
const MIRRORED: PortraitKind[] = ["Angry", "Pain", "Determined"];

/**
 * Lets a creature's own eye shape show only in calm moods; strong ones override it. Fierce eyes
 * borrow the Determined shape for Normal, so those two moods share their eyes.
 */
function eyeOf(look: Look, kind: PortraitKind): string[] {
  const calm = kind === "Normal" || kind === "Determined";
  if (calm && look.eyes === "sleepy") return SLEEPY;
  if (calm && look.eyes === "slit") return SLIT;
  if (kind === "Normal" && look.eyes === "fierce") return EYES.Determined;
  return EYES[kind];
}

export function portraitOf({ look, plan }: Design, kind: PortraitKind, finish: Finish): Raster {
  const pose = { ...REST, facing: TURN };
  // A body without a face falls back to values that make near exactly 1, so it is drawn at its
  // usual size.
  const { half, rise, eyes } = modelOf(look, plan, pose).face ?? { half: HEAD, rise: HEAD, eyes: 0 };
  // Scales the head to 13 pixels half width, counting height only up to 1.3 times the width. A
  // half of 6.5 with an equal rise doubles it. A half of 5 with a rise of 9 counts as 6.5 and
  // doubles too, so a tall head may run past the limit.
  const near = HEAD / Math.max(half, Math.min(rise, half * 1.3));
  // Eyes on stalks need room above the head.
  const lower = Math.max(0, -eyes * near * 0.4);
  // Building again at the larger size gives real detail, where stretching finished pixels would
  // only give blocks.
  const model = modelOf({ ...look, size: look.size * near }, plan, pose);
  const view = new View(model, {
    width: SIZE,
    height: SIZE,
    turn: TURN,
    above: ABOVE,
    head: [MIDDLE[0], MIDDLE[1] + lower],
  });
  const picture = shade(model, cast(model, view), finish);
  if (model.face) stampMood(look, kind, model.face, view, picture);
  return { w: SIZE, h: SIZE, pixels: onGround(picture) };
}

function stampMood(look: Look, kind: PortraitKind, face: Face, view: View, picture: Picture): void {
  // Paints only where the picture has ink of the face's own group, so a feature cannot spill past
  // the head or over a horn in front of it.
  const put = (x: number, y: number, stamp: string): void => {
    const at = y * SIZE + x;
    const isInside = x >= 0 && y >= 0 && x < SIZE && y < SIZE;
    if (stamp !== "." && isInside && picture.ink[at] && picture.group[at] === face.group)
      picture.pixels[at] = stampInk(stamp);
  };
  const rows = (stamp: string[], left: number, top: number, mirrored = false, as = (s: string) => s): void => {
    stamp.forEach((row, j) => {
      for (let i = 0; i < row.length; i++) put(left + i, top + j, as(row[mirrored ? row.length - 1 - i : i]));
    });
  };
  const [middleX, middleY] = view.see(face.centre, face.group);
  const low = Math.round(face.eyes * (face.mouth === null ? 0.6 : 1));
  const x = Math.round(middleX) + 3;
  // This is the top row of the eyes, not their middle; the cheeks and the default mouth are
  // counted down from it.
  const y = Math.round(middleY) - 3 + low - (face.muzzle === "snout" ? 2 : 0);
  const apart = 4;
  const drawnInLine = kind === "Happy" || kind === "Pain";
  const hasOne = look.eyes === "one";
  if (hasOne && !drawnInLine) oneEye(x, y, kind === "Angry", put);
  else {
    const eye = eyeOf(look, kind);
    const lit = look.eyes === "glow" || look.eyes === "slit";
    // Glowing and slit eyes become one light ink, but keep their dark outline on light skin, where
    // it would otherwise be lost. On dark skin the thin lines of Happy and Pain turn white so that
    // they can be seen.
    const ink = (stamp: string): string => {
      if (stamp === "." || (lit && look.skin === "light" && stamp === "K")) return stamp;
      if (lit) return "G";
      return look.skin === "dark" && stamp === "K" && drawnInLine ? "W" : stamp;
    };
    const turned = MIRRORED.includes(kind) || look.eyes === "fierce" || look.eyes === "slit";
    // The left eye covers x - 9 to x - 5 and the right one x + 4 to x + 8. A single eye is centred
    // on x instead; it gets here only for Happy and Pain.
    rows(eye, hasOne ? x - 2 : x - apart - 5, y, false, ink);
    if (!hasOne) rows(eye, x + apart, y, turned, ink);
  }
  // With a nose the mouth hangs from it. Otherwise it uses the face's own mouth height, or 8 rows
  // below the top of the eyes when there is none, and beaks and mouthless looks get nothing.
  if (face.nose) {
    const [nx, ny] = view.see(face.nose, face.group).map(Math.round);
    rows(["KKKK", ".KK."], nx - 2, ny);
    rows(MOUTHS[kind], nx - 3, ny + 3);
  } else if (face.muzzle !== "beak" && look.mouth !== "none")
    rows(MOUTHS[kind], x - 3, face.mouth === null ? y + 8 : Math.round(middleY + face.mouth));
  if (look.blush || kind === "Happy")
    for (const side of [x - apart - 6, x + apart + 3]) rows(["BBB", "BBB"], side, y + 7);
}

/**
 * Draws a round eye by distance from its centre: pupil under 1.9, iris to 2.7, white to 3.6,
 * outline to 4.6. Going right from the middle, cells 0, 2, 3 and 4 away are dark, iris, white and
 * outline. Anger starts two rows lower and makes that row a solid lid.
 */
function oneEye(x: number, y: number, angry: boolean, put: (x: number, y: number, stamp: string) => void): void {
  const lid = angry ? 2 : 0; // its row; above it is skin
  for (let j = lid; j < 9; j++) {
    for (let i = 0; i < 9; i++) {
      const far = Math.hypot(i - 4, j - 4);
      if (far > 4.6) continue;
      const pupil = far < 1.9 ? (i === 3 && j === 3 ? "W" : "K") : "I";
      put(x - 4 + i, y - 1 + j, far > 3.6 || j === lid ? "K" : far < 2.7 ? pupil : "W");
    }
  }
}

/** A disc of light behind the head. */
function onGround({ pixels }: Picture): Uint8Array {
  // Copies the pixels, so the shaded picture itself stays as it was.
  const filled = new Uint8Array(pixels);
  for (let at = 0; at < filled.length; at++) {
    if (filled[at]) continue;
    // The centre is 19.5 because pixels run from 0 to 39. Two steps of light lie inside 15.5 and
    // 18.5, and the corners keep the plain ground.
    const far = Math.hypot((at % SIZE) - 19.5, Math.floor(at / SIZE) - 19.5);
    filled[at] = GROUND + (far < 15.5 ? 2 : far < 18.5 ? 1 : 0);
  }
  return filled;
}
