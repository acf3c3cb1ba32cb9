/*
 * Runs the real setup functions once, then checks the finished tables in `G` against the written
 * rows, the flag and id lists, the translations and a few records worked out by hand. All tests
 * but the pruning one read those shared tables, so a test that adds a record has to take it out
 * again. Most checks filter down to the offenders and compare them with an empty or exact list, so
 * that a failure shows which items are at fault.
 */
import { beforeAll, describe, expect, test } from "vitest";
import { createLookup } from "../i18n/lookup";
import { G } from "../namespace";
import { CREATURES } from "./creatures";
import { setupDex } from "./dex";
import { setupPrices } from "./economy";
import type { ItemDef, PoolKey } from "./item-def";
import { ACTIVE_IDS, ELEMENT_FLAGS, FAMILIAR_KEYS, FLAGS } from "./item-names";
import { setupItemPictures } from "./item-pictures";
import { setupItems } from "./items";
import { BASE_ROWS } from "./items/base";
import { BASE_ACTIVES } from "./items/base-actives";
import { pruneDuplicates } from "./items/duplicates";
import { ELEMENT_WORDS } from "./items/element-words";
import { FAMILY_ROWS } from "./items/families";
import { FAMILY_ACTIVES } from "./items/family-actives";
import { rowFaults } from "./items/item-rules";
import { ITEM_TEXTS } from "./texts-items.en-fr";

const ROWS = [...BASE_ROWS, ...BASE_ACTIVES, ...FAMILY_ROWS, ...FAMILY_ACTIVES];

/**
 * A function because the module body runs before `beforeAll`: the tables are read only when a test
 * asks.
 */
const all = (): ItemDef[] => [...G.ITEMS, ...G.ACTIVES];
/**
 * An unknown id gives null despite the `!`, so a renamed item makes its test fail.
 */
const item = (id: string): ItemDef => G.itemById(id)!;

beforeAll(() => {
  setupDex();
  setupPrices();
  setupItems();
  setupItemPictures();
});

test("every pool and every tier has something to give, and twins of other items are left out", () => {
  // Items taken out by pruning or retirement have empty `pools` and count nowhere here.
  const inPool = (pool: PoolKey) => all().filter(({ pools }) => pools.includes(pool));
  const pools = (["treasure", "boss", "shop", "secret", "devil", "angel"] as const).map(inPool);
  // Tiers are counted within the treasure pool alone; five items is the least that passes.
  const tiers = [1, 2, 3, 4].map((tier) => inPool("treasure").filter((one) => one.tier === tier));
  expect([...pools, ...tiers].filter(({ length }) => length < 5)).toEqual([]);
  expect([item("cascabel").dupOf, item("chistera").dupOf]).toEqual(["restos", "amuleto"]);
});

describe("rows", () => {
  test("none breaks a rule", () => expect(rowFaults(ROWS, all())).toEqual([]));

  test("one that does is told in a line", () => {
    const row = { id: "d_nuevo", name: "Nuevo", desc: "Te protege", cat: "defense", sprite: "hold-item/nothing" } as const;
    // `itemCat` keeps its first answer in `_cat`, and a flag can decide the category before the
    // words do. Both are cleared so that "Te protege", which holds no shot or defense word, comes
    // out as "utility".
    const made = { ...item("d_manto"), ...row, _cat: undefined, flag: undefined };
    expect(rowFaults([row], [made])).toEqual([
      'd_nuevo: there is no picture "hold-item/nothing": give it a line in src/data/items/pictures',
      expect.stringMatching(/^d_nuevo: its description makes it "utility", not "defense"; name one of: golpe, corazón/),
    ]);
  });

  test("everything they say is there in English and French", () => {
    Object.assign(G, { query: { i18ncap: "1" } });
    const texts = all().flatMap(({ name, desc, fxRows = [] }) => [name, desc, ...fxRows.flat()]);
    for (const [code, column] of [["en", 1], ["fr", 2]] as const) {
      // A fresh lookup for each language keeps the misses of English out of the French result.
      const lookup = createLookup();
      lookup.add(Object.fromEntries(ITEM_TEXTS.map((row) => [row[0], row[column]])), code);
      lookup.add(Object.fromEntries(CREATURES.map(({ name }) => [name, name])), code); // names read the same everywhere
      lookup.use(code, false);
      for (const text of texts) lookup.t(text);
      expect([...(lookup.capd?.keys() ?? [])], "not in items/*.en-fr.ts").toEqual([]);
    }
  });
});

