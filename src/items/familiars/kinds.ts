/** Which companion behaves how. Those that simply follow and shoot know it by themselves. */
import type { FamiliarKind } from "../../combat/player/familiar";
import type { WeaponsModule } from "../hooks";
import type { Behaviour } from "./basics";
import { aura, orbit } from "./circlers";
import { laser, turret } from "./gunners";
import { bum, copy, drop, nest } from "./helpers";
import { charger, kami, leech, spider } from "./hunters";

/**
 * The type demands an entry for each kind but "shoot", so a new kind without a behaviour doesn't
 * compile.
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
  // False is returned before anything has changed, which leaves the step to the caller. True means
  // that the tick and the behaviour have both run here.
  if (!fam || fam === "shoot" || !owner) return false;
  familiar.tick();
  KINDS[fam](familiar, owner, room, game, index);
  return true;
};
