/** What players find when they come into a room. Its contents are drawn on the first entry, from the run's generator. */
import type { Player } from "../../combat/player/player";
import type { Pickup, PickupType } from "../../combat/things/pickup";
import type { Vector } from "../../core/math";
import { extend, G } from "../../namespace";
import type { RoomType, Side } from "../floors/plan";
import { placeBoss, placePack } from "./foes";
import { openInfirmary, openShop, placeTreasure, welcome } from "./gifts";
import type { Room } from "./room";

export interface RoomFill {
  /** Players come in by a side of this room, at a spot, or in the middle. */
  enter(fromSide?: Side | null, spot?: Vector | null): void;
  /** May be called again on a shop, once its old stock and keeper are gone. */
  populate(): void;
  spawnPickup(type: PickupType, x: number, y: number): Pickup;
}

declare module "./room" {
  interface Room extends RoomFill {}
}

/** The league fills its own rooms. */
const FILL: Partial<Record<RoomType, (room: Room) => void>> = {
  normal: placePack,
  boss: placeBoss,
  treasure: placeTreasure,
  shop: openShop,
  heal: openInfirmary,
  start: welcome,
  secret: (room) => fillSecret(room),
  devil: (room) => G.Devil.populate(room, room.game),
  angel: (room) => G.Devil.populateAngel(room, room.game),
};

function fillSecret(room: Room): void {
  if (room.game.runMode === "liga") G.Liga.populateSecret(room, room.game);
  else G.populateSecret(room, room.game);
}

/** A party comes in side by side. */
const ABREAST = [0, -30, 30, -60];

/** How far below the middle players stand who came through no door. */
const MIDDLE_SHIFT: Partial<Record<RoomType, number>> = { devil: 70, angel: 70, gym: 150 };

function entryPoint(room: Room, i: number, fromSide?: Side | null, spot?: Vector | null): Vector {
  const across = ABREAST[i] ?? 0;
  if (!fromSide) {
    const { CX, CY } = G.C;
    return spot ? { x: spot.x + across, y: spot.y } : { x: CX + across, y: CY + (MIDDLE_SHIFT[room.type] ?? 0) };
  }
  const door = room.doorPos(fromSide);
  const { x: outX, y: outY } = G.DELTA[fromSide];
  const depth = i ? 56 : 52;
  return { x: door.x - outX * depth + (outY ? across : 0), y: door.y - outY * depth + (outX ? across : 0) };
}

export function place(player: Player, { x, y }: Vector): void {
  player.x = x;
  player.y = y;
  player.tp++;
  if (player.input.pos) player.input.pos = null;
  for (const familiar of player.familiars) {
    familiar.x = x;
    familiar.y = y;
  }
}

export function setupRoomFill(): void {
  extend<Room, RoomFill>(G.Room.prototype, {
    enter(fromSide, spot) {
      const { game } = this;
      G.Liga.setRows(G.Liga.rowsFor(this.type, game));
      this.visited = true;
      game.noteArrival(this);
      G.Wiki.seeRoom(this);
      G.Unlocks.event(game, "room", this.type);
      game.players.forEach((player, i) => {
        place(player, entryPoint(this, i, fromSide, spot));
      });
      if (!this.spawned) {
        this.populate();
        G.ItemFX.onPopulate(this, game);
      }
      if (this.hasEnemies && !this.cleared) G.Audio.doorClose();
      if (this.boss && !this.bossIntroShown) {
        this.bossIntroShown = true;
        game.bossIntro(this.boss);
      }
      this.shots = [];
      G.ItemFX.onEnter(this, game);
    },

    populate() {
      this.spawned = true;
      FILL[this.type]?.(this);
    },

    spawnPickup(type, x, y) {
      const pickup = this.unstick(new G.Pickup(type === "nugget" ? "coin" : type, x, y));
      this.pickups.push(pickup);
      return pickup;
    },
  });
}
