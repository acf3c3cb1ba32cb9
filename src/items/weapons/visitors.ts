/** Familiars that weapons and items send for a while, and how hard any familiar strikes. */
import type { Familiar } from "../../combat/familiar";
import type { Player } from "../../combat/player";
import type { FamiliarKey } from "../../data/item-names";
import { G } from "../../namespace";

export const famDmg = (familiar: Familiar, owner: Player): number =>
  (familiar.hitDmg || familiar.dmg || 2) * G.ItemFX.familiarDmgK(owner);

/** Temporary ones leave with the room. */
export function addTempFamiliar(
  player: Player,
  key: FamiliarKey,
  x: number,
  y: number,
  dmg: number,
  temporary = true,
): Familiar {
  const familiar = new G.Familiar(key, dmg);
  familiar.owner = player;
  familiar.temp = temporary;
  familiar.x = x;
  familiar.y = y;
  player.familiars.push(familiar);
  return familiar;
}
