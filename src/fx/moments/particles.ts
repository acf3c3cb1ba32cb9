/**
 * The effects that everything else is made of, and how they live. Other pages rebuild them from their fields without
 * the constructor, so fields are plain and their shape is fixed. How they look stands in `particle-painters.ts`.
 */
import { extend, G } from "../../namespace";
import { anyAngle, around, between } from "../brush/random";
import type { Effect } from "../effect";
import type { FX } from "../fx";
import * as paint from "./particle-painters";

type Ctx = CanvasRenderingContext2D;

export type SparkShape = "circle" | "square" | "streak" | "star" | "leaf" | "ring";

export interface SparkOptions {
  drag?: number;
  grav?: number;
  shape?: SparkShape;
  shrink?: boolean;
  /** Radius of its glow in sizes; none at 0. */
  glow?: number;
  rot?: number;
  spin?: number;
  /** The height at which it bounces. */
  floor?: number | null;
  alpha?: number;
  fade?: "linear" | "late";
}

/**
 * Having the classes on `G.FX` lets other modules build effects with `new G.FX.Ring(…)` without
 * importing this one.
 */
export interface FxClasses {
  Spark: typeof Spark;
  Ring: typeof Ring;
  Flash: typeof Flash;
  Smoke: typeof Smoke;
  Sparkle: typeof Sparkle;
  Aura: typeof Aura;
  Lightning: typeof Lightning;
}

declare module "../fx" {
  interface FX extends FxClasses {}
}

/** What has a place and a colour, and so many steps to live. */
class Fleeting {
  /**
   * The life at birth, which stays fixed while `life` counts down. Painters divide by it, so an
   * effect must start with a life above zero.
   */
  max: number;
  dead = false;

  constructor(
    public x: number,
    public y: number,
    public life: number,
    public color: string,
  ) {
    this.max = life;
  }

  update(): void {
    // Counts first and then tests, so a life of 1 ends with the first update.
    if (--this.life <= 0) this.dead = true;
  }
}

/**
 * Moves under drag and gravity and may bounce on a floor.
 */
export class Spark extends Fleeting implements Effect {
  drag: number;
  grav: number;
  shape: SparkShape;
  shrink: boolean;
  glow: number;
  rot: number;
  spin: number;
  floor: number | null;
  alpha: number;
  fade: "linear" | "late";

  constructor(
    x: number,
    y: number,
    public vx: number,
    public vy: number,
    color: string,
    life: number,
    public size: number,
    options: SparkOptions = {},
  ) {
    super(x, y, life, color);
    // `??` keeps an explicit 0 or false, so a caller can ask for no drag factor at all or for
    // `shrink: false`.
    this.drag = options.drag ?? 0.93;
    this.grav = options.grav ?? 0;
    this.shape = options.shape ?? "circle";
    this.shrink = options.shrink ?? true;
    this.glow = options.glow ?? 0;
    this.rot = options.rot ?? 0;
    this.spin = options.spin ?? 0;
    this.floor = options.floor ?? null;
    this.alpha = options.alpha ?? 1;
    this.fade = options.fade ?? "linear";
  }

  override update(): void {
    super.update();
    // Moves with the old speed first; drag and gravity count from the next step.
    this.x += this.vx;
    this.y += this.vy;
    this.vx *= this.drag;
    this.vy = this.vy * this.drag + this.grav;
    // Compared with null, so a floor at height 0 still works.
    if (this.floor !== null && this.y > this.floor) {
      this.y = this.floor;
      // A spark landing with speed 5 leaves upwards with 2. `Math.abs` makes the result point up
      // whatever the sign was, so a bounce can't push it further down.
      this.vy = -0.4 * Math.abs(this.vy);
      this.vx *= 0.7;
    }
    this.rot += this.spin;
  }

  draw(ctx: Ctx): void {
    paint.spark(ctx, this);
  }
}

export interface RingOptions {
  alpha?: number;
  /** Height over width: the ground is seen at a slant. */
  squash?: number;
  ease?: "out" | "linear";
}

/** Grows, or shrinks, from one radius to another. */
export class Ring extends Fleeting implements Effect {
  alpha: number;
  squash: number;
  /**
   * The painter only tests for "out"; anything else grows evenly.
   */
  ease: string;

  constructor(
    x: number,
    y: number,
    public r0: number,
    public r1: number,
    life: number,
    color: string,
    public width = 3,
    options: RingOptions = {},
  ) {
    super(x, y, life, color);
    this.alpha = options.alpha ?? 0.9;
    this.squash = options.squash ?? 1;
    this.ease = options.ease ?? "out";
  }

  draw(ctx: Ctx): void {
    paint.ring(ctx, this);
  }
}

/** Light that widens while it fades, around a core if that has a colour. */
export class Flash extends Fleeting implements Effect {
  alpha: number;
  core: string | null;

  constructor(
    x: number,
    y: number,
    public r: number,
    life: number,
    color: string,
    options: { alpha?: number; core?: string | null } = {},
  ) {
    super(x, y, life, color);
    this.alpha = options.alpha ?? 0.9;
    // Null means no core, and the painter then stops after the glow.
    this.core = options.core ?? null;
  }

  draw(ctx: Ctx): void {
    paint.flash(ctx, this);
  }
}

export class Smoke extends Fleeting implements Effect {
  /**
   * Turns the three discs of the cloud. It is drawn once, since a new value in each frame would
   * make the smoke flicker.
   */
  seed = between(0, 100);

