/** The dark of a room and the lights that open it, and the shafts of daylight that fall into some rooms. */
import { page } from "../../core/page";
import { type Picture, painted } from "../../core/painting";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { cellHash, flicker, rgbaOf } from "../room/kit";
import { fillLight, linear } from "../room/shapes";
import { cutThreats } from "./threats";

/**
 * Lays a sheet of darkness over the room with holes where there is light, and separately draws
 * slanted shafts of daylight. `drawLightLayer` composes the sheet on a small canvas shared by all
 * rooms: it fills it, takes darkness away around players, lights and threats, adds a tint of
 * colour, and copies it enlarged onto the stage. That order is bound to the canvas's blending
 * mode, which is switched between the steps. `drawLightShafts` needs none of this; it paints
 * directly on the stage whatever `shaftsOf` chooses for the room.
 */
type Ctx = CanvasRenderingContext2D;

export interface RoomLighting {
  drawLightLayer(ctx: Ctx, game: Game): void;
  drawLightShafts(ctx: Ctx): void;
}

declare module "../../world/room/room" {
  interface Room extends RoomLighting {}
}

/** Stage units in a pixel of the dark where the stage is drawn plainly: it changes too softly for anybody to see them. */
const COARSE = 4;
const PLAYER_LIGHT = 230;
const GHOST_LIGHT = 90;
const CRYSTAL_LIGHT = 90;

/**
 * One canvas and its context for all rooms, made at the first dark frame and then reused.
 */
let dark: HTMLCanvasElement | undefined;
let darkCtx: Ctx | null = null;

/** Discs of light, each painted once: copying one costs a third of a gradient. */
const SPRITE_R = 64;
const sprites = new Map<string, Picture>();

/** Falls off evenly from the middle to the rim. */
function lightSprite(color: string): Picture {
  let sprite = sprites.get(color);
  if (!sprite) {
    const r = SPRITE_R;
    sprite = painted(2 * r, 2 * r, (ctx) => fillLight(ctx, color, 1, r, r, 0, r));
    sprites.set(color, sprite);
  }
  return sprite;
}

function openDark(): Ctx | null {
  const { W, WH } = G.C;
  // With `RS` 2, k is 0.5 and a stage 1000 wide gets a sheet of 500. The transform below lets
  // callers go on in stage units.
  const k = (G.RS || 1) / COARSE;
  const [width, height] = [Math.round(W * k), Math.round(WH * k)];
  if (!dark) {
    dark = page.surface(width, height);
    darkCtx = dark.getContext("2d");
  }
  // Only on a change, since setting a canvas's size empties it and resets its context. That is
  // also why transform and smoothing are set afterwards, each time.
  if (dark.width !== width) dark.width = width;
  if (dark.height !== height) dark.height = height;
  if (!darkCtx) return null;
  darkCtx.setTransform(k, 0, 0, k, 0, 0);
  darkCtx.imageSmoothingEnabled = false;
  return darkCtx;
}

function disc(ctx: Ctx, sprite: Picture, x: number, y: number, r: number, strength: number): void {
  // Stays set after the call, so whoever fills next has to set the opacity anew.
  ctx.globalAlpha = strength;
  ctx.drawImage(sprite, x - r, y - r, 2 * r, 2 * r);
}

/** Takes darkness away. */
const cut = (ctx: Ctx, x: number, y: number, r: number, strength: number): void =>
  disc(ctx, lightSprite("#000000"), x, y, r, strength);

function cutPlayers(ctx: Ctx, { players }: Game, radius: number): void {
  for (const { x, y, dead } of players) {
    if (!dead) cut(ctx, x, y - 8, radius, 1);
    else if (players.length > 1) cut(ctx, x, y - 8, GHOST_LIGHT, 0.6);
  }
}

function cutCrystals(ctx: Ctx, room: Room, frame: number): void {
  const { OX, OY, TILE } = G.C;
  room.tiles.forEach((row, r) => {
    row.forEach((tile, c) => {
      if (tile !== 1) return;
      // The seed differs from tile to tile, so neighbours don't flicker as one: column 2, row 1
      // gives 69.
      const radius = CRYSTAL_LIGHT * flicker(frame, 31 * c + 7 * r, 0.12);
      cut(ctx, OX + c * TILE + 32, OY + r * TILE + 36, radius, 0.75);
    });
  });
}

interface Shafts {
  count: number;
  color: string;
  alpha: number;
  place(i: number): { x: number; width: number; slant: number };
}

