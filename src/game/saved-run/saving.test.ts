/*
 * Plays runs, turns them into records and checks what comes back when the records are resumed.
 * Most tests take the same path: a run from the fixture is put into some state, `stored` sends its
 * record through JSON, and `goOnElsewhere` builds a second game that resumes from that text alone.
 * The two games are then compared, or the second is checked against what should have been kept,
 * dropped or begun anew. The namespace `G` is shared by both, so its current game and stored
 * record belong to whoever set them last, and the order of calls matters. The later tests cover
 * when saving is allowed, its timing, its size and the settling of abandoned runs.
 */
import { afterEach, expect, test, vi } from "vitest";
import { RNG } from "../../core/random";
import { startGame } from "../../start-game";
import type { Room } from "../../world/room/room";
import type { Game, GameState } from "../game";
import { startRun } from "../run/run.fixture";
import { type RunSave, recordOf } from "./record";

const { G } = startRun();
afterEach(() => vi.restoreAllMocks());

/** As an account hands it back. */
const stored = (game: Game): RunSave => JSON.parse(JSON.stringify(recordOf(game)));

/** The same run in a program that knows nothing but its record. */
function goOnElsewhere(save: RunSave): Game {
  // The new game comes first and the record is then laid in the store, the only way it reaches
  // `resumeRun`.
  const { game } = startGame();
  G.RunStore.data = save;
  // `resumeRun` catches what goes wrong in the rebuilding and answers false. Without this check a
  // test would go on with a game that has neither room nor floor.
  expect(game.resumeRun()).toBe(true);
  return game;
}

/** All that must be the same: not the clock, nor the frames of a page that is gone. */
function lasting(save: RunSave): object {
  // The same filter as in `effectsOf`: resuming drops these keys, so the original's record must
  // lose them too before the two can be equal.
  const fx = Object.entries(save.player.fx).filter(([key]) => !key.endsWith("F"));
  return { ...save, at: 0, player: { ...save.player, fx: Object.fromEntries(fx) } };
}

/**
 * Plain values in list order, so that rooms of two separate games can be compared without their
 * objects. Pickups count by type alone, not by place.
 */
function whatWaits({ enemies, pedestals, pickups }: Room): object {
  return {
    enemies: enemies.map(({ key, x, y }) => [key, x, y]),
    pedestals: pedestals.map(({ def, price }) => [def.id, price]),
    pickups: pickups.map(({ type }) => type),
  };
}

/** Comes into a room, and tells what it finds and how the generator stands then. */
function look(game: Game, key: string): unknown {
  // Two games are alive at once, and the shared namespace must point to the one whose room is
  // entered.
  G.game = game;
  G.Settings.recentBosses = {}; // the device's memory is no part of the run
  const luck = new RNG(5); // nor is the unseeded source, from which some items draw who comes and who flees
  vi.spyOn(Math, "random").mockImplementation(() => luck.next());
  game.room = game.getRoom(key);
  game.room.enter();
  // The generator's state is compared as well: one draw too many would show here at once, even if
  // this room looked the same, and would change later rooms.
  return [whatWaits(game.room), game.rng.s];
}

/** Beats whoever is there and takes whatever is free. */
function plunder({ game, step }: ReturnType<typeof startRun>): void {
  const room = game.room!;
  game.player!.invuln = 1000;
  // Walks a copy, since a death may change the room's own list; the pedestals below are copied for
  // the same reason.
  for (const enemy of [...room.enemies]) if (!enemy.dead) enemy.die(room, game);
  step(15); // past the hit-stop
  for (const pedestal of [...room.pedestals]) if (!pedestal.taken && pedestal.price === 0) game.pickUp(pedestal);
}

test("a saved run goes on as it was, and finds the same rooms and items as if it had never stopped", () => {
  const run = startRun({ seed: 77 });
  const { game, player, step } = run;
  for (const id of ["cebo_max", "corona_antigua"]) player.addItem(G.itemById(id)!, game); // they change who is in a room
  game.freeRooms();
  for (let floor = 0; floor < 3; floor++) {
    const { nodes, boss } = game.floor!;
    // The boss comes last, so the loop ends in the room where the way down opens, which is where
    // the trapdoor is looked for.
    const keys = Object.keys(nodes).filter((key) => !nodes[key].hidden && key !== boss);
    for (const key of [...keys, boss]) {
      // The record is taken before the room is entered, so both games come into it from the same
      // state.
      const there = goOnElsewhere(stored(game));
      expect(lasting(stored(there))).toEqual(lasting(stored(game)));
      // The copy looks first and the original second. This leaves `G.game` on the original, which
      // is played on from here; swapped, the namespace would still point to the copy.
      expect(look(there, key)).toEqual(look(game, key));
      plunder(run);
      game.room!.enter(); // as whoever goes on does: some items act on it
    }
    const trapdoor = game.room!.others.find((object) => object instanceof G.Trapdoor)!;
    game.nextFloor(trapdoor);
    // `nextFloor` only begins the fall; the floor index is checked after these steps have carried
    // it through.
    step(111);
    expect(game.floorIndex).toBe(floor + 1);
  }
  // Guards against an empty success: two items were given at the start, so at least three more
  // must have come from the rooms.
  expect(game.player!.items.length).toBeGreaterThan(4);
});

