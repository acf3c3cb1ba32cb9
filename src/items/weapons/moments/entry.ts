/** What begins anew for weapons with every room. */
import type { Player } from "../../../combat/player/player";
import type { Game } from "../../../game/game";
import type { Room } from "../../../world/room/room";
import { poison } from "../../bodies";
import { isLive, simulates } from "../../flags";
import { endState } from "../kinds";

const MOONS = { count: 7, r: 30, range: 2250, pierce: 999, damage: 0.8 };
const POISON = 360;

function raiseMoons(player: Player, room: Room, game: Game): void {
  for (let k = 0; k < MOONS.count; k++) {
    const moon = player.makeShot(0, player.x, player.y - 8, room, game, 1, { noHooks: true, extra: true });
    // Seven moons share the circle evenly, so neighbours stand about 51 degrees apart, all turning
    // the same way.
    moon.orbit = { a: (k / MOONS.count) * 2 * Math.PI, dir: 1, R: MOONS.r };
    moon.spectral = moon.w = moon.saturn = true;
    moon.pierce = MOONS.pierce;
    moon.range = MOONS.range;
    // Replaces the damage that `makeShot` gave, so it rests on the player's `dmg` alone.
    moon.dmg = MOONS.damage * player.dmg;
  }
}

function poisonAll(room: Room): void {
  for (const enemy of room.enemies) poison(enemy, POISON);
}

function putWeaponDown({ w: weapon, fx }: Player): void {
  // Stands before the check, because a dash must end even for players whose weapon state was never
  // made.
  fx.dashT = 0;
  if (!weapon) return;
  weapon.bm = null;
  // Only these two fields are cleared; the count of attacks in `atkN` runs on from room to room.
  weapon.c = 0;
}

export function onEnter(room: Room, game: Game): void {
  const live = isLive(room);
  for (const player of game.players) {
    const { flags, fx } = player;
    fx.lust = fx.lh = 0;
    if (flags.saturno && live && simulates()) raiseMoons(player, room, game);
    // Full health counts at the moment of entry. Entering hurt, or entering a room that isn't
    // live, ends the state left from before.
    if (flags.corona_luz && live && player.hp >= player.maxHp) flags.corona_on = true;
    else endState(player, "corona_on");
    if (flags.choque_toxico && live && simulates()) poisonAll(room);
    putWeaponDown(player);
    if (flags.manto) flags.manto_on = true;
  }
}
