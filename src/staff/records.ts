/** What the backend answers to the staff. Names are the wire's. */
import type { FormKey } from "../data/creature";

/** An account, as a row of the list. */
export interface AdminPlayer {
  id: string;
  trainer_name: string;
  avatar_dex: FormKey;
  fichas: number;
  mega_tickets: number;
  gold_tickets: number;
  runs: number;
  best_floor: number;
  /** The third one brings the next ban. */
  warns: number;
  /** The rung of the ladder that was reached, 0 to 4. */
  ban_level: number;
  banned_until: string | null;
  banned_perm: boolean;
  /** No rewards, and no gacha. */
  flagged: boolean;
  tester: boolean;
  es_admin: boolean;
  last_seen: string | null;
  created_at: string;
}

/** Whatever is missing shows as a dash. */
export type AdminOverview = Partial<
  Record<
    | ("cuentas" | "activas24" | "nuevas24" | "partidas24" | "avisos24" | "baneadas" | "conavisos")
    | ("fichas" | "tickets"),
    number
  >
> & { serie?: DayCounts[] };

export interface DayCounts {
  /** Year-month-day. */
  d: string;
  /** Runs. */
  n: number;
  /** Warnings. */
  a: number;
}

/** Which of them an event has depends on its kind. */
export interface SanctionDetail {
  code?: string;
  motivo?: string;
  datos?: string | { motivo?: string; planta?: number; nota?: string };
  permanente?: boolean;
  horas?: number;
  manual?: boolean;
  nivel?: number;
  nota?: string;
  tickets?: number;
  dorados?: number;
  medallas?: number;
  banner?: boolean;
}

export interface SanctionEvent {
  id: number | string;
  at: string;
  kind: string;
  user_id: string | null;
  /** Name and picture at that time: the account may be gone. */
  trainer_name: string | null;
  avatar_dex: FormKey | null;
  detail: SanctionDetail;
}

/** What a member of the staff did. */
export interface AdminLogEntry {
  id: number | string;
  at: string;
  action: string;
  args: Record<string, unknown> | null;
  admin_name: string | null;
  target_name?: string | null;
  target?: string | null;
}

export interface PlayerRun {
  created_at: string;
  character: string;
  floor: number;
  won: boolean;
  kills: number;
  duration_sec: number;
  /** In fichas. */
  reward: number;
  /** Mega tickets. */
  tickets: number;
}

export interface PlayerDetail {
  perfil: AdminPlayer & {
    stats?: Partial<Record<"runs" | "wins" | "best_floor", number>>;
    last_warn_at?: string | null;
  };
  /** Unlock keys. */
  desbloqueos: string[];
  runs: PlayerRun[];
  avisos: SanctionEvent[];
}

export interface SystemStatus {
  db: {
    ver: string;
    conn: number;
    max_conn: number;
    /** In bytes. */
    size: number;
    /** Per cent that came from the cache. */
    cache: number | null;
    active: number;
    /** Seconds of the longest query. */
    longest: number;
    deadlocks: number;
  };
  /** Name and bytes, the heaviest first. */
  tablas: { t: string; b: number }[];
  juego: Record<
    | ("cuentas" | "online5" | "online60" | "activas24" | "nuevas24" | "enCurso" | "guardadas" | "runs1h" | "runs24")
    | ("victorias24" | "fichas24" | "tickets24" | "salasCoop" | "jugCoop"),
    number
  >;
  errores: {
    h1: number;
    h24: number;
    cuentas24: number;
    /** Not the game's own. */
    ruido24?: number;
    /** Message, count and version. */
    top: { m: string; n: number; v?: string }[];
  };
  estado: { maintenance: boolean; ends_at: string | null };
}

/** The stored record, and what players are told. */
export interface MaintAnswer {
  m: { active?: boolean; since?: string; ends_at?: string | null; title?: string | null; message?: string | null };
  status: { maintenance: boolean; ends_at: string | null; title: string | null; message: string | null; now: string };
}

interface Rows<Row> {
  rows: Row[];
}

export interface StaffAnswers {
  overview: AdminOverview;
  players: Rows<AdminPlayer>;
  flags: Rows<SanctionEvent>;
  log: Rows<AdminLogEntry>;
  review_list: Rows<{ user_id: string; at: string }>;
  review_read: { n: number };
  system: SystemStatus;
  detail: PlayerDetail;
  maint_get: MaintAnswer;
  maint_set: MaintAnswer;
  warn: object;
  ban: object;
  pardon: object;
  grant: object;
  tester: object;
  reset: object;
  delete: object;
}

export type StaffAction = keyof StaffAnswers;
