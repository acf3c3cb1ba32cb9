import { beforeEach, describe, expect, test } from "vitest";
import type { Boss } from "../../combat/boss/boss";
import type { ElementKey } from "../../data/creature";
import type { Game } from "../../game/game";
import { startRun, type TestRun } from "../../game/run/run.fixture";
import { startGame } from "../../start-game";
import type { Room } from "../../world/room/room";
import { fightOf, type SummitFight } from "./summit";

startGame({ search: "?offline=1&plateado=1" });

function climb(options: { master?: boolean; week?: string } = {}): TestRun {
  const run = startRun({ mode: "plateado", ...options });
  Object.assign(run.player, { maxHp: 1e6, hp: 1e6 });
  return run;
}

/** The last room of a stretch, entered. */
function bossRoom({ game, step }: TestRun, floor: number): Room {
  game.floorIndex = floor;
  game.buildFloor(floor, 7);
  const room = game.getRoom(game.floor?.boss ?? "");
  game.room = room;
  room.enter(null);
  game.transition = null;
  step();
  return room;
}

let run: TestRun;

beforeEach(() => {
  run = climb();
});

test("its floors are its own, whatever the index, and stay out of other floors", () => {
  const { G, game } = run;
  const named = [-1, 0, 1.9, 2, 9].map((index) => G.floorDefFor(index, "plateado").id);
  expect(named).toEqual(["plateado1", "plateado1", "plateado2", "plateado3", "plateado3"]);
  expect(G.floorDefFor(0, "classic", 1).id).toBe("bosque");
  const { FLOORS } = G.PLATEADO;
  expect(FLOORS.flatMap((floor) => Object.keys(floor.enemies)).filter((key) => !G.ENEMIES[key])).toEqual([]);
  expect(FLOORS.flatMap((floor) => floor.bosses).filter((key) => !G.BOSSES[key])).toEqual([]);
  expect([game.scaleFloor(), G.floorLabel(game)]).toEqual([7, "PICO ALBAR · FALDA 1/3"]);
});

test("three choices come one after the other before the climb", () => {
  const { G, game } = climb();
  game.newFloor();
  G.Plateado.onStart(game);
  const room = game.room as Room;
  const groups: unknown[] = [];
  for (let taken = 0; taken < 3; taken++) {
    groups.push(room.pedestals.map(({ choice }) => choice));
    game.pickUp(room.pedestals[1]);
    G.Plateado.tick(game);
  }
  expect(groups).toEqual([900, 901, 902].map((group) => [group, group, group]));
  expect([room.pedestals.length, game.banner?.title]).toEqual([0, "¡Listo para subir!"]);
});

describe("weather", () => {
  test("ice takes the grip, a gust pushes, and neither reaches into other rooms", () => {
    const { G, game, player, room } = run;
    Object.assign(room, { _ice: [{ x: 300, y: 300, rx: 50, ry: 30, s: 0 }] });
    Object.assign(player, { x: 340, y: 300 });
    expect(G.Plateado.ice(player, room, 0.45)).toBe(0.05);
    player.y = 328;
    expect(G.Plateado.ice(player, room, 0.45)).toBe(0.45);

    const w = { next: 700, gust: 150, dir: -1 as const, hail: 90, drip: 120 };
    Object.assign(game.plateado ?? {}, { w });
    G.Plateado.wind(player, room);
    expect(player.x).toBeCloseTo(338.9);
    G.Plateado.wind(player, Object.create(room));
    expect(player.x).toBeCloseTo(338.9);
  });

  test("the first gust comes after 700 steps and lasts 300; none blows where the trainer waits", () => {
    const { G, game } = run;
    const blows = (steps: number) => {
      for (let i = 0; i < steps; i++) G.Plateado.tick(game);
      return game.plateado?.w?.gust;
    };
    if (game.plateado) delete game.plateado.w;
    expect([blows(699), blows(1), blows(299), blows(1)]).toEqual([0, 300, 1, 0]);
    Object.assign(game.plateado?.w ?? {}, { gust: 200 });
    bossRoom(run, 2);
    expect(game.plateado?.w?.gust).toBe(0);
  });
});

test("a stretch's boss leaves an item and the way up", () => {
  const { G, game } = run;
  const room = bossRoom(run, 1);
  const boss = room.boss as Boss;
  G.Plateado.onBossKilled(game, room, Object.assign(boss, { dead: true }));
  expect([game.plateado?.tramos, room.cleared, room.pedestals.length]).toEqual([2, true, 1]);
  expect(room.others.some((thing) => thing instanceof G.Trapdoor)).toBe(true);
});

