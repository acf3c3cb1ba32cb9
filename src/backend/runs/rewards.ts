/** What a finished run counts for and what it is paid, by mode. All that a page claims is held in its range first. */
import type { Profile } from "../../account/profile";
import { addRun, freshCounts } from "../../account/runs/local-stats";
import { whole } from "../../core/reading";
import { G, set } from "../../namespace";
import { isoTime } from "../calendar";
import { rowOf } from "../database";
import { callerRole } from "../players/players";
import { medalsOf } from "../players/purse";
import { type Arguments, type Call, Refusal, trimmed } from "../procedures";
import { advanceMissions } from "./missions";
import type { RunRow } from "./runs";

interface Reward {
  tokens: number;
  tickets: number;
  medals: number;
}

/** Seconds. A shorter run was given up: it earns no tokens. */
const SHORTEST_RUN = 20;
/** Seconds. Nobody ends the chapters sooner. */
const SHORTEST_CHAPTERS = 1200;
/** The classic run's length; floors beyond it are paid apart. */
const CLASSIC_FLOORS = 30;

const GYMS = 8;
const ELITE = 4;
const STRETCHES = 2;
const SUMMIT_FIGHTS = 6;
/** Seconds that a stretch of the mountain and a fight on its summit take at least. */
const STRETCH = 90;
/**
 * A full victory therefore takes at least 2 × 90 + 6 × 20 = 300 seconds.
 */
const SUMMIT_FIGHT = 20;

/**
 * Books the reward in the profile and notes it as the last one; saving is left to the caller. The
 * shortest length holds back tokens alone: tickets and medals are added as they are passed in.
 */
function pay(profile: Profile, { duration_sec }: RunRow, { tokens, tickets, medals }: Reward): void {
  const paid = duration_sec < SHORTEST_RUN ? 0 : tokens;
  set(profile.stats, { last_reward: paid, last_tickets: tickets, last_gold: 0, last_medals: medals });
  profile.fichas += paid;
  profile.mega_tickets += tickets;
  // Read through `medalsOf`, so a profile without the field starts from 40: a first gain of 10
  // makes 50.
  profile.medals = medalsOf(profile) + medals;
}

export function leagueRun(profile: Profile, run: RunRow, sent: Arguments): void {
  const gyms = whole(0, GYMS)(sent.gyms);
  // Each claim rests on the one before: with 7 gyms a claimed elite of 4 counts as 0, and then
  // there is no champion either.
  const elite = gyms === GYMS ? whole(0, ELITE)(sent.elite) : 0;
  const champion = Boolean(sent.champion) && elite === ELITE;
  const title = champion ? 1 : 0;
  const seconds = run.duration_sec;

  // `best_time` gets no default, since 0 would stand as a record that nobody could beat.
  const { runs = 0, best_gyms = 0, best_elite = 0, champs = 0, best_time, kills = 0 } = profile.stats.liga ?? {};
  profile.stats.liga = {
    runs: runs + 1,
    best_gyms: Math.max(best_gyms, gyms),
    best_elite: Math.max(best_elite, elite),
    champs: champs + title,
    best_time: champion ? Math.min(best_time ?? seconds, seconds) : best_time,
    kills: kills + run.kills,
  };
  // A champion gets 10 + 120 + 100 + 100 = 330 tokens, 5 tickets and 16 + 8 + 10 = 34 medals.
  pay(profile, run, {
    tokens: Math.min(400, 10 + 15 * gyms + 25 * elite + 100 * title),
    tickets: 5 * title,
    medals: 2 * gyms + 2 * elite + 10 * title,
  });
}

/** A climb as master, which only those who won before can make, is paid half as much again. */
export function mountainRun(call: Call, profile: Profile, run: RunRow, sent: Arguments): void {
  // Stands before any change to the profile.
  if (callerRole(call) !== "admin" && G.query.plateado !== "1") throw new Refusal("plateado_locked");
  const old = profile.stats.plateado ?? {};
  const { runs = 0, wins = 0, master_wins = 0, best_tramos = 0, best_rojo = 0, kills = 0 } = old;
  const seconds = run.duration_sec;
  // The claim is cut to what the time allows: 100 seconds are enough for one stretch, whatever was
  // sent.
  const stretches = Math.min(whole(0, STRETCHES)(sent.tramos), Math.floor(seconds / STRETCH));
  // Time left after both stretches: 250 seconds leave 70, enough for 3 fights. Below 180 seconds
  // the result would be negative, hence the 0.
  const onSummit = Math.max(0, Math.floor((seconds - STRETCHES * STRETCH) / SUMMIT_FIGHT));
  const fights = stretches === STRETCHES ? Math.min(whole(0, SUMMIT_FIGHTS)(sent.rojo), onSummit) : 0;
  // `wins` is the count before this run, so a first victory does not make its own climb a
  // master's.
  const master = Boolean(sent.master) && wins >= 1;
  const won = fights === SUMMIT_FIGHTS;
  const victory = won ? 1 : 0;
  const factor = master ? 1.5 : 1;

  const time = master ? "best_master_time" : "best_time";
  // The old values go in first, so the best time of the other kind stays. A lost climb writes no
  // time at all.
  profile.stats.plateado = {
    ...old,
    runs: runs + 1,
    wins: wins + victory,
    master_wins: master_wins + (master ? victory : 0),
    best_tramos: Math.max(best_tramos, stretches),
    best_rojo: Math.max(best_rojo, fights),
    ...(won ? { [time]: Math.min(old[time] ?? seconds, seconds) } : {}),
    kills: kills + run.kills,
  };
  const feats = ["title:rojo", "plateado:rojo", ...(master ? ["title:maestro_cima", "plateado:maestro"] : [])];
  if (won) for (const feat of feats) profile.unlocks[feat] = true;
  // A victory gives 20 + 80 + 120 + 100 = 320 tokens and 26 medals; as master, 480 and 39. The
  // factor is applied before rounding and before the ceiling.
  pay(profile, run, {
    tokens: Math.min(master ? 600 : 400, Math.round((20 + 40 * stretches + 20 * fights + 100 * victory) * factor)),
    tickets: won ? (master ? 5 : 3) : 0,
    medals: Math.round((2 * stretches + 2 * fights + 10 * victory) * factor),
  });
}

