/*
 * Uses each weapon active on a fresh stage and compares what is seen afterwards, then checks
 * refusals, the block during a league fight, and effects tied to blood and kills. The table USES
 * drives the first two tests: a row holds the situation, the observation and the expected value,
 * and the order of its keys is the order IDLE must follow. Its record type makes a missing item a
 * type error. Many observations advance the stage as they look, so the order inside an array
 * counts: elements are evaluated left to right.
 */
import { describe, expect, test, vi } from "vitest";
import { Duel } from "../weapons/duel.fixture";
import type { WeaponActiveId } from "./weapons";

const itemsOf = (s: Duel) => s.room.pedestals.map(({ def, price }) => [def.id, price]);

/**
 * The price decides the kind of offer: 0 is free, 7 must be paid, and a negative one such as -1 is
 * a deal, which the duplicator skips. Pedestals are pushed in call order, so the expected lists
 * can rely on position.
 */
function offer(s: Duel, price = 0): Duel {
  const pedestal = new s.G.Pedestal(s.G.itemById("proteina")!, s.player.x, s.player.y - 100, price);
  return s.do(() => s.room.pedestals.push(pedestal));
}

const keysOf = (s: Duel) => s.player.familiars.map(({ key }) => key);

/** A situation, and what one sees when the item has been used in it. */
// biome-ignore format: one line an item
const USES: Record<WeaponActiveId, [before: (s: Duel) => unknown, seen: (s: Duel) => unknown, expected: unknown]> = {
  // Attacks
  a_rayo_enorme: [(s) => s.enemy(150), (s) => s.rest(42).wound > 50, true],
  a_fosil_craneo: [(s) => s.enemy(120).enemy(0, { x: s.player.x + 120 }), (s) => s.rest(36).wounds.map((wound) => wound > 20), [true, true]],
  a_saca_botin: [() => {}, (s) => [s.room.bombs.map(({ timer }) => timer), s.rest(80).player.hp], [[34, 41, 48, 55, 62, 69], 6]],
  a_charco_acido: [(s) => s.enemy(50), (s) => s.rest(60).wound, 13],
  a_abono_insolito: [(s) => s.enemy(100).bullet(80), (s) => [s.foe.knockY, s.foe.stun, s.shot.vx], [-14, 40, 4]],
  a_pluma_mente: [(s) => { for (let i = 0; i < 7; i++) s.enemy(150, { x: 200 + 100 * i }); }, (s) => s.rest(20).wounds.filter((wound) => wound === 15).length, 5],
  a_guia_aventura: [(s) => s.enemy(200), (s) => s.wound, 40],
  a_meteorito: [(s) => s.enemy(200), (s) => [s.rest(33).wound, s.rest(1).wound], [0, 50]],
  a_abono_lento: [(s) => s.enemy().bullet(), (s) => [s.foe.slowT, s.shot.vy], [360, 2]],
  a_abono_fijador: [(s) => s.enemy().enemy(150, { boss: true }), (s) => s.room.enemies.map(({ stun, slowT }) => [stun, slowT]), [[240, 0], [0, 240]]],

  // Shots
  a_bumeran: [(s) => s.enemy(150), (s) => [s.rest(20).wound, s.rest(60).room.shots.length], [10, 0]],
  a_agujero: [(s) => s.enemy(120, { x: s.player.x + 60 }).bullet(80), (s) => [s.rest(30).foe.x - s.player.x < 30, s.room.shots.length], [true, 1]],
  a_huevo_duro: [(s) => s.enemy(300, { x: s.player.x + 40 }), (s) => [s.rest(60).wound > 15, s.foe.poisonT > 0], [true, true]],
  a_disparo_gigante: [() => {}, ({ shot }) => [shot.dmg, shot.r, shot.pierce], [50, 22, 999]],
  a_cristal_marino: [() => {}, (s) => s.room.shots.filter(({ child }) => child).length, 12],

  // Strength and company
  a_raiz_energia: [(s) => s.enemy(20), (s) => [s.rest(16).wound > 0, s.hurt(2).player.hp], [true, 6]],
  a_botas_gruesas: [(s) => s.enemy(60).as({ _mv: { x: 0, y: -3 } }), (s) => [s.player.fx.dashV, s.rest(16).wound], [{ x: 0, y: -1 }, 12.5]],
  a_repelente_max: [() => {}, (s) => [s.hurt(2).player.hp, s.rest(480).hurt(2).player.hp], [6, 4]],
  a_hierba_revivir: [(s) => s.as({ soul: 11 }), (s) => s.player.soul, 12],
  a_barrita_plus: [() => {}, (s) => s.player.hp, 8],
  a_kit_acampada: [(s) => s.as({ soul: 12 }), (s) => s.game.revealFloor, 0],
  a_fosil_garra: [(s) => s.as({ soul: 1 }), (s) => [s.player.soul, s.player.hp, s.items.dmgMul(s.player)], [0, 6, 1.4]],
  a_colonia: [() => {}, (s) => [4, 5, 6].includes(s.player.familiars.length) && s.player.familiars.every(({ temp }) => temp), true],
  a_llave_magnetica: [(s) => s.enemy(300), (s) => s.rest(40).wound, 4],
  a_caja_mirlkin: [() => {}, (s) => s.player.familiars.map(({ temp, dmg }) => [temp, dmg]), [[true, 2]]],
  a_bolsillo_captura: [(s) => s.player.familiars.push(new s.G.Familiar("f_ram", 4), Object.assign(new s.G.Familiar("f_bee", 4), { temp: true })), keysOf, ["f_ram", "f_bee", "f_ram"]],

  // What lies about
  a_capsula: [(s) => offer(offer(s, -1), 7), (s) => itemsOf(s).map(([id, price]) => [id === "proteina", price === 7]), [[false, false], [false, true]]],
  a_parche: [(s) => s.player.addItem(s.G.itemById("proteina")!, s.game), (s) => [s.player.items.length, s.player.items.includes("proteina")], [1, false]],
  a_duplicador: [(s) => offer(offer(s, -1), 7), (s) => [itemsOf(s).map(([, price]) => price), s.use("a_duplicador"), s.rest().player.active], [[-1, 7, 7], false, null]],
  a_abono_sorpresa: [(s) => { for (const type of ["chest", "bomb", "bomb"] as const) s.room.spawnPickup(type, 300, 200); }, (s) => s.room.pickups.map(({ dead }) => dead), [false, true, true, false, false]],
  a_mas_pp: [(s) => s.room.spawnPickup("key", 300, 200), (s) => s.drops, "key,key"],
  a_nectar_amarillo: [(s) => s.enemy(150, { maxHp: 90 }), (s) => [s.foe.key in s.game.floorDef!.enemies, s.foe.x - s.player.x, s.foe.hp !== 100], [true, 0, true]],
  a_boleto_azar: [(s) => s.as({ coins: 1 }), (s) => s.player.coins, 0],

  // Journeys
  a_cristal_azar: [() => {}, (s) => s.game.floor!.nodes[s.game.transition!.target!].type !== "secret", true],
  a_llave_galaxia: [() => {}, (s) => [s.game.floor!.nodes[s.game.transition!.target!].type, s.game.revealSecret], ["secret", 0]],
};

