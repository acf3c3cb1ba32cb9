/** The report dialog as markup: the form, the thanks, and the player's own reports. */
import { hasAccount, isMember } from "../../account/account";
import { NO_CONNECTION } from "../../account/errors";
import { html, type Markup, type Piece, theirs } from "../../account/overlay/html";
import type { MyReportRow, ReportKind } from "../../backend/desks/reports";
import { withNames } from "../overlay-kit";
import { KINDS } from "./kinds";
import { lastError } from "./last-error";

/**
 * Belongs to `setupReport`, which replaces it at each opening and changes it in place. The
 * functions here only turn it into markup.
 */
export interface ReportState {
  view: "form" | "done" | "mine";
  /**
   * Empty if no player is reported.
   */
  target: string;
  /** What the reported run was. */
  run: string;
  /** Where the dialog was opened. */
  screen: string;
  /**
   * The kinds on offer, never none; with two or more of them the form shows tabs.
   */
  kinds: ReportKind[];
  kind: ReportKind;
  /** Empty until it is chosen. */
  reason: string;
  /**
   * As typed, with spaces at the ends; they are trimmed when it is sent.
   */
  detail: string;
  /** With technical data. */
  attach: boolean;
  /**
   * True while a report is on its way, which disables the send button and makes `send` ignore
   * presses.
   */
  busy: boolean;
  /**
   * Empty when there is nothing to complain about.
   */
  err: string;
  /** Null while they are on their way. */
  mine: MyReportRow[] | null;
}

/**
 * In characters. It limits the text field, stands in the counter, and cuts what `report.ts` takes
 * over from the field.
 */
export const LONGEST = 500;
/**
 * Limits just what the form displays: the remembered error can have 200 characters, and the
 * technical data carry all of them.
 */
const ERROR_SHOWN = 80;

/**
 * A fault needs words whatever its reason; other kinds need them just for "otro". The label of the
 * text field and the check before sending both rely on this, so they cannot disagree.
 */
export const needsDetail = ({ kind, reason }: ReportState): boolean => kind === "bug" || reason === "otro";

const button = (act: string, label: string, look = "", rests = false): Markup =>
  html`<button type="button" class="ov-btn ${look}" data-act="${act}" ${rests && "disabled"}>${label}</button>`;
const link = (label: string): Markup => html`<button type="button" class="ov-link" data-act="mine">${label}</button>`;
const errorBox = (err: string): Piece => err && html`<p class="rp-err" role="alert">${err}</p>`;

/**
 * A single kind leaves nothing to choose, as with faults, so no tabs are drawn.
 */
function kindTabs({ kinds, kind }: ReportState): Piece {
  if (kinds.length < 2) return null;
  const tabs = kinds.map(
    (each) =>
      html`<button type="button" role="tab" data-act="kind" data-kind="${each}" id="rp-kind-${each}" aria-selected="${each === kind}">${KINDS[each].name}</button>`,
  );
  return html`<div class="ov-tabs" role="tablist" aria-label="Qué quieres reportar">${tabs}</div>`;
}

/**
 * The key of each reason goes into `data-reason`, from where a press brings it back into the
 * state.
 */
function reasons({ kind, reason }: ReportState): Markup {
  const rows = Object.entries(KINDS[kind].reasons).map(
    ([key, { title, hint }]) => html`
    <button type="button" role="radio" class="ov-choice rp-reason" data-act="reason" data-reason="${key}" id="rp-reason-${key}"
      aria-checked="${key === reason}"><b>${title}</b><small>${hint}</small></button>`,
  );
  return html`<h3>MOTIVO</h3><div role="radiogroup" aria-label="Motivo">${rows}</div>`;
}

function details(state: ReportState): Markup {
  const isBug = state.kind === "bug";
  const hint = isBug
    ? "¿Qué estabas haciendo y qué ha pasado? Si puedes, cómo repetirlo."
    : "Qué ha pasado, cuándo y dónde (planta, sala...). No incluyas datos personales.";
  // The counter is right at the time of drawing; while somebody types, the input listener in
  // `report.ts` rewrites it by its id.
  return html`
    <h3><label for="rp-detail">${needsDetail(state) ? "DETALLES (OBLIGATORIO)" : "DETALLES (OPCIONAL)"}</label></h3>
    <textarea class="ov-input" id="rp-detail" maxlength="${LONGEST}" placeholder="${hint}">${state.detail}</textarea>
    <p class="rp-under"><span>${isBug ? "Cuanto más concreto, antes se arregla." : "Las pruebas concretas ayudan mucho."}</span>
      <span id="rp-count" data-noi18n>${state.detail.length}/${LONGEST}</span></p>`;
}

/**
 * Offered for faults alone. The player sees the start of the last error before deciding whether to
 * attach it; without one that line is left out.
 */
function attachment({ kind, attach }: ReportState): Piece {
  if (kind !== "bug") return null;
  const error = lastError();
  const shown = error && html`<small>${withNames("Último error: «{0}»", error.slice(0, ERROR_SHOWN))}</small>`;
  return html`
    <label class="rp-attach"><input type="checkbox" id="rp-attach" ${attach && "checked"}><span><b>Adjuntar datos técnicos</b>
      <small>Versión del juego, navegador y tamaño de pantalla, idioma, modo y planta, y el último error registrado. Nada más.</small>${shown}</span></label>`;
}

