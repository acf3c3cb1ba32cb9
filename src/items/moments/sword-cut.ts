/** The arc that a blade leaves in the air. */
import type { Effect } from "../../fx/effect";

/**
 * For the type checker only; it puts nothing on FX at run time.
 */
declare module "../../fx/fx" {
  interface FX {
    SwordCut: typeof SwordCut;
  }
}

const LIFE = 14;
/** Half of what it sweeps over, in radians. */
export const HALF_CUT = 1.1;

const ARCS: [distance: number, width: number, colour: string][] = [
  [0.72, 22, "rgba(255,214,170,0.25)"],
  [0.8, 5, "#fff2dc"],
  [0.62, 2, "#7a4a2a"],
];

export class SwordCut implements Effect {
  x: number;
  y: number;
  /** Its middle. */
  a: number;
  R: number;
  life = LIFE;
  dead = false;

  constructor(x: number, y: number, a: number, R: number) {
    this.x = x;
    this.y = y;
    this.a = a;
    this.R = R;
  }

  update(): void {
    if (--this.life <= 0) this.dead = true;
  }

  draw(ctx: CanvasRenderingContext2D): void {
    // The stroke grows from its start: with life 14 the end is at -1.1, with 7 at 0.2, and from 2
    // on it rests at 1.1, so the whole arc shows briefly.
    const end = Math.min(HALF_CUT, 2.6 * (1 - this.life / LIFE) - HALF_CUT);
    ctx.save();
    // Multiplied, to keep an alpha set outside. Fading fills the last six steps: life 3 leaves
    // half.
    ctx.globalAlpha *= Math.min(1, this.life / 6);
    ctx.lineCap = "round";
    ctx.translate(this.x, this.y);
    ctx.rotate(this.a);
    for (const [distance, width, colour] of ARCS) {
      ctx.strokeStyle = colour;
      ctx.lineWidth = width;
      ctx.beginPath();
      ctx.arc(0, 0, distance * this.R, -HALF_CUT, end);
      ctx.stroke();
    }
    ctx.restore();
  }
}
