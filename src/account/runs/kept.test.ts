/*
 * Checks that a run is paid no more than once and that the account goes on offering the right one,
 * whatever happens to its pages. open makes a simulated tab and returns its Account, RunStore and
 * game; turnTo puts them back into G, and happen raises browser events by calling the handlers
 * gathered in heard. Each case of the table ends alike: a fresh page gets a minute, then tells
 * tokens, counted runs and the floor on offer. Tabs share one storage, and a second one also
 * stands in for another device. Ana starts with 300 tokens, the base of each sum.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { page } from "../../core/page";
import type { Switches } from "../../core/switches";
import type { Game } from "../../game/game";
import { setupRunStore } from "../../game/saved-run/store";
import { G } from "../../namespace";
import { emptyDevice, openPage, PASSWORD, pass, signUp } from "../account.fixture";
import { completeSignIn } from "../session/session";

/**
 * Nothing here empties the list, so an event reaches the handlers of each page opened so far, not
 * just those of the tab in front.
 */
const heard: [event: string, run: () => void][] = [];
page.listen = (event, run) => void heard.push([event, run as () => void]); // those below read no event
function happen(event: "pagehide" | "pageshow" | "visibilitychange" | "blur" | "focus"): void {
  for (const [name, run] of heard) if (name === event) run();
}

/** Tabs of one device: they share what it stores, and the last one opened or turned to is in front. */
interface Tab extends Pick<typeof G, "Account" | "RunStore" | "game"> {}

/**
 * The three are taken out of G because the next page that opens puts its own there; without these
 * references no test could return to this tab.
 */
async function open(switches: Switches = { mockauth: "1" }): Promise<Tab> {
  setupRunStore();
  await openPage(switches);
  await pass(1);
  const { Account, RunStore, game } = G;
  return { Account, RunStore, game };
}

/**
 * Swaps just the three members of a Tab; whatever else G holds stays as it is.
 */
const turnTo = (tab: Tab): Game => Object.assign(G, tab).game;

/** Of 400 seconds, which earn 45 tokens on the first floor. */
async function play({ steps = 24_000, floor = 1 } = {}): Promise<Game> {
  const { game } = G;
  game.startRun(G.CHARACTERS[0], { seed: 1 });
  // Time is counted in steps, 60 to a second: 24,000 are 400 seconds, and the 600 of some cases
  // are 10.
  game.runT = steps;
  if (floor > 1) {
    // The index starts at zero: floor 6 is index 5.
    game.floorIndex = floor - 1;
    game.newFloor();
  }
  game.saveRun();
  // Awaited, so that with a connection the account holds the run before a case opens its next tab.
  await G.RunStore.flush(false);
  return game;
}

async function connect(on: boolean): Promise<void> {
  G.Account._mock?.setNet(on);
  await G.Account.refreshProfile(true);
}

/** A full device takes nothing new, and goes on holding what it has. */
function fill(): () => void {
  // Nothing is written or removed while this stands. A removal is merely reported as done, and a
  // text as not stored.
  const room = vi.spyOn(page, "store").mockImplementation((_key, text) => text === null);
  return () => room.mockRestore();
}

let first: Tab;

// Each test starts with one tab, first, where Ana is signed in.
beforeEach(async () => {
  emptyDevice();
  first = await open();
  await signUp("Ana");
  await pass(1);
});

afterEach(() => vi.restoreAllMocks());

