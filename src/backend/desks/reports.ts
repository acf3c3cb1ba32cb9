/** Players' reports on the built-in backend: about others, about faults of the game, and appeals of their own sanctions. */
import { DAY } from "../../core/clock";
import { page } from "../../core/page";
import { fieldsOf } from "../../core/reading";
import { isoTime } from "../calendar";
import { type LocalDb, rowOf } from "../database";
import { answering, Denial } from "../denials";
import { type Arguments, type Call, signedIn, trimmed } from "../procedures";

export type ReportKind = "jugador" | "perfil" | "partida" | "bug" | "apelacion";
export type ReportStatus = "nuevo" | "en_revision" | "propuesta" | "resuelto" | "descartado";

/** What the staff did about a report, oldest first. */
export interface ReportLogEntry {
  at: string;
  by: string;
  role: "admin" | "mod";
  kind: "asignado" | "liberado" | "nota" | "propuesta" | "resuelto";
  text?: string;
  proposal?: unknown;
  resolution?: string;
}

/**
 * One player's single report, despite the name; the case that the staff see is the group with the
 * same `case_key`.
 */
export interface ReportCase {
  id: number;
  /** Milliseconds; `created_at` is the same moment. */
  t: number;
  created_at: string;
  reporter: string;
  /**
   * The name at the time of the report; a later change doesn't reach it.
   */
  reporter_name: string;
  kind: ReportKind;
  reason: string;
  detail: string;
  target_name: string | null;
  context: Arguments;
  status: ReportStatus;
  log: ReportLogEntry[];
  /** Reports of the same thing share it, and are handled together. */
  case_key: string;
  assignee_name?: string | null;
  resolution?: string;
  resolved_at?: number;
  /** Whether the reporter has seen how it ended. */
  notified?: boolean;
}

export interface MyReportRow {
  id: number;
  kind: ReportKind;
  reason: string;
  target: string | null;
  at: string;
  status: "abierto" | "cerrado";
  /**
   * Null while the report is open.
   */
  outcome: "accion" | "sin_accion" | null;
  new: boolean;
}

declare module "../database" {
  interface LocalDb {
    reports?: ReportCase[];
  }
}

/** The reasons of each kind, with the weight that each gives to a case. */
export const REASONS: Readonly<Record<ReportKind, Readonly<Record<string, number>>>> = {
  jugador: { trampas: 1.5, insultos: 1, acoso: 1, otro: 1 },
  perfil: { nombre: 1, foto: 1, titulo: 1 },
  partida: { imposible: 1.5, otro: 1 },
  bug: { fallo_juego: 0.7, fallo_coop: 0.7, fallo_cuenta: 0.7, fallo_visual: 0.5, otro: 1 },
  apelacion: { aviso: 1, suspension: 1 },
};

/**
 * Milliseconds between two reports of one player, of whatever kind.
 */
const PAUSE = 20_000;
/**
 * How many reports a player may send within a `DAY`, counted apart for bugs and for all the rest.
 */
const A_DAY = 5;
const LONGEST_DETAIL = 600;
const LISTED = 20;

/**
 * Everything but the two closing statuses counts as open, so a new status would be open unless it
 * is added here.
 */
export const isOpen = ({ status }: ReportCase): boolean => status !== "resuelto" && status !== "descartado";

export const nameOf = (db: LocalDb, player: string): string => rowOf(db.profiles, player)?.trainer_name ?? "?";

type Subject = Pick<ReportCase, "kind" | "reason" | "detail" | "target_name">;

/** What the page sent, once it makes sense. */
function subjectOf({ args }: Call, ownName: string): Subject {
  // The kind comes from the page and may be anything. Only a key of the table gives reasons, so
  // later look-ups by kind and reason always find a weight.
  const reasons = rowOf(REASONS, args.p_kind);
  if (!reasons) throw new Denial("tipo_invalido");
  // Compared with undefined and not by truth, so that a weight of 0 would remain a valid reason.
  if (rowOf(reasons, args.p_reason) === undefined) throw new Denial("motivo_invalido");
  const kind = args.p_kind as ReportKind; // one of the table's keys
  const reason = args.p_reason as string;
  // Longer texts are cut, not refused.
  const detail = trimmed(args.p_detail).slice(0, LONGEST_DETAIL);
  // An appeal needs 15 characters, a bug or the reason "otro" 10, and the rest none. Spaces around
  // the text don't count, as it is already trimmed.
  const shortest = kind === "apelacion" ? 15 : kind === "bug" || reason === "otro" ? 10 : 0;
  if (detail.length < shortest) throw new Denial("detalle_requerido");
  if (kind === "bug") return { kind, reason, detail, target_name: null };
  // An appeal is always about its sender, whatever target the page sent.
  return { kind, reason, detail, target_name: kind === "apelacion" ? ownName : trimmed(args.p_target_name) };
}

