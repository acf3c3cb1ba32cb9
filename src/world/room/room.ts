/**
 * One node of the floor plan made playable: its state and how it is built. What it does stands in the files
 * beside this one. Building never touches the run's generator: other pages and resumed runs build the same room again.
 */
import type { Boss } from "../../combat/boss/boss";
import type { Tell } from "../../combat/boss/types";
import type { Enemy } from "../../combat/enemy/enemy";
import type { Entity } from "../../combat/entity";
import type { Shot } from "../../combat/shot/shot";
import type { Bomb } from "../../combat/things/bomb";
import type { Hazard } from "../../combat/things/hazard";
import type { Pedestal } from "../../combat/things/pedestal";
import type { Pickup } from "../../combat/things/pickup";
import { discard, type Picture } from "../../core/painting";
import { type RNG, stream } from "../../core/random";
import type { Effect } from "../../fx/effect";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { RoomLook } from "../floors/floor";
import type { FloorNode, RoomType, Side } from "../floors/plan";
import type { Prop } from "../props/props";
import { skinOf } from "../secrets/deal-looks";
import type { QueuedEnemy } from "./ambush";
import * as layouts from "./rock-layouts";
import { TEMPLATES } from "./rock-patterns";
import type { DecorItem, DoorState, Fixture, RoomDoor, RoomLight, Tile, Tuft } from "./types";

declare module "../../namespace" {
  interface Namespace {
    Room: typeof Room;
  }
}

/** Trapdoors, people, rifts, machines: what moves by itself and is neither creature nor shot. */
export interface RoomObject extends Entity {
  update(room: Room, game: Game): void;
  draw(ctx: CanvasRenderingContext2D, game?: Game): void;
  /** For what a blast can set off or break. */
  onExplode?(room: Room, game: Game): void;
}

const GUARDED: ReadonlySet<RoomType> = new Set(["normal", "boss"]);
const ROCKY: ReadonlySet<RoomType> = new Set(["normal", "boss", "secret"]);

export class Room {
  /** Steps of pushing into a door to pass it. */
  static DOOR_PUSH = 14;
  static LAYOUTS = layouts.LAYOUTS;
  static LAYOUTS_V2 = layouts.LAYOUTS_V2;
  static BOSS_LAYOUTS_V2 = layouts.BOSS_LAYOUTS_V2;
  static TEMPLATES = TEMPLATES;
  static MAX_ROCKS = layouts.MAX_ROCKS;
  static applyLayout = layouts.applyLayout;
  static applyLayoutV2 = layouts.applyLayoutV2;
  static layoutFor = layouts.layoutFor;
  static thin = layouts.thin;

  node: FloorNode;
  type: RoomType;
  game: Game;
  /** The mountain's last room. */
  summit: boolean;
  /** A deal room's own look; else the floor's holds. */
  skin: RoomLook | null;
  tiles: Tile[][];
  enemies: Enemy[] = [];
  shots: Shot[] = [];
  pickups: Pickup[] = [];
  pedestals: Pedestal[] = [];
  bombs: Bomb[] = [];
  effects: Effect[] = [];
  hazards: Hazard[] = [];
  others: RoomObject[] = [];
  /** Warnings on the ground; made with the first one. */
  tells?: Tell[];
  doors: Partial<Record<Side, RoomDoor>> = {};
  visited = false;
  spawned = false;
  cleared: boolean;
  rewarded = false;
  bossIntroShown = false;
  boss: Boss | null = null;
  boss2: Boss | null = null;
  /** Whom its fight is against, once that is settled: a boss's key, or two joined by "+". */
  bossKeys?: string;
  /** Freed rocks and props as row × 13 + column, in order. Whoever frees a tile in play records it here. */
  broken: number[] = [];
  salt = 0;
  rockVar: number[][] = [];
  decor: DecorItem[] = [];
  props: Prop[] = [];
  tufts: Tuft[] = [];
  fixtures: Fixture[] = [];
  lights: RoomLight[] = [];
  /** Looks alone draw from it. */
  fxRng!: RNG;
  /** What fell out of broken things so far. */
  propCoins = 0;
  propLoot = 0;
  rockLoot = 0;
  /** Its fight was left half won and began anew: so many of its foes have paid already. */
  paidFoes = 0;
  /** Second wave: 1 due, 2 queued or arriving, 3 over. */
  ambush?: 0 | 1 | 2 | 3;
  ambushN?: number;
  ambushHp?: number;
  ambushUp?: number;
  ambushQ: QueuedEnemy[] | null = null;
  /** The league holds back the clear. */
  ligaHold?: boolean;
  /** Cached pictures, their key, and when they were last drawn. */
  _bg: Picture | null = null;
  _runes: Picture | null = null;
  _bgKey: string | null = null;
  _used = 0;

  constructor(node: FloorNode, game: Game) {
    this.node = node;
    this.type = node.type;
    this.game = game;
    this.summit = node.type === "boss" && game.runMode === "plateado" && Boolean(game.floorDef?.summit);
    this.skin = skinOf(node, game.floorDef!);
    this.tiles = Array.from({ length: G.C.ROWS }, () => new Array<Tile>(G.C.COLS).fill(0));
    this.cleared = !GUARDED.has(node.type);
    this.build();
  }

  get hasEnemies(): boolean {
    return this.enemies.some((enemy) => !enemy.dead);
  }

  /** The palette, decoration and light that hold here. */
  get look(): RoomLook {
    return this.skin ?? this.game.floorDef!; // no room without a floor
  }

  build(): void {
    const { node, game } = this;
    for (const [side, to] of Object.entries(node.doors) as [Side, string][]) {
      const targetType = game.floor?.nodes[to].type ?? "normal";
      this.doors[side] = { to, state: this.doorState(targetType), targetType };
    }
    if (ROCKY.has(this.type)) this.layRocks(stream(game.floorSeed, node.key));
    this.initDecor();
  }

  private doorState(target: RoomType): DoorState {
    if (this.type === "secret") return "open";
    if (target === "secret") return "hidden";
    return target === "treasure" || (target === "shop" && !this.game.freeShopHere()) ? "locked" : "open";
  }

  /** Each generator version keeps its own way, so that old runs find their rooms as they were. */
  private layRocks(rng: RNG): void {
    const { game, node, tiles } = this;
    const isBoss = this.type === "boss";
    if (game.genVer >= 2) {
      const planned = game.genVer >= 3 && !isBoss ? Room.layoutFor(game, node.key) : null;
      Room.applyLayoutV2(tiles, rng, isBoss, planned);
      if (game.genVer >= 4 && !isBoss) Room.thin(tiles, stream(game.floorSeed, node.key, "thin"));
    } else if (isBoss) {
      Room.applyLayout(tiles, rng.pick(["open", "corners", "pillars", "scatter"]), rng);
    } else {
      Room.applyLayout(tiles, rng.weighted(Room.LAYOUTS, ([, weight]) => weight)[0], rng);
    }
    if (isBoss) for (const row of tiles) row.fill(0);
  }

  freeStatic(): void {
    for (const picture of [this._bg, this._runes]) if (picture) discard(picture);
    this._bg = null;
    this._runes = null;
    this._bgKey = null;
  }
}

export function setupRoom(): void {
  G.Room = Room;
}
