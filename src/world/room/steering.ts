/** How creatures find their way round rocks and keep out of each other. */
import type { Boss } from "../../combat/boss/boss";
import type { Enemy } from "../../combat/enemy/enemy";
import type { Vector } from "../../core/math";
import { extend, G } from "../../namespace";
import type { Room } from "./room";
import type { Body } from "./types";

/**
 * Gives rooms two ways to steer creatures: finding a path round tiles that aren't free, and
 * keeping bodies from overlapping. A path first tries the straight line; if that is blocked, it
 * reads a step count per tile spread outwards from the target and heads for the best neighbouring
 * tile. Those counts are cached in module state for one room and one frame, so a crowd chasing the
 * same tile shares one computation. Overlap is handled twice: one method only returns a direction
 * for an enemy's own movement, the other shifts positions directly and then settles them against
 * the room.
 */
export interface RoomSteering {
  nearestEnemy(x: number, y: number): Enemy | null;
  /** A unit vector towards a point, round rocks where the straight line is blocked. */
  pathDir(body: Body, tx: number, ty: number): Vector;
  /** Steps from every tile to the target tile; 999 where there is no way. */
  flowField(column: number, row: number): readonly number[];
  /** Away from overlapping enemies, for an enemy's own movement. */
  separation(enemy: Enemy): Vector;
  separateEnemies(): void;
}

declare module "./room" {
  interface Room extends RoomSteering {}
}

const NO_WAY = 999;
const DIAGONAL_COST = 0.4;

/** Fields of the present step, shared by everybody who heads for the same tile. */
const fields = { room: null as Room | null, frame: -1, byTile: new Map<number, number[]>() };

function towards(body: Vector, x: number, y: number): Vector {
  const dx = x - body.x;
  const dy = y - body.y;
  // A body already on the point has length 0; dividing by 1 instead gives a zero vector rather
  // than NaN.
  const length = Math.sqrt(dx * dx + dy * dy) || 1;
  return { x: dx / length, y: dy / length };
}

/**
 * Breadth-first search: tiles enter the queue in order of distance, so the first count written to
 * a tile is its shortest. The target gets 0 even when it isn't free, so a path can still lead up
 * to a blocked tile.
 */
function computeField(room: Room, column: number, row: number): number[] {
  const { ROWS, COLS } = G.C;
  const field: number[] = new Array(ROWS * COLS).fill(NO_WAY);
  const queue = [row * COLS + column];
  field[queue[0]] = 0;
  const visit = (next: number, tile: number | undefined, steps: number): void => {
    // NO_WAY doubles as "not visited yet". Beyond the edge the tile is undefined, not 0, which
    // stops index + 1 from wrapping into the next row.
    if (tile !== 0 || field[next] !== NO_WAY) return;
    field[next] = steps;
    queue.push(next);
  };
  // The loop also walks the entries that visit appends while it runs, and ends once no new tile is
  // found.
  for (const index of queue) {
    const c = index % COLS;
    const r = (index - c) / COLS;
    const steps = field[index] + 1;
    visit(index + 1, room.tiles[r][c + 1], steps);
    visit(index - 1, room.tiles[r][c - 1], steps);
    visit(index + COLS, room.tiles[r + 1]?.[c], steps);
    visit(index - COLS, room.tiles[r - 1]?.[c], steps);
  }
  return field;
}

/** What a push moves: bosses stand fast, turrets nearly. */
function weightOf(enemy: Enemy): number {
  // A weight of 0 also tells pushApart not to move the enemy at all.
  if (enemy.boss) return 0;
  return enemy.ai === "turret" ? 0.2 : 1;
}

/** Ordinary enemies go at once; bosses take their time. */
const isDying = (enemy: Enemy): boolean => ((enemy as Partial<Boss>).dying ?? 0) > 0;

/** Two on the same spot part in a direction of their own, the same every time. */
function pushApart(a: Enemy, b: Enemy, spot: number, moved: Set<Enemy>): void {
  const reach = 0.95 * (a.r + b.r);
  const dx = b.x - a.x;
  const dy = b.y - a.y;
  if (Math.abs(dx) >= reach || Math.abs(dy) >= reach) return;
  const distance = Math.sqrt(dx * dx + dy * dy);
  // Two bosses add up to 0 and leave here, before the division by weight below.
  const weight = weightOf(a) + weightOf(b);
  if (distance >= reach || !weight) return;
  // Almost no distance means no usable direction, so the angle comes from spot, and dx / distance
  // can't divide by zero.
  const together = distance < 0.01;
  const ux = together ? Math.cos(2.39996 * spot) : dx / distance;
  const uy = together ? Math.sin(2.39996 * spot) : dy / distance;
  // Dividing by the weight keeps the total shift the same whoever is involved. With radii of 10,
  // reach is 19; at distance 11 the total is 0.25 * 8 + 0.2 = 2.2, so two ordinary enemies move
  // 1.1 each, while beside a boss the ordinary one moves the full 2.2.
  const push = Math.min(3, 0.25 * (reach - (together ? 0 : distance)) + 0.2) / weight;
  for (const [enemy, way] of [
    [a, -push],
    [b, push],
  ] as const) {
    const shift = way * weightOf(enemy);
    if (!shift) continue;
    enemy.x += ux * shift;
    enemy.y += uy * shift;
    moved.add(enemy);
  }
}

