/*
 * Steps warnings through roomTick in a real fight and checks when they land, how far they reach,
 * and that they survive the trip through a row. Positions are offsets from a fixed point, so each
 * case shows its distance from the shape.
 */
import { expect, test } from "vitest";
import { bossFight } from "../boss.fixture";
import type { TellSpec } from "../types";

const AT = { x: 500, y: 300 };
const circle: TellSpec = { k: "circle", ...AT, r: 40, T: 5, fx: "rock", dmg: 2 };

// The last three values are the offsets and the health lost. A radius of 40 and an edge of 6 catch
// 45 but not 46, as the limit itself is outside.
test.each<[string, TellSpec, number, number, number]>([
  ["below its circle, as seen from above", circle, 0, 45, 2],
  ["just beyond it", circle, 0, 46, 0],
  ["in a mere warning", { ...circle, fx: undefined }, 0, 0, 0],
  ["in a line with an effect", { ...circle, k: "line", len: 100, a: 0 }, 10, 0, 0],
  ["at the edge of a rectangle", { k: "rect", ...AT, w: 50, h: 20, T: 5, fx: "sweep" }, 55, -5, 2],
  ["in a column, at any height", { k: "col", ...AT, w: 60, T: 5, fx: "col", dmg: 1 }, 35, 150, 1],
])("who stands %s loses what is due, at its last step and not before", (_, spec, dx, dy, lost) => {
  const { G, game, room, player } = bossFight();
  Object.assign(player, { x: AT.x + dx, y: AT.y + dy, maxHp: 12, hp: 12, soul: 0 });
  G.BossKit.tell(room, spec);
  for (let i = 0; i < 4; i++) G.BossKit.roomTick(room, game);
  expect(player.hp).toBe(12);
  G.BossKit.roomTick(room, game);
  expect([player.hp, room.tells]).toEqual([12 - lost, []]);
});

test("a warning called off never lands, and a followed player draws it along", () => {
  const { G, game, room, player } = bossFight();
  const health = player.hp;
  const off = G.BossKit.tell(room, { ...circle, x: player.x, y: player.y });
  const chase = G.BossKit.tell(room, {
    k: "mark",
    x: player.x - 64,
    y: player.y,
    T: 9,
    follow: { p: player, until: 2 },
  });
  // The next step takes t past T, so the landing, which needs them equal, is skipped and the
  // warning is dropped.
  off.t = off.T;
  for (let i = 0; i < 4; i++) G.BossKit.roomTick(room, game);
  expect(player.hp).toBe(health);
  // It follows for two steps, a quarter of the way each: 64, 48, 36. Then it stands still, and
  // stays in the list because 4 is below its T of 9.
  expect([room.tells, player.x - chase.x]).toEqual([[chase], 36]);
});

test("other pages see the same warnings", () => {
  const { G } = bossFight();
  const { tellRow, tellFrom } = G.BossKit;
  const ring = { k: "ring", x: 10.4, y: 20, r: 120, g: 1.256, gw: 0.7, t: 3, T: 22, col: "#fff" } as const;
  // The three values after the direction are r, gw and g, in that order; fields that are absent
  // travel as 0.
  expect(tellRow(ring)).toEqual(["ring", 10, 20, 0, 120, 0.7, 1.26, 3, 22, "#fff", 0, 0, 0, 0, 0]);
  expect(tellFrom(tellRow(ring))).toMatchObject({ ...ring, x: 10, g: 1.26 });
  const column = { k: "col", ...AT, w: 60, t: 0, T: 46, col: "#ffd23c", fx: "col" } as const;
  expect(tellRow(column).slice(4, 7)).toEqual([0, 60, 0]);
  expect(tellFrom(tellRow(column))).toMatchObject(column);
});
