/** One case, opened: whom it is about, what players wrote, what the team did so far, and how it may end. */
import { html, type Markup, type Piece } from "../../account/overlay/html";
import type { ReportCaseRow } from "../../backend/desks/report-desk";
import type { ReportLogEntry } from "../../backend/desks/reports";
import { DAY } from "../../core/clock";
import { page } from "../../core/page";
import { G } from "../../namespace";
import { area, line } from "../fields";
import { count, fmtDateTime, num, timeOf } from "../formats";
import { button, chip, link, nothing, smallButton } from "../kit";
import { signFor, type Words, wordFor } from "../words";
import { type CaseDetail, type CaseReport, cases, logOf, openRow, proposalOf, type ReportedAccount } from "./cases";
import {
  ago,
  KINDS,
  MEASURES,
  measuresFor,
  PROPOSALS,
  REASONS,
  RESOLUTIONS,
  reasonsText,
  STATES,
  SUSPENSIONS,
} from "./report-words";

const LONGEST_NOTE = 600;
/**
 * In characters, and only for context values that have no wording of their own in contextText.
 */
const LONGEST_FACT = 160;
const LOG_ENTRIES = 14;

const section = (title: string, content: Piece): Markup =>
  html`<section class="rq-part"><h3>${title}</h3>${content}</section>`;

const stateChips = ({ kind, status }: ReportCaseRow): Markup =>
  html`${chip(...signFor(KINDS, kind))} ${chip(...signFor(STATES, status))}`;

/**
 * A permanent ban takes precedence over a timed one, so the card shows one ban sign at most,
 * whatever banned_until says.
 */
function account(target: ReportedAccount): Markup {
  const { name, created_at, runs, best_floor, last_seen, tester, warns, title, flagged } = target;
  // Only an end that still lies ahead counts: a suspension that has run out leaves no sign.
  const isBanned = timeOf(target.banned_until) > page.time();
  // Whole days, rounded down, so 47 hours give 1. The lower bound keeps an account at 0 when its
  // creation lies slightly ahead of the page's clock.
  const days = Math.max(0, Math.floor((page.time() - timeOf(created_at)) / DAY));
  const known = `Cuenta de hace ${days} d · ${num(runs)} partidas`;
  return html`<h2>${name}</h2>
    <p class="rq-facts">${known} · mejor planta ${best_floor} · visto ${ago(last_seen)}${tester && " · tester"}</p>
    <p class="rq-signs">${target.banned_perm ? chip("BANEO PERMANENTE", "red") : isBanned && chip("BANEADO", "red")}
      ${flagged && chip("MARCADO", "red")} ${chip(count(warns, "aviso"), warns > 0 ? "gold" : "neutral")}
      ${title && chip(`Título: ${title}`)}</p>`;
}

/**
 * A bug concerns no account, so its reasons take the place of a name, and neither target nor
 * history is read. For the other kinds a null target falls back to the name in the row, while
 * earlier cases are still listed.
 */
function subject({ kind, reasons, target_name }: ReportCaseRow, { target, history }: CaseDetail): Markup {
  if (kind === "bug") return html`<h2>Fallo del juego</h2><p class="rq-facts">${reasonsText(reasons)}</p>`;
  const before = history.map(
    ({ reason, resolution, at }) => `${wordFor(REASONS, reason)} (${wordFor(RESOLUTIONS, resolution)}, ${ago(at)})`,
  );
  return html`${
    target ? account(target) : html`<h2>${target_name ?? "?"}</h2><p class="rq-facts">La cuenta ya no existe.</p>`
  }${before.length > 0 && html`<p class="rq-facts">Antes: ${before.join(" · ")}</p>`}
    ${target?.id && !G.Account.isMod() && link("open", "Ver ficha del jugador", { data: { user: target.id } })}`;
}

const CONTEXT: Words = {
  screen: "pantalla",
  ver: "versión",
  lang: "idioma",
  run: "partida",
  room: "sala",
  platform: "equipo",
  err: "último error",
  mode: "modo",
  floor: "planta",
  ban_code: "motivo de la suspensión",
  ban_until: "suspendida hasta",
  ban_level: "escalón",
  warns: "avisos",
  perm: "definitiva",
};

