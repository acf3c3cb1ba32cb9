/** Parts of the display that are painted when what they show changes, and copied in every other frame. */
import { page } from "../../core/page";
import type { Rect } from "../../game/game";
import { G } from "../../namespace";
import type { Ctx } from "../hud";
import { letterSizes } from "../text/remembered";

export class KeptPanel {
  private surface: HTMLCanvasElement | null = null;
  /** What the picture was painted for. */
  private words: readonly unknown[] = [];

  /** The next drawing paints anew. */
  forget(): void {
    this.words = [];
  }

  /** `shown` lists all that the picture follows from, but for the language, the canvas and its scale. */
  draw(ctx: Ctx, { x, y, w, h }: Rect, shown: readonly unknown[], paint: (ctx: Ctx) => void): void {
    const { a: scale, e, f } = ctx.getTransform();
    // Copied pixel by pixel, so that nobody sees where the picture takes over.
    const [left, top] = [Math.floor(e + x * scale), Math.floor(f + y * scale)];
    const words = [ctx.canvas, scale, e - left, f - top, w, h, G.I18n.edition, letterSizes(), ...shown];
    if (words.length !== this.words.length || words.some((word, i) => word !== this.words[i])) {
      this.surface ??= page.surface(1, 1);
      this.surface.width = Math.ceil(w * scale) + 1;
      this.surface.height = Math.ceil(h * scale) + 1;
      const own = this.surface.getContext("2d");
      if (!own) {
        paint(ctx);
        return;
      }
      own.setTransform(scale, 0, 0, scale, e - left, f - top);
      paint(own);
      this.words = words;
    }
    if (!this.surface) return;
    const { width, height } = this.surface;
    const smoothing = ctx.imageSmoothingEnabled;
    ctx.imageSmoothingEnabled = false;
    ctx.drawImage(this.surface, (left - e) / scale, (top - f) / scale, width / scale, height / scale);
    ctx.imageSmoothingEnabled = smoothing;
  }
}
