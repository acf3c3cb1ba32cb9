/*
 * Builds floors and rooms from fixed seeds and checks that they come out the same, hold together
 * and can be walked. Each test gets its floor from newFloor, whose getRoom constructs a fresh room
 * on every call, so changes to one room don't reach the next. The setups must have run first,
 * because rooms are constructed through G. The seeded loops report the seed and the tile grid on
 * failure, which is enough to build the same room again.
 */
import { beforeAll, describe, expect, it } from "vitest";
import { setupMath } from "../../core/math";
import { hashStr, RNG } from "../../core/random";
import { G } from "../../namespace";
import { chapterDef } from "../floors/chapter-floors";
import { generateFloor } from "../floors/graph";
import type { FloorPlan } from "../floors/plan";
import { OPP, SIDES, setupLayout } from "../layout";
import { setupProps } from "../props/props";
import { setupRoomDecor } from "./decor";
import { setupRoomGeometry } from "./geometry";
import { setupRoomProps } from "./props";
import { tilesInReach } from "./rock-layouts";
import { type Room, setupRoom } from "./room";
import { setupRoomSpots } from "./spots";
import { setupRoomSteering } from "./steering";

beforeAll(() => {
  Object.assign(G, { ENEMIES: {}, BOSSES: {}, MEGA_BOSSES: [], Wiki: { mark() {} }, ItemFX: { floats: () => false } });
  const setups = [setupMath, setupLayout, setupRoom, setupRoomDecor, setupRoomGeometry];
  // setupRoom has to come before setupRoomSpots, which extends the prototype of G.Room.
  for (const setup of [...setups, setupRoomSteering, setupRoomSpots, setupProps, setupRoomProps]) setup();
});

/** As much of a run as building rooms asks for. */
function newFloor(floorIndex: number, floorSeed: number, genVer = 4) {
  const floorDef = chapterDef(floorIndex, floorSeed)!;
  const floor = generateFloor(new RNG(floorSeed), floorDef, floorIndex, genVer);
  const run = {
    frame: 0,
    floorIndex,
    floorSeed,
    floorDef,
    floor,
    genVer,
    runMode: "classic",
    players: [],
    // With false here, doors that lead to a shop start locked.
    freeShopHere: () => false,
  };
  const getRoom = (key: string): Room => new G.Room(floor.nodes[key], run as never); // rooms read nothing else of it
  return { floor, run, getRoom };
}

/**
 * Middle of a tile in pixels, for tiles of 64 with the floor's corner at (96, 64): tile (6, 3)
 * gives (512, 288).
 */
const centre = (c: number, r: number) => ({ x: 96 + 64 * (c + 0.5), y: 64 + 64 * (r + 0.5) });
const grid = (room: Room) => room.tiles.map((row) => row.join("")).join("/");

it("rooms follow from the floor's seed, to the last tile, prop and lamp", () => {
  const { floor, getRoom } = newFloor(3, 100);
  const room = getRoom("5,4");
  expect(grid(room)).toBe(
    "0000200000000/0010100010100/2100200020010/0000000000000/0100000000010/0011000001100/0000000020000",
  );
  const props = room.props.map((prop) => `${prop.type} ${prop.c},${prop.r}`);
  // The order counts too. These five are the five tiles marked 2 in the grid above; the 1s are
  // rocks, twelve of them, just what thin still allows.
  expect(props).toEqual(["barrel 8,6", "crate 4,0", "barrel 0,2", "barrel 4,2", "vase 8,2"]);
  const lamps = (key: string) => getRoom(key).fixtures.map(({ x, y }) => [x, y]);
  expect(lamps("5,4")).toEqual([
    [320, 28],
    [704, 28],
  ]);
  expect(lamps("4,6")).toEqual([
    [384, 28],
    [640, 28],
    [60, 160],
    [964, 160],
  ]);
  const all = Object.keys(floor.nodes)
    .sort()
    .map((key) => `${key}${grid(getRoom(key))}\n`);
  expect(hashStr(all.join(""))).toBe(1963853937);
});

/** What is wrong with a floor's plan, if anything. */
function planFault({ nodes, start, boss }: FloorPlan): string | null {
  const reached = new Set([start]);
  // A Set's loop also visits keys added while it runs, so this walks the whole floor without a
  // separate queue.
  for (const key of reached) {
    for (const side of SIDES) {
      const next = nodes[key].doors[side];
      if (!next) continue;
      reached.add(next);
      if (nodes[next].doors[OPP[side]] !== key) return `a one-way door at ${key}`;
    }
  }
  const bosses = Object.values(nodes).filter(({ type }) => type === "boss");
  // Also fails when the single boss room isn't the one the plan names; the message then says "1
  // boss rooms".
  if (bosses.length !== 1 || bosses[0].key !== boss) return `${bosses.length} boss rooms`;
  return reached.size === Object.keys(nodes).length ? null : "rooms out of reach";
}

