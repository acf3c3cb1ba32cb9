/** What can be selected on each tab of the options, and what the screen remembers of it. */
import type { PadActionId } from "../../core/gamepad/buttons";
import type { ActionId } from "../../core/input";
import type { Game, Rect } from "../game";
import { bindingItems } from "./bindings";
import { rowRects } from "./layout";
import { OPTION_TABS, type OptionRow, type OptionTab } from "./tabs";

declare module "../game" {
  interface Game {
    /** The tab, which stays between visits, and the entry selected on it. */
    optTab?: number;
    optIdx: number;
    /** The slider that follows the pointer. */
    optDrag?: RowItem | null;
    /** The key or button that is being chosen. */
    optCap?: Capture | null;
    /** Steps of fading in, up to 10. */
    optT: number;
    /** A short answer, and the frame at which it was given. */
    optMsg?: { text: string; t: number } | null;
    /** A new language was chosen here. */
    langChanged?: boolean;
  }
}

export interface RowItem {
  kind: OptionRow["kind"];
  row: OptionRow;
  rect: Rect;
  /** Drawn on one line, on the tab of the controls. */
  line?: boolean;
}

/** One of an action's two keys. */
export interface KeyItem {
  kind: "key";
  act: ActionId;
  slot: 0 | 1;
  /** The action's place in the list. */
  kr: number;
  rect: Rect;
  /** The whole line of the action. */
  rowRect: Rect;
}

export interface PadItem {
  kind: "pad";
  act: PadActionId;
  rect: Rect;
}

export type OptionItem = RowItem | KeyItem | PadItem;

export interface Capture {
  kind: "key" | "pad";
  act: string;
  slot: 0 | 1;
  /** The frame at which it began. */
  t0: number;
}

export const isRow = (item: OptionItem): item is RowItem => "row" in item;

export const currentTab = ({ optTab = 0 }: Game): OptionTab => OPTION_TABS[optTab];

export function itemsOf(tab: OptionTab): OptionItem[] {
  if (tab.kind === "controls") return bindingItems();
  const rects = rowRects(tab.rows);
  return tab.rows.map((row, i) => ({ kind: row.kind, row, rect: rects[i] }));
}

const MESSAGE = 200;

export function say(game: Game, text: string): void {
  game.optMsg = { text, t: game.frame };
}

/** The answer, as long as it is fresh. */
export const messageOf = ({ optMsg, frame }: Game): string | null =>
  optMsg && frame - optMsg.t < MESSAGE ? optMsg.text : null;
