/** What the panel's forms are made of. A form's texts live in its tab, which hears of every change. */
import { attributes, html, type Markup, type Piece } from "../account/overlay/html";
import { isoTime } from "../backend/calendar";
import { MINUTE } from "../core/clock";
import { type Moment, timeOf } from "./formats";
import { smallButton } from "./kit";
import type { Field, StaffTab } from "./tab";

type Handlers = NonNullable<StaffTab["fields"]>;

interface LineOptions {
  type?: "text" | "number" | "datetime-local" | "color";
  most?: number;
  placeholder?: string;
  /** Of a number. */
  min?: number;
  max?: number;
  step?: number;
  /** A touch screen's keyboard. */
  digits?: boolean;
  /** Underlines what is misspelt. */
  checked?: boolean;
  /** For a field without a label. */
  title?: string;
}

export function line(id: string, value: string | number, options: LineOptions = {}): Markup {
  const { type = "text", most, placeholder, min, max, step, digits, checked, title } = options;
  const all = attributes({
    id,
    type,
    value,
    placeholder,
    min,
    max,
    step,
    maxlength: most,
    title,
    "aria-label": title,
    inputmode: digits && "numeric",
    spellcheck: String(checked === true),
    autocomplete: "off",
  });
  return html`<input class="ov-input"${all}>`;
}

export function area(id: string, value: string, rows: number, most: number, placeholder?: string): Markup {
  const all = attributes({ id, rows, placeholder, maxlength: most, "aria-label": placeholder });
  return html`<textarea class="ov-input"${all}>${value}</textarea>`;
}

export const menu = (
  id: string,
  title: string,
  options: readonly (readonly [value: string, label: string])[],
  current: string,
): Markup =>
  html`<select class="ov-input ad-select" id="${id}" aria-label="${title}">${options.map(
    ([value, label]) => html`<option value="${value}"${value === current && " selected"}>${label}</option>`,
  )}</select>`;

export const tick = (id: string, label: string, on: boolean): Markup =>
  html`<label class="ad-tick"><input type="checkbox" id="${id}"${on && " checked"}>${label}</label>`;

export const labelled = (label: string, field: Markup, hint: Piece = null): Markup =>
  html`<label class="ov-field"><span>${label}</span>${field}${hint && html`<small class="ov-hint">${hint}</small>`}</label>`;

/** Where the window shows only one of both. */
export const backToList = (act: string): Markup => smallButton(act, "Ver la lista", { look: "ad-back" });

/**
 * For fields whose text the tab keeps: when it is drawn anew its own text counts, not what was typed. So a form can be
 * emptied.
 */
export const kept = (handlers: Handlers): Handlers =>
  Object.fromEntries(
    Object.entries(handlers).map(([id, take]) => [
      id,
      (field: Field) => {
        take(field);
        if ("defaultValue" in field) field.defaultValue = field.value;
      },
    ]),
  );

/** For fields of a kind, whose ids end in what each of them changes. */
export const eachField = <Name extends string>(
  kind: string,
  names: readonly Name[],
  handler: (name: Name) => (field: Field) => void,
): Handlers => Object.fromEntries(names.map((name) => [`${kind}-${name}`, handler(name)]));

/** As a field for date and time wants it, on the clock of whoever looks. */
export function localTime(moment: Moment): string {
  const time = timeOf(moment);
  return Number.isNaN(time) ? "" : isoTime(time - new Date(time).getTimezoneOffset() * MINUTE).slice(0, 16);
}

/** Empty when it says no time. */
export function fromLocalTime(text: string): string {
  const time = Date.parse(text);
  return Number.isNaN(time) ? "" : isoTime(time);
}
