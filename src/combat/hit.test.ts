/*
 * Checks the geometry of Hit with hand-made ellipses, then the shapes and facings of real
 * creatures. One fight scene is built for the whole run, so the frame counter and the player carry
 * over from test to test. Tests that need a fresh measurement advance game.frame themselves.
 */
import { expect, test, vi } from "vitest";
import { fight } from "./fight.fixture";

const { G, game, foe, player } = fight();
const { Hit } = G;

test("a fast shot does not pass through a creature between two steps", () => {
  const body = { x: 50, y: 3, rx: 10, ry: 10 };
  // The radii grow to 16. Halfway along, the shot is 3 from the centre, and (3/16)² is below 1; on
  // the path at y 20 it is 17 away, and (17/16)² is above 1. Both end points are 50 off, so
  // testing them alone finds nothing.
  expect(Hit.sweep(0, 0, 100, 0, 6, body)).toBe(true);
  expect(Hit.sweep(0, 20, 100, 20, 6, body)).toBe(false);
  expect(Hit.overlap(0, 0, 6, body) || Hit.overlap(100, 0, 6, body)).toBe(false);
});

test("the gap to an edge is negative inside", () => {
  const body = { x: 0, y: 0, rx: 20, ry: 10 };
  // The centre has no ray to an edge, so the smaller radius answers.
  expect(Hit.gap(0, 0, body)).toBe(-10);
  expect(Hit.gap(30, 0, body)).toBeCloseTo(10, 9);
  expect(Hit.gap(0, 4, body)).toBeCloseTo(-6, 9);
});

test("a creature is measured once a frame, whoever asks, into records that are used again", () => {
  const measured = vi.spyOn(G.Sprites, "bodyShape").mockReturnValue({ ox: 0, oy: -2, rx: 30, ry: 30 });
  const enemy = foe("chase", { r: 16, x: 400, y: 300 });
  game.frame++;
  const body = enemy.bodyShape();
  expect(enemy.bodyShape()).toBe(body);
  expect(enemy.touchShape()).toBe(body);
  expect(enemy.hurtShape()).toBe(enemy.hurtShape());
  expect(measured).toHaveBeenCalledTimes(1);
  expect(body).toMatchObject({ x: 400, y: 295, rx: 24, ry: 24 });
  expect(enemy.hurtShape()).toMatchObject({ rx: 12, ry: 12 });

  // Shapes are kept for a frame, so the new x shows only after the counter moves.
  game.frame++;
  enemy.x = 410;
  expect(enemy.bodyShape().x).toBe(410);
  // Without a measured sprite the shape falls back to the creature's own circle of r 16, and z
  // does not lift it.
  measured.mockReturnValue(null);
  game.frame++;
  enemy.z = 30;
  expect(enemy.bodyShape()).toMatchObject({ x: 410, y: 300, rx: 16, ry: 16 });
  measured.mockRestore();
});

test("facings have some inertia", () => {
  player.dir = 2;
  const turns = [
    [1, 0.5, 2],
    [1, 1, 1],
    [0, -1, 4],
  ];
  for (const [dx, dy, dir] of turns) {
    player.face(dx, dy);
    expect(player.dir).toBe(dir);
  }
});
