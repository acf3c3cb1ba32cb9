/*
 * Drives the music module on a paper page: each test asks for pieces, moves the clock in steps of
 * a sixtieth of a second and reads levels and elements back from `_tracks`. The page is opened
 * once, so the current piece, the elements, the lock and the lost files pass from one test to the
 * next. The tests therefore need their order: the second, for one, finds floor1 playing from the
 * first. The 150 steps before each test give running fades and ducks 2.5 seconds to end.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { G } from "../../namespace";
import { openPaperPage, PaperElement } from "./sound.fixture";
import { FIRST_SOUNDS, SOUNDS } from "./sounds";

const paper = openPaperPage();

/**
 * The clock moves before the update, so whatever fell due is seen in the same step.
 */
const steps = async (count: number): Promise<void> => {
  for (let i = 0; i < count; i++) {
    await paper.pass(1000 / 60);
    G.Music.update();
  }
};
const elementOf = (key: string) => G.Music._tracks[key].element as unknown as PaperElement; // the fixture's
const levelOf = (key: string): number => G.Music._tracks[key].vol / G.Music.TRACKS[key].vol;

beforeEach(() => {
  vi.stubGlobal("navigator", { vendor: "Google Inc." });
  PaperElement.shy = false;
  return steps(150);
});

it("waits for the first input, then plays what was asked for last", async () => {
  G.Music.play("menu");
  G.Music.play("floor1");
  expect(paper.asked).toEqual([]);
  // While locked, play only stores the key, so floor1 has replaced menu before anything was
  // fetched.
  G.Music.unlock();
  await steps(60);
  expect(elementOf("floor1").paused).toBe(false);
  expect(levelOf("floor1")).toBeCloseTo(1);
});

it("crosses from piece to piece, and lets one that is still heard rise again where it is", async () => {
  elementOf("floor1").currentTime = 33;
  G.Music.play("shop");
  // That is 167 ms: floor1 has lost 10/60 of volume, while shop, fetched only after 400 ms, so far
  // moves in level alone.
  await steps(10);
  const left = levelOf("floor1");
  expect(left).toBeGreaterThan(0);
  expect(left).toBeLessThan(1);
  expect(levelOf("shop")).toBeGreaterThan(0);
  G.Music.play("floor1");
  await steps(60);
  expect(elementOf("floor1")).toMatchObject({ paused: false, currentTime: 33 });
  expect(elementOf("shop").paused).toBe(true);
});

// The last play is checked without a step, since play itself rewinds a piece that doesn't loop.
// Others go on from where their fade-out paused them, here 9.
it.each([
  ["dead", false, 0],
  ["boss", true, 9],
])("plays %s again: looping %s, from second %s", async (key, loops, from) => {
  G.Music.play(key);
  await steps(60);
  elementOf(key).currentTime = 9;
  G.Music.play("floor1");
  await steps(60);
  G.Music.play(key);
  expect(elementOf(key)).toMatchObject({ currentTime: from, loop: loops });
});

it("begins the next turn in a second element while the last one rings out, unless the browser refuses", async () => {
  // A paper element doesn't advance by itself, so it is put at 59.9 of its 60 seconds by hand. It
  // is looked up again afterwards because the player may have changed elements.
  const endTurn = async (element: PaperElement) => {
    element.currentTime = element.duration - 0.1;
    await steps(6);
    return elementOf("floor1");
  };
  G.Music.play("floor1");
  await steps(60);
  const first = elementOf("floor1");
  const second = await endTurn(first);
  expect(second).not.toBe(first);
  expect([first.loop, second.loop, second.paused]).toEqual([false, true, false]);
  first.refuses = true;
  expect(await endTurn(second)).toBe(second);
  expect(second.loop).toBe(true);
});

it("keeps the deepest of two ducks until the last is over", async () => {
  G.Music.play("floor1");
  G.Music.duck(1300, 0.4);
  await steps(12);
  G.Music.duck(320, 0.6);
  // The second duck would end at 200 + 320 = 520 ms, so the first one's end at 1300 and its lower
  // level stay. At 1200 ms the level is still 0.4; from 1300 it rises by 0.025 a step and needs 24
  // steps, about 400 ms, to reach 1.
  await steps(60);
  expect(G.Music.duckLevel).toBe(0.4);
  await steps(40);
  expect(G.Music.duckLevel).toBe(1);
});

