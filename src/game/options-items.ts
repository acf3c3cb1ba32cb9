/** What can be selected on each tab of the options. */
import type { PadActionId } from "../core/gamepad/buttons";
import type { ActionId } from "../core/input";
import type { Game, Rect } from "./game";
import { bindingItems } from "./options-bindings";
import { rowRects } from "./options-layout";
import { OPTION_TABS, type OptionRow, type OptionTab } from "./options-tabs";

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

export const isRow = (item: OptionItem): item is RowItem => "row" in item;

export const currentTab = ({ optTab = 0 }: Game): OptionTab => OPTION_TABS[optTab];

export function itemsOf(tab: OptionTab): OptionItem[] {
  if (tab.kind === "controls") return bindingItems();
  const rects = rowRects(tab.rows);
  return tab.rows.map((row, i) => ({ kind: row.kind, row, rect: rects[i] }));
}
