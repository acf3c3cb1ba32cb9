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

let core: [string, EnemyDef][];
const of = (ai: AiKind): EnemyDef[] => core.flatMap(([, row]) => (row.ai === ai ? [row] : []));
const count = (test: (row: EnemyDef) => unknown): number => core.filter(([, row]) => test(row)).length;
const sum = (weights: Record<string, number>): number => Object.values(weights).reduce((total, weight) => total + weight, 0);

beforeAll(() => {
  setupEnemies();
  core = Object.entries(G.ENEMIES).filter(([, { liga, plateado }]) => !liga && !plateado);
});

/** Floors draw from these rows with a seed: a new enemy changes every run, so count it here knowingly. */
describe("enemies", () => {
  test("the mix of elements, and of what they leave behind", () => {
    const elements: Record<string, number> = {};
    for (const [, { elem }] of core) elements[elem] = (elements[elem] ?? 0) + 1;
    expect(elements).toEqual({
      poison: 13, ground: 11, ghost: 11, fire: 8, bug: 7, flying: 7, psychic: 7, rock: 6, normal: 6, electric: 6,
      grass: 5, water: 5, dragon: 5, fighting: 4, dark: 4, steel: 4, ice: 4, fairy: 1,
    });
    expect([count(({ dmg }) => dmg === 2), count(({ onDeath }) => onDeath), count(({ nuevo }) => nuevo)]).toEqual([22, 7, 61]);
  });

  test.each<[AiKind, number, Partial<Record<keyof EnemyDef, Range>>]>([
    ["chase", 22, { hp: [8, 55], speed: [0.9, 2.8], r: [14, 21] }],
    ["flyer", 21, { hp: [9, 40], speed: [1.5, 3.4], r: [14, 19], cooldown: [85, 140], shotSpeed: [3.5, 5.5], erratic: [0.6, 1.6] }],
    ["charger", 21, { hp: [14, 60], speed: [0.9, 2.6], r: [14, 22], chargeSpeed: [6, 9.5] }],
    ["shooter", 19, { hp: [10, 46], speed: [0.9, 1.7], r: [14, 19], cooldown: [70, 130], shotSpeed: [2.6, 6.5] }],
    ["teleporter", 7, { hp: [16, 44], speed: [0, 0], r: [14, 19], cooldown: [60, 90], shotSpeed: [4.5, 6] }],
    ["wander", 6, { hp: [8, 60], speed: [0.4, 1.3], r: [14, 19] }],
    ["turret", 6, { hp: [12, 30], speed: [0, 0], r: [14, 18], cooldown: [80, 130], shotSpeed: [3.5, 6] }],
    ["ghost", 6, { hp: [14, 28], speed: [1.8, 2.3], r: [15, 18], cooldown: [90, 110], shotSpeed: [4, 5] }],
    ["burrow", 5, { hp: [12, 34], speed: [0, 0], r: [14, 18], cooldown: [70, 85], shotSpeed: [4.5, 5.5] }],
    ["copy", 1, { hp: [20, 20], speed: [1.4, 1.4], r: [15, 15], cooldown: [60, 60] }],
  ])("%s: %d of them, weak and strong", (ai, many, ranges) => {
    const rows = of(ai);
    const found = Object.fromEntries(
      Object.keys(ranges).map((field) => {
        const values = rows.flatMap((row) => row[field as keyof EnemyDef] ?? []) as number[]; // the ranges name numbers only
        return [field, [Math.min(...values), Math.max(...values)]];
      }),
    );
    expect([rows.length, found]).toEqual([many, ranges]);
  });

  test("each looks like itself alone, and fights with an element that it has", () => {
    expect(new Set(core.map(([, { dex }]) => dex)).size).toBe(114);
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
  const named = [...places, ...variants.map(({ add = {} }) => add)].flatMap((weights) => Object.keys(weights));
  expect(named.filter((key) => !(key in G.ENEMIES))).toEqual([]);
  expect(FLOORS.map(({ enemies }) => [Object.keys(enemies).length, sum(enemies)])).toEqual([[22, 42], [20, 33], [20, 34], [22, 37], [23, 33]]);
  expect(GYM_CREATURES.map(({ enemies }) => sum(enemies))).toEqual([18, 20, 15, 18, 18, 16, 18, 19]);
});
