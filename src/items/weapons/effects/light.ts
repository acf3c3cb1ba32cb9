/** Attacks that are over before they are seen: what shows of them hurts nobody. */
import type { Player } from "../../../combat/player/player";
import type { Effect } from "../../../fx/effect";
import type { Path } from "../paths";
import { drawJaws, drawLaser, drawSwing } from "./light-draw";

type Ctx = CanvasRenderingContext2D;

/**
 * The countdown shared by the three below. They have no code that strikes: the damage is done
 * elsewhere, and these just fade as life runs down from max.
 */
abstract class Glimpse implements Effect {
  life: number;
  max: number;
  dead = false;

  constructor(steps: number) {
    // The draw functions divide by max, so steps must be above 0.
    this.life = this.max = steps;
  }

  update(): void {
    if (--this.life <= 0) this.dead = true;
  }

  abstract draw(ctx: Ctx): void;
}

export class WLaser extends Glimpse implements Effect {
  pts: Path;
  color: string;
  w: number;

  constructor(points: Path, color: string, width: number, steps: number) {
    super(steps);
    this.pts = points;
    this.color = color;
    this.w = width;
  }

  draw(ctx: Ctx): void {
    drawLaser(ctx, this);
  }
}

/** Stays with its player. */
export class WSwing extends Glimpse implements Effect {
  /**
   * The player itself, not a copy of the position: drawSwing reads x and y at each draw, and so
   * the arc moves along.
   */
  p: Player;
  a: number;
  /** All around. */
  spin: boolean;
  R: number;

  constructor(player: Player, angle: number, spin: boolean, reach: number) {
    // A full turn gets more time than a cut of 2.2 radians.
    super(spin ? 16 : 10);
    this.p = player;
    this.a = angle;
    this.spin = spin;
    this.R = reach;
  }

  draw(ctx: Ctx): void {
    drawSwing(ctx, this);
  }
}

export class WJaws extends Glimpse implements Effect {
  x: number;
  y: number;
  a: number;
  R: number;

  constructor(x: number, y: number, angle: number, reach: number) {
    // Of these nine steps the jaws need five to shut; the rest shows them closed and fading.
    super(9);
    this.x = x;
    this.y = y;
    this.a = angle;
    this.R = reach;
  }

  draw(ctx: Ctx): void {
    drawJaws(ctx, this);
  }
}
