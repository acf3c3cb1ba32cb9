/** Set-ups, in order: elements and hit tests. */
import { setupBalance } from "../combat/balance";
import { setupElementChart } from "../combat/elements/chart";
import { setupElementLabels } from "../combat/elements/labels";
import { setupHit } from "../combat/hit";
import { setupHitDraw } from "../combat/hit-draw";

/**
 * Comes before creatures and bosses, which may use hit tests at set-up.
 */
export function hits(): void {
  setupElementChart();
  setupElementLabels();
  setupHit();
  setupHitDraw();
  // Last in the chapter, so if it wraps something from above, its wrap is the outer one and runs
  // first.
  setupBalance();
}
