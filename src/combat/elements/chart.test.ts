/*
 * Checks the arithmetic of the element chart and how its labels share a place. One fight is set up
 * for the whole file, so the tests use the same room, player and namespace; the label test
 * therefore empties the room's effects before it counts them. The chart cases go from single
 * factors to clamped products, then to floor averages, verdicts and the element of a damage
 * source.
 */
import { expect, test, vi } from "vitest";
import type { ElementKey } from "../../data/creature";
import { fakeContext } from "../../hud/kit/fake-context.fixture";
import type { FloorDef } from "../../world/floors/floor";
import { fight } from "../fight.fixture";

const { G, room, player, foe } = fight();
const { Types } = G;

test("every pair and every pair of defenders adds up", () => {
  const elems = Types.list();
  const counts: Record<number, number> = {};
  let sum = 0;
  for (const attacker of elems) {
    for (const defender of elems) {
      const factor = Types.mul(attacker, defender);
      counts[factor] = (counts[factor] ?? 0) + 1;
      for (const second of elems) sum += Types.mulDef(attacker, defender, second);
    }
  }
  // The counts add up to 324, which is 18 attackers times 18 defenders. Moving one entry of the
  // chart changes them, and the sum below also catches a changed clamp.
  expect(counts).toEqual({ 1.5: 51, 0.67: 69, 1: 204 });
  expect(sum).toBeCloseTo(5938.88, 6);
});

test.each<[attacker: ElementKey | null, first: ElementKey, second: ElementKey | null, factor: number]>([
  ["normal", "ghost", null, 0.67],
  ["fire", "grass", "ice", 2.25],
  ["fire", "water", "rock", 0.45],
  ["fire", "grass", "water", 1.005],
  [null, "grass", null, 1],
])("%s against %s and %s", (attacker, first, second, factor) => {
  expect(Types.mulDef(attacker, first, second)).toBeCloseTo(factor, 9);
});

test("a floor's shares follow its enemies' weights", () => {
  // Keeps the first enemy of each element, so the two picked ones differ in element and their
  // shares can't merge.
  const [first, second] = Object.keys(G.ENEMIES).filter((key, i, all) => {
    return all.findIndex((other) => G.ENEMIES[other].elem === G.ENEMIES[key].elem) === i;
  });
  // The unknown key has no element and is left out of the total, so the shares are 3/4 and 1/4
  // despite its weight of 50.
  const floor = { id: "shares", enemies: { [first]: 1, [second]: 3, unknown: 50 } } as unknown as FloorDef;
  expect(Types.floorTypes(floor)).toEqual([
    { elem: G.ENEMIES[second].elem, k: 0.75 },
    { elem: G.ENEMIES[first].elem, k: 0.25 },
  ]);
  expect(Types.offense("fire", { id: "none", enemies: {} } as unknown as FloorDef)).toBe(1);
  expect([1.15, 1.149, 0.9].map((k) => Types.verdict(k).mark)).toEqual([1, 0, -1]);
});

test("the element of whatever hurts", () => {
  expect(Types.elemOf({ kind: "hazard", type: "lava" })).toBe("fire");
  expect(Types.elemOf({ kind: "hazard", type: "scrap" })).toBeNull();
  expect(Types.elemOf(player)).toBeNull();
  expect(Types.elemOf({ kind: "explosion", owner: foe("chase", { elem: "ice" }) as never })).toBe("ice");
});

test("every label appears where it was asked for; in one place the same words are written once", () => {
  room.effects.length = 0;
  const written = vi.spyOn(G.HUD, "text").mockReturnValue();
  for (const kind of ["super", "super", "weak"] as const) G.FX.typePop(room, 500, 300, kind);
  // A silent label is pushed too, and the lift of the third is kept apart from its y, so all three
  // still stand at 300.
  expect(room.effects).toMatchObject([1, 2, 3].map(() => ({ x: 500, y: 300, life: 52, max: 52 })));
  G.FX.drawEffects(fakeContext().ctx, room, "writing");
  expect(written.mock.calls.map(([, text]) => text)).toEqual(["POCO EFICAZ", "¡SÚPER EFICAZ!"]);
  for (let step = 0; step < 52; step++) for (const effect of room.effects) effect.update();
  expect(room.effects.map(({ dead }) => dead)).toEqual([true, true, true]);
  written.mockRestore();
});