  constructor(
    x: number,
    y: number,
    public vx: number,
    public vy: number,
    public r0: number,
    public r1: number,
    life: number,
    color = "#9a9aa6",
    public alpha = 0.5,
  ) {
    super(x, y, life, color);
  }

  override update(): void {
    super.update();
    this.x += this.vx;
    this.y += this.vy;
    this.vx *= 0.96;
    // Damping and lift balance at -0.5, so any smoke ends up drifting upwards at about half a unit
    // per step, however it was thrown.
    this.vy = this.vy * 0.96 - 0.02;
  }

  draw(ctx: Ctx): void {
    paint.smoke(ctx, this);
  }
}

export class Sparkle extends Fleeting implements Effect {
  vx: number;
  vy: number;
  rot: number;

  constructor(
    x: number,
    y: number,
    public size: number,
    life: number,
    color: string,
    options: { vx?: number; vy?: number; rot?: number } = {},
  ) {
    super(x, y, life, color);
    this.vx = options.vx ?? 0;
    this.vy = options.vy ?? 0;
    this.rot = options.rot ?? 0;
  }

  /**
   * No drag here, so a sparkle keeps its speed to the end.
   */
  override update(): void {
    super.update();
    this.x += this.vx;
    this.y += this.vy;
  }

  draw(ctx: Ctx): void {
    paint.sparkle(ctx, this);
  }
}

/** Follows whoever it shines around. */
export class Aura implements Effect {
  max: number;
  t = 0;
  dead = false;

  /**
   * Keeps the entity itself and no copy of its place: `update` and the painter read `x` and `y`
   * afresh, which is how the aura follows.
   */
  constructor(
    public entity: { x: number; y: number },
    public life: number,
    public color: string,
  ) {
    this.max = life;
  }

  update(): void {
    this.t++;
    // Counted before the room is looked up, so an aura also runs out while there is no room.
    if (--this.life <= 0) this.dead = true;
    const room = G.FX.room();
    if (!room) return;
    const { entity, t, color } = this;
    if (t % 3 === 0) {
      const angle = anyAngle();
      const away = between(10, 36);
      const x = entity.x + Math.cos(angle) * away;
      // The 0.6 flattens the circle to the slant of the ground. Each sparkle then climbs at 1.4 a
      // step, about 42 units in its 30 steps.
      const y = entity.y + 0.6 * Math.sin(angle) * away + 10;
      const options = { vy: -1.4, rot: between(0, 1) };
      // `t` is a multiple of 3 here, so white and coloured sparkles alternate: white at 3,
      // coloured at 6, white at 9.
      G.FX.push(room, new G.FX.Sparkle(x, y, between(3, 7), 30, t % 2 ? "#ffffff" : color, options));
    }
    // The first ring comes with the first update, then at 19, 37 and so on. Each lives 32 steps,
    // so one is still spreading when the next starts.
    if (t % 18 === 1) {
      G.FX.push(room, new G.FX.Ring(entity.x, entity.y + 8, 10, 70, 32, color, 4, { squash: 0.5 }));
    }
  }

  draw(ctx: Ctx): void {
    paint.aura(ctx, this);
  }
}

const BOLT_LIFE = 12;
/**
 * Pieces of the bolt; its path has one point more.
 */
const JOINTS = 8;
const JITTER = 22;
/** Shorter bolts stray and fork less, or they would be a tangle. */
const FULL_LENGTH = 80;
/**
 * Indices of path points where branches fork. They must not exceed `JOINTS`, or the coordinates
 * read there are undefined.
 */
const BRANCH_JOINTS = [2, 5];

/** A jagged bolt. Its lines are lists of x, y, x, y …: shared runs send no deeper records. */
export class Lightning extends Fleeting implements Effect {
  path: number[] = [];
  branches: number[][];

  constructor(x0: number, y0: number, x1: number, y1: number, color = "#ffe44d") {
    // The place of the effect is the bolt's far end, so that is where the painter puts the glow.
    super(x1, y1, BOLT_LIFE, color);
    // A bolt of 26 units gets 0.325, one of 80 or more gets 1. Jitter and branch lengths both
    // scale with it.
    const size = Math.min(1, Math.hypot(x1 - x0, y1 - y0) / FULL_LENGTH);
    for (let i = 0; i <= JOINTS; i++) {
      // The two end points don't stray, so the bolt truly joins the places it was given.
      const jitter = i === 0 || i === JOINTS ? 0 : JITTER * size;
      this.path.push(x0 + ((x1 - x0) * i) / JOINTS + around(jitter), y0 + ((y1 - y0) * i) / JOINTS + around(jitter));
    }
    this.branches = BRANCH_JOINTS.map((joint) => {
      // Point n of the flat list sits at 2n and 2n + 1.
      const x = this.path[2 * joint];
      const y = this.path[2 * joint + 1];
      const angle = anyAngle();
      const [near, far] = [14 * size, 26 * size];
      const middle = [x + near * Math.cos(angle), y + near * Math.sin(angle)];
      // Both outer points are measured from the fork, the far one at an angle 0.5 larger, which
      // puts a kink in the branch.
      return [x, y, ...middle, x + far * Math.cos(angle + 0.5), y + far * Math.sin(angle + 0.5)];
    });
  }

  draw(ctx: Ctx): void {
    paint.lightning(ctx, this);
  }
}

/**
 * Must run before anything is built through `G.FX`, the aura's own sparkles and rings included.
 */
export function setupFxClasses(): void {
  extend<FX, FxClasses>(G.FX, { Spark, Ring, Flash, Smoke, Sparkle, Aura, Lightning });
}
