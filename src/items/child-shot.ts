/** The shots that effects fire for a player: they set off nothing of their own. */
import type { Player } from "../combat/player/player";
import type { Shot, ShotOptions } from "../combat/shot/shot";
import { G } from "../namespace";
import type { Room } from "../world/room/room";

interface ChildShot extends ShotOptions {
  x: number;
  y: number;
  angle: number;
  speed: number;
}

/** In the player's colour and element, with its luck, unless it says otherwise. */
export function fireChild(player: Player, { x, y, angle, speed, ...options }: ChildShot, room: Room): Shot {
  const shot = new G.Shot(x, y, Math.cos(angle) * speed, Math.sin(angle) * speed, {
    owner: "player",
    ownerP: player,
    color: player.color,
    elem: player.elem,
    luck: player.luck,
    ...options,
  });
  shot.child = true;
  room.shots.push(shot);
  return shot;
}
