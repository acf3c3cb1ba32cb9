/** Every recipe by the name that the pictures' rows use. */
import { ANIMAL_FINDS } from "./animal-finds";
import { BOMBS } from "./bombs";
import { BOTTLES } from "./bottles";
import { CONTAINERS } from "./containers";
import { DEVICES } from "./devices";
import { FEATHERS } from "./feathers";
import { FOOD } from "./food";
import { FOSSILS } from "./fossils";
import { FRUIT } from "./fruit";
import { INSTRUMENTS } from "./instruments";
import { JEWELS } from "./jewels";
import { LIGHTS } from "./lights";
import { ORBS } from "./orbs";
import { PAPERS } from "./papers";
import { PLANTS } from "./plants";
import type { Order, Recipe, Recipes } from "./recipe";
import { RECORDS } from "./records";
import { REMEDIES } from "./remedies";
import { STONES } from "./stones";
import { SWEETS } from "./sweets";
import { TOOLS } from "./tools";
import { TOYS } from "./toys";
import { TREASURES } from "./treasures";
import { WORN } from "./worn";

/**
 * Merges the recipe tables of the groups into one lookup, lists its forms, and turns a name and
 * form into the function that draws. Where two tables share a key, the one spread later wins.
 */
export const RECIPES: Recipes = {
  ...FRUIT,
  ...PLANTS,
  ...FEATHERS,
  ...ANIMAL_FINDS,
  ...BOTTLES,
  ...REMEDIES,
  ...SWEETS,
  ...FOOD,
  ...STONES,
  ...FOSSILS,
  ...RECORDS,
  ...BOMBS,
  ...ORBS,
  ...PAPERS,
  ...WORN,
  ...JEWELS,
  ...TOOLS,
  ...CONTAINERS,
  ...LIGHTS,
  ...TREASURES,
  ...INSTRUMENTS,
  ...DEVICES,
  ...TOYS,
};

/** Every form there is, by the name or number that an order calls it. */
export const FORMS: Pick<Order, "recipe" | "form">[] = Object.entries(RECIPES).flatMap(([recipe, forms]) => {
  // A lone recipe is listed once, as form 0.
  if (typeof forms === "function") return { recipe, form: 0 };
  // Object.keys gives "2" even for a list, so list forms become numbers again, while named forms
  // stay text.
  return Object.keys(forms).map((form) => ({ recipe, form: Array.isArray(forms) ? Number(form) : form }));
});

/** Numbers past the last form begin again. */
export function recipeFor(name: string, form: number | string): Recipe {
  // An unknown name becomes an empty list, which yields no recipe and ends in the error below.
  const found = RECIPES[name] ?? [];
  // A lone recipe ignores the form asked for.
  if (typeof found === "function") return found;
  // Names must match exactly; only numbers wrap. With three forms, 4 % 3 gives 1, the second.
  const recipe =
    typeof form === "string"
      ? new Map(Object.entries(found)).get(form)
      : Object.values(found).at(form % Object.values(found).length);
  if (!recipe) throw new Error(`No recipe draws "${name} ${form}"`);
  return recipe;
}
