/** A floor as a graph of rooms that doors join. */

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
