/**
 * The second wave that some rooms of the deeper floors send when the first is beaten. It is queued behind marks on the
 * ground, and the doors stay shut until it is beaten too.
 */
import type { Vector } from "../../core/math";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import { addEnemy, drawEnemyKey, floorOf } from "./foes";
import type { Room } from "./room";

/** An enemy on its way: it comes in at the step `at`. */
export interface QueuedEnemy {
  key: string;
  x: number;
  y: number;
  at: number;
}

export interface RoomAmbush {
  startAmbush(game: Game): void;
  /** Lets in whoever is due. */
  ambushTick(game: Game): void;
}

declare module "./room" {
  interface Room extends RoomAmbush {}
}

/** Steps until the first enemies come, and between the three groups. */
const FIRST_AT = 40;
const GROUP_PAUSE = 12;
/** Nobody appears nearer to a player. */
const ELBOW_ROOM = 80;

/** Moves a point that a player has walked up to in the meantime. */
function awayFromPlayers(room: Room, game: Game, point: Vector): Vector {
  const distance = ({ x, y }: Vector): number => G.M.dist(x, y, point.x, point.y);
  const close = game.players.filter((player) => !player.dead && !player.gone && distance(player) < ELBOW_ROOM);
  const [near] = close.sort((a, b) => distance(a) - distance(b));
  return near ? room.freeSpot(game.rng, { near, minDist: 120, maxDist: 260, sep: 60 }) : point;
}

export function setupAmbush(): void {
  extend<Room, RoomAmbush>(G.Room.prototype, {
    startAmbush(game) {
      const { rng, frame } = game;
      const def = floorOf(game);
      this.ambush = 2;
      if (!Object.keys(def.enemies).length) {
        this.ambush = 3;
        return;
      }
      this.ambushQ = Array.from({ length: this.ambushN ?? 2 }, (_, i) => {
        const key = drawEnemyKey(game);
        const spot = this.spawnSpot(rng, { minDist: 170 });
        const at = frame + FIRST_AT + (i % 3) * GROUP_PAUSE + rng.int(0, 5);
        return { key, x: Math.round(spot.x), y: Math.round(spot.y), at };
      });
      for (const { x, y, at } of this.ambushQ) {
        G.FX.push(this, new G.SpawnMark(x, y, at - frame, def.pal.accent || "#ff6060"), true);
      }
      game.bannerShow("¡EMBOSCADA!", "Una segunda oleada: las puertas siguen cerradas");
      G.Audio.alarm();
      game.shake = Math.max(game.shake, 6);
    },

    ambushTick(game) {
      const queue = this.ambushQ;
      if (!queue) return;
      const accent = floorOf(game).pal.accent || "#ff6060";
      for (const queued of queue.filter(({ at }) => at <= game.frame)) {
        const point = awayFromPlayers(this, game, queued);
        addEnemy(this, queued.key, point, this.ambushHp ?? 1, this.ambushUp ?? 0);
        G.FX.poof(this, point.x, point.y, "#ffffff", 10);
        G.FX.burst(this, point.x, point.y, 6, ["#ffffff", accent], { speed: 3, size: 2.5, life: 20, force: true });
      }
      const waiting = queue.filter(({ at }) => at > game.frame);
      this.ambushQ = waiting.length ? waiting : null;
      if (!waiting.length) this.ambush = 3;
    },
  });
}
