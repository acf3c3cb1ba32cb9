/** Which companion behaves how. Those that simply follow and shoot know it by themselves. */
import type { FamiliarKind } from "../combat/familiar";
import type { Behaviour } from "./familiar-basics";
import { aura, orbit } from "./familiar-circlers";
import { laser, turret } from "./familiar-gunners";
import { bum, copy, drop, nest } from "./familiar-helpers";
import { charger, kami, leech, spider } from "./familiar-hunters";
import type { WeaponsModule } from "./hooks";

/**
 * "shoot" is left out because famUpdate returns before it would look that kind up. Any other kind
 * needs an entry, or the type check fails.
 */
const KINDS: Record<Exclude<FamiliarKind, "shoot">, Behaviour> = {
  orbit,
  aura,
  laser,
  turret,
  charger,
  kami,
  leech,
  spider,
  nest,
  bum,
  drop,
  copy,
};

export const famUpdate: WeaponsModule["famUpdate"] = (familiar, room, game, index) => {
  const { fam } = familiar.def;
  const owner = familiar.owner ?? game.player;
  // False means that nothing was done here, not even the tick, so the caller still has the whole
  // step to do.
  if (!fam || fam === "shoot" || !owner) return false;
  familiar.tick();
  KINDS[fam](familiar, owner, room, game, index);
  return true;
};
