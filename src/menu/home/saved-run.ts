/** What the menus read of a run that waits to be continued. */
import type { Game } from "../../game/game";
import type { SavedRunInfo } from "../../game/saved-run/past";
import { G } from "../../namespace";

/** Null in a co-op room too, where nobody can continue it. */
export const savedRun = (game: Game): SavedRunInfo | null => (G.Coop.inRoom() ? null : game.savedRunInfo());
