/*
 * Runs the active items on a staged room and checks both what they do and when they refuse. A row
 * of the table prepares a situation, the test uses the item on it, and a last function reads one
 * value from the stage to compare with the expected one. The second test uses the same ids on an
 * empty stage and collects those that answer false. The last one covers a refusal that a plain
 * stage does not bring about, a full set of companions.
 */
import { describe, expect, test, vi } from "vitest";
import type { ACTIVE_IDS } from "../../data/item-names";
import { Stage } from "../effects.fixture";

/**
 * The ids come from the list of names, and the table below is a Record over them, so an id without
 * a row does not compile.
 */
type ActiveId = (typeof ACTIVE_IDS)["items"][number];

/** A situation, and what one sees when the item has been used in it. */
// biome-ignore format: one line an item
const USES: Record<ActiveId, [before: (s: Stage) => unknown, seen: (s: Stage) => unknown, expected: unknown]> = {
  bicicleta: [() => {}, (s) => s.items.speedAdd(s.player), 2.2],
  campana_clara: [() => {}, (s) => s.hurt(3).player.hp, 7],
  captura_total: [(s) => s.enemy(300), (s) => [s.foe.dead, s.player.familiars[0].key === s.foe.key], [true, true]],
  caramelo_furia: [() => {}, (s) => s.items.rateMul(s.player), 0.5],
  detector: [() => {}, (s) => s.game.revealFloor, 0],
  dirazeze: [() => {}, (s) => [s.items.dmgMul(s.player), s.step().player.scale], [1.5, 3.75]],
  escaner: [(s) => s.enemy(), (s) => s.hit().dealt, 15],
  espada_oxidada: [(s) => s.as({ lastShotDir: { x: 0, y: -1 } }).enemy(140).bullet(), (s) => [s.wound > 0, s.shot.dead], [true, true]],
  espejo_veraz: [(s) => s.as({ x: 300 }), (s) => s.shoot().room.shots.map(({ x }) => Math.round(x)), [300, 724]],
  flauta_amarilla: [(s) => s.enemy(), (s) => s.wound > 0, true],
  flauta_azul: [(s) => s.enemy(), (s) => s.foe.slowT, 360],
  flauta_blanca: [(s) => s.room.spawnPickup("key", 200, 200), ({ G, room: { pickups: [key] }, player }) => G.M.dist(key.x, key.y, player.x, player.y) < 40, true],
  flauta_negra: [(s) => s.enemy(150, { boss: true, hp: 10 }), (s) => s.foe.hp, 7],
  flauta_roja: [(s) => s.as({ hp: 2 }).enemy().enemy().enemy(), (s) => s.player.hp, 5],
  flauta_solar: [(s) => { for (let i = 0; i < 50; i++) s.bullet(); }, (s) => s.room.shots.filter(({ owner, dead }) => owner === "enemy" && !dead).length, 10],
  kit_explorador: [(s) => (s.room.tiles[0][0] = 1), (s) => s.room.tiles[0][0], 0],
  llave_sotano: [(s) => s.as({ keys: 98 }), (s) => s.player.keys, 99],
  mirl_flauta: [(s) => s.enemy(), (s) => [s.later().foe.stun, s.hit().dealt, s.hit().dealt], [2, 30, 10]],
  mirl_radar: [(s) => s.enemy(), (s) => s.do(() => s.items.onKill(s.player, s.foe, s.room, s.game)).drops, "coin,coin,coin"],
  monedero: [(s) => s.as({ coins: 30 }), (s) => s.player.coins, 55],
  mt_explosion: [(s) => s.enemy(170), (s) => [s.wound > 0, s.player.hp], [true, 6]],
  muneco: [(s) => s.enemy(), (s) => [s.game.targetFor(s.foe).kind, s.game.targetFor(Object.assign(s.foe, { boss: true })).kind], ["decoy", "player"]],
  pieza_deseo: [(s) => (s.room.pedestals.length = 0), (s) => s.room.pedestals.length, 1],
  rezoraroz_azuz: [() => {}, (s) => s.player.hp, 8],
  zudiz_iza: [(s) => s.enemy(170).enemy(80), (s) => s.player.y - s.G.C.CY, -170],
};

/** Without enemies, money and wounds, on a known floor, there is nothing for these to do. */
// biome-ignore format: a few rows
const IDLE: ActiveId[] = [
  "captura_total", "detector", "escaner", "flauta_amarilla", "flauta_azul", "flauta_blanca",
  "flauta_negra", "flauta_roja", "flauta_solar", "kit_explorador", "llave_sotano", "mirl_flauta",
  "mirl_radar", "monedero", "rezoraroz_azuz", "zudiz_iza",
];

describe("an active item", () => {
  // The item has to answer true before its effect is read, so a refusal fails here and not as a
  // puzzling value further down.
  test.each(Object.entries(USES))("%s", (id, [before, seen, expected]) => {
    const s = new Stage();
    before(s);
    expect(s.use(id)).toBe(true);
    expect(seen(s)).toEqual(expected);
  });

  test("keeps its charge when it would do nothing", () => {
    const refused = Object.keys(USES).filter((id) => {
      // Health of 8 is full, which makes healing pointless, and 99 keys are the most a player
      // carries. With less of either, rezoraroz_azuz or llave_sotano would work and drop out of
      // the list.
      const s = new Stage().as({ hp: 8, keys: 99 });
      s.game.revealFloor = s.game.floorIndex;
      return !s.use(id);
    });
    // Compares the order too: the refused ids come in the order of the rows in USES, so IDLE has
    // to follow that order.
    expect(refused).toEqual(IDLE);
  });

  test("catches nobody while there is no place for one more", () => {
    // An enemy at 100 is well within the catching reach of 320, so the refusal can come only from
    // the full company.
    const s = new Stage().enemy(100);
    const told = vi.spyOn(s.game, "notify");
    vi.spyOn(s.player, "famFull").mockReturnValue(true);
    // The enemy must still live: a catch that marked its prey before checking for room would lose
    // it for nothing.
    expect([s.use("captura_total"), s.foe.dead]).toEqual([false, false]);
    expect(told).toHaveBeenCalledWith(s.player, "Ya llevas 3 compañeros");
  });
});
