/*
 * Checks the pixel measures and the packing of anchors against small inputs whose right answers
 * can be counted by hand. Most strips come from text in which a hash is a fully opaque pixel. A
 * creature and a lone speck lie side by side in either order, so a measure that mixed up
 * neighbouring frames would give other numbers.
 */
import { expect, test } from "vitest";
import { packAnchors, unpackAnchors } from "./anchors";
import { bodyOf, columnTops, contentBoxOf, drawnPart, lowestRow, type Strip, stripOf } from "./pixels";

/** Frames side by side, drawn as text. */
function drawn(...frames: string[][]): Strip {
  const [h, w] = [frames[0].length, frames[0][0].length];
  const lines = Array.from({ length: h }, (_, y) => frames.map((frame) => frame[y]).join(""));
  return { w, h, frames: frames.length, alpha: Uint8Array.from([...lines.join("")], (c) => (c === "#" ? 255 : 0)) };
}

const CREATURE = [
  "............",
  "..#.........",
  "..######....",
  "..#######...",
  "..#######.##",
  "...#####....",
  "............",
  "............",
];
const SPECK = CREATURE.map((line, y) => (y === 7 ? `#${line.slice(1)}` : line.replaceAll("#", ".")));

test("a body is where its mass is", () => {
  const body = bodyOf(drawn(SPECK, CREATURE), 1);
  // Of 28 pixels the tight trim is 1.68: the single pixel in the last column falls short of it and
  // is cut off, which leaves columns 2 to 10.
  expect(body?.tight).toEqual({ ox: 0.5, oy: 0, rx: 4.5, ry: 2 });
  expect(body?.loose.rx).toBeCloseTo(5.5);
  expect(bodyOf(drawn(SPECK, CREATURE), 0)).toBeNull();
});

test("tops, lowest row, content box and the part worth painting", () => {
  const strip = drawn(CREATURE, SPECK);
  expect([...columnTops(strip, 0)]).toEqual([-1, -1, 1, 2, 2, 2, 2, 2, 3, -1, 4, 4]);
  expect([lowestRow(strip, 0), lowestRow(strip, 1)]).toEqual([1, 3]);
  expect(contentBoxOf(strip)).toEqual({ cx: 0, cy: 0.5, w: 12, h: 7 });
  expect(contentBoxOf(drawn(CREATURE.map(() => "....")))).toBeNull();
  const inside = CREATURE.map((line) => `......${line}......`);
  // Opaque columns 8 to 17 become 6 to 20 with the margin of 2 and even edges.
  expect(drawnPart(drawn(["", "", "", ""].map(() => ".".repeat(24)).concat(inside)))).toEqual({
    x: 6,
    y: 2,
    w: 14,
    h: 10,
  });
});

test("a sheet drawn at three times its size measures the same", () => {
  const [w, h, scale] = [4, 2, 3];
  const bytes = new Uint8ClampedArray(w * h * scale * scale * 4);
  const [x, y] = [2, 1];
  // The alpha byte in the middle of the 3 × 3 cell of frame pixel (2, 1), whose place in the strip
  // is 1 × 4 + 2 = 6.
  bytes[((y * scale + 1) * w * scale + x * scale + 1) * 4 + 3] = 255;
  const { alpha } = stripOf({ w, h, frames: 1 }, scale, bytes, w * scale);
  expect([...alpha]).toEqual([0, 0, 0, 0, 0, 0, 255, 0]);
});

test.each([
  ["small values", [0, 5, -12, 0, -3, 4, 7, null], "OTCOLSV "],
  ["a first value that would read as the sign for large ones", [47, 0, 0, null, null, null, 8, null], "~gOO   S "],
  ["large values, halved", [0, 60, -50, null, null, null, 20, 10], "~Om6   YT"],
])("packs anchors: %s", (_, values, text) => {
  expect(packAnchors(values)).toBe(text);
  const back = unpackAnchors(text);
  back.forEach((value, i) => {
    // Nulls must survive exactly, while numbers may be off by one from rounding.
    if (values[i] === null) expect(value).toBeNull();
    else expect(Math.abs((value ?? Number.NaN) - values[i])).toBeLessThanOrEqual(1);
  });
});
