/** What the item editor shows: `G.ItemEditor.state`. It lasts as long as the page. */
import type { ItemSnapshot } from "../../data/items/patches";
import type { ItemProposal, ModeratorEntry } from "./proposal-store";

export interface Bench {
  view: "editar" | "props" | "mods";
  /** What the list is narrowed to, and how many rows of it are shown. */
  q: string;
  kind: string;
  live: string;
  tier: string;
  pool: string;
  max: number;
  /** The id of the item on the bench, and the item with its changes. */
  sel: string | null;
  cur: ItemSnapshot | null;
  /** What is wished for beyond numbers. */
  note: string;
  /** The open proposal with which the item was laid there, as it was then. */
  from: ItemProposal | null;
  /** The picker of pictures. */
  spOpen: boolean;
  spQ: string;
  spGroup: string;
  /** The proposals; null until they arrived. */
  rows: ItemProposal[] | null;
  /** Why they, or the moderators, did not. */
  err: string;
  mods: ModeratorEntry[] | null;
  modName: string;
  loading: boolean;
  /** A change is under way. */
  busy: boolean;
}

export const FIRST_ROWS = 80;
/** In place of a folder of pictures. */
export const EVERYWHERE = "*";

export const bench: Bench = {
  view: "editar",
  q: "",
  kind: "todos",
  live: "vivos",
  tier: "",
  pool: "",
  max: FIRST_ROWS,
  sel: null,
  cur: null,
  note: "",
  from: null,
  spOpen: false,
  spQ: "",
  spGroup: EVERYWHERE,
  rows: null,
  err: "",
  mods: null,
  modName: "",
  loading: false,
  busy: false,
};
