/** The cells on which a floor's rooms grow, and what both generators do with them once they have grown. */
import type { RNG } from "../../core/random";
import { DELTA, OPP, SIDES } from "../layout";
import type { FloorNode, RoomType, Side } from "./plan";

const cellKey = (x: number, y: number): string => `${x},${y}`;

/** What a neighbour is worth to a secret room: those with something to take make it likelier that somebody searches. */
const RICH_NEIGHBOUR = 1.75;
const RICH: ReadonlySet<RoomType> = new Set(["treasure", "shop", "heal"]);

export class FloorGrid {
  /** In order of creation. */
  readonly nodes: FloorNode[] = [];
  private readonly cells: (FloorNode | undefined)[];

  constructor(
    readonly width: number,
    readonly height: number,
  ) {
    this.cells = new Array(width * height);
  }

  add(x: number, y: number, type: RoomType = "normal"): FloorNode {
    const node: FloorNode = { gx: x, gy: y, key: cellKey(x, y), type, doors: {}, dist: 0 };
    this.nodes.push(node);
    this.cells[y * this.width + x] = node;
    return node;
  }

  has(x: number, y: number): boolean {
    return x >= 0 && y >= 0 && x < this.width && y < this.height;
  }

  at(x: number, y: number): FloorNode | undefined {
    return this.has(x, y) ? this.cells[y * this.width + x] : undefined;
  }

  beside(node: FloorNode, side: Side): FloorNode | undefined {
    return this.at(node.gx + DELTA[side].x, node.gy + DELTA[side].y);
  }

  /** How many rooms touch a cell, with or without a door. */
  crowd(x: number, y: number): number {
    let count = 0;
    for (const side of SIDES) if (this.at(x + DELTA[side].x, y + DELTA[side].y)) count++;
    return count;
  }

  /** Doors between all neighbours that `joined` accepts. */
  openDoors(joined: (node: FloorNode, neighbour: FloorNode) => boolean): void {
    for (const node of this.nodes) {
      for (const side of SIDES) {
        const neighbour = this.beside(node, side);
        if (neighbour && joined(node, neighbour)) node.doors[side] = neighbour.key;
      }
    }
  }

  /** Door steps from the first room to every other. */
  measure(): void {
    const [start] = this.nodes;
    const seen = new Set([start]);
    for (const node of seen) {
      for (const side of SIDES) {
        const next = node.doors[side] && this.beside(node, side);
        if (!next || seen.has(next)) continue;
        next.dist = node.dist + 1;
        seen.add(next);
      }
    }
  }

  /** Ordinary rooms with one door, the farthest first. */
  deadEnds(): FloorNode[] {
    const ends = this.nodes.filter((node) => node.type === "normal" && Object.keys(node.doors).length === 1);
    return ends.sort((a, b) => b.dist - a.dist);
  }

  /** One hidden room where it touches the most others, never beside the boss. */
  addSecretRoom(rng: RNG): void {
    let best: [x: number, y: number] | null = null;
    let bestScore = 0;
    for (let x = 0; x < this.width; x++) {
      for (let y = 0; y < this.height; y++) {
        const score = this.secretScore(x, y);
        if (score <= 0 || score < bestScore) continue;
        if (score === bestScore && !rng.chance(0.3)) continue;
        best = [x, y];
        bestScore = score;
      }
    }
    if (!best) return;
    const secret = this.add(best[0], best[1], "secret");
    for (const side of SIDES) {
      const neighbour = this.beside(secret, side);
      if (!neighbour) continue;
      secret.doors[side] = neighbour.key;
      neighbour.doors[OPP[side]] = secret.key;
    }
  }

  private secretScore(x: number, y: number): number {
    if (this.at(x, y)) return 0;
    let score = 0;
    for (const side of SIDES) {
      const neighbour = this.at(x + DELTA[side].x, y + DELTA[side].y);
      if (neighbour?.type === "boss") return 0;
      if (neighbour) score += RICH.has(neighbour.type) ? RICH_NEIGHBOUR : 1;
    }
    return score;
  }
}
