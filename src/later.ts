import type { CharacterDef } from "./data/creature";

declare module "./game/game" {
  interface Game {
    /** Asks before a new leader would end the saved run; `done` runs on a yes, and where there is nothing to ask. */
    confirmCharChange?(char: CharacterDef, done: () => void): void;
  }
}

declare module "./combat/player" {
  interface Player {
    /** Something to interact with is in reach. */
    _pedNear?: boolean;
  }
}
