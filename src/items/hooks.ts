/**
 * What the rest of the game asks of items: three tables of functions. `ItemFX` is asked by everybody and asks the other
 * two itself, in the order that `item-fx.ts` shows; a few functions of `StoneFX` and `Weapons` are called directly.
 */
import type { DamageSource } from "../combat/damage-source";
import type { Enemy } from "../combat/enemy/enemy";
import type { Entity } from "../combat/entity";
import type { Familiar } from "../combat/player/familiar";
import type { Flags, Player } from "../combat/player/player";
import type { Shot } from "../combat/shot/shot";
import type { Bomb } from "../combat/things/bomb";
import type { Hazard } from "../combat/things/hazard";
import type { Pickup, PickupType } from "../combat/things/pickup";
import type { Vector } from "../core/math";
import type { ElementKey } from "../data/creature";
import type { ItemDef, ShotMods } from "../data/item-def";
import type { ItemFlag } from "../data/item-names";
import type { Game } from "../game/game";
import type { Room } from "../world/room/room";

declare module "../namespace" {
  interface Namespace {
    ItemFX: ItemEffects;
    StoneFX: StoneEffects;
    Weapons: WeaponsModule;
  }
}

type Ctx = CanvasRenderingContext2D;

/** The same for all three tables. Every function may be called in every step, so none of them allocates for nothing. */
interface SharedHooks {
  dmgMul(player: Player): number;
  /** Factor on the steps between shots: below 1 is faster. */
  rateMul(player: Player): number;
  speedAdd(player: Player): number;
  /** `silent`: the item was taken again from where it had been dropped. */
  onPickup(player: Player, item: ItemDef, game: Game | null, silent: boolean): void;
  onEnter(room: Room, game: Game): void;
  onKill(player: Player, enemy: Enemy, room: Room, game: Game): void;
  /** What is left of the hit; false when it is turned away. */
  beforeHurt(player: Player, amount: number, source: DamageSource | null, room: Room, game: Game): number | false;
  /** Also after the last hit, and after one that soul hearts took whole. */
  afterHurt(player: Player, amount: number, source: DamageSource | null, room: Room, game: Game): void;
  /** Once a step of the player. */
  tick(player: Player, room: Room, game: Game): void;
  /** Once a step of the room, after its creatures and before its shots. */
  roomTick(room: Room, game: Game): void;
}

export interface ItemEffects extends SharedHooks {
  onPickup(player: Player, item: ItemDef | null, game: Game | null, silent: boolean): void;
  dmgAdd(player: Player): number;
  /** The part of `speedAdd` that passes: shared runs send it. */
  fxSpeed(player: Player): number;
  floats(body: { kind?: string; elem?: ElementKey; elem2?: ElementKey | null }): boolean;
  overGround(body: { flags?: Flags }, hazard: Hazard | null): boolean;
  freeGoldChest(player: Player): boolean;
  familiarDmgK(player: Player): number;
  shopPriceK(game: Game): number;
  enemySpeedK(game: Game | null, enemy: Enemy | null): number;
  blocksEvolution(player: Player): boolean;
  /** How long a burn of this shot lasts. */
  burnFrames(shot: Shot, steps: number): number;
  overheal(player: Player, halfHearts: number): void;
  decoyFor(room: Room): Entity | null;

  onShot(player: Player, shot: Shot, room: Room, game: Game): void;
  queueEcho(player: Player, shot: Shot, game: Game | null, room: Room): void;
  onShotWall(shot: Shot, room: Room, game: Game): void;
  /** Whether the shot was turned back at the end of its range. */
  shotRange(shot: Shot): boolean;
  shotBreaksRock(shot: Shot): boolean;
  rockBroken(room: Room, game: Game, x: number, y: number): void;

  onHitEnemy(player: Player | null, enemy: Enemy, amount: number, shot: Shot | null, room: Room, game: Game): number;
  /** The finishing blow, when all else is settled. */
  execute(player: Player, enemy: Enemy, amount: number, room: Room): number;
  /** Whether a kill brings a coin for the lure. */
  lureCoin(game: Game): boolean;

  onPopulate(room: Room, game: Game): void;
  onClear(room: Room, game: Game): void;
  /** Takes back the shot modifier that the room lent. */
  oddOff(player: Player): void;
  /** Where the diamond is on its way around the player. */
  orbitPos(player: Player, frame: number): Vector & { a: number };
  onFloor(game: Game): void;
  onBuy(player: Player, price: number, room: Room, game: Game): void;
  /** Whether the use counted; null when the item is not one of the effects'. */
  useActive(item: ItemDef, room: Room, player: Player, game: Game): boolean | null;
  onActiveUsed(player: Player, room: Room, game: Game): void;
  drawRoom(ctx: Ctx, room: Room, game: Game): void;

  /** The way in which effects drop things: null when the room or the floor had enough. */
  itemPickup(room: Room, game: Game, type: PickupType, x: number, y: number): Pickup | null;
}

