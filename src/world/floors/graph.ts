/**
 * A floor's graph of rooms, grown from a seeded generator. Saves and co-op rebuild floors from their seed alone, so
 * every draw and its place in the order are part of the result.
 */
import type { RNG } from "../../core/random";
import { G, set } from "../../namespace";
import { DELTA, SIDES } from "../layout";
import type { FloorDef } from "./floor";
import { FloorGrid } from "./grid";
import type { FloorNode, FloorPlan, RoomType, Side } from "./plan";

/** The generator of new runs. A run keeps the one it began with. */
const GEN_VER = 4;

type PlanWishes = Pick<FloorDef, "rooms" | "gridW" | "gridH" | "noShop">;

declare module "../../namespace" {
  interface Namespace {
    GEN_VER: typeof GEN_VER;
    generateFloor: typeof generateFloor;
  }
}

export function generateFloor(rng: RNG, def: PlanWishes, floorIndex: number, genVer = 1): FloorPlan {
  const newGrid = () => new FloorGrid(def.gridW ?? G.C.GW, def.gridH ?? G.C.GH);
  const plan = (grid: FloorGrid): FloorPlan => ({
    nodes: Object.fromEntries(grid.nodes.map((node) => [node.key, node])),
    start: grid.nodes[0].key,
    boss: grid.nodes.find((node) => node.type === "boss")!.key, // every finished grid has one
    floorIndex,
  });

  let count: number;
  if (genVer >= 2) {
    count = Math.max(6, def.rooms + rng.int(-1, 3));
    for (let attempt = 0; attempt <= 60; attempt++) {
      const grid = newGrid();
      if (growStyled(grid, rng, count, attempt === 60, Boolean(def.noShop))) return plan(grid);
    }
  } else {
    count = def.rooms + rng.int(0, 2);
    for (let attempt = 0; attempt < 50; attempt++) {
      const grid = newGrid();
      if (growTree(grid, rng, count, false)) return plan(grid);
    }
  }
  const grid = newGrid();
  growTree(grid, rng, count, true);
  return plan(grid);
}

/** Whether enough dead ends are there for the special rooms; in need, one for the boss will do. */
const enough = (ends: FloorNode[], forced: boolean): boolean => ends.length >= (forced ? 1 : 3);

/** The first generator: a tree outward from the middle, for runs that began with it. */
function growTree(grid: FloorGrid, rng: RNG, count: number, forced: boolean): boolean {
  const start = grid.add(Math.floor(grid.width / 2), Math.floor(grid.height / 2));
  const queue = [start];
  for (let turn = 0; turn < 500 + 40 * count && grid.nodes.length < count; turn++) {
    const node = queue.shift() ?? rng.pick(grid.nodes);
    for (const side of rng.shuffle(SIDES)) {
      if (grid.nodes.length >= count) break;
      const x = node.gx + DELTA[side].x;
      const y = node.gy + DELTA[side].y;
      if (!grid.has(x, y) || grid.at(x, y) || grid.crowd(x, y) > 1) continue;
      queue.push(rng.chance(0.5) ? grid.add(x, y) : node);
    }
  }
  grid.openDoors(() => true);
  grid.measure();
  start.type = "start";

  const ends = grid.deadEnds();
  if (!enough(ends, forced)) return false;
  const kinds: RoomType[] = ["boss", "treasure", "shop"];
  kinds.forEach((type, i) => {
    if (ends[i]) ends[i].type = type;
  });
  if (ends[3] && rng.chance(0.45)) ends[3].type = "heal";
  grid.addSecretRoom(rng);
  return true;
}

type Style = "blob" | "snake" | "branchy" | "cross";

const STYLES: readonly { style: Style; weight: number; loops: number }[] = [
  { style: "blob", weight: 3, loops: 0.5 },
  { style: "snake", weight: 2, loops: 0.25 },
  { style: "branchy", weight: 3, loops: 0.5 },
  { style: "cross", weight: 1, loops: 0.35 },
];
const MAX_LOOPS = 3;

/** A floor while it grows: which arm of a cross a room belongs to, the side it grew along, and who is joined to whom. */
class Growth {
  readonly arms = new Map<FloorNode, number>();
  readonly grownAlong = new Map<FloorNode, Side>();
  private readonly edges = new Set<string>();

  constructor(
    readonly grid: FloorGrid,
    readonly rng: RNG,
  ) {}

  joined = (a: FloorNode, b: FloorNode): boolean => this.edges.has(`${a.key} ${b.key}`);

