/** What the staff can do to an account; each asks first, and the worst want a word typed. */
import { html, type Markup } from "../../account/overlay/html";
import { adminCall } from "../calls";
import { desk } from "../desk";
import { num } from "../formats";
import { choices, smallButton } from "../kit";
import type { StaffDialog } from "../layout";
import { ask, dismiss, perform, redraw, reload } from "../panel";
import type { PlayerDetail, StaffAction } from "../records";
import { MOST_WARNS, nextBanLabel } from "../status";
import type { Field } from "../tab";

type Profile = PlayerDetail["perfil"];
export type DialogKind = "warn" | "ban" | "pardon" | "grant" | "reset" | "delete";

/** In hours; 0 is for ever. */
const LENGTHS = [
  { key: 1, label: "1 h" },
  { key: 5, label: "5 h" },
  { key: 24, label: "24 h" },
  { key: 72, label: "3 días" },
  { key: 168, label: "7 días" },
  { key: 0, label: "Siempre" },
];

/**
 * The same names as the fields of a profile, so one key reads the balance, holds the typed amount
 * and names it in the arguments of "grant".
 */
type Currency = "fichas" | "mega_tickets" | "gold_tickets";

/**
 * The rows of the grant dialog, and also the source of its field handlers and of the amounts sent.
 * Another currency needs a key in Currency and a starting "0" in both places that fill `granted`.
 */
const GRANTS: [currency: Currency, label: string, steps: number[]][] = [
  ["fichas", "FICHAS", [100, 1000, -100]],
  ["mega_tickets", "TICKETS MEGA", [1, 10, -1]],
  ["gold_tickets", "TICKETS DORADOS", [1, 10, -1]],
];

/**
 * The title text and the refusal of the reset dialog spell this word out themselves, so a change
 * here has to be made in those two strings as well.
 */
const RESET_WORD = "RESETEAR";

/**
 * Hours of the ban being prepared. It lives outside the dialog because the body is a function that
 * reads it at every drawing.
 */
let pick = 1;
/**
 * Kept as typed, not as numbers, so that a half-written "-" or an emptied field is still there
 * after a redraw. amountOf gives the number.
 */
let granted: Record<Currency, string> = { fichas: "0", mega_tickets: "0", gold_tickets: "0" };

/**
 * A whole number with an optional sign. Anything else counts as 0 while it is being typed: "-50"
 * gives -50, but "", "-" and "1.5" give 0.
 */
const amountOf = (currency: Currency): number => (/^[+-]?\d+$/.test(granted[currency]) ? Number(granted[currency]) : 0);

/**
 * The way out of every dialog here, and of setTester too. The dialog closes before the call is
 * made, and the panel loads again after perform has settled, so that the file and the list show
 * the new state.
 */
async function playerAction(user: string, action: StaffAction, args: object, done = "Hecho"): Promise<void> {
  dismiss();
  await perform(() => adminCall(action, { user, ...args }), done);
  await reload(true);
}

/**
 * No dialog for this one: it turns the flag of the open file round. Both the value sent and the
 * message come from the old flag, so a tester sends `on: false` and reads "Ya no es tester".
 */
export async function setTester(): Promise<void> {
  if (!desk.detail) return;
  const { id, tester } = desk.detail.perfil;
  await playerAction(id, "tester", { on: !tester }, tester ? "Ya no es tester" : "Ahora es tester");
}

const textField = (name: string, placeholder: string): Markup =>
  html`<input class="ov-input" name="${name}" placeholder="${placeholder}" aria-label="${placeholder}" autocomplete="off">`;

/**
 * The balance and, when an amount is set, what it would become, with the same floor of 0 that the
 * dialog announces. With 50 in the account, -100 shows 50 > 0 and 100 shows 50 > 150.
 */
function preview(currency: Currency, has: number): Markup {
  const n = amountOf(currency);
  const look = n > 0 ? "is-more" : n < 0 ? "is-less" : "";
  return html`<output class="${look}">${num(has)}${n !== 0 && ` > ${num(Math.max(0, has + n))}`}</output>`;
}

/**
 * The input's id has to match the key in DIALOG_FIELDS, and the step buttons carry the `currency`
 * and `by` that "m-q" reads.
 */
const grantRow = (profile: Profile, [currency, label, steps]: (typeof GRANTS)[number]): Markup => html`
  <div class="ad-grant"><label for="ad-${currency}">${label}</label>${preview(currency, profile[currency] ?? 0)}
    <div class="ad-steps">${steps.map((by) =>
      smallButton("m-q", `${by > 0 ? "+" : ""}${num(by)}`, { data: { currency, by } }),
    )}<input class="ov-input" id="ad-${currency}" maxlength="9" autocomplete="off"
      value="${granted[currency]}"></div></div>`;

/**
 * One maker for each kind. The profile is taken when the dialog opens, so its id and name stay
 * those of that account whatever the desk holds later. `confirm` gives back a text to refuse, and
 * otherwise starts the action without waiting for it.
 */
