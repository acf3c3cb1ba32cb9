import { expect, test } from "vitest";
import { page } from "./page";
import { beginAnew, beginFrame, endFrame, unfold } from "./unfolding";

let now = 0;
page.now = () => now;

/** Paints six parts, of which two lie within another, and answers how many of them were shown. */
function paint(msAPart: number): number {
  let parts = 0;
  const part = (): void => {
    parts++;
    now += msAPart;
  };
  const whole = (): void => {
    part();
    unfold([part, part]);
  };
  unfold([part, whole, part, part]);
  return parts;
}

function draw(screen: string, msAPart: number): number {
  beginFrame(screen, now);
  const parts = paint(msAPart);
  endFrame();
  return parts;
}

test("a screen unfolds in a few frames the first time, on a device however slow, and is whole from then on", () => {
  expect([draw("a", 8), draw("a", 8), draw("a", 8)]).toEqual([3, 6, 6]);
  expect([draw("b", 90), draw("b", 90), draw("b", 90)]).toEqual([1, 2, 3]);
  expect(draw("a", 90)).toBe(6);
  beginAnew();
  expect(draw("a", 8)).toBe(3);
  expect(paint(90)).toBe(6); // whoever draws outside the frame loop gets everything
});