/**
 * The code comes out of a report and may be anything, so only own keys of CODES are looked up.
 * Without that check "constructor" would find an inherited function, whose [0] is undefined.
 * Everything else, also when there is no table, is shown as its own text.
 */
function sanctionTitle(code: unknown): string {
  const codes = G.Sanctions?.CODES ?? {};
  return typeof code === "string" && Object.hasOwn(codes, code) ? codes[code][0] : String(code);
}

/** A page writes the context along with a report: nothing in it is taken on trust. */
function contextText(key: string, value: unknown): string {
  if (key === "ban_code") return sanctionTitle(value);
  if (key === "ban_until") return fmtDateTime(String(value));
  if (key === "perm") return value ? "sí" : "no";
  // Every key other than warns ends here at the latest, cut to 160 characters; the lines below
  // deal with the warnings alone.
  if (key !== "warns") return String(value).slice(0, LONGEST_FACT);
  // Something other than a list counts as no warnings and reads "ninguno". The optional access
  // further down lets a null entry through as an unknown code instead of throwing and losing the
  // whole card.
  const warnings: { code?: unknown }[] = Array.isArray(value) ? value : [];
  return warnings.map((warning) => sanctionTitle(warning?.code)).join(", ") || "ninguno";
}

function contextChips(context: CaseReport["context"]): Markup[] {
  // Drops empty strings and null but keeps 0 and false, so perm: false still appears, as "no".
  const known = Object.entries(context ?? {}).filter(([, value]) => value !== "" && value !== null);
  return known.map(
    ([key, value]) => html`<span class="rq-fact"><i>${wordFor(CONTEXT, key)}</i>${contextText(key, value)}</span>`,
  );
}

function report({ reporter, reason, weight, rep_total, rep_upheld, at, detail, context }: CaseReport): Markup {
  // With nothing reviewed the figures would read 0/0, so words replace them. Three upheld out of
  // four give "3/4 confirmados".
  const record = rep_total > 0 ? `${rep_upheld}/${rep_total} confirmados` : "sin historial";
  return html`<li><p><b>${reporter ?? "?"}</b> ${chip(wordFor(REASONS, reason))}
      <small title="Fiabilidad de quien reporta: aciertos / total revisado">fiabilidad ${weight.toFixed(1)} ·
        ${record}</small><time>${ago(at)}</time></p>
    <blockquote>${detail || "Sin detalles."}</blockquote>
    <p class="rq-context">${contextChips(context)}</p></li>`;
}

/**
 * Brings its own colon, so that an entry without a text doesn't end in one.
 */
const because = (text: string | undefined): string => (text ? `: ${text}` : "");
const proposalWord = ({ proposal }: ReportLogEntry): string => wordFor(PROPOSALS, String(proposal));

/**
 * Gives the words that follow the author's name in logEntry. Notes, proposals and resolutions
 * carry a text or a choice of their own; the remaining kinds need only a fixed phrase, looked up
 * by kind.
 */
function deed(entry: ReportLogEntry): string {
  const { kind, text, resolution = "" } = entry;
  if (kind === "nota") return `anotó: ${text}`;
  if (kind === "propuesta") return `propuso «${proposalWord(entry)}»${because(text)}`;
  if (kind === "resuelto") return `resolvió «${wordFor(RESOLUTIONS, resolution)}»${because(text)}`;
  return wordFor({ asignado: "se lo asignó", liberado: "lo soltó" }, kind);
}

const author = ({ by, role }: ReportLogEntry): Markup => html`<b>${by}</b>${role === "mod" && " (mod)"}`;

const logEntry = (entry: ReportLogEntry): Markup =>
  html`<li>${author(entry)} ${deed(entry)} <time>${ago(entry.at)}</time></li>`;

/**
 * Offers release to whoever holds the case and assignment to everybody else, also while a
 * colleague holds it.
 */
function teamwork({ assignee }: ReportCaseRow): Markup {
  const isMine = assignee !== null && assignee === G.Account.user?.trainerName;
  return html`<div class="rq-work">${isMine ? smallButton("rq-release", "Soltar") : smallButton("rq-assign", "Asignarme")}
    ${line("rq-note", cases.note, { most: LONGEST_NOTE, placeholder: "Anotar algo para el equipo…", checked: true })}
    ${smallButton("rq-addnote", "Anotar")}</div>`;
}

