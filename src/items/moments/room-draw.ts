/** What items show in a room: mirror images, diamonds, nails, and sleep. */
import type { Enemy } from "../../combat/enemy/enemy";
import type { Player } from "../../combat/player/player";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import type { Nail } from "../marks";
import { NAIL } from "./hits";
import { diamondOf } from "./room-tick";

type Ctx = CanvasRenderingContext2D;

const MIRROR_TINT = "brightness(1.5) saturate(0.3) hue-rotate(280deg)";
/**
 * `cycle` is in frames, `rise` is how far a letter climbs in that time.
 */
const SLEEP = { cycle: 60, rise: 18, size: 10 };

export function drawEffects(ctx: Ctx, room: Room, game: Game): void {
  // `hidePlayers` takes away only what hangs on players; nails and sleep are still drawn.
  for (const player of game.hidePlayers ? [] : game.players) {
    if (player.dead) continue;
    if (player.flags.espejo) drawMirrored(ctx, player, game);
    if (player.flags.diamante) drawDiamond(ctx, player, game.frame);
  }
  for (const nail of room._nails ?? []) if (!nail.e.dead) drawNail(ctx, nail, game.frame);
  for (const enemy of room.enemies) if (enemy.sleepT && !enemy.dead) drawSleep(ctx, enemy, game.frame);
}

function drawMirrored(ctx: Ctx, player: Player, game: Game): void {
  const { x, dir } = player;
  // The sprite is drawn from the player itself, so the player is moved for a moment. `finally`
  // puts it back even if drawing throws; otherwise it would stay on the wrong side of the room.
  try {
    // Reflected across the vertical line at `CX`: with `CX` at 400, an x of 300 becomes 500. Of
    // the eight directions, 2 turns into 6, while 0 and 4 stay, and the remainder keeps 0 from
    // becoming 8.
    player.x = 2 * G.C.CX - x;
    player.dir = (8 - dir) % 8;
    player.drawSprite(ctx, { alpha: 0.5 + 0.1 * Math.sin(game.frame / 6), tint: MIRROR_TINT });
  } finally {
    player.x = x;
    player.dir = dir;
  }
}

function drawDiamond(ctx: Ctx, player: Player, frame: number): void {
  // The place comes from the same function that `room-tick` offers, so the orbit isn't worked out
  // a second time here.
  const { x, y } = diamondOf(player, frame);
  ctx.save();
  ctx.translate(x, y);
  ctx.rotate(0.05 * frame);
  ctx.scale(1.35, 1.35);
  G.FX.glow(ctx, 0, 0, 16, "#c8f0ff", 0.5);
  ctx.beginPath();
  ctx.moveTo(0, -9);
  ctx.lineTo(7, 0);
  ctx.lineTo(0, 9);
  ctx.lineTo(-7, 0);
  ctx.closePath();
  ctx.fillStyle = "#8fdcff";
  ctx.fill();
  ctx.strokeStyle = "#2a5a8a";
  ctx.lineWidth = 1.5;
  ctx.stroke();
  // A new path, so that the white facet fills only the upper part and not the whole diamond again.
  ctx.beginPath();
  ctx.moveTo(0, -7);
  ctx.lineTo(4, -1);
  ctx.lineTo(-4, -1);
  ctx.closePath();
  ctx.fillStyle = "#ffffff";
  ctx.fill();
  ctx.restore();
}

/** It sticks out where the shot came from, and blinks before it goes off. */
function drawNail(ctx: Ctx, { e: enemy, a, t }: Nail, frame: number): void {
  const left = t - frame;
  // Hot for the last 36 of its 120 frames. It is then hidden and shown in turns of three: away
  // with 33 to 35 frames left, there with 30 to 32.
  const isHot = left < 0.3 * NAIL.delay;
  if (isHot && Math.floor(left / 3) % 2) return;
  ctx.save();
  // `a` is the way the shot was flying, so going back along it finds the side it came from. After
  // the rotation the tip at x = 8 points into the enemy.
  ctx.translate(enemy.x - 0.4 * enemy.r * Math.cos(a), enemy.y - 0.5 * enemy.r - 0.4 * enemy.r * Math.sin(a));
  ctx.rotate(a);
  ctx.beginPath();
  ctx.moveTo(8, 0);
  ctx.lineTo(-6, -3.5);
  ctx.lineTo(-6, 3.5);
  ctx.closePath();
  ctx.fillStyle = isHot ? "#ff8a5a" : "#d8d8e4";
  ctx.fill();
  ctx.strokeStyle = "#3a3444";
  ctx.lineWidth = 1.5;
  ctx.stroke();
  ctx.restore();
}

function drawSleep(ctx: Ctx, { x, y, r }: Enemy, frame: number): void {
  ctx.save();
  // The alpha is read once, before the loop changes it, so the second letter isn't faded by the
  // first one's share as well.
  const { globalAlpha } = ctx;
  for (const start of [0, SLEEP.cycle / 2]) {
    // The two letters are half a cycle apart. At frame 15 their shares are 0.25 and 0.75: one has
    // risen 4.5 at three quarters of the opacity, the other 13.5 at one quarter.
    const share = ((frame + start) % SLEEP.cycle) / SLEEP.cycle;
    ctx.globalAlpha = globalAlpha * (1 - share);
    G.HUD.asIs.text(
      ctx,
      "z",
      x + 0.5 * r + 6 * share,
      y - 1.4 * r - SLEEP.rise * share,
      SLEEP.size,
      "#dfe6ff",
      "center",
    );
  }
  ctx.restore();
}
