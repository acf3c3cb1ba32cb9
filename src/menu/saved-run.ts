/** What the menus read of a run that waits to be continued. */
import type { ElementKey, FormKey } from "../data/creature";
import type { Game } from "../game/game";
import { G } from "../namespace";

export interface SavedRunInfo {
  /** The character's id. */
  char: string;
  elem: ElementKey;
  name: string;
  dex: FormKey;
  /** From 1. */
  floor: number;
  /** Seconds of play. */
  time: number;
  /** Its members, and which of them leads. */
  team: { m: { c: string; dex: FormKey; elem: ElementKey }[]; i: number } | null;
}

/** Null in a co-op room too, where nobody can continue it. */
export function savedRun(game: Game): SavedRunInfo | null {
  if (G.Coop?.inRoom?.()) return null;
  return (game.savedRunInfo?.() as SavedRunInfo | null | undefined) ?? null; // declared as a plain object until it is built
}
