/**
 * The hosted backend answers the staff; the built-in one does not. Here are the panel's own answers in its place, from
 * accounts that exist for trying it out. Maintenance alone is real: its record is the one that the game looks at.
 */
import { isoTime } from "../backend/calendar";
import { readStored } from "../backend/database";
import { MAINT_KEY, type MaintRecord } from "../backend/server-status";
import { HOUR, MINUTE, wait } from "../core/clock";
import { page } from "../core/page";
import { set } from "../namespace";
import type { StaffRefusal } from "./calls";
import { type DemoData, demoData } from "./demo-data";
import type { AdminPlayer, MaintAnswer, PlayerDetail, PlayerRun, StaffAction, SystemStatus } from "./records";
import { isRestricted } from "./status";
import type { RelayHealth } from "./summary/probes";

/**
 * Answers the staff's calls from accounts kept in memory. `demoAnswer` first tries `ANSWERS`,
 * which need no single account, and otherwise finds the account named in the arguments and either
 * describes it or applies one of `CHANGES` and logs that. All of this shares one `DemoData`, built
 * on first use and changed in place, so later answers show earlier actions. Maintenance goes
 * through the stored record instead, though its changes are logged in the same place.
 */
interface Args {
  user?: string;
  users?: string[];
  horas?: number;
  permanente?: boolean;
  fichas?: number;
  mega_tickets?: number;
  gold_tickets?: number;
  on?: boolean;
  minutes?: number | null;
  extend?: number;
  title?: string;
  message?: string;
}

const ANSWERS_AFTER = 120;
const REGION_AFTER = 80;
/** Hours of the bans that three warnings bring. */
const LADDER = [1, 5, 24];
/**
 * These names are keys of both an account and the arguments, which lets `grant` treat the three
 * alike.
 */
const CURRENCIES = ["fichas", "mega_tickets", "gold_tickets"] as const;

let data: DemoData | undefined;
/**
 * Built at the first call and then kept. Building it anew would lose the changes made so far.
 */
const demo = (): DemoData => (data ??= demoData());

const inHours = (hours: number): string => isoTime(page.time() + hours * HOUR);

/**
 * Entries go in at the front because the log is read newest first. The arguments are copied so
 * that the entry doesn't share the caller's object. Without a target, `about` is undefined and its
 * spread adds nothing; the name is null once no administrator is left.
 */
function note(action: string, args: Args, target?: AdminPlayer): void {
  const { players, log } = demo();
  const at = isoTime();
  const admin_name = players.find(({ es_admin }) => es_admin)?.trainer_name ?? null;
  const about = target && { target_name: target.trainer_name, target: target.id };
  log.unshift({ id: page.time(), at, action, args: { ...args }, admin_name, ...about });
}

/**
 * The first two warnings are just counted; the third resets the count and raises the level. An
 * account with 2 warnings at level 0 goes to level 1 and gets `LADDER[0]`, 1 hour. From level 3
 * on, `Math.min` holds the index at the last step, 24 hours.
 */
function warn(player: AdminPlayer): void {
  if (player.warns < 2) {
    player.warns++;
    return;
  }
  player.warns = 0;
  player.ban_level++;
  player.banned_until = inHours(LADDER[Math.min(player.ban_level, LADDER.length) - 1]);
}

/**
 * Besides lifting the sanctions it puts a `perdon` event at the front of the flags, where the
 * newest belongs.
 */
function pardon(player: AdminPlayer): void {
  set(player, { warns: 0, ban_level: 0, banned_until: null, banned_perm: false, flagged: false });
  const { id, trainer_name, avatar_dex } = player;
  const event = { id: page.time(), at: isoTime(), kind: "perdon", detail: {} };
  demo().flags.unshift({ ...event, user_id: id, trainer_name, avatar_dex });
}

