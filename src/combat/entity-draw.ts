/** Draws an entity's creature with its shadow, its hover and the spring of its step. */
import { drawDisc } from "../fx/brush/coarse-shapes";
import { extend, G } from "../namespace";
import type { DrawOptions } from "../sprites/drawing";
import type { Entity } from "./entity";

/** How the sprite is drawn; `kx`, `ky` stretch it about its lower edge. */
export interface SpriteOptions extends DrawOptions {
  who?: Entity;
  /** Painted between the creature and its shadow. */
  behind?: (ctx: CanvasRenderingContext2D) => void;
}

/** What was drawn, for whatever is worn on it. */
export interface DrawnPose {
  anim: string;
  dir: number;
  frame: number;
  x: number;
  y: number;
  scale: number;
  o: SpriteOptions;
}

export interface EntityPicture {
  walkMotion(options: SpriteOptions): SpriteOptions;
  /** Nothing when there was nothing to draw yet. */
  drawSprite(ctx: CanvasRenderingContext2D, options?: SpriteOptions): DrawnPose | undefined;
}

declare module "./entity" {
  interface Entity extends EntityPicture {}
}

/** How much a start stretches and a stop squashes, fading over their steps. */
const SPRING = { steps: 6, start: 0.07, stop: -0.08 };
/** Pixels that a step lifts the sprite at the usual scale. */
const BOB = 1.4;

/** Whoever can strike is seen, even before any picture of it has come. */
function drawShade(ctx: CanvasRenderingContext2D, x: number, y: number, r: number): void {
  drawDisc(ctx, x, y, r + 2, "#8a7ab8");
  drawDisc(ctx, x, y, r, "#2a2440");
  for (const side of [-1, 1]) drawDisc(ctx, x + 0.35 * r * side, y - 0.2 * r, 2, "#e8e0ff");
}

export function setupEntityDraw(): void {
  extend<Entity, EntityPicture>(G.Entity.prototype, {
    walkMotion(options) {
      if (this.anim === "Walk" && !this.flying && this.dex) {
        const cycle = Math.max(1, G.Sprites.totalFrames(this.dex, "Walk"));
        const lift = Math.abs(Math.sin((this.walkPh / cycle) * 4 * Math.PI));
        options.oy = (options.oy ?? 0) - BOB * lift * (this.scale / 2.5);
      }
      if (this.stepFx > 0) {
        const spring = (this.stepKind === "stop" ? SPRING.stop : SPRING.start) * (this.stepFx / SPRING.steps);
        options.kx = (options.kx ?? 1) * (1 - spring);
        options.ky = (options.ky ?? 1) * (1 + spring);
      }
      return options;
    },

    drawSprite(ctx, options) {
      const { dex, dir, scale, x, r } = this;
      if (!dex) return;
      const own = options?.oy ?? 0;
      const o = this.walkMotion({ flash: this.white, alpha: this.alpha, ...options });
      const lift = 0.3 * Math.max(0, own - (o.oy ?? 0));
      G.Sprites.drawShadow(ctx, x, this.y + 0.85 * r, r * (0.9 - 0.05 * lift), 0.3 * this.alpha);
      o.behind?.(ctx);
      const y = this.visY();
      const frame = this.frame();
      const anim = G.Sprites.draw(ctx, dex, this.anim, dir, frame, x, y, scale, o);
      if (!anim) {
        drawShade(ctx, x, y, r);
        return;
      }
      o.who = this;
      return { anim, dir, frame: anim === this.anim ? frame : 0, x, y, scale, o };
    },
  });
}
