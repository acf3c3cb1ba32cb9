/**
 * Where the auto-player stands in a fight: at the distance that its weapon likes, with the foe in one of the eight
 * directions, with room behind itself, and on ground that does not burn.
 */
import type { Enemy } from "../combat/enemy";
import type { Player } from "../combat/player";
import type { ItemFlag } from "../data/item-names";
import { G } from "../namespace";
import type { Room } from "../world/room";
import type { Turn } from "./bot";
import { groundRisk } from "./bot-dangers";
import { follow, wayOver } from "./bot-detour";
import { nearest, stand } from "./bot-steps";
import type { Vector } from "./math";

/** What it shoots at: a foe, or whatever stands before one. */
export interface Target extends Vector {
  r: number;
  boss?: boolean;
  /** Its tile stops shots, and is meant to. */
  isProp?: boolean;
}

interface Place extends Vector {
  /** Whether a shot from there arrives. */
  clear: boolean;
}

/** The place chosen last, for which target, and how long it holds. */
export interface Post extends Place {
  target: Target | null;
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
/** Pixels across a prop, and from its foot to its middle. */
const PROP_SIZE = 40;
const PROP_MIDDLE = 15;
/** Half the width that a shot needs between rocks. */
const SHOT_ROOM = 6;
/** Pixels around a foe that a way should not touch. */
const BERTH = 90;
/** Of each pixel: off the right distance, beside the target, too near to a wall, to walk. */
const COST = { distance: 0.008, miss: 0.006, wall: 0.004, way: 0.0015, hidden: 2, past: 1.2, post: 0.008 };
/** Steps for which a choice holds. */
const HOLDS = 12;

export function aimAt(dx: number, dy: number): Vector {
  const across = Math.abs(dx) > STRAIGHT * Math.abs(dy);
  const upright = Math.abs(dy) > STRAIGHT * Math.abs(dx);
  const length = across || upright ? 1 : Math.SQRT2;
  return { x: upright ? 0 : Math.sign(dx) / length, y: across ? 0 : Math.sign(dy) / length };
}

/** Pixels by which a shot from there would go past the foe's middle. */
function missFrom(x: number, y: number, foe: Target): number {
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
function leadsPast(player: Player, x: number, y: number, foe: Target): boolean {
  const dx = x - player.x;
  const dy = y - player.y;
  const length2 = dx * dx + dy * dy || 1;
  const t = G.M.clamp(((foe.x - player.x) * dx + (foe.y - player.y) * dy) / length2, 0, 1);
  return t > 0.1 && G.M.dist(player.x + t * dx, player.y + t * dy, foe.x, foe.y) < foe.r + BERTH;
}

function arrives(room: Room, x: number, y: number, { isProp, ...to }: Target): boolean {
  const share = isProp ? Math.max(0, 1 - PROP_SIZE / (G.M.dist(x, y, to.x, to.y) || 1)) : 1;
  return room.clearLine(x, y, x + share * (to.x - x), y + share * (to.y - y), SHOT_ROOM);
}

/** The best tile within reach. */
function choosePlace({ player, room, threats }: Turn, foe: Target): Place {
  const { OX, OY, TILE, ROWS, COLS } = G.C;
  const usual = ARMS_LENGTH.find(([flag]) => player.flags[flag])?.[1] ?? DISTANCE[foe.boss ? "boss" : "enemy"];
  const wanted = Math.min(usual, 0.8 * player.range);
  const steps = room.flowField(Math.floor((player.x - OX) / TILE), Math.floor((player.y - OY) / TILE));
  let best: Place = { x: player.x, y: player.y, clear: false };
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
    const clear = arrives(room, x, y, foe);
    if (!clear) cost += COST.hidden;
    if (cost >= least) continue;
    least = cost;
    best = { x, y, clear };
  }
  return best;
}

/** A foe that no shot reaches is behind something that shots can break. */
function choosePost(turn: Turn, foe: Enemy): Post {
  const place = choosePlace(turn, foe);
  const prop = place.clear ? null : nearest(foe, turn.room.props, ({ alive }) => alive);
  if (!prop) return { ...place, target: foe, steps: HOLDS };
  const target = { x: prop.x, y: prop.y - PROP_MIDDLE, r: PROP_SIZE / 2, isProp: true };
  return { ...choosePlace(turn, target), target, steps: HOLDS };
}

/** Walks to the best place, and once there looks for the best spot in it. Answers what to shoot at. */
export function keepPost(turn: Turn, foe: Enemy): Target {
  const { mind, player, room } = turn;
  if (mind.post.steps-- <= 0) mind.post = choosePost(turn, foe);
  const { x, y, target } = mind.post;
  const aim = target?.isProp ? target : foe;
  if (room.clearLine(player.x, player.y, x, y, player.r)) {
    stand(turn, (px, py) => COST.post * G.M.dist(px, py, x, y) + COST.miss * Math.min(60, missFrom(px, py, aim)));
  } else {
    follow(turn, wayOver(room, player, x, y));
  }
  return aim;
}
