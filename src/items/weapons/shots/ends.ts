/** How the shots of weapons end: they burst, shatter, splinter, or are counted as a miss. Each does so once. */
import type { Player } from "../../../combat/player/player";
import type { Shot } from "../../../combat/shot/shot";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import { canBeStruck, simulates } from "../../flags";
import { burst } from "../../looks";
import { angleTo, modifier } from "../aim";
import { blast } from "../attacks/blasts";
import { isType } from "../kinds";
import { sizeOf } from "../strikes";
import { bombShotFlags } from "./bomb-flags";

/**
 * Decides what is left when a shot ends. shotDied picks one ending by the shot's marks, while
 * landShot and fragBurst can also be called directly, when a shot comes down or breaks early.
 * _done, _landed, _frag and _shat on the shot keep an ending from running twice when more than one
 * of these calls arrives. The endings that leave pieces build them through splinter.
 */
const TURN = 2 * Math.PI;
const BOMB = { r: 60, perSize: 8, damage: 0.6, perBounce: 0.25, megaRadius: 1.4, megaDamage: 1.35, burn: 0.3 };
const ACID = { r: 55, perSize: 6, damage: 0.8 };
const CLAY = { shards: 8, least: 2, damage: 0.11, size: 0.55, range: 90 };
/** Splinters share what is left below so many shots in a room. */
const CROWD = 240;
const SHATTER = { shards: 6, damage: 0.28, size: 0.3, range: 110 };
const FRAGMENTS = { most: 12, damage: 0.15, least: 0.4, size: 0.4, range: 110, see: 260 };

interface Splinter {
  dmg: number;
  /** The share of the shot's radius. */
  size: number;
  range: number;
  /** Factor on the player's shot speed. */
  speed?: number;
}

function splinter(shot: Shot, player: Player, angle: number, look: Splinter, room: Room, game: Game): void {
  // The piece is made as an ordinary shot of the player first. Its damage, radius and range are
  // then overwritten, while element and colour come from the shot that broke.
  const piece = player.makeShot(angle, shot.x, shot.y, room, game, 1, { extra: true, noHooks: true });
  const { dmg, size, range, speed = 1 } = look;
  // As a child, a piece does not pass isAimed, so its own miss does not count against the player.
  piece.child = true;
  piece.elem = shot.elem;
  piece.color = shot.color;
  piece.dmg = dmg;
  // Pieces of small shots keep a radius of at least 4.
  piece.r = Math.max(4, size * shot.r);
  piece.range = range;
  piece.vx *= speed;
  piece.vy *= speed;
}

function explodeBomb(shot: Shot, player: Player, room: Room, game: Game): void {
  const { flags, mods } = player;
  // dmg0 is the damage from before rolling weakened the bomb. Each bounce adds a quarter: 10 with
  // two bounces gives 15, from which the blast takes 0.6, so 9.
  const power = (shot.dmg0 ?? shot.dmg) * (1 + BOMB.perBounce * (shot.roll?.b ?? 0));
  // A size of 1 gives a radius of 68, or 95.2 with b_mega.
  const radius = (BOMB.r + BOMB.perSize * sizeOf(player)) * (flags.b_mega ? BOMB.megaRadius : 1);
  const damage = BOMB.damage * power * (flags.b_mega ? BOMB.megaDamage : 1);
  blast(room, game, shot.x, shot.y, radius, damage, player, {
    mods,
    poison: Boolean(flags.ipecac) && isType(player, "poison"),
    burn: Boolean(flags.llamarada) && isType(player, "fire") && Math.random() < BOMB.burn,
  });
  // The flags receive the full power, not the blast's smaller share of it.
  bombShotFlags(player, { x: shot.x, y: shot.y, vx: shot.vx, vy: shot.vy, dmg: power }, room, game);
}

function burstAcid(shot: Shot, player: Player, room: Room, game: Game): void {
  const radius = ACID.r + ACID.perSize * sizeOf(player);
  const poison = shot.poison || isType(player, "poison");
  blast(room, game, shot.x, shot.y, radius, ACID.damage * shot.dmg, player, { mods: player.mods, poison, shake: 5 });
  burst(room, shot.x, shot.y, 10, ["#8ad23c", "#d8ff8a", "#4a7a2a"]);
}

