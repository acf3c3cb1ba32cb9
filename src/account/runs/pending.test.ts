/*
 * Follows finished runs from recordRun to the backend's answer: paid at once, waiting offline,
 * refused or failing. Each test starts on an empty device with nobody signed in, and spies on the
 * client's rpc where the sending itself matters. The fixture's clock lets minutes of retries pass
 * at once.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { RunSummary } from "../../game/run/summary";
import { G } from "../../namespace";
import { emptyDevice, openPage, pass, signUp } from "../account.fixture";

beforeEach(async () => {
  emptyDevice();
  await openPage();
});

const run = (floor = 5, run_id = ""): RunSummary => ({
  run_id,
  character: "zappet",
  final_dex: null,
  floor,
  won: false,
  kills: 40,
  rooms: 9,
  items: [],
  items_taken: 2,
  duration_sec: 300,
  coop_players: 1,
  seed: null,
  mode: "classic",
  megas: 0,
  acorazado: 0,
  token: null,
});

/**
 * The floor tells the runs apart, so the list shows which were sent, in what order and how often.
 */
const floorsSent = (calls: { mock: { calls: unknown[][] } }) =>
  calls.mock.calls.flatMap(([name, args]) => (name === "glw_record_run" ? [(args as { p: RunSummary }).p.floor] : []));

test("a run is paid at its end; without an account it only counts for the session", async () => {
  expect(await G.Account.recordRun(run())).toBeNull();
  expect([G.Account.runQueue, G.Account.stats().runs]).toEqual([[], 1]);
  await signUp("Robin");
  await G.Account.recordRun(run());
  expect(G.Account).toMatchObject({ lastReward: 117, lastTickets: 0, lastMedals: 4, recordPending: false });
  // 300 tokens at sign-up and 117 for the run. The one death is this run's: the earlier one,
  // played without an account, is not added.
  expect([G.Account.fichas(), G.Account.pendingRuns(), G.Account.stats().deaths]).toEqual([417, 0, 1]);
});

test("runs wait for the connection, also across a restart, and are sent once", async () => {
  await signUp("Robin");
  G.Account._mock?.setNet(false);
  await G.Account.recordRun(run(2));
  await G.Account.recordRun(run(3));
  expect([G.Account.status, G.Account.pendingRuns()]).toEqual(["offline", 2]);

  // A new page has only the stored queue to go by, and is offline at first as well.
  await openPage({ mockauth: "1", mocknet: "off" });
  const calls = vi.spyOn(G.Account.client!, "rpc");
  G.Account._mock?.setNet(true);
  await pass(400);
  expect(floorsSent(calls)).toEqual([2, 3]);
  expect([G.Account.pendingRuns(), G.Account.profile?.stats.runs]).toEqual([0, 2]);
});

test("a refused run is given up; a failing one is tried less and less often", async () => {
  await signUp("Robin");
  const calls = vi.spyOn(G.Account.client!, "rpc");
  const refuse = (message: string) => calls.mockResolvedValueOnce({ data: null, error: { message, code: "XX" } });
  // The code is not one that refuses by itself, so the message has to decide.
  refuse("account_locked");
  await G.Account.recordRun(run());
  expect(G.Account.pendingRuns()).toBe(0);

  const tries: number[] = [];
  calls.mockImplementation(async (name) => {
    if (name === "glw_record_run") tries.push(Date.now());
    // Here the code would mean a refusal, but a missing sign-in can pass, so the run has to stay.
    return { data: null, error: { message: "not_authenticated", code: "P0001" } };
  });
  await G.Account.recordRun(run());
  await pass(1100);
  // The wait is 15 seconds doubled per failure, with a ceiling of 300: the fifth would be 480. The
  // six waits add up to 1050 seconds, within the 1100 that pass.
  expect(tries.slice(1).map((time, i) => Math.round((time - tries[i]) / 1000))).toEqual([30, 60, 120, 240, 300, 300]);
  expect(G.Account.pendingRuns()).toBe(1);
});
