/** How an item is written down: one row, with what the record needs and the category that its card must show. */
import type { IconShape, ItemCategory, ItemDef, PoolKey } from "../item-def";
import type { FamiliarKey, ItemFlag } from "../item-names";

type PoolText = PoolKey | `${PoolKey} ${PoolKey}` | `${PoolKey} ${PoolKey} ${PoolKey}`;

export interface ItemRow extends Omit<ItemDef, "pools" | "icon" | "flag" | "familiar"> {
  flag?: ItemFlag;
  familiar?: FamiliarKey;
  /** Separated by blanks, in the order in which the encyclopedia names them. Without one the item is never drawn. */
  pools?: PoolText;
  /**
   * A check, not a choice: `itemCat` sorts items by their flags, numbers and words of the Spanish description
   * (`categories.ts`), and a test compares. Active items have none.
   */
  cat?: ItemCategory;
  /** The picture, out of the picture folders. */
  sprite?: string;
  /** Glow of its pedestal, and the drawn figure until the picture is there. */
  color?: string;
  shape?: IconShape;
  art?: string;
}

/** The record of a row. `color` is what a row without one glows in. */
export function itemOf(row: ItemRow, color: string): ItemDef {
  const { cat: _target, pools, sprite, art, shape = "charm", color: own = color, ...fields } = row;
  return {
    w: 2, tier: 1, ...fields,
    pools: pools ? (pools.split(" ") as PoolKey[]) : [], // the type of `pools` allows nothing else
    icon: { shape, color: own, ...(sprite && { sprite }), ...(art && { art }) },
  };
}
