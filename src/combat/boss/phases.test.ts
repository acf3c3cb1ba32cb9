/*
 * Checks how a boss passes through its phases and what its armour, barriers and affixes let
 * through. Each test builds its own scene with `bossFight`, writes the state it needs straight
 * onto the boss, and lets steps go by with `pass` or sends one blow through `absorb`. What
 * `absorb` returns is the damage that is left for the boss, so 0 means a hit wholly stopped. Many
 * tests compare several values as one list, and the order of steps inside a test matters, since
 * later checks build on the state that the earlier ones left.
 */
import { describe, expect, test } from "vitest";
import { bossFight } from "./boss.fixture";

const MEGA = "mega_0310";
const ARMOURED = "umbralux_acorazado";

/** A player's shot that strikes the boss at a place, in radii from its middle. */
function strike({ G, game, room, boss }: ReturnType<typeof bossFight>, damage: number, x = 0, y = 0): number {
  const shot = new G.Shot(boss.x + x * boss.r, boss.y + y * boss.r, 5, 0, { owner: "player" });
  return G.BossKit.absorb(boss, damage, shot, room, game);
}

describe("phases", () => {
  test("come one a step, however hard the blow, and the second is a mega evolution", () => {
    const { boss, game, pass } = bossFight(MEGA);
    const { speed } = boss;
    // The life lies below the thresholds of both later phases at once. As a step looks just at the
    // threshold of the present phase, the boss still enters them one after the other. It also
    // starts out in the form before its evolution.
    Object.assign(boss, { dex: boss.def.evolveFrom, megaDex: boss.def.dex, hp: 0.2 * boss.maxHp });
    pass();
    expect([boss.phase, boss.action?.name, boss.speed > speed]).toEqual([2, "megaevo", true]);
    pass();
    expect([boss.phase, boss.queue.length, game.shake]).toEqual([3, boss.def.phase3!.length, expect.any(Number)]);
    pass(90);
    expect([boss.dex, boss.intangible, boss.contact]).toEqual([boss.def.dex, false, true]);
  });

  test("a forced move brings back a boss that had left the room", () => {
    const { G, boss } = bossFight(MEGA);
    // As after a dive that carried it outside. The forced move puts it back its own radius inside
    // the left edge.
    boss.x = -200;
    G.BossKit.forceAction(boss, "megaevo");
    expect(boss.x).toBe(G.C.OX + boss.r);
  });

  test("a splitting boss leaves two halves, and one that may explode does it once", () => {
    const { G, boss, room, pass } = bossFight("potingrol");
    // A copy, so that the definition itself stays as it is.
    boss.def = { ...boss.def, split: "semilo", boomAt: 0.15 };
    // Low enough for the second phase and for the explosion. Both happen in one step, the phase
    // first, so the halves are there and "boom" is the action that remains.
    boss.hp = 0.1 * boss.maxHp;
    pass();
    const halves = room.enemies.filter((enemy) => enemy.minion);
    expect(halves.map(({ key, dex }) => [key, dex])).toEqual([
      ["semilo", boss.dex],
      ["semilo", boss.dex],
    ]);
    expect([boss.phase, boss.action?.name]).toEqual([2, "boom"]);
    // Life is still below the limit for the explosion, so nothing but the boss's memory of the
    // first one keeps the action empty.
    boss.action = null;
    pass();
    expect([boss.action, G.BossKit.phaseAt(boss)]).toEqual([null, [0.5]]);
  });
});

