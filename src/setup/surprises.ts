/** Set-ups, in order: deals, secrets, rules of places, and what items do. */
import { setupFamiliarTable } from "../items/familiar-table";
import { setupItemEffects } from "../items/item-fx";
import { setupStones } from "../items/stones";
import { setupWeaponEffects } from "../items/weapons/effects";
import { setupWeapons } from "../items/weapons/weapons";
import { setupDeal } from "../world/deal";
import { setupDealLooks } from "../world/deal-looks";
import { setupBloodMachine } from "../world/machine-blood";
import { setupBloodMachineDraw } from "../world/machine-blood-draw";
import { setupSlotMachine } from "../world/machine-slot";
import { setupSlotMachineDraw } from "../world/machine-slot-draw";
import { setupObstacles } from "../world/obstacles";
import { setupRift } from "../world/rift";
import { setupRiftDraw } from "../world/rift-draw";
import { setupFaintedCoinpaw } from "../world/secret-coin-cat";
import { setupSecretRooms } from "../world/secret-rooms";
import { setupZoneAirPictures } from "../world/zone-overlay";
import { setupZoneFloorPictures } from "../world/zone-overlay-floor";
import { setupZoneRules } from "../world/zone-rules";

export function surprises(): void {
  setupObstacles();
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
  setupZoneRules();
  setupZoneFloorPictures();
  setupZoneAirPictures();
  setupItemEffects();
  setupStones();
  setupWeaponEffects();
  setupWeapons();
  setupFamiliarTable();
}
