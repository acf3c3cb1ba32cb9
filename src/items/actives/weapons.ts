/**
 * The active items that work through weapons, beams and companions. Each says whether it did anything: if not, it keeps
 * its charge. What they do stands in the files named after whom it concerns.
 */
import type { Player } from "../../combat/player/player";
import type { ACTIVE_IDS } from "../../data/item-names";
import type { Game } from "../../game/game";
import type { Room } from "../../world/room/room";
import type { WeaponsModule } from "../hooks";
import { AIDS } from "./aids";
import { ATTACKS } from "./attacks";
import { CHANGES } from "./changes";
import { JOURNEYS } from "./journeys";
import { SHOTS } from "./shots";

export type WeaponActiveId = (typeof ACTIVE_IDS)["weapons"][number];

export type Use = (player: Player, room: Room, game: Game) => boolean;

const USES: Record<WeaponActiveId, Use> = { ...ATTACKS, ...SHOTS, ...AIDS, ...CHANGES, ...JOURNEYS };

const uses = new Map<string, Use>(Object.entries(USES));

/** Nothing when the item is not one of these. */
export const useWeaponItem: WeaponsModule["useActive"] = (item, room, player, game) =>
  uses.get(item.id)?.(player, room, game);
