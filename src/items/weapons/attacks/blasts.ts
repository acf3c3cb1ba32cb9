/** What weapons do to many at once: explosions that spare players, and lines of light. */
import type { Enemy } from "../../../combat/enemy/enemy";
import type { Player } from "../../../combat/player/player";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import { blowDoorsOpen } from "../../../world/room/blasts";
import type { Room } from "../../../world/room/room";
import { burn, poison } from "../../bodies";
import { canBeStruck, simulates } from "../../flags";
import type { BlastOptions } from "../../hooks";
import type { Path } from "../paths";
import { fake, hitShot, lay, plainHit, pushFrom, stingFactor, strike } from "../strikes";
import { crosses, gapTo } from "../targets";

const SHAKE = 8;
/** The share of a blast's radius in which rocks break. */
const ROCKS = 0.55;
const POISON = 150;
const BURN = { plain: 120, calor: 240 };
/** Light around a line: its share of the player's damage, and how far it reaches. */
const AURA = { share: 0.15, reach: 40 };

/**
 * Without a player the comparison yields "plain", so a blast that belongs to nobody burns for 120.
 */
const burnTime = (player: Player | null): number => BURN[player?.flags.calor ? "calor" : "plain"];

/** Hurts enemies, rocks, props and hidden doors, and no player. */
export function blast(
  room: Room | null,
  game: Game,
  x: number,
  y: number,
  radius: number,
  damage: number,
  player: Player | null,
  options: BlastOptions = {},
): void {
  // Without a room or simulation nothing happens at all, not even the explosion's picture, sound
  // or shake.
  if (!room || !simulates()) return;
  const { attack, sec, elem, mods = {} } = options;
  if (!options.noFx) G.FX.explosion(room, x, y, radius);
  if (!options.quiet) G.Audio.explode();
  game.shake = Math.max(game.shake, options.shake ?? SHAKE);

  const shot =
    attack && player
      ? hitShot(player, x, y, 0, damage, room, game, { r: radius, wpn: "meteor", sec })
      : fake(player, x, y, 0, 0, damage, { mods, elem, noProc: true });
  let struck = 0;
  for (const enemy of room.enemies) {
    if (!canBeStruck(enemy) || gapTo(enemy, x, y) >= radius) continue;
    // One shot serves for all enemies, so it is given its push away from the centre anew before
    // each strike.
    pushFrom(shot, x, y, enemy);
    // The number struck so far goes into stingFactor, so for an attack the order of room.enemies
    // matters. The first enemy counts as 0, which is why struck rises only after the strike.
    strike(enemy, shot.dmg * (attack && player ? stingFactor(player, struck) : 1), shot, room, game);
    struck++;
    if (options.poison) poison(enemy, POISON);
    if (options.burn) burn(enemy, burnTime(player));
  }

  // Leaving the option out breaks rocks; only an explicit false spares them, and the props with
  // them. At a radius of 100, rocks break within 55 and props within 100.
  if (options.rocks !== false) {
    room.breakRocksNear(x, y, ROCKS * radius, game);
    room.breakPropsNear(x, y, radius, game);
  }
  for (const object of room.others) {
    // An object without a radius counts as 16 wide, so a blast of radius 50 reaches it from less
    // than 66 away.
    const isNear = G.M.dist(x, y, object.x, object.y) < radius + (object.r || 16);
    if (!object.dead && object.onExplode && isNear) object.onExplode(room, game);
  }
  // The dead are dropped only after the loop, so the list is not changed while it is walked. This
  // puts a new array in place: a reference to the old one would go stale.
  room.others = room.others.filter((object) => !object.dead);
  if (options.doors !== false) blowDoorsOpen(room, x, y, radius, game);
}

/** A line of light along the way: everybody is struck once, however often it crosses them. */
export function laserHit(
  player: Player,
  points: Path,
  damage: number,
  room: Room | null,
  game: Game,
  width = 8,
  { sec }: { sec?: boolean } = {},
): void {
  // Fewer than two points make no segment, and the unpacking of the second point below would fail.
  if (!room || !simulates() || points.length < 2) return;
  const [[startX, startY], [nextX, nextY]] = points;
  const angle = Math.atan2(nextY - startY, nextX - startX);
  const shot = hitShot(player, startX, startY, angle, damage, room, game, { r: width / 2, wpn: "laser", sec });
  // Its size doubles as the number of enemies struck before, which stingFactor asks for. A
  // secondary weapon's laser skips that factor.
  const struck = new Set<Enemy>();
  for (let i = 1; i < points.length; i++) {
    const [x0, y0] = points[i - 1];
    const [x1, y1] = points[i];
    lay(shot, x0, y0, x1, y1);
    for (const enemy of room.enemies) {
      if (!canBeStruck(enemy) || struck.has(enemy) || !crosses(enemy, x0, y0, x1, y1, width / 2)) continue;
      strike(enemy, shot.dmg * (sec ? 1 : stingFactor(player, struck.size)), shot, room, game);
      struck.add(enemy);
    }
    // Comes after the segment's own strikes, so enemies hit directly up to here get no light as
    // well. One that only a later segment hits may still get both.
    if (!sec && player.flags.aureola) auraStrip(player, x0, y0, x1, y1, width / 2 + AURA.reach, struck, room, game);
  }
}

/** The light that some players' weapons shed to both sides. */
export function auraStrip(
  player: Player,
  x0: number,
  y0: number,
  x1: number,
  y1: number,
  radius: number,
  leftOut: ReadonlySet<object>,
  room: Room,
  game: Game,
): void {
  // A share of the player's own damage, whatever the weapon's hit was worth: 10 gives 1.5.
  const shot = plainHit(player, x0, y0, x1 - x0, y1 - y0, AURA.share * player.dmg);
  // The strip does not add to leftOut, so a caller that lays one for each segment can light the
  // same enemy several times.
  for (const enemy of room.enemies) {
    if (!canBeStruck(enemy) || leftOut.has(enemy) || !crosses(enemy, x0, y0, x1, y1, radius)) continue;
    strike(enemy, shot.dmg, shot, room, game, true);
  }
}
