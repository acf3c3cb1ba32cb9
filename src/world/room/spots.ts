/**
 * Where something can appear: points for enemies, for a whole wave, and for things that are dropped. Only ground that a
 * walk from the room's centre reaches counts, so nothing ends up behind rocks for good.
 */
import type { Hazard } from "../../combat/things/hazard";
import type { Pedestal } from "../../combat/things/pedestal";
import type { Vector } from "../../core/math";
import type { RNG } from "../../core/random";
import type { Game } from "../../game/game";
import { extend, G, set } from "../../namespace";
import type { Side } from "../floors/plan";
import { isLasting } from "../zones/ground";
import { tilesInReach } from "./rock-layouts";
import type { Room } from "./room";

export interface SpawnOptions {
  /** From every living player. */
  minDist?: number;
  tries?: number;
  avoid?: readonly Vector[];
  yMin?: number;
  yMax?: number;
}

export interface FreeOptions {
  near?: Vector | null;
  minDist?: number;
  maxDist?: number;
  /** From enemies and objects. */
  sep?: number;
}

/** A point of a wave with its distance to the nearest living player. */
export interface SpawnPoint extends Vector {
  dp: number;
}

export interface RoomSpots {
  /** A point for one enemy, away from doors, players and things. */
  spawnSpot(rng: RNG, options?: SpawnOptions): Vector;
  /** Spread-out points for a wave, farthest from the players first. */
  spawnPlan(rng: RNG, count: number, options?: SpawnOptions): SpawnPoint[];
  /** Always answers; the room's centre at worst. */
  freeSpot(rng: RNG, options?: FreeOptions): Vector;
  /** Whether a pool that never dries lies there, or one of those that are asked for. */
  inPool(point: Vector, counts?: (pool: Hazard) => boolean): boolean;
  /** Whether an item can lie there; `own` is one that does already. */
  canLie(point: Vector, own?: Pedestal): boolean;
  /** The nearest place for an item around a point that is taken itself. */
  layingSpot(from: Vector, own?: Pedestal): Vector;
  /** What players put down moves aside where something else has come since; so do other items that are asked for. */
  makeWay(moves?: (item: Pedestal) => boolean): void;
}

declare module "./room" {
  interface Room extends RoomSpots {}
}

const DOOR_CLEARANCE = 100;
const PLAYER_DISTANCE = 170;
/** A player this near to a point of a wave doesn't count any more. */
const LEAST_THRESHOLD = 90;

/** Where an item may lie: rings around a point, each from straight below on. */
const RINGS = { count: 6, first: 56, step: 34, angles: 12 };
/** How far it keeps from other items, wares, ways down and whoever else stands there. */
const ITEM_APART = 56;
/** How far below a ware its price shows. */
const TAG = 34;

const tileCentre = (column: number, row: number): Vector => ({
  x: G.C.OX + (column + 0.5) * G.C.TILE,
  y: G.C.OY + (row + 0.5) * G.C.TILE,
});

const distance = (a: Vector, b: Vector): number => Math.hypot(a.x - b.x, a.y - b.y);

/** Infinite without any. */
const nearest = (point: Vector, others: readonly Vector[]): number => {
  let least = Number.POSITIVE_INFINITY;
  for (const other of others) least = Math.min(least, distance(point, other));
  return least;
};

const livingPlayers = (game: Game) => game.players.filter((player) => !player.dead);
const livingEnemies = (room: Room) => room.enemies.filter((enemy) => !enemy.dead);

/** What stands in the way; one may appear beside an open trapdoor. */
const standingObjects = (room: Room) => room.others.filter((object) => !object.dead && object.kind !== "trapdoor");

const doorPoints = (room: Room): Vector[] => (Object.keys(room.doors) as Side[]).map((side) => room.doorPos(side));

/** Tells open tiles that can be walked to. */
function openTiles(room: Room): (column: number, row: number) => boolean {
  const reached = tilesInReach(room.tiles);
  return (column, row) => room.tiles[row][column] === 0 && reached[row * G.C.COLS + column];
}

function withinWalls({ x, y }: Vector): Vector {
  const { OX, OY, RW, RH } = G.C;
  const { clamp } = G.M;
  return { x: clamp(x, OX + 48, OX + RW - 48), y: clamp(y, OY + 56, OY + RH - 40) };
}

function rowRange({ yMin, yMax }: SpawnOptions): [first: number, last: number] {
  const { OY, TILE, ROWS } = G.C;
  const { clamp } = G.M;
  const first = yMin === undefined ? 0 : clamp(Math.ceil((yMin - OY) / TILE - 0.5), 0, ROWS - 1);
  const last = yMax === undefined ? ROWS - 1 : clamp(Math.floor((yMax - OY) / TILE - 0.5), first, ROWS - 1);
  return [first, last];
}

