/** Who goes down the well together: the leader, and up to two mates that the settings remember. */
import type { CharacterDef } from "../../data/creature";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Team } from "./team";

/** A mate as a run starts with it. */
export interface MateSpec {
  /** The character's id. */
  c: string;
  sh: 0 | 1;
  /** Its mega form's look; 0 for none. */
  v: number;
}

export interface TeamChoice {
  /** Those of the chosen mates who can come. */
  mates(game: Game): CharacterDef[];
  /** The leader first. */
  chars(game: Game): CharacterDef[];
  specs(game: Game): MateSpec[];
  setMates(ids: string[]): void;
  /** The first becomes the leader. `done` runs when the list holds, and not at all when the player declines. */
  applyList(game: Game, ids: (string | undefined)[], done?: () => void, noConfirm?: boolean): void;
  /** Whoever is in the team already changes places with the one in that slot, and stays where they are if it is empty. */
  setSlot(game: Game, slot: number, char: CharacterDef, done?: () => void, noConfirm?: boolean): void;
  /** Never the last one. */
  remove(game: Game, slot: number): void;
  makeLeader(game: Game, slot: number): void;
}

declare module "./team" {
  interface Team extends TeamChoice {}
}

const MATES = 2;

const idsOf = (game: Game): string[] => G.Team.chars(game).map(({ id }) => id);

export function setupTeamChoice(): void {
  extend<Team, TeamChoice>(G.Team, {
    mates(game) {
      const leader = game.selectedChar();
      const chars = [...new Set(G.Settings.teamMates)].map((id) => G.charById(id)).filter((char) => char !== null);
      return chars.filter((char) => char !== leader && game.unlocked(char)).slice(0, MATES);
    },

    chars: (game) => [game.selectedChar(), ...G.Team.mates(game)],

    specs: (game) =>
      G.Team.mates(game).map((char) => ({
        c: char.id,
        sh: game.wantsShiny(char) ? 1 : 0,
        v: game.wantsVariant(char),
      })),

    setMates(ids) {
      G.Settings.teamMates = ids.filter(Boolean).slice(0, MATES);
      G.Settings.save();
      G.Coop.syncChar();
    },

    applyList(game, ids, done, noConfirm = false) {
      const known = ids.filter(Boolean) as string[]; // empty slots were just left out
      const [first, ...mates] = [...new Set(known)].slice(0, G.Team.MAX);
      if (!first) return;
      const apply = (): void => {
        if (G.Settings.selectedChar !== first) G.Settings.selectedChar = first;
        G.Team.setMates(mates);
        done?.();
      };
      const leader = G.charById(first);
      const asks = !noConfirm && leader && leader !== game.selectedChar();
      if (asks) game.confirmCharChange(leader, apply);
      else apply();
    },

    setSlot(game, slot, char, done, noConfirm) {
      const ids = idsOf(game);
      const former = ids.indexOf(char.id);
      if (former < 0) ids[Math.min(slot, ids.length)] = char.id;
      else if (ids[slot]) [ids[former], ids[slot]] = [ids[slot], char.id];
      G.Team.applyList(game, ids, done, noConfirm);
    },

    remove(game, slot) {
      const ids = idsOf(game);
      if (ids.length > 1) G.Team.applyList(game, ids.toSpliced(slot, 1));
    },

    makeLeader(game, slot) {
      const ids = idsOf(game);
      if (ids[slot]) G.Team.applyList(game, [ids[slot], ...ids.toSpliced(slot, 1)]);
    },
  });
}
