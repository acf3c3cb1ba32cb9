/*
 * Runs every stone's effect through a small scene twice, without its flag and with it, and
 * compares both results with a table. The helpers mostly take a stage and hand it back, so that a
 * scene reads as one chain: set up enemies and shots, let frames pass, then measure. Some drive
 * the room and its shots, others the player, because effects hang on different clocks. The tests
 * at the end cover what a single measurement can't: a second visit to a room, a frame count that
 * lies behind a stored one, and a fight that ends during a dig.
 */
import { describe, expect, test, vi } from "vitest";
import type { Shot } from "../../combat/shot/shot";
import type { FLAGS } from "../../data/item-names";
import { measured, Stage } from "../effects.fixture";

/**
 * Taken from the list of stones itself, so a flag added there without a row in `EFFECTS` is a type
 * error.
 */
type Flag = (typeof FLAGS)["stones"][number];

/** So many steps of the room alone, with every shot on its way. */
function pass(s: Stage, steps: number): Stage {
  for (let i = 0; i < steps; i++) {
    s.later(1);
    // The copy lets an update add or remove shots without upsetting the loop; shots born during it
    // wait for the next step.
    for (const shot of [...s.room.shots]) if (!shot.dead) shot.update(s.room, s.game);
  }
  return s;
}

/** Steps of the player, a frame each. */
function live(s: Stage, steps: number): Stage {
  for (let i = 0; i < steps; i++) {
    // The frame moves on before the step, so a scene put on frame 6000 has its first step at 6001.
    // Effects that fire on a beat need enough steps to reach the next one.
    s.game.frame++;
    s.step();
  }
  return s;
}

/** At the start of every beat. */
const onBeat = (s: Stage) => s.do(() => (s.game.frame = 6000));

/**
 * What a hit of 10 becomes, as the hook returns it. Fields in `shot` are laid over a freshly fired
 * one, for instance `crit`, so that a case doesn't depend on chance.
 */
const dealt = (s: Stage, shot: Partial<Shot> = {}) =>
  s.items.onHitEnemy(s.player, s.foe, 10, Object.assign(s.shoot().shot, shot), s.room, s.game);

const shots = (s: Stage, owner: "player" | "enemy" = "player") =>
  s.room.shots.filter((shot) => shot.owner === owner && !shot.dead);

/**
 * The hook is called directly, so the shot needn't be anywhere near a wall: the effect starts from
 * wherever it is, here mostly beside the player.
 */
const wall = (s: Stage) => s.do(() => s.items.onShotWall(s.shot, s.room, s.game));

/**
 * The shot's course matters to some stones that answer a hurt, so it can be given; by default it
 * flies down.
 */
const electric = (s: Stage, dy = 4) => new s.G.Shot(0, 0, 0, dy, { elem: "electric" });

const placeCrate = ({ G, room, player }: Stage) => {
  // From the player's place in the room to the tile below it, counted from the room's corner.
  const { OX, OY, TILE } = G.C;
  const [column, row] = [Math.floor((player.x - OX) / TILE), Math.floor((player.y - OY) / TILE)];
  // Rows come first in `tiles`, while `Prop` takes the column first. Tile and prop are both set,
  // so that the room's grid and its list of things agree.
  room.tiles[row][column] = 2;
  room.props.push(new G.Prop(room, column, row, "crate", 0));
};

