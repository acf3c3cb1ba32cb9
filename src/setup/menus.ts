/** Set-ups, in order: the home menu and its screens. */
import { setupCatalogue } from "../menu/catalogue";
import { setupCatalogueChoice } from "../menu/catalogue-choice";
import { setupCatalogueDrawing } from "../menu/catalogue-draw";
import { setupCatalogueList } from "../menu/catalogue-list";
import { setupCatalogueLooks } from "../menu/catalogue-looks";
import { setupCatalogueToast } from "../menu/catalogue-toast";
import { setupCoopEntry } from "../menu/coop-entry";
import { setupCurrencyIcons } from "../menu/currency-icons";
import { setupFirstSteps } from "../menu/first-steps";
import { setupFullscreenSign } from "../menu/fullscreen-sign";
import { setupHomeActions } from "../menu/home-actions";
import { setupHomeDrawing } from "../menu/home-draw";
import { setupHomeInput } from "../menu/home-input";
import { setupSelectedChar } from "../menu/selected-char";
import { setupTeamScreen } from "../menu/team-screen";
import { setupTeamScreenDrawing } from "../menu/team-screen-draw";
import { setupTypeChart } from "../menu/type-chart";
import { setupTypeChartDrawing } from "../menu/type-chart-draw";

/**
 * Sets up the home menu and its screens as the seventh chapter of the second half. The run, the
 * options, the team, the backend and the account are all in place by then. The other modes and
 * playing together come later, so a button that leads to them must look its target up when it is
 * pressed.
 */
export function menus(): void {
  // Goes before the other catalogue set-ups, which may build on it at once.
  setupCatalogue();
  setupCatalogueChoice();
  setupCatalogueDrawing();
  setupCatalogueList();
  setupCatalogueLooks();
  setupCatalogueToast();
  setupCoopEntry();
  setupCurrencyIcons();
  setupFirstSteps();
  setupFullscreenSign();
  // The home menu's drawing and input come after its actions, so both may use them at set-up, and
  // never the other way round.
  setupHomeActions();
  setupHomeDrawing();
  setupHomeInput();
  setupSelectedChar();
  // Each screen goes before its drawing, here and for the type chart below.
  setupTeamScreen();
  setupTeamScreenDrawing();
  setupTypeChart();
  setupTypeChartDrawing();
}
