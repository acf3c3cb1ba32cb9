/** What a player's weapon remembers from step to step, the beam in progress, and what of it others get to see. */
import type { Enemy } from "../combat/enemy/enemy";
import type { Shot } from "../combat/shot/shot";
import type { Vector } from "../core/math";
import type { Room } from "../world/room/room";

export interface BeamState {
  /** Steps left, and since it began. */
  t: number;
  tick: number;
  /** Damage factor, and share of the player's damage. */
  k: number;
  m: number;
  /** Width. */
  w: number;
  /** Angle. */
  a: number;
  /** It turns with the aim. */
  follow?: boolean;
  /** Beams in the fan. */
  n: number;
  /** The one large beam of an active item. */
  shoop?: boolean;
  /** Four beams from the player's centre. */
  cross?: boolean;
  /** Offsets of extra beams. */
  ex: number[];
  /** It belongs to the beam module. */
  pr?: boolean;
  /** Bounces. */
  b: number;
}

/** It lives in memory alone, and may refer to live objects. */
export interface WeaponState {
  /** Charge, 0 to 1. */
  c: number;
  /** How long the aim was held, up to 1200. */
  mt?: number;
  /** The last aim. */
  dir?: Vector;
  /** The attack of this step, until its follow-ups ran. */
  atk?: Vector | null;
  /** Attacks so far. */
  atkN?: number;

  // The mark that aims by itself
  /** Whom it follows. */
  mkt?: Enemy | null;
  /** Which of eight ways the player aimed before. */
  mkd?: number | null;
  /** Where it is. */
  mx?: number | null;
  my?: number | null;

  // Streaks
  /** The way in which the player keeps shooting, and steps without a shot. */
  epiD?: Vector;
  epiIdle?: number;
  /** Frame of the last hit in a row. */
  eyeF?: number;
  /** When each kind of proc last went off. */
  lim?: Record<string, number>;

  // Modules
  /** The beam that is on. */
  bm?: BeamState | null;
  /** The beam module's meter, 0 to 1, and its rest. */
  pm?: number;
  rech?: number;
  /** Enemies that light will link, until which frame, and in which room. */
  mk?: { e: Enemy; t: number }[];
  mkRoom?: Room | null;

  // The sword, and weapons in second place
  /** Level of the sword's combo, and frame of its last swing. */
  cut?: number;
  cutF?: number;
  /** The snowball that rolls about. */
  ball2?: Shot | null;
  /** When the circling blade last struck each enemy. */
  okcd?: Map<Enemy, number>;
  /** Frame of the sword's last swing, and steps of shooting towards the next quake. */
  secSw?: number;
  secEp?: number;
  /** Frames in which a hit last sent light on to the next enemy, and set off a bomb. */
  secCh?: number;
  secFt?: number;

  // Shots, bombs, the dash
  /** Bomb shots that went off. */
  fetN?: number;
  /** Which way round the next moon and the next spiral go. */
  orbN?: 1 | -1;
  spN?: 1 | -1;
  /** Whom this dash has struck. */
  dashHit?: Set<Enemy>;
}

/**
 * What a weapon shows, in whole numbers, as other pages get it: a code, a level up to 100, an angle in hundredths, two
 * numbers of its own, angles of extra beams, and the beam module's meter.
 */
export type WeaponVector = [
  code: number,
  level: number,
  angle: number,
  first: number,
  second: number,
  extra?: number[] | null,
  meter?: number,
];