/** For a room where luck finds nothing: the open tile farthest from everything. */
function clearestTile(
  isOpen: (column: number, row: number) => boolean,
  blockers: readonly Vector[],
  near?: Vector | null,
): Vector | null {
  let best: Vector | null = null;
  let most = -1;
  for (let row = 1; row < G.C.ROWS - 1; row++) {
    for (let column = 1; column < G.C.COLS - 1; column++) {
      if (!isOpen(column, row)) continue;
      const point = tileCentre(column, row);
      const clearance = Math.min(nearest(point, blockers), near ? distance(point, near) : Number.POSITIVE_INFINITY);
      if (clearance <= most) continue;
      best = point;
      most = clearance;
    }
  }
  return best;
}

/** Two points a tile, as far from the players as the room allows. */
function gatherCandidates(
  room: Room,
  rng: RNG,
  count: number,
  players: readonly Vector[],
  options: SpawnOptions,
): SpawnPoint[] {
  const isOpen = openTiles(room);
  const doors = doorPoints(room);
  const things = [...standingObjects(room), ...room.pedestals];
  const hazards = room.hazards.filter((hazard) => !hazard.dead && hazard.type !== "scrap");
  const taken = (point: Vector): boolean =>
    nearest(point, doors) < DOOR_CLEARANCE ||
    things.some((thing) => distance(point, thing) < (thing.r || 16) + 46) ||
    hazards.some((hazard) => distance(point, hazard) < (hazard.r || 20) + 18);
  const [first, last] = rowRange(options);
  let threshold = options.minDist ?? PLAYER_DISTANCE;
  for (;;) {
    const points: SpawnPoint[] = [];
    for (let row = first; row <= last; row++) {
      for (let column = 0; column < G.C.COLS; column++) {
        if (!isOpen(column, row)) continue;
        const centre = tileCentre(column, row);
        for (let sample = 0; sample < 2; sample++) {
          const x = centre.x + rng.float(-10, 10);
          const point = { x, y: centre.y + rng.float(-10, 10) };
          const dp = nearest(point, players);
          if (dp >= threshold && !taken(point)) points.push({ ...point, dp });
        }
      }
    }
    if (points.length >= 3 * count || threshold < LEAST_THRESHOLD) return points;
    threshold *= 0.8;
  }
}

/** Spreads a wave over the room and over the directions from which it comes. */
function choosePoints(
  room: Room,
  rng: RNG,
  count: number,
  candidates: SpawnPoint[],
  anchor: Vector,
  avoid: readonly Vector[],
): SpawnPoint[] {
  const enemies = livingEnemies(room);
  const area = (candidates.length / 2) * G.C.TILE ** 2;
  const spacing = G.M.clamp(0.95 * Math.sqrt(area / Math.max(1, count + enemies.length)), 96, 240);
  const least = Math.min(112, 0.85 * spacing);
  const sectorOf = ({ x, y }: Vector): number =>
    Math.floor(((Math.atan2(y - anchor.y, x - anchor.x) + Math.PI) / (2 * Math.PI)) * 8) % 8;
  const loads: number[] = new Array(8).fill(0);
  for (const enemy of enemies) loads[sectorOf(enemy)]++;

  const score = (point: SpawnPoint, others: readonly Vector[]): number => {
    const clearance = Math.min(spacing, nearest(point, others));
    let total = clearance - loads[sectorOf(point)] * spacing * 0.35 - (clearance < least ? 1000 : 0);
    for (const spot of avoid) total -= 0.7 * Math.max(0, 110 - distance(point, spot));
    if (point.dp > 480 && Number.isFinite(point.dp)) total -= 0.3 * (point.dp - 480);
    return total + rng.float(0, 0.15 * spacing);
  };

  const left = candidates.slice();
  const chosen: SpawnPoint[] = [];
  while (chosen.length < count && left.length) {
    const others = [...enemies, ...chosen];
    let best = 0;
    let bestScore = Number.NEGATIVE_INFINITY;
    left.forEach((point, i) => {
      const total = score(point, others);
      if (total <= bestScore) return;
      best = i;
      bestScore = total;
    });
    const [point] = left.splice(best, 1);
    loads[sectorOf(point)]++;
    chosen.push(point);
  }
  return chosen;
}

