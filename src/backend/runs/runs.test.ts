/*
 * Plays runs, saves, missions and boards against the local backend and checks what the accounts
 * hold afterwards. Players from the fixture call procedures by name, and `earned` compares the
 * purse before and after a run with the `last_*` figures the run left in the stats. The database
 * is emptied before each test, so an Ana in one test shares nothing with an Ana in another. `edit`
 * changes that database directly where a test needs known missions or results. The page clock and
 * `G.query` are shared by all tests and are put back after each one.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { Profile } from "../../account/profile";
import type { BestRun, BoardRow, MissionSet } from "../../account/records";
import { page } from "../../core/page";
import { G } from "../../namespace";
import { edit, emptyBackend, player, type TestPlayer } from "../local-backend.fixture";

beforeEach(() => emptyBackend());
afterEach(() => {
  vi.restoreAllMocks();
  // `restoreAllMocks` does not touch this plain property. Left set, it would open the mountain to
  // later tests, and the expected `plateado_locked` would not come.
  delete G.query.plateado;
});

const record = ({ call }: TestPlayer, run: object) => call<Profile>("glw_record_run", { p: run });

/** What came into the purse, which must be what the end screen tells. */
async function earned(who: TestPlayer, run: object): Promise<[tokens: number, tickets: number, medals: number]> {
  const before = await who.call<Profile>("glw_ensure_profile");
  const after = await record(who, run);
  const { last_reward = 0, last_tickets = 0, last_medals = 0 } = after.stats;
  expect(after.fichas - before.fichas).toBe(last_reward);
  expect(after.mega_tickets - before.mega_tickets).toBe(last_tickets);
  // A profile without medals counts as holding 40 on both sides, so a first gain of 4 is seen as
  // 44 - 40.
  expect((after.medals ?? 40) - (before.medals ?? 40)).toBe(last_medals);
  return [last_reward, last_tickets, last_medals];
}

/**
 * Three megas are as many as floor 35 lets through, since `rowFrom` caps them at 35 / 10 rounded
 * down. The table spreads this run and overrides single claims, so a changed sum points to the
 * claim that caused it.
 */
const DEEP = { floor: 35, won: true, kills: 1000, duration_sec: 1500, megas: 3, acorazado: 1, struct: 2 };
const CLIMB = { mode: "plateado", tramos: 2, rojo: 6, duration_sec: 400 };
const LEAGUE = { mode: "liga", gyms: 8, elite: 4, champion: true, duration_sec: 2000 };

// Sums stay split so that rows can be compared part by part. Losing turns 1155 into 855, so the
// win accounts for 300. Seven megas on floor 40 are cut to 4, and 4 × 150 gives the 600. The DEEP
// run of 19 seconds loses its tokens and medals but keeps its 9 tickets.
test.each<[what: string, run: object, tokens: number, tickets: number, medals: number]>([
  ["lost on floor 5", { floor: 5, kills: 40, duration_sec: 300 }, 117, 0, 4],
  ["an empty summary", {}, 0, 0, 0],
  ["given up at once", { ...DEEP, finals: ["brumario"], duration_sec: 19 }, 0, 9, 0],
  ["a chapter's final", { ...DEEP, finals: ["brumario"] }, 1155 + 450 + 200, 9 + 3, 48],
  ["two finals of one chapter", { ...DEEP, finals: ["brumario", "fiordrak"] }, 1155 + 450 + 200, 9 + 3, 48],
  ["finals of three", { ...DEEP, finals: ["fiordrak", "pavoreal", "vorazul"] }, 1155 + 450 + 850, 9 + 13, 48],
  ["finals nobody knows", { ...DEEP, finals: ["constructor", 7, null] }, 1155 + 450, 9, 48],
  ["a final sooner than possible", { ...DEEP, finals: ["vorazul"], duration_sec: 1199 }, 1155 + 450, 9, 48],
  ["a final in a lost run", { ...DEEP, finals: ["vorazul"], won: false }, 855 + 450, 9, 48],
  ["five megas", { floor: 50, duration_sec: 900, megas: 5, acorazado: 1 }, 480 + 300 + 750, 34, 45 + 12 + 10],
  ["more megas than floors allow", { floor: 40, duration_sec: 900, megas: 7 }, 480 + 150 + 600, 8, 35 + 12],
  ["armour too early", { floor: 29, duration_sec: 900, megas: 2, acorazado: 1 }, 465 + 300, 4, 26 + 6],
  ["the most that a run is worth", { floor: 30, won: true, kills: 1e9, duration_sec: 900 }, 1200, 0, 29],
  ["claims of the wrong kind", { floor: "30", won: "", kills: {}, megas: Number.NaN, duration_sec: 60.9 }, 45, 0, 0],
  ["the league's champion", LEAGUE, 330, 5, 34],
  ["the elite before all gyms", { ...LEAGUE, gyms: 3 }, 55, 0, 6],
  ["the league in no time", { ...LEAGUE, duration_sec: 5 }, 0, 5, 34],
  ["the summit", CLIMB, 320, 3, 26],
  ["a master who never won", { ...CLIMB, master: true }, 320, 3, 26],
  ["a summit sooner than possible", { ...CLIMB, duration_sec: 279 }, 20 + 80 + 80, 0, 12],
  ["half the mountain", { ...CLIMB, duration_sec: 150 }, 60, 0, 2],
  ["without limits", { ...DEEP, mode: "unlimited" }, 0, 0, 0],
])("%s pays its due", async (_, run, ...due) => {
  // A new account may not record a mountain run without this flag, so the rows built on CLIMB
  // would be rejected.
  G.query.plateado = "1";
  expect(await earned(await player("Ana"), run)).toEqual(due);
});

