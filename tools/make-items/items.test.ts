/*
 * Checks the items' pictures against the game's own tables: every picture must lead to a recipe,
 * no two items on offer may look alike, and the nugget must keep to a certain width. The tables
 * are set up once, before all tests. The compared pixels come fresh from the recipes, not from
 * finished files.
 */
import { beforeAll, expect, test } from "vitest";
import { setupDex } from "../../src/data/dex";
import { setupPrices } from "../../src/data/economy";
import { pictures } from "../../src/data/item-pictures";
import { setupItems } from "../../src/data/items";
import { G } from "../../src/namespace";
import { toLch } from "../make-sprites/render/colour";
import { drawPicture } from "./draw-item";
import { orderFor } from "./orders";
import { type Picture, SIZE } from "./paint/finish";
import { recipeFor } from "./recipes/recipes";

beforeAll(() => {
  setupDex();
  setupPrices();
  setupItems();
});

test("somebody knows how to draw every picture", () => {
  for (const picture of pictures()) {
    const { recipe, form } = orderFor(picture);
    expect(() => recipeFor(recipe, form), picture.path).not.toThrow();
  }
});

/** Lightness and two colour axes of each pixel; nothing where it is clear. */
function seen({ pixels, palette }: Picture): (number[] | null)[] {
  // Hue is an angle, so it is turned into two axes; otherwise 359 and 1 degrees would seem far
  // apart. The factor 1.6 makes colour count more than lightness.
  const colours = palette.map((hex) => {
    const [lightness, chroma, hue] = toLch(hex);
    const angle = (hue * Math.PI) / 180;
    return [lightness, 1.6 * chroma * Math.cos(angle), 1.6 * chroma * Math.sin(angle)];
  });
  return Array.from(pixels, (pixel) => (pixel ? colours[pixel - 1] : null));
}

/** 0 for twins, 0.5 for two that share no pixel. */
function difference(one: (number[] | null)[], other: (number[] | null)[]): number {
  let sum = 0;
  let filled = 0;
  for (let i = 0; i < one.length; i++) {
    const [a, b] = [one[i], other[i]];
    // Pixels clear in both don't count, or wide empty borders would make small items look alike.
    if (!a && !b) continue;
    filled++;
    // With 100 filled pixels, 20 of them in one picture only and the rest equal, the result is
    // 0.1: too alike for the limit of 0.16 below.
    sum += a && b ? Math.min(0.5, Math.hypot(a[0] - b[0], a[1] - b[1], a[2] - b[2])) : 0.5;
  }
  return sum / filled;
}

test("no two items of a run look alike", () => {
  const offered = [...G.ITEMS, ...G.ACTIVES].filter(({ pools, icon }) => pools.length && icon.sprite);
  const looks = offered.map(({ id, icon }) => ({ id, look: seen(drawPicture(icon.sprite!)!) }));
  const alike = looks.flatMap(({ id, look }, i) =>
    looks.slice(0, i).flatMap((other) => (difference(look, other.look) < 0.16 ? `${id} and ${other.id}` : [])),
  );
  expect(alike).toEqual([]);
});

test("a nugget lies among the coins without hiding them", () => {
  const { pixels } = drawPicture("nugget")!;
  // Pixels run row by row, so the remainder is the column; 12 to 16 filled columns pass.
  const columns = Array.from({ length: SIZE }, (_, x) => x).filter((x) =>
    pixels.some((pixel, i) => pixel && i % SIZE === x),
  );
  expect(columns.length).toBeGreaterThan(11);
  expect(columns.length).toBeLessThan(17);
});
