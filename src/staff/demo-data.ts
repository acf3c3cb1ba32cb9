/** Accounts and events to try the panel with, where only the built-in backend is there. They last as long as the page. */
import { isoTime } from "../backend/calendar";
import { DAY, HOUR, MINUTE } from "../core/clock";
import { page } from "../core/page";
import type { AdminLogEntry, AdminPlayer, DayCounts, SanctionEvent } from "./records";

/**
 * Builds the accounts, sanction events, log and daily counts that the built-in backend answers
 * from. `demoData` reads the clock once and hands that moment down, so the relative times it
 * creates agree with each other. `account` lays the entries of `ACCOUNTS` over common defaults,
 * and the events and the first log entry then take ids and names from the finished accounts, which
 * is why the players are built first. The arrays and the map are handed out as they are, for the
 * caller to change in place.
 */
export interface DemoData {
  players: AdminPlayer[];
  flags: SanctionEvent[];
  log: AdminLogEntry[];
  series: DayCounts[];
  /** By account. */
  reads: Map<string, string>;
}

/**
 * The name is required because `account` has no default for it; any other field left out keeps the
 * default.
 */
type Changes = (start: number) => Partial<AdminPlayer> & { trainer_name: string };

const ACCOUNTS: Changes[] = [
  (start) => ({
    trainer_name: "Candela",
    avatar_dex: "0143",
    es_admin: true,
    tester: true,
    fichas: 937_316,
    mega_tickets: 100,
    last_seen: isoTime(start - MINUTE),
  }),
  () => ({ trainer_name: "Bruno Faro", avatar_dex: "0004", tester: true, fichas: 621_235 }),
  () => ({ trainer_name: "Nieve_99", avatar_dex: "0007", warns: 2, fichas: 34_020, mega_tickets: 7 }),
  () => ({ trainer_name: "xTormentax", flagged: true, banned_perm: true, ban_level: 4 }),
  (start) => ({
    trainer_name: "Lobo Gris",
    avatar_dex: "0066",
    banned_until: isoTime(start + 4.2 * HOUR),
    ban_level: 2,
  }),
  () => ({ trainer_name: "Marisma", avatar_dex: "0122cv", tester: true, fichas: 500_164 }),
  () => ({ trainer_name: "Teo", avatar_dex: "0001", fichas: 769_003 }),
  (start) => ({
    trainer_name: "Alba del Sur",
    avatar_dex: "0094",
    fichas: 907_569,
    last_seen: isoTime(start - 2 * MINUTE),
  }),
];

/** In turn on the three accounts that were in trouble, the newest first. */
const EVENTS: Pick<SanctionEvent, "kind" | "detail">[] = [
  { kind: "aviso", detail: { motivo: "Recompensa imposible para la planta alcanzada", datos: { planta: 9 } } },
  { kind: "aviso", detail: { motivo: "Partida más corta de lo que permite el juego" } },
  { kind: "ban", detail: { nivel: 1, horas: 1 } },
  { kind: "aviso", detail: { motivo: "Dos partidas cobradas a la vez", datos: { nota: "desde dos pestañas" } } },
  { kind: "ban", detail: { nivel: 1, horas: 1 } },
  { kind: "aviso", detail: { motivo: "Más bajas que enemigos había en la planta", datos: { planta: 14 } } },
  { kind: "aviso", detail: { motivo: "Recompensa imposible para la planta alcanzada" } },
  { kind: "ban", detail: { nivel: 1, horas: 1 } },
  { kind: "aviso", detail: { motivo: "Partida más corta de lo que permite el juego", datos: { planta: 3 } } },
];
const EVENTS_APART = 2.3 * HOUR;
/**
 * Positions in `ACCOUNTS`, not ids: reordering that list moves the events to other accounts.
 */
const IN_TROUBLE = [2, 3, 4];
const DAYS = 14;

/**
 * The spread comes last so that an account's own fields win over the defaults. For position 2 the
 * defaults give id `u2`, 11 runs and best floor 8, while the 2 warnings come from its entry.
 */
function account(start: number, at: number): AdminPlayer {
  return {
    id: `u${at}`,
    avatar_dex: "0025",
    fichas: 300,
    mega_tickets: 0,
    gold_tickets: 0,
    tester: false,
    flagged: false,
    es_admin: false,
    warns: 0,
    ban_level: 0,
    banned_until: null,
    banned_perm: false,
    last_seen: isoTime(start - 1.7 * at * HOUR),
    created_at: isoTime(start - 30 * (at + 1) * HOUR),
    runs: 3 + 4 * at,
    best_floor: 2 + 3 * at,
    ...ACCOUNTS[at](start),
  };
}

/**
 * Position 0 is 13 days back and position 13 is today, so the series runs from oldest to newest.
 * The sine makes the counts uneven without chance: position 0 gives 8, position 1 gives 28.
 */
const day = (start: number, at: number): DayCounts => ({
  d: isoTime(start - (DAYS - 1 - at) * DAY).slice(0, 10),
  n: Math.round(8 + 20 * Math.abs(Math.sin(1.3 * at)) + at),
  a: at % 4 === 0 ? 3 : at % 3 === 0 ? 1 : 0,
});

export function demoData(): DemoData {
  const start = page.time();
  const players = ACCOUNTS.map((_, at) => account(start, at));
  const [admin, , warned] = players;
  // The remainder deals the events out in turn: event 0 goes to `u2`, event 4 to `u3`, event 8 to
  // `u4`. Each is 2.3 hours older than the one before, so the last lies 18.4 hours back.
  const flags = EVENTS.map((event, at): SanctionEvent => {
    const { id, trainer_name, avatar_dex } = players[IN_TROUBLE[at % IN_TROUBLE.length]];
    return { ...event, id: at + 1, at: isoTime(start - at * EVENTS_APART), user_id: id, trainer_name, avatar_dex };
  });
  const granted: AdminLogEntry = {
    id: 1,
    at: isoTime(start - 3 * HOUR),
    action: "grant",
    args: { fichas: 500 },
    admin_name: admin.trainer_name,
    target_name: warned.trainer_name,
    target: warned.id,
  };
  const series = Array.from({ length: DAYS }, (_, at) => day(start, at));
  return { players, flags, log: [granted], series, reads: new Map() };
}
