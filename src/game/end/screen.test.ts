import { expect, test, vi } from "vitest";
import { startRun } from "../run/run.fixture";

const BUTTON = { x: 512, y: 504 };

test.each<[string, number, { key?: string; pad?: boolean; click?: { x: number; y: number } }, string]>([
  ["a shot anywhere", 200, { click: { x: 512, y: 300 } }, "dead"],
  ["a click on the button", 31, { click: BUTTON }, "menu"],
  ["a click on the button before it shows", 30, { click: BUTTON }, "dead"],
  ["Space, still pressed from the fight", 90, { key: " " }, "dead"],
  ["Space, later", 91, { key: " " }, "menu"],
  ["the gamepad's A, still pressed from the fight", 90, { key: "Enter", pad: true }, "dead"],
  ["the gamepad's A, later", 91, { key: "Enter", pad: true }, "menu"],
])("%s on the end screen, in step %i", (_, step, { key, pad = false, click }, state) => {
  const { G, game, step: pass } = startRun();
  Object.assign(game, { state: "dead", endT: step - 1 });
  if (click) Object.assign(G.Input.mouse, click, { clicked: true });
  if (key) G.Input.press(key);
  vi.spyOn(G.Input, "usingPad").mockReturnValue(pad);
  pass();
  expect(game.state).toBe(state);
});