const NOTE =
  "Los reportes los revisa el equipo y puede que se hable con la otra persona. Enviar reportes falsos o repetidos puede quitarte peso en los siguientes (y limitarte). Máximo 5 al día.";

/**
 * Sending rests until a reason is chosen, and again while a report is on its way. Missing words do
 * not disable it: they are complained about after the press.
 */
function form(state: ReportState): Markup {
  const { target, reason, busy, err } = state;
  const card = target && html`<p class="rp-target"><b>${theirs(target)}</b><small>Reportas a este jugador</small></p>`;
  return frame(
    "Reportar",
    html`${card}${kindTabs(state)}${reasons(state)}${details(state)}${attachment(state)}<p class="rp-note">${NOTE}</p>${errorBox(err)}`,
    [
      ...[link("Mis reportes"), button("close", "Cancelar")],
      button("send", busy ? "Enviando…" : "Enviar reporte", "is-gold", busy || !reason),
    ],
  );
}

const THANKS =
  "El equipo lo revisará. Si se toma una medida, verás aquí que se ha revisado (no te diremos cuál: así protegemos la privacidad de todos). Los reportes falsos o repetidos pueden quitarle peso a los tuyos.";

const done = (): Markup =>
  frame(
    "¡Reporte enviado!",
    html`<div class="rp-told"><i aria-hidden="true">✓</i><b>¡Gracias por avisar!</b><p class="rp-note">${THANKS}</p></div>`,
    [link("Ver mis reportes"), button("close", "Cerrar", "is-gold")],
  );

/**
 * Whatever is not "abierto" counts as decided, and any outcome but "accion" as decided without
 * measures. An appeal with "accion" thus reads "APELACIÓN ACEPTADA", another report "REVISADO: SE
 * HA ACTUADO".
 */
function outcomeChip({ kind, status, outcome }: MyReportRow): Markup {
  if (status === "abierto") return html`<span class="ov-chip">EN REVISIÓN</span>`;
  const acted = outcome === "accion";
  const words =
    kind === "apelacion"
      ? ["APELACIÓN ACEPTADA", "REVISADA: SE MANTIENE"]
      : ["REVISADO: SE HA ACTUADO", "REVISADO: SIN MEDIDAS"];
  return html`<span class="ov-chip ${acted ? "is-done" : "is-grey"}">${words[acted ? 0 : 1]}</span>`;
}

function reportRow(row: MyReportRow): Markup {
  // Rows come from the backend and may name a kind that this page does not know. `hasOwn` keeps
  // inherited names such as "constructor" from passing for one; unknown kinds and reasons are
  // shown as they came.
  const kind = Object.hasOwn(KINDS, row.kind) ? KINDS[row.kind] : null;
  const date = new Date(row.at).toLocaleDateString();
  return html`
    <li><b><span>${kind?.name ?? row.kind}</span>${row.target && [" · ", theirs(row.target)]}</b>
      <small><span>${kind?.reasons[row.reason]?.title ?? row.reason}</span> · ${date}</small>
      <p>${row.new && html`<span class="ov-chip is-new">NUEVO</span> `}${outcomeChip(row)}</p></li>`;
}

/**
 * Null rows mean loading, an empty array means that there are no reports.
 */
function mine({ mine: rows, err }: ReportState): Markup {
  let list: Piece = html`<p class="rp-note">Cargando…</p>`;
  // The error has to be tested first: after a failure the rows are an empty array, which would
  // otherwise read as having sent nothing.
  if (err) list = errorBox(err);
  else if (rows?.length) list = html`<ul class="rp-mine">${rows.map(reportRow)}</ul>`;
  else if (rows) list = html`<p class="rp-note">Todavía no has enviado ningún reporte.</p>`;
  return frame("Mis reportes", list, button("form", "Volver", "is-gold"));
}

const signedOut = (title: string): Markup =>
  frame(
    title,
    html`<div class="rp-told"><b>Necesitas una cuenta para enviar reportes.</b><p class="rp-note">Inicia sesión desde «Mi cuenta» y vuelve a intentarlo. Así evitamos los reportes falsos y podemos avisarte de lo que se decida.</p></div>`,
    button("close", "Cerrar", "is-gold"),
  );

/**
 * The box around every view, with a closing cross of its own. The title serves as heading and as
 * the dialog's spoken name.
 */
const frame = (title: string, body: Piece, footer: Piece): Markup => html`
  <div class="ov-dim"><div class="ov-box rp-box" role="dialog" aria-modal="true" aria-label="${title}">
    <div class="ov-head"><i aria-hidden="true">!</i><h2>${title}</h2>
      <button type="button" class="ov-x" data-act="close" aria-label="Cerrar">×</button></div>
    <div class="ov-scroll rp-body" data-keep="body">${body}</div>
    <footer>${footer}</footer>
  </div></div>`;

/**
 * Membership is settled before the view matters. An account without membership at the moment gets
 * the connection message; without an account the player is told to sign in. Only members reach the
 * form, the thanks or their list.
 */
export function reportPage(state: ReportState): Markup {
  if (hasAccount() && !isMember()) {
    return frame("Reportar", html`<p class="rp-note">${NO_CONNECTION}</p>`, button("close", "Cerrar", "is-gold"));
  }
  if (!isMember()) return signedOut(state.view === "mine" ? "Mis reportes" : "Reportar");
  return state.view === "form" ? form(state) : state.view === "done" ? done() : mine(state);
}
