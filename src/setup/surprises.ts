/** Set-ups, in order: deals, secrets and rules of places. */
import { setupBloodMachine } from "../world/machines/blood";
import { setupBloodMachineDraw } from "../world/machines/blood-draw";
import { setupSlotMachine } from "../world/machines/slot";
import { setupSlotMachineDraw } from "../world/machines/slot-draw";
import { setupObstacles } from "../world/props/obstacles";
import { setupFaintedCoinpaw } from "../world/secrets/coin-cat";
import { setupDeal } from "../world/secrets/deal";
import { setupDealLooks } from "../world/secrets/deal-looks";
import { setupRift } from "../world/secrets/rift";
import { setupRiftDraw } from "../world/secrets/rift-draw";
import { setupSecretRooms } from "../world/secrets/secret-rooms";
import { setupZoneAirPictures } from "../world/zones/air";
import { setupZoneFloorPictures } from "../world/zones/ground-draw";
import { setupZoneRules } from "../world/zones/rules";

/**
 * Adds deals, secrets and the rules of places once rooms and their looks are set up, so these may
 * use or wrap both at set-up. Only `items()` follows in this half, and what an item does is
 * therefore looked up on call.
 */
export function surprises(): void {
  setupObstacles();
  // The looks go before the deal here, while the rift and both machines below go before their
  // drawing.
  setupDealLooks();
  setupDeal();
  setupRift();
  setupRiftDraw();
  setupSlotMachine();
  setupSlotMachineDraw();
  setupBloodMachine();
  setupBloodMachineDraw();
  setupFaintedCoinpaw();
  setupSecretRooms();
  // The rules precede both sets of zone pictures, which may use them at set-up.
  setupZoneRules();
  setupZoneFloorPictures();
  setupZoneAirPictures();
}
