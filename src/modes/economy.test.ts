/*
 * Puts a player with 50 coins within the keeper's reach and presses the interact key for one step
 * at a time, so that each ask runs a sale through the game's own tick. The tests then compare
 * coins, pedestals and pickups before and after. The second test calls the stocking directly on
 * the same kind of room.
 */
import { expect, it } from "vitest";
import { startRun } from "../game/run/run.fixture";
import type { Room } from "../world/room/room";

/** A paid shop on the fourth floor, with a rich player before its keeper. */
function shop() {
  const { G, game, player, step } = startRun();
  game.floorIndex = 3;
  game.buildFloor(3, 5);
  const node = Object.values(game.floor?.nodes ?? {}).find(({ type }) => type === "shop");
  const room = game.getRoom(node?.key ?? "") as Room;
  game.room = room;
  room.enter(null);
  // `keeperNear` turns everybody away while a transition is set.
  game.transition = null;
  const keeper = room.others.find(({ kind }) => kind === "npc");
  Object.assign(player, { x: keeper?.x, y: (keeper?.y ?? 0) + 30, coins: 50 });
  const ask = () => {
    player.input = { ...player.input, move: () => ({ x: 0, y: 0 }), shoot: () => null, hit: (key) => key === "e" };
    step();
    // Without this, a later step would find the key still down and buy again.
    player.input.hit = () => false;
  };
  return { G, game, player, room, ask };
}

it("the keeper changes the wares, dearer each time, and leaves vitamins alone", () => {
  const { G, game, player, room, ask } = shop();
  // Its row lies 95 below the middle, past the line at 60 that marks a vitamin.
  const vitamin = new G.Pedestal(G.itemById("zinc") ?? G.ITEMS[0], G.C.CX, G.C.CY + 95, 20);
  room.pedestals.push(vitamin);
  const wares = [...room.pedestals, ...room.pickups].filter((ware) => ware !== vitamin);
  const [first, second] = [0, 1].map((bought) => G.ECON.rerollCost(bought, game.scaleFloor()));
  ask();
  expect(player.coins).toBe(50 - first);
  expect(room.pedestals).toContain(vitamin);
  expect([...room.pedestals, ...room.pickups].some((ware) => ware !== vitamin && wares.includes(ware))).toBe(false);
  ask();
  expect(player.coins).toBe(50 - first - second);
  // Too poor for the third change: the refusal must take nothing.
  player.coins = 1;
  ask();
  expect(player.coins).toBe(1);
});

it("vitamins come with a chapter's last floor, once", () => {
  const { G, game, room } = shop();
  Object.assign(game, { floorDef: { ...game.floorDef, chapter: 2, chLast: true } });
  const before = room.pedestals.length;
  // The second call finds vitamins standing and returns, hence 2 more pedestals and not 4.
  for (let i = 0; i < 2; i++) G.Economy.upgradeStock(room, game, 1);
  expect(room.pedestals.length).toBe(before + 2);
});
