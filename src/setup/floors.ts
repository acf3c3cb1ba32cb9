/** Set-ups, in order: what floors are made of. */
import { setupChapterFloors } from "../world/chapter-floors";
import { setupChapterRoad } from "../world/chapter-road";
import { setupDifficulty } from "../world/difficulty";
import { setupFloorDefs } from "../world/floor-defs";
import { setupFloorGraph } from "../world/floor-graph";
import { setupLayout } from "../world/layout";
import { setupZones } from "../world/zone-floors";

export function floors(): void {
  setupLayout();
  setupDifficulty();
  setupZones();
  setupChapterRoad();
  setupChapterFloors();
  setupFloorDefs();
  setupFloorGraph();
}
