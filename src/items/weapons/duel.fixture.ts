/**
 * For tests of weapons: the stage of the item tests, with somebody who aims. Enemies stand still and hold their fire,
 * and the room stays closed. The player deals 5, and shoots every 14 steps.
 */
import type { Enemy } from "../../combat/enemy/enemy";
import type { Shot } from "../../combat/shot/shot";
import type { Bomb } from "../../combat/things/bomb";
import { set } from "../../namespace";
import { Stage } from "../effects.fixture";

export class Duel extends Stage {
  readonly weapons = this.G.Weapons;

  constructor() {
    super();
    this.player.base.rate = 14;
    this.room.ligaHold = true;
  }

  override enemy(above = 150, changes: Partial<Enemy> = {}): this {
    return super.enemy(above, { cd: 1e9, elem: "normal", ...changes });
  }

  /** Aims upwards for so many steps. */
  attack(steps = 1): this {
    this.G.Input.override = { move: null, shoot: { x: 0, y: -1 }, hits: {} };
    return this.do(() => this.scene.pass(steps));
  }

  rest(steps = 1): this {
    this.G.Input.override = { move: null, shoot: null, hits: {} };
    return this.do(() => this.scene.pass(steps));
  }

  /** A plain shot upwards, with all that items make of it. */
  toss(): Shot {
    const { player, room, game } = this;
    return player.makeShot(-Math.PI / 2, player.x, player.y, room, game);
  }

  /** What a hit of 10 comes to, when nothing flies on. */
  land(shot: Shot = set(this.toss(), { vx: 0, vy: 0 })): number {
    return this.weapons.onHit(this.player, this.foe, 10, shot, this.room, this.game);
  }

  /** A weapon's stroke at the latest enemy. */
  stroke(): Shot {
    const { x, y } = this.foe;
    return this.weapons.hitShot(this.player, x, y, -Math.PI / 2, 10, this.room, this.game);
  }

  /** Lays a bomb at the player's feet. */
  bomb(): Bomb {
    this.player.bombs = 1;
    this.player.placeBomb(this.room, this.game);
    return this.room.bombs[this.room.bombs.length - 1];
  }

  /** What every enemy has lost, the first one first. */
  get wounds(): number[] {
    return this.room.enemies.map(({ hp }) => 100 - hp);
  }
}
