/*
 * Plays doors frame by frame on a fake canvas and checks how far they open, when they record a
 * slam or a fallen lock, and which style they wear. `film` builds a bare room and a door that
 * keeps its animation between calls, while its `run` moves the frame counter and draws. The
 * expected numbers follow from the opening times in doors.ts: 20 steps for an arch and 48 for a
 * passage.
 */
import { beforeAll, expect, it } from "vitest";
import { fakeContext } from "../../hud/kit/fake-context.fixture";
import { G } from "../../namespace";
import type { Palette } from "../../world/floors/floor";
import { setupLayout } from "../../world/layout";
import { setupRoomGeometry } from "../../world/room/geometry";
import { type Room, setupRoom } from "../../world/room/room";
import type { DoorState, RoomDoor } from "../../world/room/types";
import { doorStyleFor } from "./art";
import { setupDoorCracks } from "./cracks";
import { setupDoors } from "./doors";

beforeAll(() => {
  for (const setup of [setupLayout, setupRoom, setupRoomGeometry, setupDoors, setupDoorCracks]) setup();
  Object.assign(G, { Pix: { ART: {} } });
});

/** Draws a door once a frame and answers how far it stands open after each. */
function film(state: DoorState, targetType: RoomDoor["targetType"] = "normal") {
  // Made from the real prototype without running the constructor, so `drawDoor` finds the methods
  // that the setups installed.
  const room = Object.assign(Object.create(G.Room.prototype), {
    type: "normal",
    cleared: false,
    node: { gx: 4, gy: 4 },
  }) as Room; // as much of one as a door reads
  const door: RoomDoor = { to: "4,3", state, targetType };
  const palette = { rock: "#777777", rockDark: "#555555", rockLight: "#999999" } as Palette; // what doors read of it
  const { ctx } = fakeContext();
  let frame = 100;
  const run = (frames: number, step = 1): number => {
    for (let i = 0; i < frames; i++) room.drawDoor(ctx, "n", door, palette, { frame: (frame += step) } as never);
    // An answer of -1 would mean that nothing ever set `anim`. Rounding hides the error that
    // builds up from adding twentieths.
    return Math.round((door.anim ?? -1) * 1000) / 1000;
  };
  return { room, door, run };
}

it("doors slam behind who enters, and open when the room is cleared", () => {
  const { room, door, run } = film("open");
  // The first draw only sets the door to its state. Five steps of 1/20 then leave 0.75, and
  // fifteen more close it at frame 121.
  expect([run(1), run(5), run(15)]).toEqual([1, 0.75, 0]);
  expect(door.slamF).toBe(121);
  room.cleared = true;
  expect(run(10)).toBe(0.5);
  // Of 600 frames only four count, and 4/20 takes it from 0.5 to 0.7.
  expect(run(1, 600)).toBe(0.7); // a stall is no reason to jump
  expect([run(6), run(50)]).toEqual([1, 1]);
});

it("a lock falls off once, and hidden passages crumble slowly", () => {
  const locked = film("locked");
  locked.room.cleared = true;
  expect(locked.run(5)).toBe(0);
  locked.door.state = "open";
  expect([locked.run(20), locked.door.unlockF]).toEqual([1, 106]);

  const hidden = film("hidden", "secret");
  hidden.room.cleared = true;
  expect(hidden.run(9)).toBe(0);
  hidden.door.state = "open";
  expect([hidden.run(24), hidden.run(24)]).toEqual([0.5, 1]);
});

it("a door wears the style of where it leads, or of the special room around it", () => {
  const cases = [
    ["treasure", "normal", "treasure"],
    ["normal", "treasure", "treasure"],
    ["boss", "shop", "boss"],
    ["normal", "start", "normal"],
    ["start", "gym", "normal"],
  ] as const;
  for (const [target, room, style] of cases) expect(doorStyleFor(target, room)).toBe(style);
});
