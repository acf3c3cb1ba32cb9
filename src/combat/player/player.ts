/**
 * The creature that a person plays: its state, and the numbers it fights with. How it moves, shoots, is hurt, carries
 * items, evolves and looks stands in the files named after it.
 */
import type { Vector } from "../../core/math";
import type { CharacterDef, ElementKey } from "../../data/creature";
import type { ItemDef, ShotMods, StatKey } from "../../data/item-def";
import type { ItemFlag, StateFlag } from "../../data/item-names";
import type { EffectState } from "../../items/effect-state";
import { G } from "../../namespace";
import type { ItemCount } from "../balance";
import { Entity } from "../entity";
import type { TeamMember } from "../team/member";
import type { TeamView } from "../team/records";
import type { Familiar } from "./familiar";
import type { InputAdapter } from "./input-adapter";

declare module "../../namespace" {
  interface Namespace {
    Player: typeof Player;
  }
}

export type Stats = Record<StatKey, number>;

export interface PlayerStats {
  kills: number;
  rooms: number;
  damageTaken: number;
  itemsTaken: number;
  coins: number;
  /** One word for each hit that landed. */
  hits?: string[];
  /** Hits that soul hearts took whole. */
  softHits?: number;
}

/** An item held over the head, and for how many steps. */
export interface HeldUp {
  def: ItemDef;
  T: number;
}

/** How a shot feels by the weight of its element: rocks take their time and push back, sparks snap. */
export interface ShootFeel {
  /** Most steps from the shot to the frame that shows it. */
  lag: number;
  /** Share of the time to the next shot that the rest of the animation fills. */
  fill: number;
  minSpeed: number;
  /** The recoil. */
  squash: number;
  kick: number;
  recoilT: number;
}

/** A name that nothing knows does not compile. */
export type Flags = Partial<Record<ItemFlag | StateFlag, boolean | number>>;

const noStats = (): Stats => ({ dmg: 0, rate: 0, speed: 0, shotSpeed: 0, range: 0, luck: 0 });

const noMods = (): ShotMods => ({
  chain: 0,
  burn: 0,
  poison: 0,
  homing: 0,
  pierce: 0,
  bounce: 0,
  spectral: 0,
  knock: 0,
  slow: 0,
  multishot: 0,
  size: 0,
  crit: 0,
  critX: 0,
  critStun: 0,
  venom: 0,
  ember: 0,
  grow: 0,
  split: 0,
  freeze: 0,
  metronome: 0,
  flinch: 0,
});

const FEEL: Record<"heavy" | "normal" | "fast", ShootFeel> = {
  heavy: { lag: 4, fill: 1, minSpeed: 0.75, squash: 0.2, kick: 5, recoilT: 9 },
  normal: { lag: 3, fill: 0.85, minSpeed: 1, squash: 0.12, kick: 3, recoilT: 7 },
  fast: { lag: 2, fill: 0.7, minSpeed: 1, squash: 0.07, kick: 2, recoilT: 5 },
};

const NEUTRAL = { dmg: 1, rate: 1, speed: 1 };

export class Player extends Entity {
  input: InputAdapter;
  /** Seat in a shared run. */
  slot = 0;
  name = "";
  peerId: string | null = null;
  /** Counts instant moves. */
  tp = 0;
  char: CharacterDef;
  elem: ElementKey;
  elem2: ElementKey | null;
  /** Evolutions so far. */
  stage = 0;
  lv = 1;
  xp = 0;
  /** Null for one who is alone. The place of whoever is out holds how it was when it came out. */
  team: TeamMember[] | null = null;
  teamIdx = 0;
  /** Steps before the next change. */
  teamGap = 0;
  /** On a guest's page: the team as the host tells it. */
  teamNet?: TeamView | null;
  shiny = false;
  variant = 0;
  skins?: string[];
  capRojo?: boolean;
  trailCos?: string | null;
  base: Stats;
  bonus = noStats();
  tempDmgMult = 1;
  /** Every shot in flight holds this very record. */
  mods = noMods();
  /** Half hearts, as `hp` and `soul`. */
  maxHp: number;
  hp: number;
  soul = 0;
  hpLock?: boolean;
  invuln = 0;
  hurtT = 0;
  /** The fraction of a half heart that the next hit brings back. */
  tDebt?: number;
  downed?: boolean;
  gone?: boolean;
  coins = 0;
  bombs = 1;
  keys = 1;
  /** In the order in which they were taken. */
  items: string[] = [];
  /** What items and effects switched on. One that was spent stays, as false. */
  flags: Flags = {};
  active: ItemDef | null = null;
  charge = 0;
  familiars: Familiar[] = [];
  /** Read it as `fx`, which is always there. */
  effects?: EffectState;
  stats: PlayerStats = { kills: 0, rooms: 0, damageTaken: 0, itemsTaken: 0, coins: 0 };
  moving = false;
  shootCd = 0;
  lastShotDir: Vector = { x: 0, y: 1 };
  /** Volleys in an unbroken series, and when the last one left. */
  metro = 0;
  lastShotF?: number;
  /** Shots of a creature whose two elements take turns. */
  shotN = 0;
  holdT = 0;
  holdItem?: HeldUp | null;
  /** What the interact key acts on. */
  nearPed?: Entity | null;
  _mv: Vector = { x: 0, y: 0 };
  /** The aim that weapons settled on in this step. */
  _sd?: Vector | null;
  /** Whether there was any, and whether an item took aim in the player's place. */
  _shooting?: boolean;
  _mkAuto?: boolean;
  /** Steps of leaning on a door, the last frame at one, and whether the interact key opens it. */
  _doorT?: number;
  _doorF?: number;
  _doorKey?: boolean;
  /** A boss's throw that still carries it, and the number of the latest. */
  _thr?: { x: number; y: number; t: number } | null;
  _thrId?: number;
  /** The running heal window: the frame it began, and half hearts healed in it. */
  _hl?: { t: number; u: number };
  /** When an explosion last warmed it. */
  _magmaF?: number;
  _itemK?: ItemCount;

