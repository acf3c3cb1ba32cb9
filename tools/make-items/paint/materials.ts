/** What things are made of: a colour in six tones, and how its surface takes the light. */
import { type Hex, tonesOf } from "../../make-sprites/render/colour";

export type { Hex };
export type Surface = "matte" | "glossy" | "metal" | "glass" | "glow";

export interface Material {
  surface: Surface;
  tones: readonly Hex[];
}

/** From the outline to the highlight. */
export const OUTLINE = 0;
export const DEEP = 1;
export const SHADOW = 2;
export const BASE = 3;
export const LIGHT = 4;
export const SHINE = 5;

const known = new Map<string, Material>();

/** The same material for the same colour and surface: what is alike grows together in a picture. */
function material(colour: Hex, surface: Surface): Material {
  const key = surface + colour;
  let found = known.get(key);
  if (!found) {
    found = { surface, tones: tonesOf(colour) };
    known.set(key, found);
  }
  return found;
}

export const matte = (colour: Hex): Material => material(colour, "matte");
export const glossy = (colour: Hex): Material => material(colour, "glossy");
export const metal = (colour: Hex): Material => material(colour, "metal");
export const glass = (colour: Hex): Material => material(colour, "glass");
export const glow = (colour: Hex): Material => material(colour, "glow");

// What these are made of looks the same everywhere: it ties the pictures together.
export const GOLD = metal("#f4bc3c");
export const STEEL = metal("#b4c2d6");
export const IRON = metal("#8490a8");
export const COPPER = metal("#d8804c");
export const WOOD = matte("#a06c44");
export const BARK = matte("#7a4c38");
export const CORK = matte("#d09c60");
export const ROPE = matte("#dcb674");
export const PAPER = matte("#f6ead0");
export const CREAM = matte("#fff0d0");
export const BONE = matte("#f2e8d0");
export const LEAF = matte("#5cb848");
export const FERN = matte("#3c8c50");
export const SLATE = matte("#6c6678");
export const INK = matte("#4a4258");
export const WHITE = matte("#f8f8fc");
export const RED = matte("#dc4444");
export const VIAL = glossy("#d4e8f4");
export const FLAME = glow("#ff9c30");
export const SPARKLE = matte("#fff8d0");

type Step = readonly [from: number, tone: number];

/** The tones of each surface by how squarely the light meets it, from the brightest side to the far one. */
const STEPS: Record<Surface, readonly Step[]> = {
  matte: steps("0.74 light, 0.2 base, -0.3 shadow, -2 deep"),
  glossy: steps("0.955 shine, 0.74 light, 0.2 base, -0.3 shadow, -0.68 deep, -2 shadow"),
  metal: steps("0.93 shine, 0.74 light, 0.38 base, 0.02 shadow, -0.5 deep, -2 shadow"),
  // Dark where the light enters, bright where it leaves.
  glass: steps("0.95 shine, 0.8 light, 0.3 shadow, -0.25 base, -0.62 light, -2 base"),
  glow: steps("0.98 shine, 0.7 light, -2 base"),
};

function steps(text: string): Step[] {
  const tones = ["outline", "deep", "shadow", "base", "light", "shine"];
  return text.split(", ").map((step): Step => {
    const [from, tone] = step.split(" ");
    return [Number(from), tones.indexOf(tone)];
  });
}

export const toneOf = (surface: Surface, light: number): number =>
  STEPS[surface].find(([from]) => light > from)?.[1] ?? SHADOW;
