/*
 * Plays short duels between one player and a few enemies and checks what weapons, charges, strokes
 * and ailments do to them over counted steps. Each test gets a fresh Duel, arms the player by
 * flags, lets steps pass with attack or rest, then reads wounds, effects, shots or the player's
 * weapon state. The exact step counts matter: many tests stop just before a change and then go on
 * past it. Several calls on the duel return it again, so they are chained and their order is the
 * order of events.
 */
import { beforeEach, describe, expect, test, vi } from "vitest";
import { Duel } from "./duel.fixture";

let s: Duel;
beforeEach(() => {
  s = new Duel();
});

/**
 * Sets flags only and gives no items, which is enough wherever the order of taking does not
 * matter.
 */
const arm = (...flags: string[]) =>
  Object.assign(s.player.flags, Object.fromEntries(flags.map((flag) => [flag, true])));

/** The player's copies, so that items have an order. */
function take(...flags: string[]): void {
  arm(...flags);
  // A flag that no item carries fails here at once.
  for (const flag of flags) s.player.items.push(s.G.ITEMS.find((item) => item.flag === flag)!.id);
}

test("the weapon taken last leads, unless the player chose another; the rest fight beside it", () => {
  const { weapons, player } = s;
  expect([weapons.kind(player), weapons.secondaries(player)]).toEqual(["tears", []]);
  take("w_laser", "w_beam", "w_sword", "w_knife");
  expect([weapons.kind(player), weapons.secondaries(player)]).toEqual(["w_knife", ["w_sword", "w_laser"]]);
  // The choice counts only while its flag is set: once w_laser is gone, the newest weapon,
  // w_knife, leads again. The others are listed newest first, and w_beam is in neither list.
  player.fx.mainW = "w_laser";
  expect([weapons.kind(player), weapons.secondaries(player)]).toEqual(["w_laser", ["w_knife", "w_sword"]]);
  player.flags.w_laser = false;
  expect(weapons.kind(player)).toBe("w_knife");
});

describe("a charge", () => {
  const zones = () => s.room.effects.filter((effect) => effect instanceof s.G.FX.WZone).length;

  // The columns are the steps held, the steps let go, and the zones expected.
  test.each([
    ["let go too early is lost", 6, 1, 0],
    ["let go later strikes", 8, 1, 1],
    ["waits for as long as it is held", 200, 0, 0],
  ])("%s", (_name, held, rest, struck) => {
    arm("w_ring");
    s.attack(held);
    if (rest) s.rest(rest);
    // The charge must be back at 0 in the rows with a rest, and must still be there in the row
    // that only holds.
    expect([zones(), s.player.w?.c === 0]).toEqual([struck, rest > 0]);
  });

  test("goes off by itself for a player who never lets go", () => {
    arm("w_ring", "marca");
    // There is no attack here at all: the charge has to go off in the 28th or 29th step of
    // resting.
    s.enemy(150, { hp: 1e6 }).rest(27);
    expect(zones()).toBe(0);
    s.rest(2);
    expect(zones()).toBe(1);
  });
});

test("a full meter is one beam, then a rest without any attack", () => {
  arm("w_beam", "w_knife");
  s.player.w = { c: 0, pm: 1 };
  s.attack();
  expect(s.player.wv).toMatchObject([5, 100, -157, 36, 22 + 256, {}, 0]);
  // The knife is armed as well to show that the rest holds back the other weapon too: no jaws are
  // in the room after these 69 steps, and one pair after the next attack.
  s.attack(36 + 33);
  const bites = () => s.room.effects.filter((effect) => effect instanceof s.G.FX.WJaws).length;
  expect([s.player.wv?.[0], bites()]).toEqual([0, 0]);
  s.attack();
  expect(bites()).toBe(1);
});

test("every cut that hits makes the next one stronger, up to a whole turn; a miss ends it", () => {
  arm("w_sword");
  s.enemy(60, { hp: 1e6 });
  const levels = Array.from({ length: 5 }, () => {
    // Clears the wait between attacks, so that each call is a cut.
    s.player.shootCd = 0;
    return s.attack().player.w?.cut;
  });
  expect(levels).toEqual([1, 2, 3, 4, 0]);
  s.player.shootCd = 0;
  // This cut still hits and lifts the count from 0 to 1. Without it the count would be 0 already,
  // and the miss below would prove nothing.
  s.attack().foe.y -= 300;
  s.player.shootCd = 0;
  expect(s.attack().player.w?.cut).toBe(0);
});

test("of many strokes only some set things off, of plain shots every one", () => {
  const { weapons, player, game } = s.enemy();
  // Offers the same shot on 30 frames in a row under one key. A plain shot passes each time; a
  // stroke has to wait at least 8 frames, or the player's rate if that is longer, and passes 3
  // times. The record of a familiar is made with noProc and never passes.
  const counts = (shot: Parameters<typeof weapons.primary>[1]) =>
    Array.from({ length: 30 }, () => {
      game.frame++;
      return weapons.primary(player, shot, game, "test");
    }).filter(Boolean).length;
  expect([counts(s.toss()), counts(s.stroke())]).toEqual([30, 3]);
  expect(counts(weapons.fake(player, 0, 0, 0, 1, 1, { wpn: "fam" }))).toBe(0);
});

