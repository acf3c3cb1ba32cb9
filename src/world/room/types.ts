/** What a room is made of and what stands in it, besides creatures. */
import type { DecorKind, FixtureKind } from "../floors/floor";
import type { RoomType, Side } from "../floors/plan";

/** 0 free, 1 rock, 2 standing prop. */
export type Tile = 0 | 1 | 2;

export type DoorState = "open" | "closed" | "locked" | "hidden";

export interface RoomDoor {
  to: string;
  state: DoorState;
  targetType: RoomType;
  /** Written by the drawing alone. */
  anim?: number;
  animF?: number;
  moveF?: number;
  slamF?: number;
  unlockF?: number;
  wasLocked?: boolean;
}

export interface DecorItem {
  c: number;
  r: number;
  kind: DecorKind;
  v: number;
  dx: number;
  dy: number;
  a: number;
}

export interface Tuft {
  x: number;
  y: number;
  s: number;
  ph: number;
  v: number;
}

export interface Fixture {
  x: number;
  y: number;
  side: Exclude<Side, "s">;
  kind: FixtureKind;
  col: string;
  seed: number;
}

export interface RoomLight {
  x: number;
  y: number;
  r: number;
  a: number;
  col: string;
  flick: number;
  seed: number;
}

export interface Box {
  x0: number;
  x1: number;
  y0: number;
  y1: number;
}

/** Whatever rocks and walls can stop. */
export interface Body {
  x: number;
  y: number;
  r: number;
  kind: string;
}