test("a fight that was cut short begins again, and broken rocks stay broken", () => {
  const { game } = startRun({ seed: 3 });
  const key = Object.keys(game.floor!.nodes).find((each) => game.floor!.nodes[each].type === "normal")!;
  look(game, key);
  // The index in the flattened tiles is the cell number that `restoreRoom` takes apart again: row
  // 2, column 3 is 2 * COLS + 3.
  const cell = game.room!.tiles.flat().findIndex((tile) => tile !== 0);
  // Only the list is changed, and the tile itself still stands in this game. The zero found after
  // resuming must therefore come from `restoreRoom`.
  game.room!.broken.push(cell);
  const save = stored(game);
  expect(save.rooms.find(({ k }) => k === key)).toMatchObject({ cl: 0, sp: 0, bk: [cell] });
  const { room, player } = goOnElsewhere(save);
  expect([room!.node.key, room!.cleared, room!.hasEnemies, room!.tiles.flat()[cell]]).toEqual([key, false, true, 0]);
  expect(player!.invuln).toBeGreaterThan(60); // foes may stand beside the player by now
});

test("a fight that was left pays once, and keeps whatever it can't bring back", () => {
  const { game, player } = startRun({ seed: 3 });
  const zinc = G.itemById("zinc")!;
  player.addItem(zinc, game);
  const key = Object.keys(game.floor!.nodes).find((each) => game.floor!.nodes[each].type === "normal")!;
  look(game, key);
  // Taken on arrival in the room. The record of an unfinished fight goes back to these values, so
  // the level set below must not survive, nor the kill.
  const [lv, xp] = [player.lv, player.xp];
  vi.spyOn(game.rng, "chance").mockReturnValue(true);
  game.room!.enemies[0].die(game.room!, game);
  Object.assign(player, { lv: 9, xp: 1 });
  game.dropItem(player, zinc, false);
  const prize = G.itemById("hierro")!;
  game.room!.pedestals.push(new G.Pedestal(prize, 300, 200));
  // Of these three, `leftThere` keeps the trapdoor and the blood machine. The NPC is dropped,
  // because an uncleared room fills itself anew.
  game.room!.others = [new G.Trapdoor(512, 378), new G.BloodMachine(700, 200, game.rng), new G.NPC("0151", 400, 200)];
  const there = goOnElsewhere(stored(game));
  expect(there.player).toMatchObject({ lv, xp, items: [], stats: { kills: 0 } });
  expect(there.room!.pedestals).toMatchObject([{ def: zinc, spent: true }, { def: prize }]);
  expect(there.room!.others).toEqual([expect.any(G.Trapdoor), expect.any(G.BloodMachine)]);
  vi.spyOn(there.rng, "chance").mockReturnValue(true);
  const foes = [...there.room!.enemies];
  for (const foe of foes) foe.die(there.room!, there);
  // One foe had fallen, so `ag` is 1 and one foe of the new fight pays nothing. With three foes
  // that makes one pickup kept and two new ones: three, not four.
  expect(there.room!.pickups).toHaveLength(foes.length); // the first one's lay there still
  // Once the room is cleared there is no fight to repeat, so the level is saved as it stands.
  there.room!.cleared = true;
  there.player!.lv = 9;
  expect(goOnElsewhere(stored(there)).player!.lv).toBe(9);
});

test("whoever leaves while falling has not arrived", () => {
  const { game } = startRun();
  game.nextFloor({ x: 500, y: 300, route: "alt" });
  // The choice of route shows in the running game at once, but the record still describes the
  // floor that is being left.
  expect([game.alt, goOnElsewhere(stored(game)).alt]).toEqual([true, false]);
});

