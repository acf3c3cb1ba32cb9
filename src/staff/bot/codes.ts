/** Gift codes: made here, redeemed by players in the game or with the chat bot. */
import { html, type Markup } from "../../account/overlay/html";
import type { PromoCode } from "../../backend/market/codes";
import { page } from "../../core/page";
import { set } from "../../namespace";
import { armed, isArmed } from "../armed";
import { askDesk } from "../calls";
import { eachField, fromLocalTime, kept, labelled, line } from "../fields";
import { fmtClock, fmtDate, fmtDayMonth, num, timeOf } from "../formats";
import { button, chip, nothing, smallButton } from "../kit";
import { isSame } from "../merged";
import { perform, redraw } from "../panel";
import type { StaffTab } from "../tab";

const REFUSALS: Record<string, string> = {
  codigo_invalido: "El código tiene que tener de 4 a 24 letras, números, guiones o guiones bajos.",
  premio_fuera_de_limites: "Premio fuera de límites (hasta 5000 fichas, 50 Tickets Mega y 50 Dorados).",
  sin_premio: "Pon al menos un premio.",
  usos_invalidos: "Los usos máximos tienen que ser 1 o más.",
  forbidden: "No tienes permiso.",
};

const LONGEST = { code: 24, note: 120 };
/**
 * A blank form, all text as the fields hold it. Its keys also name the fields, by way of `NAMES`.
 * It is copied wherever it is used, because typing writes into `state.form` and would otherwise
 * fill the template.
 */
const EMPTY = { code: "", fichas: "", mega: "", gold: "", max: "", exp: "", note: "" };

type Form = typeof EMPTY;

const state = {
  /** Null until they arrived. */
  rows: null as PromoCode[] | null,
  form: { ...EMPTY },
  saved: "",
};

export async function loadCodes(): Promise<void> {
  try {
    // An answer without rows counts as an empty list; null would go on saying that they are
    // loading.
    state.rows = (await askDesk<{ rows?: PromoCode[] }>("adminCodes", "list")).rows ?? [];
  } catch (error) {
    console.warn(error); // the list that is shown stays
  }
  redraw();
}

/**
 * "300" gives 300, while a blank or a negative text gives 0.
 */
const amount = (text: string): number => Math.max(0, Number.parseInt(text, 10) || 0);

/**
 * A blank limit is sent as null, for no limit, but a typed "0" goes out as 0. `active` is true in
 * every save.
 */
const payloadOf = ({ code, fichas, mega, gold, max, exp, note }: Form) => ({
  code,
  note,
  active: true,
  expires_at: fromLocalTime(exp) || null,
  reward: { fichas: amount(fichas), mega_tickets: amount(mega), gold_tickets: amount(gold) },
  max_uses: max ? amount(max) : null,
});

/**
 * Sends the form, empties it and loads the list again, so that the new code shows up with the
 * others.
 */
async function save(): Promise<void> {
  const all = async () => {
    // A copy, since typing changes `state.form` while the request is under way.
    const sent = { ...state.form };
    const { code } = await askDesk<{ code: string }>("adminCodes", "save", payloadOf(sent));
    // Emptied only if nothing was typed since; otherwise the new text stays, and no message claims
    // that it is saved.
    if (isSame(state.form, sent)) set(state, { form: { ...EMPTY }, saved: `Código «${code}» guardado.` });
    await loadCodes();
  };
  await perform(all, "Código guardado", { ...REFUSALS, "": "No se pudo guardar." });
}

async function remove(code: string): Promise<void> {
  // The first press only arms the button. The code is part of the name, so a press on another
  // code's button arms that one instead of deleting.
  if (!armed(`code.${code}`)) return;
  const all = async () => {
    await askDesk("adminCodes", "delete", { code });
    await loadCodes();
  };
  await perform(all, "Código borrado", REFUSALS);
}

function isUsable({ active, expires_at, max_uses, uses }: PromoCode): boolean {
  // A date that cannot be read gives NaN, and no comparison with NaN is true: such a code does not
  // run out. One that expires at this very moment is over.
  const isOver = timeOf(expires_at) <= page.time();
  // 10 uses of 10 is used up; a limit of null or 0 does not hold anything back.
  return active && !isOver && !(max_uses && uses >= max_uses);
}