test("a stroke is as wide as it is asked to be, and flashes like a shot", () => {
  const { G, weapons, player, room, game } = s;
  const quake = weapons.hitShot(player, 0, 0, 0, 1, room, game, { r: 200 });
  const flash = vi.spyOn(G.FX, "Flash");
  G.FX.hit(room, 0, 0, "#fff", quake);
  // The radius stays as asked, while the flash made for it gets 28.
  expect([quake.r, flash.mock.calls[0][2]]).toEqual([200, 28]);
  flash.mockRestore();
});

test("only a main weapon also strikes backwards", () => {
  arm("rear");
  const { weapons, player, room, game } = s;
  const volley = (sec: boolean) => {
    // A new list for each volley, so that the second count does not include the first.
    room.shots = [];
    weapons.snowVolley(player, { x: 0, y: -1 }, room, game, { sec });
    return room.shots.length;
  };
  expect([false, true].map(volley)).toEqual([2, 1]);
});

test("bites add up, to a limit", () => {
  s.enemy().foe.biteT = Number.POSITIVE_INFINITY;
  // The bites are set inside the argument, so before land is called. Damage is taken times ten and
  // rounded: 11.2 with one bite and 13.6 with three, 1.2 for each bite.
  expect([1, 3].map((biteN) => Math.round(10 * Object.assign(s, { bites: (s.foe.biteN = biteN) }).land()))).toEqual([
    112, 136,
  ]);
});

test("two fields of ice hurt no more than one", () => {
  const { G, player, room } = s.enemy();
  const { x, y } = s.foe;
  for (const life of [60, 64]) G.FX.push(room, new G.FX.WZone(x, y, 60, life, player, 2, false), true);
  s.rest(30);
  // Both fields lie on the enemy with damage 2. The 4 is two blows of 2; if each field hurt by
  // itself it would be 8.
  expect(s.wound).toBe(4);
});

test("a quake waits for its turn, and passes under those who fly", () => {
  const { G, player, room } = s.enemy(60).enemy(60, { flying: true });
  const quake = G.FX.push(room, new G.FX.WQuake(player.x, player.y, 100, 9, player, 7, true), true)!;
  // Nine steps pass without harm and the tenth strikes, only the one on the ground.
  expect(s.rest(9).wounds).toEqual([0, 0]);
  expect(s.rest().wounds).toEqual([7, 0]);
  s.rest(54);
  // The array is filled from left to right, so the first entry is read after 64 steps and the
  // second after one more.
  expect([quake.dead, s.rest() && quake.dead]).toEqual([false, true]);
});

test("against flyers alone, who shakes the ground sheds plain shots", () => {
  arm("w_epic");
  s.enemy(100, { flying: true }).attack(2);
  expect(s.room.shots.length).toBe(1);
  // With somebody on the ground in the room, the same weapon begins its own attack.
  s.enemy(100).attack(20);
  expect(s.player.wv?.[0]).toBe(1);
});

test("nobody takes a weapon's work into the next room", () => {
  arm("w_epic", "w_ludo", "w_beam", "w_laser2", "saturno", "marca");
  s.player.w = { c: 0, pm: 1 };
  s.enemy(150, { hp: 1e6 }).attack(20);
  expect([s.player.w.bm?.t, s.room.shots.length > 0]).toEqual([17, true]);
  // A copy with the same prototype keeps the room's methods, while its own empty lists keep the
  // old room's shots and enemies out of it.
  const next = Object.assign(Object.create(Object.getPrototypeOf(s.room)), s.room, {
    enemies: [],
    shots: [],
    effects: [],
    cleared: true,
  });
  s.game.room = next;
  s.items.onEnter(next, s.game);
  next.update(s.game);
  const { c, bm, mk, mkt, ball2 } = s.player.w;
  expect({ c, bm, mk, mkt, ball2, shots: next.shots }).toEqual({
    c: 0,
    bm: null,
    mk: [],
    mkt: null,
    ball2: null,
    shots: [],
  });
});

test("a confused enemy flees first if it is afraid too", () => {
  s.enemy(100, { confT: 10, fearT: 3, speed: 2 }).rest(3);
  // Fear runs down from 3 to 0 while the confusion stays at 10; only the step after that takes one
  // from it.
  expect([s.foe.y < s.player.y - 100, s.foe.fearT, s.foe.confT]).toEqual([true, 0, 10]);
  expect(s.rest().foe.confT).toBe(9);
});

test("a charmed enemy fights its own kind, and hurts players again afterwards", () => {
  // The charmed one starts with contact off and _c0 set. After its 61 steps contact has to be on
  // again, and only the other one is wounded.
  s.enemy(100).enemy(130, { charmT: 61, contact: false, _c0: true, dmg: 2 }).rest(61);
  expect([s.wounds, s.foe.contact]).toEqual([[12, 0], true]);
});
