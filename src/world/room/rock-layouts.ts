/**
 * How rocks lie in a room: patterns, drawn maps, and what keeps every free tile in reach of the doors. All of it works
 * on the tiles of a room of seven rows and draws from one seeded stream, whose order is part of the result.
 */
import { type RNG, stream } from "../../core/random";
import type { Game } from "../../game/game";
import type { FloorPlan } from "../floors/plan";
import { PATTERNS, TEMPLATES } from "./rock-patterns";
import type { Tile } from "./types";

export type LayoutRow = [name: string, weight: number];

export const LAYOUTS: readonly LayoutRow[] = [
  ["scatter", 3],
  ["pillars", 2],
  ["corners", 2],
  ["ring", 2],
  ["checker", 2],
  ["corridors", 1],
  ["columns", 1],
  ["diagonal", 1],
  ["open", 1],
  ["islands", 2],
];

export const LAYOUTS_V2: readonly LayoutRow[] = [
  ...LAYOUTS.map(([name, weight]): LayoutRow => [name, weight * 0.6]),
  ["frame", 1.2],
  ["quads", 1.4],
  ["brackets", 1.2],
  ["river", 1],
  ["zigzag", 1.2],
  ["maze", 1],
  ["half", 1.2],
  ["diamond", 1.2],
  ["posts", 1.2],
  ["garden", 1],
  ["boulders", 1.2],
  ["cup", 1],
  ["chambers", 1],
  ["teeth", 0.8],
  ["hook", 1],
  ["plaza", 0.8],
  ["clumps", 2.5],
];

/** Boss rooms lose their rocks afterwards; the draws are made all the same. */
export const BOSS_LAYOUTS_V2: readonly LayoutRow[] = [
  ["open", 2],
  ["corners", 1],
  ["pillars", 1],
  ["scatter", 1],
  ["quads", 1.5],
  ["posts", 1.5],
  ["diamond", 1],
  ["plaza", 1],
  ["frame", 1],
  ["clumps", 1],
];

/** Above this, thinning takes rocks away. */
export const MAX_ROCKS = 12;

const COLUMNS = 13;
const ROWS = 7;
const MIDDLE = { c: 6, r: 3 };
const weightOf = ([, weight]: LayoutRow): number => weight;

/** The cross that joins the doors, and the block around the centre. */
const isProtected = (c: number, r: number): boolean =>
  c === MIDDLE.c || r === MIDDLE.r || (Math.abs(c - MIDDLE.c) <= 1 && Math.abs(r - MIDDLE.r) <= 1);

function placeRock(tiles: Tile[][], c: number, r: number): void {
  if (tiles[r]?.[c] !== undefined && !isProtected(c, r)) tiles[r][c] = 1;
}

/** The patterns of the first generator. */
export function applyLayout(tiles: Tile[][], name: string, rng: RNG): void {
  const rock = (c: number, r: number): void => placeRock(tiles, c, r);
  (PATTERNS[name] ?? PATTERNS.scatter)(rock, rng);
  if (name !== "open" && name !== "scatter" && rng.chance(0.35)) rock(rng.int(1, 11), rng.int(1, 5));
}

export function applyLayoutV2(tiles: Tile[][], rng: RNG, isBoss: boolean, forcedName?: string | null): void {
  const [drawn] = rng.weighted(isBoss ? BOSS_LAYOUTS_V2 : LAYOUTS_V2, weightOf);
  const name = forcedName ?? drawn;
  const mirrorX = rng.chance(0.5);
  const mirrorY = rng.chance(0.5);
  if (TEMPLATES[name]) applyTemplate(tiles, TEMPLATES[name], mirrorX, mirrorY, rng);
  else if (name === "clumps") applyClumps(tiles, rng);
  else applyLayout(tiles, name, rng);
  if (!isBoss && name !== "open") roughen(tiles, rng);
  fillUnreachable(tiles);
}

function applyTemplate(tiles: Tile[][], map: readonly string[], mirrorX: boolean, mirrorY: boolean, rng: RNG): void {
  for (let r = 0; r < ROWS; r++) {
    for (let c = 0; c < COLUMNS; c++) {
      const mark = map[mirrorY ? ROWS - 1 - r : r][mirrorX ? COLUMNS - 1 - c : c];
      if (mark === "#" || (mark === "?" && rng.chance(0.5))) placeRock(tiles, c, r);
    }
  }
}

