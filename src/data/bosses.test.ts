/*
 * Checks the finished table of bosses against the tables that name enemies, moves, card texts,
 * creatures and guarded places. One setup before all tests fills the page's globals and the shared
 * `G`; the tests only read them, so their own order doesn't matter. Where keys can be wrong, a
 * test gathers the offenders and expects an empty list, so that a failure shows which they are.
 */
import { beforeAll, describe, expect, test } from "vitest";
import { MOVE_NAMES } from "../combat/boss/moves/names";
import { page } from "../core/page";
import { G } from "../namespace";
import { spriteGlobals } from "../sprites/manifest-data";
import { setupOwnForms } from "../sprites/own-forms";
import { setupSprites } from "../sprites/sprites";
import { CHAPTERS } from "../world/floors/chapters";
import { FLOORS } from "../world/floors/kinds";
import { BOSS_TABLES, HITOS } from "./boss-balance";
import type { BossDef } from "./boss-def";
import { FLOOR_BOSSES } from "./boss-floors";
import { BY_CREATURE } from "./boss-megas";
import { setupBosses } from "./bosses";
import { MEGA_FORMS } from "./creatures";
import { setupDex } from "./dex";
import { setupEnemies } from "./enemies";
import { CHAMPION_TEAM, ELITE_CREATURES, GYM_CREATURES } from "./league-creatures";
import { STRETCH_CREATURES } from "./mountain-creatures";
import { BOSS_TEXTS } from "./texts-bosses.en-fr";

/**
 * Repeats are kept, and a boss without a third phase adds nothing for it.
 */
const movesOf = ({ moves, phase2, phase3 = [] }: BossDef): string[] => [...moves, ...phase2, ...phase3];
const floorBosses = (): BossDef[] => Object.keys(FLOOR_BOSSES).map((key) => G.BOSSES[key]);

beforeAll(() => {
  // Data first, then whoever reads it: `setupBosses` stands last because it derives the mega
  // bosses from the forms that the other tables know.
  Object.assign(page.globals, spriteGlobals());
  for (const setup of [setupSprites, setupOwnForms, setupDex, setupEnemies, setupBosses]) setup();
});

describe("every boss", () => {
  test("knows its moves, and calls enemies that exist", () => {
    // A boss that names no split counts here as calling "papilin", so that enemy must exist too.
    const called = Object.values(G.BOSSES).flatMap(({ split = "papilin" }) => split);
    for (const move of Object.values(G.BOSSES).flatMap(movesOf)) {
      // A move is its name, then its arguments: "dive:2:r" gives "dive" and "2". Only for "summon"
      // is the first argument an enemy's key.
      const [name, first] = move.split(":");
      expect(name in MOVE_NAMES, `${move} has no name in combat/boss/moves/names.ts`).toBe(true);
      if (name === "summon") called.push(first);
    }
    expect(called.filter((key) => !(key in G.ENEMIES))).toEqual([]);
  });

  test("has a card in three languages", () => {
    const translated = new Set(BOSS_TEXTS.map(([spanish]) => spanish));
    // A title or sig left out arrives as undefined, which no translation matches, so it is
    // reported as well.
    const texts = Object.values(G.BOSSES).flatMap(({ title, sig }) => [title!, sig!]);
    expect(texts.filter((text) => !translated.has(text)), "not in texts-bosses.en-fr.ts").toEqual([]);
  });
});

test("no floor's boss fights like another, and none has fewer than three ways", () => {
  // Only the kinds of move count: "dive:1:r" and "dive:2:r" are both "dive". Sorting makes bosses
  // with the same kinds equal, whatever the order in which they use them.
  const ways = floorBosses().map((boss) => [...new Set(movesOf(boss).map((move) => move.split(":")[0]))].sort());
  expect(ways.filter(({ length }) => length < 3)).toEqual([]);
  // Joined to text first, since a Set tells two arrays apart even when their contents agree.
  expect(new Set(ways.map(String)).size).toBe(ways.length);
});

describe("mega bosses", () => {
  test("one for each form, its life by its creature, more for two milestones", () => {
    // The key without "mega_" finds the creature, whose total counts 100 higher here: 500 gives
    // 420 + 0.95 * 600 = 990.
    const byTotal = (key: string) => Math.round(420 + 0.95 * (G.DEX[key.slice(5)][5] + 100));
    const hardened = G.MEGA_BOSSES.filter((key) => G.BOSSES[key].hp !== byTotal(key));
    expect([G.MEGA_BOSSES.length, hardened]).toEqual([MEGA_FORMS.size, [HITOS[100], HITOS[50]]]);
    // One milestone can name several bosses, joined by "+". Further bosses may carry the mark.
    expect(G.MEGA_BOSSES.filter((key) => G.BOSSES[key].hito)).toEqual(expect.arrayContaining(Object.values(HITOS).flatMap((keys) => keys.split("+"))));
    expect(Object.keys(BY_CREATURE).filter((number) => !G.MEGA_BOSSES.includes(`mega_${number}`))).toEqual([]);
  });

  test("a creature that guards a floor too brings its first move along", () => {
    // Fields not listed may differ, but each list of moves must match in length and order.
    expect(G.BOSSES.mega_0142).toMatchObject({
      name: "Mega-Gargoloft", dex: "0142m", evolveFrom: "0142s", shotSpeed: 4.5, dashSpeed: 10, phaseAt: [0.7, 0.35],
      moves: ["dive:1:r", "dash", "rockfall:8", "spread:5"],
      phase2: ["dive:2:r", "rockfall:10", "dive:2:r", "rockfall:10", "dash", "rockfall:12", "ring:14"],
      phase3: ["dive:2:r", "rockfall:10", "dive:1:r", "dash", "rockfall:12", "ring:14", "burst"],
    });
  });
});

test("the final boss comes back in armour", () => {
  // Floor bosses enter the table first, so this finds theirs before any from another mode.
  const final = Object.keys(G.BOSSES).find((key) => G.BOSSES[key].final)!;
  expect(G.BOSSES[final]).toMatchObject({ dex: "0150", hp: 720 });
  expect(G.BOSSES[`${final}_acorazado`]).toMatchObject({
    dex: "0150a", hp: 1650, megaAt: 0.15, megaDex: "0150m", final: false, armored: true, mega: true, flying: true,
  });
});

test("nobody is balanced who isn't there", () => {
  const { BOSS_BALANCE, BOSS_TUNE } = BOSS_TABLES;
  expect([...Object.keys(BOSS_BALANCE), ...Object.keys(BOSS_TUNE)].filter((key) => !(key in G.BOSSES))).toEqual([]);
});

test("whoever guards a place exists", () => {
  // Optional variants become one flat list, so that their bosses can be read alike.
  const variants = CHAPTERS.flatMap(({ v = [], routes, alt }) => [...v, ...(routes ? [routes.dark, routes.light] : []), ...(alt ? [alt] : [])]);
  const named = [
    ...FLOORS.flatMap(({ bosses, abyssBosses = [] }) => [...bosses, ...abyssBosses]),
    ...variants.flatMap(({ bosses = [], final = [] }) => [...bosses, ...final]),
    ...GYM_CREATURES.flatMap(({ boss, extra }) => [boss, ...extra]),
    ...STRETCH_CREATURES.flatMap(({ bosses }) => bosses),
    ...[...ELITE_CREATURES.map(({ boss }) => boss), ...CHAMPION_TEAM],
  ];
  expect(named.filter((key) => !(key in G.BOSSES))).toEqual([]);
});