/** What happens to a run; then the page is opened anew. */
const CASES: [
  what: string,
  happens: () => Promise<unknown>,
  tokens: number,
  runs: number,
  floorOffered: number | null,
][] = [
  [
    "ends without a connection",
    async () => {
      const game = await play();
      await connect(false);
      game.quitRun();
      await pass(1);
      await connect(true);
      await pass(60);
    },
    345,
    1,
    null,
  ],
  [
    "ends as the page is closed",
    async () => {
      const game = await play();
      // The answer is held back, so that the page is gone before it can hear that the run arrived.
      G.Account._mock!.opt.delay = 250;
      game.quitRun();
    },
    345,
    1,
    null,
  ],
  [
    "is ended by a new one in another tab, and continued in the first",
    async () => {
      await play();
      await open();
      // Beginning here ends and pays the run that the first tab still has open.
      G.game.startRun(G.CHARACTERS[0], { seed: 2 });
      await pass(3);
      // The first tab plays 10 seconds more and quits the same run; one paid run in all shows that
      // this second end brings nothing.
      turnTo(first).runT += 600;
      first.game.quitRun();
      await pass(3);
    },
    345,
    1,
    1,
  ],
  [
    "is unknown to a page that begins another",
    async () => {
      await open();
      await play();
      const game = turnTo(first);
      // This page opened before the other's run was saved. Its own run is paid at the end, and the
      // other's must stay on offer.
      game.startRun(G.CHARACTERS[0], { seed: 2 });
      await pass(60);
      game.runT = 24_000;
      game.quitRun();
      await pass(3);
    },
    345,
    1,
    1,
  ],
  [
    "is left at the menu while another device plays on",
    async () => {
      await play();
      const there = await open();
      await there.game.continueRun();
      there.game.floorIndex = 5;
      there.game.newFloor();
      await there.RunStore.flush(false);
      const game = turnTo(first);
      game.state = "menu";
      // The save at this tab's menu is of floor 1, the account's of floor 6. Continuing has to
      // take the newer one, or the saving below would put the run back.
      await game.continueRun();
      game.saveRun();
      await G.RunStore.flush(false);
    },
    300,
    0,
    6,
  ],
  [
    "is left in a hidden tab while another device plays on",
    async () => {
      await play();
      vi.spyOn(page, "hidden").mockReturnValue(true);
      const there = await open();
      await there.game.continueRun();
      there.game.floorIndex = 5;
      there.game.newFloor();
      there.game.saveRun();
      await there.RunStore.flush(false);
      await pass(60);
      turnTo(first);
      // The hidden tab still has the run on floor 1, and its farewell must not overwrite floor 6.
      happen("pagehide");
    },
    300,
    0,
    6,
  ],
  [
    "ends on a full device that finds room again",
    async () => {
      const game = await play();
      const makeRoom = fill();
      game.quitRun();
      await pass(5);
      // The run could not be stored, so it waits in the page's memory, and still counts as
      // pending.
      expect([G.Account.status, G.Account.lastWait, G.Account.pendingRuns()]).toEqual(["signedIn", "room", 1]);
      makeRoom();
      await pass(60);
      expect([G.Account.lastWait, G.Account.lastReward]).toEqual(["room", null]); // as the end screen told
    },
    345,
    1,
    null,
  ],
  [
    "ends behind a damaged entry of the queue",
    async () => {
      // Neither entry is a run: the first is null, and the second has a number for its player and
      // no summary. They must not hold up the one queued behind them.
      page.store("gloomwell.pendingRuns", '[null,{"uid":7}]');
      await open();
      (await play()).quitRun();
      await pass(1);
    },
    345,
    1,
    null,
  ],
  [
    "is won, and the page is closed during the applause",
    async () => {
      const game = await play();
      game.winT = 240;
      // The run is already won, so leaving now has to pay the win, 345 tokens here, instead of
      // saving a run to continue.
      happen("pagehide");
    },
    645,
    1,
    null,
  ],
  [
    "is left as a boss falls",
    async () => {
      const game = await play();
      game.room = game.getRoom(game.floor!.boss);
      game.room.enter();
      game.room.boss!.die(game.room, game);
      happen("blur");
      vi.spyOn(page, "hidden").mockReturnValue(true);
      happen("visibilitychange");
      const held = await G.Account.getRunSave();
      // The save has to hold the boss's room as cleared, or the boss could be beaten again after
      // continuing.
      expect(held?.rooms.find(({ k }) => k === game.floor!.boss)?.cl).toBe(1);
    },
    300,
    0,
    1,
  ],
  [
    "was begun offline, beside the account's own, and is closed with the page",
    async () => {
      await play();
      // A page without a connection cannot see the account's run and begins a second. Both exist
      // once it connects: one is paid, the other remains on offer.
      await open({ mockauth: "1", mocknet: "off" });
      await play();
      await connect(true);
      await pass(60);
      happen("pagehide");
    },
    345,
    1,
    1,
  ],
  [
    "was begun without a connection, and is closed with the page",
    async () => {
      await open({ mockauth: "1", mocknet: "off" });
      await play();
      happen("pagehide");
    },
    345,
    1,
    null,
  ],
  [
    "was begun without a connection, and is left and played on by a step back in the browser",
    async () => {
      await open({ mockauth: "1", mocknet: "off" });
      const game = await play();
      happen("pagehide");
      // The page comes back with its run still open, though its leaving had already handed the run
      // in. Expected is one run of 75 tokens, the 45 and 30 for the kills made since, so the
      // earlier record must not be paid as well.
      happen("pageshow");
      game.player!.stats.kills = 100;
      game.quitRun();
    },
    375,
    1,
    null,
  ],
  [
    "was begun without a connection, and paid before a step back in the browser",
    async () => {
      const left = await open({ mockauth: "1", mocknet: "off" });
      await play();
      happen("pagehide");
      await open();
      await pass(60);
      turnTo(left);
      happen("pageshow");
      // The page that opened in between has sent the run, so the restored one may not play it on.
      expect([left.game.state, G.RunStore.data]).toEqual(["menu", null]);
    },
    345,
    1,
    null,
  ],
  [
    "ends after its player was signed out",
    async () => {
      const game = await play();
      await G.Account.signOut();
      game.quitRun();
      await pass(1);
      // The run keeps its player although nobody is signed in: it waits for Ana and is paid when
      // she returns.
      expect([G.Account.lastWait, G.Account.fichas()]).toEqual(["player", null]);
      await G.Account.signIn("ana@example.com", PASSWORD);
      await pass(1);
    },
    345,
    1,
    null,
  ],
  [
    "is a few seconds old, and replaced from another tab",
    async () => {
      const game = await play({ steps: 600 });
      await open();
      await play({ floor: 6 });
      // The first tab's run, replaced after 10 seconds, would now be long enough to earn tokens.
      // It must neither save over the run on floor 6 nor be paid.
      turnTo(first).runT = 24_000;
      expect(game.saveRun()).toBe(false);
      happen("pagehide");
    },
    300,
    0,
    6,
  ],
  [
    "is begun on another device while one of a few seconds stands open here",
    async () => {
      const game = await play({ steps: 600 });
      await open();
      await play({ floor: 6 });
      // Without this list the page can learn only from the account that its run was replaced.
      page.store("gloomwell.endedRuns", null); // this device never heard of them
      turnTo(first);
      happen("visibilitychange");
      await pass(2);
      game.runT = 24_000;
      happen("pagehide");
    },
    300,
    0,
    6,
  ],
  [
    "is saved on another device while this one begins another without a connection",
    async () => {
      await connect(false);
      await open();
      await play({ floor: 6 });
      turnTo(first).startRun(G.CHARACTERS[0], { seed: 2 });
      await pass(5);
      await connect(true);
      await pass(60);
      // The run begun offline has to give way to the one on floor 6, which the account got
      // meanwhile.
      happen("pagehide");
    },
    300,
    0,
    6,
  ],
  [
    "is saved on another device just before this one begins the league",
    async () => {
      await open();
      await play({ floor: 6 });
      // A league run begins beside the saved one, and closing the page must leave floor 6 on
      // offer.
      turnTo(first).startRun(G.CHARACTERS[0], { seed: 2, mode: "liga" });
      await pass(5);
      happen("pagehide");
    },
    300,
    0,
    6,
  ],
  [
    "was begun anew in its first seconds, without a connection",
    async () => {
      const game = await play({ steps: 600 });
      await connect(false);
      // Settled after 10 seconds, the first run earns nothing and is not counted; the longer one
      // begun next stays to be continued.
      game.settleRun();
      await play();
      await connect(true);
      await pass(60);
      happen("pagehide");
    },
    300,
    0,
    1,
  ],
  [
    "goes on in one window, and is replaced from another beside it",
    async () => {
      await play({ steps: 1500 });
      const there = await open();
      turnTo(first).runT = 24_000;
      // Leaving the window has to save the 400 seconds. The other one knew the run at 25 seconds,
      // and must catch up on focus, since it is the one that pays the run when play replaces it.
      happen("blur");
      await pass(0.1);
      turnTo(there);
      happen("focus");
      await pass(2);
      await play();
    },
    345,
    1,
    1,
  ],
  [
    "is open as its player signs in again, and is closed before the account answers",
    async () => {
      await play();
      await G.Account.signOut();
      await pass(1);
      // The account's answer never comes, so the page closes without knowing which run is saved
      // there. It must neither pay the open run nor lose it.
      vi.spyOn(G.Account, "getRunSave").mockReturnValue(new Promise(() => {}));
      await G.Account.signIn("ana@example.com", PASSWORD);
      happen("pagehide");
    },
    300,
    0,
    1,
  ],
  [
    "waits while its player is signed out, and somebody else plays",
    async () => {
      const game = await play();
      game.floorIndex = 5;
      game.newFloor();
      game.saveAndLeave();
      await G.Account.signOut();
      expect(game.savedRunInfo()).toBeNull();
      // A run begun and ended while nobody is signed in belongs to no account: Ana finds her 300
      // tokens and floor 6 untouched.
      await play();
      game.quitRun();
      await pass(1);
      await G.Account.signIn("ana@example.com", PASSWORD);
    },
    300,
    0,
    6,
  ],
  [
    "was given up for the account's own, and whose player signs out",
    async () => {
      const game = await play();
      game.floorIndex = 5;
      game.newFloor();
      game.saveAndLeave();
      await G.Account.signOut();
      await play();
      // The guest's run is still open as Ana signs in, so it becomes hers and is paid, while floor
      // 6 stays her saved run. Signing out and in once more must not pay it again.
      await G.Account.signIn("ana@example.com", PASSWORD);
      await pass(1);
      game.saveAndLeave();
      await G.Account.signOut();
      await G.Account.signIn("ana@example.com", PASSWORD);
      await pass(1);
    },
    345,
    1,
    6,
  ],
  [
    "is shared, and whose hidden page the system ends",
    async () => {
      const game = await play();
      // Takes away the save that play left, so that just the claim's note can bring the run back.
      await G.Account.clearRunSave();
      game.runShared = true;
      G.Account.claimRun(game.runId, 7);
      vi.spyOn(page, "hidden").mockReturnValue(true);
      // Hiding writes the note. No locks are in use here, so the next page takes the run's page
      // for gone and pays at once.
      happen("visibilitychange");
    },
    345,
    1,
    null,
  ],
];

