/**
 * All of a room that stands still, painted once and then copied in every frame. It is painted two stage units to a
 * pixel, the grain of everything that is drawn by hand here; only light is smooth.
 */
import { discard, type Picture } from "../../core/painting";
import type { Game, Rect } from "../../game/game";
import { extend, G } from "../../namespace";
import type { RoomType, Side } from "../../world/floors/plan";
import type { Room } from "../../world/room/room";
import { rgbaOf } from "./kit";
import { finishPicture, groundOf, pictureKey } from "./painting";
import { fillRect, linear, radial } from "./shapes";

type Ctx = CanvasRenderingContext2D;

export interface RoomBackground {
  /** Copies the fixed picture, and paints it first when something in it has changed. */
  drawBackground(ctx: Ctx, game: Game): void;
  /** Paints the fixed picture; false when the device has no memory left for it. */
  renderStatic(game: Game): boolean;
  drawTint(ctx: Ctx): void;
  drawFloorShadows(ctx: Ctx): void;
  drawVignette(ctx: Ctx): void;
}

declare module "../../world/room/room" {
  interface Room extends RoomBackground {}
}

/** Steps before a device without memory is asked again. */
const RETRY = 60;

interface Tint {
  /** Laid over the stage, and over the floor once more. */
  flat: string;
  color: string;
  alpha: number;
  /** The colour gathers at the walls, not in the middle. */
  edge: boolean;
}

const tint = (flat: string, color: string, alpha: number, edge = false): Tint => ({ flat, color, alpha, edge });

const ROOM_TINT: Partial<Record<RoomType, Tint>> = {
  treasure: tint("rgba(255,200,80,.08)", "#ffd060", 0.16),
  shop: tint("rgba(255,160,90,.08)", "#ffa050", 0.12),
  boss: tint("rgba(170,20,20,.14)", "#8a0a0a", 0.34, true),
  secret: tint("rgba(120,70,210,.16)", "#5a30b0", 0.3, true),
  heal: tint("rgba(255,120,170,.09)", "#ff9ac8", 0.14),
  devil: tint("rgba(140,10,60,.18)", "#5a0620", 0.36, true),
  angel: tint("rgba(255,240,190,.12)", "#ffe9a0", 0.28, true),
};

/** What tints a room's outermost walls, for the masonry beside the stage. */
const WALL_TINTS = new Map(
  Object.entries(ROOM_TINT).map(([type, { flat, color, alpha, edge }]) => [
    type,
    edge ? [flat, rgbaOf(color, alpha)] : [flat],
  ]),
);
const NO_TINTS: readonly string[] = [];

export const wallTints = (room: Room | null | undefined): readonly string[] =>
  (room && !room.summit && WALL_TINTS.get(room.type)) || NO_TINTS;

/** Darkens the stage towards its corners, and whatever is shown beyond them. */
export function vignette(ctx: Ctx, height: number, { x, y, w, h }: Rect): void {
  const squash = 0.66;
  ctx.save();
  ctx.translate(G.C.W / 2, height / 2);
  ctx.scale(1, squash);
  const dark = radial(ctx, 0, 0, 250, 640, [0, "rgba(0,0,0,0)"], [1, "rgba(0,0,0,.55)"]);
  fillRect(ctx, dark, x - G.C.W / 2, (y - height / 2) / squash, w, h / squash);
  ctx.restore();
}

/** What the walls throw on the floor: how far and how dark. */
const SHADOWS: readonly (readonly [side: Side, reach: number, strength: number])[] = [
  ["n", 40, 0.42],
  ["n", 14, 0.5],
  ["s", 14, 0.45],
  ["w", 14, 0.5],
  ["w", 30, 0.22],
  ["e", 14, 0.5],
  ["e", 30, 0.22],
];

function drawWallShadow(ctx: Ctx, side: Side, reach: number, strength: number): void {
  const { OX, OY, RW, RH } = G.C;
  const across = side === "w" || side === "e";
  const x = side === "e" ? OX + RW : OX;
  const y = side === "s" ? OY + RH : OY;
  const inward = side === "n" || side === "w" ? reach : -reach;
  const [innerX, innerY] = across ? [x + inward, y] : [x, y + inward];
  const shadow = linear(ctx, x, y, innerX, innerY, [0, `rgba(0,0,0,${strength})`], [1, "rgba(0,0,0,0)"]);
  fillRect(ctx, shadow, x, y, across ? inward : RW, across ? RH : inward);
}

/** When a room's picture last found no memory. */
const starvedAt = new WeakMap<Room, number>();
export const isStarved = (room: Room): boolean => starvedAt.has(room);

function paintPicture(room: Room, game: Game): Picture | null {
  const ground = groundOf(room, game);
  return ground && finishPicture(ground, room, pictureKey(room, game));
}

export function setupRoomBackground(): void {
  extend<Room, RoomBackground>(G.Room.prototype, {
    drawBackground(ctx, game) {
      const { W, WH } = G.C;
      const key = pictureKey(this, game);
      this._used = game.frame;
      const starved = starvedAt.get(this);
      const mayTry = starved === undefined || Math.abs(game.frame - starved) >= RETRY;
      if ((!this._bg || this._bgKey !== key) && mayTry) {
        if (this.renderStatic(game)) {
          this._bgKey = key;
          starvedAt.delete(this);
          game.trimStatic(this);
        } else starvedAt.set(this, game.frame);
      }
      if (this._bg) ctx.drawImage(this._bg, 0, 0, W, WH);
      else fillRect(ctx, this.look.pal.floor, 0, 0, W, WH);
    },

    renderStatic(game) {
      if (!this.rockVar.length) this.initDecor();
      if (this._bg) discard(this._bg);
      let picture = paintPicture(this, game);
      if (!picture) {
        game.freeRooms(); // a device out of memory gets it back from the other rooms
        picture = paintPicture(this, game);
      }
      this._bg = picture;
      if (!picture) {
        this.freeStatic();
        return false;
      }
      if (this.type === "boss" && !this.summit) this.renderRunes(G.RS || 1);
      return true;
    },

    drawTint(ctx) {
      const spec = this.summit ? undefined : ROOM_TINT[this.type];
      if (!spec) return;
      const { W, WH, OX, OY, RW, RH, CX, CY } = G.C;
      const { flat, color, alpha, edge } = spec;
      fillRect(ctx, flat, 0, 0, W, WH);
      fillRect(ctx, flat, OX, OY, RW, RH);
      const tone = (share: number): string => rgbaOf(color, share * alpha);
      const [middle, bend, half, rim] = edge ? [0, 0.55, 0.4, 1] : [1, 0.6, 0.35, 0];
      const glow = radial(ctx, CX, CY, 40, 520, [0, tone(middle)], [bend, tone(half)], [1, tone(rim)]);
      fillRect(ctx, glow, 0, 0, W, WH);
    },

    drawFloorShadows(ctx) {
      const { OX, OY, RW, RH, CX, CY } = G.C;
      const lampsAbove = this.type === "shop"; // they light the shelves below
      for (const [side, reach, strength] of SHADOWS) {
        drawWallShadow(ctx, side, reach, lampsAbove && side === "n" ? strength / 3 : strength);
      }
      const light = radial(ctx, CX, CY, 40, 430, [0, "rgba(255,255,255,.08)"], [1, "rgba(255,255,255,0)"]);
      fillRect(ctx, light, OX, OY, RW, RH);
    },

    drawVignette(ctx) {
      const { W, WH } = G.C;
      vignette(ctx, WH, { x: 0, y: 0, w: W, h: WH });
    },
  });
}
