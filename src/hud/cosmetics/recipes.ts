/**
 * What a made look is like: a seeded recipe draws it from the key. Every page and every market must draw the same, and
 * players own what was drawn, so neither the order of the draws nor any list may ever change.
 */
import { hashStr, RNG } from "../../core/random";
import { type LookFamily, type LookKey, parseKey } from "./look-keys";

export type Rarity = "comun" | "raro" | "epico" | "legendario";

export type FrameStyle =
  | ("solid" | "double" | "dashed" | "dots" | "checker" | "gradient" | "braid" | "pixel")
  | ("neon" | "gems" | "studs" | "vine" | "flame" | "frost" | "rainbow" | "ribbon");
export type Ornament =
  ("none" | "rivet" | "gem" | "star" | "leaf" | "heart") | ("diamond" | "ball" | "bolt" | "crown" | "rlogo");
export type FrameMotion = "none" | "pulse" | "shimmer" | "sparkle" | "spin";
export type TitleMode = "solid" | "pulse" | "rainbow" | "brigand";
export type TrailShape =
  | ("circle" | "square" | "star" | "heart" | "diamond" | "ring" | "spark")
  | ("tri" | "leaf" | "note" | "petal" | "bolt" | "ball" | "rlogo");
export type TrailColours = "single" | "duo" | "pastel" | "neon" | "rainbow" | "brigand" | "brigandfire";
export type TrailMotion = "none" | "wobble" | "spiral" | "rise" | "fall";

/** Hue in degrees, saturation and lightness in percent. */
export type Tint = readonly [hue: number, sat: number, lit: number];

/**
 * What recipeOf settles before a look is drawn: the parts read from the key, the rarity and the
 * price. The three draw functions spread it unchanged into their result.
 */
interface Offer extends LookKey {
  key: string;
  rar: Rarity;
  price: number;
}

export interface FrameRecipe extends Offer {
  kind: "frame";
  style: FrameStyle;
  /** Hues may pass 359. */
  hue: number;
  /**
   * In the market it is hue plus a turn, so it can reach 559. For the crew it is the hue of a
   * separately drawn tint and may equal the first.
   */
  hue2: number;
  sat: number;
  lit: number;
  /** Of the band, against the usual one. */
  thick: number;
  orn: Ornament;
  anim: FrameMotion;
  seed: number;
  /** The crew's second colour. */
  bd2: Tint | null;
  /** Place of the crew's first colour in their list. */
  crewTint: number | null;
  /**
   * Null for a common frame, otherwise a number from 0 to 19.
   */
  epithet: number | null;
}

export interface TitleRecipe extends Offer {
  kind: "title";
  hue: number;
  sat: number;
  lit: number;
  mode: TitleMode;
}

export interface TrailRecipe extends Offer {
  kind: "trail";
  shape: TrailShape;
  hue: number;
  hue2: number;
  pal: TrailColours;
  size: number;
  /** Draws each point of the trail, or every second one. */
  every: 1 | 2;
  motion: TrailMotion;
  glow: boolean;
  /** Made for the crew. */
  bd: boolean;
}

export type Recipe = FrameRecipe | TitleRecipe | TrailRecipe;

/** The share of each, in percent. */
const WEIGHTS: readonly (readonly [Rarity, number])[] = [
  ["comun", 55],
  ["raro", 28],
  ["epico", 13],
  ["legendario", 4],
];

/** Gold tickets in the market, medals at night. */
const PRICES: Readonly<Record<LookFamily, Readonly<Record<Rarity, readonly [least: number, most: number]>>>> = {
  shop: { comun: [12, 20], raro: [25, 40], epico: [50, 75], legendario: [100, 150] },
  brigand: { comun: [5, 9], raro: [10, 16], epico: [18, 28], legendario: [35, 50] },
};

/** Rotating offers a day, of each kind. The markets add one legendary look. */
export const QUOTA: Readonly<Record<LookFamily, Readonly<Partial<Record<Rarity, number>>>>> = {
  shop: { comun: 2, raro: 2, epico: 1 },
  brigand: { comun: 1, raro: 1, epico: 1 },
};

/**
 * A frame keeps the place drawn here as crewTint. Hue alone does not tell the entries apart: 355
 * and 0 both stand twice, with other saturation or lightness.
 */
