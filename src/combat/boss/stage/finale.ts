/** The ending of a completed run: when it begins, and for whom. Its picture stands in `finale-draw.ts`. */
import type { FormKey } from "../../../data/creature";
import type { Game } from "../../../game/game";
import { extend, G } from "../../../namespace";
import type { BossKit } from "../kit";
import type { FinaleState } from "../types";

export interface BossFinale {
  /** Steps of the ending overlay. */
  FINALE_T: number;
  /** `dex`: who fell; without it the final boss. */
  startFinale(game: Game, dex?: FormKey): void;
}

declare module "../kit" {
  interface BossKit extends BossFinale {}
}

const finalForm = (): FormKey => Object.values(G.BOSSES).find((boss) => boss.final)!.dex; // every table has one

export function setupBossFinale(): void {
  extend<BossKit, BossFinale>(G.BossKit, {
    FINALE_T: 330,

    startFinale(game, dex) {
      game.finale = { f0: game.frame, dex: dex ?? finalForm(), t0: game.runT || 0 } satisfies FinaleState;
    },
  });
}
