/** The fit of the stage to the window, and the masonry that fills what the stage leaves free. */
import { vignette, wallTints } from "../../fx/room/background";
import { showsLights } from "../../fx/room/frame";
import { fullPalette } from "../../fx/room/palette";
import { drawBrick } from "../../fx/room/walls";
import type { Rect } from "../../game/game";
import { KeptPanel } from "../../hud/play/kept-panel";
import { G } from "../../namespace";
import type { Palette } from "../../world/floors/floor";
import { mix, rgba } from "../colours";
import { beginNew } from "../unfolding";

/** Window pixels are the browser's layout pixels; the rest is in stage units. */
export interface View {
  /** Window pixels in a stage unit. */
  s: number;
  /** The stage's upper left corner in window pixels. */
  ox: number;
  oy: number;
  vw: number;
  vh: number;
  /** Canvas pixels in a stage unit, and in a window pixel. */
  sc: number;
  q: number;
  /** The window's edges. */
  x0: number;
  y0: number;
  x1: number;
  y1: number;
  /** The edges of what no display cut-out covers. */
  sx0: number;
  sy0: number;
  sx1: number;
  sy1: number;
}

declare module "../../namespace" {
  interface Namespace {
    view: View;
    drawMargins(): void;
  }
}

const BRICK_W = 48;
const BRICK_H = 24;
/** The stage's size, which a room cannot change. */
const W = 1024;
const H = 576;

export function fitView(width: number, height: number, pixelRatio: number): View {
  const { l, r, t, b } = G.Mobile.is ? G.Mobile.safe() : { l: 0, r: 0, t: 0, b: 0 };
  const vw = Math.max(1, width);
  const vh = Math.max(1, height);
  const aw = Math.max(1, vw - l - r);
  const ah = Math.max(1, vh - t - b);
  const s = Math.min(aw / W, ah / H);
  const ox = l + (aw - W * s) / 2;
  const oy = t + (ah - H * s) / 2;
  const q = G.RS >= 2 ? Math.max(1, Math.min(G.Perf.sharpness(), pixelRatio || 1)) : Math.min(1, 1 / s);
  return {
    s,
    ox,
    oy,
    vw,
    vh,
    q,
    sc: s * q,
    x0: -ox / s,
    y0: -oy / s,
    x1: (vw - ox) / s,
    y1: (vh - oy) / s,
    sx0: (l - ox) / s,
    sy0: (t - oy) / s,
    sx1: (vw - r - ox) / s,
    sy1: (vh - b - oy) / s,
  };
}

/** Fits canvas and drawing context to the window. Sizes are assigned only when they change, since that clears the canvas. */
export function fitStage(canvas: HTMLCanvasElement, ctx: CanvasRenderingContext2D): void {
  const view = fitView(innerWidth, innerHeight, devicePixelRatio);
  const width = Math.round(view.vw * view.q);
  const height = Math.round(view.vh * view.q);
  if (canvas.width !== width) canvas.width = width;
  if (canvas.height !== height) canvas.height = height;
  const cssWidth = `${view.vw}px`;
  const cssHeight = `${view.vh}px`;
  if (canvas.style.width !== cssWidth) canvas.style.width = cssWidth;
  if (canvas.style.height !== cssHeight) canvas.style.height = cssHeight;
  G.view = view;
  ctx.setTransform(view.sc, 0, 0, view.sc, view.ox * view.q, view.oy * view.q);
  ctx.imageSmoothingEnabled = false;
}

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

export function setupView(): void {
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
