/** How the staff work through reports on the built-in backend: case by case, each with everything that players sent. */
import { DAY } from "../../core/clock";
import { page } from "../../core/page";
import { fieldsOf } from "../../core/reading";
import type { FormKey } from "../../data/creature";
import { set } from "../../namespace";
import { isoTime } from "../calendar";
import { rowOf } from "../database";
import { answering, Denial } from "../denials";
import { callerRole } from "../players/players";
import { type Arguments, signedIn, trimmed } from "../procedures";
import {
  isOpen,
  nameOf,
  REASONS,
  type ReportCase,
  type ReportKind,
  type ReportLogEntry,
  type ReportStatus,
} from "./reports";

/**
 * One line of the staff's list: all the reports with the same `case_key` that passed the filters,
 * summed up by `rowFor`.
 */
export interface ReportCaseRow {
  case_key: string;
  kind: ReportKind;
  /** Whom it is about; moderators don't learn it. */
  target_id: string | null;
  target_name: string | null;
  /**
   * Counts reports, while `reporters` counts different players; someone who reports the same
   * target for two reasons adds 2 here and 1 there.
   */
  n: number;
  reporters: number;
  reasons: Record<string, number>;
  first_at: string;
  last_at: string;
  status: ReportStatus;
  assignee: string | null;
  resolution: string | null;
  resolved_at: string | null;
  priority: number;
  warns: number;
  banned: boolean;
  flagged: boolean;
  avatar_dex: FormKey;
  proposal: ReportLogEntry | null;
}

/** One request of a member of staff. */
interface Desk {
  /**
   * The stored reports themselves, not copies: the changing actions alter them in place.
   */
  reports: ReportCase[];
  args: Arguments;
  role: "admin" | "mod";
  /** Under which the log keeps what they do, and when. */
  name: string;
  at: string;
}

/**
 * Doubles as the list of valid resolutions: `resolve` refuses what has no entry here. A new one
 * needs its closing status in this table.
 */
const CLOSED_BY: Readonly<Record<string, ReportStatus>> = {
  avisado: "resuelto",
  sancionado: "resuelto",
  renombrado: "resuelto",
  corregido: "resuelto",
  perdonado: "resuelto",
  sin_infraccion: "descartado",
  falso: "descartado",
  duplicado: "descartado",
  no_reproducible: "descartado",
  mantenido: "descartado",
};
/** The resolution that each measure against a player stands for. */
const MEASURES: Readonly<Record<string, string>> = {
  warn: "avisado",
  ban: "sancionado",
  perfil: "renombrado",
  pardon: "perdonado",
};

/**
 * The order matters: a case shows the first of these statuses that one of its reports has, so a
 * single proposal outranks new reports. `counts` uses the same names as its keys.
 */
const UNDER_WAY: readonly ReportStatus[] = ["propuesta", "en_revision", "nuevo"];

/**
 * Without a status only open reports remain. "abiertos" and "resueltos" select one side, and other
 * words let both through.
 */
function filtered({ reports, args }: Desk): ReportCase[] {
  const wanted = trimmed(args.status) || "abiertos";
  if (wanted === "abiertos") return reports.filter(isOpen);
  return wanted === "resueltos" ? reports.filter((report) => !isOpen(report)) : reports;
}

/**
 * The id is the part of the key before the colon, so "rival:jugador" gives "rival". A bug's key
 * has no colon and comes back whole.
 */
const targetId = ({ role }: Desk, { case_key }: ReportCase): string | null =>
  role === "admin" ? case_key.split(":")[0] : null;

/**
 * Needs at least one report, oldest first: the first and the last supply the dates, and the first
 * also the names and the resolution.
 */
