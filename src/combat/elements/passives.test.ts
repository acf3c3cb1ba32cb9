/*
 * Checks how a level, a floor and a tablet become a rank, and what that rank then does to the
 * player, to struck enemies and to their neighbours. Each test gets a fresh scene from the fight
 * fixture and calls G.TypeScale directly, so no shot has to fly. For ranked hits the generator's
 * chance is forced to true, which leaves rank, boss and running states as the gates under test.
 * The last test lets poison leap from a dying bearer.
 */
import { beforeEach, describe, expect, test, vi } from "vitest";
import type { ElementKey } from "../../data/creature";
import type { FloorDef } from "../../world/floors/floor";
import type { Enemy } from "../enemy/enemy";
import { fight } from "../fight.fixture";

let scene: ReturnType<typeof fight>;

beforeEach(() => {
  scene = fight();
});

describe("the rank", () => {
  // Eight levels make a rank: level 8 gives floor(7 / 8) = 0, level 60 gives floor(59 / 8) = 7.
  // Floor 95 adds floor((95 - 30) / 20) = 3, unless a chapter's `struct` forbids it. With `post`
  // the old index 70 counts and adds 2, where index 40 would add 0.
  const RANKS: [what: string, lv: number, floor: Partial<FloorDef> & { index?: number }, rank: number][] = [
    ["at level 8", 8, {}, 0],
    ["at level 9", 9, {}, 1],
    ["at the top", 60, {}, 7],
    ["at the top of an endless run's floor 95", 60, { index: 95, struct: undefined }, 10],
    ["at the top of a chapter's floor", 60, { index: 95, struct: 2 }, 7],
    ["beyond the chapters, where older floors count", 60, { index: 40, struct: 2, post: true, oldIdx: 70 }, 9],
  ];

  test.each(RANKS)("%s", (_, lv, { index = 0, ...floor }, rank) => {
    const { G, game } = scene;
    game.floorIndex = index;
    // A new object is made, and an explicit `struct: undefined` overrides the value that the
    // scene's floor may have.
    game.floorDef = { ...game.floorDef!, ...floor };
    expect(G.TypeScale.tierFor(lv, game)).toBe(rank);
  });

  test("follows the floor where creatures have no levels", () => {
    const { G, game } = scene;
    game.runMode = "plateado";
    // Ten floors make a rank here, at most 3: floor 9 gives 0, 35 gives 3, and 95 would give 9 but
    // is capped. Level 60 plays no part.
    const ranks = [9, 35, 95].map((floor) => {
      vi.spyOn(game, "scaleFloor").mockReturnValue(floor);
      return G.TypeScale.tierFor(60, game);
    });
    expect(ranks).toEqual([0, 3, 3]);
  });

  test("is higher with a tablet of one's own element", () => {
    const { G, game, player } = scene;
    // Level 33 is rank 4. Fire is an own element with its flag set, hence 6; water lacks the flag,
    // and ice has it but is not the creature's element.
    Object.assign(player, { lv: 33, elem: "fire", elem2: "water", flags: { alt_fire: true, alt_ice: true } });
    expect((["fire", "water", "ice"] as const).map((elem) => G.TypeScale.tierEl(player, elem, game))).toEqual([
      6, 4, 4,
    ]);
  });
});

test("elements strengthen whoever has them", () => {
  const { G, player } = scene;
  player.lv = 60;
  const { TypeScale } = G;
  const of = (elem: ElementKey, ask: keyof typeof TypeScale) => {
    player.elem = elem;
    return (TypeScale[ask] as (body: typeof player) => unknown)(player); // one of those that take a player alone
  };
  // All at rank 7. Dodge would be 0.105 and is capped at 0.1; the others are 0.04 × 7, 1 - 0.012 ×
  // 7 and 0.35 × 7.
  expect([of("flying", "dodge"), of("flying", "speedAdd"), of("bug", "rateMul"), of("normal", "luckAdd")]).toEqual(
    [0.1, 0.28, 0.916, 2.45].map((each) => expect.closeTo(each)),
  );
  expect([of("steel", "armor"), of("fire", "armor")]).toEqual([true, false]);
});

