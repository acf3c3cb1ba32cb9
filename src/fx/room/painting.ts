/**
 * How a room's fixed picture comes about, on small sheets with two stage units to a pixel. The ground is the long work: it
 * is painted at once, or a part in each frame before anybody gets there, and kept. Rocks and what lies over them take a
 * moment, so a broken rock costs no more than that.
 */
import { page } from "../../core/page";
import { discard, type Picture, painted } from "../../core/painting";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { DecoSpec, Palette } from "../../world/floors/floor";
import type { FloorNode } from "../../world/floors/plan";
import type { Room } from "../../world/room/room";
import { decorShows } from "../decor/decor";
import { fullPalette } from "./palette";
import { GRAIN } from "./pixels";

type Ctx = CanvasRenderingContext2D;
/** Long ones are painted a step at a time. */
type Part = (room: Room, ctx: Ctx, palette: Palette, deco: DecoSpec) => void | Generator<void>;

export interface Ground {
  node: FloorNode;
  key: string;
  surface: Picture;
  ctx: Ctx;
  /** Parts painted so far. */
  parts: number;
  /** What is left of the part that is being painted. */
  rest?: Generator<void>;
  /** How much of the room has been drawn on trial. */
  tried: number;
  /** The room's whole picture under its key, when it was painted before anybody got there. */
  ahead?: { key: string; picture: Picture };
}

const GROUND: readonly Part[] = [
  (room, ctx, palette, deco) => room.drawWalls(ctx, palette, deco),
  (room, ctx, palette, deco) => room.drawFloor(ctx, palette, deco.floor),
  (room, ctx, palette) => room.paintLandmark(ctx, palette),
  (room, ctx) => room.drawTint(ctx),
  (room, ctx, palette) => room.drawTypeDecor(ctx, palette),
  (room, ctx, palette) => room.drawDecor(ctx, palette),
  (room, ctx) => room.drawFloorShadows(ctx),
];

const ABOVE: readonly Part[] = [
  (room, ctx, palette, deco) => room.drawRocks(ctx, palette, deco.rock),
  (room, ctx, palette) => room.drawFixtures(ctx, palette),
  (room, ctx) => room.drawLightShafts(ctx),
  (room, ctx) => room.drawVignette(ctx),
];

const groundKey = ({ type }: Room, game: Game): string => `${game.floorIndex}|${type}|${G.RS}|${G.Obst.ver}`;

/** Changes whenever something in a room's picture does. */
export function pictureKey(room: Room, game: Game): string {
  let rocks = 0;
  for (const row of room.tiles) for (const tile of row) if (tile === 1) rocks++;
  return `${rocks}|${groundKey(room, game)}`;
}

const sheetSize = (): [width: number, height: number] => [G.C.W / GRAIN, G.C.WH / GRAIN];

function inStageUnits(ctx: Ctx): Ctx {
  ctx.setTransform(1 / GRAIN, 0, 0, 1 / GRAIN, 0, 0);
  ctx.imageSmoothingEnabled = false;
  return ctx;
}

/** The room that the player is in, and those behind its doors or most of them. */
const MOST = { phone: 4, desk: 6 };
const grounds: Ground[] = [];

/** The room's ground as far as it is painted. Null where no surface can be made. */
export function groundOf(room: Room, game: Game): Ground | null {
  const { node } = room;
  const shown = room.decor?.filter((item) => decorShows(room, item)).length; // a broken rock may have hidden one
  const key = `${shown}|${groundKey(room, game)}`;
  const known = grounds.find((ground) => ground.node === node && ground.key === key);
  if (known) return known;
  const most = G.Mobile.is ? MOST.phone : MOST.desk;
  for (const { surface, ahead } of grounds.splice(0, grounds.length + 1 - most)) {
    discard(surface);
    if (ahead) discard(ahead.picture);
  }
  const surface = page.surface(...sheetSize());
  const ctx = surface.getContext("2d");
  if (!ctx) return null;
  const ground = { node, key, surface, ctx: inStageUnits(ctx), parts: 0, tried: 0 };
  grounds.push(ground);
  return ground;
}

export const isDone = ({ parts }: Ground): boolean => parts === GROUND.length;

export function paintPart(ground: Ground, room: Room): void {
  const { pal, deco } = room.look;
  ground.rest ??= GROUND[ground.parts](room, ground.ctx, fullPalette(pal), deco) || undefined;
  if (ground.rest && !ground.rest.next().done) return;
  ground.rest = undefined;
  ground.parts++;
  if (isDone(ground)) keepPixels(ground);
}

/** What has been painted part by part holds on to all that was used for it. */
function keepPixels(ground: Ground): void {
  const { surface } = ground;
  ground.surface = painted(surface.width, surface.height, (ctx) => ctx.drawImage(surface, 0, 0));
  discard(surface);
}

/** The room's whole picture; null when the device has no memory left for it. */
export function finishPicture(ground: Ground, room: Room, key: string): Picture | null {
  const { ahead } = ground;
  ground.ahead = undefined;
  if (ahead?.key === key) {
    ground.tried = 0; // the picture is the room's now: once that gives it up, another is due
    return ahead.picture;
  }
  while (!isDone(ground)) paintPart(ground, room);
  const { pal, deco } = room.look;
  let isThere = false;
  const picture = painted(...sheetSize(), (sheet) => {
    const ctx = inStageUnits(sheet);
    ctx.drawImage(ground.surface, 0, 0, G.C.W, G.C.WH);
    for (const paint of ABOVE) paint(room, ctx, fullPalette(pal), deco);
    isThere = true;
  });
  return isThere ? picture : null;
}
