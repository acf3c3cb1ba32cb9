/*
 * Checks the strength of bosses step by step: hardening by floor, the curve, fitting to the party,
 * tuning, affixes, and lastly the damage that a player takes. Most tests build a fight from the
 * fixture and call one BossKit method directly; the affix roll goes through onSpawn, where the
 * order of the steps matters. Methods replaced on the kit are put back at the end of their test.
 */
import { describe, expect, test } from "vitest";
import type { DamageSource } from "../../damage-source";
import { bossFight } from "../boss.fixture";

describe("how strong a boss is", () => {
  test.each([
    ["the first floor", "classic", 0, 1.3, 1],
    ["the sixth", "classic", 5, 2, 1.5],
    ["another mode", "liga", 0, 2, 1.5],
  ] as const)("grows until %s", (_, mode, floor, life, hits) => {
    // Classic mode goes from 1.3 at index 0 to the full 2 at index 5; other modes have the full
    // factors from the start.
    const { G, game, boss } = bossFight();
    const { maxHp } = boss;
    game.runMode = mode;
    G.BossKit.harden(boss, game, floor);
    expect([boss.maxHp, boss.hardMul]).toEqual([Math.round(life * maxHp), hits]);
  });

  test("its curve is linear between the points and level beyond them", () => {
    const { BossKit } = bossFight().G;
    const factors = [0, 4, 40].map((floor) => BossKit.curve("normal", floor));
    expect(factors).toEqual([1.1, expect.closeTo(1.4333), 18]);
    expect(BossKit.curve("nobody", 3)).toBe(1);
  });

  test("the party's numbers matter outside a narrow band", () => {
    const { G, game, boss } = bossFight();
    const adaptTo = (power: number) => {
      G.BossKit.powerOf = () => power;
      // A new boss for each power, since adapt multiplies what it finds; 1000 life makes the
      // factor easy to read.
      const fresh = Object.assign(new G.Boss(boss.key, 0, 0, game, 1), { maxHp: 1000, dmg: 1 });
      G.BossKit.adapt(fresh, game, 0);
      return [fresh.maxHp, fresh.dmg, fresh.vis.ad];
    };
    const { powerOf } = G.BossKit;
    // With no measured record, 1.1 lies inside the band. 2.2 counts as 2.08, so life grows by 1 +
    // 0.9 * 1.08 = 1.972, and being above 2 it adds one damage. 0.5 counts as 0.62, giving 1 - 0.8
    // * 0.38 = 0.696.
    expect([1.1, 2.2, 0.5].map(adaptTo)).toEqual([
      [1000, 1, undefined],
      [1972, 2, 1.97],
      [696, 1, 0.7],
    ]);
    G.BossKit.powerOf = powerOf;
  });

  test("tuning and balance happen once", () => {
    const { G, game, boss } = bossFight("kadenisk");
    const settle = () => {
      G.BossKit.tune(boss);
      G.BossKit.balance(boss, 0, game);
      return [boss.maxHp, boss.dmg, boss.speed, boss.hardCd];
    };
    expect(settle()).toEqual(settle());
  });
});

describe("affixes", () => {
  test("one that the party's strength earned counts as the first of the roll", () => {
    const { G, game, meet } = bossFight();
    const { plan } = G.RunEval;
    // Full confidence and level 9 make adapt give an affix, while the factors of 1 leave life and
    // speed alone.
    G.RunEval.plan = (...words) => ({ ...plan.apply(G.RunEval, words), conf: 1, lv: 9, kMeas: 1, aggr: 1 });
    for (let seed = 1; seed < 30; seed++) {
      const boss = meet(500);
      const { speed } = boss;
      game.rng = new G.RNG(seed);
      G.BossKit.onSpawn(boss, game, 25, game.rng); // where ordinary bosses have one
      const quick = boss.aff![0] === "veloz" ? 1.25 : 1;
      // adapt has already given one affix and the floor asks for one, so the roll adds none. Speed
      // is 1.05 from hardening, times 1.25 for "veloz".
      expect([boss.aff?.length, boss.speed / speed]).toEqual([1, expect.closeTo(1.05 * quick)]);
      expect([boss.phase === 2, Boolean(boss.aShield)]).toEqual([
        boss.aff![0] === "furioso",
        boss.aff![0] === "blindado",
      ]);
    }
    G.RunEval.plan = plan;
  });

  test("a furious mega boss begins in its mega form", () => {
    const { G, boss } = bossFight("mega_0310");
    // Puts it in the form that onSpawn gives before affixes are rolled.
    boss.dex = boss.def.evolveFrom!;
    G.BossKit.giveAffix(boss, "furioso", new G.RNG(1));
    expect([boss.phase, boss.dex, boss.evolved, boss.queue.length]).toEqual([2, "0310m", true, boss.def.phase2.length]);
  });
});

function bulletOnFirstFloor(): DamageSource {
  const { G, game, room, boss } = bossFight();
  G.BossKit.harden(boss, game, 0);
  return boss.fire(1, 0, room, game);
}

// The boss's factor is 2: a touch of 4 would be 8 but stops at half of 6, and a warning of 2
// becomes 4, below half of 12.
test.each<[string, number, number, (boss: object) => DamageSource, number]>([
  ["a bullet, on the first floor too", 2, 6, bulletOnFirstFloor, 3],
  ["a touch, at most half of one's life", 4, 6, (boss) => boss as DamageSource, 3],
  ["a warning that landed", 2, 12, (boss) => ({ kind: "tell", b: boss as never, boss: null }), 4],
  ["anybody else", 2, 6, () => ({ kind: "shot" }), 2],
])("on a player, %s takes what is due", (_, amount, life, sourceOf, taken) => {
  const { G, player, boss } = bossFight("dardoble", { hardMul: 2 });
  player.maxHp = life;
  expect(G.BossKit.bossHit(player, amount, sourceOf(boss))).toBe(taken);
});
