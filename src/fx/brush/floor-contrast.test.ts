import { expect, test } from "vitest";
import { G } from "../../namespace";
import { drowns } from "./floor-contrast";

const [GRASS, NIGHT, STONE] = ["#3b5f2e", "#2a3a66", "#6a6a6e"];

test.each([
  ["a leaf", "#6fdc5a", GRASS, true],
  ["a beetle", "#b8d24a", GRASS, true],
  ["a flame", "#ff6a1a", GRASS, false],
  ["a leaf", "#6fdc5a", NIGHT, false],
  ["a drop", "#4fb3ff", NIGHT, true],
  ["a pebble", "#8a8a8a", GRASS, false],
  ["a leaf", "#6fdc5a", STONE, false],
])("%s of %s on a floor of %s drowns: %s", (_name, color, floor, answer) => {
  G.game = { room: { look: { pal: { floor } } } } as typeof G.game; // all that is asked of it
  expect(drowns(color)).toBe(answer);
});