test("a boss fight that was cut short begins again with the same boss, and with both of a pair", () => {
  for (const pair of [null, "mega_0380+mega_0381"]) {
    const { game } = startRun({ seed: 5 });
    const room = game.getRoom(game.floor!.boss);
    if (pair) room.bossKeys = pair;
    look(game, room.node.key);
    const guards = room.enemies.map(({ key }) => key);
    // One guard is gone, yet the room is not cleared, so `bossKeys` is still written whole and the
    // full set returns.
    room.enemies.pop()!.dead = true;
    const there = goOnElsewhere(stored(game));
    expect(there.room!.enemies.map(({ key }) => key)).toEqual(guards);
    expect(there.bossUsed).toEqual(game.bossUsed);
  }
});

test("what the game no longer knows is left out, one by one", () => {
  const { game, player } = startRun();
  const [zinc, hierro] = ["zinc", "hierro"].map((id) => G.itemById(id)!);
  player.addItem(zinc, game);
  player.flags.smoke = 3;
  game.room!.pedestals.push(new G.Pedestal(hierro, 400, 300), new G.Pedestal(zinc, 500, 300));
  game.pools.treasure = [zinc, hierro];
  const save = stored(game);
  // Each entry breaks one thing: an unknown room falls back to the start, a null generator state
  // to a clock seed, a null `hp` to the fresh value. The bare room `gone` is skipped before
  // `restoreRoom` could read its missing fields. The replacement at the end hits only the pedestal
  // at x 500, so the one at 400 shows that its neighbour survives.
  const text = JSON.stringify({
    ...save,
    room: "gone",
    rng: null,
    pools: { treasure: ["gone", "hierro"] },
    rooms: [{ ...save.rooms[0], ot: [["?", 1, 2]], pk: [["gone", 1, 2, 0]] }, { k: "gone" }],
    player: { ...save.player, items: ["gone", "zinc"], active: "gone", hp: null, maxHp: 99, familiars: [["gone", 1]] },
  }).replace('["zinc",500', '["gone",500');
  const there = goOnElsewhere(JSON.parse(text));
  expect(there.room!.node.key).toBe(there.floor!.start);
  expect(there.room).toMatchObject({ others: [], pickups: [], pedestals: [{ def: hierro }] });
  expect(there.pools.treasure).toEqual([hierro]);
  // The 99 is cut down to `G.NERF.maxHp`; good fields beside the bad ones, such as the flag, are
  // still taken over.
  expect(there.player).toMatchObject({ items: ["zinc"], active: null, maxHp: 24, familiars: [], flags: { smoke: 3 } });
  expect([there.player!.hp > 0, there.rng.s > 0]).toEqual([true, true]);
});

test("looks and numbers that were damaged on their way become the character's own", () => {
  const { game, player } = startRun();
  const { char, base } = player;
  const save = stored(game);
  // `constructor` is a name that plain objects inherit, so a careless lookup would find something
  // under it. The text in `speed` is refused by `merge`, which lets only a number replace a
  // number.
  for (const bad of [
    { elem: null },
    { elem: "constructor", dex: 7 },
    { base: { ...base, speed: "x" }, team: { m: [null] } },
  ]) {
    const there = goOnElsewhere(JSON.parse(JSON.stringify({ ...save, player: { ...save.player, ...bad } })));
    expect(there.savedRunInfo()).toMatchObject({ dex: char.dex, elem: char.elem });
    expect(there.player).toMatchObject({ elem: char.elem, base: { speed: base.speed } });
  }
});

test("a record that cannot be rebuilt stays as it is, and nothing half-built is saved over it", () => {
  const error = vi.spyOn(console, "error").mockImplementation(() => {});
  const { game } = startRun();
  const save = stored(game);
  // Two ways to fail: an unknown character is turned away before anything is touched, while the
  // second record fails in the middle of rebuilding and has to be cleaned up.
  for (const bad of [
    { ...save, player: { ...save.player, char: "gone" } },
    { ...save, st: 2, floorIndex: 1e9 },
  ]) {
    G.RunStore.data = bad;
    game.state = "menu";
    vi.spyOn(game, "getRoom").mockImplementation(() => {
      throw new Error("no such floor");
    });
    expect([game.resumeRun(), game.state]).toEqual([false, "menu"]);
    game.openOptions("menu");
    // Options opened from the menu must not allow a save either, or the half-built game could
    // replace the record.
    expect([game.saveRun(), G.RunStore.data]).toEqual([false, bad]);
  }
  expect(error).toHaveBeenCalledTimes(2);
});

