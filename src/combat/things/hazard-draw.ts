/** The picture of gas and puddles; zones are painted by those who run them. */
import { extend, G } from "../../namespace";
import type { Hazard } from "./hazard";

export interface HazardPicture {
  draw(ctx: CanvasRenderingContext2D): void;
}

declare module "./hazard" {
  interface Hazard extends HazardPicture {}
}

export function setupHazardDraw(): void {
  extend<Hazard, HazardPicture>(G.Hazard.prototype, {
    draw(ctx) {
      if (G.BossKit.drawZone(ctx, this)) return;
      const { x, y, r, animT, life } = this;
      if (this.type === "puddle") G.FX.drawPuddle(ctx, x, y, r, animT, 0.6 * Math.min(1, life / 60));
      else G.FX.drawGas(ctx, x, y, this.reach(), animT, 0.5 * Math.min(1, life / 30));
    },
  });
}
