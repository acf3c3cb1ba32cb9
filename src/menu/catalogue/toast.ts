/** Slides in from the side when a creature becomes a favourite, or stops being one. */
import { page } from "../../core/page";
import type { Game } from "../../game/game";
import { visible } from "../../hud/kit/layers";
import { extend, G } from "../../namespace";
import { drawHeart, drawHeartShadow } from "./signs";

/**
 * Draws the favourite message from game.favToast, which toggleFav fills. Each call works out the
 * toast's age from the clock, places the panel by wayAt, and clears the field once the time is up,
 * so no other timer is needed. setupCatalogueToast has to run before a game can call drawFavToast.
 */
export interface CatalogueToast {
  drawFavToast(ctx: CanvasRenderingContext2D): void;
}

declare module "../../game/game" {
  interface Game extends CatalogueToast {}
}

/** Milliseconds. */
const LASTS = 2740;
const IN = 260;
const OUT = 280;
const BEAT = 500;
const SIZE = { h: 40, face: 30, margin: 8 };

/** How far it has come, 0 outside and 1 at its place. */
function wayAt(age: number): number {
  const { easeOut, easeInOut } = G.HUD;
  // The smaller of the two wins, so one expression serves both ends. Leaving starts at age 2740 -
  // 280 = 2460, when the second share drops below 1.
  return Math.min(easeOut(age / IN), easeInOut((LASTS - age) / OUT));
}

export function setupCatalogueToast(): void {
  extend<Game, CatalogueToast>(G.Game.prototype, {
    drawFavToast(ctx) {
      const { HUD, Sprites } = G;
      const toast = this.favToast;
      const age = toast ? page.now() - toast.t : 0;
      if (!toast || age >= LASTS) {
        this.favToast = null;
        return;
      }
      const { name, dex, on } = toast;
      const text = on ? "Añadido a favoritos" : "Quitado de favoritos";
      // Of the 108 units, 48 lie left of the words for the portrait and 60 right of them for the
      // heart.
      const w = Math.max(HUD.measure(ctx, name, 9), HUD.measure(ctx, text, 7)) + 108;
      const seen = visible();
      // At 0 the panel starts 8 units beyond the visible edge; at 1 its right end still overhangs
      // that edge by 8.
      const x = seen.x + seen.w + SIZE.margin - w * wayAt(age);
      const y = seen.y + SIZE.margin;
      const middle = y + SIZE.h / 2;
      HUD.panel(ctx, x, y, w, SIZE.h, { fill: "rgba(16,12,28,.96)", border: on ? "#f03c50" : "#5c566e" });
      Sprites.drawPortrait(ctx, dex, on ? "Happy" : "Normal", x + 8, middle - SIZE.face / 2, SIZE.face);
      HUD.text(ctx, name, x + 48, middle - 7, 9);
      HUD.text(ctx, text, x + 48, middle + 9, 7, on ? "#ffa8b0" : "#b8b8c8");
      // Half a sine wave swells the heart to 1.35 at age 250 and brings it back to 1 at 500, so it
      // ends without a jump.
      const beat = on && age < BEAT ? 1 + 0.35 * Math.sin((age / BEAT) * Math.PI) : 1;
      drawHeartShadow(ctx, x + w - 32, middle, 2 * beat);
      drawHeart(ctx, x + w - 32, middle, 2 * beat, on ? "favourite" : "idle");
    },
  });
}