test.each(CASES)("a run that %s is kept, and paid once", async (_, happens, tokens, runs, floorOffered) => {
  await happens();
  await open();
  // Time for the fresh page to send what waits in the queue.
  await pass(60);
  const { Account, game } = G;
  expect([Account.fichas(), Account.profile?.stats.runs ?? 0, game.savedRunInfo()?.floor ?? null]).toEqual([
    tokens,
    runs,
    floorOffered,
  ]);
  expect(Account.pendingRuns()).toBe(0);
});

test.each<[when: string, happens: () => unknown]>([
  ["the page is closed", () => happen("pagehide")],
  ["the player signs out", () => G.Account.signOut()],
  [
    "a full device finds room, and the page is closed",
    async () => {
      const makeRoom = fill();
      await pass(5);
      makeRoom();
      happen("pagehide");
    },
  ],
])("what a boss's fall brings is there when %s right after", async (_, happens) => {
  G.game.unlock("boss1", "a");
  G.BossKit.recordTrophy("aco");
  await happens();
  // Lets promises that are already settled run on without moving the clock.
  await pass(0); // whatever needs no time is done
  await open();
  if (!G.Account.user) await G.Account.signIn("ana@example.com", PASSWORD);
  await pass(1);
  expect([G.game.save.unlocks.boss1, Object.keys(G.Settings.trophies)]).toEqual([true, ["aco"]]);
});

