/*
 * Pins the exact rooms that given seeds grow into, so an added, dropped or moved random draw shows
 * up as a changed text or hash.
 */
import { beforeAll, describe, expect, it } from "vitest";
import { hashStr, RNG } from "../../core/random";
import { setupLayout } from "../layout";
import { generateFloor } from "./graph";
import type { FloorPlan } from "./plan";

beforeAll(setupLayout);

const grow = (seed: number, genVer = 4) => generateFloor(new RNG(seed), { rooms: 9 }, 0, genVer);

/**
 * 5,4no1nsw is a normal room at 5,4, one step from the start, with doors north, south and west. A
 * secret room shows 0 steps because it is added after measuring.
 */
const signature = (plan: FloorPlan) =>
  Object.values(plan.nodes)
    .map((node) => node.key + node.type.slice(0, 2) + node.dist + Object.keys(node.doors).sort().join(""))
    .join(" ");

describe("a floor's rooms follow from its seed", () => {
  it("room for room, also when the first attempts fail", () => {
    expect(signature(grow(99))).toBe(
      "5,3st0nsw 5,4no1nsw 5,2no1ns 5,5no2ens 4,4tr2en 5,1no2ns 6,5bo3w 5,6he3n 5,0sh3s 4,3se0es",
    );
    const nine = [1, 2, 3, 4, 5, 6, 7, 8, 9].map((seed) => `${signature(grow(seed))}\n`).join("");
    expect(hashStr(nine)).toBe(2776235168);
  });

  it("without treasure and shop where the floor has none", () => {
    // At most 13 + 3 rooms grow, and the secret one makes 17.
    const plan = generateFloor(new RNG(12345), { rooms: 13, noShop: true }, 9, 4);
    const types = Object.values(plan.nodes).map((node) => node.type);
    expect([types.length, plan.start, plan.boss]).toEqual([17, "4,5", "5,7"]);
    expect(types.filter((type) => type !== "normal").sort()).toEqual(["boss", "heal", "secret", "start"]);
  });
});
