/** The ground of a room: grass, slabs of stone or crystal, and planks. The carpet has a file of its own. */
import { extend, G } from "../../namespace";
import type { FloorTexture, Palette } from "../../world/floors/floor";
import type { Room } from "../../world/room/room";
import { paintShard } from "../decor/decor";
import { cellHash, mixRgb, rgbaOf } from "./kit";
import { points } from "./pixels";
import { fillEllipse, fillRect, radial } from "./shapes";
import { fillTexture, type Texture } from "./textures";

type Ctx = CanvasRenderingContext2D;

/**
 * drawFloor is the way in. The painters rely on its clip, since slabs, patches and blades may
 * reach beyond the floor's edge.
 */
export interface RoomFloors {
  drawFloor(ctx: Ctx, palette: Palette, style: FloorTexture): void;
  floorGrass(ctx: Ctx, palette: Palette): void;
  floorStone(ctx: Ctx, palette: Palette, crystal: boolean): void;
  floorPlanks(ctx: Ctx, palette: Palette): void;
}

declare module "../../world/room/room" {
  interface Room extends RoomFloors {}
}

const TEXTURES: Record<FloorTexture, readonly [texture: Texture, strength: number]> = {
  grass: ["stone", 0.03],
  stone: ["stone", 0.045],
  crystal: ["stone", 0.035],
  planks: ["wood", 0.07],
  carpet: ["cloth", 0.05],
};

/** The hash of one cell's details. */
type Detail = (detail: number) => number;

/** Visits the room's tiles by their corners. */
function eachCell({ salt }: Room, visit: (x: number, y: number, h: Detail) => void): void {
  // Goes row by row from the top left. A painter may therefore reach back over tiles to the left
  // and above, but what it lays to the right or below can be covered by later tiles.
  const { OX, OY, TILE, COLS, ROWS } = G.C;
  for (let row = 0; row < ROWS; row++) {
    for (let column = 0; column < COLS; column++) {
      visit(OX + column * TILE, OY + row * TILE, (detail) => cellHash(column, row, salt + detail));
    }
  }
}

function drawGrassPatch(ctx: Ctx, { floorDark, floorLight }: Palette, x: number, y: number, v: number, turn: number) {
  // floorGrass passes a v of up to 0.45 for a light patch, or from 0.94 on for a dark one.
  const dark = v >= 0.94;
  const color = dark ? floorDark : mixRgb(floorLight, "#fff4c0", 0.25);
  const tone = (share: number): string => rgbaOf(color, share * (dark ? 0.2 : 0.3));
  const rx = 34 + 50 * v;
  ctx.save();
  ctx.translate(x, y);
  ctx.rotate(turn);
  // Squashes a round gradient into an ellipse: v = 0.4 gives radii of 54 and 34. It follows the
  // turn, so that the ellipse is tilted and not skewed.
  ctx.scale(1, (22 + 30 * v) / rx);
  ctx.fillStyle = radial(ctx, 0, 0, 0, rx, [0, tone(1)], [0.6, tone(0.5)], [1, tone(0)]);
  ctx.fillRect(-rx, -rx, 2 * rx, 2 * rx);
  ctx.restore();
}

const BLADES = points("-3,-7 3,-8 1,-11");

function drawBlades(ctx: Ctx, color: string, x: number, y: number): void {
  ctx.strokeStyle = color;
  ctx.lineWidth = 2;
  ctx.lineCap = "round";
  ctx.beginPath();
  for (const [dx, dy] of BLADES) {
    ctx.moveTo(x, y);
    ctx.lineTo(x + dx, y + dy);
  }
  ctx.stroke();
}

/** Two to four clumps of grass, and the soft shade or light that they stand in. */
function drawClumps(ctx: Ctx, { floorDark, floorLight, rockDark }: Palette, x: number, y: number, h: Detail): void {
  const ground = h(1);
  if (ground < 0.05) {
    fillEllipse(ctx, rgbaOf(floorDark, 0.3), x + 32, y + 34, 18, 10);
    fillEllipse(ctx, rgbaOf(rockDark, 0.25), x + 34, y + 34, 11, 6);
  } else if (ground > 0.88) fillEllipse(ctx, rgbaOf(floorLight, 0.22), x + 32, y + 32, 20, 11);
  // For h(2) = 0.7 this is 2 + floor(2.1) = 4. Even clumps are dark and odd ones light, so two are
  // enough to show both.
  const clumps = 2 + Math.floor(3 * h(2));
  for (let i = 0; i < clumps; i++) {
    const color = i % 2 ? floorLight : rgbaOf(floorDark, 0.8);
    drawBlades(ctx, color, x + 6 + 52 * h(10 + i), y + 10 + 50 * h(20 + i));
  }
}

