/*
 * Tests the flags of weapons by measuring the same thing twice, on a stage without the item and on
 * one with it. EFFECTS has a row for each flag: a function that plays a short scene and returns a
 * value, then the two values expected. The single test at the end runs every row. Since the table
 * is a Record over Flag, the compiler reports a flag that has no row. Within a scene the order of
 * calls counts: attack and rest move the game on, land and bomb act at that moment, and the value
 * is read last.
 */
import { describe, expect, test } from "vitest";
import type { FLAGS } from "../../data/item-names";
import { measured } from "../effects.fixture";
import { Duel } from "./duel.fixture";

/** What only counts kills is tested with them. */
type Flag = Exclude<(typeof FLAGS)["weapons"][number], "vampiro13">;

/**
 * Passed as changes to enemy(), this places a foe 90 to the right, level with the player and thus
 * out of the line of upward shots. So marca can expect a lastShotDir.x of 1, and w_epic needs its
 * own way of reaching the two foes there.
 */
const beside = ({ player }: Duel) => ({ x: player.x + 90, y: player.y });

/**
 * Puddles of every kind count, also those that are fading. It takes a Duel, and the steps of a
 * scene return their Duel, so a whole scene fits between the brackets, as in creepsIn(s.hurt()).
 * The class comes from the G of that stage, because instanceof needs the very class the puddles
 * were made from.
 */
const creepsIn = ({ G, room }: Duel) => room.effects.filter((effect) => effect instanceof G.FX.WCreep).length;

/**
 * For enredadera: two shots that stand still, 60 to the left and right of the latest enemy.
 * Without the item they touch nothing in the 4 steps that follow, and the wound stays 0; with it
 * the expected wound is 0.75. An enemy has to be there first, since the places are taken from
 * s.foe.
 */
function flankWithShots(s: Duel): void {
  // toss() makes a shot at the player's place that flies upwards. Object.assign changes that same
  // object, so the shot itself is moved and halted, not a copy.
  for (const side of [-60, 60]) Object.assign(s.toss(), { x: s.foe.x + side, y: s.foe.y, vx: 0, vy: 0 });
}

