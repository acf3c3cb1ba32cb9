/*
 * Checks item effects by taking the same measurement twice, once on a stage without the item and
 * once on another that has it. A row of the table gives the measure, the value expected without
 * the item and the value expected with it. The measure drives the stage through shots, hurts,
 * rooms or steps, mostly by chained calls, and returns the number, list or object in which the
 * item should show. Small helpers under the table set up what a few rows need in the room or on
 * the player, and one parametrised test at the end runs the rows one by one.
 */
import { describe, expect, test } from "vitest";
import type { FLAGS } from "../data/item-names";
import { measured, Stage } from "./effects.fixture";

/**
 * The key type of the table below. As long as FLAGS keeps its entries as literal types,
 * Record<Flag, …> demands a row for each of them, so a new item flag stops the type check until
 * its effect has been given a measure here, and a row for a removed flag is refused as well.
 */
type Flag = (typeof FLAGS)["items"][number];

/** Something that one can measure, and what it is without the item and with it. */
// biome-ignore format: one line an item
const EFFECTS: Record<Flag, [measure: (s: Stage) => unknown, without: unknown, withIt: unknown]> = {
  // Numbers
  aura_lenta: [(s) => s.items.enemySpeedK(s.game, s.enemy(149).foe), 1, 0.5],
  brazalete: [(s) => s.as({ items: ["a", "a", "b", "c"] }).items.dmgAdd(s.player), 0, 0.6],
  calor: [(s) => s.items.burnFrames(s.shoot().shot, 120), 120, 240],
  estatua: [(s) => s.with({ stillT: 30 }).items.dmgMul(s.player), 1, 2],
  estelar: [(s) => s.as({ coins: 35 }).items.dmgAdd(s.player), 0, 0.6],
  eterna: [(s) => s.items.blocksEvolution(s.player), false, true],
  exceso_alma: [(s) => s.do(() => s.player.heal(5, true)).player.soul, 0, 2],
  ferrea: [(s) => [s.items.speedAdd(s.player), s.items.shotBreaksRock(s.shoot().shot)], [0, false], [-0.5, true]],
  furia_apuro: [(s) => [0, 1].map((soul) => s.as({ hp: 2, soul }).items.dmgMul(s.player)), [1, 1], [1.5, 1]],
  globo: [(s) => s.items.overGround(s.player, new s.G.Hazard(0, 0, "acid", 9, 9)), false, true],
  luminosa: [(s) => s.as({ elem: "electric" }).items.dmgMul(s.player), 1, 2],
  lustre: [(s) => s.items.dmgMul(s.player), 1, 1.25],
  mini_seta: [(s) => [s.items.speedAdd(s.player), s.step().player.scale], [0, 2.5], [0.4, 2]],
  perla: [(s) => s.items.freeGoldChest(s.player), false, true],
  pluma: [(s) => s.with({ calmT: 900 }).items.speedAdd(s.player), 0, 1],
  plumbea: [(s) => s.items.enemySpeedK(s.game, null), 1, 0.8],
  prisa_apuro: [(s) => s.as({ hp: 2 }).items.speedAdd(s.player), 0, 1.2],
  refresco: [(s) => s.with({ buys: 7, buys0: 2 }).items.speedAdd(s.player), 0, 0.5],
  repartir: [(s) => s.items.familiarDmgK(s.player), 1, 2],
  seta_grande: [(s) => s.step().step().player.scale, 2.5, 3],

  // Shots
  boomerang: [(s) => s.shoot() && [1, 2].map(() => s.items.shotRange(s.shot)), [false, false], [true, false]],
  critico_apuro: [(s) => s.as({ hp: 2 }).shoot().shot.dmg, 10, 20],
  disco: [(s) => s.shoot().shot.elem, "normal", "electric"],
  eco: [(s) => s.shoot().do(() => s.items.queueEcho(s.player, s.shot, s.game, s.room)).later(30).step().shot.dmg, 10, 5],
  escama: [(s) => [1, 2, 3, 4].map(() => s.shoot().shot.dmg), [10, 10, 10, 10], [10, 10, 10, 20]],
  espray: [(s) => s.do(() => s.items.onActiveUsed(s.player, s.room, s.game)).items.rateMul(s.player), 1, 0.67],
  gema: [(s) => [s.enter().shoot().shot.dmg, s.shoot().shot.dmg], [10, 10], [40, 10]],
  lento: [(s) => s.bullet().later().later().shot.vy, 4, 3],
  psiquico: [(s) => s.shoot().as({ lastShotDir: { x: 1, y: 0 } }).later().shot.vx, 0, 0.56],
  seguro_fallo: [(s) => s.shoot().do(() => s.items.onShotWall(s.shot, s.room, s.game)).shoot().shot.dmg, 10, 20],

  // Hits and kills
  atadura: [(s) => s.enemy(150, { slowT: 9 }).hit().dealt, 10, 13],
  clavo: [(s) => s.enemy().hit(5).later(119).later(1).wound, 0, 15],
  desgarro: [(s) => [s.enemy().hit(2).dealt, s.hit(20).dealt], [10, 10], [10.8, 17.2]],
  ejecutar: [(s) => s.items.execute(s.player, s.enemy(150, { hp: 20 }).foe, 8, s.room), 8, 21],
  experto: [(s) => s.enemy(150, { boss: true }).hit().dealt, 10, 13],
  garfio: [(s) => s.enemy().hit().foe.knockY, 0, 4],
  gorra: [(s) => s.enemy().kill().kill().kill().player.familiars.length, 0, 2],
  plata: [(s) => s.enemy().hit().room.shots.map(({ dmg }) => dmg), [10], [10, 5, 5]],
  quemarropa: [(s) => [s.enemy(136).hit().dealt, s.enemy(135).hit().dealt], [10, 10], [10, 16]],
  raiz: [(s) => s.enemy().hit(4).player.hp, 6, 7],
  terrible: [(s) => s.enemy().kill().wound, 0, 7.5],
  tres_elementos: [(s) => s.enemy().kill().room.shots.map(({ elem }) => elem), [], ["fire", "electric", "ice"]],

  // Hurts
  arcilla: [(s) => s.hurt().player.invuln, 70, 112],
  casco: [(s) => s.enemy(135).hurt().wound, 0, 10],
  chaleco: [(s) => s.enter().hurt(1, { kind: "shot" }).hurt(1, { kind: "shot" }).player.hp, 4, 5],
  cura_apuro: [(s) => s.hurt(4).hurt().player.hp, 1, 3],
  eject: [(s) => s.enemy().hurt().player.y > s.G.C.CY, false, true],
  enigma: [(s) => s.hurt().player.hp, 5, 6],
  gafas_prot: [(s) => s.hurt(1, { kind: "hazard" }).player.hp, 5, 6],
  hierba_mental: [(s) => s.enemy(150, { knockY: -1 }).hurt().foe.knockY, -1, -15],
  hierro: [(s) => s.hurt(2).hurt(1).player.hp, 3, 4],
  magma: [(s) => s.enemy(135).hurt().wound, 0, 7.5],
  musgo: [(s) => s.hurt().hurt().items.dmgAdd(s.player), 0, 0.6],
  paraguas: [(s) => s.hurt(1, { kind: "shot" }).player.hp, 5, 6],
  piromano: [(s) => s.hurt(2, { explosion: true }).player.hp, 4, 7],
  pluma_plata: [(s) => s.with({ wingT: 899 }).step().hurt().hurt().player.hp, 4, 5],
  protector: [(s) => s.hurt(2, { explosion: true }).player.hp, 4, 6],
  revest: [(s) => [s.as({ coins: 5 }).hurt().player.coins, s.hurt().player.hp], [5, 4], [2, 5]],
  revivir: [(s) => [s.hurt(99).player.hp, s.hurt(99).player.dead], [0, true], [4, true]],
  seguro_deb: [(s) => s.hurt().items.dmgMul(s.player), 1, 2],
  tarjeta: [(s) => s.enemy().hurt(1, s.foe).foe.knockY, 0, -16],
  tuberculo: [(s) => s.as({ active: s.G.itemById("muneco") }).hurt().player.charge, 0, 1],

  // Rooms
  alivio: [(s) => s.enter().clear().enter().hurt().clear().drops, "", "heart"],
  alma_salas: [(s) => s.clear(5).player.soul, 0, 2],
  cebo: [(s) => s.enemy().fill().room.enemies.length, 1, 2],
  cometa: [(s) => [s.enter().later(25).wound, s.later(1).wound, s.later(99).wound], [0, 0, 0], [0, 25, 25]],
  concha: [(s) => s.clear().drops, "", "chest"],
  corona: [(s) => [s.enemy().enemy().enemy().fill().room.enemies.length, s.drops], [3, ""], [1, "coin,coin"]],
  defensa_x: [(s) => s.enter("boss").enter("boss").player.soul, 0, 2],
  elixir: [(s) => s.as({ active: s.G.itemById("muneco") }).clear().player.charge, 0, 1],
  energia: [(s) => s.enter("boss").clear().player.hp, 6, 8],
  estrella: [(s) => s.enter("secret").enter("secret").player.bonus.luck, 0, 1],
  opciones: [(s) => s.do(offerItem).fill("treasure").fill("treasure").room.pedestals.length, 1, 3],
  pase_orbe: [(s) => s.do(lockTreasure).enter().room.doors.n?.state, "locked", "open"],
  petalo: [(s) => s.enter().clear().enter().hurt().clear().items.dmgAdd(s.player), 0, 0.2],
  puro: [(s) => s.enemy().enemy().fill().fill().room.enemies.length, 2, 1],
  raro: [(s) => [s.enter().player.mods.burn, s.clear().player.mods.burn], [0, 0], [1, 0]],
  superrep: [(s) => s.enter().foe.stun, 0, 110],
  unica: [(s) => s.enter().items.rateMul(s.player), 1, 0.6],
  vel_x: [(s) => s.enter().items.speedAdd(s.player), 0, 1.4],

  // Floors, takings, purchases, rocks
  corazon_escama: [(s) => s.nextFloor().player.soul, 0, 2],
  cupon: [(s) => s.items.shopPriceK(s.game), 1, 0.5],
  limonada: [(s) => s.buy().player.hp, 6, 7],
  mejora: [(s) => s.nextFloor().items.dmgAdd(s.player), 0, 0.3],
  moneda_ant: [(s) => s.buy(5).player.coins, 0, 5],
  roca_inc: [(s) => s.do(() => s.items.rockBroken(s.room, s.game, s.player.x, s.player.y)).drops, "", "coin"],
  suerte_inc: [(s) => s.nextFloor().player.bonus.luck, 0, 1],
  vadoro_vureze: [(s) => s.do(takeMixedBlessing).player.bonus, { dmg: -1, rate: 2, luck: 1 }, { dmg: 0, rate: 0, luck: 1 }],
  vasija: [(s) => s.clear(20).nextFloor().room.pickups.length, 0, 20],

  // Every step
  anula: [(s) => s.shoot().bullet().later().room.shots.filter(({ dead }) => dead).length, 0, 2],
  contra: [(s) => s.enemy().bullet(35).later().do(() => (s.shot.x += 40)).later(20).later(20).room.shots.length, 1, 2],
  diamante: [(s) => s.do(() => (s.game.frame = 0)).enemy(10, { r: 35 }).later().later(1).wound, 0, 3],
  electrizador: [(s) => s.enemy().with({ zap: 299 }).step().wound, 0, 10],
  marea: [(s) => s.with({ waveT: 700 }).enemy(220).step().enemy(219).step().foe.knockY, 0, -14],
  pomez: [(s) => s.enemy().do(placeBomb).later().room.bombs[0].y - s.player.y, 0, -1.8],
  regadera: [(s) => s.do(lightFire).shoot().later().room.hazards[0].life, 99, 14],
};

