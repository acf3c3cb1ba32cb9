/*
 * Checks the order in which a room's layers are drawn, and how rarely its fixed picture is
 * painted. The real draw and drawBackground run over fake painters that push their names into a
 * shared log, and the log then shows what ran and when. The prototypes are set up once, while the
 * log and the fakes in G are filled anew before each test, as tests change both.
 */
import { beforeAll, beforeEach, describe, expect, it } from "vitest";
import { setupTrapdoor } from "../../combat/things/trapdoor";
import { page } from "../../core/page";
import type { Game } from "../../game/game";
import { fakeContext } from "../../hud/kit/fake-context.fixture";
import { G } from "../../namespace";
import { setupLayout } from "../../world/layout";
import { type Room, setupRoom } from "../../world/room/room";
import { setupRoomBackground } from "./background";
import { setupRoomFrame } from "./frame";

const pal = { floor: "#3b5f2e", wall: "#1f3a1a", rock: "#6b5a3a" };
let log: string[];

/** Everything that draws only says its name. */
const saying = (...names: string[]) =>
  Object.fromEntries(names.map((name) => [name, () => void log.push(name)] as const));

// The frame and the background extend G.Room.prototype, so they come after setupRoom. Trapdoors
// are set up because liesFlat uses instanceof, which throws without a class.
beforeAll(() => {
  for (const setup of [setupLayout, setupTrapdoor, setupRoom, setupRoomFrame, setupRoomBackground]) setup();
});

// A new array works because the fakes read the variable when they are called and do not hold on to
// an array.
beforeEach(() => {
  log = [];
  const paint = (_ctx: unknown, _k: number, painter: () => void) => painter();
  Object.assign(G, {
    RS: 2,
    Settings: {},
    Mobile: { is: false },
    Perf: { level: 0, bolts: () => 64 },
    FX: {
      alphaK: () => 1,
      fade: () => 1,
      withAlpha: paint,
      ...saying("drawGround", "clutter"),
      drawEffects: (_ctx: unknown, _room: unknown, layer: string) => void log.push(`effects: ${layer}`),
    },
    BossKit: saying("drawTells", "drawFog"),
    Plateado: saying("drawRoom", "drawSummit", "drawSnow"),
    ZoneRules: { ...saying("drawFloor", "drawOver"), rulesOf: () => ["viento"], dark: () => 0 },
    ItemFX: { drawRoom: () => void log.push("items") },
    Types: saying("drawMarks"),
    Hit: { on: false },
    Obst: { ver: 0 },
  });
});

/** A room with one of everything. */
function furnished() {
  const thing = (name: string, y: number, more = {}) => ({
    ...saying(name),
    draw: () => void log.push(name),
    y,
    ...more,
  });
  // Shares y = 90 with the prop. The sort is stable and props are pushed first, so the prop is
  // expected before the player.
  const player = { ...thing("player", 90), familiars: [], dead: false, drawEdge() {} };
  const room = Object.assign(Object.create(G.Room.prototype), {
    ...saying("drawBackground", "drawDoor", "drawFloorLife", "drawPropRubble"),
    ...saying("drawLightLayer", "drawFlames", "drawAmbient"),
    clearRocks() {},
    drawRockGlints() {},
    skin: { pal },
    doors: { n: {}, w: {} },
    effects: [],
    liveProps: () => [thing("prop", 90)],
    hazards: [thing("hazard", 0)],
    shots: [thing("shot", 0)],
    pickups: [],
    pedestals: [],
    bombs: [],
    enemies: [thing("enemy", 40), thing("fallen", 50, { dead: true })],
    others: [thing("person", 300), thing("trapdoor", 300, { kind: "trapdoor" })],
  }) as Room; // as much of one as drawing reads
  const game = { frame: 1, player, players: [player], hidePlayers: false } as unknown as Game;
  return { room, game, player };
}

