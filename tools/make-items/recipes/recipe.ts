/** How a thing is drawn: by a function that gets a painter and the thing's look. */
import type { ElementKey } from "../../../src/data/creature";
import type { DrawingOption } from "../../../src/data/item-pictures";
import type { Hex } from "../paint/materials";
import type { Painter } from "../paint/painter";

export interface Look extends Partial<Record<DrawingOption, string>> {
  main: Hex;
  second: Hex;
  element?: ElementKey;
  /** How many of it there are. */
  count?: number;
}

export type Recipe = (art: Painter, look: Look) => void;

/** A recipe may come in several forms, chosen by their number or their name. */
export type Recipes = Record<string, Recipe | readonly Recipe[] | Record<string, Recipe>>;

export interface Order {
  recipe: string;
  /** Its number or its name. */
  form: number | string;
  /** 1 fills the frame. */
  size?: number;
  look: Look;
}
