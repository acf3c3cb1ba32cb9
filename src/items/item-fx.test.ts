/*
 * Pins down the order in which stones, weapons and the other items are asked at each moment, and
 * the results of some effects. For the order, two tables of `G` and the player's flags are swapped
 * for proxies that write into one shared list, which is then compared with a string. The other
 * tests play effects out on a `Stage` and fix `Math.random` where chance has a say.
 */
import { afterEach, describe, expect, test, vi } from "vitest";
import type { DamageSource } from "../combat/damage-source";
import type { Flags } from "../combat/player/player";
import { Stage } from "./effects.fixture";
import type { StoneEffects, WeaponsModule } from "./hooks";

// Without this a fixed draw would reach into the next test.
afterEach(() => {
  vi.restoreAllMocks();
});

describe("who is asked, and in which order:", () => {
  // Each moment, and who has a say in it one after the other.
  const ORDER: Record<string, [moment: (s: Stage) => unknown, order: string]> = {
    "a shot leaves": [(s) => s.shoot(), "stones items"],
    "a shot meets a wall": [(s) => s.items.onShotWall(s.shot, s.room, s.game), "items stones"],
    "an enemy is hit": [(s) => s.items.onHitEnemy(s.player, s.foe, 1, s.shot, s.room, s.game), "items stones"],
    "an enemy falls": [(s) => s.kill(), "weapons items stones items"],
    "a hit comes": [(s) => s.items.beforeHurt(s.player, 1, {}, s.room, s.game), "weapons items stones weapons items"],
    "a hit landed": [(s) => s.items.afterHurt(s.player, 1, {}, s.room, s.game), "items weapons items stones items"],
    "a room is entered": [(s) => s.enter(), "stones weapons items"],
    "a room is cleared": [(s) => s.clear(), "weapons items"],
    "an item is taken": [(s) => s.items.onPickup(s.player, s.G.ITEMS[0], s.game, false), "stones weapons items"],
    "the player steps": [(s) => s.step(), "weapons items stones items"],
    "the room steps": [(s) => s.later(), "weapons items stones items"],
  };

  test.each(Object.entries(ORDER))("%s", (_, [moment, order]) => {
    // The enemy and the shot are made before the listeners are in place, so making them leaves no
    // trace in the list.
    const s = new Stage().enemy().shoot();
    const { StoneFX, Weapons } = s.G;
    const asked: string[] = [];
    // Any property is a function that notes the name and returns undefined. Repeats in a row count
    // once, so a name comes up again only if another was asked in between.
    const listener = (name: string) =>
      new Proxy({}, { get: () => () => void (asked.at(-1) !== name && asked.push(name)) });
    s.G.StoneFX = listener("stones") as StoneEffects; // answers nothing to every question
    // Undefined is not false, so `beforeHurt` runs through to its end, and the weapons show up a
    // second time for `shieldHurt`.
    s.G.Weapons = listener("weapons") as WeaponsModule;
    // Other items are noticed by the flags they read. Each flag reads as not held, so an effect
    // that reads none would not show.
    s.player.flags = new Proxy<Flags>({}, { get: () => void (asked.at(-1) !== "items" && asked.push("items")) });
    moment(s);
    // Put back before the check, so that a wrong order doesn't leave listeners in `G`.
    Object.assign(s.G, { StoneFX, Weapons });
    expect(asked.join(" ")).toBe(order);
  });
});

test("tablets of an element strengthen its shots, and shield against it", () => {
  const s = new Stage().enemy();
  s.player.flags = { alt_fire: true, boost_fire: true, res_fire: true };
  const dealt = (elem: "fire" | "ice") =>
    s.items.onHitEnemy(s.player, s.foe, 10, s.shoot({ elem }).shot, s.room, s.game);
  // The same flags lift fire from 10 to 14.95 and leave ice at 10.
  expect([dealt("fire"), dealt("ice")]).toEqual([expect.closeTo(14.95), 10]);

  const left = (amount: number, source: DamageSource) => s.items.beforeHurt(s.player, amount, source, s.room, s.game);
  // With a draw of 0.4 a fire hit of 2 drops to 1, and one of 1 is turned away. With 0.6 the hit
  // of 1 lands whole.
  const draw = vi.spyOn(Math, "random").mockReturnValue(0.4);
  expect([left(2, { elem: "fire" }), left(1, { def: { elem: "fire" } }), left(2, { elem: "ice" })]).toEqual([
    1,
    false,
    2,
  ]);
  draw.mockReturnValue(0.6);
  expect(left(1, { elem: "fire" })).toBe(1);
});

test("effects drop only so much in a room and on a floor", () => {
  const s = new Stage();
  const drop = (type: "coin" | "key", times: number) =>
    Array.from({ length: times }, () => s.items.itemPickup(s.room, s.game, type, 500, 300)).filter(Boolean).length;
  expect([drop("key", 9), drop("coin", 9)]).toEqual([6, 3]);
  Object.assign(s.room, { _il: 0, _ic: 0 }); // as in a new room
  expect([drop("key", 9), drop("coin", 9)]).toEqual([6, 3]);
  Object.assign(s.room, { _il: 0, _ic: 0 });
  // Two rooms gave 12 keys and 6 coins, so here the floor's limit ends it at 2 keys, before the
  // room's 6.
  expect([drop("key", 9), drop("coin", 9)]).toEqual([2, 0]);
  s.game.floorIndex++;
  // The room's counters were not reset: 2 of its 6 are used, which leaves 4 on the new floor.
  expect(drop("key", 9)).toBe(4);
});

test("items that work once do so when they are first taken", () => {
  const s = new Stage().as({ active: new Stage().G.itemById("muneco"), keys: 0 });
  const take = (id: string, silent = false) => s.player.addItem(s.G.itemById(id)!, s.game, silent);
  // Taken silently, the item must not work again.
  take("eter", true);
  expect(s.player.charge).toBe(0);
  take("eter");
  expect(s.player.charge).toBe(3);

  const shop = (s.game.rooms.shop = Object.assign(new s.G.Room(s.room.node, s.game), { type: "shop" }));
  shop.pickups = [new s.G.Pickup("heart", 0, 0, 3), new s.G.Pickup("key", 0, 0, 0)];
  take("cupon");
  expect(shop.pickups.map(({ price }) => price)).toEqual([2, 0]);

  vi.spyOn(Math, "random").mockReturnValue(0);
  take("varov_arorovez");
  expect(s.player.bonus.dmg).toBe(1.5);

  const friend = Object.assign(new s.G.Player(s.player.char), { dead: true, downed: true, hp: 0, name: "Ada" });
  s.game.players.push(friend);
  take("cenizas");
  expect(friend).toMatchObject({ dead: false, downed: false, hp: 4, invuln: 90 });
  expect(s.game.banner?.title).toBe("¡Ada revive!");
});
