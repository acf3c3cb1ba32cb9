/** What a backend answers about play and what it earns: runs, boards, missions, draws. Names are the wire's. */
import type { FormKey } from "../data/creature";

/** A refusal that comes as an answer. Some words bring what they speak of. */
export interface Refused {
  ok: false;
  error: string;
  /** The best floor that is asked for. */
  min_floor?: number;
  /** When it becomes possible. */
  at?: string;
  until?: string;
}

export type Answer<Fields = unknown> = ({ ok: true } & Fields) | Refused;

export interface ServerStatus {
  maintenance: boolean;
  title: string | null;
  message: string | null;
  since: string | null;
  ends_at: string | null;
  now: string;
}

/** A finished run, as the player's list shows it. */
export interface RunRecord {
  character: string;
  final_dex: FormKey | null;
  floor: number;
  won: boolean;
  kills: number;
  rooms: number;
  megas?: number;
  duration_sec: number;
  coop_players: number;
  created_at: string;
  mode?: "classic" | "liga" | "plateado";
  items?: string[];
}

export interface BestRun {
  trainer_name: string;
  avatar_dex: FormKey;
  frame: string | null;
  run: RunRecord | null;
}

export type BoardSort = "wins" | "best_floor" | "kills";

export interface BoardRow {
  trainer_name: string;
  avatar_dex: FormKey;
  best_floor: number;
  wins: number;
  runs: number;
  kills: number;
  megas: number;
  frame: string | null;
  title: string | null;
}

export interface LeagueRow {
  trainer_name: string;
  avatar_dex: FormKey;
  best_gyms: number;
  best_elite: number;
  champs: number;
  best_time: number | null;
  runs: number;
}

export interface MountainRow {
  trainer_name: string;
  avatar_dex: FormKey;
  best_time: number;
  wins: number;
}

export interface RankSeason {
  mode: string;
  season: number;
  started_at: string;
}

export interface MissionRow {
  /** "d" and a date, or "w", a year and its week. */
  period: string;
  slot: number;
  kind: "kills" | "runs" | "rooms" | "items" | "floor" | "bosses" | "win" | "coop";
  target: number;
  progress: number;
  /** In fichas. */
  reward: number;
  claimed: boolean;
}

export interface MissionSet {
  daily: MissionRow[];
  weekly: MissionRow[];
  daily_reset: string;
  weekly_reset: string;
  now: string;
}

export interface GachaResult {
  id: string;
  dex: FormKey;
  rarity: "common" | "rare" | "epic" | "legendary";
  new: boolean;
  /** Fichas paid back for what was owned already. */
  refund: number;
  /** What it unlocks. */
  key: string;
  shiny: boolean;
  /** Mega draws only: the special variant and its own unlock. */
  variant?: number;
  vkey?: string | null;
}

export interface GachaPullResult {
  results: GachaResult[];
  fichas: number;
  unlocks: Record<string, true>;
  pity_epic?: number;
  pity_legend?: number;
  mega_tickets?: number;
  mega_pity?: number;
}
