import { expect, test } from "vitest";
import { startRun } from "../run/run.fixture";

const BUTTON = { x: 512, y: 504 };

test.each<[string, number, { key?: string; click?: { x: number; y: number } }, string]>([
  ["a shot anywhere", 200, { click: { x: 512, y: 300 } }, "dead"],
  ["a click on the button", 31, { click: BUTTON }, "menu"],
  ["a click on the button before it shows", 30, { click: BUTTON }, "dead"],
  ["Space, still pressed from the fight", 90, { key: " " }, "dead"],
  ["Space, later", 91, { key: " " }, "menu"],
])("%s on the end screen, in step %i", (_, step, { key, click }, state) => {
  const { G, game, step: pass } = startRun();
  Object.assign(game, { state: "dead", endT: step - 1 });
  if (click) Object.assign(G.Input.mouse, click, { clicked: true });
  if (key) G.Input.press(key);
  pass();
  expect(game.state).toBe(state);
});
