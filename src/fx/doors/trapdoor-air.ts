/** What rises from a trapdoor, what flies when it bursts open, and how players fall into it. */
import type { Player } from "../../combat/player/player";
import { light, rgba } from "../../core/colours";
import { extend, G } from "../../namespace";
import type { Palette } from "../../world/floors/floor";
import { fillDisc, ink } from "../brush/brush";
import { hash } from "../brush/colours";
import { starPath } from "../brush/glows";
import type { FX, FxRoom } from "../fx";

type Ctx = CanvasRenderingContext2D;

export interface FxTrapdoorAir {
  /** When the hatch breaks open. */
  trapdoorBurst(room: FxRoom, x: number, y: number, pal: Palette | null): void;
  /** Over the whole screen while a floor is left, from 0 to 1. */
  drawTrapdoorDescent(ctx: Ctx, x: number, y: number, k: number): void;
  /**
   * Draws the player sinking, with `k` as the share of the fall. It changes `player.scale` only
   * while the sprite is drawn.
   */
  drawTrapdoorFall(ctx: Ctx, player: Player, k: number): void;
}

declare module "../fx" {
  interface FX extends FxTrapdoorAir {}
}

const TURN = 2 * Math.PI;
const ACCENT = "#9ad0ff";

/**
 * One gradient for each colour, built around the origin. A canvas gradient follows the transform
 * in force when it is painted, so drawLightShaft moves the origin to the pit instead of building a
 * new one for each place.
 */
const shafts = new Map<string, CanvasGradient>();
let vignette: CanvasGradient | undefined;

/**
 * Looked up at each call, so a change of floor shows at once. Null when there is no game or no
 * floor.
 */
export const floorPalette = (): Palette | null => G.game?.floorDef?.pal ?? null;

export function drawLightShaft(ctx: Ctx, x: number, y: number, color: string, alpha: number): void {
  let shaft = shafts.get(color);
  if (!shaft) {
    shaft = ctx.createLinearGradient(0, -130, 0, 0);
    shaft.addColorStop(0, rgba(color, 0));
    shaft.addColorStop(0.75, rgba(color, 0.26));
    shaft.addColorStop(1, rgba(color, 0.42));
    shafts.set(color, shaft);
  }
  ctx.save();
  // Multiplied, so that a fade set by the caller still counts. The cap matters because a canvas
  // ignores an opacity above 1 and would keep the old one.
  ctx.globalAlpha *= Math.min(1, alpha);
  ctx.translate(x, y);
  ctx.fillStyle = shaft;
  ctx.beginPath();
  ctx.moveTo(-16, -130);
  ctx.lineTo(16, -130);
  ctx.lineTo(34, 0);
  ctx.lineTo(-34, 0);
  ctx.fill();
  ctx.restore();
}

/** Sparks that rise out of the pit, and specks of the floor that are drawn into it. */
export function drawRisingMotes(ctx: Ctx, x: number, y: number, t: number, color: string, speed = 1): void {
  for (let i = 0; i < 8; i++) {
    // Length of one rise. For i = 2 it is 64 at speed 1 and 21 at speed 3. Speed changes the
    // sparks alone, not the specks further down.
    const period = Math.round((50 + 7 * i) / speed);
    const clock = t + 23 * i;
    const f = (clock % period) / period;
    // The number of finished rises goes into the hash, so a spark holds its column on the way up
    // and takes a new one for the next rise.
    const place = hash(i + 60, Math.floor(clock / period)) - 0.5;
    const [mx, my] = [x + 54.4 * place + 3 * Math.sin(t / 9 + i), y + 6 - 72 * f];
    const size = 1.2 + 2 * Math.sin(Math.PI * f);
    const tone = i % 3 ? color : "#ffffff";
    // Zero at both ends of the rise, which hides the jump from the top back into the pit.
    const alpha = 0.9 * Math.sin(Math.PI * f);
    if (i % 2) {
      fillDisc(ctx, mx, my, 0.7 * size, tone, alpha);
      continue;
    }
    ctx.fillStyle = ink(tone, alpha);
    starPath(ctx, mx, my, size, 4, 0.35, 3 * f);
    ctx.fill();
  }
  const dust = floorPalette()?.rockLight ?? "#b8b0a0";
  for (let i = 0; i < 7; i++) {
    const period = 80 + 11 * i;
    const clock = t + 31 * i;
    const f = (clock % period) / period;
    // Each speck winds inward by 2.6 radians while its distance shrinks from 84 to 6. Halving the
    // vertical part below flattens the path, so it seems to lie on the floor.
    const angle = TURN * hash(i + 40, Math.floor(clock / period)) + 2.6 * f;
    const away = 78 * (1 - f) + 6;
    const [sx, sy] = [x + Math.cos(angle) * away, y + 4 + 0.5 * Math.sin(angle) * away + 6 * f];
    fillDisc(ctx, sx, sy, 1.6, dust, 0.7 * Math.min(1, 4 * f) * (1 - f));
  }
}