test("a run is saved only while it can go on", () => {
  const { game, player } = startRun();
  const open: Partial<Record<GameState, boolean>> = {
    play: true,
    pause: true,
    inventory: true,
    menu: false,
    win: false,
  };
  for (const [state, may] of Object.entries(open)) {
    game.state = state as GameState;
    expect(game.canSaveRun(), state).toBe(may);
  }
  for (const from of ["menu", "pause"] as const) {
    game.openOptions(from);
    expect(game.canSaveRun(), `options from ${from}`).toBe(from === "pause");
  }
  game.state = "play";
  const refusals: Partial<Game>[] = [
    { runEnded: true },
    { runShared: true },
    { winT: 300 },
    { runMode: "liga" },
    { floor: null },
  ];
  for (const change of refusals) {
    // Put back after each turn, so that every refusal is tested alone and none hides behind an
    // earlier one.
    const before = { ...game };
    Object.assign(game, change);
    expect(game.saveRun(), JSON.stringify(change)).toBe(false);
    Object.assign(game, before);
  }
  player.dead = true;
  expect(game.saveRun()).toBe(false);
});

test("a save comes every 20 seconds of play, and soon after something worth keeping", () => {
  const { game, step } = startRun();
  const save = vi.spyOn(game, "saveRun");
  game.autoSaveF = 0;
  // At 60 steps a second, 20 seconds are 1200 steps: nothing after 1199, a save on the next.
  step(1199);
  expect(save).not.toHaveBeenCalled();
  step();
  expect(save).toHaveBeenCalledTimes(1);
  game.saveSoon();
  step(30);
  // The first call sets the save 45 steps ahead. 30 and 14 make 44, and one more step brings it;
  // had this call begun the wait again, it would come only after 75.
  game.saveSoon(); // does not put it off
  step(14);
  expect(save).toHaveBeenCalledTimes(1);
  step();
  expect(save).toHaveBeenCalledTimes(2);
});

test("what JSON cannot hold is left out, and the console hears of it once", () => {
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  const { game, player } = startRun();
  Object.assign(player.fx, { zz: new Map() });
  Object.assign(player.stats, { zz: Number.NaN });
  // Saved twice on purpose: both saves succeed, but the warning below may appear only once. NaN
  // gives no warning, as JSON turns it into null.
  expect([game.saveRun(), game.saveRun()]).toEqual([true, true]);
  const { fx, stats } = G.RunStore.data!.player;
  expect([fx, stats]).toEqual([
    expect.not.objectContaining({ zz: expect.anything() }),
    expect.objectContaining({ zz: null }),
  ]);
  expect(warn.mock.calls).toEqual([[expect.stringContaining("run.player.fx.zz (Map)")]]);
});

test("a long run's record still leaves with the page", () => {
  const { game, player } = startRun();
  const { ITEMS, ACTIVES } = G;
  for (const pool of ["treasure", "boss", "shop", "secret", "devil", "angel"]) {
    // An item stands in its pool as often as its weight says, once if it has none, which makes the
    // saved lists as long as they get here.
    game.pools[pool] = ITEMS.filter((item) => item.pools.some((name) => name === pool)).flatMap((item) =>
      new Array(item.w ?? 1).fill(item),
    );
  }
  game.pools.active = [...ACTIVES];
  game.runLocked = new Set(ITEMS.slice(0, 300).map(({ id }) => id));
  player.items = ITEMS.slice(-G.ITEM_CAP).map(({ id }) => id);
  player.stats.hits = new Array(600).fill("projectile");
  for (const key of Object.keys(game.floor!.nodes)) {
    const room = game.getRoom(key);
    // Visited, spawned and cleared together make `saveRoom` write the full contents, the longest
    // form of a room.
    Object.assign(room, { visited: true, spawned: true, cleared: true });
    // Coordinates are shortened to one decimal in the record, 300.123 to 300.1 and 200.456 to
    // 200.5, which helps to keep it small.
    for (let i = 0; i < 12; i++) room.pickups.push(new G.Pickup("coin", 300.123, 200.456));
    for (let i = 0; i < 4; i++) room.pedestals.push(new G.Pedestal(ITEMS[i], 300.123, 200.456, 15));
  }
  expect(JSON.stringify(recordOf(game)).length).toBeLessThan(60_000);
});

