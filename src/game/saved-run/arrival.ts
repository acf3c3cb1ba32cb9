/**
 * Who leaves a fight and goes on later fights it anew. So what it brought so far counts only once the room is cleared:
 * until then a saved run carries kills and levels as they stood when the player came in.
 */
import type { SavedMember } from "../../combat/team/records";
import { extend, G } from "../../namespace";
import type { Room } from "../../world/room/room";
import type { Game } from "../game";
import type { PlayerSave } from "./record";

type Growth = Pick<SavedMember, "stage" | "lv" | "xp">;

export interface Arrival {
  room: Room;
  kills: number;
  /** By character. */
  levels: Record<string, Growth>;
}

export interface GameArrival {
  /** The party enters a room, or the next fight begins in it. */
  noteArrival(room: Room): void;
}

declare module "../game" {
  interface Game extends GameArrival {}
}

/** Whoever evolved on the way keeps form and level. */
function undoGrowth(creature: Growth, then: Growth | undefined): void {
  if (then?.stage === creature.stage) Object.assign(creature, { lv: then.lv, xp: then.xp });
}

/** In the league one fight follows another in the same room; between two of them nobody is there. */
const isOver = ({ liga }: Game, room: Room): boolean =>
  room.cleared || (liga !== null && !room.hasEnemies && !liga.spawnQ.length);

export function asOnArrival(game: Game, saved: PlayerSave): PlayerSave {
  const { arrival, room } = game;
  if (!room || isOver(game, room) || arrival?.room !== room) return saved;
  const { kills, levels } = arrival;
  const player = { ...saved, stats: { ...saved.stats, kills } };
  undoGrowth(player, levels[player.char]);
  for (const mate of player.team?.m ?? []) undoGrowth(mate, levels[mate.c]);
  return player;
}

export function setupArrival(): void {
  extend<Game, GameArrival>(G.Game.prototype, {
    noteArrival(room) {
      const { player } = this;
      if (!player) return;
      const { char, stage, lv, xp, stats } = player;
      const mates = G.Team.save(player)?.m ?? [];
      const levels = Object.fromEntries(mates.map(({ c, stage, lv, xp }) => [c, { stage, lv, xp }]));
      this.arrival = { room, kills: stats.kills, levels: { ...levels, [char.id]: { stage, lv, xp } } };
    },
  });
}
