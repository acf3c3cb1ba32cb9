/*
 * Follows reports through the built-in backend from both ends: players submit them and read their
 * outcome, and the staff list, take, propose and resolve them. Each test starts with an empty
 * backend, a fixed clock and three players: Ana without a role, Bea as moderator and an
 * administrator. Submitting is limited by time, so the tests move the clock between reports of the
 * same player. The tests of the staff add a shared set of three reports, which form two cases.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { DAY } from "../../core/clock";
import { edit, emptyBackend, player, setClock, type TestPlayer, visitor } from "../local-backend.fixture";
import type { ReportCaseRow } from "./report-desk";
import type { MyReportRow } from "./reports";

const MINUTE = 60_000;
/**
 * Thirty characters, enough for every kind of report, so that tests fail on the detail only when
 * they mean to.
 */
const LONG = "Se queda en la pared y no sale";
let ana: TestPlayer;
let bea: TestPlayer;
let boss: TestPlayer;

interface Answer {
  ok: boolean;
  error?: string;
}
const report = (who: TestPlayer, kind: string, reason: string, target: string | null = null, detail = LONG) =>
  who.call<Answer>("glw_report_submit", { p_kind: kind, p_reason: reason, p_target_name: target, p_detail: detail });
const mine = (who: TestPlayer, mark = false) =>
  who.call<{ rows: MyReportRow[]; news: MyReportRow[] }>("glw_report_mine", { p_mark: mark });
const desk = <Result = Answer>(who: TestPlayer, action: string, args = {}) =>
  who.call<Result>("glw_admin_reports", { p_action: action, p_args: args });
const cases = async (who: TestPlayer, args = {}) => (await desk<{ rows: ReportCaseRow[] }>(who, "list", args)).rows;
const refused = (error: string) => ({ ok: false, error });
/**
 * Leaves out the id that an accepted report also returns.
 */
const accepted = expect.objectContaining({ ok: true });

beforeEach(async () => {
  emptyBackend();
  setClock("2027-03-05T12:00:00Z");
  [ana, bea, boss] = [await player("Ana"), await player("Bea"), await player("Jefa")];
  edit((db) => Object.assign(db, { roles: { [bea.id]: "mod", [boss.id]: "admin" } }));
});

// Each row breaks one rule. "constructor" is a name that every object inherits, and must not pass
// for a kind; "trampas" is a reason, but of another kind. " demasiado " has nine characters once
// trimmed, one short of ten; the appeal has 13 and needs 15. "ANA" is Ana herself, whatever the
// case.
describe("players", () => {
  it.each([
    ["constructor", "otro", "Bea", LONG, "tipo_invalido"],
    ["perfil", "trampas", "Bea", LONG, "motivo_invalido"],
    ["bug", "fallo_juego", null, " demasiado ", "detalle_requerido"],
    ["jugador", "otro", "Bea", "", "detalle_requerido"],
    ["apelacion", "aviso", null, "No fui yo, no", "detalle_requerido"],
    ["jugador", "trampas", " ", "", "jugador_no_encontrado"],
    ["jugador", "trampas", "ANA", "", "a_ti_mismo"],
  ])("cannot report %s, %s about %s with %j", async (kind, reason, target, detail, error) => {
    expect(await report(ana, kind, reason, target, detail)).toEqual(refused(error));
  });

  it("report one thing at a time, and five a day of each sort", async () => {
    expect(await report(ana, "bug", "fallo_juego")).toEqual(accepted);
    // One second short of the pause, which holds across different kinds.
    setClock(19_000);
    expect(await report(ana, "jugador", "trampas", "Bea")).toEqual(refused("demasiado_rapido"));
    // Four more after the first make the five bugs that one day allows.
    for (let i = 0; i < 4; i++) {
      setClock(MINUTE);
      expect(await report(ana, "bug", "fallo_juego")).toEqual(accepted);
    }
    setClock(MINUTE);
    // Another reason doesn't help: the limit is for all bugs together.
    expect(await report(ana, "bug", "fallo_visual")).toEqual(refused("limite_diario"));
    // Accepted at the same moment: reports about players have a limit of their own, and a refused
    // report doesn't start a new pause.
    expect(await report(ana, "jugador", "trampas", "Bea")).toEqual(accepted);
    setClock(MINUTE);
    expect(await report(ana, "jugador", "trampas", "Bea")).toEqual(refused("ya_reportado"));
    // A different reason about the same player is not a repetition.
    expect(await report(ana, "jugador", "acoso", "bea")).toEqual(accepted);
    // The five bugs are now more than a day old and no longer count.
    setClock(DAY);
    expect(await report(ana, "bug", "fallo_visual")).toEqual(accepted);
  });

  it("appeal once until they have an answer, and are told of it once", async () => {
    const appeal = () => report(ana, "apelacion", "aviso");
    await appeal();
    setClock(MINUTE);
    expect(await appeal()).toEqual(refused("ya_apelaste"));
    // An appeal is about its own author, so the case is named after Ana, in lower case.
    await desk(boss, "resolve", { case_key: "ana:apelacion", apply: { type: "pardon" } });
    const outcome = { kind: "apelacion", target: "Ana", status: "cerrado", outcome: "accion", new: true };
    // The call that marks the outcomes as seen still returns them as new; only the next one finds
    // none.
    expect((await mine(ana, true)).news).toMatchObject([outcome]);
    expect((await mine(ana, true)).news).toEqual([]);
    // The first appeal is closed, so another may follow.
    expect(await appeal()).toEqual(accepted);
    await expect(mine(visitor())).rejects.toThrow("not_authenticated");
  });
});

