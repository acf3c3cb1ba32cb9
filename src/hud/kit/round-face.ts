/** A creature's face in a round frame: a mate of the team, or a familiar. */
import type { FormKey } from "../../data/creature";
import { G } from "../../namespace";
import type { Ctx } from "../hud";
import { ellipse } from "./paths";

export interface RoundFrame {
  r: number;
  /** Its ring, if it has one. */
  line?: string;
  width?: number;
  /** Whoever rests lies in the shade. */
  resting?: boolean;
}

export function drawRoundFace(ctx: Ctx, form: FormKey | null, x: number, y: number, frame: RoundFrame): void {
  const { r, line, width = 2, resting } = frame;
  ctx.save();
  ellipse(ctx, x, y, r, r);
  ctx.fillStyle = "#151022";
  ctx.fill();
  ctx.clip();
  if (form) G.Sprites.drawPortrait(ctx, form, "Normal", x - r, y - r, 2 * r);
  if (resting) {
    ctx.fillStyle = "rgba(0,0,0,.55)";
    ctx.fillRect(x - r, y - r, 2 * r, 2 * r);
  }
  ctx.restore();
  if (!line) return;
  ellipse(ctx, x, y, r, r);
  ctx.lineWidth = width;
  ctx.strokeStyle = line;
  ctx.stroke();
}