/** Something that one can measure, and what it is without the item and with it. */
// biome-ignore format: one line an item
const EFFECTS: Record<Flag, [measure: (s: Duel) => unknown, without: unknown, withIt: unknown]> = {
  // Weapons
  w_epic: [(s) => s.enemy(0, beside(s)).enemy(0, { ...beside(s), flying: true }).attack(45).rest().wounds, [0, 0], [17, 0]],
  w_knife: [(s) => [s.enemy(50).attack().wound, s.attack(14).wound], [0, 5], [5.5, 11.66]],
  w_sword: [(s) => s.enemy(60).attack().wound, 0, 2.5],
  w_ludo: [(s) => s.attack(13).room.shots[0].r, 7, 13.36],
  w_ring: [(s) => s.enemy(246, { x: s.player.x + 60 }).attack(45).rest(60).wound, 0, 15.6],
  w_laser: [(s) => s.enemy(100).enemy(200).enemy(300).attack().wounds, [0, 0, 0], [3.5, 2.97, 2.53]],
  w_fetus: [(s) => s.attack().enemy(0, { x: s.player.x + 50 }).rest(80).wound, 0, 3.75],
  w_lung: [(s) => s.enemy(102, { x: s.player.x + 30 }).attack(50).rest(20).wound, 0, 7.05],
  w_beam: [(s) => s.as({ w: { c: 0, pm: 1 } }).enemy(150).attack(5).wound, 0, 11.5],
  w_laser2: [(s) => s.rest().enemy(150).do(() => s.land()).rest(12).wound, 0, 0.85],
  w_charge: [(s) => s.attack(40).rest().room.shots.map(({ frag = 0 }) => frag), [0], [12]],

  // Bombs
  b_brillo: [(s) => s.enemy(60).do(() => s.bomb()).rest(90).player.coins, 0, 1],
  b_buscan: [(s) => s.enemy(150).do(() => s.bomb()).rest(20).room.bombs[0].y - s.player.y, 4, -32],
  b_cruz: [(s) => s.enemy(168).do(() => s.bomb()).rest(90).wound, 0, 36],
  b_dispersa: [(s) => s.do(() => s.bomb()).rest(90).room.bombs.map(({ R, D }) => [R, D]), [], [[60, 14], [60, 14], [60, 14], [60, 14]]],
  b_fuego: [(s) => s.enemy(125).do(() => s.bomb()).rest(90).foe.burnT, 0, 300],
  b_lagrimas: [(s) => s.enemy(135).do(() => s.bomb()).rest(90).foe.slowT, 0, 150],
  b_mega: [(s) => s.enemy(140).do(() => s.bomb()).rest(90).wound, 0, 50],
  b_rayos: [(s) => s.enemy(200).do(() => s.bomb()).rest(90).wound, 0, 15],
  cohete: [(s) => s.do(() => s.bomb()).rest(10).room.bombs[0].y - s.player.y, 4, 74],

  // How shots fly
  antigrav: [(s) => [s.attack(30).room.shots[0].vy, s.rest().room.shots[0].vy], [-9, -9], [0, -9]],
  atractor: [(s) => s.enemy(150, { x: s.player.x + 30 }).attack(12).foe.x - s.player.x, 30, 27.75],
  aureola: [(s) => s.enemy(60, { x: s.player.x + 50 }).attack(6).wound, 0, 0.75],
  bote: [(s) => s.enemy(72, { x: s.player.x + 40 }).attack(12).wound, 0, 2.5],
  cuernos: [(s) => s.attack().room.shots.length, 1, 4],
  enredadera: [(s) => s.enemy().do(flankWithShots).rest(4).wound, 0, 0.75],
  espiral: [(s) => s.attack(4).room.shots[0].x - s.player.x, 0, -15.78],
  giro: [(s) => s.enemy(40, { x: s.player.x + 60 }).attack(12).wound, 0, 5],
  hemo: [(s) => s.enemy(100).attack(14).wound, 5, 9.4],
  ipecac: [(s) => s.enemy(100).enemy(100, { x: s.player.x + 60 }).attack(14).wounds, [5, 0], [9, 4]],
  laser_suelto: [(s) => s.enemy(141, { x: s.player.x - 51 }).attack().wound, 0, 3.75],
  llamarada: [(s) => s.attack().room.shots.map(({ elem }) => elem), ["normal"], ["fire", "normal"]],
  mago: [(s) => s.attack().room.shots.map(({ vx }) => vx), [0], [3.91, -3.91]],
  marca: [(s) => s.enemy(0, beside(s)).rest().player.lastShotDir.x, 0, 1],
  miel: [(s) => creepsIn(s.attack(4)), 0, 1],
  neptuno: [(s) => s.rest(120).attack().room.shots.length, 1, 11],
  ojo_loco: [(s) => s.attack().room.shots.length, 1, 2],
  planeta: [(s) => s.attack(20).room.shots[0].x - s.player.x, 0, 27.84],
  saturno: [(s) => s.enter().room.shots.length, 0, 7],

  // How hard they hit
  corazon_sagrado: [(s) => s.weapons.dmgMul(s.player), 1, 2.3],
  corona_luz: [(s) => s.as({ hp: 8 }).enter().weapons.dmgMul(s.player), 1, 2],
  corona_osc: [(s) => s.as({ hp: 2 }).weapons.rateMul(s.player), 1, 0.67],
  diente: [(s) => s.toss().dmg, 5, 16],
  epifora: [(s) => s.attack(241).weapons.rateMul(s.player), 1, 0.5],
  eutanasia: [(s) => [s.enemy().land(), s.enemy(150, { boss: true }).land()], [10, 10], [101, 30]],
  grillo: [(s) => s.weapons.dmgMul(s.player), 1, 1.5],
  lust_hit: [(s) => s.hurt().weapons.dmgMul(s.player), 1, 1.1],
  ojo_muerto: [(s) => s.enemy().do(() => s.land()).weapons.dmgMul(s.player), 1, 1.1],
  polifemo: [(s) => s.as({ elem: "grass" }).enemy(150, { hp: 10 }).do(() => s.land()).room.shots[0].pierce, 1, 2],
  proptosis: [(s) => s.enemy().land(), 10, 22],
  sed: [(s) => s.with({ lust: 3 }).weapons.dmgMul(s.player), 1, 1.18],
  soja: [(s) => [s.weapons.dmgMul(s.player), s.weapons.rateMul(s.player)], [1, 1], [0.45, 0.28]],
  terra: [(s) => s.toss().dmg, 5, 2.5],

  // What hits set off
  cabeza_moneda: [(s) => s.enemy().do(() => s.land()).drops, "", "coin"],
  confusion: [(s) => s.enemy().do(() => s.land()).foe.confT ?? 0, 0, 180],
  encanto: [(s) => s.enemy().do(() => s.land()).foe.contact, true, false],
  fractura: [(s) => s.enemy(150, { hp: 10 }).do(() => s.land()).room.shots.map(({ dmg }) => dmg), [5], [5, 2.5, 2.5, 2.5]],
  luz_sagrada: [(s) => s.enemy().do(() => s.land()).rest(6).wound, 0, 30],
  mente_fuego: [(s) => s.enemy().do(() => s.land()).wound, 0, 8],
  miedo: [(s) => s.enemy().do(() => s.land()).foe.fearT ?? 0, 0, 150],
  moco: [(s) => s.enemy().do(() => s.land()).rest(21).wound, 0, 2],
  parasitoide: [(s) => s.enemy().do(() => s.land()).player.familiars.map(({ key }) => key), [], ["f_spider"]],

  // What stands between a player and a hit, and what follows one
  agua_bendita: [(s) => creepsIn(s.hurt()), 0, 1],
  coraza: [(s) => s.do(() => s.game.frame = 419).rest().hurt().player.hp, 5, 6],
  fosil: [(s) => [s.rest(60).hurt().player.hp, s.hurt().player.hp], [5, 4], [6, 5]],
  infamia: [(s) => s.hurt(1, { kind: "shot", owner: "enemy", vx: 0, vy: -4 } as object).player.hp, 5, 6],
  manto: [(s) => [s.enter().hurt().player.hp, s.hurt().player.hp], [5, 4], [6, 5]],
  nueve_vidas: [(s) => [s.with({ lives: 2 }).hurt(99).player.hp, s.game.banner?.title ?? ""], [0, ""], [2, "¡Te queda una vida!"]],
  pajaro: [(s) => s.hurt().hurt().player.familiars.length, 0, 2],
  placenta: [(s) => s.with({ reg: 1499 }).enemy().rest().player.hp, 6, 7],
  rinonera: [(s) => s.hurt().drops, "", "coin"],

  // What rooms and their creatures feel
  choque_toxico: [(s) => s.enter().foe.poisonT, 0, 360],
  jupiter: [(s) => creepsIn(s.enemy().rest(30)), 0, 1],
  lista: [(s) => s.enemy().enemy().rest().room.enemies.filter(({ listMark }) => listMark).length, 0, 1],
  midas: [(s) => s.enemy(0).rest().foe.goldT ?? 0, 0, 180],
  venus: [(s) => s.enemy(60).rest().foe.charmT ?? 0, 0, 240],
};

// A failing row names its flag. If the first value is off, the stage or the plain game has
// changed; if the second is, look at the item. A change to Duel, such as its damage of 5 or its 14
// steps between shots, shifts the numbers of many rows at once.
describe("without the item, and with it:", () => {
  // Object.entries yields pairs of a flag and its row, which test.each spreads over the two
  // parameters; the %s in the title takes the flag. A new row in EFFECTS therefore becomes a test
  // without a change here.
  test.each(Object.entries(EFFECTS))("%s", (flag, [measure, without, withIt]) => {
    // Each half gets a new Duel, because a scene uses up its stage: health, enemies and the frame
    // count would carry over. With manto, two hits on a player with 6 health leave 5 and 4 without
    // the item, and 6 and 5 with it. Numbers are compared without tolerance, so a value like 11.66
    // must be exactly what measured() returns. Arrays must agree in length too, which is how rows
    // such as fractura check the number of shots.
    expect([measured(new Duel(), measure), measured(new Duel(), measure, flag)]).toMatchObject([without, withIt]);
  });
});
