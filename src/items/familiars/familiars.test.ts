/*
 * Tests companions in a staged duel: the setting is prepared, a companion joins the player, time
 * passes, and the outcome is compared. One table covers each kind of behaviour with a
 * representative companion. The tests around it check the companion data itself and rules that
 * need more than one step of preparation, such as sharing a path, splitting a shot once or leaving
 * with the room.
 */
import { describe, expect, test, vi } from "vitest";
import type { Familiar, FamiliarKind } from "../../combat/player/familiar";
import { FAMILIAR_KEYS, type FamiliarKey } from "../../data/item-names";
import { Duel } from "../weapons/duel.fixture";

/** At the player's side, with a strength of 3. */
function join(s: Duel, key: FamiliarKey, changes: Partial<Familiar> = {}): Familiar {
  const { x, y } = s.player;
  // The changes come last, so a test can override the owner or the place as well as add fields
  // such as temp.
  const familiar = Object.assign(new s.G.Familiar(key, 3), { owner: s.player, x, y, ...changes });
  s.player.familiars.push(familiar);
  return familiar;
}

const offset = (s: Duel, { x, y }: { x: number; y: number }) => [x - s.player.x, y - s.player.y].map(Math.round);

/** Bees that never tire, nor sting. Answers how many there are in the end, and the hive. */
function feedBees(s: Duel, steps: number): number {
  // The hive is among the familiars, so the 4 expected in the table are the hive and three bees. A
  // thousand steps hold at least four multiples of the 240 frames between bees, enough to show
  // that the limit holds.
  for (let i = 0; i < steps; i++) {
    s.rest();
    for (const bee of s.player.familiars) Object.assign(bee, { life: 600, hits: 0 });
  }
  return s.player.familiars.length;
}

test("all of them exist, and each looks like a creature of its own", () => {
  const { G } = new Duel();
  const keys = [...FAMILIAR_KEYS.items, ...FAMILIAR_KEYS.visitors];
  expect(Object.keys(G.FAMILIARS).sort()).toEqual(keys.sort());
  const forms = Object.values(G.FAMILIARS).map(({ dex }) => dex);
  // Comparing a list with an empty one makes a failure name the forms that have no sprite.
  expect(forms.filter((form) => !G.Sprites.manifest[form])).toEqual([]);
  expect(new Set(forms).size).toBe(forms.length);
});

/** What ten seconds beside each kind, or less, come to. */
// biome-ignore format: one line a kind
const KINDS: Record<FamiliarKind, [key: FamiliarKey, before: (s: Duel) => unknown, seen: (s: Duel, familiar: Familiar) => unknown, expected: unknown]> = {
  shoot: ["f_star", (s) => s.enemy(200), (s) => s.rest(1).room.shots.map(({ fam, elem }) => fam && elem), ["water", "water", "water", "water"]],
  orbit: ["f_moon", (s) => s.bullet(38), (s) => [s.rest(1).room.shots.filter(({ dead }) => !dead).length, Math.round(Math.hypot(...offset(s, s.player.familiars[0])) / 10)], [0, 4]],
  aura: ["f_wisp", (s) => s.enemy(50, { elem: "fire" }), (s) => [s.rest(10).wound, s.player.fx.auraT], [1.875, 2]],
  laser: ["f_bolt", (s) => s.enemy(100).enemy(200), (s) => s.rest(1).wounds.map((wound) => wound >= 4.5), [true, true]],
  turret: ["f_magnet", (s) => s.enemy(300), (s, magnet) => [s.rest(100).wound, ...offset(s, magnet)], [9, 0, 0]],
  charger: ["f_ram", (s) => s.enemy(100).enemy(160), (s) => [s.attack(1).rest(40).wounds[0], s.wounds[1]], [17.5, 12.5]],
  kami: ["f_bomb", (s) => s.enemy(120), (s, bomb) => [s.rest(49).wound, s.rest(60).wound, bomb.x], [0, 20, -999]],
  leech: ["f_leech", (s) => s.enemy(60, { hp: 2 }), (s, leech) => [s.rest(60).room.enemies.length, leech.kills], [0, 1]],
  spider: ["f_bird", (s) => s.enemy(60), (s) => [s.rest(60).wound, s.player.familiars.length], [20, 0]],
  nest: ["f_hive", (s) => s.enemy(300, { hp: 1e6 }), (s) => [s.rest(250).player.familiars.length, feedBees(s, 1000)], [2, 4]],
  bum: ["f_beggar", (s) => { for (let i = 0; i < 5; i++) s.room.spawnPickup("coin", s.player.x + 60, s.player.y + 40); }, (s, crow) => [s.rest(200).room._il, crow.coins], [1, 2]],
  drop: ["f_coin", () => {}, (s) => [s.clear(2).drops, s.clear(1).drops], ["", "coin,coin,coin"]],
  copy: ["f_mimic", (s) => s.as({ lastShotDir: { x: 0, y: -1 } }), (s) => s.rest(60).attack(1).room.shots.map(({ dmg }) => dmg), [5, 3.75]],
};

