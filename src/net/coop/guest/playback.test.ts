/** A guest's page alone with one snapshot, which arrives again and again with changes. */
import { beforeEach, expect, test, vi } from "vitest";
import { page } from "../../../core/page";
import { RNG } from "../../../core/random";
import { startGame } from "../../../start-game";
import type { CoopSnapshot } from "../snapshot/rows";

/**
 * One game serves all tests, so `beforeEach` must put back whatever they change.
 */
const { G, game } = startGame({ seed: 1 });
const coop = G.Coop;
const STEP = 1000 / 60;
/**
 * The page's time, moved by hand, so that delays don't depend on how fast the test runs.
 */
let now = 1000;
let good: CoopSnapshot;
let heard: number;

/** As a host would tell it: an enemy, a boss, and one of everything else. */
function describeRoom(): CoopSnapshot {
  const players = [0, 1].map((slot) => Object.assign(new G.Player(G.CHARACTERS[slot]), { slot }));
  game.startRun(players[0].char, { players, local: players[0], seed: 5 });
  const room = game.room!;
  const frozen = new G.Enemy(Object.keys(G.ENEMIES)[0], 300, 300, game);
  room.enemies.push(Object.assign(frozen, { stun: 9, frozenT: 9 }));
  room.enemies.push(new G.Boss(Object.keys(G.BOSSES)[0], 500, 300, game));
  room.others.push(new G.SlotMachine(300, 400), new G.Trapdoor(600, 400));
  room.bombs.push(new G.Bomb(400, 400));
  room.shots.push(new G.Shot(500, 200, 2, 0, { owner: "enemy" }));
  let told: object = {};
  // Nothing is sent: the snapshot that the host's side builds is caught here.
  coop.sendSnapshot = (snapshot) => {
    told = snapshot;
  };
  coop.buildSnapshot(game, true);
  // Through JSON and back, as over the net: undefined fields vanish, and nothing is shared with
  // the living room.
  return JSON.parse(JSON.stringify(told));
}

beforeEach(() => {
  page.now = () => now;
  coop.leave();
  good = describeRoom();
  const pm = game.players.map(({ char }, s) => ({
    s,
    id: s ? coop.peerId : "ana",
    n: "x",
    c: char.id,
    b: 0 as const,
    sh: 0 as const,
    v: 0,
    sk: [],
    tm: [],
  }));
  // Only now does the page become a guest; the snapshot above had to be built with the host's code
  // first. Seat 1 in `pm` carries this page's id, so the tests look at `PD[1]` for its own player.
  Object.assign(coop, { active: true, isHost: false, isClient: true, inRun: true });
  coop.start = { seed: 5, mode: "classic", pm };
  heard = 0;
});

/**
 * Each snapshot is three steps after the last, since a guest ignores a frame number it has seen.
 * `changes` comes last and may replace even `f`.
 */
function hear(changes: object = {}): void {
  heard++;
  coop.receiveSnapshot({ ...good, f: good.f + 3 * heard, ...changes }, false);
}

/**
 * One step of the page each time, with playback before the game's update. Three steps between two
 * calls of `hear` keep pace with the host.
 */
function pass(steps: number): void {
  for (let i = 0; i < steps; i++) {
    now += STEP;
    coop.playBack(game);
    game.update();
  }
}

test.each([
  ["low", 0, [4, 4.1]],
  ["auto", 0, [4.4, 4.7]],
  ["stable", 0, [5.9, 6.2]],
  ["auto", 30, [5.5, 8]],
  ["auto", 900, [19.9, 20]],
])(
  "with a net of the kind %s and %i ms of unrest the picture is late by what it needs",
  (mode, unrest, [least, most]) => {
    const rng = new RNG(2);
    G.query.netmode = mode;
    for (let i = 0; i < 400; i++) {
      const late = unrest * rng.next();
      // Time jumps ahead just for the arrival and then back, so the snapshot is late while the
      // page's own steps stay even.
      now += late;
      hear();
      now -= late;
      pass(3);
    }
    delete G.query.netmode;
    const { delay } = coop.playbackStats();
    expect(delay).toBeGreaterThanOrEqual(least);
    expect(delay).toBeLessThanOrEqual(most);
  },
);

test("without news everybody goes on for a moment, and then waits", () => {
  // Replaces only the third value of the first enemy's row, its x.
  const walk = (x: number) => hear({ N: [[...good.N[0].slice(0, 2), x, ...good.N[0].slice(3)]] });
  for (let i = 0; i < 10; i++) {
    walk(300 + 3 * i);
    pass(3);
  }
  pass(10);
  const [enemy] = game.room!.enemies;
  expect(enemy.x).toBeGreaterThan(328);
  pass(60);
  // The last x told was 327, at 3 for every three steps. The enemy goes on by 9 more and stops at
  // 336, however long the silence lasts.
  expect([enemy.x, coop.playbackStats().stall > 30]).toEqual([336, true]);
  hear({ N: [] });
  hear({ N: [] });
  pass(30);
  expect([enemy.dead, game.room!.enemies]).toEqual([true, []]);
});