/** Darkness that closes in around the origin. */
function drawVignette(ctx: Ctx, x: number, y: number, alpha: number): void {
  if (!vignette) {
    // Clear within 60 of the centre and black from 760 outwards. Built once around the origin and
    // moved by the transform, like the shafts.
    vignette = ctx.createRadialGradient(0, 0, 60, 0, 0, 760);
    vignette.addColorStop(0, "rgba(0,0,0,0)");
    vignette.addColorStop(1, "#000");
  }
  ctx.save();
  ctx.globalAlpha *= alpha;
  ctx.translate(x, y);
  ctx.fillStyle = vignette;
  ctx.fillRect(-1200, -800, 2400, 1600);
  ctx.restore();
}

export function setupFxTrapdoorAir(): void {
  extend<FX, FxTrapdoorAir>(G.FX, {
    trapdoorBurst(room, x, y, pal) {
      const { FX } = G;
      // The defaults step in for a missing palette and for single colours that are undefined.
      const { rock = "#777777", rockDark = "#444444", accent = ACCENT } = pal ?? {};
      FX.push(room, new FX.Flash(x, y + 4, 100, 16, light(accent, 0.6), { core: "#fff" }), true);
      FX.push(room, new FX.Ring(x, y + 4, 10, 80, 24, "#fff", 4, { squash: 0.55 }), true);
      FX.push(room, new FX.Ring(x, y + 4, 6, 60, 30, accent, 3, { squash: 0.55, alpha: 0.7 }), true);

      // All scatter is fixed, so that every page of a shared run shows the same burst.
      const rubble = { shape: "square", grav: 0.22, floor: y + 12, drag: 0.96, spin: 0.2 } as const;
      // Pieces leave at even angles, nudged by a hash. Canvas y grows downward, so the amount
      // subtracted from vy throws them up before gravity takes over.
      for (let n = 0; n < 26; n++) {
        const angle = (TURN * n) / 26 + 0.3 * hash(n, 7);
        const speed = 3 + 4 * hash(n, 8);
        const vy = 0.6 * Math.sin(angle) * speed - 3 - 3 * hash(n, 9);
        const tone = n % 3 ? rock : rockDark;
        const [life, size] = [30 + 25 * hash(n, 10), 2.5 + 3 * hash(n, 11)];
        FX.push(room, new FX.Spark(x, y + 2, Math.cos(angle) * speed, vy, tone, life, size, rubble), true);
      }

      const splinter = { shape: "streak", grav: 0.24, floor: y + 14, drag: 0.97, shrink: false } as const;
      for (let n = 0; n < 7; n++) {
        const angle = (TURN * n) / 7 + 0.4;
        const speed = 4 + 3 * hash(n, 15);
        const vy = 0.6 * Math.sin(angle) * speed - 4;
        const tone = n % 2 ? "#34343f" : "#6a6a7a";
        const life = 36 + 20 * hash(n, 16);
        FX.push(room, new FX.Spark(x, y, Math.cos(angle) * speed, vy, tone, life, 2.2, splinter), true);
      }

      for (let n = 0; n < 4; n++) {
        const [dustX, drift] = [x + 40 * (hash(n, 12) - 0.5), 0.8 * (hash(n, 14) - 0.5)];
        FX.push(room, new FX.Smoke(dustX, y + 6, drift, -0.6, 10, 26, 50 + 6 * n, "#8a8070"), true);
      }
    },

    drawTrapdoorDescent(ctx, x, y, k) {
      const past = G.M.clamp(k, 0, 1);
      const accent = floorPalette()?.accent ?? ACCENT;
      ctx.save();
      drawVignette(ctx, x, y, 0.9 * past);
      drawLightShaft(ctx, x, y, accent, 1);
      G.FX.glowFast(ctx, x, y + 4, 60 + 90 * past, accent, 0.3 + 0.5 * past);
      ctx.lineWidth = 2;
      for (let j = 0; j < 3; j++) {
        // Three rings, a third of a cycle apart, that tighten and brighten as f grows. Halfway
        // down, the first has f = 0.8, so its radius is 40 and its opacity 0.64.
        const f = (1.6 * past + j / 3) % 1;
        const r = 150 * (1 - f) + 10;
        ctx.strokeStyle = ink(accent, 0.8 * f);
        ctx.beginPath();
        ctx.ellipse(x, y + 2, r, 0.6 * r, 0, 0, TURN);
        ctx.stroke();
      }
      // The clock comes from the progress, not from time: it runs from 0 to 210 in whole steps, so
      // the same k gives the same picture.
      drawRisingMotes(ctx, x, y, 3 * Math.round(70 * past), accent, 3);
      ctx.restore();
    },

    drawTrapdoorFall(ctx, player, k) {
      const { x, y, scale } = player;
      // Squared, so the fall begins slowly. At k = 0.5 it is 0.25: the scale is down to 0.825 of
      // its value, the opacity is 0.775 and the sprite sits 4.5 lower.
      const sunk = G.M.clamp(k, 0, 1) ** 2;
      player.scale = scale * (1 - 0.7 * sunk);
      ctx.save();
      // Moving there and back makes the player's own position the pivot of the sway.
      ctx.translate(x, y);
      ctx.rotate(0.12 * Math.sin(9 * k) * (1 - sunk));
      ctx.translate(-x, -y);
      // The scale belongs to the live player, so it is put back even when drawSprite throws, as is
      // the canvas state.
      try {
        player.drawSprite(ctx, { alpha: 1 - 0.9 * sunk, oy: 18 * sunk });
      } finally {
        player.scale = scale;
        ctx.restore();
      }
    },
  });
}
