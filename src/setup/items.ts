/** Set-ups: what items do. Their order is free. */
import { setupFamiliarTable } from "../items/familiars/table";
import { setupItemEffects } from "../items/item-fx";
import { setupStones } from "../items/stones/stones";
import { setupWeaponEffects } from "../items/weapons/effects/effects";
import { setupWeapons } from "../items/weapons/weapons";

/**
 * Ends the world: a page may stop after this chapter and wait for `setupScreens()`, so item
 * modules cannot expect a game yet.
 */
export function items(): void {
  setupItemEffects();
  setupStones();
  setupWeaponEffects();
  setupWeapons();
  setupFamiliarTable();
}
