/** What stands between a player and a hit. */
import { type DamageSource, isShot } from "../../combat/damage-source";
import type { Player } from "../../combat/player/player";
import type { ItemFlag } from "../../data/item-names";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { elementFlags } from "../flags";
import { burst, ring } from "../looks";

/** Answers what is left of the hit, or false when it was turned away. */
type Guard = (amount: number, player: Player, source: DamageSource | null, room: Room) => number | false;

/**
 * The steps of invuln that follow a heal by the bell or a hit paid with coins.
 */
const SAFE = 70;
const COINS_A_HIT = 3;

/** Hits that nobody dealt count as blasts. */
const isBlast = (source: DamageSource | null): boolean => !source || Boolean(source.explosion);

/**
 * Besides hazards themselves, shots that fall under gravity count as ground.
 */
const isGround = (source: DamageSource | null): boolean =>
  Boolean(source && (source.kind === "hazard" || source.hazard || (isShot(source) && source.gravity)));

/** In this order. The first one that turns the hit away ends it. */
const SHIELDS: [flag: ItemFlag | null, guard: Guard][] = [
  [null, healInstead],
  ["protector", smotherBlast],
  ["gafas_prot", (amount, _player, source) => (isGround(source) ? false : amount)],
  ["piromano", warmUp],
  ["pluma_plata", spendWard],
  ["chaleco", spendVest],
  ["paraguas", openUmbrella],
  [null, resist],
];

/** What is left of a hit that got through everything else. */
const CUTS: [flag: ItemFlag, guard: Guard][] = [
  ["hierro", (amount) => (amount >= 2 ? amount - 1 : amount)],
  ["revest", payWithCoins],
];

/**
 * Runs the guards in their order. Each gets what the one before left over, and a guard without a
 * flag is asked for everybody.
 */
function guarded(
  guards: [flag: ItemFlag | null, guard: Guard][],
  amount: number,
  player: Player,
  source: DamageSource | null,
  room: Room,
): number | false {
  let left: number | false = amount;
  for (const [flag, guard] of guards) {
    if (flag && !player.flags[flag]) continue;
    left = guard(left, player, source, room);
    // Only false ends the row. A rest of 0 is still a number and goes on to the next guard.
    if (left === false) return false;
  }
  return left;
}

/**
 * The order decides what is used up. While the bell rings, neither ward nor vest is spent; with
 * both of these, a shot takes the ward first and leaves the vest for later.
 */
export const shield = (amount: number, player: Player, source: DamageSource | null, room: Room): number | false =>
  guarded(SHIELDS, amount, player, source, room);

/**
 * Coins pay for what is left after the first cut: a hit of 2 becomes 1 and costs 3 coins instead
 * of 6.
 */
export const soften = (amount: number, player: Player, source: DamageSource | null, room: Room): number | false =>
  guarded(CUTS, amount, player, source, room);

/** While the bell rings. */
function healInstead(amount: number, player: Player, _source: DamageSource | null, room: Room): number | false {
  // The bell isn't used up here; it turns away each hit for as long as bellT lasts.
  if (!player.fx.bellT) return amount;
  player.heal(1);
  player.invuln = Math.max(player.invuln, SAFE);
  ring(room, player.x, player.y, 30, "#ffe9a0");
  return false;
}

function smotherBlast(amount: number, player: Player, source: DamageSource | null, room: Room): number | false {
  // Stands before warmUp in the list, so a player who holds both flags loses the blast without
  // being healed by it.
  if (!isBlast(source)) return amount;
  burst(room, player.x, player.y - 6, 6, "#c8c8d8");
  return false;
}

/** Explosions warm their player before anybody asks here: this is for hits that nobody dealt. */
function warmUp(amount: number, player: Player, source: DamageSource | null, room: Room): number | false {
  if (!isBlast(source)) return amount;
  player.heal(1);
  const up = { dir: -Math.PI / 2, speed: 2, size: 2.4, life: 20 };
  G.FX.burst(room, player.x, player.y - 6, 6, ["#ff7a33", "#ffd060"], up);
  return false;
}

function spendWard(amount: number, player: Player, _source: DamageSource | null, room: Room): number | false {
  // Turns away a hit of whatever source, once. The wing is gone afterwards and wingT is back at
  // zero.
  if (!player.fx.wing) return amount;
  player.fx.wing = false;
  player.fx.wingT = 0;
  ring(room, player.x, player.y, 40, "#e8f0ff");
  return false;
}

function spendVest(amount: number, player: Player, source: DamageSource | null, room: Room): number | false {
  // Hits that aren't shots pass through and leave the vest unspent.
  if (!isShot(source) || !player.fx.shield) return amount;
  player.fx.shield = false;
  ring(room, player.x, player.y, 34, "#ffb060");
  G.Audio.latch();
  return false;
}

function openUmbrella(amount: number, player: Player, source: DamageSource | null, room: Room): number | false {
  // The chance of one in four is rolled for shots only.
  if (!isShot(source) || Math.random() >= 0.25) return amount;
  ring(room, player.x, player.y, 26, "#7ad2ff");
  return false;
}

/** Half a heart less of an element; of half a heart, all or nothing. */
function resist(amount: number, player: Player, source: DamageSource | null, room: Room): number | false {
  // An element on the source itself goes before the one in its def.
  const elem = source?.elem ?? source?.def?.elem;
  if (!elem || !player.flags[elementFlags(elem).res]) return amount;
  // A hit of 3 becomes 2. A hit of 1 is never cut to a fraction: half the time it stays 1,
  // otherwise it is turned away.
  if (amount > 1) return amount - 1;
  if (Math.random() >= 0.5) return amount;
  ring(room, player.x, player.y, 26, G.ELEM[elem].color);
  return false;
}

function payWithCoins(amount: number, player: Player, _source: DamageSource | null, room: Room): number | false {
  const price = COINS_A_HIT * amount;
  // There is no part payment: with too few coins the whole hit goes through and the purse stays as
  // it is. Nor do coins go while the player still has soul.
  if (amount <= 0 || player.soul > 0 || player.coins < price) return amount;
  // Rounded up for hits that aren't whole. A hit of 1.5 has the price 4.5, so with whole coins the
  // player needs 5 and pays 5.
  player.coins -= Math.ceil(price);
  player.invuln = SAFE;
  player.flash = 6;
  ring(room, player.x, player.y, 30, "#ffd23c");
  burst(room, player.x, player.y - 6, 8, "#ffd23c");
  return false;
}
