/** Shots of one player that a vine joins as they fly. */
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

type VinePair = [first: Shot, second: Shot, player: Player];

const LONGEST = 160;

export function vinePairs(room: Room, game: Game): VinePair[] {
  const pairs: VinePair[] = [];
  if (!game.players.some(({ flags }) => flags.enredadera)) return pairs;
  const last = new Map<Player, Shot>();
  for (const shot of room.shots) {
    if (shot.owner !== "player" || shot.dead || shot.ghost || shot.ludo) continue;
    const player = shot.ownerP ?? game.players[shot.slot ?? -1];
    if (!player?.flags.enredadera) continue;
    const before = last.get(player);
    if (before && G.M.dist(before.x, before.y, shot.x, shot.y) < LONGEST) pairs.push([before, shot, player]);
    last.set(player, shot);
  }
  return pairs;
}
