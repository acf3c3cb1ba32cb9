/** The ground of a room: grass, slabs of stone or crystal, and planks. The carpet has a file of its own. */
import { extend, G } from "../namespace";
import type { FloorTexture, Palette } from "../world/floor-def";
import type { Room } from "../world/room";
import { paintShard } from "./decor";
import { cellHash, mixRgb, rgbaOf } from "./room-kit";
import { points } from "./room-pixels";
import { fillEllipse, fillRect, radial } from "./room-shapes";
import { fillTexture, type Texture } from "./room-textures";

type Ctx = CanvasRenderingContext2D;

export interface RoomFloors {
  drawFloor(ctx: Ctx, palette: Palette, style: FloorTexture): void;
  floorGrass(ctx: Ctx, palette: Palette): void;
  floorStone(ctx: Ctx, palette: Palette, crystal: boolean): void;
  floorPlanks(ctx: Ctx, palette: Palette): void;
}

declare module "../world/room" {
  interface Room extends RoomFloors {}
}

const TEXTURES: Record<FloorTexture, readonly [texture: Texture, strength: number]> = {
  grass: ["stone", 0.03],
  stone: ["stone", 0.045],
  crystal: ["stone", 0.035],
  planks: ["wood", 0.07],
  carpet: ["cloth", 0.05],
};

/** The hash of a cell's detail in a room. */
type Chance = (column: number, row: number, detail: number) => number;

/**
 * Binds the room's salt, so that painters name only the cell and a detail number. Details that
 * should vary independently need different numbers: two uses of one number in a cell get the same
 * value.
 */
const chanceOf =
  ({ salt }: Room): Chance =>
  (column, row, detail) =>
    cellHash(column, row, salt + detail);

/**
 * Goes row by row and from left to right. Whatever a visit paints over its right or lower border
 * can be covered by a later cell.
 */
function eachCell(visit: (column: number, row: number, x: number, y: number) => void): void {
  const { OX, OY, TILE, COLS, ROWS } = G.C;
  for (let row = 0; row < ROWS; row++) {
    for (let column = 0; column < COLS; column++) visit(column, row, OX + column * TILE, OY + row * TILE);
  }
}

/**
 * Draws a round gradient and squeezes it into an ellipse. With v = 0.2 the radius is 44 and the
 * height factor 28 / 44, which gives a light patch 44 by 28. From 0.94 on patches are dark and at
 * least 81 wide to each side, but fainter.
 */
function drawGrassPatch(ctx: Ctx, { floorDark, floorLight }: Palette, x: number, y: number, v: number, turn: number) {
  const dark = v >= 0.94;
  const color = dark ? floorDark : mixRgb(floorLight, "#fff4c0", 0.25);
  const strength = dark ? 0.2 : 0.3;
  const rx = 34 + 50 * v;
  ctx.save();
  ctx.translate(x, y);
  ctx.rotate(turn);
  ctx.scale(1, (22 + 30 * v) / rx);
  ctx.fillStyle = radial(
    ctx,
    0,
    0,
    0,
    rx,
    [0, rgbaOf(color, strength)],
    [0.6, rgbaOf(color, strength / 2)],
    [1, rgbaOf(color, 0)],
  );
  ctx.fillRect(-rx, -rx, 2 * rx, 2 * rx);
  ctx.restore();
}

const BLADES = points("-3,-7 3,-8 1,-11");

/**
 * Three strokes fan out from one root at x, y. They share a path, so a single stroke call paints
 * the clump.
 */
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

