/** Which weapons there are, and which of them leads. Codes and orders are sent to other pages, so they stay as they are. */
import type { Player } from "../../combat/player/player";
import type { ElementKey } from "../../data/creature";
import { type ItemFlag, type StateFlag, WEAPON } from "../../data/item-names";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import type { WeaponState } from "../weapon-state";

/** Main weapons. Where nothing else decides, an earlier one leads. */
export const ORDER = [
  WEAPON.QUAKE,
  WEAPON.BITE,
  WEAPON.SWORD,
  WEAPON.SNOW,
  WEAPON.BLIZZARD,
  WEAPON.BOLT,
  WEAPON.BOMBS,
  WEAPON.ROCKS,
] as const satisfies readonly ItemFlag[];

/** They work beside any weapon, and never lead. */
export const MODULES = [WEAPON.BEAM, WEAPON.LINKS, WEAPON.SHADOW] as const satisfies readonly ItemFlag[];

/** What a weapon shows, in a weapon vector. */
export const CODE = {
  [WEAPON.QUAKE]: 1,
  [WEAPON.BITE]: 2,
  [WEAPON.SWORD]: 3,
  [WEAPON.SNOW]: 4,
  [WEAPON.BEAM]: 5,
  [WEAPON.BLIZZARD]: 6,
  [WEAPON.BOLT]: 7,
  [WEAPON.BOMBS]: 8,
  [WEAPON.ROCKS]: 9,
  charge: 10,
  shoop: 11,
  krampus: 12,
  mark: 13,
} as const;

/** Kinds of shots, by the number under which they are sent. */
// biome-ignore format: two rows
export const WK = [
  "", "ring", "tooth", "bomb", "ipec", "clay", "ludo", "god",
  "wave", "stone", "needle", "boom", "hole", "shadow",
] as const;

export type MainWeapon = (typeof ORDER)[number];

/** Without a weapon a creature sheds plain shots. */
export type Kind = MainWeapon | "tears";

/** Their shots can't be foretold by whoever fires them from another page. */
const UNFORETOLD = [WEAPON.SHADOW, "planeta", "antigrav", "espiral", "ipecac", "hemo", "bote"] as const;

const isMain = (flag: ItemFlag | undefined): flag is MainWeapon => ORDER.some((main) => main === flag);

function findKind({ items, flags }: Player): Kind {
  for (let i = items.length - 1; i >= 0; i--) {
    const flag = G.itemById(items[i])?.flag;
    if (isMain(flag) && flags[flag]) return flag;
  }
  return ORDER.find((flag) => flags[flag]) ?? "tears";
}

/** The player's choice, else the weapon taken last. */
export function kindOf(player: Player | null): Kind {
  if (!player?.flags) return "tears";
  const { flags, items, fx } = player;
  const chosen = ORDER.find((flag) => flag === fx?.mainW);
  if (chosen && flags[chosen]) return chosen;
  const count = items.length;
  const last = items[count - 1] ?? "";
  const known = player._wk;
  if (known?.count === count && known.last === last) {
    const kind = known.kind as Kind; // written below alone
    if (kind === "tears" || flags[kind]) return kind;
  }
  const kind = findKind(player);
  player._wk = { count, last, kind };
  return kind;
}

/** A quake passes under those who fly. Against them alone its player sheds plain shots, or nobody could win. */
export function kindAgainst(player: Player, room: Room): Kind {
  const kind = kindOf(player);
  const reachesNobody =
    kind === WEAPON.QUAKE && room.hasEnemies && room.enemies.every(({ dead, flying }) => dead || flying);
  return reachesNobody ? "tears" : kind;
}

/** The weapons that fight on their own beside the main one. */
export function secondariesOf(player: Player | null): MainWeapon[] {
  if (!player?.flags) return [];
  const main = kindOf(player);
  return ORDER.filter((flag) => flag !== main && player.flags[flag]);
}

/** Plain shots, or the same volley of rolling bombs. */
export const firesVolleys = (kind: Kind): boolean => kind === "tears" || kind === WEAPON.BOMBS;

export const noGhost = (player: Player): boolean =>
  !firesVolleys(kindOf(player)) || UNFORETOLD.some((flag) => player.flags[flag]);

export const isType = (player: Player | null | undefined, element: ElementKey): boolean =>
  player?.elem === element || player?.elem2 === element;

/** What the player's weapon remembers; made on first use. */
export function weaponOf(player: Player): WeaponState {
  player.w ??= { c: 0 };
  return player.w;
}

/** Never deletes: a record that lost a key is slow to read, and flags are read all the time. */
export function endState({ flags }: Player, state: StateFlag): void {
  if (flags[state]) flags[state] = false;
}
