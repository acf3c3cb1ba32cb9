/*
 * Builds the enemy table once, then checks it against the creatures and the places that name
 * enemies. The balance checks use `core`, the rows without `liga` or `plateado`; the checks on
 * elements and place names read all of `G.ENEMIES`.
 */
import { beforeAll, describe, expect, test } from "vitest";
import { G } from "../namespace";
import { CHAPTERS } from "../world/floors/chapters";
import { FLOORS } from "../world/floors/kinds";
import { BY_NUMBER } from "./creatures";
import { setupEnemies } from "./enemies";
import type { AiKind, EnemyDef } from "./enemy-def";
import { GYM_CREATURES } from "./league-creatures";
import { STRETCH_CREATURES } from "./mountain-creatures";

type Range = [least: number, most: number];

/**
 * Filled in `beforeAll`, so `of` works inside a test's body but not while the tests are being
 * declared.
 */
let core: [string, EnemyDef][];
const of = (ai: AiKind): EnemyDef[] => core.flatMap(([, row]) => (row.ai === ai ? [row] : []));

beforeAll(() => {
  setupEnemies();
  core = Object.entries(G.ENEMIES).filter(([, { liga, plateado }]) => !liga && !plateado);
});

describe("enemies", () => {
  // These are the exact extremes, not outer limits: a chaser with 56 hp fails, and so does losing
  // the one with 55.
  test.each<[AiKind, Partial<Record<keyof EnemyDef, Range>>]>([
    ["chase", { hp: [8, 55], speed: [0.9, 2.8], r: [14, 21] }],
    ["flyer", { hp: [9, 40], speed: [1.5, 3.4], r: [14, 19], cooldown: [85, 140], shotSpeed: [3.5, 5.5], erratic: [0.6, 1.6] }],
    ["charger", { hp: [14, 60], speed: [0.9, 2.6], r: [14, 22], chargeSpeed: [6, 9.5] }],
    ["shooter", { hp: [10, 46], speed: [0.9, 1.7], r: [14, 19], cooldown: [70, 130], shotSpeed: [2.6, 6.5] }],
    ["teleporter", { hp: [16, 44], speed: [0, 0], r: [14, 19], cooldown: [60, 90], shotSpeed: [4.5, 6] }],
    ["wander", { hp: [8, 60], speed: [0.4, 1.3], r: [14, 19] }],
    ["turret", { hp: [12, 30], speed: [0, 0], r: [14, 18], cooldown: [80, 130], shotSpeed: [3.5, 6] }],
    ["ghost", { hp: [14, 28], speed: [1.8, 2.3], r: [15, 18], cooldown: [90, 110], shotSpeed: [4, 5] }],
    ["burrow", { hp: [12, 34], speed: [0, 0], r: [14, 18], cooldown: [70, 85], shotSpeed: [4.5, 5.5] }],
    ["copy", { hp: [20, 20], speed: [1.4, 1.4], r: [15, 15], cooldown: [60, 60] }],
  ])("%s: weak and strong ones", (ai, ranges) => {
    const rows = of(ai);
    const found = Object.fromEntries(
      Object.keys(ranges).map((field) => {
        // Rows without the field drop out, while a speed of 0 stays. Flyers' cooldowns thus run
        // from vivernak's 85 to muerdi's 140, whatever the non-shooters lack.
        const values = rows.flatMap((row) => row[field as keyof EnemyDef] ?? []) as number[]; // the ranges name numbers only
        return [field, [Math.min(...values), Math.max(...values)]];
      }),
    );
    expect(found).toEqual(ranges);
  });

  test("each looks like itself alone, and fights with an element that it has", () => {
    expect(new Set(core.map(([, { dex }]) => dex)).size).toBe(core.length);
    // Filtering instead of asserting row by row makes a failure list every offender with its key.
    const strangers = Object.entries(G.ENEMIES).filter(([, { dex, elem }]) => {
      const creature = BY_NUMBER.get(dex)!;
      return !creature.look || (elem !== creature.elem && elem !== creature.elem2);
    });
    expect(strangers).toEqual([]);
  });
});

test("whoever a place names can come there", () => {
  const variants = CHAPTERS.flatMap(({ v = [], routes, alt }) => [...v, ...(routes ? [routes.dark, routes.light] : []), ...(alt ? [alt] : [])]);
  const places = [...FLOORS, ...GYM_CREATURES, ...STRETCH_CREATURES].map(({ enemies }) => enemies);
  // Only the keys count here; weights are not looked at, and bosses are not collected.
  const named = [...places, ...variants.map(({ add = {} }) => add)].flatMap((weights) => Object.keys(weights));
  expect(named.filter((key) => !(key in G.ENEMIES))).toEqual([]);
});