const STEPS: readonly [c: number, r: number][] = [
  [1, 0],
  [-1, 0],
  [0, 1],
  [0, -1],
];

const anyTile = (rng: RNG): [c: number, r: number] => [rng.int(0, COLUMNS - 1), rng.int(0, ROWS - 1)];

function applyClumps(tiles: Tile[][], rng: RNG): void {
  for (let clumps = rng.int(3, 6); clumps > 0; clumps--) {
    let [c, r] = anyTile(rng);
    for (let length = rng.int(1, 4); length > 0; length--) {
      placeRock(tiles, c, r);
      const [dc, dr] = rng.pick(STEPS);
      c += dc;
      r += dr;
    }
  }
}

/** A rock more here, one less there, so that no layout looks stamped. */
function roughen(tiles: Tile[][], rng: RNG): void {
  if (rng.chance(0.35)) for (let n = rng.int(1, 2); n > 0; n--) placeRock(tiles, ...anyTile(rng));
  if (!rng.chance(0.25)) return;
  for (let n = rng.int(1, 2); n > 0; n--) {
    const [c, r] = anyTile(rng);
    if (tiles[r][c] === 1) tiles[r][c] = 0;
  }
}

function fillUnreachable(tiles: Tile[][]): void {
  const reached = tilesInReach(tiles);
  tiles.forEach((row, r) => {
    row.forEach((tile, c) => {
      if (tile === 0 && !reached[r * COLUMNS + c]) row[c] = 1;
    });
  });
}

const queue: number[] = [];

/** Which tiles a walk from the room's centre can reach. Props count as open: shots break them. */
export function tilesInReach(tiles: readonly (readonly Tile[])[]): boolean[] {
  const rows = tiles.length;
  const reached: boolean[] = new Array(rows * COLUMNS).fill(false);
  const centre = (rows >> 1) * COLUMNS + MIDDLE.c;
  reached[centre] = true;
  queue.length = 0;
  queue.push(centre);
  for (let i = 0; i < queue.length; i++) {
    const c = queue[i] % COLUMNS;
    const r = (queue[i] - c) / COLUMNS;
    for (const [dc, dr] of STEPS) {
      const index = (r + dr) * COLUMNS + c + dc;
      const tile = tiles[r + dr]?.[c + dc];
      if (tile === undefined || tile === 1 || reached[index]) continue;
      reached[index] = true;
      queue.push(index);
    }
  }
  return reached;
}

let planned: { seed: number; plan: FloorPlan; names: Map<string, string> } | null = null;

/** The layout that a room gets so that a floor shows all 27 before it repeats one. */
export function layoutFor(game: Game, key: string): string | null {
  const { floor, floorSeed } = game;
  if (!floor) return null;
  if (planned?.seed !== floorSeed || planned.plan !== floor) {
    planned = { seed: floorSeed, plan: floor, names: planLayouts(floor, floorSeed) };
  }
  return planned.names.get(key) ?? null;
}

function planLayouts(floor: FloorPlan, seed: number): Map<string, string> {
  const rng = stream("layouts", seed);
  const names = new Map<string, string>();
  let bag: LayoutRow[] = [];
  for (const key of Object.keys(floor.nodes).sort()) {
    const { type } = floor.nodes[key];
    if (type !== "normal" && type !== "secret") continue;
    if (!bag.length) bag = LAYOUTS_V2.slice();
    const row = rng.weighted(bag, weightOf);
    bag.splice(bag.indexOf(row), 1);
    names.set(key, row[0]);
  }
  return names;
}

/** Takes rocks out of crowded rooms, and now and then nearly all of them. */
export function thin(tiles: Tile[][], rng: RNG): void {
  const rocks = (): [c: number, r: number][] =>
    tiles.flatMap((row, r) => row.flatMap((tile, c) => (tile === 1 ? [[c, r] as [number, number]] : [])));
  let left = rocks();
  if (left.length && rng.chance(0.14)) {
    for (const [c, r] of left) tiles[r][c] = 0;
    for (let n = rng.int(0, 3); n > 0; n--) placeRock(tiles, ...anyTile(rng));
    return;
  }
  for (let turn = 0; turn < 60 && left.length > MAX_ROCKS; turn++) {
    const [c, r] = left[rng.int(0, left.length - 1)];
    tiles[r][c] = 0;
    if (tiles[r][COLUMNS - 1 - c] === 1) tiles[r][COLUMNS - 1 - c] = 0;
    left = rocks();
  }
}
