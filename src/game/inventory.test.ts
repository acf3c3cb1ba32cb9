/*
 * Plays the bag through a real run: keys and mouse states go in, the game is stepped, and the
 * selection, scroll, pedestals and game state are read back. openBag starts each test with a
 * chosen number of items and the bag already open. The expected numbers rest on a grid of 6
 * columns with 7 visible rows, so a new layout changes them.
 */
import { expect, test } from "vitest";
import { startRun, type TestRun } from "./run/run.fixture";

function openBag(count: number): TestRun & { click(x: number, y: number): void } {
  const run = startRun();
  const { G, game, player, press, step } = run;
  player.items = G.ITEMS.slice(0, count).map(({ id }) => id);
  press("i");
  expect(game.state).toBe("inventory");
  return {
    ...run,
    // Holds the button for one whole step, since the bag reads the mouse while stepping, and then
    // lets go.
    click(x, y) {
      Object.assign(G.Input.mouse, { x, y, clicked: true, down: true });
      step();
      G.Input.mouse.down = false;
    },
  };
}

test("keys walk the grid, which scrolls along, and reach the active item beside it", () => {
  const { G, game, player, press } = openBag(60);
  // Goes to 1, then down a row to 7, then back to 6.
  for (const key of ["ArrowRight", "s", "ArrowLeft"]) press(key);
  expect(game.invSel).toBe(6);
  // Seven rows down from 6 is 48, in row 8. With 7 rows in view, the first visible one becomes 2.
  for (let i = 0; i < 7; i++) press("ArrowDown");
  expect([game.invSel, game.invScroll]).toEqual([48, 2]);
  press("a");
  expect([game.invSel, game.invAct]).toEqual([47, false]);
  for (let i = 0; i < 5; i++) press("a");
  press("a");
  expect(game.invAct).toBe(false); // nothing is held there
  player.active = G.ACTIVES[0];
  game.invSel = 42;
  press("a");
  expect(game.invAct).toBe(true);
});

test("a drop is asked for twice, and another item in between begins anew", () => {
  const { G, game, player, room, press } = openBag(0);
  player.items = ["calcio", "zinc"];
  // The first x arms calcio, d moves on to zinc, and the second x arms zinc instead of dropping
  // anything.
  for (const key of ["x", "d", "x"]) press(key);
  expect([player.items.length, game.invDrop?.id]).toEqual([2, "zinc"]);
  press("x");
  expect(player.items).toEqual(["calcio"]);
  expect(room.pedestals.map(({ def }) => def.id)).toEqual(["zinc"]);
  player.active = G.ACTIVES.find(({ charge }) => charge) ?? null;
  press("c");
  press("c");
  expect([player.active, room.pedestals.length]).toEqual([null, 2]);
});

test("a click chooses an item, drags the scroll bar, or beside every panel goes back to play", () => {
  const { G, game, click, step } = openBag(60);
  const { HUD, Input } = G;
  const tile = HUD.invTileRect(game, 8);
  click(tile.x + 5, tile.y + 5);
  expect([game.state, game.invSel]).toEqual(["inventory", 8]);
  const bar = HUD.invScrollBar(game, 60)!;
  Object.assign(Input.mouse, { x: bar.x + 5, y: bar.ky + 5, clicked: true, down: true });
  step();
  // Pulls far past the end of the track, so the scroll has to stop at its maximum.
  Input.mouse.y += bar.h;
  step();
  expect(game.invScroll).toBe(bar.max);
  Input.mouse.down = false;
  click(1015, 300);
  expect(game.state).toBe("play");
});
