/** The rocks of a room, in the look of its floor. */
import type { Picture } from "../../core/painting";
import { extend, G } from "../../namespace";
import type { FloorDef, Palette, RockLook } from "../../world/floors/floor";
import type { Room } from "../../world/room/room";
import { snowOn } from "../landmarks/drifts";
import { cellHash } from "./kit";
import { fullPalette } from "./palette";
import { GRAIN, type Pixels } from "./pixels";
import { ROCK_ART } from "./rocks-art";
import { fillEllipse, fillLight } from "./shapes";

/**
 * Gives rooms two methods that walk the tiles and act on those of kind 1: one paints a shadow and
 * a rock there, the other cuts the rock's shape out of what the context already holds. Both go
 * through the same copying step, so with the same palette and style the shapes and positions
 * agree. A picture is painted when first asked for, snow included, and then kept by palette
 * object, style and variant.
 */
type Ctx = CanvasRenderingContext2D;

export interface RoomRocks {
  drawRocks(ctx: Ctx, palette: Palette, style: RockLook): void;
  /** Takes away what lies on the floor where a rock stands on it. */
  clearRocks(ctx: Ctx): void;
}

declare module "../../world/room/room" {
  interface Room extends RoomRocks {}
}

interface RockPicture {
  surface: Picture;
  left: number;
  top: number;
}

/** Every style has three looks, and a floor has one or two styles. */
const pictures = new WeakMap<Palette, Map<string, RockPicture>>();

/** Covers what looks up, a little deeper here than there. */
function coverWithSnow({ data, columns, rows }: Pixels, depth: number): void {
  for (let column = 0; column < columns; column++) {
    let row = 0;
    while (row < rows && data[4 * (row * columns + column) + 3] < 200) row++;
    // The topmost solid pixel keeps its colour and the snow starts below it. With depth 5 and a
    // hash of 0.5 this adds round(5 * 1) = 5 pixels, the last one bluish. Depth 0 adds none, and
    // an empty column has `row` at `rows`, so nothing is painted.
    const end = Math.min(rows, row + 1 + Math.round(depth * (0.6 + 0.8 * cellHash(column >> 1, 0, 31))));
    for (let y = row + 1; y < end; y++) {
      const at = 4 * (y * columns + column);
      // Three bytes are set and alpha stays, so snow never changes the shape that clearRocks cuts
      // out.
      if (data[at + 3] > 200) data.set(y === end - 1 ? [176, 202, 228] : [246, 251, 255], at);
    }
  }
}

function pictureOf(style: RockLook, variant: number, palette: Palette, floor: FloorDef | null): RockPicture {
  let kept = pictures.get(palette);
  if (!kept) pictures.set(palette, (kept = new Map()));
  const key = `${style}${variant}`;
  let picture = kept.get(key);
  if (!picture) {
    const art = ROCK_ART[style](variant, palette);
    coverWithSnow(art, snowOn(floor)); // each floor where snow lies has a palette of its own
    picture = { surface: art.surface(), left: art.left, top: art.top };
    kept.set(key, picture);
  }
  return picture;
}

const known = (style: RockLook): RockLook => (Object.hasOwn(ROCK_ART, style) ? style : "stone");

function copyRock(ctx: Ctx, room: Room, palette: Palette, style: RockLook, column: number, row: number): void {
  const { OX, OY, TILE } = G.C;
  // A tile without a variant counts as 0, and the remainder picks one of three looks: 5 gives 2.
  const { surface, left, top } = pictureOf(style, (room.rockVar[row]?.[column] ?? 0) % 3, palette, room.game.floorDef);
  const [x, y] = [OX + column * TILE + left, OY + row * TILE + top];
  ctx.drawImage(surface, x, y, GRAIN * surface.width, GRAIN * surface.height);
}

export function setupRocks(): void {
  extend<Room, RoomRocks>(G.Room.prototype, {
    drawRocks(ctx, palette, look) {
      const { OX, OY, TILE } = G.C;
      const style = known(look);
      this.tiles.forEach((row, r) => {
        row.forEach((kind, c) => {
          if (kind !== 1) return;
          const [x, y] = [OX + c * TILE, OY + r * TILE];
          fillEllipse(ctx, "rgba(0,0,0,.32)", x + 36, y + 52, 27, 10);
          // The light lies over the shadow but under its own rock, which is copied last.
          if (style === "crystal") fillLight(ctx, palette.accent, 0.35, x + 32, y + 40, 4, 36);
          copyRock(ctx, this, palette, style, c, r);
        });
      });
    },

    clearRocks(ctx) {
      const { pal, deco } = this.look;
      const palette = fullPalette(pal);
      const style = known(deco.rock);
      const before = ctx.globalCompositeOperation;
      // Now only the picture's alpha matters: solid pixels erase, clear ones leave what is there.
      // Shadow and light are not part of the picture, so they cut nothing.
      ctx.globalCompositeOperation = "destination-out";
      for (let r = 0; r < this.tiles.length; r++) {
        for (let c = 0; c < this.tiles[r].length; c++) {
          if (this.tiles[r][c] === 1) copyRock(ctx, this, palette, style, c, r);
        }
      }
      ctx.globalCompositeOperation = before;
    },
  });
}
