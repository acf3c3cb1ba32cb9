/**
 * One kind of creature in an empty room, to be watched and fought: `?arena=` with a key of the enemy or boss table, and
 * `&floor=` for how deep. The floor knows only this creature, so everything else is the game's own doing.
 */
import type { Game } from "../game/game";
import { G, wrap } from "../namespace";
import type { FloorNode } from "../world/floors/plan";
import type { Room } from "../world/room/room";

const KEY = "arena";
/** Steps before the next ones come. */
const BREAK = 60;

/** A room without rocks, props and doors, that nobody has entered yet. */
export function emptyRoom(game: Game, isBoss: boolean): Room {
  const node: FloorNode = { gx: 0, gy: 0, key: KEY, type: isBoss ? "boss" : "normal", doors: {}, dist: 1 };
  game.floor!.nodes[KEY] = node;
  const room = new G.Room(node, game);
  for (const row of room.tiles) row.fill(0);
  room.props = [];
  game.rooms[KEY] = room;
  return room;
}

/** Starts a run and leads it into the arena. Answers nothing for a key that no table knows. */
export function openArena(game: Game, key: string, count = 1): Room | null {
  const isBoss = key in G.BOSSES;
  if (!isBoss && !(key in G.ENEMIES)) {
    console.warn(`arena: ${key}? ${Object.keys({ ...G.ENEMIES, ...G.BOSSES }).join(" ")}`);
    return null;
  }
  game.startRun(G.charById(G.query.char ?? "") ?? G.CHARACTERS[0], { seed: 1 });
  const own = isBoss ? { bosses: [key], fixedBoss: key } : { enemies: { [key]: 1 }, packMin: count, packMax: count };
  game.floorDef = { ...game.floorDef!, ...own, curse: null };
  game.transition = null;
  game.room = emptyRoom(game, isBoss);
  game.room.enter(null, { x: G.C.CX, y: G.C.CY + 120 });
  return game.room;
}

function refill(room: Room, steps: number): number {
  if (room.type === "boss" || room.hasEnemies) return 0;
  if (steps < BREAK) return steps + 1;
  room.cleared = false;
  room.populate();
  return 0;
}

export function setupArena(): void {
  const key = G.query.arena;
  if (!key) return;
  let opened = false;
  let quiet = 0;
  wrap(
    G.Game.prototype,
    "update",
    (former) =>
      function (this: Game) {
        former.call(this);
        if (!opened && this.state === "menu") {
          opened = true;
          openArena(this, key);
        } else if (this.state === "play" && this.room?.node.key === KEY) quiet = refill(this.room, quiet);
      },
  );
}