export interface StoneEffects extends SharedHooks {
  /** Factor on how long bosses warn. */
  tellK(game: Game): number;
  /** Half hearts that heart pickups heal beside their own. */
  healBonus(player: Player): number;
  /** Whom bosses can't pull, and who sees through their fog. */
  noPull(player: Player): boolean;
  noFog(player: Player): boolean;
  onShot(player: Player, shot: Shot, room: Room, game: Game): void;
  /** Whether a shot that left the room came in again on the other side. */
  wrap(shot: Shot): boolean;
  onShotWall(shot: Shot, room: Room, game: Game): void;
  enemyWall(shot: Shot, room: Room, game: Game): void;
  rockBroken(room: Room, game: Game, x: number, y: number): void;
  bombBoom(bomb: Pick<Bomb, "x" | "y" | "owner">, room: Room, game: Game): void;
  onHitEnemy(player: Player, enemy: Enemy, amount: number, shot: Shot | null, room: Room, game: Game): number;
  drawRoom(ctx: Ctx, room: Room, game: Game): void;
}

export interface StrikeOptions {
  r?: number;
  /** The weapon's tag; without one it is a beam. */
  wpn?: string;
  /** A weapon in second place: it sets nothing off. */
  sec?: boolean;
}

export interface PseudoShotOptions {
  r?: number;
  elem?: ElementKey;
  color?: string;
  mods?: Partial<ShotMods>;
  crit?: boolean;
  noProc?: boolean;
  fam?: boolean;
  wpn?: string;
}

export interface BlastOptions {
  noFx?: boolean;
  quiet?: boolean;
  shake?: number;
  /** A strike of the player, with critical and weapon rolls. */
  attack?: boolean;
  sec?: boolean;
  mods?: Partial<ShotMods>;
  elem?: ElementKey;
  poison?: boolean;
  burn?: boolean;
  /** False spares rocks and props, and hidden doors. */
  rocks?: boolean;
  doors?: boolean;
}

export interface WeaponsModule extends SharedHooks {
  /** Flags of the main weapons, the first ones first; flags of the modules; codes of what weapons show. */
  ORDER: readonly ItemFlag[];
  MODULES: readonly ItemFlag[];
  CODE: Readonly<Record<string, number>>;
  /** Kinds of weapon shots, by the number under which they are sent. */
  WK: readonly string[];

  // Attack
  /** The flag of the weapon that leads, or "tears". */
  kind(player: Player | null): ItemFlag | "tears";
  secondaries(player: Player | null): ItemFlag[];
  /** A guest's own shots can't be foretold. */
  noGhost(player: Player): boolean;
  isType(player: Player | null, element: ElementKey): boolean;
  /** True when a weapon took care of this step's attack. */
  control(player: Player, aim: Vector | null, room: Room, game: Game): boolean;
  onAttack(player: Player, dir: Vector, room: Room, game: Game): void;
  /** After a volley of a player with familiars. */
  afterVolley(
    player: Player,
    dir: Vector,
    room: Room,
    game: Game,
    offsets: readonly number[],
    x: number,
    y: number,
    factor: number,
  ): void;
  extraAngles(player: Player, angle: number, game: Game): number[];

  // Shots and hits
  onShot(player: Player, shot: Shot, room: Room, game: Game, options: { extra?: boolean }): void;
  /** Whether it moved the shot. */
  shotTick(shot: Shot, room: Room, game: Game): boolean;
  shotDied(shot: Shot, room: Room, game: Game, wallHit: boolean): void;
  drawShot(ctx: Ctx, shot: Shot): boolean;
  onHit(player: Player, enemy: Enemy, amount: number, shot: Shot, room: Room, game: Game): number;
  /** Steps an enemy that is afraid, stuck, confused or charmed; true ends its step. */
  enemyTick(enemy: Enemy, room: Room, game: Game, target: Entity, speed: number): boolean;

  // Players, rooms, bombs, familiars
  /** False when the one-hit cloak took the hit. */
  shieldHurt(player: Player, room: Room): boolean;
  onClear(room: Room, game: Game): void;
  drawRoom(ctx: Ctx, room: Room, game: Game): void;
  onBomb(player: Player, bomb: Bomb, room: Room, game: Game): void;
  bombTick(bomb: Bomb, room: Room, game: Game): void;
  bombBoom(bomb: Bomb, room: Room, game: Game): void;
  famUpdate(familiar: Familiar, room: Room, game: Game, index: number): boolean;
  /** Whether the use counted; nothing when the item is not a weapon's. */
  useActive(item: ItemDef, room: Room, player: Player, game: Game): boolean | undefined;
  /** A fight of the league does not let its player leave the room. */
  ligaBusy(game: Game, player: Player): boolean;

  // Strikes
  /** A stand-in for a shot, never in a room. */
  fake(
    player: Player | null,
    x: number,
    y: number,
    vx: number,
    vy: number,
    dmg: number,
    options?: PseudoShotOptions,
  ): Shot;
  /** The same as an attack: with critical and weapon rolls. */
  hitShot(
    player: Player,
    x: number,
    y: number,
    angle: number,
    dmg: number,
    room: Room,
    game: Game,
    options?: StrikeOptions,
  ): Shot;
  /** Whether a hit may set off what happens once an attack. */
  primary(player: Player | null, shot: Shot | null, game: Game, key: string): boolean;
  /** False for the dead and untouchable. */
  strike(enemy: Enemy | null, dmg: number, shot: Shot | null, room: Room, game: Game, overTime?: boolean): boolean;
  blast(
    room: Room,
    game: Game,
    x: number,
    y: number,
    radius: number,
    damage: number,
    player: Player | null,
    options?: BlastOptions,
  ): void;
}
