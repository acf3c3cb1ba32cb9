/**
 * For tests of what items do: a fight whose every move answers the stage again, so that a whole situation fits in one
 * line. The player stands in the middle with 6 of 8 half hearts, and deals 5.
 */
import { vi } from "vitest";
import type { DamageSource } from "../combat/damage-source";
import type { Enemy } from "../combat/enemy/enemy";
import { fight } from "../combat/fight.fixture";
import type { Player } from "../combat/player/player";
import type { Shot, ShotOptions } from "../combat/shot/shot";
import type { ItemFlag } from "../data/item-names";
import { set } from "../namespace";
import type { RoomType } from "../world/floors/plan";
import type { EffectState } from "./effect-state";

export class Stage {
  readonly scene = fight();
  readonly G = this.scene.G;
  readonly player = this.scene.player;
  readonly room = this.scene.room;
  readonly game = this.scene.game;
  readonly items = this.G.ItemFX;
  /** What the latest hit came to. */
  dealt = 0;

  constructor() {
    this.player.base.dmg = 5;
    this.as({ hp: 6, maxHp: 8, coins: 0 });
  }

  get foe(): Enemy {
    return this.room.enemies[this.room.enemies.length - 1];
  }

  get shot(): Shot {
    return this.room.shots[this.room.shots.length - 1];
  }

  /** What the latest enemy has lost. */
  get wound(): number {
    return 100 - this.foe.hp;
  }

  get drops(): string {
    return this.room.pickups.map(({ type }) => type).join();
  }

  do(run: (stage: this) => unknown): this {
    run(this);
    return this;
  }

  as(changes: Partial<Player>): this {
    return this.do(() => Object.assign(this.player, changes));
  }

  with(state: EffectState): this {
    return this.do(() => Object.assign(this.player.fx, state));
  }

  /** So far above the player. */
  enemy(above = 150, changes: Partial<Enemy> = {}): this {
    const { x, y } = this.player;
    return this.do(() => this.scene.foe("turret", { hp: 100, maxHp: 100, r: 16, x, y: y - above, ...changes }));
  }

  /** A shot of the player's that would deal 10. */
  shoot(options: ShotOptions = {}): this {
    const { player, room, game } = this;
    const shot = new this.G.Shot(player.x, player.y, 0, -8, { owner: "player", ownerP: player, dmg: 10, ...options });
    room.shots.push(shot);
    return this.do(() => this.items.onShot(player, shot, room, game));
  }

  /** A shot of an enemy's. */
  bullet(aside = 0): this {
    const { x, y } = this.player;
    return this.do(() => this.room.shots.push(new this.G.Shot(x + aside, y, 0, 4, { r: 6 })));
  }

  /** The latest enemy, with so many shots of 10. */
  hit(times = 1): this {
    for (let i = 0; i < times; i++) {
      const { shot } = this.shoot();
      this.dealt = this.items.onHitEnemy(this.player, this.foe, 10, shot, this.room, this.game);
    }
    return this;
  }

  /** Another one falls where the latest enemy stands; that one lives on. */
  kill(changes: Partial<Enemy> = {}): this {
    const { x, y, key } = this.foe;
    const fallen = set(new this.G.Enemy(key, x, y, this.game), { dead: true, ...changes });
    return this.do(() => this.items.onKill(this.player, fallen, this.room, this.game));
  }

  hurt(amount = 1, source: DamageSource = {}): this {
    this.player.invuln = 0;
    return this.do(() => this.player.hurt(amount, this.room, this.game, source));
  }

  /** Into a room where one enemy waits. */
  enter(type: RoomType = "normal"): this {
    this.room.type = type;
    return this.enemy().do(() => this.items.onEnter(this.room, this.game));
  }

  fill(type: RoomType = "normal"): this {
    this.room.type = type;
    return this.do(() => this.items.onPopulate(this.room, this.game));
  }

  clear(times = 1): this {
    for (let i = 0; i < times; i++) this.items.onClear(this.room, this.game);
    return this;
  }

  nextFloor(): this {
    return this.do(() => this.items.onFloor(this.game));
  }

  buy(price = 5): this {
    return this.do(() => this.items.onBuy(this.player, price, this.room, this.game));
  }

  /** One step of the player. */
  step(): this {
    return this.do(() => this.items.tick(this.player, this.room, this.game));
  }

  /** One step of the room, so many frames later. */
  later(frames = 0): this {
    this.game.frame += frames;
    return this.do(() => this.items.roomTick(this.room, this.game));
  }

  /** Whether the active item did anything. */
  use(id: string): boolean {
    return this.game.useActive(this.G.itemById(id)!, this.room, this.player);
  }
}

/** What one sees on a stage, with two places after the point, whose player holds the flag. Every draw succeeds. */
export function measured<Any extends Stage>(s: Any, measure: (s: Any) => unknown, flag?: string): unknown {
  if (flag) s.player.flags[flag as ItemFlag] = true; // a row of a table of flags
  const draws = [vi.spyOn(Math, "random"), vi.spyOn(s.game.rng, "next")];
  for (const draw of draws) draw.mockReturnValue(0);
  const value = JSON.stringify(measure(s));
  for (const draw of draws) draw.mockRestore();
  return JSON.parse(value, (_, part) => (typeof part === "number" ? Math.round(100 * part) / 100 : part));
}
