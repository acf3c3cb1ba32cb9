/** Where weapons point: muzzles, fans of several shots, and how much a held aim is worth. */
import type { Player } from "../../combat/player/player";
import type { Vector } from "../../core/math";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { canBeStruck } from "../flags";
import { weaponOf } from "./kinds";

const TURN = 2 * Math.PI;
const DOWN: Readonly<Vector> = { x: 0, y: 1 };
/** Two directions whose cosine comes this near to 1 are the same. */
const SAME = 1e-6;
/** Each shot interval of unbroken aim adds to a metronome. */
const HOLD = { share: 0.05, most: 12, leastRate: 8 };

/** The angle between -π and π. */
export function wrapAngle(angle: number): number {
  const turned = angle % TURN;
  if (turned > Math.PI) return turned - TURN;
  return turned < -Math.PI ? turned + TURN : turned;
}

export const angleOf = ({ x, y }: Vector): number => Math.atan2(y, x);

/** The angle at which something flies. */
export const headingOf = ({ vx, vy }: { vx: number; vy: number }): number => Math.atan2(vy, vx);

export const vectorOf = (angle: number): Vector => ({ x: Math.cos(angle), y: Math.sin(angle) });

/** The direction to a point, along x for the point itself. */
export const angleTo = (from: Vector, to: Vector): number => Math.atan2(to.y - from.y, to.x - from.x);

/** Where the weapon points, aimed or not. */
export const directionOf = (player: Player): Readonly<Vector> => player.w?.dir ?? player.lastShotDir ?? DOWN;

/** Where the player's shots leave. */
export const muzzlePoint = (player: Player, dir: Vector): Vector => ({
  x: player.x + 6 * dir.x,
  y: player.y - 6 + 4 * dir.y,
});

/** Items may take a modifier below zero, and give fractions of one. */
export const modifier = (count: number | undefined): number => Math.trunc(count || 0);

export const volleyCount = (player: Player, most = 5): number =>
  G.M.clamp(1 + modifier(player.mods.multishot), 1, most);

/** Straight ahead first, then by turns to each side. */
export const fanOffsets = (count: number, gap: number): number[] =>
  Array.from({ length: count }, (_, i) => (i % 2 ? 1 : -1) * Math.ceil(i / 2) * gap || 0);

/** What luck and odd items add to a volley: whole directions, not offsets. */
export function extraAngles(player: Player, angle: number, game: Game): number[] {
  const { rng } = game;
  const { flags, luck } = player;
  const angles: number[] = [];
  if (flags.rear) angles.push(angle + Math.PI);
  if (flags.cuernos && rng.chance(Math.min(0.5, 0.15 + luck / 100))) {
    for (let quarter = 1; quarter <= 3; quarter++) {
      const side = angle + (quarter * Math.PI) / 2;
      if (!angles.some((known) => Math.cos(known - side) > 1 - SAME)) angles.push(side);
    }
  }
  if (flags.ojo_loco && rng.chance(0.25 + luck / 100)) {
    for (let left = rng.int(1, 2); left > 0; left--) angles.push(rng.float(0, TURN));
  }
  return angles;
}

/** All directions of one attack: a fan around the aim, and what luck adds to a main weapon's. */
export function volleyAngles(
  player: Player,
  aim: number,
  most: number,
  gap: number,
  game: Game,
  sec = false,
): number[] {
  const fan = fanOffsets(volleyCount(player, most), gap).map((off) => aim + off);
  return sec ? fan : [...fan, ...extraAngles(player, aim, game)];
}

/** With homing shots, towards the enemy that lies nearest to the aim. */
export function homingAim(player: Player, room: Room, x: number, y: number, angle: number, limit = 0.45): number {
  if (!player.mods.homing) return angle;
  let best = angle;
  let least = limit;
  for (const enemy of room.enemies) {
    if (!canBeStruck(enemy)) continue;
    const towards = Math.atan2(enemy.y - y, enemy.x - x);
    const off = Math.abs(wrapAngle(towards - angle));
    if (off >= least) continue;
    least = off;
    best = towards;
  }
  return best;
}

/** What the metronome makes of an aim that is held. */
export function holdFactor(player: Player): number {
  const intervals = Math.floor((weaponOf(player).mt ?? 0) / Math.max(HOLD.leastRate, player.rate));
  return 1 + HOLD.share * Math.min(HOLD.most, intervals);
}
