/** Who holds a stone, whom it reaches, and wounds that count for the holder. */
import type { Enemy } from "../../combat/enemy/enemy";
import type { Player } from "../../combat/player/player";
import type { Vector } from "../../core/math";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { canBeStruck } from "../flags";

/** Sets off nothing of its own, and a kill is the holder's. */
export function wound(enemy: Enemy, damage: number, holder: Player, room: Room, game: Game): void {
  if (!canBeStruck(enemy)) return;
  enemy.lastHit = holder;
  enemy.takeDamage(damage, null, room, game, true);
}

/** Whose edge is within reach. The list is a new one, since the fallen may leave others behind. */
export const targetsNear = (room: Room, { x, y }: Vector, reach: number): Enemy[] =>
  room.enemies.filter((enemy) => canBeStruck(enemy) && G.M.dist(x, y, enemy.x, enemy.y) < reach + enemy.r);

/** What wears down an enemy whatever its size: a share of its life, of bosses a smaller one. */
export const shareOfLife = ({ boss, maxHp }: Enemy, share: number): number =>
  Math.max(0.2, maxHp * (boss ? 0.003 : share));

export function holderOf(game: Game, flag: keyof Player["flags"]): Player | undefined {
  return game.players.find((player) => !player.dead && player.flags[flag]);
}

export function nearestPlayer(game: Game, { x, y }: Vector, flag?: keyof Player["flags"]): Player | null {
  let nearest: Player | null = null;
  let least = Number.POSITIVE_INFINITY;
  for (const player of game.players) {
    if (player.dead || (flag && !player.flags[flag])) continue;
    const distance = G.M.dist(x, y, player.x, player.y);
    if (distance >= least) continue;
    nearest = player;
    least = distance;
  }
  return nearest;
}
