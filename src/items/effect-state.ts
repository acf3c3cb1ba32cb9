/**
 * What items, stones and weapons remember, and the marks that they leave on shots, enemies, players and rooms. All of
 * it is plain data. The functions that the rest of the game calls are declared in `hooks.ts`.
 */
import type { Enemy } from "../combat/enemy/enemy";
import type { Player } from "../combat/player/player";
import type { Shot } from "../combat/shot/shot";
import type { Vector } from "../core/math";
import type { ShotMods } from "../data/item-def";
import type { Room } from "../world/room/room";

/**
 * A player's effects over the whole run. It is saved whole, so nothing in it refers to a live object. What is missing
 * reads as 0 or false. Names that end in T count steps, and alone do not make a run worth saving again.
 */
export interface EffectState {
  // Timers that run out
  /** Twice the damage after a wound. */
  rageT?: number;
  spdT?: number;
  rateT?: number;
  sprayT?: number;
  furyT?: number;
  dmaxT?: number;
  bikeT?: number;
  mirrorT?: number;
  /** Hits heal. */
  bellT?: number;

  // Clocks that count up
  /** Since the last wound. */
  calmT?: number;
  /** Since the last move. */
  stillT?: number;
  /** Towards the ward, the wave and the lightning. */
  wingT?: number;
  waveT?: number;
  zap?: number;

  // What is ready, or spent
  wing?: boolean;
  /** The vest, for one shot a room. */
  shield?: boolean;
  /** The next shot is the big one. */
  gem?: boolean;
  /** The next shot makes up for one that hit a wall. */
  miss?: boolean;
  /** The heal in need was spent on this floor. */
  apuro?: boolean;
  /** Drops in stats were undone. */
  white?: boolean;

  // What was counted
  /** Wounds. */
  moss?: number;
  nailN?: number;
  shotN?: number;
  /** Damage dealt towards the next half heart. */
  drain?: number;
  floors?: number;
  petal?: number;
  vase?: number;
  limpias?: number;
  buys?: number;
  /** `buys` when the discount drink was taken. */
  buys0?: number;
  /** Wounds so far when the room was entered; none in a quiet room. */
  h0?: number | null;
  /** Frame of the last answer to a near miss. */
  gzF?: number;

  // Where something happened, as `roomText`
  /** The shot modifier lent for this room. */
  odd?: keyof ShotMods | null;
  defX?: string;
  /** Secret rooms seen, the latest 40. */
  stars?: string[];

  // Stones. F is a frame.
  shotF?: number;
  dance?: number;
  puno?: number;
  punoT?: number;
  revN?: number;
  canF?: number;
  /** Steps left underground, and those towards the next dive. */
  dig?: number;
  digT?: number;
  dashF?: number;
  mvx?: number;
  mvy?: number;
  rod?: number;
  mcF?: number;
  vari?: number;
  pyre?: number;
  gustF?: number;

  // Weapons
  /** Flag of the main weapon that the player chose. */
  mainW?: string | null;
  epi?: number;
  nep?: number;
  eye?: number;
  _ndF?: number;
  _volF?: number;
  _eyeF?: number;
  lust?: number;
  /** Stacks of wounds in this room. */
  lh?: number;
  v13?: number;
  auraT?: number;
  razorRoom?: string;
  razorN?: number;
  /** The active item goes with the next step. */
  consume?: boolean;
  shieldT?: number;
  uniT?: number;
  dashT?: number;
  dashV?: Vector;
  reg?: number;
  still?: number;
  stoneCd?: number;
  lives?: number;
  birdRoom?: string;

  // Items taken and dropped
  /** Item id → what each copy really gave in maximum health. */
  hpGot?: Record<string, number[]>;
  /** Items whose one use was spent. */
  usedUp?: Record<string, 1>;
}

export interface BeamState {
  /** Steps left, and since it began. */
  t: number;
  tick: number;
  /** Damage factor, and share of the player's damage. */
  k: number;
  m: number;
  /** Width. */
  w: number;
  a: number;
  follow?: boolean;
  /** Beams in the fan. */
  n: number;
  shoop?: boolean;
  cross?: boolean;
  /** Offsets of extra beams. */
  ex: number[];
  /** It belongs to the beam module. */
  pr?: boolean;
  /** Bounces. */
  b: number;
}

