/**
 * The token that the account hands out for each run, and that the run's record carries. Its answers come late: one for
 * an earlier run is dropped.
 */
import { page } from "../../core/page";
import { G } from "../../namespace";
import type { Game } from "../game";

/** Seconds to wait after each answer without a token. */
const RETRY_AFTER = [3, 6, 12, 24, 45];
/** Past these steps of play the periodic request is enough. */
const RETRY_UNTIL = 4500;
const ASK_EVERY_MS = 30_000;

export function requestToken(game: Game, tries = 0): void {
  const { Account } = G;
  if (G.Bot.active) return;
  const run = game.runNo;
  Account.startRunToken().then(
    (token) => {
      if (game.runNo !== run) return;
      if (token) game.runToken = token;
      else if (tries < RETRY_AFTER.length && game.runT < RETRY_UNTIL) {
        page.after(1000 * RETRY_AFTER[tries], () => game.runNo === run && requestToken(game, tries + 1));
      }
    },
    () => {}, // the periodic request goes on
  );
}

export async function askAgainForToken(game: Game): Promise<void> {
  const { Account } = G;
  const wanted = !game.runToken && !game.runEnded && game.runMode === "classic";
  if (!wanted || G.Coop.active || G.Bot.active || game._tokBusy) return;
  if (page.time() - game._tokAsk < ASK_EVERY_MS) return;
  const run = game.runNo;
  game._tokAsk = page.time();
  game._tokBusy = true;
  const token = await Account.startRunToken().catch(() => null);
  if (game.runNo !== run) return;
  game._tokBusy = false;
  if (!token || game.runToken) return;
  game.runToken = token;
  game.saveSoon();
}
