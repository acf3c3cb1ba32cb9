/** Whoever came to see the league's fights: full stands around the court, in the colour of who awaits there. */
import { type Picture, painted } from "../../core/painting";
import { cellHash, mixRgb, parseRgb } from "../../fx/room/kit";
import { GRAIN, snap } from "../../fx/room/pixels";
import type { Game } from "../../game/game";
import { G, wrap } from "../../namespace";
import type { Room } from "../../world/room/room";
import { courtColour } from "./court";
import { eliteAt, gymAt } from "./state";

type Ctx = CanvasRenderingContext2D;

/** A stand, in stage units. */
interface Stand {
  x: number;
  y: number;
  width: number;
  height: number;
  guests: readonly Guest[];
  tones: Tones;
  /** Painted when first shown. The first has everybody seated, each other one a third of them in the air. */
  pictures: Picture[];
}

interface Guest {
  x: number;
  y: number;
  seed: number;
  /** How much of the court's light reaches them, 0 to 1. */
  light: number;
}

const THIRDS = 3;
/** How high they jump, in pixels. */
const JUMP = 2;
/** The walls' width beside the band of dressed stone. */
const BAND = 22;
/** From one seat to the next, along a row and across. */
const SEAT = 22;
const ROW = 24;
/** How far seats stay from lamps and from doors. */
const LAMP = 26;
const DOOR = 62;

const SHIRTS = ["#5a6a8a", "#8a5a4a", "#4a7a5a", "#7a6a9a", "#9a8a5a"];

/** What the letters of the pictures below may look like: hair, skin, clothes, fur, eyes, teeth. Most wear the colour. */
const wardrobe = (colour: string): Record<string, string[]> => ({
  h: ["#2a1c18", "#6a3a1c", "#c08a3a", "#3a3a4a", "#a84a2a", "#d8d0c8"],
  s: ["#f2c49a", "#d89a6a", "#9a6440", "#6a4230"],
  c: [...[0, 0, 0.1, 0.1, 0.2, 0.2, 0.3].map((k) => mixRgb(colour, "#ffffff", k)), ...SHIRTS],
  f: [colour, "#e8a040", "#5ac0b0", "#d86a8a"],
  k: ["#1a1420"],
  w: ["#f4ead8"],
  back: ["#1c1626"],
  seat: [mixRgb("#3a3040", colour, 0.2)],
});

// biome-ignore format: pictures are read row under row
const PEOPLE = [
  ["..hhhh..", ".hhhhhh.", ".hssssh.", ".sksksss", ".ssssss.", "..ssss..", ".cccccc.", "cccccccc", "cccccccc", "cccccccc"],
  [".cccccc.", "cccccccc", "..ssssh.", "..sksks.", "..sssss.", "...sss..", ".cccccc.", "cccccccc", "cccccccc", "cccccccc"],
  ["s......s", "s.hhhh.s", "c.hhhh.c", "c.sksk.c", "c.ssss.c", "cc.ss.cc", ".cccccc.", "..cccc..", "..cccc..", "..cccc.."],
  ["........", ".f....f.", ".ff..ff.", ".ffffff.", "ffkffkff", "ffffffff", "ffwwwwff", ".ffffff.", "cccccccc", "cccccccc"],
];

type Tones = Record<string, readonly (readonly number[])[]>;

/** They sit in the half-dark: the light belongs to the court. */
const dimmed = (colours: Record<string, string[]>): Tones =>
  Object.fromEntries(
    Object.entries(colours).map(([mark, all]) => [mark, all.map((one) => parseRgb(mixRgb(one, "#2a2438", 0.35)))]),
  );

/** The front rows see the fight, the last ones are shadows: the display lies over them. */
function lightAt(x: number, y: number): number {
  const { OX, OY, RW, RH } = G.C;
  const away = Math.max(OX - x, x - OX - RW, OY - y, y - OY - RH) - BAND;
  return Math.max(0.25, 0.8 - away / 130);
}

const pick = <Item>(from: readonly Item[], chance: number): Item => from[Math.floor(from.length * chance)];

function seatsOf(room: Room, { x, y, width, height }: Pick<Stand, "x" | "y" | "width" | "height">): Guest[] {
  const upright = height > width;
  const [along, across] = upright ? [height, width] : [width, height];
  const guests: Guest[] = [];
  for (let row = 0; row < Math.max(1, Math.floor(across / ROW)); row++) {
    for (let at = SEAT / 2 + (row % 2 ? SEAT / 2 : 0); at < along - SEAT / 2; at += SEAT) {
      const side = ROW * row + ROW / 2 + 2;
      const [left, top] = upright ? [side, at] : [at, side];
      const seed = Math.round(7 * at + 131 * row + x + 3 * y);
      if (cellHash(seed, 0, 17) < 0.08 || !isFree(room, x + left, y + top)) continue;
      const light = lightAt(x + left, y + top);
      guests.push({ x: Math.round(left / GRAIN), y: Math.round(top / GRAIN), seed, light });
    }
  }
  return guests;
}

