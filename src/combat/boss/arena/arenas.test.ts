/*
 * Plays short boss fights step by step and checks what the arena does to the player, the room and
 * the boss. The zone, throw and cage tests take their scene straight from bossFight, while the
 * tests of boss rooms wrap it in a helper that builds a room for a chosen kind of floor. Each test
 * builds fresh scenes and then drives them by pass or by a direct call, so the step counts are
 * exact and moving one by a single step can turn a result. Expected places and times are written
 * as plain numbers that follow from the tuning of the arenas, and have to change along with it.
 */
import { describe, expect, test } from "vitest";
import { emptyRoom } from "../../arena";
import type { ZoneKind } from "../../things/hazard";
import { bossFight } from "../boss.fixture";

describe("zones", () => {
  test("burn as far as they have spread, and lie well inside the walls", () => {
    const { G, room, player, pass } = bossFight();
    player.maxHp = player.hp = 100;
    const fire = G.BossKit.zone(room, "fire", 0, 0, 50, 300);
    // Asked for at the corner 0, 0, the zone is moved 30 pixels inside the room on both axes.
    expect([fire.x, fire.y]).toEqual([G.C.OX + 30, G.C.OY + 30]);
    // At 45 pixels the player is within the full radius of 50. Being unhurt after 9 steps and hurt
    // by 15 therefore shows that the fire counts only as far as it has spread.
    [fire.x, fire.y] = [player.x + 45, player.y];
    pass(9);
    expect(player.hp).toBe(100);
    pass(6);
    expect(player.hp).toBeLessThan(100);
  });

  test("slow by the strongest of them, and scrap does nothing", () => {
    const { G, room, player } = bossFight();
    const lay = (type: ZoneKind, dy = 0) => G.BossKit.zone(room, type, player.x, player.y + dy, 50, 300);
    lay("scrap");
    expect(G.BossKit.slowK(player)).toBe(1);
    lay("brush");
    lay("web", 40); // flat as it lies, it ends before the player
    expect(G.BossKit.slowK(player)).toBe(0.75);
    lay("sleep");
    // The strongest slowing wins and they do not multiply: 0.75 and 0.4 together would give 0.3.
    expect(G.BossKit.slowK(player)).toBe(0.4);
  });
});

test("a throw carries 84 pixels, once, and the next boss throws again", () => {
  const { G, room, boss, player, meet, pass } = bossFight();
  const fly = () => {
    player.x = 300;
    // The boss is read from the room on each call, so the last throw comes from the one that took
    // the dead one's place.
    G.BossKit.throwPlayer(room.boss!, player, 1, 0);
    pass(60);
    return Math.round(player.x);
  };
  // 300 + 84 = 384 both times: sixty steps are enough for the throw to end, and no rest of it adds
  // to the next.
  expect([fly(), fly(), boss.vis.thr]).toEqual([384, 384, undefined]);
  boss.dead = true;
  room.boss = meet(600);
  expect(fly()).toBe(384);
});

describe("the cage", () => {
  test("closes for 260 steps, holds, and is gone after 460", () => {
    const { G, boss, pass } = bossFight();
    const rects = [260, 300].map((t) => G.BossKit.cageRect({ t, T: 460 }));
    expect(rects[1]).toEqual(rects[0]);
    expect(rects[0]).toEqual([245.44, 152, 778.56, 424]);
    boss.cage = { t: 0, T: 460 };
    // The cage still stands on its last step, 460; the extra step clears both the state and what
    // is drawn of it.
    pass(460);
    expect(boss.cage?.t).toBe(460);
    pass();
    expect([boss.cage, boss.vis.cage]).toEqual([null, undefined]);
  });

  // The rows close in on the limits: 38 pixels along is still in the gap and 41 is not, while 11
  // from the bars hurts and 13 does not.
  test.each([
    [0, 0, 0],
    [41, 11, 1],
    [41, 13, 0],
    [38, 0, 0],
  ])("%i pixels from the middle of its gap and %i from its bars", (along, away, hits) => {
    const { G, game, room, boss, player } = bossFight();
    boss.cage = { t: 299, T: 460 };
    const [left, top, right] = G.BossKit.cageRect(boss.cage);
    // The gap's middle is a share of the side's length, so it is scaled by the width of the cage.
    // It is asked for at step 300 because the cage stands at 299 and one tick follows.
    player.x = left + G.BossKit.cageGaps(300)[0] * (right - left) + along;
    player.y = top + away;
    G.BossKit.cageTick(boss, room, game);
    expect(player.stats.hits?.length ?? 0).toBe(hits);
  });
});

describe("boss rooms", () => {
  function arena(kind: string, key = "dardoble") {
    const scene = bossFight(key);
    const { game, boss } = scene;
    game.floorDef = { ...game.floorDef!, id: `${kind}-1` };
    const room = emptyRoom(game, true);
    room.spawned = true;
    room.boss = boss;
    room.enemies.push(boss);
    game.room = room;
    // Replaces the fixture's pass: only the frame counter and this room move on, so nothing else
    // in the game can disturb the counts.
    const pass = (steps: number) => {
      for (let i = 0; i < steps; i++) {
        game.frame++;
        room.update(game);
      }
    };
    return { ...scene, room, pass };
  }

  // What is seen is listed as hazards, then warnings, then fog. The two mansion rows follow one
  // round: two grates warn at step 150, and by 211 the warning of 60 steps has turned into four
  // fires.
  test.each([
    ["bosque", 1, "brush brush brush brush"],
    ["cueva", 540, "rock rock rock"],
    ["mansion", 150, "grate grate"],
    ["mansion", 211, "fire fire fire fire"],
    ["celeste", 210, "psy"],
    ["torre", 601, "dark"],
  ])("%s acts by its step %i", (kind, steps, happened) => {
    const { boss, room, pass } = arena(kind);
    pass(steps);
    const seen = [
      ...room.hazards.map(({ type }) => type),
      ...(room.tells ?? []).map(({ fx }) => fx),
      boss.vis.fog?.[0],
    ];
    expect(seen.filter(Boolean).join(" ")).toBe(happened);
  });

  test("whatever shakes the cave brings stones down, but not all the time", () => {
    const { game, room, pass } = arena("cueva");
    const stones = () => {
      game.shake = 12;
      pass(1);
      game.shake = 0;
      return room.tells?.length ?? 0;
    };
    pass(90);
    // The second shake comes one step after the first and adds nothing; the three warnings are
    // still the first ones.
    expect([stones(), stones()]).toEqual([3, 3]);
    pass(78);
    // After 78 more steps the next shakes fall 80 and 81 steps after the first tremor. The gap
    // must be more than 80, so only the later one counts.
    expect([stones(), stones()]).toEqual([0, 3]);
  });

  test("one lord brings its own sky, and armour keeps every arena out", () => {
    const arenaFor = (key: string) => {
      const { G, game, room } = arena("bosque", key);
      return G.BossKit.arenaOf(game, room);
    };
    expect(["dardoble", "mega_0373", "umbralux_acorazado"].map(arenaFor)).toEqual(["bosque", "cielo", null]);
  });
});
