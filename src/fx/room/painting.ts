/**
 * How a room's fixed picture comes about, on small sheets with two stage units to a pixel. The ground is the long work: it
 * is painted at once, or a part in each frame before anybody gets there, and kept. Rocks and what lies over them take a
 * moment, so a broken rock costs no more than that.
 */
import { page } from "../../core/page";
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

interface Sheet {
  surface: HTMLCanvasElement;
  ctx: Ctx;
}

export interface Ground extends Sheet {
  node: FloorNode;
  key: string;
  /** Parts painted so far. */
  parts: number;
  /** What is left of the part that is being painted. */
  rest?: Generator<void>;
  /** How much of the room has been drawn on trial. */
  tried: number;
  /** The room's whole picture under its key, when it was painted before anybody got there. */
  ahead?: { key: string; picture: HTMLCanvasElement };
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

function openSheet(used?: HTMLCanvasElement | null): Sheet | null {
  const { W, WH } = G.C;
  const [width, height] = [W / GRAIN, WH / GRAIN];
  const surface = used ?? page.surface(width, height);
  if (surface.width !== width) surface.width = width;
  if (surface.height !== height) surface.height = height;
  const ctx = surface.getContext("2d");
  if (!ctx) return null;
  ctx.setTransform(1 / GRAIN, 0, 0, 1 / GRAIN, 0, 0);
  ctx.imageSmoothingEnabled = false;
  return { surface, ctx };
}

/** The room that the player is in, and those behind its doors or most of them. The oldest gives its sheet to the next. */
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
  const sheet = openSheet(grounds.length >= most ? grounds.shift()?.surface : null);
  if (!sheet) return null;
  const ground = { ...sheet, node, key, parts: 0, tried: 0 };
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
}

/** The room's whole picture; `used` is a surface that it may take. */
export function finishPicture(
  ground: Ground,
  room: Room,
  key: string,
  used?: HTMLCanvasElement | null,
): HTMLCanvasElement | null {
  const { ahead } = ground;
  ground.ahead = undefined;
  if (ahead?.key === key) {
    ground.tried = 0; // the picture is the room's now: once that gives it up, another is due
    return ahead.picture;
  }
  while (!isDone(ground)) paintPart(ground, room);
  const sheet = openSheet(used);
  if (!sheet) return null;
  const { surface, ctx } = sheet;
  const { pal, deco } = room.look;
  ctx.drawImage(ground.surface, 0, 0, G.C.W, G.C.WH);
  for (const paint of ABOVE) paint(room, ctx, fullPalette(pal), deco);
  return surface;
}
