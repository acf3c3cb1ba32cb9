/**
 * The hand-made pixels of eyes: by their style, by how much room a head has for them, and by the skin around them.
 */
import type { EyeStyle, Look } from "./look";
import type { Mood } from "./pose";
import { INKS } from "./render/model";
import { TONES } from "./render/shade";

/** The palette's eight colours after the inks: pupil, iris, white, bright iris, mouth line, mouth, blush, glow. */
export const FIRST_EYE = 1 + INKS * TONES;
/** The palette index of a stamped letter. */
export const stampInk = (letter: string): number => FIRST_EYE + "KIWLMRBG".indexOf(letter);

export interface Eye {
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
  slit: { near: ["KK", "GG"], far: ["K", "G"] },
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
const ROUND_ON_LIGHT: Eyes = { soft: { near: ["KWK", "KKK", "KKK", "KIK"], far: ["KW", "KK", "KK", "KI"], lit: true } };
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

/** Wide open, and as the mood has them. `half` is half the head's width. */
export function eyesFor({ eyes, skin }: Look, half: number, mood: Mood): { open: Eye; now: Eye } {
  const size = sizeFor(half);
  const open = SUITED[size][skin].find((set) => set[eyes])?.[eyes] ?? EYES[eyes];
  return { open, now: mood === "open" ? open : MOODS[size][mood] };
}
