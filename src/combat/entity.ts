/**
 * The base of everything in a room that has a place, a size and perhaps a creature's picture. Other pages rebuild
 * entities from records, so every method works with the fields below alone.
 */
import type { FormKey } from "../data/creature";
import { G } from "../namespace";
import type { HitShape } from "./hit";

declare module "../namespace" {
  interface Namespace {
    Entity: typeof Entity;
  }
}

/** A shape and the frame it was measured on. */
interface FrameShape extends HitShape {
  f: number;
}

/** Screen angle of each facing; y grows downwards. */
const FACING_ANGLE = [2, 1, 0, -1, -2, -3, 4, 3].map((quarters) => (quarters * Math.PI) / 4);

/** How far a direction must leave the present facing before the creature turns. */
const TURN_AT = Math.PI / 8 + 0.17;

/** What enemy shots must reach, in pixels: a player is hit near the middle alone. */
const HURT_RADIUS = { min: 8, max: 12.5 };

/** In steps: how long a creature shows white at most, and how far apart that begins. */
const FLASH = { longest: 5, apart: 16 };

function gameFrame(): number {
  return G.game ? G.game.frame : 0;
}

function newShape(): FrameShape {
  return { x: 0, y: 0, rx: 0, ry: 0, f: -1 };
}

export class Entity {
  x: number;
  y: number;
  vx = 0;
  vy = 0;
  r = 16;
  dead = false;
  kind = "entity";
  dex: FormKey | null = null;
  anim = "Idle";
  animT = 0;
  animLoop = true;
  /** 0 down, then counter-clockwise: 2 right, 4 up, 6 left. */
  dir = 0;
  flying = false;
  flash = 0;
  /** Steps since it last began to show white. */
  flashT = FLASH.apart;
  scale: number;
  /** Height above the ground. */
  z = 0;
  alpha = 1;
  /** Place in the walk cycle, in frames. */
  walkPh = 0;
  /** Steps left of the squash of a start or a stop. */
  stepFx = 0;
  stepKind?: "start" | "stop";
  wasMoving = false;
  boss?: boolean;
  /** Set by co-op. */
  nid?: number;
  _body: FrameShape | null = null;
  _touch: FrameShape | null = null;
  _hurt: HitShape | null = null;

  constructor(x: number, y: number) {
    this.x = x;
    this.y = y;
    this.scale = G.C.SCALE;
  }

  /** Nothing changes when that animation already plays. */
  setAnim(name: string, loop = true): void {
    if (this.anim === name) return;
    this.anim = name;
    this.animT = 0;
    this.animLoop = loop;
  }

  animDone(): boolean {
    return !this.animLoop && this.animT >= this.animTotal() - 1;
  }

  /** Steps of the present animation. */
  animTotal(): number {
    return this.dex ? G.Sprites.totalFrames(this.dex, this.anim) : 1;
  }

  /** Turns with a little reluctance, so that a sprite does not flicker between two facings. */
  face(dx: number, dy: number): void {
    if (dx === 0 && dy === 0) return;
    const facing = G.M.dir8(dx, dy);
    if (facing === this.dir) return;
    let off = Math.abs(Math.atan2(dy, dx) - FACING_ANGLE[this.dir]);
    if (off > Math.PI) off = 2 * Math.PI - off;
    if (off > TURN_AT) this.dir = facing;
  }

  /** Frames of the walk cycle a step. */
  walkRate(): number {
    return G.M.clamp((this.speed || 2.6) / 2.6, 0.6, 2.4);
  }

  /** Whether a hit shows now: under a hail of them the creature itself must stay in sight. */
  get white(): boolean {
    return this.flash > 0 && (this.flashT < FLASH.longest || this.flashT >= FLASH.apart);
  }

  tick(): void {
    this.animT++;
    if (this.flashT < FLASH.apart) this.flashT++;
    else if (this.flash > 0) this.flashT = 0;
    if (this.flash > 0) this.flash--;
    if (this.anim === "Walk") this.walkPh += this.walkRate();
    if (this.stepFx > 0) this.stepFx--;
  }

  /** The picture of the animation that shows now. */
  frame(): number {
    if (!this.dex) return 0;
    if (this.anim === "Walk") return G.Sprites.frameAt(this.dex, "Walk", Math.floor(this.walkPh));
    return G.Sprites.frameAt(this.dex, this.anim, this.animT, this.animLoop);
  }

  /** Where the sprite is drawn, above the ground it stands on. */
  visY(): number {
    const hover = this.flying ? 8 + 3 * Math.sin(this.animT / 9) : 0;
    return this.y - this.z - hover;
  }

  /** Measured once a frame, whoever asks; the record is reused, so copy what must outlast the frame. */
  bodyShape(): HitShape {
    const shape = (this._body ??= newShape());
    const frame = gameFrame();
    if (shape.f === frame) return shape;
    shape.f = frame;
    return this.boss ? this.shapeInto(shape, true, 4.5) : this.shapeInto(shape, false, 1.5);
  }

  /** What hurts by contact: a boss's is tighter than its body. */
  touchShape(): HitShape {
    if (!this.boss) return this.bodyShape();
    const shape = (this._touch ??= newShape());
    const frame = gameFrame();
    if (shape.f === frame) return shape;
    shape.f = frame;
    return this.shapeInto(shape, false, 1.5);
  }

  /** What enemy shots, blasts and hazards must reach. */
  hurtShape(): HitShape {
    const body = this.bodyShape();
    const shape = (this._hurt ??= newShape());
    shape.x = body.x;
    shape.y = body.y;
    shape.rx = G.M.clamp(body.rx / 2, HURT_RADIUS.min, HURT_RADIUS.max);
    shape.ry = G.M.clamp(body.ry / 2, HURT_RADIUS.min, HURT_RADIUS.max);
    return shape;
  }

  /** The outline of the sprite's present frame, or the circle of the radius while there is no picture. */
  shapeInto(shape: HitShape, loose: boolean, maxFactor: number): HitShape {
    const { r, scale } = this;
    const outline = this.dex ? G.Sprites.bodyShape(this.dex, this.anim, this.dir, this.frame(), loose) : null;
    if (!outline) {
      shape.x = this.x;
      shape.y = this.y;
      shape.rx = shape.ry = r;
      return shape;
    }
    shape.x = this.x + outline.ox * scale;
    shape.y = this.visY() + outline.oy * scale;
    shape.rx = G.M.clamp(outline.rx * scale, 0.55 * r, maxFactor * r);
    shape.ry = G.M.clamp(outline.ry * scale, 0.55 * r, maxFactor * r);
    return shape;
  }
}

/** Declared apart, since players work theirs out at every reading. */
export interface Entity {
  /** Pixels a step. */
  readonly speed?: number;
}

export function setupEntity(): void {
  G.Entity = Entity;
}