test("a run is settled once: then it is neither paid nor saved again, however long it was played on", async () => {
  const ana = await player("Ana");
  const saved = (id: string, at: number) => ana.call("glw_run_save_put", { p: { id, at } });
  const held = () => ana.call("glw_run_save_get");
  await saved("one", 5);
  await saved("one", 3); // from a page that was left behind
  expect(await held()).toEqual({ id: "one", at: 5 });

  // The `run_id` equals the id of the save, so settling the run also deletes the save.
  const { fichas, stats } = await record(ana, { ...DEEP, run_id: "one", token: "t" });
  expect(await held()).toBeNull();
  expect(await saved("one", 9)).toEqual({ settled: true });
  // The run is recognised by its `run_id` although token and duration differ. `glw_record_run`
  // then returns the profile before it adds a row or pays, so tokens and stats must be identical.
  expect(await record(ana, { ...DEEP, run_id: "one", token: "late", duration_sec: 9000 })).toMatchObject({
    fichas,
    stats,
  });
  await saved("two", 1);
  // Without a `run_id` this run has another identity: it is paid, and the save of run "two" stays
  // because its id does not match.
  expect((await record(ana, { ...DEEP, token: "older page" })).fichas).toBeGreaterThan(fichas);
  expect(await held()).toEqual({ id: "two", at: 1 });
});

test("who won the mountain once can climb it as its master", async () => {
  const ana = await player("Ana");
  await expect(record(ana, CLIMB)).rejects.toThrow("plateado_locked");
  // `glw_record_run` puts the row into its database before `mountainRun` can refuse. The empty
  // table shows that a call that throws leaves nothing stored.
  expect((await ana.backend.from("glw_runs").select()).data).toEqual([]);
  G.query.plateado = "1";
  // This first win, not the query flag, is what entitles the next climb to count as a master's;
  // the table above pays a claimed master without it only 320, 3 and 26.
  await record(ana, CLIMB);
  expect(await earned(ana, { ...CLIMB, master: true, duration_sec: 500 })).toEqual([480, 5, 39]);
  const { stats, unlocks } = await ana.call<Profile>("glw_ensure_profile");
  // The slower master climb counts in `runs` and `wins` too, but leaves `best_time` at 400 and
  // keeps its 500 apart.
  expect(stats.plateado).toMatchObject({ runs: 2, wins: 2, master_wins: 1, best_time: 400, best_master_time: 500 });
  // Keys come in the order they were added, so this also checks that the master's two rewards came
  // after those of the first win.
  expect(Object.keys(unlocks)).toEqual(["title:rojo", "plateado:rojo", "title:maestro_cima", "plateado:maestro"]);
  expect(await ana.call("glw_plateado_leaderboard", { p_kind: "maestro" })).toMatchObject({
    rows: [{ trainer_name: "Ana", best_time: 500, wins: 1 }],
  });
});

