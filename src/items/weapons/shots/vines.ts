/** The vine that joins a player's shots as they fly. */
import type { Player } from "../../../combat/player/player";
import type { Shot } from "../../../combat/shot/shot";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import type { Room } from "../../../world/room/room";

declare module "../../../combat/shot/shot" {
  interface Shot {
    /** On a guest's page of a shared run: whose it is, by seat. */
    slot?: number;
  }
}

type Vine = [from: Shot, to: Shot, player: Player];

const LONGEST = 160;

function ownerOf(shot: Shot, game: Game): Player | null {
  if (shot.owner !== "player" || shot.dead || shot.ghost || shot.ludo) return null;
  // Without an owner or a seat the index is -1, which finds nobody, and the answer is null.
  const player = shot.ownerP ?? game.players[shot.slot ?? -1];
  return player?.flags.enredadera ? player : null;
}

/**
 * Joins each shot to the one before it of the same player, in the order of room.shots.
 */
export function vinePairs(room: Room, game: Game): Vine[] {
  const pairs: Vine[] = [];
  if (!game.players.some(({ flags }) => flags.enredadera)) return pairs;
  const last = new Map<Player, Shot>();
  for (const shot of room.shots) {
    const player = ownerOf(shot, game);
    if (!player) continue;
    const before = last.get(player);
    if (before && G.M.dist(before.x, before.y, shot.x, shot.y) < LONGEST) pairs.push([before, shot, player]);
    // Set even when the gap was 160 or more, so one wide gap leaves out one vine and the chain
    // goes on from the newer shot.
    last.set(player, shot);
  }
  return pairs;
}
