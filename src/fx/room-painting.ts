/**
 * How a room's fixed picture comes about: part by part, on a small sheet with two stage units to a pixel. So it can be
 * painted at once, or a part in each frame before anybody gets there.
 */
import { page } from "../core/page";
import type { Game } from "../game/game";
import { G } from "../namespace";
import type { DecoSpec, Palette } from "../world/floor-def";
import type { FloorNode } from "../world/floor-plan";
import type { Room } from "../world/room";
import { fullPalette } from "./room-palette";
import { GRAIN } from "./room-pixels";

type Ctx = CanvasRenderingContext2D;

export interface Painting {
  node: FloorNode;
  key: string;
  sheet: HTMLCanvasElement;
  ctx: Ctx;
  /** Parts painted so far. */
  parts: number;
}

/** Changes whenever something in a room's picture does. */
export function pictureKey({ tiles, type }: Room, game: Game): string {
  let rocks = 0;
  for (const row of tiles) for (const tile of row) if (tile === 1) rocks++;
  return `${rocks}|${game.floorIndex}|${type}|${G.RS}|${G.Obst?.ver ?? 0}`;
}

const PARTS: readonly ((room: Room, ctx: Ctx, palette: Palette, deco: DecoSpec) => void)[] = [
  (room, ctx, palette, deco) => room.drawWalls(ctx, palette, deco),
  (room, ctx, palette, deco) => room.drawFloor(ctx, palette, deco.floor),
  (room, ctx) => room.drawTint(ctx),
  (room, ctx, palette) => room.drawTypeDecor(ctx, palette),
  (room, ctx, palette) => room.drawDecor(ctx, palette),
  (room, ctx) => room.drawFloorShadows(ctx),
  (room, ctx, palette, deco) => room.drawRocks(ctx, palette, deco.rock),
  (room, ctx, palette) => room.drawFixtures(ctx, palette),
  (room, ctx) => room.drawLightShafts(ctx),
  (room, ctx) => room.drawVignette(ctx),
];

export const isDone = ({ parts }: Painting): boolean => parts === PARTS.length;

/** Sheets that nobody paints on. */
const blank: HTMLCanvasElement[] = [];

/** Null where no surface can be made. */
export function beginPainting({ node }: Room, key: string): Painting | null {
  const { W, WH } = G.C;
  const [width, height] = [W / GRAIN, WH / GRAIN];
  const sheet = blank.pop() ?? page.surface(width, height);
  if (sheet.width !== width) sheet.width = width;
  if (sheet.height !== height) sheet.height = height;
  const ctx = sheet.getContext("2d");
  if (!ctx) return null;
  ctx.setTransform(1 / GRAIN, 0, 0, 1 / GRAIN, 0, 0);
  ctx.imageSmoothingEnabled = false;
  return { node, key, sheet, ctx, parts: 0 };
}

/** Its sheet serves the next one. */
export const endPainting = ({ sheet }: Painting): number => blank.push(sheet);

export function paintPart(painting: Painting, room: Room): void {
  const { pal, deco } = room.look;
  PARTS[painting.parts++](room, painting.ctx, fullPalette(pal), deco);
}
