/** A saved run from outside: what the menus tell of it, and how it ends without being played again. */
import { noteEnded } from "../../account/runs/ended";
import type { TeamSave } from "../../combat/team/records";
import type { CharacterDef, ElementKey, FormKey } from "../../data/creature";
import { extend, G, set } from "../../namespace";
import type { Game } from "../game";
import { savedRunId } from "../run/identity";
import { type PastRun, type RunSummary, summarise } from "../run/summary";
import type { PlayerSave, RunSave } from "./record";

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
  /** Records a run that nobody will continue, for whoever began it. */
  recordSave(saved: RunSave, owner: string | null): void;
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

export const leavesRecord = ({ runT }: { runT: number }): boolean => Math.round(runT / 60) >= SHORTEST_RECORD;

export function savedRecord(): RunSave | null {
  const data = G.RunStore.data;
  return data?.v === 1 && data.player?.char ? data : null;
}

/** Who led the team when the run began. */
export const leaderOf = ({ player }: RunSave): string => player.team?.m?.[0]?.c ?? player.char;

const floorNumber = ({ floorIndex }: RunSave): number => (Math.trunc(Number(floorIndex)) || 0) + 1;

type Looks = Pick<PlayerSave, "dex" | "elem">;

/** What pictures are drawn from. Whatever was damaged on its way becomes the character's own. */
function soundLooks<Saved extends Looks>(saved: Saved, char: CharacterDef): Saved {
  const { dex: form, elem: element } = saved ?? {};
  const dex = typeof form === "string" && form ? form : char.dex;
  const elem = Object.hasOwn(G.ELEM, String(element)) ? element : char.elem;
  return { ...saved, dex, elem };
}

export function soundPlayer(player: PlayerSave, char: CharacterDef): PlayerSave {
  const team = Array.isArray(player.team?.m) ? player.team : null;
  const mates = team && { ...team, m: team.m.map((mate) => soundLooks(mate, G.charById(mate?.c) ?? char)) };
  return { ...soundLooks(player, char), team: mates };
}

/** The last answer: the menu asks in every frame, and records are never changed in place. */
let told: { record: RunSave; info: SavedRunInfo | null } | null = null;

function infoOf(saved: RunSave): SavedRunInfo | null {
  const char = G.charById(saved.player.char);
  if (!char) return null;
  const { elem, dex, team } = soundPlayer(saved.player, char);
  return {
    char: char.id,
    elem,
    name: G.Sprites.name(dex),
    dex,
    floor: floorNumber(saved),
    time: Math.floor(saved.runT / 60),
    mode: saved.mode,
    team,
  };
}

/** What the game would have written had the run ended there. */
function summaryOf(saved: RunSave): RunSummary {
  const { player, floorSeed, mode } = saved;
  const floorIndex = floorNumber(saved) - 1;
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
    runId: savedRunId(saved),
    seed: saved.seed,
  });
  return summarise(past, false);
}

function record(saved: RunSave, owner: string | null): void {
  const fail = (error: unknown) => console.error("recordRun:", error);
  if (!leavesRecord(saved)) return;
  try {
    G.Account.recordRun(summaryOf(saved), owner).catch(fail);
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
      if (saved) {
        this.recordSave(saved, G.RunStore.owner);
        noteEnded(savedRunId(saved)); // one too short for a record may still be played in another tab
      }
      if (this.room) this.runEnded = true; // the run that was left for the menu is the one that ends here
      this.clearSavedRun();
    },

    recordSave: record,

    clearSavedRun() {
      G.RunStore.clear();
    },
  });
}