const CREW_TINTS: readonly Tint[] = [
  [355, 85, 50],
  [0, 0, 22],
  [0, 0, 92],
  [45, 90, 55],
  [355, 70, 35],
];

const FRAME_STYLES: Readonly<Record<Rarity, readonly FrameStyle[]>> = {
  comun: ["solid", "double", "dashed", "dots", "checker", "pixel"],
  raro: ["double", "gradient", "checker", "pixel", "studs", "braid", "ribbon", "dots"],
  epico: ["gradient", "braid", "neon", "gems", "vine", "studs", "frost", "flame", "ribbon"],
  legendario: ["rainbow", "flame", "frost", "neon", "gems"],
};
/**
 * Repeats are deliberate weight: "none" fills two of the three common places, so removing one as a
 * duplicate would change what keys draw.
 */
const ORNAMENTS: Readonly<Record<Rarity, readonly Ornament[]>> = {
  comun: ["none", "none", "rivet"],
  raro: ["rivet", "gem", "star", "leaf", "none"],
  epico: ["gem", "star", "heart", "diamond", "ball", "bolt", "leaf"],
  legendario: ["crown", "gem", "star", "diamond", "ball"],
};
const FRAME_MOTIONS: Readonly<Record<Rarity, readonly FrameMotion[]>> = {
  comun: ["none"],
  raro: ["none", "none", "pulse"],
  epico: ["shimmer", "sparkle", "pulse"],
  legendario: ["spin", "sparkle", "shimmer"],
};
const TRAIL_SHAPES: Readonly<Record<Rarity, readonly TrailShape[]>> = {
  comun: ["circle", "square", "diamond", "tri"],
  raro: ["circle", "square", "star", "diamond", "ring", "leaf", "petal"],
  epico: ["star", "heart", "ring", "spark", "note", "leaf", "petal", "bolt"],
  legendario: ["star", "heart", "spark", "ball", "note", "bolt"],
};
/** How far the second hue lies from the first. */
const FRAME_TURNS = [30, 60, 150, 180, 200];
const TRAIL_TURNS = [40, 120, 180];
/**
 * Hue 0 stands for white here, not red: drawTitle gives it no saturation.
 */
const CREW_TITLE_HUES = [355, 0, 45, 10];
const CREW_TRAIL_HUES = [0, 45, 355];
const EPITHETS = 20;

/**
 * Takes one draw from 0 to 100 and subtracts the shares until it falls below zero. A value of 60
 * leaves 5 after the common share, then -23, so it is "raro". Exactly 83 leaves 0 after two
 * shares, which is not below zero, and goes on to "epico".
 */
function drawRarity(rng: RNG): Rarity {
  let value = 100 * rng.next();
  for (const [rarity, weight] of WEIGHTS) {
    value -= weight;
    if (value < 0) return rarity;
  }
  // The shares add up to 100, so a draw below 100 has already returned in the loop. This keeps the
  // function total if rounding leaves a remainder.
  return "legendario";
}

/**
 * Continues with the generator that has already given rarity and price. Crew and market frames
 * take different draws along the way, which is harmless because the family is part of the parsed
 * key.
 */
function drawFrame(rng: RNG, offer: Offer): FrameRecipe {
  const { rar } = offer;
  const crew = offer.fam === "brigand";
  let style = rng.pick(FRAME_STYLES[rar]);
  const crewTint = crew ? rng.int(0, CREW_TINTS.length - 1) : null;
  // The zeros only hold the place of a market frame's saturation and lightness. Those are drawn
  // further down, after the turn, and drawing them here would change the order.
  let [hue, sat, lit] = crewTint === null ? [rng.int(0, 359), 0, 0] : CREW_TINTS[crewTint];
  // Drawn for the crew too, though only market frames use it. Skipping it there would shift the
  // crew draws that follow.
  const turn = rng.pick(FRAME_TURNS);
  const hue2 = crew ? rng.pick(CREW_TINTS)[0] : hue + turn;
  if (!crew) [sat, lit] = [rng.int(60, 95), rng.int(45, 65)];
  const thick = 0.8 + 0.6 * rng.next();
  // The number of draws varies: a market frame only picks, while a crew frame first tosses for
  // "rlogo" and picks only if it loses.
  const orn = crew && rng.next() < 0.5 ? "rlogo" : rng.pick(ORNAMENTS[rar]);
  let anim = rng.pick(FRAME_MOTIONS[rar]);
  const seed = rng.int(0, 9999);
  const bd2 = crew ? rng.pick(CREW_TINTS) : null;
  // The crew's colours are its own: nothing turns them.
  if (crew && anim === "spin") anim = "shimmer";
  // Swapped after the pick instead of being left out of the lists, so both families share the
  // lists and no further draw is spent.
  if (crew && style === "rainbow") style = "neon";
  // Common frames skip this draw, which shifts nothing because it is the last one.
  const epithet = rar === "comun" ? null : rng.int(0, EPITHETS - 1);
  return { ...offer, kind: "frame", style, hue, hue2, sat, lit, thick, orn, anim, seed, bd2, crewTint, epithet };
}

