/** The record of a player that both backends keep: what the game shows of them and spends from. */
import type { SettingsRecord } from "../core/settings";
import type { FormKey } from "../data/creature";

/** The picture of whoever has not chosen one. */
export const DEFAULT_AVATAR: FormKey = "0025";

/** Which names a trainer may have. */
export const isTrainerName = (name: string): boolean => /^[A-Za-z0-9_ ÁÉÍÓÚáéíóúÑñÜü]{3,16}$/.test(name.trim());

export type StaffRole = "admin" | "mod" | "tester";

type Counts<Name extends string> = Partial<Record<Name, number>>;

export type Statistic =
  | ("runs" | "wins" | "deaths" | "kills" | "best_floor" | "rooms" | "items_taken" | "play_time_sec" | "coop_runs")
  /** Mega bosses; counted by the hosted backend alone. */
  | "megas";

/** What the account counts over all runs; whatever is missing reads as 0. */
export interface ProfileStats extends Counts<Statistic> {
  /** By character id. */
  per_char?: Record<string, Record<"runs" | "wins" | "best_floor", number>>;
  /** Modes that count for themselves. Times are seconds. */
  liga?: Counts<"runs" | "best_gyms" | "best_elite" | "champs" | "best_time" | "kills">;
  plateado?: Counts<"runs" | "wins" | "master_wins" | "best_tramos" | "best_rojo" | "kills"> &
    Counts<"best_time" | "best_master_time">;
  unlimited?: Counts<"runs" | "wins" | "best_floor" | "kills" | "rooms" | "megas">;

  /** What the last recorded run was paid, and the daily limits that it reached. */
  last_reward?: number;
  last_tickets?: number;
  last_gold?: number;
  last_medals?: number;
  last_caps?: string[];
}

export interface Profile {
  id: string;
  trainer_name: string;
  avatar_dex: FormKey;
  /** Everything owned, by unlock key. */
  unlocks: Record<string, true>;
  /** The account's copy of the settings that follow a player between devices. */
  settings: Partial<SettingsRecord>;
  stats: ProfileStats;

  fichas: number;
  mega_tickets: number;
  gold_tickets?: number;
  medals?: number;
  choice_tickets?: number;
  /** Pulls since the last creature of that rank. */
  pity_epic: number;
  pity_legend: number;
  mega_pity: number;

  created_at: string;
  updated_at: string;
  name_changed_at?: string;
  gift_day?: string;
  gift_streak?: number;
  eq_frame?: string | null;
  eq_title?: string | null;
  eq_trail?: string | null;
  coop_room?: string | null;
  tester?: boolean;

  warns?: number;
  warn_info?: { t: string; code: string }[];
  ban_level?: number;
  banned_until?: string;
  ban_at?: string;
  ban_code?: string;
  banned_perm?: boolean;

  /** Only on the trainers that belong to the game. */
  npc?: boolean;
  online?: boolean;
}