describe("armour", () => {
  test.each([
    ["above", 0, -0.9, "helm"],
    ["from the left", -0.7, 0, "shL"],
    ["from the right", 0.7, 0, "shR"],
    ["on the neck", 0, -0.5, "tubes"],
    ["in front", 0, 0, "chest"],
  ] as const)("a hit %s wears down its own piece, and the breastplate softens it", (_, x, y, piece) => {
    const scene = bossFight(ARMOURED);
    const { G, boss } = scene;
    G.BossKit.initArmor(boss);
    const bit = G.BossKit.ARM[piece];
    const before = boss.armor!.hp[bit];
    // Two separate effects: the breastplate takes 4 of the 10 wherever the shot lands, and the
    // piece that was struck loses half of the full 10.
    expect(strike(scene, 10, x, y)).toBe(6);
    expect(before - boss.armor!.hp[bit]).toBeCloseTo(5);
  });

  test("where a piece is gone the next one takes the hit, and no breastplate softens any more", () => {
    const scene = bossFight(ARMOURED);
    const { G, game, boss, room } = scene;
    const { ARM } = G.BossKit;
    G.BossKit.initArmor(boss);
    // Less than the 5 that a hit of 10 takes from a piece, so this blow breaks it. All 10 come
    // through, which shows that the wear is reckoned before the softening.
    boss.armor!.hp[ARM.chest] = 4;
    expect([strike(scene, 10), game.banner]).toEqual([10, { title: "¡Peto rota!", sub: "Ya no frena el daño" }]);
    expect(room.hazards.map(({ type, seed }) => [type, seed])).toEqual([["scrap", ARM.chest]]);
    const tubes = boss.armor!.hp[ARM.tubes];
    // A blow without a shot has no place of its own. With the chest gone it wears down the tubes.
    expect([G.BossKit.absorb(boss, 10, null, room, game), tubes - boss.armor!.hp[ARM.tubes]]).toEqual([10, 5]);
  });

  test("falls off piece by piece in the second phase, and whole in the third", () => {
    const { G, boss, pass } = bossFight(ARMOURED);
    G.BossKit.initArmor(boss);
    boss.hp = 0.59 * boss.maxHp;
    pass(101);
    const left = [1, 2, 4, 8, 16].filter((bit) => boss.armor!.mask & bit);
    // Two of five pieces have gone after these steps, and the boss's looks carry the sum of the
    // rest: 4 + 8 + 16 = 28.
    expect([boss.phase, left, boss.vis.arm]).toEqual([2, [4, 8, 16], 28]);
    boss.hp = 0.2 * boss.maxHp;
    pass();
    expect([boss.phase, boss.armor!.mask, boss.armored]).toEqual([3, 0, false]);
  });
});

describe("what protects a boss", () => {
  test("a barrier stops shots from its side alone, and nothing that is no shot", () => {
    const scene = bossFight();
    const { G, game, room, boss } = scene;
    Object.assign(boss, { shieldT: 100, shieldA: 0 });
    // The barrier faces right, at angle 0. A shot from that side is stopped, one from the left
    // does its full damage.
    expect([strike(scene, 10, 1), strike(scene, 10, -1)]).toEqual([0, 10]);
    expect(G.BossKit.absorb(boss, 10, null, room, game)).toBe(10);
  });

  test("the shield of an affix takes its share of the last hit", () => {
    const scene = bossFight();
    Object.assign(scene.boss, { aShield: 15, aShieldMax: 100 });
    // 15 of shield swallow the first 10, then the 5 that are left halve the second hit, and the
    // third meets no shield.
    expect([strike(scene, 10), strike(scene, 10), strike(scene, 10)]).toEqual([0, 5, 10]);
    expect(scene.game.banner?.title).toBe("¡Escudo roto!");
  });

  test("a vampire heals by every wound of the party, a clone takes a shot with it", () => {
    const { G, boss, room, player, pass } = bossFight("dardoble", { aff: ["vampiro"] });
    boss.hp = 0.9 * boss.maxHp;
    // One step before the wound, so that the boss has the party's life to compare with.
    pass();
    player.hp -= 1;
    pass(2);
    expect(boss.hp).toBeCloseTo(0.925 * boss.maxHp);

    // The first clone is there to be shot. The second has one step of life left and runs out in
    // the same pass, so the list ends up empty for two different reasons.
    boss.clones = [
      { x: 200, y: 200, life: 400, cd: 99 },
      { x: 700, y: 400, life: 1, cd: 99 },
    ];
    G.Sprites.bodyShape = () => ({ ox: 0, oy: -20, rx: 10, ry: 20 }); // tall, and hit where it stands
    // It hangs 80 above the clone's own point, so it has to meet the tall body and not the spot on
    // the ground.
    const shot = new G.Shot(205, 120, 0, 0, { owner: "player", range: 999 });
    room.shots.push(shot);
    pass();
    expect([boss.clones, shot.dead, boss.vis.cl]).toEqual([[], true, undefined]);
  });
});