function codeRow(promo: PromoCode): Markup {
  const { code, reward, uses, max_uses, expires_at, note } = promo;
  // Gifts of 0 stay 0 here and are filtered out below, as are a missing expiry and an empty note
  // among the facts.
  const gifts = [
    reward.fichas && `${num(reward.fichas)} fichas`,
    reward.mega_tickets && `${num(reward.mega_tickets)} T. Mega`,
    reward.gold_tickets && `${num(reward.gold_tickets)} Dorados`,
  ];
  const facts = [
    `${num(uses)}${max_uses ? ` / ${num(max_uses)}` : ""} usos`,
    !Number.isNaN(timeOf(expires_at)) &&
      `caduca ${fmtDayMonth(expires_at)}/${fmtDate(expires_at).slice(-2)}, ${fmtClock(expires_at)}`,
    note,
  ];
  // The label asks `isArmed` with the same name that `remove` arms; if the two differed, the
  // question would not appear.
  return html`<li><b>${code}</b> ${isUsable(promo) ? chip("ACTIVO", "green") : chip("NO VALE", "red")}
    <span>${gifts.filter(Boolean).join(" · ")}<small>${facts.filter(Boolean).join(" · ")}</small></span>
    ${smallButton("bt-codedel", isArmed(`code.${code}`) ? "¿Seguro?" : "Borrar", { data: { v: code }, look: "is-red" })}</li>`;
}

function codeList(): Markup {
  const { rows } = state;
  // Null is a list still on its way, an empty one has arrived.
  if (!rows) return nothing("Cargando…");
  return rows.length ? html`<ul class="bt-codes">${rows.map(codeRow)}</ul>` : nothing("No hay ningún código todavía.");
}

/**
 * Drawn from the stored text, so a redraw in the middle of typing loses nothing.
 */
function form({ code, fichas, mega, gold, max, exp, note }: Form): Markup {
  const number = (id: string, label: string, value: string, placeholder: string) =>
    labelled(label, line(id, value, { most: 9, digits: true, placeholder }));
  return html`<div class="bt-form">
    ${labelled("Código", line("bt-code", code, { most: LONGEST.code, placeholder: "VERANO2027" }))}
    ${number("bt-fichas", "Fichas", fichas, "300")}${number("bt-mega", "T. Mega", mega, "0")}
    ${number("bt-gold", "Dorados", gold, "0")}${number("bt-max", "Usos máx.", max, "sin límite")}
    ${labelled("Caduca (vacío = nunca)", line("bt-exp", exp, { type: "datetime-local" }))}
    ${labelled("Nota (solo para ti)", line("bt-note", note, { most: LONGEST.note, placeholder: "Sorteo del directo" }))}</div>`;
}

const RULES =
  "Los jugadores los canjean en Discord con /canjear (cuenta vinculada). Una vez por cuenta; el servidor aplica el premio con estos topes: 5.000 fichas, 50 Tickets Mega y 50 Dorados por código. Con 10 intentos seguidos, esperan 10 minutos.";

export const codesPart = (): Markup => html`<p class="ad-note">${RULES}</p>${form(state.form)}
  <div class="ad-acts">${button("bt-codesave", "Crear / actualizar código", { look: "is-gold" })}
    ${state.saved && html`<span class="ad-note is-good">${state.saved}</span>`}</div>${codeList()}`;

/**
 * `dataset.v` is the code that `codeRow` gave its button.
 */
export const CODE_ACTIONS: StaffTab["actions"] = {
  "bt-codesave": () => void save(),
  "bt-codedel": ({ dataset }) => void remove(dataset.v ?? ""),
};

const NAMES = Object.keys(EMPTY) as (keyof Form)[]; // its keys are just that

/**
 * Each field is "bt-" and a key of the form, as in "bt-fichas"; an input drawn under another name
 * would not be stored.
 */
export const CODE_FIELDS = kept(
  eachField("bt", NAMES, (name) => (field) => {
    // "verano 2027!" becomes "VERANO2027" in the field itself, so what is seen is what is sent.
    if (name === "code") field.value = field.value.toUpperCase().replace(/[^A-Z0-9_-]/g, "");
    state.form[name] = field.value;
    // The message is about the code before, so the first new letter takes it away.
    state.saved = "";
  }),
);
