/** The reports on the staff's desk, case by case: what is listed, which case is open, and what is done about it. */
import type { ReportCaseRow } from "../../backend/desks/report-desk";
import type { ReportLogEntry } from "../../backend/desks/reports";
import { G, set } from "../../namespace";
import { askDesk, causeOf } from "../calls";
import { perform, redraw } from "../panel";
import { MEASURES, measuresFor, REFUSALS } from "./report-words";

export interface ReportCounts {
  nuevo?: number;
  en_revision?: number;
  propuesta?: number;
  /** Closed in a day. */
  cerrados24?: number;
}

export interface CaseReport {
  reporter: string | null;
  reason: string;
  /** How reliable the reporter is: of all they reported, how much was upheld. */
  weight: number;
  rep_total: number;
  rep_upheld: number;
  at: string;
  detail: string;
  context: Record<string, unknown> | null;
  log: ReportLogEntry[];
}

export interface ReportedAccount {
  /** Moderators don't learn it. */
  id: string | null;
  name: string;
  created_at: string;
  runs: number;
  best_floor: number;
  last_seen: string | null;
  tester: boolean;
  banned_perm: boolean;
  banned_until: string | null;
  flagged: boolean;
  warns: number;
  title: string | null;
}

export interface CaseDetail {
  reports: CaseReport[];
  /** Null once it is gone. */
  target: ReportedAccount | null;
  /** Earlier cases about it. */
  history: { reason: string; resolution: string; at: string }[];
}

export interface Cases {
  status: "abiertos" | "resueltos";
  /** Empty for all. */
  kind: string;
  q: string;
  /** Null while nothing has arrived for these filters. */
  rows: ReportCaseRow[] | null;
  counts: ReportCounts | null;
  /** The open case, and what is known of it. */
  sel: string | null;
  det: CaseDetail | null;
  err: string;
  /** For the team. */
  note: string;
  /** What a moderator chose, and why. */
  propose: string;
  propNote: string;
  /** The same of an administrator. */
  pick: string;
  resNote: string;
  /** A suspension was pressed once. */
  armed: boolean;
  /** Nothing is listed yet. */
  loading: boolean;
  /** A change is under way. */
  busy: boolean;
}

const MOST_ROWS = 60;

const UNDECIDED = { note: "", propose: "", propNote: "", pick: "", resNote: "", armed: false };

export const cases: Cases = {
  status: "abiertos",
  kind: "",
  q: "",
  rows: null,
  counts: null,
  sel: null,
  det: null,
  err: "",
  ...UNDECIDED,
  loading: false,
  busy: false,
};

const ask = <Reply extends object>(action: string, args?: object): Promise<Reply> =>
  askDesk("adminReports", action, args);

/** Every action of a case's reports, oldest first; all of them log what concerns the whole case. */
export function logOf({ reports }: CaseDetail): ReportLogEntry[] {
  const entries = reports.flatMap(({ log }) => log ?? []);
  const once = new Map(entries.map((entry) => [`${entry.at} ${entry.by} ${entry.kind}`, entry]));
  return [...once.values()].sort((a, b) => Date.parse(a.at) - Date.parse(b.at));
}

export const proposalOf = (detail: CaseDetail): ReportLogEntry | undefined =>
  logOf(detail).findLast(({ kind }) => kind === "propuesta");

export const openRow = (): ReportCaseRow | undefined => cases.rows?.find(({ case_key }) => case_key === cases.sel);

export function closeCase(): void {
  Object.assign(cases, { sel: null, det: null }, UNDECIDED);
}

export async function loadCounts(): Promise<void> {
  cases.counts = await ask<ReportCounts>("counts");
  redraw();
}

let loads = 0;

/** An answer to older filters is dropped. */
export async function loadCases(): Promise<void> {
  const load = ++loads;
  const { status, kind, q } = cases;
  set(cases, { err: "", loading: !cases.rows });
  redraw();
  try {
    const [list, counts] = await Promise.all([
      ask<{ rows?: ReportCaseRow[] }>("list", { status, kind, q: q.trim(), limit: MOST_ROWS }),
      ask<ReportCounts>("counts"),
    ]);
    if (load !== loads) return;
    set(cases, { rows: list.rows ?? [], counts });
    if (cases.sel && !openRow()) closeCase();
  } catch (error) {
    if (load !== loads) return;
    cases.rows ??= [];
    cases.err = `No se pudieron cargar los reportes (${causeOf(error)})`;
  }
  cases.loading = false;
  redraw();
}

export function filterCases(changes: Partial<Pick<Cases, "status" | "kind">>): void {
  Object.assign(cases, { rows: null }, changes);
  void loadCases();
}

const askDetail = (case_key: string): Promise<CaseDetail> => ask("detail", { case_key, status: cases.status });

export async function openCase(key: string): Promise<void> {
  closeCase();
  cases.sel = key;
  try {
    const detail = await askDetail(key);
    if (cases.sel !== key) return;
    cases.det = detail;
    const proposed = !G.Account.isMod() && proposalOf(detail)?.proposal;
    const offered = measuresFor(openRow()?.kind ?? "");
    cases.pick = offered.find((measure) => MEASURES[measure].proposal === proposed) ?? "";
  } catch (error) {
    if (cases.sel !== key) return;
    closeCase();
    cases.err = `No se pudo abrir el caso (${causeOf(error)})`;
  }
  redraw();
}

/**
 * Does it to the open case, and shows what has become of it. The field whose text was sent is then emptied, unless
 * somebody wrote on in it.
 */
export async function workOn(
  action: string,
  args: object,
  done: string,
  field?: "note" | "propNote" | "resNote",
): Promise<void> {
  const { sel } = cases;
  if (!sel) return;
  const written = field && cases[field];
  const all = async () => {
    await ask(action, { case_key: sel, ...args });
    if (field && cases[field] === written) cases[field] = "";
    if (action === "resolve") closeCase();
    await loadCases();
    const detail = cases.sel === sel ? await askDetail(sel).catch(() => null) : null;
    if (detail && cases.sel === sel) cases.det = detail;
  };
  await perform(all, done, REFUSALS);
  cases.armed = false;
  redraw();
}
