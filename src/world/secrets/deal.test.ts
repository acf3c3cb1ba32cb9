/*
 * Checks the hearts economy and the rifts against hand-worked numbers. Each test starts from a run
 * on floor index 4 whose boss room already counts as cleared, then overwrites player or devil
 * state to force one outcome. The first two tests call the odds and the payment directly. The last
 * two go through travel, where a transition blocks the next journey and has to run out or be
 * removed first.
 */
import { expect, test } from "vitest";
import { RNG } from "../../core/random";
import { fallen, startRun, type TestRun } from "../../game/run/run.fixture";
import type { Room } from "../room/room";
import type { Rift } from "./rift";

/** On the fifth floor, its boss beaten. */
function afterBoss(): TestRun {
  const run = startRun();
  const { game } = run;
  game.buildFloor(4, 100);
  game.devil = run.G.Devil.fresh();
  const boss = Object.values(game.floor!.nodes).find(({ type }) => type === "boss")!;
  const room = game.getRoom(boss.key);
  Object.assign(room, { spawned: true, cleared: true });
  game.room = room;
  room.enter();
  return { ...run, room };
}

const riftIn = (room: Room) => room.others.find(({ kind }) => kind === "rift") as Rift | undefined;

test("who is not hit finds a rift, though seldom two in a row", () => {
  const { G, game, player } = afterBoss();
  const { devil } = game;
  const cases: [state: object, hits: number, chance: number][] = [
    [{}, 0, 1],
    [{ last: 3 }, 0, 0.3475],
    [{ last: 2 }, 0, 0.695],
    [{ last: -9, bossH0: 2 }, 2, 0.4],
    [{}, 3, 0.05],
  ];
  // The same devil state serves all the cases, so values carry over. With no hits the sum is 0.05
  // + 0.35 + 0.99 = 1.39, capped at 1; a rift one floor ago makes it 1.39 × 0.25 = 0.3475.
  for (const [state, hits, chance] of cases) {
    Object.assign(devil!, state);
    player.stats.hits = new Array(hits).fill("shot");
    expect(G.Devil.chance(game)).toBeCloseTo(chance, 10);
  }
  player.stats.softHits = 3; // soul hearts took them all
  expect(G.Devil.chance(game)).toBe(1);
  player.flags.cabra = true;
  for (const [index, chance] of [
    [0, 0],
    [7, 1],
    [11, 0],
    [12, 0],
    [16, 0],
  ]) {
    game.buildFloor(index, 100);
    expect(G.Devil.chance(game), `floor ${index}`).toBe(chance);
  }
});

test("deals are paid in hearts, and never with the last one", () => {
  const { G, game, player } = afterBoss();
  const rng = new RNG(5);
  // The generator's state is still 5 because neither item reaches the draw for the soul price.
  expect([G.Devil.priceFor({ dcost: 2 }, rng), G.Devil.priceFor({ soul: 1 }, rng), rng.s]).toEqual([-2, -1, 5]);
  const other = new RNG(1);
  expect([G.Devil.priceFor({}, other), G.Devil.priceFor({}, other)]).toEqual([-1, -3]);

  // Health counts in half hearts, so a price of −2 takes 4 from maxHp: 6 leaves 2, which is
  // enough, but 5 would leave 1 and is refused.
  const cases: [price: number, before: object, after: object | null][] = [
    [-2, { maxHp: 6, hp: 6, soul: 0 }, { maxHp: 2, hp: 2 }],
    [-2, { maxHp: 5, hp: 5, soul: 0 }, null],
    [-1, { maxHp: 4, hp: 1, soul: 0 }, { maxHp: 2, hp: 1 }],
    [-3, { maxHp: 2, hp: 2, soul: 5 }, null],
    [-3, { maxHp: 2, hp: 2, soul: 7 }, { maxHp: 2, soul: 1 }],
  ];
  for (const [price, before, after] of cases) {
    Object.assign(player, before);
    expect(G.Devil.canPay(player, price)).toBe(after !== null);
    expect(G.Devil.tryPay(player, price, game).ok).toBe(after !== null);
    expect(player).toMatchObject(after ?? before);
  }
  expect([player.stats.deals, G.Devil.dealt(game)]).toEqual([3, true]);
});

test("a rift leads to the keeper and back, and leaves room for a cracked trapdoor", () => {
  const { G, game, player, room, step } = afterBoss();
  player.flags.cabra = true;
  game.devil!.kramp = 99;
  G.Devil.afterBoss(game, room);
  expect(riftIn(room)).toMatchObject({ to: "devil", x: 642, y: 378 });
  room.others = [Object.assign(new G.Trapdoor(682, 378), { route: "alt", hiddenAlt: true })];
  // The rift opens on this very spot, so it starts unarmed and takes the player only after a step
  // spent outside its reach.
  Object.assign(player, { x: 382, y: 372 });
  G.Devil.afterBoss(game, room);
  expect(riftIn(room)).toMatchObject({ x: 382, y: 378 });

  step(60);
  expect(game.room).toBe(room); // it opened around them
  player.x = 300;
  step();
  player.x = 382;
  step();
  expect([game.room!.type, game.room!.pedestals.length, game.devil!.seen]).toEqual(["devil", 2, true]);
  expect(game.room!.pedestals.every(({ price }) => price < 0)).toBe(true);
  step(60);
  expect(game.room!.type).toBe("devil");
  Object.assign(player, { x: 512, y: 455 });
  step();
  expect([game.room, player.x, player.y]).toEqual([room, 382, 330]);
  // Arrival is 48 above the rift, or 42 after the offset of 6 in the distance check. That is
  // beyond the reach of 26, so nobody is pulled straight back.
  step(60);
  expect(game.room).toBe(room);
});

test("once in a run the keeper is a trap, and nobody leaves before it falls", () => {
  const { G, game, player, step } = afterBoss();
  // This is the index of the present floor, which makes its deal room the trap.
  game.devil!.kramp = 4;
  G.Devil.portalTo(game, "devil");
  const room = game.room!;
  expect([room.boss?.def.devil, room.cleared, room.pedestals.length]).toEqual([true, false, 0]);
  step(60);
  Object.assign(player, { x: 512, y: 455, invuln: 999 });
  step(5);
  expect(game.room).toBe(room);
  room.enemies = [];
  game.onBossKilled(room, fallen(G, "devil"));
  expect([room.cleared, room.pedestals.length, room.others.filter(({ kind }) => kind === "rift").length]).toEqual([
    true,
    1,
    1,
  ]);
  step();
  expect(game.room!.type).toBe("boss");
  game.buildFloor(5, 100);
  game.room = game.getRoom(game.floor!.start);
  // Travel returns at once while a transition runs, so the one left from the last journey must go.
  game.transition = null;
  G.Devil.portalTo(game, "devil");
  expect(game.room!.boss).toBeNull();
});