function shaftsOf({ type, salt, look }: Room): Shafts | null {
  const { OX, RW, CX } = G.C;
  // Rests on the room's `salt`, so the shafts keep their places from frame to frame; `detail`
  // separates the values drawn for one shaft.
  const h = (i: number, detail: number): number => cellHash(i, detail, salt);
  if (type === "treasure") {
    // Four shafts around the centre, at -120, -40, 40 and 120, with slants of -45, -15, 15 and 45:
    // they spread like a fan. The look's `rays` isn't asked here.
    const place = (i: number) => ({ x: CX - 120 + 80 * i, width: 30 + 20 * h(i, 51), slant: 30 * (i - 1.5) });
    return { count: 4, color: "rgb(255,220,120)", alpha: 0.16, place };
  }
  if (!look.light?.rays || type === "boss" || type === "secret") return null;
  const place = (i: number) => ({
    x: OX + 120 + h(i, 50) * (RW - 240),
    width: 40 + 40 * h(i, 51),
    slant: 40 * h(i, 52) - 60,
  });
  return { count: 3, color: "rgb(255,250,200)", alpha: 0.1, place };
}

export function setupLights(): void {
  extend<Room, RoomLighting>(G.Room.prototype, {
    drawLightLayer(ctx, game) {
      const { light, deco } = this.look;
      // No light in the look, or an ambient of 0, means no darkness at all.
      if (!light?.ambient) return;
      const shade = openDark();
      if (!shade || !dark) return;
      const { W, WH } = G.C;
      const { frame } = game;
      // The last frame left the opacity of its final disc, which would thin the darkness.
      shade.globalAlpha = 1;
      // Replaces what the sheet held, transparent holes included, so it needs no clearing; plain
      // drawing would pile up darkness frame after frame.
      shade.globalCompositeOperation = "copy";
      shade.fillStyle = rgbaOf(light.color ?? "#000", light.ambient);
      shade.fillRect(0, 0, W, WH);

      // From here on a disc's opacity removes darkness and its colour doesn't matter. Holes
      // multiply: where two lights take half each, a quarter of the dark remains.
      shade.globalCompositeOperation = "destination-out";
      cutPlayers(shade, game, light.player ?? PLAYER_LIGHT);
      for (const { x, y, r, a, seed, flick } of this.lights) cut(shade, x, y, r * flicker(frame, seed, flick), a);
      if (deco.rock === "crystal") cutCrystals(shade, this, frame);
      // Has to come while drawing still takes away, before the mode changes below.
      cutThreats(shade, this, game, light.ambient);

      shade.globalCompositeOperation = "source-over";
      for (const { x, y, r, a, col, seed, flick } of this.lights) {
        // The shifted seed makes the colour waver out of step with its hole. For r = 200 it
        // reaches 160 before the flicker.
        const reach = 0.8 * r * flicker(frame, seed + 3, flick);
        disc(shade, lightSprite(col), x, y, reach, 0.22 * a);
      }
      ctx.drawImage(dark, 0, 0, W, WH);
    },

    drawLightShafts(ctx) {
      const shafts = shaftsOf(this);
      if (!shafts) return;
      const { OX, OY, RW, RH } = G.C;
      const { count, color, alpha, place } = shafts;
      const bottom = OY + RH;
      ctx.save();
      ctx.beginPath();
      ctx.rect(OX, OY, RW, RH);
      // Keeps the shafts within the room's rectangle however they lean; only the `restore` at the
      // end lifts it.
      ctx.clip();
      const tone = (share: number): string => rgbaOf(color, share * alpha);
      // One gradient serves all shafts, as it depends on height alone: an alpha of 0.1 is down to
      // 0.05 at seven tenths of the way and gone at the bottom.
      ctx.fillStyle = linear(ctx, 0, OY, 0, bottom, [0, tone(1)], [0.7, tone(0.5)], [1, tone(0)]);
      for (let i = 0; i < count; i++) {
        const { x, width, slant } = place(i);
        ctx.beginPath();
        ctx.moveTo(x, OY);
        ctx.lineTo(x + width, OY);
        // The foot moves by `slant` and widens by 20 on both sides: a shaft 40 wide at the top is
        // 80 wide below.
        ctx.lineTo(x + width + slant + 20, bottom);
        ctx.lineTo(x + slant - 20, bottom);
        ctx.fill();
      }
      ctx.restore();
    },
  });
}
