/** Where things are in a room: tiles, walls and door lanes, and how bodies are kept out of what is solid. */
import type { Vector } from "../../core/math";
import { extend, G } from "../../namespace";
import type { RockLook } from "../floors/floor";
import type { Side } from "../floors/plan";
import { tilesInReach } from "./rock-layouts";
import type { Room } from "./room";
import type { Body, Box, Tile } from "./types";

export interface RoomGeometry {
  doorPos(side: Side): Vector;
  /** 0 outside the grid. */
  tileAt(x: number, y: number): Tile;
  /** Whether a rock or a standing prop is there. */
  solidAt(x: number, y: number): boolean;
  inside(x: number, y: number, margin?: number): boolean;
  clampInside(body: Body): void;
  /** A rock's collision box; give a record to be filled where many are asked for. */
  rockBox(row: number, column: number, box?: Box): Box;
  rockAt(x: number, y: number): boolean;
  /** Pushes a body out of rocks and props and keeps it between the walls, open doorways aside. */
  collide(body: Body): void;
  /** Moves a body that lies in a rock, a prop or a walled-in tile to the nearest open ground; answers the body. */
  unstick<Thing extends Body>(body: Thing): Thing;
  /** Whether a body stands in line with a door. */
  doorLane(side: Side, body: Vector): boolean;
  clearLine(x1: number, y1: number, x2: number, y2: number, halfWidth?: number): boolean;
}

declare module "./room" {
  interface Room extends RoomGeometry {}
}

/** The part of a body that rocks and walls stop. */
const SOLID_K = 0.8;
const DOOR_LANE = 22;
/** Pixels between two tested points of a line. */
const LINE_STEP = 16;

/** How far a rock's box lies inside the edges that touch no other rock. */
const INSETS: Record<RockLook, number> = { stone: 8, grave: 8, stump: 8, crate: 8, crystal: 10 };
const INSET_ABOVE = 8;
const INSET_BELOW = 2;

const scratch: Box = { x0: 0, x1: 0, y0: 0, y1: 0 };

const columnAt = (x: number): number => Math.floor((x - G.C.OX) / G.C.TILE);
const rowAt = (y: number): number => Math.floor((y - G.C.OY) / G.C.TILE);

/** Rocks that touch each other or the wall make one mass without a gap. */
const joins = (room: Room, row: number, column: number): boolean => (room.tiles[row]?.[column] ?? 1) === 1;

function pushOut(body: Body, radius: number, box: Box): void {
  const { clamp } = G.M;
  const dx = body.x - clamp(body.x, box.x0, box.x1);
  const dy = body.y - clamp(body.y, box.y0, box.y1);
  const gap = Math.sqrt(dx * dx + dy * dy);
  if (gap >= radius) return;
  if (gap > 0) {
    body.x += (dx / gap) * (radius - gap);
    body.y += (dy / gap) * (radius - gap);
    return;
  }
  const left = body.x - (box.x0 - radius - 1);
  const right = box.x1 + radius + 1 - body.x;
  const up = body.y - (box.y0 - radius - 1);
  const down = box.y1 + radius + 1 - body.y;
  const shortest = Math.min(left, right, up, down);
  if (shortest === left) body.x -= left;
  else if (shortest === right) body.x += right;
  else if (shortest === up) body.y -= up;
  else body.y += down;
}

/** An open door of a cleared room lets players into the wall before it. */
const letsThrough = (room: Room, side: Side, body: Body): boolean =>
  body.kind === "player" && room.cleared && room.doors[side]?.state === "open" && room.doorLane(side, body);

function keepBetweenWalls(room: Room, body: Body, radius: number): void {
  const { OX, OY, RW, RH } = G.C;
  if (body.x < OX + radius && !letsThrough(room, "w", body)) body.x = OX + radius;
  if (body.x > OX + RW - radius && !letsThrough(room, "e", body)) body.x = OX + RW - radius;
  if (body.y < OY + radius && !letsThrough(room, "n", body)) body.y = OY + radius;
  if (body.y > OY + RH - radius && !letsThrough(room, "s", body)) body.y = OY + RH - radius;
}

function touchesSolid(room: Room, x: number, y: number, radius: number): boolean {
  const solid = (px: number, py: number): boolean => room.rockAt(px, py) || room.propAt(px, py) !== null;
  return solid(x, y) || solid(x - radius, y) || solid(x + radius, y) || solid(x, y - radius) || solid(x, y + radius);
}

