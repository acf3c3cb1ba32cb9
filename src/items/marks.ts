/** The marks that items, stones and weapons leave on players, shots, enemies and rooms. All of it is plain data. */
import type { Enemy } from "../combat/enemy/enemy";
import type { Player } from "../combat/player/player";
import type { Shot } from "../combat/shot/shot";
import type { Vector } from "../core/math";
import type { Room } from "../world/room/room";
import type { WeaponState, WeaponVector } from "./weapon-state";

/** A shot to be fired once more, and what a weapon had made of it. */
export interface EchoShot
  extends Pick<Shot, "x" | "y" | "vx" | "vy" | "dmg" | "r" | "color" | "range" | "elem" | "mods" | "luck">,
    Pick<Shot, "wk" | "w" | "arc" | "fuse" | "homing" | "spectral" | "pierce"> {
  /** The frame at which it leaves. */
  at: number;
  room: Room;
}

/** A hit that comes a second time, at frame `at`. */
export interface EchoHit {
  at: number;
  room: Room;
  enemy: Enemy;
  dmg: number;
}

/** A nail in an enemy, `dx` and `dy` from its middle, that goes off after `t` steps. */
export interface Nail {
  e: Enemy;
  p: Player;
  t: number;
  dmg: number;
  a: number;
  dx: number;
  dy: number;
}

/** A shot's turns around a centre that flies on. */
export interface Spiral {
  d: 1 | -1;
  /** The centre, its direction and its speed. */
  cx: number;
  cy: number;
  ux: number;
  uy: number;
  sp: number;
  /** How far around it the shot is, in radians. */
  ph: number;
}

declare module "../combat/player/player" {
  interface Player {
    /** Shots that will be fired once more, and hits that will be dealt again. */
    _echo?: EchoShot[];
    _echoHit?: EchoHit[];
    /** Passing speed, as the host told it. */
    netSpd?: number;
    /** The body's scale without items, and with them. */
    _scaleBase?: number;
    _scaleSet?: number;
    /** Whom revenge is for, who was struck last, and who is tethered. */
    _rev?: Enemy | null;
    _lastE?: Enemy | null;
    _teth?: Enemy | null;
    /** The weapon in hand, and what it shows. */
    w?: WeaponState;
    wv?: WeaponVector | null;
    /** While a charged volley leaves: its damage factor, and fragments a shot. */
    _wK?: number;
    _frag?: number;
    /** Follow-ups of an attack are under way. */
    _sec?: boolean;
    /** The weapon that leads, found for so many items and this last one. */
    _wk?: { count: number; last: string; kind: string } | null;
  }
}

declare module "../combat/shot/shot" {
  interface Shot {
    // Items
    /** It has split. */
    _split?: boolean;
    /** It was slowed. */
    _lento?: boolean;
    /** How near it came to a player: 1 near, 2 past. */
    _gz?: 0 | 1 | 2;

    // Stones
    /** The speed at which it set out, while it gains more. */
    _acc?: number;
    /** Steps of its zigzag. */
    _spi?: number;
    /** It stings twice, and how often it has. */
    _bee?: boolean;
    _beeN?: number;
    /** Whom it seeks for revenge. */
    _revT?: Enemy | null;
    /** A leaf has flown off it. */
    _leaf?: boolean;
    /** It was foreseen, and slowed. */
    _pv?: boolean;

    // Weapons
    /** A weapon's strike, one of a weapon in second place, and the weapon's tag. */
    weapon?: boolean;
    sec?: boolean;
    wpn?: string;
    /** Its damage before it rolled or burst. */
    dmg0?: number;
    /** The age at which it goes off. */
    fuse?: number;
    /** Bounces that made it stronger. */
    roll?: { b: number };
    /** Fragments that it bursts into. */
    frag?: number;
    /** Where it is on its way around the player. */
    orbit?: { a: number; dir: 1 | -1; R: number; t?: number } | null;
    /** A moon, which never leaves. */
    saturn?: boolean;
    /** It hangs in the air while its player aims. */
    hover?: boolean;
    /** It hurts whoever is near. */
    aura?: boolean;
    /** How often it has skipped. */
    skip?: number;
    /** Its way around only, until the first step. */
    spiral?: Pick<Spiral, "d"> | Spiral | null;
    /** It leaves honey. */
    creep?: 1;
    /** 1: it may turn to an enemy once; 2: it has. */
    snap?: 0 | 1 | 2;
    /** It pulls enemies along. */
    attract?: 1;
    /** A vine joins it to the one before. */
    vine?: 1;
    /** Whom it hits falls. */
    needle?: boolean;
    /** A snowball's first radius and damage. */
    snow?: { r0: number; d0: number };
    /** The snowball that rolls about. */
    ludo?: boolean;
    /** A boomerang's steps on its way out, and whether it is coming back. */
    boomr?: { out: number; back?: boolean };
    /** It swallows shots and draws enemies in. */
    hole?: boolean;
    /** How fast it was before it hung in the air, and whether it was let go. */
    _v?: Vector;
    _rel?: boolean;
    // Each end comes once: it came down, it is over, it burst, it broke.
    _landed?: boolean;
    _done?: boolean;
    _frag?: boolean;
    _shat?: boolean;
  }
}

declare module "../combat/enemy/enemy" {
  interface Enemy {
    // Items
    sleepT?: number;
    /** Every hit does more. */
    scanned?: boolean;
    /** It leaves coins. */
    radar?: boolean;
    /** Wounds that add up, 1 to 10. */
    _tear?: number;
    /** Frame of the last touch of an orbiting diamond. */
    _dmF?: number;

    // Stones
    /** Whom its life goes to. */
    leech?: Player;
    /** It was brought down from the air. */
    _grounded?: boolean;
    /** Until which frame a wall hurts it, by whom, and how much. */
    _slam?: { f: number; p: Player; dmg: number } | null;
    /** Frame in which it last threw shards of ice. */
    _shF?: number;
    /** Where it was a step ago, and how it moved since. */
    _ox?: number;
    _oy?: number;
    _vx?: number;
    _vy?: number;

    // Weapons
    /** The frame until which bites make hits stronger, and how many there are. */
    biteT?: number;
    biteN?: number;
    /** What a shot that sticks in it does. */
    stickD?: number;
    /** Steps for which it is of gold. */
    goldT?: number;
    /** It has a price on its head, if it falls first. */
    listMark?: boolean;
    /** Whether its touch hurt before a state took that away. */
    _c0?: boolean;
  }
}

declare module "../combat/player/familiar" {
  interface Familiar {
    /** Recruited for this room. */
    gorra?: boolean;
  }
}

declare module "../combat/things/bomb" {
  interface Bomb {
    /** It flies on a rocket. */
    thrown?: boolean;
    /** One of those into which another burst. */
    mini?: boolean;
    /** It has grown. */
    _mg?: boolean;
  }
}

declare module "../combat/things/pedestal" {
  interface Pedestal {
    /** Itself a copy, which is never copied. */
    eonCopy?: boolean;
  }
}

declare module "../world/room/room" {
  interface Room {
    _nails?: Nail[];
    /** The comet was set, and the frame at which it falls; 0 once it fell. */
    _comet?: boolean;
    _cometAt?: number;
    /** Pickups and coins that effects dropped here. */
    _il?: number;
    _ic?: number;
    /** Coins knocked out of enemies here. */
    _cobre?: number;
    /** Who has a price on their head, until somebody falls. */
    _list?: { e: Enemy; open: boolean };
  }
}
