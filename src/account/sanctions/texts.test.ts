/** How long a sanction lasts, in words. */
import { expect, test } from "vitest";
import { codeOf, duration } from "./texts";

test("durations are hours and minutes, a minute at least", () => {
  // The values try the edges: below zero, 59 seconds, a full hour without "0 min", and 125 = 2 *
  // 60 + 5.
  const minutes = [-5, 59 / 60, 60, 61, 125];
  expect(minutes.map((each) => duration(60_000 * each))).toEqual(["1 min", "1 min", "1 h", "1 h 1 min", "2 h 5 min"]);
});

test("a reason that nobody knows reads as the general one", () => {
  // Plain objects inherit "toString", so this fails if codeOf looks beyond own keys.
  expect([undefined, "", "toString"].map(codeOf)).toEqual(Array(3).fill(codeOf("otro")));
});
