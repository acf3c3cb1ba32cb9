/** "Reportes": what players report, and their appeals. Moderators propose how a case ends, administrators decide. */
import { html, type Markup } from "../../account/overlay/html";
import type { ReportCaseRow } from "../../backend/desks/report-desk";
import { page } from "../../core/page";
import { G } from "../../namespace";
import { backToList, kept, menu } from "../fields";
import { count, num } from "../formats";
import { chip, choices, nothing, rowButton, searchField, smallButton } from "../kit";
import type { StaffTab } from "../tab";
import { signFor, wordFor } from "../words";
import { caseCard } from "./case-card";
import { cases, closeCase, filterCases, loadCases, loadCounts, openCase, workOn } from "./cases";
import { ago, KINDS, MEASURES, RESOLUTIONS, reasonsText, STATES, SUSPENSIONS } from "./report-words";

/**
 * How long typing in the search field must pause before the list is asked for; each change starts
 * the wait anew.
 */
const SEARCH_AFTER = 350;
const LONGEST_SEARCH = 30;

/**
 * The pending search, kept so that the next change can stop it.
 */
let searching = 0;

/**
 * A bug has no player to name, so its reasons become the title. Elsewhere "?" stands in for a
 * missing name.
 */
function titleOf({ kind, reasons, target_name }: ReportCaseRow): string {
  if (kind === "bug") return `Fallo: ${reasonsText(reasons)}`;
  return kind === "apelacion" ? `Apelación de ${target_name ?? "?"}` : (target_name ?? "?");
}

function story(row: ReportCaseRow): string {
  const { kind, reasons, n, reporters, last_at, assignee, resolution } = row;
  // n counts reports and reporters counts people, so the people are mentioned only when there are
  // several: 5 reports by 3 read as the count followed by " de 3 personas".
  const from = reporters > 1 ? ` de ${reporters} personas` : "";
  // Parts that don't apply come out falsy and are filtered below. A bug leaves out its reasons
  // because titleOf already tells them, and an appeal says what it asks for instead of a count.
  const parts = [
    kind !== "bug" && reasonsText(reasons),
    kind === "apelacion" ? "pide revisión" : count(n, "reporte") + from,
    ago(last_at),
    assignee && `lo lleva ${assignee}`,
    cases.status === "resueltos" && resolution && wordFor(RESOLUTIONS, resolution),
  ];
  return parts.filter(Boolean).join(" · ");
}

function caseRow(row: ReportCaseRow): Markup {
  const { case_key, kind, status, banned, warns, priority } = row;
  const [, tone] = signFor(KINDS, kind);
  const content = html`<i class="rq-bar" data-tone="${tone}"></i>
    <span class="rq-about"><span><b>${titleOf(row)}</b> ${chip(...signFor(KINDS, kind))}
        ${chip(...signFor(STATES, status))} ${banned && chip("BANEADO", "red")}
        ${warns > 0 && chip(count(warns, "aviso"), "gold")}</span>
      <small>${story(row)}</small></span>
    ${
      cases.status === "abiertos" &&
      html`<span class="rq-priority" title="Prioridad: fiabilidad de quienes reportan × gravedad"
        >${priority.toFixed(1)}</span>`
    }`;
  return rowButton("rq-sel", content, { data: { v: case_key }, pressed: case_key === cases.sel, look: "rq-row" });
}

/**
 * Null rows mean that no answer has come yet, an empty list that the answer held nothing, hence
 * the separate texts.
 */
function caseList(): Markup | Markup[] {
  const { rows, status } = cases;
  if (!rows) return nothing("Cargando…");
  if (rows.length) return rows.map(caseRow);
  const none = "Nada pendiente: no hay reportes abiertos.";
  return nothing(status === "abiertos" ? none : "No hay casos resueltos con estos filtros.");
}

function summary(): string {
  const { nuevo = 0, en_revision = 0, propuesta = 0, cerrados24 = 0 } = cases.counts ?? {};
  const task = G.Account.isMod() ? " · tú propones, un administrador decide" : "";
  return `${num(nuevo)} nuevos · ${num(en_revision)} en revisión · ${num(propuesta)} con propuesta · ${num(cerrados24)} cerrados en 24 h${task}`;
}

const kindMenu = (): Markup => {
  // Turns the label of the sign into a menu entry: "JUGADOR" becomes "Jugador". The empty key put
  // before these in the menu lifts the filter.
  const kinds = Object.entries(KINDS).map(([kind, [name]]) => [kind, name[0] + name.slice(1).toLowerCase()] as const);
  return menu("rq-kind", "Tipo", [["", "Tipo: todos"], ...kinds], cases.kind);
};

