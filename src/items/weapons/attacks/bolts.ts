/** Lightning in the place of shots: it finds an enemy ahead and leaps on to the next, weaker each time. */
import type { Enemy } from "../../../combat/enemy/enemy";
import type { Player } from "../../../combat/player/player";
import type { Shot } from "../../../combat/shot/shot";
import type { Vector } from "../../../core/math";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import { slow, stun } from "../../bodies";
import { canBeStruck, simulates } from "../../flags";
import { angleOf, extraAngles, fanOffsets, modifier, muzzlePoint, volleyCount, wrapAngle } from "../aim";
import { isType } from "../kinds";
import { damagePropsAlong, jaggedPath, type Path, wallDistance } from "../paths";
import { hitShot, sizeOf, stingFactor, strike } from "../strikes";
import { nearestByGap, nearestTarget } from "../targets";
import { auraStrip } from "./blasts";

const FAN = 0.22;
/**
 * A range of 400 reaches 380 pixels; one of 100 is raised to 180, and one of 1000 is cut to 560.
 */
const REACH = { least: 180, most: 560, share: 0.95 };
/**
 * Radians to each side of the aim, about 17 and 52 degrees.
 */
const CONE = { plain: 0.3, homing: 0.9 };
/**
 * Counted after the first hit: three jumps can strike four enemies.
 */
const JUMPS = { least: 3, most: 7, reach: 150, perSize: 12, weaker: 0.85 };
const DAMAGE = 0.7;
const SHOCK = { chance: 0.28, stun: 30, slow: 50 };
const AURA_WIDTH = 40;

interface BoltOptions {
  sec?: boolean;
  /** The nearest enemy within so many pixels, wherever the aim points. */
  near?: number;
  /** Factor on the damage. */
  k?: number;
  jumps?: number;
  n?: number;
}

/** How much further a growing shot would hit, by the distance that it flew. */
export const growthAt = (player: Player, distance: number): number =>
  player.mods.grow > 0 ? 1 + 0.6 * Math.min(1, distance / Math.max(120, player.range)) : 1;

/** Who lies best ahead: straight rather than near. */
function findAhead(room: Room, { x, y }: Vector, angle: number, reach: number, half: number): Enemy | null {
  let best: Enemy | null = null;
  let most = Number.NEGATIVE_INFINITY;
  for (const enemy of room.enemies) {
    if (!canBeStruck(enemy)) continue;
    const distance = Math.hypot(enemy.x - x, enemy.y - y);
    // Measured to the enemy's edge: at a reach of 180, one with radius 25 still counts with its
    // centre 200 away.
    if (distance - enemy.r > reach) continue;
    const off = Math.abs(wrapAngle(Math.atan2(enemy.y - y, enemy.x - x) - angle));
    // The cone widens by the angle that 0.8 of the enemy's radius fills, so big or close ones need
    // not have their centre inside. A radius of 20 at 40 pixels adds about 0.38 to the plain 0.3.
    if (off > half + Math.atan2(0.8 * enemy.r, distance)) continue;
    // A tenth of a radian costs as much as 110 pixels. An enemy dead ahead at 300 is worth -60 and
    // beats one at 50 that lies 0.25 off, worth -65.
    const worth = -220 * off - 0.2 * distance;
    if (worth <= most) continue;
    most = worth;
    best = enemy;
  }
  return best;
}

/** Only creatures of the element stun with it. */
function shock(player: Player, enemy: Enemy, game: Game): void {
  // The dice are the last condition, so dead enemies and players of other types use up no random
  // number. Luck of 5 makes the chance 0.33.
  if (enemy.dead || !isType(player, "electric") || !game.rng.chance(SHOCK.chance + player.luck / 100)) return;
  // A boss is slowed, never stunned from here.
  if (enemy.boss) slow(enemy, SHOCK.slow);
  else stun(enemy, SHOCK.stun);
}

interface Leaps {
  path: Path;
  struck: Set<Enemy>;
  last: Enemy;
}

/** From enemy to enemy, as far as it carries. */
function leap(player: Player, from: Vector, first: Enemy, shot: Shot, jumps: number, room: Room, game: Game): Leaps {
  const within = JUMPS.reach + JUMPS.perSize * sizeOf(player);
  const leaps: Leaps = { path: [[Math.round(from.x), Math.round(from.y)]], struck: new Set(), last: first };
  let { x, y } = from;
  let target: Enemy | null = first;
  let power = 1;
  // Jump 0 is the first hit, hence the <=. With three jumps the power runs 1, 0.85, 0.72, 0.61. It
  // ends sooner when no further enemy is within reach.
  for (let jump = 0; target && jump <= jumps; jump++) {
    leaps.last = target;
    leaps.struck.add(target);
    leaps.path.push([Math.round(target.x), Math.round(target.y - 0.3 * target.r)]);
    // The 1 avoids a division by zero when the target stands exactly where the bolt comes from.
    const distance = Math.hypot(target.x - x, target.y - y) || 1;
    // The same shot is turned and moved to each target before the strike, so that the hit comes
    // from the enemy before it and not from the player's first aim.
    shot.vx = (target.x - x) / distance;
    shot.vy = (target.y - y) / distance;
    shot.x = x = target.x;
    shot.y = y = target.y;
    // Growth counts only for the way to the first enemy; the leaps after it add none.
    const grown = jump ? 1 : growthAt(player, distance);
    strike(target, shot.dmg * power * grown * stingFactor(player, jump), shot, room, game);
    shock(player, target, game);
    power *= JUMPS.weaker;
    // Those already struck are handed over to be passed by. Otherwise the bolt would find the
    // enemy it stands on, which is always the nearest.
    target = nearestByGap(room, { x, y }, leaps.struck, within);
  }
  return leaps;
}

