/** Still pictures of the scene: the room that slides away, and what lies blurred behind a menu. */
import { page } from "../core/page";
import { type Picture, painted } from "../core/painting";
import { beginAnew, hasTime } from "../core/unfolding";
import { paintBlurred } from "../hud/kit/surfaces";
import { extend, G } from "../namespace";
import type { Game } from "./game";

type PictureName = "slide" | "pause";

export interface ScenePictures {
  /** The picture of that name, painted anew; the next one of the same name takes its place. */
  snapshot(name: PictureName, withDisplay: boolean): HTMLCanvasElement;
  /** `dim` is the veil's opacity, `blur` its radius in stage pixels. */
  drawBlurred(ctx: CanvasRenderingContext2D, dim?: number, blur?: number): void;
}

declare module "./game" {
  interface Game extends ScenePictures {
    /** One surface for each name. */
    scenePictures?: Partial<Record<PictureName, HTMLCanvasElement>>;
    /** The blurred copy of `pauseSnap`, and the blur that it was made with. */
    pauseBlur?: { picture: Picture; blur: number } | null;
  }
}

const pictureWidth = (): number => Math.ceil(G.C.W * G.HUD.physScale());

function surfaceFor(game: Game, name: PictureName): HTMLCanvasElement {
  game.scenePictures ??= {};
  const surface = (game.scenePictures[name] ??= page.surface(0, 0));
  const width = pictureWidth();
  if (surface.width !== width) {
    surface.width = width;
    surface.height = Math.ceil(G.C.H * G.HUD.physScale());
  }
  return surface;
}

/** Title and card of the floor go on later: they must not freeze into the picture. */
function takePause(game: Game): HTMLCanvasElement {
  const { floorTitleT, floorCardT } = game;
  game.floorTitleT = 0;
  game.floorCardT = 0;
  try {
    return game.snapshot("pause", true);
  } finally {
    game.floorTitleT = floorTitleT;
    game.floorCardT = floorCardT;
  }
}

/** Nobody sees in a blurred picture how small it is, and a small one takes a fraction of the time. */
const BLUR_SHRINK = 2;

function blurred(picture: HTMLCanvasElement, blur: number): Picture {
  const [w, h] = [Math.ceil(picture.width / BLUR_SHRINK), Math.ceil(picture.height / BLUR_SHRINK)];
  const radius = (blur * G.HUD.physScale()) / BLUR_SHRINK;
  return painted(w, h, (ctx) => paintBlurred(ctx, w, h, radius, (own) => own.drawImage(picture, 0, 0, w, h)));
}

export function setupScenePictures(): void {
  extend<Game, ScenePictures>(G.Game.prototype, {
    snapshot(name, withDisplay) {
      const surface = surfaceFor(this, name);
      const ctx = surface.getContext("2d");
      if (!ctx) return surface;
      const scale = G.HUD.physScale();
      ctx.setTransform(scale, 0, 0, scale, 0, 0);
      ctx.imageSmoothingEnabled = false;
      ctx.fillStyle = "#000";
      ctx.fillRect(0, 0, G.C.W, G.C.H);
      this.drawScene(ctx);
      if (withDisplay) {
        G.HUD.draw(ctx, this);
        this.drawOverlays(ctx);
      }
      return surface;
    },

    drawBlurred(ctx, dim = 0.7, blur = 3) {
      const { W, H } = G.C;
      const moving = G.Coop.active; // the run goes on behind the screen
      let picture = this.pauseSnap;
      if (!picture || moving || picture.width !== pictureWidth()) {
        if (!moving && !picture) beginAnew(); // else the window changed, and whatever lies over it stays
        picture = takePause(this);
        this.pauseSnap = picture;
        this.pauseBlur = null;
      }
      const k = G.HUD.easeOut(this.pauseT / 10);
      ctx.drawImage(picture, 0, 0, W, H);
      if (!moving && blur > 0 && this.pauseBlur?.blur !== blur && hasTime()) {
        this.pauseBlur = { picture: blurred(picture, blur), blur };
      }
      if (this.pauseBlur?.blur === blur) {
        ctx.save();
        ctx.globalAlpha = k;
        ctx.imageSmoothingEnabled = true;
        ctx.drawImage(this.pauseBlur.picture, 0, 0, W, H);
        ctx.restore();
      }
      ctx.fillStyle = `rgba(4,3,8,${(dim * k).toFixed(3)})`;
      G.HUD.fullRect(ctx);
    },
  });
}