it("layers lie in their order, and costly ones give way", () => {
  const { room, game, player } = furnished();
  const { ctx } = fakeContext();
  // The enemy at 40 comes before those at 90 and the person at 300. The dead enemy appears
  // nowhere, and the trapdoor lies flat, so it precedes them all in spite of its 300.
  const layers = [
    "drawBackground, drawDoor, drawDoor, drawFloorLife, drawPropRubble, drawGround, drawTells, drawRoom, drawFloor",
    "hazard, effects: floor, drawSummit, trapdoor, enemy, prop, player, person",
    "clutter, shot, items, drawSnow, drawMarks, effects: creature, effects: air, drawFog",
    "drawLightLayer, drawFlames, drawOver, effects: writing, drawAmbient",
  ].flatMap((row) => row.split(", "));
  // What is missing from the full list at quality levels 0, 1 and 2.
  const dropped = [[], ["drawGround", "drawLightLayer"], ["drawGround", "drawLightLayer", "drawFlames", "drawAmbient"]];
  dropped.forEach((left, level) => {
    log = [];
    G.Perf.level = level;
    room.draw(ctx, game);
    expect(log).toEqual(layers.filter((layer) => !left.includes(layer)));
  });

  // Alone, a dead player is gone; others see each other's ghosts.
  player.dead = true;
  const seen = () => {
    log = [];
    room.draw(ctx, game);
    return log.includes("player");
  };
  expect(seen()).toBe(false);
  game.players.push({ draw() {}, familiars: [], y: 0 } as never);
  expect(seen()).toBe(true);
});

describe("the fixed picture", () => {
  const game = { frame: 0, floorIndex: 3, rooms: {}, freeRooms: () => void log.push("freed"), trimStatic() {} };
  const painters = [
    "drawWalls",
    "drawFloor",
    "paintLandmark",
    "drawTypeDecor",
    "drawDecor",
    "drawRocks",
    "drawFixtures",
  ];
  // A filled rockVar keeps renderStatic from calling initDecor, and the normal type keeps it from
  // painting runes.
  const newRoom = () =>
    Object.assign(Object.create(G.Room.prototype), {
      ...saying(...painters, "drawLightShafts"),
      skin: { pal, deco: {} },
      type: "normal",
      rockVar: [[0]],
      tiles: [[1, 0, 2, 1]],
      _bg: null,
      _bgKey: null,
    }) as Room; // as much of one as painting reads
  const { ctx, rects } = fakeContext();
  let surface = page.surface;

  // Vitest runs the returned function after this group's tests, so a replaced surface does not
  // stay in the page.
  beforeAll(() => {
    surface = page.surface;
    return () => {
      page.surface = surface;
    };
  });

  const times = (name: string) => log.filter((painted) => painted === name).length;

  it("is painted once, but for its rocks when one breaks", () => {
    page.surface = (width, height) => ({ width, height, getContext: () => ctx }) as never;
    const room = newRoom();
    // The first frame paints everything and the second nothing. Clearing the tile that holds 2
    // repaints the rocks; clearing the one that holds 1 does not. So the walls are painted once
    // and the rocks twice.
    for (const change of [() => {}, () => {}, () => (room.tiles[0][2] = 0), () => (room.tiles[0][0] = 0)]) {
      change();
      room.drawBackground(ctx, game as never);
    }
    expect([times("drawWalls"), times("drawRocks"), room._bgKey]).toEqual([1, 2, "1|3|normal|2|0"]);
  });

  it("is tried again every second on a device without memory, on a plain floor meanwhile", () => {
    page.surface = surface;
    const room = newRoom();
    rects.length = 0;
    // With a wait of 60 steps, attempts fall on frames 0 and 60, and each frees the other rooms
    // once: two entries and no painter's name. The plain floor is filled in all 120 frames, and
    // the key stays null because drawBackground sets it after a success.
    for (game.frame = 0; game.frame < 120; game.frame++) room.drawBackground(ctx, game as never);
    expect(log).toEqual(["freed", "freed"]);
    expect(rects).toHaveLength(120);
    expect([rects[0].fill, room._bgKey]).toEqual([pal.floor, null]);
  });
});