describe("a companion that", () => {
  test.each(Object.entries(KINDS))("is %s", (_, [key, before, seen, expected]) => {
    const s = new Duel();
    before(s);
    // The companion joins only after the setting is ready, and seen then lets time pass. For bum,
    // five coins at a price of 3 make one trade and leave 2, hence [1, 2].
    expect(seen(s, join(s, key))).toEqual(expected);
  });
});

test("on one path they keep apart, on others they go their own ways", () => {
  const s = new Duel();
  const [one, two] = [join(s, "f_moon"), join(s, "f_moon")];
  join(s, "f_ember");
  s.rest(7);
  const [x, y] = offset(s, one);
  // Two on one ring face each other across its centre, which lies 8 above the player, so their
  // heights add up to -16. The ember must not count, or they would stand a third of a turn apart.
  // The precision of -0.5 allows a difference of about 1.58, enough for the rounding in offset.
  expect(offset(s, two)).toEqual([-x, -16 - y].map((each) => expect.closeTo(each, -0.5)));
});

test("a bell splits each of its player's shots once", () => {
  const s = new Duel();
  const bell = join(s, "f_bell");
  s.rest(1);
  // The first step has put the bell on its path, so the shot can be laid right on it. It hardly
  // moves and stays near for three steps, yet only two rays may appear, each with 0.6 of its 5
  // damage.
  const shot = Object.assign(s.toss(), { x: bell.x, y: bell.y, vx: 0, vy: -0.01 });
  s.rest(3);
  const rays = s.room.shots.filter((each) => each !== shot);
  expect(rays.map(({ dmg, child }) => [dmg, child])).toEqual([
    [3, true],
    [3, true],
  ]);
});

test("a bomb comes back in the next room, and leaves a won one in peace", () => {
  const s = new Duel().enemy(60);
  const bomb = join(s, "f_bomb");
  s.rest(100);
  expect(bomb.x).toBe(-999);
  // Naming another room as the used one stands for a change of room, without moving the enemy
  // away.
  bomb.used = new s.G.Room(s.room.node, s.game);
  s.room.cleared = true;
  s.rest(100);
  expect([Math.hypot(...offset(s, bomb)) < 60, s.wound]).toEqual([true, 20]);
});

test("a thief brings something now and then", () => {
  const s = new Duel();
  join(s, "f_thief");
  // Gifts fail when the roll is above the companion's chance, so 0.5 is meant to fail and 0.2 to
  // succeed.
  const luck = vi.spyOn(Math, "random").mockReturnValue(0.5);
  expect(s.clear(3).drops).toBe("");
  luck.mockReturnValue(0.2);
  expect(s.clear(1).room.pickups.length).toBe(1);
  // Math.random is shared, so later tests would otherwise go on with 0.2.
  luck.mockRestore();
});

test("visitors leave with the room", () => {
  const s = new Duel();
  join(s, "f_spark");
  join(s, "f_bee", { temp: true });
  s.enter();
  expect(s.player.familiars.map(({ key }) => key)).toEqual(["f_spark"]);
});
