/** Active items that throw something: a boomerang, a hole in the air, an egg, a shot larger than its player. */
import type { Player } from "../../combat/player/player";
import type { Shot } from "../../combat/shot/shot";
import type { Game } from "../../game/game";
import { G, set } from "../../namespace";
import type { Room } from "../../world/room/room";
import { angleOf, directionOf, muzzlePoint } from "../weapons/aim";
import { onShot } from "../weapons/shots/marks";
import type { Use } from "./weapons";

/**
 * Four of the items take a bare shot from throwShot and then write over its fields, so what they
 * set last is what flies; the fifth sends out a ring of shots by itself. The damage figures are
 * multiples of the player's damage. Each item returns true whatever the room holds, so its charge
 * is always spent.
 */
const ENDLESS = 1e6;
const THROUGH_ALL = { pierce: 9999, bounce: 99, range: ENDLESS, spectral: true };
const BOOMERANG = { speed: 9, r: 12, damage: 2 };
const HOLE = { speed: 6, r: 18, damage: 0.5 };
/**
 * With 5 damage the egg deals 20; below 2.5 the least of 10 takes over. Here speed is a factor on
 * the shot's own velocity, not a velocity as for the boomerang and the hole.
 */
const EGG = { arc: 50, r: 12, damage: 4, least: 10, range: 320, speed: 0.8 };
const GIANT = { damage: 10, r: 22, pierce: 999, range: 1.3, shake: 8 };
const STARS = 12;

/** A bare shot along the player's aim. */
function throwShot(player: Player, room: Room, game: Game): Shot {
  const dir = directionOf(player);
  const { x, y } = muzzlePoint(player, dir);
  return player.makeShot(angleOf(dir), x, y, room, game, 1, { noHooks: true });
}

function setSpeed(shot: Shot, { x, y }: { x: number; y: number }, speed: number): void {
  shot.vx = x * speed;
  shot.vy = y * speed;
}

export const SHOTS = {
  a_bumeran(player, room, game) {
    const { speed, r, damage } = BOOMERANG;
    const shot = throwShot(player, room, game);
    Object.assign(shot, THROUGH_ALL, { wk: "boom", w: true, boomr: { out: 0 }, r, dmg: damage * player.dmg });
    // Replaces the velocity that makeShot gave, so the player's shot speed has no part in it.
    setSpeed(shot, directionOf(player), speed);
    return true;
  },

  a_agujero(player, room, game) {
    const { speed, r, damage } = HOLE;
    const shot = throwShot(player, room, game);
    Object.assign(shot, THROUGH_ALL, { wk: "hole", w: true, hole: true, r, dmg: damage * player.dmg });
    setSpeed(shot, directionOf(player), speed);
    return true;
  },

  /** Bursts with poison where it lands, and never hurts players. */
  a_huevo_duro(player, room, game) {
    const { arc, r, damage, least, range, speed } = EGG;
    const shot = throwShot(player, room, game);
    const dmg = Math.max(least, damage * player.dmg);
    set(shot, { wk: "ipec", w: true, arc, spectral: true, r, dmg, range: Math.min(range, player.range), poison: true });
    shot.vx *= speed;
    shot.vy *= speed;
    return true;
  },

  a_disparo_gigante(player, room, game) {
    const shot = throwShot(player, room, game);
    // The shot was made with noHooks, so both hooks are called by hand. They must come before the
    // changes below: the factor of ten then also covers damage they add, and the pierce set here
    // stands. With 5 damage and no extras, the shot deals 50.
    G.ItemFX.onShot(player, shot, room, game);
    onShot(player, shot, room, game, { extra: true });
    shot.dmg *= GIANT.damage;
    shot.r = Math.max(GIANT.r, shot.r);
    shot.pierce = GIANT.pierce;
    shot.range *= GIANT.range;
    game.shake = Math.max(game.shake, GIANT.shake);
    G.Audio.shoot(player.elem);
    return true;
  },

  a_cristal_marino(player, room, game) {
    for (let k = 0; k < STARS; k++) {
      // Twelve shots lie 30 degrees apart: k = 0 flies right, k = 3 straight down, as y grows
      // downwards.
      const angle = (k / STARS) * 2 * Math.PI;
      player.makeShot(angle, player.x, player.y - 6, room, game).child = true;
    }
    G.Audio.shoot(player.elem);
    return true;
  },
} satisfies Record<string, Use>;
