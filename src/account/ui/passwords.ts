/** What a new password must have, and the meter that shows it while one is typed. */
import { servesPlayers } from "../../backend/choice";
import { html, type Markup } from "../overlay/html";
import { isEmail } from "./email-address";
import { fieldOf, hint } from "./fields";

const SYMBOLS = "! @ # $ % & *";

/**
 * Length must stay first, as `LENGTH` is taken from that place. It counts an emoji as one
 * character because of the `u` flag. The symbol rule takes whatever is not a plain letter or
 * digit, so a blank or "ñ" fulfils it too; the listed symbols are examples.
 */
const PASSWORD_RULES: { label: string; holds: RegExp }[] = [
  { label: "6 caracteres como mínimo", holds: /^.{6,}$/su },
  { label: "Una minúscula", holds: /[a-z]/ },
  { label: "Una mayúscula", holds: /[A-Z]/ },
  { label: "Un número", holds: /[0-9]/ },
  { label: `Un símbolo (${SYMBOLS})`, holds: /[^A-Za-z0-9]/ },
];

const [LENGTH] = PASSWORD_RULES;
const LONG = 12;

/**
 * Length is told first and alone; the longer sentence comes when the password is long enough but
 * another rule fails.
 */
export function passwordProblem(password: string): string | null {
  if (!LENGTH.holds.test(password)) return "La contraseña debe tener al menos 6 caracteres.";
  if (PASSWORD_RULES.every(({ holds }) => holds.test(password))) return null;
  return `La contraseña necesita una minúscula, una mayúscula, un número y un símbolo (por ejemplo ${SYMBOLS}).`;
}

/** Bars to light, of four. */
export function passwordLevel(password: string): number {
  if (!password) return 0;
  const kept = PASSWORD_RULES.filter(({ holds }) => holds.test(password)).length;
  if (kept === PASSWORD_RULES.length) return password.length >= LONG ? 4 : 3;
  return kept === PASSWORD_RULES.length - 1 ? 2 : 1;
}

export const passwordMeter = (): Markup => html`
  <div class="au-meter" data-level="0" aria-hidden="true"><i></i><i></i><i></i><i></i></div>
  <ul class="au-rules">${PASSWORD_RULES.map(({ label }) => html`<li>${label}</li>`)}</ul>`;

export const emailHint = (): string =>
  servesPlayers() ? "Solo sirve para entrar en este dispositivo" : "Te enviaremos un enlace para confirmarlo";

/**
 * Needs both the password field and the meter; without either, the check of the e-mail is not
 * bound either.
 */
export function bindPassword(form: HTMLFormElement): void {
  const field = fieldOf(form, "pass");
  const meter = form.querySelector<HTMLElement>(".au-meter");
  if (!field || !meter) return;
  const lines = form.querySelectorAll<HTMLElement>(".au-rules li");
  const show = () => {
    meter.dataset.level = String(passwordLevel(field.value));
    // Relies on `passwordMeter` having drawn one line per rule in the same order. An unkept rule
    // turns to "error" once something is typed; an empty field leaves it plain.
    PASSWORD_RULES.forEach(({ holds }, i) => {
      const holdsNow = holds.test(field.value);
      lines[i].dataset.mood = holdsNow ? "done" : field.value ? "error" : "plain";
    });
  };
  field.addEventListener("input", show);
  // Rates what the field already holds, before the first input.
  show();

  const email = fieldOf(form, "email");
  // Waits until the player leaves the field, since an address half typed would look wrong. A good
  // one brings back the usual hint in place of an earlier error, and an empty field is left as it
  // was.
  email?.addEventListener("blur", () => {
    if (!email.value.trim()) return;
    if (isEmail(email.value)) hint(form, "email", emailHint());
    else hint(form, "email", "Ese email no parece válido", "error");
  });
}