/** What is done to an account; each is noted in the log. */
const CHANGES: Partial<Record<StaffAction, (player: AdminPlayer, args: Args) => void>> = {
  warn,
  pardon,
  // A permanent ban leaves `banned_until` as it was, and a timed one leaves the level alone: that
  // belongs to the ladder in `warn`.
  ban(player, { permanente, horas = 0 }) {
    if (permanente) set(player, { banned_perm: true, flagged: true });
    else player.banned_until = inHours(horas);
  },
  grant(player, args) {
    // Amounts are added to the balance, so a negative one takes away. A currency left out counts
    // as 0, and the balance stops at 0: 300 with -500 becomes 0.
    for (const currency of CURRENCIES) player[currency] = Math.max(0, player[currency] + (args[currency] ?? 0));
  },
  tester(player, { on }) {
    player.tester = Boolean(on);
  },
  reset: (player) => void set(player, { fichas: 300, mega_tickets: 0, runs: 0, best_floor: 0, flagged: true }),
  delete(player) {
    const { players } = demo();
    // Needs the very object from the list, as `demoAnswer` passes it. For a copy, `indexOf` would
    // give -1 and `splice` would remove the last account instead.
    players.splice(players.indexOf(player), 1);
  },
};

/**
 * Position 0 is the newest run and the one that was won. Each further one lies 5,000,000 ms
 * earlier, so position 5 has floor 7 and 300 kills.
 */
const run = (_: unknown, at: number): PlayerRun => ({
  created_at: isoTime(page.time() - 5_000_000 * at),
  character: "zappet",
  floor: 12 - at,
  won: at === 0,
  kills: 500 - 40 * at,
  duration_sec: 1800 - 100 * at,
  reward: at ? 0 : 120,
  tickets: at ? 0 : 2,
});

function detail(player: AdminPlayer): PlayerDetail {
  const { runs, best_floor, warns, id } = player;
  return {
    perfil: { ...player, stats: { runs, wins: 1, best_floor }, last_warn_at: warns ? isoTime() : null },
    desbloqueos: ["boss2", "boss3", "win", "mirl:marrow", "shiny:zappet", "mega:banner"],
    runs: Array.from({ length: 6 }, run),
    avisos: demo().flags.filter(({ user_id }) => user_id === id),
  };
}

/**
 * A function rather than a constant, so that `cuentas` follows accounts being deleted.
 */
const system = (): SystemStatus => ({
  db: {
    ver: "17.6",
    conn: 18,
    max_conn: 120,
    size: 144_960_659,
    cache: 100,
    active: 1,
    longest: 0,
    deadlocks: 1,
  },
  tablas: [
    { t: "glw_run_saves", b: 14_221_312 },
    { t: "glw_gacha_log", b: 9_371_648 },
    { t: "glw_profiles", b: 5_242_880 },
    { t: "glw_missions", b: 2_097_152 },
  ],
  juego: {
    cuentas: demo().players.length,
    online5: 189,
    online60: 389,
    activas24: 1204,
    nuevas24: 61,
    enCurso: 97,
    guardadas: 412,
    runs1h: 143,
    runs24: 2986,
    victorias24: 214,
    fichas24: 88_420,
    tickets24: 365,
    salasCoop: 1,
    jugCoop: 2,
  },
  errores: {
    h1: 2399,
    h24: 18_240,
    cuentas24: 77,
    ruido24: 5120,
    top: [
      { m: "warn: un sonido ha tardado demasiado en llegar", n: 1822, v: "dev" },
      { m: "La sala cooperativa se cerró antes de empezar", n: 41 },
    ],
  },
  estado: { maintenance: false, ends_at: null },
});

type StoredMaintenance = MaintAnswer["m"];

/** Fields that the panel doesn't know stay in the record. */
function changed(record: StoredMaintenance, { on, extend, minutes, title, message }: Args): StoredMaintenance {
  // Works on a copy, so the record passed in stays untouched. An argument left undefined means no
  // change, which is why `on` is compared with `false` instead of being tested for truth.
  const next = { ...record };
  const now = page.time();
  if (on === false) set(next, { active: false, ends_at: null });
  else if (on && !record.active) set(next, { active: true, since: isoTime(now) });
  // Extends from the later of now and the present end. With 10 minutes left, 15 more give 25; with
  // no end, or one already past, they give 15 from now. `|| 0` catches the NaN of a missing date,
  // which would otherwise spread through `Math.max`. If both are given, `extend` wins over
  // `minutes`.
  if (on !== false && extend !== undefined) {
    next.ends_at = isoTime(Math.max(now, Date.parse(record.ends_at ?? "") || 0) + extend * MINUTE);
  } else if (on !== false && minutes !== undefined) {
    // Null asks for maintenance without an end, unlike undefined, which keeps the end there is.
    next.ends_at = minutes === null ? null : isoTime(now + minutes * MINUTE);
  }
  // An empty text clears the title; one left out keeps it.
  if (title !== undefined) next.title = title || null;
  if (message !== undefined) next.message = message || null;
  return next;
}

