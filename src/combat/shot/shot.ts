/** Every projectile of the game: what it carries. How it flies stands in `flight.ts`. */
import type { ElementKey } from "../../data/creature";
import type { ShotMods } from "../../data/item-def";
import { G } from "../../namespace";
import type { Prop } from "../../world/props/props";
import type { Enemy } from "../enemy/enemy";
import { Entity } from "../entity";
import type { Player } from "../player/player";

declare module "../../namespace" {
  interface Namespace {
    Shot: typeof Shot;
  }
}

export interface ShotOptions {
  owner?: "player" | "enemy";
  ownerP?: Player | null;
  dmg?: number;
  color?: string;
  r?: number;
  range?: number;
  elem?: ElementKey;
  mods?: Partial<ShotMods>;
  crit?: boolean;
  luck?: number;
  homing?: boolean;
  bounce?: boolean;
  spectral?: boolean;
  linger?: number;
  gravity?: number;
  poison?: boolean;
}

export class Shot extends Entity {
  /** Whom it can hurt: a player's shots hurt enemies. */
  owner: "player" | "enemy";
  ownerP: Player | null;
  /** Half hearts, or an enemy's hit points. */
  dmg: number;
  color: string;
  /** Pixels it may fly, and has flown. */
  range: number;
  traveled = 0;
  elem: ElementKey;
  /** Shared with the player who fired: later changes reach shots in flight. */
  mods: Partial<ShotMods>;
  hit = new Set<Enemy | Prop>();
  crit: boolean;
  luck: number;
  homing: boolean;
  bounce: number;
  bounces = 0;
  spectral: boolean;
  /** Targets that it may strike beyond the first. */
  pierce: number;
  linger: number;
  gravity: number;
  life = 0;
  poison: boolean;
  /** Factors by which it has grown so far. */
  grow: { fr: number; fd: number } | null;
  /** Where it was before its last move: hits are tested along the way. */
  px?: number;
  py?: number;
  /** The last seven places, oldest first. */
  trail?: { x: number; y: number }[];
  child?: boolean;
  extra?: boolean;
  /** What a creature of one element adds to chances. */
  pk?: number;
  /** The element rank that it was fired with. */
  ts?: number;
  skin?: string | null;
  cos?: string | null;
  fromBoss?: boolean;
  fam?: boolean;
  fear?: boolean;
  /** `Weapons` is asked at its every step and its end: without this, nothing that an item does in flight happens. */
  w?: boolean;
  /** The kind as which weapons draw it. */
  wk?: string;
  /** Height of its arc; it lands at the end of its range. */
  arc?: number;
  /** Steps to make up for at the first update. */
  adv?: number;
  /** By the page's clock. */
  hideUntil?: number;
  noChain?: boolean;
  noProc?: boolean;
  /** A stand-in for chain damage, never in a room. */
  fake?: boolean;
  pushed?: Set<Entity>;
  boomed?: boolean;
  /** Whether it was settled if it goes through rocks. */
  _gk?: boolean;
  /** It left on one side and came in on the other; it is an item's echo, or a twin. */
  _wrap?: boolean;
  _echo?: boolean;
  _mir?: boolean;

  constructor(x: number, y: number, vx: number, vy: number, options: ShotOptions = {}) {
    super(x, y);
    const mods = options.mods ?? {};
    this.kind = "shot";
    this.vx = vx;
    this.vy = vy;
    this.owner = options.owner ?? "enemy";
    this.ownerP = options.ownerP ?? null;
    this.dmg = options.dmg ?? 1;
    this.color = options.color ?? "#fff";
    this.r = options.r ?? 6;
    this.range = options.range ?? 300;
    this.elem = options.elem ?? "normal";
    this.mods = mods;
    this.crit = Boolean(options.crit);
    this.luck = options.luck ?? 0;
    this.homing = Boolean(options.homing || mods.homing);
    this.bounce = (mods.bounce || 0) + (options.bounce ? 1 : 0);
    this.spectral = Boolean(options.spectral || mods.spectral);
    this.pierce = mods.pierce || 0;
    this.linger = options.linger ?? 0;
    this.gravity = options.gravity ?? 0;
    this.poison = Boolean(options.poison);
    this.grow = mods.grow && this.owner === "player" ? { fr: 1, fd: 1 } : null;
  }
}

export function setupShot(): void {
  G.Shot = Shot;
}