export function setupRoomSpots(): void {
  extend<Room, RoomSpots>(G.Room.prototype, {
    spawnSpot(rng, options = {}) {
      const { minDist = PLAYER_DISTANCE, tries = 10, avoid = [] } = options;
      const players = livingPlayers(this.game);
      const blockers = [...livingEnemies(this), ...standingObjects(this), ...this.pedestals, ...avoid];
      const doors = doorPoints(this);
      const isOpen = openTiles(this);
      const [first, last] = rowRange(options);
      let best: Vector | null = null;
      let bestScore = 0;
      for (let turn = 0, accepted = 0; turn < 8 * tries && accepted < tries; turn++) {
        const column = rng.int(0, G.C.COLS - 1);
        const row = rng.int(first, last);
        const point = tileCentre(column, row);
        if (!isOpen(column, row) || nearest(point, doors) < DOOR_CLEARANCE || nearest(point, players) < minDist)
          continue;
        accepted++;
        const score = Math.min(200, nearest(point, blockers)) + rng.float(0, 60);
        if (best && score <= bestScore) continue;
        best = point;
        bestScore = score;
      }
      return best ?? this.freeSpot(rng, { near: players[0], minDist: Math.min(minDist, 120) });
    },

    spawnPlan(rng, count, options = {}) {
      const players = livingPlayers(this.game);
      const candidates = gatherCandidates(this, rng, count, players, options);
      const anchor = players[0] ?? { x: G.C.CX, y: G.C.CY };
      const chosen = choosePoints(this, rng, count, candidates, anchor, options.avoid ?? []);
      while (chosen.length < count) {
        const point = this.spawnSpot(rng, options);
        chosen.push({ ...point, dp: nearest(point, players) });
      }
      return chosen.sort((a, b) => b.dp - a.dp);
    },

    freeSpot(rng, { near, minDist = 0, maxDist = 2000, sep = 76 } = {}) {
      const { COLS, ROWS, CX, CY } = G.C;
      const blockers = [...livingEnemies(this), ...standingObjects(this)];
      const isOpen = openTiles(this);
      let best: Vector | null = null;
      let bestClearance = -1;
      for (const factor of [1, 0.65, 0]) {
        for (let turn = 0; turn < 50; turn++) {
          const column = rng.int(1, COLS - 2);
          const row = rng.int(1, ROWS - 2);
          const point = tileCentre(column, row);
          if (!isOpen(column, row)) continue;
          const away = near ? distance(point, near) : minDist;
          if (away < minDist || away > maxDist) continue;
          const clearance = nearest(point, blockers);
          if (clearance >= sep * factor) return point;
          if (clearance <= bestClearance) continue;
          best = point;
          bestClearance = clearance;
        }
      }
      return best ?? clearestTile(isOpen, blockers, near) ?? { x: CX, y: CY };
    },

    inPool(point, counts = isLasting) {
      return this.hazards.some((hazard) => counts(hazard) && distance(point, hazard) < hazard.r + 10);
    },

    canLie(point, own) {
      const { x, y } = point;
      const { OX, OY, TILE } = G.C;
      const isOpen = openTiles(this);
      if (!isOpen(Math.floor((x - OX) / TILE), Math.floor((y - OY) / TILE)) || this.solidAt(x, y + 14)) return false;
      const items = this.pedestals.filter((pedestal) => !pedestal.taken && pedestal !== own);
      const wares = this.pickups.filter((pickup) => pickup.shop && !pickup.dead);
      const prices = [...items, ...wares].filter(({ price }) => price).map((ware) => ({ x: ware.x, y: ware.y + TAG }));
      const objects = this.others.filter((object) => !object.dead);
      return nearest(point, [...items, ...wares, ...prices, ...objects]) >= ITEM_APART && !this.inPool(point);
    },

    layingSpot(from, own) {
      for (let ring = 0; ring < RINGS.count; ring++) {
        const radius = RINGS.first + RINGS.step * ring;
        for (let turn = 0; turn < RINGS.angles; turn++) {
          const angle = Math.PI / 2 + (2 * Math.PI * turn) / RINGS.angles;
          const spot = withinWalls({ x: from.x + radius * Math.cos(angle), y: from.y + radius * Math.sin(angle) });
          if (distance(spot, from) >= 40 && this.canLie(spot, own)) return spot;
        }
      }
      return withinWalls({ x: from.x, y: from.y + 60 });
    },

    makeWay(moves = ({ spent }) => Boolean(spent)) {
      for (const item of this.pedestals) {
        if (!item.taken && moves(item) && !this.canLie(item, item)) set(item, this.layingSpot(item, item));
      }
    },
  });
}
