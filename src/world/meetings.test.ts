/** Places where two rules meet that are right by themselves. */
import { expect, test, vi } from "vitest";
import type { Player } from "../combat/player/player";
import type { ItemDef } from "../data/item-def";
import { fullPalette } from "../fx/room/palette";
import type { RunMode } from "../game/run/fields";
import { openTrapdoor } from "../game/run/going-on";
import { fakeContext } from "../hud/kit/fake-context.fixture";
import type { Namespace } from "../namespace";
import { startGame } from "../start-game";
import type { Palette } from "./floors/floor";
import type { Side } from "./floors/plan";
import type { Room } from "./room/room";

/**
 * Runs a table of small scenes, each in a game of its own, and compares what comes out with what
 * is wanted. `begin` starts a run on fixed seeds with an empty input and no transition, so that
 * the scene can act at once; `enter` goes on from there to a room of a given type with an open
 * door on a given side, and `press` sends one key through the input. A scene then sets its own
 * fields by hand, calls the rule or steps the game, and returns plain values.
 */
function begin(mode: RunMode = "classic") {
  const { G, game, step } = startGame({ seed: 1, search: "?offline=1&plateado=1" });
  G.Input.override = { move: null, shoot: null, hits: {} };
  game.startRun(G.CHARACTERS[0], { mode, seed: 3 });
  game.transition = null;
  return { G, game, step, player: game.player as Player };
}

/** The first room of its kind with a door on that side, on one of the floors with such a seed. */
function enter({ G, game }: ReturnType<typeof begin>, index: number, type: "shop" | "normal", side: Side): Room {
  // No upper end: it stops at the first seed that fits, and would run on for a floor index that
  // can't have such a room.
  for (let seed = 1; ; seed++) {
    game.buildFloor(index, seed);
    const node = Object.values(game.floor?.nodes ?? {}).find((each) => each.type === type && each.doors[side]);
    const room = node && game.getRoom(node.key);
    // Also skips a seed without such a node: `undefined` isn't "open" either.
    if (room?.doors[side]?.state !== "open") continue;
    game.room = room;
    room.enter(side);
    game.transition = null;
    for (const enemy of room.enemies) enemy.dead = true;
    G.Settings.doorMode = "push";
    return room;
  }
}

const press = (G: Namespace, key: string, step: () => void): void => {
  G.Input.override = null;
  G.Input.press(key);
  step();
};

/**
 * Functions, so that no game is started before the scene's own test runs.
 */