function drawFlower(ctx: Ctx, petal: string, x: number, y: number): void {
  for (let i = 0; i < 5; i++) {
    const angle = (2 * Math.PI * i) / 5;
    fillEllipse(ctx, petal, x + 3.5 * Math.cos(angle), y + 3.5 * Math.sin(angle), 2.4, 2.4);
  }
  fillEllipse(ctx, "#ffd23c", x, y, 2, 2);
}

/** With a lit and a dark edge, and perhaps a spot. */
function drawSlab(
  ctx: Ctx,
  { floor, floor2, floorDark, floorLight }: Palette,
  x: number,
  y: number,
  width: number,
  height: number,
  tone: number,
  spot: number,
): void {
  fillRect(ctx, mixRgb(floor2, floor, tone), x, y, width, height);
  fillRect(ctx, "rgba(255,255,255,.07)", x, y, width, 2);
  fillRect(ctx, "rgba(255,255,255,.07)", x, y, 2, height);
  fillRect(ctx, "rgba(0,0,0,.2)", x, y + height - 2, width, 2);
  fillRect(ctx, "rgba(0,0,0,.2)", x + width - 2, y, 2, height);
  // From 0.35 on a slab stays plain; callers that want no spot pass 1.
  if (spot >= 0.35) return;
  // The spot moves with its own number: 0.07 gives a dark one 4 up and left of the middle, 0.27 a
  // light one 4 down and right.
  const shift = 40 * (spot - 0.17);
  const color = rgbaOf(spot < 0.17 ? floorDark : floorLight, 0.3);
  fillEllipse(ctx, color, x + width / 2 + shift, y + height / 2 + shift, 0.3 * width, 0.22 * height);
}

function drawCrack(ctx: Ctx, color: string, x: number, y: number, h: Detail): void {
  ctx.strokeStyle = color;
  ctx.lineWidth = 2;
  ctx.beginPath();
  // Starts 6 below the corner and drops 10 to 16 at each of four bends, so it can end 70 down. All
  // paving has to be finished before, or a later slab could cover its end.
  let px = x + 10 + 40 * h(9);
  let py = y + 6;
  ctx.moveTo(px, py);
  for (let i = 0; i < 4; i++) {
    px += 18 * (h(10 + i) - 0.5);
    py += 10 + 6 * h(15 + i);
    ctx.lineTo(px, py);
  }
  ctx.stroke();
}

/** Glints in the stone, and now and then a crystal that grows out of it. */
function drawCrystals(ctx: Ctx, palette: Palette, x: number, y: number, h: Detail): void {
  for (let i = 0; i < 3; i++) {
    if (h(50 + i) > 0.5) continue;
    const glint = rgbaOf(palette.accent, 0.2 + 0.3 * h(60 + i));
    fillEllipse(ctx, glint, x + 6 + 52 * h(70 + i), y + 6 + 52 * h(80 + i), 1.3, 1.3);
  }
  if (h(90) < 0.1) paintShard(ctx, x + 16 + 32 * h(91), y + 20 + 30 * h(92), 0.7, palette, h(93));
}

/**
 * A way to lay slabs. They leave gaps between them, and the line colour that floorStone has
 * painted underneath shows there as joints.
 */
type Paving = (ctx: Ctx, room: Room, palette: Palette) => void;

