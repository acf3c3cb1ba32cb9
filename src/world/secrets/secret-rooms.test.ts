import { expect, test } from "vitest";
import { RNG } from "../../core/random";
import { startRun, type TestRun } from "../../game/run/run.fixture";

/** The run's generator, after the first number has been chosen by hand. */
function rolling(first: number, seed = 3): RNG {
  const rng = new RNG(seed);
  const next = rng.next.bind(rng);
  let isFirst = true;
  return Object.assign(rng, {
    next: () => {
      if (!isFirst) return next();
      isFirst = false;
      return first;
    },
  });
}

test("a secret room holds one of six surprises", () => {
  const { G, game, room } = startRun();
  const cases: [roll: number, objects: string[], pickups: RegExp, pedestals: number][] = [
    [0.149, ["npc"], /^$/, 2],
    [0.269, [], /^coin coin coin coin$/, 1],
    [0.369, [], /^goldchest( (gold)?chest){1,2} key$/, 0],
    [0.619, ["fainted"], /^coin( coin){0,2}$/, 0],
    [0.849, ["slot"], /^coin( coin){1,3}$/, 0],
    [0.851, [], /^\w+( \w+){2,4}$/, 0],
  ];
  for (const [roll, objects, pickups, pedestals] of cases) {
    Object.assign(room, { others: [], pickups: [], pedestals: [] });
    game.rng = rolling(roll);
    G.populateSecret(room, game);
    const kinds = room.others.map(({ kind }) => kind);
    expect([...new Set(kinds)], `roll ${roll}`).toEqual(objects);
    expect(room.pickups.map(({ type }) => type).join(" ")).toMatch(pickups);
    expect(room.pedestals.length).toBe(pedestals);
  }
});

test("a coin buys a spin, whose reels stop from right to left", () => {
  const { G, game, room, player, step } = startRun();
  const machine = new G.SlotMachine(512, 288);
  room.others.push(machine);
  Object.assign(player, { x: 512, y: 320, coins: 1 });
  player.bonus.luck = -player.base.luck;
  step();
  expect([player.coins, machine.spin]).toEqual([0, 34]);
  game.rng = rolling(0.58);
  step(34);
  expect([machine.spin, new Set(machine.reels).size, machine.lose > 0, room.pickups.length]).toEqual([0, 3, true, 0]);
  step(60);
  expect([player.coins, machine.spin]).toEqual([0, 0]);
});

test("the odds of a spin move with luck", () => {
  const { G, game, room, player } = startRun();
  const cases: [roll: number, luck: number, symbol: string, prizes: number][] = [
    [0.049, 0, "seven", 5],
    [0.119, 0, "key", 1],
    [0.219, 0, "bomb", 1],
    [0.339, 0, "heart", 1],
    [0.579, 0, "coin", 1],
    [0.6, 3, "coin", 1],
    [0.04, 4, "ball", 0],
  ];
  for (const [roll, luck, symbol, prizes] of cases) {
    room.pickups = [];
    player.bonus.luck = luck - player.base.luck;
    const machine = Object.assign(new G.SlotMachine(512, 200), { player });
    game.rng = rolling(roll);
    machine.payout(room, game);
    expect(machine.reels, `roll ${roll}`).toEqual([symbol, symbol, symbol]);
    expect(room.pickups.length).toBeGreaterThanOrEqual(prizes);
    expect(machine.broken).toBe(symbol === "ball");
  }
  expect(room.pedestals.length).toBe(1);
});

test("the blood machine takes red health alone, and never the last of it", () => {
  const { G, game, room, player } = startRun();
  const cases: [floor: number, hp: number, left: number][] = [
    [5, 2, 1],
    [5, 1, 1],
    [6, 3, 1],
    [6, 2, 2],
  ];
  for (const [floorIndex, hp, left] of cases) {
    const machine = new G.BloodMachine(512, 288);
    Object.assign(game, { floorIndex });
    Object.assign(player, { x: 512, y: 300, hp, soul: 6 });
    machine.update(room, game);
    expect([player.hp, player.soul, machine.uses], `${hp} on floor ${floorIndex}`).toEqual([
      left,
      6,
      hp > left ? 1 : 0,
    ]);
  }
});

test("a machine's prize never lies in a rock", () => {
  const { G, room } = startRun();
  const machine = new G.BloodMachine(512, 218);
  room.tiles[3][6] = 1; // at its foot
  machine.give(room, G.ITEMS[0]);
  const [prize] = room.pedestals;
  expect(room.solidAt(prize.x, prize.y)).toBe(false);
});

/** Looks into every room of a floor; answers where the run's generator stands then. */
function explore({ game }: TestRun): { state: number; machines: number; map: number | null } {
  game.buildFloor(2, 77);
  const { revealFloor: map } = game;
  let machines = 0;
  for (const { key, type } of Object.values(game.floor!.nodes)) {
    if (type !== "normal") continue;
    const room = game.getRoom(key);
    room.populate();
    machines += room.others.filter(({ kind }) => kind === "blood").length;
  }
  return { state: game.rng.s, machines, map };
}

test("nothing of one run is left in the next: the same seed plays the same again", () => {
  const seed = 9; // a blood machine stands on this floor
  const first = explore(startRun({ seed }));
  expect(first.machines).toBe(1);
  startRun({ seed }).game.revealFloor = 2;
  expect(explore(startRun({ seed }))).toEqual(first);
});
