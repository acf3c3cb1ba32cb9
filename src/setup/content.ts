/** Set-ups, in order: the content tables; later ones edit earlier ones in place. */
import { setupBosses } from "../data/bosses";
import { setupDex } from "../data/dex";
import { setupPrices } from "../data/economy";
import { setupEnemies } from "../data/enemies";
import { setupItemPictures } from "../data/item-pictures";
import { setupItems } from "../data/items";
import { setupMegaCharacters } from "../data/mega-characters";
import { setupRoster } from "../data/roster";
import { setupCosGen } from "../hud/cosmetics/cos-gen";
import { setupShopLook } from "../hud/cosmetics/shop-look";
import { setupWares } from "../hud/cosmetics/wares";

/**
 * Fills the tables after the sound chapter and before floors, effects and rooms, which may
 * therefore read them at set-up. `modeData()` adds to them later still, so a chapter in between
 * should not copy a table and take it for complete.
 */
export function content(): void {
  setupDex();
  setupRoster();
  setupEnemies();
  setupBosses();
  setupMegaCharacters();
  // Placed after the creature tables and before the items and wares, so an edit here can reach
  // only what the lines above have filled.
  setupPrices();
  setupItems();
  setupItemPictures();
  setupWares();
  setupShopLook();
  setupCosGen();
}
