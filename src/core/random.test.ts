/*
 * Pins exact results of the seeded generator and the hash, since a changed draw or step count
 * would alter what existing seeds give. Facings are checked at the end.
 */
import { describe, expect, it } from "vitest";
import { M } from "./math";
import { hashStr, RNG, stream } from "./random";

describe("the seeded generator", () => {
  it("draws the same values for the same seed", () => {
    const rng = new RNG(1);
    expect([rng.next(), rng.next(), rng.next()]).toEqual([
      0.6270739405881613, 0.002735721180215478, 0.5274470399599522,
    ]);
    expect(new RNG(-1.5).next()).toBe(0.8964226141106337);
  });

  it("takes a fixed number of steps for each operation, also for an empty list", () => {
    const rng = stream("zona", 5);
    expect(rng.shuffle([1, 2, 3, 4, 5, 6, 7, 8, 9, 10])).toEqual([1, 10, 9, 5, 2, 7, 4, 3, 8, 6]);
    // Each step adds the same constant to `s`, so the final state proves the count: 9 for
    // shuffling ten items, then one for each of the three calls, the empty pick included.
    expect([rng.int(1, 100), rng.pick([]), rng.int(1, 100), rng.s]).toEqual([31, undefined, 54, 3594642828]);
  });

  it("recovers from a state that a damaged save wrote back", () => {
    const rng = new RNG(1);
    rng.s = Number.NaN;
    expect(rng.next()).toBeGreaterThanOrEqual(0);
    expect(Number.isInteger(rng.s)).toBe(true);
  });

  it("never gives a thing without weight", () => {
    const rng = new RNG(7);
    // A draw of 0.4 makes `r` 2; the zeros leave it there, and the 5 takes it to -3, which ends
    // the search.
    for (let i = 0; i < 200; i++) expect(rng.weighted([0, 0, 5], (weight) => weight)).toBe(5);
  });

  it("hashes texts by their 16-bit units", () => {
    expect([hashStr(""), hashStr("abc"), hashStr("ñ")]).toEqual([2166136261, 440920331, 1946908892]);
  });
});

describe("facings", () => {
  it("turn counter-clockwise from down, halves upwards", () => {
    // The last case lies at 67.5 degrees from down, 1.5 eighths of a turn, and goes to 2.
    const cases: [number, number, number][] = [
      [0, 0, 0],
      [1, 0, 2],
      [0, -1, 4],
      [-1, 0, 6],
      [1, 1, 1],
      [-1, 1, 7],
      [Math.cos(Math.PI / 8), Math.sin(Math.PI / 8), 2],
    ];
    for (const [dx, dy, facing] of cases) expect(M.dir8(dx, dy), `${dx}, ${dy}`).toBe(facing);
  });
});
