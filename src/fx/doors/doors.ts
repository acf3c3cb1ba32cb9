/** Doors slide open, slam shut and show their locks. What state they are in belongs to the room. */
import type { Picture } from "../../core/painting";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Palette } from "../../world/floors/floor";
import type { Side } from "../../world/floors/plan";
import type { Room } from "../../world/room/room";
import type { RoomDoor } from "../../world/room/types";
import { smooth } from "../brush/brush";
import { starPath } from "../brush/glows";
import { cellHash } from "../room/kit";
import { drawGlow, SIDE_ANGLE, turnTo } from "../room/shapes";
import { type DoorStyle, doorSprites, doorStyleFor } from "./art";
import { drawPassage } from "./passage";

type Ctx = CanvasRenderingContext2D;

export interface RoomDoorArt {
  drawDoor(ctx: Ctx, side: Side, door: RoomDoor, palette: Palette, game: Game): void;
}

declare module "../../world/room/room" {
  interface Room extends RoomDoorArt {}
}

/** Steps that a door takes to open; a passage through rubble takes longer. */
const OPENING = 20;
/**
 * Used when either the door's target or the room around it is secret.
 */
const CRUMBLING = 48;
/** Steps a door may move in one drawn frame. */
const MOST_STEPS = 4;
/**
 * Frames for which dust lingers after a slam, and within which a recent move still lets grit fall.
 */
const DUST_T = 26;
const UNLOCK_T = 36;
/**
 * Frames from one glint on the padlock to the next.
 */
const GLINT_T = 150;
/** How far a door stands into the room, so that its emblem stays on the stage. */
const INWARD = 8;

/** Moves the door by the steps since it was last drawn. */
function advance(door: RoomDoor, opens: boolean, steps: number, frame: number): number {
  // A door drawn for the first time takes up its state at once, without a movement. After that
  // `anim` follows the frames.
  door.anim ??= door.state === "open" ? 1 : 0;
  // The first draw counts no steps, a frame counter that runs backwards counts as none, and a long
  // stall counts as four.
  const elapsed = Math.min(MOST_STEPS, Math.max(0, frame - (door.animF ?? frame)));
  door.animF = frame;
  const target = opens ? 1 : 0;
  if (elapsed && door.anim !== target) {
    const by = elapsed / steps;
    door.anim = opens ? Math.min(1, door.anim + by) : Math.max(0, door.anim - by);
    door.moveF = frame;
    // Reached only on the step that closes the door, since one already at 0 has no way left to go.
    // A door that began shut therefore raises no dust.
    if (door.anim === 0) door.slamF = frame;
  }
  // Remembers the lock so that its fall can be shown later. `??=` keeps the first frame after
  // unlocking, so the fall plays once, and a door that was never seen locked has none.
  if (door.state === "locked") door.wasLocked = true;
  else if (door.wasLocked) door.unlockF ??= frame;
  return door.anim;
}

/** The frame, the hole behind it and the leaves are pictures of one size; `aside` moves a leaf. */
const drawPart = (ctx: Ctx, picture: Picture, aside = 0): void => ctx.drawImage(picture, -44 - aside, -72, 88, 76);

function drawLeaves(ctx: Ctx, leaf: Picture, open: number): void {
  const apart = 26 * smooth(open, 0, 1);
  if (apart > 0) {
    // Leaves slide sideways past the stones, so they are clipped to the opening. The clip needs
    // save and restore, which a closed door can do without.
    ctx.save();
    ctx.beginPath();
    ctx.rect(-24, -60, 48, 64);
    ctx.clip();
  }
  drawPart(ctx, leaf, apart);
  ctx.scale(-1, 1);
  drawPart(ctx, leaf, apart);
  // Restoring also undoes the mirroring. Without a clip, a second flip does the same, because -1
  // times -1 is 1.
  if (apart > 0) ctx.restore();
  else ctx.scale(-1, 1);
}

function drawGrit(ctx: Ctx, color: string, frame: number): void {
  ctx.fillStyle = color;
  for (let i = 0; i < 4; i++) {
    // Each grain falls for ten frames and starts again. The offsets of 7 put the four at 0, 0.7,
    // 0.4 and 0.1 of their way at frame 0.
    const fall = ((frame + 7 * i) % 10) / 10;
    ctx.globalAlpha = 0.7 * (1 - fall);
    ctx.fillRect(40 * cellHash(i, Math.floor(frame / 10), 5) - 21, 30 * fall - 44, 2, 2);
  }
  ctx.globalAlpha = 1;
}