function isFree(room: Room, x: number, y: number): boolean {
  const near = (px: number, py: number, reach: number): boolean => Math.hypot(x - px, y - py) < reach;
  if (room.fixtures.some((lamp) => near(lamp.x, lamp.y, LAMP))) return false;
  return !G.SIDES.some((side) => room.doors[side] && near(room.doorPos(side).x, room.doorPos(side).y, DOOR));
}

function paintStand({ data, width, height }: ImageData, guests: readonly Guest[], tones: Tones, up: number): void {
  const put = (x: number, y: number, [r, g, b]: readonly number[], light: number): void => {
    if (x < 0 || x >= width || y < 0 || y >= height) return;
    const at = 4 * (y * width + x);
    data[at] = light * r;
    data[at + 1] = light * g;
    data[at + 2] = light * b;
    data[at + 3] = 255;
  };
  for (const { x, y, light } of guests) {
    for (let i = 0; i < 120; i++)
      put(x - 5 + (i % 10), y - 4 + Math.floor(i / 10), tones[i < 100 ? "back" : "seat"][0], light);
  }
  for (const { x, y, seed, light } of guests) {
    const jumps = 1 + Math.floor(THIRDS * cellHash(seed, 9, 17)) === up;
    const top = y - 5 - (jumps ? JUMP : 0);
    const look = cellHash(seed, 4, 17);
    for (const [dy, row] of pick(PEOPLE, cellHash(seed, 6, 17)).entries()) {
      for (let dx = 0; dx < row.length; dx++)
        if (row[dx] !== ".") put(x + dx - 4, top + dy, pick(tones[row[dx]], look), light);
    }
  }
}

function buildStand(room: Room, colour: string, x: number, y: number, width: number, height: number): Stand {
  const place = { x, y, width, height };
  return { ...place, guests: seatsOf(room, place), tones: dimmed(wardrobe(colour)), pictures: [] };
}

const paintPicture = ({ width, height, guests, tones }: Stand, up: number): Picture =>
  painted(width / GRAIN, height / GRAIN, (ctx) => {
    const pixels = ctx.createImageData(width / GRAIN, height / GRAIN);
    paintStand(pixels, guests, tones, up);
    ctx.putImageData(pixels, 0, 0);
  });

/** For as long as the room lives. */
const built = new WeakMap<Room, Stand[]>();

function standsOf(room: Room, colour: string): Stand[] {
  let stands = built.get(room);
  if (!stands) {
    const { W, WH, OX, OY, RW, RH } = G.C;
    const [side, end] = [OX - BAND, OY - BAND];
    stands = [
      buildStand(room, colour, 0, 0, side, WH),
      buildStand(room, colour, W - side, 0, side, WH),
      buildStand(room, colour, side, 0, RW + 2 * BAND, end),
      buildStand(room, colour, side, OY + RH + BAND, RW + 2 * BAND, end),
    ];
    built.set(room, stands);
  }
  return stands;
}

/** They grow lively when it does. */
function drawPublic(ctx: Ctx, room: Room, { camY, floorIndex, frame }: Game): void {
  const { H } = G.C;
  const colour = courtColour((gymAt(floorIndex) ?? eliteAt(floorIndex))?.t ?? null);
  const beat = Math.floor(frame / (room.cleared ? 26 : 9));
  const smoothing = ctx.imageSmoothingEnabled;
  ctx.imageSmoothingEnabled = false;
  for (const [i, stand] of standsOf(room, colour).entries()) {
    const { x, y, width, height, pictures } = stand;
    const top = Math.max(y, snap(camY) - GRAIN);
    const shown = Math.min(y + height, top + H + 2 * GRAIN) - top;
    if (shown <= 0) continue;
    const up = room.cleared && (beat + i) % 3 ? 0 : 1 + ((beat + i) % THIRDS);
    pictures[up] ??= paintPicture(stand, up);
    ctx.drawImage(pictures[up], 0, (top - y) / GRAIN, width / GRAIN, shown / GRAIN, x, top, width, shown);
  }
  ctx.imageSmoothingEnabled = smoothing;
}

export function setupLeaguePublic(): void {
  wrap(
    G.Room.prototype,
    "drawBackground",
    (former) =>
      function (this: Room, ctx, game) {
        former.call(this, ctx, game);
        if (this.type === "gym" || this.type === "arena") drawPublic(ctx, this, game);
      },
  );
}
