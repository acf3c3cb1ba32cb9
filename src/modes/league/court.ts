/** The court painted on the floor where the league fights, in the colour and with the sign of who awaits there. */
import type { ElementKey } from "../../data/creature";
import type { Effect } from "../../fx/effect";
import { G } from "../../namespace";

const MARGIN = 36;
const CIRCLE = 120;
const SIGN = 104;

export class LeagueCourt implements Effect {
  dead = false;
  flat = true;

  /** The champion's has the house's emblem. */
  constructor(public elem: ElementKey | null) {}

  update(): void {}

  draw(ctx: CanvasRenderingContext2D): void {
    const { HUD, FX, C } = G;
    const { CX, CY, OX, OY, RW, RH } = C;
    ctx.save();
    ctx.globalAlpha *= 0.3;
    ctx.lineWidth = 6;
    ctx.strokeStyle = this.elem ? FX.light(FX.elemColor(this.elem), 0.3) : HUD.GOLD;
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
    }
    ctx.restore();
  }
}
