/** Weapons that somebody carries beside the main one: they strike now and then, by themselves. */
import type { Enemy } from "../../combat/enemy/enemy";
import type { Player } from "../../combat/player/player";
import type { Vector } from "../../core/math";
import { WEAPON } from "../../data/item-names";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { canBeStruck, simulates, since } from "../flags";
import { angleTo, vectorOf } from "./aim";
import { boltVolley } from "./attacks/bolts";
import { quakeStrike } from "./attacks/charged";
import { swordSwing } from "./attacks/melee";
import { MOST_ZONES, zoneCount } from "./effects/ground";
import { type MainWeapon, secondariesOf, weaponOf } from "./kinds";
import { hitShot, sizeOf, strike } from "./strikes";
import { gapTo, nearestTarget } from "./targets";

/**
 * Runs the weapons a player carries beside the main one, along two paths. secondaryTick passes
 * each held flag to its handler in EACH_STEP, which covers what circles, swings, stamps or bounces
 * by itself. secondariesOnAttack works from a count of attacks and fires the frost zone, bolts and
 * rocks on multiples of their own numbers. Whatever must last between calls, such as rest times,
 * counters and the ball itself, sits on the record that weaponOf gives for the player.
 */
const BLADE = { turn: 0.11, x: 36, y: 30, up: 8, reach: 14, perSize: 3, damage: 1.2, pause: 12, remembers: 40 };
const SWORD = { every: 60, reach: 72, perSize: 6 };
const QUAKE = { every: 240, R: 80, k: 1.5 };
const BALL = { speed: 3.2, r: 10, perSize: 2, damage: 0.8, endless: 1e9 };
const BOLT = { near: 220, k: 0.5, jumps: 1 };
const ZONE = { near: 320, r: 44, perSize: 5, life: 110, damage: 0.4 };
const ROCK = { count: 2, r: 30, perSize: 4, damage: 0.8, delay: 12, later: 6 };

/** Where the blade is that circles its player, and its angle. */
export function bladePoint(player: Player, frame: number): Vector & { a: number } {
  // The angle comes from the frame alone, so two calls in the same frame agree on the place. At
  // 0.11 a frame, one round takes about 57 frames.
  const a = BLADE.turn * frame;
  return { a, x: player.x + BLADE.x * Math.cos(a), y: player.y - BLADE.up + BLADE.y * Math.sin(a) };
}

function circleBlade(player: Player, room: Room, game: Game): void {
  const { frame } = game;
  // Maps an enemy to the frame from which the blade may hit it again. It is made on first use and
  // then changed in place, so the rests outlast this call.
  const resting = (weaponOf(player).okcd ??= new Map<Enemy, number>());
  const { x, y, a } = bladePoint(player, frame);
  const reach = BLADE.reach + BLADE.perSize * sizeOf(player);
  for (const enemy of room.enemies) {
    // A rest that ends on this very frame no longer counts: an enemy hit on frame 100 is stored
    // with 112 and can be hit again on 112.
    if (!canBeStruck(enemy) || (resting.get(enemy) ?? 0) > frame || gapTo(enemy, x, y) > reach) continue;
    resting.set(enemy, frame + BLADE.pause);
    const damage = BLADE.damage * player.dmg;
    // A quarter turn past the blade's angle is roughly the way it is moving, so the hit points
    // along its path and not away from the player.
    const shot = hitShot(player, x, y, a + Math.PI / 2, damage, room, game, { wpn: "knife", sec: true });
    strike(enemy, shot.dmg, shot, room, game);
  }
  // Tidying waits until more than 40 enemies are remembered. Deleting from a Map while looping
  // over it is allowed, and enemies still resting stay in it even above that number.
  if (resting.size <= BLADE.remembers) return;
  for (const [enemy, until] of resting) if (enemy.dead || until <= frame) resting.delete(enemy);
}

function swingAtNearest(player: Player, room: Room, game: Game): void {
  const weapon = weaponOf(player);
  if (since(weapon.secSw, game.frame) < SWORD.every) return;
  const enemy = nearestTarget(room, player.x, player.y, SWORD.reach + SWORD.perSize * sizeOf(player));
  // With nobody in reach the method leaves before secSw is set. The pause is therefore not used
  // up, and the next enemy to come close is struck at once.
  if (!enemy) return;
  swordSwing(player, angleTo(player, enemy), false, room, game, true);
  weapon.secSw = game.frame;
}

function stampWhileShooting(player: Player, room: Room): void {
  const weapon = weaponOf(player);
  // Counts steps spent shooting. A break in the shooting keeps the count as it is.
  if (player._shooting) weapon.secEp = (weapon.secEp ?? 0) + 1;
  // Without enemies the count may climb past 240 and is kept, so the stamp comes on the first step
  // that has enemies, even if the player is not shooting then.
  if ((weapon.secEp ?? 0) < QUAKE.every || !room.hasEnemies) return;
  weapon.secEp = 0;
  quakeStrike(player, room, 0, { R: QUAKE.R, k: QUAKE.k, sec: true });
}

