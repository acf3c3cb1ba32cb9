/** The record of a run as the account gets it. The names are the wire's. */
import type { Player } from "../../combat/player/player";
import type { CharacterDef, FormKey } from "../../data/creature";
import type { Game } from "../game";
import type { RunMode } from "./fields";

export interface RunSummary {
  /** The run's identity. */
  run_id: string;
  character: string;
  final_dex: FormKey | null;
  floor: number;
  won: boolean;
  kills: number;
  rooms: number;
  items: string[];
  items_taken: number;
  duration_sec: number;
  /**
   * At least 1, even when the list of players is empty.
   */
  coop_players: number;
  seed: string | null;
  mode: RunMode;
  megas: number;
  acorazado: 0 | 1;
  token: string | null;
  /**
   * Which of the fields from here on are present depends on the mode: struct to finals for a
   * classic run with struct 2 or more, gyms to champion for the league, tramos to master for the
   * mountain.
   */
  struct?: number;
  cfloor?: number;
  eff?: number;
  chapter?: number;
  finals?: string[];
  gyms?: number;
  elite?: number;
  champion?: boolean;
  tramos?: number;
  rojo?: number;
  master?: boolean;
}

/** What a record is made of: the game itself, or what is known of a run that was left. */
export interface PastRun
  extends Pick<Game, "runMode" | "liga" | "plateado" | "struct" | "floorIndex" | "floorDef" | "finals" | "seed">,
    Pick<
      Game,
      "runT" | "runWon" | "runMegas" | "runAco" | "runToken" | "progFloor" | "scaleFloor" | "teamKills" | "runId"
    > {
  runChar: Pick<CharacterDef, "id"> | null;
  player: Pick<Player, "dex" | "stats" | "items"> | null;
  /**
   * summarise itself reads just the length, but the game's own teamKills adds up stats.kills of
   * each entry, so a past run built on that prototype has to give them stats.
   */
  players: unknown[];
}

const MOST_FINALS = 6;

/** What only runs of that mode tell. */
function modeFields(game: PastRun): Partial<RunSummary> {
  const { runMode, liga, plateado } = game;
  if (runMode === "liga" && liga) {
    return { gyms: Math.trunc(liga.gyms), elite: Math.trunc(liga.elite), champion: Boolean(liga.champ) };
  }
  if (runMode === "plateado" && plateado) {
    const { tramos, rojo, master, week } = plateado;
    const climb = { tramos: Math.trunc(tramos), rojo: Math.trunc(rojo), master };
    // Spread last in summarise, so a week replaces the game's own seed.
    return week ? { ...climb, seed: week } : climb;
  }
  // A league or mountain run without its state object ends up here too and adds nothing.
  if (runMode !== "classic" || game.struct < 2) return {};
  return {
    struct: game.struct,
    cfloor: game.floorIndex + 1,
    eff: game.scaleFloor() + 1,
    chapter: game.floorDef?.chapter ?? 0,
    finals: game.finals.slice(0, MOST_FINALS),
  };
}

/**
 * Works without a player, giving zero rooms and an empty item list. A saved run is passed with won
 * false, yet one that had already won still counts through runWon.
 */
export function summarise(game: PastRun, won: boolean): RunSummary {
  const { player } = game;
  return {
    run_id: game.runId,
    character: game.runChar?.id ?? "?",
    final_dex: player?.dex?.replace(/s$/, "") ?? null, // shiny or not, it counts as one form
    floor: game.progFloor(),
    won: won || game.runWon,
    kills: game.teamKills(),
    rooms: player?.stats.rooms ?? 0,
    items: player ? [...player.items] : [],
    items_taken: player?.stats.itemsTaken ?? 0,
    duration_sec: Math.round(game.runT / 60),
    coop_players: game.players.length || 1,
    seed: game.seed,
    mode: game.runMode,
    megas: game.runMegas,
    acorazado: game.runAco ? 1 : 0,
    token: game.runToken,
    ...modeFields(game),
  };
}
