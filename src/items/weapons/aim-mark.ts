/** A mark that keeps its player's aim on one enemy. Aiming elsewhere chooses another. */
import type { Enemy } from "../../combat/enemy/enemy";
import type { Player } from "../../combat/player/player";
import type { Vector } from "../../core/math";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { canBeStruck } from "../flags";
import type { WeaponState } from "../weapon-state";
import { angleOf } from "./aim";

/** The reticle goes this share of the way in each step. */
const EASE = 0.3;
/** The cosine from which an enemy counts as aimed at. */
const AHEAD = 0.35;

const octantOf = (aim: Vector): number => (Math.round(angleOf(aim) / (Math.PI / 4)) + 8) % 8;

/** Straight ahead rather than near. */
function bestAhead(player: Player, aim: Vector, enemies: Enemy[]): Enemy | null {
  let best: Enemy | null = null;
  let most = Number.NEGATIVE_INFINITY;
  for (const enemy of enemies) {
    const dx = enemy.x - player.x;
    const dy = enemy.y - player.y;
    const distance = Math.hypot(dx, dy) || 1;
    const ahead = (dx * aim.x + dy * aim.y) / distance;
    const worth = 2 * ahead - distance / 600;
    if (ahead <= AHEAD || worth <= most) continue;
    most = worth;
    best = enemy;
  }
  return best;
}

function nearestOf(player: Player, enemies: Enemy[]): Enemy {
  const away = (enemy: Enemy): number => G.M.dist(player.x, player.y, enemy.x, enemy.y);
  return enemies.reduce((best, enemy) => (away(enemy) < away(best) ? enemy : best));
}

/** The aim at the marked enemy, or the given one where nobody is left. */
export function aimAtMark(player: Player, weapon: WeaponState, aim: Vector | null, room: Room): Vector | null {
  const enemies = room.enemies.filter(canBeStruck);
  if (!enemies.length) {
    weapon.mkt = weapon.mkd = weapon.mx = null;
    return aim;
  }
  const octant = aim ? octantOf(aim) : null;
  if (aim && octant !== weapon.mkd) weapon.mkt = bestAhead(player, aim, enemies) ?? weapon.mkt;
  weapon.mkd = octant;
  let target = weapon.mkt;
  if (!target || !enemies.includes(target)) target = weapon.mkt = nearestOf(player, enemies);

  const { x } = target;
  const y = target.y - 4;
  const from = { x: weapon.mx ?? x, y: weapon.my ?? y };
  weapon.mx = from.x + (x - from.x) * EASE;
  weapon.my = from.y + (y - from.y) * EASE;
  const dx = x - player.x;
  const dy = y - (player.y - 6);
  const distance = Math.hypot(dx, dy);
  const towards = distance ? { x: dx / distance, y: dy / distance } : { x: 0, y: 1 };
  player.lastShotDir = towards;
  player.face(towards.x, towards.y);
  return towards;
}
