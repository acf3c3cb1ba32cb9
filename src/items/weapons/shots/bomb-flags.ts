/** What items add to explosions of bombs: fire, water, rays, crosses, small change. */
import type { Player } from "../../../combat/player/player";
import type { PickupType } from "../../../combat/things/pickup";
import type { Vector } from "../../../core/math";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import { burn, slow } from "../../bodies";
import { canBeStruck, simulates } from "../../flags";
import { blast, laserHit } from "../attacks/blasts";
import { weaponOf } from "../kinds";
import { bouncePath, breakAlong } from "../paths";
import { gapTo } from "../targets";

/**
 * Holds the area effects that item flags add to explosions, and the choice among them for bombs
 * thrown by weapons. The burning, soaking, ray and drop helpers take a place and plain numbers, so
 * callers set the strength. bombShotFlags counts a player's thrown bombs in fetN on the weapon
 * record and runs the costlier effects only on some of those counts.
 */
const BURN = { plain: 180, big: 300, calor: 1.5 };
const SOAK = 150;
const CHANGE: PickupType[] = ["coin", "coin", "key", "bomb", "halfheart"];

/** Bombs that weapons throw explode all the time: most of what placed bombs do comes only with some of them. */
const OFTEN = { fire: 3, water: 3, rays: 6, stones: 4 };

/** Where a thrown bomb went off: its way, and the damage that the rest follows. */
interface BombSpot extends Vector {
  vx: number;
  vy: number;
  dmg: number;
}

export function burnArea(room: Room, x: number, y: number, radius: number, player: Player, big: boolean): void {
  // A big fire with calor lasts 300 * 1.5 = 450 steps, a plain one 270. Without calor they last
  // 300 and 180.
  const steps = Math.round((big ? BURN.big : BURN.plain) * (player.flags.calor ? BURN.calor : 1));
  for (const enemy of room.enemies) {
    if (canBeStruck(enemy) && gapTo(enemy, x, y) < radius) burn(enemy, steps);
  }
}

export function soakArea(room: Room, x: number, y: number, radius: number, push: number): void {
  for (const enemy of room.enemies) {
    if (!canBeStruck(enemy) || gapTo(enemy, x, y) >= radius) continue;
    slow(enemy, SOAK);
    // Bosses are slowed like the rest but never pushed, so the slowing has to come before this
    // line.
    if (enemy.boss) continue;
    // Dividing by the distance makes the push equally strong all over the area. An enemy exactly
    // at the centre has no direction: the 1 prevents a division by zero, and it gets no push.
    const distance = Math.hypot(enemy.x - x, enemy.y - y) || 1;
    enemy.knockX += ((enemy.x - x) / distance) * push;
    enemy.knockY += ((enemy.y - y) / distance) * push;
  }
}

/**
 * damage and width decide whom a ray hurts, while shown and life only reach the picture. The two
 * widths can therefore differ.
 */
interface Rays {
  damage: number;
  width: number;
  /** How they look. */
  shown: number;
  life: number;
  breaks?: boolean;
}

export function sendRays(player: Player, x: number, y: number, rays: Rays, room: Room, game: Game): void {
  for (let quarter = 0; quarter < 4; quarter++) {
    // The four quarters point right, down, left and up, from a point slightly above the bomb.
    const path = bouncePath(x, y - 4, (quarter * Math.PI) / 2, 0);
    laserHit(player, path, rays.damage, room, game, rays.width);
    if (rays.breaks) breakAlong(path, room, game);
    G.FX.push(room, new G.FX.WLaser(path, "#ff6a20", rays.shown, rays.life), true);
  }
}

/** Bombs that glitter only do so near enemies. */
export function dropNearEnemies(
  x: number,
  y: number,
  { chance, within, types = CHANGE }: { chance: number; within: number; types?: PickupType[] },
  room: Room,
  game: Game,
): void {
  // The chance is rolled first, so the search through the enemies is mostly skipped. This roll
  // uses Math.random and leaves game.rng untouched; only a real drop draws from that.
  if (Math.random() >= chance) return;
  const isNear = room.enemies.some(
    (enemy) => !enemy.dead && !enemy.intangible && G.M.dist(x, y, enemy.x, enemy.y) < within + enemy.r,
  );
  if (isNear) G.ItemFX.itemPickup(room, game, game.rng.pick(types), x, y);
}

export function bombShotFlags(player: Player, spot: BombSpot, room: Room, game: Game): void {
  if (!simulates()) return;
  const { flags, mods } = player;
  const { x, y, dmg } = spot;
  const weapon = weaponOf(player);
  // One count serves all effects and rises even without any flag. On the 12th bomb fire, water,
  // rays and stones therefore fall together.
  const count = (weapon.fetN ?? 0) + 1;
  weapon.fetN = count;

  function sideBlast(dx: number, dy: number, radius: number, share: number, shake: number): void {
    // A side blast whose centre is not inside the room is left out, not moved inward.
    if (!room.inside(x + dx, y + dy, 4)) return;
    // The share is taken from the damage of the spot: 20 with a share of 0.35 gives 7.
    blast(room, game, x + dx, y + dy, radius, share * dmg, player, { quiet: true, shake, mods });
  }

  if (flags.b_fuego && count % OFTEN.fire === 0) burnArea(room, x, y, 70, player, false);
  if (flags.b_lagrimas && count % OFTEN.water === 0) soakArea(room, x, y, 70, 3);
  if (flags.b_cruz) for (const side of [-1, 1]) sideBlast(62 * side, 0, 36, 0.12, 4);
  if (flags.b_cruz) for (const side of [-1, 1]) sideBlast(0, 50 * side, 36, 0.12, 4);
  if (flags.b_dispersa) for (const side of [-1, 1]) sideBlast(44 * side, 26, 34, 0.35, 3);
  if (flags.b_rayos && count % OFTEN.rays === 0) {
    // The floor of 3 applies while the player's damage is below 3.75.
    sendRays(player, x, y, { damage: Math.max(3, 0.8 * player.dmg), width: 12, shown: 10, life: 12 }, room, game);
  }
  if (flags.b_brillo) dropNearEnemies(x, y, { chance: 0.03, within: 100 }, room, game);
  if (count % OFTEN.stones === 0) G.StoneFX.bombBoom({ x, y, owner: player }, room, game);
}
