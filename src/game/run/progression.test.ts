/*
 * Checks what a run pays, what a fallen boss leaves behind, and how a won run ends or goes on.
 * Each test starts its own seeded run in an emptied room and sets floor, chapter or open chapters
 * by hand. Time moves only through step, so countdowns can be checked to the exact step.
 */
import { expect, test } from "vitest";
import { fallen, startRun } from "./run.fixture";

test("rewards as the account pays them", () => {
  const { game } = startRun();
  Object.assign(game, { floorIndex: 35, runMegas: 5, runAco: true, runWon: true });
  // Without kills, 30 + 15 × 30 + 300 for the win makes 780; 20 floors beyond 30 and five megas
  // add 300 + 750. At progress 45 only four megas count, one for each ten floors.
  expect([game.progFloor(), game.runRewards()]).toEqual([50, { fichas: 1830, tickets: 34, classic: true }]);
  game.floorIndex = 30;
  expect([game.progFloor(), game.runRewards()]).toEqual([45, { fichas: 1605, tickets: 19, classic: true }]);
  expect([1, 2, 3, 4, 5, 6].map((n) => game.megaTicketsFor(n))).toEqual([2, 2, 5, 10, 15, 20]);
});

test("a run counts as one win, whichever boss decides it", () => {
  const { G, game, room } = startRun();
  game.onBossKilled(room, fallen(G, "final"));
  game.onBossKilled(room, fallen(G, "armored"));
  expect([game.runWon, game.save.wins]).toEqual([true, 1]);
  expect(game.winAsk).toBeGreaterThan(0);
});

test("an ordinary boss leaves its reward and a way down; the deal room's only a gift", () => {
  const { G, game, room } = startRun();
  game.onBossKilled(room, fallen(G, "devil"));
  expect([room.pedestals.length, room.others.length, room.pickups.length]).toEqual([1, 0, 0]);
  expect(room.cleared).toBe(true);

  // Emptied so that the next check sees the plain boss's reward alone.
  room.pedestals = [];
  game.onBossKilled(room, fallen(G, "plain"));
  expect(room.pedestals.map(({ x, y, choice }) => [x, y, choice])).toEqual([[442, 288, undefined]]);
  expect(room.pickups.map(({ type }) => type)).toEqual(["heart", "coin", "coin", "coin"]);
  // Chapters 1 to 3 hide a second way.
  expect(room.others).toMatchObject([
    { x: 512, y: 378 },
    { x: 682, y: 378, route: "alt", phase: "closed" },
  ]);
});

test("a chapter's final ends the run while the next chapter was closed at its start", () => {
  const { G, game, room, step } = startRun();
  const boss = fallen(G, "chapterFinal");
  game.floorDef = { ...game.floorDef!, chapter: 5, chLast: true };
  game.capOpen = { cap5: true, cap6: false, vacio: false };
  game.onBossKilled(room, boss);
  expect(room.others).toHaveLength(0);
  expect(game.save.unlocks[`fin:${boss.key.replace("_final", "")}`]).toBe(true);
  // The win comes on step 300 exactly, so the state is read on both sides of it.
  step(299);
  expect(game.state).toBe("play");
  step();
  expect(game.state).toBe("win");
});

test("an answer given behind another screen does not lose the way on", async () => {
  const { G, game, room, step } = startRun();
  let say = (_yes: boolean): void => {};
  G.Confirm = { open: false, close() {}, ask: () => new Promise((resolve) => (say = resolve)) };
  game.floorDef = { ...game.floorDef!, chapter: 7, chLast: true };
  game.askInfinite();
  game.autoPause();
  say(true);
  // The answer reaches the waiting code through microtasks, so the test has to yield before it
  // looks.
  await Promise.resolve();
  await Promise.resolve();
  expect([game.state, game.runInf]).toEqual(["pause", false]);
  game.state = "play";
  // The repeated question puts a new resolver into say; answering before these 30 steps would only
  // reach the old, settled promise.
  step(30);
  say(true);
  await Promise.resolve();
  await Promise.resolve();
  expect(game.runInf).toBe(true);
  expect(room.others).toHaveLength(1);
});
