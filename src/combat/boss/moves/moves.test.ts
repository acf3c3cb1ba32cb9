/*
 * Plays boss moves in small fights and checks what they show, fire and leave behind. A test begins
 * a move from its text, lets a counted number of steps pass, then reads the boss, the room's
 * warnings and the bullets. The step counts follow the moves' own timing, so a change there can
 * break a test here. Tests that need a fight build their own; the move tables come from one made
 * at the top.
 */
import { expect, test } from "vitest";
import { bossFight } from "../boss.fixture";
import { OWN_MOVES } from "./own";

const { MOVES, COPYABLE, parseMove } = bossFight().G.BossKit;
const OTHERS = ["summon:ormi:3", "chain:2:gfs", "dive:2:rf", "meteor:2:b", "burrow:2:q", "rain:8:meteor"];
const TEXTS = new Set([...Object.keys(MOVES), ...Object.keys(OWN_MOVES), ...COPYABLE, ...OTHERS]);

const AT_REST = { alpha: 1, z: 0, contact: true, intangible: false, seen: false };

test("a move is read from its text", () => {
  expect(parseMove("fog:night:300")).toEqual({ name: "fog", a1: "night", a2: 300, t: 0, data: {} });
  expect([parseMove("cross:4:p").a2, parseMove("barrier").a2]).toEqual(["p", 0]);
});

test.each([
  ["a walking", "dardoble", 1],
  ["a flying", "papiluna", 2],
  ["an armoured", "umbralux_acorazado", 2],
])("%s boss makes every move to its end, and nothing of it stays", (_, key, phase) => {
  for (const text of TEXTS) {
    const { G, room, boss, begin, bullets, pass } = bossFight(key, { phase });
    if (boss.def.armored) G.BossKit.initArmor(boss);
    // Phase 1 gives a sideways input of 0 and phase 2 an input of 1, so moves run with both
    // inputs.
    G.Input.override = { move: { x: phase - 1, y: 0 }, shoot: null, hits: {} };
    begin(text);
    let steps = 0;
    // The limit of 400 keeps a move that never ends from hanging the test; the check for a null
    // action then fails instead.
    while (boss.action && steps++ < 400) pass();
    const { alpha, z, contact, intangible, vis } = boss;
    const seen = Boolean(vis.hide || vis.pull || vis.boom || vis.ev);
    expect({ alpha, z, contact, intangible, seen }, text).toEqual(AT_REST);
    // An endAction found on the boss itself would be a replacement left there by a move, hiding
    // the inherited one.
    expect([boss.action, Object.hasOwn(boss, "endAction")], text).toEqual([null, false]);
    expect(room.inside(boss.x, boss.y), text).toBe(true);
    const hanging = bullets().filter(({ vx, vy }) => Math.hypot(vx, vy) < 0.5);
    expect(hanging, text).toEqual([]);
  }
});

test("a wall of shots has the gap that was shown, and the next one comes from the side", () => {
  const { room, player, begin, bullets, pass } = bossFight();
  begin("wall:2");
  pass();
  const { o, g0 = 0, g1 = 0 } = room.tells![0];
  expect([o, g1 - g0, Math.abs((g0 + g1) / 2 - player.x) <= 120]).toEqual(["h", 92, true]);
  pass(34);
  expect(bullets().length).toBeGreaterThan(20);
  expect(bullets().filter(({ x }) => x > g0 && x < g1)).toEqual([]);
  // This makes 47 steps in all; by then the first warning must be gone, leaving only the one from
  // the side.
  pass(12);
  expect(room.tells!.map((tell) => tell.o)).toEqual(["v"]);
});

test.each(["clones:3", "ambush"])("%s brings the boss near whoever stands in a corner, never into them", (text) => {
  const { G, boss, player, begin, pass } = bossFight();
  for (let i = 0; i < 20; i++) {
    // So near two walls, a place wanted beyond the player has to be moved, which could put the
    // boss on top of them.
    Object.assign(player, { x: G.C.OX + 40, y: G.C.OY + 40 });
    begin(text);
    pass(40);
    expect(G.M.dist(boss.x, boss.y, player.x, player.y)).toBeGreaterThan(50);
  }
});

test("whoever hurts it enough interrupts the last blow", () => {
  const { boss, begin, bullets, pass } = bossFight();
  begin("finale");
  pass(60);
  boss.hp -= 0.07 * boss.maxHp;
  pass();
  expect([boss.stun, boss.cd, boss.action]).toEqual([120, 40, null]);
  // Longer than the stun of 120, so that shots merely put off by it would still be found.
  pass(150);
  expect(bullets()).toEqual([]);
});

test("two copied moves run at once and end as one", () => {
  const { boss, begin, pass } = bossFight("mirl");
  begin("copy2");
  pass();
  const { halves } = boss.action!.data as { halves: { action: { name: string; t: number } }[] };
  expect(new Set(halves.map(({ action }) => action.name)).size).toBe(2);
  pass(25);
  // One step and then 25 more: both halves must have counted all 26.
  expect([boss.action?.name, halves[0].action.t, halves[1].action.t]).toEqual(["copy2", 26, 26]);
});
