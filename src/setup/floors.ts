/** Set-ups: what floors are made of. Their order is free. */
import { setupChapterFloors } from "../world/floors/chapter-floors";
import { setupChapterRoad } from "../world/floors/chapter-road";
import { setupDifficulty } from "../world/floors/difficulty";
import { setupFloorDefs } from "../world/floors/floors";
import { setupFloorGraph } from "../world/floors/graph";
import { setupLayout } from "../world/layout";
import { setupZones } from "../world/zones/floors";

/**
 * Prepares the makings of floors once the content tables are filled, and before any room is set
 * up. Because the lines may be swapped, no two of these modules should wrap the same function
 * where it matters which wrap is the outer one.
 */
export function floors(): void {
  setupLayout();
  setupDifficulty();
  setupZones();
  setupChapterRoad();
  setupChapterFloors();
  setupFloorDefs();
  setupFloorGraph();
}
