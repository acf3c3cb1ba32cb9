/** A floor of chequered carpet with a rug in its middle. */
import { extend, G } from "../../namespace";
import type { Palette } from "../../world/floors/floor";
import type { Room } from "../../world/room/room";
import { cellHash, mixRgb, rgbaOf } from "./kit";
import { any, box, oval, Pixels, points, poly, type Shape, without } from "./pixels";
import { fillLight, fillRect } from "./shapes";

type Ctx = CanvasRenderingContext2D;

export interface CarpetFloor {
  floorCarpet(ctx: Ctx, palette: Palette): void;
}

declare module "../../world/room/room" {
  interface Room extends CarpetFloor {}
}

const SQUARE = 32;
/** The tiles that the rug covers, and how far it stays from their edges. */
const RUG = { column: 4, row: 2, columns: 5, rows: 3, inset: 6 };

/** A loose one, curled up. */
const THREAD = points("8,22 10,20 12,20 14,22 16,24 18,24 20,22");

/**
 * The radii reach from the middle to the corners, so the shape is twice rx wide and twice ry high.
 */
const lozenge = (x: number, y: number, rx: number, ry: number): Shape =>
  poly([
    [x - rx, y],
    [x, y - ry],
    [x + rx, y],
    [x, y + ry],
  ]);

/** A row of small lozenges, as weavers like them; upright when the ends say so. */
export function lozenges(x0: number, y0: number, x1: number, y1: number, step: number): Shape {
  // The row starts at the first end with one lozenge every step, so the far end gets one just when
  // the length is a multiple of step. A length of 100 with a step of 16 gives 7, the last at 96.
  const length = Math.hypot(x1 - x0, y1 - y0);
  const count = Math.floor(length / step) + 1;
  // With both ends in one place length is 0, and the guard avoids dividing by it: a single lozenge
  // stays at the start.
  const at = (from: number, to: number, i: number): number => from + (length && ((to - from) * i * step) / length);
  return any(...Array.from({ length: count }, (_, i) => lozenge(at(x0, x1, i), at(y0, y1, i), 4, 4)));
}

const ring = (rx: number, ry: number): Shape => without(oval(0, 0, rx, ry), oval(0, 0, rx - 2.4, ry - 2.4));
/**
 * Takes half the width and half the height around the origin, and leaves a border 2 thick inside
 * them.
 */
const frame = (x: number, y: number): Shape =>
  without(box(-x, -y, 2 * x, 2 * y), box(2 - x, 2 - y, 2 * x - 4, 2 * y - 4));

function drawSquares(ctx: Ctx, { floor, floor2, floorLight, line }: Palette, salt: number): void {
  const { OX, OY, RW, RH } = G.C;
  for (let row = 0; row * SQUARE < RH; row++) {
    for (let column = 0; column * SQUARE < RW; column++) {
      // Each decision about a square has a detail number of its own, so that a sheen, a thread and
      // a tone do not go together.
      const h = (detail: number): number => cellHash(column, row, salt + detail);
      const [x, y] = [OX + column * SQUARE, OY + row * SQUARE];
      fillRect(ctx, mixRgb((row + column) % 2 ? floor2 : floor, floorLight, 0.3 * h(0)), x, y, SQUARE, SQUARE);
      fillRect(ctx, "rgba(255,255,255,.05)", x, y, SQUARE, 2);
      fillRect(ctx, "rgba(255,255,255,.05)", x, y, 2, SQUARE);
      fillRect(ctx, rgbaOf(line, 0.5), x, y + SQUARE - 2, SQUARE, 2);
      fillRect(ctx, rgbaOf(line, 0.5), x + SQUARE - 2, y, 2, SQUARE);
      if ((row + column) % 2) fillRect(ctx, rgbaOf(floorLight, 0.16), x + 12, y + 12, 6, 6);
      if (h(1) < 0.2)
        for (let i = 0; i < 8; i++) fillRect(ctx, "rgba(255,255,255,.03)", x + 6 + 2 * i, y + 22 - 2 * i, 6, 2);
      if (h(6) < 0.12) for (const [dx, dy] of THREAD) fillRect(ctx, rgbaOf(line, 0.5), x + dx, y + dy, 2, 2);
    }
  }
}