describe("a ranked hit", () => {
  /** Every chance comes true. Answers the one who was struck, and a neighbour. */
  function hit(elem: ElementKey, ts: number, struck: Partial<Enemy> = {}, procs = {}): [Enemy, Enemy] {
    // Some tests call this several times in one scene; emptying the list keeps earlier creatures
    // from being taken as neighbours.
    const { G, game, room, player, foe } = scene;
    room.enemies = [];
    const enemy = foe("chase", { hp: 100, maxHp: 100, ...struck });
    const other = foe("chase", { hp: 100, maxHp: 100, x: enemy.x + 50 });
    vi.spyOn(game.rng, "chance").mockReturnValue(true);
    const shot = new G.Shot(0, 0, 1, 0, { owner: "player", ownerP: player, dmg: 20, elem });
    // Set by hand, as onShot does not run here.
    shot.ts = ts;
    G.TypeScale.onHit(shot, enemy, room, game, { burn: false, poison: false, slow: false, ...procs });
    return [enemy, other];
  }

  // Expected values for a plain enemy and for a boss. Undefined stands where a fresh foe lacks the
  // field, while slowT and stun start at 0.
  const EFFECTS: [elem: ElementKey, rank: number, seen: keyof Enemy, plain: unknown, boss: unknown][] = [
    ["water", 1, "slowT", 60, 0],
    ["grass", 3, "stun", 30, 0],
    ["grass", 3, "slowT", 0, 40],
    ["psychic", 4, "confT", 90, undefined],
    ["ghost", 1, "fearT", 90, undefined],
    ["poison", 3, "pSpread", true, true],
    ["ground", 3, "stun", 25, 0],
    ["fairy", 4, "charmT", 90, undefined],
  ];

  test.each(EFFECTS)("of %s at rank %i: %s", (elem, rank, seen, plain, boss) => {
    expect(hit(elem, rank)[0][seen]).toBe(plain);
    expect(hit(elem, rank, { boss: true })[0][seen]).toBe(boss);
    // One rank lower must leave nothing behind, be it 0, undefined or false.
    if (rank > 1) expect(hit(elem, rank - 1)[0][seen]).toBeFalsy();
  });

  test("spreads fire, splashes, and freezes who was slow before", () => {
    const blaze = { burnT: 100, burnDmg: 8, burnK: 0.2 };
    // 80% of 100 steps leap over. The next line repeats it without the burn proc, and nothing
    // spreads.
    expect(hit("dragon", 2, blaze, { burn: true })[1]).toMatchObject({ burnT: 80, burnDmg: 8, burnK: 0.2 });
    expect(hit("fire", 2, blaze)[1].burnT).toBe(0);
    expect(hit("water", 4)[1].hp).toBe(95);
    expect(hit("ice", 3, { slowT: 20 })[0].frozenT).toBe(70);
    expect(hit("ice", 3, { slowT: 20 }, { slow: true })[0].frozenT).toBe(0);
  });
});

// All four stand within reach of 100, but three is the most; they were added by growing distance,
// so the farthest is left out.
test("poison hops on to the three nearest in line, and on from them", () => {
  const { G, room, foe } = scene;
  const bearer = foe("chase", { poisonT: 100, poisonDmg: 6, poisonK: 0.2, pSpread: true });
  const others = [10, 20, 30, 40].map((x) => foe("chase", { x: bearer.x + x }));
  G.TypeScale.onDie(bearer, room);
  expect(others.map(({ poisonT, pSpread }) => [poisonT, pSpread])).toEqual([
    ...[0, 1, 2].map(() => [80, true]),
    [0, undefined],
  ]);
});
