/*
 * Checks recolouring on raw RGBA bytes, with expected values worked out for single colours, and
 * then the weighted circular mean that finds a picture's main hue.
 */
import { expect, test } from "vitest";
import { dominantHue, type Look, recolour } from "./colours";

const GREEN = [0, 200, 0, 255];
const GREY = [128, 128, 128, 255];

// In the 100° row, the blue has a hue of about 200 against a reference of 100; 40 % of that
// distance added to 60 gives about 100.
test.each<[string, number[], Look, number, number[]]>([
  ["the main colour takes the look's hue", GREEN, 355, 120, [200, 0, 17, 255]],
  ["greys get a faint tint", GREY, 355, 120, [153, 103, 107, 255]],
  ["the dark look takes the colour out", GREEN, "dark", 120, [53, 43, 83, 255]],
  ["of greys too", GREY, "dark", 120, [74, 71, 82, 255]],
  ["100° above the main hue lands 40° above the look's", [0, 133, 200, 255], 60, 100, [67, 200, 0, 255]],
  ["nearly black stays", [51, 51, 51, 255], 355, 120, [51, 51, 51, 255]],
  ["clear pixels stay", [9, 99, 9, 0], 355, 120, [9, 99, 9, 0]],
  ["half clear ones keep their alpha", [0, 200, 0, 90], 355, 120, [200, 0, 17, 90]],
])("%s", (_, colour, look, reference, result) => {
  // The colour comes twice, so the second pixel takes the remembered result.
  const bytes = Uint8ClampedArray.from([...colour, ...colour]);
  recolour(bytes, look, reference);
  expect([...bytes]).toEqual([...result, ...result]);
});

test("the dominant hue counts vivid colours, around the circle", () => {
  // Their hues are about 355 and 5, so a plain average would give 180.
  const reds = [255, 0, 20, 255, 255, 20, 0, 255];
  expect(dominantHue(Uint8Array.from([...GREEN, ...GREY, ...GREY]))).toBeCloseTo(120);
  expect(Math.cos((dominantHue(Uint8Array.from(reds)) * Math.PI) / 180)).toBeCloseTo(1);
  expect(dominantHue(Uint8Array.from(GREY))).toBe(0);
});
