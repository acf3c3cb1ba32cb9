/**
 * Lets painters draw with curves, gradients and slanted lines, and still fit in with everything that is painted pixel
 * by pixel: they draw on a small surface, two stage units to a pixel, which is then laid over the stage with hard edges.
 */
import { tidy } from "../../core/lent-context";
import { page } from "../../core/page";
import { G } from "../../namespace";
import { GRAIN } from "../room/pixels";

type Ctx = CanvasRenderingContext2D;

/** What lies on the floor ends at the walls: a smaller layer is laid down sooner. */
type LayerArea = "stage" | "floor";

/** A layer as large as the stage. */
export class CoarseLayer {
  private surface: HTMLCanvasElement | undefined;
  private ctx: Ctx | null = null;

  /** Paints it anew, or over what is there; false where no surface can be made. */
  paint(painter: (coarse: Ctx) => void, over = false): boolean {
    const { W, WH } = G.C;
    const [width, height] = [W / GRAIN, WH / GRAIN];
    if (!this.surface) {
      this.surface = page.surface(width, height);
      this.ctx = this.surface.getContext("2d");
    }
    const { surface, ctx } = this;
    if (!ctx) return false;
    if (surface.width !== width) surface.width = width;
    if (surface.height !== height) surface.height = height;
    tidy(ctx);
    ctx.globalAlpha = 1;
    ctx.setTransform(1, 0, 0, 1, 0, 0);
    if (!over) ctx.clearRect(0, 0, width, height);
    ctx.setTransform(1 / GRAIN, 0, 0, 1 / GRAIN, 0, 0);
    ctx.imageSmoothingEnabled = false;
    try {
      painter(ctx);
    } catch (error) {
      this.surface = undefined; // its saved states are past counting
      throw error;
    }
    return true;
  }

  lay(ctx: Ctx, area: LayerArea = "stage"): void {
    if (!this.surface) return;
    const { W, WH, OX, OY, RW, RH } = G.C;
    if (area === "stage") ctx.drawImage(this.surface, 0, 0, W, WH);
    else ctx.drawImage(this.surface, OX / GRAIN, OY / GRAIN, RW / GRAIN, RH / GRAIN, OX, OY, RW, RH);
  }
}

/** One for all that is drawn afresh in every frame: each is laid down before the next begins. */
const fleeting = new CoarseLayer();

/** Where no surface can be made the painter draws finely. */
export function drawInGrain(ctx: Ctx, painter: (coarse: Ctx) => void, area?: LayerArea): void {
  if (fleeting.paint(painter)) fleeting.lay(ctx, area);
  else painter(ctx);
}
