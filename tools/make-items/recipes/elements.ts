/** An element's colours on things: its own, one that goes well with it, and the glow of its sign. */
import type { ElementKey } from "../../../src/data/creature";
import type { Hex } from "../paint/materials";
import type { Look } from "./recipe";

/**
 * The Record type makes the compiler demand a row for each ElementKey and refuse unknown ones.
 * Positions matter: elementColours reads 0 and 1, glowOf reads 2.
 */
const COLOURS: Record<ElementKey, readonly [main: Hex, second: Hex, glow: Hex]> = {
  electric: ["#ffe44d", "#e8903c", "#fff6b0"],
  fire: ["#f86c30", "#ffd060", "#ffe0a0"],
  water: ["#4fa8f8", "#d0f0ff", "#d8f0ff"],
  grass: ["#62cc50", "#f4f090", "#e4ffc8"],
  normal: ["#ecdcc0", "#a88868", "#ffffff"],
  psychic: ["#f27bd0", "#fff0a0", "#ffe0f6"],
  ghost: ["#8e6cf0", "#b0f0e8", "#e0d8ff"],
  poison: ["#b45cf0", "#c8f060", "#f0d0ff"],
  bug: ["#b8d24a", "#f09040", "#f4ffb8"],
  rock: ["#b89a6a", "#7c6858", "#f4e4c8"],
  ground: ["#d9a65a", "#8c5c40", "#fff0c8"],
  flying: ["#a8c4ff", "#ffffff", "#ffffff"],
  fighting: ["#d8583c", "#ffe0b0", "#ffd8c0"],
  dark: ["#6a5680", "#e05068", "#e0c8f0"],
  dragon: ["#7058f4", "#f8b048", "#ffe0a0"],
  ice: ["#9ae8f0", "#ffffff", "#ffffff"],
  steel: ["#b0c0d4", "#5c88c0", "#f4f8ff"],
  fairy: ["#ff9ad8", "#fff4b0", "#fff0f8"],
};
/**
 * The cast is needed because Object.keys is typed as string[]. The order is that of the rows
 * above.
 */
export const ELEMENTS = Object.keys(COLOURS) as ElementKey[]; // the record names them all

/**
 * Searching the list narrows a free string to an ElementKey. A missing or unknown name finds
 * nothing and gives undefined, while "fire" gives main "#f86c30" and second "#ffd060".
 */
export function elementColours(element?: string): Pick<Look, "main" | "second" | "element"> | undefined {
  const key = ELEMENTS.find((one) => one === element);
  return key && { element: key, main: COLOURS[key][0], second: COLOURS[key][1] };
}

export const glowOf = (element: ElementKey): Hex => COLOURS[element][2];
