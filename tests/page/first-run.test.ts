/*
 * One test plays from the menu to the first cleared room with the keyboard alone. In the fight it
 * loops: keysForFight reads the game inside the page and names the keys wanted now, and hands
 * turns that list into presses and releases.
 */
import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { openPage } from "./browser";

/** Shots fly along the axes: so get into line with the nearest foe, and shoot at it all the while. */
function keysForFight(): string[] {
  // This function is sent to the page as text, so it can use nothing else from this module.
  const { player, room } = window.__GLWE.game;
  if (!player || !room) return [];
  const far = (foe: { x: number; y: number }) => Math.hypot(foe.x - player.x, foe.y - player.y);
  const [foe] = room.enemies.filter(({ dead }) => !dead).sort((a, b) => far(a) - far(b));
  if (!foe) return [];
  const [dx, dy] = [foe.x - player.x, foe.y - player.y];
  const beside = Math.abs(dx) > Math.abs(dy);
  const shot = beside ? (dx > 0 ? "ArrowRight" : "ArrowLeft") : dy > 0 ? "ArrowDown" : "ArrowUp";
  // The smaller distance is the one to walk off. With a foe at dx 100 and dy -30 the shot is
  // ArrowRight, off is -30, and "w" moves up into line.
  const off = beside ? dy : dx;
  if (Math.abs(off) < 8) return [shot];
  return [shot, beside ? (off > 0 ? "s" : "w") : off > 0 ? "d" : "a"];
}

/** Holds these keys and lets go of the others. */
function hands(page: Page): (keys: string[]) => Promise<void> {
  let held: string[] = [];
  return async (keys) => {
    // A key in both lists is left alone, so it stays down without a break between looks.
    for (const key of held) if (!keys.includes(key)) await page.keyboard.up(key);
    for (const key of keys) if (!held.includes(key)) await page.keyboard.down(key);
    held = keys;
  };
}

test("from the home menu to the first cleared room, by keys alone", async () => {
  const { page, complaints, record, until } = await openPage("seed=9&god=1");
  const hold = hands(page);
  await until(({ state }) => state === "menu", 60_000);
  await page.keyboard.press("Enter");
  await until(({ state }) => state === "modes");
  await page.keyboard.press("Enter");
  await until(({ state }) => state === "play");

  await hold(["d"]);
  await until(({ room, enemies }) => Boolean(room?.endsWith("normal") && enemies));
  while (!(await page.evaluate(() => window.__GLWE.game.room?.cleared))) await hold(await page.evaluate(keysForFight));
  await hold([]);
  expect(await record()).toMatchObject({ state: "play", floor: 1, enemies: 0, errors: [] });
  expect(complaints).toEqual([]);
});
