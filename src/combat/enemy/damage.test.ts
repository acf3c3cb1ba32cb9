/*
 * Checks how enemies take damage, carry burns, pass lightning on, die and drop things. Each test
 * starts from a fresh scene with one grass enemy of 100 health, and shots are handed straight to
 * takeDamage or applyShotMods instead of flying. Exact health values pin down the factors, while
 * the drop rates are measured over many kills with a seeded generator.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { ElementKey } from "../../data/creature";
import type { ShotMods } from "../../data/item-def";
import { fight } from "../fight.fixture";
import type { Enemy } from "./enemy";

let scene: ReturnType<typeof fight>;
let enemy: Enemy;
beforeEach(() => {
  scene = fight();
  enemy = scene.foe("chase", { elem: "grass", hp: 100, maxHp: 100, x: 250, y: 120 });
});

/**
 * Leaves out ownerP, so a test that needs a credited player sets it afterwards.
 */
function shotOf(elem: ElementKey, dmg: number, mods: Partial<ShotMods> = {}) {
  return new scene.G.Shot(enemy.x - 20, enemy.y, 5, 0, { owner: "player", dmg, elem, mods });
}

test("a strong element hurts more and pushes", () => {
  const { room, game } = scene;
  expect(enemy.takeDamage(10, shotOf("fire", 10), room, game)).toBe(true);
  // Fire on grass hurts one and a half times: 10 becomes 15.
  expect(enemy.hp).toBe(85);
  expect(enemy.knockX).toBeCloseTo(1.3, 9);
});

test("damage that is no number, shots without an owner, the dead and the newly come are harmless", () => {
  const { room, game, player } = scene;
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  // The call still answers true although no health is lost, and two such calls warn just once.
  expect(enemy.takeDamage(Number.NaN, null, room, game)).toBe(true);
  enemy.takeDamage(Number.NaN, null, room, game);
  expect(enemy.hp).toBe(100);
  expect(warn).toHaveBeenCalledTimes(1);
  // Health that is no number counts as the full 100 again before the 1 comes off.
  enemy.hp = Number.NaN;
  enemy.takeDamage(1, null, room, game);
  expect(enemy.hp).toBe(99);
  warn.mockRestore();

  // While spawnT runs the hit is refused with false.
  enemy.spawnT = 5;
  expect(enemy.takeDamage(10, null, room, game)).toBe(false);
  enemy.spawnT = 0;
  enemy.takeDamage(500, shotOf("fire", 500), room, game);
  expect(enemy.takeDamage(500, null, room, game)).toBe(false);
  // The 500 damage has already killed it; dying again must not count a second kill.
  enemy.die(room, game);
  expect(player.stats.kills).toBe(1);
});

test("fire ticks every twenty steps, and slowness wears off", () => {
  const { room, game } = scene;
  // 120 steps hold six ticks of 10 × 0.1 = 1, so 94 is left. The slowness loses one step an update
  // and ends at 0.
  Object.assign(enemy, { cd: 9999, dotTick: 0, burnT: 120, burnDmg: 10, burnK: 0.1, slowT: 120 });
  for (let i = 0; i < 120; i++) enemy.update(room, game);
  expect([enemy.hp, enemy.slowT]).toEqual([94, 0]);
});

test("a weaker burn lengthens the running one, a stronger one replaces it, and a cold one counts for nothing", () => {
  const { room, game } = scene;
  const burn = (dmg: number) => {
    // The burn mod needs no draw, so the results are certain.
    enemy.applyShotMods(shotOf("normal", dmg, { burn: 1 }), room, game);
    return [enemy.burnT, enemy.burnDmg];
  };
  expect(burn(10)).toEqual([120, 10]);
  // Shortened so that the next shot can lengthen it: at a full 120 nothing would grow, and the
  // strength would stay whatever the shot.
  enemy.burnT = 50;
  expect(burn(3)).toEqual([120, 10]);
  enemy.burnT = 50;
  expect(burn(20)).toEqual([120, 20]);
  // With no burn running there is nothing to compare with, so even the weak shot sets its own
  // strength.
  enemy.burnT = 0;
  expect(burn(3)).toEqual([120, 3]);
});

test("a chain leaps to the first others near by, once, and credits the player", () => {
  const { room, game, player, foe } = scene;
  // Three stand within the reach of 180, the fourth does not. One chain mod strikes two, each for
  // 10 × 0.6 = 6, so the third keeps its 50.
  const near = [40, 80, 120, 400].map((off) => foe("chase", { x: enemy.x + off, y: enemy.y, hp: 50, elem: "normal" }));
  const shot = shotOf("normal", 10, { chain: 1 });
  shot.ownerP = player;
  enemy.applyShotMods(shot, room, game);
  expect(near.map((other) => other.hp)).toEqual([44, 44, 50, 50]);
  expect(near[0].lastHit).toBe(player);
});

test("only the last enemy of a room stops time and shakes it", () => {
  const { room, game, foe } = scene;
  const freeze = vi.spyOn(game, "freeze");
  const other = foe("chase");
  game.shake = 0;
  // The other foe is still alive, so this death must neither freeze nor shake.
  enemy.die(room, game);
  expect([freeze.mock.calls.length, game.shake]).toEqual([0, 0]);
  other.die(room, game);
  expect([freeze.mock.calls, game.shake]).toEqual([[[4]], 4]);
});

test("kills drop something six times in a hundred", () => {
  const { G, room, game, foe } = scene;
  game.player!.base.luck = 0;
  // A fixed seed makes the counts the same on each run, and luck is zeroed above to measure the
  // plain rates.
  game.rng = new G.RNG(7);
  for (let i = 0; i < 4000; i++) foe("wander").die(room, game);
  const dropped = (type: string) => room.pickups.filter((pickup) => pickup.type === type).length / 4000;
  // A precision of 1.9 allows about 0.006 either way. Coins and half hearts together make the six
  // in a hundred; keys are checked on their own.
  expect(dropped("coin")).toBeCloseTo(0.045, 1.9);
  expect(dropped("halfheart")).toBeCloseTo(0.015, 1.9);
  expect(dropped("key")).toBeCloseTo(0.014, 1.9);
});

test("one hit shows white for five steps; a hail of them leaves the creature in sight most of the time", () => {
  const whiteSteps = (isHit: (step: number) => boolean): number => {
    let white = 0;
    for (let step = 0; step < 60; step++) {
      // Sixty hits of 0.1 take 6 health at most, so the enemy survives the hail.
      if (isHit(step)) enemy.takeDamage(0.1, null, scene.room, scene.game);
      // Read after the hit and before the tick, so the step of the blow itself counts among the
      // five.
      if (enemy.white) white++;
      enemy.tick();
    }
    return white;
  };
  expect(whiteSteps((step) => step === 0)).toBe(5);
  // Being hit on each step must not keep it white: less than half of the 60 steps may be.
  expect(whiteSteps(() => true)).toBeLessThan(30);
});