it("muffles behind a pause, and less behind a secret wall", async () => {
  G.Music.play("floor1");
  const heard = async (muffled: boolean, room: string | null) => {
    G.Music.setState({ muffled, room });
    await steps(150);
    return [Math.round(G.Music._tracks.floor1.cutoff), Number(levelOf("floor1").toFixed(2))];
  };
  expect(await heard(true, "secret")).toEqual([600, 0.5]);
  expect(await heard(false, "secret")).toEqual([2200, 0.8]);
  expect(await heard(false, null)).toEqual([20_000, 1]);
});

it("falls silent at once, also between two pieces: a hidden page steps no further", async () => {
  G.Music.play("shop");
  await steps(5);
  G.Music.setVolume(0, true);
  expect([levelOf("floor1"), levelOf("shop")]).toEqual([0, 0]);
  G.Music.setVolume(1, true);
  expect(levelOf("shop")).toBe(1);
});

it("locks again when the browser refuses, and plays at the next input", async () => {
  G.Music.play("heal");
  await steps(30);
  G.Music.play(null);
  await steps(90);
  // The piece is loaded by now, so play starts it at once, and the refusal clears `unlocked` and
  // `current`. The stored key survives, and as `current` is empty, unlock can play it again.
  elementOf("heal").refuses = true;
  G.Music.play("heal");
  await steps(2);
  expect(G.Music.unlocked).toBe(false);
  elementOf("heal").refuses = false;
  G.Music.unlock();
  await steps(2);
  expect(elementOf("heal").paused).toBe(false);
});

it("goes on after a call in Apple's browsers, where pieces begin only once an input has loaded them", async () => {
  const goesOn = async (key: string, ended = false) => {
    G.Music.play(key);
    await steps(60);
    expect(elementOf(key).paused).toBe(false);
    Object.assign(elementOf(key), { paused: true, ended });
    G.Music.unlock();
    return !elementOf(key).paused;
  };
  expect(await goesOn("floor1")).toBe(false); // here it is the player's own pause
  vi.stubGlobal("navigator", { vendor: "Apple Computer, Inc.", userActivation: { isActive: true } });
  // Only elements made from here on refuse. The first unlock under Apple's name makes those still
  // lacking and loads them, so secret can begin; win stays paused because it has ended.
  PaperElement.shy = true;
  expect([await goesOn("shop"), await goesOn("secret"), await goesOn("win", true)]).toEqual([true, true, false]);
});

it("names a piece for every room and floor, and passes over the lost ones", async () => {
  const forest = { id: "bosque-1" };
  const deep = { id: "cueva-9", abyss: true };
  const track = G.Music.roomTrack.bind(G.Music);
  expect([
    track(forest, 0, "boss"),
    track(forest, 1, "boss"),
    track(forest, 1, "devil"),
    track(forest, 1, "normal"),
  ]).toEqual(["boss", "boss2", "abyss", "floor1"]);
  // In an abyss, odd floors take the abyss piece and even ones fall back to the cave's own. An
  // unknown id goes by number: 8 % 5 + 1 = 4.
  expect([track(deep, 7, "normal"), track(deep, 8, "normal"), track({ id: "otro" }, 8, "normal")]).toEqual([
    "abyss",
    "floor2",
    "floor4",
  ]);
  // An error counts only once the element has an address, so both are loaded before they break.
  // They stay lost for the rest of the run.
  G.Music.preload(["boss2", "dex"]);
  await steps(100);
  elementOf("boss2").break();
  elementOf("dex").break();
  expect([track(forest, 1, "boss"), G.Music.menu("dex"), G.Music.menu("gacha")]).toEqual(["boss", "menu", "gacha"]);
});

it("gives up the piece of a screen that is gone, and lets the first sounds go before any", async () => {
  const asked = (file: string) => paper.asked.filter((address) => address.includes(file));
  paper.answers.set(/menu_team/, 0); // it would be tried for twelve seconds
  G.Music.play("team");
  await steps(30);
  G.Music.play("profile");
  await steps(60);
  expect([asked("menu_team").length, elementOf("profile").paused]).toEqual([1, false]);

  paper.asked.length = 0;
  G.Audio.unlock();
  G.Music.preload(["final"]);
  await steps(600);
  const [music] = asked("music/final");
  const before = paper.asked.slice(0, paper.asked.indexOf(music));
  for (const file of FIRST_SOUNDS.flatMap((sound) => SOUNDS[sound])) {
    expect(before).toContainEqual(expect.stringContaining(file));
  }
});
