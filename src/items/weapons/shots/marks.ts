/** What items make of a player's shot as it leaves: how it will fly and end, and which others leave with it. */
import type { Player } from "../../../combat/player/player";
import type { Shot } from "../../../combat/shot/shot";
import { WEAPON } from "../../../data/item-names";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import { headingOf, modifier } from "../aim";
import { kindOf, weaponOf } from "../kinds";
import { drawsNeedle, markShot, rollDamage } from "../strikes";

/**
 * Turns a fresh shot into what the player's items call for. onShot applies charge, then bomb or
 * fragments, then flight and luck, and only afterwards lets further shots leave with it. The order
 * matters for looks, since most steps set wk only when it is still empty. Alternating directions
 * are kept on the weapon record, and the frame of the last volley on fx.
 */
const TURN = 2 * Math.PI;
/** A full charge makes a shot this much larger. */
const CHARGED = { growth: 0.45, from: 0.3, over: 3.7 };
const BOMB = { r: 10, fuse: 80, speed: 0.6, bounces: 2, rolling: 0.45, endless: 1e6, mega: 1.5 };
const ROCKET = { fuse: 105, speed: 0.85 };
const SHADOW_RADIUS = 9;
const ORBIT_RADIUS = 26;
const FORK = 0.45;
const FLAME = { r: 12, pierce: 99, damage: 1.2, speed: 0.65, range: 0.7 };

function scale(shot: Shot, factor: number): void {
  shot.vx *= factor;
  shot.vy *= factor;
}

/** They roll until they meet the third wall, or their fuse ends. */
function makeBomb(shot: Shot, { flags }: Player): void {
  // With cohete a bomb travels faster, at 0.85 of the shot's speed and not 0.6, and its fuse is
  // longer.
  const { fuse, speed } = flags.cohete ? ROCKET : BOMB;
  shot.wk = "bomb";
  shot.w = true;
  scale(shot, speed);
  // The least radius of 10 is applied before b_mega enlarges it, so a mega bomb has at least 15.
  shot.r = Math.max(BOMB.r, shot.r) * (flags.b_mega ? BOMB.mega : 1);
  shot.fuse = fuse;
  shot.pierce = 9999;
  shot.bounce = BOMB.bounces;
  shot.range = BOMB.endless;
  shot.roll = { b: 0 };
  // Must come before the next line. The explosion reckons with dmg0, while dmg is only what the
  // rolling bomb does: 10 is kept as 10 and rolls with 4.5.
  shot.dmg0 = shot.dmg;
  shot.dmg *= BOMB.rolling;
  if (flags.b_buscan) shot.homing = true;
}

/** The shot's own way of flying. Several may come together; the first kind decides how it looks. */
function changeFlight(shot: Shot, player: Player): void {
  const { flags } = player;
  const weapon = weaponOf(player);
  if (flags.planeta) {
    // Flips with each shot, beginning with 1, so neighbours circle in opposite directions.
    weapon.orbN = weapon.orbN === 1 ? -1 : 1;
    const a = Math.atan2(shot.y - player.y, shot.x - player.x) || 0;
    shot.orbit = { a, dir: weapon.orbN, R: ORBIT_RADIUS };
    shot.spectral = shot.w = true;
  }
  if (flags.antigrav) shot.hover = shot.w = true;
  // A shot that is already a bomb or a shadow does not become an arc. With both flags ipecac comes
  // first, and hemo is passed over.
  if (flags.ipecac && !shot.wk) {
    shot.arc = 46;
    shot.wk = "ipec";
    shot.range *= 0.8;
    shot.spectral = shot.w = true;
  } else if (flags.hemo && !shot.wk) {
    shot.arc = 40;
    shot.wk = "clay";
    shot.spectral = shot.w = true;
  }
  // Arcs do not skip. Other shots do so whatever their kind, and only a nameless one takes the
  // look of a stone.
  if (flags.bote && !shot.arc) {
    shot.skip = 0;
    shot.w = true;
    shot.wk ||= "stone";
  }
  if (flags.espiral) {
    weapon.spN = weapon.spN === 1 ? -1 : 1;
    shot.spiral = { d: weapon.spN };
    shot.spectral = shot.w = true;
  }
  markShot(shot, player);
  if (flags.giro) shot.snap = 1;
  if (flags.giro || flags.ojo_muerto) shot.w = true;
}

function tryLuck(shot: Shot, player: Player, game: Game): void {
  // The roll stands first, so it is made for every shot. Only the look and the extra radius depend
  // on wk being free.
  if (rollDamage(player, shot, game) && !shot.wk) {
    shot.wk = "tooth";
    shot.w = true;
    shot.r++;
  }
  if (player.flags.eutanasia && drawsNeedle(player, game)) {
    // The shot is a needle even if another kind has already settled its look.
    shot.needle = shot.w = true;
    shot.wk ||= "needle";
  }
}

