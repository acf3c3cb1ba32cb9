/**
 * What gathers at the walls of the endless floors and of the mountain: a little at first, and more with every floor down,
 * so that one sees how deep one is. Ways to the doors stay clear.
 */
import { G } from "../../namespace";
import type { FloorDef, Palette } from "../../world/floors/floor";
import type { Room } from "../../world/room/room";
import { cellHash, mixRgb } from "../room/kit";
import { GRAIN } from "../room/pixels";
import { fillRect } from "../room/shapes";

type Ctx = CanvasRenderingContext2D;

/** Its body, its thin edge towards the room, and the crumbs in it. */
type Matter = (palette: Palette) => readonly [body: string, edge: string, crumb: string];

const SNOW: Matter = () => ["#e4f0fb", "#a4c2de", "#ffffff"];

const MATTERS: Record<string, Matter> = {
  falda: SNOW,
  pilar: ({ floorLight }) => [mixRgb(floorLight, "#ffe9b0", 0.55), mixRgb(floorLight, "#b08a4a", 0.4), "#fff6dc"],
  crater: ({ accent }) => ["#4a403e", "#2c2220", accent],
  selva: ({ decor2 }) => ["#123a1c", "#3f8a3a", decor2],
  observatorio: ({ floorDark, accent }) => [mixRgb(floorDark, accent, 0.26), mixRgb(floorDark, accent, 0.1), accent],
  cementerio: ({ decor1 }) => ["#4a3a30", "#2a2020", decor1],
  santuario: ({ floor, accent, decor1 }) => [mixRgb(floor, accent, 0.42), mixRgb(floor, accent, 0.2), decor1],
  vacio: ({ accent }) => ["#020006", mixRgb("#020006", accent, 0.6), accent],
};

/** How far it reaches from a wall at most, and how much further in corners. */
const REACH = 42;
const CORNER = 74;
const CORNER_WIDTH = 190;
/** Half the width of a clear way to a door. */
const WAY = 46;

/** From 0 where nothing lies to 1 where it lies deepest. */
function depthOf({ snow, zone = "", zoneFloor = 0 }: FloorDef): number {
  if (snow) return snow === 2 ? 1 : 0.6;
  return zone in MATTERS ? Math.min(1, zoneFloor / 10) : 0;
}

/** How much snow lies on what stands there, in whole pixels. */
export function snowOn(floor: FloorDef | null): number {
  return floor?.snow || floor?.zone === "falda" ? Math.round(6 * depthOf(floor)) : 0;
}

/** How far it reaches at a place along a wall, in pixels. */
function widthAt(at: number, length: number, depth: number, seed: number): number {
  const near = Math.min(at, length - at);
  const uneven = 0.55 + 0.3 * Math.sin(at / 37 + seed) + 0.15 * Math.sin(at / 11 + 3 * seed);
  const corner = Math.max(0, 1 - near / CORNER_WIDTH) ** 2;
  const way = Math.min(1, Math.max(0, (Math.abs(at - length / 2) - WAY) / WAY));
  return Math.round((depth * way * (REACH * uneven + CORNER * corner)) / GRAIN);
}

interface Wall {
  /** The widths along it, one for each pixel. */
  widths: number[];
  /** Fills some pixels, counted from the wall. */
  fill(ctx: Ctx, at: number, from: number, to: number): void;
}

function wallsOf({ salt }: Room, depth: number): Wall[] {
  const { OX, OY, RW, RH } = G.C;
  const widths = (length: number, side: number): number[] =>
    Array.from({ length: length / GRAIN }, (_, at) => widthAt(GRAIN * at, length, depth, salt + 5 * side));
  const rect = (ctx: Ctx, x: number, y: number, width: number, height: number): void =>
    ctx.fillRect(OX + GRAIN * x, OY + GRAIN * y, GRAIN * width, GRAIN * height);
  const [right, bottom] = [RW / GRAIN, RH / GRAIN];
  return [
    { widths: widths(RW, 0), fill: (ctx, at, from, to) => rect(ctx, at, from, 1, to - from) },
    { widths: widths(RW, 1), fill: (ctx, at, from, to) => rect(ctx, at, bottom - to, 1, to - from) },
    { widths: widths(RH, 2), fill: (ctx, at, from, to) => rect(ctx, from, at, to - from, 1) },
    { widths: widths(RH, 3), fill: (ctx, at, from, to) => rect(ctx, right - to, at, to - from, 1) },
  ];
}

/** The far wall's band of dressed stone begins so far above the floor. */
const BAND = 22;

/** It hangs from the far wall in points, longer the deeper one is. */
function drawFringe(ctx: Ctx, { salt }: Room, depth: number, body: string, edge: string): void {
  const { OX, OY, RW } = G.C;
  const top = OY - BAND;
  for (let at = 0; at < RW / GRAIN; at++) {
    const point = Math.floor(at / 7);
    const sharp = 1 - Math.abs((at % 7) - 3) / 4;
    const length = GRAIN * Math.round(depth * (2 + 9 * sharp * cellHash(point, 3, salt)));
    ctx.fillStyle = edge;
    ctx.fillRect(OX + GRAIN * at, top, GRAIN, length + GRAIN);
    ctx.fillStyle = body;
    ctx.fillRect(OX + GRAIN * at, top - GRAIN, GRAIN, length);
  }
}

/** Along the floor's four sides. */
export function drawDrifts(ctx: Ctx, room: Room, palette: Palette): void {
  const floor = room.skin ? null : room.game.floorDef;
  const depth = floor ? depthOf(floor) : 0;
  if (!floor || !depth) return;
  const [body, edge, crumb] = (MATTERS[floor.zone ?? ""] ?? SNOW)(palette);
  drawFringe(ctx, room, depth, body, edge);
  const walls = wallsOf(room, depth);
  const layers = [
    ["rgba(0,0,0,.2)", 1, 2],
    [edge, 1, 0],
    [mixRgb(body, edge, 0.5), 1, -2],
    [body, 0.75, -3],
  ] as const;
  for (const [color, share, more] of layers) {
    ctx.fillStyle = color;
    for (const wall of walls) {
      for (const [at, width] of wall.widths.entries()) {
        const reach = Math.round(share * width) + more;
        if (width > 1 && reach > 0) wall.fill(ctx, at, 0, reach);
      }
    }
  }
  ctx.fillStyle = crumb;
  for (let i = 0; i < 240 * depth; i++) {
    const wall = walls[i % 4];
    const at = Math.floor(wall.widths.length * cellHash(i, 1, room.salt));
    const from = Math.floor(wall.widths[at] * cellHash(i, 2, room.salt));
    if (from < wall.widths[at] - 1) wall.fill(ctx, at, from, from + 1);
  }
}

/** Snow shows, in the air and on the ground, where the stone below it is dark. */
export function shadeSnowyGround(ctx: Ctx, room: Room): void {
  const snow = room.game.floorDef?.snow;
  const { OX, OY, RW, RH } = G.C;
  if (snow) fillRect(ctx, snow === 2 ? "rgba(28,48,92,.4)" : "rgba(22,38,78,.3)", OX, OY, RW, RH);
}
