/** The boards of the best, which everybody may read. */
import type { BestRun, BoardRow, LeagueRow, MountainRow, RankSeason } from "../../account/records";
import { whole } from "../../core/reading";
import { mountainWeek } from "../calendar";
import type { LocalDb } from "../database";
import { askHosted, withHosted } from "../hosted";
import { trainerNamed } from "../players/players";
import { type Procedures, trimmed } from "../procedures";
import { runOrder } from "./order";

/**
 * Rows in an answer when the page names no limit, and the most it may ask for.
 */
const USUAL = 20;
const MOST = 100;
/** A season's boards began anew. */
const SEASON = { season: 2, started_at: "2026-10-27T00:00:00Z" };

/** The game's own trainers, for everybody to measure up to. */
const LEAGUE: readonly LeagueRow[] = (
  [
    ["Cierzo", "0006", 8, 4, 2, 3120, 5],
    ["Levante", "0009", 8, 2, 0, 2800, 4],
    ["Brisa", "0003", 5, 0, 0, 1900, 2],
  ] as const
).map(([trainer_name, avatar_dex, best_gyms, best_elite, champs, best_time, runs]) => {
  return { trainer_name, avatar_dex, best_gyms, best_elite, champs, best_time, runs };
});

/**
 * Missing, null, 0 and empty text turn into 20 before the range is applied, so a limit of 0 gives
 * 20 rows and not one.
 */
const limitOf = (sent: unknown): number => whole(1, MOST)(sent || USUAL);

/** Everybody who has finished a run in that mode. */
function boardRows(db: LocalDb, unlimited: boolean): BoardRow[] {
  // Classic counts lie directly in `stats`, unlimited ones in an object inside it. A player
  // without that object counts 0 runs and is left out.
  return Object.values(db.profiles).flatMap(({ trainer_name, avatar_dex, stats, eq_frame, eq_title }) => {
    const { runs = 0, wins = 0, best_floor = 0, kills = 0, megas = 0 } = (unlimited ? stats.unlimited : stats) ?? {};
    const row = { trainer_name, avatar_dex, best_floor, wins, runs, kills, megas };
    return runs ? [{ ...row, frame: eq_frame ?? null, title: eq_title ?? null }] : [];
  });
}

export const BOARDS: Procedures = {
  async glw_leaderboard({ db, args, hosted }) {
    const { p_limit = USUAL, p_mode = "classic", p_sort = "wins" } = args;
    // The hosted backend is asked with the defaults filled in, so both sides answer the same
    // question.
    const asked = { p_limit, p_mode, p_sort };
    const rows = await withHosted(boardRows(db, p_mode === "unlimited"), hosted, "glw_leaderboard", asked);
    // Any other word sorts by wins, so a page cannot name a field of its own choosing.
    const first = p_sort === "best_floor" || p_sort === "kills" ? p_sort : "wins";
    const order = [first, "wins", "best_floor", "kills"] as const;
    // The first difference that is not 0 decides. With 3 wins each and floors 10 and 12 the
    // differences begin 0, 0, 2, and the second row goes first. A key that stands twice in `order`
    // changes nothing, as its second difference is 0 again.
    rows.sort((a, b) => order.map((key) => (b[key] ?? 0) - (a[key] ?? 0)).find(Boolean) ?? 0);
    return rows.slice(0, limitOf(p_limit));
  },

  glw_rank_seasons: (): RankSeason[] => ["classic", "liga"].map((mode) => ({ mode, ...SEASON })),

  async glw_liga_leaderboard({ args: { p_limit = USUAL }, hosted }) {
    // A copy, because the sort below works in place and would otherwise reorder the constant.
    const rows = await withHosted([...LEAGUE], hosted, "glw_liga_leaderboard", { p_limit });
    const far = ({ best_gyms, best_elite }: LeagueRow) => best_gyms + best_elite;
    const time = ({ best_time }: LeagueRow) => best_time ?? 1_000_000;
    // Having been champion at all comes first, not how often; then gyms and elite added up, then
    // the shorter time. A missing time counts as 1,000,000 seconds and so falls behind.
    rows.sort((a, b) => Number(b.champs > 0) - Number(a.champs > 0) || far(b) - far(a) || time(a) - time(b));
    return rows.slice(0, limitOf(p_limit));
  },

  glw_plateado_leaderboard({ db, args: { p_kind, p_limit } }) {
    const master = p_kind === "maestro";
    const rows = Object.values(db.profiles).flatMap(({ trainer_name, avatar_dex, stats }): MountainRow[] => {
      // `wins` includes those as master, because `mountainRun` counts a master's win in both.
      const { best_time, best_master_time, wins = 0, master_wins = 0 } = stats.plateado ?? {};
      const time = master ? best_master_time : best_time;
      // A time is stored with a won climb, so whoever has none of this kind is not on the board.
      return time ? [{ trainer_name, avatar_dex, best_time: time, wins: master ? master_wins : wins }] : [];
    });
    rows.sort((a, b) => a.best_time - b.best_time);
    return { week: mountainWeek(), rows: rows.slice(0, limitOf(p_limit)) };
  },

  async glw_best_run({ db, caller, args, hosted }): Promise<BestRun | null> {
    const name = trimmed(args.p_name);
    // Without a name the caller's own profile is meant; signed out and without a name there is
    // none.
    const profile = name ? trainerNamed(db, name) : caller && db.profiles[caller];
    // The hosted backend is asked only for somebody who is not found here.
    if (!profile) return ((await askHosted(hosted, "glw_best_run", { p_name: name || null })) as BestRun) ?? null;
    const { id, trainer_name, avatar_dex, eq_frame: frame = null } = profile;
    // `filter` makes a new array, so sorting it leaves the stored order of the runs alone.
    const [best] = db.runs.filter(({ user_id, mode }) => user_id === id && mode === "classic").sort(runOrder);
    if (!best) return { trainer_name, avatar_dex, frame, run: null };
    // Takes `id`, `user_id` and `seed` out of what is answered.
    const { id: _, user_id, seed, ...run } = best;
    return { trainer_name, avatar_dex, frame, run };
  },
};
