/** A shot's picture: a weapon's own, or the effects' for its element. */
import { page } from "../../core/page";
import { extend, G } from "../../namespace";
import type { Shot } from "./shot";

export interface ShotPicture {
  draw(ctx: CanvasRenderingContext2D): void;
}

declare module "./shot" {
  interface Shot extends ShotPicture {}
}

export function setupShotDraw(): void {
  extend<Shot, ShotPicture>(G.Shot.prototype, {
    draw(ctx) {
      if (this.hideUntil && page.now() < this.hideUntil) return;
      if (this.wk && G.Weapons.drawShot(ctx, this)) return;
      G.FX.drawShot(ctx, this);
    },
  });
}
