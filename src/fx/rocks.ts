/** The rocks of a room, in the look of its floor. */
import { extend, G } from "../namespace";
import type { Palette, RockLook } from "../world/floor-def";
import type { Room } from "../world/room";
import { ROCK_ART } from "./rocks-art";
import { rgbaOf } from "./room-kit";
import { GRAIN } from "./room-pixels";
import { fillEllipse, fillRect, radial } from "./room-shapes";

type Ctx = CanvasRenderingContext2D;

export interface RoomRocks {
  drawRocks(ctx: Ctx, palette: Palette, style: RockLook): void;
}

declare module "../world/room" {
  interface Room extends RoomRocks {}
}

/**
 * `left` and `top` lead from the tile's corner to the picture's.
 */
interface RockPicture {
  surface: HTMLCanvasElement;
  left: number;
  top: number;
}

/** Every style has three looks, and a floor has one or two styles. */
const pictures = new WeakMap<Palette, Map<string, RockPicture>>();

/**
 * Painted on first use, then kept under a key such as "crystal2" for as long as the palette object
 * lives. A palette is known by identity: an equal copy has its rocks painted again, and a colour
 * changed in place does not show.
 */
function pictureOf(style: RockLook, variant: number, palette: Palette): RockPicture {
  let kept = pictures.get(palette);
  if (!kept) pictures.set(palette, (kept = new Map()));
  const key = `${style}${variant}`;
  let picture = kept.get(key);
  if (!picture) {
    const art = ROCK_ART[style](variant, palette);
    picture = { surface: art.surface(), left: art.left, top: art.top };
    kept.set(key, picture);
  }
  return picture;
}

export function setupRocks(): void {
  extend<Room, RoomRocks>(G.Room.prototype, {
    drawRocks(ctx, palette, style) {
      const { OX, OY, TILE } = G.C;
      // Own keys only, so a name that every object inherits does not pass for a style.
      const known = Object.hasOwn(ROCK_ART, style) ? style : "stone";
      const { accent } = palette;
      this.tiles.forEach((row, r) => {
        row.forEach((kind, c) => {
          if (kind !== 1) return;
          const [x, y] = [OX + c * TILE, OY + r * TILE];
          // Shadow and glow come before the rock, which has to cover them.
          fillEllipse(ctx, "rgba(0,0,0,.32)", x + 36, y + 52, 27, 10);
          if (known === "crystal") {
            const glow = radial(ctx, x + 32, y + 40, 4, 36, [0, rgbaOf(accent, 0.35)], [1, rgbaOf(accent, 0)]);
            fillRect(ctx, glow, x - 4, y + 4, 72, 72);
          }
          // A tile without a noted variant takes look 0; higher numbers wrap, so 7 gives look 1.
          const { surface, left, top } = pictureOf(known, (this.rockVar[r]?.[c] ?? 0) % 3, palette);
          // One pixel of the picture covers GRAIN stage units each way.
          ctx.drawImage(surface, x + left, y + top, GRAIN * surface.width, GRAIN * surface.height);
        });
      });
    },
  });
}
