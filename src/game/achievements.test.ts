/*
 * Plays events into a started run and reads from the save which achievements they earned, then
 * checks the banner and the silent granting from an account's records. The achievements are
 * compared by their ids, without the prefix that the save's keys carry.
 */
import { expect, test } from "vitest";
import type { Profile } from "../account/profile";
import type { Boss } from "../combat/boss/boss";
import { fallen, startRun } from "./run/run.fixture";

const held = ({ unlocks }: { unlocks: object }): string[] =>
  Object.keys(unlocks)
    .filter((key) => key.startsWith("ach:"))
    .map((key) => key.slice(4));

test("what happens in play earns achievements, each once", () => {
  const { G, game, player } = startRun();
  const { Unlocks } = G;
  const megaBoss = { def: { mega: true, armored: true } } as Boss; // all that is asked
  // The order matters, since the moments share one run and its counters. Two buys earn nothing and
  // the third does. A hit is noted before the first boss, which keeps "sindano" back until bossH0
  // is set to match.
  const moments: [tell: () => void, earned: string[]][] = [
    [() => Unlocks.event(game, "room", "normal"), []],
    [() => Unlocks.event(game, "room", "secret"), ["secreta"]],
    [() => Unlocks.event(game, "room", "angel"), ["celestial"]],
    [() => [1, 2].map(() => Unlocks.event(game, "buy")), []],
    [() => Unlocks.event(game, "buy"), ["tienda"]],
    [() => Unlocks.event(game, "deal"), ["pacto"]],
    [() => Array.from({ length: 10 }, () => Unlocks.event(game, "swap")), ["equipo"]],
    [() => (player.stats.hits = ["shot"]), []],
    [() => Unlocks.event(game, "boss", fallen(G, "plain")), ["jefe1"]],
    [() => Unlocks.event(game, "boss", megaBoss), ["mega", "aco"]],
    [() => (game.devil!.bossH0 = 1), []],
    [() => Unlocks.event(game, "boss", fallen(G, "plain")), ["sindano"]],
    [() => (player.stats.kills = 1000), []],
    [() => Unlocks.event(game, "end"), ["bajas"]],
  ];
  for (const [tell, earned] of moments) {
    const before = held(game.save);
    tell();
    // New keys land at the end of the record, so what follows the earlier ones was earned by this
    // moment.
    expect(held(game.save).slice(before.length)).toEqual(earned);
  }
  game.banner = null;
  // Already held, so granting returns before it can set a banner.
  Unlocks.grant(game, "jefe1");
  expect(game.banner).toBeNull();
});

test("an achievement tells how many items it opens, and an old account gets its own in silence", () => {
  const { G, game } = startRun();
  const { Unlocks } = G;
  Unlocks.grant(game, "jefe1");
  const count = Unlocks.itemsOf("jefe1").length;
  expect(game.banner).toMatchObject({ title: "¡LOGRO! Primer jefe", sub: `${count} objetos nuevos para tus partidas` });

  game.banner = null;
  game.save.unlocks = {};
  G.Account.profile = { stats: { best_floor: 14, wins: 1, coop_runs: 1 } } as Profile; // all that is asked
  Unlocks.seed(game);
  // Floor 14 proves the first boss, floors 3 and 5 and the mega boss, but not floor 20; the win
  // gives "aco" and the shared run "coop".
  expect(held(game.save).sort()).toEqual(["aco", "coop", "jefe1", "mega", "planta3", "planta5"]);
  expect(game.banner).toBeNull();
});
