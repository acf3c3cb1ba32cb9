/** What a tab of the panel is made of. They stand in one list, in `tabs.ts`. */
import type { Markup } from "./html";
import type { IconName } from "./icons";

export interface TabHead {
  title: string;
  /** The line under it. */
  sub?: string;
  /** At the right: filters, a search field, signs. */
  tools?: Markup;
}

export type Field = HTMLInputElement | HTMLTextAreaElement | HTMLSelectElement;

export interface StaffTab {
  id: string;
  label: string;
  icon: IconName;
  /** Moderators have it too. */
  mod?: boolean;
  /** Its parts scroll by themselves, each an `.ov-scroll` with a `data-keep`; otherwise the whole page does. */
  own?: boolean;
  /** A number beside the label, or a word. Nothing for 0. */
  badge?(): number | string;
  /** The tab is chosen: time to load what it shows. */
  enter?(): void;
  /** The whole panel loads anew: when it opens, every minute, and after whatever was done to an account. */
  onReload?(): void;
  head(): TabHead;
  body(): Markup;
  /**
   * What a click on an element with that `data-act` does; the panel is drawn anew right after it. Names are unique among
   * all tabs, and each tab may use those of the others.
   */
  actions?: Record<string, (control: HTMLElement) => void>;
  /** What typing or choosing in the field with that id does. It is left in peace unless `redraw` is called. */
  fields?: Record<string, (field: Field) => void>;
  /** The Escape key. False when there was nothing to close, and the panel itself closes. */
  esc?(): boolean;
}
