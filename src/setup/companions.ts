/** Set-ups, in order: the team of creatures, their levels, and what players unlock. */
import { setupTypeScaleHits } from "../combat/elements/passive-hits";
import { setupTypeScaleLines } from "../combat/elements/passive-lines";
import { setupTypeScale } from "../combat/elements/passives";
import { setupLevel } from "../combat/player/level";
import { setupLevelChip } from "../combat/player/level-chip";
import { setupTeamChoice } from "../combat/team/choice";
import { setupTeamFloorCard } from "../combat/team/floor-card";
import { setupTeamPortraits } from "../combat/team/portraits";
import { setupTeamRecords } from "../combat/team/records";
import { setupTeam } from "../combat/team/team";
import { setupUnlocks } from "../game/achievements";

/**
 * Readies the team, its levels and the unlocks between `options()` and `backend()`. A module here
 * may use the run at set-up, whereas anything of the account or the home menu has to be looked up
 * on call.
 */
export function companions(): void {
  setupTeam();
  setupTeamChoice();
  setupTeamRecords();
  setupTeamPortraits();
  setupTeamFloorCard();
  setupLevel();
  setupLevelChip();
  // Goes before its hits and lines, which may then use at set-up what this one leaves.
  setupTypeScale();
  setupTypeScaleHits();
  setupTypeScaleLines();
  setupUnlocks();
}
