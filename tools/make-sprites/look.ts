/** A creature as it is to be drawn: its kit's recipe, its own traits and its family's small differences in one record. */
import type { ElementKey } from "../../src/data/creature";
import type { Traits } from "../../src/data/creatures/kits";
import type { Pose } from "./pose";
import type { Recipe } from "./recipes/recipe";
import type { Model } from "./render/model";

/** Young, half grown, grown up. */
export type Stage = 0 | 1 | 2;
export type EyeStyle = "soft" | "fierce" | "glow" | "sleepy" | "one" | "slit" | "bright";
export type Mouth = "smile" | "grin" | "fangs" | "o" | "none" | "frown";

export interface Look {
  recipe: Recipe;
  stage: Stage;
  /** Of the whole creature. */
  size: number;
  traits: Traits;
  /** Whose leaves, flames or crystals it wears. */
  element: ElementKey;
  eyes: EyeStyle;
  /** Around the eyes: they need white on dark skin, and a shadow to glow out of on light skin. */
  skin: "dark" | "middle" | "light";
  mouth: Mouth;
  blush: boolean;
  /** Never touches the floor. */
  hovers: boolean;
  /** Against the plan's own proportions. */
  headSize: number;
  girth: number;
  length: number;
  legs: number;
  neck: number;
}

/** What every part gets: the model it adds to, whose part it is, and how that one holds itself. */
export interface Making {
  model: Model;
  look: Look;
  pose: Pose;
}

export const BOTH = [-1, 1] as const;
/** The value for a young, a half grown and a grown creature. */
export const aged = ({ look }: Making, young: number, half: number, grownUp: number): number =>
  [young, half, grownUp][look.stage];

/**
 * Flat bodies turn less than the view goes round them: seen from their edge they would be a line. Degrees to turn back,
 * for a pose's facing.
 */
export function edgeTurn({ pose }: Making): number {
  return [0, 14, 36, -16, 0][Math.round(pose.facing / 45)] ?? 0;
}
