/** Active items that hurt or hold everybody in the room, or whoever stands in the beam. */
import type { Enemy } from "../../combat/enemy/enemy";
import { G, set } from "../../namespace";
import type { Room } from "../../world/room/room";
import { livingEnemies, push, slow, stun } from "../bodies";
import { canBeStruck, simulates } from "../flags";
import { ring } from "../looks";
import { startBeam } from "../weapons/attacks/beams";
import { spill } from "../weapons/effects/ground";
import { plainHit, pushFrom, sizeOf, strike } from "../weapons/strikes";
import { nearestTarget } from "../weapons/targets";
import type { Use } from "./weapons";

/**
 * `fuse` is the first bomb's timer and `later` what each further one adds; `away` keeps them off
 * the player and `apart` off other things.
 */
const BOMBS = { count: 6, fuse: 34, later: 7, away: 70, apart: 50 };
const ACID = { life: 240, r: 70 };
const GUST = { reach: 150, knock: 14, stun: 40, steps: 18 };
const LIGHTS = { most: 5, damage: 3, least: 6 };
const GUIDE = { damage: 8, least: 25, shake: 10 };
/**
 * `sees` is how far the target is looked for, `r` the radius handed to the falling effect.
 */
const METEOR = { sees: 2000, r: 80, damage: 10, least: 20, falls: 34 };
const SLOW = 360;
const HOLD = 240;

/**
 * Those that can be struck now, as a new list that may be reordered or cut freely.
 */
const targetsIn = (room: Room): Enemy[] => room.enemies.filter(canBeStruck);

/**
 * Bosses are slowed for the same time but never stopped. Others get stun and frost of equal
 * length, so both end together.
 */
function hold(enemy: Enemy): void {
  if (enemy.boss) {
    slow(enemy, HOLD);
    return;
  }
  stun(enemy, HOLD);
  enemy.frozenT = HOLD;
}

export const ATTACKS = {
  a_rayo_enorme(player, room, game) {
    // The beam widens with the player's size: size 1 gives 40, size 2 gives 46.
    startBeam(player, room, game, { T: 42, w: 34 + 6 * sizeOf(player), k: 1, n: 1, shoop: true });
    return true;
  },

  a_fosil_craneo(player, room, game) {
    startBeam(player, room, game, { T: 36, w: 26 + 5 * sizeOf(player), k: 1.2, n: 1, cross: true });
    return true;
  },

  /** Bombs that spare players. */
  a_saca_botin(player, room, game) {
    const { count, fuse, later, away, apart } = BOMBS;
    for (let k = 0; k < count; k++) {
      const { x, y } = room.freeSpot(game.rng, { near: player, minDist: away, sep: apart });
      // The bombs go off one after another: the timers run 34, 41, 48 and so on to 69 for the
      // sixth.
      const timer = fuse + later * k;
      room.bombs.push(set(new G.Bomb(x, y), { timer, owner: player, wFriendly: true }));
    }
    G.Audio.bombPlace();
    return true;
  },

  a_charco_acido(player, room) {
    spill(room, "lemon", player.x, player.y + 6, ACID.life, ACID.r, player, Number.POSITIVE_INFINITY);
    return true;
  },

  /** Throws enemies and their shots back. */
  a_abono_insolito(player, room, game) {
    const { x, y } = player;
    const { dist } = G.M;
    // One blow serves everybody, so `pushFrom` has to turn it towards each enemy before it
    // strikes.
    const blow = plainHit(player, x, y, 0, 0, 1);
    for (const enemy of livingEnemies(room)) {
      if (dist(x, y, enemy.x, enemy.y) > GUST.reach) continue;
      // Bosses take the blow but are neither stunned nor thrown.
      if (!enemy.boss) stun(enemy, GUST.stun);
      pushFrom(blow, x, y, enemy);
      // Damage is dealt only where the game is simulated; stun and push happen either way.
      if (simulates()) strike(enemy, blow.dmg, blow, room, game);
      if (!enemy.boss) push(enemy, player, GUST.knock);
    }
    for (const shot of room.shots) {
      const distance = dist(x, y, shot.x, shot.y);
      if (shot.owner !== "enemy" || shot.dead || distance >= GUST.reach) continue;
      const speed = Math.hypot(shot.vx, shot.vy);
      // Turns the shot straight away from the player and keeps its speed: one 30 to the right and
      // 40 below at speed 5 gets (3, 4). It still belongs to the enemy. The `|| 1` avoids dividing
      // by zero for a shot exactly on the player.
      shot.vx = ((shot.x - x) / (distance || 1)) * speed;
      shot.vy = ((shot.y - y) / (distance || 1)) * speed;
    }
    G.FX.push(room, new G.FX.Ring(x, y, 10, GUST.reach, GUST.steps, "#d8f0a0", 4), true);
    return true;
  },

  a_pluma_mente(player, room, game) {
    // Shuffled first and cut after, so that in a crowd chance picks the five and not their order
    // in the room.
    const targets = game.rng.shuffle(targetsIn(room)).slice(0, LIGHTS.most);
    const damage = Math.max(LIGHTS.least, LIGHTS.damage * player.dmg);
    for (const { x, y } of targets) G.FX.push(room, new G.FX.WHoly(x, y, damage, player), true);
    return targets.length > 0;
  },

  a_guia_aventura(player, room, game) {
    const targets = targetsIn(room);
    if (!targets.length) return false;
    // Eight times the player's damage but at least 25: damage 3 would give 24 and is raised,
    // damage 4 gives 32.
    const damage = Math.max(GUIDE.least, GUIDE.damage * player.dmg);
    const curse = plainHit(player, player.x, player.y, 0, 0, damage);
    curse.elem = "dark";
    for (const enemy of targets) {
      ring(room, enemy.x, enemy.y, 34, "#8a5ad0");
      pushFrom(curse, player.x, player.y, enemy);
      // The ring above is drawn even where nothing is simulated; the damage is not dealt there.
      if (simulates()) strike(enemy, damage, curse, room, game);
    }
    game.shake = Math.max(game.shake, GUIDE.shake);
    return true;
  },

  a_meteorito(player, room) {
    const target = nearestTarget(room, player.x, player.y, METEOR.sees);
    if (!target) return false;
    const damage = Math.max(METEOR.least, METEOR.damage * player.dmg);
    // Gets the place where the target stands now and not the enemy, so one that walks on can
    // escape the impact.
    G.FX.push(room, new G.FX.WMeteor(target.x, target.y, METEOR.r, damage, player, METEOR.falls), true);
    return true;
  },

  a_abono_lento(player, room) {
    const enemies = livingEnemies(room);
    // Comes before the shots, so without enemies nothing is slowed and the charge stays.
    if (!enemies.length) return false;
    for (const enemy of enemies) slow(enemy, SLOW);
    for (const shot of room.shots) {
      if (shot.owner !== "enemy") continue;
      // Halves the speed for good, with no timer to restore it. A second use halves it again: 8,
      // then 4, then 2.
      shot.vx /= 2;
      shot.vy /= 2;
    }
    ring(room, player.x, player.y, 300, "#a0c8ff");
    return true;
  },

  a_abono_fijador(player, room) {
    const enemies = livingEnemies(room);
    // Does nothing on an empty list, and the last line then reports that the item was not used.
    enemies.forEach(hold);
    if (enemies.length) ring(room, player.x, player.y, 300, "#aee8ff");
    return enemies.length > 0;
  },
} satisfies Record<string, Use>;