test("whoever turns to a tab while the other one still saves goes on from there", async () => {
  const old = await play();
  const other = await open();
  // Both tabs now have the same run open, which by itself must not send either to the menu.
  expect(G.game.resumeRun()).toBe(true);
  turnTo(first);
  happen("visibilitychange");
  await pass(0.1);
  expect(old.state).toBe("play");
  turnTo(other).runT = 30_000;
  other.game.saveRun();
  await other.RunStore.flush(false);
  // No second event is raised: the check begun by the first one has to find the save that came
  // after it.
  turnTo(first);
  await pass(2);
  expect([old.state, first.RunStore.data?.runT]).toEqual(["menu", 30_000]);
});

test("whoever signs in while another's profile is on its way stays who they are", async () => {
  const { Account } = G;
  const { authUser, client, profile } = Account;
  let arrive = (_answer: { data: unknown; error: null }): void => {};
  // Only the first call hangs, so Leo's sign-up below gets its answers.
  vi.spyOn(client!, "rpc").mockReturnValueOnce(new Promise((done) => (arrive = done)));
  const late = completeSignIn(authUser!);
  await Account.signOut();
  await signUp("Leo");
  // Ana's profile arrives when Leo is already signed in, and has to be ignored.
  arrive({ data: profile, error: null });
  await late;
  expect(Account.user?.trainerName).toBe("Leo");
});

