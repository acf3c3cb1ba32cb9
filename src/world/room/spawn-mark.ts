/** The ring that closes on the ground where an enemy is about to appear. */
import type { Effect } from "../../fx/effect";
import { G } from "../../namespace";

declare module "../../namespace" {
  interface Namespace {
    SpawnMark: typeof SpawnMark;
  }
}

/** Shared runs know an effect by its name among the effects. */
declare module "../../fx/fx" {
  interface FX {
    SpawnMark: typeof SpawnMark;
  }
}

const RING_SQUARES = 14;
/** The ground is seen from above at a slant. */
const SLANT = 0.42;
const LEAST_LIFE = 8;

class SpawnMark implements Effect {
  x: number;
  y: number;
  life: number;
  max: number;
  col: string;
  dead = false;

  constructor(x: number, y: number, life: number, col: string) {
    this.x = x;
    this.y = y;
    // The lower bound also keeps max above zero, since draw divides by it. A life of 0 still lasts
    // eight updates.
    this.life = this.max = Math.max(LEAST_LIFE, life);
    this.col = col;
  }

  update(): void {
    if (--this.life <= 0) this.dead = true;
  }

  draw(ctx: CanvasRenderingContext2D): void {
    const { x, y, life, max, col } = this;
    // Runs from 0 at the start towards 1. With 15 of 60 left it is 0.75: the ring has shrunk from
    // 34 to 20.5 and the shadow has grown from 6 to 15.
    const near = 1 - life / max;
    const pulse = 0.5 + 0.5 * Math.sin(life / 3);
    const ground = y + 10;
    const shadow = 6 + 12 * near;
    const radius = 34 - 18 * near;
    ctx.save();
    ctx.globalAlpha = 0.18 + 0.32 * near;
    ctx.fillStyle = "#000";
    ctx.beginPath();
    ctx.ellipse(x, ground, shadow, shadow * SLANT, 0, 0, 2 * Math.PI);
    ctx.fill();
    ctx.globalAlpha = (0.35 + 0.5 * near) * (0.7 + 0.3 * pulse);
    ctx.fillStyle = col;
    for (let i = 0; i < RING_SQUARES; i++) {
      // As near grows, the whole ring also turns, by up to 1.6 radians.
      const angle = (2 * Math.PI * i) / RING_SQUARES + 1.6 * near;
      // Only the vertical part is flattened by the slant; the - 2 centres each square of 4.
      ctx.fillRect(x + Math.cos(angle) * radius - 2, ground + Math.sin(angle) * radius * SLANT - 2, 4, 4);
    }
    ctx.globalAlpha = 0.5 + 0.5 * pulse;
    ctx.fillStyle = "#fff";
    ctx.fillRect(x - 1, ground - 1, 3, 3);
    ctx.restore();
  }
}

export function setupSpawnMark(): void {
  G.SpawnMark = SpawnMark;
  // G.FX has to exist by the time this runs.
  G.FX.SpawnMark = SpawnMark;
}