/** Square tiles, some of them halved, across or upright. */
function paveSquares(ctx: Ctx, room: Room, palette: Palette): void {
  const { TILE } = G.C;
  eachCell(room, (x, y, h) => {
    const v = h(1);
    // Below 0.14 the tile is two slabs, one above the other; from there to 0.28 two side by side;
    // otherwise one. At v = 0.2 they start at x + 2 and x + 2 + TILE / 2.
    const width = v >= 0.14 && v < 0.28 ? TILE / 2 : TILE;
    const height = v < 0.14 ? TILE / 2 : TILE;
    for (let k = 0; k < (v < 0.28 ? 2 : 1); k++) {
      const left = x + 2 + (width < TILE ? k * width : 0);
      const top = y + 2 + (height < TILE ? k * height : 0);
      drawSlab(ctx, palette, left, top, width - 4, height - 4, h(5 + k), h(40 + k));
    }
  });
}

/** Long ones in staggered rows. */
function paveRows(ctx: Ctx, { salt }: Room, palette: Palette): void {
  const { OX, OY, RW, RH } = G.C;
  const [width, height] = [104, 32];
  for (let row = 0; row * height < RH; row++) {
    // Odd rows begin half a slab, 52, further left, and the added column fills what that leaves
    // open at the right.
    for (let column = 0; column * width < RW + width; column++) {
      const x = OX + column * width - (row % 2 ? width / 2 : 0);
      const [tone, spot] = [cellHash(column, row, salt + 5), cellHash(column, row, salt + 40)];
      drawSlab(ctx, palette, x + 2, OY + row * height + 2, width - 4, height - 4, tone, spot);
    }
  }
}

/** Large ones with small ones between their corners. */
function paveKnots(ctx: Ctx, room: Room, palette: Palette): void {
  const { TILE } = G.C;
  eachCell(room, (x, y, h) => {
    // The small slab below is centred on this tile's upper left corner and covers bits of the
    // neighbours painted before. That works because eachCell moves on to the right and down, away
    // from it.
    drawSlab(ctx, palette, x + 2, y + 2, TILE - 4, TILE - 4, h(5), h(40));
    fillRect(ctx, palette.line, x - 12, y - 12, 24, 24);
    drawSlab(ctx, palette, x - 10, y - 10, 20, 20, 0, 1);
    fillRect(ctx, rgbaOf(palette.accent, 0.3), x - 4, y - 4, 8, 8);
  });
}

/** Great plates, each with a frame of its own. */
function pavePlates(ctx: Ctx, { salt }: Room, palette: Palette): void {
  const { OX, OY, RW, RH, TILE } = G.C;
  const size = 2 * TILE;
  for (let row = 0; row * size < RH; row++) {
    for (let column = 0; column * size < RW + TILE; column++) {
      const [x, y] = [OX + column * size - TILE / 2, OY + row * size - TILE / 2];
      const tone = cellHash(column, row, salt + 5);
      drawSlab(ctx, palette, x + 2, y + 2, size - 4, size - 4, tone, 1);
      fillRect(ctx, rgbaOf(palette.line, 0.6), x + 14, y + 14, size - 28, size - 28);
      drawSlab(ctx, palette, x + 16, y + 16, size - 32, size - 32, 1 - tone, cellHash(column, row, salt + 40));
      // These offsets are fixed and not taken from TILE: 6 and 118, with marks of 4, are
      // symmetrical on a plate of 128, which means a TILE of 64.
      for (const [dx, dy] of points("6,6 118,6 6,118 118,118")) fillRect(ctx, palette.line, x + dx, y + dy, 4, 4);
    }
  }
}

const PAVINGS: readonly Paving[] = [paveSquares, paveRows, paveKnots, pavePlates];

/** The endless floors are laid in another way every three floors down. */
function pavingOf({ skin, game }: Room): number {
  const { zoneFloor = 0, cycle = 0 } = game.floorDef ?? {};
  // In cycle 0, floors 1 to 3 give 0 and 4 to 6 give 1; cycle moves them on. Floor 7 in cycle 2 is
  // (2 + 2) % 4 = 0, square tiles again. A skin, or a missing zoneFloor, gives squares too.
  return skin || !zoneFloor ? 0 : (Math.floor((zoneFloor - 1) / 3) + cycle) % PAVINGS.length;
}

