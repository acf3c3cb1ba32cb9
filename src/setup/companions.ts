/** Set-ups, in order: the team of creatures, their levels, and what players unlock. */
import { setupLevel } from "../combat/level";
import { setupLevelChip } from "../combat/level-chip";
import { setupTeam } from "../combat/team";
import { setupTeamChoice } from "../combat/team-choice";
import { setupTeamFloorCard } from "../combat/team-floor-card";
import { setupTeamPortraits } from "../combat/team-portraits";
import { setupTeamRecords } from "../combat/team-records";
import { setupTypeScale } from "../combat/type-scale";
import { setupTypeScaleHits } from "../combat/type-scale-hits";
import { setupTypeScaleLines } from "../combat/type-scale-lines";
import { setupUnlocks } from "../game/achievements";

export function companions(): void {
  setupTeam();
  setupTeamChoice();
  setupTeamRecords();
  setupTeamPortraits();
  setupTeamFloorCard();
  setupLevel();
  setupLevelChip();
  setupTypeScale();
  setupTypeScaleHits();
  setupTypeScaleLines();
  setupUnlocks();
}
