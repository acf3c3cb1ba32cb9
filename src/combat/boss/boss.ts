/**
 * The creature that guards a floor. It introduces itself, makes one move after another with a rest between them, and takes
 * its time to die. Its step stands in `step.ts`, its moves in `moves/`, its picture in `looks/pose.ts`.
 */
import type { BossDef } from "../../data/boss-def";
import type { FormKey } from "../../data/creature";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { Enemy } from "../enemy/enemy";
import type { Entity } from "../entity";
import type { HitShape } from "../hit";
import type { Shot } from "../shot/shot";
import { callOff, LANE } from "./moves/kit";
import type { AffixKey, BossAction, BossAdaptation, BossArmor, BossClone, BossVis, CageState } from "./types";

declare module "../../namespace" {
  interface Namespace {
    Boss: typeof Boss;
  }
}

/** Steps from the start of every blow to its hit. */
const WINDUP = 14;
/** Steps between two moves, by phase. */
const REST = [60, 40, 28];
const SIZE = { ordinary: 1.6, mega: 1.2 };
const GIRTH = { ordinary: 1.35, mega: 1.15 };
/**
 * What a boss hits that comes running: whoever stands on the line that announced it, however tall it is above. `contact`
 * is the share of a shape that counts as touch, `body` what of a player may reach in, `feet` how far below its middle a
 * player stands.
 */
const COMING = { contact: 0.78, body: 6, feet: 5 };

export class Boss extends Enemy {
  declare def: Enemy["def"] & BossDef;
  declare boss: true;
  name: string;
  phase = 1;
  action: BossAction | null = null;
  /** Steps left of its introduction. */
  intro: number;
  vis: BossVis = {};
  /** Steps left of its death; 0 while it lives. */
  dying = 0;
  /** The moves to come, and which of them is next. */
  queue: string[];
  moveIdx = 0;
  /** Whom it fights in this step. */
  tgt: Entity | null = null;
  partner?: Boss | null;
  /** It fell before its partner: nobody is paid yet. */
  mateAlive?: boolean;
  aff?: AffixKey[];
  aShield?: number;
  aShieldMax?: number;
  armor?: BossArmor;
  /** Factor on its hits; factors on its rests. */
  hardMul?: number;
  hardCd?: number;
  adCd?: number;
  danceK?: number;
  adapt?: BossAdaptation;
  /** Steps in which only its feet hurt: who has just got out of its way stands beside it. */
  cameT = 0;
  clones?: BossClone[];
  shieldT?: number;
  shieldA?: number;
  fogT?: number;
  fogK?: string;
  /** Alarms still to ring. */
  alarmN?: number;
  cage?: CageState | null;
  /** What it grows into. */
  megaDex?: FormKey;
  evolved?: boolean;
  boomed?: boolean;
  /** Which squares of the floor were covered last. */
  checkP?: number;
  /** Throws so far, and steps until the latest is forgotten. */
  _thrN?: number;
  _thrT?: number;

  constructor(key: string, x: number, y: number, game: Game | null, hpMul = 1) {
    super(Object.keys(G.ENEMIES)[0], x, y, game, 1); // whichever: everything of that row is replaced
    const def = G.BOSSES[key];
    this.boss = true;
    this.key = key;
    this.def = def as Boss["def"]; // what only ordinary enemies have is never asked of a boss
    this.dex = def.dex;
    this.name = def.name;
    this.maxHp = this.hp = Math.round(def.hp * hpMul);
    this.speed = def.speed;
    this.dmg = def.dmg;
    this.elem = def.elem;
    this.ai = "boss";
    this.flying = Boolean(def.flying);
    this.r = Math.round(GIRTH.ordinary * def.r);
    this.scale = SIZE.ordinary * G.C.SCALE;
    if (def.mega) {
      this.r = Math.round(GIRTH.mega * this.r);
      this.scale *= SIZE.mega;
    }
    this.shotColor = (G.ELEM[def.elem] ?? G.ELEM.normal).color;
    this.cd = REST[0];
    this.intro = G.BossKit.INTRO;
    this.spawnT = 0;
    this.queue = (game?.rng ?? G.rng).shuffle(def.moves);
    G.Wiki.mark("b", key.startsWith("mega_") ? "mega" : key);
    G.Wiki.mark("t", def.elem);
  }

  override get vulnerable(): boolean {
    return !this.intangible && this.intro <= 0 && this.dying <= 0;
  }

  /** Whether pieces of its armour are left. */
  get armored(): boolean {
    if (!this.def.armored) return false;
    return this.armor ? this.armor.mask !== 0 : this.phase < 3;
  }

  get dashing(): boolean {
    return Boolean(this.action?.data.dashing);
  }

  override touchShape(): HitShape {
    const shape = super.touchShape();
    if (!this.dashing && this.cameT <= 0) return shape;
    shape.x = this.x;
    shape.y = this.y - COMING.feet;
    shape.rx = shape.ry = (LANE * this.r) / COMING.contact - COMING.body;
    return shape;
  }

  override windup(): number {
    return WINDUP;
  }

  /** The blow from its beginning, or from its hit on. */
  attackAnim(late = false): void {
    this.anim = "Attack";
    this.animT = late ? WINDUP : 0;
    this.animLoop = false;
  }

  /** Ends the running move. Call it as a method: a double move puts another in its place. */
  endAction(rest?: number): void {
    this.action = null;
    const usual = REST[Math.min(this.phase, REST.length) - 1];
    this.cd = rest ?? Math.round(usual * G.BossKit.cdMul(this));
  }

  /** Leaves a move wherever it is: nothing of it may stay with the boss, in the air or on the ground. */
  dropAction(): void {
    for (const shot of this.action?.data.l ?? []) shot.dead = true;
    for (const tell of G.game.room?.tells ?? []) if (tell.b === this && !tell.fx) callOff(tell); // the others strike alone
    this.action = null;
    this.alpha = 1;
    this.z = 0;
    this.contact = true;
    this.intangible = false;
    this.vis.hide = this.vis.boom = this.vis.pull = 0;
    this.vis.ev = 0;
  }

  override takeDamage(amount: number, shot: Shot | null, room: Room, game: Game, overTime = false): boolean {
    if (this.dead || !this.vulnerable) return false;
    let left = amount;
    if (Number.isFinite(amount)) {
      left = G.BossKit.absorb(this, amount, shot, room, game);
      if (left <= 0) return false;
    }
    return G.Enemy.prototype.takeDamage.call(this, left, shot, room, game, overTime);
  }
}

export function setupBoss(): void {
  G.Boss = Boss;
}