test("tables and effects know the same flags, actives and familiars", () => {
  // Each kind is paired with all 18 elements, except that "alt" leaves out "normal" and gives 17
  // flags.
  const elements = ELEMENT_FLAGS.flatMap((kind) =>
    Object.keys(ELEMENT_WORDS).filter((element) => kind !== "alt" || element !== "normal").map((element) => `${kind}_${element}`),
  );
  // Duplicates and missing values go first, so two lists are equal when they hold the same names.
  // A name known to one side only fails either way.
  const sorted = (names: Iterable<string | undefined>): unknown[] => [...new Set(names)].filter(Boolean).sort();
  expect(sorted(all().map(({ flag }) => flag))).toEqual(sorted([...Object.values(FLAGS).flat(), ...elements]));
  expect(sorted([...G.ACTIVES.map(({ id }) => id), "bolsa_suero"])).toEqual(sorted(Object.values(ACTIVE_IDS).flat()));
  expect(sorted(G.ITEMS.map(({ familiar }) => familiar))).toEqual(sorted(FAMILIAR_KEYS.items));
});

test("items that a later step changed", () => {
  expect(item("mt_rayo")).toMatchObject({ pools: [], pools0: ["treasure", "boss"], retired: true });
  expect(item("lupa")).toMatchObject({ pools: [], pools0: ["treasure", "shop"], old: true });
  expect(item("banda_atadura").forTypes).toEqual(["ice", "water"]);
  expect(item("x_armor_fossil")).toMatchObject({ pools: [], retired: true }); // whatever its English name is
  expect(item("x_fire_tablet")).toMatchObject({ pools: ["treasure", "boss", "shop"], tier: 2, forTypes: ["fire"], typeAmp: true, flag: "alt_fire" });
  // Gems aside, tablets and memories both carry "alt" flags and so get the same description, but
  // only the "plate" family is made an amplifier and returned to the pools.
  expect(item("x_fire_memory")).toMatchObject({ pools: [], retired: true, desc: item("x_fire_tablet").desc });
  expect(item("x_hail")).toMatchObject({ pools: [], pools0: ["treasure", "boss"], flag: "mg_granizo", megaDex: "0460", rare: 0.2, lazy: true });
  expect(item("x_hail").fxRows?.at(-1)).toEqual([`Si eres ${G.DEX["0460"][0]}`, "Daño ×1,2"]);
  expect(item("p_trueno").desc).toMatch(/^Evoluciona a Zappet, .+; los disparos/);
});

test("itemById finds the live record, also one that came later", () => {
  const late = { ...item("restos"), id: "late" };
  // The lookup rebuilds its map when the tables' total length differs from the map's size, so this
  // push is noticed, and so is the pop below.
  G.ACTIVES.push(late);
  expect(G.itemById("late")).toBe(late);
  G.ACTIVES.pop();
  // "constructor" would be found on a plain object; null and undefined are looked up as "".
  for (const id of ["late", "constructor", "", null, undefined]) expect(G.itemById(id)).toBeNull();
});

test("pictures", () => {
  expect(all().filter(({ icon }) => !icon.sprite).map(({ id }) => id)).toEqual(["gorra", "chistera"]);
  expect(G.ITEM_SPRITE_NAMES["key-item/journal"]).toBe("Guía de Aventura");
});

test("pruning: twins by name or picture, then the same effect, then the same kind of flag", () => {
  const make = (id: string, fields: Partial<ItemDef>): ItemDef => ({
    id, name: id, desc: "", pools: ["shop"], icon: { shape: "charm", color: "#ffffff" },
    ...fields,
  });
  // "x_twin" matches "gema" by name in any case. "x_two" and "two" share the signature "dmg1",
  // while "three" has "dmg1.5". "fire" and "ice" differ in signature but share the stem "res_*",
  // and `plus` lets "ice" stay. The plates share a stem too, but `typeAmp` exempts them.
  const items = [
    make("x_twin", { name: "Gema" }), make("gema", { name: "gema", flag: "gema" }),
    make("x_two", { stats: { dmg: 1 } }), make("two", { stats: { dmg: 1 } }), make("three", { stats: { dmg: 1.5 } }),
    make("signs", { flag: "magnet", stats: { luck: 1 } }), make("fire", { flag: "res_fire" }), make("ice", { flag: "res_ice", heal: 2, plus: true }),
    make("plate", { flag: "alt_fire", typeAmp: true }), make("plate2", { flag: "alt_ice", typeAmp: true }),
  ];
  expect(pruneDuplicates(items, [])).toBe(3);
  expect(items.filter(({ dupOf }) => dupOf).map(({ id, dupOf, pools }) => [id, dupOf, pools.length])).toEqual([
    ["x_twin", "gema", 0],
    ["x_two", "two", 0],
    ["fire", "ice", 0],
  ]);
});