  join(a: FloorNode, b: FloorNode): void {
    this.edges.add(`${a.key} ${b.key}`).add(`${b.key} ${a.key}`);
  }

  grow(parent: FloorNode, side: Side): FloorNode {
    const node = this.grid.add(parent.gx + DELTA[side].x, parent.gy + DELTA[side].y);
    this.arms.set(node, this.arms.get(parent) ?? -1);
    this.join(parent, node);
    return node;
  }

  /** Sides where a room may grow; a cell between two rooms only now and then. */
  freeSides(node: FloorNode): Side[] {
    return SIDES.filter((side) => {
      const x = node.gx + DELTA[side].x;
      const y = node.gy + DELTA[side].y;
      if (!this.grid.has(x, y) || this.grid.at(x, y)) return false;
      const crowd = this.grid.crowd(x, y);
      return crowd <= 1 || (crowd === 2 && this.rng.chance(0.3));
    });
  }

  /** From which room the floor grows on. */
  parent(style: Style, turn: number): FloorNode {
    const { rng } = this;
    const { nodes } = this.grid;
    if (style === "snake" && rng.chance(0.75)) {
      return nodes[nodes.length - 1 - rng.int(0, Math.min(2, nodes.length - 1))];
    }
    if (style === "branchy") {
      const leaves = nodes.slice(1).filter((node) => this.grid.crowd(node.gx, node.gy) <= 1);
      if (leaves.length && rng.chance(0.7)) return rng.pick(leaves);
    }
    if (style === "cross") {
      const tip = nodes.findLast((node) => this.arms.get(node) === turn % 4);
      if (tip && rng.chance(0.8)) return tip;
    }
    return rng.pick(nodes);
  }

  addLoops(chance: number): void {
    let loops = 0;
    for (const node of this.grid.nodes) {
      for (const side of ["e", "s"] as const) {
        const neighbour = this.grid.beside(node, side);
        if (!neighbour || loops >= MAX_LOOPS || this.joined(node, neighbour) || !this.rng.chance(chance)) continue;
        this.join(node, neighbour);
        loops++;
      }
    }
  }
}

/** Growth in one of four styles, with doors only along it and up to three loops. */
function growStyled(grid: FloorGrid, rng: RNG, count: number, forced: boolean, noShop: boolean): boolean {
  const { style, loops } = rng.weighted(STYLES, (row) => row.weight);
  const x = rng.int(2, grid.width - 3);
  const y = rng.int(2, grid.height - 3);
  const start = grid.add(x, y);
  const growth = new Growth(grid, rng);
  if (style === "cross") {
    SIDES.forEach((side, arm) => {
      if (grid.has(x + DELTA[side].x, y + DELTA[side].y) && grid.nodes.length < count) {
        growth.arms.set(growth.grow(start, side), arm);
      }
    });
  }
  for (let turn = 0; turn < 1500 && grid.nodes.length < count; turn++) {
    const parent = growth.parent(style, turn);
    const sides = growth.freeSides(parent);
    if (!sides.length) continue;
    let side = rng.pick(sides);
    const ahead = growth.grownAlong.get(parent);
    if (style === "snake" && ahead && sides.includes(ahead) && rng.chance(0.6)) side = ahead;
    growth.grownAlong.set(growth.grow(parent, side), side);
  }
  growth.addLoops(loops);
  grid.openDoors(growth.joined);
  grid.measure();
  start.type = "start";

  const ends = grid.deadEnds();
  if (!enough(ends, forced)) return false;
  const far = Math.min(3, ends[0].dist);
  const boss = rng.pick(ends.slice(0, 2).filter((node) => node.dist >= far));
  boss.type = "boss";
  placeSpecialRooms(rng.shuffle(ends.filter((node) => node !== boss)), rng, noShop);
  grid.addSecretRoom(rng);
  return true;
}

/** A floor without a shop leaves both rooms ordinary, and still uses them up. */
function placeSpecialRooms(ends: FloorNode[], rng: RNG, noShop: boolean): void {
  const take = (): FloorNode | undefined => {
    const i = ends.findIndex((node) => node.dist >= 2);
    return ends.splice(Math.max(0, i), 1)[0];
  };
  const treasure = take();
  const shop = take();
  if (!noShop) {
    if (treasure) treasure.type = "treasure";
    if (shop) shop.type = "shop";
  }
  const third = take();
  if (third && rng.chance(0.45)) third.type = "heal";
}

export function setupFloorGraph(): void {
  set(G, { GEN_VER, generateFloor });
}
