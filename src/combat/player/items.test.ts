/*
 * Exercises how a player takes and gives back items, with a new fight scene and an emptied item
 * table before each test. The helper `item` builds a definition and enters it in that table, and
 * the mocked `itemById` looks ids up there. The player keeps ids and not definitions, so a test
 * item has to go through `item` before it can count as carried; an id that is not in the table
 * answers null.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { CharacterDef } from "../../data/creature";
import type { ItemDef } from "../../data/item-def";
import { fight } from "../fight.fixture";

let scene: ReturnType<typeof fight>;
const items = new Map<string, ItemDef>();

beforeEach(() => {
  scene = fight();
  items.clear();
  vi.spyOn(scene.G, "itemById").mockImplementation((id) => items.get(id ?? "") ?? null);
});

function item(id: string, data: Partial<ItemDef>): ItemDef {
  const def: ItemDef = { id, name: id, desc: "", pools: [], icon: { shape: "charm", color: "#fff" }, ...data };
  items.set(id, def);
  return def;
}

test("an item takes back what it really gave", () => {
  const { player, game } = scene;
  // One below the ceiling of 24: the first vest can give one of its two half hearts and the second
  // none. Taking them back therefore goes 24, then 23, and not 22 and 20. The coins stay at 10,
  // since removal leaves them alone.
  player.maxHp = 23;
  const vest = item("vest", { stats: { hp: 2, dmg: 1 }, mods: { pierce: 1 }, flag: "hierro", coins: 5 });
  player.addItem(vest, game);
  player.addItem(vest, game);
  expect([player.maxHp, player.bonus.dmg, player.mods.pierce, player.coins]).toEqual([24, 2, 2, 10]);
  player.removeItem(vest, game);
  expect([player.maxHp, player.flags.hierro]).toEqual([24, true]);
  player.removeItem(vest, game);
  expect([player.maxHp, player.bonus.dmg, player.mods.pierce, player.coins]).toEqual([23, 0, 0, 10]);
  expect("hierro" in player.flags).toBe(false);
  expect(player.removeItem(vest, game)).toBe(false);
});

test("a spent one-off stays spent when the item is taken back", () => {
  const { player, game } = scene;
  const charm = item("charm", { flag: "revivir", soul: 2 });
  player.addItem(charm, game);
  // False means spent, unlike a missing key. Removal remembers this under the item's id, so the
  // silent return brings the flag back as false and does not pay the soul again.
  player.flags.revivir = false;
  player.removeItem(charm, game);
  player.addItem(charm, game, true);
  expect([player.flags.revivir, player.soul]).toEqual([false, 2]);
});

test("familiars wait for a place and come out when there is one", () => {
  const { player, game } = scene;
  const told = vi.spyOn(game, "notify").mockImplementation(() => {});
  const four = ["f_spark", "f_song", "f_moon", "f_ember"] as const;
  for (const key of four) player.addItem(item(key, { familiar: key }), game);
  expect([player.familiars.length, player.famWaitingIds()]).toEqual([3, ["f_ember"]]);
  const belt = item("belt", { famCap: 1 });
  player.addItem(belt, game);
  expect(player.familiars.map((familiar) => familiar.key)).toEqual([...four]);
  // The cap falls from 4 to 3 and the newest familiar, f_ember, goes home without a message.
  // Dropping f_spark then frees a place, which gives the third message.
  player.removeItem(belt, game);
  expect(player.famWaitingIds()).toEqual(["f_ember"]);
  player.removeItem(items.get("f_spark")!, game);
  expect(player.familiars.map((familiar) => familiar.key)).toEqual(four.slice(1));
  expect(told.mock.calls.map(([, text]) => text)).toEqual([
    "¡Equipo lleno (3 compañeros)! El nuevo espera en la Mochila",
    "Sale un compañero que esperaba en la Mochila",
    "Sale un compañero que esperaba en la Mochila",
  ]);
});

test("the charge pays for one use, and what a second one needs stays", () => {
  const { player, room, game } = scene;
  const use = vi.spyOn(game, "useActive").mockReturnValue(true);
  player.active = item("horn", { charge: 4 });
  player.charge = 3;
  player.useActive(room, game);
  expect(use).not.toHaveBeenCalled();
  Object.assign(player.flags, { pila: true, nueve_v: true });
  // The horn costs 4. From 8 the remaining 4 would pay for another use and stay; from 7 the
  // remaining 3 would not and are lost. Both results, 5 and 1, lie one above that.
  const left = [8, 7].map((charge) => {
    player.charge = charge;
    player.useActive(room, game);
    return player.charge;
  });
  expect([left, player.chargeCap()]).toEqual([[5, 1], 8]);
});

test("creatures evolve along their path, then only grow stronger", () => {
  const { player, game } = scene;
  player.char = { ...player.char, evo: ["0005", "0006"], evoByStone: undefined, evoTree: undefined } as CharacterDef;
  player.maxHp = player.hp = 6;
  const grown = () => [player.dex, player.stage, player.r, player.maxHp, player.hp, player.bonus.dmg];
  expect(player.tryEvolve("leaf", game)).toBe(false);
  expect(player.tryEvolve(null, game)).toBe(true);
  expect(grown()).toEqual(["0005", 1, 19, 8, 8, 1]);
  expect(player.tryEvolve(null, game)).toBe(true);
  expect(grown()).toEqual(["0006", 2, 25, 10, 10, 2.5]);
  // At the end of the path the call answers false, yet damage still rises from 2.5 to 3.2, while
  // the locked hearts stay at 10.
  player.hpLock = true;
  expect(player.tryEvolve(null, game)).toBe(false);
  expect(grown()).toEqual(["0006", 2, 25, 10, 10, 3.2]);
});
