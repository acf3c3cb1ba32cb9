/** The fields of the account's forms, as markup, and how they are read. */
import { G } from "../../namespace";
import { attributes, html, type Markup, type Piece } from "../overlay/html";

export interface FieldLook {
  value?: string;
  hint?: string;
  placeholder?: string;
  /** What browsers and password keepers may fill in. */
  autocomplete?: string;
  maxlength?: number;
}

/**
 * An undefined hint leaves the line out, and `hint` then has nowhere to write. An empty string
 * does make the line, ready to be filled later.
 */
const hintLine = (name: string, hint: string | undefined): Piece =>
  hint !== undefined && html`<span class="ov-hint" data-hint="${name}" aria-live="polite">${hint}</span>`;

/**
 * `hint` is taken out of the look so that it does not become an attribute of the input. The rest
 * is spread after the default `autocomplete`, which lets a caller override it. The name "email"
 * also decides the input's type and its default of "username".
 */
export function textField(label: string, name: string, { hint, ...look }: FieldLook = {}): Markup {
  const type = name === "email" ? "email" : "text";
  const rest = { autocomplete: name === "email" ? "username" : "off", ...look };
  return html`
    <label class="ov-field"><span>${label}</span>
      <input class="ov-input"${attributes({ type, name, ...rest, spellcheck: "false" })}>${hintLine(name, hint)}
    </label>`;
}

export const emailField = (value = "", label = "Email", hint?: string): Markup =>
  textField(label, "email", { value, hint });

/** With a button that shows what was typed. */
export function passwordField(label: string, autocomplete: "current-password" | "new-password"): Markup {
  return html`
    <label class="ov-field"><span>${label}</span>
      <span class="au-pass">
        <input class="ov-input"${attributes({ type: "password", name: "pass", autocomplete })}>
        <button type="button" tabindex="-1" data-act="reveal" aria-label="Mostrar contraseña">MOSTRAR</button>
      </span>
    </label>`;
}

/**
 * For forms with further password fields: the caller gives the name, and there is no button to
 * reveal the text.
 */
export const plainPasswordField = (label: string, name: string, placeholder = ""): Markup => html`
    <label class="ov-field"><span>${label}</span>
      <input class="ov-input"${attributes({ type: "password", name, autocomplete: "new-password", placeholder })}>
    </label>`;

export function revealPassword(button: HTMLElement): void {
  const input = button.parentElement?.querySelector("input");
  if (!input) return;
  // Taken before the type changes, and it stands for the state to come: a hidden password is about
  // to be shown, so the button must then offer to hide it.
  const shows = input.type === "password";
  input.type = shows ? "text" : "password";
  button.textContent = shows ? "OCULTAR" : "MOSTRAR";
  button.setAttribute("aria-label", shows ? "Ocultar contraseña" : "Mostrar contraseña");
  // The click may have moved the focus to the button; this puts it back where the player was
  // typing.
  input.focus();
}

/** The line that tells how it went, with the ways out under it. */
export const messageLine = (error = ""): Markup =>
  html`<p class="ov-status" role="status" data-mood="error">${error}</p><div class="au-fixes"></div>`;

/**
 * Pass false for `needsServer` where the form works without a server; the button then stays
 * enabled.
 */
export const primaryButton = (label: string, needsServer = true): Markup =>
  html`<button type="submit" class="ov-btn is-gold au-main-act"${needsServer && withoutServer()}>${label}</button>`;

/** What sends something rests while there is nobody to send it to. */
export const withoutServer = (): string => (G.Account.hasServer ? "" : " disabled");

export const heading = (title: string, lead: string): Markup =>
  html`<div class="au-lead"><h2>${title}</h2><p>${lead}</p></div>`;

/**
 * The name goes into the selector as it is, so it must be a plain word without quotes.
 */
export const fieldOf = (form: HTMLFormElement, name: string): HTMLInputElement | null =>
  form.querySelector(`input[name="${name}"]`);

/**
 * A field that the form does not have reads as empty. Blanks are kept, so a caller that minds them
 * has to trim.
 */
export const typed = (form: HTMLFormElement, name: string): string => fieldOf(form, name)?.value ?? "";

/**
 * Does nothing when the form has no hint line of that name, so shared code may call it for forms
 * with and without one. A call without a mood sets "plain" and so clears an earlier error.
 */
export function hint(form: HTMLFormElement, name: string, text: string, mood: "plain" | "done" | "error" = "plain") {
  const line = form.querySelector<HTMLElement>(`[data-hint="${name}"]`);
  if (!line) return;
  line.textContent = text;
  line.dataset.mood = mood;
}