describe("the summit", () => {
  let room: Room;
  let fight: SummitFight;

  const tick = (steps = 1) => {
    for (let i = 0; i < steps; i++) run.G.Plateado.tick(run.game);
  };
  const field = () => room.enemies.filter((enemy): enemy is Boss => enemy instanceof run.G.Boss && !enemy.dead);
  const slots = () => field().map(({ mpRojo }) => mpRojo);
  const beat = (boss: Boss) => {
    boss.dead = true;
    run.game.onBossKilled(room, boss);
    room.enemies = room.enemies.filter((enemy) => !enemy.dead);
  };
  const reopen = (game: Game, changes: Partial<SummitFight> = {}) => {
    Object.assign(game.plateado ?? {}, changes);
    room.enemies = [];
    run.G.Plateado.populateSummit(room, game);
    fight = fightOf(game) as SummitFight;
  };

  beforeEach(() => {
    room = bossRoom(run, 2);
    fight = fightOf(run.game) as SummitFight;
  });

  test("six creatures come, the partner first and the last two together, and then the run is won", () => {
    const { game, step, records } = run;
    tick(200);
    const met: unknown[] = [slots()];
    while (!fight.won) {
      beat(field()[0]);
      tick(130);
      if (!fight.won) met.push(slots());
    }
    expect(met[0]).toEqual([0]);
    expect(met.map((each) => (each as number[]).length)).toEqual([1, 1, 1, 1, 2, 1]);
    expect([game.plateado?.rojo, room.cleared, game.runWon, game.winT]).toEqual([6, true, true, 330]);
    step(330);
    expect([game.state, records[0]]).toMatchObject(["win", { mode: "plateado", rojo: 6 }]);
  });

  test("he takes back what the player's element beats, wounds and all", () => {
    const { player } = run;
    tick(200);
    const [boss] = field();
    Object.assign(boss, { intro: 0, hp: boss.maxHp / 2 });
    player.elem = "ground" satisfies ElementKey; // strong against the partner's lightning
    Object.assign(fight, { potion: 0, swapCd: 400 });
    tick();
    expect(fight.swapCd).toBe(399); // too far off to be hurried
    fight.swapCd = 100;
    fight.lastElem = "fire";
    tick();
    expect(fight.swapCd).toBe(90);
    tick(90);
    expect([fight.recall?.idx, fight.hp[0], field()]).toEqual([0, 0.5, []]);
    tick(40 + 45);
    expect(slots()).not.toEqual([0]);
    expect(slots()).toHaveLength(1);
  });

  test.each([
    { name: "a heavy hit breaks the tonic", share: 0.1, result: 0.1 },
    { name: "left alone, it heals", share: 0.25, result: 0.7 },
  ])("$name", ({ share, result }) => {
    tick(200);
    const [boss] = field();
    Object.assign(boss, { intro: 0, hp: 0.25 * boss.maxHp });
    run.game.rng.chance = () => true;
    tick();
    expect(fight.heal).toMatchObject({ idx: 0, t: 110 });
    boss.hp = share * boss.maxHp;
    tick(110);
    expect(boss.hp / boss.maxHp).toBeCloseTo(result, 2);
    expect([fight.heal, fight.potion]).toEqual([null, 0]);
  });

  test("a resumed fight goes on where it was", () => {
    const { game } = run;
    reopen(game, { down: [true, false, true, true, false, true], hp: [0, 0.4, 0, 0, 1, 0] });
    tick(200);
    const [first, second] = field();
    expect(slots()).toEqual([1, 4]);
    expect(first.hp / first.maxHp).toBeCloseTo(0.4, 2);
    expect([second.hp, room.boss, room.boss2]).toEqual([second.maxHp, first, second]);
    reopen(game, { down: new Array(6).fill(true) });
    expect([fight.pend, room.ligaHold]).toEqual([null, false]);
  });

  test("master climbs are harder", () => {
    tick(200);
    const plain = field()[0];
    run = climb({ master: true });
    room = bossRoom(run, 2);
    tick(200);
    const [hard] = field();
    expect(hard.maxHp).toBeGreaterThan(1.3 * plain.maxHp);
    expect(hard.dmg).toBeGreaterThan(plain.dmg);
    expect(hard.aff).toHaveLength(1);
  });
});