test("the armoured boss pays at once, and the run's end only the rest", async () => {
  const ana = await player("Ana");
  const token = await ana.call<string>("glw_run_start");
  // The default replaces only undefined, so the null passed below really reaches the procedure as
  // a missing token.
  const milestone = (state: object, p_token: unknown = token) =>
    ana.call("glw_run_milestone", { p_token, p_state: { f: 35, st: 2, ...state } });
  // Each state breaks one condition: too few megas, an `a` other than 1, and no `a` at all.
  for (const state of [{ a: 1, m: 2 }, { a: 2, m: 3 }, { m: 3 }]) {
    expect(await milestone(state)).toEqual({ ok: false, error: "bad_state" });
  }
  expect(await milestone({ a: 1, m: 3 }, null)).toEqual({ ok: false, error: "bad_state" });
  expect(await milestone({ a: 1, m: 3 })).toEqual({ ok: true, tickets: 9, banner: true });
  // The token is already in `db.ms`, so the answer repeats the 9 tickets without adding them
  // again.
  expect(await milestone({ a: 1, m: 3 })).toEqual({ ok: true, dup: true, tickets: 9 });
  // The same run pays 9 + 3 tickets in the table above. Its token shows that 9 were paid early,
  // which leaves 3; tokens (1155 + 450 + 200) and medals are not reduced.
  expect(await earned(ana, { ...DEEP, finals: ["brumario"], token })).toEqual([1805, 3, 48]);
  expect(await ana.call("glw_ensure_profile")).toMatchObject({ mega_tickets: 12, unlocks: { "mega:banner": true } });
});

test("the account counts classic runs, and keeps the newest and the best of each mode", async () => {
  const ana = await player("Ana");
  // A character called `__proto__` must not disturb the counts per character, and 5000 items taken
  // count as 1000.
  await record(ana, { character: "__proto__", floor: 6, kills: 10, rooms: 7, items_taken: 5000, duration_sec: 100 });
  await record(ana, { character: "zappet", floor: 9, kills: 5, coop_players: 9, won: true, duration_sec: 100 });
  await record(ana, LEAGUE);
  const { stats } = await record(ana, {
    character: "zappet",
    floor: 2,
    seed: {},
    items: ["rock", 7],
    duration_sec: 100,
  });
  // The league run is left out: three classic runs give 10 + 5 + 0 kills, one win and two deaths.
  const totals = { runs: 3, wins: 1, deaths: 2, best_floor: 9, kills: 15, rooms: 7, items_taken: 1000, coop_runs: 1 };
  expect(stats).toMatchObject({ ...totals, liga: { runs: 1, champs: 1, best_time: 2000 } });
  expect(stats.per_char?.zappet).toEqual({ runs: 2, wins: 1, best_floor: 9 });
  const { data } = await ana.backend.from("glw_runs").select().order("id");
  // Exactly these three rows remain. Floor 9 is the best classic run, the league run is the best
  // of its mode, and floor 2 stays as the newest; floor 6 is neither and was dropped.
  expect(data).toMatchObject([
    { floor: 9, coop_players: 4 },
    { mode: "liga" },
    { floor: 2, seed: null, items: ["rock"] },
  ]);
  expect((await ana.call<BestRun>("glw_best_run", { p_name: "ANA" })).run).toMatchObject({ floor: 9, won: true });
  expect(await ana.call("glw_best_run", { p_name: "Nadie" })).toBeNull();
});

test("missions advance by play, and are paid once", async () => {
  const ana = await player("Ana");
  const goal = { user_id: ana.id, progress: 0, claimed: false, reward: 50 };
  const { daily, weekly } = await ana.call<MissionSet>("glw_missions_get");
  // Drawn missions vary, so known ones take their place. They reuse the periods just answered,
  // because they must belong to the current day and week to be found.
  edit((db) => {
    db.missions = [
      { ...goal, period: daily[0].period, slot: 1, kind: "floor", target: 3 },
      { ...goal, period: daily[0].period, slot: 2, kind: "bosses", target: 5 },
      { ...goal, period: weekly[0].period, slot: 1, kind: "kills", target: 40 },
    ];
  });
  const progress = async () => {
    const set = await ana.call<MissionSet>("glw_missions_get");
    return [...set.daily, ...set.weekly].map((mission) => mission.progress);
  };
  // After 19 seconds even 99 kills advance nothing.
  await record(ana, { floor: 9, kills: 99, duration_sec: 19 });
  expect(await progress()).toEqual([0, 0, 0]);
  for (let run = 0; run < 2; run++) await record(ana, { floor: 2, kills: 15, duration_sec: 60 });
  // The floor mission keeps the deepest floor: adding 2 + 2 would already have reached its target
  // of 3. Kills do add up, 15 + 15.
  expect(await progress()).toEqual([2, 2, 30]);
  const claim = (slot: unknown) => ana.call("glw_mission_claim", { p_period: daily[0].period, p_slot: slot });
  await expect(claim(1)).rejects.toThrow("not_completed");
  await record(ana, { floor: 4, struct: 2, kills: 15, duration_sec: 60 });
  // Progress stops at the target: floor 4 counts as 3, and 30 + 15 kills as 40.
  expect(await progress()).toEqual([3, 5, 40]);
  const { fichas } = await ana.call<Profile>("glw_ensure_profile");
  expect(await claim(1)).toEqual({ fichas: fichas + 50, reward: 50 });
  await expect(claim(1)).rejects.toThrow("already_claimed");
  // Slot 2 is complete by now, but the text "2" does not match the number.
  await expect(claim("2")).rejects.toThrow("no_mission");
});

