/** A soft beam of light that fades upwards, with a soft foot: over those who vanish, and over the one who fell last. */
import { type Picture, painted } from "../../../core/painting";

const W = 64;
const H = 256;

let picture: Picture | null = null;

function paint(ctx: CanvasRenderingContext2D): void {
  const beam = ctx.createLinearGradient(0, 0, W, 0);
  beam.addColorStop(0, "rgba(255,255,255,0)");
  beam.addColorStop(0.5, "rgba(255,255,255,.9)");
  beam.addColorStop(1, "rgba(255,255,255,0)");
  ctx.fillStyle = beam;
  ctx.fillRect(0, 0, W, H);

  const away = ctx.createLinearGradient(0, 0, 0, H);
  away.addColorStop(0, "rgba(0,0,0,1)");
  away.addColorStop(0.7, "rgba(0,0,0,0)");
  away.addColorStop(0.92, "rgba(0,0,0,0)");
  away.addColorStop(1, "rgba(0,0,0,1)");
  ctx.globalCompositeOperation = "destination-out";
  ctx.fillStyle = away;
  ctx.fillRect(0, 0, W, H);
}

export function lightColumn(): Picture {
  picture ??= painted(W, H, paint);
  return picture;
}