function checkTarget({ kind, target_name }: Subject, ownName: string): void {
  // Appeals must leave here: their target is the player's own name, which the last check refuses.
  if (kind === "bug" || kind === "apelacion") return;
  if (!target_name) throw new Denial("jugador_no_encontrado");
  if (target_name.toLowerCase() === ownName.toLowerCase()) throw new Denial("a_ti_mismo");
}

/** `mine`: what the player reported before. */
function checkPace(mine: ReportCase[], { kind, reason, target_name }: Subject): void {
  const now = page.time();
  if (mine.some(({ t }) => now - t < PAUSE)) throw new Denial("demasiado_rapido");
  // Splits the kinds in two: bugs, and everything else together. Five reports about players also
  // use up the day's appeals.
  const sameSort = mine.filter((each) => (each.kind === "bug") === (kind === "bug"));
  // The day is the last 24 hours, not a calendar date, so places free up one by one.
  if (sameSort.filter(({ t }) => now - t < DAY).length >= A_DAY) throw new Denial("limite_diario");
  // Only open reports stand in the way: once the staff have closed one, the same may be reported
  // again.
  const repeated = (each: ReportCase): boolean =>
    isOpen(each) && each.kind === kind && each.reason === reason && each.target_name === target_name;
  // Bugs may repeat, as two faults can share a reason and have no target to tell them apart.
  if (kind !== "bug" && mine.some(repeated)) throw new Denial("ya_reportado");
}

/**
 * Players learn only whether something was done, not the exact resolution. Open statuses have no
 * entry and give null.
 */
const OUTCOMES: Partial<Record<ReportStatus, MyReportRow["outcome"]>> = {
  resuelto: "accion",
  descartado: "sin_accion",
};

const rowFor = (report: ReportCase): MyReportRow => ({
  id: report.id,
  kind: report.kind,
  reason: report.reason,
  target: report.target_name,
  at: report.created_at,
  status: isOpen(report) ? "abierto" : "cerrado",
  outcome: OUTCOMES[report.status] ?? null,
  new: !isOpen(report) && !report.notified,
});

export const REPORTS = answering({
  glw_report_submit(call) {
    const { db, args, save } = call;
    const reporter = signedIn(call);
    const reporter_name = nameOf(db, reporter);
    const reports = (db.reports ??= []);
    const mine = reports.filter((each) => each.reporter === reporter);

    // All checks run before an id is taken or anything is stored, so a refused report leaves no
    // trace in the player's pace.
    const subject = subjectOf(call, reporter_name);
    const { kind, target_name } = subject;
    // Looks at the kind alone: an open appeal against an "aviso" also blocks one against a
    // "suspension", which the check for repetitions would let through.
    if (kind === "apelacion" && mine.some((each) => each.kind === kind && isOpen(each)))
      throw new Denial("ya_apelaste");
    checkTarget(subject, reporter_name);
    checkPace(mine, subject);

    const t = page.time();
    const id = db.seq++;
    // The key at the end groups reports: those about "Rival" and "rival" of kind "jugador" both
    // get "rival:jugador". A bug has no target and takes its key from the moment it was sent.
    reports.push({
      id,
      t,
      created_at: isoTime(t),
      reporter,
      reporter_name,
      ...subject,
      context: fieldsOf(args.p_context),
      status: "nuevo",
      log: [],
      case_key: target_name === null ? `b${t}` : `${target_name.toLowerCase()}:${kind}`,
    });
    save();
    return { id };
  },

  glw_report_mine(call): { rows: MyReportRow[]; news: MyReportRow[] } {
    const { db, args, save } = call;
    const reporter = signedIn(call);
    const mine = (db.reports ?? []).filter((each) => each.reporter === reporter);
    // The last 20, newest first. The rows are built before the marking below, so this answer still
    // shows as new what it marks as seen.
    const rows = mine.slice(-LISTED).reverse().map(rowFor);
    if (args.p_mark === true) {
      // Marks open reports as well; `resolve` on the staff's desk sets the flag back to false when
      // it closes one, so its outcome is still announced.
      for (const report of mine) report.notified = true;
      save();
    }
    return { rows, news: rows.filter((row) => row.new) };
  },
});