/**
 * Without changes it just reads. With them it stores the new record before noting the action, and
 * answers from that new record.
 */
function maintenance(changes?: Args): MaintAnswer {
  let record: StoredMaintenance = readStored<MaintRecord>(MAINT_KEY) ?? {};
  if (changes) {
    record = changed(record, changes);
    page.store(MAINT_KEY, JSON.stringify(record));
    note("maint_set", changes);
  }
  const { active = false, ends_at = null, title = null, message = null } = record;
  return {
    m: { ...record, active },
    status: { maintenance: Boolean(active), ends_at, title, message, now: isoTime() },
  };
}

function overview() {
  const { players, series } = demo();
  // An account without a last visit parses to NaN, for which the comparison is false, so it isn't
  // counted.
  const seen = players.filter(({ last_seen }) => page.time() - Date.parse(last_seen ?? "") < 24 * HOUR);
  return {
    cuentas: players.length,
    activas24: seen.length,
    nuevas24: 1,
    partidas24: 34,
    avisos24: 5,
    baneadas: players.filter(isRestricted).length,
    conavisos: players.filter(({ warns }) => warns > 0).length,
    fichas: players.reduce((sum, { fichas }) => sum + fichas, 0),
    tickets: 207,
    serie: series,
  };
}

/**
 * The count is of the ids received, so a repeated one counts twice though the map keeps one moment
 * for it.
 */
function markRead(users: string[]): { n: number } {
  for (const user of users) demo().reads.set(user, isoTime());
  return { n: users.length };
}

const ANSWERS: Partial<Record<string, (args: Args) => object>> = {
  overview,
  // Copies of the accounts, since `CHANGES` alters the originals in place and would otherwise
  // alter rows already handed out.
  players: () => ({ rows: demo().players.map((player) => ({ ...player })) }),
  flags: () => ({ rows: [...demo().flags] }),
  log: () => ({ rows: [...demo().log] }),
  review_list: () => ({ rows: [...demo().reads].map(([user_id, at]) => ({ user_id, at })) }),
  review_read: ({ users = [] }) => markRead(users),
  system,
  // Wrapped so that the arguments don't get through: even an empty object would count as changes,
  // and a mere look would be stored and logged.
  maint_get: () => maintenance(),
  maint_set: maintenance,
};

/**
 * Refusals are returned, not thrown; `accepted` turns them into failures for the caller of
 * `adminCall`.
 */
export async function demoAnswer(action: StaffAction, args: Args): Promise<object | StaffRefusal> {
  await wait(ANSWERS_AFTER);
  const answer = ANSWERS[action];
  if (answer) return answer(args);
  const player = demo().players.find(({ id }) => id === args.user);
  const change = CHANGES[action];
  // Checked before the account, so an unknown action is reported as such even when the account is
  // missing too. `detail` is let through because it has no entry in `CHANGES`.
  if (action !== "detail" && !change) return { ok: false, error: "accion_desconocida" };
  if (!player) return { ok: false, error: "no_user" };
  if (!change) return detail(player);
  change(player, args);
  // Noted after the change, so refused actions leave no entry. A deleted account can still be
  // named, as `player` keeps the object.
  note(action, args, player);
  return {};
}

/** Two regions in good health, where the page has none. */
export async function demoRegion(id: string): Promise<RelayHealth> {
  await wait(REGION_AFTER);
  // The id affects nothing but `_ping`.
  return {
    status: "ok",
    workers: 4,
    alive: 4,
    uptime: 519_272,
    restarts: 0,
    hangKills: 0,
    lagMs: 21,
    rssMb: 388,
    sockets: 9,
    topics: 5,
    _ping: id === "eu" ? 42 : 121,
  };
}
