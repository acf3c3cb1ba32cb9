/*
 * Runs patches against small made-up records and compares the whole outcome, including what has to
 * vanish. The functions come from `G`, so the setup calls stand before the line that takes them.
 * One test feeds in bad values, one empties fields, and the last goes from snapshot to difference
 * and back to the record.
 */
import { expect, test } from "vitest";
import { G } from "../../namespace";
import { setupDex } from "../dex";
import type { ItemDef } from "../item-def";
import { setupItems } from "../items";
import type { ItemPatch } from "./patches";

setupDex();
setupItems(); // whoever comes first finds the tables made
const { applyPatch, diff, snapshot } = G.ItemEdits;

/**
 * Makes a new record at each call, because `applyPatch` changes its argument; the expected values
 * are built with it too.
 */
const charm = (fields: Partial<ItemDef> = {}): ItemDef => ({
  id: "t", name: "A", desc: "B", pools: [], icon: { shape: "charm", color: "#cccccc" },
  ...fields,
});

test("a patch changes only what it may, within the bounds", () => {
  // `retired`, `fxRows` and `_cat` are there to disappear: by the valid pool, by the changed maps,
  // and by the patch as such.
  const item = charm({ retired: true, stats: { luck: 2 }, fxRows: [["a", "b"]], _cat: "stats" });
  // `tier` 2.5 rounds to 3, `charge` 0 rises to its minimum 1, and `keys` "x" is no number and is
  // skipped. `homing` 0.4 is not 0, so it stays as an entry rounded to 0.
  const patch = {
    name: "  ", tier: 2.5, w: -1, charge: 0, keys: "x", coins: "7", heal: 1.5, pools: ["boss", "zzz", "boss"],
    stats: { dmg: 20, luck: 0, constructor: 1 }, mods: { homing: 0.4, pierce: 20 }, sprite: "Bad", color: "#abc",
  } as unknown as ItemPatch; // a device's store may hold anything
  expect(applyPatch(item, patch)).toBe(item);
  expect(item).toEqual({
    ...charm({ pools: ["boss", "boss"], stats: { dmg: 8 }, mods: { homing: 0, pierce: 12 } }),
    tier: 3, w: 0, charge: 1, coins: 7, heal: 1.5,
  });
});

test("texts, pictures and maps can be emptied", () => {
  const item = charm({ icon: { shape: "disc", color: "#112233", sprite: "zinc" }, stats: { dmg: 1 }, mods: { burn: 1 } });
  applyPatch(item, { desc: "", sprite: "", color: "#ABCDEF", stats: { dmg: null }, mods: { burn: 0 }, name: "x".repeat(50) });
  expect(item).toEqual({ ...charm({ name: "x".repeat(40), desc: "" }), icon: { shape: "disc", color: "#ABCDEF" } });
});

test("the difference of two versions turns one into the other", () => {
  const item = charm({ pools: ["shop", "boss"], stats: { dmg: 1, luck: 1, speed: 1 }, mods: { burn: 1, slow: 2 } });
  const before = snapshot(item);
  expect(diff(before, { ...before, pools: ["boss", "shop"] })).toEqual({});
  // `range` 0 was not there before, so it is no change; `speed` is missing now and becomes null.
  const after = { ...before, coins: 3, pools: ["shop"], stats: { dmg: 2, luck: 0, range: 0 }, mods: { burn: 0, slow: 2 } };
  const patch = diff(before, after);
  expect(patch).toEqual({ coins: 3, pools: ["shop"], stats: { dmg: 2, luck: 0, speed: null }, mods: { burn: null } });
  expect(applyPatch(item, patch)).toMatchObject({ coins: 3, pools: ["shop"], stats: { dmg: 2 }, mods: { slow: 2 } });
});
