/** What was played since the page opened, for players whom no account counts for. */
import { page } from "../../core/page";
import type { RunSummary } from "../../game/run/summary";
import type { Statistic } from "../profile";
import type { RunRecord } from "../records";

type Counts<Name extends string> = Record<Name, number>;

/** What every finished run adds to. */
export interface RunCounts extends Counts<Exclude<Statistic, "megas">> {
  per_char: Record<string, Counts<"runs" | "wins" | "best_floor">>;
}

/**
 * Only what the counting reads, so that a caller needs no complete summary.
 */
type CountedRun = Pick<
  RunSummary,
  "character" | "won" | "floor" | "kills" | "rooms" | "items_taken" | "duration_sec" | "coop_players"
>;

export interface LocalStats extends RunCounts {
  /** Newest first. */
  history: RunRecord[];
}

const LONGEST_HISTORY = 10;

/**
 * A new object at each call, because addRun changes the one it is given.
 */
export const freshCounts = (): RunCounts => ({
  runs: 0,
  wins: 0,
  deaths: 0,
  kills: 0,
  best_floor: 0,
  rooms: 0,
  items_taken: 0,
  play_time_sec: 0,
  coop_runs: 0,
  per_char: {},
});

export const freshStats = (): LocalStats => ({ ...freshCounts(), history: [] });

/**
 * Changes counts in place. Each run adds to either wins or deaths, so the two together always grow
 * by as much as runs.
 */
export function addRun(counts: RunCounts, run: CountedRun): void {
  const { character, floor } = run;
  const win = run.won ? 1 : 0;
  counts.runs++;
  counts.wins += win;
  counts.deaths += 1 - win;
  counts.best_floor = Math.max(counts.best_floor, floor);
  counts.kills += run.kills;
  counts.rooms += run.rooms;
  counts.items_taken += run.items_taken;
  counts.play_time_sec += run.duration_sec;
  // The number includes the player: 1 is a run alone.
  if (run.coop_players > 1) counts.coop_runs++;

  const fresh = { runs: 0, wins: 0, best_floor: 0 };
  // A plain lookup would also find what each object inherits, such as "constructor".
  const known = Object.hasOwn(counts.per_char, character) ? counts.per_char[character] : fresh;
  // A loss on floor 6 turns 2 runs, 1 win and best floor 4 into 3, 1 and 6.
  const own = { runs: known.runs + 1, wins: known.wins + win, best_floor: Math.max(known.best_floor, floor) };
  counts.per_char = { ...counts.per_char, [character]: own };
}

export function countRun(stats: LocalStats, summary: RunSummary): void {
  const { character, final_dex, won, kills, rooms, duration_sec, coop_players } = summary;
  // A floor of 0 counts as the first, in the totals and in the history alike.
  const floor = summary.floor || 1;
  addRun(stats, { ...summary, floor });
  const created_at = new Date(page.time()).toISOString();
  const record = { character, final_dex, floor, won, kills, rooms, duration_sec, coop_players, created_at };
  // The eleventh run pushes out the oldest; the totals keep it.
  stats.history = [record, ...stats.history].slice(0, LONGEST_HISTORY);
}