  constructor(char: CharacterDef) {
    super(G.C.CX, G.C.CY);
    this.kind = "player";
    this.input = G.LocalInput;
    this.char = char;
    this.dex = char.dex;
    this.elem = char.elem;
    this.elem2 = char.elem2 ?? null;
    const { dmg, rate, speed, shotSpeed, range, luck } = char;
    this.base = { dmg, rate, speed, shotSpeed, range, luck };
    this.maxHp = this.hp = char.hp;
    this.hpLock = Boolean(char.hpLock);
    G.Wiki.mark("t", char.elem);
  }

  get fx(): EffectState {
    return (this.effects ??= {});
  }

  set fx(effects: EffectState | undefined) {
    this.effects = effects;
  }

  get dmg(): number {
    const { NERF, ItemFX } = G;
    const plus = this.bonus.dmg + ItemFX.dmgAdd(this);
    const counted = plus > 0 ? NERF.dr(plus, NERF.dmgA, NERF.dmgB, NERF.dmgC) : plus;
    const factor = this.tempDmgMult * NERF.mulDr(ItemFX.dmgMul(this));
    return Math.max(0.5, (this.base.dmg + counted) * factor * this.shinyFactors.dmg * this.levelFactors.dmg);
  }

  /** Steps between volleys. */
  get rate(): number {
    const { NERF, ItemFX, TypeScale } = G;
    const plus = this.bonus.rate;
    const counted = plus < 0 ? -NERF.dr(-plus, NERF.rateA, NERF.rateB) : plus;
    const factor = ItemFX.rateMul(this) * TypeScale.rateMul(this);
    return Math.max(5, (this.base.rate + counted) * factor * this.shinyFactors.rate * this.levelFactors.rate);
  }

  /** Slow ground can take it below what slow creatures walk at least. */
  override get speed(): number {
    const { ItemFX, TypeScale } = G;
    const plus = this.bonus.speed + ItemFX.speedAdd(this) + TypeScale.speedAdd(this);
    const factor = this.shinyFactors.speed * this.levelFactors.speed * G.BossKit.slowK(this);
    return Math.max(1.6, this.base.speed + plus) * factor;
  }

  get shotSpeed(): number {
    return Math.max(4, this.base.shotSpeed + this.bonus.shotSpeed);
  }

  get range(): number {
    return Math.max(120, this.base.range + G.RANGE_BONUS + this.bonus.range);
  }

  get luck(): number {
    const { NERF } = G;
    const luck = this.base.luck + this.bonus.luck + (this.shiny ? 1 : 0) + G.TypeScale.luckAdd(this);
    return luck <= NERF.luckSoft ? luck : NERF.luckSoft + (luck - NERF.luckSoft) * NERF.luckK;
  }

  get color(): string {
    return (G.ELEM[this.elem] ?? G.ELEM.normal).color;
  }

  get isBot(): boolean {
    return this.input.local ? G.Bot.active : Boolean(this.input.bot);
  }

  get shinyFactors(): typeof NEUTRAL {
    return this.shiny ? G.shinyK(this) : NEUTRAL;
  }

  get levelFactors(): typeof NEUTRAL {
    return this.lv > 1 ? G.Level.k(this.lv) : NEUTRAL;
  }

  get feel(): ShootFeel {
    return FEEL[G.FX.elemWeight(this.elem)];
  }

  /** The animation of a shot, when the form has one. */
  get shootAnim(): string | null {
    if (!this.dex) return null;
    if (G.Sprites.has(this.dex, "Shoot")) return "Shoot";
    return G.Sprites.has(this.dex, "Attack") ? "Attack" : null;
  }

  get shooting(): boolean {
    return (this.anim === "Shoot" || this.anim === "Attack") && this.animT < this.shootTiming()[3];
  }

  /** The pose of a shot holds until it is over; legs keep their step meanwhile. */
  override setAnim(name: string, loop = true): void {
    const resting = name === "Walk" || name === "Idle";
    if (resting && this.shooting && !this.dead && !(this.holdT > 0)) return;
    super.setAnim(name, loop);
  }

  override tick(): void {
    super.tick();
    if (this.moving && this.anim !== "Walk") this.walkPh += this.walkRate();
  }

  override frame(): number {
    if (!this.dex || (this.anim !== "Shoot" && this.anim !== "Attack")) return super.frame();
    return G.Sprites.frameAt(this.dex, this.anim, Math.floor(this.shootAnimT(this.animT)), false);
  }
}

export function setupPlayer(): void {
  G.Player = Player;
}