it("ten thousand floors are whole, and nothing appears behind their rocks", () => {
  let pockets = 0;
  for (let seed = 1; seed <= 10_000; seed++) {
    // Floor indexes run from 3 to 10. Every tenth seed uses version 1, whose layouts skip
    // fillUnreachable and so can leave closed pockets.
    const { floor, getRoom } = newFloor(3 + (seed % 8), seed, seed % 10 ? 4 : 1);
    const fault = planFault(floor);
    if (fault) expect.fail(`seed ${seed}: ${fault}`);

    const node = Object.values(floor.nodes).findLast(({ type }) => type === "normal");
    const room = getRoom(node?.key ?? floor.start);
    const reached = tilesInReach(room.tiles);
    // Free tiles that no walk from the centre reaches, as row × 13 + column.
    const closed = room.tiles.flat().flatMap((tile, i) => (tile === 0 && !reached[i] ? [i] : []));
    if (!closed.length) continue;
    pockets++;
    const rng = new RNG(seed);
    // One pickup starts in the middle of each closed tile; unstick has to bring it out.
    const loot = closed.map((i) => room.unstick({ kind: "pickup", r: 12, ...centre(i % 13, Math.floor(i / 13)) }));
    const spots = [...room.spawnPlan(rng, 30, { minDist: 0 }), room.spawnSpot(rng), room.freeSpot(rng), ...loot];
    for (const { x, y } of spots) {
      // The reverse of centre: (512, 288) gives 3 × 13 + 6 = 45.
      const tile = Math.floor((y - 64) / 64) * 13 + Math.floor((x - 96) / 64);
      if (!reached[tile] || room.solidAt(x, y)) expect.fail(`seed ${seed}: ${x},${y} in ${grid(room)}`);
    }
  }
  // Rooms without a pocket are skipped above, so without this the test could pass having checked
  // no spot at all.
  expect(pockets).toBeGreaterThan(50);
}, 60_000);

describe("bodies among rocks", () => {
  const body = (x: number, y: number, r: number, kind = "enemy") => ({ x, y, r, kind });
  const emptyRoom = (): Room => {
    const room = newFloor(3, 100).getRoom("5,4");
    for (const row of room.tiles) row.fill(0);
    return room;
  };

  it("a lone rock leaves a little room, two make one mass", () => {
    const room = emptyRoom();
    room.tiles[2][2] = 1;
    // The tile spans 224 to 288 across and 192 to 256 down, so the box is 8 pixels in at the left,
    // right and top, and 2 at the bottom.
    expect(room.rockBox(2, 2)).toEqual({ x0: 232, x1: 280, y0: 200, y1: 254 });
    const stuck = body(256, 227, 20);
    room.collide(stuck);
    // Starting at the box's middle, the body goes left to 215. Clearing the edge fully would take
    // 232 - 20 = 212, so an overlap of 3 remains.
    expect(stuck).toMatchObject({ x: 215, y: 227 });
    room.tiles[2][3] = 1;
    expect(room.rockBox(2, 2).x1).toBe(288);
  });

  it("only a player before an open door of a cleared room gets into the wall", () => {
    const room = emptyRoom();
    room.doors = { n: { to: "5,3", state: "open", targetType: "normal" } };
    const y = (x: number, kind: string, cleared: boolean): number => {
      const walker = body(x, 50, 10, kind);
      room.cleared = cleared;
      room.collide(walker);
      return walker.y;
    };
    // The first walker keeps its place; each of the others changes one thing: the room isn't
    // cleared, x is 20 further along, or it is an enemy.
    expect([y(520, "player", true), y(520, "player", false), y(540, "player", true), y(520, "enemy", true)]).toEqual([
      50, 72, 72, 72,
    ]);
  });

  it("every creature finds its way round", () => {
    for (let seed = 1; seed <= 200; seed++) {
      const { floor, getRoom, run } = newFloor(3 + (seed % 8), seed);
      const room = getRoom(Object.values(floor.nodes).findLast(({ type }) => type === "normal")?.key ?? floor.start);
      G.game = run as never;
      const rng = new RNG(seed);
      const ways = room.flowField(6, 3);
      // Start and goal both come from tiles under 999 steps from the centre, so a way between them
      // exists.
      const open = ways.flatMap((steps, tile) => (steps < 999 ? [centre(tile % 13, Math.floor(tile / 13))] : []));
      const goal = rng.pick(open);
      const walker = { ...rng.pick(open), r: 14 + (seed % 10), kind: "enemy" };
      // At 1.6 pixels a step, 1200 steps allow about 1920 pixels; arriving means coming within 20.
      for (let left = 1200; Math.hypot(walker.x - goal.x, walker.y - goal.y) > 20; left--) {
        if (!left) expect.fail(`seed ${seed}: stuck at ${walker.x},${walker.y} in ${grid(room)}`);
        run.frame++;
        const { x, y } = room.pathDir(walker, goal.x, goal.y);
        walker.x += 1.6 * x;
        walker.y += 1.6 * y;
        room.collide(walker);
      }
    }
  });
});
