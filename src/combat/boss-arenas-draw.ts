/** What boss rooms add to their floor and lay over everything: grates, an open sky, bushes that hide shots. */
import { page } from "../core/page";
import { hash } from "../fx/colours";
import type { Game } from "../game/game";
import { extend, G } from "../namespace";
import type { Room } from "../world/room";
import { GRATE, grates } from "./boss-arenas";
import type { BossKit } from "./boss-kit";
import type { Hazard } from "./hazard";

type Ctx = CanvasRenderingContext2D;

export interface BossArenaPictures {
  drawArenaFloor(ctx: Ctx, room: Room, game: Game): void;
  drawSky(ctx: Ctx, game: Game): void;
  /** The leaves of all bushes, over everybody. */
  drawArenaTop(ctx: Ctx, room: Room): void;
}

declare module "./boss-kit" {
  interface BossKit extends BossArenaPictures {}
}

const FULL = 2 * Math.PI;
const COLD = "#4a3a3a";
const HOT = "#ff7a33";
const BARS = [-50, -30, -10, 10, 30, 50];

/** How near the grate at a place is to spitting fire, 0 to 1. */
function heatAt(room: Room, x: number, y: number): number {
  const warning = room.tells?.find(
    ({ fx, x: left, y: top }) =>
      fx === "grate" && Math.abs(left + GRATE.w / 2 - x) <= 2 && Math.abs(top + GRATE.h / 2 - y) <= 2,
  );
  return warning ? warning.t / Math.max(1, warning.T) : 0;
}

function drawGrate(ctx: Ctx, x: number, y: number, heat: number): void {
  ctx.fillStyle = "#1a1010";
  ctx.fillRect(x - 60, y - 28, 120, 56);
  ctx.strokeStyle = heat > 0 ? G.FX.mix(COLD, HOT, heat) : COLD;
  ctx.lineWidth = 3;
  ctx.beginPath();
  for (const bar of BARS) {
    ctx.moveTo(x + bar, y - 26);
    ctx.lineTo(x + bar, y + 26);
  }
  ctx.rect(x - 60, y - 28, 120, 56);
  ctx.stroke();
  if (heat > 0) G.FX.glow(ctx, x, y, 70, HOT, 0.15 + 0.35 * heat);
}

function drawLeaves(ctx: Ctx, { x, y, r, animT }: Hazard): void {
  for (let k = 0; k < 14; k++) {
    const reach = r * (0.25 + ((37 * k) % 10) * 0.07);
    const px = x + reach * Math.cos(2.4 * k);
    const py = y + 0.55 * reach * Math.sin(2.4 * k);
    const sway = 2 * Math.sin(animT / 20 + k);
    ctx.fillStyle = k % 3 ? "#3a7a3a" : "#5aa04a";
    ctx.beginPath();
    ctx.moveTo(px - 7, py + 6);
    ctx.quadraticCurveTo(px + sway, py - 26, px + 1 + sway, py - 30);
    ctx.quadraticCurveTo(px + 3, py - 10, px + 7, py + 6);
    ctx.closePath();
    ctx.fill();
  }
}

/** Painted once. */
let sky: HTMLCanvasElement | null = null;

function drawCloud(ctx: Ctx, x: number, y: number, size: number): void {
  ctx.beginPath();
  for (let j = 0; j < 4; j++) {
    const [cx, cy] = [x + 0.25 * j * size, y + 6 * Math.sin(j)];
    ctx.moveTo(cx + 0.3 * size, cy);
    ctx.ellipse(cx, cy, 0.3 * size, 0.14 * size, 0, 0, FULL);
  }
  ctx.fill();
}

function paintSky(): HTMLCanvasElement {
  const { RW, RH } = G.C;
  const surface = page.surface(RW, RH);
  const ctx = surface.getContext("2d");
  if (!ctx) return surface;
  const air = ctx.createLinearGradient(0, 0, 0, RH);
  air.addColorStop(0, "#3a6ab8");
  air.addColorStop(0.6, "#6aa0e0");
  air.addColorStop(1, "#a8d0f0");
  ctx.fillStyle = air;
  ctx.fillRect(0, 0, RW, RH);
  for (let i = 0; i < 26; i++) {
    const [x, y] = [hash(i, 1) * RW, hash(i, 2) * RH];
    const size = 40 + 90 * hash(i, 3);
    ctx.fillStyle = `rgba(255,255,255,${(0.25 + 0.35 * hash(i, 4)).toFixed(2)})`;
    for (const left of [x, x - RW]) drawCloud(ctx, left, y, size); // what leaves on one side enters on the other
  }
  return surface;
}

export function setupBossArenasDraw(): void {
  extend<BossKit, BossArenaPictures>(G.BossKit, {
    drawArenaFloor(ctx, room, game) {
      if (this.arenaOf(game, room) !== "mansion") return;
      for (const { x, y } of grates()) drawGrate(ctx, x, y, heatAt(room, x, y));
    },

    drawSky(ctx, game) {
      const { OX, OY, RW, RH } = G.C;
      if (!sky || sky.height !== RH) sky = paintSky();
      const drift = (0.3 * game.frame) % RW;
      ctx.save();
      ctx.beginPath();
      ctx.rect(OX, OY, RW, RH);
      ctx.clip();
      ctx.globalAlpha *= 0.88;
      ctx.drawImage(sky, OX - drift, OY);
      ctx.drawImage(sky, OX - drift + RW, OY);
      ctx.restore();
    },

    drawArenaTop(ctx, room) {
      const before = ctx.globalAlpha;
      for (const hazard of room.hazards) {
        if (hazard.type !== "brush") continue;
        ctx.globalAlpha = before * 0.92 * Math.min(1, hazard.life / 30);
        drawLeaves(ctx, hazard);
      }
      ctx.globalAlpha = before;
    },
  });
}
