/** Set-ups, in order: the ground that everything stands on. */
import { setupAssetHosts } from "../core/asset-hosts";
import { setupMath } from "../core/math";
import { setupPacks } from "../core/packs";
import { setupRandom } from "../core/random";
import { setupSettings } from "../core/settings";
import { setupSwitches } from "../core/switches";

export function core(): void {
  setupSwitches();
  setupRandom();
  setupMath();
  setupSettings();
  setupAssetHosts();
  setupPacks();
}
