/** What a held charge lets loose: quakes, fields of ice, and rocks that fall in a row. */
import type { Player } from "../../../combat/player/player";
import type { Vector } from "../../../core/math";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import { angleOf, extraAngles, fanOffsets, volleyAngles, volleyCount } from "../aim";
import { MOST_ZONES, zoneCount } from "../effects/ground";
import { sizeOf } from "../strikes";

/**
 * An empty charge gives a radius of 82 and a full one 82 + 118 = 200, before the player's size
 * adds its 10 per step.
 */
const QUAKE = { r: 82, perSize: 10 };
/** Each further ring comes later, reaches farther and hits less. */
const RINGS = { most: 3, delay: 9, wider: 0.16, weaker: 0.12 };

/**
 * These are the values at no charge, and FULL.zone is added in proportion: at half charge a field
 * lies 90 + 75 = 165 away and lasts 150 + 85 = 235 steps.
 */
const ZONE = { fan: 0.55, away: 90, margin: 30, r: 46, perSize: 7, life: 150, damage: 0.38 };
/**
 * The cap `most` counts the rocks of a whole volley, not of one row.
 */
const ROCKS = { fan: 0.42, count: 4, extra: 3, most: 24, r: 38, perSize: 5, damage: 0.97, rest: 12 };
/** From rock to rock, outwards. */
const ROW = { first: 50, apart: 52, margin: 14, delay: 8, later: 5 };
/** What a full charge adds. */
const FULL = {
  quake: { r: 118, damage: 2.4 },
  zone: { away: 150, r: 52, life: 170, damage: 0.4 },
  rocks: { count: 3, damage: 0.44 },
};

// What items add comes on top. A weapon that is being charged shows these.
export const quakeRadius = (charge: number): number => QUAKE.r + FULL.quake.r * charge;
export const zoneRadius = (charge: number): number => ZONE.r + FULL.zone.r * charge;
export const zoneDistance = (charge: number): number => ZONE.away + FULL.zone.away * charge;

/** Without a charge of its own, a quake of a weapon in second place has its radius and damage told. */
export function quakeStrike(
  player: Player,
  room: Room,
  charge: number,
  { R, k, sec = false }: { R?: number; k?: number; sec?: boolean } = {},
): void {
  // A given R replaces only the part that comes from the charge; size still widens it.
  const radius = (R ?? quakeRadius(charge)) + QUAKE.perSize * sizeOf(player);
  // The sum is worked out before ??, so a given k stands in for all of it. At half charge without
  // k the factor is 1 + 1.2 = 2.2. A _wK of 0 means unset and counts as 1.
  const damage = player.dmg * (k ?? 1 + FULL.quake.damage * charge) * (player._wK || 1);
  const rings = sec ? 1 : volleyCount(player, RINGS.most);
  for (let i = 0; i < rings; i++) {
    // The third ring (i = 2) starts 18 steps late with 1.32 times the radius and 0.76 times the
    // damage.
    const wider = radius * (1 + RINGS.wider * i);
    const weaker = damage * (1 - RINGS.weaker * i);
    G.FX.push(room, new G.FX.WQuake(player.x, player.y + 6, wider, RINGS.delay * i, player, weaker, sec), true);
  }
  G.Audio.shoot(player.elem);
}

export function zoneVolley(player: Player, dir: Vector, room: Room, game: Game, charge: number): void {
  const { clamp } = G.M;
  const { OX, OY, RW, RH } = G.C;
  const aim = angleOf(dir);
  const distance = zoneDistance(charge);
  const radius = zoneRadius(charge) + ZONE.perSize * sizeOf(player);
  const life = Math.round(ZONE.life + FULL.zone.life * charge);
  const damage = player.dmg * (ZONE.damage + FULL.zone.damage * charge) * (player._wK || 1);
  for (const angle of volleyAngles(player, aim, 4, ZONE.fan, game)) {
    // Counted anew before each field, so fields from earlier volleys use up the room's limit too,
    // and the angles that come last go without.
    if (zoneCount(room) >= MOST_ZONES) break;
    // Near a wall the field is pulled back until its centre lies 30 inside the room, so it may
    // land closer than the charge would send it.
    const x = clamp(player.x + Math.cos(angle) * distance, OX + ZONE.margin, OX + RW - ZONE.margin);
    const y = clamp(player.y - 6 + Math.sin(angle) * distance, OY + ZONE.margin, OY + RH - ZONE.margin);
    G.FX.push(room, new G.FX.WZone(x, y, radius, life, player, damage, false), true);
  }
  G.Audio.shoot(player.elem);
}

export function rockVolley(player: Player, dir: Vector, room: Room, game: Game, charge: number): void {
  const aim = angleOf(dir);
  const radius = ROCKS.r + ROCKS.perSize * sizeOf(player);
  const damage = player.dmg * (ROCKS.damage + FULL.rocks.damage * charge) * (player._wK || 1);
  // Shared by every call of drop below, so long rows leave fewer rocks for those that follow.
  let left = ROCKS.most;

  function drop(angle: number, count: number): void {
    for (let i = 0; i < count && left > 0; i++) {
      const distance = ROW.first + ROW.apart * i;
      const x = player.x + Math.cos(angle) * distance;
      const y = player.y - 6 + Math.sin(angle) * distance;
      // The first spot outside ends the whole row, so no rock lands beyond a wall. Rocks not
      // dropped stay in `left` for the next row.
      if (!room.inside(x, y, ROW.margin)) return;
      const delay = ROW.delay + ROW.later * i;
      G.FX.push(room, new G.FX.WRock(x, y, radius, damage, player, delay, false), true);
      left--;
    }
  }

  // Half a charge gives 4 + round(1.5) = 6 rocks a row, a full one 7.
  const count = ROCKS.count + Math.round(FULL.rocks.count * charge);
  // The aimed rows go first and the extra angles share the rest: three full rows take 21 of the 24
  // rocks and leave 3.
  for (const off of fanOffsets(volleyCount(player, 3), ROCKS.fan)) drop(aim + off, count);
  for (const angle of extraAngles(player, aim, game)) drop(angle, ROCKS.extra);
  // Taking the larger value keeps a longer wait that is already running.
  player.shootCd = Math.max(player.shootCd, ROCKS.rest);
  game.shake = Math.max(game.shake, 3);
  G.Audio.shoot(player.elem);
}
