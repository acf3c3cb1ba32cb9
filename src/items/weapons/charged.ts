/** What a held charge lets loose: quakes, fields of ice, and rocks that fall in a row. */
import type { Player } from "../../combat/player";
import type { Vector } from "../../core/math";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room";
import { angleOf, extraAngles, fanOffsets, volleyCount } from "./aim";
import { sizeOf } from "./strikes";

/**
 * Fields named perCharge and damage are what a full charge adds: the radius goes from 82 to 200
 * and the damage factor from 1 to 3.4.
 */
const QUAKE = { r: 82, perCharge: 118, perSize: 10, damage: 2.4 };
/** Each further ring comes later, reaches farther and hits less. */
const RINGS = { most: 3, delay: 9, wider: 0.16, weaker: 0.12 };

/** Fields of ice that a room holds at a time. */
export const MOST_ZONES = 6;
/**
 * Fields with PerCharge, and perCharge for the distance, are added in proportion to the charge. A
 * full one puts the field 240 away with a radius of 98 before size, for 320 steps.
 */
const ZONE = {
  fan: 0.55,
  near: 90,
  perCharge: 150,
  margin: 30,
  r: 46,
  rPerCharge: 52,
  perSize: 7,
  life: 150,
  lifePerCharge: 170,
  damage: 0.38,
  damagePerCharge: 0.4,
};

/**
 * `first` and `apart` space the rocks of a row, `delay` and `later` time them: the third lies 154
 * out and has a delay of 18. `most` limits the volley as a whole.
 */
const ROCKS = {
  fan: 0.42,
  count: 4,
  perCharge: 3,
  extra: 3,
  most: 24,
  first: 50,
  apart: 52,
  delay: 8,
  later: 5,
  r: 38,
  perSize: 5,
  damage: 0.97,
  damagePerCharge: 0.44,
  rest: 12,
  margin: 14,
};

/** Without a charge of its own, a quake of a weapon in second place has its radius and damage told. */
export function quakeStrike(
  player: Player,
  room: Room,
  charge: number,
  { R, k, sec = false }: { R?: number; k?: number; sec?: boolean } = {},
): void {
  // R takes the place of the charged radius, but the bonus for size comes on top either way.
  const radius = (R ?? QUAKE.r + QUAKE.perCharge * charge) + QUAKE.perSize * sizeOf(player);
  // Only a missing k falls back to the charge; a k of 0 would be kept. For _wK it is the other way
  // round: 0 counts as 1.
  const damage = player.dmg * (k ?? 1 + QUAKE.damage * charge) * (player._wK || 1);
  // A weapon in second place makes a single ring, whatever volley the player has.
  const rings = sec ? 1 : volleyCount(player, RINGS.most);
  for (let i = 0; i < rings; i++) {
    const wider = radius * (1 + RINGS.wider * i);
    const weaker = damage * (1 - RINGS.weaker * i);
    G.FX.push(room, new G.FX.WQuake(player.x, player.y + 6, wider, RINGS.delay * i, player, weaker, sec), true);
  }
  G.Audio.shoot(player.elem);
}

/**
 * Counts live from the room's effects, so there is no tally to keep in step when a field ends.
 */
export const zoneCount = (room: Room): number =>
  room.effects.reduce((count, effect) => count + (effect instanceof G.FX.WZone ? 1 : 0), 0);

export function zoneVolley(player: Player, dir: Vector, room: Room, game: Game, charge: number): void {
  const { clamp } = G.M;
  const { OX, OY, RW, RH } = G.C;
  const aim = angleOf(dir);
  const fan = fanOffsets(volleyCount(player, 4), ZONE.fan).map((off) => aim + off);
  const distance = ZONE.near + ZONE.perCharge * charge;
  const radius = ZONE.r + ZONE.rPerCharge * charge + ZONE.perSize * sizeOf(player);
  const life = Math.round(ZONE.life + ZONE.lifePerCharge * charge);
  const damage = player.dmg * (ZONE.damage + ZONE.damagePerCharge * charge) * (player._wK || 1);
  // The fan comes before the extra angles, so it has first claim on the places left in the room.
  for (const angle of [...fan, ...extraAngles(player, aim, game)]) {
    // With five fields already there, only the first angle gets one.
    if (zoneCount(room) >= MOST_ZONES) break;
    const x = clamp(player.x + Math.cos(angle) * distance, OX + ZONE.margin, OX + RW - ZONE.margin);
    // Measured from 6 above the player's position, then held within the margin, so several fields
    // may gather along one wall.
    const y = clamp(player.y - 6 + Math.sin(angle) * distance, OY + ZONE.margin, OY + RH - ZONE.margin);
    G.FX.push(room, new G.FX.WZone(x, y, radius, life, player, damage, false), true);
  }
  G.Audio.shoot(player.elem);
}

export function rockVolley(player: Player, dir: Vector, room: Room, game: Game, charge: number): void {
  const aim = angleOf(dir);
  const radius = ROCKS.r + ROCKS.perSize * sizeOf(player);
  const damage = player.dmg * (ROCKS.damage + ROCKS.damagePerCharge * charge) * (player._wK || 1);
  // One budget for all rows, which drop uses up across its calls.
  let left = ROCKS.most;

  function drop(angle: number, count: number): void {
    for (let i = 0; i < count && left > 0; i++) {
      const distance = ROCKS.first + ROCKS.apart * i;
      const x = player.x + Math.cos(angle) * distance;
      const y = player.y - 6 + Math.sin(angle) * distance;
      // Leaves the row, not just this rock: what lies farther out on the same line is not tried.
      if (!room.inside(x, y, ROCKS.margin)) return;
      const delay = ROCKS.delay + ROCKS.later * i;
      G.FX.push(room, new G.FX.WRock(x, y, radius, damage, player, delay, false), true);
      left--;
    }
  }

  // Rounded to whole rocks: a charge of 0.3 adds round(0.9) = 1 and makes rows of 5.
  const count = ROCKS.count + Math.round(ROCKS.perCharge * charge);
  for (const off of fanOffsets(volleyCount(player, 3), ROCKS.fan)) drop(aim + off, count);
  // Extra angles get short rows of 3 whatever the charge, and none once the budget is spent.
  for (const angle of extraAngles(player, aim, game)) drop(angle, ROCKS.extra);
  player.shootCd = Math.max(player.shootCd, ROCKS.rest);
  // Raises the shake to at least 3 without weakening a stronger one.
  game.shake = Math.max(game.shake, 3);
  G.Audio.shoot(player.elem);
}
