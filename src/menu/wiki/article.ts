/** An article of the encyclopedia as it is written. */
import type { FormKey } from "../../data/creature";
import type { DetailRow } from "../../data/item-def";

export interface Article {
  id: string;
  name: string;
  desc: string;
  rows?: DetailRow[];
  /** The creature or else the item that illustrates it. */
  form?: FormKey;
  sprite?: string;
  isNew?: boolean;
}

/** In Spanish, with at most one decimal. */
export const percent = (share: number): string => `${Number((100 * share).toFixed(1))} %`.replace(".", ",");