export function setupFloorTextures(): void {
  extend<Room, RoomFloors>(G.Room.prototype, {
    // Clips to the floor first, because patches near the edge reach beyond their cells. The
    // texture goes on last, over whatever the chosen painter left, and restore then lifts the clip
    // for later painters.
    drawFloor(ctx, palette, style) {
      const { OX, OY, RW, RH } = G.C;
      ctx.save();
      ctx.beginPath();
      ctx.rect(OX, OY, RW, RH);
      ctx.clip();
      if (style === "grass") this.floorGrass(ctx, palette);
      else if (style === "planks") this.floorPlanks(ctx, palette);
      else if (style === "carpet") this.floorCarpet(ctx, palette);
      else this.floorStone(ctx, palette, style === "crystal");
      // A style without an entry falls back to stone here, just as it ends up in floorStone above.
      const [texture, strength] = TEXTURES[style] ?? TEXTURES.stone;
      fillTexture(ctx, texture, strength, this.salt + 40, OX, OY, RW, RH);
      ctx.restore();
    },

    // Works in three passes over the cells. Patches spread across cell borders, so all base
    // squares must be down before the first patch, or the next square would cut it off. Blades and
    // flowers come last, to lie on top of both.
    floorGrass(ctx, palette) {
      const h = chanceOf(this);
      const { TILE } = G.C;
      eachCell((c, r, x, y) => {
        fillRect(ctx, mixRgb(palette.floor2, palette.floor, 0.45 + 0.55 * h(c, r, 0)), x, y, TILE, TILE);
      });
      eachCell((c, r, x, y) => {
        const v = h(c, r, 100);
        // Middle values leave a cell without a patch: 0.2 gives a light one, 0.6 none, 0.95 a dark
        // one.
        if (v > 0.45 && v < 0.94) return;
        drawGrassPatch(ctx, palette, x + TILE * h(c, r, 101), y + TILE * h(c, r, 102), v, 3 * h(c, r, 103));
      });
      eachCell((c, r, x, y) => {
        const l = h(c, r, 1);
        if (l < 0.05) {
          fillEllipse(ctx, rgbaOf(palette.floorDark, 0.3), x + 32, y + 34, 18, 10);
          fillEllipse(ctx, rgbaOf(palette.rockDark, 0.25), x + 34, y + 34, 11, 6);
        } else if (l > 0.88) fillEllipse(ctx, rgbaOf(palette.floorLight, 0.22), x + 32, y + 32, 20, 11);
        // A hash of 0.5 gives 2 + 1 = 3 clumps. Even ones are dark and odd ones light, so each
        // cell has both.
        const clumps = 2 + Math.floor(3 * h(c, r, 2));
        for (let i = 0; i < clumps; i++) {
          const color = i % 2 ? palette.floorLight : rgbaOf(palette.floorDark, 0.8);
          drawBlades(ctx, color, x + 6 + 52 * h(c, r, 10 + i), y + 10 + 50 * h(c, r, 20 + i));
        }
        // This return ends the cell's visit, so anything meant for all cells has to stand above
        // it.
        if (h(c, r, 3) >= 0.07) return;
        const fx = x + 10 + 44 * h(c, r, 5);
        const fy = y + 10 + 44 * h(c, r, 6);
        const petal = mixRgb(h(c, r, 7) < 0.5 ? palette.decor2 : "#f4f0e0", palette.floor, 0.2);
        for (let i = 0; i < 5; i++) {
          const angle = (2 * Math.PI * i) / 5;
          fillEllipse(ctx, petal, fx + 3.5 * Math.cos(angle), fy + 3.5 * Math.sin(angle), 2.4, 2.4);
        }
        fillEllipse(ctx, "#ffd23c", fx, fy, 2, 2);
      });
    },

    // Paints the whole floor in the joint colour and lays slabs on it. Each slab is inset by 2 on
    // all sides, which leaves joints 4 wide between neighbours.
    floorStone(ctx, palette, crystal) {
      const h = chanceOf(this);
      const { OX, OY, RW, RH, TILE } = G.C;
      const { floor, floor2, floorDark, floorLight, line, accent } = palette;
      fillRect(ctx, line, OX, OY, RW, RH);
      eachCell((c, r, x, y) => {
        // One value decides the cut: below 0.14 two slabs lie one above the other, from there to
        // 0.28 side by side, and above that one fills the cell. At 0.2 the second slab moves right
        // by half a tile.
        const v = h(c, r, 1);
        const count = v < 0.28 ? 2 : 1;
        const width = v >= 0.14 && v < 0.28 ? TILE / 2 : TILE;
        const height = v < 0.14 ? TILE / 2 : TILE;
        for (let k = 0; k < count; k++) {
          const sx = x + (width < TILE ? k * width : 0) + 2;
          const sy = y + (height < TILE ? k * height : 0) + 2;
          const w = width - 4;
          const d = height - 4;
          fillRect(ctx, mixRgb(floor2, floor, h(c, r, 5 + k)), sx, sy, w, d);
          fillRect(ctx, "rgba(255,255,255,.07)", sx, sy, w, 2);
          fillRect(ctx, "rgba(255,255,255,.07)", sx, sy, 2, d);
          fillRect(ctx, "rgba(0,0,0,.2)", sx, sy + d - 2, w, 2);
          fillRect(ctx, "rgba(0,0,0,.2)", sx + w - 2, sy, 2, d);
          const spot = h(c, r, 40 + k);
          if (spot >= 0.35) continue;
          // The value that picks the colour also moves the spot off centre: 0.1 gives a dark one
          // shifted by -2.8, 0.3 a light one shifted by 5.2.
          const shift = 40 * (spot - 0.17);
          const color = rgbaOf(spot < 0.17 ? floorDark : floorLight, 0.3);
          fillEllipse(ctx, color, sx + w / 2 + shift, sy + d / 2 + shift, 0.3 * w, 0.22 * d);
        }
        if (h(c, r, 8) < 0.15) {
          ctx.strokeStyle = line;
          ctx.lineWidth = 2;
          ctx.beginPath();
          let px = x + 10 + 40 * h(c, r, 9);
          let py = y + 6;
          ctx.moveTo(px, py);
          // Each of the four steps sways up to 9 sideways and falls 10 to 16, so a crack ends 46
          // to 70 below the cell's top. Slabs of the next row are painted later and cover what
          // runs into them.
          for (let i = 0; i < 4; i++) {
            px += 18 * (h(c, r, 10 + i) - 0.5);
            py += 10 + 6 * h(c, r, 15 + i);
            ctx.lineTo(px, py);
          }
          ctx.stroke();
        }
        if (!crystal) return;
        for (let i = 0; i < 3; i++) {
          if (h(c, r, 50 + i) > 0.5) continue;
          const glint = rgbaOf(accent, 0.2 + 0.3 * h(c, r, 60 + i));
          fillEllipse(ctx, glint, x + 6 + 52 * h(c, r, 70 + i), y + 6 + 52 * h(c, r, 80 + i), 1.3, 1.3);
        }
        if (h(c, r, 90) < 0.1) {
          paintShard(ctx, x + 16 + 32 * h(c, r, 91), y + 20 + 30 * h(c, r, 92), 0.7, palette, h(c, r, 93));
        }
      });
    },

    floorPlanks(ctx, palette) {
      const h = chanceOf(this);
      const { OX, OY, RW, RH, TILE, COLS } = G.C;
      const { floor, floor2, floorDark, floorLight, line } = palette;
      // Rows are 16 high, whatever the tile size, while the pieces along them are one tile wide.
      for (let row = 0; row < RH / 16; row++) {
        const y = OY + 16 * row;
        let color = floor;
        for (let column = 0; column < COLS; column++) {
          const x = OX + column * TILE;
          // A plank runs on until the next cell that begins one, and color is carried along until
          // then. With 0.6 in column 1 and 0.3 in column 2, the first plank is two tiles long.
          const begins = column === 0 || h(column, row, 30) < 0.38;
          if (begins) color = mixRgb(floor2, floorLight, 0.6 * h(column, row, 31));
          fillRect(ctx, color, x, y, TILE, 16);
          const gy = y + 4 + 8 * h(column, row, 32);
          ctx.strokeStyle = "rgba(0,0,0,.16)";
          ctx.lineWidth = 2;
          ctx.beginPath();
          ctx.moveTo(x, gy);
          ctx.quadraticCurveTo(x + TILE / 2, gy + 8 * (h(column, row, 33) - 0.5), x + TILE, gy);
          ctx.stroke();
          if (h(column, row, 34) < 0.07) fillEllipse(ctx, rgbaOf(floorDark, 0.8), x + 32, y + 8, 4, 2.5);
          // Only a joint between two planks gets an end line and nails; column 0 lies at the
          // room's edge.
          if (!begins || column === 0) continue;
          fillRect(ctx, line, x, y, 2, 16);
          fillRect(ctx, "rgba(0,0,0,.45)", x + 4, y + 6, 2, 2);
          // This nail sits on the plank to the left, whose cell is already painted. Going from
          // right to left would bury it.
          fillRect(ctx, "rgba(0,0,0,.45)", x - 6, y + 6, 2, 2);
        }
        // Drawn after the row's cells, which would otherwise cover the seam.
        fillRect(ctx, line, OX, y, RW, 2);
        fillRect(ctx, "rgba(255,255,255,.05)", OX, y + 2, RW, 2);
      }
    },
  });
}
