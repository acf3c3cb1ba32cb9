import { beforeEach, describe, expect, test, vi } from "vitest";
import type { CharacterDef } from "../../data/creature";
import { fight } from "../fight.fixture";
import type { TeamSave } from "./records";

/**
 * Runs the team's rules on a fight scene that is built anew before each test, with a leader and
 * two mates. Most tests call a member by key through `press`, let steps pass and read the player's
 * body or the team's entries. Saved and sent teams go through JSON first, so that only what
 * survives as plain data counts. The last group works on the chosen list in the settings instead
 * of the running team.
 */
let scene: ReturnType<typeof fight>;
/** The leader and two others, by how they evolve. */
let chars: CharacterDef[];

beforeEach(() => {
  scene = fight();
  const { G, game, player } = scene;
  // Two evolutions are needed because a later test expects a mate to reach its second one.
  const twoSteps = G.CHARACTERS.filter((char) => char !== player.char && char.evo.length === 2);
  chars = [player.char, twoSteps[0], twoSteps[1]];
  vi.spyOn(game, "unlocked").mockImplementation((char) => char.id !== "locked");
  // Agrees at once, so a change of leader takes effect within the call.
  game.confirmCharChange = (_char, done) => done();
  G.Settings.selectedChar = player.char.id;
  G.Settings.teamMates = [];
  G.Team.setup(
    player,
    chars.slice(1).map(({ id }) => ({ c: id, sh: 0, v: 0 })),
  );
});

/**
 * Asks for a key, runs the steps and gives the place that is out afterwards. A key nobody took is
 * cleared, so it can't answer in a later call.
 */
function press(key: string, steps = 1): number {
  scene.G.Team.pend = key;
  scene.pass(steps);
  scene.G.Team.pend = null;
  return scene.player.teamIdx;
}

const rests = () => scene.player.team?.map(({ cd }) => cd);

test("one body: what the creature is changes, what it carries stays", () => {
  const { player, foe } = scene;
  foe("turret");
  Object.assign(player, { hp: 3, coins: 7, lv: 9, xp: 4 });
  player.base.dmg = 99;
  expect(press("2")).toBe(1);
  const { char, dex, lv, hp, coins, base } = player;
  expect([char, dex, lv, hp, coins, base.dmg]).toEqual([chars[1], chars[1].dex, 1, 3, 7, chars[1].dmg]);
  player.base.dmg = 1;
  // Longer than the 480 steps of rest, so the first member is ready even though the foe still
  // stands.
  scene.pass(500);
  expect(press("1")).toBe(0);
  // The 99 comes back with the first member and the 1 stays with the second: each keeps its own
  // `base` through the changes.
  expect([player.lv, player.xp, player.base.dmg, player.team?.[1].base.dmg]).toEqual([9, 4, 99, 1]);
});

describe("who left a fight", () => {
  test("rests for eight seconds, and nobody follows at once", () => {
    const error = vi.spyOn(scene.G.Audio, "error");
    scene.foe("turret", { cd: 1e9 });
    // The second key comes one step after the change, with 29 of the 30 steps of gap left, so it
    // is refused.
    expect([press("2"), press("3")]).toEqual([1, 1]);
    scene.pass(30);
    expect([press("3"), press("1")]).toEqual([2, 2]);
    expect(error).toHaveBeenCalledTimes(2);
    // The leader's rest was 480 on leaving and is 447 after the presses and steps so far. These
    // 445 leave 2; the next press counts down to 1 and is refused, the one after reaches 0 and
    // succeeds.
    scene.pass(445);
    expect(press("1")).toBe(2);
    expect(press("1")).toBe(0);
  });

  test("is ready again once the fight is won", () => {
    const enemy = scene.foe("turret");
    press("2");
    expect(rests()?.[0]).toBeGreaterThan(470);
    enemy.dead = true;
    // Outside a fight, `update` sets the rests to 0 at once instead of counting them down.
    scene.pass(2);
    expect(rests()).toEqual([0, 0, 0]);
  });
});

test("the next one is the next who is ready, or else simply the next", () => {
  const { G, player } = scene;
  const next = (dir: 1 | -1, cd: number[]) => {
    for (const [i, member] of player.team?.entries() ?? []) member.cd = cd[i];
    // Gives the key that was asked for, since `cycle` itself only tells whether it asked.
    return G.Team.cycle(player, dir) && G.Team.pend;
  };
  // From place 0, one step back is (0 - 1 + 3) % 3 = 2, which is key "3". A resting second member
  // is skipped, but when both others rest the direct neighbour is asked for anyway.
  const called = [next(1, [0, 0, 0]), next(-1, [0, 0, 0]), next(1, [0, 60, 0]), next(1, [0, 60, 60])];
  expect(called).toEqual(["2", "3", "3", "2"]);
  player.team = null;
  expect(G.Team.cycle(player, 1)).toBe(false);
});

test("who grew up on the bench evolves on coming out", () => {
  const { player } = scene;
  // Only the bench entry is raised. The evolution comes from the level check that `switchTo` makes
  // after the body has changed.
  player.team![1].lv = 33;
  press("2");
  expect([player.stage, player.dex]).toEqual([2, chars[1].evo[1]]);
});

