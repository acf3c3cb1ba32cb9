/**
 * How a snapshot is written down. Twenty of them a second go to every guest, so names are short, states are bits, and
 * numbers are rounded: places of creatures to a tenth, all other places to a pixel, factors and angles to a hundredth.
 */
import type { BossVis, TellRow } from "../../../combat/boss/types";
import type { TeamNet } from "../../../combat/team/records";
import type { Hazard } from "../../../combat/things/hazard";
import type { PickupType } from "../../../combat/things/pickup";
import type { Trapdoor } from "../../../combat/things/trapdoor";
import type { ElementKey, FormKey } from "../../../data/creature";
import type { Transition } from "../../../game/run/room-changes";
import type { WeaponVector } from "../../../items/weapon-state";
import type { Side } from "../../../world/floors/plan";
import type { CoopEvent, RosterEntry } from "../messages";

/** Sent by place; any other animation goes by its name. */
export const ANIMS: readonly string[] = ["Idle", "Walk", "Hurt", "Attack", "Charge", "Faint"];

export type AnimCode = number | string;

export const PLAYER = { dead: 1, moving: 2, hurt: 4, flash: 8, gone: 16 } as const;

export const ENEMY = { flash: 1, invisible: 32, windup: 64, boss: 128, intangible: 256, listed: 4096 } as const;

/** States that last: only whether they do is sent. */
export const ENEMY_TIMERS = [
  ["stun", 2],
  ["burnT", 4],
  ["poisonT", 8],
  ["slowT", 16],
  ["fearT", 512],
  ["stickT", 1024],
  ["confT", 2048],
  ["goldT", 8192],
  ["charmT", 16384],
  ["frozenT", 32768],
] as const;

/** `slot` and `kind` are factors: the shooter's place plus 1, and the place of its weapon's kind. */
export const SHOT = {
  player: 1,
  crit: 2,
  homing: 4,
  linger: 8,
  poison: 16,
  handmade: 32,
  slot: 64,
  slots: 7,
  kind: 512,
  kinds: 15,
} as const;

export const SIDES: readonly Side[] = ["n", "e", "s", "w"];

export const DOORS = { open: "o", closed: "c", locked: "l", hidden: "h" } as const;

/** By number; 0 is none. */
export const ROUTES = [undefined, "dark", "light", "alt"] as const;

/** Groups of items that a party shares out, by number. */
export const SHARES: readonly (string | null | undefined)[] = [null, "boss", "mega"];

export type PlayerRow = [
  x: number,
  y: number,
  dir: number,
  anim: AnimCode,
  animT: number,
  flags: number,
  invuln: number,
  holdT: number,
  tp: number,
  smoke: number,
  weapon: WeaponVector | 0,
];

/** What changes now and then. */
export interface PlayerDetail {
  d: FormKey | null;
  e: ElementKey;
  /** Evolutions, level, and experience towards the next one. */
  g: number;
  lv: number;
  xp: number;
  r: number;
  h: number;
  m: number;
  so: number;
  c: number;
  b: number;
  k: number;
  a: string | 0;
  ch: number;
  it: string[];
  st: [kills: number, rooms: number, damageTaken: number, itemsTaken: number, coins: number];
  /** Names of the flags that are true. */
  fl: string[];
  bo: [dmg: number, rate: number, speed: number, shotSpeed: number, range: number, luck: number];
  tm: number;
  /** What it holds up, and for how long. */
  hi: [id: string, holdT: number] | 0;
  ms: number;
  sz: number;
  tq: TeamNet;
  /** Passing speed. */
  xs: number;
}

export interface EnemyExtra {
  /** A charger's way, and the steps of its wind-up. */
  w?: [x: number, y: number, t: number];
  d?: FormKey;
  b?: [hp: number, maxHp: number, dying: number, intro: number, phase: number];
  v?: BossVis;
  as?: [shield: number, most: number];
  z?: number;
}

export type EnemyRow = [
  nid: number,
  key: string,
  x: number,
  y: number,
  dir: number,
  anim: AnimCode,
  animT: number,
  flags: number,
  alpha: number,
  spawnT: number,
  extra?: EnemyExtra,
];

/** A shot that flies on as before is told by its place alone. */
export type ShortShotRow = [nid: number, x: number, y: number];

export type FullShotRow = [
  nid: number,
  x: number,
  y: number,
  vx: number,
  vy: number,
  r: number,
  elem: ElementKey,
  flags: number,
  life: number,
  /** Where it is not its element's. */
  color?: string,
];

export type ShotRow = ShortShotRow | FullShotRow;

export type FamiliarRow = [
  nid: number,
  slot: number,
  key: string,
  x: number,
  y: number,
  dir: number,
  anim: AnimCode,
  animT: number,
];

export type BombRow = [nid: number, x: number, y: number, timer: number];

export type PickupRow = [nid: number, type: PickupType, x: number, y: number, price: number, shop: 0 | 1];

export type PedestalRow = [nid: number, id: string, x: number, y: number, price: number, taken: 0 | 1, share: number];

export type HazardRow = [
  nid: number,
  type: Hazard["type"],
  x: number,
  y: number,
  r: number,
  maxLife: number,
  life: number,
];

export type ObjectRow =
  | [nid: number, kind: "n", x: number, y: number, form: FormKey | null, none: 0, t: 0]
  | [nid: number, kind: "t", x: number, y: number, phase: Trapdoor["phase"], route: number, t: number]
  | [nid: number, kind: "g", x: number, y: number, name: string, fields: Record<string, unknown>, t: number];

/** The lists that are sent when they change, and now and then. */
export interface Lists {
  K: PickupRow[];
  D: PedestalRow[];
  H: HazardRow[];
  O: ObjectRow[];
}

/** Whose turn it is, steps left, whether it is the mega boss's loot, everybody in turn, and how far they got. */
export type DraftRow = [slot: number, t: number, mega: 0 | 1, order: number[], idx: number];

export type TransitionRow = [dir: Transition["dir"], t: number, T: number, side: Side | ""];

/** "snap": host to guests. Whatever says nothing is left out. */
export interface CoopSnapshot extends Partial<Lists> {
  /** The host's step, and its wall clock. */
  f: number;
  ts: number;
  /** Floor, its seed, and the room's key. */
  fi: number;
  fs: number;
  rk: string;
  cl?: 1;
  /** The room's second wave. */
  am?: number;
  /** A letter for each side. */
  dr: string;
  /** Broken tiles. */
  bk?: number[];
  tr?: TransitionRow;
  /** Shaking of the screen. */
  sk?: number;
  /** Changes of the shop's wares. */
  rr?: number;
  dp?: DraftRow;
  /** A boss takes aim. */
  tg?: [x: number, y: number, a: number, color: string];
  /** Warnings on the ground. */
  TL?: TellRow[];
  P: PlayerRow[];
  /** By place among the players. */
  PD?: Record<number, PlayerDetail>;
  N: EnemyRow[];
  S: ShotRow[];
  F?: FamiliarRow[];
  B?: BombRow[];
  /** For whoever missed the start. */
  pm?: RosterEntry[];
  seed?: number;
  /** Each guest's last ping stamp, and how long it lay here. */
  Q?: ([stamp: number, held: number] | 0)[];
  E?: CoopEvent[];
}
