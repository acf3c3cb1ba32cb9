/** The questions that every effect asks first: who holds what, who is in need, where we are, and how long ago it was. */
import type { Enemy } from "../combat/enemy/enemy";
import type { Player } from "../combat/player/player";
import type { ElementKey } from "../data/creature";
import type { ItemFlag, StateFlag } from "../data/item-names";
import type { Game } from "../game/game";
import { G } from "../namespace";
import type { Room } from "../world/room/room";

export function holds(player: Player | null | undefined, flag: ItemFlag | StateFlag): boolean {
  return Boolean(player?.flags[flag]);
}

/** The living alone count. */
export function anyHolds(game: Game, flag: ItemFlag | StateFlag): boolean {
  for (const player of game.players) if (!player.dead && player.flags[flag]) return true;
  return false;
}

interface ElementFlags {
  alt: ItemFlag;
  boost: ItemFlag;
  res: ItemFlag;
}

const byElement = new Map<ElementKey, ElementFlags>();

/** Asked at every hit, so the names are put together once. */
export function elementFlags(elem: ElementKey): ElementFlags {
  let flags = byElement.get(elem);
  if (!flags) byElement.set(elem, (flags = { alt: `alt_${elem}`, boost: `boost_${elem}`, res: `res_${elem}` }));
  return flags;
}

/** One heart or less, and no soul hearts before it. */
export const inPinch = (player: Player): boolean => player.hp <= 2 && player.soul <= 0;

export const canBeStruck = (enemy: Enemy): boolean => !enemy.dead && enemy.vulnerable;

/** Whether somebody is left to fight in the room. */
export const isLive = (room: Room): boolean => !room.cleared && room.hasEnemies;

/** False on a guest's page of a shared run: what counts there is told by the host. */
export const simulates = (): boolean => !G.Coop.isClient;

/** Frames since something happened. Each page counts its own, so a frame that lies ahead is another page's, and long ago. */
export const since = (then: number | undefined, frame: number): number =>
  then === undefined || then > frame ? Number.POSITIVE_INFINITY : frame - then;

/** The name under which effects remember a room; empty for a room outside the floor. */
export const roomText = (room: Room, game: Game): string => (room.node ? `${game.floorIndex}|${room.node.key}` : "");

/** For messages: the item that brings the flag. */
export const nameOfItemWith = (flag: ItemFlag): string => G.ITEMS.find((item) => item.flag === flag)?.name ?? "";
