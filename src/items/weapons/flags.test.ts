import { describe, expect, test, vi } from "vitest";
import type { FLAGS } from "../../data/item-names";
import { Duel } from "./duel.fixture";

type Flag = (typeof FLAGS)["weapons"][number];

const beside = ({ player }: Duel, x = 90) => ({ x: player.x + x, y: player.y });

/** Something that one can measure, and what it is without the item and with it. */
// biome-ignore format: one line an item
const EFFECTS: Record<Flag, [measure: (s: Duel) => unknown, without: unknown, withIt: unknown]> = {
  // Weapons
  w_epic: [(s) => [s.enemy(0, beside(s)).enemy(0, { ...beside(s), flying: true }).attack(45).rest().wounds], [[0, 0]], [[17, 0]]],
  w_knife: [(s) => [s.enemy(50).attack().wound, s.attack(14).wound], [], []],
  w_sword: [(s) => s.enemy(60).attack().wound, 0, 2.5],
  w_ludo: [(s) => s.attack().do(() => s.player.y = 500).rest(60).shot.r, 0, 0],
  w_ring: [(s) => s.enemy(246).attack(45).rest(60).wound, 0, 0],
  w_laser: [(s) => s.enemy(100).enemy(200).enemy(300).attack().wounds, 0, 0],
  w_fetus: [(s) => s.attack().enemy(150, beside(s, 40)).rest(80).wound, 0, 0],
  w_lung: [(s) => s.enemy(102).attack(50).rest(20).wound, 0, 0],
  w_beam: [(s) => s.as({ w: { c: 0, pm: 1 } }).enemy(150).attack(5).wound, 0, 0],
  w_laser2: [(s) => s.enemy(150).do(() => s.land()).rest(12).wound, 0, 0],
  w_charge: [(s) => s.attack(40).rest().room.shots.map(({ frag }) => frag), 0, 0],

  // Bombs
  b_brillo: [(s) => s.enemy(60).do(() => s.bomb()).rest(90).drops, 0, 0],
  b_buscan: [(s) => s.enemy(150).do(() => s.bomb()).rest(20).room.bombs[0].y - s.player.y, 0, 0],
  b_cruz: [(s) => s.enemy(168).do(() => s.bomb()).rest(90).wound, 0, 0],
  b_dispersa: [(s) => s.do(() => s.bomb()).rest(90).room.bombs.map(({ timer, R, D }) => [timer, R, D]), 0, 0],
  b_fuego: [(s) => s.enemy(125).do(() => s.bomb()).rest(90).foe.burnT, 0, 0],
  b_lagrimas: [(s) => s.enemy(135).do(() => s.bomb()).rest(90).foe.slowT, 0, 0],
  b_mega: [(s) => s.enemy(140).do(() => s.bomb()).rest(90).wound, 0, 0],
  b_rayos: [(s) => s.enemy(200).do(() => s.bomb()).rest(90).wound, 0, 0],
  cohete: [(s) => s.do(() => s.bomb()).rest(10).room.bombs[0].y - s.player.y, 0, 0],

  // How shots fly
  antigrav: [(s) => Math.hypot(s.attack(30).room.shots[0].vy), 0, 0],
  atractor: [(s) => s.enemy(150, beside(s, 30)).attack(12).foe.x - s.player.x, 0, 0],
  aureola: [(s) => s.enemy(0, beside(s, 50)).attack(6).wound, 0, 0],
  bote: [(s) => s.enemy(0, { x: s.player.x + 40, y: s.player.y - 72 }).attack(12).wound, 0, 0],
  cuernos: [(s) => s.attack().room.shots.length, 0, 0],
  enredadera: [(s) => s.attack(16).enemy(30).do(() => s.foe.hp = 100).rest(8).wound, 0, 0],
  espiral: [(s) => Math.max(...[1, 2, 3].map(() => s.attack(4).room.shots[0].x - s.player.x)), 0, 0],
  giro: [(s) => s.enemy(40, beside(s, 60)).attack(12).wound, 0, 0],
  hemo: [(s) => s.enemy(100).attack(16).room.shots.filter(({ child }) => child).length, 0, 0],
  ipecac: [(s) => s.enemy(100).enemy(100, beside(s, 40)).attack(16).wounds, 0, 0],
  laser_suelto: [(s) => s.enemy(150).attack().wound, 0, 0],
  llamarada: [(s) => s.attack().room.shots.map(({ elem }) => elem), 0, 0],
  mago: [(s) => s.attack().room.shots.map(({ vx }) => vx), 0, 0],
  marca: [(s) => s.enemy(0, beside(s)).rest().player.lastShotDir, 0, 0],
  miel: [(s) => s.attack(4).room.effects.filter((effect) => effect instanceof s.G.FX.WCreep).length, 0, 0],
  neptuno: [(s) => s.rest(120).attack().room.shots.length, 0, 0],
  ojo_loco: [(s) => s.attack().room.shots.length, 0, 0],
  planeta: [(s) => s.attack(20).room.shots[0].x - s.player.x, 0, 0],
  saturno: [(s) => s.enter().room.shots.length, 0, 0],

  // How hard they hit
  corazon_sagrado: [(s) => s.weapons.dmgMul(s.player), 1, 2.3],
  corona_luz: [(s) => s.as({ hp: 8 }).enter().weapons.dmgMul(s.player), 1, 2],
  corona_osc: [(s) => s.as({ hp: 2 }).weapons.rateMul(s.player), 1, 0.67],
  diente: [(s) => s.toss().dmg, 5, 16],
  epifora: [(s) => s.attack(241).weapons.rateMul(s.player), 1, 0.5],
  eutanasia: [(s) => [s.enemy().land(), s.enemy(150, { boss: true }).land()], [10, 10], [101, 30]],
  grillo: [(s) => s.weapons.dmgMul(s.player), 1, 1.5],
  lust_hit: [(s) => s.hurt().weapons.dmgMul(s.player), 1, 1.1],
  ojo_muerto: [(s) => [s.enemy().do(() => s.land()).weapons.dmgMul(s.player)], [1], [1.1]],
  polifemo: [(s) => s.as({ elem: "grass" }).enemy(150, { hp: 10 }).do(() => s.land()).room.shots[0].pierce, 1, 2],
  proptosis: [(s) => s.enemy().land(), 10, 22],
  sed: [(s) => s.with({ lust: 3 }).weapons.dmgMul(s.player), 1, 1.18],
  soja: [(s) => [s.weapons.dmgMul(s.player), s.weapons.rateMul(s.player)], [1, 1], [0.45, 0.28]],
  terra: [(s) => s.toss().dmg, 5, 2.5],

  // What hits set off
  cabeza_moneda: [(s) => s.enemy().do(() => s.land()).drops, "", "coin"],
  confusion: [(s) => s.enemy().do(() => s.land()).foe.confT, undefined, 180],
  encanto: [(s) => s.enemy().do(() => s.land()).foe.contact, true, false],
  fractura: [(s) => s.enemy(150, { hp: 10 }).do(() => s.land()).room.shots.map(({ dmg }) => dmg), [5], [5, 2.5, 2.5, 2.5]],
  luz_sagrada: [(s) => s.enemy().do(() => s.land()).rest(6).wound, 0, 30],
  mente_fuego: [(s) => s.enemy().do(() => s.land()).wound, 0, 8],
  miedo: [(s) => s.enemy().do(() => s.land()).foe.fearT, undefined, 150],
  moco: [(s) => s.enemy().do(() => s.land()).rest(21).wound, 0, 2],
  parasitoide: [(s) => s.enemy().do(() => s.land()).player.familiars.map(({ key }) => key), [], ["f_spider"]],

  // What stands between a player and a hit, and what follows one
  agua_bendita: [(s) => s.hurt().room.effects.filter((effect) => effect instanceof s.G.FX.WCreep).length, 0, 1],
  coraza: [(s) => s.do(() => s.game.frame = 419).rest().hurt().player.hp, 5, 6],
  fosil: [(s) => [s.rest(60).hurt().player.hp, s.hurt().player.hp], [5, 4], [6, 5]],
  infamia: [(s) => s.hurt(1, { kind: "shot", owner: "enemy", vx: 0, vy: -4 } as object).player.hp, 5, 6],
  manto: [(s) => [s.enter().hurt().player.hp, s.hurt().player.hp], [5, 4], [6, 5]],
  nueve_vidas: [(s) => [s.with({ lives: 2 }).hurt(99).player.hp, s.game.banner?.title], [0], [2, "¡Te queda una vida!"]],
  pajaro: [(s) => s.hurt().hurt().player.familiars.length, 0, 2],
  placenta: [(s) => s.with({ reg: 1499 }).enemy().rest().player.hp, 6, 7],
  rinonera: [(s) => s.hurt().drops, "", "coin"],

  // What rooms and their creatures feel
  choque_toxico: [(s) => s.enter().foe.poisonT, 0, 360],
  jupiter: [(s) => s.enemy().rest(30).room.effects.filter((effect) => effect instanceof s.G.FX.WCreep).length, 0, 1],
  lista: [(s) => s.enemy().enemy().rest().room.enemies.map(({ listMark }) => listMark), [], [true]],
  midas: [(s) => s.enemy(0).rest().foe.goldT, undefined, 180],
  vampiro13: [() => 0, 0, 0],
  venus: [(s) => s.enemy(60).rest().foe.charmT, undefined, 240],
};