function fork(shot: Shot, player: Player, room: Room, game: Game): void {
  const heading = headingOf(shot);
  const speed = Math.hypot(shot.vx, shot.vy);
  // The shot itself turns one way and its twin the other, 0.9 radians apart in all, at the speed
  // it had before.
  shot.vx = Math.cos(heading - FORK) * speed;
  shot.vy = Math.sin(heading - FORK) * speed;
  const twin = player.makeShot(heading + FORK, shot.x, shot.y, room, game, 1, { extra: true });
  shot.spectral = twin.spectral = true;
  // Copied after the twin is made, so both deal the same whatever makeShot gave it.
  twin.dmg = shot.dmg;
}

function throwFlame(shot: Shot, player: Player, room: Room, game: Game): void {
  const flame = player.makeShot(headingOf(shot), shot.x, shot.y, room, game, 1, { extra: true, noHooks: true });
  flame.elem = "fire";
  flame.color = G.ELEM.fire?.color ?? "#ff7a33";
  flame.r = Math.max(FLAME.r, flame.r);
  flame.pierce = FLAME.pierce;
  flame.dmg = FLAME.damage * shot.dmg;
  scale(flame, FLAME.speed);
  flame.range *= FLAME.range;
  // A copy, because adding to the player's own mods would make all later shots burn as well.
  flame.mods = { ...player.mods, burn: modifier(player.mods.burn) + 1 };
}

/** Luck adds some once a volley, however many shots that has. */
function addToVolley(shot: Shot, player: Player, room: Room, game: Game): void {
  const { flags } = player;
  const { rng } = game;
  const luck = player.luck / 100;
  // Luck of 10 gives a chance of 0.25, and the limit of one half is reached at 35.
  if (flags.cuernos && rng.chance(Math.min(0.5, 0.15 + luck))) {
    const heading = headingOf(shot);
    // Starts at 1, as the shot itself already covers the front: the three go to both sides and
    // backwards.
    for (let quarter = 1; quarter <= 3; quarter++) {
      player.makeShot(heading + (quarter * TURN) / 4, shot.x, shot.y, room, game, 1, { extra: true });
    }
  }
  if (flags.llamarada && rng.chance(Math.min(0.5, 0.12 + luck))) throwFlame(shot, player, room, game);
}

function shootWildly(shot: Shot, player: Player, room: Room, game: Game): void {
  const { rng } = game;
  if (!rng.chance(0.25 + player.luck / 100)) return;
  for (let left = rng.int(1, 2); left > 0; left--) {
    // Marked as a child only after it is made, so its ending will not count as a miss.
    player.makeShot(rng.float(0, TURN), shot.x, shot.y, room, game, 1, { extra: true }).child = true;
  }
}

export function onShot(player: Player, shot: Shot, room: Room, game: Game, { extra }: { extra?: boolean }): void {
  const { flags, fx, _wK: power, _frag: fragments } = player;
  if (power) {
    shot.dmg *= power;
    // A power of 0.3 leaves the radius as it is, 1 makes it about 8.5 percent larger, and 4 gives
    // the full 45 percent.
    shot.r *= 1 + (CHARGED.growth * (power - CHARGED.from)) / CHARGED.over;
  }
  // Bombs come before fragments, so a bomb never receives frag and ends by exploding.
  if (kindOf(player) === WEAPON.BOMBS) makeBomb(shot, player);
  else if (fragments) {
    shot.frag = fragments;
    shot.dmg0 = shot.dmg;
    shot.wk = "shadow";
    shot.w = true;
    shot.r = Math.max(SHADOW_RADIUS, shot.r);
  }
  changeFlight(shot, player);
  tryLuck(shot, player, game);
  if (shot.aura) shot.wk ||= "god";
  // Added shots get their flight and luck but stop here. Otherwise each could bring further shots,
  // and those again.
  if (extra || shot.child) return;

  if (flags.mago) fork(shot, player, room, game);
  // Remembering the frame gives one roll to all shots of a volley, while the fork above is made
  // for each of them.
  if (fx._volF !== game.frame) {
    fx._volF = game.frame;
    addToVolley(shot, player, room, game);
  }
  // Has its own frame mark, so this roll and the one for the volley do not use each other up.
  if (flags.ojo_loco && fx._eyeF !== game.frame) {
    fx._eyeF = game.frame;
    shootWildly(shot, player, room, game);
  }
}
