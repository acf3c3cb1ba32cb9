/**
 * Where the auto-player stands in a fight: at the distance that its weapon likes, with the foe in one of the eight
 * directions, with room behind itself, and on ground that does not burn.
 */
import type { Enemy } from "../combat/enemy";
import type { Player } from "../combat/player";
import type { ItemFlag } from "../data/item-names";
import { G } from "../namespace";
import type { Turn } from "./bot";
import { groundRisk } from "./bot-dangers";
import { follow, wayOver } from "./bot-detour";
import { stand } from "./bot-steps";
import type { Vector } from "./math";

/** The place chosen last, and how long it holds. */
export interface Post extends Vector {
  steps: number;
}

/** An offset this many times the other counts as straight. */
const STRAIGHT = 2.5;
/** Weapons that only reach so far, the nearest first. */
const ARMS_LENGTH: [flag: ItemFlag, distance: number][] = [
  ["w_knife", 38],
  ["w_sword", 46],
  ["w_epic", 64],
];
const DISTANCE = { boss: 200, enemy: 150 };
/** It may be this much nearer, or farther away. */
const SLACK = { near: 40, far: 30 };
/** Pixels that it wants between itself and each wall. */
const ELBOW_ROOM = 120;
/** Half the width that a shot needs between rocks. */
const SHOT_ROOM = 6;
/** Pixels around a foe that a way should not touch. */
const BERTH = 90;
/** Of each pixel: off the right distance, beside the target, too near to a wall, to walk. */
const COST = { distance: 0.008, miss: 0.006, wall: 0.004, way: 0.0015, hidden: 0.6, past: 1.2, post: 0.008 };
/** Steps for which a choice holds. */
const HOLDS = 12;

export function aimAt(dx: number, dy: number): Vector {
  const across = Math.abs(dx) > STRAIGHT * Math.abs(dy);
  const upright = Math.abs(dy) > STRAIGHT * Math.abs(dx);
  const length = across || upright ? 1 : Math.SQRT2;
  return { x: upright ? 0 : Math.sign(dx) / length, y: across ? 0 : Math.sign(dy) / length };
}

/** Pixels by which a shot from there would go past the foe's middle. */
function missFrom(x: number, y: number, foe: Enemy): number {
  const dx = foe.x - x;
  const dy = foe.y - y;
  const aim = aimAt(dx, dy);
  return Math.max(0, Math.abs(dx * aim.y - dy * aim.x) - foe.r / 2);
}

function wallCost(x: number, y: number): number {
  const { OX, OY, RW, RH } = G.C;
  const side = Math.max(0, ELBOW_ROOM - Math.min(x - OX, OX + RW - x));
  return COST.wall * (side + Math.max(0, ELBOW_ROOM - Math.min(y - OY, OY + RH - y)));
}

/** Whether the straight way there brushes past the foe. */
function leadsPast(player: Player, x: number, y: number, foe: Enemy): boolean {
  const dx = x - player.x;
  const dy = y - player.y;
  const length2 = dx * dx + dy * dy || 1;
  const t = G.M.clamp(((foe.x - player.x) * dx + (foe.y - player.y) * dy) / length2, 0, 1);
  return t > 0.1 && G.M.dist(player.x + t * dx, player.y + t * dy, foe.x, foe.y) < foe.r + BERTH;
}

/** The best tile within reach. */
function choosePost({ player, room, threats }: Turn, foe: Enemy): Vector {
  const { OX, OY, TILE, ROWS, COLS } = G.C;
  const wanted = ARMS_LENGTH.find(([flag]) => player.flags[flag])?.[1] ?? DISTANCE[foe.boss ? "boss" : "enemy"];
  const steps = room.flowField(Math.floor((player.x - OX) / TILE), Math.floor((player.y - OY) / TILE));
  let best: Vector = player;
  let least = Number.POSITIVE_INFINITY;
  for (let tile = 0; tile < ROWS * COLS; tile++) {
    if (steps[tile] > ROWS * COLS) continue;
    const x = OX + ((tile % COLS) + 0.5) * TILE;
    const y = OY + (Math.floor(tile / COLS) + 0.5) * TILE;
    const off = G.M.dist(x, y, foe.x, foe.y) - wanted;
    let cost =
      COST.distance * Math.max(0, off - SLACK.far, -off - SLACK.near) +
      COST.way * TILE * steps[tile] +
      COST.miss * Math.min(60, missFrom(x, y, foe)) +
      wallCost(x, y) +
      groundRisk(threats, x, y);
    if (cost >= least) continue;
    if (leadsPast(player, x, y, foe)) cost += COST.past;
    if (!room.clearLine(x, y, foe.x, foe.y, SHOT_ROOM)) cost += COST.hidden;
    if (cost >= least) continue;
    least = cost;
    best = { x, y };
  }
  return best;
}

/** Walks to the best place, and once there looks for the best spot in it. */
export function keepPost(turn: Turn, foe: Enemy): void {
  const { mind, player, room } = turn;
  if (mind.post.steps-- <= 0) mind.post = { ...choosePost(turn, foe), steps: HOLDS };
  const { x, y } = mind.post;
  if (!room.clearLine(player.x, player.y, x, y, player.r)) {
    follow(turn, wayOver(room, player, x, y));
    return;
  }
  stand(turn, (px, py) => COST.post * G.M.dist(px, py, x, y) + COST.miss * Math.min(60, missFrom(px, py, foe)));
}
