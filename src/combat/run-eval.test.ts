/*
 * Feeds the run's strength measure with played combat, with nothing and with restored sums, in a
 * new scene reset before each test so that no averages carry over.
 */
import { beforeEach, expect, test } from "vitest";
import type { Boss } from "./boss/boss";
import { fight } from "./fight.fixture";

let scene: ReturnType<typeof fight>;
beforeEach(() => {
  scene = fight();
  scene.G.RunEval.reset(scene.game);
});

/** So many steps of combat, with some damage in each. */
function combat(steps: number, damage: number[]): void {
  const { G, game, room, foe } = scene;
  const foes = damage.map(() => foe("turret"));
  for (let i = 0; i < steps; i++) {
    game.frame++;
    G.RunEval.tick(game, room);
    foes.forEach((enemy, k) => {
      G.RunEval.dealt(game, damage[k], enemy);
    });
  }
  room.enemies = [];
  // An episode closes once its idle count passes 45, so 46 empty steps are the fewest that do it.
  for (let i = 0; i < 46; i++) G.RunEval.tick(game, room);
}

test("a blast counts once, and a skirmish not at all", () => {
  const { G, game } = scene;
  combat(80, [10]);
  expect(G.RunEval.save(game)?.n).toBe(0);
  combat(120, [10, 10, 4]);
  // Of the 24 dealt each frame only one target's 10 count: 120 × 10 = 1200, in 120 / 60 = 2
  // seconds.
  expect(G.RunEval.save(game)).toMatchObject({ n: 1, D: 1200, T: 2 });
});

test("nothing measured is nothing known", () => {
  const { G, game } = scene;
  expect(G.RunEval.read(game)).toMatchObject({ eff: 0, conf: 0, hpm: 1.5 });
  expect(G.RunEval.plan(game, { def: {} } as Boss, 3)).toMatchObject({ kMeas: 1, lv: null, aggr: 1 });
  expect(G.RunEval.enemyK(game, 20)).toBe(1);
});

test("strength doubles by two and a half levels, and survives a save", () => {
  const { G, game } = scene;
  const levelAt = (strength: number) => {
    // `read` multiplies D / T by 1.4, which this undoes, so `plan` sees the strength asked for:
    // 0.5 gives 5 - 2.5 = 2.5, rounded to 3.
    const wanted = (strength * G.RunEval.expected(game, 0)) / 1.4;
    G.RunEval.restore(game, { D: 90 * wanted, T: 90, TH: 90 * G.RunEval.read(game).theo, H: 3, n: 5 });
    return G.RunEval.plan(game, { def: {} } as Boss, 0).lv;
  };
  expect([0.5, 1, 2, 4].map(levelAt)).toEqual([3, 5, 8, 10]);
});
