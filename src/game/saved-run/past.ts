/** A saved run from outside: what the menus tell of it, and how it ends without being played again. */
import type { TeamSave } from "../../combat/team/records";
import type { ElementKey, FormKey } from "../../data/creature";
import { extend, G, set } from "../../namespace";
import type { Game } from "../game";
import { type PastRun, type RunSummary, summarise } from "../run/summary";
import type { RunSave } from "./record";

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
  mode: RunSave["mode"];
  team: TeamSave | null;
}

export interface GameSavedRun {
  savedRunInfo(): SavedRunInfo | null;
  /** Ends the saved run where it stands: it counts like any other. */
  settleSavedRun(): void;
  /** Forgets it, without a record. */
  clearSavedRun(): void;
}

declare module "../game" {
  interface Game extends GameSavedRun {}
}

/** Seconds; a shorter run leaves no record. */
const SHORTEST_RECORD = 20;

export function savedRecord(): RunSave | null {
  const data = G.RunStore.data;
  return data?.v === 1 && data.player?.char ? data : null;
}

/** Who led the team when the run began. */
export const leaderOf = ({ player }: RunSave): string => player.team?.m?.[0]?.c ?? player.char;

const floorNumber = ({ floorIndex }: RunSave): number => (Math.trunc(Number(floorIndex)) || 0) + 1;

/** The last answer: the menu asks in every frame, and records are never changed in place. */
let told: { record: RunSave; info: SavedRunInfo | null } | null = null;

function infoOf(saved: RunSave): SavedRunInfo | null {
  const { char: id, elem, dex, team } = saved.player;
  const char = G.charById(id);
  if (!char) return null;
  return {
    char: id,
    elem,
    name: G.Sprites.name(dex ?? char.dex),
    dex,
    floor: floorNumber(saved),
    time: Math.floor(saved.runT / 60),
    mode: saved.mode,
    team: team ?? null,
  };
}

/** What the game would have written had the run ended there. */
function summaryOf(saved: RunSave): RunSummary {
  const { player, floorIndex, floorSeed, mode } = saved;
  const { stats, items = [], dex } = player;
  const runMode = mode === "unlimited" ? "classic" : mode;
  const struct = saved.st || 1;
  const past: PastRun = set(Object.create(G.Game.prototype), {
    runMode,
    struct,
    floorIndex,
    finals: saved.fn ?? [],
    liga: saved.lg ?? null,
    plateado: saved.mp ?? null,
    floorDef: runMode === "classic" ? G.floorDefFor(floorIndex, runMode, struct, floorSeed) : null,
    runChar: { id: leaderOf(saved) },
    player: { dex, stats, items },
    players: [{ stats }],
    runT: saved.runT,
    runWon: saved.runWon,
    runMegas: saved.runMegas || 0,
    runAco: saved.runAco,
    runToken: saved.tok,
    seed: saved.seed,
  });
  return summarise(past, false);
}

function record(saved: RunSave): void {
  const fail = (error: unknown) => console.error("recordRun:", error);
  if (Math.round(saved.runT / 60) < SHORTEST_RECORD) return;
  try {
    G.Account.recordRun(summaryOf(saved)).catch(fail);
    G.Account.toast(`Partida anterior terminada en la planta ${floorNumber(saved)}: récord y recompensas guardados`);
  } catch (error) {
    fail(error);
  }
}

export function setupSavedRun(): void {
  extend<Game, GameSavedRun>(G.Game.prototype, {
    savedRunInfo() {
      const saved = savedRecord();
      if (!saved) return null;
      if (told?.record !== saved) told = { record: saved, info: infoOf(saved) };
      return told.info;
    },

    settleSavedRun() {
      const saved = savedRecord();
      if (saved) record(saved);
      if (this.room) this.runEnded = true; // the run that was left for the menu is the one that ends here
      this.clearSavedRun();
    },

    clearSavedRun() {
      G.RunStore.clear();
    },
  });
}
