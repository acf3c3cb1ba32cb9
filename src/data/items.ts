/**
 * The items, step by step: each step edits the records of those before it, and nothing runs again during play. Rows say
 * what an item is; the steps decide which of them a run can give.
 *
 * A new item is one row at the end of its family (`items/family-*.ts`) and one line for its picture
 * (`items/pictures/`). `npm test -- src/data src/items` says what it lacks.
 */
import { G, makeWhenRead } from "../namespace";
import type { ItemCategory, ItemDef } from "./item-def";
import { baseActives, baseItems } from "./items/base";
import { itemCat, POOL_MIX } from "./items/categories";
import { pruneDuplicates } from "./items/duplicates";
import { bindToElements } from "./items/element-items";
import { extendedItems } from "./items/extended";
import { familyActives, familyItems } from "./items/families";
import { setupItemEdits } from "./items/patches";
import { bringBaseItemsBack, retireEarlierSet } from "./items/retirement";

declare module "../namespace" {
  interface Namespace {
    /** Passive items. Their order feeds the draws' shuffles. */
    ITEMS: ItemDef[];
    ACTIVES: ItemDef[];
    /** Called in every step: constant time, and always the live record. */
    itemById(id: string | null | undefined): ItemDef | null;
    /** How many items were taken out because another does the same. */
    ITEM_DUPES: number;
    itemCat(item?: ItemDef | null): ItemCategory;
    /** Pool → the share of each category among what is drawn from it. Some pools have none. */
    POOL_MIX: Partial<Record<string, Record<ItemCategory, number>>>;
  }
}

/** Needs the creatures' names. */
function makeItems(): void {
  const families = familyItems();
  G.ACTIVES = [...baseActives(), ...familyActives()];
  const base = baseItems();
  G.ITEMS = [...base, ...extendedItems([...base, ...families, ...G.ACTIVES]), ...families];

  const all = [...G.ITEMS, ...G.ACTIVES];
  retireEarlierSet(all);
  bringBaseItemsBack(all);
  bindToElements(all);
  setupItemEdits();
  G.ITEM_DUPES = pruneDuplicates(G.ITEMS, G.ACTIVES);
}

export function setupItems(): void {
  makeWhenRead(["ITEMS", "ACTIVES", "ITEM_DUPES", "ItemEdits", "ITEM_OVERRIDES"], makeItems);
  G.itemById = lookUp();
  G.itemCat = itemCat;
  G.POOL_MIX = POOL_MIX;
}

/** Made anew only when a table has grown or shrunk. */
function lookUp(): (id: string | null | undefined) => ItemDef | null {
  let known = new Map<string, ItemDef>();
  return (id) => {
    if (known.size !== G.ITEMS.length + G.ACTIVES.length) {
      known = new Map([...G.ITEMS, ...G.ACTIVES].map((item) => [item.id, item]));
    }
    return known.get(id ?? "") ?? null;
  };
}