test("the question whether to go on comes again only where it was left open", () => {
  const { game, step } = startRun();
  // `open` has a beaten boss and no way down, `down` adds a trapdoor, and `fight` stands in a
  // later chapter whose boss still lives. `awaitsAnswer` says yes to the first alone.
  const ask = (way: "open" | "down" | "fight"): boolean => {
    startRun();
    const won = G.game;
    if (way === "fight") won.buildFloor(12, 5); // the route was chosen, and leads on
    Object.assign(won, { runWon: true, runAco: true });
    look(won, won.floor!.boss);
    Object.assign(won.room!, { cleared: way !== "fight", enemies: [], boss: null });
    if (way === "down") won.room!.others.push(new G.Trapdoor(512, 378));
    return goOnElsewhere(stored(won)).winAsk !== null;
  };
  expect([ask("open"), ask("down"), ask("fight")]).toEqual([true, false, false]);
  // `ask` has left the namespace on its own last run, so the first game is put back before it
  // takes a step.
  G.game = game;
  step();
});

test("a run that is not continued counts like one that ended there", () => {
  const { game, records, player } = startRun();
  Object.assign(game, {
    floorIndex: 13,
    runMegas: 3,
    runAco: true,
    runWon: true,
    finals: ["x"],
    runT: 4000,
    runToken: "t",
  });
  game.floorDef = G.floorDefFor(13, "classic", 2, game.floorSeed);
  player.stats.kills = 100;
  // Copied before the run is left, to be compared with what settling reports from the record
  // alone.
  const expected = { ...game.runSummary(false) };
  game.saveRun();
  game.state = "menu";
  game.settleSavedRun();
  expect(records).toEqual([expected]);
  expect([G.RunStore.data, game.savedRunInfo(), game.runEnded]).toEqual([null, null, true]);

  // 1164 steps add no record and 1170 do: 19.4 seconds round to 19, 19.5 to 20.
  for (const [runT, count] of [
    [19.4 * 60, 1],
    [19.5 * 60, 2],
  ]) {
    Object.assign(game, { state: "play", runEnded: false, runT, runId: `of ${runT} steps` });
    game.saveRun();
    game.settleSavedRun();
    expect(records).toHaveLength(count);
  }
});

test("a team comes back with its leader, and whoever was out", () => {
  const { game, player, step } = startRun();
  const [leader, mate] = G.CHARACTERS;
  G.Team.setup(player, [{ c: mate.id, sh: 0, v: 0 }]);
  step(40);
  expect(G.Team.switchTo(player, 1, game)).toBe(true);
  const save = stored(game);
  const there = goOnElsewhere(save);
  // The run starts with the leader, then `restorePlayer` puts in the character who was out, so
  // `runChar` and `char` differ.
  expect([there.runChar, there.player!.char, there.player!.teamIdx]).toEqual([leader, mate, 1]);
  expect(there.savedRunInfo()).toMatchObject({ char: mate.id, floor: 1, mode: "classic", team: { i: 1 } });
});

test("a league run comes back to its gym, and from the medal screen to the next", () => {
  const { game, player } = startRun({ mode: "liga" });
  player.coins = 7;
  const there = goOnElsewhere(stored(game));
  expect([there.runMode, there.floor!.nodes, there.room!.type]).toEqual(["liga", game.floor!.nodes, "gym"]);
  expect(lasting(stored(there))).toEqual(lasting(stored(game)));

  // A medal time means the run stands between two gyms. `goOn` then makes a new floor instead of
  // rebuilding the old one: the coins stay with the player, the pickup on the ground is lost.
  Object.assign(game.liga!, { gyms: 1, medals: [0], medalAt: 500 });
  game.room!.pickups = [new G.Pickup("coin", 400, 300)];
  const next = goOnElsewhere(stored(game));
  expect(next).toMatchObject({ floorIndex: 1, liga: { gyms: 1, medals: [0], medalAt: null }, player: { coins: 7 } });
  expect(next.room!.pickups).toEqual([]);

  const wave = startRun({ mode: "liga" });
  G.Liga.startWave(wave.game, "wave");
  wave.player.lv = 9; // it fights the whole wave again
  // During a wave the record holds the player as before it, or its gains would be earned twice.
  expect(stored(wave.game).player.lv).toBe(1);
  startRun();
});

test("a climb keeps how far it came", () => {
  G.query.plateado = "1"; // not open to everybody yet
  const { game } = startRun({ mode: "plateado", master: true, week: "w1" });
  Object.assign(game.plateado!, { tramos: 2, rojo: 3 });
  const there = goOnElsewhere(stored(game));
  expect([there.runMode, there.plateado]).toEqual(["plateado", game.plateado]);
  // Floor and seed must agree as well, since the floor is built again from its index and seed.
  expect([there.floorSeed, there.floorDef!.name]).toEqual([game.floorSeed, game.floorDef!.name]);
});
