import { expect, test, vi } from "vitest";
import { page } from "../../../core/page";
import { Clock } from "../pages.fixture";
import { slowLane } from "./slow-lane";

test("a slow lane is late and keeps the order, whatever fails on the way", () => {
  const clock = new Clock();
  Object.assign(page, clock.page());
  const complaint = vi.spyOn(console, "warn").mockReturnValue();
  const lane = slowLane(100, 50);
  const arrived: [number: number, at: number][] = [];
  const start = clock.now;
  for (let i = 0; i < 50; i++) {
    lane(() => {
      arrived.push([i, clock.now - start]);
      if (i === 20) throw new Error("as planned");
    });
    clock.advance(5);
  }
  for (let i = 0; i < 100; i++) clock.advance(5);
  expect(complaint).toHaveBeenCalledTimes(1);
  expect(arrived.map(([i]) => i)).toEqual(Array.from({ length: 50 }, (_, i) => i));
  for (const [i, at] of arrived) expect(at - 5 * i).toBeGreaterThanOrEqual(100 - 1);
});