/** With full health and nobody about, there is nothing for these to do. */
// biome-ignore format: a few rows
const IDLE: WeaponActiveId[] = [
  "a_pluma_mente", "a_guia_aventura", "a_meteorito", "a_abono_lento", "a_abono_fijador",
  "a_hierba_revivir", "a_barrita_plus", "a_kit_acampada", "a_bolsillo_captura",
  "a_capsula", "a_parche", "a_duplicador", "a_abono_sorpresa", "a_mas_pp", "a_nectar_amarillo",
  "a_boleto_azar",
];

/**
 * Enemies are placed above the player by default, so shots aimed up meet them. The pedestals are
 * cleared so that a row sees just those it offers itself.
 */
const aimUp = (s: Duel) => s.as({ lastShotDir: { x: 0, y: -1 } }).do(() => (s.room.pedestals.length = 0));

describe("an active item", () => {
  test.each(Object.entries(USES))("%s", (id, [before, seen, expected]) => {
    const s = aimUp(new Duel());
    before(s);
    // The result is checked before the observation, so a row whose situation gives the item
    // nothing to do fails here rather than on a puzzling value.
    expect(s.use(id)).toBe(true);
    expect(seen(s)).toEqual(expected);
  });

  test("keeps its charge when it would do nothing", () => {
    const refused = Object.keys(USES).filter((id) => {
      // Full health and soul leave nothing to heal, and the floor counts as revealed already, so
      // the items that would give these must refuse. Each item gets its own stage, or the effect
      // of one could give the next something to do.
      const s = aimUp(new Duel()).as({ hp: 8, soul: 12 });
      s.game.revealFloor = s.game.floorIndex;
      return !s.use(id);
    });
    // Compares order as well as content: a new row in USES that is refused when idle must be added
    // to IDLE at the same relative place.
    expect(refused).toEqual(IDLE);
  });

  test("does not lead out of a fight for a medal", () => {
    const s = new Duel();
    const { Liga } = s.G;
    const told = vi.spyOn(s.game, "notify");
    // ligaBusy looks up G.Liga at each call, so swapping the property is enough to simulate a
    // fight. The real one is put back before the assertions, so a failed expectation does not
    // leave the stub behind for later tests.
    Object.assign(s.G, { Liga: { busy: () => true } });
    const used = ["a_cristal_azar", "a_llave_galaxia", "cuerda"].map((id) => s.use(id));
    Object.assign(s.G, { Liga });
    // The transition must still be null, since a false result alone would not prove that no
    // journey had been started.
    expect([used, s.game.transition]).toEqual([[false, false, false], null]);
    expect(told).toHaveBeenCalledWith(s.player, "¡No puedes salir del gimnasio en pleno combate!");
  });
});