function drawSlamDust(ctx: Ctx, color: string, s: number): void {
  ctx.fillStyle = color;
  // `s` runs from 0 at the slam towards 1: the puffs spread outward, shrink to half their size and
  // fade away.
  ctx.globalAlpha = 0.55 * (1 - s);
  for (let i = 0; i < 7; i++) {
    const a = cellHash(i, 1, 9);
    const b = cellHash(i, 2, 9);
    ctx.beginPath();
    ctx.arc(
      60 * (a - 0.5) * (0.3 + s),
      4 + 10 * b * s - 6 * Math.sin(Math.PI * s) * b,
      (2 + 3 * a) * (1 - 0.5 * s),
      0,
      2 * Math.PI,
    );
    ctx.fill();
  }
  ctx.globalAlpha = 1;
}

/** Drawn by hand where the kit has no picture of it. */
function paintPadlock(ctx: Ctx): void {
  const { ART, bitmap, blit } = G.Pix;
  if (ART.padlock) {
    blit(ctx, bitmap("padlock", "padlock"), 0, 3, 1.5);
    return;
  }
  ctx.strokeStyle = "#c8c8d4";
  ctx.lineWidth = 3;
  ctx.beginPath();
  ctx.arc(0, -3, 5.5, Math.PI, 0);
  ctx.stroke();
  ctx.fillStyle = "#f4c836";
  ctx.fillRect(-8, -3, 16, 14);
  ctx.fillStyle = "#4a3008";
  ctx.fillRect(-1, 1, 3, 6);
}

function drawChains(ctx: Ctx): void {
  ctx.lineCap = "round";
  ctx.beginPath();
  ctx.moveTo(-22, -42);
  ctx.lineTo(22, -4);
  ctx.moveTo(22, -42);
  ctx.lineTo(-22, -4);
  ctx.strokeStyle = "#2a2a34";
  ctx.lineWidth = 4;
  ctx.stroke();
  // The path is still there after the first stroke, so the second lays dashes over the dark line
  // and makes links of it. Butt caps keep the gaps open, where round ones would reach into them.
  ctx.lineCap = "butt";
  ctx.setLineDash([3, 3]);
  ctx.strokeStyle = "#8a8a98";
  ctx.lineWidth = 2;
  ctx.stroke();
  ctx.setLineDash([]);
}

function drawLock(ctx: Ctx, upright: number, frame: number): void {
  drawChains(ctx);
  drawGlow(ctx, "#ffd040", 18, 0.25 + 0.25 * (0.5 + 0.5 * Math.sin(0.08 * frame)), -18, -40, 36);
  ctx.save();
  ctx.translate(0, -22);
  // Cancels the door's own turn, so that the padlock hangs upright on any wall.
  ctx.rotate(upright);
  paintPadlock(ctx);
  // The glint takes the first 12 percent of its period, 18 of 150 frames. At frame 9 `q` is 0.5
  // and the star is brightest.
  const q = (frame % GLINT_T) / GLINT_T / 0.12;
  if (q < 1) {
    ctx.globalAlpha = 0.8 * Math.sin(Math.PI * q);
    ctx.fillStyle = "#ffffff";
    starPath(ctx, -7 + 14 * q, -5 + 10 * q, 4, 4, 0.3);
    ctx.fill();
  }
  ctx.restore();
}

/** The padlock hops off its chains and falls. */
function drawUnlocking(ctx: Ctx, upright: number, s: number): void {
  ctx.save();
  ctx.translate(0, -22);
  ctx.rotate(upright);
  // Applied after turning upright, so down is down on the screen. The hop is over by the middle
  // while the fall grows with the square: at s = 0.25 the lock is 14 up and 3.75 down, at the end
  // 60 below.
  ctx.translate(0, -14 * Math.sin(Math.PI * Math.min(1, 2 * s)) + 60 * s * s);
  ctx.rotate(1.6 * s);
  ctx.globalAlpha = 1 - s * s;
  paintPadlock(ctx);
  ctx.restore();
  ctx.globalAlpha = 1 - s;
  ctx.fillStyle = "#fff4b0";
  for (let i = 0; i < 6; i++) {
    const angle = 1.05 * i + 0.3;
    const reach = 6 + 26 * s;
    const y = -22 + 10 * s + 0.8 * reach * Math.sin(angle);
    starPath(ctx, reach * Math.cos(angle), y, Math.max(0, 4 * (1 - s)), 4, 0.3);
    ctx.fill();
  }
  ctx.globalAlpha = 1;
}