const MEETINGS: Record<string, [happens: () => unknown, wanted: unknown]> = {
  "new wares and what somebody put down on a shelf's place": [
    () => {
      const run = begin();
      const { G, game, player } = run;
      const room = enter(run, 3, "shop", "w");
      const own = G.itemById("proteina") as ItemDef;
      player.addItem(own, game);
      const ware = room.pedestals[0];
      ware.taken = true;
      Object.assign(player, { x: ware.x, y: ware.y - 56, coins: 50, nearPed: null });
      game.dropItem(player, own, false);
      // Taken as the dropped item because it is the last in the list; the distances below leave it
      // out for that reason.
      const stand = room.pedestals.at(-1);
      player.input = { ...player.input, hit: (key) => key === "e" };
      const keeper = room.others.find(({ kind }) => kind === "npc");
      Object.assign(player, { x: keeper?.x, y: keeper?.y });
      G.Economy.tick(game);
      const wares = [...room.pedestals, ...room.pickups].filter((each) => each !== stand);
      const apart = Math.min(...wares.map(({ x, y }) => G.M.dist(x, y, stand?.x ?? 0, stand?.y ?? 0)));
      return [player.coins < 50, room.pedestals.filter(({ def }) => def === own).includes(stand as never), apart >= 56];
    },
    [true, true, true],
  ],
  "a gust and the way out of a cleared room": [
    () => {
      const run = begin();
      const { G, game, player, step } = run;
      const room = enter(run, 27, "normal", "n");
      // An emptied room, so that the way to the door is open and the wind alone can get in the
      // way.
      for (const row of room.tiles) row.fill(0);
      Object.assign(room, { cleared: true, enemies: [], props: [], hazards: [] });
      // Turns the clock without stepping the game until the wind's `k` is 1. It relies on the
      // floor having wind; without it, the loop wouldn't end.
      while (G.ZoneRules.wind(game)?.k !== 1) game.frame++;
      const { x, y } = room.doorPos("n");
      Object.assign(player, { x, y: y + 60 });
      G.Input.override = { move: { x: 0, y: -1 }, shoot: null, hits: {} };
      step(60);
      return game.room === room;
    },
    false,
  ],
  "a shop's keeper and the key that opened the door behind them": [
    () => {
      const run = begin();
      const { G, player, step } = run;
      const room = enter(run, 3, "shop", "n");
      const keeper = room.others.find(({ kind }) => kind === "npc");
      player.coins = 50;
      // The first press comes where the player entered, as 0 is falsy and moves nobody, and must
      // buy nothing; the second, 30 below the keeper, must buy.
      const bought = [0, 30].map((below) => {
        if (below) player.y = (keeper?.y ?? 0) + below;
        press(G, "e", step);
        return player.coins < 50;
      });
      return [keeper?.x === G.C.CX, bought];
    },
    [true, [false, true]],
  ],
  "an item put down at a gym's far end": [
    () => {
      const { G, game, player } = begin("liga");
      const own = G.itemById("proteina") as ItemDef;
      player.addItem(own, game);
      game.dropItem(player, own, false);
      const [stand] = game.room?.pedestals ?? [];
      return G.M.dist(stand.x, stand.y, player.x, player.y) < 100;
    },
    true,
  ],
  "an item put down where a trapdoor opens": [
    () => {
      const { G, game } = begin();
      const room = game.room as Room;
      const { CX, CY } = G.C;
      // On the very spot where the trapdoor is then opened, so it has to be moved by at least 56
      // to pass.
      const stand = Object.assign(new G.Pedestal(G.ITEMS[0], CX, CY + 90), { spent: true });
      room.pedestals.push(stand);
      openTrapdoor(game, room, { x: 0, y: 90 });
      return G.M.dist(stand.x, stand.y, CX, CY + 90) >= 56;
    },
    true,
  ],
  "the old active item and the next choice of a climb": [
    () => {
      const { G, game, player, step } = begin("plateado");
      const [offer] = game.room?.pedestals ?? [];
      player.active = G.itemById("cuerda");
      // Turns the first offer into an active item while the player holds another, so taking it has
      // to lay the old one down. Wanted: the draft at 1 and the old item still there to take.
      Object.assign(offer, { def: G.itemById("humo"), isActive: true });
      game.pickUp(offer, player);
      step();
      return [game.plateado?.draft, game.room?.pedestals.some(({ def, taken }) => def.id === "cuerda" && !taken)];
    },
    [1, true],
  ],
  "a box that copies, a choice of one, and what a player put down": [
    () => {
      const { G, game, player } = begin();
      const room = game.room as Room;
      const lay = (id: string, x: number, changes: object) =>
        room.pedestals.push(Object.assign(new G.Pedestal(G.itemById(id) as ItemDef, x, 200), changes));
      room.pedestals = [];
      lay("proteina", 420, { choice: 1 });
      lay("calcio", 540, { choice: 1 });
      lay("d_perla", 700, { spent: true });
      game.useActive(G.itemById("a_duplicador") as ItemDef, room, player);
      // `taken` is read at each turn, so what an earlier pick closed is passed over. One item of
      // the choice and two of the third item are wanted.
      for (const stand of room.pedestals) if (!stand.taken) game.pickUp(stand, player);
      return player.items;
    },
    ["proteina", "d_perla", "d_perla"],
  ],
  "a box that copies and the trapdoor beside a reward": [
    () => {
      const { G, game, player } = begin();
      const room = game.room as Room;
      const { CX, CY } = G.C;
      // 70 to the left of the trapdoor and 2 below: far enough by itself, so the test turns on
      // where the copy lands.
      room.pedestals = [new G.Pedestal(G.ITEMS[0], CX - 70, CY + 92)];
      openTrapdoor(game, room, { x: 0, y: 90 });
      game.useActive(G.itemById("a_duplicador") as ItemDef, room, player);
      return room.pedestals.map(({ x, y }) => G.M.dist(x, y, CX, CY + 90) >= 40);
    },
    [true, true],
  ],
  "a spent doll and the room's picture": [
    () => {
      const { G, game, step } = begin();
      const room = game.room as Room;
      game.useActive(G.itemById("muneco") as ItemDef, room);
      const painted = vi.spyOn(G.HUD, "itemIcon");
      return [10, 300].map((steps) => {
        step(steps);
        for (const object of room.others) object.draw(fakeContext().ctx);
        // The count adds up over both rounds, so a second 1 means that the icon wasn't painted
        // again after the 300 steps.
        return painted.mock.calls.length;
      });
    },
    [1, 1],
  ],
  "a bicycle that ice can't reach": [
    () => {
      const { G, game, player } = begin();
      vi.spyOn(G.Plateado, "ice").mockReturnValue(0.05);
      player.flags.globo = true;
      Object.assign(player, { vx: 5, input: { ...player.input, pos: null } });
      player.stepMove(game.room as Room, null, false);
      return player.vx < 3;
    },
    true,
  ],
  "the pause key and the medal screen": [
    () => {
      const { G, game, step } = begin("liga");
      // As if the medal had come up 60 frames ago. The key has to close that screen and not pause
      // the game.
      Object.assign(game.liga ?? {}, { medalAt: game.frame - 60 });
      press(G, "Escape", step);
      return [game.state, G.Liga.blocking(game)];
    },
    ["play", false],
  ],
  "a gym's prizes and a picture that ends below them": [
    () => {
      const { G, game } = begin("liga");
      const { texts, ctx } = fakeContext();
      for (let i = 0; i < 7; i++) game.room?.spawnPickup("coin", 400 + 16 * i, 150);
      G.Liga.drawHud(ctx, game);
      return texts.includes("7");
    },
    true,
  ],
  "a room of its own colours and the masonry beside the stage": [
    () => {
      const { G, game } = begin();
      const { rects, ctx } = fakeContext();
      game.room = game.getRoom("angel");
      Object.assign(game, { ctx });
      G.view = { ...G.view, ox: 0, oy: 90, x0: 0, y0: -90, x1: 1024, y1: 666 };
      G.drawMargins();
      const palettes = [game.room?.look, game.floorDef].map((look) => fullPalette(look?.pal as Palette));
      // The room's mortar has to be among the painted colours and the floor's not; the two must
      // differ for this to tell anything.
      return palettes.map(({ mortar }) => rects.some(({ fill }) => fill === mortar));
    },
    [true, false],
  ],
};

test.each(Object.entries(MEETINGS))("%s", (_, [happens, wanted]) => expect(happens()).toEqual(wanted));
