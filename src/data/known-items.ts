/** Records of items by their ids, as runs and players keep them. */
import { G } from "../namespace";
import type { ItemDef } from "./item-def";

/** Without those that the game no longer knows. */
export const knownItems = (ids: Iterable<string>): ItemDef[] =>
  [...ids].map((id) => G.itemById(id)).filter((item) => item !== null);
