/*
 * Checks the floor marks through FX: a test lays them, draws a frame and reads what is left in
 * room.decals. All tests share one fight; before each the marks are emptied and both settings
 * switched on, while the frame count and the player's place carry over.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { fight } from "../../combat/fight.fixture";
import { fakeContext } from "../../hud/kit/fake-context.fixture";

const { G, game, room, player } = fight();
const { FX } = G;
const { ctx } = fakeContext();

/** A drawn frame of the floor, and how many marks are left on it. */
function marks(): number {
  FX.drawGround(ctx, room, game);
  return room.decals?.length ?? 0;
}

beforeEach(() => {
  room.decals = [];
  Object.assign(G.Settings, { particles: true, groundFx: true });
});

test("hits on one spot leave one mark, the oldest of seventy makes room, and all fade", () => {
  for (let i = 0; i < 5; i++) FX.ground(room, "fire", 300, 300);
  // Twelve aside is just too far for a repeat, which needs less than 12.
  FX.ground(room, "fire", 312, 300);
  expect(marks()).toBe(2);
  // Fire lasts 150 frames: at an age of 149 it is still there, at 150 gone.
  game.frame += 149;
  expect(marks()).toBe(2);
  game.frame += 1;
  expect(marks()).toBe(0);
  for (let i = 0; i < 80; i++) FX.ground(room, i % 2 ? "ice" : "constructor", 100 + 20 * i, 300);
  expect(marks()).toBe(70);
  // Ten of the eighty were pushed out, so the oldest left has i = 10, an even one.
  expect(room.decals?.[0].kind).toBe("normal");
});

test("walkers leave prints on either side of their way, those who float or jump leave none", () => {
  const walk = (form: string, stride: number): string[] => {
    player.dex = form;
    player.x = 900;
    marks();
    room.decals = [];
    for (let i = 0; i < 4; i++) {
      player.x = 200 + stride * i;
      marks();
    }
    return (room.decals ?? []).map(({ kind, y }) => `${kind} ${Math.sign(y - player.y - 0.7 * player.r)}`);
  };
  player.elem = "fire";
  expect(walk("0004", 30)).toEqual(["foot 1", "foot -1", "foot 1"]);
  expect(walk("0012", 30)).toEqual([]);
  expect(walk("0004", 200)).toEqual([]);
});

test("every kind of mark can be drawn at any age, switched off or not", () => {
  for (const kind of FX.GROUND_KINDS) {
    for (const age of [0, 9, 40, 200]) expect(() => FX.drawGroundSample(ctx, kind, 0, 0, 1, age)).not.toThrow();
  }
  G.Settings.groundFx = false;
  expect(FX.ground(room, "fire", 300, 300)).toBeNull();
  expect(FX.ground(room, "scorch", 300, 300, { force: true })).not.toBeNull();
});

test("shots on walls leave blood more often than anything else", () => {
  // Between the two chances, 0.45 and 0.85, so only blood passes.
  const chance = vi.spyOn(Math, "random").mockReturnValue(0.6);
  FX.wallHit(room, 100, 100, "blood");
  FX.wallHit(room, 200, 100, "fire");
  FX.wallHit(room, 300, 100, "normal");
  chance.mockRestore();
  expect(room.decals?.map(({ kind }) => kind)).toEqual(["blood"]);
});
