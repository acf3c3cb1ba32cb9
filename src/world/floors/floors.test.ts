/*
 * Checks floor records, the chapter road, the zones, the health curves and the palettes against
 * fixed values. The setups run once on a stubbed namespace and put the floor lookup on G, which
 * the first group of tests calls; the later tests call the road, zone, curve and palette functions
 * directly. Built records stay in the lookup's cache from one test to the next, so a test must not
 * write on them.
 */
import { beforeAll, describe, expect, it } from "vitest";
import { CHAPTER_CREATURES } from "../../data/floor-creatures";
import { G } from "../../namespace";
import { setupZones, zoneOf } from "../zones/floors";
import { setupChapterFloors } from "./chapter-floors";
import { altSeed, chapterAt, chapterEff, chapterProgress, setupChapterRoad } from "./chapter-road";
import { classicHp, HP_TUNE, tuneAt } from "./difficulty";
import { setupFloorDefs } from "./floors";
import { FLOORS } from "./kinds";
import { zonePal } from "./palette";

const DARK_FINAL = CHAPTER_CREATURES.ultimosueno.final[0];
const LAST_FINAL = CHAPTER_CREATURES.corazon.final[0];

beforeAll(() => {
  const final = FLOORS[4].bosses[0];
  const row = (dex: string) => ({ dex, elem: "psychic" });
  const BOSSES = {
    [final]: row("0001"),
    mega_0001: row("0001m"),
    [`${final}_acorazado`]: row("0001a"),
    [DARK_FINAL]: row("0002"),
    [LAST_FINAL]: row("0003"),
  };
  // The stubs go in before the setups run, because setupFloorDefs already calls I18n.add.
  Object.assign(G, { ENEMIES: {}, BOSSES, MEGA_BOSSES: ["mega_0001"], I18n: { add() {} } });
  for (const setup of [setupZones, setupChapterRoad, setupChapterFloors, setupFloorDefs]) setup();
});

describe("what a floor is", () => {
  // Index 6 on the old road gives 6 % 5 = 1, the second base kind, and loop 1, which the name
  // shows as 2. Index 29 would also count as a mega floor, since 30 is a multiple of ten, but the
  // armoured boss is chosen first.
  it.each([
    ["a labyrinth swallows the next floor", [3, "classic", 2, 21], { curse: "laberinto", rooms: 19 }],
    ["and grows with the chapter", [9, "classic", 2, 6], { curse: "laberinto", rooms: 22, heavy: true, noShop: true }],
    ["fog", [2, "classic", 2, 43], { curse: "niebla", light: { ambient: 0.24 + 0.34, player: 170 }, bossHpK: 1.75 }],
    [
      "the alternative road is harder and has a rule",
      [4, "classic", 2, 101],
      { alt: true, eff: 5, packMin: 4, packMax: 6, speedMult: 1.08, zoneRule: "lava", zoneFloor: 0 },
    ],
    ["an odd seed is the light route", [12, "classic", 2, 7], { chapter: 5, id: "celeste-c12", curse: null }],
    ["an even one the dark", [12, "classic", 2, 8], { chapter: 5, id: "torre-c12", curse: null }],
    ["chapter 3 ends with the mega form", [8, "classic", 2, 1], { fixedBoss: "mega_0001", mega: true }],
    ["chapter 6 with its route's own final", [14, "classic", 2, 8], { fixedBoss: DARK_FINAL }],
    ["chapter 7 with the last of all", [15, "classic", 2, 1], { fixedBoss: LAST_FINAL, chTitle: "EL VACÍO" }],
    [
      "past the chapters the zones begin",
      [25, "classic", 2],
      {
        oldIdx: 39,
        eff: 27,
        mega: true,
        post: true,
        heavy: true,
        zone: "falda",
        zoneFloor: 10,
        rooms: 18,
        packMin: 7,
        packMax: 9,
        speedMult: 1.4,
      },
    ],
    [
      "the old road's first round",
      [6, "classic", 1],
      {
        name: "Gruta Lunar 2",
        rooms: 12,
        packMin: 4,
        packMax: 6,
        pal: { floor: "#414153", accent: "#8ab4e0" },
        light: { ambient: 0.5 },
      },
    ],
    [
      "and its end",
      [29, "classic", 1],
      { loop: 5, packMin: 9, packMax: 9, bosses: [`${FLOORS[4].bosses[0]}_acorazado`] },
    ],
  ] as const)("%s", (_, [index, mode, struct, seed = undefined], expected) => {
    const def = G.floorDefFor(index, mode, struct, seed);
    expect(def).toMatchObject(expected);
    // A second call has to return the very same object; an equal record built anew would fail.
    expect(G.floorDefFor(index, mode, struct, seed)).toBe(def);
  });

  it("other modes begin on the base kinds themselves", () => {
    expect(G.floorDefFor(3, "liga")).toBe(FLOORS[3]);
  });
});

it("the road counts on: chapters, difficulty, progress", () => {
  expect(chapterAt(11)).toMatchObject({ ch: { no: 4 }, cf: 3, n: 3, last: true });
  // Index 20 lies past the chapters and maps to 34, the same step of 14 that takes 25 to 39 above.
  expect(chapterAt(20)).toEqual({ post: true, oldIdx: 34 });
  expect([11, 12, 15, 16, 25].map(chapterEff)).toEqual([11, 14, 17, 18, 27]);
  expect([4, 11, 13, 16].map(chapterProgress)).toEqual([12, 30, 30, 31]);
  // True asks for an odd seed and false for an even one; a seed that does not fit goes up by one.
  expect([altSeed(100, true), altSeed(101, false), altSeed(100, false)]).toEqual([101, 102, 100]);
});

it("the zones come round in another order, the Void always last", () => {
  expect(zoneOf(29)).toBeNull();
  expect(zoneOf(30)).toMatchObject({ name: "Falda Helada", floor: 1, no: 1, cycle: 0 });
  // Eight zones of ten floors fill 30 to 109, so 110 opens the second cycle.
  expect(zoneOf(110)).toMatchObject({ z: 8, no: 9, floor: 1, cycle: 1, name: expect.stringMatching(/ II$/) });
  expect(zoneOf(189)).toMatchObject({ name: "El Vacío II", floor: 10 });
  // The starts from 110 to 170 must be seven different zones, which leaves 180 to 189 for the
  // Void.
  const first = Array.from({ length: 7 }, (_, i) => zoneOf(110 + 10 * i)?.zone.id);
  expect(new Set(first).size).toBe(7);
});

it("enemies grow by the curves", () => {
  expect([-1, 4, 9, 18, 40].map((x) => Number(tuneAt(HP_TUNE, x).toFixed(4)))).toEqual([
    0.95, 0.8, 1.4667, 3.2667, 6.6,
  ]);
  expect(classicHp(29, false)).toBeCloseTo(92.3472);
  expect(classicHp(30, false)).toBeCloseTo(105.276, 2);
  expect(classicHp(30, true)).toBeCloseTo(12.962, 2);
});

it("a palette follows from a few hues", () => {
  // Seeds left out are derived: the second decoration gets hue 350 + 40 = 390, which wraps to 30.
  expect(zonePal({ h: 120, s: 0.48, l: 0.3, wl: 0.1, ah: 350 })).toMatchObject({
    floor: "#287128",
    wall: "#0d260d",
    rock: "#5c8a5c",
    decor2: "#dd8c3c",
    water: "#397cac",
  });
});