test("an enemy that the host froze looks frozen here", () => {
  const states = () => game.room!.enemies.map(({ stun, frozenT }) => [stun > 0, frozenT > 0]);
  hear();
  hear();
  pass(30);
  // Exactly one enemy may be stunned, and the same one must be frozen; the boss is neither.
  expect(states().filter(([stunned]) => stunned)).toEqual([[true, true]]);
});

test("a wound shakes this player's screen, and flags come and go with the host's", () => {
  hear();
  pass(3);
  const own = game.player!;
  // Set by this page and not named in `fl`: it must outlast the host's list, while `magnet` must
  // go when the list no longer has it.
  own.flags.poisonedT = 3;
  const detail = { ...good.PD![1], fl: ["magnet"] };
  hear({ PD: { 1: detail } });
  pass(12);
  expect([own.flags.magnet, game.shake]).toEqual([true, 0]);
  hear({ PD: { 1: { ...detail, fl: [], h: detail.h - 1 } } });
  pass(4);
  expect([own.flags.magnet, own.flags.poisonedT, own.hp, game.shake > 0]).toEqual([false, 3, detail.h - 1, true]);
});

test("what happened while the page was hidden counts, but makes no noise any more", () => {
  hear();
  pass(30);
  const steps = vi.spyOn(G.Audio, "step");
  const banners = vi.spyOn(game, "bannerShow");
  game.save.unlocks = {};
  // No step passes in between, as on a hidden page. At six events a snapshot the waiting list
  // outgrows its limit of 1200 and shrinks to the last banner.
  for (let i = 0; i < 550; i++) {
    now += 50;
    // The number that `hear` is about to give its snapshot, as it counts up first.
    const frame = good.f + 3 * (heard + 1);
    const facts = [
      [frame, "ul", "boss2"],
      [frame, "ms", 2, 0, G.CHARACTERS[0].dex, "Leo", 0],
      [frame, "b", "first", ""],
    ];
    hear({ E: [...(i ? [] : facts), ...Array(5).fill([frame, "a", "step"]), [frame, "b", `${i}`, ""]] });
  }
  pass(1);
  // The facts counted on arrival. The clock then leaps ahead, dropping the missed steps and all
  // missed banners but one.
  expect([steps.mock.calls.length, game.save.unlocks, game.runMegas]).toEqual([0, { boss2: true }, 2]);
  expect(banners).toHaveBeenCalledTimes(1);
  pass(30);
  expect(steps.mock.calls.length).toBeGreaterThan(0);
});

test("a guest has been as far down as the party, also where a way skips floors", () => {
  game.save.bestFloor = 1;
  // Going back up to 2 must not lower the best, and 5000 ends at 999.
  const best = [0, 5, 2, 5000].map((fi) => {
    hear({ fi, fs: 3 + fi });
    pass(30);
    return game.save.bestFloor;
  });
  const deep = G.chapterProgress(5);
  expect(best).toEqual([1, deep, deep, 999]);
});

test("no snapshot, however spoilt, breaks a guest's page or lasts", () => {
  const complaint = vi.spyOn(console, "warn").mockReturnValue();
  const rng = new RNG(9);
  const odd = [null, -1, 1e300, 0.5, "constructor", "__proto__", "x".repeat(1e4), [], {}, [[]], true, { length: 1e9 }];
  // Any value, at any depth, has a chance of 4 in 100 to become an odd one; otherwise its parts
  // are tried in turn.
  const spoil = (value: unknown): unknown => {
    if (rng.chance(0.04)) return rng.pick(odd);
    if (Array.isArray(value)) return value.map(spoil);
    if (typeof value !== "object" || value === null) return value;
    return Object.fromEntries(Object.entries(value).map(([key, each]) => [key, spoil(each)]));
  };
  const { fi, fs } = good;
  const began = performance.now();
  for (let i = 0; i < 400; i++) {
    // The floor and frame number stay intact, so that the snapshot is not turned away before its
    // spoilt parts are read.
    hear({ ...(spoil(good) as CoopSnapshot), fi, fs, f: good.f + 3 * heard });
    pass(3);
    expect(Number.isFinite(game.player!.x + game.player!.y + game.player!.maxHp)).toBe(true);
  }
  // Real time, unlike `now`: a claimed length of 1e9 must not keep the page busy.
  expect(performance.now() - began).toBeLessThan(8000);

  coop.receiveSnapshot({ ...good, f: 1e15 }, false); // from then on the host's own are old
  // Nineteen outdated snapshots in a row are refused; the twentieth empties the buffer and the
  // host's frames count again. Forty leave enough time to show them.
  for (let i = 0; i < 40; i++) {
    hear();
    pass(3);
  }
  expect(coop.clock).toBeLessThan(1e6);
  expect(game.room!.enemies.map(({ key, x }) => [key, x])).toEqual(good.N.map(([, key, x]) => [key, x]));
  complaint.mockRestore();
});
