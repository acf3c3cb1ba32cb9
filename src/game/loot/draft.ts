/**
 * How a party shares what a boss leaves: one item each, chosen in turns. Whoever takes too long gets any one. It runs
 * where the run is simulated; guests only see it.
 */
import type { Player } from "../../combat/player/player";
import type { Pedestal } from "../../combat/things/pedestal";
import { extend, G } from "../../namespace";
import type { Room } from "../../world/room/room";
import type { Game } from "../game";

export interface LootDraft {
  group: string;
  order: Player[];
  /** Whose turn it is, and the steps left of it. */
  idx: number;
  t: number;
  /** On a guest's page: whose turn it is, and whether the mega boss's items are shared out. */
  cur?: Player | null;
  mega?: boolean;
}

export interface GameDrafts {
  /** Shares out the groups of pedestals one after the other. */
  startDraft(room: Room, groups: string[]): void;
  nextDraft(room: Room): void;
  /** What is left of the group is free for all. */
  endDraftGroup(room: Room): void;
  updateDraft(room: Room): void;
  /** Null when the player may take it now; else whose turn it is, or "wait" for a later group. */
  draftBlocked(pedestal: Pedestal, room: Room, player: Player): Player | "wait" | null;
}

declare module "../game" {
  interface Game extends GameDrafts {}
}

declare module "../../world/room/room" {
  interface Room {
    draft?: LootDraft | null;
    /** Groups still to be shared out. */
    draftGroups?: string[];
    /** Who had their one item of each group. */
    shareTaken?: Record<string, Player[]>;
  }
}

/** Steps of a turn, and those more in which everybody sees what there is. */
const TURN = 900;
const FIRST_LOOK = 45;

const leftOf = (room: Room, group: string): Pedestal[] =>
  room.pedestals.filter(({ taken, share }) => !taken && share === group);

const mayChoose = (room: Room, group: string, player: Player): boolean =>
  !player.gone && !player.dead && !room.shareTaken?.[group]?.includes(player);

function skipIdle(game: Game, room: Room, draft: LootDraft): void {
  const { order, group } = draft;
  while (draft.idx < order.length) {
    const player = order[draft.idx];
    if (mayChoose(room, group, player) && !game.itemFull(player)) return;
    draft.idx++;
    draft.t = TURN;
  }
}

export function setupLootDraft(): void {
  extend<Game, GameDrafts>(G.Game.prototype, {
    startDraft(room, groups) {
      room.draftGroups = [...groups];
      this.nextDraft(room);
    },

    nextDraft(room) {
      room.draft = null;
      while (room.draftGroups?.length) {
        const [group] = room.draftGroups;
        const eligible = this.players.filter((player) => mayChoose(room, group, player));
        if (leftOf(room, group).length && eligible.length) {
          room.draft = { group, order: this.rng.shuffle(eligible), idx: 0, t: TURN + FIRST_LOOK };
          this.bannerShow("¡Elegid vuestro objeto!", "Cada uno en su turno, 15 segundos");
          return;
        }
        this.endDraftGroup(room);
      }
    },

    endDraftGroup(room) {
      const group = room.draftGroups?.shift() ?? room.draft?.group;
      if (group) for (const pedestal of leftOf(room, group)) pedestal.share = null;
    },

    updateDraft(room) {
      const { draft } = room;
      if (!draft) return;
      skipIdle(this, room, draft);
      const left = leftOf(room, draft.group);
      const player = draft.order[draft.idx];
      if (!player || !left.length) {
        this.endDraftGroup(room);
        this.nextDraft(room);
        return;
      }
      if (this.transition || --draft.t > 0) return;
      this.notify(player, "¡Se acabó el tiempo! Te llevas uno al azar");
      this.pickUp(this.rng.pick(left), player);
      draft.t = TURN;
    },

    draftBlocked({ share }, room, player) {
      if (!share || !room.draftGroups?.includes(share)) return null;
      const { draft } = room;
      if (draft?.group !== share) return "wait";
      const chooser = draft.order[draft.idx];
      return chooser === player ? null : (chooser ?? "wait");
    },
  });
}