function drawTitle(rng: RNG, offer: Offer): TitleRecipe {
  const { rar } = offer;
  const crew = offer.fam === "brigand";
  const hue = crew ? rng.pick(CREW_TITLE_HUES) : rng.int(0, 359);
  // White takes fixed values and skips two draws. Nothing is drawn after them, since the mode
  // follows from rarity and family alone.
  const white = crew && hue === 0;
  const sat = white ? 0 : rng.int(70, 95);
  const lit = white ? 85 : rng.int(58, 72);
  const rich = crew ? "brigand" : "rainbow";
  const mode = rar === "legendario" ? rich : rar === "epico" ? "pulse" : "solid";
  return { ...offer, kind: "title", hue, sat, lit, mode };
}

/**
 * Draws only for "epico" and "raro"; the other two have a fixed answer and leave the generator
 * where it was.
 */
function drawTrailColours(rng: RNG, rarity: Rarity): TrailColours {
  if (rarity === "legendario") return "rainbow";
  if (rarity === "epico") return rng.pick(["duo", "neon", "pastel"] as const);
  return rarity === "raro" ? rng.pick(["duo", "single", "pastel"] as const) : "single";
}

function drawTrail(rng: RNG, offer: Offer): TrailRecipe {
  const { rar } = offer;
  const crew = offer.fam === "brigand";
  const shape = crew && rng.next() < 0.12 ? "rlogo" : rng.pick(TRAIL_SHAPES[rar]);
  const hue = crew ? rng.pick(CREW_TINTS)[0] : rng.int(0, 359);
  // A market hue of 300 with a turn of 120 gives 420, left unwrapped. The crew's second hue comes
  // from its own list and has no fixed distance from the first.
  const hue2 = crew ? rng.pick(CREW_TRAIL_HUES) : hue + rng.pick(TRAIL_TURNS);
  // Called for the crew as well, although its palette replaces the answer: the call may spend a
  // draw, and size and motion come after it.
  const drawn = drawTrailColours(rng, rar);
  const pal = crew ? (rar === "legendario" ? "brigandfire" : "brigand") : drawn;
  const size = 0.7 + 0.6 * rng.next();
  const every = rar === "comun" ? 2 : 1;
  const motions: readonly TrailMotion[] =
    rar === "comun" ? ["none", "wobble"] : ["none", "wobble", "spiral", "rise", "fall"];
  const motion = rng.pick(motions);
  const glow = rar === "epico" || rar === "legendario";
  return { ...offer, kind: "trail", shape, hue, hue2, pal, size, every, motion, glow, bd: crew };
}

/** Null for whatever is no key of a made look. */
export function recipeOf(key: string): Recipe | null {
  const parsed = parseKey(key);
  if (!parsed) return null;
  // The whole key text is the seed, and this one generator serves rarity, price and look in that
  // order. An extra draw anywhere would alter what comes after it.
  const rng = new RNG(hashStr(key));
  const rar = drawRarity(rng);
  const [least, most] = PRICES[parsed.fam][rar];
  // Both ends can come up. For a rare market look, from 25 to 40, a draw of 0.5 gives 25 +
  // round(7.5) = 33.
  const price = least + Math.round(rng.next() * (most - least));
  const offer: Offer = { ...parsed, key, rar, price };
  if (parsed.kind === "frame") return drawFrame(rng, offer);
  return parsed.kind === "title" ? drawTitle(rng, offer) : drawTrail(rng, offer);
}