test("each day and each week brings three missions of its own, also around New Year", async () => {
  const ana = await player("Ana");
  const clock = vi.spyOn(page, "time");
  const at = async (time: string) => {
    clock.mockReturnValue(Date.parse(time));
    return ana.call<MissionSet>("glw_missions_get");
  };
  // The day changes between 22:59 and 23:01 UTC, so the calendar runs an hour ahead of UTC here.
  // New Year's Day is a Friday and still belongs to week 53 of the old year; week 1 starts on
  // Monday, 4 January.
  const eve = await at("2026-12-31T22:59:00Z");
  const newYear = await at("2026-12-31T23:01:00Z");
  const monday = await at("2027-01-03T23:01:00Z");
  const periods = [eve, newYear, monday].map(({ daily, weekly }) => [...daily, ...weekly].map(({ period }) => period));
  const six = (day: string, week: string) => [day, day, day, week, week, week];
  expect(periods).toEqual([
    six("d2026-12-31", "w2026-53"),
    six("d2027-01-01", "w2026-53"),
    six("d2027-01-04", "w2027-01"),
  ]);
  expect(newYear.weekly).toEqual(eve.weekly);
  expect(new Set(eve.daily.map(({ kind }) => kind)).size).toBe(3);
  // Asking again later on the same day must return the stored missions, not a new draw.
  expect(await at("2027-01-04T08:00:00Z")).toMatchObject({ daily: monday.daily, weekly: monday.weekly });
});

test("play opens what play can open, and nothing that is handed out", async () => {
  const { call } = await player("Ana");
  const sent = { planta5: true, "mirl:a": true, "mega:banner": true, "skin:b": true, ["x".repeat(41)]: true };
  expect(await call("glw_merge_unlocks", { p: sent })).toEqual({ planta5: true });
  // A list brings no unlocks. The answer is the account's whole set, so `planta5` from the first
  // call is still there.
  expect(await call("glw_merge_unlocks", { p: ["win"] })).toEqual({ planta5: true });
});

test("an account has one unfinished run", async () => {
  const [ana, eva] = [await player("Ana"), await player("Eva")];
  await ana.call("glw_run_save_put", { p: { floor: 1 } });
  // Neither save has an `at`, so the check for a page that got further finds nothing greater, and
  // the later save replaces the earlier.
  await ana.call("glw_run_save_put", { p: { floor: 2 } });
  expect(await ana.call("glw_run_save_get")).toEqual({ floor: 2 });
  expect(await eva.call("glw_run_save_get")).toBeNull();
  await ana.call("glw_run_save_clear");
  expect(await ana.call("glw_run_save_get")).toBeNull();
});

test("boards rank by what was asked, then by wins", async () => {
  const results = { Ana: [1, 30], Eva: [2, 30], Leo: [3, 10] };
  for (const [name, [wins, kills]] of Object.entries(results)) {
    const { id } = await player(name);
    edit(({ profiles }) => Object.assign(profiles[id], { stats: { runs: 3, wins, kills } }));
  }
  const { call } = await player("Nadie");
  const names = async (args: object) =>
    (await call<BoardRow[]>("glw_leaderboard", args)).map(({ trainer_name }) => trainer_name);
  expect(await names({})).toEqual(["Leo", "Eva", "Ana"]);
  // Ana and Eva tie at 30 kills, and Eva's 2 wins put her first. Leo, with 10, falls outside the
  // limit.
  expect(await names({ p_sort: "kills", p_limit: 2 })).toEqual(["Eva", "Ana"]);
  expect(await names({ p_mode: "unlimited" })).toEqual([]);
});
