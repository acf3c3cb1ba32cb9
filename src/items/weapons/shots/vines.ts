/** The vine that joins a player's shots as they fly, and the latest one to the player. */
import type { Player } from "../../../combat/player/player";
import type { Shot } from "../../../combat/shot/shot";
import type { Vector } from "../../../core/math";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import type { Room } from "../../../world/room/room";

declare module "../../../combat/shot/shot" {
  interface Shot {
    /** On a guest's page of a shared run: whose it is, by seat. */
    slot?: number;
  }
}

type Vine<From = Readonly<Vector>> = [from: From, to: Shot, player: Player];

const LONGEST = 160;

const isNear = (a: Vector, b: Vector): boolean => G.M.dist(a.x, a.y, b.x, b.y) < LONGEST;

function ownerOf(shot: Shot, game: Game): Player | null {
  if (shot.owner !== "player" || shot.dead || shot.ghost || shot.ludo) return null;
  const player = shot.ownerP ?? game.players[shot.slot ?? -1];
  return player?.flags.enredadera ? player : null;
}

/** Between two shots of one player. */
export function vinePairs(room: Room, game: Game): Vine<Shot>[] {
  const pairs: Vine<Shot>[] = [];
  if (!game.players.some(({ flags }) => flags.enredadera)) return pairs;
  const last = new Map<Player, Shot>();
  for (const shot of room.shots) {
    const player = ownerOf(shot, game);
    if (!player) continue;
    const before = last.get(player);
    if (before && isNear(before, shot)) pairs.push([before, shot, player]);
    last.set(player, shot);
  }
  return pairs;
}

export function vines(room: Room, game: Game): Vine[] {
  const all: Vine[] = vinePairs(room, game);
  for (const player of game.players) {
    if (!player.flags.enredadera || player.dead) continue;
    const latest = room.shots.findLast((shot) => ownerOf(shot, game) === player);
    if (latest && isNear(player, latest)) all.push([player, latest, player]);
  }
  return all;
}
