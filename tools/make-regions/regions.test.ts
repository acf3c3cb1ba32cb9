/*
 * Paints each region, looks for pixels still at their initial 0, and compares two paintings of
 * region 0.
 */
import { expect, it } from "vitest";
import { paintRegion, SCENES } from "./regions";

it("covers every region's picture, the same each time", () => {
  SCENES.forEach((_, region) => {
    expect(paintRegion(region).pixels.includes(0), `region ${region} has holes`).toBe(false);
  });
  expect(paintRegion(0)).toEqual(paintRegion(0));
});
