/** How a machine stands there: its shadow, its body, a tilt when it is broken. Its lights and moving parts are its own. */
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import { bodyPicture, type MachineBody } from "./art";
import type { Machine } from "./machine";

export type Ctx = CanvasRenderingContext2D;

/** Stage units of a painted pixel. */
export const PIXEL = 2;
const NEAR = 90;

/** A block of painted pixels, seen from the machine's place. */
export function block(ctx: Ctx, colour: string, x: number, y: number, w = 1, h = 1): void {
  ctx.fillStyle = colour;
  ctx.fillRect(PIXEL * x, PIXEL * y, PIXEL * w, PIXEL * h);
}

interface Stance {
  shadow: number;
  /** To which side a wreck leans, in radians. */
  lean: number;
  /** Sideways, in stage units. */
  jitter: number;
}

export function drawMachine(
  ctx: Ctx,
  { x, y, broken }: Machine,
  body: MachineBody,
  { shadow, lean, jitter }: Stance,
  paintParts: () => void,
): void {
  const { left, top } = body;
  const picture = bodyPicture(body, broken);
  G.Sprites.drawShadow(ctx, x, y + 30, shadow, 0.38);
  ctx.save();
  ctx.imageSmoothingEnabled = false;
  ctx.translate(Math.round(x + jitter), Math.round(y));
  if (broken) ctx.rotate(lean);
  ctx.drawImage(picture, PIXEL * left, PIXEL * top, PIXEL * picture.width, PIXEL * picture.height);
  paintParts();
  ctx.restore();
}

/** The page's own player, when it is near enough to read a price. */
export function reader({ x, y, broken }: Machine, game: Game | undefined): Game["player"] {
  const player = game?.player ?? null;
  return player && !broken && G.M.dist(player.x, player.y, x, y) < NEAR ? player : null;
}