test("two tabs add to one queue", async () => {
  await connect(false);
  const second = await open({ mockauth: "1", mocknet: "off" });
  // Each tab has to read the stored queue again before adding to it. Otherwise the second would
  // write over the first one's run, and 345 tokens would come out instead of 300 and twice 45.
  for (const tab of [first, second]) {
    const game = turnTo(tab);
    game.startRun(G.CHARACTERS[0], { seed: 1 });
    game.runT = 24_000;
    game.quitRun();
  }
  await open();
  await pass(60);
  expect([G.Account.fichas(), G.Account.pendingRuns()]).toEqual([390, 0]);
});

test("a shared run that is played in two tabs counts in the first, and in the other once that has gone", async () => {
  let next = (): void => {};
  const tabs: string[] = [];
  const request = async (name: string, how: object, have?: (lock: object | null) => void) => {
    // A request with three arguments asks whether the lock is free: the first gets it, the next
    // gets null. One with two arguments waits for it, and its callback is kept in next.
    if (have) have(tabs.push(name) === 1 ? {} : null);
    else next = how as () => void;
  };
  vi.stubGlobal("navigator", { locks: { request } });
  const second = await open();
  // Claims use locks only on a live page, so it counts as one just for these two calls.
  page.live = true;
  first.Account.claimRun("here", 7);
  second.Account.claimRun("there", 7);
  page.live = false;
  const counts = async () => {
    // As long as a waiting tab, once it has the lock, holds back before its run counts again.
    await pass(5);
    return ["here", "there"].map((run) => !G.Account.hasEnded(run));
  };
  expect(await counts()).toEqual([true, false]);
  // Grants the lock to the second tab, as if the first had gone.
  next();
  expect(await counts()).toEqual([true, true]);
  vi.unstubAllGlobals();
});
