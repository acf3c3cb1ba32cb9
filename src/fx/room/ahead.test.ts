/*
 * Checks when rooms are painted ahead and when a room may be waited for, on a real game with a
 * fixed seed. Canvases are replaced by a fake context, and the ground parts by spies that note
 * room and part, so the order of painting can be compared. Both tests share one game and its first
 * room, so each sets up the transition it needs.
 */
import { afterEach, expect, test, vi } from "vitest";
import { page } from "../../core/page";
import { fakeContext } from "../../hud/kit/fake-context.fixture";
import { startGame } from "../../start-game";
import type { Room } from "../../world/room/room";
import { isAwaited, paintAhead } from "./ahead";

const { G, game } = startGame({ seed: 4 });
game.startRun(G.CHARACTERS[0], { seed: 4 });
// Painting ahead stands still during a transition.
game.transition = null;
const start = game.room as Room; // the run has begun

const GROUND = ["drawWalls", "drawFloor", "drawTint", "drawTypeDecor", "drawDecor", "drawFloorShadows"] as const;

const { surface } = page;
afterEach(() => {
  // Assigned by hand in the tests, so restoring the mocks would not bring it back.
  page.surface = surface;
  vi.restoreAllMocks();
});

test("the room behind the nearest door is painted while nothing happens, and only once", () => {
  const { ctx } = fakeContext();
  page.surface = (width, height) => ({ width, height, getContext: () => ctx }) as never; // all that painting needs
  const painted: string[] = [];
  for (const part of ["drawRocks", "drawFixtures", "drawFloorLife"] as const)
    vi.spyOn(G.Room.prototype, part).mockReturnValue();
  vi.spyOn(G.Prop.prototype, "draw").mockReturnValue();
  vi.spyOn(G.Room.prototype, "paintLandmark").mockImplementation(function* () {
    yield; // a long part goes on in the next frame
  });
  for (const part of GROUND) {
    vi.spyOn(G.Room.prototype, part).mockImplementation(function (this: Room) {
      painted.push(`${this.node.key} ${part}`);
    });
  }
  const [side, door] = Object.entries(start.doors)[0];
  const before = Object.keys(game.rooms);
  // Right on the door, so that no other can be nearer.
  Object.assign(game.player ?? {}, start.doorPos(side as keyof Room["doors"]));

  const foe = new G.Enemy(Object.keys(G.ENEMIES)[0], 300, 300, game);
  start.enemies.push(foe);
  paintAhead(start, game);
  // One living enemy is enough to hold the painting back.
  expect(painted).toEqual([]);
  foe.dead = true;

  // Far more frames than ground parts, so a part painted twice would show in the list.
  for (let frame = 0; frame < 30; frame++) paintAhead(start, game);
  expect(painted).toEqual(GROUND.map((part) => `${door.to} ${part}`));
  // The room was painted from a model, which must not count as one of the game's rooms.
  expect(Object.keys(game.rooms)).toEqual(before);

  // The real room has to take over the ground painted for its model, or the list would grow.
  game.getRoom(door.to).drawBackground(ctx, game);
  expect(painted).toHaveLength(GROUND.length);
});

test("a floor's first room may be waited for in the dark, one behind a door never", () => {
  const { ctx } = fakeContext();
  page.surface = (width, height) => ({ width, height, getContext: () => ctx }) as never; // all that painting needs
  const waits = (["iris", "slide", "in"] as const).map((dir) => {
    game.transition = { dir, t: 6 };
    return isAwaited(start, game);
  });
  game.transition = null;
  expect(waits).toEqual([true, false, false]);
});
