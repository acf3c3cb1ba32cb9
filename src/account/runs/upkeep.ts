/** What a run asks of the account while it lasts: its token, its milestone and the saved run. */
import { page } from "../../core/page";
import type { Game } from "../../game/game";
import { savedRunId } from "../../game/run/identity";
import type { RunSave } from "../../game/saved-run/record";
import { extend, G } from "../../namespace";
import type { Account } from "../account";
import { isSignedIn } from "../account";
import { callBackend } from "../calls";
import type { Answer } from "../records";
import { sendFarewell } from "../session/farewell";
import { noteEnded } from "./ended";

export interface AccountUpkeep {
  /** Ties a run's later messages together; null where nobody is signed in. */
  startRunToken(): Promise<string | null>;
  /** The armoured final boss fell: opens the mega banner. */
  milestone(game: Game): void;
  /** On every new floor. */
  floorCheckpoint(game: Game, tries?: number): void;
  /** Null when the account has none, nothing at all when nobody can say. */
  getRunSave(): Promise<RunSave | null | undefined>;
  /** While the page is being left it does not wait for the answer. */
  putRunSave(save: RunSave, leaving?: boolean): Promise<void>;
  /** Only that run, if one is named: another device may have stored a new one. */
  clearRunSave(run?: string): Promise<void>;
  loadRunSave(): void;
}

declare module "../account" {
  interface Account extends AccountUpkeep {}
}

const ASK_AGAIN = { after: 8000, most: 60 };
/** The boss's own banners come first. */
const MILESTONE_AFTER = 2500;

const isDue = (game: Game): boolean =>
  Boolean(game.runToken && game.runAco && game.runMode === "classic" && !game._msDone);

function showBanner(game: Game, tickets: number): void {
  const gift = tickets > 0 ? `+${tickets} Tickets Mega en tu cuenta` : "Ya puedes tirar en el banner Mega";
  game.bannerShow("¡Banner MEGA desbloqueado!", gift);
}

async function reportMilestone(game: Game): Promise<void> {
  const { runToken, struct, runMegas } = game;
  game._msBusy = true;
  const state = { f: game.progFloor(), a: 1, m: runMegas, st: struct };
  type Reached = Answer<{ tickets?: number; dup?: boolean }>;
  const call = callBackend<Reached>("glw_run_milestone", { p_token: runToken, p_state: state }, 15);
  const answer = await call.catch(() => null);
  if (game.runToken !== runToken) return; // another run has begun
  game._msBusy = false;
  if (!answer?.ok) return;
  game._msDone = true;
  if (!answer.dup) showBanner(game, answer.tickets ?? 0);
  await G.Account.refreshProfile(true);
}

export function setupRunUpkeep(): void {
  extend<Account, AccountUpkeep>(G.Account, {
    async startRunToken() {
      return isSignedIn() ? callBackend<string | null>("glw_run_start").catch(() => null) : null;
    },

    milestone(game) {
      if (isDue(game) && !game._msBusy && isSignedIn()) void reportMilestone(game);
    },

    floorCheckpoint(game, tries = 0) {
      const { runToken } = game;
      if (this.isMock || !this.client || !runToken) return;
      if (!isSignedIn()) {
        if (tries >= ASK_AGAIN.most) return;
        page.after(ASK_AGAIN.after, () => game.runToken === runToken && this.floorCheckpoint(game, tries + 1));
        return;
      }
      if (isDue(game) && game.floorIndex >= 1 && game.player) page.after(MILESTONE_AFTER, () => this.milestone(game));
    },

    async getRunSave() {
      return isSignedIn() ? callBackend<RunSave | null>("glw_run_save_get").catch(() => undefined) : undefined;
    },

    async putRunSave(save, leaving = false) {
      if (!isSignedIn()) throw new Error("offline");
      if (leaving && sendFarewell("POST", "rpc/glw_run_save_put", JSON.stringify({ p: save }))) return;
      const answer = await callBackend<{ settled?: boolean } | null>("glw_run_save_put", { p: save }, 20);
      if (answer?.settled) noteEnded(savedRunId(save));
    },

    async clearRunSave(run) {
      const held = run ? await this.getRunSave() : null;
      const isMeant = !run || (held && savedRunId(held) === run);
      if (isMeant && isSignedIn()) await callBackend("glw_run_save_clear").catch(() => {});
    },

    loadRunSave: () => void G.RunStore.load(),
  });
}
