/*
 * Checks the zone rules in two ways. The clocks of wind, blackout and pull are asked frame by
 * frame on a bare game object that holds little more than a floor, a seed and a frame, so
 * thousands of frames need no simulation. Ice, pushing and the guardian need real rooms, which
 * enterZone builds from a fixed seed and enters by hand. The expected numbers are exact, so a
 * change to a period, a force or the order of random draws can show up here.
 */
import { expect, test } from "vitest";
import type { Vector } from "../../core/math";
import type { Game } from "../../game/game";
import { startRun, type TestRun } from "../../game/run/run.fixture";
import type { FloorDef, ZoneRule } from "../floors/floor";
import type { Side } from "../floors/plan";
import type { Room } from "../room/room";

/** All that the clocks read. */
function zone({ G }: TestRun, zoneRule: ZoneRule, floorDef: Partial<FloorDef> = {}) {
  const floor = { id: "x-40", zone: "pilar", zoneRule, cycle: 0, ...floorDef };
  const game = { runMode: "classic", floorSeed: 777, floorDef: floor, frame: 0 } as unknown as Game;
  return {
    game,
    // Sets the frame on the one shared game before asking, so each answer must be used or copied
    // before the next frame is asked for.
    at<Answer>(frame: number, ask: (game: Game) => Answer): Answer {
      game.frame = frame;
      return ask(game);
    },
    ...G.ZoneRules,
  };
}

test("every page feels the same gusts", () => {
  const run = startRun();
  // The functions can be taken off the object because they don't use this; push and ice do, and
  // are called on G.ZoneRules further down.
  const { at, wind } = zone(run, "viento");
  expect(at(642, wind)).toBeNull();
  // e counts the steps since the gust began: 20 at frame 663 puts its start at 643, just after the
  // calm checked above.
  expect(at(663, wind)).toMatchObject({ k: 0.5, dir: -1, F: 1.25, e: 20, n: 0 });
  expect(at(743, wind)?.k).toBe(1);
  expect(at(943, wind)).toBeNull();
  expect(at(1743, wind)?.dir).toBe(1);

  const gustsOf = (rule: ZoneRule, cycle: number) => {
    const later = zone(run, rule, { cycle });
    const blows = Array.from({ length: 4000 }, (_, frame) => later.at(frame, later.wind));
    // A step count of 0 marks the first frame of a gust, so the difference of two such frames is
    // the full period.
    const begins = blows.flatMap((gust, frame) => (gust?.e === 0 ? [frame] : []));
    return [begins[1] - begins[0], blows.find(Boolean)?.F];
  };
  // The force 1.625 is 1.3 times the 1.25 that cycle 0 gave above.
  expect(gustsOf("viento", 2)).toEqual([800, 1.625]);
  expect(gustsOf("ventisca", 5)).toEqual([900, 1.1 * 1.45]);
});

test("a blackout flickers, falls, and lifts; the Void pulls for two fifths of its time", () => {
  const run = startRun();
  const black = zone(run, "apagon");
  const dark = Array.from({ length: 900 }, (_, frame) => black.at(frame, black.dark));
  // Of 900 frames 259 are darkened and 203 of them fully, which leaves 56 for the flicker and the
  // fading.
  expect([dark.filter((k) => k > 0).length, dark.filter((k) => k === 1).length]).toEqual([20 + 239, 203]);
  const empty = zone(run, "vacio");
  const pulls = Array.from({ length: 600 }, (_, frame) => empty.at(frame, empty.pull));
  expect(pulls.filter((q) => q > 0).length).toBe(239);
});

test("where every rule may come, two different ones do", () => {
  const run = startRun();
  const seen = new Set<string>();
  for (let i = 0; i < 60; i++) {
    // The pair is picked by a hash of the floor's id, so a new id for each turn is what brings up
    // different pairs.
    const { game, rulesOf } = zone(run, "mezcla", { id: `celeste-${i}` });
    const rules = rulesOf(game);
    expect(new Set(rules).size).toBe(2);
    seen.add(rules.join());
  }
  // Four rules in the first place and three others in the second make 12 ordered pairs; join keeps
  // the order, so a,b and b,a count as two.
  expect(seen.size).toBe(12);
});

