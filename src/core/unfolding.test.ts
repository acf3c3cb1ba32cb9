import { expect, test } from "vitest";
import { page } from "./page";
import { beginAnew, beginFrame, endFrame, goesOn } from "./unfolding";

let now = 0;
page.now = () => now;

/** Draws a screen of six parts and answers how many of them were shown. */
function draw(screen: string, msAPart: number): number {
  beginFrame(screen, now);
  let parts = 0;
  while (parts < 6 && goesOn()) {
    parts++;
    now += msAPart;
  }
  endFrame();
  return parts;
}

test("a screen unfolds in a few frames the first time, on a device however slow, and is whole from then on", () => {
  expect([draw("a", 8), draw("a", 8), draw("a", 8)]).toEqual([3, 6, 6]);
  expect([draw("b", 90), draw("b", 90), draw("b", 90)]).toEqual([1, 2, 3]);
  expect(draw("a", 90)).toBe(6);
  beginFrame("a", now);
  beginAnew();
  expect(draw("a", 8)).toBe(3);
  while (goesOn()) if (++now > 1e5) return; // whoever draws outside the frame loop gets everything
  expect.unreachable();
});
