/**
 * The active items that work through weapons, beams and companions. Each says whether it did anything: if not, it keeps
 * its charge. What they do stands in the files named after whom it concerns; what weapons do at a kill stands here too.
 */
import type { Player } from "../combat/player";
import type { ACTIVE_IDS } from "../data/item-names";
import type { Game } from "../game/game";
import { extend, G } from "../namespace";
import type { Room } from "../world/room";
import { AIDS } from "./active-weapons-aids";
import { ATTACKS } from "./active-weapons-attacks";
import { CHANGES } from "./active-weapons-changes";
import { JOURNEYS } from "./active-weapons-journeys";
import { rewardKill } from "./active-weapons-kills";
import { SHOTS } from "./active-weapons-shots";
import type { WeaponsModule } from "./hooks";

export type WeaponActiveId = (typeof ACTIVE_IDS)["weapons"][number];

export type Use = (player: Player, room: Room, game: Game) => boolean;

const USES: Record<WeaponActiveId, Use> = { ...ATTACKS, ...SHOTS, ...AIDS, ...CHANGES, ...JOURNEYS };

const uses = new Map<string, Use>(Object.entries(USES));

type ActiveHooks = Pick<WeaponsModule, "useActive" | "onKill" | "ligaBusy">;

export function setupActiveWeapons(): void {
  extend<WeaponsModule, ActiveHooks>(G.Weapons, {
    useActive: (item, room, player, game) => uses.get(item.id)?.(player, room, game),

    onKill: rewardKill,

    ligaBusy(game, player) {
      if (!G.Liga.busy(game)) return false;
      game.notify(player, "¡No puedes salir del gimnasio en pleno combate!");
      return true;
    },
  });
}
