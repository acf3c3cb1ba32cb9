/**
 * How weapons hurt without a shot in the air: a record stands in for the shot, so that elements, items and weapons
 * answer to a bite or a beam as they do to any hit.
 */
import type { Enemy } from "../../combat/enemy/enemy";
import type { Player } from "../../combat/player/player";
import { nextElement } from "../../combat/player/shoot";
import type { Shot } from "../../combat/shot/shot";
import type { ShotMods } from "../../data/item-def";
import type { Game } from "../../game/game";
import { G, set } from "../../namespace";
import type { Room } from "../../world/room/room";
import { useForce } from "../brute-force";
import { canBeStruck, since } from "../flags";
import type { PseudoShotOptions, StrikeOptions } from "../hooks";
import { holdFactor, modifier } from "./aim";
import { weaponOf } from "./kinds";

const CRIT = { perItem: 0.08, own: 0.1 };
/** Frames between two needles of a weapon that strikes all the time. */
const NEEDLE_PAUSE = 30;
const NO_MODS: Partial<ShotMods> = {};

/** Factor on a critical hit. */
export const critFactor = (player: Player): number => 2 + Math.min(1, player.mods.critX || 0);

/** A stand-in for a shot, never in a room. Its vector is the way in which it pushes. */
export function fake(
  player: Player | null,
  x: number,
  y: number,
  vx: number,
  vy: number,
  dmg: number,
  options: PseudoShotOptions = {},
): Shot {
  const { wpn, crit } = options;
  const fam = options.fam || wpn === "fam";
  const record = {
    kind: "shot",
    owner: "player",
    ownerP: player,
    x,
    y,
    px: x,
    py: y,
    vx,
    vy,
    dmg,
    r: options.r ?? 8,
    elem: options.elem ?? player?.elem ?? "normal",
    color: options.color ?? player?.color ?? "#fff",
    mods: options.mods ?? player?.mods ?? NO_MODS,
    luck: player?.luck ?? 0,
    crit: Boolean(crit),
    hit: new Set(),
    fake: true,
    noProc: Boolean(options.noProc || fam),
    fam,
    wpn,
  };
  return record as unknown as Shot; // all that a hit reads of one
}

/** Lays a stroke along one stretch of its way. Answers how long that is. */
export function lay(shot: Shot, x0: number, y0: number, x1: number, y1: number): number {
  const length = Math.hypot(x1 - x0, y1 - y0) || 1;
  set(shot, { x: x0, y: y0, vx: (x1 - x0) / length, vy: (y1 - y0) / length });
  return length;
}

/** A stroke of a weapon: it may be critical, and items change it as they change shots. */
export function hitShot(
  player: Player,
  x: number,
  y: number,
  angle: number,
  dmg: number,
  room: Room,
  game: Game,
  options: StrikeOptions = {},
): Shot {
  const elem = nextElement(player);
  const items = player.mods.crit > 0 ? CRIT.perItem * player.mods.crit : 0;
  const chance = items + (elem === "fighting" || elem === "dark" ? CRIT.own : 0);
  const crit = chance > 0 && game.rng.chance(chance + player.luck / 100);
  const color = elem === player.elem ? player.color : (G.ELEM[elem] ?? G.ELEM.normal).color;
  const { r = 8, wpn = "beam", sec } = options;
  const power = crit ? dmg * critFactor(player) : dmg;
  const shot = fake(player, x, y, Math.cos(angle), Math.sin(angle), power, { r, wpn, crit, elem, color });
  shot.child = true;
  shot.pierce = 99;
  shot.weapon = true;
  shot.sec = Boolean(sec);
  G.ItemFX.onShot(player, shot, room, game);
  weaponRoll(player, shot, game);
  return shot;
}

/** The damage that chance may add to any shot or stroke. Answers whether it bites like a tooth. */
export function rollDamage({ flags, luck }: Player, shot: Shot, { rng }: Game): boolean {
  if (flags.terra) shot.dmg *= rng.float(0.5, 2);
  const bites = Boolean(flags.diente) && rng.chance(Math.min(0.5, 0.1 + 2 * (luck / 100)));
  if (bites) shot.dmg *= 3.2;
  return bites;
}

/** A needle kills whoever it pricks, but bosses. */
export const drawsNeedle = ({ luck }: Player, { rng }: Game): boolean => rng.chance(Math.min(0.25, 0.04 + luck / 100));

/** The strength that items may lend to any stroke or shot of a weapon. */
export function weaponRoll(player: Player, shot: Shot, game: Game): void {
  const { flags, fx, mods } = player;
  shot.weapon = true;
  rollDamage(player, shot, game);
  if (flags.eutanasia && since(fx._ndF, game.frame) >= NEEDLE_PAUSE && drawsNeedle(player, game)) {
    fx._ndF = game.frame;
    shot.needle = true;
  }
  if (mods.metronome > 0) shot.dmg *= holdFactor(player);
  if (flags.mg_espiral) shot.dmg *= 1.15;
  if (flags.mg_doble && !shot.fake) shot._bee = true;
  if (flags.mg_bruta) useForce(shot);
}

/** What any real shot does on its way, a plain one's or a weapon's. */
export function markShot(shot: Shot, { flags }: Player): void {
  if (flags.miel) shot.creep = 1;
  if (flags.aureola) shot.aura = true;
  if (flags.atractor) shot.attract = 1;
  if (flags.miel || flags.aureola || flags.atractor) shot.w = true;
  if (flags.enredadera) shot.vine = 1;
}

/** For real shots that weapons make without the hooks of plain ones. */
export function weaponShotHooks(player: Player, shot: Shot, room: Room, game: Game): void {
  const { child } = shot;
  shot.child = true; // what happens once a volley has happened
  G.ItemFX.onShot(player, shot, room, game);
  shot.child = child;
  weaponRoll(player, shot, game);
  markShot(shot, player);
}

/** Whether a hit may set off what happens once an attack. Weapons that strike all the time have to wait, key by key. */
export function primary(player: Player | null, shot: Shot | null, game: Game, key: string): boolean {
  if (!player || !shot || shot.noProc || shot.fam || shot.sec) return false;
  if (!shot.fake && !shot.ludo && !shot.saturn) return !shot.child;
  if (!shot.weapon) return false;
  const last = (weaponOf(player).lim ??= {});
  if (since(last[key], game.frame) < Math.max(8, player.rate)) return false;
  last[key] = game.frame;
  return true;
}

/** Also for enemies that fell earlier in the same step: those are left alone. */
export function strike(
  enemy: Enemy | null,
  dmg: number,
  shot: Shot | null,
  room: Room,
  game: Game,
  overTime = false,
): boolean {
  return Boolean(enemy && canBeStruck(enemy)) && enemy!.takeDamage(dmg, shot, room, game, overTime);
}

/** Factor on each blow of one stroke, by how many it struck before: with two stings, all but the first hurt twice. */
export const stingFactor = (player: Player, before: number): number => (before > 0 && player.flags.mg_doble ? 2 : 1);

/** Damage without critical hits, items or anything that a hit sets off. */
export const plainHit = (player: Player | null, x: number, y: number, vx: number, vy: number, dmg: number): Shot =>
  fake(player, x, y, vx, vy, dmg, { mods: NO_MODS, noProc: true });

/** Turns a stroke against the next one whom it strikes, so that it pushes away from a point. */
export function pushFrom(shot: Shot, x: number, y: number, enemy: Enemy): void {
  shot.vx = enemy.x - x;
  shot.vy = enemy.y - y;
}

/** How many pixels, or grades, the player's size modifier adds. */
export const sizeOf = (player: Player): number => modifier(player.mods.size);
