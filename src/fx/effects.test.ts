/*
 * Checks the effects library through a started game: how many effects a room takes, how damage
 * numbers merge and rise, what becomes of an effect that throws, how one is rebuilt from plain
 * data, and which layer draws what. All tests share one G, while those that need a room make a
 * fresh one, a bare object with an effect list. They fill that list, step or draw the room, then
 * read the list or the calls that spies have counted.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { fakeContext } from "../hud/kit/fake-context.fixture";
import { startGame } from "../start-game";
import type { Effect } from "./effect";

const { G } = startGame({ seed: 1 });
const { FX } = G;

const emptyRoom = () => ({ effects: [] as Effect[], shots: [] });
const spark = () => new FX.Spark(0, 0, 0, 0, "#fff", 9, 2);

// The size test leaves its level and its particle switch behind in the shared G. With particles
// still off, push would refuse the unforced sparks of the crowding test.
beforeEach(() => {
  Object.assign(G.Settings, { particles: true, dmgNumbers: true, atkFx: "auto" });
  G.Perf.level = 0;
});

// push compares the length before it adds and refuses only above the limit, so a full list is one
// longer than MAX: 400 gives 401. Level 2 fits a factor of 0.35, where 650 becomes 227.5 and the
// list stops at 228.
test.each([
  { level: 0, force: false, particles: true, longest: 401 },
  { level: 0, force: true, particles: false, longest: 651 },
  { level: 2, force: false, particles: true, longest: 141 },
  { level: 2, force: true, particles: true, longest: 228 },
  { level: 0, force: false, particles: false, longest: 0 },
])("a room takes $longest effects at level $level, forced $force", ({ level, force, particles, longest }) => {
  const room = emptyRoom();
  G.Perf.level = level;
  G.Settings.particles = particles;
  for (let i = 0; i < 700; i++) FX.push(room, spark(), force);
  expect(room.effects).toHaveLength(longest);
  // What takes part in play is no picture that one may leave out.
  expect(FX.push(room, Object.assign(spark(), { acts: true }))).not.toBeNull();
});

test("quick hits on one spot add up in one number, critical ones apart", () => {
  const room = emptyRoom();
  for (const damage of [4, 4, 5]) FX.dmgNum(room, 100, 100, damage, false);
  FX.dmgNum(room, 100, 100, 9, true);
  expect(room.effects).toMatchObject([{ n: 13 }, { n: 9 }]);
  // Only the first number ages here. After 11 steps a hit 5 higher must still join it; after 23 a
  // hit at 85 must open a third entry.
  for (let i = 0; i < 11; i++) room.effects[0].update();
  FX.dmgNum(room, 100, 95, 1, false);
  expect(room.effects).toHaveLength(2);
  for (let i = 0; i < 12; i++) room.effects[0].update();
  FX.dmgNum(room, 100, 85, 1, false);
  expect(room.effects).toHaveLength(3);
});

test("an effect that fails ends alone, and is reported once", () => {
  const complaint = vi.spyOn(console, "error").mockReturnValue();
  const room = emptyRoom();
  class Broken implements Effect {
    dead = false;
    update(): void {
      throw new Error("broken");
    }
    draw(): void {}
  }
  // The spark stands last, so its life falling from 9 to 8 shows that stepping went on past both
  // failures.
  room.effects.push(new Broken(), new Broken(), spark());
  FX.stepEffects(room);
  expect(room.effects).toMatchObject([{ dead: true }, { dead: true }, { dead: false, life: 8 }]);
  expect(complaint).toHaveBeenCalledTimes(1);
  complaint.mockRestore();
});

test("other pages rebuild an effect from its fields, and nothing else", () => {
  const bolt = new FX.Lightning(0, 0, 300, 0);
  const fields = JSON.parse(JSON.stringify(bolt));
  const copy = FX.rebuild("Lightning", { ...fields, dead: true, update: "?", constructor: "?" });
  expect(copy).toBeInstanceOf(FX.Lightning);
  expect({ ...copy }).toEqual({ ...bolt });
  expect(FX.nameOf(bolt)).toBe("Lightning");
  // These are members that are no effect classes, names every object inherits, and one that does
  // not exist.
  for (const name of ["push", "constructor", "__proto__", "Nothing", "MAX"]) expect(FX.rebuild(name, {})).toBeNull();
});

test("a crowded frame leaves out two of three crumbs", () => {
  const drawn = vi.spyOn(FX.Spark.prototype, "draw").mockReturnValue();
  const { ctx } = fakeContext();
  // One in three is kept, rounded up: 121 / 3 is 40.33, so 41 are drawn.
  for (const [count, shown] of [
    [120, 120],
    [121, 41],
  ]) {
    const room = emptyRoom();
    for (let i = 0; i < count; i++) FX.push(room, spark());
    drawn.mockClear();
    FX.clutter(room);
    FX.drawEffects(ctx, room);
    expect(drawn).toHaveBeenCalledTimes(shown);
  }
  drawn.mockRestore();
});

test("what lies on the floor is drawn there and not again in the air", () => {
  const { ctx } = fakeContext();
  const drawn: string[] = [];
  const effect = (name: string, more: Partial<Effect> = {}): Effect => ({
    dead: false,
    update() {},
    draw: () => void drawn.push(name),
    ...more,
  });
  const room = { effects: [effect("puddle", { flat: true }), effect("smoke"), effect("word", { fine: "writing" })] };
  for (const layer of ["floor", "creature", "air", "writing"] as const) {
    drawn.push(layer);
    FX.drawEffects(ctx, room, layer);
  }
  expect(drawn).toEqual(["floor", "puddle", "creature", "air", "smoke", "writing", "word"]);
});

test("numbers start where the hit was and live their time: others only have them drawn higher", () => {
  const { ctx } = fakeContext();
  const room = emptyRoom();
  const written = vi.spyOn(G.HUD, "text").mockReturnValue();
  for (const [damage, crit] of [
    [9, true],
    [4, false],
  ] as const) {
    FX.dmgNum(room, 100, 100, damage, crit);
  }
  // Being alive is checked before each update, so both must last through 33 updates and die on the
  // 34th.
  for (let age = 0; age < 34; age++) {
    expect(room.effects).toMatchObject([{ dead: false }, { dead: false }]);
    written.mockClear();
    FX.drawEffects(ctx, room, "writing");
    const heights = written.mock.calls.map(([, , , y]) => y);
    expect(Math.abs(heights[0] - heights[1])).toBeGreaterThanOrEqual(8);
    for (const effect of room.effects) effect.update();
  }
  // The sum of 34 steps that start at 1.4 and shrink by 0.92 each time: about 16.47, so y ends
  // near 83.53.
  const rise = (1.4 * (1 - 0.92 ** 34)) / (1 - 0.92);
  for (const effect of room.effects) {
    expect(effect.dead).toBe(true);
    expect((effect as Effect & { y: number }).y).toBeCloseTo(100 - rise, 6);
  }
  written.mockRestore();
});
