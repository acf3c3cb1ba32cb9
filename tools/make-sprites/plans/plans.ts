/** All body plans by name. */
import type { BodyPlanKey } from "../../../src/data/creatures/kits";
import type { Making } from "../look";
import { bird, raptor } from "./birds";
import { beetle, cocoon, crab, snail, spider, worm } from "./crawlers";
import { heavy, quad, turtle, urchin } from "./four-legs";
import { ghost, golem, orb, relic, spirit } from "./made";
import { blob, cactus, plant, shroom } from "./rooted";
import { fish, jelly, manta, octo, seal, serpent, star } from "./sea";
import { ape, biped, dragon, hopper, humanoid } from "./upright";
import { batty, moth } from "./winged";

/**
 * Ties each body plan key to the function that builds that body, so a plan can be picked by data
 * and run on a making. The functions return nothing; what they build goes into the making's model.
 * The Record type makes the compiler reject a missing key or one outside BodyPlanKey.
 */
export const PLANS: Record<BodyPlanKey, (making: Making) => void> = {
  quad,
  heavy,
  biped,
  ape,
  humanoid,
  hopper,
  seal,
  bird,
  raptor,
  dragon,
  batty,
  serpent,
  fish,
  manta,
  jelly,
  octo,
  star,
  crab,
  spider,
  beetle,
  worm,
  cocoon,
  moth,
  turtle,
  snail,
  urchin,
  blob,
  plant,
  shroom,
  cactus,
  orb,
  golem,
  ghost,
  spirit,
  relic,
};
