/*
 * Plays the same seeded run three times, each time comparing the live item with a copy taken
 * before any change. The first run has a patch on trial, the second is a shared run and the third
 * belongs to a player without staff rights. The patch stays stored throughout, so the later runs
 * show that the record is restored from its copy.
 */
import { expect, test } from "vitest";
import { startRun } from "../../game/run/run.fixture";
import type { Coop } from "../../net/coop/coop";

test("who tries an item out meets it in their own runs, and earns nothing", () => {
  const { G, game, records } = startRun();
  const item = G.ITEMS.find(({ fxRows, pools }) => fxRows && pools.length)!;
  const before = structuredClone(item);
  const play = () => {
    game.startRun(G.CHARACTERS[0], { seed: 2 });
    const found = [item.name, game.testsItems, game.canSaveRun()];
    game.unlock("boss2", "");
    game.endRun(true);
    return [...found, records.length, Boolean(game.save.unlocks.boss2)];
  };

  let isStaff = true;
  G.Account.hasPanel = () => isStaff;
  G.ItemEditor.tryOut(item, { name: "Otro", stats: { dmg: 3 } });
  // The second patch replaces the first and is not added to it: `dmg` 3 is gone again and only the
  // name differs.
  G.ItemEditor.tryOut(item, { name: "Nuevo" });
  expect([item.name, item.stats]).toEqual(["Nuevo", before.stats]);
  expect(play()).toEqual(["Nuevo", true, false, 0, false]);

  const { Coop } = G;
  G.Coop = { active: true } as Coop;
  game.startRun(G.CHARACTERS[0], { seed: 2, players: [new G.Player(G.CHARACTERS[0])] });
  // `applyTest` restores the item before it asks whether testing is allowed, so the stored patch
  // leaves no trace here.
  expect([item, game.testsItems]).toEqual([before, false]);
  G.Coop = Coop;

  isStaff = false;
  expect(play()).toEqual([before.name, false, true, 1, true]);
  expect(item).toEqual(before);

  isStaff = true;
  G.ItemEditor.putBack(item);
  // Staff rights are back, yet nothing is left to apply: `putBack` took the patch out of the
  // store.
  expect([G.ItemEditor.applyTest(), item]).toEqual([0, before]);
});