/** Something that one can measure, and what it is without the stone and with it. */
// biome-ignore format: one line a stone
const EFFECTS: Record<Flag, [measure: (s: Stage) => unknown, without: unknown, withIt: unknown]> = {
  // Evolution stones
  st_trueno: [(s) => wall(s.enemy(130).shoot()).wound, 0, 5],
  st_fuego: [(s) => live(onBeat(s).enemy(100), 30).foe.burnT, 0, 40],
  st_agua: [(s) => s.enemy(150).do(() => (s.room.enemies[0].x += 100)).enemy().hit().room.enemies[0].knockX, 0, -5],
  st_hoja: [(s) => s.enemy(150).enemy(250).hit().room.shots.map(({ dmg }) => dmg), [10], [10, 6]],
  st_hielo: [(s) => shots(s.enemy(0).kill().bullet().later(), "enemy").length, 1, 0],
  st_lunar: [(s) => [0, 1].map((floorIndex) => Object.assign(s.game, { floorIndex }) && [s.items.dmgMul(s.player), s.items.speedAdd(s.player)]), [[1, 0], [1, 0]], [[1.2, 0], [1, 0.5]]],
  st_solar: [(s) => s.shoot().shoot().do(() => (s.game.frame += 90)).shoot().room.shots.map(({ dmg }) => dmg), [10, 10, 10], [20, 10, 17.5]],
  st_alba: [(s) => live(onBeat(s).enemy(140), 20).wound, 0, 1.5],

  // How fast and how hard
  mg_impulso: [(s) => s.do(() => (s.player.base.speed = 4.8)).items.dmgMul(s.player), 1, 1.2],
  mg_tecnico: [(s) => [5, 4].map((dmg) => dealt(s.do(() => (s.player.base.dmg = dmg)).enemy())), [10, 10], [10, 14]],
  mg_turbo: [(s) => [s.items.speedAdd(s.player), s.shoot().items.speedAdd(s.player)], [0, 0], [-0.3, 0.6]],
  mg_danza: [(s) => [s.enemy().kill().kill().items.rateMul(s.player), s.enter().items.rateMul(s.player)], [1, 1], [0.94, 1]],
  mg_bruta: [(s) => [s.shoot({ mods: Object.assign(s.player.mods, { burn: 1 }) }).shot.dmg, s.shot.mods.burn, s.player.mods.burn], [10, 1, 1], [13, 0, 1]],

  // How shots fly
  mg_acelera: [(s) => pass(s.as({ y: s.player.y + 150 }).shoot(), 30).shot.vy, -8, -16.26],
  mg_espiral: [(s) => [s.shoot().shot.dmg, pass(s, 6).shot.x - s.player.x], [10, 0], [11.5, 13.35]],
  mg_punos: [(s) => [live(s, 480).shoot().shot.dmg, s.shoot().shoot().shoot().shot.dmg, s.room.shots[0].pierce], [10, 10, 0], [15, 10, 3]],
  mg_venganza: [(s) => pass(s.enemy(0, { x: s.player.x + 150, y: s.player.y }).hurt().shoot(), 10).shot.vx, 0, 7.46],
  mg_calculo: [(s) => pass(s.enemy(160), 1).do(() => (s.foe.x += 3)).later(1).shoot().shot.vx, 0, 2.93],
  mg_vuelta: [(s) => pass(s.shoot({ range: 2000 }), 40).shot.y > s.G.C.CY, false, true],
  mg_remolino: [(s) => pass(wall(s.enemy(100).shoot()), 10).foe.y - s.player.y, -100, -88],

  // Hits
  mg_fauces: [(s) => [0, 4].map((dir) => dealt(s.enemy(150, { dir }))), [10, 10], [10, 18]],
  mg_aura: [(s) => [dealt(s.enemy(150, { hp: 50 })), dealt(s.enemy())], [10, 10], [14, 10]],
  mg_variado: [(s) => [dealt(s.enemy()), dealt(s), dealt(s.enemy())], [10, 10, 10], [11, 10, 11]],
  mg_doble: [(s) => [dealt(s.as({ elem: "grass" }).enemy()), s.shot.pierce, s.items.onHitEnemy(s.player, s.foe, 10, s.shot, s.room, s.game)], [10, 0, 10], [10, 1, 20]],
  mg_alas: [(s) => [dealt(s.enemy(150, { flying: true })), s.foe.stun], [10, 0], [16, 60]],
  mg_presion: [(s) => s.enemy(150, { cd: 0 }).hit().foe.cd, 0, 90],
  mg_carga: [(s) => s.enemy(150, { y: s.G.C.OY + 18 }).hit().later().wound, 0, 10],
  mg_filial: [(s) => pass(s.enemy(150).hit().do(() => (s.room.shots = [])), 12).wound, 0, 2.5],
  mg_critcura: [(s) => s.enemy().do(() => dealt(s, { crit: true })).do(() => dealt(s, { crit: true })).player.hp, 6, 7],
  mg_ladron: [(s) => s.enemy().hit(9).drops, "", "coin,coin,coin"],
  mg_escarcha: [(s) => shots(s.enemy(150, { slowT: 9 }).hit(2)).filter(({ child }) => child).length, 0, 4],
  mg_filo: [(s) => s.enemy(250).enemy(150).do(() => dealt(s, { crit: true })).room.enemies[0].hp, 100, 94],
  mg_drenadoras: [(s) => [onBeat(s).enemy(150).hit().later(60).wound, s.kill().player.hp], [0, 6], [2, 6]],

  // Where somebody fell
  mg_pira: [(s) => onBeat(s).enemy(100).kill().kill().kill().later(20).wound, 0, 2.5],
  mg_aullido: [(s) => s.enemy().kill({ burnT: 9 }).foe.stun, 0, 60],
  mg_rencor: [(s) => pass(s.enemy(200).kill(), 3).wound, 0, 7.5],
  mg_diamantes: [(s) => s.enemy().kill({ boss: true }).room.pickups.length, 0, 6],

  // Hurts
  mg_pararrayos: [(s) => [1, 2, 3].map(() => s.as({ active: s.G.itemById("muneco"), hp: 8 }).hurt(1, electric(s)).player.charge), [0, 0, 0], [0, 0, 1]],
  mg_coraza: [(s) => [s.hurt(1, new s.G.Shot(0, 0, 0, -4)).player.hp, s.hurt(1, new s.G.Shot(0, 0, 0, 4)).player.hp], [5, 4], [5, 5]],

  // Rooms
  mg_intimida: [(s) => [s.enter().later(1).foe.knockY, s.do(() => (s.foe.knockY = 0)).later(120).foe.knockY], [0, 0], [-2.5, 0]],
  mg_brotes: [(s) => shots(pass(s.enter(), 30)).map(({ dmg }) => dmg), [], [2.5, 2.5]],
  mg_arena: [(s) => onBeat(s).enemy().later(60).later(1).wound, 0, 1.5],
  mg_vendaval: [(s) => s.enemy().bullet(50).later().shot.vx, 0, 6],
  mg_prevision: [(s) => [s.bullet(69).later().later().shot.vy, s.bullet(71).later().shot.vy], [4, 4], [2, 4]],
  mg_granizo: [(s) => vi.spyOn(Math, "random").mockReturnValue(0.5) && s.enemy().bullet().do(() => s.G.StoneFX.enemyWall(s.shot, s.room, s.game)) && shots(s).map(({ dmg }) => dmg), [], [2.5]],

  // Every step
  mg_estela: [(s) => live(onBeat(s).enemy(20).as({ moving: true }), 15).later().wound, 0, 1.75],
  mg_canones: [(s) => shots(live(s.enemy(), 1)).map(({ vx }) => Math.round(vx)), [], [10, -10]],
  mg_excavar: [(s) => [live(s.enemy(100), 420).player.invuln, live(s, 50).wound], [0, 0], [52, 10]],
  mg_pesado: [(s) => [s.G.StoneFX.noPull(s.player), s.do(placeCrate).as({ moving: true }).step().room.props[0].alive], [false, true], [true, false]],
  mg_salto: [(s) => s.as({ moving: true, vx: 3 }).step().as({ vx: -3 }).step().player.x - s.G.C.CX, 0, -44],

  // Bombs, rocks, hearts, bosses
  mg_charco: [(s) => s.enemy(40).do(() => s.G.StoneFX.bombBoom({ ...s.player, owner: s.player }, s.room, s.game)).later().foe.slowT, 0, 20],
  mg_excavadora: [(s) => [1, 2, 3].map(() => s.do(() => s.items.rockBroken(s.room, s.game, 500, 300)).player.soul), [0, 0, 0], [1, 2, 2]],
  mg_cura: [(s) => s.do(() => s.game.collectPickup(new s.G.Pickup("halfheart", 0, 0), s.room, s.player)).player.hp, 7, 8],
  mg_presagio: [(s) => s.G.StoneFX.tellK(s.game), 1, 1.3],
  mg_faro: [(s) => s.G.StoneFX.noFog(s.player), false, true],
};

