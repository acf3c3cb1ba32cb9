/** What every row must hold, told in one line each: what is wrong, and what to do about it. */
import type { ItemDef } from "../item-def";
import { pictures } from "../item-pictures";
import { DEFENSE_WORDS, itemCat, SHOT_WORDS } from "./categories";
import type { ItemRow } from "./item-row";

/**
 * Built once when the module loads, so that looking up a row's picture is one step.
 */
const PATHS = new Set(pictures().map(({ path }) => path));

/**
 * Keyed by the category that a row claims, not by the one found; a claim without an entry here
 * gets "see categories.ts" instead.
 */
const HINTS: Partial<Record<string, string>> = {
  shot: `name one of: ${SHOT_WORDS.join(", ")}`,
  defense: `name one of: ${DEFENSE_WORDS.join(", ")}; and none of: ${SHOT_WORDS.join(", ")}`,
  utility: `leave out all of: ${[...SHOT_WORDS, ...DEFENSE_WORDS].join(", ")}`,
};

/** `items` are the finished records; rows that became none were dropped on the way. */
export function rowFaults(rows: ItemRow[], items: ItemDef[]): string[] {
  const byId = new Map(items.map((item) => [item.id, item]));
  // Ids and names are keys of the same map, and the value is the id of the row that used them.
  const seen = new Map<string, string>();
  return rows.flatMap((row) => {
    const { id, name, desc, cat, sprite, art, bombs, charge } = row;
    const item = byId.get(id);
    const faults: string[] = [];
    const found = item && itemCat(item);
    if (!/^[a-z\d_]+$/.test(id)) faults.push("ids are small letters, digits and _");
    // The name is compared only when the id is new, so a row copied whole gets one fault here and
    // not two.
    if (seen.has(id)) faults.push("another row has this id");
    else if (seen.has(name)) faults.push(`"${name}" is the name of ${seen.get(name)} too, and a banner finds the picture by the name`);
    if (!item) faults.push("it is in no table");
    if (!sprite && !art) faults.push("it has no picture");
    else if (sprite && !PATHS.has(sprite)) faults.push(`there is no picture "${sprite}": give it a line in src/data/items/pictures`);
    // A row with `charge` may go without a category; if it names one, that is still compared.
    if (!cat && !charge) faults.push("say which category it belongs to");
    else if (cat && found !== cat) faults.push(`its description makes it "${found}", not "${cat}"; ${HINTS[cat] ?? "see categories.ts"}`);
    if (bombs === 5 && !desc.startsWith("+5 Sparkorbs")) faults.push('it gives 5 Sparkorbs, so it says "+5 Sparkorbs" first');
    // This comes after the checks, or the row would clash with itself. Of two rows with one id,
    // the later gets the fault.
    seen.set(id, id).set(name, id);
    return faults.map((fault) => `${id}: ${fault}`);
  });
}
