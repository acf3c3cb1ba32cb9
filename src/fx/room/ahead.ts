/**
 * The room behind the nearest door is painted while nothing happens here, a part in each frame: so nobody notices when
 * it is entered.
 */
import { page } from "../../core/page";
import { hasTime } from "../../core/unfolding";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { FloorNode, Side } from "../../world/floors/plan";
import { SIDES } from "../../world/layout";
import type { Room } from "../../world/room/room";
import { isStarved } from "./background";
import { finishPicture, type Ground, groundOf, isDone, paintPart, pictureKey } from "./painting";
import { fullPalette } from "./palette";

/** Stands in for a room that is not built before somebody enters; it is only ever painted. */
const models = new WeakMap<FloorNode, Room>();

function modelOf(node: FloorNode, game: Game): Room {
  const built = game.rooms[node.key];
  if (built) return built;
  let model = models.get(node);
  if (!model) models.set(node, (model = new G.Room(node, game)));
  return model;
}

function behindNearestDoor(room: Room, game: Game): FloorNode | null {
  const { player, floor } = game;
  if (!player || !floor) return null;
  let nearest: FloorNode | null = null;
  let least = Number.POSITIVE_INFINITY;
  for (const side of G.SIDES) {
    const door = room.doors[side];
    if (!door || door.state === "hidden") continue;
    const { x, y } = room.doorPos(side);
    const away = G.M.dist(player.x, player.y, x, y);
    if (away >= least) continue;
    least = away;
    nearest = floor.nodes[door.to];
  }
  return nearest;
}

/** A place where nobody sees what is drawn. */
let nowhere: CanvasRenderingContext2D | null = null;

/** What is noted down for a canvas that nobody looks at holds on to every picture in it. */
function forget(): void {
  if (nowhere) nowhere.canvas.width = 1;
}

type Trial = (ground: Ground, room: Room, game: Game, ctx: CanvasRenderingContext2D) => void;

/** A copy of the door, so that its own clock begins when it is seen. */
const tryDoor =
  (side: Side): Trial =>
  (_ground, room, game, ctx) => {
    const door = room.doors[side];
    if (door) room.drawDoor(ctx, side, { ...door }, room.look.pal, game);
  };

/** Rocks, plants, doors and things are painted the first time they are drawn, which takes longer than a frame has. */
const TRIALS: readonly Trial[] = [
  (_ground, room, _game, ctx) => room.drawRocks(ctx, fullPalette(room.look.pal), room.look.deco.rock),
  (ground, room, game) => {
    const key = pictureKey(room, game);
    const picture = finishPicture(ground, room, key);
    if (picture) ground.ahead = { key, picture };
  },
  (_ground, room, game, ctx) => room.drawFloorLife(ctx, game),
  ...SIDES.map(tryDoor),
  (_ground, room, game, ctx) => {
    for (const thing of [...room.liveProps(), ...room.pickups, ...room.pedestals, ...room.others])
      thing.draw(ctx, game);
  },
];

const isCalm = (room: Room, { state, transition }: Game): boolean =>
  state === "play" && !transition && !room.hasEnemies;

/** Paints the next piece of a room that nobody has seen yet; false when all is there. */
function paintPiece(ground: Ground, room: Room, game: Game): boolean {
  nowhere ??= page.surface(1, 1).getContext("2d");
  if (!isDone(ground)) {
    paintPart(ground, room);
    nowhere?.drawImage(ground.surface, 0, 0, 1, 1); // parts are only noted down until somebody looks at the sheet
    forget();
    return true;
  }
  if (!nowhere || ground.tried === TRIALS.length) return false;
  TRIALS[ground.tried++](ground, room, game, nowhere);
  forget();
  return true;
}

/** Changes into a room from another, which stands until then: nobody should see black between the two. */
const FROM_ROOM: ReadonlySet<string | undefined> = new Set(["slide", "in"]);

/** The ground of a room that was entered before it was painted; null where nobody waits for it. */
function awaitedGround(room: Room, game: Game): Ground | null {
  if (room._bg || isStarved(room) || FROM_ROOM.has(game.transition?.dir)) return null;
  if (!room.rockVar.length) room.initDecor();
  return groundOf(room, game);
}

/** Whether the floor's name stands on black, until the room behind it is painted. */
export const isAwaited = (room: Room, game: Game): boolean => awaitedGround(room, game) !== null;

/** Milliseconds of a frame for a room that is waited for: nothing else moves meanwhile. */
const AWAITED = 24;
/** Milliseconds in which most devices show the floor's name for the first time. On others that is enough for one frame. */
const NAMED = 4;
const named = new WeakSet<Room>();

/**
 * Goes on with a room that is waited for, for as long as this frame has time. It is shown from the next one on, with all
 * that lies beside the stage; whoever draws outside the frame loop may show it at once, and is told so.
 */
export function paintEntered(room: Room, game: Game): boolean {
  const ground = awaitedGround(room, game);
  const isNew = !named.has(room);
  named.add(room);
  if (!ground || (isNew && !hasTime(NAMED))) return false;
  while (hasTime(AWAITED)) {
    if (paintPiece(ground, room, game)) continue;
    if (nowhere) room.drawBackground(nowhere, game); // others hang their own pictures on it
    forget();
    return hasTime(0);
  }
  return false;
}

/** Once a drawn frame. */
export function paintAhead(room: Room, game: Game): void {
  if (game.room !== room || !isCalm(room, game)) return;
  const node = behindNearestDoor(room, game);
  if (!node || (G.Liga && G.Liga.rowsFor(node.type, game) !== G.C.ROWS)) return;
  const next = modelOf(node, game);
  if (next._bg && next._bgKey === pictureKey(next, game)) return;
  const ground = groundOf(next, game);
  if (ground) paintPiece(ground, next, game);
}
