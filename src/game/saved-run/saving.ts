/**
 * When a run is saved: now and then while it is played, soon after something that one would hate to lose, and when the
 * page goes away. Shared runs, those of the machine and finished ones never are.
 */
import { page } from "../../core/page";
import { extend, G } from "../../namespace";
import type { Game } from "../game";
import { recordOf } from "./record";

export interface GameSaving {
  /** Asks for a save within a second; an earlier wish keeps its time. */
  saveSoon(): void;
  /** Once a step, in every state. */
  autoSaveTick(): void;
  canSaveRun(): boolean;
  /** False when it may not be saved now. */
  saveRun(): boolean;
}

declare module "../game" {
  interface Game extends GameSaving {}
}

/** Steps of play. */
const SAVE_EVERY = 1200;
const SOON = 45;

/** The options count only where they lie over a run: behind those of the menu an old run may still be in memory. */
function isOpen({ state, optFrom }: Game): boolean {
  return state === "play" || state === "pause" || state === "inventory" || (state === "options" && optFrom === "pause");
}

function saveBeforeLeaving(): void {
  if (G.game?.canSaveRun()) G.game.saveRun(); // there is no game while the page loads
  G.RunStore.flush(true);
}

export function setupRunSaving(): void {
  extend<Game, GameSaving>(G.Game.prototype, {
    saveSoon() {
      this.saveSoonT = Math.min(this.saveSoonT ?? SOON, SOON);
    },

    autoSaveTick() {
      if (this.state !== "play" || !this.room || this.runEnded) return;
      this.autoSaveF++;
      if (this.saveSoonT !== null && --this.saveSoonT <= 0) {
        this.saveSoonT = null;
        this.autoSaveF = SAVE_EVERY;
      }
      if (this.autoSaveF < SAVE_EVERY) return;
      this.autoSaveF = 0;
      this.ensureRunToken();
      this.saveRun();
    },

    canSaveRun() {
      const { player, room, floor, runMode, liga } = this;
      if (!room || !floor || !player || player.dead || this.runEnded || this.winT !== null) return false;
      if (G.Coop.active || G.Bot.active || (runMode === "liga" && !liga)) return false;
      return isOpen(this);
    },

    saveRun() {
      if (!this.canSaveRun()) return false;
      this.autoSaveF = 0;
      G.RunStore.put(recordOf(this));
      return true;
    },
  });

  page.listen("pagehide", saveBeforeLeaving);
  page.listen("visibilitychange", () => page.hidden() && saveBeforeLeaving());
}
