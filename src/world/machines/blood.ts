/** Coins for blood: it takes red health alone, never the last of it, and may burst into a bag. */
import type { Player } from "../../combat/player/player";
import type { RNG } from "../../core/random";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import { inRow } from "../layout";
import type { Room } from "../room/room";
import { Machine } from "./machine";

/**
 * Takes health from a player who stands at its foot and drops coins for it. Each step `update`
 * runs the counters down and, unless it is broken or cooling, looks for a customer, who is either
 * refused or bled; both set `cool`, which holds off the next try. `pump`, `level` and `lv` serve
 * the drawing. Enough donations or an explosion can lead to `break`, after which `update` does no
 * more than count.
 */
declare module "../../namespace" {
  interface Namespace {
    BloodMachine: typeof BloodMachine;
  }
}

/** Floor index from which a donation costs a whole heart. */
const DEAR_FROM = 6;
const REFUSAL = 50;
/**
 * Longer than `PUMP`: the pumping is over 8 steps before the next donation can restart it.
 */
const PAUSE = 34;
export const PUMP = 26;
const FILL = 0.12;
const BURST_P = 0.5;
const BAG_P = 0.3;
/**
 * Thresholds on one roll, in rising order because the first match wins: 0.2 gives the first bag,
 * 0.4 the second, 0.45 and up none.
 */
const BAGS: readonly { below: number; id: string }[] = [
  { below: 0.3, id: "bolsa_sangre" },
  { below: 0.45, id: "bolsa_suero" },
];

export class BloodMachine extends Machine {
  uses = 0;
  /** Donations after which each one may burst it. */
  limit: number;
  /** Steps left of the pumping. */
  pump = 0;
  /** Fill of the tank, 0 to 1, and the fill that is drawn. */
  level = 0.35;
  lv = 0.35;

  constructor(x: number, y: number, rng?: RNG | null) {
    super(x, y);
    this.kind = "blood";
    this.r = 22;
    this.limit = rng ? rng.int(3, 9) : 6;
  }

  /** Half hearts a donation. */
  cost({ floorIndex }: Pick<Game, "floorIndex">): number {
    return floorIndex >= DEAR_FROM ? 2 : 1;
  }

  update(room: Room, game: Game): void {
    this.t++;
    if (this.cool > 0) this.cool--;
    if (this.pump > 0) this.pump--;
    // Comes after the counters: a wreck's `t` has to run on for its sparks and static.
    if (this.broken || this.cool > 0) return;
    const player = this.customer(game, 8, ({ holdT }) => holdT <= 0);
    if (!player) return;
    // A missing `shieldT` becomes NaN, which isn't above 0, so it counts as no shield. Health
    // equal to the cost is refused too: at a cost of 2, a player with 2 is turned away and one
    // with 3 keeps 1.
    if (Number(player.fx.shieldT) > 0) this.refuse(game, player, "Tu escudo te protege: espera a que acabe para donar");
    else if (player.hp <= this.cost(game)) this.refuse(game, player, "Te falta vida para donar");
    else this.bleed(room, game, player);
  }

  refuse(game: Game, player: Player, why: string): void {
    this.cool = REFUSAL;
    G.Audio.error();
    game.notify(player, why);
  }

  bleed(room: Room, game: Game, player: Player): void {
    const { x, y } = this;
    const cost = this.cost(game);
    player.hp -= cost;
    player.stats.damageTaken += cost;
    player.hurtT = 14;
    player.flash = 4;
    player.invuln = Math.max(player.invuln, 40);
    G.ItemFX.afterHurt(player, cost, { kind: "machine" }, room, game);
    G.Audio.hurt();
    this.cool = PAUSE;
    this.pump = PUMP;
    this.uses++;
    this.level = Math.min(1, this.level + FILL);
    const count = game.rng.int(1, 3);
    for (let i = 0; i < count; i++) {
      const type = game.rng.chance(0.15) ? "nugget" : "coin";
      room.spawnPickup(type, inRow(x, 22, i, count), y + 42 + game.rng.int(0, 10));
    }
    game.particles(x, y - 18, 8, "#d0203a");
    // The limit is tested first, so this chance isn't drawn from the run's rng before it: with 6,
    // the sixth donation is the first that can burst it.
    if (this.uses >= this.limit && game.rng.chance(BURST_P)) this.break(room, game, false, true);
  }

  break(room: Room, game: Game, coins: boolean, bag: boolean): void {
    if (this.broken) return;
    const { x, y } = this;
    this.broken = true;
    if (coins) this.spill(room, game, 2, 4);
    if (bag) this.leaveBag(room, game);
    game.particles(x, y, 22, "#d0203a", 4);
    game.particles(x, y, 12, "#e8e8f0", 4);
    game.shake = Math.max(game.shake, 6);
    G.Audio.explode();
  }

  leaveBag(room: Room, game: Game): void {
    const roll = game.rng.next();
    const bag = BAGS.find(({ below }) => roll < below);
    const item = bag && G.itemById(bag.id);
    if (item) this.give(room, item);
  }

  onExplode(room: Room, game: Game): void {
    const bag = game.rng.chance(BAG_P);
    this.break(room, game, true, bag);
  }
}

export function setupBloodMachine(): void {
  G.BloodMachine = BloodMachine;
}
