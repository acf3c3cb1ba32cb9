/** The sign for filling the screen, and for leaving it again. */
import type { Widgets } from "../../hud/kit/ui";
import { extend, G } from "../../namespace";

export interface FullscreenSign {
  /** Centred. Its corners point inward while the page fills the screen. */
  fsIcon(ctx: CanvasRenderingContext2D, x: number, y: number, active: boolean, colour: string): void;
}

declare module "../../hud/kit/ui" {
  interface Widgets extends FullscreenSign {}
}

/** Lengths and thickness of a corner's two bars. */
const BAR = 8;
const THICK = 3;
const SIDES = [-1, 1] as const;

export function setupFullscreenSign(): void {
  extend<Widgets, FullscreenSign>(G.UI, {
    fsIcon(ctx, x, y, active, colour) {
      const [cornerX, cornerY] = active ? [2, 2] : [11, 10];
      const way = active ? 1 : -1;
      /** From `edge` on, to the outside while active and to the inside otherwise. */
      const from = (edge: number, side: number, length: number) => (side * way > 0 ? edge : edge - length);
      const paint = (shift: number, ink: string) => {
        ctx.fillStyle = ink;
        for (const sideX of SIDES) {
          for (const sideY of SIDES) {
            const left = x + sideX * cornerX + shift;
            const top = y + sideY * cornerY + shift;
            ctx.fillRect(from(left, sideX, BAR), from(top, sideY, THICK), BAR, THICK);
            ctx.fillRect(from(left, sideX, THICK), from(top, sideY, BAR), THICK, BAR);
          }
        }
      };
      paint(1, "#0a0810");
      paint(0, colour);
    },
  });
}
