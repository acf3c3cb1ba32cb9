/** Attacks that are over before they are seen: what shows of them hurts nobody. */
import type { Player } from "../../combat/player";
import type { Effect } from "../../fx/effect";
import { drawJaws, drawLaser, drawSwing } from "./light-effects-draw";
import type { Path } from "./paths";

type Ctx = CanvasRenderingContext2D;

/**
 * The starting life is kept twice: `life` counts down with the updates while `max` stays, so the
 * share that is left can still be told.
 */
export class WLaser implements Effect {
  pts: Path;
  color: string;
  w: number;
  life: number;
  max: number;
  dead = false;

  /**
   * The path is kept as it is, not copied, so whoever changes it afterwards changes this laser
   * too.
   */
  constructor(points: Path, color: string, width: number, life: number) {
    this.pts = points;
    this.color = color;
    this.w = width;
    this.life = this.max = life;
  }

  update(): void {
    // Counts down first, then compares: a life of 10 is over in the tenth update, a life of 1 in
    // the first.
    if (--this.life <= 0) this.dead = true;
  }

  draw(ctx: Ctx): void {
    drawLaser(ctx, this);
  }
}

/** Stays with its player. */
export class WSwing implements Effect {
  p: Player;
  a: number;
  /** All around. */
  spin: boolean;
  R: number;
  life: number;
  max: number;
  dead = false;

  constructor(player: Player, angle: number, spin: boolean, reach: number) {
    this.p = player;
    this.a = angle;
    this.spin = spin;
    this.R = reach;
    // A full turn lasts 16 updates, a plain swing 10.
    this.life = this.max = spin ? 16 : 10;
  }

  update(): void {
    if (--this.life <= 0) this.dead = true;
  }

  draw(ctx: Ctx): void {
    drawSwing(ctx, this);
  }
}

/**
 * Holds a place and no creature, unlike a swing, so the jaws stay where they were made for their
 * nine updates.
 */
export class WJaws implements Effect {
  x: number;
  y: number;
  a: number;
  R: number;
  life = 9;
  max = 9;
  dead = false;

  constructor(x: number, y: number, angle: number, reach: number) {
    this.x = x;
    this.y = y;
    this.a = angle;
    this.R = reach;
  }

  update(): void {
    if (--this.life <= 0) this.dead = true;
  }

  draw(ctx: Ctx): void {
    drawJaws(ctx, this);
  }
}
