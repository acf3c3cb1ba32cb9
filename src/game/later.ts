/** What other files add to the game once they are built: saving, loot drafts. Test before use. */
import type { Pedestal } from "../combat/pedestal";
import type { Player } from "../combat/player";
import type { Room } from "../world/room";

export interface GameSaving {
  autoSaveTick?(): void;
  saveSoon?(): void;
  saveRun?(): boolean;
  canSaveRun?(): boolean;
  resumeRun?(): boolean;
  settleSavedRun?(): void;
  clearSavedRun?(): void;
  savedRunInfo?(): object | null;
}

/** Players of a shared run choose from a boss's items one after the other. */
export interface LootDraft {
  group: string;
  order: Player[];
  idx: number;
  t: number;
  /** On a guest's page: whose turn it is, and whether the mega boss's items are shared out. */
  cur?: Player | null;
  mega?: boolean;
}

export interface GameDrafts {
  startDraft?(room: Room, groups: string[]): void;
  updateDraft?(room: Room): void;
  /** Null when the player may take it now; else whose turn it is, or "wait" for a later group. */
  draftBlocked?(pedestal: Pedestal, room: Room, player: Player): Player | "wait" | null;
}

declare module "./game" {
  interface Game extends GameSaving, GameDrafts {}
}

declare module "../world/room" {
  interface Room {
    draft?: LootDraft | null;
    /** Groups still to be shared out. */
    draftGroups?: string[];
    /** Who had their one item of each group. */
    shareTaken?: Record<string, Player[]>;
  }
}
