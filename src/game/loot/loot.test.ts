/*
 * Plays draws, pick-ups, purchases and chest openings on real game objects, then checks what they
 * leave on the run, the room and the players. Every test calls startRun for a run of its own, so
 * coins, pedestals and discards don't carry over from one to the next. Most set up a small state
 * by hand, call one or two game methods and compare the result. The purchase test goes through the
 * simulated key instead, and so covers the search for the nearest offer as well.
 */
import { expect, test } from "vitest";
import type { PickupType } from "../../combat/things/pickup";
import type { ItemDef } from "../../data/item-def";
import type { Side } from "../../world/floors/plan";
import type { RoomDoor } from "../../world/room/types";
import { startRun } from "../run/run.fixture";

test("a category that lags behind comes up, whatever the plain shares say", () => {
  const { G, game } = startRun();
  // An empty set holds nothing back, so neither of the two items below can be missing from the
  // pool because of a lock.
  game.runLocked = new Set();
  game.rng = new G.RNG(1);
  game.pools.treasure = ["zinc", "hierro"].map((id) => G.itemById(id) as ItemDef);
  // The mix counts three stats items and no defense, so defense is far behind. The draw has to
  // answer with hierro and then record it as defense 1 and as the last category.
  game.poolMix = { treasure: { stats: 3 } };
  expect(game.drawItem("treasure").id).toBe("hierro");
  expect(game.poolMix).toEqual({ treasure: { stats: 3, defense: 1 }, _last: "defense" });
});

test("a draw skips what is held, lying or thrown away, and always finds something", () => {
  const { G, game, room, player } = startRun();
  const drawn = new Set<string>();
  // The remainder of i picks both the pool and the item's fate: 0 is treasure and held, 1 is boss
  // and left on a pedestal, 2 is shop and discarded. Sixty rounds give twenty of each.
  for (let i = 0; i < 60; i++) {
    const item = game.drawItem(["treasure", "boss", "shop"][i % 3]);
    expect(drawn.has(item.id), item.id).toBe(false);
    expect(item.tier ?? 1).toBeLessThanOrEqual(game.itemTierCap());
    drawn.add(item.id);
    if (i % 3 === 0) player.items.push(item.id);
    else if (i % 3 === 1) room.pedestals.push(new G.Pedestal(item, 300, 300));
    else game.discard(item);
  }
  // Now the player holds every item there is, so no fresh one remains; the draw must still return
  // an item that belongs to some pool.
  player.items = G.ITEMS.map(({ id }) => id);
  expect(game.drawItem("boss").pools.length).toBeGreaterThan(0);
  expect(game.drawActive().charge).toBeGreaterThan(0);
});

test("locks belong to achievements, and a run gets its held-back items from bosses", () => {
  const { G, game } = startRun();
  const { lockOf, BY } = G.Unlocks;
  expect(["calcio", "maspv"].map((id) => (lockOf(id) ?? "") in BY)).toEqual([true, true]);
  expect(["hierro", "zinc", "zurado", "proteina"].map(lockOf)).toEqual([null, null, null, null]);
  // Read before bossOpen, which takes items out of this same set; the last check needs the earlier
  // size.
  const held = game.runLocked.size;
  const boss = { def: {} } as Parameters<typeof G.Unlocks.bossOpen>[1];
  expect(held).toBeGreaterThan(10);
  expect(G.Unlocks.bossOpen(game, boss)).toHaveLength(4);
  expect(game.runLocked.size).toBe(held - 4);
});

test("a dropped item lies beside its owner, spent, and is never drawn again", () => {
  const { G, game, room, player } = startRun();
  const zinc = G.itemById("zinc") as ItemDef;
  Object.assign(player, { x: 512, y: 288 });
  player.addItem(zinc, game);
  expect(game.dropItem(player, zinc, false)).toBe(true);
  // The stand lies 56 below the owner, 344 against 288. It is unarmed, so touch can't take it
  // straight back.
  expect(room.pedestals).toMatchObject([{ x: 512, y: 344, spent: true, armed: false }]);
  expect(game.discarded).toContain("zinc");
  // Read after the first taking, so the pick-up below shows that a spent item returns to the bag
  // without being counted again.
  const { itemsTaken } = player.stats;
  game.pickUp(room.pedestals[0]);
  expect([player.items, player.stats.itemsTaken]).toEqual([["zinc"], itemsTaken]);
});

test("another active item leaves the old one on the stand, with its charge", () => {
  const { G, game, player } = startRun();
  // Only items that need more than one charge will do: the charge of 1 set below is then a partial
  // one, and neither swap cuts it at the cap.
  const [first, second] = G.ACTIVES.filter(({ charge }) => Number(charge) > 1);
  game.pickUp(new G.Pedestal(first, 0, 0));
  expect(player.charge).toBe(0);
  player.charge = 1;
  const stand = new G.Pedestal(second, 0, 0);
  game.pickUp(stand);
  expect(player.active).toBe(second);
  expect(stand).toMatchObject({ def: first, taken: false, armed: false, charge: 1 });
});

test("a ware is bought with the key, an empty stand stays, and a refusal costs nothing", () => {
  const { G, game, room, player, press } = startRun();
  // Twenty units away is within the reach of 48, so the key finds this ware. Its price is 3.
  const ware = new G.Pickup("heart", player.x, player.y + 20, 3);
  room.pickups = [ware];
  player.coins = 5;
  press("e");
  expect([ware.dead, player.coins]).toEqual([false, 5]);
  // With 1 hp the heart is of use: 1 + 2 makes 3 hp, and 5 - 3 leaves 2 coins.
  player.hp = 1;
  press("e");
  expect([ware.dead, player.coins, player.hp]).toEqual([true, 2, 3]);
  expect(room.pedestals).toMatchObject([{ taken: true, empty: true }]);
  expect(game.banner).not.toBeNull();
});

test.each<[what: string, keys: number, opens: boolean, left: number]>([
  ["goldchest", 0, false, 0],
  ["goldchest", 2, true, 1],
  ["chest", 0, true, 0],
  ["lock", 0, false, 0],
  ["lock", 2, true, 1],
])("what a key pays for: a %s, with %i of them", (what, keys, opens, left) => {
  const { G, game, room, player } = startRun();
  player.keys = keys;
  let opened: boolean;
  if (what === "lock") {
    const [side, door] = Object.entries(room.doors)[0] as [Side, RoomDoor];
    door.state = "locked";
    // checkDoors goes by where the player is, so they are put at the door first.
    Object.assign(player, room.doorPos(side));
    room.checkDoors(game);
    opened = door.state !== "locked";
  } else opened = game.collectPickup(new G.Pickup(what as PickupType, 0, 0), room);
  expect([opened, player.keys]).toEqual([opens, left]);
});

test("a party shares what lies on the floor", () => {
  const { G, game, room } = startRun();
  const players = [0, 1, 2].map(() => new G.Player(G.CHARACTERS[0]));
  Object.assign(game, { players, player: players[0] });
  players[1].hp = 1;
  players[2].dead = true;
  const give = (type: "heart" | "coin") => game.collectPickup(new G.Pickup(type, 0, 0), room, players[0]);
  // The first player collects the heart, yet the second is healed from 1 to 3.
  expect([give("heart"), players[1].hp]).toEqual([true, 3]);
  // With everybody at full health nobody has a use for a heart, so it must be refused. The coin
  // afterwards reaches the dead player too.
  for (const player of players) player.hp = player.maxHp;
  expect(give("heart")).toBe(false);
  give("coin");
  expect(players.map(({ coins }) => coins)).toEqual([1, 1, 1]);
});