/** Also where a weapon's stroke breaks clay: then the shot is only a place, a radius and a damage. */
export function burstClay(shot: Shot, player: Player, room: Room, game: Game): void {
  // Only the shards depend on simulates(). The coloured burst below is shown in any case.
  if (simulates()) {
    const wanted = CLAY.shards + 2 * modifier(player.mods.multishot);
    // In a room with 220 shots a quarter of the 20 free places gives 5 shards. From 240 shots on
    // the free share is gone, and the least of 2 holds.
    const count = Math.min(wanted, Math.max(CLAY.least, Math.floor((CROWD - room.shots.length) / 4)));
    for (let i = 0; i < count; i++) {
      const look = {
        dmg: CLAY.damage * shot.dmg,
        size: CLAY.size,
        range: CLAY.range * (1 + Math.random()),
        speed: 0.6 + 0.4 * Math.random(),
      };
      // The shards are spread evenly around the circle, each shifted by up to 0.4 radians.
      splinter(shot, player, (i / count) * TURN + 0.4 * Math.random(), look, room, game);
    }
  }
  burst(room, shot.x, shot.y, 10, ["#b08050", "#e0b888", "#4a2a10"]);
}

/** A bomb or an arc comes down, or meets somebody on its way. */
export function landShot(shot: Shot, room: Room, game: Game): void {
  const player = shot.ownerP;
  // The test asks for _landed and not _done, because shotDied sets _done before it calls here.
  // Testing _done would stop every bomb that ends that way.
  if (shot._landed || !player) return;
  // Set before the explosion, so a later shotDied for the same shot returns at once.
  shot._landed = shot._done = true;
  if (shot.wk === "bomb") explodeBomb(shot, player, room, game);
  else if (shot.wk === "ipec") burstAcid(shot, player, room, game);
  else if (shot.wk === "clay") burstClay(shot, player, room, game);
}

/** Every other fragment looks for an enemy; the rest fly off all around. */
export function fragBurst(shot: Shot, room: Room, game: Game): void {
  const player = shot.ownerP;
  // This may run before shotDied, which then comes here again for the same shot. _frag makes the
  // second call do nothing.
  if (shot._frag || !player || !simulates()) return;
  shot._frag = true;
  const count = Math.min(FRAGMENTS.most, shot.frag ?? 0);
  const first = Math.random() * TURN;
  // A fifteenth part in a hundred would leave weak shots with almost nothing, so 0.4 is the least:
  // damage 2 gives 0.4, damage 10 gives 1.5.
  const dmg = Math.max(FRAGMENTS.least, FRAGMENTS.damage * (shot.dmg0 ?? shot.dmg));
  const near = room.enemies.filter(
    (enemy) => canBeStruck(enemy) && G.M.dist(shot.x, shot.y, enemy.x, enemy.y) < FRAGMENTS.see,
  );
  for (let i = 0; i < count; i++) {
    const seeks = i % 2 === 0 && near.length > 0;
    // Seekers have even numbers, so i / 2 is whole and walks through the near enemies in turn.
    // With two of them, fragments 0, 2 and 4 go to the first, the second and the first again.
    const angle = seeks ? angleTo(shot, near[(i / 2) % near.length]) : first + (i * TURN) / count;
    const range = FRAGMENTS.range + 50 * Math.random();
    const speed = 0.75 + 0.3 * Math.random();
    splinter(shot, player, angle, { dmg, size: FRAGMENTS.size, range, speed }, room, game);
  }
  burst(room, shot.x, shot.y, 12, ["#7a40c0", "#d0b0ff", "#2a1050"]);
}

function shatter(shot: Shot, snow: { d0: number }, room: Room, game: Game): void {
  const player = shot.ownerP;
  if (shot._shat || !player || !simulates()) return;
  shot._shat = true;
  // The damage follows d0 of the snow, not the present dmg of the shot.
  const look = { dmg: SHATTER.damage * snow.d0, size: SHATTER.size, range: SHATTER.range };
  for (let i = 0; i < SHATTER.shards; i++) {
    // life, taken as an angle, turns the whole ring, so the six pieces do not point the same way
    // each time.
    splinter(shot, player, (i / SHATTER.shards) * TURN + shot.life, look, room, game);
  }
  burst(room, shot.x, shot.y, 12, ["#ffffff", "#a8c8e8", "#e0f0ff"]);
}

/**
 * True only for shots that none of these marks sets apart as added by something else. Just these
 * can count as a miss.
 */
const isAimed = ({ child, extra, fam, saturn, fake }: Shot): boolean => !child && !extra && !fam && !saturn && !fake;

export function shotDied(shot: Shot, room: Room, game: Game): void {
  if (shot._done) return;
  shot._done = true;
  // The first match wins: a shot with both snow and frag only shatters. The last case is a miss:
  // an aimed shot that hit nobody sets its owner's eye count back to 0, if the owner has
  // ojo_muerto.
  if (shot.snow) shatter(shot, shot.snow, room, game);
  else if (shot.frag) fragBurst(shot, room, game);
  else if (shot.wk === "bomb" || shot.arc) landShot(shot, room, game);
  else if (shot.ownerP?.flags.ojo_muerto && isAimed(shot) && !shot.hit.size) shot.ownerP.fx.eye = 0;
}