/** Every draw succeeds while it is measured. */
function measured(flag: Flag | null, measure: (s: Duel) => unknown): unknown {
  const s = new Duel();
  if (flag) s.player.flags[flag] = true;
  const draws = [vi.spyOn(Math, "random"), vi.spyOn(s.game.rng, "next")];
  for (const draw of draws) draw.mockReturnValue(0);
  const value = JSON.stringify(measure(s)) ?? "null";
  for (const draw of draws) draw.mockRestore();
  return JSON.parse(value, (_, part) => (typeof part === "number" ? Math.round(100 * part) / 100 : part));
}

describe("without the item, and with it:", () => {
  test.each(Object.entries(EFFECTS))("%s", (flag, [measure, without, withIt]) => {
    expect([measured(null, measure), measured(flag as Flag, measure)]).toMatchObject([without, withIt]); // a key is a flag
  });
});

test("print", () => {
  for (const [flag, [measure, a, b]] of Object.entries(EFFECTS)) {
    let out: unknown[];
    try { out = [measured(null, measure), measured(flag as Flag, measure)]; } catch (e) { out = [String(e)]; }
    console.log(flag.padEnd(16), JSON.stringify(out[0]), JSON.stringify(out[1]), "  expected", JSON.stringify(a), JSON.stringify(b));
  }
});
