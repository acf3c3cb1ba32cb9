/** The effects of weapons, under the names by which shared runs send them. */
import type { FX } from "../../../fx/fx";
import { extend, G } from "../../../namespace";
import { WQuake } from "../attacks/quake";
import { WHoly, WMeteor, WRock } from "./falling";
import { WCreep, WZone } from "./ground";
import { WJaws, WLaser, WSwing } from "./light";

interface WeaponEffects {
  WLaser: typeof WLaser;
  WSwing: typeof WSwing;
  WJaws: typeof WJaws;
  WMeteor: typeof WMeteor;
  WRock: typeof WRock;
  WHoly: typeof WHoly;
  WQuake: typeof WQuake;
  WZone: typeof WZone;
  WCreep: typeof WCreep;
}

/**
 * Merging them into FX lets code elsewhere write G.FX.WCreep with its full type, without importing
 * the class.
 */
declare module "../../../fx/fx" {
  interface FX extends WeaponEffects {}
}

export function setupWeaponEffects(): void {
  // WMeteor and its like merely declare acts, which emits no initialiser, so the value set on the
  // prototype shows through in their instances. WLaser, WSwing and WJaws get neither flag.
  for (const { prototype } of [WMeteor, WRock, WHoly, WQuake, WZone, WCreep]) prototype.acts = true;
  for (const { prototype } of [WZone, WCreep]) prototype.flat = true;
  extend<FX, WeaponEffects>(G.FX, { WLaser, WSwing, WJaws, WMeteor, WRock, WHoly, WQuake, WZone, WCreep });
}