function rowFor(desk: Desk, reports: ReportCase[]): ReportCaseRow {
  const [first] = reports;
  const last = reports[reports.length - 1];
  const reasons: Record<string, number> = {};
  for (const { reason } of reports) reasons[reason] = (reasons[reason] ?? 0) + 1;
  const reporters = new Set(reports.map(({ reporter }) => reporter)).size;
  // The gravest reason sets the weight, not the sum. Two players reporting "trampas" (1.5) and
  // "insultos" (1) make a priority of 2 × 1.5 = 3. The rounding to two decimals below removes the
  // noise of fractions such as 0.7.
  const heaviest = Math.max(...reports.map(({ kind, reason }) => REASONS[kind][reason]));
  return {
    case_key: first.case_key,
    kind: first.kind,
    target_id: targetId(desk, first),
    target_name: first.target_name,
    n: reports.length,
    reporters,
    reasons,
    first_at: first.created_at,
    last_at: last.created_at,
    status: UNDER_WAY.find((status) => reports.some((report) => report.status === status)) ?? first.status,
    assignee: reports.find(({ assignee_name }) => assignee_name)?.assignee_name ?? null,
    resolution: first.resolution ?? null,
    resolved_at: first.resolved_at === undefined ? null : isoTime(first.resolved_at),
    priority: Math.round(100 * reporters * heaviest) / 100,
    warns: 0,
    banned: false,
    flagged: false,
    avatar_dex: "0025",
    proposal: reports.find(({ status }) => status === "propuesta")?.log.at(-1) ?? null,
  };
}

/**
 * Filters single reports first and groups them afterwards, so a row counts only the reports that
 * match the search, not necessarily its whole case.
 */
function list(desk: Desk): { rows: ReportCaseRow[] } {
  const { kind } = desk.args;
  const words = trimmed(desk.args.q).toLowerCase();
  const cases = new Map<string, ReportCase[]>();
  for (const report of filtered(desk)) {
    const { target_name, reporter_name, detail, case_key } = report;
    if (kind && report.kind !== kind) continue;
    // Without a search `words` is empty, and every text contains it. A missing target name becomes
    // empty text, so bugs can still be found by reporter or detail.
    if (![target_name ?? "", reporter_name, detail].some((text) => text.toLowerCase().includes(words))) continue;
    // Appending keeps the order in which the reports were stored, on which `rowFor` relies.
    cases.set(case_key, [...(cases.get(case_key) ?? []), report]);
  }
  const rows = [...cases.values()].map((reports) => rowFor(desk, reports));
  // Highest priority first; between equals, the case with the most recent report.
  return { rows: rows.sort((a, b) => b.priority - a.priority || Date.parse(b.last_at) - Date.parse(a.last_at)) };
}

function counts({ reports }: Desk): object {
  // The set counts each case once, however many reports it has. A case whose reports differ in
  // status counts under each of them.
  const cases = (wanted: (report: ReportCase) => boolean): number =>
    new Set(reports.filter(wanted).map(({ case_key }) => case_key)).size;
  // An open report has no `resolved_at`; the default of minus infinity makes its age infinite, so
  // it never falls within the last day.
  return {
    ...Object.fromEntries(UNDER_WAY.map((name) => [name, cases(({ status }) => status === name)])),
    cerrados24: cases(({ resolved_at = Number.NEGATIVE_INFINITY }) => page.time() - resolved_at < DAY),
  };
}

/** Here nobody was ever sanctioned, and everybody came a few days ago. */
function targetCard(desk: Desk, report: ReportCase | undefined): object | null {
  // Bugs are about nobody, and a case without matching reports has no first one; neither has a
  // card.
  if (!report?.target_name) return null;
  return {
    id: targetId(desk, report),
    name: report.target_name,
    avatar_dex: "0025",
    ...{ warns: 0, ban_level: 0, banned_until: null, banned_perm: false, flagged: false, tester: false },
    ...{ created_at: isoTime(page.time() - 5 * DAY), last_seen: isoTime(), runs: 12, best_floor: 9, title: null },
  };
}

function detail(desk: Desk): object {
  // The status filter applies here too: a closed case appears only if the request also asks for a
  // status that includes closed reports. With no match the answer has an empty list and no target.
  const reports = filtered(desk).filter(({ case_key }) => case_key === desk.args.case_key);
  return {
    reports: reports.map((report) => ({
      id: report.id,
      at: report.created_at,
      reporter: report.reporter_name,
      reporter_id: desk.role === "admin" ? report.reporter : null,
      reason: report.reason,
      detail: report.detail,
      context: report.context,
      status: report.status,
      resolution: report.resolution ?? null,
      weight: 1,
      rep_total: 0,
      rep_upheld: 0,
      rep_false: 0,
      log: report.log,
    })),
    target: targetCard(desk, reports[0]),
    history: [],
  };
}

/**
 * May be empty, and then assigning, releasing or noting changes nothing and still succeeds.
 * Actions that must hit something use `someOpen`.
 */