/** One ball that bounces about for as long as there is somebody to hit. */
function rollBall(player: Player, room: Room, game: Game): void {
  const weapon = weaponOf(player);
  let ball = weapon.ball2;
  // A ball that is missing from this room's shots counts as lost, even if it is not dead, and a
  // new one is rolled here.
  if (!ball || ball.dead || !room.shots.includes(ball)) {
    weapon.ball2 = null;
    if (!room.hasEnemies) return;
    const angle = game.rng.float(0, 2 * Math.PI);
    ball = player.makeShot(angle, player.x, player.y - 6, room, game, 1, { noHooks: true, extra: true });
    ball.wk = "ludo";
    ball.w = ball.ludo = ball.child = true;
    ball.pierce = ball.bounce = 9999;
    ball.range = BALL.endless;
    weapon.ball2 = ball;
  }
  // Speed is set back to 3.2 on every step and only the direction is kept: (3, 4) has length 5 and
  // becomes (1.92, 2.56). The 1 avoids dividing by zero for a ball that lies still.
  const speed = Math.hypot(ball.vx, ball.vy) || 1;
  ball.vx *= BALL.speed / speed;
  ball.vy *= BALL.speed / speed;
  // Radius and damage are worked out anew each step, so a ball already rolling follows changes to
  // the player.
  ball.r = BALL.r + BALL.perSize * sizeOf(player);
  ball.dmg = BALL.damage * player.dmg;
  // The dead ball stays in ball2 for now. The next step clears it and rolls another only once
  // there are enemies.
  if (!room.hasEnemies) ball.dead = true;
}

/** The ball of a player who no longer carries it, or now fights with nothing else. */
export function putBallAway(player: Player): void {
  const weapon = weaponOf(player);
  if (!weapon.ball2 || secondariesOf(player).includes(WEAPON.SNOW)) return;
  weapon.ball2.dead = true;
  weapon.ball2 = null;
}

/**
 * Partial, because not every weapon acts by the step. secondaryTick passes over a flag without an
 * entry.
 */
const EACH_STEP: Partial<Record<MainWeapon, (player: Player, room: Room, game: Game) => void>> = {
  [WEAPON.BITE]: circleBlade,
  [WEAPON.SWORD]: swingAtNearest,
  [WEAPON.QUAKE]: stampWhileShooting,
  [WEAPON.SNOW]: rollBall,
};

export function secondaryTick(player: Player, room: Room | null, game: Game): void {
  if (!simulates() || player.dead || !room) return;
  for (const flag of secondariesOf(player)) EACH_STEP[flag]?.(player, room, game);
}

function boltAtNearest(player: Player, room: Room, game: Game): void {
  const enemy = nearestTarget(room, player.x, player.y, BOLT.near);
  if (enemy) boltVolley(player, vectorOf(angleTo(player, enemy)), room, game, { ...BOLT, sec: true });
}

function freezeNearest(player: Player, room: Room): void {
  const enemy = nearestTarget(room, player.x, player.y, ZONE.near);
  // A full room loses this zone for good: nothing is saved up, and the next chance is the next
  // multiple of four attacks.
  if (!enemy || zoneCount(room) >= MOST_ZONES) return;
  const radius = ZONE.r + ZONE.perSize * sizeOf(player);
  const zone = new G.FX.WZone(enemy.x, enemy.y, radius, ZONE.life, player, ZONE.damage * player.dmg, true);
  G.FX.push(room, zone, true);
}

function dropRocksOnNearest(player: Player, room: Room): void {
  const radius = ROCK.r + ROCK.perSize * sizeOf(player);
  // filter gives a new array, so the sorting leaves the order of room.enemies alone.
  const near = room.enemies
    .filter(canBeStruck)
    .sort((a, b) => G.M.dist(player.x, player.y, a.x, a.y) - G.M.dist(player.x, player.y, b.x, b.y));
  near.slice(0, ROCK.count).forEach(({ x, y }, i) => {
    // The two delays are 18 and 24. Each rock keeps the place where its enemy stood when the rocks
    // were made, so moving away can avoid it.
    const delay = ROCK.delay + ROCK.later * (i + 1);
    G.FX.push(room, new G.FX.WRock(x, y, radius, ROCK.damage * player.dmg, player, delay, true), true);
  });
}

/** What each does on every so many attacks with the main weapon, in the order of the weapons. */
const ON_ATTACKS: [MainWeapon, every: number, strike: (player: Player, room: Room, game: Game) => void][] = [
  [WEAPON.BLIZZARD, 4, freezeNearest],
  [WEAPON.BOLT, 3, boltAtNearest],
  [WEAPON.ROCKS, 5, dropRocksOnNearest],
];

/** `count` is the number of the player's attacks so far. */
export function secondariesOnAttack(player: Player, count: number, room: Room, game: Game): void {
  const held = secondariesOf(player);
  for (const [flag, every, attack] of ON_ATTACKS) {
    // Several can fire on one attack: the 12th brings the zone and then the bolt, the 60th all
    // three, in list order.
    if (held.includes(flag) && count % every === 0) attack(player, room, game);
  }
}
