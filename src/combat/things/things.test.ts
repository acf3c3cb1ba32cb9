/*
 * Checks the things of a room by their exact timing and numbers, on a scene that is built anew
 * before each test, so that changes to its player or room do not leak into the next. Time moves in
 * two ways: some tests call update on a single thing, others let the scene pass a number of steps.
 * Expectations just before and just after a change pin the step on which it happens.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { fight } from "../fight.fixture";
import type { Player } from "../player/player";
import type { PickupType } from "./pickup";

let scene: ReturnType<typeof fight>;
beforeEach(() => {
  scene = fight();
});

test("a trapdoor opens after eighty-seven steps, and nobody falls into one that shuts", () => {
  const { G, room, game } = scene;
  const trapdoor = new G.Trapdoor(300, 200);
  // Answers the state after so many more steps; 0 reads it without moving time.
  const wait = (steps: number) => {
    for (let i = 0; i < steps; i++) trapdoor.update(room, game);
    return [trapdoor.kind, trapdoor.phase];
  };
  // 55 steps of rumbling and 32 of opening make 87, since the count starts again at each phase.
  expect(wait(86)).toEqual(["trapdoor_opening", "open"]);
  expect(wait(1)).toEqual(["trapdoor", "ready"]);
  trapdoor.close();
  // Closing changes the kind at once, but the phase lasts its full 32 steps.
  expect(wait(31)).toEqual(["trapdoor_opening", "shut"]);
  expect(wait(1)).toEqual(["trapdoor_opening", "closed"]);
  trapdoor.reopen();
  // Closed while it still rumbles, it skips the shutting and needs no step at all.
  trapdoor.close();
  expect(wait(0)).toEqual(["trapdoor_opening", "closed"]);
});

test("a bomb goes off after ninety steps, for whoever placed it", () => {
  const { player, room, game, pass } = scene;
  // The blast is only recorded, so it changes nothing in the room.
  const blast = vi.spyOn(room, "explode").mockImplementation(() => {});
  player.placeBomb(room, game);
  player.placeBomb(room, game);
  expect([player.bombs, room.bombs.length]).toEqual([0, 1]);
  pass(89);
  expect(blast).not.toHaveBeenCalled();
  pass();
  expect(blast.mock.calls).toEqual([[player.x, player.y + 4, 95, 25, game, null, true, player]]);
  expect(room.bombs).toHaveLength(0);
});

test("shots kick a bomb no faster than it can roll, and walls throw it back", () => {
  const { G, room, game } = scene;
  const bomb = new G.Bomb(G.C.OX + 40, 290);
  // Five shots push the same way, yet the speed stops at 8.
  for (let i = 0; i < 5; i++) bomb.push(new G.Shot(0, 0, -9, 0, { r: 20 }));
  expect(bomb.pvx).toBeCloseTo(-8, 9);
  let back = 0;
  for (let i = 0; i < 10 && !back; i++) {
    const before = bomb.pvx;
    bomb.update(room, game);
    // The sign turns on the step of the bounce, so this compares the speeds right before and after
    // it. Without a bounce, back stays 0 and the test fails.
    if (bomb.pvx > 0) back = bomb.pvx / -before;
  }
  expect(back).toBeCloseTo(0.55 * 0.92, 9);
});

test("gas spreads, hurts whoever it reaches, and is gone", () => {
  const { G, room, player, pass } = scene;
  player.hp = player.maxHp = 12;
  room.hazards.push(new G.Hazard(player.x + 50, player.y, "gas", 55, 90));
  pass(5);
  expect(player.hp).toBe(12);
  pass(20);
  expect(player.hp).toBe(11);
  player.invuln = 0;
  pass(65);
  expect(room.hazards).toHaveLength(0);
});

// A half heart is refused only at full life, so 5 of 6 passes. Coins play no part in the answer.
test.each<[PickupType, Partial<Player>, string | null]>([
  ["heart", { hp: 6, maxHp: 6 }, "Ya tienes la vida llena"],
  ["halfheart", { hp: 5, maxHp: 6 }, null],
  ["soul", { soul: 12 }, "Ya tienes todos los corazones de alma"],
  ["goldchest", { keys: 0 }, "Necesitas una llave"],
  ["goldchest", { keys: 1 }, null],
])("a %s for sale", (type, state, refusal) => {
  Object.assign(scene.player, state);
  expect(new scene.G.Pickup(type, 0, 0, 5).wareBlock(scene.player)).toBe(refusal);
});

test("a familiar shoots harder on deeper floors, and in all its directions at once", () => {
  const { G, game, room, player, foe } = scene;
  game.floorIndex = 10;
  foe("turret");
  const familiar = new G.Familiar("nobody knows it", 1);
  familiar.owner = player;
  // A copy takes the two flags, so the definition that the familiar was given stays as it was.
  familiar.def = { ...familiar.def, cross: true, spread: true };
  familiar.update(room, game, 0);
  // All six shots come from a single update.
  expect(room.shots.map((shot) => [shot.dmg, shot.fam])).toEqual(Array(6).fill([6, true]));
});