/** A player's weapon in hand. It lives in memory alone, and may refer to live objects. */
export interface WeaponState {
  /** Charge, 0 to 1. */
  c: number;
  /** How long the aim was held, up to 1200. */
  mt?: number;
  mkt?: Enemy | null;
  mkd?: number | null;
  mx?: number | null;
  my?: number | null;
  /** The last aim. */
  dir?: Vector;
  /** The attack of this step, until its follow-ups ran. */
  atk?: Vector | null;
  atkN?: number;
  epiD?: Vector;
  epiIdle?: number;
  eyeF?: number;
  /** When each kind of proc last went off. */
  lim?: Record<string, number>;
  bm?: BeamState | null;
  /** The beam module's meter, 0 to 1, and its rest. */
  pm?: number;
  rech?: number;
  mk?: { e: Enemy; t: number }[];
  mkRoom?: Room | null;
  /** Level of the sword's combo, and frame of its last swing. */
  cut?: number;
  cutF?: number;
  ball2?: Shot | null;
  okcd?: Map<Enemy, number>;
  secSw?: number;
  secEp?: number;
  secCh?: number;
  secFt?: number;
  fetN?: number;
  orbN?: 1 | -1;
  spN?: 1 | -1;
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

/** A shot to be fired once more, and what a weapon had made of it. */
export interface EchoShot
  extends Pick<Shot, "x" | "y" | "vx" | "vy" | "dmg" | "r" | "color" | "range" | "elem" | "mods" | "luck">,
    Pick<Shot, "wk" | "w" | "arc" | "fuse" | "homing" | "spectral" | "pierce"> {
  /** The frame at which it leaves. */
  at: number;
  room: Room;
}

export interface EchoHit {
  at: number;
  room: Room;
  enemy: Enemy;
  dmg: number;
}

/** A nail in an enemy, and where it goes off. */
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
    /** Shots that will be fired once more. */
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
    w?: WeaponState;
    wv?: WeaponVector | null;
    /** While a charged volley leaves: its damage factor, and fragments a shot. */
    _wK?: number;
    _frag?: number;
    /** Follow-ups of an attack are under way. */
    _sec?: boolean;
    _wk?: { count: number; last: string; kind: string } | null;
  }
}

declare module "../combat/shot/shot" {
  interface Shot {
    // Items
    /** Already split, slowed, and how near it came: 1 near, 2 past. */
    _split?: boolean;
    _lento?: boolean;
    _gz?: 0 | 1 | 2;

    // Stones
    _acc?: number;
    _spi?: number;
    _bee?: boolean;
    _beeN?: number;
    _revT?: Enemy | null;
    _leaf?: boolean;
    _pv?: boolean;

    // Weapons
    /** A weapon's strike, one of a weapon in second place, and the weapon's tag. */
    weapon?: boolean;
    sec?: boolean;
    wpn?: string;
    dmg0?: number;
    fuse?: number;
    roll?: { b: number };
    frag?: number;
    orbit?: { a: number; dir: 1 | -1; R: number; t?: number } | null;
    saturn?: boolean;
    hover?: boolean;
    aura?: boolean;
    skip?: number;
    /** Its way around only, until the first step. */
    spiral?: Pick<Spiral, "d"> | Spiral | null;
    creep?: 1;
    snap?: 0 | 1 | 2;
    attract?: 1;
    vine?: 1;
    needle?: boolean;
    snow?: { r0: number; d0: number };
    ludo?: boolean;
    boomr?: { out: number; back?: boolean };
    hole?: boolean;
    _v?: Vector;
    _rel?: boolean;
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
    scanned?: boolean;
    radar?: boolean;
    /** Wounds that add up, 1 to 10. */
    _tear?: number;
    /** Frame of the last touch of an orbiting diamond. */
    _dmF?: number;

    // Stones
    leech?: Player;
    _grounded?: boolean;
    _slam?: { f: number; p: Player; dmg: number } | null;
    _shF?: number;
    _ox?: number;
    _oy?: number;
    _vx?: number;
    _vy?: number;

    // Weapons
    biteT?: number;
    biteN?: number;
    stickD?: number;
    goldT?: number;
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
    thrown?: boolean;
    mini?: boolean;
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
    _cobre?: number;
    _list?: { e: Enemy; open: boolean };
  }
}
