/*
 * Checks that trophies are saved and announced once, merged and matched to fallen bosses, and how
 * the ending words a run's time.
 */
import { expect, test } from "vitest";
import { page } from "../../../core/page";
import { bossFight } from "../boss.fixture";
import { finaleLine } from "./finale-draw";

test("a trophy is earned once, and announced once", () => {
  const { G, game } = bossFight();
  // Collects the delayed calls in place of the real timer, so the banner can be run by hand.
  const timers: (() => void)[] = [];
  page.after = (_, run) => timers.push(run);
  G.Settings.trophies = { z1: 5 };
  // "z1" is held already and null is skipped; "strange" is saved but has no entry in `TROPHIES`,
  // so only "aco" sets a timer.
  for (const id of ["aco", "aco", "z1", "strange", null]) G.BossKit.recordTrophy(id, game);
  expect([Object.keys(G.Settings.trophies), timers.length]).toEqual([["z1", "aco", "strange"], 1]);
  timers[0]();
  expect(game.banner?.title).toBe("¡Trofeo de hito!");
  expect(G.BossKit.mergeTrophies({ a: 1 }, { a: 2, b: 3 })).toEqual({ a: 1, b: 3 });
});

// Number 0150 comes twice: the armour flag decides before the number is looked up.
test.each([
  ["0373m", false, 50],
  ["0381m", false, 80],
  ["0150m", false, 100],
  ["0150a", true, 30],
  ["0006m", false, undefined],
])("whoever fells %s earns the trophy of its floor", (dex, armored, floor) => {
  const { BossKit, Sprites } = bossFight().G;
  const id = BossKit.trophyFor(dex, armored);
  expect(BossKit.TROPHIES.find((trophy) => trophy.id === id)?.floor).toBe(floor);
  expect(BossKit.TROPHIES.every((trophy) => trophy.dex in Sprites.manifest)).toBe(true);
});

test.each([
  [1, 725, "Planta 30 · 12 min 05 s · banner MEGA abierto"],
  [2, 3725, "Capítulo 4 · 1 h 2 min 05 s · banner MEGA abierto"],
])("the ending tells how long it took", (struct, seconds, line) => {
  expect(finaleLine(struct, 60 * seconds)).toBe(line);
});