describe("the staff", () => {
  beforeEach(async () => {
    // Two players may report at the same moment, as the pause is each player's own. Ana's second
    // report needs the clock moved first.
    await report(ana, "jugador", "trampas", "Rival");
    await report(bea, "jugador", "insultos", "rival");
    setClock(MINUTE);
    await report(ana, "bug", "fallo_visual");
  });

  it("sees cases, the gravest first; moderators don't learn who is who", async () => {
    // "Rival" and "rival" fall into one case. Its priority is 2 reporters × 1.5 for "trampas" = 3,
    // against 1 × 0.5 for the bug.
    expect(await cases(boss)).toMatchObject([
      { case_key: "rival:jugador", target_id: "rival", n: 2, reporters: 2, priority: 3, status: "nuevo" },
      { kind: "bug", target_name: null, reasons: { fallo_visual: 1 }, priority: 0.5 },
    ]);
    // The search ignores case, and a moderator gets the name without the id.
    expect(await cases(bea, { kind: "jugador", q: "RIV" })).toMatchObject([{ target_id: null, target_name: "Rival" }]);
    expect(await cases(bea, { q: "nadie" })).toEqual([]);
    const seen = await desk<{ reports: object[] }>(bea, "detail", { case_key: "rival:jugador" });
    expect(seen.reports).toMatchObject([{ reporter: "Ana", reporter_id: null }, { reporter: "Bea" }]);
  });

  it("takes a case, proposes, and an administrator ends it", async () => {
    const case_key = "rival:jugador";
    await desk(bea, "assign", { case_key });
    // The refused note doesn't undo the assignment, as the next line shows.
    expect(await desk(bea, "note", { case_key, text: " " })).toEqual(refused("nota_vacia"));
    expect(await cases(bea, { kind: "jugador" })).toMatchObject([{ status: "en_revision", assignee: "Bea" }]);
    await desk(bea, "release", { case_key });
    expect(await cases(bea, { kind: "jugador" })).toMatchObject([{ status: "nuevo", assignee: null }]);
    await desk(bea, "propose", { case_key, proposal: { type: "warn" }, note: "Claro" });
    const proposal = { by: "Bea", role: "mod", kind: "propuesta", proposal: { type: "warn" }, text: "Claro" };
    // The row carries the log entry of the proposal, with who made it and in which role.
    expect((await cases(boss))[0]).toMatchObject({ status: "propuesta", assignee: "Bea", proposal });

    expect(await desk(bea, "resolve", { case_key, resolution: "falso" })).toEqual(refused("forbidden"));
    // A name that objects inherit is no resolution either.
    expect(await desk(boss, "resolve", { case_key, resolution: "toString" })).toEqual(refused("resolucion_invalida"));
    expect(await desk(boss, "resolve", { case_key, resolution: "falso" })).toEqual({ ok: true, resolution: "falso" });
    // Nothing in the case is open any more, so it can't be ended twice.
    expect(await desk(boss, "resolve", { case_key, resolution: "falso" })).toEqual(refused("no_encontrado"));
    expect(await cases(boss, { status: "resueltos" })).toMatchObject([{ status: "descartado", resolution: "falso" }]);
    // These are cases, not reports: the two closed reports count as 1, and the bug is the one
    // still new.
    expect(await desk(boss, "counts")).toEqual({ ok: true, nuevo: 1, en_revision: 0, propuesta: 0, cerrados24: 1 });
  });

  it("is nobody else", async () => {
    // Asking for a role in the arguments doesn't grant it.
    expect(await desk(ana, "list", { role: "admin" })).toEqual(refused("forbidden"));
    expect(await desk(boss, "constructor")).toEqual(refused("accion_desconocida"));
  });
});