const DIALOGS: Record<DialogKind, (profile: Profile) => StaffDialog> = {
  warn(profile) {
    const { id, trainer_name, warns } = profile;
    // The count after this warning decides the text. With MOST_WARNS at 3, as the wording has it,
    // an account with 1 reads "Pasará a 2 de 3 avisos", and one with 2 is told of the ban.
    const next = warns + 1;
    const effect =
      next >= MOST_WARNS
        ? `Es su 3.er aviso: se le banea ${nextBanLabel(profile)}.`
        : `Pasará a ${next} de ${MOST_WARNS} avisos.`;
    return {
      title: `Aviso a ${trainer_name}`,
      yes: "Añadir aviso",
      body: () => html`<p>${effect}</p><label class="ov-field"><span>NOTA (OPCIONAL)</span>
        <textarea class="ov-input" name="nota" rows="3" maxlength="200" placeholder="Se guarda en su historial"></textarea></label>`,
      confirm: (fields) => void playerAction(id, "warn", { nota: String(fields.get("nota")).trim() }, "Aviso añadido"),
    };
  },

  ban: ({ id, trainer_name }) => ({
    title: `Banear a ${trainer_name}`,
    yes: "Banear",
    danger: true,
    body: () => html`<p>Mientras dure no cobra premios ni puede usar el Gacha, las misiones ni cambiar de nombre, y ve
      una pantalla con el tiempo que le queda.</p>${choices("m-pick", "Duración", LENGTHS, pick)}`,
    // 0 is the key of "Siempre" and fails the test, so it goes out as `permanente` with no hours;
    // 72 goes out as `horas: 72`.
    confirm: () =>
      pick
        ? void playerAction(id, "ban", { horas: pick }, "Cuenta baneada")
        : void playerAction(id, "ban", { permanente: true }, "Baneada para siempre"),
  }),

  pardon: ({ id, trainer_name }) => ({
    title: `Perdonar a ${trainer_name}`,
    yes: "Perdonar",
    body: () => html`<p>Quita los avisos, el baneo (también el definitivo) y la marca, y la escalera vuelve a empezar.
      Queda apuntado en su historial.</p>`,
    confirm: () => void playerAction(id, "pardon", {}, "Cuenta perdonada"),
  }),

  grant: (profile) => ({
    title: `Recursos de ${profile.trainer_name}`,
    yes: "Aplicar",
    body: () =>
      html`<p>Positivo suma y negativo resta (nunca baja de 0).</p>${GRANTS.map((row) => grantRow(profile, row))}`,
    confirm() {
      // Every currency is sent, the untouched ones as 0: a single step of +100 fichas gives 100, 0
      // and 0.
      const amounts = Object.fromEntries(GRANTS.map(([currency]) => [currency, amountOf(currency)]));
      // A negative amount counts as set. A text that amountOf can't read is 0, so a dialog with
      // nothing else in it is refused here.
      if (!Object.values(amounts).some(Boolean)) return "Pon alguna cantidad distinta de 0.";
      void playerAction(profile.id, "grant", amounts, "Recursos actualizados");
    },
  }),

  reset: ({ id, trainer_name }) => ({
    title: `Resetear ${trainer_name}`,
    yes: "Resetear",
    danger: true,
    body: () => html`<p>Se queda con 300 fichas, sin Mirlkin del Gacha, sin partidas ni Tickets, y marcada. Se guarda una
      copia. Escribe RESETEAR para confirmar.</p>${textField("word", RESET_WORD)}`,
    confirm(fields) {
      // Spaces around the word are forgiven, small letters are not: "resetear" is refused.
      if (String(fields.get("word")).trim() !== RESET_WORD) return "Escribe RESETEAR.";
      void playerAction(id, "reset", { nota: "desde el panel" }, "Cuenta reseteada");
    },
  }),

  delete: ({ id, trainer_name }) => ({
    title: `Borrar ${trainer_name}`,
    yes: "Borrar para siempre",
    danger: true,
    body: () => html`<p>Borra la cuenta y su acceso para siempre (queda una copia de sus datos). Escribe su nombre exacto
      para confirmar.</p>${textField("name", trainer_name)}`,
    confirm(fields) {
      // Stricter than the reset: nothing is trimmed, so a space too many or another case is enough
      // to refuse.
      if (fields.get("name") !== trainer_name) return "El nombre no coincide.";
      void playerAction(id, "delete", {}, "Cuenta borrada");
    },
  }),
};

/** About the account whose file is open. */
export function askAbout(kind: DialogKind): void {
  if (!desk.detail) return;
  // Done before the dialog is made, since its body reads these two. Without it, amounts typed for
  // one account would still be there when the dialog opens for the next.
  pick = 1;
  granted = { fichas: "0", mega_tickets: "0", gold_tickets: "0" };
  ask(DIALOGS[kind](desk.detail.perfil));
}

/**
 * Gives every dialog an action named after its kind, such as "m-ban", which is what the buttons of
 * the file ask for.
 */
const openers = (Object.keys(DIALOGS) as DialogKind[]).map((kind) => [`m-${kind}`, () => askAbout(kind)]);

/**
 * Spread into the actions of the players' tab. The two that follow the openers change the state
 * and, unlike the fields below, don't redraw by themselves.
 */
export const DIALOG_ACTIONS: Record<string, (control: HTMLElement) => void> = {
  ...Object.fromEntries(openers),
  "m-pick": ({ dataset }) => {
    // Has to be a number: as text, "0" would pass the test in the ban's `confirm` and be sent as
    // hours instead of a ban for ever.
    pick = Number(dataset.v);
  },
  "m-q": ({ dataset }) => {
    const currency = dataset.currency as Currency; // from the rows above
    // Adds to what is typed, reading it as amountOf does: "-50" and a step of +100 make "50",
    // while "abc" starts from 0 and makes "100".
    granted[currency] = String(amountOf(currency) + Number(dataset.by));
  },
};

/**
 * Keyed by the ids that grantRow gives its inputs.
 */
export const DIALOG_FIELDS: Record<string, (field: Field) => void> = Object.fromEntries(
  GRANTS.map(([currency]) => [
    `ad-${currency}`,
    ({ value }: Field) => {
      // Stored untouched, then drawn again so that the preview beside the field follows the
      // typing.
      granted[currency] = value;
      redraw();
    },
  ]),
);
