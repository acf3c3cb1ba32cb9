/** Finished runs on the built-in backend: their rows, of which few are kept, and what happens around a run. */
import type { RunRecord } from "../../account/records";
import { isoTime } from "../calendar";
import { type LocalDb, rowOf } from "../database";
import {
  type Arguments,
  type Call,
  ownProfile,
  type Procedures,
  recordOf,
  signedIn,
  textOf,
  wholeOf,
} from "../procedures";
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
    /** By account: its last runs, by which one that is sent again is known. */
    recorded?: Record<string, string[]>;
  }
}

const MOST_ITEMS = 300;
const REMEMBERED_RUNS = 40;
/** A part of the run's own tickets, paid at once. */
const MILESTONE_TICKETS = 9;
const MILESTONE_MEGAS = 3;

function rowFrom({ db }: Call, user_id: string, sent: Arguments): RunRow {
  const floor = wholeOf(sent.floor, 1, 999, 1);
  const { mode, seed, items } = sent;
  return {
    id: db.seq++,
    user_id,
    character: textOf(sent.character).slice(0, 24) || "?",
    final_dex: textOf(sent.final_dex).slice(0, 4) || null,
    floor,
    won: Boolean(sent.won),
    kills: wholeOf(sent.kills, 0, 100_000),
    rooms: wholeOf(sent.rooms, 0, 10_000),
    items: Array.isArray(items) ? items.filter((item) => typeof item === "string").slice(0, MOST_ITEMS) : [],
    duration_sec: wholeOf(sent.duration_sec, 0, 86_400),
    coop_players: wholeOf(sent.coop_players, 1, 4, 1),
    seed: typeof seed === "string" || typeof seed === "number" ? seed : null,
    created_at: isoTime(),
    mode: mode === "liga" || mode === "plateado" ? mode : "classic",
    megas: Math.min(wholeOf(sent.megas, 0, 999), Math.floor(floor / 10)),
  };
}

/** Of a player's runs the newest stays, and the best of each mode. */
function keep(db: LocalDb, newest: RunRow): void {
  const own = [...db.runs.filter(({ user_id }) => user_id === newest.user_id), newest].sort(runOrder);
  const kept = own.filter((run) => run === newest || run === own.find(({ mode }) => mode === run.mode));
  db.runs = [...db.runs, newest].filter((run) => run.user_id !== newest.user_id || kept.includes(run));
}

/** A page that got no answer in time sends the run once more, and two open pages may both send it: it is paid once. */
function isRepeated({ db }: Call, user: string, { token, mode, duration_sec }: Arguments): boolean {
  if (!textOf(token)) return false;
  const known = rowOf(db.recorded, user) ?? [];
  const run = `${textOf(token)}|${textOf(mode)}|${wholeOf(duration_sec, 0, 86_400)}`;
  if (known.includes(run)) return true;
  db.recorded = { ...db.recorded, [user]: [run, ...known].slice(0, REMEMBERED_RUNS) };
  return false;
}

export const RUNS: Procedures = {
  glw_run_start(call) {
    signedIn(call);
    return `mock-${Math.random().toString(36).slice(2, 13)}`;
  },

  glw_run_milestone(call) {
    const { db, args } = call;
    const profile = ownProfile(call);
    const token = textOf(args.p_token);
    const paid = rowOf(db.ms, token);
    if (paid !== undefined) return { ok: true, dup: true, tickets: paid };
    const { a, m } = recordOf(args.p_state);
    const earned = wholeOf(a, 0, 99) === 1 && wholeOf(m, 0, 99) >= MILESTONE_MEGAS;
    if (!token || !earned) return { ok: false, error: "bad_state" };

    db.ms = { ...db.ms, [token]: MILESTONE_TICKETS };
    profile.mega_tickets += MILESTONE_TICKETS;
    profile.unlocks["mega:banner"] = true;
    call.save();
    return { ok: true, tickets: MILESTONE_TICKETS, banner: true };
  },

  glw_record_run(call) {
    const profile = ownProfile(call);
    const sent = recordOf(call.args.p);
    if (isRepeated(call, profile.id, sent)) return profile;
    const run = rowFrom(call, profile.id, sent);
    keep(call.db, run);
    if (sent.mode === "liga") leagueRun(profile, run, sent);
    else if (sent.mode === "plateado") mountainRun(call, profile, run, sent);
    else if (sent.mode === "unlimited") unlimitedRun(profile, run);
    else classicRun(call, profile, run, sent);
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
    const caller = signedIn(call);
    call.db.saves = { ...call.db.saves, [caller]: call.args.p ?? null };
    call.save();
  },

  glw_run_save_clear(call) {
    const caller = signedIn(call);
    delete call.db.saves?.[caller];
    call.save();
  },
};
