/** Set-ups: options, help and credits. Their order is free. */
import { setupCredits } from "../game/help/credits";
import { setupCreditsDrawing } from "../game/help/credits-draw";
import { setupHelpDrawing } from "../game/help/draw";
import { setupHelp } from "../game/help/help";
import { setupBindingsDrawing } from "../game/options/bindings-draw";
import { setupOptionData } from "../game/options/data";
import { setupOptionsDrawing } from "../game/options/draw";
import { setupFullscreen } from "../game/options/fullscreen";
import { setupOptions } from "../game/options/options";
import { setupOptionTabs } from "../game/options/tabs";

/**
 * Sets up options, help and credits right after the run. As the lines may be swapped, a drawing
 * module here may not expect its screen's set-up to be done, even where it stands below it.
 */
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
