/** The boards of the best. Everybody may read them. */
import { mountainWeek } from "../../backend/calendar";
import { extend, G } from "../../namespace";
import type { Account } from "../account";
import { askOpenly } from "../calls";
import type { BoardRow, BoardSort, LeagueRow, MountainRow, RankSeason } from "../records";

export interface AccountBoards {
  /** Most rows of a board. */
  readonly LEADER_MAX: number;
  fetchLeaderboard(limit?: number, mode?: "classic" | "unlimited", sort?: BoardSort): Promise<BoardRow[]>;
  ligaLeaderboard(limit?: number): Promise<LeagueRow[]>;
  plateadoLeaderboard(kind?: "normal" | "maestro", limit?: number): Promise<MountainRow[]>;
  rankSeasons(): Promise<RankSeason[]>;
  /** This week's name, by which the weekly climb is seeded. */
  plateadoWeek(): string;
}

declare module "../account" {
  interface Account extends AccountBoards {}
}

/**
 * Where the backend answers null, the boards give an empty list, so callers can go through the
 * rows directly. A call that throws is not caught here and reaches the caller.
 */
export function setupBoards(): void {
  extend<Account, AccountBoards>(G.Account, {
    LEADER_MAX: 100,

    async fetchLeaderboard(limit = 20, mode = "classic", sort = "wins") {
      // Asking for 250 rows sends 100, asking for 20 sends 20. The cap is read through this, so
      // the method has to be called on the account.
      const args = { p_limit: Math.min(limit, this.LEADER_MAX), p_mode: mode, p_sort: sort };
      return (await askOpenly<BoardRow[]>("glw_leaderboard", args)) ?? [];
    },

    // Unlike above, the limit is passed on as given, without LEADER_MAX.
    async ligaLeaderboard(limit = 20) {
      return (await askOpenly<LeagueRow[]>("glw_liga_leaderboard", { p_limit: limit })) ?? [];
    },

    async plateadoLeaderboard(kind = "normal", limit = 20) {
      const args = { p_kind: kind, p_limit: limit };
      // This answer wraps its rows in an object, so both a null answer and one without rows have
      // to end as an empty list.
      return (await askOpenly<{ rows?: MountainRow[] }>("glw_plateado_leaderboard", args))?.rows ?? [];
    },

    rankSeasons: async () => (await askOpenly<RankSeason[]>("glw_rank_seasons")) ?? [],

    plateadoWeek: mountainWeek,
  });
}
