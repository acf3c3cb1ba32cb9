/** Active items that carry the party to another room of the floor. */
import type { Player } from "../../combat/player/player";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { FloorNode } from "../../world/floors/plan";
import type { Room } from "../../world/room/room";
import type { Use } from "./weapons";

/**
 * Both items refuse during a league fight, then choose among the other visible nodes of the floor
 * and leave a transition on the game, which names the target room. Nothing else moves the party
 * here. A false return means that no transition was set, so the item keeps its charge.
 */
const FADE = 14;

/** Rooms that only rifts lead to don't count. */
const otherRooms = (game: Game, room: Room): FloorNode[] =>
  Object.values(game.floor?.nodes ?? {}).filter(({ hidden, key }) => !hidden && key !== room.node.key);

/** Nobody leaves a fight of the league. */
export function ligaBusy(game: Game, player: Player): boolean {
  if (!G.Liga.busy(game)) return false;
  game.notify(player, "¡No puedes salir del gimnasio en pleno combate!");
  return true;
}

function travel(game: Game, { key }: FloorNode): true {
  game.transition = { dir: "room", t: FADE, target: key, side: null };
  return true;
}

export const JOURNEYS = {
  a_cristal_azar(player, room, game) {
    if (ligaBusy(game, player)) return false;
    // With no node left, the && below yields false before a draw from an empty list.
    const nodes = otherRooms(game, room).filter(({ type }) => type !== "secret");
    return nodes.length > 0 && travel(game, game.rng.pick(nodes));
  },

  a_llave_galaxia(player, room, game) {
    if (ligaBusy(game, player)) return false;
    const nodes = otherRooms(game, room);
    const secret = nodes.find(({ type }) => type === "secret");
    const goal = secret ?? nodes.find(({ type }) => type === "treasure");
    if (!goal) return false;
    // Untouched when the goal is a treasure room. On the first floor this stores 0, so 0 counts as
    // a value, not as unset.
    if (secret) game.revealSecret = game.floorIndex;
    return travel(game, goal);
  },
} satisfies Record<string, Use>;
