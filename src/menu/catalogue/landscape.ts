/** A region's landscape on the card that chooses it: grey and veiled, and in full colour once it is chosen. */
import type { RegionPicture } from "../../hud/kit/pictures";
import { G } from "../../namespace";

export type CardLook = "chosen" | "hovered" | "idle";

const SHOWN: Record<CardLook, number> = { chosen: 1, hovered: 0.75, idle: 0.55 };

interface Ground {
  picture: RegionPicture | null;
  /** Stands in for a landscape. */
  colour: CanvasGradient | null;
  /** Behind the words. */
  dusk: CanvasGradient;
}

export function paintLandscape(
  ctx: CanvasRenderingContext2D,
  w: number,
  h: number,
  look: CardLook,
  { picture, colour, dusk }: Ground,
): void {
  const { UI } = G;
  ctx.fillStyle = UI.BG;
  ctx.fillRect(0, 0, w, h);
  if (picture) {
    ctx.globalAlpha = SHOWN[look];
    UI.drawCover(ctx, look === "chosen" ? picture.img : UI.regGrey(picture), 0, 0, w, h);
  } else if (colour) {
    ctx.globalAlpha = look === "idle" ? 0.75 : 1;
    ctx.fillStyle = colour;
    ctx.fillRect(0, 0, w, h);
  }
  ctx.globalAlpha = 1;
  ctx.fillStyle = dusk;
  ctx.fillRect(0, 0, w, h);
}
