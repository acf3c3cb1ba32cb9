/** Set-ups: creature art. After the first one, their order is free. */
import { setupSpriteAtlases } from "../sprites/atlases";
import { setupCrew } from "../sprites/crew";
import { setupSpriteDrawing } from "../sprites/drawing";
import { setupSpriteLoading } from "../sprites/loading";
import { setupSpriteLooks } from "../sprites/looks";
import { setupSpriteMeasures } from "../sprites/measures";
import { setupOwnForms } from "../sprites/own-forms";
import { setupPortraits } from "../sprites/portraits";
import { setupSpriteQueue } from "../sprites/queue";
import { setupRegionData } from "../sprites/region-data";
import { setupSkins } from "../sprites/skins";
import { setupSprites } from "../sprites/sprites";
import { setupSpriteTiming } from "../sprites/timing";

/**
 * Prepares the pictures of creatures as the third chapter, before `content()`. The content tables
 * are therefore still missing while these run, and a sprite module has to look them up when it is
 * called.
 */
export function creatureArt(): void {
  // Has to stay first, since the others may use at set-up what it leaves.
  setupSprites();

  // From here on no line may lean on a neighbour during set-up. A module that starts to do so ends
  // the free order, and the note at the top has to say so.
  setupRegionData();
  setupSkins();
  setupOwnForms();
  setupCrew();
  setupSpriteQueue();
  setupSpriteLoading();
  setupSpriteLooks();
  setupSpriteAtlases();
  setupSpriteTiming();
  setupSpriteDrawing();
  setupSpriteMeasures();
  setupPortraits();
}
