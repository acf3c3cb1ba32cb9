/*
 * Plays runs with a fixed seed, step by step, and checks how rooms, doors, ambushes, the secret
 * room and props behave. Each test starts from `newRun`, whose helpers share one game and one
 * player; whatever takes time goes through `act`, which sets the input and then advances a single
 * step. The helpers that walk or fight give up after a number of steps, so a stuck run ends in a
 * failed expectation and not in an endless loop. Some tests put the player, the room or the tiles
 * in place by hand to reach a situation without walking there.
 */
import { expect, it } from "vitest";
import type { Player } from "../combat/player/player";
import type { Vector } from "../core/math";
import { startGame } from "../start-game";
import type { Side } from "./floors/plan";
import type { Room } from "./room/room";
import type { RoomDoor } from "./room/types";

/**
 * Takes the first match in the order of the room's door keys, so that order decides when several
 * doors fit.
 */
const sideTo = (room: Room, fits: (door: RoomDoor) => boolean): Side =>
  (Object.keys(room.doors) as Side[]).find((side) => fits(room.doors[side]!))!; // the seeds below have such a door

/** Somebody who walks, shoots and never dies. */
function newRun(seed: number) {
  const { G, game, step } = startGame({ seed });
  game.startRun(G.CHARACTERS[0], { seed });
  const player = game.player as Player;
  G.Settings.doorMode = "push";
  const room = (): Room => game.room as Room;

  // Exactly one step of the game. Health is refilled before it, so damage cannot add up from one
  // step to the next.
  const act = (move: Vector | null, shoot: Vector | null = null): void => {
    G.Input.override = { move, shoot, hits: {} };
    player.hp = player.maxHp;
    step();
  };

  const wait = (steps: number): void => {
    for (let i = 0; i < steps; i++) act(null);
  };

  /** Whether the door let the player out. */
  const leaveBy = (side: Side, steps = 600): boolean => {
    const from = room();
    const { x, y } = G.DELTA[side];
    for (let i = 0; i < steps && room() === from; i++) {
      // Far from the door, the player heads for a point 40 inside it: for a door at x 600 that
      // leads along +x, that is 560. Once within 70 and in the door's lane, the way is straight
      // outwards, because the path alone would stop short of the threshold.
      const door = from.doorPos(side);
      const before = G.M.dist(player.x, player.y, door.x, door.y) < 70 && from.doorLane(side, player);
      act(before ? { x, y } : from.pathDir(player, door.x - 40 * x, door.y - 40 * y));
    }
    return room() !== from;
  };

  // Running out of steps is not reported, so callers must check `cleared` themselves. With no
  // enemy in the room it idles, which gives a wave time to appear.
  const fight = (steps = 6000): void => {
    for (let i = 0; i < steps && !room().cleared; i++) {
      const foe = room().nearestEnemy(player.x, player.y);
      if (!foe) {
        act(null);
        continue;
      }
      // The 1 stands in when both share a spot, where dividing by zero would make the aim NaN.
      const distance = G.M.dist(player.x, player.y, foe.x, foe.y) || 1;
      const aim = { x: (foe.x - player.x) / distance, y: (foe.y - player.y) / distance };
      // Shoots at any distance, but closes in only from beyond 160.
      act(distance > 160 ? room().pathDir(player, foe.x, foe.y) : null, aim);
    }
  };

  /** Into the first room with enemies. */
  const enterFight = (): Room => {
    expect(leaveBy(sideTo(room(), (door) => door.targetType === "normal"))).toBe(true);
    wait(16); // the rooms slide
    return room();
  };

  return { G, game, player, room, act, wait, leaveBy, fight, enterFight };
}

it("a room is entered, shuts its doors, is fought for, and lets the player out", () => {
  const { room, leaveBy, fight, enterFight } = newRun(4);
  const start = room();
  const arena = enterFight();
  expect(arena).toMatchObject({ type: "normal", cleared: false, hasEnemies: true });
  const back = sideTo(arena, (door) => door.to === start.node.key);
  // Here a failure to leave is the success: 200 steps against the shut door change nothing.
  expect(leaveBy(back, 200)).toBe(false);

  fight();
  expect(arena).toMatchObject({ cleared: true, rewarded: true });
  expect(leaveBy(back)).toBe(true);
  expect(room()).toBe(start);
});

