/** Keys in locks, and players who walk, push or knock their way through an open door. */
import type { Player } from "../../combat/player/player";
import type { Vector } from "../../core/math";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Side } from "../floors/plan";
import type { Room } from "./room";
import type { RoomDoor } from "./types";

export interface RoomDoors {
  checkDoors(game: Game): void;
  /** Whether a way out of the cleared room lies so near that no wind reaches there, nor the Void. */
  isCalm(spot: Vector): boolean;
  /** Leads whoever walks straight against the frame of an open door into it. */
  leadIn(side: Side, player: Player): void;
}

declare module "./room" {
  interface Room extends RoomDoors {}
}

const KEY_REACH = 40;
/** How far past the wall's edge a player stands in a doorway, and how far a closed mind lets them go. */
const DOORWAY = 6;
const DEEPEST = 24;
/** How far from a way out the air is calm: a gust would keep players from a door, or blow them down a trapdoor. */
const CALM = 100;
/** What counts as walking towards the door. */
const PUSH = 0.5;
/** How far from a door's middle its frame leads players in, and how fast. */
const FRAME = { half: 44, speed: 2.5, aside: 0.3 };

type DoorMode = "auto" | "push" | "key";

function modeOf(player: Player, game: Game): DoorMode {
  if (player.isBot) return "auto";
  return player === game.player ? G.Settings.doorMode : "push";
}

/** How far a player stands beyond the wall's edge on a side. */
function beyond(side: Side, { x, y }: Player): number {
  const { OX, OY, RW, RH } = G.C;
  if (side === "n") return OY - y;
  if (side === "s") return y - (OY + RH);
  return side === "w" ? OX - x : x - (OX + RW);
}

function unlock(room: Room, side: Side, door: RoomDoor, player: Player): void {
  const { x, y } = room.doorPos(side);
  if (player.keys < 1 || G.M.dist(player.x, player.y, x, y) >= KEY_REACH) return;
  player.keys--;
  door.state = "open";
  G.Audio.latch();
}

/** Whether a player who stands in the doorway goes through in this step. */
function passes(side: Side, player: Player, game: Game): boolean {
  const mode = modeOf(player, game);
  if (mode === "auto") return true;
  const { x: outX, y: outY } = G.DELTA[side];
  const back = Math.max(0, beyond(side, player) - DEEPEST);
  player.x -= outX * back;
  player.y -= outY * back;
  player._doorF = game.frame;
  player._doorKey = mode === "key";
  if (mode === "key") return player.input.hit("e") || player.input.hit(" ");
  const pushing = player._mv.x * outX + player._mv.y * outY > PUSH;
  player._doorT = pushing ? (player._doorT ?? 0) + 1 : 0;
  return player._doorT >= G.Room.DOOR_PUSH;
}

export function setupRoomDoors(): void {
  extend<Room, RoomDoors>(G.Room.prototype, {
    checkDoors(game) {
      if (game.transition) return;
      const doors = Object.entries(this.doors) as [Side, RoomDoor][];
      for (const player of game.players) {
        if (player.dead) continue;
        let inDoorway = false;
        for (const [side, door] of doors) {
          if (door.state === "locked") unlock(this, side, door, player);
          if (door.state !== "open" || !this.cleared) continue;
          if (!this.doorLane(side, player)) {
            this.leadIn(side, player);
            continue;
          }
          if (beyond(side, player) <= DOORWAY) continue;
          inDoorway = true;
          if (!passes(side, player, game)) continue;
          player._doorT = 0;
          game.changeRoom(side);
          return;
        }
        if (inDoorway) continue;
        player._doorT = 0;
        player._doorKey = false;
      }
    },

    isCalm({ x, y }) {
      if (!this.cleared) return false;
      const isNear = (way: Vector): boolean => G.M.dist(x, y, way.x, way.y) < CALM;
      const doors = Object.entries(this.doors) as [Side, RoomDoor][];
      return (
        doors.some(([side, { state }]) => state === "open" && isNear(this.doorPos(side))) ||
        this.others.some((way) => (way.kind.startsWith("trapdoor") || way.kind === "rift") && isNear(way))
      );
    },

    leadIn(side, player) {
      const { x: outX, y: outY } = G.DELTA[side];
      const { x, y } = this.doorPos(side);
      const { _mv: way, r } = player;
      const off = outX ? y - player.y : x - player.x;
      const straight = way.x * outX + way.y * outY > PUSH && Math.abs(outX ? way.y : way.x) < FRAME.aside;
      if (!straight || Math.abs(off) > FRAME.half || beyond(side, player) < -r - 2) return;
      const step = G.M.clamp(off, -FRAME.speed, FRAME.speed);
      if (outX) player.y += step;
      else player.x += step;
    },
  });
}
