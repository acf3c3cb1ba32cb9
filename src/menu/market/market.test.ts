/*
 * Checks the rules behind the market's pages on plain values: which gift days are lit, how waiting
 * times read, how wares are ordered and whom a choice ticket offers. The gift, the times and the
 * wares get their input written out in the test. The choice ticket reads the running game, so that
 * test starts one itself and changes its save to see the offer shrink.
 */
import { beforeEach, describe, expect, it } from "vitest";
import type { ShopItem } from "../../backend/market/market";
import { startGame } from "../../start-game";
import { choices } from "./choice-tab";
import { untilText, waitText } from "./clocks";
import { waresOf } from "./day-tabs";
import { litDays } from "./gift";

const MINUTE = 60_000;

beforeEach(() => {
  startGame({ seed: 1 });
});

describe("the daily gift", () => {
  // While `can` is true today's mark stays dark: a `next_streak` of 8 is day 1 of the week, less
  // one gives 0. Once collected, a streak of 7 lights all seven.
  it.each([
    ["the first day of a second week", { can: true, streak: 7, next_streak: 8 }, 0],
    ["the third day", { can: true, streak: 2, next_streak: 3 }, 2],
    ["a week that is complete", { can: false, streak: 7, next_streak: 8 }, 7],
    ["a streak that was broken", { can: true, streak: 0, next_streak: 1 }, 0],
  ])("lights the days that were earned: %s", (_, gift, lit) => {
    expect(litDays({ ...gift, next: 5 })).toBe(lit);
  });

  it("never says that nothing is left to wait", () => {
    expect([0, MINUTE / 2, 61 * MINUTE].map(waitText)).toEqual(["1 m", "1 m", "1 h 1 m"]);
    // The 900 ms beyond 61 minutes count as a whole second, hence the final 01.
    expect([0, 61 * MINUTE + 900].map(untilText)).toEqual(["00:00:00", "01:01:01"]);
  });
});

it("puts today's own wares first, the rarest of them before the others", () => {
  // Only wares given a rarity count as today's own, since `rot` follows from it. The cast allows
  // leaving out the fields this test does not set.
  const ware = (id: string, kind: string, rar?: string) => ({ id, kind, rot: Boolean(rar), data: { rar } }) as ShopItem;
  const items = [
    ware("gold", "frame"),
    ware("fire", "frame"),
    ware("bag", "pack"),
    ware("plain", "frame", "comun"),
    ware("great", "frame", "legendario"),
  ];
  // `great` overtakes `plain` by rarity, while `gold` and `fire` keep the order they came in.
  expect(waresOf("frame", items).map(({ id }) => id)).toEqual(["great", "plain", "gold", "fire"]);
  expect(waresOf("packs", items).map(({ id }) => id)).toEqual(["bag"]);
});

describe("a choice ticket", () => {
  const found = (region: string, search: string) => choices(region, search).map(({ dex }) => dex);

  it("offers whom one lacks, by region, name or number", () => {
    const { game } = startGame({ seed: 1 });
    const [first] = choices("all", "");
    // The number is searched without leading zeros. The `dex` as it is written finds nobody, as
    // the next line expects.
    expect(found("all", String(Number(first.dex)))).toContain(first.dex);
    expect(found("all", first.dex)).toEqual([]);
    expect(found("all", ` ${first.name.toUpperCase()} `)).toContain(first.dex);
    expect(new Set(choices("2", "").map(({ region }) => region))).toEqual(new Set([2]));

    // Counted before the unlock is set, because the save is changed in place and the same search
    // must then give exactly one fewer.
    const before = found("all", "").length;
    game.save.unlocks[first.unlock ?? ""] = true;
    expect(found("all", "")).toHaveLength(before - 1);
    expect(choices("all", "").filter(({ mega }) => mega)).toEqual([]);
  });
});
