/** A bomb's picture: it swells, glows and blinks before it goes off. */
import { extend, G } from "../../namespace";
import { ALARM, type Bomb } from "./bomb";

/**
 * Draws the plain sprite until the timer falls to `ALARM`, then adds a flattened red glow and a
 * pulsing, tinted sprite.
 */
export interface BombPicture {
  draw(ctx: CanvasRenderingContext2D): void;
}

declare module "./bomb" {
  interface Bomb extends BombPicture {}
}

const RED = "sepia(1) saturate(6) hue-rotate(-50deg) brightness(1.35)";

export function setupBombDraw(): void {
  extend<Bomb, BombPicture>(G.Bomb.prototype, {
    draw(ctx) {
      if (this.timer > ALARM) {
        this.drawSprite(ctx);
        return;
      }
      const { x, y, animT, scale } = this;
      ctx.save();
      ctx.translate(x, y + 10);
      ctx.scale(1, 0.5);
      // The radius grows from 30 when the alarm starts to 80 at zero.
      G.FX.glow(ctx, 0, 0, 30 + 50 * (1 - this.timer / ALARM), "#ff4040", 0.25 + 0.2 * Math.sin(animT));
      ctx.restore();
      this.scale = scale * (1 + 0.08 * Math.abs(Math.sin(animT / 2)));
      this.drawSprite(ctx, { flash: false, tint: this.flash > 0 ? RED : undefined });
      // The swelling is only for this picture; left in place, it would build up from frame to
      // frame.
      this.scale = scale;
    },
  });
}