/**
 * Gives the opciones row the one pedestal it starts from: two fills later there is still 1 without
 * the item, and there are 3 with it. This helper and those after it are constants declared below
 * the table. That works because the rows name them only inside their measures, which run when all
 * of them are already set.
 */
const offerItem = ({ G, room }: Stage) => room.pedestals.push(new G.Pedestal(G.ITEMS[0], 0, 0));
/**
 * Replaces the whole set of doors, so that the north one is the only door left. The pase_orbe row
 * then enters the room and reads the state of that same door, which stays "locked" without the
 * item and becomes "open" with it. The target type has to be "treasure", as that is the case the
 * row is about.
 */
const lockTreasure = ({ room }: Stage) => (room.doors = { n: { to: "", state: "locked", targetType: "treasure" } });
/**
 * The bomb lies exactly where the player stands, so the distance that the pomez row reads starts
 * at 0, and whatever it shows later is movement: still 0 without the item, -1.8 with it, which is
 * upwards. The owner is assigned afterwards, since the constructor is given only the position.
 */
const placeBomb = ({ G, room, player }: Stage) =>
  room.bombs.push(Object.assign(new G.Bomb(player.x, player.y), { owner: player }));
/**
 * The fire burns on the player's own spot, from where the regadera row shoots. The closing 99 is
 * the life that the row still finds without the item, against 14 with it. Change the one and the
 * expected value in the table has to change too.
 */
