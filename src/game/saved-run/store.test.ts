/*
 * Runs the store of the saved run against a fake account and a fake clock, and checks when it
 * uploads and whose run it keeps. Before a test, the setup empties the upload log, replaces
 * `G.Account` with a layer over the real one and builds a new store. A test then writes `remote`,
 * signs somebody in or out, puts records and lets time pass, and reads the outcome from `sent` and
 * from the store's own fields.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { Account } from "../../account/account";
import type { Question } from "../../account/overlay/confirm";
import { page } from "../../core/page";
import { startRun } from "../run/run.fixture";
import { type RunSave, recordOf } from "./record";
import { type RunStoreModule, setupRunStore } from "./store";

const { G, game } = startRun();
/**
 * Stays the prototype of the account made for a test, so what a test assigns to `G.Account` never
 * reaches it.
 */
const own = G.Account;
const base = recordOf(game);
/**
 * `id` and `tok` are both set, so two records count as one run exactly when their names match.
 */
const run = (tok: string, more: Partial<RunSave> = {}): RunSave => ({ ...base, id: tok, tok, ...more });

let store: RunStoreModule;
/** What the account holds; undefined while it cannot be reached. */
let remote: RunSave | null | undefined;
let put: ReturnType<typeof vi.fn<(save: RunSave) => Promise<void>>>;
let sent: [second: number, tok: string | null][];

const wait = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000);
const signIn = (id: string | null) =>
  Object.assign(G.Account, { status: id ? "signedIn" : "signedOut", user: id && { id } });

beforeEach(() => {
  // `lastUpAt` starts at 0, so with the clock this far on the first upload is due after the
  // shortest wait, 1.5 seconds.
  vi.useFakeTimers({ now: 1e12 });
  vi.spyOn(page, "after").mockImplementation((ms, then) => setTimeout(then, ms) as unknown as number); // Node's handle
  vi.spyOn(page, "stop").mockImplementation((timer) => clearTimeout(timer));
  page.store("gloomwell.endedRuns", null);
  sent = [];
  remote = null;
  put = vi.fn(async (save) => {
    sent.push([(Date.now() - 1e12) / 1000, save.tok]);
  });
  const account: Partial<Account> = {
    getRunSave: async () => remote,
    putRunSave: (save) => put(save as RunSave),
    clearRunSave: vi.fn(async () => {}),
  };
  G.Account = Object.assign(Object.create(own) as Account, account);
  signIn("ann");
  setupRunStore();
  store = G.RunStore;
});

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  delete G.Confirm;
});

test("a run that changes is sent every 40 seconds, one that only grows older every five minutes", async () => {
  await store.load();
  store.put(run("a"));
  await wait(11.5);
  store.put(run("a", { runMegas: 1 }));
  await wait(40);
  // The change came 10 seconds after the first upload, so it waits the other 30: 11.5 + 30 = 41.5.
  expect(sent.map(([at]) => at)).toEqual([1.5, 41.5]);
  const older = run("a", { runMegas: 1, runT: 99, at: 5 });
  // `runT`, `at` and an effect whose key ends in T are left out of the signature. The upload
  // therefore falls due at 1.5 + 40 + 300 = 341.5 seconds; the two waits below end at 331.5 and
  // 351.5.
  store.put({ ...older, player: { ...older.player, fx: { ...older.player.fx, rateT: 3 } } });
  await wait(280);
  expect(sent).toHaveLength(2);
  await wait(20);
  expect(sent).toHaveLength(3);
});

test("the end of a run on a slow line does not take the next one along", async () => {
  vi.mocked(G.Account.clearRunSave).mockImplementation(async () => {
    await new Promise((done) => setTimeout(done, 3000));
    remote = null;
  });
  put.mockImplementation(async (save) => {
    remote = save;
  });
  await store.load();
  store.put(run("a"));
  await wait(50);
  store.clear();
  // Its upload falls due 1.5 seconds later, while the clearing takes 3. `flush` has to wait for
  // that, or the late answer would wipe the new run as well.
  store.put(run("b"));
  await wait(50);
  expect([remote?.tok, store.data?.tok]).toEqual(["b", "b"]);
});

test("only clocks leave a record the same", () => {
  const withFx = (fx: object) => ({ ...base, player: { ...base.player, fx } });
  expect(store.sig({ ...withFx({ smokeT: 4 }), at: 1, runT: 2 })).toBe(store.sig(withFx({})));
  expect(store.sig(withFx({ smoke: 4 }))).not.toBe(store.sig(withFx({})));
});

test("a failed upload is tried again, ever more rarely, and the console hears of a lasting fault once", async () => {
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  const tries: number[] = [];
  put.mockImplementation(async () => {
    tries.push((Date.now() - 1e12) / 1000);
    throw new Error("full");
  });
  await store.load();
  store.put(run("a"));
  await wait(200);
  // The pauses are 5, 10, 20 and 40 seconds, then 60, where the next doubling to 80 is capped. The
  // warning comes with the third failure and is not repeated for the same text.
  expect(tries).toEqual([1.5, 6.5, 16.5, 36.5, 76.5, 136.5, 196.5]);
  expect([store.dirty, warn.mock.calls.length]).toEqual([true, 1]);
  put.mockImplementation(async () => {});
  expect([await store.flush(false), store.failN, store.dirty]).toEqual([true, 0, false]);
});

