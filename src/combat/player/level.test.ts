/*
 * Follows experience from a kill to levels and from levels to forms, on a new fight whose player
 * is set back to level 1 with nothing learnt. Most tests go through `onKill`; the ones about forms
 * call `check` or `tryEvolve` directly. The expected numbers follow from the `LEVEL` and `XP`
 * tables, so a change of balance there has to be carried over here.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { CharacterDef } from "../../data/creature";
import { fight } from "../fight.fixture";

let scene: ReturnType<typeof fight>;

beforeEach(() => {
  scene = fight();
  Object.assign(scene.player, { lv: 1, xp: 0 });
});

const MEGA = { phase: 1, def: { mega: true } };

test("a mega boss brings three levels at once", () => {
  const { G, game, player } = scene;
  Object.assign(player, { hp: 2, maxHp: 12 });
  // The kill is worth 25. The first three levels cost 6 + 8 + 10 = 24, which leaves 1. Three
  // levels at once still heal a single half heart.
  G.Level.onKill(game, MEGA, player);
  expect([player.lv, player.xp, player.hp]).toEqual([4, 1, 3]);
});

test("the way to the top is long, and ends there", () => {
  const { G, game, player } = scene;
  let needed = 0;
  for (let lv = 1; lv < G.LEVEL.max; lv++) needed += G.LEVEL.need(lv);
  expect(needed).toBe(3776);
  // Level 59 costs 122, so 121 + 25 would leave 24 over; at the top the rest is thrown away.
  Object.assign(player, { lv: 59, xp: 121 });
  G.Level.onKill(game, MEGA, player);
  expect([player.lv, player.xp]).toEqual([60, 0]);
  expect(G.Level.k(60)).toEqual({ dmg: 1.472, rate: 0.764, speed: 1.118 });
});

test("deeper floors, greater enemies and the league teach more", () => {
  const { G, game } = scene;
  // Floor 10 multiplies by 1 + 0.085 * 10 = 1.85, so a boss gives 12 * 1.85 = 22.2, and the league
  // makes 39.96 of it.
  vi.spyOn(game, "scaleFloor").mockReturnValue(10);
  const xp = () => [{ minion: true }, {}, { phase: 1 }, MEGA].map((victim) => G.Level.xpOf(victim, game));
  expect(xp()).toEqual([0.4625, 1.85, 22.2, 46.25].map((each) => expect.closeTo(each)));
  game.runMode = "liga";
  expect(xp()[2]).toBeCloseTo(39.96);
  // Depth stops counting at 45, so floor 200 teaches no more than that.
  vi.spyOn(game, "scaleFloor").mockReturnValue(200);
  expect(xp()[1]).toBeCloseTo(1.8 * (1 + 0.085 * 45));
});

test("mates on the bench learn in silence, and more from one who shares", () => {
  const { G, game, player } = scene;
  const others = G.CHARACTERS.filter((char) => char !== player.char).slice(0, 2);
  G.Team.setup(
    player,
    others.map(({ id }) => ({ c: id, sh: 0, v: 0 })),
  );
  const learnt = () => {
    for (const member of player.team!) Object.assign(member, { lv: 1, xp: 0 });
    G.Level.onKill(game, { phase: 1 }, player);
    return player.team!.map(({ lv, xp }) => [lv, Number(xp.toFixed(2))]);
  };
  // The first member is the one who is out, and its record is skipped. A boss gives 12, so the
  // bench gets 12 * 0.35 = 4.2. With sharing it gets 8.4, which pays the 6 for level 2 and leaves
  // 2.4.
  expect(learnt()).toEqual([[1, 0], ...[0, 1].map(() => [1, 4.2])]);
  player.flags.repartir = true;
  expect(learnt()).toEqual([[1, 0], ...[0, 1].map(() => [2, 2.4])]);
});

/** The levels at which a creature takes its forms. */
function formsOf(char: CharacterDef): number[] {
  const { G, game } = scene;
  const creature = new G.Player(char);
  const levels: number[] = [];
  for (let lv = 1; lv <= G.LEVEL.max; lv++) {
    const { stage } = creature;
    // `max` keeps a level that an evolution may have raised; the loop must not make the creature
    // younger.
    creature.lv = Math.max(creature.lv, lv);
    G.Level.check(creature, game);
    // Notes the level once for every form gained, so two forms at the same level would show up
    // twice.
    for (let form = stage; form < creature.stage; form++) levels.push(lv);
  }
  return levels;
}

test("creatures evolve when they are old enough, and an early form makes them older", () => {
  const { G, game } = scene;
  const steps = (count: number) =>
    G.CHARACTERS.find((char) => !char.evoTree && !char.evoByStone && char.evo.length === count)!;
  const byStone = G.CHARACTERS.find((char) => char.evoByStone);
  expect([0, 1, 2].map((count) => formsOf(steps(count)))).toEqual([[], [20], [14, 32]]);
  if (byStone) expect(formsOf(byStone)).toEqual([20]);

  const early = (count: number) => {
    const creature = Object.assign(new G.Player(steps(count)), { lv: 5, xp: 3 });
    // The form comes before its age: the level jumps from 5 to 20 or 14, and the 3 experience are
    // wiped.
    creature.tryEvolve(null, game);
    return [creature.lv, creature.xp];
  };
  expect([early(1), early(2)]).toEqual([
    [20, 0],
    [14, 0],
  ]);
});

test("on the mountain nobody grows", () => {
  const { G, game, player } = scene;
  // Levels run in the classic and league modes alone, so here the kill teaches nothing and the
  // evolution does not lift the level.
  game.runMode = "plateado";
  G.Level.onKill(game, MEGA, player);
  player.tryEvolve(null, game);
  expect([player.lv, player.xp]).toEqual([1, 0]);
});
