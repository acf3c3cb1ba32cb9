/** The league run's own record, which is saved with it, and what follows from the record and the floor alone. */
import type { Vector } from "../../core/math";
import type { Game } from "../../game/game";
import type { QueuedEnemy } from "../../world/room/ambush";
import { type EliteTrainer, type Gym, LIGA } from "./data";

/** What the floor button starts. */
export type FightKind = "wave" | "leader" | "extra";

/** "gap": the pause between two waves. */
export type LeaguePhase = FightKind | "idle" | "gap";

export interface GymEnemy extends QueuedEnemy {
  /** Factor on its life. */
  hp: number;
  /** Half hearts on top of its hits. */
  up: number;
}

export interface LeagueProgress {
  /** How many gyms and elite trainers were beaten. */
  gyms: number;
  elite: number;
  champ: boolean;
  /** Indices of the gyms won, in that order. */
  medals: number[];
}

/** What begins anew with each floor. */
interface FloorProgress {
  phase: LeaguePhase;
  /** Waves started. */
  wave: number;
  leaderDone: boolean;
  /** The extra boss was called. */
  extra: 0 | 1;
  /** Which of the champion's creatures fights. */
  champIdx: number;
  /** From a leader's fall until the player leaves the medal screen. */
  saveOK: boolean;
  /** The step in which the medal screen opened; null while it is not shown. */
  medalAt: number | null;
  /** The champion's next creature, and the steps until it enters. */
  pending: { key: string; t: number } | null;
  /** How often the shop's wares were changed. */
  rerolls: number;
  /** Steps left of the pause between two waves. */
  gapT: number;
  spawnQ: GymEnemy[];
}

export interface LeagueState extends LeagueProgress, FloorProgress {
  /** Where the last wave appeared. */
  lastSpots: Vector[];
  /** The running wave was stopped at the button. */
  stopped: boolean;
  /** The medal screen's chosen button. */
  btn: 0 | 1;
  /** The player stands within reach of the shopkeeper. */
  nearKeeper: boolean;
}

/** Floors by their index: gyms, then elite trainers, then the champion. */
const FIRST_ELITE = 8;

export const inLeague = (game: Game): boolean => game.runMode === "liga";

export const gymAt = (floorIndex: number): Gym | undefined => LIGA.GYMS[floorIndex];
export const eliteAt = (floorIndex: number): EliteTrainer | undefined => LIGA.ELITE[floorIndex - FIRST_ELITE];

/** A gym or elite trainer by its number, from 1. */
export const eliteNumber = (floorIndex: number): number => floorIndex - FIRST_ELITE + 1;

/** Everything that grows with the floors reads 0 to 20 here, while the league counts 0 to 12. */
export function effFloor({ floorIndex }: Game): number {
  return gymAt(floorIndex) ? 2 * floorIndex : Math.min(20, floorIndex + 8);
}

export function label({ floorIndex }: Pick<Game, "floorIndex">): string {
  if (gymAt(floorIndex)) return `GIMNASIO ${floorIndex + 1}/8`;
  return eliteAt(floorIndex) ? `CUADRILO ${eliteNumber(floorIndex)}/4` : "CAMPEÓN";
}

const freshFloor = (): FloorProgress => ({
  phase: "idle",
  wave: 0,
  leaderDone: false,
  extra: 0,
  champIdx: 0,
  saveOK: false,
  medalAt: null,
  pending: null,
  rerolls: 0,
  gapT: 0,
  spawnQ: [],
});

export function beginFloor(game: Game): void {
  game.liga = {
    gyms: 0,
    elite: 0,
    champ: false,
    medals: [],
    lastSpots: [],
    stopped: false,
    btn: 0,
    nearKeeper: false,
    ...game.liga,
    ...freshFloor(),
  };
}

/** What the button would start; null when all of the gym is beaten. */
export function nextKind({ wave, leaderDone, extra }: LeagueState): FightKind | null {
  if (wave < LIGA.WAVES) return "wave";
  if (!leaderDone) return "leader";
  return extra ? null : "extra";
}

export const blocking = ({ liga }: Game): boolean => typeof liga?.medalAt === "number";

export const busy = (game: Game): boolean => inLeague(game) && game.liga !== null && game.liga.phase !== "idle";
