/**
 * What a tab of the panel is made of. `AdminTab` is the form in which any module adds one, in `G.AdminPanel.ext.tabs`; the
 * panel's own are written as `StaffTab`, which names its actions and fields.
 */
import type { Markup } from "../account/overlay/html";
import type { IconName } from "./icons";

export interface TabHead<Content = string> {
  title: string;
  /** The line under it. */
  sub?: string;
  /** At the right: filters, a search field, signs. */
  tools?: Content;
}

export type Field = HTMLInputElement | HTMLTextAreaElement | HTMLSelectElement;

interface TabBasics {
  id: string;
  label: string;
  icon?: IconName;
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
  /** The Escape key. False when there was nothing to close, and the panel itself closes. */
  esc?(): boolean;
}

/** Its markup is plain text: what players wrote goes through `G.AdminPanel.esc`. */
export interface AdminTab extends TabBasics {
  head(): TabHead;
  body(): string;
  /**
   * These hear of every click on something with a `data-act`, and of every field, whichever tab is shown. True when it was
   * theirs: then nobody else is asked.
   */
  click?(act: string, control: HTMLElement, event: Event): boolean;
  input?(event: Event): boolean;
  change?(event: Event): boolean;
}

export interface StaffTab extends TabBasics {
  head(): TabHead<Markup>;
  body(): Markup;
  /**
   * What a click on an element with that `data-act` does; the panel is drawn anew right after it. Names are unique among
   * all tabs, and each tab may use those of the others.
   */
  actions?: Record<string, (control: HTMLElement) => void>;
  /** What typing or choosing in the field with that id does. It is left in peace unless `redraw` is called. */
  fields?: Record<string, (field: Field) => void>;
}

/** Chosen from what the browser offers; it tells of them once, when the choice is made. */
const isChoice = (field: Field): boolean => field.matches("select, [type=checkbox], [type=datetime-local]");

export function adminTab({ actions = {}, fields = {}, head, body, ...basics }: StaffTab): AdminTab {
  const taking =
    (choices: boolean) =>
    ({ target }: Event): boolean => {
      const field = target as Field; // nothing else has these events
      if (!Object.hasOwn(fields, field.id) || isChoice(field) !== choices) return false;
      fields[field.id](field);
      return true;
    };
  return {
    ...basics,
    head() {
      const { tools, ...texts } = head();
      return { ...texts, tools: tools?.text };
    },
    body: () => body().text,
    click(act, control) {
      if (!Object.hasOwn(actions, act)) return false;
      actions[act](control);
      return true;
    },
    input: taking(false),
    change: taking(true),
  };
}