export function setupRoomGeometry(): void {
  extend<Room, RoomGeometry>(G.Room.prototype, {
    doorPos(side) {
      const { OX, OY, RW, RH, CX, CY } = G.C;
      if (side === "n" || side === "s") return { x: CX, y: side === "n" ? OY : OY + RH };
      return { x: side === "w" ? OX : OX + RW, y: CY };
    },

    tileAt(x, y) {
      return this.tiles[rowAt(y)]?.[columnAt(x)] ?? 0;
    },

    solidAt(x, y) {
      return this.tileAt(x, y) !== 0;
    },

    inside(x, y, margin = 0) {
      const { OX, OY, RW, RH } = G.C;
      return x >= OX + margin && x <= OX + RW - margin && y >= OY + margin && y <= OY + RH - margin;
    },

    clampInside(body) {
      const { OX, OY, RW, RH } = G.C;
      body.x = G.M.clamp(body.x, OX + body.r, OX + RW - body.r);
      body.y = G.M.clamp(body.y, OY + body.r, OY + RH - body.r);
    },

    rockBox(row, column, box = { x0: 0, x1: 0, y0: 0, y1: 0 }) {
      const { OX, OY, TILE } = G.C;
      const left = OX + column * TILE;
      const top = OY + row * TILE;
      const inset = INSETS[this.look.deco.rock] ?? 6;
      box.x0 = left + (joins(this, row, column - 1) ? 0 : inset);
      box.x1 = left + TILE - (joins(this, row, column + 1) ? 0 : inset);
      box.y0 = top + (joins(this, row - 1, column) ? 0 : INSET_ABOVE);
      box.y1 = top + TILE - (joins(this, row + 1, column) ? 0 : INSET_BELOW);
      return box;
    },

    rockAt(x, y) {
      if (this.tileAt(x, y) !== 1) return false;
      const box = this.rockBox(rowAt(y), columnAt(x), scratch);
      return x >= box.x0 && x <= box.x1 && y >= box.y0 && y <= box.y1;
    },

    collide(body) {
      const radius = SOLID_K * body.r;
      if (!G.ItemFX.floats(body)) {
        const { C } = G;
        const lastRow = Math.min(C.ROWS - 1, rowAt(body.y + radius));
        const lastColumn = Math.min(C.COLS - 1, columnAt(body.x + radius));
        const firstColumn = Math.max(0, columnAt(body.x - radius));
        for (let row = Math.max(0, rowAt(body.y - radius)); row <= lastRow; row++) {
          for (let column = firstColumn; column <= lastColumn; column++) {
            const tile = this.tiles[row][column];
            if (tile === 1) pushOut(body, radius, this.rockBox(row, column, scratch));
            else if (tile === 2) pushOut(body, radius, this.propBox(row, column, scratch));
          }
        }
      }
      keepBetweenWalls(this, body, radius);
    },

    unstick(body) {
      const { C, M } = G;
      const radius = SOLID_K * body.r;
      const reached = tilesInReach(this.tiles);
      const open = (row: number, column: number): boolean =>
        this.tiles[row][column] === 0 && reached[row * C.COLS + column];
      const [r, c] = [rowAt(body.y), columnAt(body.x)];
      const walledIn = this.tiles[r]?.[c] === 0 && !open(r, c);
      if (walledIn || touchesSolid(this, body.x, body.y, radius)) {
        let nearest = Number.POSITIVE_INFINITY;
        const { x, y } = body;
        for (let row = 0; row < C.ROWS; row++) {
          for (let column = 0; column < C.COLS; column++) {
            if (!open(row, column)) continue;
            const left = C.OX + column * C.TILE;
            const top = C.OY + row * C.TILE;
            const px = M.clamp(x, left + radius, left + C.TILE - radius);
            const py = M.clamp(y, top + radius, top + C.TILE - radius);
            const distance = M.dist(x, y, px, py);
            if (distance >= nearest) continue;
            nearest = distance;
            body.x = px;
            body.y = py;
          }
        }
      }
      this.clampInside(body);
      return body;
    },

    doorLane(side, body) {
      const { CX, CY } = G.C;
      return Math.abs(side === "n" || side === "s" ? body.x - CX : body.y - CY) < DOOR_LANE;
    },

    clearLine(x1, y1, x2, y2, halfWidth = 0) {
      const dx = x2 - x1;
      const dy = y2 - y1;
      const length = Math.sqrt(dx * dx + dy * dy);
      if (length < 1) return true;
      const sideX = (-dy / length) * halfWidth;
      const sideY = (dx / length) * halfWidth;
      const parts = Math.ceil(length / LINE_STEP);
      for (let i = 1; i < parts; i++) {
        const x = x1 + (dx * i) / parts;
        const y = y1 + (dy * i) / parts;
        if (this.solidAt(x, y)) return false;
        if (halfWidth && (this.solidAt(x + sideX, y + sideY) || this.solidAt(x - sideX, y - sideY))) return false;
      }
      return true;
    },
  });
}