test("a new run waits until the account's own is known", async () => {
  G.Account.status = "loading";
  expect(store.blocking()).toBe(true);
  signIn("ann");
  expect(store.blocking()).toBe(true);
  // An answer of undefined counts as out of reach, null as an account without a run.
  remote = undefined;
  await store.load();
  expect([store.blocking(), store.failed]).toEqual([false, true]);
  remote = run("a");
  await store.load();
  expect([store.data, store.dirty, store.loaded]).toEqual([remote, false, true]);
});

test("of two runs the player chooses one, and neither is lost before", async () => {
  const question = { yes: true, body: "" };
  const ask = vi.fn(async ({ body }: Question) => {
    question.body = String(body?.[0]);
    // `askConflict` reads the account again after the choice, so it finds this later state and not
    // the one it asked about.
    if (question.yes) remote = run("account", { runT: 12_000 }); // it goes on in another tab
    return question.yes;
  });
  G.Confirm = { open: false, close() {}, ask };
  const ended: unknown[] = [];
  G.Account.recordRun = async ({ token, duration_sec }) => {
    ended.push([token, duration_sec]);
    return null;
  };
  const offline = run("offline");
  store.put(offline); // before the account could be asked
  remote = run("account", { floorIndex: "<b>" as unknown as number, runT: 9000 });
  await store.load();
  // Shorter than the 1.5 seconds of the timer that `put` set: the upload comes from the choice
  // itself.
  await wait(1);
  expect([question.body.includes("(planta 1)"), sent.map(([, tok]) => tok)]).toEqual([true, ["offline"]]);
  // 12,000 steps make 200 seconds. The copy of 9000 steps set aside earlier is the same run, by
  // then noted as ended, and is not paid again.
  expect(ended).toEqual([["account", 200]]); // what was earned in the other one is paid

  question.yes = false;
  remote = run("bob's");
  signIn("bob");
  // Put anew, the run belongs to Bob. Still Ann's, it would be emptied out by the `load` that
  // turns to him.
  store.put(offline);
  await store.load();
  await wait(100);
  expect([store.data, store.keepRemote, sent.length]).toEqual([offline, remote, 1]);
  // The run set aside moves up into `data`, so the account must not be told to forget it. The
  // second `clear` has none to move up and does tell it.
  store.clear(); // the offline run ended
  expect([store.data, store.keepRemote]).toEqual([remote, null]);
  expect(G.Account.clearRunSave).not.toHaveBeenCalled();
  store.clear();
  expect(G.Account.clearRunSave).toHaveBeenCalledOnce();
});

test("a new run ends the account's saved run too, when an offline one had set it aside", async () => {
  const ended: unknown[] = [];
  G.Account.recordRun = async (summary) => {
    ended.push(summary.token);
    return null;
  };
  Object.assign(store, {
    loaded: true,
    uid: "ann",
    data: run("offline", { runT: 9000 }),
    keepRemote: run("account", { runT: 9000 }),
  });
  game.startRun(G.CHARACTERS[0], { seed: 1 });
  expect([ended, game.runEnded]).toEqual([["offline", "account"], false]);
});

test("everybody has a run of their own; one played by nobody goes to whoever signs in", async () => {
  await store.load();
  store.put(run("ann's"));
  signIn(null);
  // With nobody signed in, a run that goes on keeps its owner, so it is still Ann's when Bob
  // arrives.
  store.put(run("ann's", { runT: 5 })); // she plays on
  signIn("bob");
  await store.flush(true);
  expect([sent, store.data]).toEqual([[], null]);

  signIn(null);
  await store.load();
  store.put(run("nobody's"));
  signIn("bob");
  await store.load();
  await wait(2);
  expect([store.data?.tok, sent.map(([, tok]) => tok)]).toEqual(["nobody's", ["nobody's"]]);
});

test("an answer for somebody who left is asked for again", async () => {
  let answer = (_save: RunSave | null): void => {};
  G.Account.getRunSave = () => new Promise((resolve) => (answer = resolve));
  const loading = store.load();
  signIn("bob");
  answer(run("ann's"));
  // Lets the store notice the change of user and ask again, which puts the second request's
  // resolver into `answer`.
  await wait(0);
  answer(run("bob's"));
  await loading;
  expect([store.data?.tok, store.uid]).toEqual(["bob's", "bob"]);
});

test("the device's old copy moves to an account that has none", async () => {
  const old = run("old");
  for (const [held, expected] of [
    [run("account"), "account"],
    [null, "old"],
  ] as const) {
    // `store` still points to the one from the setup, hence `G.RunStore` below.
    setupRunStore();
    page.store("gloomwell.run.v1", JSON.stringify(old));
    remote = held;
    await G.RunStore.load();
    expect([G.RunStore.data?.tok, page.stored("gloomwell.run.v1")]).toEqual([expected, null]);
  }
  // Where the account held a run, the old copy was erased without being sent.
  expect(sent.map(([, tok]) => tok)).toEqual(["old"]);
});
