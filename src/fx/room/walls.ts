/** The masonry around a room: the brick field, the band of dressed stone on it, and the lips that border the floor. */
import { extend, G } from "../../namespace";
import type { DecoSpec, Palette } from "../../world/floors/floor";
import type { Room } from "../../world/room/room";
import { cellHash, mixRgb, rgbaOf } from "./kit";
import { fillRect, linear } from "./shapes";
import { fillTexture } from "./textures";

/**
 * Paints the walls of a room in layers, from the back to the front: mortar, bricks, the band's
 * shadow, the band, a stone texture, joints, lips and corner blocks. Later layers cover the loose
 * ends of earlier ones, so the order matters. The layers that follow the floor's border measure
 * from the same frame, and the variation comes from hashes of grid position and the room's salt,
 * so the same room is painted the same way each time.
 */
type Ctx = CanvasRenderingContext2D;

export interface RoomWalls {
  drawWalls(ctx: Ctx, palette: Palette, deco: DecoSpec): void;
}

declare module "../../world/room/room" {
  interface Room extends RoomWalls {}
}

/**
 * The size of a brick's cell, joint included: the brick itself is 2 smaller each way, and the
 * mortar painted beforehand shows in the gap.
 */
const BRICK_W = 48;
const BRICK_H = 24;
/** Thickness of the band, of the lip below its top side, and of the other lips. */
const BAND = 22;
const TOP_LIP = 10;
const LIP = 6;
const CORNER = 32;
/**
 * How far a corner block sticks out beyond the band.
 */
const CORNER_OUT = 4;

const MOSSY: ReadonlySet<string> = new Set(["grass", "stone"]);

