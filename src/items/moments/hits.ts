/** What items add to a player's hit on an enemy. A hit is a shot's or a weapon's strike; burns and blasts are none. */
import type { Enemy } from "../../combat/enemy/enemy";
import type { Player } from "../../combat/player/player";
import type { Shot } from "../../combat/shot/shot";
import type { ItemFlag } from "../../data/item-names";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { push } from "../bodies";
import { fireChild } from "../child-shot";
import { elementFlags } from "../flags";
import { burst, ring } from "../looks";
import { headingOf } from "../weapons/aim";

/** Answers the damage from here on. */
type HitEffect = (amount: number, player: Player, enemy: Enemy, shot: Shot | null, room: Room, game: Game) => number;

/**
 * Reach from the player to the enemy's edge, since `isClose` adds the enemy's radius: one of
 * radius 20 counts as close while its middle is less than 140 away.
 */
const POINT_BLANK = 120;
const TEAR = { most: 10, share: 0.08 };
/**
 * Every fifth counted hit plants a nail, which goes off 120 frames later. The drawing of nails
 * reads `delay` too, to know when to start blinking.
 */
export const NAIL = { every: 5, delay: 120 };
const DRAIN = 40;
const HOOK = 4;
/** A weapon's stroke, which may be as wide as the room, breaks like a shot of at most this radius. */
const SPLIT = { angles: [-0.6, 0.6], share: 0.5, range: 160, widest: 14 };
const FINISHING_SHARE = 0.15;

/** In this order, for whoever holds the flag; without one, for everybody. */
const EFFECTS: [flag: ItemFlag | null, effect: HitEffect][] = [
  ["experto", (amount, _player, enemy) => (enemy.boss ? 1.3 * amount : amount)],
  [null, matchElement],
  [null, (amount, _player, enemy) => (enemy.scanned ? 1.5 * amount : amount)],
  [null, wake],
  ["quemarropa", (amount, player, enemy) => (isClose(player, enemy) ? 1.6 * amount : amount)],
  ["desgarro", tear],
  ["clavo", nail],
  ["atadura", (amount, _player, enemy) => (enemy.slowT > 0 ? 1.3 * amount : amount)],
  ["raiz", drain],
  ["garfio", hook],
  ["plata", split],
];

/**
 * `EFFECTS` calls this inside an arrow function, so it is first needed when a hit lands, and a
 * `const` below the table will do.
 */
const isClose = (player: Player, enemy: Enemy): boolean =>
  G.M.dist(player.x, player.y, enemy.x, enemy.y) < POINT_BLANK + enemy.r;

/**
 * Each effect gets what the one before it returned, so factors multiply: 10 damage on a scanned,
 * sleeping enemy becomes 15, then 45. Moving a row changes what later ones see; `drain` counts the
 * damage after all the factors above it.
 */
export const strikeHarder: HitEffect = (amount, player, enemy, shot, room, game) => {
  let damage = amount;
  for (const [flag, effect] of EFFECTS) {
    if (!flag || player.flags[flag]) damage = effect(damage, player, enemy, shot, room, game);
  }
  return damage;
};

/** The blow that finishes off whoever it would leave nearly dead. */
export function finishOff(amount: number, player: Player, enemy: Enemy, room: Room): number {
  // A blow that kills anyway, or leaves 15% or more, stays as it is. With 100 `maxHp`, 20 `hp` and
  // a blow of 8, 12 would be left, so the answer is 21, one more than the enemy has.
  const left = enemy.hp - amount;
  if (!player.flags.ejecutar || enemy.boss || left <= 0 || left >= FINISHING_SHARE * enemy.maxHp) return amount;
  ring(room, enemy.x, enemy.y, 30, "#ff5a5a");
  return enemy.hp + 1;
}

/**
 * This and the effects below must stay function declarations: `EFFECTS` names them while the
 * module loads, and only hoisting makes them exist by then. Holding both flags gives 1.15 × 1.3,
 * about 1.5 times the damage.
 */
function matchElement(amount: number, { flags }: Player, _enemy: Enemy, shot: Shot | null): number {
  if (!shot?.elem) return amount;
  const { alt, boost } = elementFlags(shot.elem);
  return amount * (flags[alt] ? 1.15 : 1) * (flags[boost] ? 1.3 : 1);
}

