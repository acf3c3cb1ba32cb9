/*
 * Runs player.hurt and player.heal against a real fight scene and checks what is left of hearts,
 * flags and counters. Each test gets a new scene with 12 of 12 half hearts, so debts, heal rations
 * and deaths do not leak into the next one. Within a test they do carry over, and the order of the
 * hits is part of what is checked.
 */
import { beforeEach, expect, test } from "vitest";
import type { ElementKey } from "../../data/creature";
import type { DamageSource } from "../damage-source";
import { fight } from "../fight.fixture";

let scene: ReturnType<typeof fight>;
beforeEach(() => {
  scene = fight();
  const { player } = scene;
  player.maxHp = player.hp = 12;
});

/**
 * Clears the safety left by the hit before, which would otherwise turn this one away. A test about
 * invuln itself has to call player.hurt directly.
 */
function hurt(amount: number, source: DamageSource | null = {}): boolean {
  const { player, room, game } = scene;
  player.invuln = 0;
  return player.hurt(amount, room, game, source);
}

test("soul hearts go first, and the hit counts all the same", () => {
  const { player } = scene;
  player.soul = 3;
  expect(hurt(2)).toBe(true);
  // Soul takes all of the first hit, 3 to 1. The second finds 1 soul left and takes the other half
  // heart from hp, 12 to 11.
  expect([player.soul, player.hp, player.invuln, player.stats.softHits]).toEqual([1, 12, 70, 1]);
  expect(hurt(2, { kind: "hazard", type: "scrap" })).toBe(true);
  expect([player.soul, player.hp]).toEqual([0, 11]);
  // An empty source is logged as "?"; for the other, type goes before kind.
  expect(player.stats.hits).toEqual(["?", "scrap"]);
});

// The fraction of each hit is owed to the next. With a factor of 1.5, hits of 1 would add up as
// 1.5, 2 and 1.5 and cost 1, 2 and 1.
test.each<[name: string, elem: ElementKey, source: ElementKey, lost: number[]]>([
  ["weak", "grass", "fire", [1, 2, 1]],
  ["resisting", "water", "fire", [0, 1, 1]],
  ["neutral", "normal", "fire", [1, 1, 1]],
])("fractions of a %s creature's hits add up", (_name, elem, source, lost) => {
  const { player } = scene;
  player.elem = elem;
  const each = lost.map(() => {
    const before = player.hp;
    hurt(1, { elem: source });
    return before - player.hp;
  });
  expect(each).toEqual(lost);
});

test("no harm comes to the safe, the dead and whoever holds an item up, nor from what is no number", () => {
  const { player, room, game } = scene;
  player.invuln = 5;
  expect(player.hurt(1, room, game, null)).toBe(false);
  player.holdT = 5;
  expect(hurt(1)).toBe(false);
  player.holdT = 0;
  expect(hurt(Number.NaN)).toBe(false);
  player.dead = true;
  expect(hurt(1)).toBe(false);
  expect(player.hp).toBe(12);
});

test("heavy floors hit for a whole heart, except for what one chose", () => {
  const { player, game } = scene;
  // The floor lifts a hit of 1 to 2, so 12 falls to 10; the two chosen hits stay at 1 each and end
  // at 8.
  game.floorDef!.heavy = true;
  hurt(1);
  expect(player.hp).toBe(10);
  hurt(1, { self: true });
  hurt(1, { explosion: true, owner: player });
  expect(player.hp).toBe(8);
});

test("the last breath is drawn once", () => {
  const { player } = scene;
  player.flags.focus = true;
  // The flag is used up by the first lethal hit, which leaves 1; the second one kills, and hp is
  // set to 0 rather than below.
  hurt(50);
  expect([player.hp, player.dead, player.flags.focus]).toEqual([1, false, false]);
  hurt(50);
  expect([player.hp, player.dead]).toEqual([0, true]);
});

test("small heals are rationed, pickups are not", () => {
  const { player, game } = scene;
  // The high maximum makes sure that the ration stops the heals, not full health. Of 20 only 7 get
  // through and of the next 5 none; the uncapped 5 ignores the ration, and after 600 frames a new
  // one begins.
  player.maxHp = 24;
  player.hp = 1;
  player.heal(20);
  player.heal(5);
  expect(player.hp).toBe(8);
  player.heal(5, true);
  expect(player.hp).toBe(13);
  game.frame += 600;
  player.heal(2);
  expect(player.hp).toBe(15);
});