interface Frame {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

function floorFrame(): Frame {
  const { OX, OY, RW, RH } = G.C;
  return { left: OX, top: OY, right: OX + RW, bottom: OY + RH };
}

/** Moss hangs over a brick in uneven strands. */
function drawMoss(ctx: Ctx, color: string, x: number, y: number, chance: (i: number) => number): void {
  for (let i = 0; i < 9; i++) {
    // The sine makes the middle strands longest, and doubling keeps lengths even. With a chance of
    // 0.5 the middle one is 2 * round(1 + 2.5) = 8 long and the outer ones 2 * round(1.77) = 4.
    const length = 2 * Math.round(1 + 5 * chance(i) * Math.sin((Math.PI * (i + 1)) / 10));
    fillRect(ctx, rgbaOf(color, 0.34), x + 2 * i, y, 2, length);
    fillRect(ctx, rgbaOf(color, 0.3), x + 2 * i, y, 2, 2);
  }
}

/**
 * The one number `m`, from 0 to 1, decides all the damage, so a brick looks the same whenever it
 * gets the same `m`.
 */
export function drawBrick(ctx: Ctx, face: string, mortar: string, x: number, y: number, m: number): void {
  const [width, height] = [BRICK_W - 2, BRICK_H - 2];
  fillRect(ctx, face, x, y, width, height);
  fillRect(ctx, "rgba(255,255,255,.08)", x, y, width, 2);
  fillRect(ctx, "rgba(255,255,255,.04)", x, y + 2, 2, height - 2);
  fillRect(ctx, "rgba(0,0,0,.14)", x + width - 2, y + 2, 2, height - 2);
  fillRect(ctx, "rgba(0,0,0,.25)", x, y + height - 2, width, 2);
  if (m > 0.86) {
    // At 0.9 the chip starts 2 * round(12) = 24 from the left. Even at 1 it ends at 26 + 12 = 38,
    // within the brick's 46.
    const chip = x + 2 * Math.round(3 + 10 * m);
    fillRect(ctx, "rgba(0,0,0,.18)", chip, y + 8, 12, 6);
    fillRect(ctx, "rgba(0,0,0,.14)", chip + 2, y + 6, 6, 2);
    fillRect(ctx, "rgba(255,255,255,.06)", chip, y + 14, 12, 2);
  }
  // Some have lost a corner.
  if (m > 0.3 && m < 0.42) fillRect(ctx, mortar, x, y, 4, 2);
  // This range overlaps the one before: at 0.4 a brick loses both its upper left and its lower
  // right corner.
  if (m > 0.36 && m < 0.5) fillRect(ctx, mortar, x + width - 4, y + height - 2, 4, 2);
}

function drawBricks(ctx: Ctx, { wall, wallLight, mortar, accent }: Palette, salt: number, mossy: boolean): void {
  const { W, WH } = G.C;
  const { left, top, right, bottom } = floorFrame();
  for (let row = 0; row * BRICK_H < WH; row++) {
    const y = row * BRICK_H;
    // Even rows start at -48 and odd ones at -24, which staggers the joints by half a brick and
    // leaves no gap at the left edge.
    const shift = (row % 2) * (BRICK_W / 2) - BRICK_W;
    for (let column = 0; column * BRICK_W + shift < W; column++) {
      const x = column * BRICK_W + shift;
      // Only bricks wholly inside the band's outer edge are skipped. Those that the edge cuts are
      // drawn whole, and the band covers the rest of them later.
      const hidden = x >= left - BAND && x + BRICK_W <= right + BAND && y >= top - BAND && y + BRICK_H <= bottom + BAND;
      if (hidden) continue;
      const m = cellHash(column, row, salt);
      drawBrick(ctx, mixRgb(wall, wallLight, 0.55 * m), mortar, x, y, m);
      if (mossy && m < 0.09) {
        // Since `m` is below 0.09 here, it is stretched to spread the moss: 0.05 gives 2 *
        // round(7) = 14. The start stays at 22 or less, so the 18 wide tuft fits on the brick.
        const from = x + 2 * Math.round(2 + 100 * m);
        drawMoss(ctx, accent, from, y, (i) => cellHash(column + i, row, salt + 1));
      }
    }
  }
}

function drawBandShadow(ctx: Ctx): void {
  const { left, top, right, bottom } = floorFrame();
  const below = bottom + BAND;
  const beside = right + BAND;
  // Shadow falls only below and to the right, as if light came from the upper left; the bevels of
  // band and corners follow the same light.
  const down = linear(ctx, 0, below, 0, below + 16, [0, "rgba(0,0,0,.55)"], [1, "rgba(0,0,0,0)"]);
  fillRect(ctx, down, left - BAND, below, right - left + 2 * BAND, 16);
  const across = linear(ctx, beside, 0, beside + 12, 0, [0, "rgba(0,0,0,.4)"], [1, "rgba(0,0,0,0)"]);
  fillRect(ctx, across, beside, top - BAND, 12, bottom - top + 2 * BAND);
}

/** Every stone of the band a little lighter and darker than its neighbours. */
function drawBand(ctx: Ctx, face: string, salt: number): void {
  const { TILE, COLS, ROWS } = G.C;
  const { left, top, right, bottom } = floorFrame();
  // This fills the floor's area too, so whatever was drawn there before is covered.
  fillRect(ctx, face, left - BAND, top - BAND, right - left + 2 * BAND, bottom - top + 2 * BAND);
  const stone = (x: number, y: number, width: number, height: number, light: number, dark: number): void => {
    fillRect(ctx, `rgba(255,255,255,${0.09 * light})`, x, y, width, height);
    fillRect(ctx, `rgba(0,0,0,${0.1 * dark})`, x, y, width, height);
    fillRect(ctx, "rgba(255,255,255,.09)", x, y + 2, width - 2, 2);
    fillRect(ctx, "rgba(0,0,0,.16)", x, y + height - 4, width - 2, 2);
  };
  for (let column = 0; column < COLS; column++) {
    for (const y of [top - BAND, bottom]) {
      // The side's own `y` goes into the hash, so that the upper and lower rows differ; the
      // columns below do the same with `x`. The band's four corners get no stone, as the corner
      // blocks will hide them.
      stone(left + column * TILE, y, TILE, BAND, cellHash(column, y, salt + 3), cellHash(column, y, salt + 8));
    }
  }
  for (let row = 0; row < ROWS; row++) {
    for (const x of [left - BAND, right]) {
      stone(x, top + row * TILE, BAND, TILE, cellHash(x, row, salt + 4), cellHash(x, row, salt + 9));
    }
  }
}

function drawJoints(ctx: Ctx, { wallLight }: Palette): void {
  const { TILE, COLS, ROWS } = G.C;
  const { left, top, right, bottom } = floorFrame();
  const dark = "rgba(0,0,0,.3)";
  const light = "rgba(255,255,255,.07)";
  // One joint more than there are columns, to close the last stone.
  for (let column = 0; column <= COLS; column++) {
    const x = left + column * TILE;
    for (const y of [top - BAND, bottom]) {
      fillRect(ctx, dark, x - 2, y, 2, BAND);
      fillRect(ctx, light, x, y, 2, BAND);
    }
  }
  for (let row = 0; row <= ROWS; row++) {
    const y = top + row * TILE;
    for (const x of [left - BAND, right]) fillRect(ctx, dark, x, y - 2, BAND, 2);
  }
  const width = right - left + 2 * BAND;
  const height = bottom - top + 2 * BAND;
  const bevel = rgbaOf(wallLight, 0.9);
  fillRect(ctx, bevel, left - BAND, top - BAND, width, 2);
  fillRect(ctx, bevel, left - BAND, top - BAND, 2, height);
  fillRect(ctx, "rgba(0,0,0,.35)", left - BAND, bottom + BAND - 2, width, 2);
  fillRect(ctx, "rgba(0,0,0,.35)", right + BAND - 2, top - BAND, 2, height);
}

/** The inner faces of the walls; the far one is seen best. */
function drawLips(ctx: Ctx, { wall, wallDark, wallLight }: Palette): void {
  const { TILE, COLS, RW, RH } = G.C;
  const { left, top, right, bottom } = floorFrame();
  const near = mixRgb(wall, wallDark, 0.35);
  // Each gradient starts at the wall and darkens towards the floor, which is why the lower and
  // right lips run backwards.
  const lip = (x0: number, y0: number, x1: number, y1: number) => linear(ctx, x0, y0, x1, y1, [0, near], [1, wallDark]);
  fillRect(ctx, lip(0, top, 0, top + TOP_LIP), left, top, RW, TOP_LIP);
  fillRect(ctx, lip(0, bottom, 0, bottom - LIP), left, bottom - LIP, RW, LIP);
  fillRect(ctx, lip(left, 0, left + LIP, 0), left, top, LIP, RH);
  fillRect(ctx, lip(right, 0, right - LIP, 0), right - LIP, top, LIP, RH);
  for (let joint = 0; joint <= COLS; joint++) {
    // Even joints move 16 to the left, so the stones are by turns 16 shorter and 16 longer than a
    // tile. Joint 0 would fall outside the floor and is skipped below.
    const x = left + joint * TILE - (joint % 2 ? 0 : 16);
    if (x > left) fillRect(ctx, "rgba(0,0,0,.35)", x, top, 2, TOP_LIP);
  }
  fillRect(ctx, "rgba(0,0,0,.25)", left, top + 4, RW, 2);
  fillRect(ctx, rgbaOf(wallLight, 0.7), left, top, RW, 2);
  fillRect(ctx, rgbaOf(wallLight, 0.7), left, top, 2, RH);
  fillRect(ctx, rgbaOf(wallLight, 0.35), left, bottom - 2, RW, 2);
  fillRect(ctx, rgbaOf(wallLight, 0.35), right - 2, top, 2, RH);
  for (const x of [left, right - 16]) {
    fillRect(ctx, "rgba(0,0,0,.28)", x, top, 16, TOP_LIP);
    fillRect(ctx, "rgba(0,0,0,.28)", x, bottom - LIP, 16, LIP);
  }
}

function drawCorners(ctx: Ctx, face: string, { wallLight, mortar }: Palette): void {
  const { left, top, right, bottom } = floorFrame();
  const far = BAND + CORNER_OUT;
  // A block starts 26 outside the floor and is 32 wide, so it reaches 6 over the floor's corner
  // and hides the ends of the lips. It has to come after them.
  for (const x of [left - far, right + far - CORNER]) {
    for (const y of [top - far, bottom + far - CORNER]) {
      fillRect(ctx, "rgba(0,0,0,.4)", x + 4, y + 4, CORNER, CORNER);
      // The face is inset by 2, which leaves this square as a thin mortar edge around it.
      fillRect(ctx, mortar, x, y, CORNER, CORNER);
      fillRect(ctx, mixRgb(face, wallLight, 0.35), x + 2, y + 2, CORNER - 4, CORNER - 4);
      fillRect(ctx, rgbaOf(wallLight, 0.9), x + 2, y + 2, CORNER - 4, 4);
      fillRect(ctx, rgbaOf(wallLight, 0.9), x + 2, y + 2, 4, CORNER - 4);
      fillRect(ctx, "rgba(0,0,0,.35)", x + 2, y + CORNER - 6, CORNER - 4, 4);
      fillRect(ctx, "rgba(0,0,0,.35)", x + CORNER - 6, y + 2, 4, CORNER - 4);
      fillRect(ctx, "rgba(0,0,0,.3)", x + 12, y + 12, 8, 8);
    }
  }
}

export function setupWalls(): void {
  extend<Room, RoomWalls>(G.Room.prototype, {
    drawWalls(ctx, palette, deco) {
      const face = mixRgb(palette.wallTop, palette.wallLight, 0.3);
      fillRect(ctx, palette.mortar, 0, 0, G.C.W, G.C.WH);
      drawBricks(ctx, palette, this.salt, MOSSY.has(deco.floor));
      drawBandShadow(ctx);
      drawBand(ctx, face, this.salt);
      // The texture goes over bricks and band alike, but before the joints, lips and corners,
      // whose lines stay free of it.
      fillTexture(ctx, "stone", 0.07, this.salt, 0, 0, G.C.W, G.C.WH);
      drawJoints(ctx, palette);
      drawLips(ctx, palette);
      drawCorners(ctx, face, palette);
    },
  });
}