export function setupRoomSteering(): void {
  extend<Room, RoomSteering>(G.Room.prototype, {
    nearestEnemy(x, y) {
      let nearest: Enemy | null = null;
      let least = Number.POSITIVE_INFINITY;
      for (const enemy of this.enemies) {
        if (enemy.dead || !enemy.vulnerable || enemy.invisible) continue;
        const dx = enemy.x - x;
        const dy = enemy.y - y;
        // Squared distances sort the same as real ones, so no root is needed. On a tie the earlier
        // enemy in the list stays.
        const square = dx * dx + dy * dy;
        if (square >= least) continue;
        nearest = enemy;
        least = square;
      }
      return nearest;
    },

    pathDir(body, tx, ty) {
      // One NaN or infinite coordinate spoils the sum, so a single test covers all four and the
      // body stands still.
      if (!Number.isFinite(body.x + body.y + tx + ty)) return { x: 0, y: 0 };
      if (this.clearLine(body.x, body.y, tx, ty, 0.75 * body.r)) return towards(body, tx, ty);
      const { C, M } = G;
      const column = (x: number): number => M.clamp(Math.floor((x - C.OX) / C.TILE), 0, C.COLS - 1);
      const row = (y: number): number => M.clamp(Math.floor((y - C.OY) / C.TILE), 0, C.ROWS - 1);
      const field = this.flowField(column(tx), row(ty));
      const c = column(body.x);
      const r = row(body.y);
      const free = (tileRow: number, tileColumn: number): boolean => this.tiles[tileRow]?.[tileColumn] === 0;
      let best: Vector | null = null;
      // Only a neighbour cheaper than the body's own tile counts. On the target tile, or where no
      // way exists, best stays null and the body heads straight for the point.
      let least = field[r * C.COLS + c];
      for (let dr = -1; dr <= 1; dr++) {
        for (let dc = -1; dc <= 1; dc++) {
          if ((!dr && !dc) || !free(r + dr, c + dc)) continue;
          const diagonal = dr !== 0 && dc !== 0;
          // A diagonal needs both tiles beside it free, or the body would cut across the corner of
          // a rock.
          if (diagonal && !(free(r, c + dc) && free(r + dr, c))) continue;
          // From a tile at 5, a straight neighbour costs 4 and a diagonal one 3.4, so the diagonal
          // wins where it is open.
          const cost = field[(r + dr) * C.COLS + c + dc] + (diagonal ? DIAGONAL_COST : 0);
          if (cost >= least) continue;
          least = cost;
          best = { x: C.OX + (c + dc + 0.5) * C.TILE, y: C.OY + (r + dr + 0.5) * C.TILE };
        }
      }
      return best ? towards(body, best.x, best.y) : towards(body, tx, ty);
    },

    flowField(column, row) {
      const { frame } = G.game;
      // A new frame or another room empties the cache. Within a frame callers get the same array,
      // so none may write to it.
      if (fields.room !== this || fields.frame !== frame) {
        fields.room = this;
        fields.frame = frame;
        fields.byTile.clear();
      }
      const tile = row * G.C.COLS + column;
      let field = fields.byTile.get(tile);
      if (!field) fields.byTile.set(tile, (field = computeField(this, column, row)));
      return field;
    },

    separation(enemy) {
      const push = { x: 0, y: 0 };
      for (const other of this.enemies) {
        if (other === enemy || other.dead) continue;
        const dx = enemy.x - other.x;
        const dy = enemy.y - other.y;
        const reach = enemy.r + other.r;
        const square = dx * dx + dy * dy;
        // Enemies on exactly the same spot give no direction and are skipped; pushApart deals with
        // those.
        if (square === 0 || square >= reach * reach) continue;
        const distance = Math.sqrt(square);
        // Each overlapping neighbour adds a push of length 0.6 however deep the overlap, so
        // neighbours on opposite sides cancel out.
        push.x += (0.6 * dx) / distance;
        push.y += (0.6 * dy) / distance;
      }
      return push;
    },

    separateEnemies() {
      const crowd = this.enemies.filter((enemy) => !enemy.dead && !enemy.intangible && !isDying(enemy));
      const moved = new Set<Enemy>();
      for (let i = 0; i < crowd.length; i++) {
        // Shifts apply at once, so later pairs see the new positions. The indices make spot differ
        // between pairs, for example 13 for the first two and 26 for the first and third.
        for (let j = i + 1; j < crowd.length; j++) pushApart(crowd[i], crowd[j], 7 * i + 13 * j, moved);
      }
      // Walls and rocks come last and once per moved enemy, since the pushes may have driven it
      // into them.
      for (const enemy of moved) {
        if (enemy.flying) this.clampInside(enemy);
        else this.collide(enemy);
      }
    },
  });
}
