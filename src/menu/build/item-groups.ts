/** The items of a recorded run, each once with how often it was held. */
import type { RunRecord } from "../../account/records";
import type { ItemDef } from "../../data/item-def";
import { G } from "../../namespace";
import { foldText } from "../menu-kit";

export interface ItemGroup {
  def: ItemDef;
  n: number;
}

/** In the order in which they were found. Items that have left the game since are left out. */
export function groupItems({ items = [] }: RunRecord): ItemGroup[] {
  const groups = new Map<string, ItemGroup>();
  for (const id of items) {
    const known = groups.get(id);
    const def = known ? null : G.itemById(id);
    if (known) known.n++;
    else if (def) groups.set(id, { def, n: 1 });
  }
  return [...groups.values()];
}

export function searchItems(groups: ItemGroup[], query: string): ItemGroup[] {
  const wanted = foldText(query);
  if (!wanted) return groups;
  return groups.filter(({ def: { name, id } }) =>
    [name, G.T(name), id].some((text) => foldText(text).includes(wanted)),
  );
}

export const itemColour = (item: ItemDef): string => G.HUD.INV_CAT_COL[G.itemCat(item)] ?? "#c8c8d4";
