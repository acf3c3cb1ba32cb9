/** Ice on the mountain's floor and snow in its air: pictures alone, whatever they do to whom stands elsewhere. */
import { fillEllipse } from "../../fx/room/shapes";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { gustStrength, type IcePatch } from "./weather";

type Ctx = CanvasRenderingContext2D;

const STREAKS = 70;

function drawPatch(ctx: Ctx, { x, y, rx, ry, s }: IcePatch, frame: number): void {
  fillEllipse(ctx, "rgba(200,232,255,.5)", x, y, rx, ry);
  ctx.strokeStyle = "rgba(255,255,255,.65)";
  ctx.lineWidth = 2;
  ctx.stroke();
  ctx.fillStyle = "rgba(255,255,255,.75)";
  for (let a = 0; a < 3; a++) {
    const width = (frame / 40 + s + a) % 3 < 1 ? 10 : 6;
    ctx.fillRect(x - 0.5 * rx + 0.45 * rx * a, y - 0.25 * ry + 0.3 * ry * (a % 2), width, 2);
  }
}

export function drawIce(ctx: Ctx, room: Room, game: Game): void {
  if (!room._ice?.length) return;
  ctx.save();
  for (const patch of room._ice) drawPatch(ctx, patch, game.frame);
  ctx.restore();
}

const wrapped = (value: number, length: number): number => ((value % length) + length) % length;

/** The air grows white, and the snow flies sideways. */
function drawGust(ctx: Ctx, frame: number, dir: number, strength: number): void {
  const { W, H } = G.C;
  ctx.globalAlpha = 0.22 * strength;
  ctx.fillStyle = "#e8f2ff";
  G.HUD.fullRect(ctx);
  ctx.fillStyle = "#ffffff";
  for (let e = 0; e < STREAKS; e++) {
    const x = wrapped(131.7 * e + frame * (9 + (e % 5)) * dir, W);
    const y = wrapped(61.3 * e + 10 * Math.sin(frame / 20 + e), H);
    ctx.globalAlpha = 0.35 * strength + 0.1 * (e % 3);
    ctx.fillRect(Math.round(x), Math.round(y), 10 + 4 * (e % 4), 2);
  }
}

export function drawSnowfall(ctx: Ctx, room: Room, game: Game): void {
  const snow = game.floorDef?.snow;
  if (!snow || room !== game.room || !game.plateado || G.Settings.particles === false) return;
  const { W, H } = G.C;
  const { frame } = game;
  const strength = gustStrength(game.plateado);
  const pace = snow === 2 ? 1.6 : 1;
  const flakes = (snow === 2 ? 130 : 60) + Math.round(120 * strength);
  ctx.save();
  if (strength > 0) drawGust(ctx, frame, game.plateado.w?.dir ?? 1, strength);
  ctx.fillStyle = "#ffffff";
  for (let e = 0; e < flakes; e++) {
    const size = e % 3 ? 2 : 3;
    const drift = frame * (0.5 + 0.2 * (e % 4)) * pace;
    const x = wrapped(97.3 * e + drift + 14 * Math.sin(frame / 40 + e), W);
    const y = wrapped(53.7 * e + frame * (0.7 + 0.25 * (e % 5)), H);
    ctx.globalAlpha = 0.35 + 0.15 * (e % 4);
    ctx.fillRect(Math.round(x), Math.round(y), size, size);
  }
  ctx.restore();
}
