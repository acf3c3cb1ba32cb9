/** Parts of the display that are painted when what they show changes, and copied in every other frame. */
import { page } from "../../core/page";
import { hasTime } from "../../core/unfolding";
import type { Rect } from "../../game/game";
import { G } from "../../namespace";
import type { Ctx } from "../hud";
import { letterSizes } from "../text/remembered";

const differ = (some: readonly unknown[], others: readonly unknown[]): boolean =>
  some.length !== others.length || some.some((word, i) => word !== others[i]);

export class KeptPanel {
  private surface: HTMLCanvasElement | null = null;
  /** Its scale, how far the canvas's origin lies from its corner, in pixels, and the letters' size. */
  private fit: readonly [scale: number, x: number, y: number, letters: number] = [1, 0, 0, 0];
  /** What the picture was painted for. */
  private words: readonly unknown[] = [];

  /** Without `everywhere`, other canvases than the game's own are painted on, not copied to. */
  constructor(private readonly everywhere = false) {}

  /** The next drawing paints anew. */
  forget(): void {
    this.words = [];
  }

  /** `shown` lists all that the picture follows from, but for the language, the canvas and its scale. */
  draw(ctx: Ctx, { x, y, w, h }: Rect, shown: readonly unknown[], paint: (ctx: Ctx) => void): void {
    if (!this.everywhere && ctx !== G.game?.ctx) {
      paint(ctx);
      return;
    }
    const { a: scale, e, f } = ctx.getTransform();
    // Copied pixel by pixel, so that nobody sees where the picture takes over.
    const [left, top] = [Math.floor(e + x * scale), Math.floor(f + y * scale)];
    const fit = [scale, e - left, f - top, letterSizes()] as const;
    const words = [ctx.canvas, w, h, G.I18n.edition, ...shown];
    // All panels get another resolution at once: those that a slow frame has no time for keep their pixels for now.
    if (differ(words, this.words) || (differ(fit, this.fit) && hasTime())) {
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
      this.fit = fit;
      this.words = words;
    }
    if (!this.surface) return;
    const { width, height } = this.surface;
    const [kept, x0, y0] = this.fit;
    const smoothing = ctx.imageSmoothingEnabled;
    ctx.imageSmoothingEnabled = false;
    ctx.drawImage(this.surface, -x0 / kept, -y0 / kept, width / kept, height / kept);
    ctx.imageSmoothingEnabled = smoothing;
  }
}
