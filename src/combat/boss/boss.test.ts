/*
 * Plays through a boss's fight from introduction to death: rests between moves, forced changes of
 * move, and the fall of a single boss or of a pair. Each test builds its own scene with
 * `bossFight`, puts the boss shortly before the moment in question by setting its fields, and lets
 * steps run with `pass`. Results are mostly gathered into one array and compared together. Its
 * entries are evaluated from left to right, so a call such as `takeDamage` inside it acts after
 * the values before it were read.
 */
import { describe, expect, test } from "vitest";
import { bossFight } from "./boss.fixture";

describe("a boss's fight", () => {
  // The click takes the introduction from 100 to 62 in one step and is used up; two more steps
  // without a click take off one each. Damage is refused until `intro` is down to 0.
  test("begins with its introduction, which a click shortens and nothing hurts", () => {
    const { G, game, room, boss, pass } = bossFight("dardoble", { intro: 100 });
    G.Input.mouse.clicked = true;
    pass();
    expect([boss.intro, G.Input.mouse.clicked, boss.takeDamage(10, null, room, game)]).toEqual([62, false, false]);
    pass(2);
    expect([boss.intro, game.shake]).toEqual([60, 12]);
    pass(60);
    expect(boss.takeDamage(10, null, room, game)).toBe(true);
  });

  // The first three rows are `REST` by phase. The fourth is shortened by `cdMul`; in the last, the
  // 10 that was asked for stands as it is, although the boss is quick.
  test.each([
    ["a move ends", 1, {}, undefined, 60],
    ["a move ends in its second phase", 2, {}, undefined, 40],
    ["a move ends in its last phase", 3, {}, undefined, 28],
    ["a quick one's move ends", 1, { aff: ["veloz"], danceK: 1.6 }, undefined, 28],
    ["a move asks for a rest of its own", 3, { aff: ["veloz"] }, 10, 10],
  ] as const)("it rests when %s", (_, phase, { ...changes }, asked, rest) => {
    const { boss } = bossFight("dardoble", { phase, ...(changes as object) });
    boss.endAction(asked);
    expect(boss.cd).toBe(rest);
  });

  // With 1 life and `dotTick` at 19, the burn kills within the single step that follows.
  test("a fatal burn ends its step: nothing that it had begun goes on", () => {
    const { boss, begin, bullets, pass } = bossFight("dardoble", {
      hp: 1,
      burnT: 60,
      burnDmg: 50,
      burnK: 1,
      dotTick: 19,
    });
    begin("burst");
    boss.action!.t = 14;
    pass();
    expect([boss.dying, boss.contact, boss.action, bullets().length]).toEqual([70, false, null, 0]);
  });

  // `bullets` leaves out dead shots, so an empty list means they were marked dead, not that they
  // have left the room.
  test("a forced move takes back what the last one had thrown, and shows the boss again", () => {
    const { G, room, boss, begin, bullets, pass } = bossFight();
    begin("needles:5");
    pass(45);
    expect(bullets()).toHaveLength(5);
    G.BossKit.forceAction(boss, "boom");
    expect(bullets()).toHaveLength(0);

    boss.action = G.BossKit.parseMove("burrow:1");
    pass(30);
    expect([boss.vis.hide, boss.contact]).toEqual([1, false]);
    G.BossKit.forceAction(boss, "boom");
    expect([boss.vis.hide, boss.contact, boss.intangible, boss.alpha, boss.z]).toEqual([0, true, false, 1, 0]);

    for (const text of ["dash", "wall"]) {
      boss.action = G.BossKit.parseMove(text);
      pass(30);
      G.BossKit.forceAction(boss, "barrier");
      pass();
      expect(room.tells).toEqual([]);
    }
  });

  test("after the last blow nobody dies any more, whatever its helpers leave", () => {
    const { G, game, room, player, boss, pass } = bossFight();
    // Picked by what they do at death, so new helpers of that kind join the test by themselves.
    // The check for more than one keeps it from passing with an empty list.
    const dying = Object.keys(G.ENEMIES).filter((key) => ["explode", "gas"].includes(G.ENEMIES[key].onDeath ?? ""));
    for (const key of dying) {
      room.enemies.push(Object.assign(new G.Enemy(key, player.x + 60, player.y, game), { stun: 999 }));
    }
    G.BossKit.zone(room, "fire", player.x, player.y, 50, 500).life -= 20;
    // With 1 life and no invulnerability, nothing shields the player from a late blast.
    Object.assign(player, { hp: 1, invuln: 0 });
    boss.die(room, game);
    pass(200);
    expect([dying.length > 1, room.cleared, player.stats.hits ?? []]).toEqual([true, true, []]);
  });

  test("of a pair, the second takes over in rage, and only its death pays", () => {
    const { G, game, room, boss, meet, bullets, pass } = bossFight();
    const second = meet(G.C.CX + 200);
    [boss.partner, second.partner, room.boss2] = [second, boss, second];
    // Just above half its life, so the rise to 0.65 of the maximum plus 1 is a gain of 0.15.
    second.hp = second.maxHp / 2 + 1;
    const { speed } = second;
    const paid: unknown[] = [];
    game.onBossKilled = (_, fallen) => paid.push(fallen);
    // Puts a shot in the air first, to see whether the death clears it: the first fall leaves it,
    // the last one doesn't. `die` is called twice because a repeated blow must not count again.
    const fall = (fallen: typeof boss) => {
      G.BossKit.shot(boss, room, 200, 200, 0, 0.1);
      fallen.die(room, game);
      fallen.die(room, game);
    };

    fall(boss);
    expect([room.boss, room.boss2, second.phase, bullets().length]).toEqual([second, null, 2, 1]);
    expect(second.speed).toBeGreaterThan(1.2 * speed - 0.001);
    expect(second.hp).toBeCloseTo(0.65 * second.maxHp + 1);
    pass(70);
    expect([room.enemies.includes(boss), paid]).toEqual([false, []]);

    const fire = G.BossKit.zone(room, "fire", 300, 300, 40, 500);
    fall(second);
    expect([bullets().length, room.tells]).toEqual([0, []]);
    pass(70);
    expect([paid, second.dead]).toEqual([[second], true]);
    expect(fire.life).toBeLessThanOrEqual(20);
  });
});
