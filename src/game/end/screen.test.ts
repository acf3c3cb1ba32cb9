/*
 * Puts the end screen one step before the one under test and passes a single step: input in step
 * 30 is ignored, while in step 31 a click, Enter or Space leads to the menu.
 */
import { expect, test } from "vitest";
import { startRun } from "../run/run.fixture";

test.each<[string, number, { key?: string; click?: { x: number; y: number } }, string]>([
  ["a click", 30, { click: { x: 512, y: 300 } }, "dead"],
  ["a click", 31, { click: { x: 512, y: 300 } }, "menu"],
  ["Enter", 31, { key: "Enter" }, "menu"],
  ["Space", 31, { key: " " }, "menu"],
])("%s anywhere on the end screen, in step %i", (_, step, { key, click }, state) => {
  const { G, game, step: pass } = startRun();
  Object.assign(game, { state: "dead", endT: step - 1 });
  if (click) Object.assign(G.Input.mouse, click, { clicked: true });
  if (key) G.Input.press(key);
  pass();
  expect(game.state).toBe(state);
});
