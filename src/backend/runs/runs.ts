/** Finished runs on the built-in backend: their rows, of which few are kept, and what happens around a run. */
import type { RunRecord } from "../../account/records";
import { fieldsOf, whole } from "../../core/reading";
import { endedRunId, savedRunId } from "../../game/run/identity";
import { isoTime } from "../calendar";
import { type LocalDb, rowOf } from "../database";
import { type Arguments, type Call, ownProfile, type Procedures, signedIn, trimmed } from "../procedures";
import { freeUnlocks } from "../unlocks";
import { runOrder } from "./order";
import { classicRun, leagueRun, mountainRun, unlimitedRun } from "./rewards";

export interface RunRow extends Required<RunRecord> {
  id: number;
  user_id: string;
  seed: string | number | null;
}

declare module "../database" {
  interface LocalDb {
    runs: RunRow[];
    /** The unfinished run of each account, as the game sent it. */
    saves?: Record<string, unknown>;
    /** By run token: the mega tickets that a run was paid before its end. */
    ms?: Record<string, number>;
    /** By account: the last runs that were settled. */
    recorded?: Record<string, string[]>;
  }
}

const MOST_ITEMS = 300;
const REMEMBERED_RUNS = 100;
/** A part of the run's own tickets, paid at once. */
const MILESTONE_TICKETS = 9;
const MILESTONE_MEGAS = 3;

function rowFrom({ db }: Call, user_id: string, sent: Arguments): RunRow {
  const floor = whole(1, 999)(sent.floor ?? 1);
  const { mode, seed, items } = sent;
  return {
    id: db.seq++,
    user_id,
    character: trimmed(sent.character).slice(0, 24) || "?",
    final_dex: trimmed(sent.final_dex).slice(0, 4) || null,
    floor,
    won: Boolean(sent.won),
    kills: whole(0, 100_000)(sent.kills),
    rooms: whole(0, 10_000)(sent.rooms),
    items: Array.isArray(items) ? items.filter((item) => typeof item === "string").slice(0, MOST_ITEMS) : [],
    duration_sec: whole(0, 86_400)(sent.duration_sec),
    coop_players: whole(1, 4)(sent.coop_players ?? 1),
    seed: typeof seed === "string" || typeof seed === "number" ? seed : null,
    created_at: isoTime(),
    mode: mode === "liga" || mode === "plateado" ? mode : "classic",
    megas: Math.min(whole(0, 999)(sent.megas), Math.floor(floor / 10)),
  };
}

/** Of a player's runs the newest stays, and the best of each mode. */
function keep(db: LocalDb, newest: RunRow): void {
  const own = [...db.runs.filter(({ user_id }) => user_id === newest.user_id), newest].sort(runOrder);
  const kept = own.filter((run) => run === newest || run === own.find(({ mode }) => mode === run.mode));
  db.runs = [...db.runs, newest].filter((run) => run.user_id !== newest.user_id || kept.includes(run));
}

/** Of one that ended, and of one that is saved. */
const endedId = ({ run_id, token }: Arguments): string =>
  endedRunId({ run_id: trimmed(run_id), token: trimmed(token) });
const savedId = ({ id, tok, at }: Arguments): string =>
  savedRunId({ id: trimmed(id), tok: trimmed(tok), at: Number(at) || 0 });

const isSettled = (db: LocalDb, user: string, run: string): boolean =>
  run !== "" && (rowOf(db.recorded, user) ?? []).includes(run);

/** From here on it can be neither saved nor paid again, whichever page still holds it. */
function settle(db: LocalDb, user: string, run: string): void {
  if (!run) return;
  db.recorded = { ...db.recorded, [user]: [run, ...(rowOf(db.recorded, user) ?? [])].slice(0, REMEMBERED_RUNS) };
  if (savedId(fieldsOf(rowOf(db.saves, user))) === run) delete db.saves?.[user];
}

export const RUNS: Procedures = {
  glw_run_start(call) {
    signedIn(call);
    return `mock-${Math.random().toString(36).slice(2, 13)}`;
  },

  glw_run_milestone(call) {
    const { db, args } = call;
    const profile = ownProfile(call);
    const token = trimmed(args.p_token);
    const paid = rowOf(db.ms, token);
    if (paid !== undefined) return { ok: true, dup: true, tickets: paid };
    const { a, m } = fieldsOf(args.p_state);
    const earned = whole(0, 99)(a) === 1 && whole(0, 99)(m) >= MILESTONE_MEGAS;
    if (!token || !earned) return { ok: false, error: "bad_state" };

    db.ms = { ...db.ms, [token]: MILESTONE_TICKETS };
    profile.mega_tickets += MILESTONE_TICKETS;
    profile.unlocks["mega:banner"] = true;
    call.save();
    return { ok: true, tickets: MILESTONE_TICKETS, banner: true };
  },

  glw_record_run(call) {
    const profile = ownProfile(call);
    const sent = fieldsOf(call.args.p);
    if (isSettled(call.db, profile.id, endedId(sent))) return profile;
    const run = rowFrom(call, profile.id, sent);
    keep(call.db, run);
    if (sent.mode === "liga") leagueRun(profile, run, sent);
    else if (sent.mode === "plateado") mountainRun(call, profile, run, sent);
    else if (sent.mode === "unlimited") unlimitedRun(profile, run);
    else classicRun(call, profile, run, sent);
    settle(call.db, profile.id, endedId(sent));
    call.save();
    return profile;
  },

  glw_merge_unlocks(call) {
    const profile = ownProfile(call);
    Object.assign(profile.unlocks, freeUnlocks(call.args.p));
    call.save();
    return profile.unlocks;
  },

  glw_run_save_get(call) {
    return rowOf(call.db.saves, signedIn(call));
  },

  glw_run_save_put(call) {
    const { db, args } = call;
    const caller = signedIn(call);
    const sent = fieldsOf(args.p);
    if (isSettled(db, caller, savedId(sent))) return { settled: true };
    const held = fieldsOf(rowOf(db.saves, caller));
    const isSame = savedId(sent) !== "" && savedId(sent) === savedId(held);
    if (isSame && Number(held.at) > Number(sent.at)) return null; // another page got further
    db.saves = { ...db.saves, [caller]: args.p ?? null };
    call.save();
    return null;
  },

  glw_run_save_clear(call) {
    const caller = signedIn(call);
    delete call.db.saves?.[caller];
    call.save();
  },
};
