/*
 * Checks which boss a floor gets, by calling pickBoss on small made-up floors. Each test starts a
 * seeded run with the three memories of earlier bosses emptied, and picks within a test then build
 * on each other through them.
 */
import { beforeEach, expect, test } from "vitest";
import type { Game } from "../../../game/game";
import type { Namespace } from "../../../namespace";
import { startGame } from "../../../start-game";
import type { FloorDef } from "../../../world/floors/floor";

let G: Namespace;
let game: Game;
beforeEach(() => {
  ({ G, game } = startGame({ seed: 1 }));
  game.startRun(G.CHARACTERS[0], { seed: 1 });
  G.Settings.recentBosses = {};
  game.bossUsed = [];
  game.megaUsed = [];
});

const pick = (floor: Partial<FloorDef>, index = 0, seed = 1): string =>
  G.BossKit.pickBoss(game, { id: "torre-x", bosses: ["dardoble"], ...floor } as FloorDef, index, new G.RNG(seed)); // all that it reads

test("the deep floors' lords wait on their own floors, and come back in turn", () => {
  // pickBoss counts floors from 0, hence the minus one.
  const onFloor = (floorNumber: number) => pick({ abyss: true, mega: true }, floorNumber - 1);
  expect(G.BOSSES[onFloor(30)].armored).toBe(true);
  const lords = [50, 80, 100].map(onFloor);
  expect(lords).toEqual([G.BossKit.HITOS[50], G.BossKit.HITOS[80], G.BossKit.HITOS[100]]);
  // Past 100, the floor divided by 50, modulo 3, chooses the lord: 150 gives 0, 200 gives 1, 250
  // gives 2 and 300 gives 0 again.
  expect([150, 200, 250, 300].map(onFloor)).toEqual([...lords, lords[0]]);
});

test("a run meets every mega boss of a floor's elements before one comes again, and no lord among them", () => {
  const ice = G.MEGA_BOSSES.filter((key) => G.BOSSES[key].elem === "ice");
  const met = ice.map((_, i) => pick({ fixedBoss: "mega", chapter: 2, megaTypes: ["ice"] }, 3, i));
  expect(met.sort()).toEqual(ice.sort());
  const all = G.MEGA_BOSSES.map((_, i) => pick({ fixedBoss: "mega", chapter: 2 }, 3, i));
  expect(all.some((key) => G.BOSSES[key].hito)).toBe(false);
});

test("a device remembers half of a floor's bosses, and the next run meets the others", () => {
  const bosses = ["papiluna", "dardoble", "zarzarey", "avispachin"];
  // Emptying bossUsed but not recentBosses imitates a new run on the same device. Of four bosses
  // two are remembered, so three runs in a row must differ.
  const run = (seed: number) => {
    game.bossUsed = [];
    return pick({ bosses }, 0, seed);
  };
  for (let seed = 0; seed < 40; seed += 3) {
    expect(new Set([run(seed), run(seed + 1), run(seed + 2)]).size).toBe(3);
  }
  expect(G.Settings.recentBosses["torre-x"]).toHaveLength(2);
});
