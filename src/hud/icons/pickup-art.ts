/** Coins, keys and chests on a room's floor, as pixel art. `t` is the thing's own clock in steps. */
import type { FX } from "../../fx/fx";
import { extend, G } from "../../namespace";
import type { Ctx } from "../hud";

/**
 * Draws what lies on the floor in layers: a glow, the picture copied by `G.Pix`, then small glints
 * on top. All movement comes from `t`; nothing is remembered between frames, so the caller has to
 * advance that clock. `setupPickupArt` puts the three on `G.FX`, and `G.Pix` must be there by the
 * first draw.
 */
export interface PickupArt {
  drawCoin(ctx: Ctx, x: number, y: number, t: number, nugget: boolean): void;
  drawKey(ctx: Ctx, x: number, y: number, t: number): void;
  drawChest(ctx: Ctx, x: number, y: number, t: number, golden: boolean): void;
}

declare module "../../fx/fx" {
  interface FX extends PickupArt {}
}

/** A star that swells and fades within `limit` of each period, then waits. */
function glint(ctx: Ctx, x: number, y: number, phase: number, limit: number, turn: number, colour: string): void {
  // `phase` runs from 0 to 1 over a period. With a limit of 0.35 the star is largest, 4, at 0.175
  // and gone at 0.35.
  if (phase > limit) return;
  G.FX.star(ctx, x, y, 4 * Math.sin((Math.PI * phase) / limit), 4, 0.3, turn * phase);
  ctx.fillStyle = colour;
  ctx.fill();
}

function drawCoin(ctx: Ctx, x: number, y: number, t: number, nugget: boolean): void {
  const { FX, Pix } = G;
  // The strength swings between 0.14 and 0.30.
  FX.glow(ctx, x, y, 18, "#ffd23c", 0.22 + 0.08 * Math.sin(t / 8));
  const picture = nugget ? Pix.itemImg("nugget") : Pix.bitmap("coin", "coin");
  // The squeeze looks like a coin turning. It stays at 0.2 or more, so the coin does not vanish
  // edge on, and being positive it keeps `blit` on its unmirrored way.
  const turned = nugget ? 1 : Math.max(0.2, Math.abs(Math.cos(t / 14)));
  // The nugget's image may still be loading; glow and glints show without it.
  if (picture) Pix.blit(ctx, picture, x, y, nugget ? 1.9 : 1.5, turned);
  for (const k of [0, 1]) {
    // Two glints with periods of 46 and 61 steps, so they drift apart and do not flash in a fixed
    // beat.
    const period = 46 + 15 * k;
    const clock = t + 23 * k;
    // The number of the period feeds the hash, which gives each flash its own spot and holds it
    // there while the star swells and fades.
    const cycle = Math.floor(clock / period);
    const dx = 30 * (FX.hash(k, cycle) - 0.5);
    const dy = 24 * (FX.hash(k + 5, cycle) - 0.5) - 6;
    glint(ctx, x + dx, y + dy, (clock % period) / period, 0.35, 3, "#fff8c0");
  }
}

function drawKey(ctx: Ctx, x: number, y: number, t: number): void {
  const { FX, Pix } = G;
  FX.glow(ctx, x, y, 16, "#ffffff", 0.15);
  Pix.blit(ctx, Pix.bitmap("key", "key"), x, y + 1, 2);
  // Lit for the first quarter of 70 steps, about 17, without turning.
  glint(ctx, x + 3, y - 9, (t % 70) / 70, 0.25, 0, "#fff");
}

function drawChest(ctx: Ctx, x: number, y: number, t: number, golden: boolean): void {
  const { FX, Pix } = G;
  if (golden) FX.glow(ctx, x, y + 4, 26, "#ffe070", 0.3 + 0.1 * Math.sin(t / 9));
  else FX.glow(ctx, x, y + 4, 26, "#ffb060", 0.12);
  Pix.blit(ctx, Pix.bitmap("chest", golden ? "chestGold" : "chest"), x, y + 3, 2);
  for (const k of golden ? [0, 1] : []) {
    const period = 40 + 13 * k;
    const cycle = Math.floor(t / period);
    const dx = 34 * (FX.hash(k + 3, cycle) - 0.5);
    const dy = 24 * (FX.hash(k + 9, cycle) - 0.5) - 4;
    glint(ctx, x + dx, y + dy, ((t + 19 * k) % period) / period, 0.4, 2, "#fff8c0");
  }
}

export function setupPickupArt(): void {
  extend<FX, PickupArt>(G.FX, { drawCoin, drawKey, drawChest });
}