/** The first room of a zone's floor, on the road of old runs. */
function enterZone(run: TestRun, index: number, type: "normal" | "boss") {
  const { game } = run;
  game.struct = 1;
  // The fixed seed gives the same floor, and so the same ice and doors, on each run.
  game.buildFloor(index, 4242);
  const node = Object.values(game.floor!.nodes).find((each) => each.type === type)!;
  const room = game.getRoom(node.key);
  // The rules hold just in the room that is the game's current one, so without this the pushes and
  // the ice would do nothing.
  game.room = room;
  room.enter();
  game.transition = null;
  return room;
}

test("ice and wind take hold of a player where their rule holds, and nowhere else", () => {
  const run = startRun();
  const { G, game, player } = run;
  const room = enterZone(run, 31, "normal");
  run.step();
  const [{ x, y }] = room._zice ?? [];
  Object.assign(player, { x, y });
  // The middle of a patch gives the grip of ice. The entity at x 0 lies off the ice and gets its
  // own factor back.
  expect([G.ZoneRules.ice(player, room, 0.45), G.ZoneRules.ice(new G.Entity(0, y), room, 0.45)]).toEqual([0.05, 0.45]);
  // Moves the clock alone until the gust is at full strength, so that the push below is the whole
  // force.
  while (G.ZoneRules.wind(game)?.k !== 1) game.frame++;
  room.cleared = true;
  const pushed = (from: Vector, where: Room) => {
    Object.assign(player, from);
    G.ZoneRules.push(player, where);
    // Measures just the sideways shift, which is the one direction in which a gust moves anyone.
    return Math.abs(player.x - from.x);
  };
  const middle = { x: G.C.CX, y: G.C.CY };
  // The force of ventisca in cycle 0, the same 1.1 that is multiplied by 1.45 for the later cycle
  // above.
  expect(pushed(middle, room)).toBeCloseTo(1.1);
  expect(pushed(room.doorPos(Object.keys(room.doors)[0] as Side), room)).toBe(0); // one gets out
  room.others.push(new G.Trapdoor(middle.x + 60, middle.y));
  expect(pushed(middle, room)).toBe(0);
  const other = game.getRoom(game.floor!.start);
  // The other room is not the current one, so neither wind nor ice works there, though the player
  // stands at the same coordinates.
  expect([pushed({ x, y }, other), G.ZoneRules.ice(player, other, 0.45)]).toEqual([0, 0.45]);
});

test("a guardian fights with its zone, and leaves three pieces of which one may be taken", () => {
  const run = startRun();
  const { G, game, player, step } = run;
  const room = enterZone(run, 59, "boss");
  const guardian = room.boss!;
  const waves: number[] = [];
  for (let i = 0; i < 1700; i++) {
    Object.assign(player, { hp: 6, invuln: 9 });
    // Full health on each step keeps the guardian from being enraged, so the period stays at 330
    // for the whole loop.
    Object.assign(guardian, { hp: guardian.maxHp });
    step();
    // The wave count rises by one at a time, so each wave is noted once, with the clock's time at
    // its start.
    if (room._ga && room._ga.n > waves.length) waves.push(room._ga.t);
  }
  expect(waves.slice(0, 3)).toEqual([240, 570, 900]);
  // In a guardian's room tick returns before the floor's hazards are laid, so the lava isn't the
  // kind that layHazards puts down.
  expect(room.hazards.some(({ type }) => type === "lava")).toBe(true);

  // Clears away what the fight may have left, so that the three pedestals below are the reward
  // alone.
  room.pedestals = [];
  G.ZoneRules.reward(game, room, guardian);
  const [first] = room.pedestals;
  expect(room.pedestals.map(({ choice }) => choice)).toEqual([700, 700, 700]);
  // The player here has no creature of the guardian's element, so the resisting piece is the one
  // kind on offer and comes first.
  expect(first.def.flag).toBe(`res_${guardian.def.elem}`);
  game.pickUp(first);
  expect(room.pedestals.every(({ taken }) => taken)).toBe(true);
});