export function setupFloorTextures(): void {
  extend<Room, RoomFloors>(G.Room.prototype, {
    drawFloor(ctx, palette, style) {
      const { OX, OY, RW, RH } = G.C;
      // The clip holds for the texture as well. Without the restore, whatever is painted after the
      // floor would be cut to it.
      ctx.save();
      ctx.beginPath();
      ctx.rect(OX, OY, RW, RH);
      ctx.clip();
      if (style === "grass") this.floorGrass(ctx, palette);
      else if (style === "planks") this.floorPlanks(ctx, palette);
      else if (style === "carpet") this.floorCarpet(ctx, palette);
      else this.floorStone(ctx, palette, style === "crystal");
      const [texture, strength] = TEXTURES[style] ?? TEXTURES.stone;
      fillTexture(ctx, texture, strength, this.salt + 40, OX, OY, RW, RH);
      ctx.restore();
    },

    floorGrass(ctx, palette) {
      const { TILE } = G.C;
      const { floor, floor2, decor2 } = palette;
      // The ground gets a pass of its own, because patches and clumps reach into neighbouring
      // tiles: in a single pass the next tile's ground would cut them off.
      eachCell(this, (x, y, h) => fillRect(ctx, mixRgb(floor2, floor, 0.45 + 0.55 * h(0)), x, y, TILE, TILE));
      eachCell(this, (x, y, h) => {
        const v = h(100);
        if (v <= 0.45 || v >= 0.94) drawGrassPatch(ctx, palette, x + TILE * h(101), y + TILE * h(102), v, 3 * h(103));
      });
      eachCell(this, (x, y, h) => {
        drawClumps(ctx, palette, x, y, h);
        if (h(3) >= 0.07) return;
        const petal = mixRgb(h(7) < 0.5 ? decor2 : "#f4f0e0", floor, 0.2);
        drawFlower(ctx, petal, x + 10 + 44 * h(5), y + 10 + 44 * h(6));
      });
    },

    floorStone(ctx, palette, crystal) {
      const { OX, OY, RW, RH } = G.C;
      fillRect(ctx, palette.line, OX, OY, RW, RH);
      PAVINGS[pavingOf(this)](ctx, this, palette);
      eachCell(this, (x, y, h) => {
        if (h(8) < 0.15) drawCrack(ctx, palette.line, x, y, h);
        if (crystal) drawCrystals(ctx, palette, x, y, h);
      });
    },

    floorPlanks(ctx, palette) {
      const { OX, OY, RW, RH, TILE, COLS } = G.C;
      const { floor, floor2, floorDark, floorLight, line } = palette;
      for (let row = 0; row < RH / 16; row++) {
        const y = OY + 16 * row;
        // Carried from tile to tile, so a board keeps its colour until another begins.
        let color = floor;
        for (let column = 0; column < COLS; column++) {
          const h: Detail = (detail) => cellHash(column, row, this.salt + detail);
          const x = OX + column * TILE;
          // A number below 0.38 starts a new board. The first column does so in each row, so that
          // the row's first board has a shade of its own.
          const begins = column === 0 || h(30) < 0.38;
          if (begins) color = mixRgb(floor2, floorLight, 0.6 * h(31));
          fillRect(ctx, color, x, y, TILE, 16);
          const gy = y + 4 + 8 * h(32);
          ctx.strokeStyle = "rgba(0,0,0,.16)";
          ctx.lineWidth = 2;
          ctx.beginPath();
          ctx.moveTo(x, gy);
          ctx.quadraticCurveTo(x + TILE / 2, gy + 8 * (h(33) - 0.5), x + TILE, gy);
          ctx.stroke();
          if (h(34) < 0.07) fillEllipse(ctx, rgbaOf(floorDark, 0.8), x + 32, y + 8, 4, 2.5);
          // No seam at the left wall, where a board begins but none ends.
          if (!begins || column === 0) continue;
          fillRect(ctx, line, x, y, 2, 16);
          fillRect(ctx, "rgba(0,0,0,.45)", x + 4, y + 6, 2, 2);
          // This nail sits in the end of the previous board, on the tile to the left, which is
          // already painted.
          fillRect(ctx, "rgba(0,0,0,.45)", x - 6, y + 6, 2, 2);
        }
        fillRect(ctx, line, OX, y, RW, 2);
        fillRect(ctx, "rgba(255,255,255,.05)", OX, y + 2, RW, 2);
      }
    },
  });
}
