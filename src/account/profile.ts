/** The record of a player that both backends keep: what the game shows of them and spends from. */
import type { FormKey } from "../data/creature";
import type { SettingsRecord } from "../core/settings";

export type StaffRole = "admin" | "mod" | "tester";

/** What the account counts over all runs; whatever is missing reads as 0. */
export interface ProfileStats {
  runs?: number;
  wins?: number;
  deaths?: number;
  kills?: number;
  best_floor?: number;
  per_char?: Record<FormKey, { runs?: number; wins?: number; best_floor?: number; kills?: number }>;
  liga?: { best_gyms?: number; champs?: number; best_time?: number };
  plateado?: { wins?: number; best_rojo?: number; best_time?: number; best_master_time?: number };
  [statistic: string]: unknown;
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
