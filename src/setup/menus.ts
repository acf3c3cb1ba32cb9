/** Set-ups, in order: the home menu and its screens. */
import { setupCoopEntry } from "../menu/coop-entry";
import { setupCurrencyIcons } from "../menu/currency-icons";
import { setupFirstSteps } from "../menu/first-steps";
import { setupFullscreenSign } from "../menu/fullscreen-sign";
import { setupHomeActions } from "../menu/home-actions";
import { setupHomeDrawing } from "../menu/home-draw";
import { setupHomeInput } from "../menu/home-input";
import { setupSelectedChar } from "../menu/selected-char";

export function menus(): void {
  setupCoopEntry();
  setupCurrencyIcons();
  setupFirstSteps();
  setupFullscreenSign();
  setupHomeActions();
  setupHomeDrawing();
  setupHomeInput();
  setupSelectedChar();
}
