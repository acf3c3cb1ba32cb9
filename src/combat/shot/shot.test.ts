/*
 * Flies single shots through a room built afresh for each test and checks where, when and how they
 * end. `shot` makes a player's shot unless the options say otherwise, without putting it into the
 * room, and `fly` steps it until it dies. Tests that need a rock set a tile to 1 in the shot's
 * way.
 */
import { beforeEach, expect, test } from "vitest";
import { fight } from "../fight.fixture";
import type { Shot, ShotOptions } from "./shot";

let scene: ReturnType<typeof fight>;
beforeEach(() => {
  scene = fight();
});

function shot(vx: number, vy: number, options: ShotOptions = {}, x = 500, y = 290): Shot {
  return new scene.G.Shot(x, y, vx, vy, { owner: "player", ...options });
}

/**
 * Answers the number of the step in which it died; infinity means that it outlived `most` steps,
 * so a wrong flight fails the comparison instead of hanging.
 */
function fly(one: Shot, most = 1000): number {
  for (let i = 1; i <= most; i++) {
    one.update(scene.room, scene.game);
    if (one.dead) return i;
  }
  return Number.POSITIVE_INFINITY;
}

// Ten pixels a step make exactly 300 after 30 steps, which is not yet past the range, so the plain
// shot dies in step 31.
test.each<[string, ShotOptions, number, number]>([
  ["a plain one at the end of its range", { range: 300 }, 10, 31],
  ["a lingering cloud later", { owner: "enemy", range: 260, linger: 120 }, 1.6, 250],
])("%s", (_name, options, speed, steps) => {
  expect(fly(shot(speed, 0, options, 120))).toBe(steps);
});

test("a latecomer flies the steps it missed, and is swept over all of them", () => {
  const late = shot(5, 0);
  late.adv = 3;
  late.update(scene.room, scene.game);
  expect([late.x, late.px, late.life]).toEqual([520, 500, 4]);
});

test("a growing shot ends wider and stronger", () => {
  const growing = shot(10, 0, { range: 300, r: 6, dmg: 10, mods: { grow: 1 } }, 120);
  fly(growing, 30);
  expect(growing.r).toBeCloseTo(6 * 1.7, 9);
  expect(growing.dmg).toBeCloseTo(16, 9);
});

test("only ghosts shoot through rocks", () => {
  const { room, player } = scene;
  room.tiles[3][8] = 1;
  const through = (elem: "ghost" | "normal") => {
    player.elem = elem;
    const one = shot(8, 0, { range: 300, ownerP: player, mods: { spectral: 1 } });
    fly(one);
    return one.x > 740;
  };
  expect([through("normal"), through("ghost")]).toEqual([false, true]);
});

test("a corner takes one bounce and turns both ways", () => {
  const { OX, OY } = scene.G.C;
  const bouncing = shot(-8, -8, { mods: { bounce: 1 } }, OX + 6, OY + 6);
  bouncing.update(scene.room, scene.game);
  expect([bouncing.vx, bouncing.vy, bouncing.bounces, bouncing.dead]).toEqual([8, 8, 1, false]);
});

test("an arc may leave the room upwards and falls back into it", () => {
  // The climb loses 0.3 a step and is used up at step 40, some 234 pixels above the start. The
  // range of 2000 keeps the arc from tiring on the way.
  const arc = shot(0, -12, { gravity: 0.3, range: 2000 }, 500, 100);
  let highest = 100;
  for (let i = 0; i < 60; i++) {
    arc.update(scene.room, scene.game);
    highest = Math.min(highest, arc.y);
  }
  expect(highest).toBeLessThan(scene.G.C.OY - 50);
  expect(arc.dead).toBe(false);
});

test("a splitting shot leaves three weaker children that never split again", () => {
  const { room, game } = scene;
  room.tiles[3][8] = 1;
  room.shots = [shot(8, 0, { dmg: 10, mods: { split: 1 } })];
  fly(room.shots[0]);
  expect(room.shots.slice(1).map(({ dmg, child, vx }) => [dmg, child, vx < 0])).toEqual(Array(3).fill([5, true, true]));
  // `slice` made a copy, so children that split again would not be flown here but would show in
  // the count below: one parent and three children.
  for (const child of room.shots.slice(1)) while (!child.dead) child.update(room, game);
  expect(room.shots).toHaveLength(4);
});

test("a shot that lost its way dies quietly", () => {
  const lost = shot(Number.NaN, 0);
  lost.update(scene.room, scene.game);
  expect([lost.dead, scene.room.shots.length]).toEqual([true, 0]);
});