/** Played for the board alone. */
export function unlimitedRun({ stats }: Profile, run: RunRow): void {
  // Counts are kept apart from the classic ones, and `pay` is not called, so the purse stays as it
  // is.
  const { runs = 0, wins = 0, best_floor = 0, kills = 0, rooms = 0, megas = 0 } = stats.unlimited ?? {};
  stats.unlimited = {
    runs: runs + 1,
    wins: wins + Number(run.won),
    best_floor: Math.max(best_floor, run.floor),
    kills: kills + run.kills,
    rooms: rooms + run.rooms,
    megas: megas + run.megas,
  };
}

/** From the fourth mega boss on tickets grow dear, provided that the armoured one was among them. */
function megaTickets(megas: number, armoured: 0 | 1): number {
  // Continues the line below without a jump: three with the armoured one give 2 × 2 + 5 = 9, four
  // give 9 + 5 × 2 = 19, five give 34. The product of two neighbouring numbers is even, so halving
  // leaves a whole number.
  if (armoured && megas > 3) return 9 + 5 * (((megas - 2) * (megas - 1)) / 2 - 1);
  return 2 * Math.max(megas - armoured, 0) + 5 * armoured;
}

/** Each chapter pays once, whichever of its finals fell: those of one chapter pay the same. */
function finalsReward(run: RunRow, { struct, finals }: Arguments): Omit<Reward, "medals"> {
  const inTime = run.won && run.duration_sec >= SHORTEST_CHAPTERS;
  if (!inTime || whole(0, 2)(struct) < 2 || !Array.isArray(finals)) return { tokens: 0, tickets: 0 };
  // The map's keys are token amounts and its values tickets, so finals with the same tokens fall
  // together and pay once. Two chapters must therefore differ in tokens, or they would count as
  // one. Keys without a reward are dropped.
  const chapters = new Map(finals.map((key) => rowOf(G.FINAL_REWARD, key)).filter((reward) => reward !== undefined));
  const total = (amounts: Iterable<number>) => [...amounts].reduce((sum, amount) => sum + amount, 0);
  return { tokens: total(chapters.keys()), tickets: total(chapters.values()) };
}

export function classicRun({ db }: Call, profile: Profile, run: RunRow, sent: Arguments): void {
  const { floor, kills, megas, won, duration_sec } = run;
  const itemsTaken = whole(0, 1000)(sent.items_taken);
  const stats = { ...freshCounts(), ...profile.stats };
  addRun(stats, { ...run, items_taken: itemsTaken });
  // Has to come before `pay`, which writes the last reward into `profile.stats`.
  profile.stats = stats;
  const counts = duration_sec >= SHORTEST_RUN;
  // A run that ended on floor 4 has passed 3. One that was too short still counts in the
  // statistics but moves no mission.
  if (counts) advanceMissions(db, run, { itemsTaken, floorsPassed: floor - 1 });

  // The claim counts from floor 30 on; below that it is ignored.
  const armoured = whole(0, 1)(sent.acorazado) && floor >= CLASSIC_FLOORS ? 1 : 0;
  const others = Math.max(megas - armoured, 0);
  // Floor 30 with 500 kills and a win gives 30 + 450 + 150 + 300 = 930. Kills beyond 2000 add
  // nothing.
  const classic =
    30 + 15 * Math.min(floor, CLASSIC_FLOORS) + Math.floor((3 * Math.min(kills, 2000)) / 10) + (won ? 300 : 0);
  const finals = finalsReward(run, sent);
  // Without an entry for the token, or with a token that is no text, nothing is taken off the
  // tickets.
  const milestone = rowOf(db.ms, trimmed(sent.token)) ?? 0;
  if (armoured) profile.unlocks["mega:banner"] = true;
  // The ceiling of 1200 holds for the classic part alone; further floors, mega bosses and finals
  // come on top. A mega boss earns its own medals in place of its floor's one: floor 31 with four,
  // one of them armoured, gives 27 + 9 + 10 = 46.
  pay(profile, run, {
    tokens: Math.min(1200, classic) + 15 * Math.max(floor - CLASSIC_FLOORS, 0) + 150 * megas + finals.tokens,
    tickets: Math.max(0, megaTickets(megas, armoured) + finals.tickets - milestone),
    medals: counts ? Math.max(0, floor - 1 - others) + 3 * others + 10 * armoured : 0,
  });
  profile.updated_at = isoTime();
}
