/** Which character a run starts with. */
import type { CharacterDef } from "../data/creature";
import type { Game } from "../game/game";
import { extend, G } from "../namespace";

export interface CharacterChoice {
  /** The chosen one while it is unlocked, else the first that is. */
  selectedChar(): CharacterDef;
}

declare module "../game/game" {
  interface Game extends CharacterChoice {}
}

export function setupSelectedChar(): void {
  extend<Game, CharacterChoice>(G.Game.prototype, {
    selectedChar() {
      const { CHARACTERS, Settings, query } = G;
      const chosen = G.charById(query.char || Settings.selectedChar);
      if (chosen && this.unlocked(chosen)) return chosen;
      return CHARACTERS.find((char) => this.unlocked(char)) ?? CHARACTERS[0];
    },
  });
}