/**
 * Builds the rug around its own middle, stamps it on the floor, and then lays smooth light on top.
 */
function drawRug(ctx: Ctx, palette: Palette, salt: number): void {
  const { OX, OY, TILE } = G.C;
  const { floor, floorDark, floorLight, decor1, decor2 } = palette;
  const [width, height] = [RUG.columns * TILE - 2 * RUG.inset, RUG.rows * TILE - 2 * RUG.inset];
  const [halfX, halfY] = [width / 2, height / 2];
  // The inset cancels out: the middle lies 4 + 5 / 2 = 6.5 tiles from the left wall and 2 + 3 / 2
  // = 3.5 from the top one.
  const [cx, cy] = [OX + RUG.column * TILE + RUG.inset + halfX, OY + RUG.row * TILE + RUG.inset + halfY];
  const h = (i: number, detail: number): number => cellHash(i, detail, salt + 60);
  const trim = mixRgb(decor1, floor, 0.35);
  const field = box(-halfX, -halfY, width, height);

  fillRect(ctx, "rgba(0,0,0,.3)", cx - halfX + 4, cy - halfY + 6, width, height);
  // Eight wider on either side than the rug, as the fringe sticks out by 6.
  const art = new Pixels(-halfX - 8, -halfY, width + 16, height);
  for (let y = 2 - halfY; y < halfY; y += 5) {
    art.fill(any(box(-halfX - 6, y, 6, 2), box(halfX, y, 6, 2)), trim, 0.8);
  }
  art
    .fill(field, mixRgb(decor2, "#1a0808", 0.5))
    .fill(box(6 - halfX, 6 - halfY, width - 12, height - 12), mixRgb(decor2, floorDark, 0.4));
  art.fill(any(frame(halfX - 8, halfY - 8), frame(halfX - 18, halfY - 18)), trim, 0.75);
  // The lozenges run 13 in from the edges, between the frames at 8 and 18. Their rows stop 24 and
  // 26 short of the corners, so that they do not collide there.
  const [ex, ey] = [halfX - 24, halfY - 13];
  const [sx, sy] = [halfX - 13, halfY - 26];
  for (const way of [-1, 1]) {
    art.fill(lozenges(-ex, way * ey, ex, way * ey, 16), trim, 0.85);
    art.fill(lozenges(way * sx, -sy, way * sx, sy, 16), trim, 0.85);
  }
  art.fill(any(ring(52, 30), ring(36, 18)), trim, 0.8).fill(lozenge(0, 0, 5, 5), trim);
  for (const x of [-92, 92]) art.fill(lozenge(x, 0, 20, 13), trim, 0.35);
  art.fill(oval(30 * (h(1, 9) - 0.5), 40 * (h(2, 9) - 0.5), 60, 30), "#000000", 0.1);
  art.grit(field, 0.07, (column, row) => cellHash(column, row, salt + 61));
  art.shade(any(box(-halfX, -halfY, width, 2), box(-halfX, -halfY, 2, height)), 0.2);
  art.shade(any(box(-halfX, halfY - 2, width, 2), box(halfX - 2, -halfY, 2, height)), -0.35);
  art.stamp(ctx, cx, cy);

  for (let i = 0; i < 4; i++) {
    // The range for the middle shrinks with the radius, so the whole circle stays on the rug: with
    // r at 52, x keeps at least 52 away from both ends.
    const r = 22 + 30 * h(i, 3);
    const x = cx + (h(i, 1) - 0.5) * (width - 2 * r);
    const y = cy + (h(i, 2) - 0.5) * (height - 2 * r);
    fillLight(ctx, floorLight, 0.16, x, y, 0, r);
  }
}

export function setupCarpet(): void {
  extend<Room, CarpetFloor>(G.Room.prototype, {
    floorCarpet(ctx, palette) {
      drawSquares(ctx, palette, this.salt);
      if (this.type !== "shop") drawRug(ctx, palette, this.salt); // a shop has a runner of its own
    },
  });
}
