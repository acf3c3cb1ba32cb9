/** Set-ups, in order: the ground that everything stands on. */
import { setupMath } from "../core/math";
import { setupAssetHosts } from "../core/packs/asset-hosts";
import { setupPacks } from "../core/packs/packs";
import { setupRandom } from "../core/random";
import { setupSettings } from "../core/settings";
import { setupSwitches } from "../core/switches";

/**
 * Runs before every other chapter, so at set-up these have nothing but their imports and the lines
 * above them. Modules under `core/` may import values by relative path only from `core/` and
 * `namespace`, as `setup.test.ts` checks.
 */
export function core(): void {
  setupSwitches();
  setupRandom();
  setupMath();
  setupSettings();
  setupAssetHosts();
  setupPacks();
}
