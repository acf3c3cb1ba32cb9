/** A way round ground that burns, when nothing else threatens. Rooms themselves lead everybody round rocks alone. */
import type { Hazard, ZoneKind } from "../combat/hazard";
import type { Player } from "../combat/player";
import { G } from "../namespace";
import type { Room } from "../world/room";
import type { Turn } from "./bot";
import type { Threats } from "./bot-dangers";
import { go, towards } from "./bot-steps";
import type { Vector } from "./math";

/** Half a tile, so that two ways lead between a rock and a pool. */
const CELL = 32;
const BERTH = 20;
/** What a body needs of free ground on either side. */
const ELBOW = 10;

const burns = ({ type }: Hazard): boolean => Boolean(G.BossKit.ZONES[type as ZoneKind]?.dmg); // gas and puddles pass

/** Whether the straight way leads over a pool. */
function crosses(pool: Hazard, from: Vector, to: Vector): boolean {
  const dx = to.x - from.x;
  const dy = to.y - from.y;
  const share = ((pool.x - from.x) * dx + (pool.y - from.y) * dy) / (dx * dx + dy * dy || 1);
  const t = G.M.clamp(share, 0, 1);
  return G.M.dist(pool.x, pool.y, from.x + t * dx, from.y + t * dy) < pool.r + BERTH;
}

/** Steps from each cell to the goal's, or nothing where no way leads. */
function distances(room: Room, pools: Hazard[], goal: number, columns: number, rows: number): (number | undefined)[] {
  const isFree = (cell: number): boolean => {
    const x = G.C.OX + ((cell % columns) + 0.5) * CELL;
    const y = G.C.OY + (Math.floor(cell / columns) + 0.5) * CELL;
    if (pools.some((pool) => G.M.dist(x, y, pool.x, pool.y) < pool.r + BERTH)) return false;
    return ![-ELBOW, ELBOW].some((side) => room.solidAt(x + side, y) || room.solidAt(x, y + side));
  };
  const steps: (number | undefined)[] = new Array(columns * rows);
  steps[goal] = 0;
  const queue = [goal];
  for (const cell of queue) {
    const column = cell % columns;
    const next = [cell - columns, cell + columns];
    if (column > 0) next.push(cell - 1);
    if (column < columns - 1) next.push(cell + 1);
    for (const one of next) {
      if (one < 0 || one >= steps.length || steps[one] !== undefined || !isFree(one)) continue;
      steps[one] = steps[cell]! + 1;
      queue.push(one);
    }
  }
  return steps;
}

const onlyGround = ({ shots, hanging, bodies, tells, raised }: Threats): boolean =>
  !raised && !shots.length && !hanging.length && !bodies.length && !tells.length;

/** Along a way that was planned. Whoever weighs one stride at a time would wait before a pool for ever. */
export function follow(turn: Turn, way: Vector): void {
  if (onlyGround(turn.threats)) turn.wish.move = way;
  else go(turn, way);
}

/** Towards a point, over ground that does no harm. */
export function wayOver(room: Room, player: Player, x: number, y: number): Vector {
  const pools = room.hazards.filter(burns);
  const isOpen = room.clearLine(player.x, player.y, x, y, 0.75 * player.r);
  if (!pools.length || (isOpen && !pools.some((pool) => crosses(pool, player, { x, y })))) {
    return room.pathDir(player, x, y);
  }
  const { OX, OY, RW, RH } = G.C;
  const columns = RW / CELL;
  const rows = RH / CELL;
  const columnOf = (at: number): number => G.M.clamp(Math.floor((at - OX) / CELL), 0, columns - 1);
  const rowOf = (at: number): number => G.M.clamp(Math.floor((at - OY) / CELL), 0, rows - 1);
  const steps = distances(room, pools, rowOf(y) * columns + columnOf(x), columns, rows);

  const column = columnOf(player.x);
  const row = rowOf(player.y);
  let best: Vector | null = null;
  let least = steps[row * columns + column] ?? Number.POSITIVE_INFINITY;
  if (least === 0) return towards(player, x, y);
  for (const [dx, dy] of [
    [0, -1],
    [0, 1],
    [-1, 0],
    [1, 0],
  ]) {
    if (column + dx < 0 || column + dx >= columns) continue;
    const count = steps[(row + dy) * columns + column + dx] ?? Number.POSITIVE_INFINITY;
    if (count >= least) continue;
    least = count;
    best = { x: OX + (column + dx + 0.5) * CELL, y: OY + (row + dy + 0.5) * CELL };
  }
  return best ? towards(player, best.x, best.y) : room.pathDir(player, x, y);
}
