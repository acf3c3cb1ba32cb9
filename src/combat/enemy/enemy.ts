/**
 * Every ordinary foe, and the base of bosses: what it is, and how long it takes to strike. Its mind stands in
 * `minds.ts`, its step in `step.ts`, its attacks, wounds and looks in the files named after them.
 */
import type { Vector } from "../../core/math";
import type { BossDef } from "../../data/boss-def";
import type { ElementKey } from "../../data/creature";
import type { AiKind, EnemyDef } from "../../data/enemy-def";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import { Entity } from "../entity";
import type { Player } from "../player/player";

declare module "../../namespace" {
  interface Namespace {
    Enemy: typeof Enemy;
  }
}

export type AttackKind = "shoot" | "copy" | "turret" | "lunge";

export interface Attack {
  kind: AttackKind;
  t: number;
  /** Steps of the wind-up. */
  W: number;
  /** Steps after it. */
  rec: number;
  vx: number;
  vy: number;
}

/** Steps that a kind winds up on the first floor; it gets faster below. Chargers have their own. */
const WINDUP: Record<Exclude<AiKind, "charger">, number> = {
  shooter: 16,
  wander: 16,
  turret: 18,
  ghost: 14,
  teleporter: 14,
  chase: 14,
  flyer: 12,
  burrow: 12,
  copy: 10,
};

/** Depth sharpens everybody: the present floor's index. */
export function depth(): number {
  return G.game?.floorIndex || 0;
}

/** How well enemies aim and dodge, .35 to 1. */
export function skill(): number {
  return G.M.clamp(0.35 + 0.09 * depth(), 0.35, 1);
}

export class Enemy extends Entity {
  key: string;
  /** A boss's own row says more. */
  def: EnemyDef & Partial<BossDef>;
  maxHp: number;
  hp: number;
  override speed: number;
  dmg: number;
  ai: AiKind | "boss";
  elem: ElementKey;
  /** Steps until the next attack may start. */
  cd: number;
  /** Its own clock. */
  t: number;
  state = "idle";
  stateT = 0;
  stun = 0;
  slowT = 0;
  burnT = 0;
  /** Damage of the shot that set it on fire, and the share that each tick takes. */
  burnDmg = 0;
  burnK = 0;
  /** Steps left of the look of a burn tick. */
  burnHit = 0;
  poisonT = 0;
  poisonDmg = 0;
  poisonK = 0;
  dotTick = 0;
  /** Looks frozen while it is stunned. */
  frozenT = 0;
  /** Its fire leaps over when it dies, for so long a time. */
  ember?: boolean;
  emberK?: number;
  /** The direction of a walk or charge. */
  wx = 0;
  wy = 0;
  intangible = false;
  invisible = false;
  /** Whether touching it hurts. */
  contact = true;
  spawnT = 20;
  knockX = 0;
  knockY = 0;
  shotColor: string;
  atk: Attack | null = null;
  /** The side from which a chaser comes. */
  flank: number;
  strafe: number;
  strafeT: number;
  dodgeT = 0;
  dodgeV: Vector | null = null;
  lastHit?: Player | null;
  lastHitV?: Vector;
  /** Added damage of deep floors, already in `dmg`; every bullet adds it too. */
  infDmg?: number;
  /** Factor on the speed of its bullets. */
  shotK?: number;
  fearT?: number;
  stickT?: number;
  confT?: number;
  charmT?: number;
  pSpread?: boolean;
  /** Where a burrower will come up. */
  emerge?: Vector | null;
  friendly?: boolean;
  minion?: boolean;

  constructor(key: string, x: number, y: number, game: Game | null, hpMul = 1) {
    super(x, y);
    const def = G.ENEMIES[key];
    const rng = game?.rng ?? G.rng;
    this.kind = "enemy";
    this.key = key;
    this.def = def;
    this.dex = def.dex;
    this.maxHp = this.hp = Math.round(def.hp * hpMul);
    this.speed = def.speed;
    this.dmg = def.dmg;
    this.r = def.r;
    this.ai = def.ai;
    this.elem = def.elem;
    this.flying = def.ai === "flyer" || def.ai === "ghost";
    this.shotColor = (G.ELEM[def.elem] ?? G.ELEM.normal).color;
    this.cd = rng.int(30, def.cooldown || 90);
    this.t = rng.int(0, 60);
    this.flank = rng.float(-1.2, 1.2);
    this.strafe = rng.chance(0.5) ? 1 : -1;
    this.strafeT = rng.int(60, 140);
    if (new.target !== Enemy) return; // a boss makes itself known
    G.Wiki.mark("e", key);
    G.Wiki.mark("t", def.elem);
  }

  get vulnerable(): boolean {
    return !this.intangible && this.spawnT <= 0;
  }

  /** Steps from the first sign of an attack to its release; 0 without one. */
  windup(): number {
    if (this.ai === "charger" || this.ai === "boss") return 0;
    return Math.max(7, WINDUP[this.ai] - Math.floor(depth() / 2));
  }

  /** The wind-up of the blow that its picture shows now; 0 without one. */
  get shownWindup(): number {
    return this.anim === "Attack" && this.dex ? this.windup() : 0;
  }

  /** The frames before the hit are stretched over the wind-up, so that the blow shows when it falls. */
  override frame(): number {
    const windup = this.shownWindup;
    if (!windup) return super.frame();
    const hit = G.Sprites.hitTime(this.dex!, "Attack");
    const step = this.animT < windup ? (this.animT * hit) / windup : hit + this.animT - windup;
    return G.Sprites.frameAt(this.dex!, "Attack", Math.floor(step), this.animLoop);
  }

  override animDone(): boolean {
    const windup = this.shownWindup;
    if (!windup) return super.animDone();
    const after = this.animTotal() - G.Sprites.hitTime(this.dex!, "Attack");
    return !this.animLoop && this.animT >= windup + after - 1;
  }

  /** Whether an attack's picture still plays, which walking must not cut short. */
  get striking(): boolean {
    return this.anim === "Attack" && !this.animDone();
  }
}

export function setupEnemy(): void {
  G.Enemy = Enemy;
}
