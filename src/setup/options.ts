/** Set-ups, in order: options, help and credits. */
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

export function options(): void {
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
}
