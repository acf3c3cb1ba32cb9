/** What a screen of the account is made of, and what it may be told when it opens. */
import type { FormKey } from "../../../data/creature";
import type { Markup } from "../../overlay/html";
import type { AccountUi } from "../ui";

export type ScreenName =
  | ("welcome" | "login" | "signup" | "forgot" | "sent" | "linkerr")
  | ("upgrade" | "account" | "email" | "newpass" | "notice" | "delete" | "deleted");

export interface ScreenOptions {
  /** The game itself opened it, at the first menu: whoever leaves plays without an account. */
  first?: boolean;
  /** To be filled in already. */
  email?: string;
  name?: string;
  avatar?: FormKey;
  /** What was sent by mail, and when (milliseconds since the epoch). */
  kind?: "confirm" | "reset" | "email";
  sentAt?: number;
  title?: string;
  text?: string;
  /** The same sign-in lives on for another service. */
  shared?: boolean;
}

export interface AccountScreen {
  /** Two columns with a creature, a plain panel, or a page that covers the stage. */
  layout: "sign-in" | "panel" | "page";
  /** In the sign-in layout: which of its two tabs it is, or what its only tab says. */
  tab?: "login" | "signup" | (string & {});
  title?(options: ScreenOptions): string;
  html(options: ScreenOptions): Markup;
  /** Wires what needs more than a click. */
  bind?(form: HTMLFormElement, ui: AccountUi): void;
  submit?(form: HTMLFormElement, ui: AccountUi): void;
  /** Clicks, by `data-act`. */
  actions?: Record<string, (ui: AccountUi, control: HTMLElement) => void>;
  /** The Escape key, and the close button where it differs; by default one screen back, and away. */
  onEscape?(ui: AccountUi): void;
  onDismiss?(ui: AccountUi): void;
}

/** A small button under a message that leads out of the trouble. */
export interface Remedy {
  label: string;
  fn(): void;
}
