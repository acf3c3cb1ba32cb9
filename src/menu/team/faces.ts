/** A team's members as their player wants them to look. */
import type { CharacterDef, FormKey } from "../../data/creature";
import type { Game } from "../../game/game";
import { G } from "../../namespace";

export const ownForm = (game: Game, char: CharacterDef): FormKey =>
  game.wantsShiny(char) ? G.shinyDexOf(char.dex) : char.dex;