test("blood is paid twice a room, and never the last drop", () => {
  const s = new Duel().as({ hp: 3 });
  const use = () => s.use("a_fosil_garra");
  // Health goes 3, 2, 1, and the third use is refused. Health and multiplier stand last in the
  // array, so they are read after all three uses: two payments at 1.4 each give 1.4 × 1.4 = 1.96.
  expect([use(), use(), use(), s.player.hp, s.items.dmgMul(s.player)]).toEqual([
    true,
    true,
    false,
    1,
    expect.closeTo(1.96),
  ]);
  // Pretends that the blood was paid in another room. The multiplier falls back to 1, and as the
  // count for that room no longer stands in the way, the refusal that follows comes from the last
  // half heart alone.
  s.player.fx.razorRoom = "another";
  expect([s.items.dmgMul(s.player), use(), s.player.hp]).toEqual([1, false, 1]);
});

describe("a kill", () => {
  test("feeds vampires, each thirteenth time", () => {
    const s = new Duel().enemy();
    s.player.flags = { vampiro13: true, sed: true };
    // The living enemy lends its place and key to each one that falls. Thirteen kills bring a
    // single half heart, from 6 to 7, while the strength from kills stops at 10.
    for (let i = 0; i < 13; i++) s.kill();
    expect([s.player.hp, s.player.fx.lust]).toEqual([7, 10]);
  });

  test("pays for gold, and for whoever is on the list, if they fall first", () => {
    const rewards = (first: boolean) => {
      const s = new Duel().enemy().enemy();
      const [marked, other] = s.room.enemies;
      s.room._list = { e: marked, open: true };
      const fell = first ? [marked, other] : [other, marked];
      // Calls onKill directly because s.kill() makes a new enemy, which could not be the marked
      // one. The same two enemies fall in both cases; the order alone decides between 2 pickups
      // and none.
      for (const enemy of fell) s.items.onKill(s.player, enemy, s.room, s.game);
      return s.room.pickups.length;
    };
    expect([rewards(true), rewards(false)]).toEqual([2, 0]);
    // A fresh stage without a list, so the two coins come from the gold on the enemy alone.
    const s = new Duel().enemy(150, { goldT: 9 });
    s.items.onKill(s.player, s.foe, s.room, s.game);
    expect(s.drops).toBe("coin,coin");
  });
});
