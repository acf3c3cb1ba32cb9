/*
 * Pins the money formulas to fixed numbers, by depth and by luck. The prices are set up once on
 * the shared G, before the tests read them from there.
 */
import { expect, test } from "vitest";
import { G } from "../namespace";
import { setupPrices } from "./economy";

setupPrices();

// Depths 29 and 30 sit on either side of a step: the wallet cap goes from 150 to 250.
test.each([
  [0, 1, 99, [3, 6], 0.5, 14, 6, [3, 5, 7, 10]],
  [1, 1.035, 99, [3, 6], 0.506, 15, 7, [4, 5, 7, 10]],
  [10, 1.35, 150, [5, 10], 0.56, 19, 11, [5, 6, 9, 13]],
  [29, 2.015, 150, [8, 16], 0.674, 29, 21, [7, 9, 13, 19]],
  [30, 2.09, 250, [9, 18], 0.68, 29, 21, [7, 10, 14, 20]],
  [128, 6, 250, [28, 56], 1.268, 78, 70, [18, 27, 38, 55]],
])("money at depth %i", (depth, priceK, wallet, bossCoins, clearCoins, itemLoot, itemCoins, rerolls) => {
  const { ECON } = G;
  expect(ECON.priceK(depth)).toBeCloseTo(priceK, 10);
  // The cap takes a game, not a depth, so a stub with only scaleFloor stands in.
  expect(G.walletCap({ scaleFloor: () => depth })).toBe(wallet);
  expect([ECON.bossCoins(depth), ECON.bossCoins(depth, true)]).toEqual(bossCoins);
  expect(ECON.clearCoins(depth)).toBeCloseTo(clearCoins, 10);
  expect([ECON.itemLootFloor(depth), ECON.itemCoinFloor(depth)]).toEqual([itemLoot, itemCoins]);
  expect([0, 1, 2, 3].map((bought) => ECON.rerollCost(bought, depth))).toEqual(rerolls);
});

test("luck counts within bounds; without a game the first floor counts", () => {
  // Equal results for -10 and -5, and for 8 and 20, show that luck beyond either end changes
  // nothing.
  expect([-10, -5, 8, 20].map((luck) => G.ECON.killP(luck).toFixed(3))).toEqual(["0.035", "0.035", "0.100", "0.100"]);
  expect([G.walletCap(null), G.priceK()]).toEqual([99, 1]);
});
