/** The masonry that fills what the stage leaves free of the window. */
import { STAGE, type View } from "../../core/browser/view";
import { mix, rgba } from "../../core/colours";
import { beginNew } from "../../core/unfolding";
import type { Rect } from "../../game/game";
import { KeptPanel } from "../../hud/play/kept-panel";
import { G } from "../../namespace";
import type { Palette } from "../../world/floors/floor";
import { vignette, wallTints } from "./background";
import { showsLights } from "./frame";
import { fullPalette } from "./palette";
import { drawBrick } from "./walls";

declare module "../../namespace" {
  interface Namespace {
    drawMargins(): void;
  }
}

const BRICK_W = 48;
const BRICK_H = 24;
const { w: W, h: H } = STAGE;

const IN_RUN = new Set(["play", "pause", "inventory", "dead", "win"]);

/** A brick's shade: always the same for the same place. */
function brickShade(column: number, row: number): number {
  const hash = Math.imul(column, 73856093) ^ Math.imul(row, 19349663);
  return ((hash >>> 0) % 1000) / 1000;
}

function drawBricks(ctx: CanvasRenderingContext2D, { wall, wallLight, mortar }: Palette): void {
  const { x0, y0, x1, y1 } = G.view;
  for (let row = Math.floor(y0 / BRICK_H); row * BRICK_H < y1; row++) {
    const y = row * BRICK_H;
    const shift = row & 1 ? BRICK_W / 2 : 0;
    for (let column = Math.floor(x0 / BRICK_W) - 1; column * BRICK_W + shift < x1; column++) {
      const x = column * BRICK_W + shift;
      const behindStage = x >= 0 && x + BRICK_W <= W && y >= 0 && y + BRICK_H <= H;
      const shade = brickShade(column, row);
      if (!behindStage) drawBrick(ctx, mix(wall, wallLight, 0.55 * shade), mortar, x, y, shade);
    }
  }
}

/** Towards the window's sides it grows darker, so that the eye stays on the stage. */
function fadeSides(ctx: CanvasRenderingContext2D): void {
  const { x0, y0, x1, y1 } = G.view;
  if (x0 >= 0) return;
  for (const [from, to] of [
    [x0, 0],
    [x1, W],
  ]) {
    const fade = ctx.createLinearGradient(from, 0, to, 0);
    fade.addColorStop(0, "rgba(0,0,0,.3)");
    fade.addColorStop(1, "rgba(0,0,0,0)");
    ctx.fillStyle = fade;
    ctx.fillRect(Math.min(from, to), y0, Math.abs(to - from), y1 - y0);
  }
}

/** All that the stage's own walls get, in the same order: nobody should see where they end. */
function paintMasonry(ctx: CanvasRenderingContext2D, pal: Palette, veils: readonly string[], gloom: string): void {
  beginNew();
  const { x0, y0, x1, y1 } = G.view;
  const cover = (color: string): void => {
    ctx.fillStyle = color;
    ctx.fillRect(x0, y0, x1 - x0, y1 - y0);
  };
  const palette = fullPalette(pal);
  cover(palette.mortar);
  drawBricks(ctx, palette);
  veils.forEach(cover);
  vignette(ctx, H, { x: x0, y: y0, w: x1 - x0, h: y1 - y0 });
  if (gloom) cover(gloom);
  fadeSides(ctx);
}

/** What the window shows on each side of the stage. */
function margins({ x0, y0, x1, y1 }: View): Rect[] {
  return [
    { x: x0, y: y0, w: -x0, h: y1 - y0 },
    { x: W, y: y0, w: x1 - W, h: y1 - y0 },
    { x: 0, y: y0, w: W, h: -y0 },
    { x: 0, y: H, w: W, h: y1 - H },
  ];
}

/** Hundreds of bricks that never change: each side is one picture, copied. Play may have fewer pixels than its pause. */
const newSides = () => Array.from({ length: 4 }, () => new KeptPanel());
const sidesOf = { play: newSides(), still: newSides() };

export function setupMargins(): void {
  G.drawMargins = () => {
    const { view, game } = G;
    if (view.ox < 1 && view.oy < 1) return;
    const { ctx, room, state } = game;
    const look = IN_RUN.has(state) ? (room?.look ?? game.floorDef) : null;
    if (look?.pal) {
      const { pal, light } = look;
      const veils = wallTints(room);
      const gloom = showsLights() && light?.ambient ? rgba(light.color ?? "#000", light.ambient) : "";
      const sides = sidesOf[state === "play" ? "play" : "still"];
      margins(view).forEach((side, i) => {
        if (side.w > 0 && side.h > 0)
          sides[i].draw(ctx, side, [pal, veils, gloom], (own) => paintMasonry(own, pal, veils, gloom));
      });
      return;
    }
    ctx.fillStyle = "#07060c";
    G.HUD.fullRect(ctx);
  };
}