/**
 * The key must exist in MEASURES, whose title is read unchecked. It travels in data-v to the
 * rq-pick action, which stores it in cases, and the next drawing marks the button from there.
 */
const measure = (key: string, chosen: string): Markup => html`
  <button type="button" class="rq-measure" role="radio" data-act="rq-pick" data-v="${key}" data-keep="rq-pick.${key}"
    aria-checked="${String(key === chosen)}"><b>${MEASURES[key].title}</b><span>${MEASURES[key].text}</span></button>`;

/**
 * One form for two roles. An administrator's choice lives in pick and resNote and ends the case; a
 * moderator's lives in propose and propNote and is only sent on as a proposal. Role, field names
 * and action have to change together.
 */
function decision({ kind }: ReportCaseRow, detail: CaseDetail): Markup {
  const { pick, propose, armed, resNote, propNote } = cases;
  const decides = !G.Account.isMod();
  const chosen = decides ? pick : propose;
  // Shown to both roles. For an administrator openCase also puts the matching measure into pick,
  // so the form may open with a choice already made.
  const proposed = proposalOf(detail);
  const ending = armed ? "¿Seguro? Pulsa otra vez" : "Resolver el caso";
  const note = decides
    ? area("rq-resnote", resNote, 2, LONGEST_NOTE, "Nota (queda en el historial)")
    : area("rq-propnote", propNote, 2, LONGEST_NOTE, "Por qué lo propones");
  return html`${
    proposed &&
    html`<p class="ad-note">${author(proposed)} propone <b>${proposalWord(proposed)}</b>${because(proposed.text)}</p>`
  }
    <div class="rq-measures" role="radiogroup" aria-label="Medida">${measuresFor(kind).map((key) => measure(key, chosen))}</div>
    ${note}
    <div class="ad-acts">${
      decides
        ? button("rq-resolve", ending, { look: armed ? "is-red" : "is-gold", off: !pick })
        : button("rq-propose", "Proponer", { look: "is-gold", off: !propose })
    }</div>
    ${
      decides &&
      SUSPENSIONS.includes(pick) &&
      html`<p class="ad-note is-bad">Baneará la cuenta de verdad y quitará a quien reportó de la cola.</p>`
    }`;
}

/**
 * Joins the row from the list with the detail that openCase fetches. The row is there first, so
 * the card says that it is loading in between. While cases.rows is null no row can be found, and
 * the card asks for a choice.
 */
export function caseCard(): Markup {
  const row = openRow();
  const { det: detail } = cases;
  if (!row) return nothing("Elige un caso de la lista.");
  if (!detail) return nothing("Cargando el caso…");
  const { reports } = detail;
  // The log runs from oldest to newest, and a negative start keeps its end: of 20 entries the last
  // 14 are shown.
  const log = logOf(detail).slice(-LOG_ENTRIES);
  // Decided by the list being shown, not by the row's own status. A closed case gets its result in
  // place of the teamwork and decision sections.
  const isClosed = cases.status === "resueltos";
  return html`<p class="rq-top">${stateChips(row)}<span class="rq-rank" title="Prioridad">${row.priority.toFixed(1)}</span></p>
    ${subject(row, detail)}
    ${section(
      `REPORTES (${reports.length})`,
      reports.length ? html`<ul class="rq-reports">${reports.map(report)}</ul>` : nothing("Sin reportes."),
    )}
    ${log.length > 0 && section("HISTORIAL DEL CASO", html`<ul class="rq-log">${log.map(logEntry)}</ul>`)}
    ${!isClosed && section("TRABAJAR EL CASO", teamwork(row))}
    ${!isClosed && section(!G.Account.isMod() ? "RESOLVER" : "PROPONER LA MEDIDA", decision(row, detail))}
    ${
      isClosed &&
      section("RESULTADO", html`${chip(...signFor(STATES, row.status))} ${wordFor(RESOLUTIONS, row.resolution ?? "")}`)
    }`;
}