function wake(amount: number, _player: Player, enemy: Enemy, _shot: Shot | null, room: Room): number {
  if (!enemy.sleepT) return amount;
  // Clearing `sleepT` makes the threefold damage count once for each sleep. `stun` goes with it,
  // so the enemy can act again at once.
  enemy.sleepT = enemy.stun = 0;
  burst(room, enemy.x, enemy.y - enemy.r, 8, "#cfd8ff");
  return 3 * amount;
}

/**
 * The wound is counted before it is used, so the first hit adds nothing, the second 8%, and the
 * tenth and later ones 72%. The count sits on the enemy, so all players with this flag build on
 * the same one.
 */
function tear(amount: number, _player: Player, enemy: Enemy): number {
  enemy._tear = Math.min(TEAR.most, (enemy._tear ?? 0) + 1);
  return amount * (1 + TEAR.share * (enemy._tear - 1));
}

function nail(amount: number, player: Player, enemy: Enemy, shot: Shot | null, room: Room, game: Game): number {
  if (!shot || !G.Weapons.primary(player, shot, game, "clavo")) return amount;
  // The count belongs to the player, not to the enemy: five hits on five enemies plant a nail in
  // the fifth.
  const count = (player.fx.nailN = (player.fx.nailN ?? 0) + 1);
  if (count % NAIL.every) return amount;
  // `t` is the frame at which it goes off, not a countdown: planted in frame 1000, it holds 1120.
  // The damage is fixed now, so later changes to the player's `dmg` don't alter it.
  (room._nails ??= []).push({
    e: enemy,
    p: player,
    t: game.frame + NAIL.delay,
    dmg: Math.max(4, 3 * player.dmg),
    a: headingOf(shot),
    dx: enemy.x,
    dy: enemy.y,
  });
  return amount;
}

function drain(amount: number, player: Player, _enemy: Enemy, _shot: Shot | null, room: Room): number {
  const dealt = (player.fx.drain ?? 0) + amount;
  // What goes beyond 40 is kept: 38 and a hit of 10 leave 8. One hit heals once at most, however
  // big it is. The 40 are spent even if the player is at full health and gets nothing.
  player.fx.drain = dealt >= DRAIN ? dealt - DRAIN : dealt;
  if (dealt < DRAIN || (player.hp >= player.maxHp && !player.flags.exceso_alma)) return amount;
  player.heal(1);
  burst(room, player.x, player.y - 8, 6, "#7fe07f");
  return amount;
}

/** Pulls the enemy in. */
function hook(amount: number, player: Player, enemy: Enemy): number {
  if (!enemy.boss) push(enemy, player, -HOOK);
  return amount;
}

/** Two halves fly on behind the enemy. */
function split(amount: number, player: Player, enemy: Enemy, shot: Shot | null, room: Room, game: Game): number {
  // The mark is set before the halves leave, so a shot that goes on to hit another enemy doesn't
  // split a second time.
  if (!shot || shot._split || !G.Weapons.primary(player, shot, game, "plata")) return amount;
  shot._split = true;
  const { elem, luck, r = 8, fake } = shot;
  const heading = headingOf(shot);
  // A weapon's strike passes on half of the player's damage instead of half of its own. A `fake`
  // shot of radius 100 is first cut to 14, which gives halves of radius 9.8.
  const half = {
    speed: Math.max(5, 0.9 * Math.hypot(shot.vx, shot.vy)),
    dmg: SPLIT.share * (shot.weapon ? player.dmg : shot.dmg),
    r: Math.max(4, 0.7 * (fake ? Math.min(SPLIT.widest, r) : r)),
    range: SPLIT.range,
    color: shot.color || player.color,
  };
  for (const off of SPLIT.angles) {
    const angle = heading + off;
    const x = enemy.x + Math.cos(angle) * (enemy.r + 6);
    const y = enemy.y + Math.sin(angle) * (enemy.r + 6);
    // A half starts 6 beyond the enemy's edge and may be wider than that, so the enemy is put in
    // its `hit` set from the start.
    fireChild(player, { ...half, x, y, angle, elem, luck, mods: player.mods }, room).hit.add(enemy);
  }
  return amount;
}
