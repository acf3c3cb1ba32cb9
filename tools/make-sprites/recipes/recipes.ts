/** Every kit's recipe. */
import type { KitKey } from "../../../src/data/creatures/kits";
import { BALLS } from "./balls";
import { BEASTS } from "./beasts";
import { BIRDS_AND_DRAGONS } from "./birds-and-dragons";
import { CRAWLERS } from "./crawlers";
import { FIGURES } from "./figures";
import { GOLEMS } from "./golems";
import { PLANTS } from "./plants";
import type { Recipe } from "./recipe";
import { RELICS } from "./relics";
import { SEA_LIFE } from "./sea-life";
import { SMALL_ANIMALS } from "./small-animals";
import { SPIRITS } from "./spirits";
import { TOYS } from "./toys";

/**
 * The full Record makes a kit without a recipe a type error, which the partial tables cannot show
 * by themselves. If two tables hold the same key, the later spread replaces the whole recipe;
 * nothing is merged.
 */
export const RECIPES: Record<KitKey, Recipe> = {
  ...BEASTS,
  ...SMALL_ANIMALS,
  ...BIRDS_AND_DRAGONS,
  ...SEA_LIFE,
  ...CRAWLERS,
  ...PLANTS,
  ...FIGURES,
  ...BALLS,
  ...GOLEMS,
  ...SPIRITS,
  ...RELICS,
  ...TOYS,
};
