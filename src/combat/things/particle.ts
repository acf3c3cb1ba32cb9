/** The plain spark that the game's own bursts are made of. */
import type { Effect } from "../../fx/effect";
import { G } from "../../namespace";

/**
 * Makes the spark that flies, slows, sinks and fades until its life runs out, when it marks itself
 * dead for its holder to drop. The setup also publishes the effects' bolt, so `G.FX` must be
 * filled before it runs.
 */
declare module "../../namespace" {
  interface Namespace {
    Particle: typeof Particle;
    /** The effects' bolt, under the name by which the game makes it. */
    Lightning: Namespace["FX"]["Lightning"];
  }
}

export class Particle implements Effect {
  x: number;
  y: number;
  vx: number;
  vy: number;
  color: string;
  /** The tone of its highlight. */
  light: string;
  life: number;
  max: number;
  size: number;
  dead = false;

  constructor(x: number, y: number, vx: number, vy: number, color: string, life: number, size: number) {
    this.x = x;
    this.y = y;
    this.vx = vx;
    this.vy = vy;
    this.color = color;
    // Worked out once here, not in each frame.
    this.light = G.FX.light(color, 0.45);
    this.life = this.max = life;
    this.size = size;
  }

  update(): void {
    this.x += this.vx;
    this.y += this.vy;
    this.vx *= 0.92;
    // Drag and pull balance at 0.05 / 0.08 = 0.625, the falling speed it tends to.
    this.vy = this.vy * 0.92 + 0.05;
    if (--this.life <= 0) this.dead = true;
  }

  draw(ctx: CanvasRenderingContext2D): void {
    const age = this.life / this.max;
    const radius = this.size * (0.35 + 0.65 * age);
    const alpha = ctx.globalAlpha;
    // Opaque until a third of its life is gone, then fading; multiplied with the alpha already
    // set, which is put back at the end.
    ctx.globalAlpha = alpha * Math.min(1, 1.5 * age);
    ctx.fillStyle = this.color;
    ctx.beginPath();
    ctx.arc(this.x, this.y, radius, 0, 2 * Math.PI);
    ctx.fill();
    if (radius > 2) {
      ctx.fillStyle = this.light;
      ctx.beginPath();
      ctx.arc(this.x - radius / 4, this.y - radius / 4, 0.4 * radius, 0, 2 * Math.PI);
      ctx.fill();
    }
    ctx.globalAlpha = alpha;
  }
}

export function setupParticle(): void {
  G.Particle = Particle;
  G.Lightning = G.FX.Lightning;
}
