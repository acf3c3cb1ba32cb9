/** Set-ups, in order: options, help and credits, then team, levels and unlocks. */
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
import { setupCredits } from "../game/credits";
import { setupCreditsDrawing } from "../game/credits-draw";
import { setupHelp } from "../game/help";
import { setupHelpDrawing } from "../game/help-draw";
import { setupOptions } from "../game/options";
import { setupBindingsDrawing } from "../game/options-bindings-draw";
import { setupOptionData } from "../game/options-data";
import { setupOptionsDrawing } from "../game/options-draw";
import { setupFullscreen } from "../game/options-fullscreen";
import { setupOptionTabs } from "../game/options-tabs";

export function companions(): void {
  setupOptionTabs();
  setupOptions();
  setupOptionData();
  setupOptionsDrawing();
  setupBindingsDrawing();
  setupFullscreen();
  setupHelp();
  setupHelpDrawing();
  setupCredits();
  setupCreditsDrawing();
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