function drawArch(
  ctx: Ctx,
  door: RoomDoor,
  style: DoorStyle,
  open: number,
  side: Side,
  { rock }: Palette,
  frame: number,
): void {
  const { frame: stones, hole, leaf, emblem } = doorSprites(style);
  const toBoss = door.targetType === "boss";
  const stone = rock || "#888";
  // From here the origin is the shifted door. The last line takes the shift back, as the caller
  // relies on the canvas coming back unmoved.
  ctx.translate(0, INWARD);
  if (toBoss) drawGlow(ctx, "#ff2a1a", 40, 0.35 + 0.3 * (0.5 + 0.5 * Math.sin(0.07 * frame)), -58, -70, 116, 100);
  // Order makes the depth: the hole, then the leaves and grit inside it, then the stones over
  // their edges.
  drawPart(ctx, hole);
  if (toBoss && open > 0) drawGlow(ctx, "#ff3020", 24, open * (0.4 + 0.2 * Math.sin(0.1 * frame)), -24, -44, 48);
  if (open < 1) drawLeaves(ctx, leaf, open);
  const anim = door.anim ?? 0;
  if (door.moveF !== undefined && frame - door.moveF < DUST_T && anim > 0 && anim < 1) drawGrit(ctx, stone, frame);
  drawPart(ctx, stones);

  // Moves to the keystone and turns upright for the emblem, then undoes both in reverse order, so
  // that dust and lock are placed from the door again.
  ctx.translate(-1, -61);
  turnTo(ctx, side, true); // upright
  if (toBoss) drawGlow(ctx, "#ff3020", 14, 0.45 + 0.35 * Math.sin(0.09 * frame), -14, -14, 28);
  ctx.drawImage(emblem, -5, -5, 10, 10);
  turnTo(ctx, side);
  ctx.translate(1, 61);

  if (door.slamF !== undefined && frame - door.slamF < DUST_T) drawSlamDust(ctx, stone, (frame - door.slamF) / DUST_T);
  const upright = -SIDE_ANGLE[side];
  if (door.state === "locked") drawLock(ctx, upright, frame);
  else if (door.unlockF !== undefined && frame - door.unlockF < UNLOCK_T) {
    drawUnlocking(ctx, upright, (frame - door.unlockF) / UNLOCK_T);
  }
  ctx.translate(0, -INWARD);
}

export function setupDoors(): void {
  extend<Room, RoomDoorArt>(G.Room.prototype, {
    drawDoor(ctx, side, door, palette, game) {
      const { frame } = game;
      if (door.state === "hidden") {
        // Keeps a hidden door shut and its clock current. When it is found, its state is "open",
        // and without this `advance` would begin at 1 and skip the crumbling.
        door.anim ??= 0;
        door.animF = frame;
        this.drawSecretCracks(ctx, side, palette, game);
        return;
      }
      const secret = door.targetType === "secret" || this.type === "secret";
      // An open door still shuts while the room is not cleared, which is what slams it behind
      // whoever enters.
      const opens = door.state === "open" && this.cleared;
      const open = smooth(advance(door, opens, secret ? CRUMBLING : OPENING, frame), 0, 1);
      const { x, y } = this.doorPos(side);
      const smoothing = ctx.imageSmoothingEnabled;
      ctx.translate(x, y);
      turnTo(ctx, side);
      // The pictures are drawn at twice their size, and smoothing would blur their pixels. The
      // earlier setting is put back afterwards.
      ctx.imageSmoothingEnabled = false;
      if (secret) drawPassage(ctx, open, palette, frame);
      else {
        const style = doorStyleFor(door.targetType, this.type);
        drawArch(ctx, door, style, open, side, palette, frame);
      }
      ctx.imageSmoothingEnabled = smoothing;
      // No save and restore here, so the turn must be undone before the move, the reverse of how
      // they were applied.
      turnTo(ctx, side, true);
      ctx.translate(-x, -y);
    },
  });
}
