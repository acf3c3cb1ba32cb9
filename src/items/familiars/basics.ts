/** What companions of every kind do: they join a player, keep near, look for enemies, and strike. */
import type { Enemy } from "../../combat/enemy/enemy";
import type { Familiar } from "../../combat/player/familiar";
import type { Player } from "../../combat/player/player";
import type { Vector } from "../../core/math";
import type { ElementKey } from "../../data/creature";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { canBeStruck } from "../flags";
import { fake, strike } from "../weapons/strikes";
import { gapTo } from "../weapons/targets";

/** One step. `index` is its place among its player's familiars. */
export type Behaviour = (familiar: Familiar, owner: Player, room: Room, game: Game, index: number) => void;

const NEAR = 6;
const NO_MODS = {};

/** The pose of a strike is played to its end. */
export function pose(familiar: Familiar, moves: boolean): void {
  if (familiar.anim !== "Attack" || familiar.animDone()) familiar.setAnim(moves ? "Walk" : "Idle");
}

export function follow(familiar: Familiar, owner: Player, index: number): void {
  pose(familiar, familiar.trail(owner, index) > NEAR);
}

export const lookAhead = (familiar: Familiar, { lastShotDir }: Player): void =>
  familiar.face(lastShotDir.x, lastShotDir.y);

/** Steps towards a point, and answers how far it was. */
export function walkTo(familiar: Familiar, { x, y }: Vector, pace: number, stop = 0): number {
  const dx = x - familiar.x;
  const dy = y - familiar.y;
  const distance = Math.hypot(dx, dy);
  if (distance > stop) {
    familiar.x += (dx / distance) * pace;
    familiar.y += (dy / distance) * pace;
  }
  familiar.face(dx, dy);
  return distance;
}

/** A hit that sets nothing off, pushed along a direction. */
export function hitBy(
  familiar: Familiar,
  owner: Player,
  enemy: Enemy,
  dmg: number,
  elem: ElementKey,
  room: Room,
  game: Game,
  { way, overTime = false }: { way?: Vector; overTime?: boolean } = {},
): void {
  const { x, y } = familiar;
  const push = way ?? { x: enemy.x - x, y: enemy.y - y };
  const shot = fake(owner, x, y, push.x, push.y, dmg, { mods: NO_MODS, elem, wpn: "fam" });
  strike(enemy, dmg, shot, room, game, overTime);
}

/** Whose body lies so near. */
export function touched(familiar: Familiar, room: Room, within: number): Enemy[] {
  return room.enemies.filter((enemy) => canBeStruck(enemy) && gapTo(enemy, familiar.x, familiar.y) < within);
}

export const famDmg = (familiar: Familiar, owner: Player): number =>
  (familiar.hitDmg || familiar.dmg || 2) * G.ItemFX.familiarDmgK(owner);

/** Temporary ones leave with the room. The key is a companion's, or that of an enemy who changes sides. */
export function addTempFamiliar(
  player: Player,
  key: string,
  x: number,
  y: number,
  dmg: number,
  temporary = true,
): Familiar {
  const familiar = new G.Familiar(key, dmg);
  familiar.owner = player;
  familiar.temp = temporary;
  familiar.x = x;
  familiar.y = y;
  player.familiars.push(familiar);
  return familiar;
}
