import { afterEach, expect, test, vi } from "vitest";
import { fakeContext } from "../../hud/kit/fake-context.fixture";
import { startGame } from "../../start-game";
import type { Room } from "../../world/room/room";
import { Pixels } from "../room/pixels";

const { G, game } = startGame({ seed: 4 });
const { ctx } = fakeContext();

afterEach(() => void vi.restoreAllMocks());

/** One of each kind, and the first, the middle and the last floors of each zone. */
const FLOORS = [0, 3, 6, 9, ...Array.from({ length: 24 }, (_, i) => 17 + 10 * Math.floor(i / 3) + 3 * (i % 3))];

function* places(): Generator<[place: string, room: Room]> {
  game.startRun(G.CHARACTERS[0], { seed: 4 });
  for (const floor of FLOORS) {
    game.buildFloor(floor, 40 + floor);
    for (const type of ["normal", "boss"]) {
      const node = Object.values(game.floor?.nodes ?? {}).find((each) => each.type === type);
      if (!node) throw new Error(`no ${type} room on floor ${floor}`);
      yield [`${type} room of floor ${floor}`, new G.Room(node, game)];
    }
  }
  game.startRun(G.CHARACTERS[0], { seed: 4, mode: "liga" });
  for (let floor = 0; floor < 13; floor++) {
    Object.assign(game, { floorIndex: floor }).newFloor();
    yield [`the league's hall ${floor}`, game.getRoom("gym")];
  }
}

test("every place has something to remember, and no draw of a generator is spent on it", () => {
  let painted = 0;
  const { surface } = Pixels.prototype;
  vi.spyOn(Pixels.prototype, "surface").mockImplementation(function (this: Pixels) {
    painted = this.data.filter((value, i) => i % 4 === 3 && value > 20).length;
    return surface.call(this);
  });
  for (const [place, room] of places()) {
    const before = [game.rng.s, room.fxRng.s];
    painted = 0;
    for (const _step of room.paintLandmark(ctx, room.look.pal));
    expect([place, painted > 1000, game.rng.s, room.fxRng.s]).toEqual([place, true, ...before]);
  }
});