/** Three splinters thrown back from where a line of light ends. */
export function splashAt(shot: Shot, x: number, y: number, angle: number, damage: number, room: Room): void {
  const { ownerP, color, elem, mods, luck } = shot;
  // Built only for its splash and not added to the room here. It takes owner, modifiers and luck
  // from the shot that ended, and its damage is at least 1.
  const end = new G.Shot(x, y, 8 * Math.cos(angle), 8 * Math.sin(angle), {
    owner: "player",
    ownerP,
    dmg: Math.max(1, damage),
    color,
    elem,
    r: 8,
    range: 120,
    mods,
    luck,
  });
  end.splash(room);
}

/** Nobody there: it goes out in the air. */
function fizzle(player: Player, from: Vector, angle: number, reach: number, sec: boolean, room: Room, game: Game) {
  // It stops at the wall or at its reach, whichever comes first.
  const length = Math.min(reach, wallDistance(from.x, from.y, angle));
  const path: Path = [
    [Math.round(from.x), Math.round(from.y)],
    [Math.round(from.x + Math.cos(angle) * length), Math.round(from.y + Math.sin(angle) * length)],
  ];
  // A secondary weapon's miss shows nothing, yet props along the way are damaged all the same.
  if (!sec) G.FX.push(room, new G.FX.WLaser(jaggedPath(path), player.color, 3, 7), true);
  damagePropsAlong(room, path, game);
}

export function boltVolley(player: Player, dir: Vector, room: Room, game: Game, options: BoltOptions = {}): void {
  if (!simulates()) return;
  const { clamp } = G.M;
  const { sec = false, near, k = 1 } = options;
  const { mods } = player;
  const from = muzzlePoint(player, dir);
  const aim = angleOf(dir);
  const reach = clamp(REACH.share * player.range, REACH.least, REACH.most);
  const half = CONE[mods.homing > 0 ? "homing" : "plain"];
  // Three at the start, plus pierce and chain: 1 and 2 make 6, and 7 is the most. A count given in
  // the options is taken as it is, without these bounds.
  const jumps = options.jumps ?? clamp(3 + modifier(mods.pierce) + modifier(mods.chain), JUMPS.least, JUMPS.most);
  // With near there is a single bolt, without fan or extras. The aim then decides only the angle
  // of the shot and where a miss goes.
  const angles = near ? [aim] : fanOffsets(options.n ?? volleyCount(player), FAN).map((off) => aim + off);
  if (!near && !sec) angles.push(...extraAngles(player, aim, game));

  for (const angle of angles) {
    // Every bolt searches for itself and leap starts a new set each time, so several bolts of one
    // volley may strike the same enemy.
    const target = near ? nearestTarget(room, from.x, from.y, near) : findAhead(room, from, angle, reach, half);
    if (!target) {
      fizzle(player, from, angle, reach, sec, room, game);
      continue;
    }
    // A missing or zero _wK counts as 1. With nothing else changed, player damage of 10 makes a
    // bolt of 7.
    const damage = DAMAGE * player.dmg * (player._wK || 1) * k;
    const shot = hitShot(player, from.x, from.y, angle, damage, room, game, { r: 6, wpn: "bolt", sec });
    const { path, struck, last } = leap(player, from, target, shot, jumps, room, game);
    if (player.flags.aureola) {
      for (let i = 1; i < path.length; i++) {
        // Each point is a pair, so the two spreads fill x0, y0, x1 and y1. Enemies that the bolt
        // itself struck are left out.
        auraStrip(player, ...path[i - 1], ...path[i], AURA_WIDTH, struck, room, game);
      }
    }
    // The splinters fly from the last enemy reached, with half the bolt's damage before any leap
    // weakened it.
    if (mods.split > 0 && !sec) splashAt(shot, last.x, last.y, angle, 0.5 * shot.dmg, room);
    const width = Math.max(3, 4 + 1.5 * sizeOf(player));
    // The jagged path is only for the eye; props are damaged along the straight one.
    G.FX.push(room, new G.FX.WLaser(jaggedPath(path), shot.color, width, 9), true);
    damagePropsAlong(room, path, game);
  }
  // Secondary bolts make no sound or muzzle flash of their own.
  if (sec) return;
  G.Audio.shoot(player.elem);
  G.FX.muzzle(room, from.x, from.y, dir.x, dir.y, player.color, player.elem, player);
}