describe("a saved team", () => {
  // Who is out, whose character the game no longer knows, and who is out afterwards.
  const LOST: [out: number, lost: number, then: number | null][] = [
    [2, -1, 2],
    [2, 0, 2],
    [1, 2, 1],
    [1, 0, 1],
    [2, 2, 1],
    [0, 0, 1],
  ];

  test.each(LOST)("with %i out, and %i lost, goes on with %i", (out, lost, then) => {
    const { G, player } = scene;
    // Place 0 is out from the start, so it needs no key.
    if (out) press(G.Team.KEYS[out]);
    // Marks the one who is out, so the last check can tell whether that member came back or
    // another took over at level 1.
    Object.assign(player, { lv: 21, xp: 5 });
    const saved = JSON.parse(JSON.stringify(G.Team.save(player))) as TeamSave; // as a save comes back
    if (lost >= 0) saved.m[lost].c = "nobody";

    const fresh = new G.Player(chars[0]);
    G.Team.restore(fresh, saved);
    // Compares characters, not places: with the first lost and the third out, the place becomes 1
    // but the character must still be the third.
    expect(fresh.char).toBe(chars[then ?? 0]);
    expect(fresh.team?.[fresh.teamIdx].char).toBe(fresh.char);
    expect([fresh.lv, fresh.xp]).toEqual(then === out ? [21, 5] : [1, 0]);
  });

  test("of which one is left is no team", () => {
    const { G, player } = scene;
    const saved = G.Team.save(player)!;
    for (const member of saved.m.slice(1)) member.c = "nobody";
    // Raised after saving, so the 12 would be overwritten if `restore` put on a saved body before
    // finding too few members.
    player.lv = 12;
    G.Team.restore(player, saved);
    expect([player.team, player.lv]).toEqual([null, 12]);
  });
});

test("guests see the team that the host has", () => {
  const { G, player } = scene;
  scene.foe("turret");
  press("3");
  const guest = new G.Player(chars[0]);
  G.Team.fromNet(guest, JSON.parse(JSON.stringify(G.Team.net(player))));
  expect(G.Team.view(guest)).toEqual(G.Team.view(player));
  // A full rest of 480 steps shows as 480 / 60 = 8 seconds.
  expect(G.Team.view(guest)?.list.map(({ cd }) => cd)).toEqual([8, 0, 0]);
  G.Team.fromNet(guest, 0);
  expect(G.Team.view(guest)).toBeNull();
});

describe("the choice of a team", () => {
  // Gives the chosen team as places in `chars`, so 0 is the original leader whatever the order.
  const team = () => scene.G.Team.chars(scene.game).map((char) => chars.indexOf(char));
  const ids = () => chars.map(({ id }) => id);

  test("leaves out the leader, doubles, strangers and whoever is locked", () => {
    const { G, game } = scene;
    const [leader, mate, other] = ids();
    G.Settings.teamMates = [leader, "nobody", mate, mate, other];
    vi.spyOn(game, "unlocked").mockImplementation((char) => char.id !== other);
    expect(team()).toEqual([0, 1]);
  });

  // The changes are functions because the table is built before `beforeEach` has made a scene.
  // Each starts from the team [0, 1], and `after` lists the places in `chars` that should follow.
  const CHANGES: [what: string, change: () => void, after: number[]][] = [
    ["a third", () => scene.G.Team.setSlot(scene.game, 2, chars[2]), [0, 1, 2]],
    ["far away", () => scene.G.Team.setSlot(scene.game, 9, chars[2]), [0, 1, 2]],
    ["in the place of another", () => scene.G.Team.setSlot(scene.game, 1, chars[2]), [0, 2]],
    ["whoever is there", () => scene.G.Team.setSlot(scene.game, 0, chars[1]), [1, 0]],
    ["nobody moves to an empty place", () => scene.G.Team.setSlot(scene.game, 2, chars[0]), [0, 1]],
    ["a new leader", () => scene.G.Team.makeLeader(scene.game, 1), [1, 0]],
    ["one less", () => scene.G.Team.remove(scene.game, 0), [1]],
  ];

  test.each(CHANGES)("%s", (_, change, after) => {
    scene.G.Settings.teamMates = [chars[1].id];
    change();
    expect(team()).toEqual(after);
  });

  test("stays as it is when the player wants to keep the leader", () => {
    const { G, game } = scene;
    const done = vi.fn();
    G.Settings.teamMates = [chars[1].id];
    // Never calls back, which stands for a player who says no.
    game.confirmCharChange = () => {};
    G.Team.applyList(game, [chars[2].id, chars[0].id], done);
    expect([team(), done.mock.calls.length]).toEqual([[0, 1], 0]);
    // The last argument lets the new leader through although the question still goes unanswered.
    G.Team.applyList(game, [chars[2].id, chars[0].id], done, true);
    expect([team(), done.mock.calls.length]).toEqual([[2, 0], 1]);
  });
});