const lightFire = ({ G, room, player }: Stage) => room.hazards.push(new G.Hazard(player.x, player.y, "fire", 30, 99));
/**
 * Adds an item with good and bad stats at once. The spread makes a copy, so the shared entry in
 * G.ITEMS keeps its own stats, and the flag is cleared so that no effect of that first item mixes
 * with the one under test. In the vadoro_vureze row dmg -1 and rate 2 both come out as 0 with the
 * item, while luck 1 is kept: there a raised rate counts as a drawback, just as lowered damage
 * does.
 */
const takeMixedBlessing = ({ G, player, game }: Stage) =>
  player.addItem({ ...G.ITEMS[0], flag: undefined, stats: { dmg: -1, rate: 2, luck: 1 } }, game);

describe("without the item, and with it:", () => {
  // Object.entries turns the table into pairs of flag and row, and test.each hands each pair over
  // as the two arguments. The "%s" takes the flag, so a failure is reported under the name of the
  // item.
  test.each(Object.entries(EFFECTS))("%s", (flag, [measure, without, withIt]) => {
    // Measures change their stage, so each of the two gets a new one; on a shared stage the first
    // run would leave its hurts, shots and rooms to the second. For lustre the pair has to come
    // out as [1, 1.25]. Objects inside the pair are matched by the listed fields only, which lets
    // vadoro_vureze name three bonuses and ignore others, while arrays must agree in length.
    expect([measured(new Stage(), measure), measured(new Stage(), measure, flag)]).toMatchObject([without, withIt]);
  });
});