const openOnes = ({ reports, args }: Desk): ReportCase[] =>
  reports.filter((report) => isOpen(report) && report.case_key === args.case_key);

function someOpen(desk: Desk): ReportCase[] {
  const open = openOnes(desk);
  if (!open.length) throw new Denial("no_encontrado");
  return open;
}

/**
 * All entries of one request carry the same time, as `at` is fixed when the desk is set up.
 */
function log(
  { name, role, at }: Desk,
  report: ReportCase,
  entry: Pick<ReportLogEntry, "kind"> & Partial<ReportLogEntry>,
): void {
  report.log.push({ at, by: name, role, ...entry });
}

function assign(desk: Desk): object {
  for (const report of openOnes(desk)) {
    // Takes the case over even if somebody else had it.
    report.assignee_name = desk.name;
    // Only new reports move on; one with a proposal keeps that status and goes on waiting for an
    // administrator.
    if (report.status === "nuevo") report.status = "en_revision";
    log(desk, report, { kind: "asignado" });
  }
  return {};
}

function release(desk: Desk): object {
  for (const report of openOnes(desk)) {
    report.assignee_name = null;
    // The reverse of `assign`: a proposal stays a proposal when its case is released.
    if (report.status === "en_revision") report.status = "nuevo";
    log(desk, report, { kind: "liberado" });
  }
  return {};
}

function note(desk: Desk): object {
  const text = trimmed(desk.args.text);
  // Checked before the loop, so a blank note leaves no trace in any log.
  if (!text) throw new Denial("nota_vacia");
  for (const report of openOnes(desk)) log(desk, report, { kind: "nota", text });
  return {};
}

function propose(desk: Desk): object {
  const { proposal, note } = desk.args;
  for (const report of someOpen(desk)) {
    report.status = "propuesta";
    // Keeps whoever already has the case, and fills in the proposer where nobody does, including
    // after a release.
    report.assignee_name ??= desk.name;
    log(desk, report, { kind: "propuesta", proposal, text: trimmed(note) });
  }
  return {};
}

function resolve(desk: Desk): { resolution: string } {
  const { args, role } = desk;
  // Moderators can only propose; ending a case is for administrators.
  if (role !== "admin") throw new Denial("forbidden");
  const open = someOpen(desk);
  // A known measure decides the resolution, whatever `resolution` says. `apply: { type: "pardon"
  // }` gives "perdonado", and that closes as "resuelto". Without one, the given resolution is
  // used.
  const resolution = rowOf(MEASURES, fieldsOf(args.apply).type) ?? trimmed(args.resolution);
  const status = rowOf(CLOSED_BY, resolution);
  // Comes before the first change, so a refused resolution leaves the whole case open.
  if (!status) throw new Denial("resolucion_invalida");
  for (const report of open) {
    // Resetting `notified` is what makes the outcome show up as news for the reporter, even if
    // they had marked their reports as seen while this one was open.
    set(report, { resolution, status, resolved_at: page.time(), notified: false });
    log(desk, report, { kind: "resuelto", resolution, text: trimmed(args.note) });
  }
  return { resolution };
}

const READING: Readonly<Record<string, (desk: Desk) => object>> = { counts, list, detail };
/**
 * Kept apart from the reading actions because only these are followed by a save. Each one makes
 * its checks before it alters anything, so a denial never leaves a case half changed.
 */
const CHANGING: Readonly<Record<string, (desk: Desk) => object>> = { assign, release, note, propose, resolve };

export const REPORT_DESK = answering({
  glw_admin_reports(call) {
    const caller = signedIn(call);
    const role = callerRole(call);
    // The role comes from the backend's own data; a `role` among the arguments has no effect.
    if (role !== "admin" && role !== "mod") throw new Denial("forbidden");
    const { db, args, save } = call;
    const name = nameOf(db, caller);
    // The action's own arguments are nested in `p_args`, beside `p_action`. Without any reports
    // yet, the desk works on an empty list that isn't stored.
    const desk: Desk = { reports: db.reports ?? [], args: fieldsOf(args.p_args), role, name, at: isoTime() };

    const read = rowOf(READING, args.p_action);
    if (read) return read(desk);
    const change = rowOf(CHANGING, args.p_action);
    if (!change) throw new Denial("accion_desconocida");
    const answer = change(desk);
    save();
    return answer;
  },
});