describe("without the stone, and with it:", () => {
  test.each(Object.entries(EFFECTS))("%s", (flag, [measure, without, withIt]) => {
    // Each measurement gets a stage of its own, since the scenes change players, enemies and
    // frames. Comparing them as a pair shows both at once on failure, and also catches a scene
    // that gives the stone's result without the stone.
    expect([measured(new Stage(), measure), measured(new Stage(), measure, flag)]).toEqual([without, withIt]);
  });
});

test("what stones left in a room, and what they had given there, is gone on the next visit", () => {
  const s = new Stage();
  // At 0, chances of the form `Math.random() < p` come true, so the coins don't vary from run to
  // run.
  vi.spyOn(Math, "random").mockReturnValue(0);
  Object.assign(s.player.flags, { mg_ladron: true, mg_rencor: true });
  s.enemy().hit(9).kill();
  // Nine hits yield three coins, as in the table, and the kill leaves one ghost.
  expect([s.drops, s.room._sx?.ghost.length]).toEqual(["coin,coin,coin", 1]);
  s.enter().hit(9);
  // Three coins still lie there and three more fall, so the count of what was given has started
  // anew. The ghost is gone because it belonged to the earlier visit.
  expect([s.room.pickups.length, s.room._sx?.ghost.length]).toEqual([6, 0]);
  // Gives the tests after this one their real chance back.
  vi.restoreAllMocks();
});

test("a run goes on with its stones on a page whose clock is behind", () => {
  // The last volley is set a million frames ahead of a new stage's clock. Were the plain
  // difference used, it would be negative and the cannons would stay silent until the clock caught
  // up.
  const s = new Stage().with({ canF: 1e6 }).enemy();
  s.player.flags.mg_canones = true;
  // One shot to each side, in the very first step.
  expect(s.step().room.shots.length).toBe(2);
});

test("whoever is under ground when the fight ends comes up all the same", () => {
  // Under ground from the start, without the steps that normally lead there.
  const s = new Stage().with({ dig: 2 });
  s.player.flags.mg_excavar = true;
  // A cleared room is the point of the case: coming up must not depend on enemies being left.
  s.room.cleared = true;
  // Far more steps than the dig has left, so a counter that stands still or starts over would
  // show.
  expect(live(s, 99).player.fx).toMatchObject({ dig: 0 });
  expect(s.player.fx.digT ?? 0).toBe(0);
});
