/** The court painted on the floor where the league fights, in the colour and with the sign of who awaits there. */
import type { ElementKey } from "../../data/creature";
import type { Effect } from "../../fx/effect";
import { G } from "../../namespace";

const MARGIN = 36;
const CIRCLE = 120;
const SIGN = 104;
/** The sign is a mosaic: each of its pixels is a stone. */
const STONE = 8;

/** The champion's is golden. */
export const courtColour = (elem: ElementKey | null): string =>
  elem ? G.FX.light(G.FX.elemColor(elem), 0.3) : G.HUD.GOLD;

export class LeagueCourt implements Effect {
  dead = false;
  flat = true;
  noFade = true;

  /** The champion's has the house's emblem. */
  constructor(public elem: ElementKey | null) {}

  update(): void {}

  draw(ctx: CanvasRenderingContext2D): void {
    const { HUD, C } = G;
    const { CX, CY, OX, OY, RW, RH } = C;
    const colour = courtColour(this.elem);
    ctx.save();
    const alpha = ctx.globalAlpha;
    ctx.globalAlpha = 0.14 * alpha;
    ctx.fillStyle = colour;
    ctx.fillRect(OX + MARGIN, OY + MARGIN, RW - 2 * MARGIN, RH - 2 * MARGIN);
    ctx.globalAlpha = 0.4 * alpha;
    ctx.lineWidth = 6;
    ctx.strokeStyle = colour;
    ctx.strokeRect(OX + MARGIN, OY + MARGIN, RW - 2 * MARGIN, RH - 2 * MARGIN);
    ctx.beginPath();
    ctx.arc(CX, CY, CIRCLE, 0, 2 * Math.PI);
    for (const side of [-1, 1]) {
      ctx.moveTo(CX + side * CIRCLE, CY);
      ctx.lineTo(CX + side * (RW / 2 - MARGIN), CY);
    }
    ctx.stroke();
    ctx.globalAlpha *= 0.8;
    // Signs stand in both halves of a long court, where the middle holds the button.
    for (const y of RH > C.H ? [CY - RH / 4, CY + RH / 4] : [CY]) {
      if (this.elem) HUD.typeIcon(ctx, this.elem, CX, y, SIGN);
      else HUD.mirlorb(ctx, CX, y, SIGN / 2);
      ctx.fillStyle = "rgba(0,0,0,.6)";
      for (let off = STONE - SIGN / 2; off < SIGN / 2; off += STONE) {
        const half = Math.sqrt((SIGN / 2) ** 2 - off ** 2);
        ctx.fillRect(CX + off - 2, y - half, 2, 2 * half);
        ctx.fillRect(CX - half, y + off - 2, 2 * half, 2);
      }
    }
    ctx.restore();
  }
}