const STATUSES = [
  { key: "abiertos", label: "Abiertos" },
  { key: "resueltos", label: "Resueltos" },
];

/**
 * Ties the shared cases to the staff panel: head and body draw from it, while actions and fields
 * change it or call on cases.ts. The names under actions and fields must match those given to the
 * controls here and in case-card.ts.
 */
export const reportsTab: StaffTab = {
  id: "reportes",
  label: "Reportes",
  icon: "warn",
  own: true,
  mod: true,

  // Counts what waits for this role. With 3 new cases and 2 proposals an administrator sees 5 and
  // a moderator 3, since proposals are for administrators to decide.
  badge() {
    const { nuevo = 0, propuesta = 0 } = cases.counts ?? {};
    return G.Account.isMod() ? nuevo : nuevo + propuesta;
  },

  onReload: () => void loadCounts().catch(() => {}), // the sign keeps its last number

  // Nothing needs catching here: loadCases turns a failed request into cases.err itself, unlike
  // loadCounts above.
  enter() {
    void loadCases();
  },

  head: () => ({
    title: "REPORTES",
    sub: summary(),
    tools: html`${choices("rq-status", "Estado", STATUSES, cases.status)}${kindMenu()}
      ${searchField("rq-q", cases.q, "Buscar jugador o texto…", LONGEST_SEARCH)}
      ${smallButton("rq-refresh", "Actualizar")}`,
  }),

  body: () => html`<div class="ad-split${cases.sel && " has-paper"}">
    <div class="ad-rows apx-scroll" data-keep="cases">
      ${cases.err && html`<p class="ad-note is-bad">${cases.err}</p>`}${caseList()}</div>
    <aside class="ad-paper apx-scroll" data-keep="case.${cases.sel}" aria-label="Caso">${backToList("rq-back")}${caseCard()}</aside></div>`,

  actions: {
    "rq-status"({ dataset }) {
      // Comes before the new filter because the open case, its choices and its unsent notes belong
      // to the list being left.
      closeCase();
      filterCases({ status: dataset.v === "resueltos" ? "resueltos" : "abiertos" });
    },
    "rq-refresh": () => void loadCases(),
    "rq-back": closeCase,
    "rq-sel": ({ dataset }) => void openCase(dataset.v ?? ""),
    "rq-pick"({ dataset }) {
      // The same buttons serve both roles, so the role decides which field takes the key; decision
      // reads it back by the same test.
      cases[G.Account.isMod() ? "propose" : "pick"] = dataset.v ?? "";
      // Another measure has to be confirmed anew. Without this, a press made for ban1 would let
      // banperm go out on the next one.
      cases.armed = false;
    },
    "rq-assign": () => void workOn("assign", {}, "Caso asignado a ti"),
    "rq-release": () => void workOn("release", {}, "Caso liberado"),
    "rq-addnote": () => void workOn("note", { text: cases.note }, "Nota añadida", "note"),
    "rq-propose"() {
      const { propose, propNote } = cases;
      // Must precede the lookup: an empty choice has no entry in MEASURES, and destructuring it
      // would throw.
      if (!propose) return;
      const { proposal } = MEASURES[propose];
      void workOn("propose", { proposal, note: propNote }, "Propuesta enviada a un administrador", "propNote");
    },
    "rq-resolve"() {
      const { pick, armed, resNote } = cases;
      if (!pick) return;
      // The first press on a suspension only arms the button and the second sends it; other
      // measures go out at once. For ban24 the arguments are the note and { apply: { type: "ban",
      // horas: 24 } }. workOn disarms again once the call is over.
      if (SUSPENSIONS.includes(pick) && !armed) cases.armed = true;
      else void workOn("resolve", { note: resNote, ...MEASURES[pick].decision }, "Caso resuelto");
    },
  },

  fields: kept({
    "rq-q"({ value }) {
      // The text is stored at once and only the request waits. loadCases reads q when it starts,
      // so it sends the latest text, and the old rows stay in view until the answer comes.
      cases.q = value;
      page.stop(searching);
      searching = page.after(SEARCH_AFTER, () => void loadCases());
    },
    "rq-kind": ({ value }) => filterCases({ kind: value }),
    "rq-note"({ value }) {
      cases.note = value;
    },
    "rq-propnote"({ value }) {
      cases.propNote = value;
    },
    "rq-resnote"({ value }) {
      cases.resNote = value;
    },
  }),

  // Tells whether there was a case to close, so that Escape can mean something else when there was
  // none.
  esc() {
    if (!cases.sel) return false;
    closeCase();
    return true;
  },
};
