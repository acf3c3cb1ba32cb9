/** The geometry that every room, entity and drawing shares. */
import type { Vector } from "../core/math";
import { G, set } from "../namespace";
import type { Side } from "./floors/plan";

/** In stage pixels. `ROWS`, `RH`, `CY` and `WH` change with the room: read them where you use them. */
export interface Layout {
  W: number;
  H: number;
  COLS: number;
  ROWS: number;
  TILE: number;
  OX: number;
  OY: number;
  SCALE: number;
  GW: number;
  GH: number;
  RW: number;
  RH: number;
  CX: number;
  CY: number;
  WH: number;
}

declare module "../namespace" {
  interface Namespace {
    C: Layout;
    SIDES: readonly Side[];
    /** Grid step of each side, y growing downwards. */
    DELTA: Readonly<Record<Side, Vector>>;
    OPP: Readonly<Record<Side, Side>>;
  }
}

/** Every loop over sides goes in this order. */
export const SIDES: readonly Side[] = ["n", "e", "s", "w"];
export const DELTA: Readonly<Record<Side, Vector>> = {
  n: { x: 0, y: -1 },
  s: { x: 0, y: 1 },
  e: { x: 1, y: 0 },
  w: { x: -1, y: 0 },
};
export const OPP: Readonly<Record<Side, Side>> = { n: "s", s: "n", e: "w", w: "e" };

/** The place of one thing in a centred row. */
export const inRow = (middle: number, apart: number, i: number, count: number): number =>
  middle + apart * (i - (count - 1) / 2);

export function setupLayout(): void {
  G.C = {
    W: 1024,
    H: 576,
    COLS: 13,
    ROWS: 7,
    TILE: 64,
    OX: 96,
    OY: 64,
    SCALE: 2.5,
    GW: 9,
    GH: 8,
    RW: 832,
    RH: 448,
    CX: 512,
    CY: 288,
    WH: 576,
  };
  set(G, { SIDES, DELTA, OPP });
}
