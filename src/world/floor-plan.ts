/** The graph of a floor's rooms, and the geometry that all rooms share. */

export type Side = "n" | "e" | "s" | "w";

export type RoomType =
  ("start" | "normal" | "boss" | "treasure" | "shop" | "heal" | "secret" | "devil" | "angel") | ("gym" | "arena");

export interface FloorNode {
  gx: number;
  gy: number;
  key: string;
  type: RoomType;
  /** Neighbour keys; always symmetric. */
  doors: Partial<Record<Side, string>>;
  /** Door steps from the start room. */
  dist: number;
  /** Reached through rifts alone. */
  hidden?: boolean;
}

export interface FloorPlan {
  nodes: Record<string, FloorNode>;
  start: string;
  boss: string;
  floorIndex: number;
}

/**
 * Layout of the stage in stage pixels. `ROWS`, `RH`, `CY` and `WH` change with the room:
 * read them where you use them.
 */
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