it("an ambush keeps the doors shut until its wave is beaten, and a wave that was lost opens them", () => {
  const { wait, enterFight, fight } = newRun(4);
  const arena = enterFight();
  // With the ambush at 1 and nobody left, the next step moves it on to 2 instead of clearing the
  // room. The 70 steps after that bring stage 3 and the three enemies of `ambushN`.
  arena.ambush = 1;
  arena.ambushN = 3;
  arena.enemies = [];
  wait(1);
  expect(arena).toMatchObject({ cleared: false, ambush: 2 });
  wait(70);
  expect([arena.ambush, arena.enemies.length]).toEqual([3, 3]);
  fight();
  expect(arena.cleared).toBe(true);

  // Back to stage 2 with the wave already beaten, so no enemy is there whose death could clear the
  // room.
  Object.assign(arena, { cleared: false, ambush: 2 });
  wait(15); // the last hit still holds everything
  expect(arena.cleared).toBe(true);
});

it("a door lets through who pushes, walks on or knocks, as they like it", () => {
  const { G, game, player, room, act } = newRun(4);
  const start = room();
  const side = sideTo(start, (door) => door.state === "open");
  // Counts the steps until the room changes. All four cases share one run, so room, transition,
  // position and `_doorT` are reset each time; a leftover `_doorT` could spoil the count for
  // "push".
  const stepsBy = (doorMode: "auto" | "push" | "key", press: boolean): number => {
    G.Settings.doorMode = doorMode;
    game.room = start;
    game.transition = null;
    const { x, y } = start.doorPos(side);
    Object.assign(player, { x: x + 20 * G.DELTA[side].x, y: y + 20 * G.DELTA[side].y, _doorT: 0 });
    let steps = 0;
    while (room() === start && steps < 40) {
      if (press) G.Input.press("e");
      act(G.DELTA[side]);
      steps++;
    }
    return steps;
  };
  // The last 40 is the limit of the loop: without the key the door never opened.
  expect([stepsBy("auto", false), stepsBy("push", false), stepsBy("key", true), stepsBy("key", false)]).toEqual([
    1,
    G.Room.DOOR_PUSH,
    1,
    40,
  ]);
});

it("who walks against the frame of an open door is led through it, and against the wall is not", () => {
  const { G, game, player, room, act } = newRun(4);
  const start = room();
  const side = sideTo(start, (door) => door.state === "open");
  const { x: outX, y: outY } = G.DELTA[side];
  const door = start.doorPos(side);
  const passes = (beside: number): boolean => {
    Object.assign(game, { room: start, transition: null });
    // Swapping the parts of the direction moves the player along the wall: for a door towards (1,
    // 0), `beside` changes only y, and for (0, 1) only x.
    Object.assign(player, { x: door.x - 20 * outX + beside * outY, y: door.y - 20 * outY + beside * outX });
    for (let steps = 0; steps < 60 && room() === start; steps++) act(G.DELTA[side]);
    return room() !== start;
  };
  expect([passes(40), passes(-40), passes(60)]).toEqual([true, true, false]);
});

it("a bomb finds the secret room, and an enemy that blows up does not", () => {
  const { game, room } = newRun(4);
  const hidden = Object.values(game.floor!.nodes).find(({ type }) => type === "secret")!;
  // `side` is the door as seen from the secret room, and `key` names the neighbour behind it;
  // `back` below is the same passage seen from that neighbour.
  const [side, key] = Object.entries(hidden.doors)[0] as [Side, string];
  game.room = game.getRoom(key);
  const back = sideTo(game.room, (door) => door.to === hidden.key);
  const { x, y } = game.room.doorPos(back);
  game.room.explode(x, y, 70, 8, game);
  expect(room().doors[back]?.state).toBe("hidden");
  // Same place and same strength as before; only the last argument differs, and it opens the
  // passage on both sides.
  game.room.explode(x, y, 70, 8, game, null, true);
  expect(room().doors[back]?.state).toBe("open");
  expect(game.getRoom(hidden.key).doors[side]?.state).toBe("open");
});

it("props crack under weak shots, break under strong ones, and are gone when their tile is", () => {
  const { G, game, enterFight } = newRun(4);
  const room = enterFight();
  // Sets the tile again for each fresh crate, since a prop without its tile no longer counts as
  // live. The crate has 4 health here: 3 damage leaves 1, and 4 breaks it.
  const stand = (dmg: number): { hp: number; alive: boolean; used: boolean } => {
    room.tiles[1][1] = 2;
    const prop = new G.Prop(room, 1, 1, "crate", 0);
    room.props = [prop];
    const used = room.shotHitsProp(new G.Shot(prop.x, prop.y - 10, 8, 0, { owner: "player", dmg }), game);
    return { hp: prop.hp, alive: prop.alive, used };
  };
  expect([stand(3), stand(4)]).toEqual([
    { hp: 1, alive: true, used: true },
    { hp: 0, alive: false, used: true },
  ]);
  expect(room.broken.at(-1)).toBe(14);
  // One damage leaves the crate standing, so only the missing tile can take it off the list.
  stand(1);
  room.tiles[1][1] = 0;
  expect(room.liveProps()).toEqual([]);
});
