/** What a list can be narrowed down to: by filters that fit its category, and by a word in a name. */
import type { ElementKey } from "../../data/creature";
import type { ItemDef, PoolKey } from "../../data/item-def";
import { G } from "../../namespace";
import { elementColour, foldText, isCalled } from "../menu-kit";
import type { Category } from "./categories";
import type { CategoryCode, Picture, WikiEntry } from "./entry";
import { ball, itemSign, newSign } from "./pictures";

export interface WikiFilter {
  id: string;
  name: string;
  icon: Picture;
  keeps(entry: WikiEntry): boolean;
  /** How many it keeps. */
  count: number;
}

type Plan = Omit<WikiFilter, "count">;

/**
 * A page without a def fails before the predicate runs, so the predicates below can read the
 * item's fields without a check.
 */
const ofItems = (id: string, name: string, icon: Picture, keeps: (item: ItemDef) => boolean): Plan => ({
  id,
  name,
  icon,
  keeps: ({ def }) => def !== undefined && keeps(def),
});

/**
 * The pool's key doubles as the filter's id, and an item found in several pools passes the filter
 * of each.
 */
const ofPool = (pool: PoolKey, name: string, sprite: string): Plan =>
  ofItems(pool, name, itemSign(sprite), ({ pools }) => pools.includes(pool));

/**
 * One item can count under several of these: one without a charge in the shop pool passes both
 * "pas" and "shop", so the counts need not add up to that of "all". "berry" and "mt" go by how the
 * Spanish name begins, so renaming an item can move it out of them.
 */
const ITEM_FILTERS: Plan[] = [
  ofItems("pas", "Pasivos", itemSign("greedy-sphere"), ({ charge }) => !charge),
  ofItems("act", "Activos", itemSign("key-item/scanner"), ({ charge }) => Boolean(charge)),
  ofItems("off", "Ofensivos", ball("#ff7a3a"), (item) => !item.charge && G.NERF.isOffensive(item)),
  ofPool("treasure", "Tesoro", "key-item/treasure-pass"),
  ofPool("shop", "Tienda", "coin"),
  ofPool("boss", "Jefe", "sovereign-orb"),
  ofPool("devil", "Veduzidizo", "key-item/dark-orb"),
  ofPool("angel", "Celestial", "key-item/bright-orb"),
  ofPool("secret", "Secreta", "sparkorb"),
  ofItems("mega", "Megapiedras", itemSign("key-item/red-prism"), ({ megaDex }) => Boolean(megaDex)),
  ofItems("stone", "Piedras", itemSign("power-fire"), ({ stone }) => Boolean(stone)),
  ofItems("arma", "Armas", itemSign("jagged-fang"), ({ flag }) => Boolean(flag?.startsWith("w_"))),
  ofItems("fam", "Compañeros", itemSign("ball/chispa"), ({ familiar, famCap }) => Boolean(familiar || famCap)),
  ofItems("berry", "Bayas", itemSign("heart"), ({ name }) => name.startsWith("Baya ")),
  ofItems("mt", "Discos", itemSign("tr/normal"), ({ name }) => name.startsWith("Disco ")),
];

const ofElement = (element: ElementKey): Plan => ({
  id: element,
  name: G.HUD.elemName(element),
  icon: ball(elementColour(element)),
  keeps: ({ elem }) => elem === element,
});

function elementFilters(entries: WikiEntry[]): Plan[] {
  // A page without an element gives an empty array, which flatMap dissolves, and the Set leaves
  // one key per element however many pages share it.
  const elements = new Set(entries.flatMap(({ elem }) => elem ?? []));
  return [...elements].map(ofElement).sort((a, b) => a.name.localeCompare(b.name, "es"));
}

const NEWS: Plan = { id: "new", name: "Nuevo", icon: newSign, keeps: ({ isNew = false }) => isNew };

/**
 * Puts "all" first, the category's own filters next and "new" last, then drops those that keep
 * nothing. "all" stays even in an empty category, so narrowed can rely on finding filters[0].
 */
function makeFilters({ code, icon }: Category, entries: WikiEntry[]): WikiFilter[] {
  const own = code === "i" ? ITEM_FILTERS : elementFilters(entries);
  const plans: Plan[] = [{ id: "all", name: "Todos", icon, keeps: () => true }, ...own, NEWS];
  return plans
    .map((plan) => ({ ...plan, count: entries.filter(plan.keeps).length }))
    .filter(({ id, count }) => id === "all" || count > 0);
}

export const entriesOf = (code: CategoryCode): WikiEntry[] => G.Wiki.entries(code);

/** Filters last as long as the pages that they were made for. */
const made = new WeakMap<WikiEntry[], WikiFilter[]>();

export function filtersOf(category: Category): WikiFilter[] {
  // The array itself is the key in made: the same array gives back the same filter objects, and a
  // new one gets new filters even if its pages are equal.
  const entries = entriesOf(category.code);
  let filters = made.get(entries);
  if (!filters) made.set(entries, (filters = makeFilters(category, entries)));
  return filters;
}

/** The last answer: screens ask in every step and frame. */
let last: { filter: WikiFilter; query: string; entries: WikiEntry[] } | null = null;

export function narrowed(category: Category, filterId: string | undefined, query: string): WikiEntry[] {
  const filters = filtersOf(category);
  const filter = filters.find(({ id }) => id === filterId) ?? filters[0];
  // Comparing the filter by identity also covers the category and its pages, for each array of
  // pages has filter objects of its own. While filter and query stay, callers get the same array,
  // so they must not reorder or change it.
  if (last?.filter !== filter || last.query !== query) {
    const wanted = foldText(query);
    const kept = entriesOf(category.code).filter(filter.keeps);
    last = { filter, query, entries: wanted ? kept.filter(({ name }) => isCalled(name, wanted)) : kept };
  }
  return last.entries;
}
